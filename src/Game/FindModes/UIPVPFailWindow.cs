/*
 * Ends a lost duel with the countdown window's offer of a video. Giving up closes it and runs the
 * caller's closeCallback; going on runs callback_2, if there is one, and returns to the menu.
 */
namespace Peekarium;

/// <summary>The duel is lost.</summary>
public sealed class UIPVPFailWindow : CoolDownWindow
{
    /// <summary>
    /// Starts as an empty set, so both ways out work without a context.
    /// </summary>
    CallbackContextData actions = new();

    public UIPVPFailWindow() : base(Strings.Result_FailTip, null, Strings.Common_Again, SystemDefine.AD_PVPFail_Different, AdjustHelper.AD_PVPDIFFERENT_FAIL) =>
        (windowData.navigationMode, windowData.fixedWindow, windowData.showMode, Greeting) = (UIWindowNavigationMode.IgnoreNavigation, true, UIWindowShowMode.HideOtherWindow, AudioName.SecondFail);

    public override bool HoldsBack => true;
    protected override int VideoPlace => 3;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        if (contextData is CallbackContextData given) actions = given;
        base.ShowWindow(contextData);
    }

    protected override void GiveUp() => Close(actions.closeCallback);

    // Whoever hears of videos first ends the wait and leads back to the menu.
    protected override void Watched() { }

    protected override void GoOn()
    {
        // Empty after a lost round, where only closeCallback is given.
        actions.callback_2?.Invoke();
        GameCenterController.I.ReturnToMenuWindow();
    }
}
