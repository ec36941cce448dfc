using System.Text.Json;

namespace Peekarium;

public static class JsonSplit
{
    /// <summary>A whole JSON object or array.</summary>
    public static bool IsJson(string? text)
    {
        if (string.IsNullOrEmpty(text)) return false;
        try
        {
            using var json = JsonDocument.Parse(text);
            return json.RootElement.ValueKind is JsonValueKind.Object or JsonValueKind.Array;
        }
        catch (JsonException) { return false; }
    }
}
