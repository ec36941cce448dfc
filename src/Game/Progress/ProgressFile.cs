using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;
using System.Text.RegularExpressions;

namespace Peekarium;

/// <summary>A record of the player's progress and the file that holds it whole.</summary>
/// <remarks>Of a damaged file all values that read well are kept; where it makes no sense at all, the record of the last start.</remarks>
public sealed partial class ProgressFile<T>(string name, JsonTypeInfo<T> form, string missing = "") where T : class, new()
{
    bool known;

    public string Path => PathUtilsEx.SavedDir + name;
    string LastGood => PathUtilsEx.LastGood(name);

    /// <summary>Empty until the start has read or made it.</summary>
    public T Record { get; private set; } = new();

    /// <summary>Takes the record from the file; false, with an empty record, when there is none.</summary>
    public bool Load()
    {
        (Record, known) = (new(), true);
        if (Files.Read(Path) is not { } data)
        {
            Files.Delete(LastGood);
            return false;
        }
        if (Read(data, out var whole) is { } record)
        {
            Record = record;
            if (!whole) Replace("is damaged: what made no sense is left out");
            else if (Files.Read(LastGood) is not { } last || !last.AsSpan().SequenceEqual(data)) Files.Write(LastGood, data);
            return true;
        }
        var before = Files.Read(LastGood) is { } kept ? Read(kept, out _) : null;
        if (before is not null) Record = before;
        Replace("makes no sense");
        return before is not null;
    }

    void Replace(string trouble)
    {
        Stage.Now.Log(LogKind.Error, $"{name} {trouble}; the file is set aside as {Files.SetAside(Path)}");
        Write();
    }

    public void Write()
    {
        if (known) Files.Write(Path, JsonSerializer.SerializeToUtf8Bytes(Record, form));
        else Stage.Now.Log(LogKind.Error, missing);
    }

    // Leaves out one value after another, until the rest is a record.
    T? Read(byte[] data, out bool whole)
    {
        whole = true;
        JsonNode? json = null;
        while (true)
        {
            try
            {
                return json is null ? JsonSerializer.Deserialize(data, form) : json.Deserialize(form);
            }
            catch (JsonException e)
            {
                whole = false;
                try { json ??= JsonNode.Parse(Encoding.UTF8.GetString(data), documentOptions: new() { AllowDuplicateProperties = false }); }
                catch (JsonException) { return null; }
                if (json is null || !Remove(json, e.Path ?? "")) return null;
            }
        }
    }

    static bool Remove(JsonNode json, string path)
    {
        var steps = Step().Matches(path).ToArray();
        JsonNode? at = json;
        for (var i = 0; i < steps.Length; i++)
        {
            var (last, name) = (i == steps.Length - 1, steps[i].Groups[2].Success ? steps[i].Groups[2].Value : steps[i].Groups[3].Value);
            switch (at)
            {
                case JsonObject members when last: return members.Remove(name);
                case JsonObject members: at = members[name]; break;
                case JsonArray list when int.TryParse(steps[i].Groups[1].Value, out var index) && index < list.Count:
                    if (!last) at = list[index];
                    else list.RemoveAt(index);
                    if (last) return true;
                    break;
                default: return false;
            }
        }
        return false;
    }

    [GeneratedRegex(@"\[(\d+)\]|\['([^']*)'\]|\.([^.\[]+)")]
    private static partial Regex Step();
}
