namespace Peekarium;

/// <summary>What the host says of the player's age, and of the time that a minor has left.</summary>
static class Minors
{
    public static void OnCertification(int state)
    {
        if (state is not 1)
        {
            UICenterMasterManager.I.CloseWindow(WindowID_Certification);
            return;
        }
        if (!Flag.First(SystemDefine.Prefs_certification)) return;
        PropsHelper.AcquireProp(1, closeCallback: static () =>
        {
            // The first lesson begins when the question is gone, but not before a time-out.
            if (Store.GetInt(PlayerPrefsUtils.HIDE_TIMEOUT_CERTIFICATIONBTN) is not 1) UICenterMasterManager.I.CloseWindow(WindowID_Timeout);
            UICenterMasterManager.I.CloseWindow(WindowID_Certification);
        });
        PropsHelper.ReportGain(PropsHelper.PropID_Glass, 1, AdjustHelper.Prop_DepthReport_Key_17, "3");
    }

    public static void OnCertificationStatus(int state)
    {
        var tutorial = MessageManager.I.StartTutorial;
        if (state is 1)
        {
            Flag.Set(SystemDefine.Prefs_Certification_NoShow);
            Store.SetInt(SystemDefine.HideCertificationBtn, 1);
            UICenterMasterManager.I.CloseWindow(WindowID_Certification);
            tutorial?.Invoke();
            return;
        }
        Store.Delete(SystemDefine.Prefs_Certification_NoShow);
        if (!Store.Has(SystemDefine.Prefs_certification)) UICenterMasterManager.I.ShowWindow(WindowID_Certification, new CertificationContextData(tutorial), unasked: true);
    }

    /// <summary>Minutes that a minor may still play; any other number means that time is up.</summary>
    public static void OnRemainGameTime(int state)
    {
        if (state is >= 1 and <= 30)
        {
            GameCenterController.I.ShowRemainTimeWindow(state);
            return;
        }
        GameCenterController.I.tutorialWindow?.End();
        UICenterMasterManager.I.ShowWindow(WindowID_Timeout, new ShowWindowData { unasked = true });
    }
}
