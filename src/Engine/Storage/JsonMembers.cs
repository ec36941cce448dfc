using Named = System.Runtime.CompilerServices.CallerArgumentExpressionAttribute;

namespace Peekarium.Engine;

/// <summary>A record that names its members once, in their order, for reading as well as for writing.</summary>
public interface IJsonRecord { JsonMembers Members(JsonMembers json); }

/// <summary>Carries a record's members to or from <see cref="ExactJson"/>. A member's key is the field's name unless another is given. An optional member that is missing or null keeps its value.</summary>
public sealed class JsonMembers
{
    readonly OrderedDictionary<string, object?> members;
    readonly JsonMembers? above;
    readonly string name;

    JsonMembers(OrderedDictionary<string, object?> members, bool reading, JsonMembers? above = null, string name = "") =>
        (this.members, Reading, this.above, this.name) = (members, reading, above, name);

    public bool Reading { get; }

    /// <exception cref="FormatException">A needed member is missing, or one is of another kind.</exception>
    public static T Read<T>(object? value) where T : class, IJsonRecord, new() => Read(value, null, "", static _ => new T())!;

    /// <summary>The record as a value of <see cref="ExactJson"/>.</summary>
    public static OrderedDictionary<string, object?> Write(IJsonRecord record) => record.Members(new([], reading: false)).members;

    /// <summary>Whether the text names the member, be it null.</summary>
    public bool Knows(string key) => members.ContainsKey(key);

    /// <summary>Reads these very members as another record.</summary>
    public T Same<T>() where T : class, IJsonRecord, new() => Read(members, above, name, static _ => new T())!;

    public JsonMembers Int(ref int value, [Named(nameof(value))] string key = "", bool optional = false) => Member(ref value, key, optional, Whole, static n => (long)n);
    public JsonMembers Real(ref float value, [Named(nameof(value))] string key = "", bool optional = false) => Member(ref value, key, optional, Fraction, static n => (double)n);
    public JsonMembers Bool(ref bool value, [Named(nameof(value))] string key = "", bool optional = false) => Member(ref value, key, optional, Kind<bool>, static on => on);
    public JsonMembers Text(ref string value, [Named(nameof(value))] string key = "", bool optional = false) => Member(ref value, key, optional, Kind<string>, static text => text);

    /// <summary>A member of an enumeration, by its number.</summary>
    public JsonMembers Number<T>(ref T value, [Named(nameof(value))] string key = "") where T : struct, Enum =>
        Member(ref value, key, optional: false, (number, key) => (T)Enum.ToObject(typeof(T), Whole(number, key)), static member => Convert.ToInt64(member));

    public JsonMembers Ints(ref int[] value, [Named(nameof(value))] string key = "") => Many(ref value, key, Whole, static n => (long)n);
    public JsonMembers Reals(ref float[] value, [Named(nameof(value))] string key = "") => Many(ref value, key, Fraction, static n => (double)n);
    public JsonMembers Bools(ref bool[] value, [Named(nameof(value))] string key = "") => Many(ref value, key, Kind<bool>, static on => on);
    public JsonMembers Texts(ref string[] value, [Named(nameof(value))] string key = "") => Many(ref value, key, Kind<string>, static text => text);

    /// <summary>A text that is not written where there is none.</summary>
    public JsonMembers TextIfAny(ref string? value, [Named(nameof(value))] string key = "") =>
        Reading || value is not null ? Member(ref value, key, optional: true, Kind<string>, static text => text) : this;

    /// <summary>A colour as "#RRGGBBAA"; an unreadable one keeps its value.</summary>
    public JsonMembers Tint(ref Color value, [Named(nameof(value))] string key = "")
    {
        var text = value.ToString();
        Text(ref text, key);
        if (Color.TryParse(text, out var color)) value = color;
        return this;
    }

