/*
 * Lays out the level editor with the scene in the middle, commands and the clip list on the left,
 * and the chosen clip's fields on the right. Both panels are written anew in each frame from the
 * editor's state, and changes go straight into the clip's record, after which Show brings them to
 * the scene. Step keeps the selection frame and the phone's outline in line with the editor, while
 * wheel and drag move the view by changing the editor's own scale and position.
 */
namespace Peekarium;

/// <summary>A level editor on its own screen: the phone's stands in the middle, where triggers expect it, with a panel on each side.</summary>
public sealed class EditorScreen : Image, IStep, IWheel, IDrag, IClick
{
    /// <summary>Room for the phone's screen and two panels.</summary>
    public static readonly Vector2 Wide = new(2400, 1920);

    /// <summary>
    /// The width of each panel: of 2400, two of them leave the phone's 1080.
    /// </summary>
    const float Side = 660;

    static readonly Vector2 phone = new(1080, 1920);

    readonly ClipEditor editor;
    readonly ClipFrame frame;
    /// <summary>What a phone shows of the picture.</summary>
    readonly Outline seen;
    readonly Gui fields;
    readonly RecordTree behaviour = new();
    readonly LogPanel log;
    /// <summary>
    /// Kept here because the panel is written anew in each frame and has to be given the text
    /// again.
    /// </summary>
    string search = "";

    public EditorScreen(ClipEditor editor) : base(nameof(EditorScreen))
    {
        this.editor = editor;
        Stretch();
        Tint = Color.Of("#1D1826");
        Children =
        [
            View = new ScrollView("Scroll View") { Size = phone, Content = editor, Elastic = false, Enabled = false },
            Blink = new EyeBlink("blinkImg") { Active = false },
            seen = new Outline("phone", Color.White.Fade(0.5f)),
            frame = new ClipFrame(editor),
            new Gui("commands", WriteCommands) { AnchorMin = new(0, 0), AnchorMax = new(0, 1), Pivot = new(0, 0.5f), SizeDelta = new(Side, 0) },
            fields = new Gui("fields", WriteFields) { AnchorMin = new(1, 0), AnchorMax = new(1, 1), Pivot = new(1, 0.5f), SizeDelta = new(Side, 0) },
        ];
        Blink.Stretch(left: Side, right: Side);
        // The fields are found by name and serve one clip after another. One that still had the
        // focus would keep its text and write it into the next clip, so typing has to end when the
        // choice changes.
        editor.Choosing = fields.LetGo;
        log = LogPanel.Of(this);
    }

    public ScrollView View { get; }
    public EyeBlink Blink { get; }

    public void Step(float seconds)
    {
        // The chosen clip may be gone from the scene by now, hence the question whether it is
        // alive.
        frame.Active = editor.Edits && editor.Chosen.Alive();
        (seen.Active, seen.Size, seen.AnchoredPosition) = (editor.Edits, phone * editor.Scale.X, editor.AnchoredPosition);
    }

    /// <summary>Comes nearer to what lies under the mouse, or goes back.</summary>
    public bool Wheel(Vector2 turn)
    {
        if (!editor.Edits) return false;
        var mouse = Stage!.Pointers.Position;
        // The point under the mouse is read before the scale changes; the shift afterwards brings
        // that same point back under the mouse. One step of the wheel multiplies by 1.15, and the
        // scale stays from 0.2 to 4.
        var at = editor.ScreenToLocal(mouse);
        editor.Scale = new(Math.Clamp(editor.Scale.X * MathF.Pow(1.15f, turn.Y), 0.2f, 4));
        editor.AnchoredPosition += mouse - editor.LocalToScreen(at);
        return true;
    }

    public bool Takes(Pointer p) => editor.Edits;
    /// <summary>
    /// Makes up for the way the pointer went before the drag was recognised, so the view doesn't
    /// lag behind it.
    /// </summary>
    public void BeginDrag(Pointer p) => editor.AnchoredPosition += p.Position - p.Start;
    public void Drag(Pointer p)
    {
        // A move that began at the press point is already contained in what BeginDrag added;
        // counting it again would make the view jump.
        if (p.Position - p.Delta != p.Start) editor.AnchoredPosition += p.Delta;
    }

