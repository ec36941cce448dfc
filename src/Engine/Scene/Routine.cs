/*
 * Runs code written as an iterator in stretches spread over frames, each yielded Wait saying when
 * the next may begin. Routines.Start runs the first stretch at once; after that Routines.Advance
 * adds the frame's seconds to a routine and resumes it once its Wait is over. An error in a later
 * stretch stops that routine and goes to Stage.Fail.
 */
namespace Peekarium.Engine;

/// <summary>What a task waits for before it goes on.</summary>
public readonly struct Wait
{
    readonly object? subject;
    readonly float seconds;

    Wait(object? subject, float seconds = 0) => (this.subject, this.seconds) = (subject, seconds);

    public static Wait Frame => default;
    public static Wait Seconds(float seconds) => new(null, seconds);
    public static Wait Until(Func<bool> test) => new(test);
    public static Wait For(Routine routine) => new(routine);
    public static Wait For(Tween tween) => new(tween);
    public static Wait For(Task work) => new(work);

    /// <summary>
    /// The small allowance absorbs rounding: five frames of 0.02f sum to just under 0.1f, and
    /// without it Seconds(0.1f) would take a sixth.
    /// </summary>
    internal bool Over(double waited) => subject switch
    {
        null => waited >= seconds - 1e-4,
        Func<bool> test => test(),
        Routine routine => !routine.Running,
        Tween tween => !tween.Running,
        Task work => work.IsCompleted,
        _ => true,
    };

    /// <summary>A failed piece of work fails the task that waits for it.</summary>
    internal void ThrowIfFailed()
    {
        // GetResult throws the task's own exception, not an AggregateException; a cancelled task
        // isn't faulted and passes.
        if (subject is Task { IsFaulted: true } work) work.GetAwaiter().GetResult();
    }
}

/// <summary>A task that runs in stretches, one a frame at the most.</summary>
public sealed class Routine
{
    readonly IEnumerator<Wait> steps;
    readonly int hidings;
    Wait wait;
    double waited;
    long ranIn;

    internal Routine(Node owner, IEnumerator<Wait> steps) => (Owner, this.steps, hidings) = (owner, steps, owner.Hidings);

    internal Node Owner { get; }
    public bool Running { get; private set; } = true;
    public void Stop() => Running = false;

    internal void Advance(float seconds, long frame)
    {
        if (!Running) return;
        // A changed Hidings ends the routine even if its owner is active again.
        if (!Owner.ActiveInTree || Owner.Hidings != hidings) { Stop(); return; }
        waited += seconds;
        // One started earlier in this frame has had its stretch already; its time still counts.
        if (ranIn != frame && wait.Over(waited)) Resume(frame);
    }

    internal void Resume(long frame)
    {
        ranIn = frame;
        wait.ThrowIfFailed();
        if (!steps.MoveNext()) Running = false;
        wait = steps.Current;
        waited = 0;
    }
}

sealed class Routines(Stage stage)
{
    readonly List<Routine> running = [];

    public Routine Start(Node owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.ActiveInTree) { routine.Stop(); return routine; }
        routine.Resume(stage.FrameNumber);
        if (routine.Running) running.Add(routine);
        return routine;
    }

    public void Advance(float seconds)
    {
        // Routines started during this pass land behind count and first advance next frame.
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            if (stage.StandsStill(running[i].Owner)) continue;
            try { running[i].Advance(seconds, stage.FrameNumber); }
            catch (Exception e)
            {
                running[i].Stop();
                stage.Fail(e);
            }
        }
        running.RemoveAll(static routine => !routine.Running);
    }
}
