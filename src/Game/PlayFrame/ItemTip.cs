namespace Peekarium;

/// <summary>A few words that pop up over a button for two seconds.</summary>
public sealed class ItemTip : Node
{
    readonly TooltipBubble m_Container;
    Tween? tw;

    public ItemTip() : base("ItemTip")
    {
        Active = false;
        m_Container = Add(new TooltipBubble("Container", width: 420));
    }

    /// <summary>Type 1 stands to the right of its tip, 2 over it; any other stands as the last one did.</summary>
    public void ShowTip(int type, string tip, Node target)
    {
        tw?.Kill();
        SetParent(target, keepWorld: true);
        AnchoredPosition = new(0, 200);
        m_Container.Text.Text = tip;
        if (type is 1 or 2)
        {
            m_Container.PointAt(type == 1 ? 0.2f : 0.5f);
            m_Container.X = type == 1 ? 0.3f * m_Container.Width : 0;
        }
        Active = true;
        m_Container.Scale = Vector3.Zero;
        tw = new Sequence(this).Append(m_Container.ScaleTo(1, 0.7f).Ease(Curves.ElasticityCurve)).Pause(2).Append(m_Container.ScaleTo(0, 0.15f)).Call(CloseTip).Play();
    }

    public void CloseTip() => Active = false;
}
