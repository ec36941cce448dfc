namespace Peekarium.Content;

/// <summary>What a page can say and the game would take, but its author can't have meant.</summary>
static class LevelRules
{
    const int Layers = 8;

    /// <summary>Each mistake with its line.</summary>
    public static IEnumerable<(int Line, string Text)> Broken(Riddle riddle, IReadOnlySet<string> sounds)
    {
        List<RiddleThing> order = [.. riddle.Things.OrderBy(static thing => thing.Clip.layer)];
        foreach (var thing in riddle.Things)
        {
            if (thing.Clip.layer is < 0 or >= Layers) yield return (thing.Line, $"There is no layer {thing.Clip.layer}: the last is {Layers - 1}.");
            if (thing.Clip.parentID > 0 && order.IndexOf(riddle.Numbered(thing.Clip.parentID)) >= order.IndexOf(thing)) yield return (thing.Line, $"What {thing.Name} lies on must stand above it, and in no later layer.");
            if (thing.Trigger.goalItemLevel is < 0 or > 3) yield return (thing.Line, "A curio is 1 to 3.");
            // In a picture to mend there are masks, whose own colour is never seen.
            if (thing is { Seen: false, Clip.startColor: { R: 1, G: 1, B: 1, A: > 0 } } && !riddle.ToMend) yield return (thing.Line, "Without a drawing it is a white rectangle: give it a colour, or none where it is not to be seen.");
        }
        foreach (var (line, me, happening, result) in riddle.Given)
        {
            if (result.soundName.Length > 0 && !sounds.Contains(result.soundName)) yield return (line, $"There is no sound '{result.soundName}'.");
            if (happening == ActionType.Create && Named(result).FirstOrDefault(named => order.IndexOf(riddle.Numbered(named)) >= order.IndexOf(me)) is > 0 and var later)
                yield return (line, $"While it is made there is no {riddle.Numbered(later).Name} yet.");
            if (Mistake(me.Trigger, happening, result) is { } mistake) yield return (line, mistake);
        }
    }

    static string? Mistake(TriggerInfo trigger, ActionType happening, TriggerResult result) => (happening, result.resultType) switch
    {
        (ActionType.Create, ResultType.Animation) when result.animItemID == trigger.id => "Its own motions do not exist yet while it is made: let them go on by themselves ('always ...').",
        (ActionType.Hide, ResultType.ChangeSprite) when result.hideItemsID.Contains(trigger.id) => "Hiding itself when it is hidden never ends.",
        (ActionType.Hide, ResultType.ChangeState) when trigger.goalItem && result.operationType is not OperationType.Set => "A found goal is hidden again at each visit: set the number, don't count.",
        (_, ResultType.ChangeLogicID) when result.logicid < 1 => "Nobody can be sent to the first step.",
        _ => null,
    };

    static int[] Named(TriggerResult result) => result.resultType switch
    {
        ResultType.Animation => [result.animItemID, result.callItemID],
        ResultType.ChangeSprite => [.. result.showItemsID, .. result.hideItemsID],
        ResultType.ChangeState => [result.stateTargetGoID],
        ResultType.ChangeColor => [result.colorTargetGoID],
        ResultType.ChangePosition or ResultType.ChangeScale or ResultType.ChangeRotate => [result.tsfItemID],
        ResultType.ChangeRayCast => [result.raycastItemID],
        ResultType.ChangeSibling => [result.sibingItemID],
        _ => [],
    };
}
