namespace Peekarium;

/// <summary>
/// A picture in its frame, which is its parent. One finger pulls it; two, or the wheel, bring it nearer round the place where they are.
/// Clips stand on <see cref="mainImage"/>. A twin does the same at the same time.
/// </summary>
public sealed class ZoomPicture : KWScrollRect
{
    /// <summary>Of a picture that can be searched: a tap on it is a miss.</summary>
    public const string PictureTag = "SpriteInvalidArea";

    const float FramesASecond = 60, Notch = 1.3f, WheelPace = 14, MoveSeconds = 0.25f;

    bool leads = true, onZoom, refit;
    float distance, wheelZoom, rest = 1;
    Vector2 wheelAt;
    Node? aim;
    Tween? holding;

    public ZoomPicture(string name, string child = "mainImage") : base(name)
    {
        Horizontal = true;
        mainImage = Add(new Image(child) { Tag = PictureTag, Hits = true });
    }

    public readonly Image mainImage;

    /// <summary>The scale of the node at which the picture rests; zoom is counted from there.</summary>
    public float originScale { get; set; } = 1;
    public float minScale { get; set; } = 1;
    public float maxScale { get; set; } = 2;

    /// <summary>How much nearer it comes in a second by each unit that the fingers go apart, at 60 frames.</summary>
    public float zoomSpeed { get; set; } = 0.2f;

    /// <summary>A level begins as near as the frame is high, not with all of the picture in sight.</summary>
    public bool FillsHeight { get; set; }

    /// <summary>Off, two fingers do nothing.</summary>
    public bool Zooms { get; set; } = true;

    /// <summary>Since a finger last came down alone there were two: what lifts now was no tap.</summary>
    public bool Pinched { get; private set; }

    public float Zoom => Scale.X / originScale;

