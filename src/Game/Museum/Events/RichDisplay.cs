namespace Peekarium;

/// <summary>A rich guest. Once his gift is accepted he stands in the middle of the hall and throws coins at every tap.</summary>
sealed class RichDisplay() : EventAvatarDisplay("Rich", Palette.Green)
{
    bool pause;

    int clickMax => Row.event_value[1];

    // 0 until the player has accepted; then one more than he has given.
    bool Accepted => Data.state >= 1;

    /// <summary>Something of what the player has accepted is still to come.</summary>
    public static bool Owes(MuseumEventConfig row, MuseumEventData data) => data.state >= 1 && data.state <= row.event_value[1];

    protected override void Begin()
    {
        Shower(1);
        headBtn.Active = !Accepted;
        if (Accepted) Stand();
        else Go();
    }

    void Go()
    {
        pause = false;
        Play("walk");
    }

    void Stand()
    {
        (pause, X) = (true, 0);
        Play("idle");
        Count();
        Teach();
    }

    void Count()
    {
        headBtn.Active = false;
        slider.Active = avaBtn.Active = Data.state <= clickMax;
        slider.Value = (Data.state - 1f) / clickMax;
    }

    public override void TimeGo(float seconds)
    {
        if (!pause) WalkOut(seconds);
    }

    protected override void BtnClick()
    {
        if (Accepted)
        {
            Give(1);
            return;
        }
        pause = true;
        Play("idle");
        UICenterMasterManager.I.ShowWindow(WindowID_MuseumManEventWindow, new MuseumEventRichContextData(Row, Answer));
    }

    void Answer(bool accepted)
    {
        if (Accepted) return;
        if (!accepted)
        {
            Go();
            return;
        }
        Data.state = 1;
        Write();
        Stand();
        if (Data.readyHide) AutoEnd();
    }

    void Give(int times)
    {
        if (!Owes(Row, Data)) return;
        Data.isTutorial = ConfigurationManager.I.museumEventSaveData.richTut = false;
        HideHand();
        Data.state += times;
        Floor.EventBrustCoin(new Vector2(X, 0) + (Vector2)Parent!.AnchoredPosition, Events.CurEventProfit / (clickMax * FloorVisitorDisplay.CoinsAtOnce), times);
        Count();
        if (Data.state > clickMax)
        {
            Data.readyHide = true;
            Go();
            MuseumEventManager.RichManEnd(Row);
        }
        Write();
    }

    // What he still has he gives at once.
    public override void AutoEnd()
    {
        if (Accepted) Give(clickMax - Data.state + 1);
    }
}
