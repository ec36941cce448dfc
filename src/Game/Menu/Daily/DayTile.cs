namespace Peekarium;

/// <summary>A leaf of the calendar: its day, its gift, and a check mark when it was taken.</summary>
public sealed class DayTile : Image
{
    public enum State { Later, Today, Taken }

    readonly Image okImg;
    readonly Label text, num;
    readonly Node gift;
    readonly bool grand;

    /// <param name="grand">The last day's is as wide as three, and comes from a chest.</param>
    public DayTile(string name, int prop, int count, bool grand = false) : base(name)
    {
        this.grand = grand;
        Size = new(grand ? 840 : 264, 264);
        Children =
        [
            gift = new Node("gift")
            {
                Y = -CalendarSurface.Head / 2 + 6,
                Children = grand
                    ? [new Image("chest", "chest") { X = -280, Hits = false }, .. Enumerable.Range(0, count).Select(i => Icon(prop, i * 146 - 98))]
                    : [Icon(prop, -10)],
            },
            num = new Heading("num", fontSize: 48) { Text = $"x{count}", Size = new(120, 56), Anchor = new(1, 0), AnchoredPosition = new(-62, 42) },
            text = new Heading("Text", fontSize: 38) { Size = new(Width - 40, CalendarSurface.Head - 6), Anchor = new(0.5f, 1), Y = -CalendarSurface.Head / 2 },
            okImg = new Image("okImg", "check") { Size = new(150), Y = -CalendarSurface.Head / 2 + 4, Hits = false },
        ];
    }

    static Image Icon(int prop, float x) => new("icon") { Sprite = SpriteManager.I.GetPropDisplay(prop), Size = new(156), X = x, Hits = false };

    public void Show(int day, State state)
    {
        text.Text = I18n.GetFormattedText(Strings.DayCount, day);
        okImg.Active = state == State.Taken;
        gift.Alpha = num.Alpha = state == State.Taken ? 0.35f : 1;
        var page = state == State.Today ? Palette.Yellow : grand ? CalendarSurface.Lilac : Palette.White;
        Surface = new CalendarSurface(state == State.Taken ? Palette.Green : grand ? Palette.Purple : Palette.Red, page);
    }
}

/// <summary>A leaf of paper under a strip in its hue, on two rings.</summary>
public sealed record CalendarSurface(Hue Hue, Hue Page) : Surface
{
    public const float Head = 66;
    public static readonly Hue Lilac = new("lilac", SKColor.Parse("#F6EDFF"), SKColor.Parse("#E4D3F8"), SKColor.Parse("#B693DD"));

    public override int Margin => 24;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        canvas.Shadow(box, 32, 9, 0.24f);
        canvas.Raised(box, 32, Page, 7);
        canvas.Save();
        canvas.ClipRect(new(-4, -4, size.Width + 4, Head), antialias: true);
        canvas.Raised(box, 32, Hue, 7);
        canvas.Restore();
        canvas.Fill(new(2, Head - 2, size.Width - 2, Head + 2), 0, Palette.Ink);
        foreach (var x in (float[])[size.Width * 0.18f, size.Width * 0.82f]) canvas.Raised(new(x - 9, -16, x + 9, 18), 9, Palette.Metal, 4);
    }
}
