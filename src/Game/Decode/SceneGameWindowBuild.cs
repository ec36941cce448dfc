using System.Text;

namespace Peekarium;

// Building the scene, and keeping it as the player leaves it.
partial class SceneGameWindow
{
    static readonly Vector2 sceneSize = new(1080, 1920);

    readonly List<DecodePage> decodePages = [];
    /// <summary>The first page with an id keeps it.</summary>
    readonly Dictionary<int, DecodePage> pagesPairs = [];
    readonly Dictionary<int, KWTrigger> triggers = [];
    readonly Dictionary<string, Sprite> sprites = [];
    ABAsset? ab;
    /// <summary>How the player left the scene that is being built.</summary>
    DecodePagesData? saved;
    /// <summary>The scene stands whole, and is to be kept.</summary>
    bool built;

    /// <summary>How the names of the files begin that keep the scenes.</summary>
    protected abstract string StateFile { get; }

    /// <summary>The level file has pages with places of their own.</summary>
    protected bool multiPage { get; private set; }

    public KWTrigger? GetTriggerScriptByID(int id) => triggers.GetValueOrDefault(id);
    public Sprite? GetSprite(string name) => sprites.GetValueOrDefault(name);
    public string? GetText(string name) => ab?.Asset?.Text(name);
    public abstract void ClickGoalItemHandle(KWTrigger trigger);

    /// <summary>The goals found so far are those of the kept scene. Without one it begins anew, and so does the search.</summary>
    protected virtual void TrustScene(DecodePagesData? saved) { }

    /// <summary>A goal has just been built: the place to make its card, and to hide it where it was found before.</summary>
    protected abstract void TakeGoal(KWTrigger goal);

    /// <summary>Loads the level's bundle; its sounds are heard from then on.</summary>
    protected void Load(ABAsset asset, Action then)
    {
        ab = asset;
        asset.AddCompleteAction(() =>
        {
            if (asset.IsValid) AudioManager.I.LoadMusicFile(asset.Asset);
        });
        StartLoading(asset, 4, then);
    }

    /// <summary>Builds all pages as the player left them.</summary>
    protected void LoadPages(LevelFile level, IEnumerable<Sprite?> pictures)
    {
        foreach (var picture in pictures)
            if (picture is not null) sprites.TryAdd(picture.Name, picture);
        saved = LoadDecodePagesData() is { } kept && Fits(kept, level) ? kept : null;
        TrustScene(saved);
        multiPage = level.MultiPage;
        ScrollAs(level.scrollInfo, saved?.scrollData);
        foreach (var page in level.pages) LoadPage(page);
        foreach (var page in decodePages.OrderBy(static page => page.pageInfo.id)) page.ToFront();
        SeeBoundary();
        if (saved is not null) TakeBackFromBars();
    }

    /// <summary>The level's goals are shown, too: what was under way when the player left is over, and what was to follow does.</summary>
    protected void EndWhatWasUnderWay()
    {
        var before = saved;
        (saved, built) = (null, true);
        if (before is null) return;
        foreach (var page in before.pageDatas)
            if (page.changes) GetPage(page.id)?.Arrive();
        foreach (var anim in before.clipDatas.SelectMany(static clip => clip.animInfos))
            if (anim.callItemID > 0) GetKWtriggerByID(anim.callItemID)?.ShowItem();
    }

    // An update may have made the level anew: who stood at a step that is gone, or is another now, would rest there for ever. A clip's motions tell whether it is still the same.
    static bool Fits(DecodePagesData saved, LevelFile level) => level.pages.SelectMany(static page => page.clipInfos).All(clip =>
        clip.triggerInfo is not { } now || saved.clipDatas.Find(data => data.kwID == now.id) is not { } data
        || (data.logicID <= now.clauses.Count && data.animInfos.Select(static motion => motion.animID).SequenceEqual(clip.clipAnimations.Select(static motion => motion.animID))));

    // A program that was killed can leave a thing where it hung on the finger: under a bar nobody could take it up again.
    void TakeBackFromBars()
    {
        foreach (var trigger in layers.All<KWTrigger>(inactive: false))
            if (trigger.CouldHang) BringIntoReach(trigger);
    }

    /// <summary>Sets the scene's size, and whether and where it scrolls; without a record it stands still.</summary>
    protected virtual void ScrollAs(TheScrollInfo? info, DecodeScrollData? saved) { }

