namespace Peekarium;

/// <summary>Shows how two fingers bring a picture nearer.</summary>
public sealed class PinchHint : Node
{
    const float Near = 50, Apart = 210;

    readonly Image left, right;

    public PinchHint(string name) : base(name) => Children =
    [
        left = new Image("left", "pointing_hand") { Scale = new(-1, 1, 1), Rotation = new(0, 0, -40), Hits = false },
        right = new Image("right", "pointing_hand") { Rotation = new(0, 0, 40), Hits = false },
    ];

    protected override void OnEnable() => Part(Near);

    /// <summary>The fingers go apart, and come back.</summary>
    public void Zoom() => new Sequence(this)
        .Append(this.Count(Near, Apart, 0.5f, Part)).Pause(0.5f)
        .Append(this.Count(Apart, Near, 0.5f, Part)).Play();

    void Part(float distance) => (left.AnchoredPosition, right.AnchoredPosition) = (new(-distance, -distance), new(distance, distance));
}
