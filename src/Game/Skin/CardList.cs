namespace Peekarium;

/// <summary>A long list of cards of one size. Only the rows in sight have cards; each is lent to one thing after another.</summary>
public sealed class CardList<T, TCard> : AutoVelocityScrollRect where TCard : Node
{
    readonly Node content = new("Content") { AnchorMin = new(0, 1), AnchorMax = Vector2.One, Pivot = new(0.5f, 1) };
    readonly Dictionary<int, TCard> used = [];
    readonly Stack<TCard> free = [];

    public CardList(string name) : base(name)
    {
        Content = content;
        Scrolled = _ => Refresh();
    }

    public required Func<TCard> Make { get; init; }
    public required Action<TCard, T> Show { get; init; }
    public required Vector2 Cell { get; init; }
    public int Columns { get; init; } = 1;
    public float Gap { get; init; } = 20;

    public IReadOnlyList<T> Items
    {
        get;
        set
        {
            field = value;
            content.Height = Gap + (value.Count + Columns - 1) / Columns * (Cell.Y + Gap);
            foreach (var place in used.Keys.ToArray()) Free(place);
            Refresh();
        }
    } = [];

    public Tween ScrollTo(int item, float seconds = 0.3f) =>
        content.MoveYTo(Math.Clamp(item / Columns * (Cell.Y + Gap), 0, Math.Max(0, content.Height - Height)), seconds);

    void Refresh()
    {
        var first = Math.Max(0, (int)((content.Y - Gap) / (Cell.Y + Gap))) * Columns;
        var last = Math.Min(Items.Count, ((int)((content.Y + Height) / (Cell.Y + Gap)) + 1) * Columns);
        foreach (var place in used.Keys.ToArray())
            if (place < first || place >= last) Free(place);
        for (var i = first; i < last; i++)
        {
            if (used.ContainsKey(i)) continue;
            if (!free.TryPop(out var card)) card = content.Add(Make());
            (card.AnchorMin, card.AnchorMax, card.Size) = (new(0.5f, 1), new(0.5f, 1), Cell);
            card.AnchoredPosition = new((i % Columns - (Columns - 1) / 2f) * (Cell.X + Gap), -Gap - Cell.Y / 2 - i / Columns * (Cell.Y + Gap));
            card.Active = true;
            Show(used[i] = card, Items[i]);
        }
    }

    void Free(int place)
    {
        used.Remove(place, out var card);
        card!.Active = false;
        free.Push(card);
    }
}
