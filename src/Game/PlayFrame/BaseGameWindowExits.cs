namespace Peekarium;

// The ways out of a level. Each reports how the attempt ended, may let an ad go first, and then goes on.
partial class BaseGameWindow
{
    /// <summary>The player chose next or restart; the window clears it when it does so.</summary>
    protected bool onEnterNextLevel, onRestartLevel;
    /// <summary>How a level was skipped: by a video (3) or a magnifier (4).</summary>
    public int skipFinishType { get; protected set; }
    protected bool skipIncentiveAD, showedCommentWindow;
    protected bool isNextBtnClicked;
    /// <summary>Runs once after the return to the menu.</summary>
    public Action? returnAddAction { get; set; }

    public void SkipIncentiveADOnce() => skipIncentiveAD = true;

    public virtual void EnterNextLevel() { }
    protected abstract void RealEnterNextLevel();
    public virtual void RestartLevel() { }
    protected abstract void RealRestartLevel();
    public void ReturnMenu() { }
    public void ReturnMuseum() { }
    public virtual void LeaveOn() { }
    protected virtual void RealLeaveOn() { }

    /// <summary>Asks for a rating if it is time, and then goes on.</summary>
    protected void CheckShowComment(int starCount, Action? callback) => callback?.Invoke();
}
