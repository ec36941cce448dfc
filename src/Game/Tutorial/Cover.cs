namespace Peekarium;

/// <summary>Lies over the screen and takes every press, save in the one place that a tutorial leaves open. It darkens softly, round a hole that follows what it shows.</summary>
public sealed class Cover : HollowOutImage, ILateStep, IPress
{
    const float Seconds = 0.25f, Rounding = 60, ButtonRounding = 40, Rim = 24;

    /// <summary>How dark it gets.</summary>
    static readonly Color hoNormalColor = new(0, 0, 0, 200 / 255f);

    Node? lit;
    Tween? motion;

    /// <summary>Can be pressed whatever is covered.</summary>
    public IReadOnlyList<Node?> Free { private get; set; } = [];

    public override bool HitTest(Vector2 point) => base.HitTest(point) && !Free.Any(node => node is { ActiveInTree: true } && node.Contains(point));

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

    /// <summary>A round hole closes in on something, which can be touched from then on. Round a wide button it takes the button's shape.</summary>
    public IEnumerator<Wait> Circle(Node on, float from, float to, float seconds)
    {
        if (on is Button && on.Width > 1.5f * on.Height)
        {
            var half = Vector2.Abs(ScreenToLocal(on.LocalToScreen(on.Rectangle.Corner)) - ScreenToLocal(on.Middle)) + new Vector2(Rim);
            SetTarget(Light(on), from, ButtonRounding, Vector2.Zero, half - new Vector2(ButtonRounding), seconds, null, null);
        }
        else
        {
            SetTarget(Light(on), from, to, seconds, null, null);
        }
        yield return Wait.Seconds(seconds);
        Open(on);
    }

    /// <summary>The same for a hole with round corners; here a player may be faster than the hole.</summary>
    /// <param name="from">Half of the hole's size.</param>
    public void Box(Node on, Vector2 from, Vector2 to, float seconds)
    {
        var rounding = new Vector2(Rounding);
        SetTarget(Light(on), Rounding, Rounding, from - rounding, to - rounding, seconds, on, null);
    }

    Vector2 Light(Node on)
    {
        (lit, Active) = (on, true);
        Darken(true);
        return ScreenToLocal(on.Middle);
    }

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
