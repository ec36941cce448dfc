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
        if (subject is Task { IsFaulted: true } work) work.GetAwaiter().GetResult();
    }
}

/// <summary>A task that runs in stretches, one a frame at the most.</summary>
public sealed class Routine
{
    readonly IEnumerator<Wait> steps;
    Wait wait;
    double waited;

    internal Routine(Node owner, IEnumerator<Wait> steps) => (Owner, this.steps) = (owner, steps);

    internal Node Owner { get; }
    public bool Running { get; private set; } = true;
    public void Stop() => Running = false;

    internal void Advance(float seconds)
    {
        if (!Running) return;
        if (!Owner.ActiveInTree) { Stop(); return; }
        waited += seconds;
        if (!wait.Over(waited)) return;
        Resume();
    }

    internal void Resume()
    {
        try
        {
            wait.ThrowIfFailed();
            if (!steps.MoveNext()) Running = false;
        }
        catch
        {
            Running = false;
            throw;
        }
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
        routine.Resume();
        if (routine.Running) running.Add(routine);
        return routine;
    }

    public void Advance(float seconds)
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            if (stage.StandsStill(running[i].Owner)) continue;
            try { running[i].Advance(seconds); }
            catch (Exception e) { stage.Fail(e); }
        }
        running.RemoveAll(static routine => !routine.Running);
    }
}
