namespace Peekarium;

// Which events are looked at, what happens when one fires, and what comes next.
public sealed partial class KWTrigger
{
    const int DeepestResults = 64;

    // What is looked at in each frame, in this order. Each looks at the clause that is live by then.
    static readonly (ActionType Type, Action<KWTrigger, float> Look)[] gestures =
    [
        (ActionType.None, static (it, _) => it.CheckFirst(ActionType.None, held: true)),
        (ActionType.WaitTime, static (it, seconds) => it.CheckAction_WaitTime(seconds)),
        (ActionType.Press, static (it, _) => it.CheckHeld(ActionType.Press, it.operationState == 0)),
        (ActionType.Drag, static (it, _) => it.Hold(it.live!, it.First(ActionType.Drag)!, it.operationState == 1)),
        (ActionType.Touch, static (it, _) => it.CheckHeld(ActionType.Touch, it.operationState >= 0)),
        (ActionType.Shake, static (it, _) => it.CheckAll(ActionType.Shake)),
        (ActionType.Overturn, static (it, _) => it.CheckFirst(ActionType.Overturn)),
        (ActionType.MultiFinger, static (it, _) => it.CheckAll(ActionType.MultiFinger)),
        (ActionType.MultiSlide, static (it, seconds) => it.CheckAction_MultiSlide(seconds)),
        (ActionType.MultiPress, static (it, _) => it.CheckAction_MultiPress()),
        (ActionType.UVScroll, static (it, seconds) => it.CheckAction_UVScroll(seconds)),
        (ActionType.DoubleFingerZoom, static (it, _) => it.CheckAction_DoubleFingerZoom()),
        (ActionType.DoubleFingerZoomPro, static (it, seconds) => it.CheckAction_DoubleFingerZoomPro(seconds)),
        (ActionType.Gyroscope, static (it, _) => it.CheckAll(ActionType.Gyroscope)),
        (ActionType.GyroscopePro, static (it, _) => it.CheckAll(ActionType.GyroscopePro)),
        (ActionType.GyroAttitude, static (it, _) => it.CheckAll(ActionType.GyroAttitude)),
        (ActionType.Rotate, static (it, _) => it.CheckAction_Rotate()),
        (ActionType.Erasure, static (it, seconds) => it.CheckAction_Erasure(seconds)),
        (ActionType.PhoneCharging, static (it, _) => it.CheckFirst(ActionType.PhoneCharging)),
        (ActionType.ErasureTarget, static (it, seconds) => it.CheckAction_ErasureTarget(seconds)),
    ];

    static readonly long eachFrame = gestures.Aggregate(0L, static (bits, gesture) => bits | 1L << (int)gesture.Type);

    // A bit for each type of event: those that the live clause waits for, and those whose gesture goes on.
    long waits, engaged;
    Clause? live;

    /// <summary>The live clause's index. Beyond the last there is none, and the trigger rests until a result moves it.</summary>
    public int curentLogicID
    {
        get;
        private set
        {
            field = value;
            live = value >= 0 && value < info.clauses.Count ? info.clauses[value] : null;
            waits = 0;
            foreach (var e in live?.events ?? [])
                if (Enum.IsDefined(e.Played)) waits |= 1L << (int)e.Played;
            engaged &= waits;
        }
    }

    public void Step(float seconds)
    {
        if (canMoveScene) MoveSceneCanvas();
        if (!firstClick) CheckClickHandle(seconds);
        if ((waits & eachFrame) == 0) return;
        foreach (var (type, look) in gestures)
            if (Waits(type)) look(this, seconds);
    }

    bool Waits(ActionType type) => (waits & 1L << (int)type) != 0;

    KWEvent? First(ActionType type)
    {
        if (!Waits(type)) return null;
        foreach (var e in live!.events)
            if (e.Played == type) return e;
        return null;
    }

    /// <summary>Looks at the first event of a type.</summary>
    void CheckFirst(ActionType type, bool held = false)
    {
        if (First(type) is { } e && Passes(e)) Try(live!, e, held);
    }

    /// <summary>Looks at all events of a type that the clause has now, also when the first of them leads to another clause.</summary>
    void CheckAll(ActionType type)
    {
        if (!Waits(type)) return;
        var clause = live!;
        foreach (var e in clause.events)
            if (e.Played == type && Passes(e)) Try(clause, e);
    }

    void CheckHeld(ActionType type, bool on)
    {
        var clause = live!;
        foreach (var e in clause.events)
            if (e.Played == type) Hold(clause, e, on, breaks: type == ActionType.Touch);
    }

    /// <summary>One frame of a gesture that must last. Its time begins with it.</summary>
    /// <param name="breaks">Whether the clause may be left when the gesture ends too early.</param>
    void Hold(Clause clause, KWEvent e, bool on, bool breaks = false)
    {
        var began = !Engaged(e.Played);
        if (!on)
        {
            LetGo(e.Played);
            if (!began && breaks) Break(clause);
            return;
        }
        if (Waits(e.Played)) Engage(e.Played);
        if (began) ClearConditionTimer();
        Try(clause, e, held: true, breaks: false);
    }

    void ClearConditionTimer()
    {
        var e = live?.events.Find(static e => e.Played is ActionType.Touch or ActionType.MultiPress);
        if (e is not null && e.conditions.Exists(static c => c is { conditionType: ConditionType.DurationTime, perspective: true })) conditionTimer = 0;
    }

    /// <summary>Fires the event if its conditions let it.</summary>
    /// <param name="held">Whether a time must have passed, not only begun.</param>
    /// <param name="breaks">Whether the clause may be left when they fail.</param>
    void Try(Clause clause, KWEvent e, bool held = false, bool breaks = true)
    {
        var state = CheckCondition(e, out var extra);
        if (state == ConditionState.Fail && breaks) Break(clause);
        if (state == ConditionState.Success || (state == ConditionState.Runing && !held)) Fire(e, extra);
    }

    void Break(Clause clause)
    {
        if (clause.failBreak) ChangeLogicID(0);
    }

    // The advance comes last, and also when a result went wrong: one that leads this trigger to clause 2 leaves it at 3.
    void Fire(KWEvent e, List<TriggerResult>? extra)
    {
        var running = Stage.Now.One<Running>();
        if (running.Endless) return;
        if (running.Depth == DeepestResults)
        {
            running.Endless = true;
            Stage.Now.Log(LogKind.Error, $"The results of trigger {id} call each other without end.");
            return;
        }
        running.Depth++;
        try
        {
            if (extra is not null) TriggerResultHandle(extra);
            TriggerResultHandle(e.results);
        }
        finally
        {
            running.Endless &= --running.Depth > 0;
            ChangeLogicID(0);
        }
    }

    /// <summary>A value below 1 leads to the next clause, any other to the clause of that index.</summary>
    public void ChangeLogicID(int value)
    {
        var next = value >= 1 ? value : curentLogicID + 1;
        curentLogicID = value < 1 && info.loopLogic && next >= info.clauses.Count ? 0 : next;
        conditionTimer = 0;
    }

    /// <summary>How many events fire within one another.</summary>
    sealed class Running
    {
        public int Depth;
        /// <summary>They went too deep: nothing fires until all have come back.</summary>
        public bool Endless;
    }
}
