namespace Peekarium;

/// <summary>A long list. What is in sight has cards; each is lent to one thing after another. Other tiles, of any size, may stand between them.</summary>
public sealed class CardList<T, TCard> : AutoVelocityScrollRect where T : notnull where TCard : Node
{
    const float Slide = 0.3f, SlideFrom = -1000;

    readonly Node content = new("Layout") { AnchorMin = new(0, 1), AnchorMax = Vector2.One, Pivot = new(0.5f, 1) };
    readonly CustomLayout layout;
    readonly List<Row> rows = [];
    readonly Dictionary<T, TCard> lent = [];
    // By what they showed last. The card that was given back first is lent first: a list that is made anew keeps its pictures where they are.
    readonly OrderedDictionary<T, TCard> free = [];
    List<Row> inSight = [];
    Tween? scroll;
    float? rest;

    public CardList(string name) : base(name)
    {
        Content = content;
        layout = new CustomLayout { Layout = content };
        Scrolled = _ => Lend(anew: false);
    }

    public required Func<TCard> Make { get; init; }
    public required Action<TCard, T> Show { get; init; }
    public required Vector2 Cell { get; init; }
    public int Columns { get; init; } = 1;
    public Vector2 Gap { get; init; } = new(20);
    public float Head { init => layout.Padding = layout.Padding with { Top = value }; }
    public float Foot { init => layout.Padding = layout.Padding with { Bottom = value }; }

    /// <summary>All that stands in the list, from above. A node stands there itself, in a row of its own unless it is as large as a card; each other thing gets a card.</summary>
    public IReadOnlyList<object> Items
    {
        get;
        set
        {
            foreach (var tile in field.OfType<Node>().Except(value.OfType<Node>())) tile.Active = false;
            field = value;
            Line();
            Lend(anew: true);
        }
    } = [];

    void Line()
    {
        layout.ClearElement();
        rows.Clear();
        foreach (var item in Items)
        {
            var tile = item as Node;
            var alone = tile is not null && tile.Size != Cell;
            if (alone || rows.Count == 0 || rows[^1].Full) rows.Add(new(alone ? tile!.Size : Cell, Gap, alone ? 1 : Columns));
            rows[^1].Items.Add(item);
        }
        foreach (var row in rows) layout.AddElement(row);
        layout.Sort(rows.LastOrDefault());
        if (rows.Count == 0) content.Height = 0;
        foreach (var row in rows)
        {
            for (var i = 0; i < row.Items.Count; i++)
                if (row.Items[i] is Node tile) Place(tile, row, i);
        }
    }

    void Place(Node node, Row row, int column)
    {
        if (node.Parent != content) content.Add(node);
        node.AnchorMin = node.AnchorMax = new(0.5f, 1);
        node.AnchoredPosition = layout.GetPositon(row) + new Vector2((column - (row.Columns - 1) / 2f) * (Cell.X + Gap.X), 0);
        node.Active = true;
    }

    void Lend(bool anew)
    {
        var seen = layout.GetInScreenElements().ConvertAll(static found => (Row)found.Element);
        if (!anew && seen.SequenceEqual(inSight)) return;
        inSight = seen;
        foreach (var (thing, card) in lent.ToArray())
        {
            if (seen.Exists(row => row.Items.Contains(thing))) continue;
            lent.Remove(thing);
            card.Active = false;
            free[thing] = card;
        }
        foreach (var row in seen)
        {
            for (var i = 0; i < row.Items.Count; i++)
            {
                if (row.Items[i] is not T thing || thing is Node || (lent.ContainsKey(thing) && !anew)) continue;
                if (!lent.TryGetValue(thing, out var card)) lent[thing] = card = CardFor(thing);
                Place(card, row, i);
                Show(card, thing);
                // A time that was up made the list anew meanwhile.
                if (inSight != seen) return;
            }
        }
    }

    // What comes back gets its own card where that one is still free: two would quarrel about its picture.
    TCard CardFor(T thing)
    {
        if (free.Remove(thing, out var card)) return card;
        if (free.Count == 0) return content.Add(Make());
        card = free.GetAt(0).Value;
        free.RemoveAt(0);
        return card;
    }

    /// <summary>The list comes up from below while it appears. It rests meanwhile, or it would pull its content back into the view.</summary>
    public void SlideIn(Action? then)
    {
        rest ??= Y;
        (Enabled, Y, Alpha) = (false, SlideFrom, 0);
        this.MoveYTo(rest.Value, Slide);
        this.FadeTo(1, Slide).Then(() =>
        {
            Enabled = true;
            then?.Invoke();
        });
    }

    /// <summary>The card that something has while it is in sight.</summary>
    public TCard? CardOf(T thing) => lent.GetValueOrDefault(thing);

    /// <summary>Brings something in the list into the middle of the view.</summary>
    public void ScrollTo(object item, Action? then = null)
    {
        if (rows.Find(row => row.Items.Contains(item)) is { } row) ScrollTo(-layout.GetPositon(row).Y - (Viewport ?? this).Height / 2, then);
    }

    public void ScrollTo(float place, Action? then = null)
    {
        Stop();
        scroll?.Kill();
        scroll = content.MoveYTo(Math.Clamp(place, 0, Math.Max(0, content.Height - (Viewport ?? this).Height)), Slide).Then(() =>
        {
            Stop();
            then?.Invoke();
        });
    }

    /// <summary>Lets go of all cards and their pictures.</summary>
    public void Clear()
    {
        Items = [];
        foreach (var card in free.Values) card.Destroy();
        free.Clear();
    }

    sealed class Row(Vector2 size, Vector2 gap, int columns) : SortElement
    {
        public readonly List<object> Items = [];
        public int Columns => columns;
        public bool Full => Items.Count == columns;
        public Vector2 Size => size;
        public Vector2 Spacing { get; set; } = gap;
        public Node? SortRectTransform => null;
    }
}
