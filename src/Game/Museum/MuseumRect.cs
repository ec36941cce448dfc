/*
 * Builds the museum screen and runs it while the player is there. The constructor lays out the
 * tree, Show brings bars, floors and income up to date from the saves and begins a tutorial or the
 * offline income, and Hide reports the visit and puts things away. In between, Step times the
 * visit, drives the ProfitManager and tells queued news. RefreshfloorItems makes one FloorItem per
 * floor record, and StackUp places them all, at each refresh and each resize. When the floor
 * records are replaced, ForgetFloors has to run before the next refresh.
 */
namespace Peekarium;

/// <summary>The museum: its floors one over the other under a roof, its coins above, its departments below.</summary>
public sealed partial class MuseumRect : BaseMenuRect, IStep, IPress
{
    /// <summary>
    /// VisitStep is in seconds and has to be whole: Step takes it off the running time as it is,
    /// but adds it to the store as an int, so a fraction would be lost each time.
    /// </summary>
    const float BarHeight = 148, Slide = 0.2f, VisitStep = 5;
    const string VisitTime = PlayerPrefsUtils.MUSEUM_TIME_SAVE_KEY;

    readonly AutoVelocityScrollRect scrollRect;
    readonly Node freeLayout, TopContainer, BottomContainer, coinIcon, eventItems;
    readonly Image sky, floorTop;
    readonly Label goldText, totalSpeedText;
    readonly PushButton groupBtn, decoratBackBtn, m_GashaponBtn;
    readonly RedDot m_AvatarRedDot, m_PetRedDot;
    /// <summary>
    /// From the lowest up. The place in this list, not the floor's number, decides how high StackUp
    /// puts a hall.
    /// </summary>
    readonly List<FloorItem> floorItems = [];
    /// <summary>
    /// Waits for Step, which runs at most one entry per call.
    /// </summary>
    readonly Queue<Action> news = [];

    /// <summary>
    /// Seconds of this visit that are not in the store yet; the whole visit is the stored sum plus
    /// this.
    /// </summary>
    float museum_Duration;
    /// <summary>
    /// True from Show until the next Hide, so that one visit is timed and reported once.
    /// </summary>
    bool isOpened;

