namespace Peekarium;

/// <summary>The places where one trigger names others by their ids.</summary>
static class TriggerLinks
{
    static readonly HashSet<string> keys =
    [
        "targetID", "consID", "goalTarId", "addDragMoveID", "luEraTriID", "rdEraTriID", "tsfItemID", "animItem", "callItemID", "showItems", "hideItems", "stateItem", "colorTargetGo",
        "dragItem", "raycastItem", "sibingItemID", "tipItemID", "showingItemID", "durTarID", "noDragItemID", "focusTriId", "incentiveId", "tutorialsId", "actionTriggerId", "maskId",
        "logicItemID", "firstItemID", "secondItemID", "targetObjectID", "targetParentID", "completeTargetID",
    ];

    /// <summary>The triggers that a record names.</summary>
    public static List<int> Named(IJsonRecord record)
    {
        var named = new List<int>();
        Each(JsonMembers.Write(record), id =>
        {
            named.Add(id);
            return id;
        });
        return named;
    }

    /// <summary>Lets the trigger name others by their new ids; those that have none stay.</summary>
    public static void Follow(TriggerInfo trigger, IReadOnlyDictionary<int, int> ids)
    {
        var json = JsonMembers.Write(trigger);
        Each(json, id => ids.GetValueOrDefault(id, id));
        trigger.clauses = JsonMembers.Read<TriggerInfo>(json).clauses;
    }

    static void Each(object? value, Func<int, int> next)
    {
        if (value is List<object?> list)
        {
            foreach (var part in list) Each(part, next);
        }
        else if (value is OrderedDictionary<string, object?> members)
        {
            foreach (var (key, member) in members.ToArray())
            {
                if (!keys.Contains(key)) Each(member, next);
                else if (member is List<object?> many) members[key] = many.ConvertAll(id => New(id));
                else members[key] = New(member);
            }
        }

        object? New(object? id) => id is long old ? (long)next((int)old) : id;
    }
}
