namespace Peekarium;

/// <summary>The wheel of fortune. An octopus holds it, and laughs with whoever wins.</summary>
public sealed class UITurnTableWindow : UIWindowBase
{
    public const int starTurnCost = 6;

    const float Wheel = 900, lightInterval = 0.2f, RollSeconds = 8;
    const int Slices = 6, TurnsMore = 7;
    const float Slice = 360f / Slices;
    const float Resting = 130, Rolling = -70;
    const string Magnifier = "Sprites/Atlas/PropIconAtlas/magnifier", Piece = "Sprites/Atlas/PropIconAtlas/piece_magnifier", Area = "turntable";

    readonly Friend m_Armature;
    readonly Node wheel;
    readonly Image m_TurnTable, m_Light_1, m_Light_2, won, pointer;
    readonly TurnTableItem[] m_ItemList;
    readonly PropPill glassNum;
    readonly CountPill glassFragmentNum;
    readonly StarRow pool;
    readonly Label m_CountDownText, m_ComposeNumText;
    readonly PushButton m_FreeBtn, m_GlassBtn, m_ADBtn;
    readonly Node m_Dialog;
    readonly Blocker m_Mask;
    TurnTableConfig? config;
    Tween? turning, flick;
    float stopsAt;
    int atPointer;
    bool rolling;

    public UITurnTableWindow()
    {
        windowData.windowSite = UIWindowSite.Top;
        PageType = 3;
        Children =
        [
            new Backdrop(new StageSurface(Palette.Blue, 0.38f)),
            glassNum = new PropPill("m_GlassNumText", PropsHelper.PropID_Glass, 220) { Anchor = new(0, 1), AnchoredPosition = new(160, -80) },
            glassFragmentNum = new CountPill("m_GlassFragmentNumText", Piece, 220) { Anchor = new(0, 1), AnchoredPosition = new(160, -180) },
            wheel = new Node("wheel")
            {
                Y = Resting,
                Children =
                [
                    m_Armature = new Friend("m_Armature", "octopus", 460) { Y = 372 },
                    m_TurnTable = new Image("m_TurnTable") { Size = new(Wheel - 100), Surface = new WheelSurface(Slices) },
                    new Image("rim") { Size = new(Wheel), Surface = new WheelRimSurface(), Hits = false },
                    m_Light_1 = new Image("m_Light_1") { Size = new(Wheel), Surface = new BulbsSurface(24, Odd: false), Hits = false },
                    m_Light_2 = new Image("m_Light_2") { Size = new(Wheel), Surface = new BulbsSurface(24, Odd: true), Hits = false, Alpha = 0.35f },
                    new Image("hub", "star") { Size = new(150), Hits = false },
                    new Image("arm", "friend-octopus-arm") { Size = new(230), AnchoredPosition = new(-330, 300), Scale = new(-1, 1, 1), Hits = false },
                    new Image("arm", "friend-octopus-arm") { Size = new(230), AnchoredPosition = new(330, 300), Hits = false },
                    pointer = new Image("pointer", "arrow-down") { Size = new(140), Y = Wheel / 2 + 12, Pivot = new(0.5f, 0.9f), Hits = false },
                    m_CountDownText = new Title("m_CountDownText", width: 560) { Anchor = new(0.5f, 0.5f), Y = -Wheel / 2 + 10 },
                ],
            },
            m_Dialog = new Node("m_Dialog")
            {
                Y = -650,
                Children =
                [
                    new Card("stars", Palette.Cream, 490, 190)
                    {
                        AnchoredPosition = new(-258, 130),
                        Children = [pool = new StarRow("pool", starTurnCost, 66) { Y = 42 }, Note("m_DesLeftText", I18n.GetFormattedText(Strings.ActivityTurntable_4, starTurnCost))],
                    },
                    new Card("pieces", Palette.Cream, 490, 190)
                    {
                        AnchoredPosition = new(258, 130),
                        Children =
                        [
                            new Image("piece", Piece) { Size = new(84), AnchoredPosition = new(-110, 42), Hits = false },
                            m_ComposeNumText = new Heading("m_ComposeNumText", fontSize: 40) { Size = new(90, 50), AnchoredPosition = new(-30, 42) },
                            new Image("make", "next") { Size = new(52), AnchoredPosition = new(42, 42), Hits = false },
                            new Image("whole", Magnifier) { Size = new(84), AnchoredPosition = new(120, 42), Hits = false },
                            Note("m_DesRightText", I18n.GetText(Strings.ActivityTurntable_5)),
                        ],
                    },
                    m_FreeBtn = new GreenButton("m_FreeBtn", Strings.ActivityTurntable_1, "star") { Clicked = Once(SpinForStars) },
                    m_GlassBtn = new CoinButton("m_GlassBtn", Strings.ActivityTurntable_2, Magnifier) { Price = "1", Clicked = Once(SpinForGlass) },
                    m_ADBtn = new VideoOffer("m_ADBtn", Strings.ActivityTurntable_2, SystemDefine.AD_TurnTable, Area, Spin) { Active = false, Quiet = true, Asked = static () => ZQReportHelper.BtnClickReport(ZQReportHelper.BID_Turn_One_AD) },
                ],
            },
            new CloseButton("m_CloseBtn") { AnchoredPosition = new(-80, -80), Clicked = Close },
            m_Mask = new Blocker("m_Mask") { Active = false },
        ];
        foreach (var button in (PushButton[])[m_FreeBtn, m_ADBtn]) (button.Size, button.Text.FontSize) = (m_GlassBtn.Size, 72);
        m_FreeBtn.Y = m_GlassBtn.Y = m_ADBtn.Y = -90;
        glassNum.Plus.Clicked = static () => GameCenterController.I.ShowShopWindow(new(new ShopContextData(null, 0, "", null, ZQ_AREA_ID.TurnTable)));
        won = m_TurnTable.Add(new Image("won") { Size = m_TurnTable.Size / 2, Pivot = new(0.5f, 0), Surface = new SliceSurface(Slices), Hits = false, Alpha = 0 });
        m_ItemList = [.. Enumerable.Range(1, Slices).Select(i => m_TurnTable.Add(new TurnTableItem($"{i}") { Rotation = new(0, 0, Slice * i) }))];
    }

