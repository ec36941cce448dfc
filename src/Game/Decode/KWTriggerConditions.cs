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
            var state = Check(condition, ref extra);
            if (state == ConditionState.Fail)
            {
                conditionTimer = 0;
                return state;
            }
            if (state > outcome) outcome = state;
        }
        return outcome;
    }

    ConditionState Check(ConditionTrigger condition, ref List<TriggerResult>? extra)
    {
        var seconds = Engine.Stage.Now.FrameSeconds;
        return condition.conditionType switch
        {
            ConditionType.DurationTime => (conditionTimer += seconds) >= condition.dTime ? ConditionState.Success : ConditionState.Runing,
            ConditionType.DurationTimePro => (conditionTimerPro += seconds) >= condition.durTime ? ConditionState.Success : ConditionState.Runing,
            ConditionType.StateCheck => Holds(condition.stateCheckTriggers.Find(StatesHold)?.results, ref extra),
            ConditionType.ContactCheck => Holds(condition.contactTriggers.Find(Touching)?.results, ref extra),
            ConditionType.TransformCheck => Holds(FirstPlaced(condition.tsfTriggers)?.results, ref extra),
            ConditionType.MultiTouch => Test(Compare(Touches.Count, condition.multiTouch.compareType, condition.multiTouch.touchCount)),
            ConditionType.VisibleFrom => Test(Compare(RendererEx.CountCornersVisibleFrom(this), condition.visibleFrom.compareType, condition.visibleFrom.corners)),
            ConditionType.SupportsGyroscope => Test(condition.supportGyro == Sensors.HasGyroscope),
            ConditionType.GoalItemTipsUnlock => Test(Scene.GoalItemTipsUnlock(condition.goalTarId)),
            _ => ConditionState.Success,
        };
    }

    static ConditionState Test(bool holds) => holds ? ConditionState.Success : ConditionState.Fail;

    /// <summary>A group that holds adds its results.</summary>
    static ConditionState Holds(List<TriggerResult>? results, ref List<TriggerResult>? extra)
    {
        if (results is null) return ConditionState.Fail;
        if (results.Count > 0) extra = extra is null ? results : [.. extra, .. results];
        return ConditionState.Success;
    }

    bool StatesHold(StateCheckTrigger group) =>
        group.stateTriggers.TrueForAll(test => Find(test.targetID) is { } target && Compare(target.stateValue, test.compareType, test.stateValue));

    // The first clip of a group with any of the others.
    bool Touching(ContactCheckTrigger group) =>
        group.contactItemsID is [var first, _, ..] && Find(first) is { } clip
        && Array.Exists(group.contactItemsID[1..], id => Find(id) is { } other && clip.IsContact(other));

    /// <summary>Whether the two overlap; the other must be shown and take hits.</summary>
    public bool IsContact(KWTrigger other) => other is { ActiveInTree: true, Hits: true } && RectTransformExtensions.IsContact(this, other);

    // A test of a clip that isn't there ends the search.
    TransformCheckTrigger? FirstPlaced(List<TransformCheckTrigger> groups)
    {
        foreach (var group in groups)
        {
            var holds = true;
            foreach (var test in group.tsfTriggers)
            {
                if (Find(test.targetID) is not { } target) return null;
                if (Compare(target.GetTransformValue(test.tsfType, test.axis), test.compareType, test.tsfValue)) continue;
                holds = false;
                break;
            }
            if (holds) return group;
        }
        return null;
    }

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
