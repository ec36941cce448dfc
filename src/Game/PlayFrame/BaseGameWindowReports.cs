namespace Peekarium;

// What the host is told of a level.
partial class BaseGameWindow
{
    /// <summary>0 begins, 1 is over, 2 pauses, 3 goes on, 4 is left.</summary>
    protected static void SendGameState(int state, int time, string levelstr) { }

    /// <summary>-2 was left, -3 is being built, -4 begins anew, 0 to 3 are the stars at its end.</summary>
    protected void SendAdjust(int result, int score) { }

    public AdjustHelper.ADEvent_Old GetVideoADAdjust() => new();
}
