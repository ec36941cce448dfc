namespace Peekarium;

/// <summary>What a tap on a seat brings up from below: one page raises it, the other chooses what stands there.</summary>
public sealed partial class PaintingListWindow : SeatPanel
{
    readonly TabGroup tabs;
    readonly TabButton levelTab, listTab;
    readonly Node levelPage, listPage;
    readonly Image hall, stage, thing, glass, next;
    readonly Label lvText, nameText, goldText, peopleText, tipText, fullText;
    readonly ProgressBar slider;
    readonly AutoVelocityScrollRect scroll;
    readonly Row content;

    public PaintingListWindow() : base("PaintingListWindow")
    {
        Chip gold, people;
        Parts =
        [
            tabs = new TabGroup("tabs", 900, 116)
            {
                Anchor = new(0.5f, 1), AnchoredPosition = new(-58, -78),
                Tabs = [levelTab = new TabButton("levelTab") { Clicked = () => ChangePage(list: false) }, listTab = new TabButton("listTab") { Clicked = () => ChangePage(list: true) }],
            },
            levelPage = new Node("levelPage")
            {
                Size = new(1080, PanelHeight - 140), Y = -70,
                Children =
                [
                    new Diorama("niche", 330, 500)
                    {
                        Children =
                        [
                            hall = Diorama.Hall("floor_closed", 0.9f, 190, 640),
                            new Image("glow") { Surface = new GlowSurface(Palette.Yellow), Size = new(420, 420), Y = -20 },
                            stage = new Image("stage") { Size = new(300), Y = -70 },
                            thing = new Image("thing") { Y = -16 },
                            glass = new Image("glass") { Size = new(300), Y = -70 },
                        ],
                    }.At(206, 306),
                    new Card("level", Palette.Blue, 190, 84) { Children = [lvText = new Heading("lvText", fontSize: 48) { Size = new(170, 76) }] }.At(206, 60),
                    (nameText = new Heading("nameText", fontSize: 50) { Size = new(380, 70) }).At(588, 92),
                    (gold = new Chip("goldText", "Sprites/Atlas/PropIconAtlas/museum_coin", 350, 96)).At(588, 196),
                    (people = new Chip("peopleText", "account", 350, 96)).At(588, 310),
                    (slider = new ProgressBar("slider", 280, 50) { Hue = Palette.Yellow }).At(552, 462),
                    (next = new Image("next") { Size = new(150) }).At(726, 440),
                    (upLevelBtn = new HoldButton("upLevelBtn") { Began = Began, Goes = UpLevelOnClick, Ended = Ended, Clicked = TellPrice }).At(916, 270),
                    (fullText = new Heading("fullText", Strings.FullLevel, 48) { Size = new(260, 120) }).At(916, 270),
                ],
            },
            listPage = new Node("listPage")
            {
                AnchorMin = Vector2.Zero, AnchorMax = new(1, 0), Pivot = new(0.5f, 0), SizeDelta = new(0, PanelHeight - 140),
                Children =
                [
                    tipText = new Label("tipText") { FontSize = 36, SmallestSize = 26, Look = TextLook.Bold, Size = new(1000, 60), Y = 250 },
                    scroll = new AutoVelocityScrollRect("scroll")
                    {
                        Horizontal = true, Vertical = false,
                        Content = content = new Row("Content") { AnchorMin = Vector2.Zero, AnchorMax = new(0, 1), Pivot = new(0, 0.5f), Spacing = 24, Padding = new(30, 0), Fits = true },
                    },
                ],
            },
        ];
        scroll.Stretch(0, 0, 0, 84);
        levelTab.Text.FontSize = listTab.Text.FontSize = 42;
        (goldText, peopleText) = (gold.Text, people.Text);
    }

    public HoldButton upLevelBtn { get; }

    // Coins may still be on their way.
    protected override void OnCreate() => On<PropChangeEvent>(_ =>
    {
        if (levelPage.ActiveInTree) upLevelBtn.Off = !Affordable;
    });

