using System.Text;

namespace Peekarium.Engine;

/// <summary>The scene as text, a line a node: what tests compare and people read.</summary>
public static class SceneDump
{
    /// <summary>All nodes below this one, or only those that are shown.</summary>
    public static string Dump(this Node root, bool all = false)
    {
        var text = new StringBuilder();
        Write(text, root, 0, 1, true, all);
        return text.ToString();
    }

    static void Write(StringBuilder text, Node node, int depth, float alpha, bool interactable, bool all)
    {
        alpha *= node.Alpha;
        interactable &= node.Interactable;
        // What is wholly faded can still be touched.
        var seen = node.ActiveInTree;
        if (!seen && !all) return;
        var (at, size, scale) = (node.ScreenPosition, node.Size, node.Scale);
        text.Append(' ', depth * 2).Append(node.Name.Length > 0 ? node.Name : node.GetType().Name);
        text.Append(FormattableString.Invariant($" at {at.X:0.#},{at.Y:0.#} size {size.X:0.#}x{size.Y:0.#}"));
        if (scale.X != 1 || scale.Y != 1) text.Append(FormattableString.Invariant($" scale {scale.X:0.##},{scale.Y:0.##}"));
        if (node.Rotation != default) text.Append(FormattableString.Invariant($" turned {node.Rotation.Z:0.#}"));
        if (alpha < 1) text.Append(FormattableString.Invariant($" alpha {alpha:0.##}"));
        if (!interactable) text.Append(" off");
        if (!seen) text.Append(" hidden");
        if (node is Image { Sprite: { } sprite }) text.Append(" picture ").Append(sprite.Name);
        if (node is Label label) text.Append(" \"").Append(label.Text.Replace("\n", "\\n")).Append('"');
        text.Append('\n');
        foreach (var child in node.Children) Write(text, child, depth + 1, alpha, interactable, all);
    }
}
