namespace Peekarium;

/// <summary>The options of one request to show a window.</summary>
public sealed class ShowWindowData
{
    public ShowWindowData() { }
    public ShowWindowData(BaseWindowContextData contextData) => this.contextData = contextData;

    /// <summary>Calls the window's <see cref="UIWindowBase.ResetWindow"/> even if it existed.</summary>
    public bool forceResetWindow;
    /// <summary>Empties the back stack.</summary>
    public bool forceClearBackSeqData;
    public BaseWindowContextData? contextData;
    public bool executeNavLogic = true;
    /// <summary>Empties the back stack unless its top entry is this window's.</summary>
    public bool checkNavigation;
    /// <summary>Pushes no entry onto the back stack.</summary>
    public bool ignoreAddNavData;
    /// <summary>The window comes by itself: it takes no press at first, since the finger was on its way to something else.</summary>
    public bool unasked;
}

/// <summary>An entry of the back stack: closing the first brings back the others.</summary>
public sealed record NavigationData(UIWindowBase hideTargetWindow, List<WindowID> backShowTargets);
