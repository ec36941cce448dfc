namespace Peekarium;

/// <summary>The bar of goals below a level. Its cards stand side by side and move together to fit in. Too many for that scroll, and the last one in sight is cut in half.</summary>
public sealed class GoalBar : Image
{
    protected override bool Solid => true;

    public const float Card = 192;
    const float Tall = 230, Spacing = 40, Padding = 20, MoveSeconds = 0.2f, Closest = 148, Scrolled = 0.5f;

    readonly ScrollView view;
    readonly Node content;

    public GoalBar() : base("bottombg")
    {
        Surface = new StripSurface(Palette.Brown);
        Pivot = new(0.5f, 0);
        (AnchorMin, AnchorMax, SizeDelta) = (Vector2.Zero, new(1, 0), new(0, Tall));
        content = new Node("itemShowing") { Anchor = new(0, 0.5f), Pivot = new(0, 0.5f), Size = new(0, Tall) };
        view = Add(new ScrollView("itemShowingView") { Anchor = new(0.5f, 1), Pivot = new(0.5f, 1), Size = new(0, Tall), Vertical = false, Content = content });
    }

    /// <summary>In the order in which they stand.</summary>
    public IReadOnlyList<GoalCard> Cards { get; private set; } = [];

    /// <summary>Room for an ad below the cards.</summary>
    public float BannerHeight { set => Height = Tall + value; }

    /// <summary>Whether the player can scroll the bar.</summary>
    public bool Scrolls { set => view.Enabled = value; }

    /// <summary>Takes the cards of a level. Those of the last one go.</summary>
    public void Show(IReadOnlyList<GoalCard> cards)
    {
        foreach (var old in Cards)
            if (!cards.Contains(old)) old.Parent?.Destroy();
        // Each card has a place of its own to be drawn small in: its own scale belongs to the finger.
        foreach (var card in cards)
            if (card.Parent is null) content.Add(new Node("place") { Anchor = new(0, 0.5f) }).Add(card);
        Cards = cards;
        content.X = 0;
        Refresh();
    }

    /// <summary>Lays out the cards that are in use.</summary>
    public void Refresh()
    {
        float x = Padding, screen = SystemDefine.RealWidth();
        var shown = Cards.Where(static card => card.Active).ToList();
        var step = (screen - Padding) / Math.Max(shown.Count, 1);
        if (step < Closest) step = (screen - Padding) / (MathF.Floor((screen - Padding) / (Card + Spacing / 2)) + Scrolled);
        step = Math.Min(step, Card + Spacing);
        var scale = Math.Min((step - Padding) / Card, 1);
        foreach (var card in shown)
        {
            var place = card.Parent!;
            (place.AnchoredPosition, place.Scale) = (new(x + (step - Padding) / 2, 0), new(scale));
            x += step;
        }
        content.Width = x;
        view.Width = Math.Min(x, SystemDefine.RealWidth());
        view.Horizontal = x > view.Width;
        content.X = Math.Clamp(content.X, view.Width - x, 0);
    }

    /// <summary>The first card of this goal.</summary>
    public GoalCard? Find(int id) => Cards.FirstOrDefault(card => card.id == id);

    /// <summary>Scrolls until the card is in view.</summary>
    public void MoveToCenter(GoalCard? card, Action? onComplete = null)
    {
        var beyond = card is null ? 0 : Beyond(card);
        if (beyond == 0) onComplete?.Invoke();
        else content.MoveXTo(content.X - beyond, MoveSeconds).Then(() => onComplete?.Invoke());
    }

    /// <summary>A star flies from where a goal was found to its card.</summary>
    public void FlyStar(Vector2 place, GoalCard card, Action landed) => MoveToCenter(card, () => EffectManager.I.PlayStarMoveParticle(place, card.GetCenterWorldPosition(), () =>
    {
        EffectManager.I.PlayStarBoomParticle(card.GetCenterWorldPosition());
        landed();
    }));

    /// <summary>When all goals in view are found, the next open one comes into it.</summary>
    public void CheckOnCenter()
    {
        if (Cards.Where(static card => card.id >= 0).Any(card => !card.completed && Beyond(card) == 0)) return;
        MoveToCenter(Cards.FirstOrDefault(static card => card is { completed: false, id: >= 0 }));
    }

    // How far the card stands out of the view: below 0 to the left.
    float Beyond(GoalCard card)
    {
        var (x, half) = (content.X + card.Parent!.X, Card * card.Parent.Scale.X / 2);
        var (left, right) = (x - half - Padding, x + half - SystemDefine.RealWidth());
        return left < -0.5f ? left : right > 0.5f ? right : 0;
    }
}
