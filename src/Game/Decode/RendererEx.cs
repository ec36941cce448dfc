namespace Peekarium;

/// <summary>The part of the screen in which the scene is seen.</summary>
public static class RendererEx
{
    /// <summary>In world units, from the places of the left, right, top and bottom border.</summary>
    public static void SetContentRect(Vector2[] points)
    {
        if (points.Length < 4) return;
        var seen = Stage.Now.One<Memory>();
        seen.Min = new(points[0].X, points[3].Y);
        seen.Max = new(points[1].X, points[2].Y);
    }

    /// <summary>How many corners of the node lie in it.</summary>
    public static int CountCornersVisibleFrom(Node node)
    {
        var seen = Stage.Now.One<Memory>();
        Span<Vector2> corners = stackalloc Vector2[4];
        node.Corners(corners);
        var count = 0;
        foreach (var corner in corners)
        {
            var at = (corner - Stage.Now.Screen / 2) * Node.WorldUnit;
            if (at.X >= seen.Min.X && at.Y >= seen.Min.Y && at.X <= seen.Max.X && at.Y <= seen.Max.Y) count++;
        }
        return count;
    }

    public static bool IsFullyVisibleFrom(Node node) => CountCornersVisibleFrom(node) == 4;
    public static bool IsVisibleFrom(Node node) => CountCornersVisibleFrom(node) > 0;

    /// <summary>How far the content has to go until this child lies at its origin.</summary>
    public static Vector2 ScrollRectSnapTo(Node scrollContent, Node child) => -scrollContent.ScreenToLocal(child.ScreenPosition);

    sealed class Memory { public Vector2 Min, Max; }
}
