namespace Peekarium;

// From the first goal to the way out of the level.
partial class UISeventhModeWindow
{
    const string GoalItemOrder = "Decode_GoalItemOrder_";
    const int Painting = 0, Curio = 1;

    Routine? reveal;

    string Head => m_LevelData!.assetName.Head();
    protected override string OrderKey => GoalItemOrder + m_LevelData!.assetName;
    protected override int HoldbackAfter => IsFestival || m_LevelData!.levelID == 1 ? base.HoldbackAfter : 2;
    protected override bool HasLevelAD => true;
    protected override (NormalLevelConfig? Row, string Group) LevelPicture => (listed!.Row, Mode.Group);
    protected override (Node, Node) Sight => (layers, Page);
    protected override void WriteInfo() => listed!.WriteInfo();
    protected override void UnlockNext() => listed!.UnlockNext();

    public override void Step(float seconds)
    {
        LevelBase?.Update();
        base.Step(seconds);
        StepOffers(limitTimeAD, seconds);
    }

    public override void ClickGoalItemHandle(KWTrigger trigger)
    {
        var card = GetShowingItemForID(trigger.id);
        if (!Find(trigger.id, card?.index ?? 0)) return;
        ReportStep(trigger.Name);
        KeepSceneOfFind();
        var place = GameUtility.ScreenToWorldPoint(trigger.Middle).AsVector2();
        EffectManager.I.PlayStarBoomParticle(place);
        if (card is null) return;
        if (trigger.goalItemLevel > 0 && gallery.ReadyShow(Head, trigger.id, Curio, card)) reveal = Run(Reveal());
        if (AllFound && currentStarCount > 2) gallery.ReadyShow(Head, 0, Painting, null);
        bar.FlyStar(() => place, card, Flight);
    }

    // The curio comes with its find, but covers nothing that the find has set off, and takes nothing out of a hand.
    IEnumerator<Wait> Reveal()
    {
        var latest = Stage!.Time + LongestRest;
        do yield return Wait.Frame;
        while (!IsInGame || Stage.Touches.Count > 0 || ((attempt.Flying > 0 || !Settled) && Stage.Time < latest));
        gallery.Show();
    }

    protected override void TellFind(bool first)
    {
        if (IsFestival) return;
        if (first) TaskHelper.UpdateTaskProcess(TaskTarget.FindInRiddles, $"{m_LevelData!.chapterID},1");
        base.TellFind(first);
        TaskHelper.UpdateTaskProcess(TaskTarget.StarsOfRiddles, "");
    }

    protected override void TellStars(int stars, int gained)
    {
        if (IsFestival) return;
        if (stars > 2) Flag.Set(SystemDefine.DecodeClearOnce);
        base.TellStars(stars, gained);
        TaskHelper.UpdateTaskProcess(TaskTarget.RiddlesWithStars, $"{stars}");
    }

    protected override void TellPass(bool skipped)
    {
        if (!IsFestival && !skipped)
        {
            SendPassCodes();
            TaskHelper.UpdateTaskProcess(TaskTarget.PassRiddles, "");
            TaskHelper.UpdateTaskProcess(TaskTarget.PassRiddle, "");
            TaskHelper.UpdateTaskProcess(TaskTarget.FirstPassOfRiddle, "1");
        }
        base.TellPass(skipped);
        if (!IsFestival)
        {
            CheckAdjustCode();
            AdjustHelper.SendFinishDecodeLevelReport();
        }
        ZQReportHelper.LevelPassedReport(skipped ? 2 : 1, ZQPasslevelSaveKey);
    }

    protected override bool ShowsGain => gallery.Active || reveal is { Running: true };
    protected override bool ShowGain() => gallery.Show();
    public override bool HoldsBack => gallery.Active || base.HoldsBack;

    // Who has never passed a level has to play it.
    protected override void ShowProgress()
    {
        base.ShowProgress();
        top.nextButton.Off = !IsFestival && m_LevelData is { levelID: 1 } && !info.passLevel;
    }

    protected override void ShowCompleteWindow(bool immediate)
    {
        TaskHelper.UpdateTaskProcess();
        TaskTipManager.CanShowTip = true;
        var stars = ComputeStarCount(FoundCount);
        ShowSuccessWindow(stars, immediate, ListedActions(stars), $"21-{m_LevelData!.levelID}-{ConfigurationManager.I.GetMaxLevel_Decode(onlyUnlock: false)}", 0);
    }
}
