using System.Text.Json;
using Peekarium.Engine;

namespace Peekarium.Content;

/// <summary>The picture of a mystery case. Its view is the left, the upper end and the width of what is seen of the background; each question has the things that answer it.</summary>
sealed record CaseScene(string Background, float[] View, List<CaseThing> Things, string[][] Answers, float Hue = 0, string? Dark = null)
{
    static readonly JsonSerializerOptions options = new(Json.Options()) { PropertyNameCaseInsensitive = true, UnmappedMemberHandling = System.Text.Json.Serialization.JsonUnmappedMemberHandling.Disallow };

    public static CaseScene Read(Source file) => file.Read(() => JsonSerializer.Deserialize<CaseScene>(file.Text, options)!);
}

/// <summary>
/// A drawing of the kit (P), loose shapes (Svg), or prints of one kind along a way (Trail, At). Add and Under are shapes over and under a drawing, in its own units;
/// Glow is a light at a place; what is Lit isn't dimmed at night.
/// </summary>
sealed record CaseThing(string? P = null, float X = 0, float Y = 0, float S = 0.6f, float R = 0, bool Flip = false, string? Swap = null, string? State = null,
    string On = "floor", string? Id = null, string? Svg = null, string? Add = null, string? Under = null,
    string? Trail = null, float[]? At = null, float Gap = 44, float Side = 10, string Fill = "#6B4148", float Alpha = 1, float[]? Glow = null, bool Lit = false);
