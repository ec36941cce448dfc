/*
 * Puts the clips of a level on the stage without the game's window, so that tests can work the
 * triggers directly. Build makes a ground and eight layers for each page and hands every clip to
 * Place, which creates the trigger, hangs it in the tree and registers it by id. The triggers call
 * back through ITriggerScene for other triggers, sprites and texts, and report goals, which are
 * gathered in Found.
 */
namespace Peekarium.Tests;

/// <summary>A level without its window: pages, clips and triggers in the middle of the screen.</summary>
sealed class BareScene : Node, ITriggerScene
{
    /// <summary>
    /// The first trigger with an id keeps it; a later one is still placed in the tree but cannot be
    /// found by that id.
    /// </summary>
    readonly Dictionary<int, KWTrigger> triggers = [];
    readonly List<Sprite> sprites = [];
    readonly Bundle? bundle;

    public BareScene(Bundle? bundle = null, bool pictures = false) : base("BareScene")
    {
        this.bundle = bundle;
        sprites.AddRange(bundle?.Sprites ?? []);
        // Entries that begin with the letter R, as the RIFF header of a WebP file does, are
        // decoded as pictures and added under their own names.
        if (bundle is not null && pictures)
            foreach (var (name, data) in bundle.Texts)
                if (data is [(byte)'R', ..]) sprites.Add(new(name, SkiaSharp.SKImage.FromEncodedData(data)));
    }

    /// <summary>The goals in the order in which they were found.</summary>
    public List<int> Found { get; } = [];

    /// <summary>
    /// Throws for an unknown id, where GetTriggerScriptByID returns null.
    /// </summary>
    public KWTrigger this[int id] => triggers[id];

    public void Build(LevelFile level)
    {
        foreach (var page in level.pages)
        {
            var ground = Add(new Image("page") { Size = new(page.mainWidth, page.mainHeight), Sprite = GetSprite(page.mainName ?? ""), Hits = false });
            var layers = Enumerable.Range(0, 8).Select(_ => ground.Add(new Node("layer"))).ToArray();
            // Layers are numbered 0 to 7; a clip with another number fails here. Clips are placed
            // in file order, so a parent has to stand before its children.
            foreach (var clip in page.clipInfos) Place(clip, layers[clip.layer]);
        }
    }

    /// <summary>
    /// The trigger goes under its parent if that is already placed, else into the given layer, else
    /// straight into the scene.
    /// </summary>
    public KWTrigger Place(LevelClip clip, Node? layer = null, DecodeClipData? saved = null)
    {
        var trigger = new KWTrigger(clip, this, saved) { Name = clip.objName ?? clip.clipName };
        trigger.Cuts = trigger.Name is "UpBGMask" or "DownBGMask";
        (triggers.GetValueOrDefault(clip.parentID) ?? layer ?? this).Add(trigger);
        // Runs once the trigger has its place in the tree but before it can be found by id.
        trigger.CheckAction_Creat();
        triggers.TryAdd(trigger.id, trigger);
        trigger.SetClipAnimations();
        return trigger;
    }

    public KWTrigger? GetTriggerScriptByID(int id) => triggers.GetValueOrDefault(id);
    public Sprite? GetSprite(string name) => sprites.Find(sprite => sprite.Name == name);
    public string? GetText(string name) => bundle?.Text(name);
    public void ClickGoalItemHandle(KWTrigger trigger) => Found.Add(trigger.id);

    // In a picture to mend, two clips of one name are one goal.
    public void FixgameGoalItemFound(KWTrigger trigger)
    {
        // The loop below marks this trigger along with its twins, so a second click on either adds
        // no further goal to Found.
        if (trigger.found) return;
        Found.Add(trigger.id);
        foreach (var twin in triggers.Values.Where(other => other.goalItem && other.Name == trigger.Name))
        {
            twin.found = true;
            twin.HideItem();
        }
    }
}
