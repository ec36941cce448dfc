namespace Peekarium;

/// <summary>Does something for one of a prop, and shows how many there are; without any it leads to the shop.</summary>
public sealed class PropOffer : PushButton
{
    public PropOffer(string name, string? key, int prop, Action give) : base(name, Palette.Blue, key, $"Sprites/Atlas/PropIconAtlas/{PropsHelper.GetPropConfig(prop)?.propIcon}")
    {
        Add(new PropBadge("num", prop));
        Clicked = () =>
        {
            if (PropsHelper.TakeOne(prop)) give();
            else GameCenterController.I.ShowShopWindow(Shop is { } shop ? new(shop) : null);
        };
    }

    /// <summary>What the shop tells of where it was opened.</summary>
    public ShopContextData? Shop { private get; init; }
}