    /// <summary>The page on which the player is.</summary>
    protected DecodePage Page => decodePages.FindLast(static page => page.pageInfo.isActive) ?? decodePages[^1];
    protected DecodePage? GetPage(int id) => pagesPairs.GetValueOrDefault(id);

    void LoadPage(LevelPage record)
    {
        var page = layers.Add(new DecodePage(record, GetSprite(record.mainName ?? ""), saved?.pageDatas.Find(data => data.id == record.pageInfo?.id)));
        decodePages.Add(page);
        pagesPairs.TryAdd(page.pageInfo.id, page);
        foreach (var clip in record.clipInfos) LoadClip(clip, page);
    }

    void LoadClip(LevelClip clip, DecodePage page)
    {
        var trigger = new KWTrigger(clip, this, saved?.clipDatas.Find(data => data.kwID == clip.triggerInfo?.id));
        var parent = clip.parentID > 0 ? GetTriggerScriptByID(clip.parentID) : null;
        (parent ?? page.GetLayerTsf(clip.layer)).Add(trigger);
        Built(trigger, clip);
        if (trigger.goalItem) TakeGoal(trigger);
        triggers.TryAdd(trigger.id, trigger);
        trigger.SetClipAnimations();
    }

    /// <summary>A clip stands in its place.</summary>
    protected virtual void Built(KWTrigger trigger, LevelClip clip) => trigger.CheckAction_Creat();

    void ForgetScene()
    {
        RecoverTutorialTrigger();
        foreach (var page in decodePages) page.Destroy();
        decodePages.Clear();
        pagesPairs.Clear();
        triggers.Clear();
        sprites.Clear();
        built = false;
        view.Enabled = false;
        (layers.Size, layers.AnchoredPosition) = (sceneSize, default);
    }

    // A cover that covers nothing need not be drawn; nor is there one where the scene has no picture of its own.
    void SeeBoundary()
    {
        if (decodePages is not [.., { HasPicture: var has, Size: var picture }]) return;
        boundaryMask.SetTarget(picture / 2);
        boundaryMask.Active = has && (picture.X < view.Width || picture.Y < view.Height);
    }

    string GetDecodeLevelPath(string assetName) => $"{PathUtilsEx.MapDir}/{StateFile}{assetName}";

    /// <summary>Writes the scene's state, if there is a whole scene.</summary>
    protected void SaveDecodeLevelData()
    {
        if (!built || m_LevelData is not { } level) return;
        sinceKept = 0;
        try
        {
            var data = new DecodePagesData
            {
                scrollData = GetCurrentScrollData(),
                pageDatas = decodePages.ConvertAll(static page => page.GetPageData()),
                clipDatas = [.. layers.All<KWTrigger>(inactive: true).Select(static trigger => trigger.GetClipData())],
            };
            Files.Write(GetDecodeLevelPath(level.assetName), Encoding.UTF8.GetBytes(Write(data)));
        }
        catch (Exception e) { Stage.Now.Log(LogKind.Error, $"The scene of {level.assetName} is not kept: {e.Message}", $"{e}"); }
    }

    protected override bool Settled => !layers.All<KWTrigger>(inactive: true).Any(static trigger => trigger.anims.Any(static anim => anim.Ends));

    protected abstract DecodeScrollData? GetCurrentScrollData();
    protected virtual string Write(DecodePagesData data) => $"{data}";

    DecodePagesData? LoadDecodePagesData()
    {
        var path = GetDecodeLevelPath(m_LevelData!.assetName);
        if (Files.Read(path) is not { } file) return null;
        var saved = DecodePagesData.Read(Encoding.UTF8.GetString(file));
        if (saved is null) Files.SetAside(path);
        return saved;
    }

    protected void DeleteDecodeLevelData()
    {
        built = false;
        if (m_LevelData is { } level) Files.Delete(GetDecodeLevelPath(level.assetName));
    }

    protected override void BeforeHide()
    {
        LeaveScene();
        base.BeforeHide();
    }

    void LeaveScene()
    {
        RecoverTutorialTrigger();
        SaveDecodeLevelData();
        built = false;
        AudioManager.I.StopAllSound();
    }

    protected override void BeforeDestroyWindow()
    {
        base.BeforeDestroyWindow();
        LeaveScene();
        MessageManager.I.UnRegisterNativeKeyAction(NativeKeyDown);
        ResourcesUtils.RemoveAssetBundle(ab);
    }
}
