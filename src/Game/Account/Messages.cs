namespace Peekarium;

static partial class Messages
{
    public static void Account(MessageManager router)
    {
        router.Take(SystemDefine.Certification, static (state, _) => Minors.OnCertification(state));
        router.Take(SystemDefine.GetRemainGameTime, static (state, _) => Minors.OnRemainGameTime(state));
        router.Take(SystemDefine.GetCertification, static (state, _) => Minors.OnCertificationStatus(state));
        router.Keep(SystemDefine.HideTimeOutCertificationBtn, PlayerPrefsUtils.HIDE_TIMEOUT_CERTIFICATIONBTN);
        router.Keep(SystemDefine.HideCertificationCloseBtn, PlayerPrefsUtils.HIDE_CERTIFICATION_CLOSEBTN);
        router.Keep(SystemDefine.ShowComment, SystemDefine.ShowCommentKey);
        router.KeepSwitch(SystemDefine.ShowWechatBtn, PlayerPrefsUtils.COMMUNITY_WECHET_SHOW);
        router.Take(SystemDefine.RequireNotifyData, static (_, _) => NotifyHelper.SendNotifyData());
        router.Take(SystemDefine.GetSettingState, static (_, text) =>
        {
            if (Json.Read(text, BridgeJson.Of<SettingState>()) is not { } state) return;
            GameCenterController.I.settingState = state;
            RedDotHelper.RedDotEvent.Trigger(RedDotHelper.MenuSetting);
        });
        OnlineParaManager.I.notifyAction = NotifyHelper.SendDefaultNotifyData;
    }
}
