namespace Peekarium;

/// <summary>Somebody who has come to see one of the seats, and pays for it.</summary>
public sealed class VisitorDisplay : Passer
{
    const float SitSeconds = 5;
    static readonly string[] moods = ["heart", "star", "surprise", "yawn"];

    readonly Image mood;
    float idleRate, pace;
    string look = "";
    Action satEnd = static () => { }, actionEnd = static () => { };

    public VisitorDisplay() : base("Visitor") => mood = Add(new Image("mood") { Pivot = new(0.5f, 0), Y = 204, Active = false });

    /// <summary>The seat that he has come for.</summary>
    public int artID { get; private set; }
    /// <summary>Who he is.</summary>
    public VisitorConfig? Type { get; private set; }

    /// <summary>Sends him out along a line of the hall: from one x by the seat's to the last.</summary>
    /// <param name="speed">Units a second.</param>
    /// <param name="rate">His speed among his like; he also stops for a shorter time.</param>
    public void SetTarget(Visitor_ArtPlatInfo seat, Node line, VisitorConfig type, (float Start, float Sit, float End) path, float speed, float rate, Action satEnd, Action actionEnd)
    {
        (artID, Type, idleRate, this.satEnd, this.actionEnd) = (seat.id, type, rate, satEnd, actionEnd);
        look = seat.seat == 0 && Resources.Figure($"{type.name}-back") is not null ? $"{type.name}-back" : type.name;
        pace = rate * (float)type.aniSpeed;
        mood.Active = false;
        SetOut(line, path, speed);
    }

    protected override float RestSeconds => SitSeconds / (idleRate + 1);

    protected override void Walk()
    {
        Figure.Figure = Type!.name;
        Figure.Play("walk", pace);
    }

    protected override void Rest()
    {
        Figure.Figure = look;
        Figure.Play(Stage!.Random.Next(2) == 0 ? "idle" : "idle_2", pace);
    }

    protected override void Leave()
    {
        Walk();
        ShowMood();
        satEnd();
    }

    protected override void Gone() => actionEnd();

    // What he thinks of it shows beside his head.
    void ShowMood()
    {
        mood.Sprite = Resources.Sprite($"Museum/mood_{moods[Stage!.Random.Next(moods.Length)]}");
        mood.ToNaturalSize();
        mood.X = Figure.Left ? 24 : -24;
        mood.Scale = default;
        mood.Active = true;
        mood.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
        mood.After(1.2f, () => mood.ScaleTo(0, 0.2f).Then(() => mood.Active = false));
    }
}
