namespace Peekarium;

/// <summary>Every screen and popup. The manager makes it when it is first shown and keeps it until it is destroyed.</summary>
public abstract class UIWindowBase : Node, ISheet
{
    WindowID windowID;
    Tween? transparentTweener;
    Action? whenClosed;

    protected UIWindowBase() => Stretch();

    public WindowID ID
    {
        get
        {
            if (windowID == WindowID_Invaild) Debuger.LogWarning("window id is " + windowID);
            return windowID;
        }
        set => windowID = value;
    }

    /// <summary>Shown when the back key closes this window and the back stack is empty.</summary>
    public WindowID PreWindowID { get; set; }

    public WindowCoreData windowData { get; } = new();

    /// <summary>The order among the windows of a site.</summary>
    public int sortID { get; set; } = 1000;

    /// <summary>For reports: 0 sends none, 1 is a full screen, 3 a popup.</summary>
    public int PageType { get; set; }
    public virtual bool FullScreen => PageType == 1;

    /// <summary>On a wide screen the window takes the whole width; else it has that of a phone. Null is what lies over another: the other one decides.</summary>
    public virtual bool? TakesWidth => FullScreen ? false : null;
    public string PageName => ID.ToString();

    public bool isShown { get; private set; }

    /// <summary>How often it was shown.</summary>
    public int Showings { get; private set; }

    /// <summary>The player has started a rewarded video from here.</summary>
    public bool WatchAD { get; set; }

    /// <summary>What <see cref="TransparencyWindow"/> fades.</summary>
    protected virtual Node CanvasGroup => this;

    /// <summary>Once, when the window has been made.</summary>
    protected virtual void InitWindowOnAwake() { }

    protected sealed override void OnCreate() => InitWindowOnAwake();

    /// <summary>Before the first showing, and where the request asks for it.</summary>
    public virtual void ResetWindow() { }

    /// <summary>A request to show the window while it is shown.</summary>
    public virtual void UpdataWindow(BaseWindowContextData? contextData) { }

    public virtual void ShowWindow(BaseWindowContextData? contextData)
    {
        WatchAD = false;
        isShown = true;
        Showings++;
        Active = true;
        if (PageType != 0) AdjustHelper.SendPageOpenEvent(PageName, PageType);
    }

    /// <summary>What comes by itself takes no press for so long.</summary>
    internal const float SeenAfter = 0.5f;

    internal void SeenFirst()
    {
        if (!FullScreen) StayDeaf(SeenAfter);
    }

    /// <summary>Destroyed once it is hidden. The others are kept for their next showing.</summary>
    protected virtual bool ShownOnce => false;

    /// <summary>Hidden behind another, and of no use once nothing leads back to it.</summary>
    internal virtual bool AwaitsWayBack => false;

    /// <summary>Windows that leave with a motion call this at its end.</summary>
    public virtual void HideWindow(Action? action = null)
    {
        Vanish();
        action?.Invoke();
        TellClosed();
        if (ShownOnce && !isShown) DestroyWindow();
    }

    /// <summary>Without a motion.</summary>
    public virtual void HideWindowDirectly()
    {
        Vanish();
        TellClosed();
        if (ShownOnce) DestroyWindow();
    }

    void TellClosed()
    {
        var then = whenClosed;
        whenClosed = null;
        then?.Invoke();
    }

    /// <summary>The window is still there, but about to be hidden in either way.</summary>
    protected virtual void BeforeHide() { }

    void Vanish()
    {
        BeforeHide();
        if (PageType != 0) AdjustHelper.SendPageClosedEvent(PageName, PageType);
        isShown = false;
        Active = false;
    }

    public void DestroyWindow()
    {
        if (Destroyed) return;
        BeforeDestroyWindow();
        Destroy();
        UICenterMasterManager.I.Forget(this);
    }

    protected virtual void BeforeDestroyWindow() { }

    /// <summary>After a change of the language. Labels with a key follow it by themselves.</summary>
    public virtual void RefreshText() { }

    /// <summary>Makes the window invisible or visible at once, after a delay.</summary>
    public virtual void TransparencyWindow(bool transparent, float delay)
    {
        transparentTweener?.Kill();
        transparentTweener = CanvasGroup.FadeTo(transparent ? 0 : 1, 0).Delay(delay);
    }

    /// <summary>What the back key does here; false leaves it to the back stack.</summary>
    protected virtual bool OnBack() => false;

    /// <summary>Takes the place of <see cref="OnBack"/>.</summary>
    protected Func<bool>? returnPreLogic { get; set; }

    public void RegisterReturnLogic(Func<bool> logic) => returnPreLogic = logic;

    public bool ExecuteReturnLogic() => returnPreLogic?.Invoke() ?? OnBack();

    /// <summary>Closes the window by its manager, which brings back what it had hidden.</summary>
    /// <param name="then">Runs once, when the window is out of sight. Of several the first holds.</param>
    protected void Close(Action? then = null)
    {
        // Of a window that is gone another one may bear the name.
        if (Destroyed) return;
        whenClosed ??= then;
        UICenterMasterManager.I.CloseWindow(ID);
    }

    // For buttons: Clicked = Close.
    protected void Close() => Close(null);

    /// <summary>The back key does nothing while this window is the front one.</summary>
    public virtual bool HoldsBack => false;

    /// <summary>A click that only counts when the pause after another is over.</summary>
    protected static Action Once(Action click) => () =>
    {
        if (GameCenterController.I.ClickCooldown) return;
        GameCenterController.I.ClickCooldown = true;
        click();
    };

    /// <summary>On its way out, and by <see cref="FinishLeaving"/> there at once.</summary>
    internal bool Leaving { get; private protected set; }
    internal virtual void FinishLeaving() { }

    /// <summary>Whether the way back knows of it. A fixed window comes and goes beside it.</summary>
    internal bool TakesPartInNavigation => windowData is { navigationMode: UIWindowNavigationMode.NormalNavigation, fixedWindow: false };
}
