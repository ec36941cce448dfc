using System.Globalization;

namespace Peekarium.Desktop;

/// <summary>What a developer can say on the command line.</summary>
sealed record Options
{
    public string Data { get; private set; } = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Peekarium");
    public string Content { get; private set; } = Path.Combine(AppContext.BaseDirectory, Path.Exists(Path.Combine(AppContext.BaseDirectory, "content")) ? "content" : "../Resources");
    /// <summary>None: as the player left the window.</summary>
    public (int Width, int Height)? Size { get; private set; }
    public int? Seed { get; private set; }
    public DateTimeOffset? Date { get; private set; }
    public string? Host { get; private set; }
    public List<(string Name, string Value)> Set { get; } = [];
    public string? Window { get; private set; }
    public int? Lesson { get; private set; }
    public string? Picture { get; private set; }
    public bool Paths { get; private set; }
    /// <summary>The museum's second generation of staff and pets.</summary>
    public bool NewMuseum { get; private set; }
    public Tool? Tool { get; private set; }
    public string? Level { get; private set; }
    public string? Levels { get; private set; }

    public static readonly string Help = $"""
        Peekarium [option value]...
          --data FOLDER      where the game keeps its files
          --content FOLDER   the compiled content
          --size WxH         the window's size
          --seed NUMBER      makes chance repeatable
          --date YYYY-MM-DD  the day on which the game begins
          --host FILE        the host's answers
          --set NAME=VALUE   a value of Deployment.json for this run, like the address of a service
          --window NAME      opens one window of the game by its name
          --lesson NUMBER    begins one of the museum's tutorials
          --picture FILE     writes a picture of the window after a moment, then ends
          --museum new       the second generation of its staff and pets
          --log paths        says the path of whatever is pressed, and its window's file
          --tool NAME        opens a developer's tool; its files lie in the folder of --data:
        {string.Join('\n', Tool.All.Select(static tool => $"    {tool.Name,-15}{tool.Says}"))}
          --level NAME       the level that an editor begins with, like 01 or fix/01
          --levels FOLDER    content/levels: what the editor saves is written into its sources, too
        """;

    public static Options? Read(string[] args)
    {
        var options = new Options();
        for (var i = 0; i < args.Length; i += 2)
        {
            if (i + 1 < args.Length && options.Take(args[i], args[i + 1])) continue;
            Console.Error.WriteLine($"'{string.Join(' ', args[i..])}' can't be read.\n{Help}");
            return null;
        }
        return options;
    }

    bool Take(string name, string value)
    {
        switch (name)
        {
            case "--data": Data = Path.GetFullPath(value); return true;
            case "--content": Content = Path.GetFullPath(value); return true;
            case "--host": Host = Path.GetFullPath(value); return true;
            case "--set" when value.IndexOf('=') is > 0 and var at: Set.Add((value[..at], value[(at + 1)..])); return true;
            case "--window": Window = value; return true;
            case "--lesson" when int.TryParse(value, CultureInfo.InvariantCulture, out var lesson): Lesson = lesson; return true;
            case "--log" when value == "paths": return Paths = true;
            case "--museum" when value == "new": return NewMuseum = true;
            case "--picture": Picture = Path.GetFullPath(value); return true;
            case "--tool": return (Tool = Tool.Named(value)) is not null;
            case "--level": Level = value; return true;
            case "--levels": Levels = Path.GetFullPath(value); return Directory.Exists(Levels);
            case "--seed" when int.TryParse(value, CultureInfo.InvariantCulture, out var seed): Seed = seed; return true;
            case "--date" when DateTimeOffset.TryParse(value, CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal, out var date): Date = date; return true;
            case "--size" when value.Split('x') is [var wide, var high] && int.TryParse(wide, out var width) && int.TryParse(high, out var height) && width > 0 && height > 0:
                Size = (width, height);
                return true;
            default: return false;
        }
    }
}
