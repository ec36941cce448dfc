namespace Peekarium;

/// <summary>A picture over which a magnifier wanders. Some hide in it that are seen through the glass only.</summary>
public sealed class PeekPicture : Card, IStep
{
    const float Zoom = 1.3f;

    readonly Image scene, seen;
    readonly Node magnifier;
    float time;

    public PeekPicture(string name) : base(name, Palette.Brown, 840, 1076)
    {
        Children =
        [
            scene = new Image("scene") { Corner = 24 },
            magnifier = new Node("magnifier")
            {
                Children =
                [
                    new Image("glass") { Sprite = SpriteManager.I.GetPropDisplay("magnifier"), Size = new(420), AnchoredPosition = new(48, -46) },
                    new Round("seen", 214) { Children = [seen = new Image("scene")] },
                ],
            },
        ];
        scene.Stretch(22, 22, 22, 22);
        Friend("pet_cat", -250, -330);
        Friend("pet_owl", 180, 300);
        Friend("pet_hedgehog", 230, -350);
        Friend("pet_parrot", -230, 180);
        Friend("pet_mouse", 20, -40);
    }

    void Friend(string prop, float x, float y) =>
        seen.Add(new Image(prop) { Sprite = SpriteManager.I.GetPropDisplay(prop), Size = new(150), AnchoredPosition = new(x, y) });

    public Sprite? Scene
    {
        set
        {
            scene.Sprite = seen.Sprite = value;
            seen.Size = new Vector2(Width - 44, Height - 44) * Zoom;
        }
    }

    public void Step(float seconds)
    {
        time += seconds;
        var at = new Vector2(240 * MathF.Sin(time * 1.5f), 310 * MathF.Sin(time * 1.07f + 0.8f));
        magnifier.AnchoredPosition = at;
        seen.AnchoredPosition = -at * Zoom;
    }

    /// <summary>Shows what stands on it through a round hole.</summary>
    sealed class Round : Node
    {
        readonly SKRoundRect hole;

        public Round(string name, float size) : base(name)
        {
            Size = new(size);
            hole = new(SKRect.Create(size, size), size / 2);
        }

        protected override bool Masks => true;
        protected override void BeginMask(SKCanvas canvas) => canvas.ClipRoundRect(hole, antialias: true);
    }
}
