namespace Peekarium;

/// <summary>The cases on a board of cork, three in a row, and a thread that leads from one to the next.</summary>
public sealed class HomeList : Node
{
    const int Columns = 3;
    const float RowHeight = 470, HeadHeight = 410, Foot = 60;

    // Two kinds of rows take turns, so that the board looks pinned by hand.
    static readonly (float[] Down, float[] Turn)[] kinds = [([0, 36, 10], [-3, 2, -2]), ([28, 0, 40], [2, -3, 3])];

    readonly Node listObj;
    readonly List<HomeItem> homeItems = [];
    GameMain? game;

    public HomeList() : base("HomeList")
    {
        Stretch();
        Image board;
        Children =
        [
            board = new Image("board") { Surface = new CorkSurface() },
            ScrollView = new AutoVelocityScrollRect("Scroll View")
            {
                Content = listObj = new Node("listObj") { AnchorMin = new(0, 1), AnchorMax = Vector2.One, Pivot = new(0.5f, 1) },
                Scrolled = _ => FixItemActive(),
            },
            new GlobalManager(),
        ];
        board.Stretch();
        ScrollView.Stretch();
    }

    public ScrollView ScrollView { get; }

    protected override void OnCreate()
    {
        On<BannedListGetEvent>(_ => RefreshList());
        On<MarloGameStateEvent>(change =>
        {
            if (change.State != GameState.Exit) return;
            UpHomeList();
            MoveToCurrent();
        });
    }

    protected override void OnEnable()
    {
        RefreshList();
        MoveToCurrent();
        Run(PrintAll());
    }

    protected override void OnDestroy() => game?.Destroy();

    // The host may have sent another list while this one was out of sight.
    void RefreshList()
    {
        BuildConfig.RefreshGameList();
        if (!BuildConfig.Dst_Res_list.SequenceEqual(homeItems.Select(static item => item.resIndex))) InitList();
    }

    void InitList()
    {
        foreach (var old in listObj.Children.ToArray()) old.Destroy();
        homeItems.Clear();
        listObj.Add(Head());
        var count = BuildConfig.Dst_Res_list.Count;
        // One card more promises others.
        for (var first = 0; first <= count; first += Columns) AddRow(first, Math.Min(Columns, count + 1 - first), last: first + Columns > count);
        listObj.Height = HeadHeight + (count / Columns + 1) * RowHeight + Foot;
        UpHomeList();
        FixItemActive();
    }

    static Node Head() => new("head")
    {
        Size = new(1080, HeadHeight),
        Anchor = new(0.5f, 1),
        Y = -HeadHeight / 2,
        Children =
        [
            new Friend("friend", "dog", 260) { Y = -62 },
            new Title("title", Strings.Marlomode_tips_1) { AnchorMin = new(0.5f), AnchorMax = new(0.5f), Y = -110, Hue = Palette.Purple },
            new Image("glass", "Sprites/Atlas/PropIconAtlas/magnifier") { Size = new(190), AnchoredPosition = new(310, -110), Rotation = new(0, 0, -12) },
        ],
    };

    void AddRow(int first, int cards, bool last)
    {
        var row = first / Columns;
        var (down, turn) = kinds[row % 2];
        SKPoint Pin(int card) => new(190 + 350 * card, 20 + down[card]);
        SKPoint[] pins = [.. Enumerable.Range(0, cards).Select(Pin)];
        if (!last) pins = [.. pins, new(190, RowHeight + 20 + kinds[(row + 1) % 2].Down[0])];
        var node = listObj.Add(new Node($"row{row + 1}")
        {
            Size = new(1080, RowHeight),
            Anchor = new(0.5f, 1),
            Y = -HeadHeight - (row + 0.5f) * RowHeight,
            Children = [new Yarn("yarn", pins) { Size = new(1080, RowHeight) }],
        });
        for (var i = 0; i < cards; i++)
        {
            var place = first + i;
            var card = place < BuildConfig.Dst_Res_list.Count ? Item(place, turn[i]) : HomeItem.Waiting(turn[i]);
            node.Add(card).At(190 + 350 * i, 214 + down[i]);
        }
    }

    HomeItem Item(int place, float turn)
    {
        var item = new HomeItem(place, BuildConfig.Dst_Res_list[place], turn, () => OnClickItem(place), () => OnClickUnLock(place));
        homeItems.Add(item);
        return item;
    }

    /// <summary>Shows the rows in sight, and those that come next.</summary>
    void FixItemActive()
    {
        var (top, bottom) = (listObj.Y - Height / 5, listObj.Y + Height * 1.2f);
        foreach (var row in listObj.Children) row.Active = -row.Y - row.Height / 2 < bottom && -row.Y + row.Height / 2 > top;
    }

    /// <summary>Brings the furthest open case into the middle of the view.</summary>
    void MoveToCurrent()
    {
        var row = PrefsData.GetCurLevel() / Columns;
        ScrollView.Stop();
        listObj.Y = Math.Clamp(HeadHeight + (row + 0.5f) * RowHeight - Height / 2, 0, Math.Max(0, listObj.Height - Height));
        FixItemActive();
    }

    void UpHomeList()
    {
        foreach (var item in homeItems) item.FixViewState(PrefsData.GetCurLevel());
    }

    // A few at a time, and only what is in sight. A picture that is missing leaves an empty sheet.
    IEnumerator<Wait> PrintAll()
    {
        static bool Waits(HomeItem item) => item is { ActiveInTree: true, Waits: true };
        while (true)
        {
            yield return Wait.Until(() => homeItems.Exists(Waits));
            (HomeItem Item, bool Dark, Task<Sprite?> Print)[] prints = [.. homeItems.Where(Waits).Take(Columns).Select(static item => (item, item.Dark, item.Print()))];
            foreach (var (item, dark, print) in prints)
            {
                yield return Wait.Until(() => print.IsCompleted);
                if (item.Dark == dark) item.Show(print.Result);
            }
        }
    }

    void OnClickItem(int listIndex)
    {
        if (listIndex <= PrefsData.GetCurLevel() && !game.Alive()) game = GameMain.OpenGame(UICenterMasterManager.I.GetTargetRoot(UIWindowSite.Normal), listIndex);
    }

    // The player may have come further by the time the video is over.
    void OnClickUnLock(int listIndex)
    {
        if (listIndex > PrefsData.GetCurLevel()) PrefsData.UpCurLevel(listIndex);
        UpHomeList();
    }
}
