namespace Peekarium;

/// <summary>A few words that pop up over a button for two seconds.</summary>
public sealed class ItemTip : Node
{
    readonly TooltipBubble m_Container;

    public ItemTip() : base("ItemTip") => m_Container = Add(new TooltipBubble("Container", width: 420) { Active = false });

    /// <summary>Type 1 stands to the right of its tip, 2 over it; any other stands as the last one did.</summary>
    public void ShowTip(int type, string tip, Node target)
    {
        SetParent(target, keepWorld: true);
        AnchoredPosition = new(0, 200);
        m_Container.Text.Text = tip;
        if (type is 1 or 2)
        {
            m_Container.PointAt(type == 1 ? 0.2f : 0.5f);
            m_Container.X = type == 1 ? 0.3f * m_Container.Width : 0;
        }
        m_Container.Appear(2, 0.7f, Curves.ElasticityCurve, 0.15f);
    }

    public void CloseTip() => m_Container.Leave();
}
