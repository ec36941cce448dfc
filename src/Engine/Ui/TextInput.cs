using System.Text;

namespace Peekarium.Engine;

/// <summary>A field that players write in, on its own ground.</summary>
public class TextInput : Image, IPress, IClick, IStep
{
    const float CaretWidth = 4, Blink = 0.5f;

    readonly Node page;
    readonly Image caret, marked;
    string text = "", composed = "";
    int at;
    bool all;
    double moved;

    public TextInput(string name) : base(name)
    {
        page = Add(new Node("Text Area") { Clips = true });
        marked = page.Add(new Image("marked") { Tint = Color.Of("#9AD0F5"), Active = false, Pivot = new(0, 1) });
        Hint = page.Add(new Label("Placeholder") { Align = Align.Left, Tags = false, Wraps = false, Alpha = 0.5f });
        Label = page.Add(new Label("Text") { Align = Align.Left, Tags = false, Wraps = false });
        caret = page.Add(new Image("caret") { Tint = Label.Tint, Active = false, Anchor = new(0, 1), Pivot = new(0.5f, 1) });
        Hint.Stretch();
        Label.Stretch();
        Margin = 20;
    }

    /// <summary>How far the text stays from the field's sides.</summary>
    public float Margin { get; set { field = value; page.Stretch(value, value / 3, value, value / 3); } }

    /// <summary>The written text; for its looks.</summary>
    public Label Label { get; }

    /// <summary>Shown while the field is empty.</summary>
    public Label Hint { get; }

    public string Text
    {
        get => text;
        set
        {
            value = Clean(value);
            if (value.Length > Limit) value = value[..Cut(value, Limit)];
            at = Math.Min(at, value.Length);
            if (value == text) return;
            text = value;
            Show();
            TextChanged?.Invoke(value);
        }
    }

    public string Placeholder { get => Hint.Text; set => Hint.Text = value; }

    public int Limit { get; set; } = int.MaxValue;

    /// <summary>Whether Enter begins a new line; else it ends the writing.</summary>
    public bool ManyLines
    {
        get;
        set
        {
            field = value;
            foreach (var label in new[] { Label, Hint }) (label.Wraps, label.VerticalAlign) = (value, value ? VerticalAlign.Top : VerticalAlign.Middle);
        }
    }

    public bool Focused { get; private set; }

    public Action<string>? TextChanged { get; set; }

    /// <summary>Called when Enter ends the writing.</summary>
    public Action<string>? Submitted { get; set; }

    /// <summary>What stands there is marked, so that writing replaces it; a press sets the caret instead.</summary>
    public void Focus()
    {
        if (Focused || !ActiveInTree || !InteractableInTree) return;
        foreach (var other in Stage!.Root.All<TextInput>(inactive: false)) other.Blur();
        Focused = true;
        (at, all) = (text.Length, text.Length > 0);
        Show();
        Stage.Platform.BeginTyping(this);
    }

    public void Blur()
    {
        if (!Focused) return;
        Focused = false;
        // A word that an input method is still at stands there already: it stays.
        if (composed.Length > 0) Write(composed);
        all = false;
        Show();
        Engine.Stage.Now.Platform.EndTyping();
    }

    protected override void OnCreate()
    {
        On<TextTyped>(typed => { if (Focused) Write(typed.Text); });
        On<TextComposed>(composes => { if (Focused) Compose(composes.Text); });
        On<KeyPressed>(pressed => { if (Focused) Press(pressed.Key); });
    }

    protected override void OnDisable() => Blur();

    public virtual void PointerDown(Pointer p) { }
    public virtual void PointerUp(Pointer p) { }

    public virtual void PointerClick(Pointer p)
    {
        Focus();
        if (!Focused) return;
        all = false;
        var point = Label.ScreenToLocal(p.Position) - Label.Rectangle.Corner;
        point.Y = Label.Height - point.Y;
        at = Enumerable.Range(0, text.Length + 1).MinBy(place =>
        {
            var (top, height) = Label.Caret(place);
            return MathF.Abs(top.X - point.X) + 100 * MathF.Abs(top.Y + height / 2 - point.Y);
        });
        Show();
    }

    public virtual void Step(float seconds)
    {
        if (!Focused) return;
        if (Stage!.PointerWentDown && !Stage.Touches.Any(touch => Contains(touch.Position))) { Blur(); return; }
        caret.Alpha = (Stage.Time - moved) % (2 * Blink) < Blink ? 1 : 0;
    }

