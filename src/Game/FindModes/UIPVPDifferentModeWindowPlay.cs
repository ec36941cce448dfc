/*
 * Runs a round from the player's taps to its outcome. A find counts at once in ClickSuccessHandle,
 * but the picture is finished only when its last star lands and CheckComplete sees it. GoOn then
 * brings the next picture, or CheckStepResult if the round has no more; an opponent who finishes
 * first leads there directly. CheckStepResult removes the slowest and opens the lost, won or
 * promotion window, and the last of these comes back through StartNextStep. Misses take their own
 * path through CheckErrorWindow.
 */
using System.Text.Json.Serialization;

namespace Peekarium;

// The player's finds and misses, and what the end of a picture and of a round bring.
partial class UIPVPDifferentModeWindow
{
    const int Chances = 2, continuesErrorThreshold = 3;
    const double errorInterval = 2;
    const float WinDelay = 0.5f;

    /// <summary>
    /// foundItemCount rises with the tap and landedItemCount when the star arrives, so the first
    /// may run ahead of the second.
    /// </summary>
    int round, textureIndex, foundItemCount, landedItemCount, CurrentPicNeedFindItemCount;
    bool roundOver;
    Routine? nextImage;
    int chance, continuesErrorAmount;
    double lastTime;
    float dataBackTimer;
    List<int> dataBackClips = [];

    /// <summary>
    /// Resets what belongs to one picture. ChangeNextImage calls it between pictures, so round,
    /// textureIndex, chance and the run of misses have to survive it.
    /// </summary>
    protected override void Initialize()
    {
        base.Initialize();
        IsInGame = false;
        (foundItemCount, landedItemCount, dataBackTimer, dataBackClips) = (0, 0, 0, []);
        MainContainer.Clear();
    }

    public override void Step(float seconds)
    {
        base.Step(seconds);
        dataBackTimer += seconds;
    }

    // It counts at once. Only its star takes time, and whoever has found everything can't be overtaken by then.
    void ClickSuccessHandle(SpriteClip clip)
    {
        CheckCloseGlassToolView(clip);
        MainContainer.Complete(clip.id);
        AudioManager.I.PlaySound(AudioName.FindItem);
        // The find takes the count before it rises: the first flies to place 0, the second to
        // place 1. The loader is kept to recognise the picture when the star lands.
        var (picture, place, find) = (GetCurrentLoader(), clip.GetCenterWorldPosition(), foundItemCount++);
        // Whole seconds since the previous find, cut off and not rounded: 4.9 is stored as 4.
        dataBackClips.Add((int)dataBackTimer);
        dataBackTimer = 0;
        m_PersonItems.AddPlayerFoundItemCount();
        m_PersonItems.CheckFollowLogic();
        // Compares the finds of the whole round, not of this picture, and stops the opponents
        // before the last star has landed.
        if (PVPAIHelper.GetFoundItemCount(0) >= GetRoundItemCount(round)) StopRound();

        EffectManager.I.PlayStarBoomParticle(place);
        EffectManager.I.PlayStarMoveParticle(place, () => m_FoundItemsBar.GetItemPos(find), () =>
        {
            // A star that lands after the picture has changed must not count for the next one.
            if (GetCurrentLoader() != picture) return;
            EffectManager.I.PlayStarBoomParticle(m_FoundItemsBar.GetItemPos(find));
            m_FoundItemsBar.Show(++landedItemCount);
            CheckComplete();
        });
    }

    // A wrong tap stays where it is until it has drained away; more of them in a row use up a chance.
    protected override void Miss(Vector2 at)
    {
        Buzz();
        ErrorItem.Show(at, nofill: true);
        CheckErrorWindow();
    }

    void CheckErrorWindow()
    {
        var now = Stage.Now.Time;
        // Misses at 10, 11.5 and 13.4 seconds lie at most 2 apart and count 1, 2, 3, which reaches
        // the threshold. A longer gap starts again at 1.
        continuesErrorAmount = now - lastTime <= errorInterval ? continuesErrorAmount + 1 : 1;
        lastTime = now;
        if (continuesErrorAmount < continuesErrorThreshold) return;
        continuesErrorAmount = 0;
        // From 2 chances the first run of misses leaves 1 and the second 0, both with a short
        // rest; the third gives -1 and falls through to the fail window.
        if (--chance >= 0)
        {
            UICenterMasterManager.I.ShowWindow(WindowID_PVPError, new PVPErrorContextData(chance), unasked: true);
            return;
        }
        // Saved before the window opens, so going home from there keeps the fail time. Only the
        // callback for playing on clears it and refills the chances.
        PVPFailHelper.SaveFailTime();
        UICenterMasterManager.I.ShowWindow(WindowID_PVPErrorFail, new PromotionContextData(GetRoundItemCount(round), () =>
        {
            chance = Chances;
            PVPFailHelper.ClearFailTime();
        }), unasked: true);
    }

