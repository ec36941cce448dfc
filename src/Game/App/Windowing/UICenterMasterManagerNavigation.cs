namespace Peekarium;

// The back stack: each entry knows what a window had hidden, so that the way back shows it again.
partial class UICenterMasterManager
{
    readonly Stack<NavigationData> backSequence = [];
    Tween? emptyCheck;

    // Whom the back key asks: the last one shown, unless it is on its way out.
    UIWindowBase? Current => shown.FindLast(static window => window is { Destroyed: false, Leaving: false, TakesPartInNavigation: true });

    // Entries of windows that are gone lead nowhere.
    NavigationData? BackTop
    {
        get
        {
            while (backSequence.TryPeek(out var top))
            {
                if (top.hideTargetWindow.Alive()) return top;
                Log("## Back data hide target window is gone: " + top.hideTargetWindow.Name);
                backSequence.Pop();
            }
            return null;
        }
    }

    /// <summary>The front window takes no back key.</summary>
    internal bool HoldsBack =>
        shown.FindLast(static window => window is { Destroyed: false, Leaving: false } && (window.HoldsBack || window.TakesPartInNavigation)) is { HoldsBack: true } or { Deaf: true };

    public void ClearBackSequence() => ClearBackSequence(null);

    void ClearBackSequence(UIWindowBase? next)
    {
        // What still lies over another window goes back to it without an entry.
        foreach (var (window, back) in backSequence)
            if (window is { isShown: true, PreWindowID: WindowID_Invaild } && back is [.., var below]) window.PreWindowID = below;
        backSequence.Clear();
        foreach (var window in all.Values.ToArray())
            if (window != next && window.AwaitsWayBack) window.DestroyWindow();
    }

    /// <summary>What the back key does. Returns whether the back stack was popped.</summary>
    public bool PopNavigationWindow()
    {
        // What lies in front is asked first, on the back stack or not.
        foreach (var window in Enumerable.Reverse(ShownNow()).Where(static window => window is { Destroyed: false, Leaving: false }))
        {
            if (window.ExecuteReturnLogic()) return false;
            if (window.TakesPartInNavigation) break;
        }
        if (BackTop is null)
        {
            ShowPreWindow();
            return false;
        }
        GoBack(backSequence.Pop());
        return true;
    }

    void GoBack(NavigationData entry)
    {
        var back = entry.backShowTargets;
        if (entry.hideTargetWindow.FullScreen) Dissolve();
        // Beside the way back only that goes along which came with the window. Whoever was there before, or waits for an answer, would be missed for ever.
        var now = ShownNow();
        var came = Array.IndexOf(now, entry.hideTargetWindow);
        var leaving = now.Where((window, i) => !back.Contains(window.ID) && !window.windowData.fixedWindow && (window.TakesPartInNavigation || (i > came && !window.HoldsBack))).ToArray();
        foreach (var window in leaving) HideWindow(window.ID, () => ShowAgain(back));
        if (leaving is []) ShowAgain(back);
    }

    void ShowPreWindow()
    {
        if (Current is not { } current) return;
        var (id, before) = (current.ID, current.PreWindowID);
        if (before == WindowID_Invaild)
        {
            Log($"## CurrentShownWindow {id} preWindowId is {before}", LogKind.Warning);
            return;
        }
        Log($"## Current nav window {id} need show pre window {before}.", LogKind.Warning);
        HideWindow(id, () => ShowWindow(before, new ShowWindowData { executeNavLogic = false }));
    }

    void ShowAgain(List<WindowID> back)
    {
        foreach (var id in back)
        {
            if (Shown(id) is not null) continue;
            if (GetGameWindow(id) is { } hidden)
            {
                shown.Add(hidden);
                TakeWidth();
                hidden.ShowWindow(null);
            }
            else
            {
                Log("## The window to go back to is gone: " + id);
            }
        }
        Log("<color=magenta>##[UIManagerBase return window]##</color> Change currentShownNormalWindow : " + Current?.ID);
        // Whoever closed the window may show another in the same frame.
        emptyCheck?.Kill();
        emptyCheck = After(0, () =>
        {
            if (ShownNow().Length == 0) ShowWindow(WindowID_Menu);
        });
    }

    void ExecuteNavigationLogic(UIWindowBase window, ShowWindowData? showData)
    {
        if (window.FullScreen && shown.Count > 0) Dissolve(window);
        if (window.TakesPartInNavigation) RefreshBackSequenceData(window, showData);
        else if (window.windowData.showMode == UIWindowShowMode.HideOtherWindow) HideAllShownWindow(false, window);

        if (window.windowData.forceClearNavigation || showData is { forceClearBackSeqData: true })
        {
            Log("<color=cyan>## [Enter the start window, reset the backSequenceData for the navigation system.]##</color>");
            ClearBackSequence(window);
        }
        else if (showData is { checkNavigation: true })
        {
            CheckBackSequenceData(window);
        }
    }

    void RefreshBackSequenceData(UIWindowBase target, ShowWindowData? showData)
    {
        var hides = target.windowData.showMode != UIWindowShowMode.DoNothing;
        if (hides) FinishLeaving();
        var now = ShownNow();
        if (now.Length == 0) return;
        if (hides)
            foreach (var window in now)
                if (!window.windowData.fixedWindow) HideWindowDirectly(window.ID);

        if (showData is { ignoreAddNavData: true }) return;
        var back = now.Where(window => !window.Leaving && window.TakesPartInNavigation)
            .OrderBy(window => window.windowData.windowSite).ThenBy(window => window.sortID);
        backSequence.Push(new(target, [.. back.Select(window => window.ID)]));
        Log("<color=cyan>### !!!Push new Navigation data!!! ###</color>");
    }

    void CheckBackSequenceData(UIWindowBase window)
    {
        if (!window.TakesPartInNavigation || BackTop is not { } top || top.hideTargetWindow == window) return;
        Log("<color=cyan>## UICenterMasterManager : clear sequence data ##</color>");
        Log($"## UICenterMasterManager : Hide target window and show window id is {top.hideTargetWindow.ID} != {window.ID}");
        ClearBackSequence(window);
    }
}