    public MuseumRect() : base("MuseumRect")
    {
        Image strip, shelf, ground;
        Children =
        [
            sky = new Image("sky") { Surface = new SkySurface() },
            scrollRect = new AutoVelocityScrollRect("scrollRect")
            {
                Content = freeLayout = new Node("FreeLayout")
                {
                    AnchorMin = Vector2.Zero, AnchorMax = new(1, 0), Pivot = new(0.5f, 0),
                    Children = [ground = new Image("ground") { Surface = new StripSurface(Palette.Green) }, floorTop = new Image("floorTop", "floor_roof") { Anchor = new(0.5f, 0), Pivot = new(0.5f, 0) }],
                },
            },
            TopContainer = new Node("TopContainer")
            {
                AnchorMin = new(0, 1), AnchorMax = Vector2.One, Pivot = new(0.5f, 1), Size = new(0, 140),
                Children =
                [
                    shelf = new Image("bar") { Hits = true, Surface = new StripSurface(Palette.Brown) },
                    new Pill("home_magnifier_bg", 440, 84)
                    {
                        Anchor = new(0, 0.5f), AnchoredPosition = new(250, -14),
                        Children =
                        [
                            coinIcon = new Image("icon", "Sprites/Atlas/PropIconAtlas/museum_coin") { Size = new(108), Anchor = new(0, 0.5f), X = 40 },
                            goldText = new Heading("goldText", fontSize: 52) { Size = new(180, 70), X = -26 },
                            totalSpeedText = new Heading("totalSpeedText", fontSize: 34) { Size = new(140, 60), X = 138, Tint = Color.Of("#FFEB9C") },
                        ],
                    },
                    adPermanentEventItem,
                    museumTask = new MuseumTaskBtn { Anchor = new(1, 0.5f), AnchoredPosition = new(-92, -16), Size = new(108) },
                ],
            },
            BottomContainer = new Node("BottomContainer")
            {
                AnchorMin = Vector2.Zero, AnchorMax = new(1, 0), Pivot = new(0.5f, 0), Size = new(0, BarHeight),
                Children =
                [
                    strip = new Image("bar") { Hits = true, Surface = new StripSurface(Palette.Teal) },
                    new Row("buttons")
                    {
                        Size = new(1080, BarHeight), Spacing = 120,
                        Children =
                        [
                            groupBtn = new IconButton("groupBtn", "Museum/books", Palette.Purple) { Clicked = static () => Open(WindowID_MuseumThingGroupWindow) },
                            SupervisorBtn = new IconButton("SupervisorBtn", "badge", Palette.Purple)
                            {
                                Clicked = static () => Open(Staff, AdjustHelper.MUM_BTN_MANAGER), Children = [m_AvatarRedDot = new RedDot("m_AvatarRedDot") { Active = false }],
                            },
                            decorationBtn = new IconButton("decorationBtn", "Museum/paint", Palette.Purple) { Clicked = DecorationBtnOnClick },
                            PetBtn = new IconButton("PetBtn", "paw", Palette.Purple) { Clicked = PetBtnOnClick, Children = [m_PetRedDot = new RedDot("m_PetRedDot") { Active = false }] },
                            m_GashaponBtn = new IconButton("m_GashaponBtn", "capsule", Palette.Purple) { Clicked = UIPetGashaponWindow.Enter },
                        ],
                    },
                ],
            },
            eventItems = new Node("EventItems") { AnchorMin = Vector2.Zero, AnchorMax = new(1, 0), Pivot = new(0.5f, 0), Children = [giftEventItem, adHoboEventItem, manEventItem] },
            decoratBackBtn = new MainButton("decoratBackBtn", icon: "back", hue: Palette.Orange) { Size = new(300, 130), Anchor = new(0.5f, 0), Y = 100, Active = false, Clicked = DecoratBackBtnOnClick },
        ];
        sky.Stretch();
        strip.Stretch();
        shelf.Stretch();
        scrollRect.Stretch();
        // Seen while the lower bar is away, and when the list is pulled beyond its end.
        (ground.AnchorMin, ground.AnchorMax, ground.Pivot, ground.SizeDelta, ground.Y) = (Vector2.Zero, new(1, 0), new(0.5f, 1), new(0, 1000), BarHeight);
    }

    public MuseumTaskBtn museumTask { get; }
    public PushButton SupervisorBtn { get; }
    public PushButton decorationBtn { get; }
    public PushButton PetBtn { get; }

    /// <summary>What a lesson does when its player goes elsewhere.</summary>
    public Action? PlayerLeft { get; set; }

    public static MuseumRect I => Stage.Now.One<MuseumRect>();

    static ConfigurationManager Saves => ConfigurationManager.I;
    static ProfitManager Till => ProfitManager.I;

    protected override void OnCreate()
    {
        // The profit manager gets the means to write the amount itself, so the label can change
        // without an event from here.
        Till.SetDisplayInfo(coinIcon, SetMuseumGold);
        Till.AddFloorCanvaGroup(floorTop);
        On<PropChangeEvent>(_ => SetMuseumGold(PropsHelper.GetProp_MuseumCoin()));
        On<Avatar2StateChangeEvent>(change =>
        {
            // Other kinds of change leave the dot as it is.
            if (change.EventType == Avatar2Helper.HasCanHireNormalAvatar) m_AvatarRedDot.Active = change.have;
        });
    }

