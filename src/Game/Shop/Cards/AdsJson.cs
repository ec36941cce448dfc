/*
 * Works out an address for each kind of card list from a JSON text, all within the constructor. It
 * goes through variables, filters and parameters in this order, because filters compare variables
 * and parameters refer to filters by name. Resolve puts the outcome in Parameters and notes a
 * newly chosen variant in configures, where a later run finds it again.
 */
using System.Text.Json;

namespace Peekarium;

/// <summary>Which list of cards a player gets: conditions over what is known of the game choose among addresses, and variants that are tried out stay with the player.</summary>
/// <remarks>What makes no sense counts as a condition that fails, and never stops the rest. It is said in the log while that is on.</remarks>
public sealed class AdsJson
{
    public enum AdsType { ListBanner, ListBlock, Card }

    /// <summary>
    /// DefaultUrl stays the parameter's default even when Url comes from a candidate. The
    /// experiment and variant are filled only for a candidate whose abtest is true.
    /// </summary>
    public readonly record struct AdParameter(string DefaultUrl, string Url, bool AbTest = false, string? AbTestExp = null, string? AbTestVariant = null);

    static readonly (string Key, AdsType Type)[] kinds = [("ad_list_banner_url", AdsType.ListBanner), ("ad_list_block_url", AdsType.ListBlock), ("ad_card_url", AdsType.Card)];

    /// <summary>
    /// This is the caller's own dictionary, and ReadVariable writes the random numbers into it.
    /// </summary>
    readonly Dictionary<string, object> variables;
    readonly Dictionary<string, bool> filters = [];
    readonly Configures configures;

    /// <param name="variables">What is known of the game: texts, whole numbers and flags.</param>
    /// <exception cref="JsonException">The text is none, or asks for chance from an empty range.</exception>
    public AdsJson(string json, Dictionary<string, object> variables, Configures configures)
    {
        (this.variables, this.configures) = (variables, configures);
        // The document is disposed when the constructor ends, so only strings, numbers and flags
        // may be kept from it, no JsonElement.
        using var document = JsonDocument.Parse(json);
        foreach (var (name, row) in Members(document.RootElement, "variables")) ReadVariable(name, row);
        foreach (var (name, condition) in Members(document.RootElement, "filters"))
        {
            if (Filled(condition)) filters[name] = Holds(condition, $"[{name}]", null);
            else Warn($"Bad filters[{name}].");
        }
        foreach (var (name, row) in Members(document.RootElement, "parameters"))
        {
            // Find gives a tuple with a null Key when nothing matches, so a parameter of another
            // name is passed over without a warning.
            if (row.ValueKind != JsonValueKind.Object) Warn($"Bad parameters[{name}].");
            else if (Array.Find(kinds, kind => kind.Key == name) is { Key: not null } kind) Resolve(kind.Key, kind.Type, row);
        }
    }

    /// <summary>
    /// A type has no entry if its parameter is absent or was given up, so look it up with a check.
    /// </summary>
    public Dictionary<AdsType, AdParameter> Parameters { get; } = [];

    /// <summary>
    /// An empty object doesn't count, since All over no members would be true and the condition
    /// would hold for everyone.
    /// </summary>
    static bool Filled(JsonElement node) => node.ValueKind == JsonValueKind.Object && node.EnumerateObject().Any();
    static void Warn(string text) => Debuger.LogWarning("NativeADs >> " + text);

    /// <summary>
    /// Gives an empty sequence when the part can't be used, so callers can loop without a check. A
    /// part that is null is passed over silently; one that is missing or of another kind is warned
    /// about.
    /// </summary>
    static IEnumerable<(string Name, JsonElement Value)> Members(JsonElement root, string part)
    {
        if (root.ValueKind == JsonValueKind.Object && root.TryGetProperty(part, out var members))
        {
            if (members.ValueKind == JsonValueKind.Object) return members.EnumerateObject().Select(static member => (member.Name, member.Value));
            if (members.ValueKind == JsonValueKind.Null) return [];
        }
        Warn($"Bad {part}.");
        return [];
    }

