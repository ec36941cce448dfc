using System.Text.RegularExpressions;

namespace Peekarium;

/// <summary>The last lines of the log, the newest first, in a developer's panel.</summary>
public sealed partial class LogPanel : Node
{
    const int Most = 200;

    readonly List<(LogKind Kind, string Text)> said = [];

    LogPanel() : base(nameof(LogPanel)) => Engine.Stage.Now.Logged += Hear;

    /// <summary>That of a tool; it hears as long as the tool stands.</summary>
    public static LogPanel Of(Node tool) => tool.Find<LogPanel>(nameof(LogPanel)) ?? tool.Add(new LogPanel());

    protected override void OnDestroy() => Engine.Stage.Now.Logged -= Hear;

    [GeneratedRegex("</?color[^>]*>")]
    private static partial Regex Colours();

    /// <summary>A line without the colours that the log gives it.</summary>
    public static string Plain(string text) => Colours().Replace(text, "");

    void Hear(LogKind kind, string text, string stack)
    {
        said.Add((kind, Plain(text)));
        if (said.Count > Most) said.RemoveAt(0);
    }

    /// <summary>Fills the rest of the panel.</summary>
    public void Write(Gui gui)
    {
        gui.Row();
        gui.Scroll(gui.Rest, () =>
        {
            for (var i = said.Count - 1; i >= 0; i--)
                gui.Paragraph(said[i].Text, said[i].Kind switch { LogKind.Log => Gui.Faint, LogKind.Warning => Gui.Warning, _ => Gui.Wrong });
        });
    }
}
