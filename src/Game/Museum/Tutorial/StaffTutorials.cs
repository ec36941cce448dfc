namespace Peekarium;

// Staff that can be hired by the hour: where it is found, and how it is hired.
partial class UIFloorTutorialFirstWindow
{
    IEnumerator<Wait> Tutorial_12()
    {
        m_Mask.Block();
        Say(bubble, Strings.Avatar2guide_1, Museum.SupervisorBtn);
        handImg.PointAt(Museum.SupervisorBtn, default);
        yield return WhenRead();
    }

    IEnumerator<Wait> Tutorial_13()
    {
        if (UICenterMasterManager.I.GetGameWindowScript<UIAvatar2WIndow>(WindowID_Avatar2Window) is not { } window) yield break;
        yield return Wait.For(Run(Press(window.GetAvatarItem()?.m_FreeBtn, Strings.Avatar2guide_2)));
        m_Mask.Block();
        Say(bubble, Strings.Avatar2guide_3);
        yield return Tap();
    }
}
