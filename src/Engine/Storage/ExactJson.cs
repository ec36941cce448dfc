using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Peekarium.Engine;

/// <summary>JSON whose text counts: members keep their order, whole numbers stay apart from real ones.</summary>
/// <remarks>A value is null, a bool, a long, a double, a string, a list of values, or a dictionary of members in their order.</remarks>
public static class ExactJson
{
    const int LongestText = 8 << 20;

    /// <exception cref="FormatException">The text is no JSON, too long or too deep.</exception>
    public static object? Parse(string text)
    {
        if (text.Length > LongestText) throw new FormatException($"{text.Length} characters are too many.");
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(text.TrimStart('\uFEFF')));
        try
        {
            reader.Read();
            var value = Value(ref reader);
            reader.Read();
            return value;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException) { throw new FormatException(e.Message); }
    }

    static object? Value(ref Utf8JsonReader reader)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                var members = new OrderedDictionary<string, object?>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    var key = reader.GetString()!;
                    reader.Read();
                    members[key] = Value(ref reader);
                }
                return members;
            case JsonTokenType.StartArray:
                var list = new List<object?>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) list.Add(Value(ref reader));
                return list;
            case JsonTokenType.String: return reader.GetString();
            case JsonTokenType.Number:
                if (reader.ValueSpan.IndexOfAny(".eE"u8) < 0 && reader.TryGetInt64(out var whole)) return whole;
                return double.IsFinite(reader.GetDouble()) ? reader.GetDouble() : throw new FormatException("A number is too large.");
            case JsonTokenType.True: return true;
            case JsonTokenType.False: return false;
            default: return null;
        }
    }

    /// <summary>The value as text, without any space. Real numbers have a fraction or an exponent and 15 digits at most; all but plain signs are escaped.</summary>
    public static string Write(object? value)
    {
        var text = new StringBuilder();
        Write(text, value);
        return text.ToString();
    }

    static void Write(StringBuilder text, object? value)
    {
        switch (value)
        {
            case null: text.Append("null"); break;
            case bool on: text.Append(on ? "true" : "false"); break;
            case long whole: text.Append(whole); break;
            case double real: text.Append(Real(real)); break;
            case string plain: Quote(text, plain); break;
            case OrderedDictionary<string, object?> members:
                text.Append('{');
                foreach (var (key, member) in members)
                {
                    if (text[^1] != '{') text.Append(',');
                    Quote(text, key);
                    text.Append(':');
                    Write(text, member);
                }
                text.Append('}');
                break;
            case List<object?> list:
                text.Append('[');
                for (var i = 0; i < list.Count; i++)
                {
                    if (i > 0) text.Append(',');
                    Write(text, list[i]);
                }
                text.Append(']');
                break;
            default: throw new ArgumentException($"A {value.GetType().Name} has no form in JSON.");
        }
    }

    static string Real(double real)
    {
        if (!double.IsFinite(real)) return "0.0";
        var digits = real.ToString("G15", CultureInfo.InvariantCulture);
        return digits.AsSpan().IndexOfAny('.', 'E') < 0 ? digits + ".0" : digits;
    }

    static void Quote(StringBuilder text, string plain)
    {
        text.Append('"');
        foreach (var sign in plain)
        {
            var at = "\"\\\n\r\t\f\b".IndexOf(sign);
            if (at >= 0) text.Append('\\').Append("\"\\nrtfb"[at]);
            else if (sign is < ' ' or > '~') text.Append("\\u").Append(((int)sign).ToString("X4"));
            else text.Append(sign);
        }
        text.Append('"');
    }
}
