namespace Peekarium;

/// <summary>A ring that is drawn round something that was mended, and goes again.</summary>
public sealed class FixGameSuccessTip : Image
{
    const float Drawing = 0.7f, Stays = 1;

    Tween? seq;

    public FixGameSuccessTip() : base("FixGameSuccessTip", "found") => (Size, FillWay, Active) = (new(220), FillWay.Clockwise, false);

    /// <summary>Unless it is, the window may show it elsewhere.</summary>
    public bool onUsed { get; private set; }

    /// <summary>At a place from the middle of the target, but above all that lies beside the target's parent.</summary>
    public void Show(float x, float y, Node? target)
    {
        var canvas = UICenterMasterManager.I;
        onUsed = true;
        SetParent(target ?? canvas, keepWorld: false);
        AnchoredPosition = new(x, y);
        SetParent(target?.Parent?.Parent ?? canvas, keepWorld: true);
        ToFront();
        (Active, Alpha, Fill) = (true, 1, 0);
        seq?.Kill();
        seq = new Sequence(this).Append(this.FillTo(1, Drawing)).Pause(Stays).Play().Then(Hide);
    }

    public void Hide()
    {
        onUsed = false;
        seq?.Kill();
        Active = false;
    }
}
