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