    public void EndDrag(Pointer p) { }
    public void PointerClick(Pointer p) => editor.Choose(null);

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
        // Leaves 300 of the free height for the log below.
        gui.Scroll(gui.Rest - 300, () =>
        {
            // Of several pages the one that is seen; a search looks through all.
            foreach (var clip in search.Length > 0 ? editor.EditClips : editor.Page?.All<EditClip>(inactive: true) ?? [])
            {
                // The search runs over this whole line, so a number finds clips by their id as
                // well.
                var text = $"{clip.id,4}  {new string(' ', 3 * Depth(clip))}{clip.Name}";
                if (search.Length > 0 && !text.Contains(search, StringComparison.OrdinalIgnoreCase)) continue;
                // Being a goal outweighs being hidden: a hidden goal still gets the warning
                // colour.
                var goal = clip.info.triggerInfo is { goalItem: true };
                if (gui.Choice(text, clip == editor.Chosen, goal ? Gui.Warning : clip.info.enable ? null : Gui.Faint)) editor.Choose(clip);
            }
        });
        log.Write(gui);
    }

    /// <summary>
    /// Counts the clips beneath this one up to the first parent that is no clip: 0 for a clip right
    /// on a layer, 2 for one on a clip on a clip.
    /// </summary>
    static int Depth(EditClip clip) => clip.Parent is EditClip parent ? Depth(parent) + 1 : 0;

    void WriteFields(Gui gui)
    {
        if (!editor.Edits || editor.Chosen is not { } clip)
        {
            if (!editor.Edits) return;
            gui.Paragraph("Press a clip to choose it, press it again to reach what lies beneath. Drag it to move it; the round handles turn it and size it. The wheel comes nearer, a drag beside the clips moves the view.", Gui.Faint);
            editor.WriteScene(gui);
            return;
        }
        var info = clip.info;
        gui.Row(1, 1, 1, 1);
        var order = clip.SiblingIndex;
        if (gui.Button("to back")) editor.Order(clip, 0);
        if (gui.Button("back")) editor.Order(clip, order - 1);
        if (gui.Button("front")) editor.Order(clip, order + 1);
        if (gui.Button("to front")) editor.Order(clip, int.MaxValue);
        gui.Row(1, 1);
        if (gui.Button("copy")) editor.Duplicate(clip);
        if (gui.Button("remove clip"))
        {
            // Ends this frame's writing here, so that the fields below don't go on with a clip
            // just handed to Remove.
            editor.Remove(clip);
            return;
        }

        gui.Scroll(gui.Rest, () =>
        {
            var changed = gui.Typed("clipName", ref info.clipName);
            // Typed compares the old text with the new one and can't do that on null. The record
            // keeps its null until something is typed.
            var own = info.objName ?? "";
            if (gui.Typed("objName", ref own)) (info.objName, changed) = (own, true);
            // Must stay |= and not become ||, which would skip the later controls once something
            // had changed, and they would vanish for that frame.
            changed |= gui.Pair("place", ref info.dx, ref info.dy);
            changed |= gui.Pair("size", ref info.width, ref info.height);
            changed |= gui.Pair("pivot", ref info.pivot.X, ref info.pivot.Y);
            changed |= gui.Pair("scale", ref info.startScale.X, ref info.startScale.Y);
            changed |= gui.One("turned", ref info.startRotate.Z);
            var tint = $"{info.startColor}";
            // A colour that can't be read yet, as while typing, leaves the record as it was.
            if (gui.Typed("colour", ref tint) && Color.TryParse(tint, out var color)) (info.startColor, changed) = (color, true);
            gui.Row(1, 1, 1);
            changed |= gui.Switch("shown", ref info.enable);
            changed |= gui.Switch("takes taps", ref info.rayTar);
            changed |= gui.Switch("mask", ref info.Mask);
            // A clip that lies on no other shows 0. The layer is the parent's place among its
            // siblings less one, so place 1 reads as layer 0.
            float on = clip.Parent is EditClip parent ? parent.id : 0, layer = clip.Parent!.SiblingIndex - 1;
            if (gui.One("lies on", ref on)) editor.PutOn(clip, (int)on);
            if (clip.Parent is not EditClip && gui.One("layer", ref layer)) editor.ToLayer(clip, (int)layer);
            // Once, after the fields above have written to the record, since Show takes the looks
            // from there.
            if (changed) clip.Show();

            behaviour.Write(gui, info);
        });
    }
}
