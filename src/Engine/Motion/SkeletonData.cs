using System.Text.Json.Serialization;

namespace Peekarium.Engine;

/// <summary>The text "name_ske": the parts of a figure in drawing order, and what they can do. Lengths are those of its drawing, y down.</summary>
public sealed record SkeletonData
{
    public float Width { get; init; } = 256;
    public float Height { get; init; } = 256;

    /// <summary>The point that all leans round.</summary>
    public float[] Foot { get; init; } = [128, 240];
    public List<SkeletonPart> Parts { get; init; } = [];
    public Dictionary<string, SkeletonMotion> Motions { get; init; } = [];
}

/// <summary>A part and the point that it turns round.</summary>
public sealed record SkeletonPart(string Name, float[] Joint);

/// <summary>
/// Key frames, [second, value], between which a value starts and ends softly. A track named like a part turns it, in degrees clockwise;
/// "part.x", "part.y", "part.scale", "part.scaleX", "part.scaleY" and "part.alpha" move, stretch and fade it.
/// "lean" turns the whole figure round its foot, "lift" and "step" raise it and carry it to the right, "bob" raises all but the legs.
/// </summary>
public sealed record SkeletonMotion
{
    public float Duration { get; init; }

    /// <summary>How often it plays where nobody says otherwise; 0 is endless.</summary>
    public int Loops { get; init; }
    public Dictionary<string, float[][]> Joints { get; init; } = [];
}

/// <summary>The text "name_tex": where each part lies in the picture of that name (x, y, width, height) and in the drawing (left, top, width, height).</summary>
public sealed record SkeletonSheet
{
    public Dictionary<string, float[]> Parts { get; init; } = [];
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase)]
[JsonSerializable(typeof(SkeletonData))]
[JsonSerializable(typeof(SkeletonSheet))]
public sealed partial class SkeletonJson : JsonSerializerContext;
