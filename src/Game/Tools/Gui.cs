namespace Peekarium;

/// <summary>A developer's panel. One method writes its controls down from top to bottom in each frame, and hears at once what was pressed or typed.</summary>
public sealed class Gui : Image, IStep
{
    public const float RowHeight = 48, Gap = 6, Margin = 14;

    public static readonly Color Ground = Color.Of("#2B2438"), Face = Color.Of("#4D4263"), Lit = Color.Of("#35AA9D"), Ink = Color.Of("#F3EEFA"), Faint = Color.Of("#A79DBB"),
        Warning = Color.Of("#FFCB45"), Wrong = Color.Of("#FF8B73");

    readonly Action<Gui> write;
    readonly GuiColumn whole;
    GuiColumn column;

    public Gui(string name, Action<Gui> write) : base(name)
    {
        this.write = write;
        Tint = Ground;
        column = whole = Add(new GuiColumn());
        whole.AnchoredPosition = new(Margin, -Margin);
    }

    protected override bool Solid => true;

    public void Step(float seconds)
    {
        whole.Begin(Width - 2 * Margin);
        write(this);
        whole.End();
    }

    /// <summary>How much of the panel's height is still free.</summary>
    public float Rest => Height - 2 * Margin - column.Filled;

    /// <summary>The next controls stand side by side and share the width like these numbers.</summary>
    public void Row(params ReadOnlySpan<float> shares) => column.Row(shares);

    /// <summary>Leaves a place in a row free, or a line.</summary>
    public void Skip(float height = RowHeight) => column.Place(height);

    public void Text(string text, Color? tint = null) => column.Cell(RowHeight)?.Write(text, tint ?? Ink);

    /// <summary>A text on as many lines as it needs.</summary>
    public void Paragraph(string text, Color? tint = null) => column.Paragraph(text, tint ?? Ink);

    /// <summary>True once after each press.</summary>
    public bool Button(string text, Color? face = null, Color? tint = null, float height = RowHeight) =>
        column.Cell(height) is { } cell && cell.Offer(text, face ?? Face, tint ?? Ink);

    /// <summary>Gives the state after a press.</summary>
    public bool Toggle(string text, bool on) => Button(text, on ? Lit : Face, on ? Ink : Faint) ? !on : on;

    /// <summary>A row of a list that can be chosen.</summary>
    public bool Choice(string text, bool chosen, Color? tint = null) => column.Cell(RowHeight - 8) is { } cell && cell.Offer(text, chosen ? Lit : Ground, tint ?? Ink, Align.Left);

    /// <summary>Gives what stands in the field: the value, or what is being typed over it.</summary>
    /// <param name="name">Unlike all others of the panel.</param>
    public string Field(string name, string value) => column.Field(name, value);

    public float Number(string name, float value) =>
        float.TryParse(Field(name, FormattableString.Invariant($"{value:0.###}")), System.Globalization.CultureInfo.InvariantCulture, out var typed)
            && float.IsFinite(typed) && MathF.Abs(typed - value) >= 0.0005f ? typed : value;

    /// <summary>A named text that can be typed. True when it was changed, like those that follow.</summary>
    public bool Typed(string name, ref string value)
    {
        Row(1, 3);
        Text(name, Faint);
        return Set(ref value, Field(name, value));
    }

    public bool One(string name, ref float value)
    {
        Row(2, 3, 3);
        Text(name, Faint);
        var changed = Set(ref value, Number(name, value));
        Row();
        return changed;
    }

    public bool Pair(string name, ref float x, ref float y)
    {
        Row(2, 3, 3);
        Text(name, Faint);
        return Set(ref x, Number(name + " x", x)) | Set(ref y, Number(name + " y", y));
    }

    public bool Switch(string name, ref bool on) => Set(ref on, Toggle(name, on));

    static bool Set<T>(ref T value, T now) where T : IEquatable<T>
    {
        if (value.Equals(now)) return false;
        value = now;
        return true;
    }

    /// <summary>A part of the panel with its own height, which scrolls.</summary>
    public void Scroll(float height, Action write)
    {
        var outer = column;
        if (outer.Scroll(height) is not { } inner) return;
        column = inner;
        try { write(); }
        finally
        {
            inner.End();
            column = outer;
        }
    }

    /// <summary>Whoever types stops; what was typed so far holds.</summary>
    public void LetGo()
    {
        foreach (var column in All<GuiColumn>(inactive: false)) column.LetGo();
    }
}

/// <summary>Controls one under the other. They are lent to whatever stands in their place, and only as many as are in sight.</summary>
sealed class GuiColumn : Node
{
    const int MostHeights = 1000;

    readonly List<GuiCell> cells = [];
    readonly List<GuiColumn> scrolls = [];
    readonly Dictionary<string, (TextField Field, int Pass, string Shown)> fields = [];
    readonly List<float> shares = [];
    readonly Dictionary<string, float> heights = [];
    ScrollView? view;
    float x, rowHeight;
    int next, nextScroll, nextCell, pass;

    public GuiColumn() : base("column")
    {
        (AnchorMin, AnchorMax) = (new(0, 1), new(0, 1));
        Pivot = new(0, 1);
    }

    /// <summary>The height of all rows that are full, and with the one that is being filled.</summary>
    public float Written { get; private set; }
    public float Filled => Written + (next > 0 ? rowHeight + Gui.Gap : 0);

    public void Begin(float width)
    {
        if (Width != width) heights.Clear();
        Width = width;
        (Written, x, rowHeight, next, nextScroll, nextCell) = (0, 0, 0, 0, 0, 0);
        shares.Clear();
        pass++;
    }

