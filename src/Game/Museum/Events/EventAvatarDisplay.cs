namespace Peekarium;

/// <summary>A guest who walks through a hall and can be tapped. He belongs to an event, and comes again as often as that does.</summary>
public abstract class EventAvatarDisplay : Node
{
    const float FigureWidth = 240, HeadY = 350;

    readonly Walker figure;
    readonly FountainAnim anim = new();
    readonly PointingHand tutHand = new("tutHand") { Active = false };
    float exitX, moveSpeed;
    Action gone = static () => { };

    /// <param name="bar">How far it is with him.</param>
    protected EventAvatarDisplay(string name, Hue bar) : base(name)
    {
        Active = false;
        Children =
        [
            new Image("shadow", "Museum/shadow") { Scale = new(1.2f) },
            anim,
            figure = new Walker("figure", FigureWidth),
            avaBtn = new KWButton("avaBtn") { Size = new(170, 290), Y = 140, Tint = Color.Clear, Clicked = BtnClick },
            slider = new ProgressBar("slider", 170, 36) { Y = HeadY - 20, Hue = bar, Hits = false },
            headBtn = new Bubble { Y = HeadY, Clicked = BtnClick },
            tutHand,
        ];
    }

    public static EventAvatarDisplay Make(MuseumEventType type) => type switch
    {
        MuseumEventType.rich => new RichDisplay(),
        MuseumEventType.star => new StarDisplay(),
        _ => new ThiefDisplay(),
    };

    internal KWButton avaBtn { get; }
    protected ProgressBar slider { get; }
    protected KWButton headBtn { get; }

    protected MuseumEventConfig Row { get; private set; } = null!;
    protected MuseumEventData Data { get; private set; } = null!;
    protected FloorVisitorDisplay Floor { get; private set; } = null!;

    /// <summary>On which side he came in last; he changes it each time.</summary>
    public int curSide { get; private set; }

    /// <summary>What he has to say waits until no window would lie under it.</summary>
    protected static bool ScreenFree => UICenterMasterManager.I.IsAlone(WindowID_Menu);

    protected static MuseumEventManager Events => MuseumEventManager.I;

    /// <summary>Binds him to an event.</summary>
    public void Reset(MuseumEventConfig config, MuseumEventData saveData)
    {
        (Row, Data) = (config, saveData);
        (avaBtn.Active, headBtn.Active, slider.Active) = (true, false, false);
        HideHand();
    }

    /// <summary>Whether there is something for him on the floor.</summary>
    internal virtual bool Likes(FloorVisitorDisplay floor) => true;

    /// <summary>Sends him along a line of a hall, from one side to the other.</summary>
    internal void SetTarget(FloorVisitorDisplay floor, Node line, float exit, Action gone)
    {
        curSide = curSide < 1 ? 1 : -1;
        (Floor, exitX, this.gone) = (floor, -curSide * exit, gone);
        moveSpeed = -curSide * (float)Row.moveSpeed;
        SetParent(line, keepWorld: false);
        AnchoredPosition = new(curSide * exit, 0);
        figure.Figure = Row.animatorKey;
        figure.Left = moveSpeed < 0;
        Active = true;
        Begin();
    }

    /// <summary>He comes in, in the state in which his event is.</summary>
    protected abstract void Begin();

    /// <summary>What he does in a frame.</summary>
    public abstract void TimeGo(float seconds);

    protected abstract void BtnClick();

    /// <summary>His time is up.</summary>
    public virtual void AutoEnd() { }

    protected void Play(string motion) => figure.Play(motion);
    protected void Walk(float seconds) => X += moveSpeed * seconds;
    protected bool Passed(float x) => moveSpeed < 0 ? X < x : X > x;

    /// <summary>True when he has left the hall.</summary>
    protected bool WalkOut(float seconds)
    {
        Walk(seconds);
        if (!Passed(exitX)) return false;
        Leave();
        return true;
    }

    protected void Leave()
    {
        Active = false;
        var told = gone;
        gone = static () => { };
        told();
    }

    /// <summary>He comes in coins or flowers.</summary>
    protected void Shower(int type)
    {
        anim.Init(type, 11, 50);
        anim.Show(new(0, 170));
    }

    /// <summary>Shows what to do to a player who meets his like for the first time.</summary>
    protected void Teach()
    {
        // A lesson about him has a hand of its own.
        if (Data.isTutorial && !tutHand.Active && !GameCenterController.I.MuseumTutorialRuns) tutHand.PointAt(avaBtn, new(30, 0));
    }

    protected void HideHand() => tutHand.Active = false;

    protected static void Write() => ConfigurationManager.I.WriteMuseumEventSaveData();

    /// <summary>Invites to tap him.</summary>
    sealed class Bubble : KWButton
    {
        public Bubble() : base("headBtn")
        {
            (Size, Surface) = (new(150, 120), new BubbleSurface(Palette.Cream));
            Add(new Image("coin", "Sprites/Atlas/PropIconAtlas/museum_coin") { Size = new(84), Y = 4 });
        }

        protected override void OnCreate() => this.MoveYTo(HeadY + 16, 0.5f).Ease(Ease.InOutSine).Loop(-1, Loop.BackAndForth);
    }
}
