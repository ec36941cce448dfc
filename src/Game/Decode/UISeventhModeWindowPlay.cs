namespace Peekarium;

// From the first goal to the way out of the level.
partial class UISeventhModeWindow
{
    const string GoalItemOrder = "Decode_GoalItemOrder_";
    const int Painting = 0, Curio = 1, LevelADScene = 35;

    int FoundCount => info.foundClips.Count;
    string Head => m_LevelData!.assetName.Head();
    protected override string OrderKey => GoalItemOrder + m_LevelData!.assetName;
    protected override bool ShowsGain => gallery.Active;

    public override void Step(float seconds)
    {
        LevelBase?.Update();
        base.Step(seconds);
        StepOffers(limitTimeAD, seconds, hastutorial);
    }

    public override void ClickGoalItemHandle(KWTrigger trigger)
    {
        if (info.foundClips.Contains(trigger.id)) return;
        huaweiTimer = 0;
        var order = Store.GetInt(OrderKey) + 1;
        Store.SetInt(OrderKey, order);
        ZQReportHelper.LevelStepReport(info.unlockTips.Contains(trigger.Name) ? 2 : 1, trigger.Name, order);
        var place = GameUtility.ScreenToWorldPoint(trigger.Middle).AsVector2();
        AudioManager.I.PlaySound(AudioName.FindItem);
        EffectManager.I.PlayStarBoomParticle(place);
        Keep(trigger.id);
        if (GetShowingItemForID(trigger.id) is not { } card) return;
        SendAdjust_FoundItem(card.index);
        var curio = trigger.goalItemLevel > 0 && gallery.ReadyShow(Head, trigger.id, Curio, card, last => Complete(card, last));
        bar.MoveToCenter(card, () =>
        {
            if (curio && gallery.Show()) return;
            EffectManager.I.PlayStarMoveParticle(place, card.GetCenterWorldPosition(), () =>
            {
                EffectManager.I.PlayStarBoomParticle(card.GetCenterWorldPosition());
                Complete(card, check: true);
            });
        });
    }

    // Saved before anything flies: whoever leaves now has found it all the same.
    void Keep(int id)
    {
        var first = !info.foundClipsCache.Contains(id);
        if (first) info.foundClipsCache.Add(id);
        info.foundClips.Add(id);
        if (!IsFestival)
        {
            if (first)
            {
                TaskHelper.UpdateTaskProcess(TaskTarget.FindInRiddles, $"{m_LevelData!.chapterID},1");
                TaskHelper.UpdateTaskProcess(TaskTarget.FindThings, "1");
            }
            TaskHelper.UpdateTaskProcess(TaskTarget.StarsOfRiddles, "");
            if (ComputeStarCount(FoundCount) > 2 && info.starCount <= 2) Flag.Set(SystemDefine.DecodeClearOnce);
        }
        WriteInfo();
        KeepSceneOfFind();
    }

    void Complete(ShowingItem_Decode card, bool check)
    {
        card.Complete();
        if (check) CheckComplete();
        bar.CheckOnCenter();
        RefreshNextButton();
    }

    void CheckComplete()
    {
        var stars = ComputeStarCount(FoundCount);
        if (!IsFestival && FoundCount > 2 && m_LevelData!.levelID != 1 && SystemDefine.HasTutorial(TutorialFlag.StarGoals))
        {
            SystemDefine.WriteTutorial(TutorialFlag.StarGoals);
            if (FoundCount < GetClipCountByStar(1)) ShowHoldbackTootip(top.nextButton);
        }
        PassIfDue();
        // Of two stars in flight the last to land ends the level.
        if (showingItems.TrueForAll(static card => card.completed))
        {
            KeepEnd();
            if (stars < 3 || info.starCount > 2) ShowCompleteWindow(stars, immediate: false);
            else gallery.Show(Head, 0, Painting, _ => ShowCompleteWindow(stars, immediate: false));
        }
        if (stars > 0) ZQReportHelper.LevelPassedReport(1, ZQPasslevelSaveKey);
        if (!isFirstLevel && (FoundCount == GetClipCountByStar(1) || FoundCount == GetClipCountByStar(2)))
            GameCenterController.I.ShowNativeAd(GameCenterController.NativeADID_1, LevelADScene, topHeight);
        SetStarImage(stars);
    }

