namespace Peekarium;

/// <summary>A level editor on its own screen: the phone's stands in the middle, where triggers expect it, with a panel on each side.</summary>
public sealed class EditorScreen : Image, IStep
{
    /// <summary>Room for the phone's screen and two panels.</summary>
    public static readonly Vector2 Wide = new(2400, 1920);

    const float Side = 660;

    static readonly Vector2 phone = new(1080, 1920);

    readonly ClipEditor editor;
    readonly ClipFrame frame;
    /// <summary>What a phone shows of the picture.</summary>
    readonly Outline seen;
    readonly Gui fields;
    readonly RecordTree behaviour = new();
    readonly LogPanel log;
    string search = "";

    public EditorScreen(ClipEditor editor) : base(nameof(EditorScreen))
    {
        this.editor = editor;
        Stretch();
        Tint = Color.Of("#1D1826");
        Children =
        [
            View = new ScrollView("Scroll View") { Size = phone, Content = editor, Elastic = false, Horizontal = true },
            Blink = new EyeBlink("blinkImg") { Active = false },
            seen = new Outline("phone", Color.White.Fade(0.5f)),
            frame = new ClipFrame(editor),
            new Gui("commands", WriteCommands) { AnchorMin = new(0, 0), AnchorMax = new(0, 1), Pivot = new(0, 0.5f), SizeDelta = new(Side, 0) },
            fields = new Gui("fields", WriteFields) { AnchorMin = new(1, 0), AnchorMax = new(1, 1), Pivot = new(1, 0.5f), SizeDelta = new(Side, 0) },
        ];
        Blink.Stretch(left: Side, right: Side);
        editor.Choosing = fields.LetGo;
        log = LogPanel.Of(this);
    }

    public ScrollView View { get; }
    public EyeBlink Blink { get; }

    public void Step(float seconds)
    {
        frame.Active = editor.Edits && editor.Chosen.Alive();
        (seen.Active, seen.Size) = (editor.Edits, phone * editor.Scale.X);
    }

    void WriteCommands(Gui gui)
    {
        editor.Write(gui);
        if (!editor.Edits)
        {
            log.Write(gui);
            return;
        }
        gui.Row(1, 2);
        gui.Text($"{editor.EditClips.Count()} clips", Gui.Faint);
        search = gui.Field("search", search);
        gui.Scroll(gui.Rest - 300, () =>
        {
            foreach (var clip in editor.EditClips)
            {
                var text = $"{clip.id,4}  {new string(' ', 3 * Depth(clip))}{clip.Name}";
                if (search.Length > 0 && !text.Contains(search, StringComparison.OrdinalIgnoreCase)) continue;
                var goal = clip.info.triggerInfo is { goalItem: true };
                if (gui.Choice(text, clip == editor.Chosen, goal ? Gui.Warning : clip.info.enable ? null : Gui.Faint)) editor.Choose(clip);
            }
        });
        log.Write(gui);
    }

    static int Depth(EditClip clip) => clip.Parent is EditClip parent ? Depth(parent) + 1 : 0;

    void WriteFields(Gui gui)
    {
        if (!editor.Edits || editor.Chosen is not { } clip)
        {
            gui.Paragraph(editor.Edits ? "Press a clip to choose it, press it again to reach what lies beneath. Drag it to move it; the round handles turn it and size it." : "", Gui.Faint);
            return;
        }
        var info = clip.info;
        gui.Row(1, 1, 1, 1);
        var order = clip.SiblingIndex;
        if (gui.Button("to back")) editor.Order(clip, 0);
        if (gui.Button("back")) editor.Order(clip, order - 1);
        if (gui.Button("front")) editor.Order(clip, order + 1);
        if (gui.Button("to front")) editor.Order(clip, int.MaxValue);

        gui.Scroll(gui.Rest, () =>
        {
            var changed = Typed(gui, "clipName", ref info.clipName);
            var own = info.objName ?? "";
            if (Typed(gui, "objName", ref own)) (info.objName, changed) = (own, true);
            changed |= Pair(gui, "place", ref info.dx, ref info.dy);
            changed |= Pair(gui, "size", ref info.width, ref info.height);
            changed |= Pair(gui, "pivot", ref info.pivot.X, ref info.pivot.Y);
            changed |= Pair(gui, "scale", ref info.startScale.X, ref info.startScale.Y);
            changed |= One(gui, "turned", ref info.startRotate.Z);
            var tint = $"{info.startColor}";
            if (Typed(gui, "colour", ref tint) && Color.TryParse(tint, out var color)) (info.startColor, changed) = (color, true);
            gui.Row(1, 1, 1);
            changed |= Switch(gui, "shown", ref info.enable);
            changed |= Switch(gui, "takes taps", ref info.rayTar);
            changed |= Switch(gui, "mask", ref info.Mask);
            if (clip.Parent is not EditClip)
            {
                var layer = (float)clip.Parent!.SiblingIndex - 1;
                if (One(gui, "layer", ref layer)) editor.ToLayer(clip, (int)layer);
            }
            if (changed) clip.Show();

            behaviour.Write(gui, info);
        });
    }

    static bool Typed(Gui gui, string name, ref string value)
    {
        gui.Row(1, 3);
        gui.Text(name, Gui.Faint);
        var typed = gui.Field(name, value);
        if (typed == value) return false;
        value = typed;
        return true;
    }

    static bool Pair(Gui gui, string name, ref float x, ref float y)
    {
        gui.Row(2, 3, 3);
        gui.Text(name, Gui.Faint);
        var (newX, newY) = (gui.Number(name + " x", x), gui.Number(name + " y", y));
        if (newX == x && newY == y) return false;
        (x, y) = (newX, newY);
        return true;
    }

    static bool One(Gui gui, string name, ref float value)
    {
        gui.Row(2, 3, 3);
        gui.Text(name, Gui.Faint);
        var typed = gui.Number(name, value);
        if (typed == value) return false;
        value = typed;
        return true;
    }

    static bool Switch(Gui gui, string name, ref bool on)
    {
        var now = gui.Toggle(name, on);
        if (now == on) return false;
        on = now;
        return true;
    }
}
