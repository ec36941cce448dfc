namespace Peekarium.Tests;

public sealed class MuseumTests
{
    static ConfigurationManager Museum => ConfigurationManager.I;
    static ProfitManager Till => ProfitManager.I;

    const string Saved = "files/KelboSaved/saved";

    /// <summary>The museum without its screen: all seats of so many floors are open and full.</summary>
    static Play Open(IFiles files, int floors, DateTimeOffset? at = null)
    {
        var play = new Play(new() { Files = files }, at);
        play.In(() =>
        {
            KelboAgent.Connect(new PlayHost());
            Museum.ReadConfig();
            play.Stage.Spawn(new Frame());
            Till.SetDisplayInfo(play.Stage.Spawn(new Node("balance") { AnchoredPosition = new(0, 900) }), static _ => { });
            Till.CanUpdate = true;
            for (var floor = 1; floor <= floors; floor++) Furnish(floor);
        });
        return play;
    }

    static void Furnish(int id)
    {
        if (Museum.GetWebMuseumFloorInfosForID(id) is not { } floor) Museum.webMuseumFloorInfos.infos.Add(floor = Museum.CreateFloorData(Museum.GetWebMuseumConfig(id)!, first: false));
        floor.unlock = true;
        foreach (var seat in floor.tableInfos.Concat(floor.frameInfos)) seat.unlock = seat.isPlace = true;
        Museum.WriteMuseumFloorInfos();
        Show(id);
    }

    static void Show(int id)
    {
        var hall = Stage.Now.Root.Find<Card>($"Hall_{id}") ?? Stage.Now.Spawn(new Card(id));
        var produce = Museum.GetFloorProducePeopleByID(id);
        Till.AddShowFloor(new(id, produce, hall.Layers) { artPlats = [.. produce.tabelProfits.Select(seat => new Visitor_ArtPlatInfo(seat.table_ID, seat.table_ID > 200 ? 0 : 1, seat.profitSp))] });
    }

    [Fact]
    public void A_new_museum_has_one_locked_floor_and_nothing_to_show()
    {
        var files = new MemoryFiles();
        using var game = Open(files, floors: 0);
        Assert.Equal(
            ["MuseumTaskSaveData", "SaveDataMuseumAppearance", "WebMuseumFloorInfos", "WebMuseumGroupInfos", "WebMuseumThingsInfos", "WebMuseum_Avatar", "WebMuseum_Event", "WebMuseum_Profit"],
            files.List(Saved).Select(static path => path[Saved.Length..]).Where(static name => name.Contains("Museum")).Order(StringComparer.Ordinal));
        Assert.StartsWith("""{"assignedAdmin":[],"infos":[{"id":1,"unlock":false,"showTime":false,"time":4,"frameNumber":2,"tableNumber":3,"admin_ID":0,"frameInfos":[{"id":201,"floorID":1,"stage":1,"level":1,"unlock":false,"isPlace":false,"thingsInfo":null,"decoration":false}""", Text("WebMuseumFloorInfos"));
        Assert.Equal("""{"eventBuff":0,"UserProfit":{"TempValue":20,"Unit":0},"floorProfitDatas":{},"offlineDT":""}""", Text("WebMuseum_Profit"));
        Assert.Equal((0, true), game.In(() => (Museum.GetMuseumThingsQuantity(), Museum.webMuseumThingsInfos.infos.Count == Museum.webMuseumThingsConfig.Count)));

        string Text(string name) => System.Text.Encoding.UTF8.GetString(files.Read(Saved + name)!);
    }

    [Theory]
    // A museum from before the sixth floor gets it. A floor that was added twice is one, as it was first.
    [InlineData("1 2 3 4", "1 2 3 4")]
    [InlineData("1 2 3 4 5", "1 2 3 4 5 6")]
    [InlineData("1 2 3 4 5 6", "1 2 3 4 5 6")]
    [InlineData("1 2 3 3", "1 2 3")]
    public void Floors_of_an_older_museum_are_brought_up_to_date(string stored, string expected)
    {
        var files = new MemoryFiles();
        var floors = string.Join(',', stored.Split(' ').Select(static id => $$"""{"id":{{id}},"unlock":true}"""));
        files.Write(Saved + "WebMuseumFloorInfos", System.Text.Encoding.UTF8.GetBytes($$"""{"infos":[{{floors}}]}"""));
        files.Write(Saved + "WebMuseumThingsInfos", """{"infos":[{"id":51005,"name_id":"99_1","unlock":true},{"id":7,"unlock":true}]}"""u8.ToArray());
        files.Write(Saved + "MuseumTaskSaveData", """{"currentIndex":3,"infos":[{"id":2,"finished":true}]}"""u8.ToArray());
        using var game = Open(files, floors: 0);
        Assert.Equal(expected, game.In(() => string.Join(' ', Museum.webMuseumFloorInfos.infos.Select(static floor => floor.id))));
        // A thing that another riddle gives now is sought there.
        Assert.Equal((2, 51005), game.In(() => (Museum.GetMuseumThingsQuantity(), Museum.GetMuseumThingsConfigByNameID(Museum.webMuseumThingsInfos.infos[0].name_id)?.id)));
        Assert.Equal((3, 2, true), game.In(() => (Museum.museumTaskSaveInfo.currentIndex, Museum.museumTaskSaveInfo.infos[0].id, Museum.museumTaskSaveInfo.infos.Count == Museum.museumTaskConfig.Count)));
    }

