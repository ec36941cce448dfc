namespace Peekarium;

/// <summary>A scene that only the developer's options open.</summary>
/// <param name="Says">What it is for.</param>
public sealed record Tool(string Name, string Says, Func<ToolOptions, Node> Open)
{
    /// <summary>The screen's size, where it is not a phone's.</summary>
    public Vector2? Screen { get; init; }

    /// <summary>Lies over the running game instead of standing alone.</summary>
    public bool OverGame { get; init; }

    public static readonly IReadOnlyList<Tool> All =
    [
        new("editor", "riddles and pictures to mend: pages, clips, triggers, and the scene to play", Editor(static options => new CenterManager_Trigger_pages { Levels = options.Levels })) { Screen = EditorScreen.Wide },
        new("page-editor", "the editor for scenes of one page", Editor(static _ => new CenterManager_Trigger())) { Screen = EditorScreen.Wide },
        new("room-editor", "the editor for scenes of several rooms", Editor(static _ => new CenterManager_Trigger1())) { Screen = EditorScreen.Wide },
        new("first-editor", "pictures that only move", Editor(static _ => new CenterManager())) { Screen = EditorScreen.Wide },
        new("overlay", "frames, log, memory and machine, over the running game", static _ => new PerformanceSystem()) { OverGame = true },
        new("fps", "the frames in a second, over the running game", static _ => new ShowFPS()) { OverGame = true },
        new("references", "which cards' pictures the running game keeps", static _ => new ShowReference()) { OverGame = true },
        new("bench", "small experiments with the engine", static _ => new Test()),
        new("account", "the key-value store and large numbers", static _ => new Test_Account()),
        new("effects", "stars, coins and snow at the press of a button", static _ => new EffectScene()),
        new("clouds", "clouds at the end of a list", static _ => new CloudScene()),
        new("cases", "the list of mystery cases by itself", static _ => new HomeList()),
        new("duels", "plays all pictures of the duels by itself, and keeps a photograph of each", static _ => new DuelPrints()) { OverGame = true },
        new("more-games", "a page of films about other games", static _ => new MoreGameRect()),
        new("tip-dialog", "what a mystery case asks when there are no magnifiers", static _ => new GetTipDialog(static () => { }, static () => { })),
        new("exit-dialog", "what a mystery case asks before it is left", static _ => new ExitDialog(static () => { })),
        new("remind", "a hand that points at something", static _ => new RemindScene()),
        new("tiles", "a picture whose tiles are swapped", static _ => new ImageCreater()),
    ];

    public static Tool? Named(string? name) => All.FirstOrDefault(tool => tool.Name == name);

    static Func<ToolOptions, Node> Editor(Func<ToolOptions, ClipEditor> make) => options =>
    {
        var editor = make(options);
        if (options.Level is { } level) (editor.gameType, editor.ConfigName) = level.StartsWith("fix/", StringComparison.Ordinal) ? (11, level[4..]) : (1, level);
        return new EditorScreen(editor);
    };
}

/// <param name="Level">The level that an editor begins with, like "01" or "fix/01".</param>
/// <param name="Levels">The folder in which authors keep the levels, where the editor is to write there.</param>
public sealed record ToolOptions(string? Level = null, string? Levels = null);
