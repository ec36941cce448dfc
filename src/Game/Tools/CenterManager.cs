namespace Peekarium;

/// <summary>The first editor: pictures on one page, which only move.</summary>
public sealed class CenterManager : OnePageEditor
{
    static readonly Color Started = Color.Of("#67B05A"), Stopped = Color.Of("#E6533F");

    readonly Image bgColorImg;
    string bgColor = "#FFFFFF", dragArea_x = "2048", dragArea_y = "3072";
    bool useBoundary = true;

    public CenterManager() : base(nameof(CenterManager))
    {
        bgColorImg = Add(new Image("bgColorImg"));
        bgColorImg.Stretch();
    }

    protected override bool Commands => false;

    protected override string? Record(bool button)
    {
        if ((Only is { img_mainImg.Sprite: null } ? "没有找到maintexture" : Lacks) is { } wrong)
        {
            ShowTootip(wrong);
            return null;
        }
        ChangePlayMode(false);
        return ExactJson.Write(JsonMembers.Write(new FinalJson
        {
            mainName = Only!.img_mainImg.Sprite!.Name,
            // Six digits, whatever was typed.
            bgColor = $"{bgColorImg.Tint}"[..7],
            layerWidth = Whole(dragArea_x),
            layerHeight = Whole(dragArea_y),
            useBoundary = useBoundary,
            mainWidth = Only.Width,
            mainHeight = Only.Height,
            clipInfos = [.. Only.Layers.Index().SelectMany(static layer => layer.Item.All<EditClip>(inactive: true).Where(static clip => clip.Sprite is not null).Select(clip => new ClipInfo(clip, layer.Index)))],
        }));

        static float Whole(string typed) => int.TryParse(typed, out var number) ? number : 0;
    }

    protected override Action? Parse(string text)
    {
        var json = ExactJson.Parse(text);
        if (json is not OrderedDictionary<string, object?> members || members.GetValueOrDefault("clipInfos") is null) return null;
        var scene = JsonMembers.Read<FinalJson>(json);
        return () =>
        {
            SetBackground(scene.bgColor);
            Only!.Resize(scene.mainWidth, scene.mainHeight, LoadSprite(scene.mainName));
            foreach (var info in scene.clipInfos)
            {
                var home = Only.GetLayerTsf(info.layer);
                (FindSpriteItemByName(info.parent) ?? home).Add(new EditClip(info.ToClip(), this));
            }
        };
    }

    void SetBackground(string typed)
    {
        bgColor = typed;
        if (Color.TryParse(typed, out var color)) bgColorImg.Tint = color;
    }

    /// <summary>Everything that can move moves, or stands still again.</summary>
    public void ChangePlayMode(bool on)
    {
        if (on) PlayAnimations(static _ => true);
        else StopAnimations();
    }

    /// <summary>The first picture with this name that lies on a layer itself.</summary>
    public Node? FindSpriteItemByName(string? name) => Only!.Layers.SelectMany(static layer => layer.Children).FirstOrDefault(clip => clip.Name == name);

    public override void Write(Gui gui)
    {
        base.Write(gui);
        if (gui.Button(Animating ? "停止动画" : "播放动画", Animating ? Stopped : Started)) ChangePlayMode(!Animating);
        gui.Row(1, 1);
        gui.Text("background", Gui.Faint);
        var typed = gui.Field("bgColor", bgColor);
        if (typed != bgColor) SetBackground(typed);
        gui.Row(2, 1, 1);
        useBoundary = gui.Toggle("drag area", useBoundary);
        dragArea_x = gui.Field("dragArea_x", dragArea_x);
        dragArea_y = gui.Field("dragArea_y", dragArea_y);
    }
}

/// <summary>A scene as the first editor keeps it.</summary>
sealed class FinalJson : IJsonRecord
{
    public string mainName = "", bgColor = "#FFFFFF";
    public float layerWidth = 2048, layerHeight = 4096, mainWidth, mainHeight;
    public bool useBoundary;
    public List<ClipInfo> clipInfos = [];

    public JsonMembers Members(JsonMembers json) => json.Text(ref mainName).Text(ref bgColor).Real(ref layerWidth).Real(ref layerHeight).Bool(ref useBoundary)
        .Real(ref mainWidth).Real(ref mainHeight).List(ref clipInfos);
}

/// <summary>A picture in it. What it lies on is known by its picture's name.</summary>
sealed class ClipInfo : IJsonRecord
{
    public string clipName = "";
    public bool canClick;
    public Vector2 pivot = new(0.5f);
    public int layer;
    public float width, height, dx, dy;
    public Vector3 startRotate, startScale = Vector3.One;
    public float[] startColor = [];
    public string? parent;
    public List<Motion> clipAnimations = [];

    /// <summary>Of a motion only its kind is taken; the editor writes none.</summary>
    public sealed class Motion : IJsonRecord
    {
        public int animtionType;
        public JsonMembers Members(JsonMembers json) => json.Int(ref animtionType);
    }

    public ClipInfo() { }

    public ClipInfo(EditClip clip, int layer)
    {
        var info = clip.info;
        (clipName, canClick, pivot, this.layer) = (clip.Sprite!.Name, info.rayTar, info.pivot, layer);
        (width, height, dx, dy) = (info.width, info.height, info.dx, info.dy);
        (startRotate, startScale) = (clip.Rotation, info.startScale);
        startColor = [info.startColor.R, info.startColor.G, info.startColor.B, info.startColor.A];
        parent = (clip.Parent as EditClip)?.Sprite?.Name;
    }

    public JsonMembers Members(JsonMembers json)
    {
        json.Text(ref clipName).Bool(ref canClick).Real(ref pivot.X, "piovt_x").Real(ref pivot.Y, "piovt_y").Int(ref layer).Real(ref width).Real(ref height).Real(ref dx).Real(ref dy)
            .Vector(ref startRotate).Vector(ref startScale).Reals(ref startColor);
        return (json.Reading || parent is not null ? json.TextIfAny(ref parent) : json.Null(nameof(parent))).List(ref clipAnimations);
    }

    public LevelClip ToClip() => new()
    {
        clipName = clipName,
        rayTar = canClick,
        pivot = pivot,
        layer = layer,
        width = width,
        height = height,
        dx = dx,
        dy = dy,
        startRotate = startRotate,
        startScale = startScale,
        startColor = startColor is [var r, var g, var b, var a] ? new(r, g, b, a) : Color.White,
        clipAnimations = [.. clipAnimations.Where(static motion => motion.animtionType < 6).Select(static motion => BaseAnimation_Trigger.Of(motion.animtionType)).OfType<BaseAnimation_Trigger>()],
    };
}
