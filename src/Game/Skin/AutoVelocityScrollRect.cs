namespace Peekarium;

/// <summary>A list that keeps the speed of the last stroke.</summary>
public class AutoVelocityScrollRect : ScrollView
{
    const float dragLimit = 10;

    bool isDrag;
    double _lastTime;
    Vector2 _lastPos;
    int _lastForward = -1;

    public AutoVelocityScrollRect(string name) : base(name) => (Deceleration, Horizontal) = (0.135f, false);

    public override void Drag(Pointer p)
    {
        isDrag = MathF.Abs(p.Delta.Y) >= dragLimit;
        var forward = p.Delta.Y > 0 ? 1 : p.Delta.Y < 0 ? 0 : _lastForward;
        if (forward != _lastForward) (_lastForward, _lastTime, _lastPos) = (forward, Stage!.Time, p.Position);
        base.Drag(p);
    }

    public override void EndDrag(Pointer p)
    {
        _lastForward = -1;
        var seconds = (float)(Stage!.Time - _lastTime);
        if (isDrag && seconds > 0) Velocity = 2 * (p.Position - _lastPos) / seconds;
        isDrag = false;
        base.EndDrag(p);
    }
}
