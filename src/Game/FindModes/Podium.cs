/*
 * Draws the three steps of a podium and stands the first three entries of a ranking on them.
 * Podium puts PodiumSurface at its foot and a PodiumPlace at the upper edge of each step; Show
 * then fills the places or hides them. RankItem uses PodiumPlace by itself too.
 */
namespace Peekarium;

/// <summary>Three steps: the middle one for the first, the left one for the second.</summary>
public sealed record PodiumSurface : Surface
{
    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var third = size.Width / 3;
        Step(canvas, 0, third + 8, size.Height * 0.22f, size.Height, Palette.Metal);
        Step(canvas, third * 2 - 8, size.Width, size.Height * 0.37f, size.Height, Palette.Orange);
        // Drawn last, since it overlaps each neighbour by 12 and has to cover their inner edges.
        Step(canvas, third - 4, third * 2 + 4, 0, size.Height, Palette.Yellow);
    }

    static void Step(SKCanvas canvas, float left, float right, float top, float bottom, Hue hue)
    {
        canvas.Save();
        // The body reaches 40 below the bottom and is cut there, which leaves a straight lower
        // edge. The ink line comes after Restore because it reaches 2 below the cut.
        canvas.ClipRect(new(left - 10, top - 10, right + 10, bottom), antialias: true);
        canvas.Raised(new(left, top, right, bottom + 40), 20, hue, 8);
        canvas.Fill(new(left + 3, top + 30, right - 3, top + 35), 0, Palette.Ink.WithAlpha(40));
        canvas.Restore();
        canvas.Fill(new(left, bottom - 3, right, bottom + 2), 0, Palette.Ink);
    }
}

/// <summary>The first three, each on his step.</summary>
public sealed class Podium : Node
{
    const float Tall = 262;
    /// <summary>
    /// Step is the share of Tall left under the tops drawn in PodiumSurface: 1 - 0.22 = 0.78 and 1
    /// - 0.37 = 0.63. RankItem repeats these numbers, so change them together.
    /// </summary>
    static readonly (float X, float Step)[] steps = [(0, 1), (-282, 0.78f), (282, 0.63f)];

    readonly PodiumPlace[] places = [.. steps.Select(static (at, i) => new PodiumPlace($"stand_{i + 1}") { Anchor = new(0.5f, 0), AnchoredPosition = new(at.X, at.Step * Tall) })];

    public Podium(string name) : base(name)
    {
        Size = new(884, 570);
        Children = [new Image("steps") { Surface = new PodiumSurface(), Size = new(850, Tall), Anchor = new(0.5f, 0), Pivot = new(0.5f, 0), Hits = false }, .. places];
    }

    public void Show(IReadOnlyList<RankInfo> best)
    {
        // The condition assigns: a place without an entry is switched off, and best is read only
        // within its Count.
        for (var i = 0; i < places.Length; i++)
            if (places[i].Active = i < best.Count) places[i].Show(i + 1, SpriteManager.I.GetHead(best[i].headIndex), best[i].name, best[i].score);
    }
}

/// <summary>Who stands on one of the steps; its place is the upper edge of the step.</summary>
public sealed class PodiumPlace : Node
{
    readonly Portrait head;
    readonly Image crown, badge;
    readonly Label nameText, number;

    public PodiumPlace(string name) : base(name) => Children =
    [
        crown = new Image("crown", "crown") { Size = new(150), Hits = false },
        head = new Portrait("head", 200) { Interactable = false },
        badge = new Image("badge") { Size = new(92), Hits = false },
        nameText = new Heading("name", fontSize: 40) { Tags = false, Size = new(262, 50), Y = -66 },
        number = new Heading("number", fontSize: 46) { Size = new(240, 56), Y = -118 },
    ];

    public void Show(int place, Sprite? face, string player, int score)
    {
        // Portrait, badge and crown all follow from size: for the first the head sits at 216 / 2 -
        // 14 = 94 and the crown at 238.
        var (size, hue) = place switch { 1 => (216, Palette.Yellow), 2 => (184, Palette.Metal), _ => (168, Palette.Orange) };
        head.Show(face);
        (head.Size, head.Y, head.Frame) = (new(size), size / 2 - 14, hue);
        (badge.Sprite, badge.AnchoredPosition) = (SpriteManager.I.GetRankBG(place - 1), new(size * 0.42f, 24));
        (crown.Active, crown.Y) = (place == 1, size + 22);
        // Who goes in the first round of a duel has none.
        (nameText.Text, number.Text, number.Active) = (player, $"{score}", score > 0);
    }
}
