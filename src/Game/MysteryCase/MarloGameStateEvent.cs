namespace Peekarium;

public enum GameState { LoadGame = 1, InGame, Exit }

/// <summary>Tells the menu what the cases are doing.</summary>
public readonly record struct MarloGameStateEvent(GameState State)
{
    public static void Trigger(GameState state) => Stage.Now.Publish(new MarloGameStateEvent(state));
}
