namespace Peekarium;

/// <summary>The editor of riddles and pictures to mend: loads a level file, lets its pages and clips be changed, numbers and checks the triggers, plays the scene, and saves what the game reads.</summary>
public sealed class CenterManager_Trigger_pages() : ClipEditor(nameof(CenterManager_Trigger_pages))
{
    readonly List<DecodePage> decodePages = [];

    /// <summary>The scene as it was loaded or saved last, and as the sources hold it.</summary>
    string kept = "", sourced = "";

    /// <summary>What the author is asked before he loses work.</summary>
    Action? asked;

    /// <summary>Where the authors keep the levels; none where only the level's file is written.</summary>
    public string? Levels { get; init; }

    /// <summary>None where the scene does not scroll.</summary>
    public TheScrollInfo? scrollInfo { get; private set; } = new() { size = new(1080, 1920), moveSpeed = 1, currentPos = new(0.5f), active = true };

    protected override IReadOnlyList<DecodePage> Pages => decodePages;

    public string GetPath(string name) => $"Modules/Hidden/{(gameType == 11 ? "FixGameLevel/fixgame_" : "DecodeLvRes/Res/decodelevel_")}{name}/config.json";

    protected override void OnCreate()
    {
        // The sources may have gone on since the level's file was saved: what they hold ships.
        if (Levels is not null && PicturesOf(ConfigName).Config is not null) LoadShipped();
        else LocalLoad();
    }

    /// <summary>Replaces the scene by the level's file, or by the level as it ships while it has none.</summary>
    public void LocalLoad() => Load(EditorFiles.IsName(ConfigName) ? EditorFiles.Read(GetPath(ConfigName)) ?? PicturesOf(ConfigName).Config : null);

    /// <summary>Replaces the scene by the level as it ships; its file stays.</summary>
    public void LoadShipped() => Load(PicturesOf(ConfigName).Config);

    // A file that can't be read leaves the scene as it is.
    void Load(string? text)
    {
        if (text is null)
        {
            Stage.Now.Log(LogKind.Error, $"There is no level '{ConfigName}'.");
            return;
        }
        if (LevelFile.Read(text) is not { } level) return;
        Clear();
        Shown = PicturesOf(ConfigName);
        scrollInfo = level.scrollInfo;
        foreach (var record in level.pages) LoadPage(record);
        foreach (var page in decodePages.OrderBy(static page => page.pageInfo.id)) page.ToFront();
        ShowPage(decodePages.MinBy(static page => page.pageInfo.id));
        sourced = kept = Written();
        if (SourceFolder is { } folder) TrySources(() => LevelSources.Check(folder, LevelFile.Parse(sourced)));
    }

    public void Clear()
    {
        Choose(null);
        foreach (var page in decodePages) page.Destroy();
        decodePages.Clear();
        ShowPage(null);
    }

    DecodePage LoadPage(LevelPage record)
    {
        var page = Add(new DecodePage(record, gameType == 1 ? LoadSprite(record.mainName ?? "") : null));
        decodePages.Add(page);
        LoadClips(page, record.clipInfos);
        return page;
    }

    public override LevelFile ToLevel() => new()
    {
        // One that does not scroll is a mere list of pages: no reader opens anything else.
        scrollInfo = scrollInfo is { active: true } ? scrollInfo : null,
        pages = decodePages.ConvertAll(page => new LevelPage
        {
            pageInfo = page.pageInfo,
            mainName = gameType == 1 ? page.mainName : null,
            mainWidth = page.Width,
            mainHeight = page.Height,
            clipInfos = SaveClips(page),
        }),
    };

    /// <summary>Writes the level's file; one that stands there is replaced.</summary>
    public void LocalSave()
    {
        if (!EditorFiles.IsName(ConfigName))
        {
            Stage.Now.Log(LogKind.Error, $"'{ConfigName}' can't be a level's name.");
            return;
        }
        if (decodePages.Count == 0)
        {
            Stage.Now.Log(LogKind.Log, "root为空");
            Stage.Now.Log(LogKind.Warning, "There is no page to save: 'as shipped' brings the level back.");
            return;
        }
        var level = ToLevel();
        EditorFiles.Write(GetPath(ConfigName), kept = $"{level}");
        Stage.Now.Log(LogKind.Log, $"保存{ConfigName}成功");
        if (Levels is null) return;
        if (SourceFolder is not { } folder) Stage.Now.Log(LogKind.Warning, $"The sources of {ConfigName} stay as they are: this scene isn't theirs.");
        else TrySources(() =>
        {
            LevelSources.Write(folder, level, LevelFile.Parse(sourced), out var leftOut);
            // What was moved has taken along what it does.
            foreach (var mended in level.pages.SelectMany(static page => page.clipInfos)) FindItemByID(mended.triggerInfo!.id)!.info.clipAnimations = mended.clipAnimations;
            EditorFiles.Write(GetPath(ConfigName), sourced = kept = Written());
            if (leftOut.Length == 0) Stage.Now.Log(LogKind.Log, $"The next build takes it from {folder}.");
            else Stage.Now.Log(LogKind.Warning, $"The next build takes it from {folder}, but for what a page has no words for: {string.Join(", ", leftOut)}.");
        });
    }

