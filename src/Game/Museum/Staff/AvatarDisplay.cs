namespace Peekarium;

/// <summary>The supervisor of a hall. He stands at his post and waves now and then; from time to time he goes round and picks up the coins that he passes.</summary>
sealed class AvatarDisplay : Node
{
    const float AVATAR_TUT_MOVETIMECOLD = 2, Usual = 150;

    /// <summary>His way: from his post between two tables along the wall, and back before them. From the hall's upper left corner.</summary>
    static readonly Vector2[] way = [new(370, 985), new(370, 752), new(710, 752), new(710, 985), new(1010, 1016), new(70, 1016), new(370, 985)];
    static readonly float length = way.Zip(way.Skip(1), Vector2.Distance).Sum();

    readonly Walker figure;
    readonly Action<Vector2> passes;
    AvatarConfig config = new();
    HallLayers layers = null!;
    float aniTimmer, moveTimmer, gone;
    bool acts;

    /// <param name="passes">Told where he is on his way.</param>
    public AvatarDisplay(Action click, Action<Vector2> passes) : base("Avatar")
    {
        this.passes = passes;
        Children =
        [
            new Image("shadow", "Museum/shadow"),
            figure = new Walker("figure", Passer.FigureWidth),
            new KWButton("avaBtn") { Size = new(160, 240), Y = 110, Tint = Color.Clear, Clicked = click },
        ];
    }

    /// <summary>On his way, not at his post.</summary>
    public bool Moving { get; private set; }

    public void Refresh(AvatarConfig avatar, HallLayers layers)
    {
        this.layers = layers;
        if (config == avatar) return;
        config = avatar;
        figure.Figure = config.animatorKey;
        Stand();
    }

    void Stand()
    {
        (Moving, acts, aniTimmer, moveTimmer, gone) = (false, false, 0, 0, 0);
        Place();
        figure.Play("idle");
    }

    public void TimeGo(float seconds)
    {
        if (Moving)
        {
            gone += seconds * length / (float)config.moveDur;
            if (gone < length) Place();
            else Stand();
            return;
        }
        aniTimmer += seconds;
        moveTimmer += seconds;
        if (moveTimmer >= (ProfitManager.I.AvatarTutorial ? AVATAR_TUT_MOVETIMECOLD : config.moveTimeCold))
        {
            ProfitManager.I.AvatarTutorial = false;
            Moving = true;
            figure.Play("walk", length / (float)config.moveDur / Usual);
        }
        else if (aniTimmer >= (acts ? config.actionDur : config.actionTimeCold))
        {
            (acts, aniTimmer) = (!acts, 0);
            figure.Play(acts ? "action" : "idle");
        }
    }

    // Along the wall the tables stand before him; everybody else does all the time.
    void Place()
    {
        var (leg, left) = (1, gone);
        for (; leg < way.Length - 1 && Vector2.Distance(way[leg - 1], way[leg]) is var next && left > next; leg++) left -= next;
        var (from, to) = (way[leg - 1], way[leg]);
        var at = from + Vector2.Normalize(to - from) * left;
        if (to.X != from.X) figure.Left = to.X < from.X;
        var layer = at.Y < 880 ? layers.Back : layers.Front;
        if (Parent != layer) SetParent(layer, keepWorld: false);
        if (SiblingIndex > 0) ToBack();
        AnchoredPosition = Hall.Place(at.X, at.Y);
        if (Moving) passes(AnchoredPosition);
    }
}