    [Fact]
    public void A_seat_earns_by_its_level_its_floor_and_the_sets_that_are_complete()
    {
        using var game = Open(new MemoryFiles(), floors: 1);
        game.In(() =>
        {
            var floor = Museum.GetWebMuseumFloorInfosForID(1)!;
            foreach (var seat in floor.tableInfos.Concat(floor.frameInfos)) seat.isPlace = seat.id is 101 or 201;
            // Beyond the last level of the table: it earns like the last.
            floor.tableInfos[0].level = 9999;
            Museum.webGroupInfos.infos.Add(new() { group_id = 1, multiply = 0.5 });
            var (table, frame) = (Museum.GetWebMuseumBasicOutputConfig(1101, 60)!, Museum.GetWebMuseumBasicOutputConfig(1201, 1)!);
            var produce = Museum.GetFloorProducePeopleByID(1);
            Assert.Equal((Value(new(table.outputGold)) + Value(new(frame.outputGold))) * (1 + table.peopleNum + frame.peopleNum) * 1.5, Value(produce.profitSp), 0.01);
            Assert.Equal(0, Museum.GetFloorProducePeopleByID(2).profitSp.TempValue);
        });
    }

    [Theory]
    // Two hours at the most are paid, at 60 %; the clock may also have been set back.
    [InlineData(58, 58)]
    [InlineData(5 * 3600, 2 * 3600)]
    [InlineData(-3600, 0)]
    public void An_absence_is_paid(int away, int paid)
    {
        var files = new MemoryFiles();
        var before = Open(files, floors: 1);
        before.In(() => Till.CalculateOffline());
        before.Wait(2).In(() => Till.HideAllFloor());
        using var game = Open(files, floors: 1, Now(before).AddSeconds(away));
        game.In(() =>
        {
            Till.CalculateOffline();
            Till.ShowOffLineWindow();
            // The save has whole seconds.
            Assert.InRange(Value(Till.OfflineProfit) / Value(Museum.GetALLFloorProduce().profitSp) / 0.6, paid, paid + 1);
            Assert.Equal(Value(Till.OfflineProfit), Value(Till.GetUserProfit()), 0.01);
        });
    }

    [Fact]
    public void Coins_wait_five_to_a_seat_and_lie_there_at_the_next_visit()
    {
        var files = new MemoryFiles();
        using var game = Open(files, floors: 1);
        game.Wait(300);
        var (lying, worth) = game.In(() => (Coins(game), Wealth()));
        game.Stage.End();
        using var next = Open(files, floors: 1, Now(game));
        Assert.Equal((25, 25), (lying, next.In(() => Coins(next))));
        Assert.InRange(next.In(Wealth) / worth, 0.99, 1.01);
        next.In(() => Till.Floor(1)!.EventBrustCoin(default, new(100), times: 2));
        next.Wait(1).Stage.End();
        using var last = Open(files, floors: 1, Now(next));
        Assert.Equal(35, last.In(() => Coins(last)));
        for (var i = 0; i < 3; i++) Sweep(last);
        Assert.Equal(0, last.Wait(0.1).In(() => Coins(last)));

        static int Coins(Play game) => game.Stage.Root.All<Node>(inactive: false).Count(static node => node.Name == "Coin");
    }

