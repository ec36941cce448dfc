/*
 * Builds the cards of a shop from the Product table, so that a card shows what a delivery really
 * contains. FreeItem stands for a video, IPAItem for a number of one prop, and OfferTile for a
 * pack. The buttons take their price from the sku. Whoever owns the cards calls RefreshShowing or
 * RefreshShow after a purchase, because the cards don't watch the stored flags themselves.
 */
namespace Peekarium;

/// <summary>What a shelf holds.</summary>
public sealed class ShelfTitle : Label
{
    public ShelfTitle(string name, string? key = null) : base(name, key) => (Look, FontSize, SmallestSize, Size) = (TextLook.Heading, 48, 30, new(860, 62));

    /// <summary>Packs of one prop: the first of them is doubled.</summary>
    public void ShowFirstPurchase() => Key = SystemDefine.IsFirstPurchase ? Strings.New_sale_double : Strings.New_tool;
}

/// <summary>A thing for a video.</summary>
public sealed class FreeItem : Card
{
    public FreeItem(string name, string prop, Action clicked) : base(name) => Children =
    [
        new Image("icon") { Sprite = SpriteManager.I.GetPropDisplay(prop), Size = new(150), Y = 46, Hits = false },
        Free = new VideoButton("free", Strings.Free) { Size = new(240, 92), Y = -84, Clicked = clicked },
    ];

    public VideoButton Free { get; }
}

/// <summary>So many of one prop for money; the first time they are doubled.</summary>
public sealed class IPAItem : Card
{
    readonly Node firstPurchase;

    public IPAItem(string ipaKey, int heap) : base(ipaKey)
    {
        // The sku must be in the table, and its first thing must be a counted prop: a lasting one
        // has a count of 0 and would read x0.
        var (prop, count, _) = Product.Of(ipaKey)!.Things.First();
        Children =
        [
            new Bunch("prop", prop, heap, heap > 2 ? 116 : 140) { AnchoredPosition = new(heap > 2 ? -50 : -24, 44) },
            new Heading("num", fontSize: 56) { Text = $"x{count}", Size = new(130, 66), Anchor = new(1, 0.5f), AnchoredPosition = new(-74, 10) },
            new PriceButton("purchase", ipaKey) { Size = new(240, 92), Y = -84 },
            firstPurchase = new Sticker("firstpurchase", Strings.New_sale_gift),
        ];
        // Reported once, when the card is built, whereas an OfferTile waits until it is really on
        // offer.
        PurchaseManager.ReportOffer(ipaKey);
    }

    public void RefreshShowing() => firstPurchase.Active = SystemDefine.IsFirstPurchase;
}

/// <summary>A pack: its name, what is in it, and its price. Some are had once only.</summary>
public class OfferTile : Card
{
    /// <summary>
    /// True while the tile is on offer, so that repeated refreshes report it only once.
    /// </summary>
    bool reported;

    /// <param name="itemTip">Tells of what lasts when its picture is pressed.</param>
    public OfferTile(string name, string sku, ItemTip? itemTip = null) : base(name, HueOf(sku), 876, 392)
    {
        var product = Product.Of(sku)!;
        (string Icon, int Count, string Text)[] things = [.. product.Things];
        Children =
        [
            Label = new Heading("m_Label", product.Title, 56) { Size = new(800, 72), Y = 144 },
            new Row("things")
            {
                Size = new(500, 210), AnchoredPosition = new(-162, -54), Spacing = 18, Align = things is [{ Count: 0 }] ? Align.Left : Align.Center,
                Children = [.. things.Select(Tile)],
            },
            Buy = new PriceButton("m_PurchaseBtn", sku) { Size = new(300, 136), AnchoredPosition = new(256, -54) },
        ];
        // A single thing that lasts leaves room for words.
        if (things is [{ Count: 0, Text: var text }]) Add(new Heading("m_DescriptionText", fontSize: 42) { Text = text, Size = new(280, 200), AnchoredPosition = new(-54, -54) });
        if (sku is SystemDefine.sku_newwelfare)
        {
            Add(new Sticker("tag", Strings.New_sale));
            Label.Y = 120;
        }

        ItemTile Tile((string Icon, int Count, string Text) thing)
        {
            // Three things fit the row of 500 only when smaller: 3 * 150 + 2 * 18 = 486, while at
            // 190 they would need 606. Two large ones take 398.
            var many = things.Length > 2;
            // Only lasting things, which have a count of 0, answer a press, and only if there is a
            // tip to show.
            var tile = new ItemTile(thing.Icon, many ? 150 : 190) { Hits = thing.Count == 0 && itemTip is not null };
            // Pictures that don't belong to a prop are looked up among the resources instead.
            tile.Show(SpriteManager.I.GetPropDisplay(thing.Icon) ?? Resources.Sprite(thing.Icon), thing.Count > 0 ? $"{thing.Count}" : "");
            tile.Clicked = () => itemTip?.ShowTip(many ? 2 : 1, thing.Text, tile);
            return tile;
        }
    }

    static Hue HueOf(string sku) => sku switch
    {
        SystemDefine.sku_salepkg => Palette.Pink,
        SystemDefine.sku_newwelfare => Palette.Orange,
        SystemDefine.sku_package => Palette.Teal,
        SystemDefine.sku_infinite_glass_only => Palette.Blue,
        SystemDefine.sku_takeoutad => Palette.Red,
        _ => Palette.Purple,
    };

    protected Label Label { get; }
    protected PriceButton Buy { get; }

    /// <summary>In place of its usual name.</summary>
    public string Title { init => Label.Key = value; }

    /// <summary>
    /// Decides whether the tile is seen at all; owning the product only greys it. The pack of
    /// endless glass and no ads disappears as soon as the player has either half, while the glass
    /// alone depends on the glass only. A subclass may put its own rule here.
    /// </summary>
    protected virtual bool Offered => Buy.Sku switch
    {
        SystemDefine.sku_newwelfare => SystemDefine.IsNewwelfare,
        SystemDefine.sku_infinite_glass_only => ABTest_009.ContainGlassPackage() && !Store.Has(SystemDefine.HasInfiniteGlass),
        SystemDefine.sku_infinite_glass => ABTest_009.ContainGlassPackage() && !Store.Has(SystemDefine.HasInfiniteGlass) && !Store.Has(SystemDefine.HasTakeoutAD),
        _ => true,
    };

    /// <summary>Shows the tile while it has something to offer, and grey once the player has it.</summary>
    public void RefreshShow()
    {
        Active = Offered;
        // Owned can only be set, so the local takes the assigned value itself.
        var owned = Buy.Owned = Product.Of(Buy.Sku)!.Owned;
        var offers = Active && !owned;
        if (offers && !reported) PurchaseManager.ReportOffer(Buy.Sku);
        // Falls back to false when the tile is hidden or owned, so a later return to sight is
        // reported as a new offer.
        reported = offers;
    }
}