    protected override void Fill()
    {
        levelTab.Text.Text = I18n.GetFormattedText(Strings.TableLevelUp, MuseumTaskHelper.SeatName(Key));
        listTab.Text.Key = IsTable ? Strings.QiwuChange : Strings.PaintingChange;
        hall.Sprite = Resources.Sprite($"floor_{Seat.floorID}");
        ChangePage(list: !Seat.isPlace);
        // Whoever looks at a seat that is at its top is told of, too.
        Began();
        if (Full) ReportLevel();
    }

    protected override void Closed() => MuseumRect.I.CheckTutorials(false);

    void ChangePage(bool list)
    {
        tabs.Shown = list ? 1 : 0;
        (levelPage.Active, listPage.Active) = (!list, list);
        if (list) ShowPaintingList();
        else ShowLevel();
    }

    public int GetCurrentLevel() => Seat.level;

    /// <summary>Every thing of this kind that the player owns: first the one that stands here, then those that stand nowhere.</summary>
    void ShowPaintingList()
    {
        foreach (var card in content.Children.ToArray()) card.Destroy();
        List<MuseumThingsInfo> things = [.. Saves.webMuseumThingsInfos.infos.Where(thing => thing.unlock && thing.IsCurio == IsTable)];
        foreach (var thing in things.Where(static thing => thing.isPlace)) thing.isCurrent = StandsHere(thing);
        foreach (var thing in things.OrderBy(thing => StandsHere(thing) ? 0 : thing.isPlace ? 2 : 1)) content.Add(new MuseumThingsItem(thing, this));
        // When all are on show, new ones are what is needed.
        var more = content.Add(new GetNewCard { Clicked = GotoDecode });
        if (things.TrueForAll(static thing => thing.isPlace)) more.ToBack();
        tipText.Key = IsTable ? Strings.GetQiwu : Strings.GetPainting;
        scroll.Stop();
        content.X = 0;
    }

    internal bool StandsHere(MuseumThingsInfo thing) => thing.isPlace && (thing.floorID, thing.tableID) == (Seat.floorID, Seat.id);

    void GotoDecode()
    {
        if (Store.Has(UIMuseumGotoDecodeWindow.NeverHint)) UIMenuWindow.I?.MuseumGotoDecode();
        else UICenterMasterManager.I.ShowWindow(WindowID_MuseumGotoDecodeWindow, new PaintingTransferContextData(null, IsTable ? 1 : 0));
    }

    /// <summary>Puts a thing on this seat.</summary>
    internal void PutMuseumThingsInfo(MuseumThingsInfo thing)
    {
        var before = Saves.ThingOn(Seat)?.id ?? 0;
        Saves.PutThing(thing, Seat);
        Moved(32, before, thing.id);
        Target?.PutAnmation();
    }

    internal void Remove()
    {
        if (Saves.ThingOn(Seat) is not { } thing) return;
        Saves.RemoveThing(Seat);
        Moved(33, thing.id, 0);
    }

    // What was swapped may stand on another floor.
    void Moved(int type, int before, int after)
    {
        MuseumRect.I.RefreshfloorItems();
        foreach (var card in content.Children.OfType<MuseumThingsItem>()) card.Refresh();
        Report(type, before, after);
    }

    void Report(int type, int before, int after, string? cost = null) => AdjustHelper.SendGalleryControlEvent(new()
    {
        control = 4,
        layer = Seat.floorID,
        control_sub = Seat.id,
        control_type = type,
        change_before = before,
        change_after = after,
        cost_type = cost is null ? 0 : 1,
        cost_num = cost,
    });

    /// <summary>What leads to new things, brought into sight.</summary>
    public Button? getNewBtn
    {
        get
        {
            var card = content.Children.OfType<GetNewCard>().FirstOrDefault();
            scroll.Stop();
            if (card is not null) content.X = Math.Clamp(scroll.Width / 2 - card.LocalPosition.X, Math.Min(0, scroll.Width - content.Width), 0);
            return card;
        }
    }

    /// <summary>What puts the first thing of the list here.</summary>
    public Button? GetFirstQiwuItemPutBtn()
    {
        scroll.Stop();
        content.X = 0;
        return content.Children.OfType<MuseumThingsItem>().FirstOrDefault()?.putBtn;
    }
}
