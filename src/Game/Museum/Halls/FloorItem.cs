namespace Peekarium;

/// <summary>A floor: its hall with tables and frames, or what stands there until it opens. It shows what its record says.</summary>
public sealed partial class FloorItem : Node, IStep
{
    public const float CellHeight = Hall.Height;

    /// <summary>The middles of the seats, from the hall's upper left corner.</summary>
    static readonly Vector2[] frames = [new(250, 292), new(830, 292), new(540, 292)], tables = [new(200, 794), new(540, 794), new(880, 794)];

    readonly int id;
    readonly HallLayers layers = new();
    readonly Node header, sign, plaque, lockGo, lockMubu, prices;
    readonly Image levelImg;
    readonly Label speedText, touristText, timeText;
    readonly ProgressBar slider;
    readonly PushButton lockClick, administratorBtn;
    readonly TooltipBubble lockTipImage;
    readonly List<TableItem> seats = [];
    readonly Node builders, timerGo;
    readonly Image[] walls = [Wall(0, 1), Wall(1, 0)];

    public FloorItem(FloorInfo floor) : base($"FloorItem_{floor.id}")
    {
        id = floor.id;
        (Size, AnchorMin, AnchorMax, Pivot) = (new(Hall.Width, CellHeight), new(0.5f, 0), new(0.5f, 0), new(0.5f, 0));
        Chip speed, tourist;
        Node frameLayout, tableLayout;
        Children =
        [
            levelImg = new Image("levelImg") { Size = Size },
            layers.Life,
            frameLayout = Whole("frameLayout"),
            layers.Back,
            tableLayout = Whole("tableLayout"),
            layers.Front,
            prices = Whole("prices"),
            layers.Guests,
            header = Whole("header", sign = Whole("sign",
                (speed = new Chip("speedText", "Sprites/Atlas/PropIconAtlas/museum_coin", width: 256)).At(170, 44),
                new Card("plaque", Palette.Yellow, 344, 92) { Children = [new Heading("name", NameOf(id), 50) { Size = new(310, 80), Y = 3 }] }.At(540, 46),
                (tourist = new Chip("touristText", "account", width: 190)).At(926, 44)),
                (administratorBtn = new IconButton("administratorBtn", "badge", Palette.Purple) { Active = false, Clicked = AddAdministratorBtnOnClick }).At(94, 600)),
            lockGo = Whole("lockGo",
                plaque = Whole("sign", new Card("plaque", Palette.Metal, 344, 92) { Children = [new Heading("lockText", Strings.Locked, 46) { Size = new(310, 80), Y = 3 }] }.At(540, 46)),
                (lockClick = new PushButton("lockClick", Palette.Metal, icon: "Sprites/Atlas/PropIconAtlas/museum_coin") { Size = new(440, 124), Clicked = PlayButtonOnClick }).At(540, 992),
                new Image("lockImage", "lock") { Size = new(128), Rotation = new(0, 0, 8) }.At(372, 986)),
            lockMubu = Whole("lockMubu",
                builders = Whole("builders",
                    new Image("builder", "figure_mouse") { Size = new(270) }.At(372, 344),
                    new Image("hammer", "Museum/hammer") { Size = new(150), Rotation = new(0, 0, -24) }.At(790, 420)),
                timerGo = new PopupFrame("timerGo", 620, 450)
                {
                    Children =
                    [
                        new Title("name", NameOf(id), 460) { Hue = Palette.Purple },
                        timeText = new Heading("timeText", fontSize: 88) { Size = new(540, 104), Y = 84 },
                        slider = new ProgressBar("slider", 500, 48) { Y = -4, Hue = Palette.Yellow },
                        new BlueButton("AddSpeedBtn", Strings.Acceleration, "Sprites/Atlas/PropIconAtlas/timer") { Size = new(480, 132), Y = -118, Clicked = AddSpeedBtnOnClick },
                    ],
                }.At(540, 640)),
            .. walls,
            lockTipImage = new TooltipBubble("lockTipImage", width: 640) { Active = false, Pivot = new(0.5f, 0) },
        ];
        (speedText, touristText) = (speed.Text, tourist.Text);
        Seat(frameLayout, floor.frameInfos, frames);
        Seat(tableLayout, floor.tableInfos, tables);
    }

    // Whoever enters comes from behind it.
    static Image Wall(int side, int pivot) => new("wall") { Surface = new StoneSurface(), Anchor = new(side, 0.5f), Pivot = new(pivot, 0.5f), Size = new(0, CellHeight) };

    /// <summary>How far the museum's outer wall reaches on both sides of the hall.</summary>
    public float Beside
    {
        set
        {
            foreach (var wall in walls) (wall.Active, wall.Width) = (value > 1, value);
        }
    }

    Node Whole(string name, params Node[] parts) => new(name) { Size = Size, Children = parts };

    void Seat(Node layout, List<TableInfo> infos, Vector2[] places)
    {
        foreach (var (info, place) in infos.Zip(places))
        {
            var seat = layout.Add(new TableItem(id, info.id)).At(place.X, place.Y);
            prices.Add(seat.unlockButton).At(place.X, place.Y + (ConfigurationManager.IsTable(info.id) ? 92 : 0));
            seats.Add(seat);
        }
    }

    // Who works, works for every floor.
    protected override void OnCreate() => On<Avatar2StateChangeEvent>(change =>
    {
        if (change.EventType == Avatar2Helper.AvatarStateChangedEvent) SetPeopleLines();
    });

    static ConfigurationManager Saves => ConfigurationManager.I;

