namespace Peekarium.Engine;

/// <summary>A jointed figure on the scene, drawn to its rectangle's size. It keeps the pose in which a motion ends.</summary>
public class Figure : Node, IStep
{
    readonly Skeleton skeleton;
    readonly Pose[] poses;
    Pose whole;
    Skeleton.Motion? motion;
    float time, bob;
    int plays;

    struct Pose
    {
        public float Turn, X, Y, ScaleX, ScaleY, Alpha;

        public static Pose Rest => new() { ScaleX = 1, ScaleY = 1, Alpha = 1 };
    }

    public Figure(string name, Skeleton skeleton) : base(name)
    {
        this.skeleton = skeleton;
        Size = skeleton.Size;
        poses = new Pose[skeleton.Parts.Length];
        SetPose();
    }

    public bool Playing { get; private set; }

    /// <summary>The motion that was played or shown last.</summary>
    public string Motion { get; private set; } = "";

    public float Speed { get; set; } = 1;
    public bool FlipX { get; set { field = value; Changed(); } }
    public bool FlipY { get; set { field = value; Changed(); } }

    /// <summary>Told the motion's name when all its plays are over; never by an endless one.</summary>
    public Action<string>? Completed { get; set; }

    /// <summary>Plays a motion so many times: 0 without end, -1 as often as its data say.</summary>
    public void Play(string name, int count = -1)
    {
        if (!Choose(name)) return;
        plays = count < 0 ? motion!.Loops : count;
        Playing = true;
    }

    /// <summary>Shows one moment of a motion and rests there.</summary>
    public void ShowAt(string name, float seconds)
    {
        if (!Choose(name)) return;
        time = Math.Clamp(seconds, 0, motion!.Duration);
        SetPose();
    }

    /// <summary>The same by a share of the motion, 0 to 1.</summary>
    public void ShowAtShare(string name, float share) => ShowAt(name, share * (skeleton.Find(name)?.Duration ?? 0));

    bool Choose(string name)
    {
        if (skeleton.Find(name) is not { } found) return false;
        (motion, Motion, time, Playing) = (found, name, 0, false);
        SetPose();
        return true;
    }

    public virtual void Step(float seconds)
    {
        if (!Playing) return;
        time += seconds * Speed;
        var end = motion!.Duration * plays;
        if (plays > 0 && time >= end)
        {
            time = motion.Duration;
            Playing = false;
            SetPose();
            Completed?.Invoke(Motion);
            return;
        }
        SetPose();
    }

    void SetPose()
    {
        whole = Pose.Rest;
        bob = 0;
        Array.Fill(poses, Pose.Rest);
        if (motion is null) return;
        var at = time > motion.Duration ? time % motion.Duration : time;
        foreach (var track in motion.Tracks) Apply(track, Value(track.Keys, at));
        Changed();
    }

    void Apply(Skeleton.Track track, float value)
    {
        ref var pose = ref track.Part < 0 ? ref whole : ref poses[track.Part];
        switch (track.Channel)
        {
            case Skeleton.Channel.Turn: pose.Turn = value; break;
            case Skeleton.Channel.X: pose.X = value; break;
            case Skeleton.Channel.Y: pose.Y = track.Part < 0 ? -value : value; break;
            case Skeleton.Channel.Scale: pose.ScaleX = pose.ScaleY = value; break;
            case Skeleton.Channel.ScaleX: pose.ScaleX = value; break;
            case Skeleton.Channel.ScaleY: pose.ScaleY = value; break;
            case Skeleton.Channel.Alpha: pose.Alpha = value; break;
            case Skeleton.Channel.Bob: bob = value; break;
        }
    }

    static float Value(float[][] keys, float at)
    {
        var next = 0;
        while (next < keys.Length && keys[next][0] <= at) next++;
        if (next == 0) return keys[0][1];
        if (next == keys.Length) return keys[^1][1];
        var (before, after) = (keys[next - 1], keys[next]);
        var way = (at - before[0]) / (after[0] - before[0]);
        return before[1] + (after[1] - before[1]) * way * way * (3 - 2 * way);
    }

    protected override bool Draws => true;

    protected override void Draw(SKCanvas canvas, float alpha) => Draw(canvas, Stage!.Paint(alpha), alpha);

    internal void Draw(SKCanvas canvas, SKPaint paint, float alpha)
    {
        var size = Size;
        canvas.Save();
        canvas.Translate(FlipX ? size.X : 0, FlipY ? size.Y : 0);
        canvas.Scale((FlipX ? -size.X : size.X) / skeleton.Size.X, (FlipY ? -size.Y : size.Y) / skeleton.Size.Y);
        Place(canvas, whole, skeleton.Foot, 0);
        for (var i = 0; i < poses.Length; i++)
        {
            var part = skeleton.Parts[i];
            if (poses[i].Alpha <= 0) continue;
            canvas.Save();
            Place(canvas, poses[i], part.Joint, part.Leg ? 0 : -bob);
            paint.ColorF = new(1, 1, 1, alpha * poses[i].Alpha);
            skeleton.Picture.DrawPart(canvas, part.Source, part.Place, paint);
            canvas.Restore();
        }
        canvas.Restore();
    }

    static void Place(SKCanvas canvas, in Pose pose, SKPoint joint, float up)
    {
        canvas.Translate(joint.X + pose.X, joint.Y + pose.Y + up);
        if (pose.Turn != 0) canvas.RotateDegrees(pose.Turn);
        if (pose.ScaleX != 1 || pose.ScaleY != 1) canvas.Scale(pose.ScaleX, pose.ScaleY);
        canvas.Translate(-joint.X, -joint.Y);
    }
}
