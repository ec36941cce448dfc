using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Peekarium.Engine;

/// <summary>Makes a damaged text a record's again: what it lacks, or what can't be read, is as an older text has it, or left out.</summary>
sealed class Mending
{
    bool damaged;

    public static (JsonNode? Tree, bool Damaged) Mend(byte[]? data, JsonNode? last, JsonTypeInfo form)
    {
        var mending = new Mending();
        var tree = mending.Mend(data is null ? null : Parse(data, doubles: last is null), last, form);
        return (tree, mending.damaged);
    }

    JsonNode? Mend(JsonNode? found, JsonNode? last, JsonTypeInfo form)
    {
        JsonNode? mended = (form.Kind, found) switch
        {
            (JsonTypeInfoKind.Object, JsonObject members) => Record(members, last as JsonObject, form),
            (JsonTypeInfoKind.Dictionary, JsonObject entries) => Entries(entries, last as JsonObject, form),
            (JsonTypeInfoKind.Enumerable, JsonArray rows) => Rows(rows, last as JsonArray, form),
            (JsonTypeInfoKind.None, not null) when IsReadable(found, form) => found.DeepClone(),
            _ => null,
        };
        if (mended is not null) return mended;
        damaged = true;
        return last?.DeepClone();
    }

    JsonObject Record(JsonObject found, JsonObject? last, JsonTypeInfo form)
    {
        var known = form.Properties.Where(static property => !property.IsExtensionData).ToDictionary(static property => property.Name);
        Rename(found, known.Keys, sure: true);
        var record = new JsonObject();
        foreach (var (name, property) in known)
        {
            var (there, before) = (found.TryGetPropertyValue(name, out var value), last?[name]);
            if (there && value is null && property.IsSetNullable) record[name] = null;
            else if ((there || before is not null) && Mend(value, before, form.Options.GetTypeInfo(property.PropertyType)) is { } mended) record[name] = mended;
        }
        foreach (var (name, value) in found)
            if (!known.ContainsKey(name)) record[name] = value?.DeepClone();
        return record;
    }

    // An entry may have gone for a reason.
    JsonObject Entries(JsonObject found, JsonObject? last, JsonTypeInfo form)
    {
        if (last is not null) Rename(found, last.Select(static entry => entry.Key).ToHashSet(), sure: false);
        var (entries, each) = (new JsonObject(), form.Options.GetTypeInfo(form.ElementType!));
        foreach (var (name, value) in found)
        {
            if (value is null && last?[name] is null && !each.Type.IsValueType) entries[name] = null;
            else if (Mend(value, last?[name], each) is { } mended) entries[name] = mended;
        }
        return entries;
    }

    JsonArray Rows(JsonArray found, JsonArray? last, JsonTypeInfo form)
    {
        var (rows, each) = (new JsonArray(), form.Options.GetTypeInfo(form.ElementType!));
        var before = Before(found, last ?? [], each);
        for (var i = 0; i < found.Count; i++)
            if (Mend(found[i], before[i], each) is { } mended) rows.Add(mended);
        return rows;
    }

    // A row is known by its first member, like a level by its name; one that has lost it is the one that is missing. Rows without a name of their own have kept their places while there are as many.
    static JsonNode?[] Before(JsonArray found, JsonArray last, JsonTypeInfo each)
    {
        var name = each.Properties.Where(static property => !property.IsExtensionData).MinBy(static property => property.Order)?.Name;
        string? NameOf(JsonNode? row) => name is null ? null : (row as JsonObject)?[name]?.ToJsonString();
        var named = new Dictionary<string, JsonNode?>();
        if (!last.All(row => NameOf(row) is { } own && named.TryAdd(own, row))) return [.. found.Select((_, place) => last.Count == found.Count ? last[place] : null)];
        var here = found.Select(NameOf).ToHashSet();
        var missing = new Queue<JsonNode?>(last.Where(row => !here.Contains(NameOf(row))));
        return [.. found.Select(row => NameOf(row) is { } own ? named.GetValueOrDefault(own) : missing.TryDequeue(out var lost) ? lost : null)];
    }

    // One wrong letter makes a name one that nobody knows, while the right one is missing.
    void Rename(JsonObject found, ICollection<string> known, bool sure)
    {
        foreach (var name in known)
        {
            if (found.ContainsKey(name) || found.FirstOrDefault(member => IsNearly(member.Key, name) && !known.Contains(member.Key)) is not { Key: { } wrong, Value: var value }) continue;
            // Where the names are numbers, the one that is none is wrong, be it the older text's. Else either may be right, and both stay.
            if (!sure && int.TryParse(wrong, out _)) continue;
            var place = found.IndexOf(wrong);
            if (sure || int.TryParse(name, out _)) found.RemoveAt(place);
            found.Insert(place, name, value?.Parent is null ? value : value.DeepClone());
            damaged = true;
        }
    }

    // Names that differ in a digit are both right.
    static bool IsNearly(string a, string b)
    {
        if (a.Length != b.Length) return false;
        var wrong = 0;
        for (var i = 0; i < a.Length; i++)
            if (a[i] != b[i] && (++wrong > 1 || char.IsAsciiDigit(a[i]) && char.IsAsciiDigit(b[i]))) return false;
        return wrong == 1;
    }

    static bool IsReadable(JsonNode value, JsonTypeInfo form)
    {
        try { return value.Deserialize(form) is not null; }
        catch (JsonException) { return false; }
    }

    // Null for a text that makes no sense. A damaged letter costs no more than itself.
    static JsonNode? Parse(byte[] data, bool doubles)
    {
        try { return Tree(JsonElement.Parse(Encoding.UTF8.GetString(data), new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip, AllowDuplicateProperties = doubles })); }
        catch (Exception e) when (e is JsonException or InvalidOperationException) { return null; }
    }

    static JsonNode? Tree(JsonElement value)
    {
        switch (value.ValueKind)
        {
            case JsonValueKind.Object:
                var members = new JsonObject();
                foreach (var member in value.EnumerateObject()) members[member.Name] = Tree(member.Value);
                return members;
            case JsonValueKind.Array: return new JsonArray([.. value.EnumerateArray().Select(Tree)]);
            case JsonValueKind.Number when !float.IsFinite((float)value.GetDouble()): return null;
            case JsonValueKind.String:
                try { return value.GetString(); }
                catch (InvalidOperationException) { return null; }   // Half a letter.
            default: return JsonValue.Create(value);
        }
    }
}
