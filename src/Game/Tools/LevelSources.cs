using System.Globalization;
using System.Text.RegularExpressions;

namespace Peekarium;

/// <summary>Takes a mended level back into the folder that its author keeps. Only the lines of what was changed become others.</summary>
public static class LevelSources
{
    const int LeastGoals = 3;

    /// <param name="level">Its motions follow what was moved.</param>
    /// <param name="before">The level as the author opened it: what was written into the folder since then would be undone.</param>
    /// <param name="leftOut">What the page has no words for: each thing with the members of its clip.</param>
    /// <exception cref="FormatException">Says what the folder can't hold; it stays as it was.</exception>
    public static void Write(string folder, LevelFile level, LevelFile before, out string[] leftOut)
    {
        Check(folder, before);
        var page = Path.Combine(folder, "riddle.txt");
        var mended = RiddleWriter.Mend(File.ReadAllText(page), level, before, out leftOut);
        var goals = level.pages.Sum(static page => page.clipInfos.Count(static clip => clip.triggerInfo is { goalItem: true }));
        if (goals < LeastGoals) throw new FormatException($"Three stars need {LeastGoals} goals; here are {goals}.");
        Replace(page, mended);
        var rules = Path.Combine(folder, "../../../tables/PassLevelConfig.json");
        if (File.Exists(rules)) Replace(rules, Stars(File.ReadAllText(rules), Path.GetFileName(Path.TrimEndingDirectorySeparator(folder)), goals));
    }

    /// <exception cref="FormatException">The folder holds another level than this.</exception>
    public static void Check(string folder, LevelFile level)
    {
        var page = File.ReadAllText(Path.Combine(folder, "riddle.txt"));
        if (RiddleWriter.Mend(page, level, level) != page) throw new FormatException("they hold a newer level than this one. Build, start the editor again, and mend that one.");
    }

    // With fewer goals, fewer may stay open for a star.
    static string Stars(string rules, string level, int goals) =>
        new Regex($"""(?<="levelID": "{level}", "oneValue": )(\d+), "twoValue": (\d+)""").Replace(rules, rule =>
        {
            var one = Math.Min(int.Parse(rule.Groups[1].Value, CultureInfo.InvariantCulture), goals - 1);
            return $"{one}, \"twoValue\": {Math.Min(int.Parse(rule.Groups[2].Value, CultureInfo.InvariantCulture), one - 1)}";
        }, 1);

    static void Replace(string file, string text)
    {
        if (File.ReadAllText(file) == text) return;
        File.WriteAllText(file + ".new", text);
        File.Move(file + ".new", file, overwrite: true);
    }
}
