namespace Peekarium;

/// <summary>A level is won: its stars land, the new ones fly into the player's level, and buttons lead on. A next level that is still locked can be opened here.</summary>
public sealed partial class UIGameSuccessBWindow : PopupWindow
{
    // With the picture and without it.
    const float Tall = 1250, Low = 740;

    readonly PopupFrame frame;
    readonly Image photo;
    readonly LevelPreview picture;
    readonly Rays rays;
    readonly Particles ribbons;
    readonly Image museumPrompt, taskPrompt;
    readonly StarRow stars;
    readonly PlayerLevelBar level;
    readonly FestivalTip festivalTip = new("festivalTip");
    readonly Label title;
    readonly PushButton next, festivalAllPass, unlockByVideo, unlockByProp, menu, task, museum;
    readonly NoAdsButton takeoutAD;
    readonly Row wait;
    readonly Countdown time;

    GameSuccessContextData data = new(0, 0, null, null, null, null, 0, 0, ZQ_AREA_ID.Non);
    bool showNativeAD;

    public UIGameSuccessBWindow()
    {
        sortID = 2;
        (PageType, Greeting) = (3, AudioName.EndLevel);
        Mask.Tint = Label.Ink.Fade(0.8f);
        Mask.Add(rays = new Rays("rays", Palette.Yellow));
        Mask.Add(ribbons = new Ribbons());
        var glass = Mask.Add(new PropPill("glass", PropsHelper.PropID_Glass, 220) { Anchor = new(0, 1), AnchoredPosition = new(160, -80) });
        glass.Plus.Clicked = () => GameCenterController.I.ShowShopWindow(new(new ShopContextData(null, 0, "", null, data.area_id)));
        Add(Container = new Node("Container")
        {
            Size = new(900, Low),
            Y = -120,
            Children =
            [
                frame = new PopupFrame("frame", 900, Low)
                {
                    Children =
                    [
                        title = new Title("title", Strings.M_28, 660),
                        level = new PlayerLevelBar("level") { Anchor = new(0.5f, 1), Y = -184 },
                        photo = new Image("photo")
                        {
                            Size = new(640, 464), Surface = new SheetSurface(8), Anchor = new(0.5f, 1), Y = -532, Rotation = new(0, 0, -3),
                            Children = [picture = new LevelPreview("picture") { Size = new(604, 406), Y = 11, Corner = 6 }],
                        },
                        next = new GreenButton("next", Strings.M_33, "next") { TakesEnter = true, Anchor = new(0.5f, 0), Clicked = Once(() => GoOn(data.callback?.NextAction)) },
                        festivalAllPass = new GreenButton("festivalAllPass", Strings.Christmas_tips_1, "next") { TakesEnter = true, Anchor = new(0.5f, 0), Clicked = Once(() => Close(data.callback?.NextAction)) },
                        wait = new Row("wait")
                        {
                            Size = new(700, 64), Anchor = new(0.5f, 0), Y = 430, Spacing = 12,
                            Children =
                            [
                                new Label("Text", Strings.M_33) { FontSize = 42, Look = TextLook.Heading, Size = new(130, 60), SmallestSize = 20 },
                                new Image("icon", "Sprites/Atlas/PropIconAtlas/timer") { Size = new(58) },
                                time = new Countdown("time", 42) { Size = new(220, 60), Over = ArrangeButtons },
                            ],
                        },
                        unlockByVideo = new VideoOffer("unlockByVideo", Strings.M_33, SystemDefine.AD_UnlockDecodeLevel, AdjustHelper.AD_EARLY_ACQUIRE_LEVEL_1, OpenNext) { Anchor = new(0.5f, 0), Active = false },
                        unlockByProp = new PropOffer("unlockByProp", Strings.M_33, PropsHelper.PropID_Glass, OpenNext) { Anchor = new(0.5f, 0) },
                        menu = new IconButton("menu", "home", Palette.Orange) { Size = new(286, 142), Anchor = new(0.5f, 0), AnchoredPosition = new(-157, 144), Clicked = Once(ToMenu) },
                        task = new IconButton("task", "tasks", Palette.Blue) { Size = new(186, 142), Anchor = new(0.5f, 0), AnchoredPosition = new(0, 144), Clicked = () => data.callback?.TaskAciton?.Invoke() },
                        museum = new IconButton("museum", "museum", Palette.Purple) { Size = new(286, 142), Anchor = new(0.5f, 0), AnchoredPosition = new(157, 144), Clicked = Once(ToMuseum) },
                        takeoutAD = new NoAdsButton("takeoutAD", 1) { Anchor = new(0, 1), AnchoredPosition = new(22, -18) },
                        new CloseButton { Clicked = Once(BackToLevel) },
                    ],
                },
                stars = new StarRow("StarsFull", size: 260) { Anchor = new(0.5f, 1), Y = 170 },
                festivalTip,
            ],
        });
        foreach (var whole in (PushButton[])[next, festivalAllPass]) (whole.Size, whole.Y, whole.Text.FontSize) = (new(600, 174), 354, 64);
        foreach (var half in (PushButton[])[unlockByVideo, unlockByProp]) (half.Size, half.AnchoredPosition) = (new(376, 146), new(half == unlockByVideo ? -202 : 202, 320));
        museumPrompt = museum.Add(new RedDot("prompt", 48));
        taskPrompt = task.Add(new RedDot("taskPrompt", 48));
        // The host's ad would lie over what they open.
        foreach (var button in (Button[])[unlockByProp, task, takeoutAD, glass.Plus]) button.Clicked = HideNativeAD + button.Clicked;
    }

