using System.Globalization;

namespace Peekarium;

/// <summary>Shows what a clip does, as its level file holds it: parts open and close, and every value can be typed.</summary>
public sealed class RecordTree
{
    static readonly Dictionary<string, Type> enums = new()
    {
        ["triggerType"] = typeof(ActionType),
        ["cdtType"] = typeof(ConditionType),
        ["addActionType"] = typeof(AdditionActionType),
        ["resultType"] = typeof(ResultType),
        ["compareType"] = typeof(CompareType),
        ["tsfType"] = typeof(TransformType),
        ["axis"] = typeof(Axis),
        ["opeType"] = typeof(OperationType),
        ["animOpeType"] = typeof(AnimationOperationType),
        ["soundOpeType"] = typeof(AnimationOperationType),
        ["paramType"] = typeof(ActionParamType),
        ["aniType"] = typeof(RoomAniType),
        ["slideDir"] = typeof(Direction),
        ["sDir"] = typeof(Direction),
        ["tipDir"] = typeof(Direction),
        ["dir"] = typeof(ErasureDir),
        ["nativeKey"] = typeof(NativeKey),
        ["loopType"] = typeof(Loop),
    };

    static readonly string[] motions = ["move", "turn", "scale", "colour", "frames", "path", "figure"];

    readonly HashSet<string> open = [];
    Action? change;

    /// <summary>The two parts of a clip that say what it does.</summary>
    sealed class Behaviour : IJsonRecord
    {
        public TriggerInfo? triggerInfo;
        public List<BaseAnimation_Trigger> clipAnimations = [];

        public JsonMembers Members(JsonMembers json) => json.One(ref triggerInfo, optional: true).List(ref clipAnimations, BaseAnimation_Trigger.Make);
    }

    public void Write(Gui gui, LevelClip clip)
    {
        var members = JsonMembers.Write(new Behaviour { triggerInfo = clip.triggerInfo, clipAnimations = clip.clipAnimations });
        change = null;
        Write(gui, "", members);
        if (change is null) return;
        change();
        var changed = JsonMembers.Read<Behaviour>(members);
        (clip.triggerInfo, clip.clipAnimations) = (changed.triggerInfo, changed.clipAnimations);
    }

    void Write(Gui gui, string path, OrderedDictionary<string, object?> members)
    {
        foreach (var (key, value) in members)
        {
            var here = $"{path}.{key}";
            if (value is OrderedDictionary<string, object?> inner)
            {
                if (Fold(gui, here, key)) Write(gui, here, inner);
            }
            else if (value is List<object?> list)
            {
                if (list.Count > 0 && Fold(gui, here, $"{key} ({list.Count})")) Write(gui, here, list);
            }
            else if (value is not null && Leaf(gui, here, key, value) is { } typed)
            {
                change = () => Set(members, key, typed);
            }
        }
    }

    void Write(Gui gui, string path, List<object?> list)
    {
        foreach (var (i, item) in list.Index())
        {
            var here = $"{path}[{i}";
            if (item is OrderedDictionary<string, object?> members)
            {
                if (Fold(gui, here, $"{i}  {Says(members)}")) Write(gui, here, members);
            }
            else if (Leaf(gui, here, $"{i}", item!) is { } typed)
            {
                change = () => list[i] = typed;
            }
        }
    }

    // Another type has members of its own, which begin with their usual values.
    static void Set(OrderedDictionary<string, object?> members, string key, object typed)
    {
        members[key] = typed;
        IJsonRecord? other = (key, typed) switch
        {
            ("triggerType", long type) => new KWEvent { actionType = (ActionType)type },
            ("cdtType", long type) => new ConditionTrigger { conditionType = (ConditionType)type },
            ("addActionType", long type) => new AdditionAction { addActionType = (AdditionActionType)type },
            ("resultType", long type) => new TriggerResult { resultType = (ResultType)type },
            _ => null,
        };
        if (other is null) return;
        foreach (var (name, value) in JsonMembers.Write(other)) members.TryAdd(name, value);
    }

    static string Indented(string path, string text) => new string(' ', 3 * (path.Count(static sign => sign is '.' or '[') - 1)) + text;

    bool Fold(Gui gui, string path, string text)
    {
        var shown = open.Contains(path);
        gui.Row();
        if (gui.Choice(Indented(path, $"{(shown ? "−" : "+")} {text}"), false) && !open.Remove(path)) open.Add(path);
        return shown;
    }

    /// <summary>The new value, where another one was typed.</summary>
    static object? Leaf(Gui gui, string path, string key, object value)
    {
        gui.Row(5, 3, 3);
        gui.Text(Indented(path, key), Gui.Faint);
        if (value is bool on)
        {
            var now = gui.Toggle(on ? "yes" : "no", on);
            return now == on ? null : now;
        }
        var text = value is double real ? ((float)real).ToString(CultureInfo.InvariantCulture) : Convert.ToString(value, CultureInfo.InvariantCulture)!;
        // The kind of an animation is what it is.
        var typed = key == "animType" ? text : gui.Field(path, text);
        gui.Text(value is long number && enums.TryGetValue(key, out var names) ? Enum.GetName(names, (int)number) ?? "?" : "", Gui.Faint);
        if (typed == text) return null;
        return value switch
        {
            long => int.TryParse(typed, CultureInfo.InvariantCulture, out var whole) ? (long)whole : null,
            double => float.TryParse(typed, CultureInfo.InvariantCulture, out var other) && float.IsFinite(other) ? (double)other : null,
            _ => typed,
        };
    }

    /// <summary>What an entry of a list is about, in a few words.</summary>
    static string Says(OrderedDictionary<string, object?> item)
    {
        if (item.GetValueOrDefault("animType") is long animation) return $"{motions[animation]} {item["animID"]}";
        var says = new List<string>();
        foreach (var (key, value) in item)
        {
            if (value is long number && enums.TryGetValue(key, out var names)) says.Add(Enum.GetName(names, (int)number) ?? $"{number}");
            if (value is List<object?> { Count: > 0 } inner && key is "events" or "results") says.Add($"({string.Join(", ", ((List<object?>)value!).OfType<OrderedDictionary<string, object?>>().Select(Says))})");
        }
        return string.Join(' ', says);
    }
}
