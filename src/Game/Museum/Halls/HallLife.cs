namespace Peekarium;

/// <summary>Something that lives in a hall, or comes into it as its seats rise.</summary>
public sealed class HallDetail
{
    public int floor;
    /// <summary>There as soon as the best seat has this level.</summary>
    public int level;
    /// <summary>A figure that moves now and then, or a picture.</summary>
    public string figure = "", picture = "";
    /// <summary>Its middle, from the hall's upper left corner.</summary>
    public float x, y;
    public bool flip;
}

/// <summary>What lives in a hall: its bird, its mouse, its firefly, and the things that its better seats bring.</summary>
sealed class HallLife() : Node("HallLife")
{
    const float PopSeconds = 0.4f;

    readonly List<HallDetail> shown = [];
    int floor;

    /// <summary>As the hall is with its best seat at this level. What is new pops up.</summary>
    public void Show(int floor, int level)
    {
        var first = floor != this.floor;
        if (first)
        {
            foreach (var child in Children.ToArray()) child.Destroy();
            shown.Clear();
            this.floor = floor;
        }
        foreach (var detail in ConfigurationManager.I.HallDetails)
        {
            if (detail.floor != floor || detail.level > level || shown.Contains(detail)) continue;
            shown.Add(detail);
            var node = Add(detail.figure is "" ? new Image("detail", detail.picture) : LivingDetail.Make(detail.figure));
            node.AnchoredPosition = Hall.Place(detail.x, detail.y);
            var scale = new Vector3(detail.flip ? -1 : 1, 1, 1);
            node.Scale = scale;
            if (first) continue;
            node.Scale = default;
            node.ScaleTo(scale, PopSeconds).Ease(Ease.OutBack);
        }
    }
}

/// <summary>Moves once, then rests for a while as a still picture.</summary>
sealed class LivingDetail : Figure
{
    const string Now = "now";

    readonly Poses poses;
    float rest;

    LivingDetail(string figure, Skeleton skeleton) : base(figure, skeleton)
    {
        poses = skeleton.Poses;
        Completed = _ => Rest();
        Rest();
    }

    public static Node Make(string figure) => Resources.Figure(figure) is { } skeleton ? new LivingDetail(figure, skeleton) : new Node(figure);

    void Rest() => rest = 5 + 9 * Engine.Stage.Now.Random.NextSingle();

    public override void Step(float seconds)
    {
        base.Step(seconds);
        if (Playing || (rest -= seconds) > 0) return;
        Play(Now, 1);
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (Playing) base.Draw(canvas, alpha);
        else poses.Draw(canvas, Size, Now, 0, Stage!.Paint(alpha));
    }
}
