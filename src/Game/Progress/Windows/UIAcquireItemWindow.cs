namespace Peekarium;

/// <summary>Shows props that were granted, one a tap.</summary>
public sealed class UIAcquireItemWindow : RewardWindow<AcquireContextData>
{
    readonly Label tip;
    readonly Queue<(int PropID, int Quantity)> items = [];
    readonly Queue<(int PropID, BigNum? Quantity)> bignumItems = [];
    Action? closeCallback;
    string titleStr = "";
    bool badge;

    public UIAcquireItemWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        PageType = 3;
        tip = Container.Add(new Heading("Tip", fontSize: 42) { Size = new(940, 110), Y = -340 });
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        RefreshText();
        Next();
    }

    /// <summary>More while the first is still looked at.</summary>
    public override void UpdataWindow(BaseWindowContextData? contextData)
    {
        if (contextData is AcquireContextData more) Take(more);
    }

    protected override void Take(AcquireContextData given)
    {
        while (given.Items.TryDequeue(out var item)) items.Enqueue(item);
        while (given.BigNumItems.TryDequeue(out var item)) bignumItems.Enqueue(item);
        closeCallback += given.CloseCallback;
        if (given.titleStr.Length > 0) titleStr = given.titleStr;
    }

    public void EnqueueItem((int PropID, int Quantity) item) => items.Enqueue(item);
    public void EnqueueItem((int PropID, BigNum? Quantity) item) => bignumItems.Enqueue(item);

    public override void RefreshText()
    {
        if (titleStr.Length > 0) Title.Text = titleStr;
        else Title.Key = Strings.Cdk_rewardGuide;
    }

    protected override void Next()
    {
        if (Item.Sprite is not null && UIMenuWindow.I is { ActiveInTree: true } menu) ItemCollectEvent.Trigger(Item.Sprite, Item.Position, badge ? menu.Level : menu.Shop, 1);
        if (items.TryDequeue(out var item)) Show(item.PropID, $"{item.Quantity}");
        else if (bignumItems.TryDequeue(out var big)) Show(big.PropID, $"{big.Quantity}");
        else Finish();
    }

    void Finish()
    {
        var told = closeCallback;
        closeCallback = null;
        Close();
        told?.Invoke();
    }

    void Show(int propID, string quantity)
    {
        var prop = PropsHelper.GetPropConfig(propID);
        Present(SpriteManager.I.GetPropDisplay(propID));
        var name = prop is null ? "" : I18n.GetTextOrNull(prop.nameTextId) ?? "";
        badge = prop?.propType == PropConfig.Badge;
        NameText.Text = badge ? name : $"{name}x{quantity}";
        // What a magnifier does shows at a glance.
        tip.Key = propID switch
        {
            PropsHelper.PropID_Scanner => Strings.Scanner_1,
            PropsHelper.PropID_Timer => Strings.GuideFind_07,
            _ => null,
        };
    }
}
