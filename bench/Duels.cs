using System.Numerics;
using Peekarium.Engine;
using static Peekarium.WindowID;

namespace Peekarium.Bench;

/// <summary>What a frame costs in a duel and in the windows round it.</summary>
static class Duels
{
    public static void Run()
    {
        using var game = Play.Taught();
        game.In(static () => SystemDefine.WriteTutorial(3));
        game.Open(WindowID_PVPDifferentMode).Until("UIPVPLoadWindow").UntilGone("UIPVPLoadWindow").Wait(1);
        var at = new Vector2(300, 900);
        game.Stage.Pointers.Wheel(at, new(0, 3));
        game.Wait(1).Stage.Pointers.Down(at);
        Levels.Measure(game, "duel, pulled", frame => game.Stage.Pointers.Move(at + new Vector2(frame % 40 * 10, 0)));
        game.Stage.Pointers.Up(at);
        foreach (var window in new[] { WindowID_Promotion, WindowID_PVPSuccess })
        {
            game.Open(window, game.In(() => Stage.Now.One<WindowTable>().Example(window))).Wait(0.7);
            Levels.Measure(game, $"{window}", static _ => { });
            game.In(() => UICenterMasterManager.I.CloseWindowDirectly(window));
        }
        game.Open(WindowID_Rank).Wait(1).Stage.Pointers.Down(at);
        Levels.Measure(game, "leaderboard, pulled", frame => game.Stage.Pointers.Move(at + new Vector2(0, Math.Abs(frame % 80 - 40) * 20)));
    }
}
