namespace Peekarium;

/// <summary>A reward in a list: its icon and how many. A tap tells of it by <see cref="RewardItemEvent"/>.</summary>
public sealed class RewardItem : ItemTile
{
    readonly Node m_Top;

    public RewardItem(string name) : base(name, 104, new WellSurface(Palette.Cream))
    {
        (Hits, Clicked) = (true, () => RewardItemEvent.Trigger(this));
        m_Top = Add(new Node("m_Top") { Anchor = new(0.5f, 1) });
    }

    public PropConfig? PropConfig { get; private set; }

    public void Show(Sprite? icon, string quantity, PropConfig? propConfig)
    {
        Active = true;
        SetInfo(icon, quantity, propConfig);
    }

    public void SetInfo(Sprite? icon, string quantity, PropConfig? propConfig)
    {
        Show(icon, quantity);
        PropConfig = propConfig;
    }

    public void Hide() => Active = false;
    public Vector3 GetTopPosition() => m_Top.Position;
}

public readonly record struct RewardItemEvent(RewardItem RewardItem)
{
    public static void Trigger(RewardItem rewardItem) => Stage.Now.Publish(new RewardItemEvent(rewardItem));
}
