namespace Peekarium;

/// <summary>Stands at the edge of the museum's screen while something goes on, and leads to it.</summary>
public abstract class EventItem : KWButton
{
    Tween? tweenSeq;
    int shown = -1;

    protected EventItem(string name, float size) : base(name)
    {
        (Size, Active) = (new(size), false);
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

    /// <summary>Writes what is left as soon as it is a second less.</summary>
    protected void Write(Label label, TimeSpan left, Func<int, string> format)
    {
        var seconds = (int)left.TotalSeconds;
        if (seconds == shown) return;
        shown = seconds;
        label.Text = format(seconds);
    }

    public virtual void Hide() => Active = false;
}

/// <summary>How long something still goes on, below its picture.</summary>
sealed class TimeTag : Card
{
    public TimeTag(float width) : base("timeGo", Palette.Cream, width, 48)
    {
        (Anchor, Hits) = (new(0.5f, 0), false);
        Text = Add(new Label("timeText") { Look = TextLook.Heading, FontSize = 34, SmallestSize = 24, Size = new(width - 16, 44), Y = 2 });
    }

    public Label Text { get; }
}
