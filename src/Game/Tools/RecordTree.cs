/*
 * Draws a clip's trigger and animations as a tree of folding rows and puts edits back into the
 * clip. The public Write turns both parts into ordered dictionaries, and its private overloads
 * walk these recursively, with Fold for rows that open and Leaf for single values. No edit is
 * applied during the walk: it is kept in change as an action, run after the last row, and the
 * dictionaries are then read back into records. Between calls, open remembers by path which rows
 * are unfolded, so the same RecordTree has to live on from draw to draw.
 */
using System.Globalization;

namespace Peekarium;

/// <summary>Shows what a clip does, as its level file holds it: parts open and close, and every value can be typed.</summary>
public sealed class RecordTree
{
    /// <summary>Of a line, in letters. What stands there in full is below it.</summary>
    const int Longest = 46;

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

    /// <summary>
    /// Indexed by animType, so the order has to follow the numbers BaseAnimation_Trigger.Of takes;
    /// 2 reads as scale.
    /// </summary>
    static readonly string[] motions = ["move", "turn", "scale", "colour", "frames", "path", "figure"];
    /// <summary>
    /// Indexed by paramType: 2 gives actParamsInt. The empty first place lets the numbers begin at
    /// 1.
    /// </summary>
    static readonly string[] parameters = ["", "actParamsBool", "actParamsInt", "actParamsFloat", "actParamsString"];

