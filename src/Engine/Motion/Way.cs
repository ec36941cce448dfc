namespace Peekarium.Engine;

/// <summary>A line through points, measured by its length.</summary>
public sealed class Way
{
    const int Samples = 10;

    readonly List<Vector2> line = [];
    readonly List<float> lengths = [0];

    public Way(IReadOnlyList<Vector2> points, bool curved, bool closed)
    {
        var last = closed ? points.Count : points.Count - 1;
        line.Add(points[0]);
        for (var i = 0; i < last; i++)
        {
            if (!curved) { line.Add(Point(i + 1)); continue; }
            for (var s = 1; s <= Samples; s++) line.Add(Curve(Point(i - 1), Point(i), Point(i + 1), Point(i + 2), s / (float)Samples));
        }
        for (var i = 1; i < line.Count; i++) lengths.Add(lengths[^1] + Vector2.Distance(line[i - 1], line[i]));

        Vector2 Point(int i) => closed ? points[(i + points.Count) % points.Count] : points[Math.Clamp(i, 0, points.Count - 1)];
    }

    public float Length => lengths[^1];

    /// <summary>The place at a share of the length.</summary>
    public Vector2 At(float part)
    {
        if (line.Count == 1 || part <= 0) return line[0];
        var at = Math.Min(part, 1) * Length;
        var i = lengths.BinarySearch(at);
        if (i < 0) i = ~i;
        if (i >= line.Count) return line[^1];
        if (i == 0) return line[0];
        var span = lengths[i] - lengths[i - 1];
        return span <= 0 ? line[i] : Vector2.Lerp(line[i - 1], line[i], (at - lengths[i - 1]) / span);
    }

    static Vector2 Curve(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t) =>
        0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
}
