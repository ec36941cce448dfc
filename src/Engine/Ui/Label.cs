namespace Peekarium.Engine;

public enum Align { Left, Center, Right }
public enum VerticalAlign { Top, Middle, Bottom }

/// <summary>Body for all that is read; headings are drawn in the game's own rounded letters where it has the signs.</summary>
public enum TextLook { Body, Bold, Heading }

/// <summary>What follows the text: nothing, the label's height at its own width, or its width and height.</summary>
public enum Grow { None, Height, Both }

/// <summary>A laid-out line: where it begins in the text without its tags, and where it stands from the label's upper left corner.</summary>
public readonly record struct TextLine(int First, int Length, float Left, float Top, float Width, float Height);

/// <summary>A text. <see cref="Key"/> names a text in the player's language and follows it; setting <see cref="Text"/> clears the key.</summary>
/// <remarks>Understands <c>&lt;color=green&gt;</c>, <c>&lt;color=#RRGGBB&gt;</c> and <c>&lt;size=40&gt;</c>, nested as well. A label without a width writes on one line round its place.</remarks>
public class Label : Node
{
    public static readonly Color Ink = Color.Of("#4A2B3A");

    readonly List<TextLine> lines = [];
    readonly List<(SKTextBlob Blob, Color? Tint, float Pen)> blobs = [];
    string? text = "", key;
    ShapedText? shaped;
    Vector2 laidSize;
    float laidScale = 1;
    bool laid;
    SKPaint? fill, stroke;

    public Label(string name, string? key = null) : base(name) => Key = key;

    public string? Key
    {
        get => key;
        set
        {
            if (value is null && key is null) return;
            (key, text) = (value, value is null ? "" : null);
            Reshape();
        }
    }

    public string Text
    {
        get => text ??= Home.Translate(key!);
        set
        {
            if (key is null && text == value) return;
            (key, text) = (null, value ?? "");
            Reshape();
        }
    }

    public Color Tint { get; set { if (Set(ref field, value)) Changed(); } } = Ink;
    public float FontSize { get; set { if (Set(ref field, value)) Reshape(); } } = 40;
    public TextLook Look { get; set { if (Set(ref field, value)) Reshape(); } }

    /// <summary>The width of a line round each letter; 0 for none.</summary>
    public float Outline { get; set { if (Set(ref field, value)) Changed(); } }
    public Color OutlineTint { get; set { if (Set(ref field, value)) Changed(); } } = Ink;

    public Align Align { get; set { if (Set(ref field, value)) Relay(); } } = Align.Center;
    public VerticalAlign VerticalAlign { get; set { if (Set(ref field, value)) Relay(); } } = VerticalAlign.Middle;
    public bool Wraps { get; set { if (Set(ref field, value)) Relay(); } } = true;
    public float LineSpacing { get; set { if (Set(ref field, value)) Relay(); } } = 1;

    /// <summary>Where it is set, a text that does not fit shrinks down to this size.</summary>
    public float SmallestSize { get; set { if (Set(ref field, value)) Relay(); } }
    public Grow Grows { get; set { if (Set(ref field, value)) Relay(); } }

    /// <summary>The width at which a text that grows both ways begins to wrap; 0 for none.</summary>
    public float Widest { get; set { if (Set(ref field, value)) Relay(); } }

    /// <summary>Off for what players write themselves.</summary>
    public bool Tags { get; set { if (Set(ref field, value)) Reshape(); } } = true;

    /// <summary>What the text needs now, before any frame: the width of its longest line unwrapped, the height at the label's width.</summary>
    public Vector2 Preferred => new(Measure(float.PositiveInfinity).X, Measure(WrapWidth(Width)).Y);

    public IReadOnlyList<TextLine> Lines
    {
        get
        {
            Lay();
            return lines;
        }
    }

    /// <summary>The text as it stands in the lines: without its tags.</summary>
    public string Plain => Shaped.Text;

    /// <summary>Where a caret before a sign of <see cref="Plain"/> stands: its upper end from the label's upper left corner, and its height.</summary>
    public (Vector2 Top, float Height) Caret(int at)
    {
        Lay();
        var i = lines.FindLastIndex(line => line.First <= at);
        var line = lines[Math.Max(i, 0)];
        var end = i + 1 < lines.Count ? lines[i + 1].First : Plain.Length;
        if (end > line.First && Plain[end - 1] == '\n') end--;
        return (new(line.Left + Shaped.Caret(line.First, end, at) * laidScale, line.Top), line.Height);
    }

    /// <summary>The next place to either side where a caret may stand.</summary>
    public int NextCaret(int at, int by) => Shaped.Next(at, by);

    ShapedText Shaped => shaped ??= new(Text, Tags, Look, FontSize);

