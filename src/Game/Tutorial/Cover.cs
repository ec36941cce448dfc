namespace Peekarium;

/// <summary>Lies over the screen and takes every press, save in the one place that a tutorial leaves open. It darkens softly, round a hole that follows what it shows.</summary>
public sealed class Cover : HollowOutImage, ILateStep, IPress
{
    const float Seconds = 0.25f, Rounding = 60;

    /// <summary>How dark it gets.</summary>
    static readonly Color hoNormalColor = new(0, 0, 0, 200 / 255f);

    Node? lit;
    Tween? motion;

    /// <summary>What a press beside the gap does.</summary>
    public Action? Missed { private get; set; }

    public Cover(string name) : base(name)
    {
        (Tint, Softness, radius) = (hoNormalColor.Fade(0), 12, 0);
        Stretch();
    }

    /// <summary>Covers everything, seen or not.</summary>
    public void Block(bool dark = false)
    {
        (targetRect, Active) = (null, true);
        Darken(dark);
    }

    /// <summary>Lets touches through on this alone, and stays as dark as it is.</summary>
    public void Open(Node? gap) => (targetRect, Active) = (gap, true);

    public void Clear() => Darken(false);

    /// <summary>A round hole closes in on something. Without a gap nothing can be touched.</summary>
    public void Circle(Node on, float from, float to, float seconds, Node? gap = null, Action? then = null) =>
        SetTarget(Light(on), from, to, seconds, gap, Then(on, then));

    public void Rounded(Node on, float from, float to, Vector2 cornerFrom, Vector2 cornerTo, float seconds, Node? gap = null, Action? then = null) =>
        SetTarget(Light(on), from, to, cornerFrom, cornerTo, seconds, gap, Then(on, then));

    /// <param name="from">Half of the hole's size.</param>
    public void Box(Node on, Vector2 from, Vector2 to, float seconds, Node? gap = null, Action? then = null) =>
        Rounded(on, Rounding, Rounding, from - new Vector2(Rounding), to - new Vector2(Rounding), seconds, gap, then);

    Vector2 Light(Node on)
    {
        (lit, Active) = (on, true);
        Darken(true);
        return ScreenToLocal(on.Middle);
    }

    // A player may be faster than the hole.
    Action Then(Node on, Action? then) => () =>
    {
        if (Active && lit == on) then?.Invoke();
    };

    void Darken(bool dark)
    {
        motion?.Kill();
        motion = this.ColorTo(dark ? hoNormalColor : hoNormalColor.Fade(0), Seconds);
    }

    public void LateStep(float seconds)
    {
        if (lit.Alive()) origin = ScreenToLocal(lit.Middle);
    }

    public void PointerDown(Pointer p)
    {
        if (targetRect is not null) Missed?.Invoke();
    }

    public void PointerUp(Pointer p) { }

    protected override void OnDisable() => (lit, Tint) = (null, hoNormalColor.Fade(0));
}