    // The part of the scene that its author chose for the card; of a wide one what is in sight.
    void KeepEnd()
    {
        if (IsFestival || GetText("card")?.Split(' ') is not [var x, var y, var width]) return;
        var part = new Vector3(Number(x), Number(y), Number(width));
        var at = view.LocalToScreen(new(view.Horizontal ? 0 : part.X, part.Y));
        HappyEnd.Keep(m_LevelData!.assetName, view, at, Math.Min(part.Z * layersOriginScale, Stage.Now.Screen.X));

        static float Number(string text) => float.Parse(text, System.Globalization.CultureInfo.InvariantCulture);
    }

    /// <summary>The level counts as passed from its first star on, also when the player left before he was told.</summary>
    void PassIfDue()
    {
        if (info.passLevel || FoundCount < GetClipCountByStar(1)) return;
        if (!IsFestival) SendPassCodes();
        info.passLevel = true;
        if (!IsFestival)
        {
            TaskHelper.UpdateTaskProcess(TaskTarget.PassRiddles, "");
            TaskHelper.UpdateTaskProcess(TaskTarget.PassRiddle, "");
            TaskHelper.UpdateTaskProcess(TaskTarget.FirstPassOfRiddle, "1");
        }
        KelboAgent.SendMessage(SystemDefine.SendPassedLevel, 0);
        if (!IsFestival) CheckAdjustCode();
        listed!.UnlockNext();
        TellPassed(top.nextButton, () => FoundCount < maxClipCount);
        if (!IsFestival) AdjustHelper.SendFinishDecodeLevelReport();
        RefreshNextButton();
    }

    /// <summary>Shows the stars, and keeps them if there are more than ever before.</summary>
    protected override void SetStarImage(int starCount)
    {
        top.process.RefreshShowing(FoundCount);
        var gained = starCount - info.starCount;
        if (gained <= 0) return;
        if (!IsFestival) TaskHelper.UpdateTaskProcess(TaskTarget.WinStars, $"{gained}");
        if (TurnTableHelper.TurnTableEventVaild()) TurnTableHelper.ChangeStarCount(gained, false);
        info.starCount = starCount;
        if (!IsFestival) TaskHelper.UpdateTaskProcess(TaskTarget.RiddlesWithStars, $"{starCount}");
        WriteInfo();
    }

    // Who has never passed a level has to play it.
    void RefreshNextButton()
    {
        top.nextButton.Off = !IsFestival && m_LevelData is { levelID: 1 } && !info.passLevel;
        top.Passed = info.passLevel;
    }

    protected override void NextButtonOnclick()
    {
        // A find counts when its star has landed: nobody shall pay to skip a level that he has just passed.
        if (showingItems.Exists(card => !card.completed && info.foundClips.Contains(card.id))) return;
        if (info.passLevel) ShowCompleteWindow(ComputeStarCount(FoundCount), immediate: true);
        else ShowSkipLevelWindow(Skip);
    }

    void Skip(int how)
    {
        KelboAgent.SendMessage(SystemDefine.SendPassedLevel, 0);
        info.passLevel = true;
        listed!.UnlockNext();
        ShowCompleteWindow(ComputeStarCount(FoundCount), immediate: false);
        CheckAdjustCode();
        AdjustHelper.SendFinishDecodeLevelReport();
        ZQReportHelper.LevelPassedReport(2, ZQPasslevelSaveKey);
        RefreshNextButton();
    }

    void ShowCompleteWindow(int stars, bool immediate)
    {
        TaskHelper.UpdateTaskProcess();
        TaskTipManager.CanShowTip = true;
        ShowSuccessWindow(stars, info.starCount, immediate, ListedActions(stars), $"21-{m_LevelData!.levelID}-{ConfigurationManager.I.GetMaxLevel_Decode(onlyUnlock: false)}", 0);
    }

    public override void PauseBtnOnClick()
    {
        ComputeStarCount(FoundCount);
        base.PauseBtnOnClick();
    }
}
