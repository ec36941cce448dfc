using static Peekarium.LangTextKey;
using static Peekarium.LangTextManager;

namespace Peekarium;

/// <summary>A case is solved: on to the next, to the museum, or home.</summary>
public sealed class OverDialog : BaseDialog
{
    readonly int listIndex;
    readonly Node adObj, gift;
    readonly Particles ribbons;

    protected override string? show_clip => null;
    protected override bool cantouchOutCancel => false;

    /// <param name="listIndex">The case's place in the list.</param>
    public OverDialog(int listIndex, Sprite? cover, Action artCallback, Action nextCallback, Action closeCallback) : base("over_dialog", "_over_dialog")
    {
        this.listIndex = listIndex;
        Photo picture;
        Children =
        [
            new Node("light") { Y = 240, Children = [new Rays("rays", Palette.Yellow)] },
            animationObj = new Node("animationObj")
            {
                Size = new(940, 1400),
                Children =
                [
                    new Friend("friend", "dog", 340) { Y = 520, Glad = true },
                    new Image("folder") { Size = new(940, 1180), Y = -70, Surface = new FolderSurface(0) },
                    (picture = new Photo("picture", 560, 1 / BuildConfig.GAME_VIEW_ROTA, 36) { Rotation = new(0, 0, -3) }).At(470, 620),
                    gift = new IconButton("gift", "gift", Palette.Yellow) { Size = new(150), Active = PrefsData.IsLevelGift(listIndex), Clicked = OfferGift }.At(836, 640),
                    new Stamp("stamp", GetText(ui_game_finish), 620, 170).At(480, 880),
                    new Label("content") { Text = GetText(ui_over_content), FontSize = 46, SmallestSize = 32, Look = TextLook.Bold, Size = new(820, 120) }.At(470, 1040),
                    Says(new MainButton("btn_next") { TakesEnter = true, Size = new(700, 164), Clicked = () => OnDismiss(() => AfterAD(1, static ads => ads.NextLevel, nextCallback)) }, ui_go_next).At(470, 1200),
                    new IconButton("museum", "museum", Palette.Purple) { Size = new(136), Clicked = () => Go(4, static ads => ads.ReturnMuseum, artCallback) }.At(330, 1380),
                    new IconButton("exit", "home") { Size = new(136), Clicked = () => Go(3, static ads => ads.ReturnMenu, closeCallback) }.At(610, 1380),
                    adObj = new IconButton("adObj", "no-ads", Palette.Pink) { Size = new(136), Clicked = RemoveAd }.At(840, 1380),
                    new Title("title") { Text = GetText(ui_over_title), Y = -190 },
                ],
            },
            ribbons = new Ribbons(),
        ];
        picture.Show(cover);
        FixAdState();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ribbons.Play();
    }

    void FixAdState() => adObj.Active = !GlobalManager.IsNoAdUser && !GlobalManager.IsInland;

    void RemoveAd() => MarloGameModeMiddleWare.PurchaseTakeoutAD(() =>
    {
        FixAdState();
        if (GlobalManager.IsNoAdUser) GlobalManager.HideBanner();
    });

    // Once a case.
    void OfferGift()
    {
        if (isClose) return;
        MarloGameModeMiddleWare.ShowPassLevelPackage(() =>
        {
            PrefsData.UpLevelGift(listIndex, true);
            gift.Active = false;
        });
    }

    // Unlike the next case it doesn't wait for the ad.
    void Go(int exit, Func<IncentiveVideoButtons, bool> wanted, Action then) => OnDismiss(() =>
    {
        AfterAD(exit, wanted, static () => { });
        then();
    });

    static void AfterAD(int exit, Func<IncentiveVideoButtons, bool> wanted, Action then) => MarloGameModeMiddleWare.ShowInterstitial(exit, GlobalManager.FLAG + "__over_dialog", wanted, then);
}
