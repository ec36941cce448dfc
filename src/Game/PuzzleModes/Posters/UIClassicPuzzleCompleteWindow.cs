namespace Peekarium;

/// <summary>The last piece lies; now the magnifier comes out.</summary>
public sealed class UIClassicPuzzleCompleteWindow : PopupWindow<PuzzleCompleteContextData>
{
    readonly Image picture;
    readonly Lens lens;
    readonly Particles ribbons;

    public UIClassicPuzzleCompleteWindow()
    {
        PageType = 3;
        Mask.Add(ribbons = new Ribbons());
        Add(Container = new PopupFrame("m_ContainerRect", 940, 1340)
        {
            Y = -20,
            Children =
            [
                new Title("m_Des1Text", Strings.Puzzle_tips_1, 860),
                new Card("paper", Palette.White, 660, 816) { Y = 140, Rotation = new(0, 0, 2), Children = [picture = new Image("picture") { Size = new(628, 785), Corner = 18 }] },
                lens = new Lens("lens", 238) { AnchoredPosition = new(140, -52) },
                new Label("m_Des2Text", Strings.Puzzle_tips_2) { Look = TextLook.Bold, FontSize = 46, SmallestSize = 30, Size = new(820, 120), Y = -366 },
                new MainButton("m_ConfirmBtn", Strings.Confirm) { Y = -520, Clicked = Close },
            ],
        });
    }

    protected override void Take(PuzzleCompleteContextData given)
    {
        picture.Sprite = given.poster;
        lens.Show(given.poster, picture.Size, lens.AnchoredPosition - picture.Parent!.AnchoredPosition, 1.8f);
        ribbons.Play();
    }
}

public sealed record PuzzleCompleteContextData(Sprite poster) : BaseWindowContextData;
