namespace Peekarium;

/// <summary>Shows how two fingers bring a picture nearer.</summary>
public sealed class PinchHint : Node, ILateStep
{
    const float Near = 40, Apart = 250, Seconds = 0.5f;

    readonly Image left, right;

    public PinchHint(string name) : base(name) => Children = [left = Finger("left", -1), right = Finger("right", 1)];

    static Image Finger(string name, int side) =>
        new(name, "pointing_hand") { Pivot = PointingHand.Fingertip, Scale = new(side, 1, 1), Rotation = new(0, 0, 30 * side) };

    /// <summary>The picture; without one it is in the middle of the screen.</summary>
    public Node? On { private get; set; }

    protected override void OnEnable() => Spread(Near);

    public void LateStep(float seconds)
    {
        if (On.Alive()) ScreenPosition = On.Middle;
    }

    /// <summary>The fingers go apart, and come back.</summary>
    public void Zoom() => new Sequence(this)
        .Append(this.Count(Near, Apart, Seconds, Spread)).Pause(Seconds)
        .Append(this.Count(Apart, Near, Seconds, Spread)).Play();

    void Spread(float way) => (left.X, right.X) = (-way, way);
}