    /// <summary>Taken only when it has exactly two numbers.</summary>
    public JsonMembers Pair(ref Vector2 value, [Named(nameof(value))] string key = "")
    {
        float[] parts = [value.X, value.Y];
        Reals(ref parts, key);
        if (parts.Length == 2) value = new(parts[0], parts[1]);
        return this;
    }

    /// <summary>Two numbers, or null.</summary>
    public JsonMembers PairIfAny(ref Vector2? value, [Named(nameof(value))] string key = "")
    {
        float[] parts = value is { } pair ? [pair.X, pair.Y] : [];
        if (!Reading && value is null) return Null(key);
        Reals(ref parts, key);
        value = parts.Length == 2 ? new(parts[0], parts[1]) : null;
        return this;
    }

    /// <summary>Taken only when it has exactly three numbers.</summary>
    public JsonMembers Vector(ref Vector3 value, [Named(nameof(value))] string key = "")
    {
        float[] parts = [value.X, value.Y, value.Z];
        Reals(ref parts, key);
        if (parts.Length == 3) value = new(parts[0], parts[1], parts[2]);
        return this;
    }

    /// <summary>An object of its own; none is written as null.</summary>
    public JsonMembers One<T>(ref T value, [Named(nameof(value))] string key = "", bool optional = false) where T : class?, IJsonRecord?, new() =>
        Member(ref value, key, optional, (found, key) => Read(found, this, key, static _ => new T())!, static record => record is null ? null : Write(record));

    public JsonMembers List<T>(ref List<T> value, [Named(nameof(value))] string key = "", bool optional = true) where T : class, IJsonRecord, new() =>
        List(ref value, static _ => new T(), key, optional);

    /// <summary>Records of several types: <paramref name="make"/> chooses one by its members; where it gives none, the entry is left out.</summary>
    public JsonMembers List<T>(ref List<T> value, Func<JsonMembers, T?> make, [Named(nameof(value))] string key = "", bool optional = true) where T : class, IJsonRecord =>
        Member(ref value, key, optional,
            (list, key) => [.. Kind<List<object?>>(list, key).Select((record, i) => Read(record, this, $"{key}[{i}]", make)).OfType<T>()],
            static records => records.ConvertAll<object?>(Write));

    /// <summary>Writes null, which reads like a missing member.</summary>
    public JsonMembers Null(string key)
    {
        members[key] = null;
        return this;
    }

    JsonMembers Many<T>(ref T[] value, string key, Func<object?, string, T> read, Func<T, object?> write) =>
        Member(ref value, key, optional: true, (list, key) => [.. Kind<List<object?>>(list, key).Select(part => read(part, key))], values => new List<object?>(values.Select(write)));

    JsonMembers Member<T>(ref T value, string key, bool optional, Func<object?, string, T> read, Func<T, object?> write)
    {
        if (!Reading) members[key] = write(value);
        else if (members.GetValueOrDefault(key) is { } found) value = read(found, key);
        else if (!optional) throw new FormatException($"{Path(key)} is missing.");
        return this;
    }

    static T? Read<T>(object? value, JsonMembers? above, string name, Func<JsonMembers, T?> make) where T : class?, IJsonRecord?
    {
        if (value is not OrderedDictionary<string, object?> members) throw new FormatException($"{above?.Path(name) ?? "The text"} is no object.");
        var json = new JsonMembers(members, reading: true, above, name);
        var record = make(json);
        record?.Members(json);
        return record;
    }

    // Numbers beyond 32 bits keep their low ones.
    int Whole(object? value, string key) => unchecked((int)Kind<long>(value, key));

    float Fraction(object? value, string key)
    {
        var real = value is long whole ? whole : (float)Kind<double>(value, key);
        return float.IsFinite(real) ? real : throw new FormatException($"{Path(key)} is too large.");
    }

    T Kind<T>(object? value, string key) =>
        value is T kind ? kind : throw new FormatException($"{Path(key)} is no {typeof(T).Name}.");

    string Path(string key) => above is null ? key : $"{above.Path(name)}.{key}";
}
