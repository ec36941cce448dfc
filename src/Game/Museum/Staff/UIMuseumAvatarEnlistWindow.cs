namespace Peekarium;

/// <param name="level">The level that he has reached. Beyond his last there are coins instead.</param>
public sealed record AvatarEnlistContextData(AvatarConfig avatar, int level, BigNum? coins) : BaseWindowContextData;

/// <summary>Somebody new joins the museum's staff, or knows a little more than before.</summary>
public sealed class UIMuseumAvatarEnlistWindow : PopupWindow<AvatarEnlistContextData>
{
    const float White = 0.6f, Drop = 0.25f, Away = 500;

    readonly Image bg, platform;
    readonly Blocker flash;
    readonly Node figure, bottom, overFlowTran;
    readonly Label title, name, of_moneyText;
    readonly Row skills;
    readonly Particles stars;

    public UIMuseumAvatarEnlistWindow()
    {
        sortID += 1000;
        Children =
        [
            bg = new Backdrop(new StageSurface(Palette.Purple)),
            Container = new Node("Container")
            {
                Children =
                [
                    stars = new Particles("stars", ParticleRecipe.StarBurst) { Y = 270 },
                    platform = new Image("platform") { Size = new(760, 240), Y = -80 },
                    figure = new Node("figure") { Y = -80 },
                    title = new Title("title", width: 860) { Anchor = new(0.5f, 0.5f), AnchoredPosition = new(0, 770) },
                    name = new Heading("name", fontSize: 66) { Size = new(960, 90), Y = -232 },
                    bottom = new PopupFrame("bottom", 980, 380)
                    {
                        Y = -490,
                        Children =
                        [
                            skills = new Row("bottomCon") { Size = new(900, 320) },
                            overFlowTran = new Node("overFlowTran")
                            {
                                Children =
                                [
                                    new Label("of_guideText", Strings.Museum_overFlow) { FontSize = 42, SmallestSize = 28, Look = TextLook.Bold, Size = new(860, 120), Y = 66 },
                                    new Image("coin", "Museum/coin-pile") { Size = new(150), AnchoredPosition = new(-170, -68) },
                                    of_moneyText = new Heading("of_moneyText", fontSize: 84) { Size = new(400, 110), AnchoredPosition = new(90, -66) },
                                ],
                            },
                        ],
                    },
                    new MainButton("okBtn", Strings.Confirm) { Y = -788, Clicked = Close },
                ],
            },
            flash = new Blocker("flash") { Tint = Color.White, Active = false },
        ];
    }

    protected override void Take(AvatarEnlistContextData given)
    {
        var (avatar, level) = (given.avatar, given.level);
        bg.Surface = new StageSurface(AvatarSection.Hues[avatar.quality]);
        platform.Sprite = Resources.Sprite($"podium_{avatar.quality}");
        title.Text = level > 1 ? I18n.GetText(Strings.Avatar_levelup) : I18n.GetFormattedText(Strings.Avatar_getavatar, AvatarSection.RankOf(avatar));
        name.Text = $"{I18n.GetText(avatar.nameKey)} (+{level})";
        if (Resources.Figure(avatar.animatorKey) is { } skeleton) figure.Add(new Figure("Armature", skeleton) { Size = new(640), Pivot = new(0.5f, 0.06f) }).Play("idle", 0);
        overFlowTran.Active = given.coins is not null;
        if (given.coins is { } coins) of_moneyText.Text = $"x{coins}";
        else foreach (var skill in AvatarBuffer.Of(AvatarResources.GetLevelRow(avatar.ID, level), skills.Width)) skills.Add(skill);
    }

    // In a flash he stands there: he drops onto the platform, and what he can do rises from below.
    public override void EnterAnimation(Action? onComplete)
    {
        (bg.Active, Container.Active, flash.Active, flash.Alpha) = (false, false, true, 0);
        flash.FadeTo(1, White).Then(() =>
        {
            AudioManager.I.PlaySound(AudioName.museum_enlist);
            (bg.Active, Container.Active) = (true, true);
            var (stand, panel) = (figure.Y, bottom.Y);
            (figure.Y, bottom.Y) = (stand + Away, panel - Away);
            flash.FadeTo(0, 0.15f).Delay(0.3f).Then(() => flash.Active = false);
            bottom.MoveYTo(panel, 0.15f).Delay(0.3f);
            figure.MoveYTo(stand, Drop).Delay(0.3f).Then(() =>
            {
                stars.Play();
                figure.ScaleTo(new Vector3(1.2f, 0.8f, 1), 0.1f).Loop(2, Loop.BackAndForth);
                onComplete?.Invoke();
            });
        });
    }

    public override void QuitAnimation(Action? onComplete)
    {
        bg.FadeTo(0, SecondsOut);
        base.QuitAnimation(onComplete);
    }

    // The coins are his already; they only show it.
    protected override void AfterSlideOut()
    {
        if (Given.coins is not null) ProfitManager.I.FlyCoins(Middle, static () => { });
    }
}
