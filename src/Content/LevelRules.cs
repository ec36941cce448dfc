namespace Peekarium.Content;

/// <summary>What the game would take from a level file, but its author can't have meant.</summary>
sealed class LevelRules(LevelFile level, IReadOnlySet<string> sounds)
{
    const int Layers = 8;

    readonly List<LevelClip> clips = [.. level.pages.SelectMany(page => page.clipInfos)];

    /// <summary>Each mistake with the trigger that makes it.</summary>
    public IEnumerable<(int Id, string Message)> Broken()
    {
        var places = new Dictionary<int, int>();
        for (var i = 0; i < clips.Count; i++)
            if (clips[i].triggerInfo is { } trigger && !places.TryAdd(trigger.id, i)) yield return (trigger.id, "A second trigger has this id.");
        // In a picture to mend, goals are known by their objects.
        foreach (var goals in clips.Where(clip => clip is { objName: null, triggerInfo.goalItem: true }).GroupBy(clip => clip.clipName).Where(goals => goals.Count() > 1))
            yield return (goals.First().triggerInfo!.id, $"Two goals are called '{goals.Key}'.");

        foreach (var (place, clip) in clips.Index())
        {
            var id = clip.triggerInfo?.id ?? 0;
            if (clip.layer is < 0 or >= Layers) yield return (id, $"There is no layer {clip.layer}.");
            if (clip.parentID > 0 && !(places.TryGetValue(clip.parentID, out var parent) && parent < place)) yield return (id, $"Its parent {clip.parentID} does not stand before it.");
            if (clip.triggerInfo is not { } trigger) continue;
            if (trigger.goalItemLevel is < 0 or > 3) yield return (id, "A goal's level is 1 to 3, or 0 for none.");
            foreach (var happening in trigger.clauses.SelectMany(clause => clause.events))
            {
                if (Unknown(happening.clickSound)) yield return (id, $"There is no sound '{happening.clickSound}'.");
                foreach (var result in Results(happening))
                {
                    if (Unknown(result.soundName)) yield return (id, $"There is no sound '{result.soundName}'.");
                    foreach (var named in Named(result).Where(named => named != 0))
                    {
                        if (!places.TryGetValue(named, out var target)) yield return (id, $"A result names trigger {named}, which does not exist.");
                        else if (happening.actionType == ActionType.Create && target >= place) yield return (id, $"While it is created there is no trigger {named} yet.");
                    }
                    if (Mistake(trigger, happening.actionType, result) is { } mistake) yield return (id, mistake);
                }
            }
        }

        bool Unknown(string sound) => sound.Length > 0 && !sounds.Contains(sound);
    }

    static string? Mistake(TriggerInfo trigger, ActionType happening, TriggerResult result) => (happening, result.resultType) switch
    {
        (ActionType.Create, ResultType.Animation or ResultType.AnimationChange) when result.animItemID == trigger.id => "Its own animations do not exist yet while it is created: let them play by themselves.",
        (ActionType.Hide, ResultType.ChangeSprite) when result.hideItemsID.Contains(trigger.id) => "Hiding itself when it is hidden never ends.",
        (ActionType.Hide, ResultType.ChangeState) when trigger.goalItem && result.operationType is not OperationType.Set => "A found goal is hidden again at each visit: set the state, don't count.",
        (_, ResultType.ChangeLogicID) when result.logicid < 1 => "The first clause can't be named.",
        _ => null,
    };

    static IEnumerable<TriggerResult> Results(KWEvent happening) =>
    [
        .. happening.results,
        .. happening.conditions.SelectMany(condition => condition.groups).SelectMany(group => group.results),
    ];

    static int[] Named(TriggerResult result) => result.resultType switch
    {
        ResultType.Animation or ResultType.AnimationChange => [result.animItemID, result.callItemID],
        ResultType.ChangeSprite => [.. result.showItemsID, .. result.hideItemsID],
        ResultType.ChangeState => [result.stateTargetGoID],
        ResultType.ChangeColor => [result.colorTargetGoID],
        ResultType.AddToDragList => [result.dragItemID],
        ResultType.RemoveTpDragList => [result.noDragItemID],
        ResultType.ChangePosition or ResultType.ChangeScale or ResultType.ChangeRotate => [result.tsfItemID],
        ResultType.ChangeRayCast => [result.raycastItemID],
        ResultType.ChangeSibling => [result.sibingItemID],
        ResultType.ShowingItemForbid => [result.showingItemID],
        ResultType.Tutorial => result.tutorialsId,
        ResultType.ChangeLogicID => [result.logicItemID],
        ResultType.ExchangeStateValue => [result.firstItemID, result.secondItemID],
        ResultType.ChangeParent => [result.targetObjectID, result.targetParentID],
        ResultType.TargetComplete => [result.completeTargetID],
        _ => [],
    };
}
