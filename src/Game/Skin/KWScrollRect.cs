namespace Peekarium;

/// <summary>A scroll view for one finger. With bounds it is a picture that can be pulled past its view's edges, ever more heavily.</summary>
public class KWScrollRect(string name) : ScrollView(name)
{
    public Action? beginDragAction, endDragAction;
    public bool useBoundary;
    public float bound_min_x, bound_min_y, bound_max_x, bound_max_y;

    public void SetBounds(bool useBoundary, float bound_min_x, float bound_min_y, float bound_max_x, float bound_max_y)
    {
        this.useBoundary = useBoundary;
        if (useBoundary) Horizontal = Vertical = true;
        (this.bound_min_x, this.bound_min_y, this.bound_max_x, this.bound_max_y) = (bound_min_x, bound_min_y, bound_max_x, bound_max_y);
        Debuger.Log($"{useBoundary} bound_min:({bound_min_x}, {bound_min_y}) bound_max:({bound_max_x}, {bound_max_y})");
    }

    public static float GetAttenuation(float percentage) => Curves.AttenuationCurve(percentage);

    public override void BeginDrag(Pointer p)
    {
        beginDragAction?.Invoke();
        base.BeginDrag(p);
    }

    public override void EndDrag(Pointer p)
    {
        endDragAction?.Invoke();
        base.EndDrag(p);
    }

    public override void Drag(Pointer p)
    {
        if (Stage!.Touches.Count > 1) Grab(p.Position);
        else if (useBoundary && Enabled) Pull(p.Delta);
        else base.Drag(p);
    }

    void Pull(Vector2 delta)
    {
        var gap = Beyond(default).By;
        var free = new Vector2(
            Free(delta.X, gap.X, bound_max_x - Width / 2, bound_min_x + Width / 2, Scale.X),
            Free(delta.Y, gap.Y, bound_max_y - Height / 2, bound_min_y + Height / 2, Scale.Y));
        if (Debuger.EnableLog) DebugSys.SLog($"位置：curPos:{AnchoredPosition}   delta:{delta}  deltaScale:{free}");
        AnchoredPosition += free * delta;
    }

    // The share of a movement that is left, by the gap between the picture's edge and its view's. The way back is always free.
    static float Free(float delta, float gap, float roomHigh, float roomLow, float scale)
    {
        if (gap == 0 || gap > 0 == delta > 0) return 1;
        var share = gap / (scale * (gap > 0 ? roomHigh : roomLow));
        return share > 0 ? 1 - GetAttenuation(Math.Min(share, 1)) : 0;
    }
}
