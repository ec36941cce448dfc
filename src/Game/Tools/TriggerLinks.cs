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

    /// <summary>The triggers that a result names.</summary>
    public static IEnumerable<int> Named(TriggerResult result) => JsonMembers.Write(result).Where(static member => keys.Contains(member.Key))
        .SelectMany(static member => member.Value as List<object?> ?? [member.Value]).Select(static id => (int)(long)id!);

    /// <summary>Lets the trigger name others by their new ids; those that have none stay.</summary>
    public static void Follow(TriggerInfo trigger, IReadOnlyDictionary<int, int> ids)
    {
        var json = JsonMembers.Write(trigger);
        Follow(json, ids);
        trigger.clauses = JsonMembers.Read<TriggerInfo>(json).clauses;
    }

    static void Follow(object? value, IReadOnlyDictionary<int, int> ids)
    {
        if (value is List<object?> list)
        {
            foreach (var part in list) Follow(part, ids);
        }
        else if (value is OrderedDictionary<string, object?> members)
        {
            foreach (var (key, member) in members.ToArray())
            {
                if (!keys.Contains(key)) Follow(member, ids);
                else if (member is List<object?> many) members[key] = many.ConvertAll(id => New(id));
                else members[key] = New(member);
            }
        }

        object? New(object? id) => id is long old && ids.TryGetValue((int)old, out var now) ? (long)now : id;
    }
}
