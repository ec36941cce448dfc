/*
 * Tells of a theft in two stages, held in Given.state: at 0 the thief is getting away, above 0 he
 * is caught. SetInfo draws the stage and runs again when PoliceButtonOnClick moves it on. After
 * the call for help, a video pays the coins and answers true through OnMessageReceived. Closing
 * runs Decline, which answers false and, if nobody called the police, takes the stolen coins.
 */
namespace Peekarium;

/// <summary>A thief got away with coins, or was caught and gives them back.</summary>
public sealed class UIMuseumThiefEventWindow : EventWindow<MuseumEventRichContextData>
{
    readonly Node tipImgCome, tipImgCatch;
    readonly KWButton noCareBtn, policeBtn;
    readonly VideoOffer getBtn;
    readonly Label goldText;

    public UIMuseumThiefEventWindow() : base(1316)
    {
        sortID += 500;
        tipImgCome = Photo("tipImgCome",
            Diorama.Hall("floor_1", 1, 660, 740, night: true),
            new Image("coin", "Sprites/Atlas/PropIconAtlas/museum_coin") { Size = new(64), AnchoredPosition = new(-20, -196) },
            new Image("coin", "Sprites/Atlas/PropIconAtlas/museum_coin") { Size = new(64), AnchoredPosition = new(-110, -222) },
            new Image("coin", "Sprites/Atlas/PropIconAtlas/museum_coin") { Size = new(64), AnchoredPosition = new(60, -60) },
            new Standing("guard", "figure_supervisor-1", 310) { AnchoredPosition = new(-270, -210) },
            new Standing("thief", "figure_thief", 420) { AnchoredPosition = new(190, -224), Rotation = new(0, 0, -9) });
        tipImgCatch = Photo("tipImgCatch",
            Diorama.Hall("floor_1", 1, 660, 740, night: true),
            new Image("glow") { Surface = new GlowSurface(Palette.Yellow), Size = new(800, 500), Y = -40 },
            new Standing("guard", "figure_supervisor-1", 360) { AnchoredPosition = new(-250, -224) },
            new Standing("thief", "figure_thief", 380, flip: true) { AnchoredPosition = new(220, -224) },
            new Image("coins", "Museum/coin-pile") { Size = new(240), AnchoredPosition = new(-20, -176) });
        goldText = Coins();
        policeBtn = Put(new MainButton("policeBtn", Strings.CallPolice) { Clicked = PoliceButtonOnClick }, 1084);
        noCareBtn = Put(new QuietButton("noCareBtn", Strings.DonotCare) { Clicked = Close }, 1230);
        // Stands lower than the police button at 1084, since it is offered in the shorter window
        // of the second stage.
        getBtn = Offer("getBtn", Strings.GetItNow2, SystemDefine.AD_MuseumThiefEvent, OnMessageReceived, 1104);
    }

    static MuseumEventManager Events => MuseumEventManager.I;

    protected override void Take(MuseumEventRichContextData given)
    {
        // Set before anything is clicked, so closing at either stage settles the theft.
        hideAction = Decline;
        SetInfo();
    }

    // The offer counts from the start, though whoever was robbed has to call for help first.
    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        // The base call comes first: it brings in the context that the report may need.
        base.ShowWindow(contextData);
        getBtn.TellShown();
    }

    void SetInfo()
    {
        // Read from the context, so a window opened with a state above 0 starts at the catch and
        // skips the first stage.
        var police = Given.state > 0;
        (tipImgCome.Active, noCareBtn.Active, policeBtn.Active) = (!police, !police, !police);
        tipImgCatch.Active = police;
        // The first stage has two buttons, the lower at 1230; the second has only the offer at
        // 1104 and needs less height.
        Container.Height = police ? 1254 : 1316;
        Context.Key = police ? Strings.CatchTheThief : Strings.ThiefStoleGold;
        // Different sums: the caught thief brings CurEventProfit, while the first stage shows
        // CurEventDeficit in red with a minus, which is what Decline would take.
        goldText.Text = police ? $"x{Events.CurEventProfit}" : string.Format(MuseumCommon.TEXT_COL_RED, "", $"-{Events.CurEventDeficit}");
        if (police) ShowOffer();
    }

    void PoliceButtonOnClick()
    {
        // Written to the context and not to a field, because both SetInfo and Decline go by it.
        Given.state = 1;
        SetInfo();
    }

    void Decline()
    {
        // Calling the police is enough to save the coins: at state 0 closing costs the deficit, at
        // state 1 it costs nothing, even if the video is refused.
        if (Given.state < 1) ProfitManager.I.ReduceCoin(Events.CurEventDeficit, AdjustHelper.Prop_DepthReport_Key_15, Row.id);
        Given.call(false);
    }

    void OnMessageReceived()
    {
        Report(coins: true);
        Pay(Events.CurEventProfit);
        Given.call(true);
        // Close is the way that leads to Decline, whose false would contradict the true just
        // given.
        Leave();
    }
}
