namespace Peekarium.Engine;

/// <summary>The motions that any node knows. Without a named ease they are out-quadratic.</summary>
public static class NodeTweens
{
    static Tween Move<T>(Node node, float seconds, Func<T> read, Action<T> write, T to, Func<T, T, float, T> mix)
    {
        T from = default!;
        return new(node, seconds, () => from = read(), way => write(mix(from, to, way)));
    }

    static float Mix(float a, float b, float way) => a + (b - a) * way;

    public static Tween MoveTo(this Node node, Vector2 to, float seconds) => node.Chase(() => to, seconds);

    /// <summary>Moves to where the place is by then: the window may change its shape meanwhile.</summary>
    public static Tween Chase(this Node node, Func<Vector2> to, float seconds)
    {
        Vector2 from = default;
        return new(node, seconds, () => from = node.AnchoredPosition, way => node.AnchoredPosition = Vector2.Lerp(from, to(), way));
    }

    public static Tween MoveXTo(this Node node, float to, float seconds) => Move(node, seconds, () => node.X, v => node.X = v, to, Mix);
    public static Tween MoveYTo(this Node node, float to, float seconds) => Move(node, seconds, () => node.Y, v => node.Y = v, to, Mix);

    public static Tween MoveLocalTo(this Node node, Vector3 to, float seconds) =>
        Move(node, seconds, () => node.LocalPosition, v => node.LocalPosition = v, to, Vector3.Lerp);

    public static Tween MoveWorldTo(this Node node, Vector3 to, float seconds) =>
        Move(node, seconds, () => node.Position, v => node.Position = v, to, Vector3.Lerp);

    public static Tween ScaleTo(this Node node, Vector3 to, float seconds) =>
        Move(node, seconds, () => node.Scale, v => node.Scale = v, to, Vector3.Lerp);

    public static Tween ScaleTo(this Node node, float to, float seconds) => node.ScaleTo(new Vector3(to, to, to), seconds);

    /// <summary>Turns by the shortest way, or by all the degrees named when <paramref name="allTurns"/> is set.</summary>
    public static Tween RotateTo(this Node node, Vector3 to, float seconds, bool allTurns = false)
    {
        Vector3 from = default, by = default;
        return new(node, seconds, () =>
        {
            from = node.Rotation;
            by = to - from;
            if (!allTurns) by = new(Shortest(by.X), Shortest(by.Y), Shortest(by.Z));
        }, way => node.Rotation = from + by * way);

        static float Shortest(float degrees) => degrees - 360 * MathF.Round(degrees / 360);
    }

    public static Tween RotateTo(this Node node, float z, float seconds, bool allTurns = false) =>
        node.RotateTo(new Vector3(0, 0, z), seconds, allTurns);

    public static Tween FadeTo(this Node node, float to, float seconds) => Move(node, seconds, () => node.Alpha, v => node.Alpha = v, to, Mix);
    public static Tween ColorTo(this Image image, Color to, float seconds) => Move(image, seconds, () => image.Tint, v => image.Tint = v, to, Color.Mix);
    public static Tween FillTo(this Image image, float to, float seconds) => Move(image, seconds, () => image.Fill, v => image.Fill = v, to, Mix);

    /// <summary>A number that runs from one value to another.</summary>
    public static Tween Count(this Node node, float from, float to, float seconds, Action<float> step) =>
        new(node, seconds, null, way => step(Mix(from, to, way)));

    /// <summary>Trembles round its place and comes back to it.</summary>
    public static Tween Shake(this Node node, float seconds, float strength, int vibrato = 10, float randomness = 90, bool fades = true)
    {
        var (place, at, last, angle) = (default(Vector2), default(Vector2), -1, 0f);
        var random = Stage.Now.Random;
        return new Tween(node, seconds, () => place = node.AnchoredPosition, way =>
        {
            if (way >= 1) { node.AnchoredPosition = place; return; }
            var beat = (int)(way * vibrato * Math.Max(seconds, 0.1f));
            if (beat != last)
            {
                last = beat;
                angle += MathF.PI + (float)(random.NextDouble() - 0.5) * 2 * randomness * MathF.PI / 180;
                at = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * strength;
            }
            node.AnchoredPosition = place + at * (fades ? 1 - way : 1);
        }).Ease(Ease.Linear);
    }

    /// <summary>Follows way points in local positions at a constant speed, straight or as a Catmull-Rom curve.</summary>
    public static Tween Along(this Node node, IReadOnlyList<Vector2> points, float seconds, bool curved = false, bool closed = false)
    {
        Way? way = null;
        return new(node, seconds, () =>
        {
            var start = node.LocalPosition;
            way = new Way([new(start.X, start.Y), .. points], curved, closed);
        }, part =>
        {
            // Loops that add up go on from the end, and so does an ease that swings too far.
            var cycles = MathF.Floor(part);
            var at = way!.At(part - cycles) + cycles * (way.At(1) - way.At(0));
            node.LocalPosition = new(at, node.LocalPosition.Z);
        });
    }
}
