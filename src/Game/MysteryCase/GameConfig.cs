using System.Text.Json;

namespace Peekarium;

/// <summary>Where the answers of a case lie on its picture.</summary>
public sealed class GameConfig
{
    public int version = 1, width, height;
    public float scale = 1;
    public readonly List<GameObjInfo> part = [];
    /// <summary>Names of parts that start hidden.</summary>
    public readonly List<string> hideList = [];
    /// <summary>For the number of each question the nodes that answer it.</summary>
    public readonly Dictionary<string, List<string>> decrypt = [];

    /// <exception cref="Exception">The text is no such file.</exception>
    public GameConfig(ReadOnlyMemory<byte> json)
    {
        using var document = JsonDocument.Parse(json);
        var file = document.RootElement;
        version = file.Whole("version", 1);
        (width, height, scale) = (file.Whole("width"), file.Whole("height"), file.Real("scale", 1));
        if (file.TryGetProperty("part", out var parts)) part.AddRange(parts.EnumerateArray().Select(static part => new GameObjInfo(part)));
        // Names stand in an object; where there are none, it may be an empty list.
        if (file.TryGetProperty("hideList", out var hidden) && !(hidden.ValueKind is JsonValueKind.Array && hidden.GetArrayLength() == 0))
            hideList.AddRange(hidden.EnumerateObject().Select(static name => name.Value.GetString()!));
        if (version is 1 or 2 && file.TryGetProperty("decrypt", out var answers))
            foreach (var question in answers.EnumerateObject()) decrypt[question.Name] = [.. Names(question.Value)];
    }

    IEnumerable<string> Names(JsonElement answer) =>
        version == 1 ? [answer.GetString()!] : answer.ValueKind == JsonValueKind.Array ? answer.EnumerateArray().Select(static name => name.ToString()) : [];
}

/// <summary>A named region of the picture, in its pixels from the upper left corner.</summary>
public sealed class GameObjInfo(JsonElement json)
{
    public readonly string? name = json.Words("name"), nodeName = json.Words("nodeName");
    public readonly int width = json.Whole("width"), height = json.Whole("height");
    public readonly float dx = json.Real("dx"), dy = json.Real("dy");
}

static class JsonParts
{
    public static int Whole(this JsonElement json, string name, int otherwise = 0) => json.TryGetProperty(name, out var value) ? value.GetInt32() : otherwise;
    public static float Real(this JsonElement json, string name, float otherwise = 0) => json.TryGetProperty(name, out var value) ? value.GetSingle() : otherwise;
    public static string? Words(this JsonElement json, string name) => json.TryGetProperty(name, out var value) ? value.GetString() : null;
}
