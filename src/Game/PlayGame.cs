namespace Peekarium;

public sealed partial class Play
{
    Game? game;

    public PlayHost Host { get; } = new();

    /// <summary>The game of a new player, up to its menu.</summary>
    public static Play Fresh(StageSetup? setup = null) => new Play(setup).Start();

    /// <summary>The game of a player who needs no tutorial, and has today's gift.</summary>
    /// <param name="first">Said before there is a game.</param>
    public static Play Taught(StageSetup? setup = null, Action? first = null)
    {
        var play = new Play(setup);
        if (first is not null) play.In(first);
        play.In(static () =>
        {
            foreach (var tutorial in (ReadOnlySpan<int>)[Lesson.Menu, Lesson.FirstRiddleWhole, Lesson.SecondRiddle]) SystemDefine.WriteTutorial(tutorial);
            CheckInUtils.SaveCurrentDay();
        });
        return play.Start();
    }

    /// <summary>A developer's tool on its own screen.</summary>
    public static Play Tool(string name, string? level = null, StageSetup? setup = null, string? levels = null)
    {
        var tool = Peekarium.Tool.Named(name)!;
        var play = new Play((setup ?? new()) with { Screen = tool.Screen ?? new(1080, 1920) });
        play.game = new Game(play.Stage, play.Host);
        play.game.OpenTool(tool, new(level, levels));
        return play.Frames(2);
    }

    public Play Start()
    {
        game = new Game(Stage, Host);
        Frames(1);
        game.StartGame("0#0");
        return Frames(1);
    }

    /// <summary>The player owns all that riddles can give: none of them stops to show it.</summary>
    public Play Collected()
    {
        In(static () => ConfigurationManager.I.webMuseumThingsInfos.infos.ForEach(static thing => thing.unlock = true));
        return this;
    }

    /// <summary>Opens a window alone, in a known state.</summary>
    public Play Open(WindowID id, BaseWindowContextData? context = null)
    {
        In(() => UICenterMasterManager.I.ShowWindow(id, new ShowWindowData { contextData = context }));
        return Frames(1);
    }

    /// <summary>What a label says.</summary>
    public string Text(string path) => In(() => ((Label)Get(path)).Text);
}