    public void End()
    {
        EndRow();
        Height = Written;
        for (var i = nextCell; i < cells.Count; i++) cells[i].Active = false;
        for (var i = nextScroll; i < scrolls.Count; i++) scrolls[i].view!.Active = false;
        foreach (var (field, seen, _) in fields.Values)
            if (seen != pass) field.Active = false;
    }

    public void Row(ReadOnlySpan<float> parts)
    {
        EndRow();
        shares.AddRange(parts);
    }

    void EndRow()
    {
        if (next > 0) Written += rowHeight + Gui.Gap;
        (x, rowHeight, next) = (0, 0, 0);
        shares.Clear();
    }

    /// <summary>The upper left corner and the size of the next control.</summary>
    public (Vector2 At, Vector2 Size) Place(float height)
    {
        if (next >= Math.Max(shares.Count, 1)) EndRow();
        var width = shares.Count == 0 ? Width : (Width - Gui.Gap * (shares.Count - 1)) * shares[next] / shares.Sum();
        var at = new Vector2(x, -Written);
        x += width + Gui.Gap;
        rowHeight = Math.Max(rowHeight, height);
        next++;
        return (at, new(width, height));
    }

    bool Seen(float y, float height) => view is null || (-y + height >= Y && -y <= Y + view.Height);

    public GuiCell? Cell(float height)
    {
        var (at, size) = Place(height);
        if (!Seen(at.Y, height)) return null;
        if (nextCell == cells.Count) cells.Add(Add(new GuiCell()));
        var cell = cells[nextCell++];
        (cell.AnchoredPosition, cell.SizeDelta, cell.Active) = (at, size, true);
        return cell;
    }

    public void Paragraph(string text, Color tint)
    {
        // Measured once: a log has many lines, and most of them are out of sight.
        if (!heights.TryGetValue(text, out var height))
        {
            if (heights.Count > MostHeights) heights.Clear();
            if (nextCell == cells.Count) cells.Add(Add(new GuiCell()));
            heights[text] = height = cells[nextCell].Needs(text, Width);
        }
        Cell(height)?.Write(text, tint, wraps: true);
    }

    public string Field(string name, string value)
    {
        var (at, size) = Place(Gui.RowHeight);
        if (!fields.TryGetValue(name, out var known))
            known.Field = Add(new TextField(name) { AnchorMin = new(0, 1), AnchorMax = new(0, 1), Pivot = new(0, 1), Margin = 10, Label = { FontSize = 26 } });
        var field = known.Field;
        (field.AnchoredPosition, field.SizeDelta, field.Active) = (at, size, true);
        // The last letters may have come together with the end of the writing.
        if (!field.Focused && (known.Shown is null || known.Shown == field.Text)) field.Text = value;
        fields[name] = (field, pass, field.Text);
        return field.Text;
    }

    public void LetGo()
    {
        foreach (var (name, (field, seen, _)) in fields.ToArray())
        {
            field.Blur();
            fields[name] = (field, seen, field.Text);
        }
    }

    public GuiColumn? Scroll(float height)
    {
        var (at, size) = Place(height);
        if (nextScroll == scrolls.Count)
        {
            var made = new GuiColumn();
            made.view = Add(new ScrollView("scroll") { AnchorMin = new(0, 1), AnchorMax = new(0, 1), Pivot = new(0, 1), Content = made, Elastic = false });
            scrolls.Add(made);
        }
        var inner = scrolls[nextScroll++];
        (inner.view!.AnchoredPosition, inner.view.SizeDelta, inner.view.Active) = (at, size, true);
        inner.Begin(size.X);
        return inner;
    }
}

/// <summary>One control: a text that may be pressed.</summary>
sealed class GuiCell : Image, IPress, IClick
{
    const float Smallest = 15;

    readonly Label label;
    string? held, pressed;
    Color face;

    public GuiCell() : base("cell")
    {
        (AnchorMin, AnchorMax) = (new(0, 1), new(0, 1));
        (Pivot, Corner) = (new(0, 1), 8);
        label = Add(new Label("text") { FontSize = 26, Tags = false });
        label.Stretch(10, 0, 10);
    }

    public void Write(string text, Color tint, bool wraps = false)
    {
        Look(text, tint, Color.Clear, Align.Left, hits: false);
        (label.Wraps, label.SmallestSize, pressed) = (wraps, wraps ? 0 : Smallest, null);
    }

    public float Needs(string text, float width)
    {
        (label.Text, label.Wraps, label.SmallestSize, SizeDelta) = (text, true, 0, new(width, Height));
        return label.Preferred.Y;
    }

    /// <summary>A button; true when this very text was pressed.</summary>
    public bool Offer(string text, Color face, Color tint, Align align = Align.Center)
    {
        Look(text, tint, held == text ? Color.Mix(face, Color.White, 0.3f) : face, align, hits: true);
        (label.Wraps, label.SmallestSize) = (false, Smallest);
        var was = pressed == text;
        pressed = null;
        return was;
    }

    // What stays the same isn't set: nothing is drawn again then.
    void Look(string text, Color tint, Color face, Align align, bool hits)
    {
        if (Hits != hits) Hits = hits;
        (label.Text, label.Tint, label.Align, Tint, this.face) = (text, tint, align, face, face);
        if (Name != text) Name = text;
    }

    protected override bool Draws => face.A > 0;

    public void PointerDown(Pointer p) => held = label.Text;
    public void PointerUp(Pointer p) => held = null;
    public void PointerClick(Pointer p) => pressed = label.Text;
}