    string? SourceFolder => Levels is not null && PicturesOf(ConfigName) == Shown ? $"{Levels}/{(gameType == 11 ? "fix" : "decode")}/{ConfigName}" : null;

    static void TrySources(Action use)
    {
        try { use(); }
        catch (Exception e) when (e is FormatException or IOException or UnauthorizedAccessException) { Stage.Now.Log(LogKind.Error, $"The sources stay as they are: {e.Message}"); }
    }

    void AskToLose(Action work)
    {
        if (decodePages.Count == 0 || Written() == kept) work();
        else asked = work;
    }

    protected override void Tell(EditClip clip)
    {
        foreach (var line in Lacking(clip).Prepend(clip.Name)) Stage.Now.Log(LogKind.Log, line);
    }

    protected override void Sign(EditClip clip, LevelClip info) => info.objName = clip.Name;

    /// <summary>Gives a trigger to each clip without one, and each its number.</summary>
    public void SpawnTrigger()
    {
        foreach (var clip in EditClips) clip.info.triggerInfo ??= new();
        AllocateID();
    }

    /// <summary>Names each trigger whose id another before it has.</summary>
    public void CheckTriggerID()
    {
        EditClip[] triggers = [.. EditClips.Where(static clip => clip.info.triggerInfo is not null)];
        Stage.Now.Log(LogKind.Error, $"Triggers.Count:{triggers.Length}");
        var seen = new HashSet<int>();
        foreach (var clip in triggers)
            if (!seen.Add(clip.id)) Stage.Now.Log(LogKind.Error, $"Name:{clip.Name},id:{clip.id}");
        Stage.Now.Log(LogKind.Error, "检测结束");
    }

    public override void Write(Gui gui)
    {
        gui.Row(2, 3, 3, 2);
        gui.Text("level", Gui.Faint);
        ConfigName = gui.Field("ConfigName", ConfigName);
        if (gui.Button(gameType == 11 ? "picture to mend" : "riddle")) gameType = gameType == 11 ? 1 : 11;
        if (!PlayButton(gui)) return;
        if (asked is { } work)
        {
            gui.Row(2, 1, 1);
            gui.Text("Lose what isn't saved?", Gui.Warning);
            var (lose, keep) = (gui.Button("lose it"), gui.Button("keep it"));
            if (lose) work();
            if (lose || keep) asked = null;
        }
        else
        {
            gui.Row(1, 1, 1, 1);
            if (gui.Button("load")) AskToLose(LocalLoad);
            if (gui.Button("as shipped")) AskToLose(LoadShipped);
            if (gui.Button("clear")) AskToLose(Clear);
            if (gui.Button("save")) LocalSave();
        }
        gui.Row(1, 1, 1);
        if (gui.Button("AllocateID")) AllocateID();
        if (gui.Button("RestartAllocateID")) RestarAllocateID();
        if (gui.Button("ClearID")) ClearID();
        gui.Row(1, 1);
        if (gui.Button("SpawnKWTrigger")) SpawnTrigger();
        if (gui.Button("CheckTriggerID")) CheckTriggerID();
        PageButtons(gui);
    }

    public override void WriteScene(Gui gui)
    {
        if (Page?.pageInfo is not { } info) return;
        gui.Skip(10);
        gui.Text($"page {info.id}", Gui.Lit);
        gui.Pair("stands at", ref info.oriPos.X, ref info.oriPos.Y);
        gui.Pair("scale, opacity", ref info.oriScale, ref info.oriAlpha);
        info.isActive = gui.Toggle("takes taps", info.isActive);
        gui.Skip(10);
        var scrolls = scrollInfo is { active: true };
        if (gui.Toggle("the scene scrolls", scrolls) != scrolls) scrollInfo = scrolls ? null : new() { size = new(1080, 1920), moveSpeed = 1, currentPos = new(0.5f), active = true };
        if (scrollInfo is not { active: true } scroll) return;
        gui.Pair("size", ref scroll.size.X, ref scroll.size.Y);
        gui.Pair("begins at", ref scroll.currentPos.X, ref scroll.currentPos.Y);
        gui.One("speed", ref scroll.moveSpeed);
    }
}
