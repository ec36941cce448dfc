namespace Peekarium;

/// <summary>Where a clip stood before it was lifted over a mask.</summary>
public sealed class TutorialInfo
{
    public int sibling;
    public Node? parent;
}
