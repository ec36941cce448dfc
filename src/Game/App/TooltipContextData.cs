namespace Peekarium;

/// <summary>Type 1 is the plain one, without a button. The tooltip follows the target where there is one.</summary>
public sealed class TooltipContextData(string context, Node? targetTf = null, int type = 0, float duration = 2, Action? gotoAction = null) : BaseWindowContextData
{
    public string context = context;
    public float duration = duration;
    public int type = type;
    public Node? targetTf = targetTf;
    public Action? gotoAction = gotoAction;
}
