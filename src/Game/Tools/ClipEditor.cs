namespace Peekarium;

/// <summary>The base of the level editors: the scene that is edited. Its children are the pages, and on their layers lie the clips.</summary>
public abstract partial class ClipEditor : Node
{
    /// <summary>The largest scale at which there is room round the phone's screen.</summary>
    const float Far = 0.76f;

    /// <summary>How far a copy lies from its original.</summary>
    const float Beside = 40;

    readonly Dictionary<string, LevelPictures> pictures = [];

    protected ClipEditor(string name) : base(name)
    {
        Size = new(1080, 1920);
        Stage.Now.One<Memory>().Running = this;
    }

    sealed class Memory { public ClipEditor? Running; }

    /// <summary>The editor that was opened last.</summary>
    public static ClipEditor? I => Stage.Now.One<Memory>().Running is { Destroyed: false } running ? running : null;

    /// <summary>The level's name: of its file, and of the pictures that it is made of.</summary>
    public string ConfigName = "03";

    /// <summary>1 for a riddle, 11 for a picture to mend.</summary>
    public int gameType = 1;

    public EditClip? Chosen { get; private set; }

    /// <summary>In hierarchy order, hidden ones included.</summary>
    public IEnumerable<EditClip> EditClips => All<EditClip>(inactive: true);
    protected abstract IReadOnlyList<DecodePage> Pages { get; }

    /// <summary>Heard when another clip is chosen: what was typed about the last one is over.</summary>
    public Action? Choosing { get; set; }

    /// <summary>The editor's own part of the panel.</summary>
    public abstract void Write(Gui gui);

    public void Choose(EditClip? clip)
    {
        if (clip == Chosen) return;
        Choosing?.Invoke();
        var before = Chosen;
        Chosen = clip;
        if (clip?.Above<DecodePage>() is { Active: false } page) ShowPage(page);
        if (before.Alive()) Refresh(before);
        if (clip is not null) Refresh(clip);
    }

    // What it lies on is seen as long as it is chosen.
    static void Refresh(EditClip clip)
    {
        for (Node? node = clip; node is not null; node = node.Parent) (node as EditClip)?.Show();
    }

    /// <summary>What ships with the level that is named so.</summary>
    protected LevelPictures PicturesOf(string configName)
    {
        var key = $"{gameType} {configName}";
        return pictures.TryGetValue(key, out var known) ? known : pictures[key] = LevelPictures.Of(configName, gameType);
    }

    /// <summary>What the scene is shown with. A file under a name of its own keeps the pictures of the scene before it.</summary>
    protected LevelPictures Shown
    {
        get => field ?? PicturesOf(ConfigName);
        set
        {
            if (field is null || value.Config is not null) field = value;
        }
    }

    public Sprite? LoadSprite(string name) => name.Length == 0 ? null : Shown.Sprite(name);

    /// <summary>The page that is worked on. The others, which may lie in the same place, are out of sight.</summary>
    public DecodePage? Page { get; private set; }

    /// <summary>Shows one page as a whole, with what lies beyond the phone's screen.</summary>
    protected void ShowPage(DecodePage? shown)
    {
        Page = shown;
        var size = new Vector2(1080, 1920) / Far;
        foreach (var page in Pages)
        {
            page.Active = page == shown;
            if (!page.Active) continue;
            page.Alpha = 1;
            page.TakeInput(true);
            size = Vector2.Max(size, 2 * Vector2.Abs(page.LocalPosition.AsVector2()) + page.Size * page.Scale.X);
        }
        Scale = new(Math.Min(1080 / size.X, 1920 / size.Y));
        AnchoredPosition = default;
    }

    /// <summary>A button for each page, where there are several.</summary>
    protected void PageButtons(Gui gui)
    {
        if (Pages.Count < 2) return;
        gui.Row([.. Enumerable.Repeat(1f, Pages.Count + 1)]);
        gui.Text("page", Gui.Faint);
        foreach (var page in Pages.OrderBy(static page => page.pageInfo.id).ToArray())
        {
            if (!gui.Button($"{page.pageInfo.id}", page == Page ? Gui.Lit : null)) continue;
            Choose(null);
            ShowPage(page);
        }
    }

    /// <summary>What can be typed while no clip is chosen.</summary>
    public virtual void WriteScene(Gui gui) { }

    /// <summary>Puts the clips of a page on its layers, each on the earlier clip that it names.</summary>
    protected void LoadClips(DecodePage page, List<LevelClip> clips)
    {
        foreach (var info in clips)
        {
            var parent = info.parentID > 0 ? FindItemByID(info.parentID) : null;
            (parent ?? page.GetLayerTsf(info.layer)).Add(new EditClip(info, this));
        }
    }

    /// <summary>The clips of a page as they stand: layer by layer, each followed by what lies on it.</summary>
    protected List<LevelClip> SaveClips(DecodePage page)
    {
        var clipInfos = new List<LevelClip>();
        for (var i = 0; i < page.Layers.Count; i++) SaveChilds(page.Layers[i], clipInfos, i);
        return clipInfos;
    }

    void SaveChilds(Node parent, List<LevelClip> clipInfos, int layer)
    {
        foreach (var clip in parent.Children.OfType<EditClip>())
        {
            SaveInfo(clipInfos, clip, layer);
            SaveChilds(clip, clipInfos, layer);
        }
    }

