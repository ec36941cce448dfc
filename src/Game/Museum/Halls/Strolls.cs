namespace Peekarium;

/// <summary>How somebody strolls through a hall.</summary>
/// <param name="Speed">Units a second.</param>
/// <param name="Pace">How fast the figure moves its legs.</param>
public sealed record Stroll(string Figure, float Speed, float Pace)
{
    public string Walk { get; init; } = "walk";
    public string Rest { get; init; } = "idle";
    public float RestSeconds { get; init; } = 3;
    /// <summary>How large he is beside others.</summary>
    public float Size { get; init; } = 1;
    /// <summary>Units a second by which he moves on at the table.</summary>
    public float Drift { get; init; }

    /// <summary>At some pace of a walker.</summary>
    public static Stroll AtEase(string figure)
    {
        const int Slowest = 90, Fastest = 150, Usual = 120;
        var speed = Stage.Now.Random.Next(Slowest, Fastest);
        return new(figure, speed, speed / (float)Usual);
    }
}

/// <summary>Somebody of the house who strolls through a hall, with a stop at a table.</summary>
public sealed class Stroller(string name) : Passer(name)
{
    Stroll how = null!;

    /// <summary>Who it is now, while he is out.</summary>
    public int Who { get; private set; }

    public void Go(int who, Stroll how, Node line, (float Start, float Stop, float End) path)
    {
        (Who, this.how) = (who, how);
        Figure.Figure = how.Figure;
        Scale = new(how.Size, how.Size, 1);
        SetOut(line, path, how.Speed);
    }

    protected override float RestSeconds => how.RestSeconds;
    protected override float Drift => how.Drift;
    protected override void Walk() => Figure.Play(how.Walk, how.Pace);
    protected override void Rest() => Figure.Play(how.Rest);
}

/// <summary>Sends those who live in the museum through its halls. Each hall has its turn before any has a second, and so has each of them.</summary>
/// <param name="name">What they are called in the scene.</param>
/// <param name="interval">The seconds from one to the next, at most.</param>
/// <param name="all">Who may go now.</param>
/// <param name="how">How this one does it.</param>
sealed class Strolls(string name, float interval, Func<IReadOnlyCollection<int>> all, Func<int, Stroll> how)
{
    readonly Dictionary<FloorVisitorDisplay, Stroller> strollers = [];
    readonly HashSet<FloorVisitorDisplay> usedFloors = [];
    readonly HashSet<int> used = [];
    float wait;

    public void Step(float seconds, IReadOnlyCollection<FloorVisitorDisplay> floors)
    {
        foreach (var stroller in strollers.Values) stroller.TimeGo(seconds);
        if ((wait -= seconds) > 0) return;
        wait = interval * Stage.Now.Random.NextSingle();
        Send(floors);
    }

    void Send(IReadOnlyCollection<FloorVisitorDisplay> floors)
    {
        if (Next(floors, usedFloors, floor => strollers.GetValueOrDefault(floor) is { Out: true }) is not [var floor]) return;
        if (Next(all(), used, id => strollers.Values.Any(stroller => stroller.Out && stroller.Who == id)) is not [var who]) return;
        if (!strollers.TryGetValue(floor, out var stroller) || stroller.Destroyed) strollers[floor] = stroller = Stage.Now.Spawn(new Stroller(name));
        usedFloors.Add(floor);
        if (floor.Send(stroller, who, how(who))) used.Add(who);
    }

    // One of those whose turn it is, if any.
    static T[] Next<T>(IReadOnlyCollection<T> all, HashSet<T> used, Func<T, bool> isOut)
    {
        if (all.All(used.Contains)) used.Clear();
        T[] free = [.. all.Where(one => !used.Contains(one) && !isOut(one))];
        return free is [] ? free : [free[Stage.Now.Random.Next(free.Length)]];
    }
}
