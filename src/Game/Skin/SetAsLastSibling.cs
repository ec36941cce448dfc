namespace Peekarium;

/// <summary>Stays in front of its siblings.</summary>
public class SetAsLastSibling(string name) : Node(name), IStep
{
    public void Step(float seconds) => ToFront();
}