    void SaveInfo(List<LevelClip> clipInfos, EditClip clip, int layer)
    {
        var info = clip.Copy();
        (info.layer, info.parentID, info.startRotate) = (layer, clip.Parent is EditClip parent ? parent.id : 0, clip.Rotation);
        if (!silent) Tell(clip);
        Sign(clip, info);
        clipInfos.Add(info);
    }

    /// <summary>Gives a clip in the file what tells it from others.</summary>
    protected abstract void Sign(EditClip clip, LevelClip info);

    /// <summary>A clip is being saved: what it lacks is said.</summary>
    protected abstract void Tell(EditClip clip);

    protected static IEnumerable<string> Lacking(EditClip clip)
    {
        if (clip.Sprite is null) yield return $"未发现{clip.Name}的图片";
        if (clip.info.triggerInfo is null) yield return $"未发现{clip.Name}的KWTrigger";
    }

    /// <summary>Moves a clip in the order of those beside it.</summary>
    public void Order(EditClip clip, int place) => clip.SiblingIndex = Math.Max(place, 0);

    public void ToLayer(EditClip clip, int layer)
    {
        if (clip.Above<DecodePage>() is { } page && layer >= 0 && layer < page.Layers.Count) clip.SetParent(page.Layers[layer], keepWorld: false);
    }

    /// <summary>Lays a clip on the one with this id, or back on its layer; it stays where it is seen.</summary>
    public void PutOn(EditClip clip, int id)
    {
        var page = clip.Above<DecodePage>()!;
        Node? on = id > 0 ? FindItemByID(id) : page.Layers.First(layer => clip.IsBelow(layer));
        if (on is null || on == clip || on.IsBelow(clip) || on.Above<DecodePage>() != page) return;
        clip.SetParent(on, keepWorld: true);
        (clip.info.dx, clip.info.dy, clip.info.startRotate, clip.info.startScale) = (clip.X, clip.Y, clip.Rotation, clip.Scale);
        clip.Show();
    }

    /// <summary>Puts another of the same beside it, whose trigger has a number of its own.</summary>
    public void Duplicate(EditClip clip)
    {
        var info = clip.Copy();
        (info.dx, info.dy) = (info.dx + Beside, info.dy - Beside);
        // A goal's card leads to one thing, which stays the original.
        info.triggerInfo?.id = 0;
        info.triggerInfo?.goalItem = info.triggerInfo.isTrueGoal = false;
        var other = clip.Parent!.Add(new EditClip(info, this));
        other.SiblingIndex = clip.SiblingIndex + 1;
        AllocateID();
        // What it did to itself it does to itself again.
        if (clip.id > 0) TriggerLinks.Follow(info.triggerInfo!, new Dictionary<int, int> { [clip.id] = other.id });
        Choose(other);
    }

    /// <summary>Takes a clip away with all that lies on it. Who named their triggers names none.</summary>
    public void Remove(EditClip clip)
    {
        Choose(null);
        var gone = clip.All<EditClip>(inactive: true).Select(static clip => clip.id).Where(static id => id > 0).Distinct().ToDictionary(static id => id, static _ => 0);
        clip.Destroy();
        foreach (var trigger in Triggers) TriggerLinks.Follow(trigger, gone);
    }

    // Triggers and their numbers.

    IEnumerable<TriggerInfo> Triggers => EditClips.Select(static clip => clip.info.triggerInfo).OfType<TriggerInfo>();

    /// <summary>The first clip whose trigger has this id.</summary>
    public EditClip? FindItemByID(int id) => EditClips.FirstOrDefault(clip => clip.info.triggerInfo is { } trigger && trigger.id == id);

    /// <summary>Gives every trigger without an id the next free one.</summary>
    public void AllocateID()
    {
        var last = Triggers.Select(static trigger => trigger.id).Append(0).Max();
        Number(trigger => trigger.id == 0 ? ++last : trigger.id);
    }

    /// <summary>Numbers all triggers anew, in their order.</summary>
    public void RestarAllocateID()
    {
        var next = 0;
        Number(_ => ++next);
        Stage!.Log(LogKind.Warning, "Results and conditions follow the new numbers. Tutorials, a script of the level's own and saved games do not.");
    }

    readonly Dictionary<TriggerInfo, int> cleared = [];

    /// <summary>Takes all ids away. Who named a trigger finds it again under its next one.</summary>
    public void ClearID()
    {
        foreach (var trigger in Triggers)
        {
            if (trigger.id != 0) cleared[trigger] = trigger.id;
            trigger.id = 0;
        }
    }

    // Results and conditions name triggers by their ids: they follow, or the level would fall apart.
    void Number(Func<TriggerInfo, int> next)
    {
        var all = Triggers.ToList();
        var ids = new Dictionary<int, int>();
        foreach (var trigger in all)
        {
            var old = trigger.id != 0 ? trigger.id : cleared.GetValueOrDefault(trigger);
            trigger.id = next(trigger);
            if (old != 0) ids.TryAdd(old, trigger.id);
        }
        cleared.Clear();
        if (ids.All(static pair => pair.Key == pair.Value)) return;
        foreach (var trigger in all) TriggerLinks.Follow(trigger, ids);
    }
}