    /// <summary>
    /// Paths of unfolded rows, such as .clipAnimations[0, where the bracket stays open because
    /// Indented counts just the opening signs.
    /// </summary>
    readonly HashSet<string> open = [];
    /// <summary>
    /// The edit of the running draw, null if there is none. A second one in the same draw replaces
    /// the first.
    /// </summary>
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
        // By now no dictionary or list is being enumerated, so the edit may add keys and replace
        // values.
        change();
        var changed = JsonMembers.Read<Behaviour>(members);
        (clip.triggerInfo, clip.clipAnimations) = (changed.triggerInfo, changed.clipAnimations);
    }

    /// <summary>
    /// Chooses the row by value: a nested dictionary folds, a list folds with its count, another
    /// value becomes a field. A null is shown only if Entry knows what a list under that key would
    /// hold.
    /// </summary>
    void Write(Gui gui, string path, OrderedDictionary<string, object?> members)
    {
        // Without any the file doesn't name them.
        if (members.GetValueOrDefault("paramType") is long and > 0 and <= 4 and var type) members.TryAdd(parameters[type], null);
        foreach (var (key, value) in members)
        {
            // Entry needs the owner too, since tsfTris takes another record beside a cdtType than
            // without one.
            var (here, entry) = ($"{path}.{key}", Entry(members, key));
            if (value is OrderedDictionary<string, object?> inner)
            {
                if (Fold(gui, here, key)) Write(gui, here, inner);
            }
            else if (entry is not null || value is List<object?>)
            {
                // A null list counts as empty, and "new" puts a real one in its place. Without an
                // entry there are no buttons, so the length is fixed.
                var list = value as List<object?> ?? [];
                if (Fold(gui, here, $"{key} ({list.Count})", "new", entry is null ? null : () => members[key] = Longer(here, key, list, entry)))
                    Write(gui, here, list, entry is null ? null : i => members[key] = Shorter(here, key, list, i));
            }
            else if (value is not null && Leaf(gui, here, key, value) is { } typed)
            {
                change = () => Set(members, key, typed);
            }
        }
    }

    void Write(Gui gui, string path, List<object?> list, Action<int>? remove)
    {
        foreach (var (i, item) in list.Index())
        {
            var here = $"{path}[{i}";
            Action? removed = remove is null ? null : () => remove(i);
            if (item is OrderedDictionary<string, object?> members)
            {
                if (Fold(gui, here, $"{i}  {Says(members)}", "remove", removed)) Write(gui, here, members);
            }
            else if (Leaf(gui, here, $"{i}", item!, removed) is { } typed)
            {
                change = () => list[i] = typed;
            }
        }
    }

    /// <summary>What a list takes as a new entry; none where the number of its values stays.</summary>
    static object? Entry(OrderedDictionary<string, object?> owner, string key) => key switch
    {
        "clauses" => new Clause { events = [new() { actionType = ActionType.Click }] },
        "events" => new KWEvent { actionType = ActionType.Click },
        "conditions" => new ConditionTrigger(),
        "additionActions" => new AdditionAction(),
        "results" => new TriggerResult(),
        "scTris" => new StateCheckTrigger { stateTriggers = [new()] },
        "stateTris" => new StateTrigger(),
        "conTris" => new ContactCheckTrigger { contactItemsID = [0, 0] },
        "tsfTris" => owner.ContainsKey("cdtType") ? new TransformCheckTrigger { tsfTriggers = [new()] } : new TransformTrigger(),
        "roomInfos" => new RoomInfo(),
        "aniInfos" => new RoomAniInfo { values = new float[4] },
        "clipAnimations" => new DoMove_Trigger(),
        "consID" or "showItems" or "hideItems" or "tutorialsId" or "actParamsInt" => 0L,
        "values" or "wayPoints" or "actParamsFloat" => 0.0,
        "sprites" or "actParamsString" => "",
        "actParamsBool" => false,
        _ => null,
    };

    // A point of a path is two numbers. One frame alone is none: the file doesn't keep it.
    List<object?> Longer(string path, string key, List<object?> list, object entry)
    {
        open.UnionWith([path, $"{path}[{list.Count}"]);
        var value = entry is IJsonRecord record ? JsonMembers.Write(record) : entry;
        // A path of 4 numbers grows to 6; sprites goes from 0 to 2 and after that by 1. The result
        // is a new list, which the caller stores under the key.
        return [.. list, value, .. key == "wayPoints" || (key == "sprites" && list.Count == 0) ? [value] : (object?[])[]];
    }

    List<object?> Shorter(string path, string key, List<object?> list, int removed)
    {
        // Entries behind the removed one move up by an index, so their remembered paths would
        // unfold the wrong rows. The whole list's entries are closed instead.
        open.RemoveWhere(part => part.StartsWith($"{path}[", StringComparison.Ordinal));
        // In wayPoints, removing index 3 also takes index 2, as both halve to 1, and the pairs
        // stay whole.
        return [.. list.Where((_, i) => key == "wayPoints" ? i / 2 != removed / 2 : i != removed)];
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
            ("animType", long type) => BaseAnimation_Trigger.Of((int)type),
            _ => null,
        };
        if (other is null) return;
        // TryAdd fills in only what is missing; members already there, the typed one among them,
        // keep their values.
        foreach (var (name, value) in JsonMembers.Write(other)) members.TryAdd(name, value);
    }

    /// <summary>
    /// .clipAnimations[0.animType has three signs, so it lies two steps deep and gets 6 spaces.
    /// </summary>
    static string Indented(string path, string text) => new string(' ', 3 * (path.Count(static sign => sign is '.' or '[') - 1)) + text;

    /// <summary>
    /// Returns the state from before the click, so a row opened now shows its content at the next
    /// draw. A pressed button only puts act into change.
    /// </summary>
    bool Fold(Gui gui, string path, string text, string does = "", Action? act = null)
    {
        var shown = open.Contains(path);
        var line = Indented(path, $"{(shown ? "−" : "+")} {text}");
        gui.Row(act is null ? [1] : [5, 1]);
        if (gui.Choice(line.Length > Longest ? line[..Longest] + "…" : line, false) && !open.Remove(path)) open.Add(path);
        if (act is not null && gui.Button(does, height: Gui.RowHeight - 8)) change = act;
        return shown;
    }

    /// <summary>The new value, where another one was typed.</summary>
    object? Leaf(Gui gui, string path, string key, object value, Action? remove = null)
    {
        gui.Row(5, 3, 3);
        gui.Text(Indented(path, key), Gui.Faint);
        // Goes through float so that a double widened from one reads short: 0.10000000149011612
        // shows as 0.1. The same text serves below to tell whether anything was typed.
        var text = value is double real ? ((float)real).ToString(CultureInfo.InvariantCulture) : Convert.ToString(value, CultureInfo.InvariantCulture)!;
        // A formatted bool is True or False, just as Convert writes it, so the comparison holds
        // for toggles too.
        var typed = value is bool on ? $"{gui.Toggle(on ? "yes" : "no", on)}" : gui.Field(path, text);
        if (remove is null) gui.Text(value is long number ? Means(key, number) : "", Gui.Faint);
        else if (gui.Button("remove")) change = remove;
        if (typed == text) return null;
        // Input that doesn't parse, an infinite number or an animType without a record gives null
        // and leaves the value alone. The casts keep numbers boxed as long or double, which the
        // type tests in this class depend on.
        return value switch
        {
            bool => typed == bool.TrueString,
            long => int.TryParse(typed, CultureInfo.InvariantCulture, out var whole) && (key != "animType" || BaseAnimation_Trigger.Of(whole) is not null) ? (long)whole : null,
            double => float.TryParse(typed, CultureInfo.InvariantCulture, out var other) && float.IsFinite(other) ? (double)other : null,
            _ => typed,
        };
    }

    static string Means(string key, long number) => key switch
    {
        "animType" => motions[number],
        "curve" or "ease" or "aniEase" => Ease.Number((int)number).Method.Name,
        _ => enums.TryGetValue(key, out var names) ? Enum.GetName(names, (int)number) ?? "?" : "",
    };

    /// <summary>What an entry of a list is about, in a few words.</summary>
    static string Says(OrderedDictionary<string, object?> item)
    {
        if (item.GetValueOrDefault("animType") is long animation) return $"{motions[animation]} {item["animID"]}";
        var says = new List<string>();
        foreach (var (key, value) in item)
        {
            if (value is long number && enums.TryGetValue(key, out var names)) says.Add(Enum.GetName(names, (int)number) ?? $"{number}");
            // Only events and results are followed inwards; other lists add nothing to the line.
            if (value is List<object?> { Count: > 0 } inner && key is "events" or "results")
                says.Add($"({string.Join(", ", ((List<object?>)value!).OfType<OrderedDictionary<string, object?>>().Select(Says))})");
        }
        return string.Join(' ', says);
    }
}
