/*
 * Leads the star from her walk through a song to her offer. A tap starts the song, TimeGo opens
 * the offer once it is over, and Answer either sends her walking on or has the manager end her
 * visit and start the boost. Data.state outlives the walk: 0 before she has sung, 1 after, 2 once
 * accepted.
 */
namespace Peekarium;

/// <summary>A famous guest. Tapped, she sings and offers to tell everybody about the museum.</summary>
sealed class StarDisplay() : EventAvatarDisplay("Star", Palette.Yellow)
{
    State state;
    float idleTimmer;

    enum State { Walks, Performs, Waits }

    protected override void Begin()
    {
        Shower(2);
        Go();
    }

    void Go()
    {
        state = State.Walks;
        Play(Data.state < 1 ? "walk1" : "walk2");
    }

    public override void TimeGo(float seconds)
    {
        if (state is State.Walks)
        {
            if (Data.state < 1) Teach();
            // The offer waits for both the song's length and a free screen; the timer simply runs
            // on until then.
            WalkOut(seconds);
        }
        else if (state is State.Performs && (idleTimmer += seconds) >= Row.anniDurs[0] && ScreenFree) Offer(unasked: true);
    }

    protected override void BtnClick()
    {
        if (state is not State.Walks) return;
        // Who said no once need not hear it all again.
        if (Data.state >= 1)
        {
            Offer(unasked: false);
            return;
        }
        if (Data.isTutorial) AdjustHelper.SendMuseumDepthReport(AdjustHelper.MUM_NOOB_GUIDE, null, "5-3", null, 0, 0, null, null);
        (state, idleTimmer, Data.state) = (State.Performs, 0, 1);
        HideHand();
        Play("action");
        Write();
    }

    void Offer(bool unasked)
    {
        state = State.Waits;
        Play("idle2");
        FloorItem.Prepare("Stage");
        UICenterMasterManager.I.ShowWindow(WindowID_MuseumStarEventWindow, new MuseumEventConfigContextData(Row, Answer, Data), unasked);
    }

    void Answer(bool accepted)
    {
        if (!accepted)
        {
            Go();
            return;
        }
        // Needs no Write of its own: StarPerform ends the visit, which saves the record.
        Data.state++;
        Events.StarPerform(Row, Data);
        Leave();
    }
}
