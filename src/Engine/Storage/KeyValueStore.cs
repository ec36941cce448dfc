using System.Text.Encodings.Web;
using System.Text.Json;

namespace Peekarium.Engine;

/// <summary>Small settings by key, kept in one readable file. A key has one type; read as another it gives the fallback.</summary>
public sealed class KeyValueStore
{
    public const string Path = "settings.json";

    static readonly JsonWriterOptions Readable = new() { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly IFiles files;
    readonly Dictionary<string, object> values = [];
    string? trouble;
    bool changed;

    public KeyValueStore(IFiles files)
    {
        this.files = files;
        if (files.Read(Path) is not { } data) return;
        try { Load(data); }
        catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException)
        {
            values.Clear();
            trouble = $"The settings can't be read and are set aside as '{files.SetAside(Path)}': {e.Message}";
        }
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

    public void DeleteAll()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Hands what changed to the files; the stage calls it at the end of each frame.</summary>
    public void Commit()
    {
        if (trouble is not null)
        {
            Stage.Now.Log(LogKind.Error, trouble);
            trouble = null;
        }
        if (!changed) return;
        changed = false;
        files.Write(Path, Save());
    }

    void Load(byte[] data)
    {
        using var document = JsonDocument.Parse(data);
        foreach (var entry in Section("int")) values[entry.Name] = entry.Value.GetInt32();
        foreach (var entry in Section("float")) values[entry.Name] = entry.Value.GetSingle();
        foreach (var entry in Section("text")) values[entry.Name] = entry.Value.GetString() ?? "";

        IEnumerable<JsonProperty> Section(string name) => document.RootElement.TryGetProperty(name, out var section) ? section.EnumerateObject() : [];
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
