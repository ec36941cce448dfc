namespace Peekarium;

/// <summary>The bar of goals below a level, or upright at its side, where they stand in pairs. Its cards move together to fit in. Too many for that scroll, and the last one in sight is cut in half.</summary>
public sealed class GoalBar : Image
{
    protected override bool Solid => true;

    public const float Card = 192, Tall = 230;
    const float Spacing = 40, Padding = 20, MoveSeconds = 0.2f, Closest = 148, Scrolled = 0.5f, Large = 1.25f;

    readonly ScrollView view;
    readonly Node content;
    // What the cards have: the bar without the ad below them.
    Vector2 room;
    // In view, whatever the window's shape.
    GoalCard? looked;

    public GoalBar() : base("bottombg")
    {
        Pivot = new(0.5f, 0);
        content = new Node("itemShowing") { Anchor = new(0, 1), Pivot = new(0, 1) };
        view = Add(new ScrollView("itemShowingView") { Anchor = new(0.5f, 1), Pivot = new(0.5f, 1), Content = content });
    }

    /// <summary>In the order in which they stand.</summary>
    public IReadOnlyList<GoalCard> Cards { get; private set; } = [];

    /// <summary>Whether the player can scroll the bar.</summary>
    public bool Scrolls { set => view.Enabled = value; }

    /// <summary>Takes the lower edge of the screen or, where it is higher than wide, the lower right corner.</summary>
    /// <param name="banner">So much of it belongs to an ad below the cards.</param>
    public void Fit(Vector2 size, float banner)
    {
        room = size - new Vector2(0, banner);
        Surface = Upright ? new SideSurface(Palette.Brown) : new StripSurface(Palette.Brown);
        (Anchor, Size) = (new(Upright ? 1 : 0.5f, 0), size);
        Refresh();
    }

    /// <summary>Takes the cards of a level. Those of the last one go.</summary>
    public void Show(IReadOnlyList<GoalCard> cards)
    {
        foreach (var old in Cards)
            if (!cards.Contains(old)) old.Parent?.Destroy();
        // Each card has a place of its own to be drawn small in: its own scale belongs to the finger.
        foreach (var card in cards)
            if (card.Parent is null) content.Add(new Node("place") { Anchor = new(0, 1) }).Add(card);
        (Cards, looked, Passed) = (cards, null, 0);
        Refresh();
    }

    bool Upright => room.Y > room.X;

    // From along the cards and across them to the screen's ways, and back.
    Vector2 Turn(Vector2 way) => Upright ? new(way.Y, way.X) : way;

    // How far the cards are scrolled.
    float Passed { get => Turn(content.AnchoredPosition * new Vector2(-1, 1)).X; set => content.AnchoredPosition = Turn(new(value, 0)) * new Vector2(-1, 1); }

    // Lays out the cards that are in use.
    void Refresh()
    {
        var shown = Cards.Where(static card => card.Active).ToList();
        var (lanes, gap, largest) = Upright ? (2, Spacing, Large) : (1, Padding, 1f);
        var (size, rows) = (Turn(room), (shown.Count + lanes - 1) / lanes);
        var free = size.X - Padding;
        var step = free / Math.Max(rows, 1);
        if (step < Closest) step = free / (MathF.Floor(free / (Card + Spacing / 2)) + Scrolled);
        step = Math.Min(step, Card * largest + Spacing);
        foreach (var (i, card) in shown.Index())
        {
            var place = card.Parent!;
            place.Scale = new(Math.Min((step - gap) / Card, largest));
            place.AnchoredPosition = Turn(new(Padding / 2 + (i / lanes + 0.5f) * step, size.Y * (lanes == 1 ? 0.5f : i % 2 == 0 ? 0.28f : 0.72f))) * new Vector2(1, -1);
        }
        content.Size = Turn(size with { X = Padding + rows * step });
        view.Size = Vector2.Min(content.Size, room);
        (view.Horizontal, view.Vertical) = (content.Width > room.X, content.Height > room.Y);
        Passed = Math.Clamp(Passed, 0, Turn(content.Size - view.Size).X);
        if (looked is not null) Passed += Beyond(looked);
    }

    /// <summary>The first card of this goal.</summary>
    public GoalCard? Find(int id) => Cards.FirstOrDefault(card => card.id == id);

    /// <summary>Scrolls until the card is in view.</summary>
    public void MoveToCenter(GoalCard? card, Action? onComplete = null)
    {
        looked = card;
        if (card is null || Beyond(card) == 0)
        {
            onComplete?.Invoke();
            return;
        }
        var from = Passed;
        // The motion ends with the card.
        card.Count(0, 1, MoveSeconds, way => Passed = float.Lerp(from, Passed + Beyond(card), way)).Then(() => onComplete?.Invoke());
    }

    /// <summary>A star flies from where a goal was found to its card.</summary>
    /// <param name="flight">Takes what follows, and gives what is to be called then.</param>
    public void FlyStar(Func<Vector2> place, GoalCard card, Func<Action, Action> flight)
    {
        var landed = flight(() =>
        {
            EffectManager.I.PlayStarBoomParticle(card.GetCenterWorldPosition());
            card.Complete();
            CheckOnCenter();
        });
        MoveToCenter(card, () => EffectManager.I.PlayStarMoveParticle(place(), card.GetCenterWorldPosition, landed));
    }

    /// <summary>Where on the screen something stands that a card offers: over it, or at its side.</summary>
    public Vector2 Offer(GoalCard card, float width) => Upright
        ? card.Middle - new Vector2(212, 0)
        : new(Math.Clamp(card.Middle.X, width / 2, Stage!.Screen.X - width / 2), card.Middle.Y + 180);

    /// <summary>When all goals in view are found, the next open one comes into it.</summary>
    public void CheckOnCenter()
    {
        if (Cards.Where(static card => card.id >= 0).Any(card => !card.completed && Beyond(card) == 0)) return;
        MoveToCenter(Cards.FirstOrDefault(static card => card is { completed: false, id: >= 0 }));
    }

    // How far the card stands out of the view: below 0 before its beginning.
    float Beyond(GoalCard card)
    {
        var (at, half) = (Turn(Vector2.Abs(card.Parent!.AnchoredPosition)).X - Passed, Card * card.Parent.Scale.X / 2);
        var (before, after) = (at - half - Padding, at + half - Turn(room).X);
        return before < -0.5f ? before : after > 0.5f ? after : 0;
    }
}
