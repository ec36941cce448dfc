namespace Peekarium;

/// <summary>The life of one floor. It goes on where nobody sees it; only what shows it rests then.</summary>
public sealed partial class FloorVisitorDisplay
{
    const float VisitorInterval = 3, MaxSpeed = 500, Beyond = 200;

    readonly Node[] lines = [.. Hall.Lines.Select(static (y, index) => new Node($"Line_{index}") { AnchoredPosition = Hall.Place(Hall.Width / 2, y) })];
    readonly Node coinLayer = new("Coins") { Size = new(Hall.Width, Hall.Height) };
    readonly HallLife life = new();
    readonly List<VisitorDisplay> visitors = [];
    readonly Queue<VisitorDisplay> idleVisitors = [];
    readonly HashSet<int> peopled = [];
    AvatarDisplay? avatarDisplay;

    Visitor_FloorInfo thisFloorInfo = null!;
    FloorProfitData curFloorProfit = null!;
    float spawnTimeCold, timmer = 10;
    int randomFirst = -1;
    bool isTutorialOnce;

    static ProfitManager Till => ProfitManager.I;
    static Random Random => Stage.Now.Random;

    public int Id => thisFloorInfo.id;

    /// <summary>Takes over how the floor is now. Seats keep what they earned until now; at another event rate they go on from here.</summary>
    public void UpdateVisitorDisplay(Visitor_FloorInfo floorInfo, bool changeEventRate)
    {
        if (Till.IsTutorial) isTutorialOnce = true;
        thisFloorInfo = floorInfo;
        Move(floorInfo.layers);
        ShowSupervisor();
        var floors = ConfigurationManager.I.museumProfitSaveData.floorProfitDatas;
        if (!floors.TryGetValue($"{floorInfo.id}", out var saved)) floors[$"{floorInfo.id}"] = saved = new();
        curFloorProfit = saved;
        SettleSeats(changeEventRate | TakeBuffs());
        spawnTimeCold = VisitorInterval / (floorInfo.popularity * 0.2f + 1);
        foreach (var seat in floorInfo.artPlats)
            if (peopled.Add(seat.id)) AddVisitor();
        if (randomFirst < 0) randomFirst = Random.Next(Math.Max(floorInfo.artPlats.Count, 1));
        life.Show(floorInfo.id, ConfigurationManager.I.GetAnyTableOrFrameOnFloorMaxLevel(floorInfo.id));
        SpawnOfflineCoin();
    }

    public void ChangeEventRate() => UpdateVisitorDisplay(thisFloorInfo, changeEventRate: true);

    // The floor may have another card than before.
    void Move(HallLayers layers)
    {
        life.SetParent(layers.Life, keepWorld: false);
        for (var i = 0; i < lines.Length; i++) lines[i].SetParent(i switch { < 2 => layers.Front, < 4 => layers.Back, _ => layers.Guests }, keepWorld: false);
        coinLayer.SetParent(layers.Guests, keepWorld: false);
        lines[ThiefLine].ToFront();
    }

    // True when one that seats earn by has changed.
    bool TakeBuffs()
    {
        var (now, saved) = (thisFloorInfo, curFloorProfit);
        var changed = (float)saved.popularity != now.popularity || (float)saved.avaProfitBuff != now.avaProfitBuff || (float)saved.thingBuff != now.thingBuff;
        (saved.popularity, saved.thief, saved.star, saved.avaProfitBuff, saved.thingBuff) = (now.popularity, now.thief, now.star, now.avaProfitBuff, now.thingBuff);
        return changed;
    }

    void SettleSeats(bool all)
    {
        foreach (var plat in thisFloorInfo.artPlats) curFloorProfit.seatProfitDatas.TryAdd($"{plat.id}", new());
        foreach (var (id, seat) in curFloorProfit.seatProfitDatas)
        {
            // What stood there may have been taken away; then the seat earns nothing, and its coins wait.
            var speed = thisFloorInfo.artPlats.Find(plat => $"{plat.id}" == id)?.profit ?? default;
            if (!all && seat.speed == speed) continue;
            seat.GatherUntil(TimeUtility.Now, curFloorProfit.thingBuff, curFloorProfit.popularity, curFloorProfit.avaProfitBuff, MuseumEventManager.I.GetEventRate());
            seat.SetDT();
            seat.speed = speed;
        }
    }

