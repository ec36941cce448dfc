/*
 * Carries out the results of a fired event. Fire hands its lists to TriggerResultHandle, and Run
 * picks the case for the result's type, reading the fields that belong to it. A result that shows
 * or hides a clip can fire that clip's own event, whose results run to their end inside the
 * present one; Fire counts that depth. Changes land on triggers found by id, on Scene, on
 * AudioManager or on the level's script.
 */
namespace Peekarium;

// What a result does. An id that names no trigger means this one, or nothing where that would be odd.
public sealed partial class KWTrigger
{
    /// <summary>Runs results in their order, each to its end before the next.</summary>
    public void TriggerResultHandle(List<TriggerResult> results)
    {
        foreach (var result in results) Run(result);
    }

    KWTrigger? Find(int id) => Scene.Find(id);
    KWTrigger FindOrSelf(int id) => Find(id) ?? this;

    void Run(TriggerResult r)
    {
        // A case whose when clause finds no trigger does not match, so the result passes without
        // effect and the next one runs.
        switch (r.resultType)
        {
            case ResultType.Animation or ResultType.AnimationChange: FindOrSelf(r.animItemID).AnimaitonOperate(r); break;
            case ResultType.ChangeSprite:
                // Showing goes before hiding, so an id in both lists is shown and then hidden.
                foreach (var id in r.showItemsID) Find(id)?.ShowItem();
                foreach (var id in r.hideItemsID) Find(id)?.HideItem();
                break;
            case ResultType.ChangeState: FindOrSelf(r.stateTargetGoID).ChangeStateValue(r.operationType, r.stateValue, r.maxRandomValue); break;
            case ResultType.ExchangeStateValue when Find(r.firstItemID) is { } first && Find(r.secondItemID) is { } second:
                (first.stateValue, second.stateValue) = (second.stateValue, first.stateValue);
                break;
            // Only the trigger that fires gets the advance at the end of Fire, so another one that
            // is not firing stays at the clause it is given here.
            case ResultType.ChangeLogicID: FindOrSelf(r.logicItemID).ChangeLogicID(r.logicid); break;
            case ResultType.ResetDurTimmer when Find(r.durTarID) is { } target: target.conditionTimerPro = 0; break;

            case ResultType.ChangeColor: FindOrSelf(r.colorTargetGoID).Tint = r.targetColor; break;
            case ResultType.ChangeRayCast: FindOrSelf(r.raycastItemID).Hits = r.enable; break;
            case ResultType.ChangeSibling: FindOrSelf(r.sibingItemID).SiblingIndex = r.sibingindex < 0 ? int.MaxValue : r.sibingindex; break;
            case ResultType.RectMask2D when Find(r.maskId) is { } target: target.Clips = r.isEnabled; break;
            case ResultType.ChangePosition: Find(r.tsfItemID)?.ChangePosition(r.endValue, r.increment, r.isWorldPosition); break;
            case ResultType.ChangeScale when Find(r.tsfItemID) is { } target: target.Scale = r.increment ? target.Scale + r.endValue : r.endValue; break;
            case ResultType.ChangeRotate when Find(r.tsfItemID) is { } target: target.Rotation = r.increment ? target.Rotation + r.endValue : r.endValue; break;
            case ResultType.ChangeParent when Find(r.targetObjectID) is { } target && Find(r.targetParentID) is { } parent:
                // The new parent comes first, since ToBack is to order the clip among the children
                // it then stands with.
                target.SetParent(parent, keepWorld: true);
                target.ToBack();
                break;
            case ResultType.AddToDragList when Find(r.dragItemID) is { } target: AddToDragList(target, r.moveCanvas); break;
            case ResultType.RemoveTpDragList when Find(r.noDragItemID) is { } target: RemoveDragList(target); break;

            case ResultType.PlaySound: PlaySound(r.soundName, r.soundOpeType, r.soundLoop); break;
            case ResultType.MobileVibration: Run(MobileVibrate(r.vibCount)); break;

            case ResultType.ShowingItemForbid: Scene.ShowingItemForbid(r.showingItemID); break;
            case ResultType.ShowingItemFree: Scene.ShowingItemFree(); break;
            case ResultType.ChangeRoom: Scene.ChangeRoom(r.roomMessage); break;
            case ResultType.TheScrollActive: Scene.ActiveScroll(r.activeScroll); break;
            case ResultType.FocusWithScroll when Find(r.scrollFocus.focusTriId) is { } target:
                Scene.FocusWithTrigger(target, r.scrollFocus.moveSp, r.scrollFocus.ease);
                break;
            case ResultType.IncentiveVideo: Scene.OpenDecodeIncentiveVideo(r.incentiveId); break;
            case ResultType.Tutorial:
                Scene.RecoverTutorialTrigger();
                foreach (var id in r.tutorialsId)
                    if (Find(id) is { } lifted) Scene.Tutorial(lifted);
                break;
            case ResultType.TutorialRecover: Scene.RecoverTutorialTrigger(); break;
            case ResultType.Blink: Scene.Blink(r.blinkDurtime); break;
            case ResultType.InvokeAction when r.actionTriggerId > 0: ActionMessageInvoke(r); break;
            case ResultType.TargetComplete when Find(r.completeTargetID) is { } goal:
                // The goal's Hide event and its results are through before the scene hears of the
                // find, and LeaveShade reads found as it stands until then.
                goal.HideItem();
                Scene.FixgameGoalItemFound(goal);
                break;
                // ShowTip and GetProps stand in level files, and the game does nothing with them.
        }
    }