    protected override void InitWindowOnAwake()
    {
        // Room for an ad of the host's below the window.
        if (MessageManager.I.GetSelfADHeight() is > 0 and var ad) Container.Y += ad + Container.Height / 2 - SystemDefine.RealHeight() / 2;
    }

    public override bool HoldsBack => true;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        if (contextData is GameSuccessContextData context) data = context;
        KelboAgent.ShowBanner(data.starCount == 3 ? "103" : "102");
        level.Show(GameCenterController.I.GetStarCount() - Gained);
        // The ways that the win has opened are open from the first press on.
        UnlockModeUtils.CheckAllGameModeUnlockState(null, false, null);
        if (data.topButtonStr is { } text) (next.Text.Text, next.Icon!.Sprite) = (text, Resources.Sprite("restart"));
        // A level that was skipped is no success, but the way goes on.
        title.Key = data.skipped ? Strings.UnlockNewLevel : Strings.M_28;
        ShowPicture();
        ShowMuseum();
        ArrangeButtons();
        takeoutAD.Refresh();
        base.ShowWindow(contextData);
    }

    // How it ended, to be proud of.
    void ShowPicture()
    {
        photo.Active = data.picture.Row is not null;
        Container.Height = frame.Height = photo.Active ? Tall : Low;
        rays.Y = Container.Y + Container.Height / 2 + 170;
        if (data.picture is not ({ } row, var group)) return;
        if (data.photo is not null)
        {
            picture.Put(data.photo);
            return;
        }
        var won = new LevelItemData { m_PassLevel = true };
        won.ResetConfig(0, group, row);
        picture.Show(won);
    }

    /// <summary>The stars that are new.</summary>
    int Gained => Math.Max(data.starCount - data.oldStarCount, 0);

    void ShowMuseum()
    {
        task.Active = ABTestCell_NewTask1.HasTask();
        taskPrompt.Active = task.Active && TaskHelper.HasFinishAndUnacquireTask(TaskHelper.TaskType.Main, 0);
        PushButton[] row = [.. new[] { menu, task, museum }.Where(static button => button.Active)];
        for (var i = 0; i < row.Length; i++) (row[i].Width, row[i].X) = ((600 - 28 * (row.Length - 1)) / row.Length, (i - (row.Length - 1) / 2f) * (628f / row.Length));
        var open = ConfigurationManager.I.props.unlockMuseum;
        museum.Hue = open ? Palette.Purple : Palette.Metal;
        museum.Find<Image>("icon")!.Gray = open ? 0 : 1;
        museumPrompt.Active = open && ABTest_019.ContainMuseumPrompt() && data.area_id == ZQ_AREA_ID.Decode && data.currentLevelID % 3 == 0;
    }

    void ArrangeButtons()
    {
        TakeReadyPicture();
        var locked = NextLevel is { Locked: true };
        var over = !locked && IsLastOfFestival;
        (next.Active, festivalAllPass.Active) = (!locked && !over, over);
        unlockByVideo.Active = unlockByProp.Active = locked;
        wait.Active = locked && NextLevel is { Name: var name } && AcquirePicHelper.GetDecodeAcquireState(name) is AcquireState.InTiming;
        if (wait.Active) time.Until = AcquirePicHelper.GetLastDateTime_Decode() + AcquirePicHelper.AcquirePictureTime;
    }

    public override void EnterAnimation(Action? onComplete) => base.EnterAnimation(() =>
    {
        onComplete?.Invoke();
        ShowNativeAD();
        Run(Celebrate());
        if (data.area_id == ZQ_AREA_ID.Decode) festivalTip.Show();
    });

    IEnumerator<Wait> Celebrate()
    {
        yield return Wait.For(Run(stars.Earn(data.starCount, Land)));
        // News wait until the last star has burst and the photo has been seen.
        yield return Wait.Seconds(UnlockModeUtils.HasNews ? 1.2f : 0.2f);
        // What the player has opened over it, like the shop, comes first.
        yield return Wait.Until(() => Leaving || (Stage!.HitsAt(Middle) is [var top, ..] && top.IsBelow(this)));
        // Whoever is on his way is told where he arrives.
        if (Leaving) yield break;
        if (UnlockModeUtils.TellNews(data.callback))
        {
            level.Show(GameCenterController.I.GetStarCount());
        }
        else if (MayOfferPackage)
        {
            UICenterMasterManager.I.ShowWindow(WindowID_Package, new PackageContextData(data.levelStr, data.packageStr, _ => FillLevel(), null, 0, data.area_id)
            {
                Taken = () => ConfigurationManager.I.WritePacakgeAcquired(data.picture.Group, data.picture.Row?.assetName ?? ""),
            }, unasked: true);
        }
        else
        {
            FillLevel();
            if (data.area_id == ZQ_AREA_ID.Decode && ABTest_018.ContainGameEndTutorial() && FestivalHelper.CanEnterChristmas() && !FestivalHelper.HasShowedChristmasGuidWindow())
            {
                FestivalHelper.ShowedChristmasGuidWindow();
                UICenterMasterManager.I.ShowWindow(WindowID_FestivalGuidWindow, new ShowWindowData { unasked = true });
            }
        }
    }

    void Land(int star)
    {
        Container.ScaleTo(0.98f, 0.05f).Loop(2, Loop.BackAndForth);
        if (star < 2) return;
        ribbons.Play();
        if (photo.Active) picture.Add(new Gleam(picture.Size, 0.7f));
    }

    bool MayOfferPackage => data.packageStr is { Length: > 0 } && data.starCount > 2 && UIPackageWindow.FollowsWins && KelboAgent.HasIncentiveVideo()
        && ConfigurationManager.I.GetPassedLevelCount() > ABTestCell_DecodeLeave2.GetShowLevelID("ThreeStar");

    void FillLevel()
    {
        if (Gained > 0) level.Gain(GameCenterController.I.GetStarCount(), Gained, [.. stars.Children.Take(data.starCount)]);
    }
}