    /// <summary>Follows this picture, and is followed.</summary>
    public ZoomPicture? Twin
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            value?.Twin = this;
            value?.leads = false;
        }
    }

    Vector2 Frame => Parent!.Size;

    /// <summary>Shows a picture of this size, at rest in the middle of the frame.</summary>
    public void Show(Sprite? picture, Vector2 size)
    {
        (mainImage.Sprite, mainImage.Size, Size, originScale, rest) = (picture, size, size, 1, 1);
        Initialize();
    }

    /// <summary>Takes the room that the frame has now. It is as near as it was, seen from how a level begins, and what was in the middle stays there.</summary>
    public void Fit()
    {
        var near = Zoom / rest;
        originScale = Size.Into(Frame);
        rest = FillsHeight ? Frame.Y / (Height * originScale) : 1;
        ZoomTo(near * rest, Parent!.Middle);
        // The fingers are elsewhere on the picture now.
        (onZoom, refit, wheelZoom) = (false, true, 0);
        // While the player can't pull at the picture, something on it is pointed at.
        if (!Enabled && aim.Alive()) Place(Facing(aim, 200, Zoom, AnchoredPosition));
    }

    public void Initialize()
    {
        (AnchoredPosition, Scale, wheelZoom) = (default, new(originScale, originScale, 1), 0);
        (Enabled, Zooms) = (true, true);
        Stop();
    }

    /// <summary>Brings the picture to a zoom; what lies at this point of the screen stays there, as far as the frame stays filled.</summary>
    public void ZoomTo(float zoom, Vector2 at)
    {
        Lead();
        var point = ScreenToLocal(at);
        var scale = originScale * Math.Clamp(zoom, minScale, maxScale);
        Scale = new(scale, scale, 1);
        AnchoredPosition += Parent!.ScreenToLocal(at) - Parent.ScreenToLocal(LocalToScreen(point));
        AnchoredPosition += Beyond(default).By;
    }

    /// <summary>Brings something on the picture out of the frame's margins.</summary>
    /// <param name="zoom">How near; as near as it is now where none is named.</param>
    public Tween MoveTo(Node clip, float margin = 200, float? zoom = null)
    {
        Lead();
        Stop();
        (wheelZoom, aim) = (0, clip);
        var (from, scale, near) = (AnchoredPosition, Scale.X, zoom ?? Zoom);
        var rest = zoom is null ? from : default;
        return this.Count(0, 1, MoveSeconds, way =>
        {
            var (to, toScale) = Facing(clip, margin, near, rest);
            Place((Vector2.Lerp(from, to, way), float.Lerp(scale, toScale, way)));
        });
    }

    /// <summary>Brings something into sight and keeps it there until <see cref="Free"/>.</summary>
    /// <param name="mask">Keeps the player from everything meanwhile.</param>
    public void Hold(ItemBase clip, Node mask, Action<ItemBase> then, float margin = 200, float? zoom = null)
    {
        (Zooms, mask.Active) = (false, true);
        Twin?.Zooms = false;
        holding = MoveTo(clip, margin, zoom).Then(() =>
        {
            Enabled = mask.Active = false;
            Twin?.Enabled = false;
            then(clip);
        });
    }

    public void Free()
    {
        holding?.Kill();
        Zooms = Enabled = true;
        Twin?.Zooms = Twin.Enabled = true;
    }

    // Where the picture has to lie, the frame being as it is now, so that the clip is out of the margins. Moved from its rest no further than needed.
    (Vector2 At, float Scale) Facing(Node clip, float margin, float zoom, Vector2 rest)
    {
        var scale = originScale * zoom;
        var focus = Vector2.Max(Frame / 2 - new Vector2(margin), default);
        var limit = Vector2.Max((Size * scale - Frame) / 2, default);
        var away = rest + ScreenToLocal(clip.Middle) * scale;
        return (Vector2.Clamp(rest - (away - Vector2.Clamp(away, -focus, focus)), -limit, limit), scale);
    }

    void Place((Vector2 At, float Scale) place) => (AnchoredPosition, Scale) = (place.At, new(place.Scale, place.Scale, 1));

    /// <summary>Comes to another zoom round the frame's middle.</summary>
    public Tween ZoomTo(float zoom, float seconds) => this.Count(Zoom, zoom, seconds, now => ZoomTo(now, Parent!.Middle));

    /// <summary>Comes from another zoom to rest, as at the beginning of a level.</summary>
    public Tween ZoomFrom(float zoom, float seconds)
    {
        ZoomTo(zoom, Parent!.Middle);
        return Near(1, seconds);
    }

    // As near as at the beginning of a level, or so much nearer, also in a window of another shape.
    Tween Near(float near, float seconds) => this.Count(Zoom / rest, near, seconds, now => ZoomTo(now * rest, Parent!.Middle));

    /// <summary>Comes nearer for a moment, to show that it can.</summary>
    public void Tutor_Zoom(float duration)
    {
        var near = Zoom / rest;
        Near(near * 1.5f, duration);
        After(2 * duration, () => Near(near, duration));
    }

    public override void Step(float seconds)
    {
        Pinch();
        MouseTick(seconds);
        if (wheelZoom != 0 && Zooms)
        {
            var left = wheelZoom - Zoom;
            ZoomTo(MathF.Abs(left) < 0.002f ? wheelZoom : Zoom + left * (1 - MathF.Exp(-WheelPace * seconds)), wheelAt);
            if (MathF.Abs(left) < 0.002f) wheelZoom = 0;
        }
        base.Step(seconds);
    }

    /// <summary>A held L brings the picture nearer, an S takes it back.</summary>
    void MouseTick(float seconds)
    {
        var keys = Stage!.Pointers;
        var way = (keys.Holds(Key.L) ? 1 : 0) - (keys.Holds(Key.S) ? 1 : 0);
        if (way == 0 || !Zooms || !(Twin is null || leads) || !Holds(Parent!.Middle)) return;
        wheelZoom = 0;
        ZoomTo(Zoom + way * 10 * zoomSpeed * seconds, Parent.Middle);
    }

    void Pinch()
    {
        var touches = Stage!.Touches;
        if (touches.Count < 2)
        {
            if (Stage.PointerWentDown) Pinched = false;
            onZoom = false;
            return;
        }
        Pinched = true;
        var (a, b) = (touches[0].Position, touches[1].Position);
        var (middle, apart) = ((a + b) / 2, Vector2.Distance(a, b));
        if (!onZoom) (onZoom, distance) = (Zooms && Holds(middle), apart);
        if (!onZoom || !Zooms) return;
        if (apart != distance) ZoomTo(Zoom + (apart - distance) * zoomSpeed / FramesASecond, middle);
        distance = apart;
    }

    // Of two pictures the one under the fingers; nothing while another window lies before them.
    bool Holds(Vector2 at) =>
        (Twin is null || Parent!.Contains(at) || (leads && !Twin.Parent!.Contains(at)))
        && Stage!.HitsAt(at).FirstOrDefault()?.Above<UIWindowBase>() == Above<UIWindowBase>();

    public override bool Wheel(Vector2 turn)
    {
        if (MathF.Abs(turn.X) > MathF.Abs(turn.Y)) return base.Wheel(new(turn.X, 0));
        if (!Zooms) return true;
        wheelAt = Stage!.Pointers.Position;
        wheelZoom = Math.Clamp((wheelZoom == 0 ? Zoom : wheelZoom) * MathF.Pow(Notch, turn.Y), minScale, maxScale);
        return true;
    }

    public override void BeginDrag(Pointer p)
    {
        Lead();
        refit = false;
        base.BeginDrag(p);
    }

    public override void Drag(Pointer p)
    {
        if (refit) Grab(p.Position);
        refit = false;
        base.Drag(p);
    }

    void Lead()
    {
        leads = true;
        Twin?.leads = false;
    }

    public override void LateStep(float seconds)
    {
        if (leads && Twin.Alive()) (Twin.AnchoredPosition, Twin.Scale) = (AnchoredPosition, Scale);
        base.LateStep(seconds);
    }
}
