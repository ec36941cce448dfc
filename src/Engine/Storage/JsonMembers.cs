namespace Peekarium.Engine;

/// <summary>A record that names its members once, in their order, for reading as well as for writing.</summary>
public interface IJsonRecord { void Members(JsonMembers json); }

/// <summary>Carries a record's members to or from <see cref="ExactJson"/>. An optional member that is missing or null keeps its value.</summary>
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
    public static OrderedDictionary<string, object?> Write(IJsonRecord record)
    {
        var json = new JsonMembers([], reading: false);
        record.Members(json);
        return json.members;
    }

    /// <summary>Whether the text names the member, be it null.</summary>
    public bool Knows(string key) => members.ContainsKey(key);

    /// <summary>Reads these very members as another record.</summary>
    public T Same<T>() where T : class, IJsonRecord, new() => Read(members, above, name, static _ => new T())!;

    public void Int(string key, ref int value, bool optional = false)
    {
        if (!Reading) members[key] = (long)value;
        else if (Find(key, optional) is { } found) value = Int(found, key);
    }

    /// <summary>A member of an enumeration, by its number.</summary>
    public void Number<T>(string key, ref T value, bool optional = false) where T : struct, Enum
    {
        var number = Convert.ToInt32(value);
        Int(key, ref number, optional);
        value = (T)Enum.ToObject(typeof(T), number);
    }

    public void Real(string key, ref float value, bool optional = false)
    {
        if (!Reading) members[key] = (double)value;
        else if (Find(key, optional) is { } found) value = Real(found, key);
    }

    public void Bool(string key, ref bool value, bool optional = false)
    {
        if (!Reading) members[key] = value;
        else if (Find(key, optional) is { } found) value = Kind<bool>(found, key);
    }

    public void Text(string key, ref string value, bool optional = false)
    {
        if (!Reading) members[key] = value;
        else if (Find(key, optional) is { } found) value = Kind<string>(found, key);
    }

    /// <summary>A text that may be missing; then it is not written.</summary>
    public void TextIfAny(string key, ref string? value)
    {
        if (Reading) value = Find(key, optional: true) is { } found ? Kind<string>(found, key) : null;
        else if (value is not null) members[key] = value;
    }

    /// <summary>A colour as "#RRGGBBAA"; an unreadable one keeps its value.</summary>
    public void Tint(string key, ref Color value)
    {
        var text = value.ToString();
        Text(key, ref text);
        if (Color.TryParse(text, out var color)) value = color;
    }

    /// <summary>Taken only when it has exactly two numbers.</summary>
    public void Pair(string key, ref Vector2 value)
    {
        float[] parts = [value.X, value.Y];
        Reals(key, ref parts);
        if (parts.Length == 2) value = new(parts[0], parts[1]);
    }

    public void PairIfAny(string key, ref Vector2? value)
    {
        if (!Reading && value is null) { Null(key); return; }
        float[] parts = value is { } pair ? [pair.X, pair.Y] : [];
        Reals(key, ref parts);
        value = parts.Length == 2 ? new(parts[0], parts[1]) : null;
    }

    /// <summary>Taken only when it has exactly three numbers.</summary>
    public void Vector(string key, ref Vector3 value)
    {
        float[] parts = [value.X, value.Y, value.Z];
        Reals(key, ref parts);
        if (parts.Length == 3) value = new(parts[0], parts[1], parts[2]);
    }

    public void Ints(string key, ref int[] value) => Many(key, ref value, Int, static n => (long)n);
    public void Reals(string key, ref float[] value) => Many(key, ref value, Real, static n => (double)n);
    public void Bools(string key, ref bool[] value) => Many(key, ref value, Kind<bool>, static on => on);
    public void Texts(string key, ref string[] value) => Many(key, ref value, Kind<string>, static text => text);

    /// <summary>An object of its own.</summary>
    public void One<T>(string key, ref T value, bool optional = false) where T : class, IJsonRecord, new()
    {
        if (!Reading) members[key] = Write(value);
        else if (Find(key, optional) is { } found) value = Read(found, this, key, static _ => new T())!;
    }

    /// <summary>An object that may be missing; then it is written as null.</summary>
    public void OneIfAny<T>(string key, ref T? value) where T : class, IJsonRecord, new()
    {
        if (!Reading) members[key] = value is null ? null : Write(value);
        else value = Find(key, optional: true) is { } found ? Read(found, this, key, static _ => new T()) : null;
    }

    public void List<T>(string key, ref List<T> value, bool optional = true) where T : class, IJsonRecord, new() =>
        List(key, ref value, static _ => new T(), optional);

    /// <summary>Records of several types: <paramref name="make"/> chooses one by its members; where it gives none, the entry is left out.</summary>
    public void List<T>(string key, ref List<T> value, Func<JsonMembers, T?> make, bool optional = true) where T : class, IJsonRecord
    {
        if (!Reading) members[key] = value.ConvertAll<object?>(static record => Write(record));
        else if (Find(key, optional) is { } found)
            value = [.. Kind<List<object?>>(found, key).Select((record, i) => Read(record, this, $"{key}[{i}]", make)).OfType<T>()];
    }

    /// <summary>Writes null, which reads like a missing member.</summary>
    public void Null(string key) => members[key] = null;

    void Many<T>(string key, ref T[] value, Func<object?, string, T> read, Func<T, object?> write)
    {
        if (!Reading) members[key] = new List<object?>(value.Select(write));
        else if (Find(key, optional: true) is { } found) value = [.. Kind<List<object?>>(found, key).Select(part => read(part, key))];
    }

    object? Find(string key, bool optional) =>
        members.GetValueOrDefault(key) ?? (optional ? null : throw new FormatException($"{Path(key)} is missing."));

    static T? Read<T>(object? value, JsonMembers? above, string name, Func<JsonMembers, T?> make) where T : class, IJsonRecord
    {
        if (value is not OrderedDictionary<string, object?> members) throw new FormatException($"{above?.Path(name) ?? "The text"} is no object.");
        var json = new JsonMembers(members, reading: true, above, name);
        var record = make(json);
        record?.Members(json);
        return record;
    }

    // Numbers beyond 32 bits keep their low ones.
    int Int(object? value, string key) => unchecked((int)Kind<long>(value, key));

    float Real(object? value, string key)
    {
        var real = value is long whole ? whole : (float)Kind<double>(value, key);
        return float.IsFinite(real) ? real : throw new FormatException($"{Path(key)} is too large.");
    }

    T Kind<T>(object? value, string key) =>
        value is T kind ? kind : throw new FormatException($"{Path(key)} is no {typeof(T).Name}.");

    string Path(string key) => above is null ? key : $"{above.Path(name)}.{key}";
}
