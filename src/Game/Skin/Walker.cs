namespace Peekarium;

/// <summary>Somebody who walks about and rests, drawn from ready pictures. His feet stand on the node's place.</summary>
public class Walker : Node, IStep
{
    /// <summary>Where the feet stand in a figure's drawing.</summary>
    const float Foot = 16 / 256f;

    readonly float width;
    Poses? poses;
    string figure = "";
    float time;
    int pose;

    public Walker(string name, float width) : base(name) => (this.width, Pivot) = (width, new(0.5f, Foot));

    /// <summary>He looks and walks to the left.</summary>
    public bool Left
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Dress();
        }
    }

    /// <summary>What he does; as fast as <see cref="Speed"/> says, again and again.</summary>
    public string Motion { get; private set; } = "idle";
    public float Speed { get; set; } = 1;

    /// <summary>Becomes somebody, by the name of the figure.</summary>
    public string Figure
    {
        get => figure;
        set
        {
            if (figure == value) return;
            figure = value;
            Dress();
        }
    }

    // The light comes from the upper left on both ways.
    void Dress()
    {
        poses = (Left ? Resources.Figure(figure + "-left") : null)?.Poses ?? Resources.Figure(figure)?.Poses;
        if (poses is not null) Size = new(width, width * poses.Shape);
        Scale = new(Left ? -1 : 1, 1, 1);
        Changed();
    }

    public void Play(string motion, float speed = 1)
    {
        (Motion, Speed, time, pose) = (motion, speed, 0, 0);
        Changed();
    }

    public void Step(float seconds)
    {
        if (poses is null) return;
        time += seconds * Speed;
        var now = poses.At(Motion, time);
        if (now == pose) return;
        pose = now;
        Changed();
    }

    protected override bool Draws => poses is not null;
    protected override void Draw(SKCanvas canvas, float alpha) => poses!.Draw(canvas, Size, Motion, pose, Stage!.Paint(alpha));
}
