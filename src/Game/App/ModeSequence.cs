namespace Peekarium;

/// <summary>The order of the panels on the menu.</summary>
public sealed class ModeSequence
{
    public int finditem = 3;
    public int decode = 1;
    public int story = 2;
}
