using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Peekarium.Engine;

/// <summary>Plain records as JSON, by field name. Each folder has its own source-generated context: <c>new BridgeJson(Json.Options())</c>.</summary>
public static class Json
{
    public static JsonSerializerOptions Options() => new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        IncludeFields = true,
        AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
    };

    /// <summary>The record, or null with a line in the log when the text is none.</summary>
    public static T? Read<T>(string? text, JsonTypeInfo<T> type) where T : class
    {
        if (string.IsNullOrWhiteSpace(text)) return null;
        try { return JsonSerializer.Deserialize(text, type); }
        catch (JsonException e)
        {
            Stage.Now.Log(LogKind.Error, $"This is no {typeof(T).Name}: {e.Message}");
            return null;
        }
    }

    public static string Write<T>(T value, JsonTypeInfo<T> type) => JsonSerializer.Serialize(value, type);
}
