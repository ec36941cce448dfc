namespace Peekarium;

/// <summary>What the museum earned while the player was away. He has it when the window opens; a video adds to it.</summary>
public sealed class UIMuseumOfflineProfitWindow : PopupWindow<OfflineProfitContextData>
{
    readonly Label guide_1, guide_2, moneyText, threeGetText;
    BigNum value;

    public UIMuseumOfflineProfitWindow()
    {
        Add(Container = new PopupFrame("contentRect", 940, 1440)
        {
            Children =
            [
                new Diorama("scene", 844, 560)
                {
                    Y = 340,
                    Children =
                    [
                        Diorama.Hall("floor_1", 1, 540, 660, night: true),
                        new Image("glow") { Surface = new GlowSurface(Palette.Yellow), Size = new(820, 560), AnchoredPosition = new(40, -90) },
                        new Image("coins", "Museum/coin-pile") { Size = new(330), AnchoredPosition = new(-110, -140) },
                        new Image("coins", "Museum/coin-pile") { Size = new(330), AnchoredPosition = new(240, -150) },
                        new Image("coins", "Museum/coin-pile") { Size = new(440), AnchoredPosition = new(60, -110) },
                        new Standing("guard", "figure_supervisor-2", 340) { AnchoredPosition = new(-290, -256) },
                        new Image("cat", "friend-cat-joy") { Size = new(210), AnchoredPosition = new(56, 116) },
                    ],
                },
                new Node("Content")
                {
                    Size = new(820, 760), Y = -352,
                    Children =
                    [
                        guide_1 = new Label("guide_1") { FontSize = 40, SmallestSize = 28, Look = TextLook.Bold, Size = new(820, 56), Y = 352 },
                        new Well("imgBg", 540, 140)
                        {
                            X = 30, Y = 238,
                            Children =
                            [
                                new Image("coin", "Sprites/Atlas/PropIconAtlas/museum_coin") { Size = new(180), X = -270 },
                                moneyText = new Heading("moneyText", fontSize: 100) { Size = new(400, 124), X = 34 },
                            ],
                        },
                        guide_2 = new Label("guide_2") { FontSize = 32, SmallestSize = 24, Size = new(820, 44), Y = 132, Alpha = 0.75f },
                        new MainButton("m_OriginGetBtn", Strings.ABTestTarget_7) { Y = 4, Clicked = Close },
                        new VideoOffer("adBtn", Strings.ABTestTarget_11, MuseumCalls.MuseumOfflineIncentiveVideo, "offline_profit", Triple) { Size = new(480, 112), Y = -162, Report = MuseumVideos.Report(5, 9, 1) },
                        threeGetText = new Label("threeGetText") { FontSize = 40, SmallestSize = 26, Look = TextLook.Bold, Size = new(700, 56), Y = -256 },
                    ],
                },
                new Node("title") { Anchor = new(0.5f, 1), Children = [new Title("Text", Strings.Offline_title)] },
                new CloseButton("closeBtn") { Clicked = Close },
            ],
        });
    }

    protected override void Take(OfflineProfitContextData given)
    {
        value = given.value;
        var (text, away) = given.timeSpan switch
        {
            { TotalDays: >= 2 and var days } => (Strings.Offline_guide1_days, days),
            { TotalHours: >= 1 and var hours } => (Strings.Offline_guide1, hours),
            var time => (Strings.Offline_guide1_minutes, time.TotalMinutes),
        };
        guide_1.Text = I18n.GetFormattedText(text, (int)away);
        guide_2.Text = I18n.GetFormattedText(Strings.Offline_guide2, MuseumCommon.OFFLINE_HOUR);
        moneyText.Text = $"{value}";
        threeGetText.Text = string.Format(MuseumCommon.TEXT_COL_RED, I18n.GetText(Strings.TripleIncome), value * MuseumCommon.OFFLINE_MULTI);
    }

    protected override bool OnBack()
    {
        Close();
        return true;
    }

    // Also when the window has gone meanwhile.
    void Triple()
    {
        ProfitManager.I.AddCoin(value * (MuseumCommon.OFFLINE_MULTI - 1), AdjustHelper.Prop_DepthReport_Key_10, 3);
        Close();
    }

    protected override void AfterSlideOut() => ProfitManager.I.FlyCoins(Container.Parent!.Middle, static () => MuseumRect.I.TellOfSets());
}
