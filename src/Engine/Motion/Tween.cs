namespace Peekarium.Engine;

public enum Loop { Restart, BackAndForth, Incremental }

/// <summary>One motion. It plays by itself, goes on while its owner is hidden and ends when that is destroyed.</summary>
public sealed class Tween
{
    const float Nearly = 1e-4f;   // frames seldom add up to the very end

    readonly Action? begin;
    readonly Action<float> step;
    readonly float seconds;
    Func<float, float> ease = Engine.Ease.OutQuad;
    Action? done;
    float delay;
    double time;
    int loops = 1;
    Loop kind;
    bool begun, paused, inSequence;

    /// <param name="begin">Called when the motion begins, after its delay: the place to remember where it starts.</param>
    /// <param name="step">Called with the eased way, 0 to 1; more than 1 where loops add up.</param>
    public Tween(Node owner, float seconds, Action? begin, Action<float> step)
    {
        (Owner, this.seconds, this.begin, this.step) = (owner, Math.Max(0, seconds), begin, step);
        if (owner.Destroyed) { Running = false; return; }
        owner.Home.Tweens.Add(this);
    }

    public bool Running { get; private set; } = true;
    public bool Moving => Running && !paused;
    public Node Owner { get; }

    public Tween Ease(Func<float, float> ease) { this.ease = ease; return this; }
    public Tween Delay(float seconds) { delay = seconds; return this; }

    /// <summary>How often it plays; -1 is endless.</summary>
    public Tween Loop(int times, Loop kind = Engine.Loop.Restart) { (loops, this.kind) = (times, kind); return this; }

    public Tween Then(Action done) { this.done += done; return this; }
    public void Pause() => paused = true;
    public void Resume() => paused = false;

    /// <summary>Stops where it is; what was to follow does not.</summary>
    public void Kill() => Running = false;

    /// <summary>Goes to its end at once, and on to what follows. An endless motion just stops.</summary>
    public void Complete()
    {
        if (!Running) return;
        if (loops >= 0) Seek(End);
        if (Running) Finish();
    }

    /// <summary>For <see cref="Seek"/>: where the last play ends, whatever rounding says.</summary>
    internal const double End = double.PositiveInfinity;

    float Length => loops < 0 ? float.PositiveInfinity : delay + seconds * loops;

    /// <summary>Leaves the playing to a sequence, in which nothing is endless. Gives its length there.</summary>
    internal float Enter()
    {
        inSequence = true;
        if (loops < 0) loops = 1;
        return Length;
    }

    /// <summary>Takes the place of the step for a sequence: the cycle and the place in it.</summary>
    internal Action<int, float>? Timeline { get; set; }

    internal void Advance(float frame)
    {
        if (Owner.Destroyed) Running = false;
        if (!Running || paused || inSequence) return;
        time += frame;
        if (time < delay) return;
        var ends = time >= Length - Nearly;
        Seek(ends ? End : time);
        if (ends && Running) Finish();
    }

    void Finish()
    {
        Running = false;
        if (!Owner.Destroyed) done?.Invoke();
    }

    /// <summary>Shows the motion as it is at a time, delay and loops counted; what a loop of the whole adds comes on top.</summary>
    internal void Seek(double at, int added = 0)
    {
        if (!Alive || (at < delay && !begun)) return;
        if (!begun)
        {
            begun = true;
            begin?.Invoke();
        }
        var (cycle, part) = Place(Math.Max(0, at - delay));
        if (Timeline is not null)
        {
            Timeline(cycle, kind == Engine.Loop.BackAndForth && cycle % 2 == 1 ? 1 - part : part);
            return;
        }
        var way = kind == Engine.Loop.BackAndForth && cycle % 2 == 1 ? ease(1 - part) : ease(part);
        step(way + added + (kind == Engine.Loop.Incremental ? cycle : 0));
    }

    // The last cycle ends at 1, it does not begin another.
    (int Cycle, float Part) Place(double at)
    {
        var last = loops < 0 ? int.MaxValue : Math.Max(loops, 1) - 1;
        if (seconds <= 0) return (loops < 0 ? 0 : last, 1);
        var cycles = at / seconds;
        return cycles > last ? (last, (float)Math.Min(1, cycles - last)) : ((int)cycles, (float)(cycles - (int)cycles));
    }

    internal Loop Kind => kind;
    internal bool Listed => Running && !inSequence;
    internal bool Alive => Running && !Owner.Destroyed;

    /// <summary>Does what follows each play in a sequence.</summary>
    internal void Tell()
    {
        if (Alive) done?.Invoke();
    }
}

sealed class Tweens(Stage stage)
{
    readonly List<Tween> running = [];

    public void Add(Tween tween) => running.Add(tween);

    public void Advance(float seconds)
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            if (stage.StandsStill(running[i].Owner)) continue;
            try { running[i].Advance(seconds); }
            catch (Exception e)
            {
                running[i].Kill();
                stage.Fail(e);
            }
        }
        running.RemoveAll(static tween => !tween.Listed);
    }
}
