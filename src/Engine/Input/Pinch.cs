namespace Peekarium.Engine;

/// <summary>Two fingers that the mouse wheel moves apart or together. They press nothing: who zooms looks at the touches.</summary>
sealed class Pinch
{
    const int FirstFinger = 95;
    const float Notch = 120, Pace = 20, Near = 30, Far = Near + Notch;

    Vector2 middle;
    float left, apart, step;
    TouchPhase? phase;

    /// <summary>A notch is one stroke of both fingers; a finer wheel or a touch pad adds up small parts of it.</summary>
    public void Turn(Vector2 at, float notches)
    {
        if (phase is null) middle = at;
        left = left * notches < 0 ? notches * Notch : left + notches * Notch;
    }

    public void Stop() => (left, phase) = (0, null);

    public void Step()
    {
        step = 0;
        if (phase is null or TouchPhase.Ended)
        {
            phase = left == 0 ? null : TouchPhase.Began;
            apart = left > 0 ? Near : Far;
            return;
        }
        step = Math.Clamp(Math.Clamp(left, -Pace, Pace), Near - apart, Far - apart);
        phase = step == 0 ? TouchPhase.Ended : TouchPhase.Moved;
        (apart, left) = (apart + step, left - step);
    }

    public void AddTo(List<Touch> touches)
    {
        if (phase is not { } now) return;
        for (var side = -1; side <= 1; side += 2)
            touches.Add(new(FirstFinger + side, middle + new Vector2(side * apart, 0), new(side * step, 0), now));
    }
}
