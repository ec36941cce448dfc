/*
 * Carries a find from the touched clip to its card and on to the success window.
 * ClickGoalItemHandle records the find, hides both clips of the pair and sends stars to the next
 * open card, which shows itself when the first star lands. The overrides below fit the base's
 * progress, sight and ending to a picture in two halves.
 */
namespace Peekarium;

// From the first thing that is mended to the way out of the level.
partial class UIFixGameWindow
{
    const string GoalItemOrder = "FixGame_GoalItemOrder_";

    /// <summary>On the lower picture, once it is as the upper one.</summary>
    Node? mended;

    // The whole picture is what all the mending was for.
    protected override float SuccessDelay => 2;
    protected override string OrderKey => GoalItemOrder + m_LevelData!.assetName;

    public void FixgameGoalItemFound(KWTrigger trigger) => ClickGoalItemHandle(trigger);

    public override void ClickGoalItemHandle(KWTrigger trigger)
    {
        // The name is tested before Find records anything: one found clip marks the whole pair, so
        // touching its twin afterwards doesn't count again.
        if (IsFound(trigger.Name) || !targetDic.TryGetValue(trigger.Name, out var pair) || !Find(trigger.id, FoundCount + 1)) return;
        ReportStep(trigger.Sprite?.Name ?? trigger.Name);
        KeepSceneOfFind();
        Hide(pair);
        if (tips.Shown && currentTag == trigger.Name) tips.Close(useAnimation: true);
        foreach (var goal in pair)
        {
            EffectManager.I.PlayStarBoomParticle(Place(goal));
            GetSucTip().Show(0, 0, goal);
        }
        // With no open card there is nothing for a star to fly to, so the find is shown at once.
        if (NextQuestion() is not { } question)
        {
            ShowFind();
            return;
        }
        // Marked now and not on landing, because another find may look for an open card while the
        // star is in flight.
        question.isCompeleted = true;
        var shown = Flight(static () => { });
        // The card's place is passed as a function, so it can be read during the flight. Only this
        // star shows the card; those of the twins carry no callback.
        EffectManager.I.PlayStarMoveParticle(Place(pair[0]), () => Place(question), () => question.Show(isCompleted: true, useAnimation: true, shown));
        foreach (var twin in pair.Skip(1)) EffectManager.I.PlayStarMoveParticle(Place(twin), () => Place(question), null);
    }

    static Vector2 Place(Node node) => GameUtility.ScreenToWorldPoint(node.Middle).AsVector2();

    FixGameSuccessTip GetSucTip()
    {
        // A ring in use is left alone; a new one joins the list so that Initialize can destroy it.
        if (suctips.Find(static ring => !ring.onUsed) is not { } ring) suctips.Add(ring = new());
        return ring;
    }

    // The tasks ask for nothing here.
    protected override void TellFind(bool first) { }
    protected override void TellStars(int stars, int gained) { }

    protected override void ShowProgress()
    {
        base.ShowProgress();
        // A level without a lower frame has no mark to show.
        mended?.Active = AllFound;
    }

    protected override (NormalLevelConfig? Row, string Group) LevelPicture => (Mode.Row(0, m_LevelData!.levelID), Mode.Group);

    /// <summary>
    /// Half is a struct, so a failed search gives one whose Clip is null, and the sight falls back
    /// to the whole scene.
    /// </summary>
    protected override (Node, Node) Sight => halves.Find(static half => half.Clip.Name is "DownBGMask").Clip is { } lower ? (lower, lower) : (layers, Page);

    protected override void ShowCompleteWindow(bool immediate)
    {
        var stars = ComputeStarCount(FoundCount);
        var actions = ListedActions(stars);
        actions.TaskAciton = null;
        ShowSuccessWindow(stars, immediate, actions, $"81-{m_LevelData!.levelID}-{ConfigurationManager.I.GetMaxLevel_FixGame(onlyUnlock: false)}", 0);
    }
}
