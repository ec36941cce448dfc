using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Peekarium.Engine;

/// <summary>Small settings by key, kept in one readable file. A key has one type; read as another it gives the fallback.</summary>
/// <remarks>Of a damaged file all entries that read well are kept; where it makes no sense at all, those of the last start.</remarks>
public sealed class KeyValueStore
{
    public const string Path = "settings.json", LastGood = "settings.last.json";

    static readonly JsonWriterOptions Readable = new() { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly IFiles files;
    readonly Dictionary<string, object> values = [];
    readonly List<string> troubles = [];
    bool changed;

    public KeyValueStore(IFiles files)
    {
        this.files = files;
        if (files.Read(Path) is not { } data) return;
        if (Load(data))
        {
            if (troubles.Count == 0) files.Write(LastGood, data);
            return;
        }
        troubles.Add($"The settings can't be read and are set aside as '{files.SetAside(Path)}'.");
        if (files.Read(LastGood) is not { } last || !Load(last)) return;
        files.Write(Path, last);
    }

    public bool Has(string key) => values.ContainsKey(key);
    public int GetInt(string key, int fallback = 0) => values.GetValueOrDefault(key) is int value ? value : fallback;
    public float GetFloat(string key, float fallback = 0) => values.GetValueOrDefault(key) is float value ? value : fallback;
    public string GetText(string key, string fallback = "") => values.GetValueOrDefault(key) is string value ? value : fallback;
    public void SetInt(string key, int value) => Set(key, value);
    public void SetText(string key, string value) => Set(key, value);

    public void SetFloat(string key, float value)
    {
        if (!float.IsFinite(value)) throw new ArgumentOutOfRangeException(nameof(value), value, $"'{key}' takes a number.");
        Set(key, value);
    }

    void Set(string key, object value)
    {
        if (values.TryGetValue(key, out var old) && old.Equals(value)) return;
        values[key] = value;
        changed = true;
    }

    public void Delete(string key) => changed |= values.Remove(key);

    /// <summary>The copy of the last start goes, too.</summary>
    public void DeleteAll()
    {
        files.Delete(LastGood);
        changed |= values.Count > 0;
        values.Clear();
    }

    internal bool Sealed { get; set; }

    /// <summary>Hands what changed to the files; the stage calls it at the end of each frame.</summary>
    public void Commit()
    {
        if (troubles.Count > 0)
        {
            // Whoever hears of it may have settings to keep, too.
            string[] told = [.. troubles];
            troubles.Clear();
            foreach (var trouble in told) Stage.Now.Log(LogKind.Error, trouble);
        }
        if (!changed || Sealed) return;
        changed = false;
        files.Write(Path, Save());
    }

    // False when it is no object at all.
    bool Load(byte[] data)
    {
        try
        {
            // A damaged letter costs no more than itself.
            using var document = JsonDocument.Parse(Encoding.UTF8.GetString(data));
            if (document.RootElement.ValueKind != JsonValueKind.Object) return false;
            Section("int", static entry => entry.TryGetInt32(out var value) ? value : null);
            Section("float", static entry => entry.TryGetSingle(out var value) && float.IsFinite(value) ? value : null);
            Section("text", static entry => entry.GetString());
            return true;

            void Section(string name, Func<JsonElement, object?> read)
            {
                if (!document.RootElement.TryGetProperty(name, out var section) || section.ValueKind != JsonValueKind.Object) return;
                var kind = name is "text" ? JsonValueKind.String : JsonValueKind.Number;
                foreach (var entry in section.EnumerateObject())
                {
                    try
                    {
                        if (entry.Value.ValueKind == kind && read(entry.Value) is { } value)
                        {
                            values[entry.Name] = value;
                            continue;
                        }
                    }
                    catch (InvalidOperationException) { /* Half a letter. */ }
                    troubles.Add($"A setting makes no sense and is left out: {entry}");
                }
            }
        }
        catch (JsonException) { return false; }
    }

    byte[] Save()
    {
        using var stream = new MemoryStream();
        using (var json = new Utf8JsonWriter(stream, Readable))
        {
            json.WriteStartObject();
            Section<int>("int", static (json, key, value) => json.WriteNumber(key, value));
            Section<float>("float", static (json, key, value) => json.WriteNumber(key, value));
            Section<string>("text", static (json, key, value) => json.WriteString(key, value));
            json.WriteEndObject();

            void Section<T>(string name, Action<Utf8JsonWriter, string, T> write)
            {
                json.WriteStartObject(name);
                foreach (var (key, value) in values)
                    if (value is T one) write(json, key, one);
                json.WriteEndObject();
            }
        }
        return stream.ToArray();
    }
}
