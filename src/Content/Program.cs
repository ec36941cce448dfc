using System.Diagnostics;

namespace Peekarium.Content;

static class Program
{
    /// <summary>Makes the game's content: the repository's folder, then the folder for what is made.</summary>
    static int Main(string[] args)
    {
        var watch = Stopwatch.StartNew();
        var sources = new Sources(Path.GetFullPath(args[0]));
        Job[] jobs;
        try
        {
            jobs =
            [
                .. Texts.Jobs(sources), .. Pictures.Jobs(sources), .. Sounds.Jobs(sources), .. Tables.Jobs(sources),
                .. Levels.Jobs(sources), .. Figures.Jobs(sources), .. PictureLevels.Jobs(sources), .. Cases.Jobs(sources), .. Stickers.Jobs(sources), NamesInCode.Job(sources),
            ];
        }
        catch (SourceException e)
        {
            Console.WriteLine(e.Message);
            return 1;
        }
        var errors = new Workshop(Path.GetFullPath(args[1])).Run(jobs);
        // A mistake in one file is often felt in many.
        foreach (var same in errors.Distinct().Order(StringComparer.Ordinal).GroupBy(static error => error[error.IndexOf(": error", StringComparison.Ordinal)..]))
            Console.WriteLine(same.Count() == 1 ? same.First() : $"{same.First()} {same.Count() - 1} more files have the same.");
        Console.WriteLine($"Content: {watch.Elapsed.TotalSeconds:0.00} s");
        return errors.Count > 0 ? 1 : 0;
    }
}
