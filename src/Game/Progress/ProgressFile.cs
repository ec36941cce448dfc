using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Peekarium;

/// <summary>A record of the player's progress and the file that holds it whole.</summary>
public sealed class ProgressFile<T>(string name, JsonTypeInfo<T> form, string missing = "") where T : class, new()
{
    bool known;

    public string Name => name;
    string Path => PathUtilsEx.SavedDir + name;

    /// <summary>Empty until the start has read or made it.</summary>
    public T Record { get; private set; } = new();

    /// <summary>Takes the record from the file; false, with an empty record, when there is none.</summary>
    /// <param name="order">Puts a record that makes no sense in order, given that of the last start; true when it had to.</param>
    public bool Load(Func<T, T?, bool>? order = null)
    {
        var record = RecordFile.Load(Files, Path, PathUtilsEx.LastGood(name), form, order, out var trouble);
        if (trouble is not null) Stage.Now.Log(LogKind.Error, trouble);
        (Record, known) = (record ?? new(), true);
        return record is not null;
    }

    public void Write()
    {
        if (known) Files.Write(Path, JsonSerializer.SerializeToUtf8Bytes(Record, form));
        else Stage.Now.Log(LogKind.Error, missing);
    }
}
