/*
 * Holds settings in three dictionaries, one per value type, and answers reads from memory. The
 * constructor loads them through RecordFile, which mends a damaged file from the last good copy.
 * Setters and deletions only mark the store as changed; Commit then writes the whole file once,
 * however many changes came before it.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Peekarium.Engine;

/// <summary>Small settings by key, kept in one readable file. A key has one type; read as another it gives the fallback.</summary>
public sealed class KeyValueStore
{
    public const string Path = "settings.json", LastGood = "settings.last.json";

    static readonly JsonTypeInfo<Settings> form = (JsonTypeInfo<Settings>)new JsonSerializerOptions(Json.Options(new SettingsJson())) { WriteIndented = true }.GetTypeInfo(typeof(Settings));

    readonly IFiles files;
    readonly Settings settings;
    /// <summary>
    /// Set by loading and held until the first Commit logs it, once.
    /// </summary>
    string? trouble;
    bool changed;

    public KeyValueStore(IFiles files)
    {
        this.files = files;
        settings = RecordFile.Load(files, Path, LastGood, form, order: null, out trouble) ?? new();
    }

    public bool Has(string key) => settings.@int.ContainsKey(key) || settings.@float.ContainsKey(key) || settings.text.ContainsKey(key);
    public int GetInt(string key, int fallback = 0) => settings.@int.GetValueOrDefault(key, fallback);
    public float GetFloat(string key, float fallback = 0) => settings.@float.GetValueOrDefault(key, fallback);
    public string GetText(string key, string fallback = "") => settings.text.GetValueOrDefault(key, fallback);
    public void SetInt(string key, int value) => Set(settings.@int, key, value);
    public void SetText(string key, string value) => Set(settings.text, key, value);

    public void SetFloat(string key, float value)
    {
        // JSON has no number for NaN or infinity, so one let in here would make the serializer
        // throw in Commit.
        if (!float.IsFinite(value)) throw new ArgumentOutOfRangeException(nameof(value), value, $"'{key}' takes a number.");
        Set(settings.@float, key, value);
    }

    void Set<T>(Dictionary<string, T> section, string key, T value)
    {
        if (section.TryGetValue(key, out var old) && EqualityComparer<T>.Default.Equals(old, value)) return;
        // Removes the key from the other types as well: after SetInt("a", 1) and SetText("a",
        // "x"), GetInt("a") gives its fallback, 0.
        Delete(key);
        section[key] = value;
        changed = true;
    }

    /// <summary>
    /// The single | runs all three removals, where || would stop at the first hit; |= keeps an
    /// earlier unsaved change.
    /// </summary>
    public void Delete(string key) => changed |= settings.@int.Remove(key) | settings.@float.Remove(key) | settings.text.Remove(key);

    /// <summary>The copy of the last start goes, too, and goes first.</summary>
    public void DeleteAll()
    {
        // Loading would bring the old settings back from this copy if the main file were missing.
        files.Delete(LastGood);
        settings.@int.Clear();
        settings.@float.Clear();
        settings.text.Clear();
        settings.Unknown = null;
        changed = true;
    }

    internal bool Sealed { get; set; }

    /// <summary>Hands what changed to the files; the stage calls it at the end of each frame.</summary>
    public void Commit()
    {
        if (trouble is { } told)
        {
            // Whoever hears of it may have settings to keep, too.
            trouble = null;
            Stage.Now.Log(LogKind.Error, told);
        }
        // While Sealed, changed stays set, so the first Commit after unsealing writes what has
        // gathered.
        if (!changed || Sealed) return;
        changed = false;
        files.Write(Path, JsonSerializer.SerializeToUtf8Bytes(settings, form));
    }
}

sealed class Settings : SavedRecord
{
    public Dictionary<string, int> @int = [];
    public Dictionary<string, float> @float = [];
    public Dictionary<string, string> text = [];
}

[JsonSerializable(typeof(Settings))]
sealed partial class SettingsJson : JsonSerializerContext;