    static Label Note(string name, string text) => new(name) { Text = text, FontSize = 32, SmallestSize = 24, Size = new(440, 84), Y = -42 };

    // While it turns there is nothing to go back from.
    public override bool HoldsBack => rolling;

    // The shop may have sold a magnifier meanwhile.
    protected override void InitWindowOnAwake() => On<PropChangeEvent>(_ => Refresh());

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        if (!RefreshItemList()) return;
        Refresh();
        ZQReportHelper.PublicContentReport(ZQ_AREA_ID.TurnTable, null, -1);
        After(5, Idle);
    }

    protected override bool ShownOnce => true;
    protected override void BeforeHide() => ZQReportHelper.PublicContentReport(ZQ_AREA_ID.Non, null, -1);

    void Idle()
    {
        if (!rolling) m_Armature.Cheer();
        After(6 + 4 * Stage!.Random.NextSingle(), Idle);
    }

    /// <summary>Fills the slices for the spins that were made. What comes from outside is looked at before anything is paid.</summary>
    bool RefreshItemList()
    {
        var stages = TurnTableHelper.GetConfig()?.configs ?? [];
        config = stages.TakeWhile(static stage => stage.operate <= TurnTableHelper.GetTurnCount()).LastOrDefault() ?? stages.FirstOrDefault();
        if (config is not { items_Ids: { Length: Slices } items, weights: { Length: Slices } weights, num: { Length: Slices } num }
            || Array.Exists(items, static item => PropsHelper.GetPropConfig(item) is null)
            || Array.Exists(weights, static weight => weight is < 0 or > 1_000_000) || weights.Sum() == 0
            || Array.Exists(num, static count => count <= 0))
        {
            Close();
            GameUtility.ShowTooltip(I18n.GetText(Strings.LoadFail));
            return false;
        }
        for (var i = 0; i < Slices; i++) m_ItemList[i].SetInfo(items[i], num[i]);
        return true;
    }

    void Refresh()
    {
        var (stars, glasses) = (TurnTableHelper.GetStarCount(), PropsHelper.GetProp_Glass());
        (m_FreeBtn.Active, m_GlassBtn.Active, m_ADBtn.Active) = (stars >= starTurnCost, stars < starTurnCost && glasses > 0, stars < starTurnCost && glasses < 1);
        pool.Stars = stars;
        var compose = PropsHelper.GetPropConfig(PropsHelper.PropID_GlassFragment)?.composeNum ?? 0;
        if (!rolling) glassFragmentNum.Text.Text = $"{PropsHelper.GetProp(PropsHelper.PropID_GlassFragment)}/{compose}";
        m_ComposeNumText.Text = $"×{compose}";
        m_CountDownText.Text = I18n.GetFormattedText(Strings.ActivityTurntable_3, TurnTableHelper.GetRemainTime());
    }

    void SpinForStars()
    {
        ZQReportHelper.BtnClickReport(ZQReportHelper.BID_Turn_One_Free);
        TurnTableHelper.ChangeStarCount(-starTurnCost, false);
        Spin();
    }

    void SpinForGlass()
    {
        ZQReportHelper.BtnClickReport(ZQReportHelper.BID_Turn_One);
        PropsHelper.ChangeProp_Glass(-1);
        Spin();
    }

    // The prize belongs to the player before the wheel turns, and is counted when it stands.
    void Spin()
    {
        if (config is not { items_Ids: { } items, num: { } num, weights: { } weights }) return;
        var slice = GameUtility.GetIndexByWeight(weights);
        TurnTableHelper.AddTurnCount(1);
        rolling = glassNum.Waits = true;
        var rewards = Credit(items[slice], num[slice]);
        ZQReportHelper.ResGetReport(ZQReportHelper.RGID_TurnTable, $"{items[slice]}", num[slice]);
        if (Destroyed || !isShown) return;
        Refresh();
        Run(Roll(slice + 1, rewards));
    }

    /// <summary>Pieces join to whole magnifiers at once.</summary>
    static List<AcquirePropInfo> Credit(int prop, int count)
    {
        List<AcquirePropInfo> rewards = [new() { id = prop, num = count }];
        var compose = PropsHelper.GetPropConfig(prop)?.composeNum ?? 0;
        PropsHelper.AcquirePropByID(prop, count, Area, "", 0);
        if (prop is PropsHelper.PropID_GlassFragment && compose > 0 && PropsHelper.GetProp(prop) / compose is > 0 and var whole)
        {
            rewards.Add(new() { id = PropsHelper.PropID_Glass, num = whole });
            PropsHelper.ConsumePropByID(prop, compose * whole, Area, "", 0);
            PropsHelper.AcquirePropByID(PropsHelper.PropID_Glass, whole, Area, "", 0);
        }
        return rewards;
    }

    // The wheel comes to the middle, turns, and shows what was won before the gift is handed over.
    IEnumerator<Wait> Roll(int slice, List<AcquirePropInfo> rewards)
    {
        (m_Mask.Active, m_Mask.Clicked) = (true, Hurry);
        m_Armature.Cheer();
        Glide(Rolling, 0);
        var lights = Run(Blink());
        stopsAt = -Slice * slice - (Stage!.Random.NextSingle() * 50 - 25);
        Turn(m_TurnTable.Rotation.Z % 360, stopsAt - 360 * TurnsMore, RollSeconds, Curves.TurnTableCurve);
        yield return Wait.Until(() => turning is not { Running: true });
        m_Armature.Cheer();
        AudioManager.I.PlaySound("win");
        won.Rotation = new(0, 0, Slice * slice);
        m_ItemList[slice - 1].Jump();
        yield return Wait.For(won.FadeTo(0.9f, 0.14f).Ease(Ease.InOutSine).Loop(6, Loop.BackAndForth));
        lights.Stop();
        (m_Light_1.Alpha, m_Light_2.Alpha) = (1, 0.35f);
        Glide(Resting, 1);
        m_Mask.Active = false;
        rolling = glassNum.Waits = false;
        PropsHelper.ShowAcquirePropWindow(rewards, () =>
        {
            if (Destroyed) return;
            Refresh();
            // It may stand where the last free turn was.
            m_GlassBtn.AwaitPause();
        });
        if (RefreshItemList()) Refresh();
    }

    // While it turns, it has the stage for itself.
    void Glide(float y, float others)
    {
        wheel.MoveYTo(y, 0.6f).Ease(Ease.InOutCubic);
        m_Dialog.FadeTo(others, 0.25f);
    }

    void Turn(float from, float to, float seconds, Func<float, float> ease) => turning = m_TurnTable.Count(from, to, seconds, angle =>
    {
        m_TurnTable.Rotation = new(0, 0, angle);
        var slice = (int)MathF.Floor(angle / Slice + 0.5f);
        if (slice == atPointer) return;
        atPointer = slice;
        AudioManager.I.PlaySound("wheel");
        flick?.Kill();
        pointer.Rotation = new(0, 0, 24);
        flick = pointer.RotateTo(0, 0.3f).Ease(Ease.OutBack);
    }).Ease(ease);

    // Who has seen enough taps: less than a turn is left. Further taps would only put off its end.
    void Hurry()
    {
        m_Mask.Clicked = null;
        if (turning is not { Running: true }) return;
        turning.Kill();
        var now = m_TurnTable.Rotation.Z;
        var left = (now - stopsAt) % 360;
        Turn(now, now - (left < 0 ? left + 360 : left), 0.7f, Ease.OutCubic);
    }

    IEnumerator<Wait> Blink()
    {
        for (var odd = false; ; odd = !odd)
        {
            (m_Light_1.Alpha, m_Light_2.Alpha) = odd ? (0.35f, 1f) : (1f, 0.35f);
            yield return Wait.Seconds(lightInterval);
        }
    }
}

/// <summary>A prize on the wheel, upright when its slice is at the top.</summary>
public sealed class TurnTableItem : Node
{
    readonly Image icon;
    readonly Label num;

    public TurnTableItem(string name) : base(name) => Children =
    [
        icon = new Image("icon") { Size = new(150), Y = 272, Hits = false },
        num = new Heading("num", fontSize: 52) { Size = new(160, 60), Y = 176 },
    ];

    public void Jump() => icon.ScaleTo(1.3f, 0.21f).Loop(4, Loop.BackAndForth);

    public void SetInfo(int prop, int count) => (icon.Sprite, num.Text) = (SpriteManager.I.GetPropDisplay(prop), $"×{count}");
}
