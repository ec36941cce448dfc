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

    public IPAItem(string ipaKey, string prop, int heap) : base(ipaKey)
    {
        Children =
        [
            new Bunch("prop", prop, heap, heap > 2 ? 116 : 140) { AnchoredPosition = new(heap > 2 ? -50 : -24, 44) },
            new Heading("num", fontSize: 56) { Text = $"x{Product.Of(ipaKey)!.Contents[0].Count}", Size = new(130, 66), Anchor = new(1, 0.5f), AnchoredPosition = new(-74, 10) },
            new PriceButton("purchase", ipaKey) { Size = new(240, 92), Y = -84 },
            firstPurchase = new Sticker("firstpurchase", Strings.New_sale_gift),
        ];
        PurchaseManager.ReportOffer(ipaKey);
    }

    public void RefreshShowing() => firstPurchase.Active = SystemDefine.IsFirstPurchase;
}

/// <summary>A pack: its name, what is in it, and its price. Some are had once only.</summary>
public class OfferTile : Card
{
    readonly Row row;
    readonly ItemTip? itemTip;
    bool reported;

    public OfferTile(string name, string sku, Hue hue, string title, ItemTip? itemTip, params (string Icon, int Count)[] things) : base(name, hue, 876, 392)
    {
        this.itemTip = itemTip;
        Children =
        [
            Label = new Heading("m_Label", title, 56) { Size = new(800, 72), Y = 144 },
            row = new Row("things")
            {
                Size = new(500, 210), AnchoredPosition = new(-162, -54), Spacing = 18,
                Children = [.. things.Select(thing => things.Length > 2 ? Thing(thing.Icon, thing.Count, 150, tipType: 2) : Thing(thing.Icon, thing.Count, 190, tipType: 1))],
            },
            Buy = new PriceButton("m_PurchaseBtn", sku) { Size = new(300, 136), AnchoredPosition = new(256, -54) },
        ];
    }

    protected Label Label { get; }
    protected PriceButton Buy { get; }

    /// <summary>Stands in the corner; the name makes room for it.</summary>
    public string Praise
    {
        init
        {
            Add(new Sticker("tag", value));
            Label.Y = 120;
        }
    }

    /// <summary>Where a single thing leaves room for words.</summary>
    public string Description
    {
        init
        {
            row.Align = Align.Left;
            Add(new Heading("m_DescriptionText", fontSize: 42) { Text = value, Size = new(280, 200), AnchoredPosition = new(-54, -54) });
        }
    }

    /// <summary>An endless magnifier in words.</summary>
    public static string MagnifierLine => $"{I18n.GetText(Strings.New_gift_UnlimitedMag).Trim()} ({I18n.GetText(Strings.New_gift_UnlimitedMagalert)})";

    // What stands for something that lasts tells of it when it is pressed.
    ItemTile Thing(string icon, int count, float size, int tipType)
    {
        var thing = new ItemTile(icon, size) { Hits = count == 0 && itemTip is not null };
        thing.Show(SpriteManager.I.GetPropDisplay(icon) ?? Resources.Sprite(icon), count > 0 ? $"{count}" : "");
        thing.Clicked = () => itemTip?.ShowTip(tipType, icon == "no-ads" ? I18n.GetText(Strings.New_noads) : MagnifierLine, thing);
        return thing;
    }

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
        var owned = Buy.Owned = Buy.Sku switch
        {
            SystemDefine.sku_takeoutad => Store.Has(SystemDefine.HasTakeoutAD),
            SystemDefine.sku_vip => Store.Has(SystemDefine.HasVip),
            _ => false,
        };
        var offers = Active && !owned;
        if (offers && !reported) PurchaseManager.ReportOffer(Buy.Sku);
        reported = offers;
    }
}
