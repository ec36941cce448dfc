/*
 * Decides whether an event may fire. CheckCondition walks the event's conditions in order and sums
 * them up as one state, which Try turns into firing, waiting or leaving the clause. Results that
 * come with a matching group travel back through extra, and Fire runs them before the event's own.
 * Checking is not a mere reading: it moves the timers on by a frame, so each further call in a
 * frame adds time.
 */
namespace Peekarium;

// Whether an event's conditions hold, and which results they add.
public sealed partial class KWTrigger
{
    // Shared by all conditions of the trigger; the second is only cleared by a result.
    float conditionTimer, conditionTimerPro;

    ConditionState CheckCondition(KWEvent e, out List<TriggerResult>? extra)
    {
        var outcome = ConditionState.Success;
        extra = null;
        foreach (var condition in e.conditions)
        {
            // A running timer does not end the walk, so later conditions can still fail or add
            // results. A failure does end it, and timers behind it gain nothing that frame.
            var state = Check(condition, ref extra);
            if (state == ConditionState.Fail)
            {
                conditionTimer = 0;
                return state;
            }
            // The larger enum value wins, so Runing must rank above Success for one unfinished
            // timer to hold back the rest.
            if (state > outcome) outcome = state;
        }
        return outcome;
    }

    ConditionState Check(ConditionTrigger condition, ref List<TriggerResult>? extra)
    {
        var seconds = Stage.Now.FrameSeconds;
        // With dTime 1 and frames of 0.25 s, a cleared timer answers Runing three times and
        // Success on the fourth check. Types not named here count as holding.
        return condition.conditionType switch
        {
            ConditionType.DurationTime => (conditionTimer += seconds) >= condition.dTime ? ConditionState.Success : ConditionState.Runing,
            ConditionType.DurationTimePro => (conditionTimerPro += seconds) >= condition.durTime ? ConditionState.Success : ConditionState.Runing,
            ConditionType.StateCheck or ConditionType.ContactCheck or ConditionType.TransformCheck => Check(condition.groups, ref extra),
            ConditionType.MultiTouch => Count(Touches.Count, condition.multiTouch.compareType, condition.multiTouch.touchCount),
            ConditionType.VisibleFrom => Count(RendererEx.CountCornersVisibleFrom(this), condition.visibleFrom.compareType, condition.visibleFrom.corners),
            ConditionType.SupportsGyroscope => Test(condition.supportGyro == Sensors.HasGyroscope),
            ConditionType.GoalItemTipsUnlock => Test(Scene.GoalItemTipsUnlock(condition.goalTarId)),
            _ => ConditionState.Success,
        };
    }

    static ConditionState Test(bool holds) => holds ? ConditionState.Success : ConditionState.Fail;

    // Here an unknown comparison fails; elsewhere it holds.
    static ConditionState Count(int there, CompareType type, int wanted) => Test(Enum.IsDefined(type) && Compare(there, type, wanted));

    /// <summary>
    /// The groups are alternatives: the first that holds decides, and having none fails.
    /// </summary>
    ConditionState Check(List<CheckTrigger> groups, ref List<TriggerResult>? extra)
    {
        foreach (var group in groups)
        {
            var holds = group switch
            {
                StateCheckTrigger states => Holds(states),
                ContactCheckTrigger contacts => Holds(contacts),
                TransformCheckTrigger places => Holds(places),
                _ => false,
            };
            if (holds is null) break;
            if (holds is false) continue;
            // A lone list is handed on uncopied, so callers may only read it; two lists are joined
            // into a new one, which leaves the groups' own untouched.
            if (group.results.Count > 0) extra = extra is null ? group.results : [.. extra, .. group.results];
            return ConditionState.Success;
        }
        return ConditionState.Fail;
    }

    /// <summary>
    /// Every test must hold, and a missing target fails the group; an empty list of tests holds.
    /// </summary>
    bool Holds(StateCheckTrigger group)
    {
        foreach (var test in group.stateTriggers)
            if (Find(test.targetID) is not { } target || !Compare(target.stateValue, test.compareType, test.stateValue)) return false;
        return true;
    }

    /// <summary>
    /// The first id is the clip itself, and touching one of the others is enough. Other ids that
    /// find nothing are passed over.
    /// </summary>
    bool Holds(ContactCheckTrigger group)
    {
        if (group.contactItemsID.Length < 2 || Find(group.contactItemsID[0]) is not { } clip) return false;
        foreach (var id in group.contactItemsID.AsSpan(1))
            if (Find(id) is { } other && clip.IsContact(other)) return true;
        return false;
    }

    // Null when a clip isn't there: then no other group is tried.
    bool? Holds(TransformCheckTrigger group)
    {
        foreach (var test in group.tsfTriggers)
        {
            if (Find(test.targetID) is not { } target) return null;
            if (!Compare(target.GetTransformValue(test.tsfType, test.axis), test.compareType, test.tsfValue)) return false;
        }
        return true;
    }

    /// <summary>Whether the two overlap; the other must be shown and take hits.</summary>
    public bool IsContact(KWTrigger other) => other is { ActiveInTree: true, Hits: true } && RectTransformExtensions.IsContact(this, other);

    public float GetTransformValue(TransformType type, Axis axis)
    {
        return On(type switch
        {
            TransformType.Position => new(AnchoredPosition, 0),
            TransformType.Rotation => Rotation,
            TransformType.Scale => Scale,
            TransformType.RotationIn360 => new(Half(Rotation.X), Half(Rotation.Y), Half(Rotation.Z)),
            _ => default,
        }, axis);

        // Turns 270 into -90 and leaves 180 as it is, so tests can use signed angles. Only one
        // turn is taken off: 600 gives 240.
        static float Half(float degrees) => degrees > 180 ? degrees - 360 : degrees;
    }

    static bool Compare(float value, CompareType type, float with) => type switch
    {
        CompareType.Less => value < with,
        CompareType.Greater => value > with,
        CompareType.Equals => value == with,
        CompareType.LessEquals => value <= with,
        CompareType.GreaterEquals => value >= with,
        CompareType.NoEquals => value != with,
        _ => true,
    };
}
