namespace Peekarium;

/// <summary>Somebody who comes in on one side, stops at a seat and leaves on the other.</summary>
public sealed class VisitorDisplay : Node
{
    const float FigureWidth = 205, SitSeconds = 5;
    static readonly string[] moods = ["heart", "star", "surprise", "yawn"];

    readonly Walker figure;
    readonly Image mood;
    State state = State.Away;
    float sitX, endX, moveSpeed, idleRate, idleTimmer, pace;
    string look = "";
    Action satEnd = static () => { }, actionEnd = static () => { };

    enum State { Away = -1, Comes, Sits, Leaves }

    public VisitorDisplay() : base("Visitor")
    {
        Active = false;
        Children =
        [
            new Image("shadow", "Museum/shadow"),
            figure = new Walker("figure", FigureWidth),
            mood = new Image("mood") { Pivot = new(0.5f, 0), Y = 204, Active = false },
        ];
    }

    /// <summary>The seat that he has come for.</summary>
    public int artID { get; private set; }
    public bool Out => state is not State.Away;
    /// <summary>Who he is.</summary>
    public VisitorConfig? Type { get; private set; }

    /// <summary>Sends him out along a line of the hall: from one x by the seat's to the last.</summary>
    /// <param name="speed">Units a second.</param>
    /// <param name="rate">His speed among his like; he also stops for a shorter time.</param>
    public void SetTarget(Visitor_ArtPlatInfo seat, Node line, VisitorConfig type, (float Start, float Sit, float End) path, float speed, float rate, Action satEnd, Action actionEnd)
    {
        (artID, Type, this.satEnd, this.actionEnd) = (seat.id, type, satEnd, actionEnd);
        (sitX, endX, moveSpeed, idleRate, idleTimmer) = (path.Sit, path.End, path.End < path.Start ? -speed : speed, rate, 0);
        look = seat.seat == 0 && Resources.Figure($"{type.name}-back") is not null ? $"{type.name}-back" : type.name;
        pace = rate * (float)type.aniSpeed;
        SetParent(line, keepWorld: false);
        AnchoredPosition = new(path.Start, 0);
        figure.Left = moveSpeed < 0;
        mood.Active = false;
        Active = true;
        Walk(State.Comes);
    }

    void Walk(State next)
    {
        state = next;
        figure.Figure = Type!.name;
        figure.Play("walk", pace);
    }

    bool Passed(float x) => moveSpeed < 0 ? X < x : X > x;

    public void TimeGo(float seconds)
    {
        if (state is State.Comes or State.Leaves) X += moveSpeed * seconds;
        else if (state is State.Sits) idleTimmer += seconds * (idleRate + 1);

        if (state is State.Comes && Passed(sitX)) Sit();
        else if (state is State.Sits && idleTimmer >= SitSeconds)
        {
            Walk(State.Leaves);
            ShowMood();
            satEnd();
        }
        else if (state is State.Leaves && Passed(endX))
        {
            state = State.Away;
            Active = false;
            actionEnd();
        }
    }

    void Sit()
    {
        state = State.Sits;
        figure.Figure = look;
        figure.Play(Stage!.Random.Next(2) == 0 ? "idle" : "idle_2", pace);
    }

    // What he thinks of it shows beside his head.
    void ShowMood()
    {
        mood.Sprite = Resources.Sprite($"Museum/mood_{moods[Stage!.Random.Next(moods.Length)]}");
        mood.ToNaturalSize();
        mood.X = figure.Left ? 24 : -24;
        mood.Scale = default;
        mood.Active = true;
        mood.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
        mood.After(1.2f, () => mood.ScaleTo(0, 0.2f).Then(() => mood.Active = false));
    }
}
