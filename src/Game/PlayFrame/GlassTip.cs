namespace Peekarium;

/// <summary>A ring beside something that is worth a look: it fills, fades, and begins again.</summary>
public sealed class GlassTip : Image
{
    Tween? seq, t;

    public GlassTip() : base("GlassTip", "found") => (Size, Hits, Active, FillWay) = (new(150), false, false, FillWay.Clockwise);

    public bool onUsed { get; private set; }

    /// <summary>At a place in the target, but beside it, or beside its parent where that is special.</summary>
    public void Show(Vector2 position, Node? targetParent, bool special)
    {
        var canvas = UICenterMasterManager.I;
        SetParent(targetParent ?? canvas, keepWorld: false);
        AnchoredPosition = position;
        SetParent((special ? targetParent?.Parent?.Parent : targetParent?.Parent) ?? canvas, keepWorld: true);
        seq?.Kill();
        t?.Kill();
        (onUsed, Active, Alpha, Fill) = (true, true, 1, 0);
        seq = new Sequence(this).Append(this.Count(0, 1, 0.8f, way => Fill = way)).Append(this.FadeTo(0, 0.5f)).Play().Loop(-1);
    }

    public void Hide()
    {
        seq?.Kill();
        t?.Kill();
        onUsed = Active = false;
    }

    public void FadeHide(float timer)
    {
        onUsed = false;
        t?.Kill();
        t = After(timer, Hide);
    }
}
