namespace Peekarium;

/// <summary>Opens every window by its identifier, keeps the back stack, and orders what is shown. It is the canvas, too: the windows' roots are its children.</summary>
public sealed partial class UICenterMasterManager : Node, ILateStep
{
    readonly Dictionary<WindowID, UIWindowBase> all = [];
    // In the order in which they were shown.
    readonly List<UIWindowBase> shown = [];
    readonly Node bottomRoot, normalRoot, topRoot;

    public UICenterMasterManager() : base("Canvas")
    {
        Stretch();
        Children =
        [
            bottomRoot = new Node("UIBottomWindowRoot"),
            normalRoot = new Node("UINormalWindowRoot"),
            topRoot = new Node("UITopWindowRoot"),
        ];
        foreach (var root in Children) root.Stretch();
    }

    public static UICenterMasterManager I => Stage.Now.One<UICenterMasterManager>();

    /// <summary>False while a window is being shown. Those that move themselves to the front wait for it.</summary>
    public bool adjustWindowDepthOver { get; private set; } = true;

    public Node GetTargetRoot(UIWindowSite site) => site switch
    {
        UIWindowSite.Bottom => bottomRoot,
        UIWindowSite.Normal => normalRoot,
        UIWindowSite.Top => topRoot,
        _ => this,
    };

    /// <summary>The magnifier, in front of the windows of its site whenever it is asked for.</summary>
    public GlassToolShowingItem GlassToolItem
    {
        get
        {
            if (!field.Alive()) field = normalRoot.Add(new GlassToolShowingItem());
            field.ToFront();
            return field;
        }
    } = null!;

    /// <summary>The window if it exists, shown or not.</summary>
    public UIWindowBase? GetGameWindow(WindowID id) => all.GetValueOrDefault(id) is { Destroyed: false } window ? window : null;
    public bool IsShown(WindowID id) => GetGameWindow(id) is { isShown: true };
    /// <summary>Nothing lies over it, and nothing is on its way out.</summary>
    public bool IsAlone(WindowID id) => shown.TrueForAll(window => window.ID == id || window.Destroyed || window.windowData.fixedWindow);
    public T? GetGameWindowScript<T>(WindowID id) where T : UIWindowBase => (T?)GetGameWindow(id);

    public void ShowWindow(WindowID id, ShowWindowData? showData = null)
    {
        adjustWindowDepthOver = false;
        try
        {
            if (ReadyToShowBaseWindow(id, showData) is not { } window) return;
            RealShowWindow(window, showData?.contextData);
            if (showData is { unasked: true }) window.SeenFirst();
            AdjustWindowDepth(window.windowData.windowSite);
        }
        finally { adjustWindowDepthOver = true; }
    }

    public void ShowWindow(WindowID id, BaseWindowContextData contextData, bool unasked = false) => ShowWindow(id, new ShowWindowData(contextData) { unasked = unasked });

    public void ShowWindowDelay(float delay, WindowID id, ShowWindowData? showData = null)
    {
        showData ??= new();
        showData.unasked = true;
        After(delay, () => ShowWindow(id, showData));
    }

    /// <summary>Closes a window with its motion, and brings back what it had hidden.</summary>
    public void CloseWindow(WindowID id)
    {
        if (!InControl(id, LogKind.Error) || Shown(id) is not { } window) return;
        if (BackTop?.hideTargetWindow == window)
        {
            GoBack(backSequence.Pop());
            Log("<color=magenta>## close window use PopNavigationWindow() ##</color>");
            return;
        }
        HideWindow(id);
        Log("<color=magenta>## close window without PopNavigationWindow() ##</color>");
    }

    /// <summary>As <see cref="CloseWindow"/>, without the motion.</summary>
    public void CloseWindowDirectly(WindowID id)
    {
        if (!InControl(id, LogKind.Error) || Shown(id) is not { } window) return;
        var back = BackTop?.hideTargetWindow == window ? backSequence.Pop() : null;
        HideWindowDirectly(id);
        if (back is not null) GoBack(back);
    }

    /// <summary>Hides a window with its motion; the back stack stays as it is.</summary>
    public void HideWindow(WindowID id, Action? onComplete = null)
    {
        if (!InControl(id) || Shown(id) is not { } window) return;
        window.HideWindow(() =>
        {
            shown.Remove(window);
            onComplete?.Invoke();
        });
    }

    public void HideWindowDirectly(WindowID id)
    {
        if (!InControl(id) || Shown(id) is not { } window) return;
        window.HideWindowDirectly();
        shown.Remove(window);
    }

    /// <param name="coming">Stands already, and comes with a motion of its own.</param>
    public void HideAllShownWindow(bool includeFixed, UIWindowBase? coming = null)
    {
        bool Goes(UIWindowBase window) => includeFixed || window.windowData.windowSite != UIWindowSite.Normal;

        if (shown.Exists(Goes)) Dissolve(coming);
        FinishLeaving();
        emptyCheck?.Kill();
        foreach (var window in ShownNow().Where(Goes)) HideWindowDirectly(window.ID);
    }

