namespace Peekarium;

public static class RectTransformExtensions
{
    /// <summary>The upright boxes round the two overlap; touching is not enough.</summary>
    public static bool IsContact(this Node rect1, Node rect2)
    {
        var (min1, max1) = rect1.Box();
        var (min2, max2) = rect2.Box();
        return max1.Y > min2.Y && max1.X > min2.X && min1.X < max2.X && min1.Y < max2.Y;
    }

    /// <summary>The upright box round a node on the screen.</summary>
    public static (Vector2 Min, Vector2 Max) Box(this Node node)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        node.Corners(corners);
        var (min, max) = (corners[0], corners[0]);
        foreach (var corner in corners) (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        return (min, max);
    }
}
