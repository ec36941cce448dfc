namespace Peekarium;

/// <summary>Who lies under the hand.</summary>
/// <param name="Id">Which kind of pet it is, by its table.</param>
/// <param name="Mood">Its mood now.</param>
/// <param name="Cheer">Raises it.</param>
/// <param name="CoinMultiple">So many times more for its strokes.</param>
public sealed record StrokedPet(int Id, Func<int> Mood, Action<int> Cheer, double CoinMultiple = 1);

/// <summary>Lies over a pet and feels how it is stroked: strokes to and fro cheer it up and let it throw coins. They are paid when the hand is lifted.</summary>
public sealed class PetTouchArea : EmptyImage, IPress, IDrag, IStep
{
    /// <summary>So many strokes raise its mood by so much.</summary>
    const int TouchInterval = 4, TouchAddMood = 20;

    /// <summary>The least way of a stroke, and how often it is looked at.</summary>
    const float disLimit = 20, offTime = 0.05f;

    readonly List<Node> coinList = [];
    StrokedPet? pet;
    Pointer? finger;
    Vector2 checkDrag;
    float eratimmer;
    int way, count, totalRecoverMood;
    bool left;

    public PetTouchArea() : base("m_PetTouchArea") => Size = new(480);

    /// <summary>Each stroke, whether it cheers or not.</summary>
    public Action? Stroked { get; init; }

    /// <summary>It has thrown a coin since it is shown.</summary>
    public bool showedCoin { get; private set; }

    /// <summary>Told once, at the next payment.</summary>
    public Action? touchedAction { get; set; }

    /// <summary>Which of its lines the pet has to say: 0 while it is being stroked.</summary>
    public int State => finger is not null || pet is null ? 0 : PetMoodHelper.State(pet.Mood());

    public void SetPetInfo(StrokedPet? pet)
    {
        GetCoin(tell: false);
        (this.pet, count, showedCoin, Active) = (pet, 0, false, pet is not null);
    }

    protected override void OnCreate() => On<StageEnds>(_ => GetCoin(tell: false));

    // Whatever takes the pet away: its coins are the player's.
    protected override void OnDisable()
    {
        finger = null;
        GetCoin(tell: false);
    }

    public void PointerDown(Pointer p)
    {
        if (finger is not null) return;
        (finger, checkDrag, eratimmer, way) = (p, p.Position, 0, 0);
    }

    public void PointerUp(Pointer p)
    {
        if (finger != p) return;
        finger = null;
        GetCoin(tell: true);
    }

    public void BeginDrag(Pointer p) { }
    public void Drag(Pointer p) { }
    public void EndDrag(Pointer p) { }

    public void Step(float seconds)
    {
        if (finger is null || (eratimmer += seconds) <= offTime) return;
        eratimmer = 0;
        var moved = finger.Position - checkDrag;
        checkDrag = finger.Position;
        var now = moved.Length() >= disLimit ? MathF.Sign(moved.X) : 0;
        if (now == 0 || now == way) return;
        way = now;
        OnTouch();
    }

    void OnTouch()
    {
        Stroked?.Invoke();
        ShowHeart();
        if (++count < TouchInterval || pet is null) return;
        var step = Math.Min(PetMoodHelper.MaxMood - pet.Mood(), TouchAddMood);
        if (step <= 0) return;
        count = 0;
        totalRecoverMood += step;
        pet.Cheer(step);
        ShowCoin();
        if (ABTest_022.ContainNewMuseumTask() && MuseumTaskHelper.CompleteNewTask(MuseumTaskHelper.TASK_STROKECAT)) MuseumTaskHelper.CheckMuseumTask();
    }

    void ShowHeart()
    {
        var heart = Add(new Image("heart", "heart") { Size = new(60), Hits = false });
        heart.ScreenPosition = checkDrag;
        heart.MoveTo(heart.AnchoredPosition + new Vector2(Stage!.Random.Next(-60, 60), 170), 0.9f).Then(heart.Destroy);
        heart.FadeTo(0, 0.5f).Delay(0.4f);
    }

    // To the right, then to the left, and so on: up into the air, then down to the ground.
    void ShowCoin()
    {
        showedCoin = true;
        var x = Stage!.Random.Next(85, 220) * (left ? -1 : 1);
        left = !left;
        var coin = Add(new Image("coin", "Sprites/Atlas/PropIconAtlas/museum_coin") { Size = new(84), Hits = false });
        coinList.Add(coin);
        AudioManager.I.PlaySound("museum_coin");
        new Sequence(coin).Append(coin.MoveTo(new(x / 2f, 120), 0.5f)).Append(coin.MoveTo(new(x, -170), 0.5f).Ease(Ease.OutBounce)).Play();
    }

    /// <summary>Pays what the pet has thrown: a second of the museum's income for each 50 points of mood.</summary>
    void GetCoin(bool tell)
    {
        if (coinList is [] || pet is null) return;
        foreach (var coin in coinList) coin.Destroy();
        coinList.Clear();
        var touched = touchedAction;
        touchedAction = null;
        touched?.Invoke();
        var gold = ProfitManager.I.AllFloorsProfitWithTime(1) * (totalRecoverMood / 50.0 * Math.Max(pet.CoinMultiple, 1));
        totalRecoverMood = 0;
        PropsHelper.AcquirePropByID(PropsHelper.PropID_MuseumCoin, gold, AdjustHelper.Prop_DepthReport_Key_20, "", 0);
        if (tell) UICenterMasterManager.I.ShowWindow(WindowID_PetMoodGetGoldWindow, new MuseumPetMoodGetGoldWindowContextData(pet.Id, gold), unasked: true);
    }
}
