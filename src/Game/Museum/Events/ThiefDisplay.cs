/*
 * Runs the thief as a small state machine: TimeGo moves him on by position or elapsed time, and
 * BtnClick interrupts him with a hit. Taps are counted in Data.state; the last one sets readyHide
 * and leads to the window for a caught thief, while AutoEnd leads to the one for a thief who got
 * away. Either window ends the visit when it is answered.
 */
namespace Peekarium;

/// <summary>A thief. He stops at a table to steal, until he is tapped often enough or his time is up.</summary>
sealed class ThiefDisplay : EventAvatarDisplay
{
    const float EVENT_THIEF_DELAY = 0.2f;

    State state;
    float idleTimmer, sitX;

    enum State { Comes, Steals, Leaves, HitStealing, HitWalking, Caught }

    // He runs: a tap near him is meant for him.
    public ThiefDisplay() : base("Thief", Palette.Red) => (avaBtn.Size, avaBtn.Y) = (new(420, 460), 170);

    int clickMax => Row.event_value[2];

    /// <summary>
    /// Begin draws one of the open tables, and with none the index would fail.
    /// </summary>
    internal override bool Likes(FloorVisitorDisplay floor) => floor.OpenTables.Any();

    protected override void Begin()
    {
        int[] tables = [.. Floor.OpenTables];
        sitX = Hall.Stop(tables[Stage!.Random.Next(tables.Length)], curSide).X;
        Go(State.Comes);
        slider.Active = true;
        Count();
        Teach();
    }

    /// <summary>
    /// Falls with each tap: 2 of 5 leave 0.6. Without the cast the division would be whole and give
    /// 0.
    /// </summary>
    void Count() => slider.Value = (clickMax - Data.state) / (float)clickMax;

    /// <summary>
    /// The timer starts again with each state, so durations count from its beginning.
    /// </summary>
    void Go(State next)
    {
        (state, idleTimmer) = (next, 0);
        Play(next switch
        {
            State.Comes or State.Leaves => "walk",
            State.Steals => "action",
            State.HitStealing => "hit2",
            _ => "hit1",
        });
    }

    public override void TimeGo(float seconds)
    {
        idleTimmer += seconds;
        switch (state)
        {
            case State.Comes:
                Walk(seconds);
                if (Passed(sitX)) Go(State.Steals);
                break;
            case State.Steals when idleTimmer >= Row.anniDurs[0]: Go(State.Leaves); break;
            case State.Leaves: WalkOut(seconds); break;
            // He steals anew for the full time, as Go has reset the timer.
            case State.HitStealing when idleTimmer >= Row.anniDurs[1]: Go(State.Steals); break;
            case State.HitWalking when idleTimmer >= Row.anniDurs[2]: Go(State.Leaves); break;
            case State.Caught when idleTimmer >= EVENT_THIEF_DELAY && ScreenFree:
                Leave();
                MuseumEventManager.ShowThief(Row, Data, caught: true);
                break;
        }
    }

    protected override void BtnClick()
    {
        if (Data.state >= clickMax || Data.readyHide) return;
        Data.isTutorial = ConfigurationManager.I.museumEventSaveData.thiefTut = false;
        HideHand();
        AudioManager.I.PlaySound("museum_event_thief");
        Data.state++;
        Count();
        // Also keeps TimeOut from ending him a second time while his window is still to come.
        Data.readyHide = Data.state >= clickMax;
        // Only a hit while he steals lets him resume. One on his way to the table, or during an
        // earlier hit, makes him leave.
        Go(Data.readyHide ? State.Caught : state is State.Steals ? State.HitStealing : State.HitWalking);
        Write();
    }

    public override void AutoEnd()
    {
        Leave();
        MuseumEventManager.ThiefEnd(Row, Data);
    }
}