    /// <summary>
    /// Only a row with $random sets a variable, replacing one of the same name. Unlike other bad
    /// input, a range that runs backwards throws and ends the whole constructor.
    /// </summary>
    void ReadVariable(string name, JsonElement row)
    {
        if (!Filled(row)) Warn($"Bad variables[{name}].");
        else if (row.TryGetProperty("$random", out var range))
        {
            if (Numbers(range) is not [var low, var high, ..]) Warn($"Bad variables[{name}][$random].");
            else if (low > high) throw new JsonException($"{name} is to be a number from {low} to {high}.");
            else variables[name] = Stage.Now.Random.Next((int)low, (int)high);
        }
    }

    // The variable is the one that the condition is about; none at the top, where names of variables stand.
    bool Holds(JsonElement node, string path, object? variable)
    {
        // All members have to hold, and the first that fails ends the check.
        if (Filled(node)) return node.EnumerateObject().All(member => Holds(member.Name, member.Value, path, variable));
        // A plain value is short for $eq: a variable set against 5 is checked as if against an
        // object with $eq 5.
        return node.ValueKind is JsonValueKind.Object or JsonValueKind.Array or JsonValueKind.Null ? Bad(path) : Same(variable, node) ?? Bad(path);
    }

    bool Holds(string key, JsonElement node, string path, object? variable)
    {
        var here = $"{path}[{key}]";
        if (node.ValueKind == JsonValueKind.Null) return Bad(here);
        if (!key.StartsWith('$'))
        {
            // Names of variables can't be nested: below one, only operators may stand.
            if (variable is not null) return Bad(here);
            if (variables.TryGetValue(key, out var named)) return Holds(node, here, named);
            Warn("Unknown filters" + here);
            return false;
        }
        // Null means that the operator is unknown or its operand doesn't fit, and ends in Bad. As
        // the negation of null is null, $ne also fails when the kinds differ, while $notIn takes
        // an entry of another kind as different. $between includes both ends, so 7 lies within 3
        // and 7.
        return key switch
        {
            "$eq" => Same(variable, node),
            "$ne" => !Same(variable, node),
            "$in" when node.ValueKind == JsonValueKind.Array => node.EnumerateArray().Any(one => Same(variable, one) == true),
            "$notIn" when node.ValueKind == JsonValueKind.Array => node.EnumerateArray().All(one => Same(variable, one) != true),
            "$gt" when Compare(variable, node) is { } order => order > 0,
            "$gte" when Compare(variable, node) is { } order => order >= 0,
            "$lt" when Compare(variable, node) is { } order => order < 0,
            "$lte" when Compare(variable, node) is { } order => order <= 0,
            "$between" when variable is int value && Numbers(node) is [var low, var high, ..] => low <= value && value <= high,
            "$and" when Filled(node) => Holds(node, here, variable),
            "$not" when Filled(node) => !Holds(node, here, variable),
            _ => null,
        } ?? Bad(here);
    }

    static bool Bad(string path)
    {
        Warn($"Bad filters{path}.");
        return false;
    }

    // Null where the two can't be compared.
    static bool? Same(object? variable, JsonElement operand) => (variable, operand.ValueKind) switch
    {
        (null, var kind) => kind == JsonValueKind.Null,
        (bool on, JsonValueKind.True or JsonValueKind.False) => on == operand.GetBoolean(),
        (int number, JsonValueKind.Number) => number == (int)operand.GetDouble(),
        (string text, JsonValueKind.String) => text == operand.GetString(),
        _ => null,
    };

    /// <summary>
    /// Numbers are compared with their fraction, whereas Same cuts it off: a variable of 5 is less
    /// than 5.9 here, yet equal to it there. Texts go by character code, so "10" comes before "9".
    /// </summary>
    static int? Compare(object? variable, JsonElement operand) => (variable, operand.ValueKind) switch
    {
        (int number, JsonValueKind.Number) => ((double)number).CompareTo(operand.GetDouble()),
        (string text, JsonValueKind.String) => string.CompareOrdinal(text, operand.GetString()),
        _ => null,
    };

