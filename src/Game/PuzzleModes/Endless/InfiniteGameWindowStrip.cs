namespace Peekarium;

// The strip and what lies on it.
partial class InfiniteGameWindow
{
    const int StripLength = 4320, menuID = 0;

    /// <summary>Those that are hidden wait for the next packing.</summary>
    readonly List<SpawnItem> spawnItems = [];
    List<SpawnItemInfo> items = [];

    void StartLoadImage()
    {
        var ab = ResourcesUtils.GetABAsset(Bundle, ResourcesUtils.GroupType_Common);
        ab.AddCompleteAction(() =>
        {
            if (ab.Asset is not { } bundle) return;
            items = ReadItems(bundle);
            if (items.Exists(static item => Array.Exists(item.tags, static tag => tag > 0)))
                Run(Arrange(hastutorial ? ["yumao", "ya"] : null, strip => BuildLevel(true, () =>
                {
                    Lay(strip, animated: false);
                    SendAdjust(-3, 0);
                    RefreshTaskShowing();
                })));
            else BuildLevel(false, static () => { });
        });
        StartLoading(ab, 2, Begin);
    }

    /// <summary>Other things on the whole strip.</summary>
    void LoadImage(Action done) => Run(Arrange(null, strip =>
    {
        ClearStrip();
        Lay(strip, animated: true);
        After(1, done);
    }));

    // Finding places for all takes longer than a frame has.
    IEnumerator<Wait> Arrange(string[]? tutorial, Action<List<SpawnItemData>> then)
    {
        (mainImage.Size, mainImage.Scale) = (new(StripLength, (int)MainContainer.Height), Vector3.One);
        var (region, kinds, random) = (new SKSizeI(StripLength, (int)mainImage.Height), refreshConfig.includeSourceCount, new Random(Stage.Now.Random.Next()));
        var work = Stage.Now.Work(() => RectangleArrangeNew.Arrange(random, region, items, kinds, 25, 10, tutorial, 100, 30));
        yield return Wait.For(work);
        then(work.Result);
    }

    void Lay(List<SpawnItemData> strip, bool animated)
    {
        for (var i = 0; i < strip.Count; i++) GenerateSprite(i, strip[i], animated);
    }

    // What has no picture can't lie on the strip.
    static List<SpawnItemInfo> ReadItems(Bundle bundle)
    {
        var pictures = bundle.Sprites.ToDictionary(static sprite => sprite.Name, Cutout.Ready);
        var rows = ConfigurationManager.I.GetSpawnItemCfgForMenuID(menuID) ?? [];
        string[] missing = [.. rows.Where(row => !pictures.ContainsKey(row.itemname)).Select(static row => row.itemname)];
        if (missing.Length > 0) Stage.Now.Log(LogKind.Error, $"{InfiniteGameWindow.Bundle} lacks {string.Join(", ", missing)}");
        return [.. from row in rows where pictures.ContainsKey(row.itemname) select new SpawnItemInfo(row.itemname, row.tag, row.needrefresh > 0, pictures[row.itemname])];
    }

    void ClearStrip()
    {
        foreach (var item in spawnItems) item.Initialize();
        tagsDic.Clear();
    }

    void GenerateSprite(int index, SpawnItemData data, bool animated)
    {
        if (index >= spawnItems.Count) spawnItems.Add(mainImage.Add(new SpawnItem()));
        var item = spawnItems[index];
        if (animated) item.SetNewSpriteClipInfo(menuID, data, special: true);
        else item.SetSpriteClipInfo(menuID, data);
        Count(item);
    }

    /// <summary>Something else takes the place of what was found, or the place stays free.</summary>
    void GenerateNewSpawnItem(SpawnItem found)
    {
        found.SetNewSpriteClipInfo(menuID, RectangleArrangeNew.GenerateNewSpawnItemData(items, found), special: false);
        Count(found);
    }

    void Count(SpawnItem item)
    {
        if (!item.IsValid) return;
        foreach (var tag in item.spawnItemConfig!.tag) AddTagByDic(tag);
    }

    void StartShakeItems()
    {
        foreach (var item in spawnItems)
            if (item.IsValid) item.StartShake();
    }

    void StopShakeItems()
    {
        foreach (var item in spawnItems)
            if (item.IsValid) item.StopShake();
    }

    /// <summary>The first thing that belongs to an open task.</summary>
    public override ItemBase? FindOneItem()
    {
        if ((Open(task_1) ?? Open(task_2)) is not { } task) return null;
        var item = spawnItems.Find(item => item.IsValid && task.Contain(item.spawnItemConfig!.tag));
        if (item is not null) currentTagetID = item.spawnItemConfig!.itemname;
        return item;
    }

    public void MarkItem(int index)
    {
        if (index < spawnItems.Count) Mark(spawnItems[index]);
    }

    protected override void MarkItem(ItemBase itemBase)
    {
        itemBase.ToFront();
        MoveSpawnItemToCenter(itemBase, () =>
        {
            mainImage.Enabled = false;
            Spotlight(itemBase);
        });
    }

    protected override void LetGo() => mainImage.Enabled = true;

    /// <summary>Scrolls until all of it can be seen.</summary>
    void MoveSpawnItemToCenter(Node item, Action done)
    {
        mainImage.Stop();
        if (item.Middle.X - item.Width / 2 * mainImage.Scale.X >= 0 && item.Middle.X + item.Width / 2 * mainImage.Scale.X <= Stage!.Screen.X) done();
        else mainImage.Chase(() => new(Seen(), 0), 0.2f).Then(done);

        float Seen()
        {
            const float Margin = 100;
            var (at, half, screen) = (item.Middle.X - mainImage.X, item.Width / 2 * mainImage.Scale.X, Stage!.Screen.X);
            var seen = Math.Clamp(mainImage.X, Margin + half - at, screen - Margin - half - at);
            return Math.Clamp(seen, Math.Min(0, screen - mainImage.Width * mainImage.Scale.X), 0);
        }
    }
}
