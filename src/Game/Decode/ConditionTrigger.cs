/*
 * Describes the conditions of an event as they stand in the level file; the classes hold data and
 * do no testing themselves. ConditionTrigger reads its kind first and then only the fields of that
 * kind. State, contact and transform checks share the list groups, where each entry carries its
 * own tests and results. The Members methods serve reading and writing alike, since fields are
 * passed by reference, so a change to a key or its order affects both.
 */
namespace Peekarium;

public enum ConditionType
{
    DurationTime, StateCheck, ContactCheck, TransformCheck, DurationTimePro, MultiTouch, VisibleFrom, SupportsGyroscope, GoalItemTipsUnlock,
}

/// <summary>In the order of getting worse.</summary>
public enum ConditionState { Success, Runing, Fail }

/// <summary>
/// Less is the zero value, so the classes that compare set Equals themselves as their starting
/// value.
/// </summary>
public enum CompareType { Less, Greater, Equals, LessEquals, GreaterEquals, NoEquals }
public enum TransformType { Position, Rotation, Scale, RotationIn360 }

/// <summary>What must hold before an event fires.</summary>
public sealed class ConditionTrigger : IJsonRecord
{
    /// <summary>
    /// Decides which of the fields below mean anything; the rest keep their starting values and are
    /// not written.
    /// </summary>
    public ConditionType conditionType;
    /// <summary>
    /// Two separate kinds: dTime belongs to DurationTime, together with perspective, and durTime to
    /// DurationTimePro.
    /// </summary>
    public float dTime, durTime;
    /// <summary>The time starts anew with each press.</summary>
    public bool perspective;
    /// <summary>All of one kind. The first that holds is enough, and adds its results to the event's.</summary>
    public List<CheckTrigger> groups = [];
    public MultiTouch multiTouch = new();
    public VisibleFrom visibleFrom = new();
    public bool supportGyro;
    public int goalTarId;

    public JsonMembers Members(JsonMembers json)
    {
        // Must come before the switch, which depends on the value just read. An unknown kind reads
        // nothing more.
        json.Number(ref conditionType, "cdtType");
        return conditionType switch
        {
            ConditionType.DurationTime => json.Real(ref dTime).Bool(ref perspective, "persp"),
            ConditionType.StateCheck => json.List(ref groups, static _ => new StateCheckTrigger(), "scTris"),
            ConditionType.ContactCheck => json.List(ref groups, static _ => new ContactCheckTrigger(), "conTris"),
            ConditionType.TransformCheck => json.List(ref groups, static _ => new TransformCheckTrigger(), "tsfTris"),
            ConditionType.DurationTimePro => json.Real(ref durTime),
            ConditionType.MultiTouch => json.One(ref multiTouch, optional: true),
            ConditionType.VisibleFrom => json.One(ref visibleFrom, optional: true),
            ConditionType.SupportsGyroscope => json.Bool(ref supportGyro),
            ConditionType.GoalItemTipsUnlock => json.Int(ref goalTarId),
            _ => json,
        };
    }
}

/// <summary>Tests that hold together.</summary>
public abstract class CheckTrigger : IJsonRecord
{
    /// <summary>
    /// Belongs to this entry alone. The base class does not read it, so each subclass has to list
    /// it in its own Members.
    /// </summary>
    public List<TriggerResult> results = [];

    public abstract JsonMembers Members(JsonMembers json);
}

public sealed class StateCheckTrigger : CheckTrigger
{
    public List<StateTrigger> stateTriggers = [];

    /// <summary>
    /// The tests come under stateTris and the results after them; an empty list of tests is passed
    /// on like any other.
    /// </summary>
    public override JsonMembers Members(JsonMembers json) => json.List(ref stateTriggers, "stateTris").List(ref results);
}

public sealed class StateTrigger : IJsonRecord
{
    public int targetID, stateValue;
    public CompareType compareType = CompareType.Equals;

    public JsonMembers Members(JsonMembers json) => json.Int(ref targetID).Number(ref compareType).Int(ref stateValue);
}

/// <summary>The first clip touches any of the others.</summary>
public sealed class ContactCheckTrigger : CheckTrigger
{
    public int[] contactItemsID = [];

    /// <summary>
    /// When writing, an empty array goes out as null under consID, while 3 and 7 go out as numbers.
    /// When reading, Ints is called in either case. The results follow on both paths.
    /// </summary>
    public override JsonMembers Members(JsonMembers json) =>
        (json.Reading || contactItemsID.Length > 0 ? json.Ints(ref contactItemsID, "consID") : json.Null("consID")).List(ref results);
}

public sealed class TransformCheckTrigger : CheckTrigger
{
    public List<TransformTrigger> tsfTriggers = [];

    public override JsonMembers Members(JsonMembers json) => json.List(ref tsfTriggers, "tsfTris").List(ref results);
}

public sealed class TransformTrigger : IJsonRecord
{
    public int targetID;
    public TransformType tsfType;
    /// <summary>
    /// Picks the one component of the position, rotation or scale that the test is about, so a test
    /// on two axes takes two entries in tsfTriggers.
    /// </summary>
    public Axis axis;
    public CompareType compareType = CompareType.Equals;
    public float tsfValue;

    public JsonMembers Members(JsonMembers json) => json.Int(ref targetID).Number(ref tsfType).Number(ref axis).Number(ref compareType).Real(ref tsfValue);
}

/// <summary>How many fingers are on the screen.</summary>
public sealed class MultiTouch : IJsonRecord
{
    /// <summary>
    /// Together with touchCount 1 this starts out as exactly one finger; two or more would be
    /// GreaterEquals with 2.
    /// </summary>
    public CompareType compareType = CompareType.Equals;
    public int touchCount = 1;

    public JsonMembers Members(JsonMembers json) => json.Number(ref compareType).Int(ref touchCount);
}

/// <summary>How many corners of the clip are seen.</summary>
public sealed class VisibleFrom : IJsonRecord
{
    /// <summary>
    /// Starts out as all four corners seen; Greater with 0 would ask for at least one.
    /// </summary>
    public CompareType compareType = CompareType.Equals;
    public int corners = 4;

    public JsonMembers Members(JsonMembers json) => json.Number(ref compareType).Int(ref corners);
}
