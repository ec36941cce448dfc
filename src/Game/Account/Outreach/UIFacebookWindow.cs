namespace Peekarium;

/// <summary>Types 1 and 2 can be switched off for a day.</summary>
public sealed record FacebookWindowContextData(int type) : BaseWindowContextData;

/// <summary>Invites the player to the game's page in a social network.</summary>
public sealed class UIFacebookWindow : PopupWindow<FacebookWindowContextData>
{
    readonly PromoFilm videoPlayer;
    readonly Choice notShowTodayToggle;

    public UIFacebookWindow()
    {
        PageType = 3;
        Add(Container = new PopupFrame("Container", 940, 1260)
        {
            Children =
            [
                videoPlayer = new PromoFilm("videoPlayer", 844, 700) { Y = 190 },
                new Title("titleText", Strings.ABTestTarget_12, 780),
                new MainButton("confirmBtn", Strings.ABTestTarget_13) { Y = -290, Clicked = static () => KelboAgent.SendMessage(SystemDefine.OpenUrl, 0, SystemDefine.CommunityPage) },
                notShowTodayToggle = new Choice("notShowTodayToggle", Strings.ABTestTarget_14, 700)
                {
                    Y = -480, On = !CheckInUtils.HasDailyBonus(SystemDefine.FACEBOOK_WINDOW_SHOW),
                    Switched = static on =>
                    {
                        if (on) CheckInUtils.SaveGetDailyBonusDay(SystemDefine.FACEBOOK_WINDOW_SHOW);
                        else Store.Delete(SystemDefine.FACEBOOK_WINDOW_SHOW);
                    },
                },
                new CloseButton("closeBtn") { Clicked = Close },
            ],
        });
    }

    protected override void Take(FacebookWindowContextData given) => notShowTodayToggle.Active = given.type is 1 or 2;

    public override void EnterAnimation(Action? onComplete) => base.EnterAnimation(onComplete + videoPlayer.Play);
    protected override void BeforeSlideOut() => videoPlayer.Stop();
}