    void Press(Key key)
    {
        var platform = Stage!.Platform;
        switch (key)
        {
            case Key.Enter when ManyLines: Write("\n"); break;
            case Key.Enter:
                Blur();
                Submitted?.Invoke(text);
                break;
            case Key.Backspace when all: case Key.Delete when all: Write(""); break;
            case Key.Backspace when at > 0: Replace(Cut(text, at - 1), at, ""); break;
            case Key.Delete when at < text.Length: Replace(at, Label.NextCaret(at, 1), ""); break;
            case Key.Left: Go(all ? 0 : Label.NextCaret(at, -1)); break;
            case Key.Right: Go(all ? text.Length : Label.NextCaret(at, 1)); break;
            case Key.Home: Go(0); break;
            case Key.End: Go(text.Length); break;
            case Key.SelectAll:
                all = text.Length > 0;
                Show();
                break;
            case Key.Copy when all: platform.Clipboard = text; break;
            case Key.Cut when all:
                platform.Clipboard = text;
                Write("");
                break;
            case Key.Paste: Write(platform.Clipboard); break;
        }
    }

    /// <summary>Puts a text in at the caret, in place of what is marked.</summary>
    public void Write(string added) => Replace(all ? 0 : at, all ? text.Length : at, added);

    void Replace(int from, int to, string with)
    {
        composed = "";
        with = Clean(with);
        with = with[..Cut(with, Math.Max(0, Limit - text.Length + (to - from)))];
        all = false;
        at = from + with.Length;
        Text = text[..from] + with + text[to..];
        Show();
    }

    void Compose(string word)
    {
        if (all && word.Length > 0) Write("");
        composed = Clean(word);
        Show();
    }

    void Go(int to)
    {
        all = false;
        at = to;
        Show();
    }

    // A length that does not part the halves of a sign.
    static int Cut(string text, int length)
    {
        if (length >= text.Length) return text.Length;
        return length > 0 && char.IsLowSurrogate(text[length]) ? length - 1 : length;
    }

    string Clean(string written)
    {
        var clean = new StringBuilder(written.Length);
        foreach (var sign in written.Replace("\r\n", "\n"))
        {
            if (sign == '\n' && ManyLines) clean.Append(sign);
            else if (sign is '\n' or '\t') clean.Append(' ');
            else if (!char.IsControl(sign)) clean.Append(sign);
        }
        return clean.ToString();
    }

    // The text slides so that the caret is always in sight.
    void Show()
    {
        moved = Stage?.Time ?? 0;
        Label.Text = text.Insert(at, composed);
        Hint.Active = Label.Text.Length == 0;
        caret.Active = Focused;
        if (!Focused)
        {
            marked.Active = false;
            Label.AnchoredPosition = Vector2.Zero;
            return;
        }
        var (top, height) = Label.Caret(at + composed.Length);
        var lines = Label.Lines;
        var x = Slide(Label.X, top.X, top.X, lines.Min(line => line.Left), lines.Max(line => line.Left + line.Width), page.Width);
        var y = Slide(-Label.Y, top.Y, top.Y + height, lines[0].Top, lines[^1].Top + lines[^1].Height, page.Height);
        Label.AnchoredPosition = new(x, -y);
        caret.Size = new(CaretWidth, height * 0.9f);
        caret.AnchoredPosition = new(top.X + x, -(top.Y + y + height * 0.05f));
        Underlay(Label.Caret(at).Top + new Vector2(x, y), new(top.X + x, top.Y + y + height));
    }

    // All that is marked, or the word that is being composed.
    void Underlay(Vector2 from, Vector2 to)
    {
        marked.Active = all || composed.Length > 0;
        if (all)
        {
            marked.Stretch();
            return;
        }
        (marked.AnchorMin, marked.AnchorMax) = (new(0, 1), new(0, 1));
        (marked.Size, marked.AnchoredPosition) = (Vector2.Max(to - from, Vector2.Zero), new(from.X, -from.Y));
    }

    // Only as far as it must: from the caret's one end to the other in sight, without a gap behind the text.
    static float Slide(float slid, float caretLow, float caretHigh, float textLow, float textHigh, float room)
    {
        if (textHigh - textLow <= room - CaretWidth) return 0;
        slid = Math.Clamp(slid, room - CaretWidth - textHigh, CaretWidth - textLow);
        if (slid + caretLow < CaretWidth) return CaretWidth - caretLow;
        return slid + caretHigh > room - CaretWidth ? room - CaretWidth - caretHigh : slid;
    }
}
