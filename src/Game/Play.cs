namespace Peekarium;

/// <summary>Plays the real game without a window: a scripted clock, a scripted host and a finger. Places are picture coordinates, y down from the upper left.</summary>
public sealed partial class Play : IDisposable
{
    const float FrameSeconds = 1 / 60f;

    readonly List<string> errors = [];
    readonly PlayClock clock;

    public Play(StageSetup? setup = null, DateTimeOffset? start = null)
    {
        clock = new(start ?? new(2026, 6, 15, 10, 0, 0, TimeSpan.Zero));
        Stage = new Stage((setup ?? new()) with { Clock = clock });
        Stage.Logged += (kind, text, stack) =>
        {
            if (kind is LogKind.Exception or LogKind.Assert) errors.Add($"{text}\n{stack}");
        };
    }

    public Stage Stage { get; }

    /// <summary>Lets frames pass. An error in one of them is thrown here.</summary>
    public Play Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            clock.Advance(FrameSeconds);
            Stage.Frame(FrameSeconds);
        }
        ThrowErrors();
        return this;
    }

    public Play Wait(double seconds) => Frames((int)Math.Ceiling(seconds * 60));

    /// <summary>The next call takes the errors so far for granted and gives them.</summary>
    public IReadOnlyList<string> TakeErrors()
    {
        string[] taken = [.. errors];
        errors.Clear();
        return taken;
    }

    void ThrowErrors()
    {
        if (errors.Count == 0) return;
        throw new InvalidOperationException(string.Join('\n', TakeErrors()));
    }

    /// <summary>Runs code of a test as if it were the game's.</summary>
    public T In<T>(Func<T> call)
    {
        using var _ = Stage.Enter();
        return call();
    }

    public void In(Action call)
    {
        using var _ = Stage.Enter();
        call();
    }

    /// <summary>The node whose path ends with these names; one that is shown comes first.</summary>
    public Node? Find(string path)
    {
        var all = Stage.Root.All<Node>(inactive: true).Where(node => Ends(node, path)).ToList();
        return all.Find(node => node.ActiveInTree) ?? all.FirstOrDefault();
    }

    static bool Ends(Node node, string path)
    {
        var at = node;
        foreach (var name in path.Split('/').Reverse())
        {
            if (at is null || at.Name != name) return false;
            at = at.Parent;
        }
        return true;
    }

    public Node Get(string path) => Find(path) is { ActiveInTree: true } node ? node : throw new InvalidOperationException($"'{path}' is not shown.\n{Dump()}");

    public bool Shown(string path) => Find(path) is { ActiveInTree: true };

    public Play Until(string path, double seconds = 20) => Until(() => Shown(path), seconds, $"'{path}' did not show");
    public Play UntilGone(string path, double seconds = 20) => Until(() => !Shown(path), seconds, $"'{path}' did not go");

    public Play Until(Func<bool> test, double seconds = 20, string otherwise = "it did not come to pass")
    {
        for (var left = (int)(seconds * 60); left > 0; left--)
        {
            if (In(test)) return this;
            Frames(1);
        }
        throw new TimeoutException($"{otherwise} within {seconds} s.\n{Dump()}");
    }

    public string Dump() => In(() => Stage.Root.Dump());

    /// <summary>Draws the game into a PNG.</summary>
    public Play Shot(string file, float scale = 0.5f)
    {
        if (Path.GetDirectoryName(file) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        File.WriteAllBytes(file, Stage.Photograph(scale));
        return this;
    }

    public void Dispose() => ThrowErrors();

    sealed class PlayClock(DateTimeOffset start) : TimeProvider
    {
        DateTimeOffset now = start;

        public void Advance(double seconds) => now = now.AddSeconds(seconds);
        public override DateTimeOffset GetUtcNow() => now;
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
        public override long GetTimestamp() => now.Ticks;
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    }

    /// <summary>Days or hours pass at once, as if the game had been shut.</summary>
    public Play Skip(TimeSpan time)
    {
        clock.Advance(time.TotalSeconds);
        return this;
    }
}
