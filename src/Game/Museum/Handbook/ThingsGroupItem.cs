namespace Peekarium;

/// <summary>A set: its things stand on a book that bears its name. The book has a plain cover until the set is complete.</summary>
public sealed class ThingsGroupItem : Node
{
    readonly GroupItem[] items;
    readonly GroupBook book;

    public ThingsGroupItem(int tag_id, GroupInfo info, Action<bool> detailCloseCall) : base("ThingsGroupItem")
    {
        List<MuseumThingsInfo> things = [.. info.item.Select(static id => ConfigurationManager.I.GetMuseumThingsInfo(id)).OfType<MuseumThingsInfo>()];
        var owned = things.Count(static thing => thing.unlock);
        var complete = owned == info.item.Length;
        var cell = MathF.Min(204, 850f / info.item.Length - 8);
        (Size, Info) = (new(862, cell + 176), info);
        items = [.. things.Select((thing, index) => new GroupItem(thing, cell) { Clicked = () => Show(index) })];
        Children =
        [
            new Row("itemList")
            {
                Size = new(862, cell), Y = 88, Spacing = 8,
                Children = items,
            },
            book = new GroupBook(complete ? tag_id : 0, info, owned) { Y = -cell / 2 + 6 },
        ];

        void Show(int index)
        {
            UICenterMasterManager.I.ShowWindow(WindowID_MuseumMapDetailsWindow, new MuseumMapDetailsContextData(index, things, detailCloseCall));
            detailCloseCall(false);
        }
    }

    public GroupInfo Info { get; }

    /// <summary>Its things are still to come.</summary>
    public void Empty()
    {
        foreach (var item in items) item.Showing.Scale = new(0, 0, 1);
    }

    /// <summary>They come one after another; then light runs over the whole set.</summary>
    public IEnumerator<Wait> Fill()
    {
        foreach (var item in items)
        {
            AudioManager.I.PlaySound("pop");
            item.Showing.ScaleTo(1, 0.35f).Ease(Curves.AcquireItemShowCurves);
            yield return Wait.Seconds(0.14f);
        }
        yield return Wait.Seconds(0.2f);
        book.ScaleTo(1.04f, 0.12f).Loop(2, Loop.BackAndForth);
        Add(new Gleam(Size));
    }
}

/// <summary>The book of a set: how many of its things are there, and what it adds to all income.</summary>
public sealed class GroupBook : Image
{
    /// <param name="cover">The tab's number; 0 for a set that isn't complete.</param>
    public GroupBook(int cover, GroupInfo info, int owned) : base("bg_book")
    {
        var bonus = $"+{(int)Math.Round(info.multiply * 100, 6)}%";
        (Size, Sprite) = (new(862, 176), Resources.Sprite($"Museum/bg_book_{cover}"));
        Children =
        [
            new Heading("titleText", info.text_id, 44) { Size = new(490, 60), AnchoredPosition = new(6, 30), Align = Align.Left },
            new Heading("numText", fontSize: 42) { Text = $"({owned}/{info.item.Length})", Size = new(130, 60), AnchoredPosition = new(314, 30), Align = Align.Right },
            new Image("gold", "Sprites/Atlas/PropIconAtlas/museum_coin") { Size = new(58), AnchoredPosition = new(-212, -28), Gray = cover > 0 ? 0 : 1 },
            new Heading("profitText", fontSize: 36) { Text = cover > 0 ? bonus : $"{bonus} ({I18n.GetText(Strings.NotActivated)})", Size = new(560, 54), AnchoredPosition = new(112, -28), Align = Align.Left },
        ];
    }
}

/// <summary>A thing of a set in its niche; grey until the player has it.</summary>
public sealed class GroupItem : KWButton
{
    public GroupItem(MuseumThingsInfo thing, float size) : base("GroupItem")
    {
        var gray = thing.unlock ? 0 : 1;
        (Size, Sprite, Gray) = (new(size), MuseumResources.GetNiche(thing), gray);
        Add(Showing = new Image("showingImg")
        {
            Sprite = MuseumResources.GetThingOrPaint(thing),
            Gray = gray,
            Alpha = thing.unlock ? 1 : 0.55f,
            Size = (thing.IsCurio ? new(0.68f) : new Vector2(0.76f, 0.57f)) * size,
            Y = size * (thing.IsCurio ? 0.03f : -0.07f),
        });
    }

    public Image Showing { get; }
}
