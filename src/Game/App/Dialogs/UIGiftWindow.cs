namespace Peekarium;

/// <summary>Props that the player gets when the window shows.</summary>
public sealed record GiftWindowContextData : BaseWindowContextData
{
    public Queue<(int PropID, int Quantity)> Items { get; } = [];

    public void AddItems(int propID, int quantity) => Items.Enqueue((propID, quantity));
}

/// <summary>Hands over what the host gives, and shows it.</summary>
public sealed class UIGiftWindow : PopupWindow
{
    const int InLine = 5;

    readonly ItemTile[] slots = [.. Enumerable.Range(0, 2 * InLine).Select(static i => new ItemTile($"Item{i}", 168, new CardSurface(Palette.Yellow)) { Active = false })];
    int filled;

    public UIGiftWindow()
    {
        PageType = 3;
        Mask.Clicked = Close;
        Add(Container = new PopupFrame("Container", 980, 800)
        {
            Children =
            [
                new Title("TitleText", Strings.SpecialPackage),
                new Column("GiftGroup")
                {
                    Size = new(900, 460), Y = 56, Spacing = 16,
                    Children = [Line(0), Line(1)],
                },
                new GreenButton("ConfirmBtn", Strings.Confirm) { Y = -290, Text = { Name = "ConfirmText" }, Clicked = Close },
            ],
        });
    }

    Row Line(int line) => new($"Line{line}") { Size = new(900, 220), Spacing = 10, Children = slots[(line * InLine)..((line + 1) * InLine)], Active = line == 0 };

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        Take(contextData);
        base.ShowWindow(contextData);
    }

    // More gifts while the first are still being looked at.
    public override void UpdataWindow(BaseWindowContextData? contextData) => Take(contextData);

    void Take(BaseWindowContextData? contextData)
    {
        if (contextData is not GiftWindowContextData gifts) return;
        while (gifts.Items.TryDequeue(out var gift))
        {
            Grant(gift.PropID, gift.Quantity);
            if (filled == slots.Length) continue;
            slots[filled].Parent!.Active = true;
            slots[filled].Active = true;
            slots[filled++].Show(SpriteManager.I.GetPropIcon(gift.PropID), $"{gift.Quantity}");
        }
    }

    static void Grant(int propID, int quantity)
    {
        if (PropsHelper.GetPropConfig(propID) is { isHugeNumber: true })
        {
            PropsHelper.AddProp(propID, new BigNum(quantity));
            return;
        }
        PropsHelper.ChangeProp(propID, quantity);
        if (Prop.Of(propID) is { Change: not null }) PropsHelper.ReportGain(propID, quantity, AdjustHelper.Prop_DepthReport_Key_17, "2");
    }
}
