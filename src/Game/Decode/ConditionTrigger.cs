namespace Peekarium;

public enum ConditionType
{
    DurationTime, StateCheck, ContactCheck, TransformCheck, DurationTimePro, MultiTouch, VisibleFrom, SupportsGyroscope, GoalItemTipsUnlock,
}

/// <summary>In the order of getting worse.</summary>
public enum ConditionState { Success, Runing, Fail }

public enum CompareType { Less, Greater, Equals, LessEquals, GreaterEquals, NoEquals }
public enum TransformType { Position, Rotation, Scale, RotationIn360 }

/// <summary>What must hold before an event fires.</summary>
public sealed class ConditionTrigger : IJsonRecord
{
    public ConditionType conditionType;
    public float dTime, durTime;
    /// <summary>The time starts anew with each press.</summary>
    public bool perspective;
    /// <summary>All of one kind. The first that holds is enough, and adds its results to the event's.</summary>
    public List<CheckTrigger> groups = [];
    public MultiTouch multiTouch = new();
    public VisibleFrom visibleFrom = new();
    public bool supportGyro;
    public int goalTarId;

    public void Members(JsonMembers json)
    {
        json.Number("cdtType", ref conditionType);
        switch (conditionType)
        {
            case ConditionType.DurationTime:
                json.Real("dTime", ref dTime);
                json.Bool("persp", ref perspective);
                break;
            case ConditionType.StateCheck: json.List("scTris", ref groups, static _ => new StateCheckTrigger()); break;
            case ConditionType.ContactCheck: json.List("conTris", ref groups, static _ => new ContactCheckTrigger()); break;
            case ConditionType.TransformCheck: json.List("tsfTris", ref groups, static _ => new TransformCheckTrigger()); break;
            case ConditionType.DurationTimePro: json.Real("durTime", ref durTime); break;
            case ConditionType.MultiTouch: json.One("multiTouch", ref multiTouch, optional: true); break;
            case ConditionType.VisibleFrom: json.One("visibleFrom", ref visibleFrom, optional: true); break;
            case ConditionType.SupportsGyroscope: json.Bool("supportGyro", ref supportGyro); break;
            case ConditionType.GoalItemTipsUnlock: json.Int("goalTarId", ref goalTarId); break;
        }
    }
}

/// <summary>Tests that hold together.</summary>
public abstract class CheckTrigger : IJsonRecord
{
    public List<TriggerResult> results = [];

    public virtual void Members(JsonMembers json) => json.List("results", ref results);
}

public sealed class StateCheckTrigger : CheckTrigger
{
    public List<StateTrigger> stateTriggers = [];

    public override void Members(JsonMembers json)
    {
        json.List("stateTris", ref stateTriggers);
        base.Members(json);
    }
}

public sealed class StateTrigger : IJsonRecord
{
    public int targetID, stateValue;
    public CompareType compareType = CompareType.Equals;

    public void Members(JsonMembers json)
    {
        json.Int("targetID", ref targetID);
        json.Number("compareType", ref compareType);
        json.Int("stateValue", ref stateValue);
    }
}

/// <summary>The first clip touches any of the others.</summary>
public sealed class ContactCheckTrigger : CheckTrigger
{
    public int[] contactItemsID = [];

    public override void Members(JsonMembers json)
    {
        if (!json.Reading && contactItemsID.Length == 0) json.Null("consID");
        else json.Ints("consID", ref contactItemsID);
        base.Members(json);
    }
}

public sealed class TransformCheckTrigger : CheckTrigger
{
    public List<TransformTrigger> tsfTriggers = [];

    public override void Members(JsonMembers json)
    {
        json.List("tsfTris", ref tsfTriggers);
        base.Members(json);
    }
}

public sealed class TransformTrigger : IJsonRecord
{
    public int targetID;
    public TransformType tsfType;
    public Axis axis;
    public CompareType compareType = CompareType.Equals;
    public float tsfValue;

    public void Members(JsonMembers json)
    {
        json.Int("targetID", ref targetID);
        json.Number("tsfType", ref tsfType);
        json.Number("axis", ref axis);
        json.Number("compareType", ref compareType);
        json.Real("tsfValue", ref tsfValue);
    }
}

/// <summary>How many fingers are on the screen.</summary>
public sealed class MultiTouch : IJsonRecord
{
    public CompareType compareType = CompareType.Equals;
    public int touchCount = 1;

    public void Members(JsonMembers json)
    {
        json.Number("compareType", ref compareType);
        json.Int("touchCount", ref touchCount);
    }
}

/// <summary>How many corners of the clip are seen.</summary>
public sealed class VisibleFrom : IJsonRecord
{
    public CompareType compareType = CompareType.Equals;
    public int corners = 4;

    public void Members(JsonMembers json)
    {
        json.Number("compareType", ref compareType);
        json.Int("corners", ref corners);
    }
}
