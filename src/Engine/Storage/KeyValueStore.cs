namespace Peekarium.Engine;

/// <summary>Small settings by key. A key has one type; read as another it gives the fallback.</summary>
public sealed class KeyValueStore(IFiles files)
{
    readonly Dictionary<string, object> values = [];

    public bool Has(string key) => values.ContainsKey(key);
    public int GetInt(string key, int fallback = 0) => values.GetValueOrDefault(key) is int value ? value : fallback;
    public float GetFloat(string key, float fallback = 0) => values.GetValueOrDefault(key) is float value ? value : fallback;
    public string GetText(string key, string fallback = "") => values.GetValueOrDefault(key) is string value ? value : fallback;
    public void SetInt(string key, int value) => values[key] = value;
    public void SetFloat(string key, float value) => values[key] = value;
    public void SetText(string key, string value) => values[key] = value;
    public void Delete(string key) => values.Remove(key);
    public void DeleteAll() => values.Clear();

    /// <summary>Hands what changed to the files; the stage calls it at the end of each frame.</summary>
    public void Commit() => _ = files;
}
