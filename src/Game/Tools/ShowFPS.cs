/*
 * Counts calls of Step and, once half a second or more has passed on the stage's clock, writes the
 * rate and starts both count and time anew.
 */
namespace Peekarium;

/// <summary>The frames in a second, in large red letters.</summary>
public sealed class ShowFPS : Label, IStep
{
    const float updateInterval = 0.5f;

    long lastInterval;
    int frames;

    public ShowFPS() : base(nameof(ShowFPS))
    {
        (FontSize, Tint, Align, VerticalAlign) = (50, Color.Of("#E6533F"), Align.Left, VerticalAlign.Top);
        (Size, Pivot) = (new(500, 300), new(0, 1));
        this.At(200, 400);
        lastInterval = Engine.Stage.Now.Clock.GetTimestamp();
    }

    public void Step(float seconds)
    {
        frames++;
        var passed = Stage!.Clock.GetElapsedTime(lastInterval).TotalSeconds;
        if (passed < updateInterval) return;
        // Divides by the measured time, not by updateInterval: 30 frames in 0.6 seconds give 50.
        Text = FormattableString.Invariant($"FPS: {(float)(frames / passed)}");
        (frames, lastInterval) = (0, Stage.Clock.GetTimestamp());
    }
}
