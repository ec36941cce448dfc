namespace Peekarium;

/// <summary>Does something for one of a prop, and shows how many there are; without any it leads to the shop.</summary>
public sealed class PropOffer : PushButton
{
    readonly int prop;
    readonly CountBadge num;

    public PropOffer(string name, string? key, int prop, Action give) : base(name, Palette.Blue, key, $"Sprites/Atlas/PropIconAtlas/{PropsHelper.GetPropConfig(prop)?.propIcon}")
    {
        this.prop = prop;
        num = Add(new CountBadge("num"));
        Clicked = () =>
        {
            if (PropsHelper.TakeOne(prop)) give();
            else GameCenterController.I.ShowShopWindow();
        };
        On<PropChangeEvent>(_ => Count());
    }

    protected override void OnEnable() => Count();
    void Count() => num.Count = PropsHelper.GetProp(prop);
}
