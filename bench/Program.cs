using Peekarium.Bench;

Console.WriteLine($"{"",-34}{"median",9}{"95 %",9}");
Frames.Run();
Triggers.Run();

/// <summary>The rows that the program prints, in milliseconds.</summary>
static class Table
{
    public static double Row(string name, int runs, Action run)
    {
        for (var i = 0; i < runs / 5 + 1; i++) run();
        var times = new double[runs];
        for (var i = 0; i < runs; i++)
        {
            var start = System.Diagnostics.Stopwatch.GetTimestamp();
            run();
            times[i] = System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        Console.WriteLine($"{name,-34}{times[runs / 2],9:0.00}{times[runs * 95 / 100],9:0.00}");
        return times[runs / 2];
    }
}