    public override void Show(Action? onComplete)
    {
        base.Show(onComplete);
        KelboAgent.SendMessage(SystemDefine.UMengModeIdleTime, 0, "museum");
        // Has to come before CheckTutorials, which begins no lesson while the screen is not active
        // in the tree.
        Active = true;
        (GetDecoration, decoratBackBtn.Active, TopContainer.Active, TopContainer.Y, BottomContainer.Y) = (false, false, true, 0, 0);
        // Comes before floors and income are drawn, so that both read the records as this call
        // leaves them.
        Saves.AcquireFoundThings();
        Pet2Helper.CheckPetUnlock();
        m_PetRedDot.Active = PetMoodHelper.HaveEmptyMoodPet();
        // Decides whether the lower bar is there, and with it where the lowest hall begins; so it
        // precedes the drawing of the floors.
        SetBtns(false);
        RefreshfloorItems();
        SetMuseumGold(Till.GetUserProfit());
        SetMuseumProductAll();
        eventItems.Active = true;
        MuseumEventManager.I.CheckAndUpdateEvent();
        // Changes nothing while the list still rests for a seat's panel; ShowAsBefore has to
        // release it first.
        OpenScrollRect(false);

        // With two or more floor records this is the last one if it is open, otherwise the one
        // before it: floors 1, 2 and 3 with 3 locked report 2. With fewer it is the highest open
        // floor, or 0.
        var scene = Saves.webMuseumFloorInfos.infos is [.., var before, var last] ? last.unlock ? last.id : before.id : Saves.GetMaxUnlockFloorID();
        ZQReportHelper.PublicContentReport(ZQ_AREA_ID.Art, $"{scene}", -1);
        Flag.Set(UnlockModeUtils.FirstIntoMuseum);
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.MuseumRectRedDot);
        (isOpened, museum_Duration) = (true, 0);
        // The stored sum and the running time start from zero together, since Hide adds them up.
        Store.SetInt(VisitTime, 0);
        KelboAgent.SendMessage(SystemDefine.ModeOpenOrClose, 1, "8");
        // True when a lesson has just begun or is still under way. The window about offline income
        // then stays away, and TakeOffline is called in its place.
        if (CheckTutorials(false)) Till.TakeOffline();
        else Till.ShowOffLineWindow();
    }

    public override void Hide()
    {
        // A second call ends here, so neither the report nor PlayerLeft comes twice.
        if (!Active) return;
        if (isOpened)
        {
            isOpened = false;
            KelboAgent.SendMessage(SystemDefine.ModeOpenOrClose, 0, "8");
            // After 12.7 seconds in short steps the store holds 10 and the running time 2.7, which
            // makes 12.
            var seconds = Store.GetInt(VisitTime) + (int)museum_Duration;
            GameUtility.UmengAdjust(SystemDefine.UmengEvent_museum_time, "duration", $"{seconds}");
            ZQReportHelper.MuseumTimeCostReport(seconds);
        }
        ClosePanels();
        Till.HideAllFloor();
        base.Hide();
        // Comes last, when the panels are closed and the screen is hidden already.
        PlayerLeft?.Invoke();
    }

    public void Step(float seconds)
    {
        // Moves one portion per call. If a single step brings 12 seconds, 5 go to the store now
        // and the other 7 wait for the following calls.
        if (isOpened && (museum_Duration += seconds) >= VisitStep)
        {
            // Subtracts instead of starting from zero, so the part beyond the portion still
            // counts.
            museum_Duration -= VisitStep;
            Store.SetInt(VisitTime, Store.GetInt(VisitTime) + (int)VisitStep);
        }
        // The top bar hangs from its upper edge, so minus its height is its lower edge. It is
        // worked out anew each step because the bar slides away while halls are decorated.
        foreach (var floor in floorItems) floor.HangSign(TopContainer.LocalToScreen(new(0, -TopContainer.Height)).Y);
        // Behind halls nobody sees it.
        sky.Active = ProfitManager.InView(floorTop);
        Till.Update();
        if (Till.CanUpdate) MuseumEventManager.I.RefreshEventData();
        // The conditions are asked again for each entry: what one of them opens holds back the
        // next until it is closed.
        if (news.Count > 0 && !GameCenterController.I.MuseumTutorialRuns && UICenterMasterManager.I.IsAlone(WindowID_Menu)) news.Dequeue()();
    }

    /// <summary>Tells something once, as soon as the player is in the museum and nothing lies over it.</summary>
    public void Tell(Action tell, float after = 0) => After(after, () =>
    {
        // Checked after the delay. The same method of the same object counts as equal, so
        // TellOfSets called twice queues once; a lambda that captures anew each time does not.
        if (!news.Contains(tell)) news.Enqueue(tell);
    });

    void SetMuseumGold(BigNum num) => goldText.Text = $"{num}";

    /// <summary>Writes anew what all floors earn.</summary>
    public void SetMuseumProductAll() => totalSpeedText.Text = $"{Saves.GetALLFloorProduce().profitSp * MuseumEventManager.I.GetEventRate()}/S";

    /// <summary>Draws all floors as their records are now.</summary>
    public void RefreshfloorItems()
    {
        // Only records without an item get one, matched by number. A replaced record with the same
        // number would therefore keep its old item, which is why ForgetFloors exists.
        foreach (var floor in Saves.webMuseumFloorInfos.infos.Where(floor => GetFloorByID(floor.id) is null))
        {
            var item = freeLayout.Add(new FloorItem(floor));
            floorItems.Add(item);
            Till.AddFloorCanvaGroup(item);
        }
        StackUp();
        // New halls were added after the roof, so it has to be brought before them again.
        floorTop.ToFront();
        foreach (var floor in floorItems) floor.Refresh();
    }

    /// <summary>The floors were replaced: the next visit draws them from their records.</summary>
    public void ForgetFloors()
    {
        // The profit manager lets go of the floors before they are destroyed.
        Till.ForgetFloors();
        floorItems.ForEach(static floor => floor.Destroy());
        floorItems.Clear();
    }

    /// <summary>A hall is as wide as the screen, or as high as there is room between the bars.</summary>
    float FloorScale => Math.Min(Width / Hall.Width, (Height - TopContainer.Height - BarHeight) / FloorItem.CellHeight);
    /// <summary>
    /// Where the lowest hall begins: above the lower bar, or at the very bottom while that bar is
    /// away.
    /// </summary>
    float Base => BottomContainer.Active ? BarHeight : 0;

    void StackUp()
    {
        // The roof always spans the screen's width, while halls may be held smaller by the height
        // between the bars.
        var (hall, roof) = (FloorScale, Width / Hall.Width);
        for (var i = 0; i < floorItems.Count; i++)
        {
            (floorItems[i].Scale, floorItems[i].Y) = (new(hall, hall, 1), Base + i * FloorItem.CellHeight * hall);
            // Width / hall is the screen's width in the hall's own units. Half of what exceeds the
            // hall lies on each side, and it is 0 when the width decides the scale.
            floorItems[i].Beside = (Width / hall - Hall.Width) / 2;
        }
        (floorTop.Scale, floorTop.Y) = (new(roof, roof, 1), Base + floorItems.Count * FloorItem.CellHeight * hall);
        // Sets how far the list can scroll: up to the roof's top and 120 of its units beyond.
        freeLayout.Height = floorTop.Y + (floorTop.Height + 120) * roof;
        // Over the lowest hall, which is seen first, each has a place where no number is.
        (eventItems.Y, eventItems.Height) = (Base, FloorItem.CellHeight * hall);
    }

    protected override void OnResize()
    {
        base.OnResize();
        // A resize may come before the constructor has built the tree; there is nothing to place
        // then.
        if (floorTop is null) return;
        // Has to precede StackUp, because the lowest hall still carries the old scale. From 0.8 to
        // 1 the factor is 1.25, and a list at -400 goes to -500, so the same hall stays in view.
        if (floorItems is [var floor, ..]) KeepInSight(FloorScale / floor.Scale.X);
        StackUp();
        // Panels come last, since where their seat stands depends on the stacking.
        foreach (var panel in Children.OfType<SeatPanel>()) panel.ShowSeat();
    }

    /// <summary>
    /// Null for a floor that is not drawn yet; the calls that pass through here then do nothing.
    /// </summary>
    public FloorItem? GetFloorByID(int id) => floorItems.Find(floor => floor.Id == id);

    public void SetMuseumAdmin(int floorID, int admin_ID, bool isAssign) => GetFloorByID(floorID)?.SetAdminInfo(admin_ID, isAssign);

    /// <summary>An event raises what stands on a floor: first in the save, then, told again, for all to see.</summary>
    public void SetFloorAllTableUpLevel(int floorID, int levelNum, bool isShow) => GetFloorByID(floorID)?.UpdateAllTableLevel(levelNum, isShow);

    /// <summary>Income goes on at another rate.</summary>
    public void ChangeAllFloorSpeed()
    {
        foreach (var floor in floorItems) floor.SetPeopleLines();
    }
}
