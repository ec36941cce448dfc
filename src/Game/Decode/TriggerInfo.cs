namespace Peekarium;

/// <summary>What a clip's trigger is and does, as the level file holds it.</summary>
public sealed class TriggerInfo : IJsonRecord
{
    public int id;
    public bool goalItem, isOperateTarget, unkownGoalItem, isTrueGoal;
    public int goalItemLevel;
    /// <summary>After the last clause comes the first again.</summary>
    public bool loopLogic;
    public List<Clause> clauses = [];

    public JsonMembers Members(JsonMembers json) => json
        .Int(ref id).Bool(ref goalItem)
        .Bool(ref isOperateTarget, optional: true).Int(ref goalItemLevel, optional: true).Bool(ref unkownGoalItem, optional: true).Bool(ref isTrueGoal, optional: true)
        .Bool(ref loopLogic, "loop").List(ref clauses);
}

/// <summary>One step of a trigger: the events that it waits for.</summary>
public sealed class Clause : IJsonRecord
{
    /// <summary>When the conditions of an event fail, the trigger goes on without its results.</summary>
    public bool failBreak;
    public List<KWEvent> events = [];

    public JsonMembers Members(JsonMembers json)
    {
        json.Bool(ref failBreak);
        if (!json.Reading || json.Knows("events")) return json.List(ref events);
        // An older file has the one event's members in the clause itself.
        events = [json.Same<KWEvent>()];
        return json;
    }
}
