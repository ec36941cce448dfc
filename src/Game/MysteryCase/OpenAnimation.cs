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
        After(Slide, static () => AudioManager.I.PlaySound("thump"));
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
        After(0.5f, static () => AudioManager.I.PlaySound("whoosh"));
        var sequence = new Sequence(this)
            .Insert(0, title_node.FadeTo(0, 0.3f)).Insert(0, title_node.ScaleTo(new Vector3(1.1f, 1.1f, 1), 0.3f).Ease(Ease.InOutCubic))
            .Insert(0.15f, bg_node.ColorTo(Color.Clear, 1.15f).Ease(Ease.InOutCubic))
            .Insert(0.5f, left.MoveXTo(-Ajar, Slide).Ease(Ease.InOutCubic)).Insert(0.5f, right.MoveXTo(Ajar, Slide).Ease(Ease.InOutCubic))
            .Insert(0.15f, Stretched(left, Swing, 0.5f)).Insert(0.15f, Stretched(right, Swing, 0.5f))
            .Insert(0.65f, Stretched(left, 0.5f, Slide)).Insert(0.65f, Stretched(right, 0.5f, Slide));
        foreach (var (i, bar) in bars.Index()) sequence.Insert(0.5f, bar.MoveXTo((i == 1 ? -1 : 1) * Far, Sweep));
        return running = sequence.Call(() => Active = false).Play();
    }

    float Far => Width / 2 + 1500;

    static Tween Stretched(Node door, float tall, float seconds) => door.ScaleTo(new Vector3(1, tall, 1), seconds).Ease(Ease.InOutCubic);

    /// <summary>One wing of the agency's door: half of its sign, and a pane behind which the detective can be seen.</summary>
    sealed class Door : Image, ILateStep
    {
        const float Sign = 300, Post = 26, Bar = 14;
        static readonly Color wood = Color.Of("#5E3540");

        readonly int side;
        readonly Diorama pane;
        readonly Image light;
        readonly Node shadow;

        public Door(string name, int side) : base(name)
        {
            (this.side, Surface) = (side, new DeskSurface());
            Add(pane = new Diorama("pane")
            {
                Corner = 30,
                Children =
                [
                    light = new Image("light") { Surface = new PaneSurface() },
                    shadow = new Node("shadow")
                    {
                        Anchor = new(0.5f, 0), Alpha = 0.55f,
                        Children =
                        [
                            new Image("detective", "friend-dog") { Size = new(700), Y = 280, Tint = Color.Black },
                            new Image("magnifier", "Sprites/Atlas/PropIconAtlas/magnifier") { Size = new(230), AnchoredPosition = new(-392, 330), Scale = new(-1, 1, 1), Tint = Color.Black },
                        ],
                    },
                    new Image("bar") { AnchorMin = new(0, 0.36f), AnchorMax = new(1, 0.36f), Size = new(0, Bar), Tint = wood },
                    new Image("bar") { AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 0.36f), Size = new(Bar, 0), Tint = wood },
                ],
            });
            light.Stretch();
            var edge = new Vector2(side > 0 ? 1 : 0, 0.5f);
            Add(new Node("sign")
            {
                Size = new(Sign, 2 * Sign),
                Anchor = edge,
                Pivot = edge,
                Y = -330,
                Clips = true,
                Children =
                [
                    new Image("plate") { Size = new(Sign), Surface = new DotSurface(Palette.Yellow), Anchor = edge },
                    new Image("paw", "paw") { Size = new(Sign * 0.66f), Anchor = edge },
                ],
            });
        }

        protected override void OnResize()
        {
            base.OnResize();
            (pane.Size, pane.AnchoredPosition) = (new(Width - 3 * Post, Height * 0.35f), new(side * Post / 2, Height * 0.25f));
        }

        // He rocks on his feet in the room behind, and doesn't go with the door.
        public void LateStep(float seconds) => (shadow.X, shadow.Rotation) = (-X - pane.X, new(0, 0, 3 * MathF.Sin((float)(Stage!.Time % 100) * 4.5f)));
    }
}

/// <summary>Frosted glass with a lamp behind it.</summary>
public sealed record PaneSurface : Surface
{
    public override int Margin => 0;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var light = SKShader.CreateRadialGradient(new(size.Width / 2, size.Height * 0.55f), size.Height * 0.7f, [SKColor.Parse("#FFE9B0"), SKColor.Parse("#E8A95C")], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = light };
        canvas.DrawRect(SKRect.Create(size), paint);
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
