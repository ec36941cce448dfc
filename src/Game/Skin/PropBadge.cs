namespace Peekarium;

/// <summary>How many of a prop the player has.</summary>
public sealed class PropBadge(string name, int prop, Hue? hue = null) : CountBadge(name, hue)
{
    protected override void OnCreate() => On<PropChangeEvent>(_ => Look());
    protected override void OnEnable() => Look();
    void Look() => Count = PropsHelper.GetProp(prop);
}
