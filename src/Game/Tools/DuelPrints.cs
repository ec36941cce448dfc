namespace Peekarium;

/// <summary>Opens a duel that plays all pictures by itself and keeps a photograph of each.</summary>
public sealed class DuelPrints() : Node("DuelPrints"), IStep
{
    public void Step(float seconds)
    {
        if (UIMenuWindow.I is not { ActiveInTree: true }) return;
        UICenterMasterManager.I.ShowWindow(WindowID_PVPDifferentMode);
        UICenterMasterManager.I.GetGameWindowScript<UIPVPDifferentModeWindow>(WindowID_PVPDifferentMode)!.ResetLevelSet();
        Destroy();
    }
}
