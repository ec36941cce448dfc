namespace Peekarium;

public static class Placing
{
    /// <summary>How large something can be drawn in a room.</summary>
    public static float Into(this Vector2 size, Vector2 room) => Math.Min(room.X / size.X, room.Y / size.Y);

    /// <summary>From the upper left corner of the parent, y down, as drawings of halls give places.</summary>
    public static T At<T>(this T node, float x, float y) where T : Node
    {
        (node.Anchor, node.AnchoredPosition) = (Vector2.UnitY, new(x, -y));
        return node;
    }
}