    void CheckComplete()
    {
        // Waits for landed stars, not finds, so the picture stays until the last star has reached
        // the bar.
        if (landedItemCount < CurrentPicNeedFindItemCount) return;
        SendDataBack();
        if (prints) Run(CheckCompleteForPrint());
        else GoOn();
    }

    void GoOn()
    {
        if (GetLoader(round, textureIndex + 1) is null)
        {
            CheckStepResult();
            return;
        }
        textureIndex++;
        nextImage = Run(ChangeNextImage());
    }

    /// <summary>How long each find took, the first time that the picture is finished.</summary>
    void SendDataBack()
    {
        if (GetCurrentLoader() is { sublevelid: var picture } && !ConfigurationManager.I.HasSublevelCache(picture))
            GameUtility.UmengAdjust(SystemDefine.UmengEvent_PVPUserBack, ["Defualt"], [Json.Write(new DataBack { sublevelid = picture, clips = dataBackClips }, DuelJson.Plain.DataBack)]);
    }

    public sealed class DataBack
    {
        public int sublevelid;
        public List<int> clips = [];
    }

    // Nobody finds anything more in it, and nobody leaves or pauses it.
    void StopRound()
    {
        (IsInGame, maskObj.Active) = (false, true);
        m_PersonItems.Stop();
    }

    /// <summary>Somebody has found everything: the last one goes, the others are paid, and what follows opens.</summary>
    public void CheckStepResult()
    {
        // The player's last star and the bar of persons can both lead here; the second call must
        // not remove another person.
        if (roundOver) return;
        roundOver = true;
        StopRound();
        // An opponent may finish while the next picture is being brought in, and that change would
        // reopen the play that has just been stopped.
        nextImage?.Stop();
        if (GlassToolUsed) CloseGlassToolView();
        foreach (var beside in (WindowID[])[WindowID_Pause, WindowID_PVPError, WindowID_Shop_headline]) UICenterMasterManager.I.CloseWindowDirectly(beside);
        PVPAIHelper.GetFirstAndLastAIPerson(out var first, out var last);
        // Comes before the test on AIPersonCount, which has to see who is left: of two persons one
        // goes, and the other has won.
        PVPAIHelper.SetEliminatedAIPerson(last!.id);
        PVPAIHelper.MinusStarCount(first!.id);
        // The score and the promotion window's item count need the round just played, so round
        // moves on only at the end.
        PVPAIHelper.AddScore(round);
        if (last.isPlayer) Lose();
        else if (PVPAIHelper.AIPersonCount < 2) Win(first);
        else UICenterMasterManager.I.ShowWindow(WindowID_Promotion, new PromotionContextData(GetRoundItemCount(round), StartNextStep), unasked: true);
        (round, textureIndex) = (round + 1, 0);
    }

    void Lose()
    {
        TaskTipManager.CanShowTip = TaskHelper.CanEnterNextTaskGroup = true;
        PVPFailHelper.SaveFailTime();
        PVPAIHelper.AddContinuousFailuresAmount();
        UICenterMasterManager.I.ShowWindow(WindowID_PVPFail, new CallbackContextData(closeCallback: ReturnMenu), unasked: true);
    }

    void Win(AIPerson player)
    {
        TaskTipManager.CanShowTip = TaskHelper.CanEnterNextTaskGroup = true;
        TaskHelper.UpdateTaskProcess(TaskTarget.DuelScore, "");
        ConfigurationManager.I.AddPVPModeStarCount(player.star);
        // The strings below are built from the window's own levelid, which this leaves as it is.
        PVPAIHelper.SetLevelID(-1);
        attempt.Stars = 3;
        UICenterMasterManager.I.ShowWindowDelay(WinDelay, WindowID_PVPSuccess, new ShowWindowData(new PVPGameSuccessContextData(
            player.star, 0, new(RestartLevel, null, ReturnMenu), $"51-{levelid}-{levelid}", AdjustLevelContext, "")));
    }

    /// <summary>The next round.</summary>
    public void StartNextStep()
    {
        // The promotion window may call back when this window has already gone.
        if (!ActiveInTree) return;
        roundOver = false;
        m_PersonItems.RefreshItems();
        m_FoundItemsBar.Show(0);
        nextImage = Run(ChangeNextImage());
    }

    IEnumerator<Wait> ChangeNextImage()
    {
        yield return Wait.Seconds(1);
        maskObj.Active = true;
        yield return Wait.Seconds(0.5f);
        // Initialize sets IsInGame to false and empties the pictures, so LoadImage has to follow
        // it. The mask is up by then, and lowering it at the end also undoes what StopRound did.
        Initialize();
        LoadImage(GetCurrentLoader());
        MainContainer.EnterAnimation(EnterSeconds);
        yield return Wait.Seconds(1);
        maskObj.Active = false;
        if (prints) CompleteAll();
    }
}

[JsonSerializable(typeof(UIPVPDifferentModeWindow.DataBack))]
sealed partial class DuelJson : JsonSerializerContext
{
    /// <summary>
    /// Uses the serialization code generated for DataBack.
    /// </summary>
    public static DuelJson Plain { get; } = new(Json.Options());
}