    /// <summary>Takes away at once what lies over a window.</summary>
    public void Uncover(WindowID id)
    {
        foreach (var window in ShownNow().Reverse())
            if (window.ID != id && !window.windowData.fixedWindow) CloseWindowDirectly(window.ID);
    }

    /// <summary>What is seen now fades away over what comes next: no screen ends in one frame.</summary>
    /// <param name="coming">Stands already, but has not been seen yet.</param>
    public void Dissolve(UIWindowBase? coming = null) => Stage!.Dissolve(0.25f, coming);

    // The window in front that fills the screen says how wide it is.
    void TakeWidth()
    {
        if (shown.FindLast(static window => window is { Destroyed: false, Leaving: false, TakesWidth: not null }) is { } front) Stage!.Wide = front.TakesWidth!.Value;
    }

    public void LateStep(float seconds) => TakeWidth();

    // What a leaving window brings back must stand before anything else happens to it.
    void FinishLeaving()
    {
        foreach (var window in ShownNow())
            if (window.Leaving) window.FinishLeaving();
    }

    public bool DestroyWindow(WindowID id)
    {
        if (!InControl(id) || GetGameWindow(id) is not { } window) return false;
        window.DestroyWindow();
        return true;
    }

    /// <summary>A destroyed window goes with all that it has shown: a level's pictures are large.</summary>
    internal void Forget(UIWindowBase window)
    {
        if (all.GetValueOrDefault(window.ID) == window) all.Remove(window.ID);
        shown.Remove(window);
    }

    public void ClearAllWindow()
    {
        foreach (var window in all.Values.ToArray()) window.DestroyWindow();
        backSequence.Clear();
    }

    public void PauseGame() => ShownNow().OfType<BaseGameWindow>().FirstOrDefault()?.Pause();

    public void RefreshText()
    {
        foreach (var window in all.Values.ToArray())
            if (window.Alive()) window.RefreshText();
    }

    public void MoveToFirstItemPos_Chapter() => GetGameWindowScript<UIChapterWindow>(WindowID_Chapter)?.MoveToFirstUnlockItem();
    public void MoveToFirstItemPos_Menu() => UIMenuWindow.I?.MoveToFirstItemPos();

    /// <summary>The window that is to be shown, made where it is missing. Null when it is shown already, or can't be.</summary>
    UIWindowBase? ReadyToShowBaseWindow(WindowID id, ShowWindowData? showData)
    {
        if (!InControl(id, otherwise: "## UIManager has no control power of ")) return null;
        // One that is on its way out is asked for anew: its leaving ends here.
        if (Shown(id) is { Leaving: true } leaving) leaving.FinishLeaving();
        if (Shown(id) is { } there)
        {
            there.UpdataWindow(showData?.contextData);
            return null;
        }
        var window = GetGameWindow(id);
        var made = window is null;
        window ??= Make(id);
        if (window is null) return null;
        if (made || showData is { forceResetWindow: true }) window.ResetWindow();
        if (showData is null or { executeNavLogic: true }) ExecuteNavigationLogic(window, showData);
        return window;
    }

    UIWindowBase? Make(WindowID id)
    {
        if (Stage.Now.One<WindowTable>().Make(id) is not { } window)
        {
            Log("[window instance is null.]" + id, LogKind.Error);
            return null;
        }
        Stage.Now.Spawn(window);
        if (window.ID != id)
        {
            Log($"<color=cyan>[BaseWindowId :{window.ID} != shownWindowId :{id}]</color>", LogKind.Error);
            return null;
        }
        window.SetParent(GetTargetRoot(window.windowData.windowSite), keepWorld: false);
        return all[id] = window;
    }

    void RealShowWindow(UIWindowBase window, BaseWindowContextData? contextData)
    {
        shown.Add(window);
        TakeWidth();
        try { window.ShowWindow(contextData); }
        catch
        {
            shown.Remove(window);
            throw;
        }
        if (window.TakesPartInNavigation) Log("<color=magenta>### current Navigation window </color>" + window.ID);
    }

    // The later one of two equals is in front.
    void AdjustWindowDepth(UIWindowSite site)
    {
        var index = 0;
        foreach (var window in ShownNow().Where(window => window.windowData.windowSite == site).OrderBy(window => window.sortID)) window.SiblingIndex = index++;
    }

    UIWindowBase? Shown(WindowID id) => shown.Find(window => window.ID == id && window.Alive());

    // A copy, since windows come and go while it is walked. A window that somebody else has destroyed is no longer shown.
    UIWindowBase[] ShownNow()
    {
        shown.RemoveAll(static window => window.Destroyed);
        return [.. shown];
    }

    static bool InControl(WindowID id, LogKind kind = LogKind.Log, string otherwise = "## Current UI Manager has no control power of ")
    {
        if (id is > WindowID_Invaild and not WindowID_Settting_headline && (int)id < WindowTable.Count) return true;
        Log(otherwise + id, kind);
        return false;
    }

    static void Log(string line, LogKind kind = LogKind.Log)
    {
        if (kind == LogKind.Error || Debuger.EnableLog) Stage.Now.Log(kind, line);
    }
}
