namespace Peekarium;

/// <summary>Two doors that shut over a case with its title on them, and open again while three tapes sweep across.</summary>
public sealed class OpenAnimation : Node
{
    const float Slide = 0.6f, Swing = 1.04f, Sweep = 1.3f;

    readonly Image bg_node;
    readonly Node title_node, left, right;
    readonly Label text;
    readonly Node[] bars;

    Tween? running;

    public OpenAnimation() : base("openAnimation")
    {
        Stretch();
        Active = false;
        Children =
        [
            bg_node = new Blocker("bg_node"),
            left = new Door("left", 1),
            right = new Door("right", -1),
            title_node = new Image("title_node")
            {
                Size = new(860, 230), Surface = new SheetSurface(), Rotation = new(0, 0, 2),
                Children =
                [
                    text = new Label("text") { Look = TextLook.Heading, FontSize = 72, SmallestSize = 40, Size = new(760, 190) },
                    new Image("pin", "pin") { Size = new(76), Y = 112 },
                ],
            },
            .. bars = [.. Enumerable.Range(0, 3).Select(static i => new Image($"b{i + 1}") { Size = new(2600, 120), Surface = new TapeSurface(), Rotation = new(0, 0, i == 1 ? -14 : 14) })],
        ];
    }

    // Their hinges are at the screen's edges.
    float Shut => Width / 4;
    float Ajar => Width * 3 / 4 + 40;

    /// <summary>Ends when the doors are shut.</summary>
    public Tween Close(string title)
    {
        running?.Kill();
        (Active, text.Text, bg_node.Tint) = (true, title, Color.Clear);
        foreach (var bar in bars) bar.Active = false;
        foreach (var door in (Node[])[left, right]) (door.Size, door.Scale) = (new(Width / 2 + 4, Height * 1.05f), Vector3.One);
        (left.X, right.X, title_node.Active, title_node.Alpha, title_node.Scale) = (-Ajar, Ajar, true, 0, new(1.1f, 1.1f, 1));
        return running = new Sequence(this)
            .Insert(0, bg_node.ColorTo(Color.Black, Slide))
            .Insert(0, left.MoveXTo(-Shut, Slide)).Insert(0, right.MoveXTo(Shut, Slide))
            .Insert(0.3f, title_node.FadeTo(1, 0.3f).Ease(Ease.InOutCubic)).Insert(0.3f, title_node.ScaleTo(1, 0.3f).Ease(Ease.InOutCubic))
            .Insert(0, Stretched(left, Swing, Slide)).Insert(0, Stretched(right, Swing, Slide))
            .Insert(Slide, Stretched(left, 1, 0.5f)).Insert(Slide, Stretched(right, 1, 0.5f))
            .Play();
    }

    /// <summary>The doors come to rest while the title is read.</summary>
    public Tween Rest()
    {
        running?.Kill();
        return running = new Sequence(this)
            .Insert(0, Stretched(left, Swing, 0.5f)).Insert(0, Stretched(right, Swing, 0.5f))
            .Insert(0.5f, Stretched(left, 1, 0.5f)).Insert(0.5f, Stretched(right, 1, 0.5f))
            .Play();
    }

    /// <summary>Ends when nothing of it is left.</summary>
    public Tween Open()
    {
        running?.Kill();
        foreach (var (i, bar) in bars.Index()) (bar.Active, bar.X, bar.Y) = (true, (i == 1 ? 1 : -1) * Far, (1 - i) * Height / 4);
        var sequence = new Sequence(this)
            .Insert(0, title_node.FadeTo(0, 0.3f)).Insert(0, title_node.ScaleTo(new Vector3(1.1f, 1.1f, 1), 0.3f).Ease(Ease.InOutCubic))
            .Insert(0.15f, bg_node.ColorTo(Color.Clear, 1.15f).Ease(Ease.InOutCubic))
            .Insert(0.5f, left.MoveXTo(-Ajar, Slide).Ease(Ease.InOutCubic)).Insert(0.5f, right.MoveXTo(Ajar, Slide).Ease(Ease.InOutCubic));
        foreach (var (i, bar) in bars.Index()) sequence.Insert(0.5f, bar.MoveXTo((i == 1 ? -1 : 1) * Far, Sweep));
        return running = sequence.Call(() => Active = false).Play();
    }

    float Far => Width / 2 + 1500;

    static Tween Stretched(Node door, float tall, float seconds) => door.ScaleTo(new Vector3(1, tall, 1), seconds).Ease(Ease.InOutCubic);

    sealed class Door : Image
    {
        public Door(string name, int side) : base(name)
        {
            Surface = new DeskSurface();
            Add(new Image("knob") { Size = new(64), Surface = new DotSurface(Palette.Yellow), Anchor = new(side > 0 ? 1 : 0, 0.5f), X = -70 * side, Y = -260 });
        }
    }
}

/// <summary>The tape that keeps people from a place that is looked into.</summary>
public sealed record TapeSurface : Surface
{
    public override int Margin => 20;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        canvas.Shadow(box, 4, 10, 0.3f);
        canvas.Fill(box, 4, Palette.Yellow.Base);
        canvas.Save();
        canvas.ClipRect(box);
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.Ink };
        using var stripes = new SKPathBuilder();
        for (var x = -size.Height; x < size.Width; x += 150) stripes.AddPoly([new(x, size.Height), new(x + size.Height, 0), new(x + size.Height + 70, 0), new(x + 70, size.Height)], true);
        using var path = stripes.Detach();
        canvas.DrawPath(path, paint);
        canvas.Restore();
        canvas.Line(box, 4, 5);
    }
}
