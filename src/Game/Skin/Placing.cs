namespace Peekarium;

/// <summary>Places from the upper left corner of the parent, y down, as drawings of halls give them.</summary>
public static class Placing
{
    public static T At<T>(this T node, float x, float y) where T : Node
    {
        (node.AnchorMin, node.AnchorMax) = (new(0, 1), new(0, 1));
        node.AnchoredPosition = new(x, -y);
        return node;
    }
}
