/*
 * Runs a level whose scene is spread over four layers and may move. Load checks that the main
 * picture exists and has a size; LoadImage then turns each usable row of the table into a goal or
 * a plain image, hands it to Place and starts its animations. Rows are worked through in order,
 * because a row can only hang on a parent that is already there. The layers outlive a level, so
 * Initialize clears them for the next one.
 */
namespace Peekarium;

/// <summary>The big search: a scene twice as wide as the screen, in which everybody is busy.</summary>
public sealed class FindObjGameWindow : SearchWindow
{
    const float Settle = 0.5f;

    readonly Image Background = new("Background") { Hits = false };
    readonly Node[] layers = [new("layer0"), new("layer1"), new("layer2"), new("layer3")];

    public FindObjGameWindow() : base("layers")
    {
        // Hung beside root and not inside it, so the backdrop keeps filling the window when the
        // scene is zoomed or moved.
        root.Parent!.Add(Background).SiblingIndex = 1;
        Background.Stretch();
        (root.maxScale, root.FillsHeight) = (3, true);
        // The layers take places 1 to 4 and leave place 0 to what root already holds, which stays
        // beneath them.
        foreach (var (i, layer) in layers.Index()) root.Add(layer).SiblingIndex = i + 1;
    }

    protected override GameMode Mode => GameMode.FindObj;
    public override string AdjustLevelContext => $"findObj-{m_LevelData?.levelID ?? 0}";
    protected override (int, int) Tutorial => (TutorialFlag.Searching, Lesson.Objects);
    protected override int HoldbackAfter => 2;
    protected override int ThreeStarTask => TaskTarget.MasterObjects;
    protected override int OfferType => 2;
    protected override (float, float) ScanTimes => (1.2f, 0.2f);
    protected override float? findTargetScale => 3;
    protected override string LevelText => TextOf(m_LevelData!.levelID);
    /// <summary>
    /// Free levels begin with 12, the others with 15: a free level 3 of 30 reads "12-3-30".
    /// </summary>
    public static string TextOf(int level) => $"{(ConfigurationManager.I.IsFreeLevel_FinObj(level) ? 12 : 15)}-{level}-{ConfigurationManager.I.GetMaxLevel_FindObj(onlyUnlock: false)}";

    protected override (string?, string?) Milestones
    {
        get
        {
            var level = m_LevelData!.levelID;
            // Counts only where the switch below has no arm for the number, so a final level 5 is
            // reported as 5.
            var last = level == ConfigurationManager.I.findObjConfig.LastOrDefault()?.levelID;
            return (
                level switch { 5 => SystemDefine.Adjust_FindObj_5, 1 => SystemDefine.Adjust_FindObj_1, _ => last ? SystemDefine.Adjust_FindObj_Final : null },
                level switch { 7 => SystemDefine.adjust_findObjlast, 5 => SystemDefine.adjust_findObj5, 1 => SystemDefine.adjust_findObj1, _ => null });
        }
    }

    protected override void Initialize()
    {
        base.Initialize();
        // Copied to an array first, because destroying parts while walking through the layers'
        // children would change the lists being read.
        foreach (var part in layers.SelectMany(static layer => layer.Children).ToArray()) part.Destroy();
    }

    protected override void Load(LevelContextData level) =>
        StartLoading(TextureManager.I.GetLevelAsset_FindObj(level.assetName, (sprites, config) =>
            BuildLevel(sprites?.Named(config?.mainName ?? "") is not null && config is { mainWidth: > 0, mainHeight: > 0 }, () => LoadImage(sprites!, config!), Settle)), 1, Enter);

    void LoadImage(Sprite?[] sprites, FindObjConfig config)
    {
        var size = new Vector2((float)config.mainWidth, (float)config.mainHeight);
        ShowPicture(sprites.Named(config.mainName), size);
        // Set for either case, since the window is reused and the last level's backdrop might
        // still be visible. An empty colour is not parsed.
        Background.Active = config.bgColor.Length > 0;
        if (Background.Active) Background.Tint = Color.Of(config.bgColor);
        foreach (var (i, row) in config.clipInfos.Index())
        {
            var sprite = sprites.Named(row.clipName);
            // A goal without a picture could not be found, and a layer outside 0 to 3 does not
            // exist, so both rows are left out. A decoration without a picture is still built,
            // inactive, and can be found as a parent.
            if (row.layer < 0 || row.layer >= layers.Length || (row.IsGoal && sprite is null))
            {
                Stage.Now.Log(LogKind.Warning, $"{m_LevelData!.assetName}: '{row.clipName}' has no layer or no picture.");
                continue;
            }
            // The id is the row's number from 1, so decorations and skipped rows use up numbers,
            // too: a goal in the fourth row has id 4.
            var clip = row.IsGoal ? Goal(i + 1, sprite!, size) : new Image(row.clipName) { Sprite = sprite, Hits = false, Active = sprite is not null };
            // Must come before the motions, as Place sets position, rotation, scale and tint and
            // would overwrite what they had begun.
            Place(clip, row);
            if (clip is SpriteClip goal) AddGoal(goal, sprites.Named($"{row.clipName}-d"));
            foreach (var motion in row.clipAnimations ?? []) motion.Play(clip, [.. sprites.OfType<Sprite>()]);
        }
        ShowGoals();
    }

    SpriteClip Goal(int id, Sprite sprite, Vector2 size)
    {
        var clip = new SpriteClip();
        // The site is left at default because Place sets the position afterwards.
        clip.SetData(id, spriteClips.Count + 1, sprite, default, size, Vector2.One, alphaMode: false);
        return clip;
    }

    void Place(Image clip, FindObjClipInfo row)
    {
        // Finds only parts that lie directly in a layer and came earlier in the table. If the name
        // matches none, the clip goes to its own layer.
        var parent = string.IsNullOrEmpty(row.parent) ? null : layers.SelectMany(static layer => layer.Children).FirstOrDefault(other => other.Name == row.parent);
        (parent ?? layers[row.layer]).Add(clip);
        (clip.Size, clip.Pivot, clip.AnchoredPosition) = (new((float)row.width, (float)row.height), new((float)row.piovt_x, (float)row.piovt_y), new((float)row.dx, (float)row.dy));
        // Each pattern asks for an exact count, three numbers here and four for the colour; null
        // or another length leaves the clip's value as it is.
        if (row.startRotate is [var x, var y, var z]) clip.Rotation = new((float)x, (float)y, (float)z);
        if (row.startScale is [var across, var up, var deep]) clip.Scale = new((float)across, (float)up, (float)deep);
        if (row.startColor is [var r, var g, var b, var a]) clip.Tint = new((float)r, (float)g, (float)b, (float)a);
        (clip as SpriteClip)?.FitTaps();
    }
}
