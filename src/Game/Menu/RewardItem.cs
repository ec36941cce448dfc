namespace Peekarium;

/// <summary>A reward in a list: its icon and how many. A tap tells of it by <see cref="RewardItemEvent"/>.</summary>
public sealed class RewardItem : KWButton
{
    readonly Image m_RewardIcon;
    readonly Label m_RewardQuantity;
    readonly Node m_Top;

    public RewardItem(string name) : base(name)
    {
        Size = new(104, 104);
        Surface = new WellSurface(Palette.Cream);
        Clicked = () => RewardItemEvent.Trigger(this);
        Children =
        [
            m_RewardIcon = new Image("m_RewardIcon") { Size = new(80), Y = 6 },
            m_RewardQuantity = new Heading("m_RewardQuantity", fontSize: 36) { Size = new(100, 44), AnchoredPosition = new(18, -36) },
            m_Top = new Node("m_Top") { Anchor = new(0.5f, 1) },
        ];
    }

    public PropConfig? PropConfig { get; private set; }

    public void Show(Sprite? icon, string quantity, PropConfig? propConfig)
    {
        Active = true;
        SetInfo(icon, quantity, propConfig);
    }

    public void SetInfo(Sprite? icon, string quantity, PropConfig? propConfig) =>
        (m_RewardIcon.Sprite, m_RewardQuantity.Text, PropConfig) = (icon, "x" + quantity, propConfig);

    public void Hide() => Active = false;
    public Vector3 GetTopPosition() => m_Top.Position;
}

public readonly record struct RewardItemEvent(RewardItem RewardItem)
{
    public static void Trigger(RewardItem rewardItem) => Stage.Now.Publish(new RewardItemEvent(rewardItem));
}
