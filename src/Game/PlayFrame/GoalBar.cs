namespace Peekarium;

/// <summary>The bar of goals below a level, or at its side. Its cards stand side by side and move together to fit in. Too many for that scroll, and the last one in sight is cut in half.</summary>
public sealed class GoalBar : Image
{
    protected override bool Solid => true;

    public const float Card = 192, Tall = 230;
    const float Spacing = 40, Padding = 20, MoveSeconds = 0.2f, Closest = 148, Scrolled = 0.5f, Large = 1.25f;

    readonly ScrollView view;
    readonly Node content;
    // At the side of a level: its cards stand in pairs, one below the other.
    bool beside;
    float banner;
    // In view, whatever the window's shape.
    GoalCard? looked;

    public GoalBar() : base("bottombg")
    {
        Pivot = new(0.5f, 0);
        content = new Node("itemShowing") { Anchor = new(0, 1), Pivot = new(0, 1) };
        view = Add(new ScrollView("itemShowingView") { Anchor = new(0.5f, 1), Pivot = new(0.5f, 1), Content = content });
        BannerHeight = 0;
    }

    /// <summary>In the order in which they stand.</summary>
    public IReadOnlyList<GoalCard> Cards { get; private set; } = [];

    /// <summary>Lies along the lower edge of the screen, with room for an ad below the cards.</summary>
    public float BannerHeight
    {
        set
        {
            (beside, banner, Surface) = (false, value, new StripSurface(Palette.Brown));
            (AnchorMin, AnchorMax, SizeDelta) = (Vector2.Zero, new(1, 0), new(0, Tall + value));
        }
    }

    /// <summary>Stands at the right edge instead, over the same room.</summary>
    public void Stand(Vector2 size)
    {
        (beside, Surface) = (true, new SideSurface(Palette.Brown));
        (AnchorMin, AnchorMax, SizeDelta) = (new(1, 0), new(1, 0), size);
    }

    /// <summary>Whether the player can scroll the bar.</summary>
    public bool Scrolls { set => view.Enabled = value; }

    /// <summary>Takes the cards of a level. Those of the last one go.</summary>
    public void Show(IReadOnlyList<GoalCard> cards)
    {
        foreach (var old in Cards)
            if (!cards.Contains(old)) old.Parent?.Destroy();
        // Each card has a place of its own to be drawn small in: its own scale belongs to the finger.
        foreach (var card in cards)
            if (card.Parent is null) content.Add(new Node("place") { Anchor = new(0, 1) }).Add(card);
        (Cards, looked) = (cards, null);
        content.AnchoredPosition = default;
        Refresh();
    }

    // From the first card to the last.
    float Room => beside ? Height - banner : Width;

    /// <summary>Lays out the cards that are in use.</summary>
    public void Refresh()
    {
        var shown = Cards.Where(static card => card.Active).ToList();
        var (lanes, room) = (beside ? 2 : 1, Room - Padding);
        var step = room / Math.Max((shown.Count + lanes - 1) / lanes, 1);
        if (step < Closest) step = room / (MathF.Floor(room / (Card + Spacing / 2)) + Scrolled);
        step = Math.Min(step, beside ? Card * Large + Spacing : Card + Spacing);
        var scale = beside ? (step - Spacing) / Card : Math.Min((step - Padding) / Card, 1);
        var length = Padding;
        foreach (var (i, card) in shown.Index())
        {
            var (place, along) = (card.Parent!, length + (step - Padding) / 2);
            place.Scale = new(scale);
            place.AnchoredPosition = beside ? new(Width * (i % 2 == 0 ? 0.28f : 0.72f), -along) : new(along, -Tall / 2);
            if (i % lanes == lanes - 1 || i == shown.Count - 1) length += step;
        }
        content.Size = beside ? new(Width, length) : new(length, Tall);
        view.Size = Vector2.Min(content.Size, beside ? new(Width, Room) : new(Room, Tall));
        (view.Horizontal, view.Vertical) = (length > Room && !beside, length > Room && beside);
        content.AnchoredPosition = beside ? new(0, Math.Clamp(content.Y, 0, length - view.Height)) : new(Math.Clamp(content.X, view.Width - length, 0), 0);
        if (looked is not null) content.AnchoredPosition += Way(looked);
    }

    /// <summary>The first card of this goal.</summary>
    public GoalCard? Find(int id) => Cards.FirstOrDefault(card => card.id == id);

    /// <summary>Scrolls until the card is in view.</summary>
    public void MoveToCenter(GoalCard? card, Action? onComplete = null)
    {
        looked = card;
        var way = card is null ? default : Way(card);
        if (way == default) onComplete?.Invoke();
        else content.MoveTo(content.AnchoredPosition + way, MoveSeconds).Then(() => onComplete?.Invoke());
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

    // What the cards have to move until this one is in view.
    Vector2 Way(GoalCard card) => Beyond(card) * (beside ? Vector2.UnitY : -Vector2.UnitX);

    // How far the card stands out of the view: below 0 before its beginning.
    float Beyond(GoalCard card)
    {
        var place = content.AnchoredPosition + card.Parent!.AnchoredPosition;
        var (at, half) = (beside ? -place.Y : place.X, Card * card.Parent.Scale.X / 2);
        var (before, after) = (at - half - Padding, at + half - Room);
        return before < -0.5f ? before : after > 0.5f ? after : 0;
    }
}
