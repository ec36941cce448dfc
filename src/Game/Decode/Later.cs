namespace Peekarium;

// Types of this room that are still to be built, with the least that keeps their callers whole.

public sealed class UIFixGameWindow : BaseGameWindow
{
    public override int GameType => 11;
    public override string AdjustLevelContext => "fixgame-0";
    public override string ModeName => "FixGame";
    protected override void RefreshPropsCount() { }
    protected override void RealEnterNextLevel() { }
    protected override void RealRestartLevel() { }
    public KWTrigger? GetTriggerScriptByID(int id) => null;
    public void ClickGoalItemHandle(KWTrigger trigger) { }
}
