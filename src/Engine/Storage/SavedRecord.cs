using System.Text.Json;
using System.Text.Json.Serialization;

namespace Peekarium.Engine;

/// <summary>A record of a save. Members that only a newer version knows stay in its text.</summary>
public abstract class SavedRecord
{
    [JsonExtensionData] public Dictionary<string, JsonElement>? Unknown { get; set; }
}
