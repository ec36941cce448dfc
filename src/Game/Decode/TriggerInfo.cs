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

    public void Members(JsonMembers json)
    {
        json.Int("id", ref id);
        json.Bool("goalItem", ref goalItem);
        json.Bool("isOperateTarget", ref isOperateTarget, optional: true);
        json.Int("goalItemLevel", ref goalItemLevel, optional: true);
        json.Bool("unkownGoalItem", ref unkownGoalItem, optional: true);
        json.Bool("isTrueGoal", ref isTrueGoal, optional: true);
        json.Bool("loop", ref loopLogic);
        json.List("clauses", ref clauses);
    }
}

/// <summary>One step of a trigger: the events that it waits for.</summary>
public sealed class Clause : IJsonRecord
{
    /// <summary>When the conditions of an event fail, the trigger goes on without its results.</summary>
    public bool failBreak;
    public List<KWEvent> events = [];

    public void Members(JsonMembers json)
    {
        json.Bool("failBreak", ref failBreak);
        // An older file has the one event's members in the clause itself.
        if (json.Reading && !json.Knows("events")) events = [json.Same<KWEvent>()];
        else json.List("events", ref events);
    }
}