    void ShowSupervisor()
    {
        var config = AvatarResources.I.AvatarPairs.GetValueOrDefault(thisFloorInfo.avatarID);
        avatarDisplay?.Active = config is not null;
        if (config is null) return;
        avatarDisplay ??= Stage.Now.Spawn(new AvatarDisplay(ClickSupervisor, PickUp));
        avatarDisplay.Refresh(config, thisFloorInfo.layers);
    }

    // Who chases a thief means nobody else.
    void ClickSupervisor()
    {
        if (eventAvatarDisplay is not ThiefDisplay) thisFloorInfo.avatarClickCall?.Invoke(Id);
    }

    void AddVisitor()
    {
        var visitor = Stage.Now.Spawn(new VisitorDisplay());
        visitors.Add(visitor);
        idleVisitors.Enqueue(visitor);
    }

    /// <summary>Somebody sees the floor.</summary>
    public bool Showing
    {
        get;
        set
        {
            field = value;
            life.Active = coinLayer.Active = value;
            foreach (var line in lines) line.Active = value;
        }
    } = true;

    /// <summary>Whether the floor's place on the screen can be seen.</summary>
    public bool InView => ProfitManager.InView(thisFloorInfo.layers.Life);

    /// <summary>Leaves the museum's screen with what it has put there.</summary>
    public void Remove()
    {
        foreach (var node in (Node[])[life, coinLayer, .. lines, .. visitors]) node.Destroy();
        avatarDisplay?.Destroy();
    }

    public void Step(float seconds)
    {
        Sweep();
        SpawnVisitor(seconds);
        foreach (var visitor in visitors) visitor.TimeGo(seconds);
        // While the hall is decorated he waits, too.
        if (avatarDisplay is { ActiveInTree: true }) avatarDisplay.TimeGo(seconds);
        eventAvatarDisplay?.TimeGo(seconds);
    }

    void SpawnVisitor(float seconds)
    {
        if (Till.IsTutorial && !isTutorialOnce) return;
        isTutorialOnce = false;
        timmer += seconds;
        var seats = thisFloorInfo.artPlats;
        if (timmer < spawnTimeCold || visitors.Count - idleVisitors.Count >= seats.Count) return;
        timmer = 0;
        if (FreeType() is { } type && idleVisitors.TryDequeue(out var visitor)) Send(visitor, seats[randomFirst = (randomFirst + 1) % seats.Count], type);
    }

    // Nobody meets himself on a floor. The last of the list is kept for others.
    VisitorConfig? FreeType()
    {
        var types = ConfigurationManager.I.museumVisitorConfigs;
        VisitorConfig[] free = [.. types.Take(types.Count - 1).Where(type => !visitors.Exists(visitor => visitor.Out && visitor.Type == type))];
        return free is [] ? null : free[Random.Next(free.Length)];
    }

    void Send(VisitorDisplay visitor, Visitor_ArtPlatInfo seat, VisitorConfig type)
    {
        var side = AnySide;
        var speed = MathF.Min(float.Lerp((float)type.minSpeed, (float)type.maxSpeed, Random.NextSingle()) * (thisFloorInfo.popularity + 1), MaxSpeed);
        var rate = speed / (float)(type.minSpeed + type.maxSpeed) * 2;
        visitor.SetTarget(seat, lines[seat.Line + Random.Next(2)], type, Path(seat.id, side), speed, rate, () => SpawnCoin(seat, side), () => idleVisitors.Enqueue(visitor));
    }

    static int AnySide => Random.Next(2) == 0 ? -1 : 1;

    // In from one side, with a stop for a seat, and out on the other.
    static (float Start, float Stop, float End) Path(int seat, int side) => (side * (Hall.Width / 2 + Beyond), Hall.Stop(seat, side).X, -side * (Hall.Width / 2 + Beyond));

    /// <summary>Lets somebody of the house stroll through the hall, with a stop at one of its open tables. False where there is none.</summary>
    public bool Send(Stroller stroller, int who, Stroll how)
    {
        int[] tables = [.. OpenTables];
        if (tables is []) return false;
        stroller.Go(who, how, lines[4], Path(tables[Random.Next(tables.Length)], AnySide));
        return true;
    }
}
