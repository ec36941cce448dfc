namespace Peekarium;

/// <summary>Lies over the screen and takes every press, save in the one place that a tutorial leaves open. It darkens softly, round a hole that follows what it shows.</summary>
public sealed class Cover : HollowOutImage, ILateStep, IPress
{
    const float Seconds = 0.25f, Rounding = 60, ButtonRounding = 40, Rim = 24, Insists = 1.2f;

    /// <summary>How dark it gets.</summary>
    static readonly Color hoNormalColor = new(0, 0, 0, 200 / 255f);

    Node? lit;
    Tween? motion;
    bool dark;

    /// <summary>What can be pressed whatever is covered, with all that stands in it.</summary>
    public Node?[] Free { private get; set; } = [];

    public override bool HitTest(Vector2 point) =>
        base.HitTest(point) && !Free.Any(part => part is { ActiveInTree: true } && part.All<Node>(inactive: false).Any(node => node.Hits && node.Contains(point)));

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

    /// <summary>A round hole closes in on something, which can be touched from then on. Round a card or a wide button it takes their shape.</summary>
    public IEnumerator<Wait> Circle(Node on, float from, float to, float seconds)
    {
        CloseIn(on, from, to, seconds, null);
        yield return Wait.Seconds(seconds);
        Open(on);
    }

    /// <summary>Darkens round the gap for a moment, for whoever has pressed beside it.</summary>
    public void Insist()
    {
        if (dark || targetRect is not { } gap) return;
        CloseIn(gap, 450, Math.Clamp(gap.Width * 0.7f, 120, 200), Seconds, gap);
        motion!.Then(() =>
        {
            Clear();
            motion!.Delay(Insists);
        });
    }

    void CloseIn(Node on, float from, float to, float seconds, Node? gap)
    {
        if (on is Card || (on is Button && on.Width > 1.5f * on.Height))
        {
            var half = Vector2.Abs(ScreenToLocal(on.LocalToScreen(on.Rectangle.Corner)) - ScreenToLocal(on.Middle)) + new Vector2(Rim);
            SetTarget(Light(on), from, ButtonRounding, Vector2.Zero, half - new Vector2(ButtonRounding), seconds, gap, null);
        }
        else
        {
            SetTarget(Light(on), from, to, seconds, gap, null);
        }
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
        this.dark = dark;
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

    protected override void OnDisable()
    {
        motion?.Kill();
        (lit, dark, Tint) = (null, false, hoNormalColor.Fade(0));
    }
}
