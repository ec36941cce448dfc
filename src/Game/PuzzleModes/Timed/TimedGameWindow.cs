namespace Peekarium;

/// <summary>A game against the clock. Only while something can be found does time pass, and can the player pause.</summary>
public abstract class TimedGameWindow : BaseGameWindow
{
    const float Danger = 10, AddTimeLow = -690, AddTimeRise = 300;

    readonly Label addtimeText;
    Tween? seq;
    bool hurry, away;
    int shownSeconds;

    protected TimedGameWindow(Clock clock)
    {
        (this.clock, topHeight) = (clock, 290);
        countdownDA = new Alarm("countdownBG");
        addtimeText = new Heading("addtimeText", fontSize: 110) { Size = new(600, 140), Anchor = new(0.5f, 1), Alpha = 0 };
    }

    protected readonly Clock clock;

    /// <summary>What lies over the picture: red light, and the seconds that are won.</summary>
    protected IEnumerable<Node> Overlays => [countdownDA!, addtimeText];

    /// <summary>The seconds at the start. There are never more.</summary>
    protected abstract float MaxTime { get; }
    protected abstract float TimerToolTime { get; }
    protected float currentTime { get; private set; }

    protected abstract string TimeText(int seconds);
    protected abstract void TimeOver();

    protected override void InitWindowOnAwake()
    {
        base.InitWindowOnAwake();
        On<FocusChanged>(focus => away = !focus.Gained);
    }

    protected override void Initialize()
    {
        base.Initialize();
        IsInGame = false;
        seq?.Kill();
        addtimeText.Alpha = 0;
        SetTime(MaxTime);
    }

    public override void Step(float seconds)
    {
        base.Step(seconds);
        // Nobody loses to a clock while he is in another program, also if he went there before it began.
        if (away) Pause();
        // Nobody loses while his last star flies, nor behind the window that ends a minor's day.
        var runs = IsInGame && !AllFound && !UICenterMasterManager.I.IsShown(WindowID_Timeout);
        if (runs) currentTime = MathF.Max(currentTime - seconds, 0);
        Warn(runs && currentTime is > 0 and <= Danger);
        ShowTime();
        if (IsInGame) CheckTutorial5(null);
        if (!runs || currentTime > 0) return;
        IsInGame = false;
        TimeOver();
    }

    protected void LoseTime(float seconds) => currentTime = MathF.Max(currentTime - seconds, 0);

    protected void AddTime2Timer(float seconds)
    {
        addtimeText.Text = $"+{seconds}s";
        (addtimeText.Alpha, addtimeText.Y) = (1, AddTimeLow);
        seq?.Kill();
        seq = new Sequence(addtimeText).Append(addtimeText.MoveYTo(AddTimeLow + AddTimeRise, 2)).Join(addtimeText.FadeTo(0, 1).Delay(1)).Play();
        DebugSys.Log($"timer:{currentTime} add:{seconds}", 1);
        SetTime(MathF.Min(currentTime + seconds, MaxTime));
    }

    void SetTime(float seconds)
    {
        currentTime = seconds;
        ShowTime();
    }

    // The warning rests with the clock.
    void Warn(bool now)
    {
        if (now == hurry) return;
        clock.Hurry = hurry = now;
        SetTimerBarColor(now ? currentTime : MaxTime);
    }

    void ShowTime()
    {
        var seconds = (int)MathF.Ceiling(currentTime);
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        clock.Text.Text = TimeText(seconds);
    }

    // When the time is up, or a stage is done, a prop would be lost, and the shop would start the clock.
    // On a full clock it would win nothing, and by a double press next to nothing.
    public override void TimerToolOnClick()
    {
        if (IsInGame && currentTime <= MaxTime - 1) base.TimerToolOnClick();
    }

    public override void GlassToolOnClick(int id, bool canUseInfiniteGlass)
    {
        if (IsInGame) base.GlassToolOnClick(id, canUseInfiniteGlass);
    }

    protected override void OnUseTimerToolSuccess()
    {
        base.OnUseTimerToolSuccess();
        AddTime2Timer(TimerToolTime);
    }

    public override void PauseBtnOnClick()
    {
        if (IsInGame) base.PauseBtnOnClick();
    }

    protected override int RestartState => 1;
}