    /// <summary>
    /// Looks at the first two entries only. A list with fewer passes as it is, and callers turn it
    /// down by asking for both low and high in their pattern.
    /// </summary>
    static double[]? Numbers(JsonElement list) =>
        list.ValueKind == JsonValueKind.Array && list.EnumerateArray().Take(2).All(static one => one.ValueKind == JsonValueKind.Number)
            ? [.. list.EnumerateArray().Take(2).Select(static one => one.GetDouble())] : null;

    /// <summary>
    /// The first candidate whose filters all hold is chosen, but a variant the player already has
    /// goes before it. With b kept and candidates a and b, the player gets b even if only the
    /// filters of a hold.
    /// </summary>
    void Resolve(string key, AdsType type, JsonElement row)
    {
        var usual = new AdParameter(Text(row, "defaultValue") ?? "", Text(row, "defaultValue") ?? "");
        if (!row.TryGetProperty("conditionalValues", out var candidates) || candidates.ValueKind != JsonValueKind.Array)
        {
            Warn($"Bad parameters[{key}].");
            Parameters[type] = usual;
            return;
        }
        var variants = new Dictionary<string, AdParameter>();
        AdParameter? chosen = null;
        foreach (var (i, candidate) in candidates.EnumerateArray().Index())
        {
            if (Names(candidate) is not { Count: > 0 } names)
            {
                Warn($"Bad parameters[{key}][{i}][filters].");
                // Leaves the method, not just this candidate, so the type gets no entry in
                // Parameters.
                return;
            }
            var tried = candidate.TryGetProperty("abtest", out var on) && on.ValueKind == JsonValueKind.True;
            var value = new AdParameter(usual.Url, Text(candidate, "value") ?? "", tried, tried ? Text(candidate, "exp") : null, tried ? Text(candidate, "variant") : null);
            // Collected before the filters are looked at, so a kept variant is found even when its
            // conditions no longer hold. That is also why the loop goes on after a choice. Of two
            // with the same name the later one stays.
            if (value.AbTestVariant is { } variant) variants[variant] = value;
            // A name without an entry in filters counts as met.
            if (chosen is null && names.TrueForAll(name => filters.GetValueOrDefault(name, true))) chosen = value;
        }
        // Who has a variant keeps it for as long as there is one of that name.
        if (variants.TryGetValue(configures[type], out var kept)) chosen = kept;
        else if (chosen is { AbTestVariant: { } variant }) configures[type] = variant;
        Parameters[type] = chosen ?? usual;
    }

    /// <summary>
    /// Null for a candidate that isn't an object or whose list holds anything but texts. Resolve
    /// relies on this check when it reads further members of the candidate.
    /// </summary>
    static List<string>? Names(JsonElement candidate) =>
        candidate.ValueKind == JsonValueKind.Object && candidate.TryGetProperty("filters", out var list) && list.ValueKind == JsonValueKind.Array
            && list.EnumerateArray().All(static name => name.ValueKind == JsonValueKind.String) ? [.. list.EnumerateArray().Select(static name => name.GetString()!)] : null;

    /// <summary>
    /// The node has to be an object, since TryGetProperty throws on other kinds. A missing member
    /// and one that isn't a text both give null.
    /// </summary>
    internal static string? Text(JsonElement node, string name) => node.TryGetProperty(name, out var member) && member.ValueKind == JsonValueKind.String ? member.GetString() : null;
    /// <summary>
    /// Cuts off the fraction, so 7.9 gives 7.
    /// </summary>
    internal static int Number(JsonElement node, string name, int otherwise) =>
        node.TryGetProperty(name, out var member) && member.ValueKind == JsonValueKind.Number ? (int)member.GetDouble() : otherwise;
}
