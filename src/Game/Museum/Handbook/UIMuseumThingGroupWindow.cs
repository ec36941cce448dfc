namespace Peekarium;

/// <summary>Opens the book at a set.</summary>
public sealed record ThingGroupContextData(TipGroupInfo group) : BaseWindowContextData;

/// <summary>The collector's book: a tab a kind, and on its page the sets with what belongs to them.</summary>
public sealed class UIMuseumThingGroupWindow : PopupWindow
{
    static readonly Hue[] hues = [Palette.Green, Palette.Blue, Palette.Red, Palette.Purple, Palette.Orange, Palette.Teal];

    readonly Row tabs;
    readonly Image page;
    readonly AutoVelocityScrollRect pageList;
    readonly Column books;

    public UIMuseumThingGroupWindow()
    {
        Add(Container = new Node("Container")
        {
            Size = new(1000, 1330),
            Y = -80,
            Children =
            [
                new Friend("friend", "bookworm") { Anchor = new(0.5f, 1), Y = 44 },
                new PopupFrame("bg", 1000, 1330),
                tabs = new Row("tagBtnList") { Size = new(900, 150), Spacing = 12, Y = 475 },
                page = new Card("page", null, 916, 1020) { Y = -105, Children = [new Image("paper") { Size = new(868, 964), Y = 2, Surface = new SheetSurface(20) }] },
                pageList = new AutoVelocityScrollRect("pageList")
                {
                    Size = new(862, 950), Y = -104,
                    Content = books = new ScrollColumn("ThingGroupPageItem", 862) { Spacing = 56, Padding = new(0, 34) },
                },
                new Node("title") { Anchor = new(0.5f, 1), Children = [new Title("Text", Strings.IllustratedHandbook)] },
                new CloseButton { Clicked = Close },
            ],
        });
    }

    static List<WebMuseumThingsGroupConfig> Configs => ConfigurationManager.I.webMuseumThingsGroupConfig;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        var wanted = (contextData as ThingGroupContextData)?.group;
        if (Configs is [var first, ..]) ChangeGroupPageItems(wanted?.tag_id ?? first.id);
        if (wanted is not null) Turn(wanted.info);
        base.ShowWindow(contextData);
    }

    void ChangeGroupPageItems(int id)
    {
        foreach (var old in tabs.Children.Concat(books.Children).ToArray()) old.Destroy();
        foreach (var (config, place) in Configs.Select(static (config, place) => (config, place)))
        {
            tabs.Add(new TagBtnItem(config.id, config.id == id) { Clicked = () => ChangeGroupPageItems(config.id) });
            if (config.id != id) continue;
            page.Surface = new CardSurface(hues[place % hues.Length]);
            foreach (var group in config.infos) books.Add(new ThingsGroupItem(id, group, DetailCloseCall));
        }
        pageList.Stop();
        books.Y = 0;
    }

    // The set comes to the top of its page, as far as there is more below it.
    void Turn(GroupInfo info)
    {
        var sets = books.Children.OfType<ThingsGroupItem>().ToArray();
        float Tall(IEnumerable<ThingsGroupItem> some) => some.Sum(set => set.Height + books.Spacing);
        books.Y = Math.Clamp(Tall(sets.TakeWhile(set => set.Info != info)), 0, Math.Max(0, Tall(sets) - pageList.Height));
    }

    /// <summary>The book makes room while one of its things is looked at.</summary>
    void DetailCloseCall(bool shown) => Container.Active = shown;
}

/// <summary>A tab of the book. The chosen one stands higher.</summary>
public sealed class TagBtnItem : KWButton
{
    public TagBtnItem(int id, bool chosen) : base("TagBtnItem") =>
        (Sprite, Size) = (chosen ? Resources.Sprite($"Museum/ic_label_{id}_1") : Resources.Sprite($"Museum/ic_label_{id}_2"), new(140, 150));
}
