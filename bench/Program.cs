using System.Diagnostics;
using Peekarium.Bench;

// "quick" looks whether all of it still runs.
Table.Quick = args.Contains("quick");
args = [.. args.Where(static arg => arg != "quick")];
Console.WriteLine($"{"",-34}{"median",9}{"95 %",9}");
foreach (var run in (Action[])[Frames.Run, Triggers.Run, Levels.Run, Duels.Run, Puzzles.Run, Museum.Run, Cases.Run, Wide.Run])
    if (args is [] || args.Contains(run.Method.DeclaringType!.Name)) run();

/// <summary>The rows that the program prints, in milliseconds.</summary>
static class Table
{
    public static bool Quick { get; set; }

    public static double Row(string name, int runs, Action run) => Print(name, Measure(runs, run)[0]);

    /// <summary>Two things in turns, so that both meet the same machine.</summary>
    public static (double First, double Second) Rows(string first, string second, int runs, Action one, Action other)
    {
        var times = Measure(runs, one, other);
        return (Print(first, times[0]), Print(second, times[1]));
    }

    static double[][] Measure(int runs, params Action[] all)
    {
        if (Quick) runs = Math.Min(runs, 3);
        for (var i = 0; i < runs / 5 + 1; i++)
            foreach (var run in all) run();
        double[][] times = [.. all.Select(_ => new double[runs])];
        for (var i = 0; i < runs; i++)
        {
            for (var n = 0; n < all.Length; n++)
            {
                var start = Stopwatch.GetTimestamp();
                all[n]();
                times[n][i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
        }
        return times;
    }

    static double Print(string name, double[] times)
    {
        Array.Sort(times);
        Console.WriteLine($"{name,-34}{times[times.Length / 2],9:0.00}{times[times.Length * 95 / 100],9:0.00}");
        return times[times.Length / 2];
    }
}
