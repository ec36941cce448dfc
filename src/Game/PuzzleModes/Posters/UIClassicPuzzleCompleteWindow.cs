namespace Peekarium;

/// <summary>The last piece lies; now the magnifier comes out.</summary>
public sealed class UIClassicPuzzleCompleteWindow : PopupWindow<PuzzleCompleteContextData>
{
    const float Zoom = 1.8f;
    static readonly Vector2 Lens = new(140, -52);

    readonly Image picture, seen;
    readonly Particles ribbons;

    protected override Node Container { get; }

    public UIClassicPuzzleCompleteWindow()
    {
        PageType = 3;
        Mask.Add(ribbons = new Particles("ribbons", ParticleRecipe.Ribbons) { Size = new(1080, 100), Y = 900 });
        Children =
        [
            Container = new PopupFrame("m_ContainerRect", 940, 1340)
            {
                Y = -20,
                Children =
                [
                    new Title("m_Des1Text", Strings.Puzzle_tips_1, 860),
                    new Card("paper", Palette.White, 660, 816) { Y = 140, Rotation = new(0, 0, 2), Children = [picture = new Image("picture") { Size = new(628, 785), Corner = 18 }] },
                    new Image("magnifier") { Sprite = SpriteManager.I.GetPropDisplay("magnifier"), Size = new(470), AnchoredPosition = new(Lens.X + 54, Lens.Y - 52) },
                    new Diorama("lens", 238, 238) { AnchoredPosition = Lens, Corner = 119, Children = [seen = new Image("seen") { Size = new Vector2(628, 785) * Zoom }] },
                    new Label("m_Des2Text", Strings.Puzzle_tips_2) { Look = TextLook.Bold, FontSize = 46, SmallestSize = 30, Size = new(820, 120), Y = -366 },
                    new MainButton("m_ConfirmBtn", Strings.Confirm) { Y = -520, Clicked = Close },
                ],
            },
        ];
    }

    protected override void Take(PuzzleCompleteContextData given)
    {
        picture.Sprite = seen.Sprite = given.poster;
        // What lies under the lens, nearer.
        seen.AnchoredPosition = (picture.Parent!.AnchoredPosition - Lens) * Zoom;
        ribbons.Play();
    }
}

public sealed class PuzzleCompleteContextData(Sprite poster) : BaseWindowContextData
{
    public Sprite poster = poster;
}
