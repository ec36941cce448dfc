using System.Collections;
using System.ComponentModel.DataAnnotations;
using System.Text;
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

    /// <summary>The same for texts from outside and from files: what is null there keeps the record's default; a row or an entry that is null is left out; a number keeps within its <see cref="RangeAttribute"/>.</summary>
    public static JsonSerializerOptions Options(params IJsonTypeInfoResolver[] forms) => new(Options()) { TypeInfoResolver = JsonTypeInfoResolver.Combine(forms).WithAddedModifier(SkipNulls).WithAddedModifier(KeepRanges) };

    static void SkipNulls(JsonTypeInfo type)
    {
        if (type.ElementType is { IsValueType: false }) type.OnDeserialized = static all =>
        {
            if (all is IList { IsFixedSize: false } rows)
                while (rows.Contains(null)) rows.Remove(null);
            if (all is IDictionary entries)
                foreach (var key in entries.Keys.Cast<object>().Where(key => entries[key] is null).ToArray()) entries.Remove(key);
        };
        foreach (var property in type.Properties)
        {
            if (property.PropertyType.IsValueType || property.IsExtensionData || property.Set is not { } set) continue;
            property.Set = (record, value) =>
            {
                if (value is not null) set(record, value);
            };
        }
    }

    static void KeepRanges(JsonTypeInfo type)
    {
        foreach (var property in type.Properties)
        {
            if (property.AttributeProvider?.GetCustomAttributes(typeof(RangeAttribute), false) is not [RangeAttribute { Minimum: int least, Maximum: int most }]) continue;
            var set = property.Set!;
            property.Set = (record, value) => set(record, Math.Clamp((int)value!, least, most));
        }
    }

    /// <summary>The record, or null with a line in the log when the text is none.</summary>
    public static T? Read<T>(string? text, JsonTypeInfo<T> type) where T : class
    {
        if (string.IsNullOrWhiteSpace(text)) return null;
        try { return JsonSerializer.Deserialize(text, type); }
        catch (Exception e) when (e is JsonException or ArgumentException)   // Half a letter may stand there as such.
        {
            Stage.Now.Log(LogKind.Error, $"This is no {typeof(T).Name}: {e.Message}");
            return null;
        }
    }

    /// <summary>The record of a text that may be damaged: what can't be read counts as missing. Null when all of it is.</summary>
    public static T? Mend<T>(string text, JsonTypeInfo<T> type) where T : class => Mending.Mend(Encoding.UTF8.GetBytes(text), null, type).Tree?.Deserialize(type);

    public static string Write<T>(T value, JsonTypeInfo<T> type) => JsonSerializer.Serialize(value, type);
}
