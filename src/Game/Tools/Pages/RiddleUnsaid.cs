namespace Peekarium;

// What a page leaves unsaid.
public sealed partial class Riddle
{
    static readonly HashSet<ActionType> gestures =
    [
        ActionType.Click, ActionType.PressDown, ActionType.Press, ActionType.PressUp, ActionType.BeginDrag, ActionType.Drag, ActionType.EndDrag,
        ActionType.Touch, ActionType.Slide, ActionType.MultiSlide, ActionType.DoubleFingerZoom, ActionType.Rotate, ActionType.Erasure,
    ];

    void Finish()
    {
        foreach (var (at, _, _, result) in Given.Where(static row => row.Result.resultType == ResultType.ChangeLogicID && row.Result.logicItemID != row.Me.Number))
        {
            var other = Numbered(result.logicItemID);
            if (Place(other, result.logicid) >= other.Trigger.clauses.Count) Mistakes.Add((at, $"{other.Name} has no step {result.logicid + 1}."));
            result.logicid = Place(other, result.logicid);
        }
        var events = Things.SelectMany(static thing => thing.Trigger.clauses).SelectMany(static clause => clause.events).ToList();
        foreach (var results in events.SelectMany(Lists)) results.RemoveAll(static result => IsSound(result) && result.soundName.Length == 0);

        var met = events.SelectMany(static e => e.conditions).SelectMany(static condition => condition.groups).OfType<ContactCheckTrigger>().SelectMany(static group => group.contactItemsID.Skip(1)).ToHashSet();
        var moved = Moved(events);
        foreach (var thing in Things)
        {
            var touched = met.Contains(thing.Number) || (thing.Trigger.goalItem && !ToMend) || thing.Trigger.clauses.Exists(static clause => clause.events.Exists(static e => gestures.Contains(e.actionType)));
            thing.Clip.rayTar = thing.Touched ?? touched;
            foreach (var (_, _, motion) in thing.Motions)
            {
                if (IsThereAndBack(motion)) motion.autoKill = motion.loops != -1 && !moved.Contains((thing.Number, Changes(motion)));
                if (motion is DoAnim_Trigger figure) figure.configNum = Name.Split('_')[0];
                if (motion is DoFrameAnim_Trigger film) film.sprites = Array.ConvertAll(film.sprites, picture => Find(picture)?.Clip.clipName ?? picture);
                thing.Clip.clipAnimations.Add(motion);
            }
        }
        Mistakes.AddRange([.. RiddleRules.Broken(this).Except(Mistakes)]);
        if (Name.Length == 0) Mistakes.Add((0, "A page begins with its name and its size: level 78_kite: bg, size 1080 x 1400."));
    }

    // A motion there and back leaves a thing as it was in the beginning, unless something else changes it for good: then as it was before.

    internal static bool IsThereAndBack(BaseAnimation_Trigger motion) => motion is TweenAnimation_Trigger<Vector3> { loopType: Loop.BackAndForth } or TweenAnimation_Trigger<Color> { loopType: Loop.BackAndForth };

    /// <summary>The answer that would change the same.</summary>
    static ResultType Changes(BaseAnimation_Trigger motion) => motion switch
    {
        DoRotate_Trigger => ResultType.ChangeRotate,
        DoScale_Trigger => ResultType.ChangeScale,
        DOColor_Trigger => ResultType.ChangeColor,
        _ => ResultType.ChangePosition,
    };

    /// <summary>What is changed for good: of which thing, and by which answer it could be.</summary>
    HashSet<(int, ResultType)> Moved(List<KWEvent> events) =>
    [
        .. Things.SelectMany(static thing => thing.Motions.Select(static row => row.Motion).Where(motion => !motion.autoKill && !IsThereAndBack(motion) && !LeadsHome(thing, motion)).Select(motion => (thing.Number, Changes(motion)))),
        .. Given.Select(static row => row.Result).Select(static result => result.resultType switch
        {
            ResultType.AddToDragList => (result.dragItemID, ResultType.ChangePosition),
            ResultType.ChangeColor => (result.colorTargetGoID, ResultType.ChangeColor),
            _ => (result.tsfItemID, result.resultType),
        }),
        .. events.SelectMany(static e => e.additionActions).Select(static follow => (follow.tsfItemID, follow.addActionType switch
        {
            AdditionActionType.ChangePosition => ResultType.ChangePosition,
            AdditionActionType.ChangeRotate => ResultType.ChangeRotate,
            _ => ResultType.ChangeScale,
        })),
    ];

    static bool LeadsHome(RiddleThing thing, BaseAnimation_Trigger motion) => motion switch
    {
        DoMove_Trigger move => (move.End.X, move.End.Y) == (thing.Clip.dx, thing.Clip.dy),
        DoRotate_Trigger turn => turn.End == thing.Clip.startRotate,
        DoScale_Trigger scale => scale.End == thing.Clip.startScale,
        DOColor_Trigger tint => tint.End == thing.Clip.startColor,
        DoPath_Trigger path => path.closePath,
        _ => true,
    };
}
