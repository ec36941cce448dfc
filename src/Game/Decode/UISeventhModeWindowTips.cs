namespace Peekarium;

// Help for the player: a goal's tip, for a magnifier.
partial class UISeventhModeWindow
{
    bool forbidClose;

    /// <summary>The goal whose panel is open: its clip's name.</summary>
    string currentTag = "";

    void ShowingItemOnClick(ShowingItem_Decode card)
    {
        var unlocked = tipClause is not null && info.unlockTips.Contains(card.assetName);
        if (unlocked || !card.completed) ShowTips(card, unlocked);
    }

    void ShowTips(ShowingItem_Decode card, bool unlocked)
    {
        currentTag = card.assetName;
        var goal = GetTriggerScriptByID(card.id);
        var tip = card.forbid ? null : unlocked ? GetTipsStrByTag(currentTag) : LiesOpen(goal) ? I18n.GetText(Strings.HintInSight) : null;
        tips.Open(tip, card.forbid ? Strings.Operationfailed : Strings.NoHint, card.forbid, card.GetCenterAnchorPosition().X, goal);
    }

    // The riddle is solved but for the last tap: its tip would tell of what is done already.
    bool LiesOpen(KWTrigger? goal) => tipClause is not null && goal is { ActiveInTree: true } && goal.Middle is var at
        && Vector2.Clamp(at, new(area.Left, area.Bottom), new(area.Right, area.Top)) == at
        && Stage.Now.HitsAt(at).FirstOrDefault(hit => hit.IsBelow(view)) == goal;

    public string GetTipsStrByTag(string clipName) => tipClause?.Of(clipName) ?? TipClause.Missing;

    public override void CloseTips()
    {
        if (!forbidClose && !tips.Deaf) tips.Close();
    }

    void GetTipButtonOnclick()
    {
        // The lesson's tip is free.
        if (ABTest_011.ContainNewTutorial() && hastutorial && SystemDefine.HasTutorial(Lesson.SecondRiddle)) UnlockTip();
        else if (Has(PropsHelper.PropID_Glass, GetTipButtonOnclick)) UseGlass(currentTag, UnlockTip);
    }

    void UnlockTip()
    {
        info.unlockTips.Add(currentTag);
        GetTipsAction();
        WriteInfo();
    }

    // A level without tips gives the goal itself.
    void GetTipsAction()
    {
        if (showingItems.Find(card => card.assetName == currentTag) is not { } card) return;
        if (tipClause is not null)
        {
            ShowTips(card, unlocked: true);
            // The second half of a double press would close it unread.
            tips.StayDeaf(SeenAfter);
            return;
        }
        GetTriggerScriptByID(card.id)?.CheckAction_Click(forced: true);
        CloseTips();
    }

    void ResetButtonOnclick()
    {
        try { Each(static trigger => trigger.CheckAction_Reset()); }
        catch (Exception e) { Stage.Now.Log(LogKind.Error, "Kelbo:DecodeMode Exception:" + e.Message, $"{e}"); }
        CloseTips();
    }

    void FeedBackBtnOnClick() => AskAboutTip(tips.Tip, currentTag, null);

    protected override void RefreshPropsCount() => tips.ShowGlasses(PropsHelper.GetProp_Glass(), IsInfinite());

    /// <summary>While a tutorial explains the tip, it stays open and the bar rests.</summary>
    public void SetForbidOperation(bool forbid)
    {
        forbidClose = forbid;
        bar.Scrolls = !forbid;
    }

    public bool GoalItemTipsUnlock(int id) => GetShowingItemForID(id) is { } card && info.unlockTips.Contains(card.assetName);

    public ShowingItem_Decode? GetShowingItemForID(int id) => (ShowingItem_Decode?)bar.Find(id);

    /// <summary>The scene locks a goal until it is reset.</summary>
    public void ShowingItemForbid(int triggerid)
    {
        if (showingItems.Find(card => card.id == triggerid && !card.completed) is not { } card) return;
        card.Forbid(true);
        bar.MoveToCenter(card);
        if (!info.forbidItem.Contains(triggerid)) info.forbidItem.Add(triggerid);
        WriteInfo();
    }

    public void ShowingItemFree()
    {
        foreach (var card in showingItems) card.Forbid(false);
        info.forbidItem.Clear();
        WriteInfo();
    }
}