    public int Id => id;
    static string NameOf(int floor) => $"Floorname_{floor}";

    FloorInfo Floor => Saves.GetWebMuseumFloorInfosForID(id)!;

    /// <summary>The hall's sign hangs from its ceiling, or lower where that is out of sight.</summary>
    /// <param name="edge">On the screen, up to where halls are seen.</param>
    public void HangSign(float edge)
    {
        const float Lowest = 180, Air = 16;
        seenTo = edge;
        var ceiling = header.LocalToScreen(new(0, Size.Y / 2)).Y;
        sign.Y = plaque.Y = -Math.Clamp((ceiling - edge) / Scale.X + Air, 0, Lowest);
    }

    /// <summary>Draws the floor anew, and brings its life up to date.</summary>
    public void Refresh()
    {
        var open = Floor.unlock;
        levelImg.Sprite = open ? Resources.Sprite($"floor_{id}") : Resources.Sprite("floor_closed");
        header.Active = open;
        foreach (var part in (Node[])[.. seats.Select(static seat => seat.Parent!).Distinct(), prices, layers.Life]) part.Active = open;
        ShowWalkers();
        if (open)
        {
            foreach (var seat in seats) seat.Refresh();
            SetPeopleLines();
        }
        CheckShowTime();
    }

    /// <summary>Counts anew what the floor earns, and tells those who live there.</summary>
    public void SetPeopleLines()
    {
        if (!Floor.unlock) return;
        var produce = Saves.GetFloorProducePeopleByID(id);
        speedText.Text = $"{produce.profitSp * MuseumEventManager.I.GetEventRate()}/S";
        touristText.Text = $"{(int)(produce.peopleNum * 100)}";
        var profits = produce.tabelProfits.ToDictionary(static profit => profit.table_ID, static profit => profit.profitSp);
        List<Visitor_ArtPlatInfo> all = [.. seats.Select(static seat => seat.Seat!.id).Select(seat => new Visitor_ArtPlatInfo(seat, profits.GetValueOrDefault(seat)))];
        SetAdminBtn(false);
        ProfitManager.I.AddShowFloor(new(id, produce, layers)
        {
            avatarID = Floor.admin_ID == 0 || ABTest_022.ContainNewAvatar() ? -1 : Floor.admin_ID,
            avatarClickCall = _ => AddAdministratorBtnOnClick(),
            artPlatsUnlock = all,
            artPlats = [.. all.Where(seat => Saves.GetSeat(id, seat.id) is { isPlace: true })],
        });
    }

    /// <summary>Asks for a supervisor where there is none.</summary>
    public void SetAdminBtn(bool force) => administratorBtn.Active = Floor is { unlock: true, admin_ID: 0 } && !MuseumRect.I.GetDecoration
        && !ABTest_022.ContainNewAvatar() && (force || SystemDefine.CompletedMuseumTutorial(MuseumLesson.Supervisor));

    void AddAdministratorBtnOnClick() => UICenterMasterManager.I.ShowWindow(WindowID_MuseumFloorSupervisorWindow, new MuseumFloorSupervisorContextData(id, Floor.admin_ID));

    /// <summary>Gives the floor a supervisor, or takes him away.</summary>
    public void SetAdminInfo(int admin_ID, bool isAssign)
    {
        Floor.admin_ID = isAssign ? admin_ID : 0;
        Saves.WriteMuseumFloorInfos();
        SetPeopleLines();
    }

    // Nobody walks where halls are decorated.
    void ShowWalkers() => layers.Back.Active = layers.Front.Active = layers.Guests.Active = Floor.unlock && !MuseumRect.I.GetDecoration;

    /// <summary>Decorating begins or ends: meanwhile only what can wear other looks can be chosen.</summary>
    public void UpdateAllTableDecoration()
    {
        ShowWalkers();
        foreach (var seat in seats) seat.Refresh();
        SetAdminBtn(false);
    }

    /// <summary>An event raises all tables and frames; they show it when it is told a second time.</summary>
    public void UpdateAllTableLevel(int levelNum, bool isShow)
    {
        foreach (var seat in seats.Where(static seat => seat.Seat is { unlock: true }))
        {
            if (isShow) seat.UpLevelTableEventShowRefresh();
            else seat.UpLevelTableEvent(levelNum);
        }
        if (!isShow) SetPeopleLines();
    }

    public TableItem? GetTargetTable(int seatID) => seats.Find(seat => seat.Seat?.id == seatID);
    public PushButton LockClick => lockClick;
    public Button AdministratorBtn => administratorBtn;
    public HallLayers Layers => layers;

    float seenTo;

    /// <summary>Says something about a part of the floor, for two seconds.</summary>
    public void Tell(Node about, string text)
    {
        const float Away = 90;
        lockTipImage.Text.Text = text;
        // Where the bar above would cover it, it stands below.
        var above = about.Middle.Y + (Away + lockTipImage.Height) * Scale.Y < seenTo;
        lockTipImage.Pivot = new(0.5f, above ? 0 : 1);
        lockTipImage.ScreenPosition = about.Middle + new Vector2(0, (above ? Away : -Away) * Scale.Y);
        // Beside a seat at the edge it keeps to the floor.
        var x = lockTipImage.X;
        lockTipImage.X = Math.Clamp(x, -200, 200);
        lockTipImage.PointAt(0.5f + (x - lockTipImage.X) / lockTipImage.Width, up: !above);
        lockTipImage.Appear(1.8f, ease: Ease.OutBack);
    }
}
