namespace Peekarium;

/// <summary>The root under which a window lives; the first key of the drawing order.</summary>
public enum UIWindowSite { Bottom, Normal, Top }

/// <summary>What showing a window does to the others. Both of the latter only hide them.</summary>
public enum UIWindowShowMode { DoNothing, HideOtherWindow, DestoryOtherWindow }

/// <summary>Whether the back key knows of the window.</summary>
public enum UIWindowNavigationMode { IgnoreNavigation, NormalNavigation }

/// <summary>A window's fixed settings.</summary>
public sealed class WindowCoreData
{
    /// <summary>Showing the window empties the back stack.</summary>
    public bool forceClearNavigation;
    /// <summary>Other windows and the back key never hide it, nor is it shown again by them.</summary>
    public bool fixedWindow;
    public UIWindowSite windowSite = UIWindowSite.Normal;
    public UIWindowShowMode showMode;
    public UIWindowNavigationMode navigationMode = UIWindowNavigationMode.NormalNavigation;
}
