namespace Peekarium;

/// <summary>The next duel has to wait.</summary>
public sealed class UIPVPWaitWindow() : CoolDownWindow(Strings.Hint, Strings.Result_FailTip, Strings.Common_SkipWaiting, SystemDefine.AD_PVPSkipWait, AdjustHelper.AD_PVPDIFFERENT_SKIPWAIT)
{
    protected override int VideoPlace => 1;

    protected override void Watched()
    {
        PVPFailHelper.ClearFailTime();
        GoOn();
    }

    protected override void GoOn()
    {
        // A second tap would cost another timer.
        Interactable = false;
        UICenterMasterManager.I.ShowWindowDelay(0.1f, WindowID_PVPDifferentMode, new ShowWindowData(new LevelContextData(0, 0, "01", restart: false, nextBtnAction: null, modeType: 0)));
    }
}
