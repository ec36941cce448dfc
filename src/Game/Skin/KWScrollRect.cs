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
        (this.bound_min_x, this.bound_min_y, this.bound_max_x, this.bound_max_y) = (bound_min_x, bound_min_y, bound_max_x, bound_max_y);
        Debuger.Log(FormattableString.Invariant($"{useBoundary} bound_min:({bound_min_x}, {bound_min_y}) bound_max:({bound_max_x}, {bound_max_y})"));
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
        var (half, scale, at) = (Size / 2, new Vector2(Scale.X, Scale.Y), AnchoredPosition);
        var view = Viewport!;
        var middle = SystemDefine.RealHeight() / 2;
        var top = view.AnchoredPosition.Y + view.SizeDelta.Y * (1 - view.Pivot.Y);
        var bottom = view.AnchoredPosition.Y - view.SizeDelta.Y * view.Pivot.Y;
        var free = new Vector2(
            Free(delta.X, view.Width / 2 - at.X - half.X * scale.X, -at.X - view.Width / 2 + half.X * scale.X, bound_max_x - half.X, half.X + bound_min_x, scale.X),
            Free(delta.Y, middle - MathF.Abs(top) - at.Y - half.Y * scale.Y, -at.Y - (middle - MathF.Abs(bottom)) + half.Y * scale.Y, bound_max_y - half.Y, half.Y + bound_min_y, scale.Y));
        if (Debuger.EnableLog) DebugSys.SLog(FormattableString.Invariant($"位置：curPos:{at}   delta:{delta}  deltaScale:{free}"));
        AnchoredPosition = at + free * delta;
    }

    // The share of a movement that is left, by the gap between an edge and its view. The way back is always free.
    static float Free(float delta, float high, float low, float roomHigh, float roomLow, float scale)
    {
        if (high > 0) return delta > 0 ? 1 : Damped(high / (scale * roomHigh));
        if (low < 0) return delta < 0 ? 1 : Damped(low / (scale * roomLow));
        return 1;

        static float Damped(float share) => share > 0 ? 1 - GetAttenuation(Math.Min(share, 1)) : 0;
    }
}
