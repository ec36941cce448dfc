using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Peekarium;

/// <summary>A record of the player's progress and the file that holds it whole.</summary>
public sealed class ProgressFile<T>(string name, JsonTypeInfo<T> form, string missing = "") where T : class, new()
{
    bool known;

    public string Path => PathUtilsEx.SavedDir + name;

    /// <summary>Empty until the start has read or made it.</summary>
    public T Record { get; private set; } = new();

    /// <summary>Takes the record from the file; false, with an empty record, when there is none. A file that makes no sense is set aside and the game goes on without it.</summary>
    public bool Load()
    {
        (Record, known) = (new(), true);
        if (Files.Read(Path) is not { Length: > 0 } data) return false;
        try
        {
            if (JsonSerializer.Deserialize(data, form) is { } record)
            {
                Record = record;
                return true;
            }
        }
        catch (JsonException) { }
        Stage.Now.Log(LogKind.Error, $"{name} makes no sense and is set aside as {Files.SetAside(Path)}");
        return false;
    }

    public void Write()
    {
        if (known) Files.Write(Path, JsonSerializer.SerializeToUtf8Bytes(Record, form));
        else Stage.Now.Log(LogKind.Error, missing);
    }
}
