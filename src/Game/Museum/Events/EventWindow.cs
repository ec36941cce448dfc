namespace Peekarium;

/// <summary>The frame of everything that happens in the museum: the front page of its newspaper, with a photograph and what it is about.</summary>
public abstract class EventWindow<T> : PopupWindow<T> where T : MuseumEventContextData
{
    const float PhotoBottom = 670;

    VideoOffer? offer;

    protected EventWindow(float height, string title = Strings.Event)
    {
        Add(Container = new Image("Container")
        {
            Size = new(940, height),
            Surface = new NewsSurface(),
            Hits = true,
            Children = [new Node("title") { Anchor = new(0.5f, 1), Children = [new Title("Text", title)] }, new CloseButton { Clicked = Close }],
        });
        Context = Put(new Label("Context") { FontSize = 46, SmallestSize = 30, Look = TextLook.Bold, Size = new(820, 130) }, PhotoBottom + 92);
    }

    /// <summary>The headline.</summary>
    protected Label Context { get; }

    protected MuseumEventConfig Row => Given.config;

    /// <summary>What the opening ends with, whatever becomes of the window: once it is out of sight, or when the program ends before.</summary>
    protected Action? hideAction { get; set; }

    // It never comes back from behind another window: what it asks was answered then.
    protected override bool ShownOnce => true;

    protected override void InitWindowOnAwake() => On<StageEnds>(_ => End());
    protected override void BeforeDestroyWindow() => End();

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        // Opened by the end of another, in the program's last moment.
        if (Stage!.Ending) End();
    }

    void End()
    {
        var outcome = hideAction;
        hideAction = null;
        outcome?.Invoke();
    }

    protected void CloseWith(Action outcome)
    {
        hideAction = outcome;
        Leave();
    }

    /// <summary>A video that was watched counts, also when the window has gone meanwhile.</summary>
    protected void Leave()
    {
        if (Destroyed) End();
        else Close();
    }

    /// <summary>Puts something on the page, so far below its upper edge.</summary>
    protected TPart Put<TPart>(TPart part, float y) where TPart : Node => Container.Add(part).At(470, y);

    /// <summary>What the newspaper shows of it.</summary>
    protected Diorama Photo(string name, params Node[] scene) => Put(new Diorama(name, 844, 540) { Children = scene }, PhotoBottom - 270);

    /// <summary>What it is worth, marked with a pen: in words, or in coins.</summary>
    protected Label Marked(string name, float width = 720)
    {
        Put(new Image("marker") { Surface = new MarkerSurface(), Size = new(width, 84) }, 910);
        return Put(new Label(name) { Look = TextLook.Heading, FontSize = 54, SmallestSize = 32, Size = new(width - 30, 84) }, 910);
    }

    protected Label Coins()
    {
        var gold = Put(new Node("gold") { Children = [new Image("marker") { Surface = new MarkerSurface(), Size = new(460, 84), Y = -8 }] }, 910);
        gold.Add(new Image("goldImage", "Sprites/Atlas/PropIconAtlas/museum_coin") { Size = new(112), X = -140 });
        return gold.Add(new Heading("goldText", fontSize: 80) { Size = new(300, 104), X = 70 });
    }

    /// <summary>The button that plays a video first. It is shown, and reported, as soon as it is known what it is about.</summary>
    protected VideoOffer Offer(string name, string key, int video, Action give, float y = 1084)
    {
        offer = Put(new VideoOffer(name, key, video, AdjustHelper.MUM_EVENT, give) { Size = new(620, 164), Active = false, Report = MuseumVideos.Report(5, 9, 3, () => $"{Row.id}") }, y);
        offer.Text.FontSize = 64;
        return offer;
    }

    protected void ShowOffer()
    {
        offer!.Layer = $"{Row.id}";
        offer.Active = true;
    }

    protected void Report(bool coins) => AdjustHelper.SendMuseumDepthReport(AdjustHelper.MUM_EVENT, null, $"{Row.id}", null, 0, 0, null, coins ? $"{PropsHelper.PropID_MuseumCoin}" : null);

    /// <summary>Credits coins at once. They fly to the balance when the window is out of sight.</summary>
    protected void Pay(BigNum amount)
    {
        ProfitManager.I.AddCoin(amount, AdjustHelper.Prop_DepthReport_Key_15, Row.id);
        hideAction = static () => ProfitManager.I.FlyCoins(Stage.Now.Screen / 2, static () => { });
    }
}
