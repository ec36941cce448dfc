namespace Peekarium;

/// <summary>What a page can say and the game would take, but its author can't have meant.</summary>
static class RiddleRules
{
    const int Layers = 8, Largest = 5000;

    /// <summary>Each mistake with its line.</summary>
    public static IEnumerable<(int Line, string Text)> Broken(Riddle riddle)
    {
        List<RiddleThing> order = [.. riddle.Things.OrderBy(static thing => thing.Clip.layer)];
        // Who is shown, and whether by himself. A line that can't be read may be the one that does it.
        var whole = riddle.Mistakes.Count == 0;
        var shown = riddle.Given.SelectMany(static row => row.Result.showItemsID.Append(row.Result.callItemID).Append(row.Result.dragItemID).Select(id => (Id: id, Alone: id == row.Me.Number))).ToLookup(static row => row.Id, static row => row.Alone);
        foreach (var thing in riddle.Things)
        {
            var goal = thing.Trigger.goalItem && !riddle.ToMend;
            if (thing.Clip is not { width: > 0 and <= Largest, height: > 0 and <= Largest }) yield return (thing.Line, $"A size is more than 0, and up to {Largest}.");
            if (thing.Clip.layer >= Layers) yield return (thing.Line, $"There is no layer {thing.Clip.layer}: the last is {Layers - 1}.");
            if (thing.Clip.parentID > 0 && order.IndexOf(riddle.Numbered(thing.Clip.parentID)) >= order.IndexOf(thing)) yield return (thing.Line, $"What {thing.Name} lies on must stand above it, and in no later layer.");
            if (thing.Trigger.goalItemLevel is < 0 or > 3) yield return (thing.Line, "A curio is 1 to 3.");
            // In a picture to mend there are masks, whose own colour is never seen.
            if (thing is { Seen: false, Clip.startColor: { R: 1, G: 1, B: 1, A: > 0 } } && !riddle.ToMend) yield return (thing.Line, "Without a drawing it is a white rectangle: give it a colour, or none where it is not to be seen.");
            if (whole && !thing.Clip.enable && (goal || shown.Contains(thing.Number)) && shown[thing.Number].All(static alone => alone)) yield return (thing.Line, $"Nothing shows {thing.Name}: what is hidden hears nothing, so it can't do it itself.");
            if (goal && thing.Goal == 0) yield return (thing.Line, $"The place of its card is missing: goal {riddle.Things.Max(static other => other.Goal) + 1}.");
            if (thing.Goal > 0 && riddle.Things.Find(other => other.Goal == thing.Goal) is { } first && first != thing) yield return (thing.Line, $"{first.Name} is goal {thing.Goal} already.");
        }
        foreach (var (line, me, happening, result) in riddle.Given)
        {
            if (happening == ActionType.Create && TriggerLinks.Named(result).FirstOrDefault(named => order.IndexOf(riddle.Numbered(named)) >= order.IndexOf(me)) is > 0 and var later)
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
}