    [Fact]
    public void What_a_seat_has_earned_waits_until_something_stands_there_again()
    {
        using var game = Open(new MemoryFiles(), floors: 1);
        double Pool() => game.In(() => Value(Museum.museumProfitSaveData.floorProfitDatas["1"].seatProfitDatas["101"].curProfitPool));
        var table = game.In(() => Museum.GetWebMuseumFloorInfosForID(1)!.tableInfos[0]);
        game.In(() => Till.CanUpdate = false);
        game.Skip(TimeSpan.FromSeconds(100));
        table.isPlace = false;
        game.In(() => Show(1));
        var earned = Pool();
        game.Skip(TimeSpan.FromSeconds(100));
        table.isPlace = true;
        game.In(() => Show(1));
        Assert.InRange(earned, 200, 300);
        Assert.Equal(earned, Pool());
    }

    [Fact]
    public void An_hour_of_visits_restarts_and_kills_loses_no_coin_and_doubles_none()
    {
        const int Away = 50;
        var files = new MemoryFiles();
        var game = Open(files, floors: 1);
        var (begin, left, online, away) = (game.In(Wealth), 0, 0.0, 0);
        while (online + away < 3600)
        {
            game.In(() => Till.CalculateOffline());
            game.In(() => Till.ShowOffLineWindow());
            var came = Now(game);
            for (var part = 0; part < 4; part++) Sweep(game.Wait(15));
            if (left % 3 == 0) game.In(() => Till.HideAllFloor());
            else if (left % 3 == 1) game.Stage.End();
            // Else the program dies with some coins landed and some in the air.
            else game.Wait(0.4);
            online += (Now(game) - came).TotalSeconds;
            away += Away;
            if (left++ % 3 == 0) game.Skip(TimeSpan.FromSeconds(Away));
            else game = Open(files, floors: 1, Now(game).AddSeconds(Away));
        }
        game.In(() => Till.CalculateOffline());
        game.In(() => Till.ShowOffLineWindow());
        var (rate, got) = game.In(() => (Value(Museum.GetALLFloorProduce().profitSp), Wealth() - begin));
        Assert.InRange(got / (rate * (online + 0.6 * away)), 0.99, 1.01);
    }

    [Fact]
    public void A_kill_between_two_writes_costs_no_coin()
    {
        var files = new Diary();
        using var game = Open(files, floors: 1);
        var lying = game.Wait(30).In(Wealth);
        var before = files.Written.Count;
        Sweep(game);
        game.Wait(1);
        for (var written = before; written < files.Written.Count; written++)
        {
            using var next = Open(files.After(written), floors: 1, Now(game));
            Assert.True(next.In(Wealth) > lying * 0.999);
        }
    }

    static DateTimeOffset Now(Play game) => game.Stage.Clock.GetUtcNow();

    static void Sweep(Play game)
    {
        foreach (var y in (float[])[1150, 1400]) game.Swipe(20, y, 1060, y);
    }

    /// <summary>The balance, the coins that lie and fly, and what the seats have earned since.</summary>
    static double Wealth() => Value(Till.GetUserProfit()) + Museum.museumProfitSaveData.floorProfitDatas.Values.Sum(static floor => floor.seatProfitDatas.Values.Sum(seat =>
        seat.coinProfitPair.Values.Sum(Value) + Value(seat.GetCurProfitPool(false, floor.thingBuff, floor.popularity, floor.avaProfitBuff, 1))));

    static double Value(BigNum number) => number.TempValue * Math.Pow(1000, number.Unit);

    /// <summary>Remembers how the files were after each write.</summary>
    sealed class Diary : IFiles
    {
        readonly MemoryFiles files = new();

        public List<(string Path, byte[] Data)> Written { get; } = [];

        public MemoryFiles After(int writes)
        {
            var then = new MemoryFiles();
            foreach (var (path, data) in Written.Take(writes + 1)) then.Write(path, data);
            return then;
        }

        public void Write(string path, byte[] data)
        {
            Written.Add((path, data));
            files.Write(path, data);
        }

        public byte[]? Read(string path) => files.Read(path);
        public void Delete(string path) => files.Delete(path);
        public bool Exists(string path) => files.Exists(path);
        public IReadOnlyList<string> List(string start) => files.List(start);
        public Stream Create(string path) => files.Create(path);
        public void Move(string from, string to) => files.Move(from, to);
        public void Flush() { }
    }

    sealed class Card : Node
    {
        public readonly HallLayers Layers = new();

        public Card(int id) : base($"Hall_{id}")
        {
            Size = new(1080, 1120);
            Children = [Layers.Life, Layers.Back, Layers.Front, Layers.Guests];
        }
    }

    sealed class Frame() : Node("frame"), IStep
    {
        public void Step(float seconds) => Till.Update();
    }
}
