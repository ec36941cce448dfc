namespace Peekarium;

public static class RectTransformExtensions
{
    /// <summary>The upright boxes round the two overlap; touching is not enough.</summary>
    public static bool IsContact(this Node rect1, Node rect2)
    {
        var (min1, max1) = Box(rect1);
        var (min2, max2) = Box(rect2);
        return max1.Y > min2.Y && max1.X > min2.X && min1.X < max2.X && min1.Y < max2.Y;
    }

    static (Vector2 Min, Vector2 Max) Box(Node node)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        node.Corners(corners);
        var (min, max) = (corners[0], corners[0]);
        foreach (var corner in corners) (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        return (min, max);
    }
}