    static bool Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return false;
        field = value;
        return true;
    }

    /// <summary>Another language: the text is found, shaped and laid out anew.</summary>
    internal void Renew()
    {
        if (key is not null) text = null;
        Reshape();
    }

    void Reshape()
    {
        shaped = null;
        Relay();
    }

    void Relay()
    {
        laid = false;
        Changed();
        Parent?.InvalidateLayout();
        if (Grows == Grow.Both) Size = Measure(Widest > 0 ? Widest : float.PositiveInfinity);
        else if (Grows == Grow.Height) Height = Measure(WrapWidth(Width)).Y;
    }

    protected override void OnResize()
    {
        if (Grows == Grow.Height && Width != laidSize.X) Height = Measure(WrapWidth(Width)).Y;
    }

    float WrapWidth(float width) => Wraps && width > 0 ? width : float.PositiveInfinity;

    Vector2 Measure(float width)
    {
        var broken = new List<(int First, int End, float Width)>();
        Shaped.Break(width, broken);
        return Extent(broken);
    }

    Vector2 Extent(List<(int First, int End, float Width)> broken)
    {
        var size = Vector2.Zero;
        foreach (var (first, end, width) in broken)
        {
            var (up, down) = Shaped.Height(first, end);
            size = new(Math.Max(size.X, width), size.Y + (up + down) * LineSpacing);
        }
        return size;
    }

    // The largest share of the font size at which all fits and no word is cut.
    float Fit(Vector2 size, List<(int First, int End, float Width)> broken)
    {
        if (Fits(1) || SmallestSize <= 0 || SmallestSize >= FontSize || size.X <= 0) return 1;
        var (low, high) = (SmallestSize / FontSize, 1f);
        for (var i = 0; i < 7; i++)
        {
            var middle = (low + high) / 2;
            if (Fits(middle)) low = middle;
            else high = middle;
        }
        Fits(low);
        return low;

        bool Fits(float scale)
        {
            var whole = Shaped.Break(WrapWidth(size.X) / scale, broken);
            var needs = Extent(broken) * scale;
            return whole && needs.X <= size.X + 0.1f && (needs.Y <= size.Y + 0.1f || size.Y <= 0);
        }
    }

    // In the middle lines of one length look best: as narrow as the text gets with so many of them, and no word alone.
    void Balance(float width, List<(int First, int End, float Width)> broken, bool phrases)
    {
        var (lines, low, high) = (broken.Count, 0f, width);
        for (var i = 0; i < 7; i++)
        {
            var middle = (low + high) / 2;
            if (Shaped.Break(middle, broken, phrases) && broken.Count <= lines) high = middle;
            else low = middle;
        }
        Shaped.Break(high, broken, phrases);
    }

    // Whether lines that end with phrases are as few as others; then they are taken.
    bool KeepPhrases(float width, List<(int First, int End, float Width)> broken)
    {
        var lines = broken.Count;
        if (Shaped.Break(width, broken, phrases: true) && broken.Count <= lines) return true;
        Shaped.Break(width, broken);
        return false;
    }

    void Lay()
    {
        var size = Size;
        if (laid && size == laidSize) return;
        (laid, laidSize) = (true, size);
        var broken = new List<(int First, int End, float Width)>();
        var scale = laidScale = Fit(size, broken);
        if (Wraps && size.X > 0 && broken.Count > 1)
        {
            var phrases = Shaped.HasPhrases && KeepPhrases(size.X / scale, broken);
            if (Align == Align.Center) Balance(size.X / scale, broken, phrases);
        }
        var top = (size.Y - Extent(broken).Y * scale) * ((int)VerticalAlign / 2f);
        // What is read from the right begins there.
        var toLeft = Align == Align.Left && Bidi.Needed(Plain);
        using var writer = new BlobWriter(Shaped, scale);
        lines.Clear();
        foreach (var (first, end, width) in broken)
        {
            var (up, down) = Shaped.Height(first, end);
            var height = (up + down) * LineSpacing * scale;
            var left = toLeft ? size.X - width * scale : (size.X - width * scale) * ((int)Align / 2f);
            lines.Add(new(first, end - first, left, top, width * scale, height));
            writer.Line(first, end, left, top + (height - (up + down) * scale) / 2 + up * scale);
            top += height;
        }
        foreach (var (blob, _, _) in blobs) blob.Dispose();
        writer.Finish(blobs);
    }

    protected override bool Draws => true;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        Lay();
        if (blobs.Count == 0) return;
        // Fading letters must not let their own outline shine through.
        var layer = Outline > 0 && alpha < 0.998f;
        if (layer)
        {
            using var fade = new SKPaint { ColorF = new(1, 1, 1, alpha) };
            canvas.SaveLayer(Reach(), fade);
            alpha = 1;
        }
        if (Outline > 0) DrawOutline(canvas, alpha);
        fill ??= new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        foreach (var (blob, tint, pen) in blobs)
        {
            (fill.Style, fill.StrokeWidth) = (pen > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill, pen);
            fill.ColorF = (tint ?? Tint).ToSkia(alpha * (tint is null ? 1 : Tint.A));
            canvas.DrawText(blob, 0, 0, fill);
        }
        if (layer) canvas.Restore();
    }

    // What the letters and their outline can cover.
    SKRect Reach()
    {
        var reach = SKRect.Empty;
        foreach (var line in lines) reach.Union(SKRect.Create(line.Left, line.Top, line.Width, line.Height));
        reach.Inflate(3 * Outline + FontSize / 2, 3 * Outline + FontSize / 2);
        return reach;
    }

    void DrawOutline(SKCanvas canvas, float alpha)
    {
        stroke ??= new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round };
        stroke.ColorF = OutlineTint.ToSkia(alpha * Tint.A);
        foreach (var (blob, _, pen) in blobs)
        {
            stroke.StrokeWidth = Outline * 2 * laidScale + pen;
            // Headings stand on a thicker foot.
            if (Look == TextLook.Heading) canvas.DrawText(blob, 0, Outline * 0.8f, stroke);
            canvas.DrawText(blob, 0, 0, stroke);
        }
    }
}
