namespace Peekarium;

/// <summary>Stands at the edge of the museum's screen while something goes on, and leads to it.</summary>
public abstract class EventItem : KWButton
{
    Tween? tweenSeq;

    protected EventItem(string name, float size) : base(name)
    {
        (Size, Active, Surface) = (new(size), false, new CardSurface(Palette.Yellow));
        Icon = Add(new Image("icon") { Size = new(size), Hits = false });
    }

    protected Image Icon { get; }

    /// <summary>Calls for attention now and then, until it is tapped.</summary>
    protected void Pulse()
    {
        StopPulse();
        tweenSeq = new Sequence(Icon).Pause(2).Append(Icon.ScaleTo(1.2f, 0.15f).Loop(8, Loop.BackAndForth)).Play().Loop(-1);
    }

    protected void StopPulse()
    {
        tweenSeq?.Kill();
        Icon.Scale = Vector3.One;
    }

    public void Hide() => Active = false;
}

/// <summary>How long something still goes on, below its picture.</summary>
sealed class TimeTag : Card
{
    public TimeTag(float width, bool hours) : base("timeGo", Palette.Cream, width, 48)
    {
        (Anchor, Hits) = (new(0.5f, 0), false);
        Text = Add(new Countdown("timeText", 34) { Short = !hours, Tint = Label.Ink, Outline = 0, SmallestSize = 24, Size = new(width - 16, 44), Y = 2 });
    }

    public Countdown Text { get; }
}
