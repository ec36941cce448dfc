namespace Peekarium;

// From the first thing that is mended to the way out of the level.
partial class UIFixGameWindow
{
    const string GoalItemOrder = "FixGame_GoalItemOrder_";

    /// <summary>Finds whose star has not landed yet.</summary>
    int flying;
    /// <summary>On the lower picture, once it is as the upper one.</summary>
    Node? mended;

    int FoundCount => fixGameInfo.foundClips.Count;
    protected override string OrderKey => GoalItemOrder + m_LevelData!.assetName;

    public void FixgameGoalItemFound(KWTrigger trigger) => ClickGoalItemHandle(trigger);

    public override void ClickGoalItemHandle(KWTrigger trigger)
    {
        if (IsFound(trigger.Name) || !targetDic.TryGetValue(trigger.Name, out var pair)) return;
        Keep(trigger);
        Hide(pair);
        if (tips.Shown && currentTag == trigger.Name) tips.Close(useAnimation: true);
        AudioManager.I.PlaySound(AudioName.FindItem);
        foreach (var goal in pair)
        {
            EffectManager.I.PlayStarBoomParticle(Place(goal));
            GetSucTip().Show(0, 0, goal);
        }
        if (NextQuestion() is not { } question)
        {
            CheckComplete();
            return;
        }
        flying++;
        question.isCompeleted = true;
        EffectManager.I.PlayStarMoveParticle(Place(pair[0]), Place(question), () => question.Show(isCompleted: true, useAnimation: true, () =>
        {
            flying--;
            CheckComplete();
        }));
        foreach (var twin in pair.Skip(1)) EffectManager.I.PlayStarMoveParticle(Place(twin), Place(question), null);
    }

    static Vector2 Place(Node node) => GameUtility.ScreenToWorldPoint(node.Middle).AsVector2();

    FixGameSuccessTip GetSucTip()
    {
        if (suctips.Find(static ring => !ring.onUsed) is not { } ring) suctips.Add(ring = new());
        return ring;
    }

    // Saved before anything flies: whoever leaves now has mended it all the same.
    void Keep(KWTrigger trigger)
    {
        if (!fixGameInfo.foundClipsCache.Contains(trigger.id)) fixGameInfo.foundClipsCache.Add(trigger.id);
        fixGameInfo.foundClips.Add(trigger.id);
        ConfigurationManager.I.WriteFixGameInfo();
        var (order, step) = (Store.GetInt(OrderKey) + 1, trigger.Sprite?.Name ?? trigger.Name);
        Store.SetInt(OrderKey, order);
        ZQReportHelper.LevelStepReport(fixGameInfo.unlockTips.Contains(step) ? 2 : 1, step, order);
        KeepSceneOfFind();
    }

    void CheckComplete()
    {
        var stars = ComputeStarCount(FoundCount);
        PassIfDue();
        // Of two stars in flight the last to land ends the level.
        if (FoundCount == maxClipCount && flying == 0) ShowCompleteWindow(stars, immediate: false);
        SetStarImage(stars);
        ShowMended();
    }

    public bool AllFound => FoundCount == maxClipCount;

    void ShowMended() => mended?.Active = AllFound;

    // Also when the player comes back to a level that he left before he was told.
    void PassIfDue()
    {
        if (fixGameInfo.passLevel || FoundCount < GetClipCountByStar(1)) return;
        Pass();
        TellPassed(top.nextButton, () => !AllFound);
    }

    void Pass()
    {
        fixGameInfo.passLevel = true;
        KelboAgent.SendMessage(SystemDefine.SendPassedLevel, 0);
        ConfigurationManager.I.CheckUnlockNextLevel_FixGame(autoSave: false);
        ConfigurationManager.I.WriteFixGameInfo();
    }

    /// <summary>Shows the stars, and keeps them if there are more than ever before.</summary>
    protected override void SetStarImage(int starCount)
    {
        top.process.RefreshShowing(FoundCount);
        top.Passed = fixGameInfo.passLevel || FoundCount >= GetClipCountByStar(1);
        var gained = starCount - fixGameInfo.starCount;
        if (gained <= 0) return;
        if (TurnTableHelper.TurnTableEventVaild()) TurnTableHelper.ChangeStarCount(gained, false);
        fixGameInfo.starCount = starCount;
        ConfigurationManager.I.WriteFixGameInfo();
    }

    protected override void NextButtonOnclick()
    {
        // Nobody shall pay to skip a level that he has just passed.
        if (flying > 0) return;
        if (fixGameInfo.passLevel) ShowCompleteWindow(ComputeStarCount(FoundCount), immediate: true);
        else ShowSkipLevelWindow(Skip);
    }

    void Skip(int how)
    {
        Pass();
        ShowCompleteWindow(ComputeStarCount(FoundCount), immediate: false);
    }

    void ShowCompleteWindow(int stars, bool immediate)
    {
        var actions = ListedActions(stars);
        actions.TaskAciton = null;
        ShowSuccessWindow(stars, fixGameInfo.starCount, immediate, actions, $"81-{m_LevelData!.levelID}-{ConfigurationManager.I.GetMaxLevel_FixGame(onlyUnlock: false)}", 0);
    }

    public override void PauseBtnOnClick()
    {
        ComputeStarCount(FoundCount);
        base.PauseBtnOnClick();
    }

    protected override NormalLevelConfig? NextRow(LevelContextData level) => ConfigurationManager.I.GetWebAssetConfig_FixGame(level.levelID + 1);
    protected override NormalLevelInfo? Progress(string assetName) => ConfigurationManager.I.GetWebLevelInfo_FixGameForName(assetName);
}
