namespace Peekarium;

/// <summary>The ring round a difference that was found, as if drawn by hand.</summary>
public sealed class SuccessedTip : Image
{
    public SuccessedTip() : base("SuccessedTip", "found") => (Size, Hits, FillWay) = (new(140), false, FillWay.Clockwise);

    /// <summary>Unless it is, a window may show it elsewhere.</summary>
    public bool onUsed { get; private set; }

    /// <summary>At a place in the target, but beside it: the target's own mask and clicks don't touch it.</summary>
    public void Show(Vector2 position, Node? targetParent)
    {
        var canvas = UICenterMasterManager.I;
        onUsed = true;
        SetParent(targetParent ?? canvas, keepWorld: false);
        AnchoredPosition = position;
        SetParent(targetParent?.Parent ?? canvas, keepWorld: true);
        ToFront();
        (Active, Fill) = (true, 1);
    }

    public void Hide() => onUsed = Active = false;
}
