using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Peekarium.Engine;
using SkiaSharp;

namespace Peekarium.Content;

/// <summary>A picture in which something is looked for, as its author wrote it. Places are from its middle, y up; the later thing lies in front.</summary>
sealed record PictureScene(string Name, int Width, int Height)
{
    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web) { IncludeFields = true, UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    Source file = null!;
    Func<string, Drawing> find = null!;

    public string Background { get; init; } = "bg.svg";

    [JsonPropertyName("things")] public JsonArray Rows { get; init; } = [];

    [JsonIgnore] public List<PictureThing> Things { get; private set; } = [];

    /// <summary>What is other in the second picture.</summary>
    public JsonArray Changes { get; init; } = [];

    /// <summary>How far over the picture's middle the part lies that the level's card shows.</summary>
    public float Card { get; init; }

    /// <summary>The way points of a conveyor.</summary>
    public float[][]? Path { get; init; }

    public static PictureScene Read(Source file, Func<string, Drawing> find)
    {
        var scene = file.Read(() => JsonSerializer.Deserialize<PictureScene>(file.Text, options)!);
        (scene.file, scene.find) = (file, find);
        scene.Things = file.Read(() => scene.Rows.Select(scene.Thing).ToList());
        var names = new HashSet<string>();
        foreach (var goal in scene.Things.Where(thing => thing.Goal))
            if (goal.Id is not { Length: > 1 } id || id.Contains("2-") || !names.Add(id)) throw file.Wrong(0, $"The goal '{goal.Id}' needs a name of its own, of two letters or more.");
        return scene;
    }

    // As high as its drawing is for its width, unless it says otherwise.
    PictureThing Thing(JsonNode? row)
    {
        var thing = row.Deserialize<PictureThing>(options)!;
        if (thing.Height > 0) return thing;
        var box = find(thing.Draw!).Box;
        return thing with { Height = thing.Width * box.Height / box.Width };
    }

    /// <summary>The things of the second picture, with all changes or with one of them.</summary>
    public List<PictureThing> Changed(int? only = null)
    {
        var things = Rows.Select(thing => thing!.DeepClone().AsObject()).ToList();
        foreach (var (i, change) in Changes.Index())
        {
            if (only is { } one && one != i) continue;
            var id = (string?)(change!["of"] ?? change["after"]);
            var place = things.FindIndex(thing => (string?)thing["id"] == id);
            if (place < 0) throw file.Wrong(0, $"A change names '{id}', which isn't there.");
            if (change["add"] is { } added) things.Insert(place + 1, added.DeepClone().AsObject());
            else if (change["to"] is JsonObject other) foreach (var (key, value) in other) things[place][key] = value?.DeepClone();
            else things.RemoveAt(place);
        }
        return [.. things.Select(Thing)];
    }
}

sealed record PictureThing(float X, float Y, float Width, float Height = 0, float Rotate = 0, string Shadow = "floor") : SceneThing(X, Y, Width, Height, Rotate, Shadow)
{
    public string? Id { get; init; }
    public bool Goal { get; init; }

    /// <summary>0 is far.</summary>
    public int Layer { get; init; }
    public string? Parent { get; init; }
    public List<ClipAnimation> Moves { get; init; } = [];

    /// <summary>A shell's two drawings, and which shells open together.</summary>
    public string? Open { get; init; }
    public string? Closed { get; init; }
    public int Group { get; init; }

    /// <summary>The way point on a conveyor that it heads for.</summary>
    public int? Way { get; init; }

    /// <summary>Where it may ever be seen, from the middle of the picture, y down; null for what stays.</summary>
    public SKRect? Sweep
    {
        get
        {
            if (Moves.Count == 0 && Open is null && Way is null && Parent is null) return null;
            var box = Box;
            if (Parent is not null || Moves.Exists(move => move.animtionType == 1)) box.Inflate(Width / 2, Height / 2);
            foreach (var move in Moves)
            {
                var points = move.animtionType switch { 0 => move.endValue!, 5 => move.wayPoints!, _ => [] };
                foreach (var point in points.Chunk(3)) box.Union(SKRect.Create((float)point[0] - Width / 2, -(float)point[1] - Height / 2, Width, Height));
            }
            return box;
        }
    }

    /// <summary>Its place, from the middle of the picture, y down.</summary>
    public SKRect Box
    {
        get
        {
            var (sin, cos) = MathF.SinCos(Rotate * MathF.PI / 180);
            var (width, height) = (MathF.Abs(Width * cos) + MathF.Abs(Height * sin), MathF.Abs(Width * sin) + MathF.Abs(Height * cos));
            return SKRect.Create(X - width / 2, -Y - height / 2, width, height);
        }
    }
}
