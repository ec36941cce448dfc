using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Peekarium.Engine;

/// <summary>Reads a record that one JSON file holds whole, beside a copy of the file as the last start found it in order.</summary>
public static class RecordFile
{
    /// <summary>The record: whole, or mended from the copy and written anew. Null when neither file holds one.</summary>
    /// <param name="order">Puts a record that reads well but makes no sense in order, given the copy's; true when it had to.</param>
    /// <param name="trouble">What was found damaged, if anything was.</param>
    public static T? Load<T>(IFiles files, string path, string copy, JsonTypeInfo<T> form, Func<T, T?, bool>? order, out string? trouble) where T : class
    {
        trouble = null;
        var (data, kept) = (files.Read(path), files.Read(copy));
        if (data is not null && Whole(data, form) is { } whole && order?.Invoke(whole, null) is not true)
        {
            Keep();
            return whole;
        }

        var last = Mending.Mend(kept, null, form).Tree;
        var (tree, damaged) = Mending.Mend(data, last, form);
        var record = tree?.Deserialize(form);
        if (record is not null) damaged |= order?.Invoke(record, last?.Deserialize(form)) is true;
        if (data is not null && !damaged)
        {
            Keep();
            return record;
        }
        if (data is not null)
        {
            // The damaged file stays in its place until the mended one is written.
            var aside = FilesExtensions.Aside(path, files.Exists);
            files.Write(aside, data);
            trouble = $"'{path}' is damaged, and kept as '{aside}'.";
        }
        else if (record is not null) trouble = $"'{path}' is missing: it is again what the last start found.";
        if (record is not null) files.Write(path, JsonSerializer.SerializeToUtf8Bytes(record, form));
        else if (data is not null) files.Delete(path);
        return record;

        void Keep()
        {
            if (kept is null || !kept.AsSpan().SequenceEqual(data)) files.Write(copy, data!);
        }
    }

    // What comes out as it went in has lost nothing. Only names that are a player's own, like those of settings, can still be wrong.
    static T? Whole<T>(byte[] data, JsonTypeInfo<T> form) where T : class
    {
        if (HasEntries(form)) return null;
        try { return JsonSerializer.Deserialize(data, form) is { } record && JsonSerializer.SerializeToUtf8Bytes(record, form).AsSpan().SequenceEqual(data) ? record : null; }
        catch (JsonException) { return null; }
    }

    static bool HasEntries(JsonTypeInfo form) => form.Kind switch
    {
        JsonTypeInfoKind.Dictionary => true,
        JsonTypeInfoKind.Enumerable => HasEntries(form.Options.GetTypeInfo(form.ElementType!)),
        JsonTypeInfoKind.Object => form.Properties.Any(property => !property.IsExtensionData && HasEntries(form.Options.GetTypeInfo(property.PropertyType))),
        _ => false,
    };
}