    void AnimaitonOperate(TriggerResult r)
    {
        // The first animation with the id is taken; when there is none, anim stays null and
        // nothing happens.
        BaseAnimation_Trigger? anim = null;
        for (var i = 0; i < anims.Count && anim is null; i++)
            if (anims[i].animID == r.animID) anim = anims[i];
        switch (r.animOpeType)
        {
            // AnimationChange plays by name whatever onPlayMode says; a plain Play needs it false.
            // Stop is only heeded from a plain Animation result.
            case AnimationOperationType.Play when r.resultType == ResultType.AnimationChange: anim?.PlayAnimation(r.animName, r.loop); break;
            case AnimationOperationType.Play when anim is { onPlayMode: false }:
                anim.callItemID = r.callItemID;
                // The clip to show is looked up when the animation calls back, not now; an id
                // below 1 gives no callback.
                anim.PlayAnimation(r.callItemID > 0 ? () => Find(r.callItemID)?.ShowItem() : null);
                break;
            case AnimationOperationType.Stop when r.resultType == ResultType.Animation: anim?.StopAnimation(); break;
            case AnimationOperationType.Pause: anim?.PauseAnimation(); break;
            case AnimationOperationType.Resume: anim?.ResumeAnimation(); break;
            case AnimationOperationType.Kill: anim?.KillAnimation(); break;
        }
    }

    /// <summary>
    /// Random takes in both ends: 1 and 3 give 1, 2 or 3, and a maximum below the value, as with 5
    /// and 2, gives 5. The + 1L makes the excluded upper bound a long, so int.MaxValue does not
    /// overflow.
    /// </summary>
    void ChangeStateValue(OperationType operation, int value, int maxRandomValue) => stateValue = operation switch
    {
        OperationType.Minus => stateValue - value,
        OperationType.Add => stateValue + value,
        OperationType.Set => value,
        OperationType.Random => (int)Stage.Now.Random.NextInt64(value, Math.Max(value, maxRandomValue) + 1L),
        _ => stateValue,
    };

    void ChangePosition(Vector3 to, bool increment, bool world)
    {
        // World positions use all three axes; anchored ones drop Z, so (10, 20) with an increment
        // of (5, 0, 9) becomes (15, 20).
        if (world) Position = increment ? Position + to : to;
        else AnchoredPosition = new Vector2(to.X, to.Y) + (increment ? AnchoredPosition : default);
    }

    static void PlaySound(string name, AnimationOperationType operation, bool loop)
    {
        switch (operation)
        {
            case AnimationOperationType.Play: AudioManager.I.PlaySound(name, loop); break;
            case AnimationOperationType.Stop: AudioManager.I.StopSound(name); break;
            case AnimationOperationType.Pause: AudioManager.I.PauseSound(name); break;
            case AnimationOperationType.Resume: AudioManager.I.ResumeSound(name); break;
        }
    }

    /// <summary>
    /// Runs only as its waits are walked through: a count of 3 gives pulses at about 0, 0.5 and 1
    /// s, with a last wait to 1.5 s. Zero or less gives none.
    /// </summary>
    static IEnumerator<Wait> MobileVibrate(int count)
    {
        for (; count > 0; count--)
        {
            AudioManager.I.PlayVibrate();
            yield return Wait.Seconds(0.5f);
        }
    }

    void ActionMessageInvoke(TriggerResult r)
    {
        var id = r.actionTriggerId;
        // Both the parameter type and the interface of the level's script must fit, otherwise
        // nothing is invoked; a null LevelBase fits no case.
        switch (r.paramType, Scene.LevelBase)
        {
            case (ActionParamType.@void, IActionEvent script): script.InvokeAction(id); break;
            case (ActionParamType.@bool, IActionEvent<bool[]> script): script.InvokeAction(id, Any(r.actParamsBool)); break;
            case (ActionParamType.@int, IActionEvent<int[]> script): script.InvokeAction(id, Any(r.actParamsInt)); break;
            case (ActionParamType.@float, IActionEvent<float[]> script): script.InvokeAction(id, Any(r.actParamsFloat)); break;
            case (ActionParamType.@string, IActionEvent<string[]> script): script.InvokeAction(id, Any(r.actParamsString)); break;
        }

        // An empty array goes out as null, so scripts must be ready for that.
        static T[]? Any<T>(T[] values) => values.Length > 0 ? values : null;
    }
}
