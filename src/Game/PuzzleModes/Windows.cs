namespace Peekarium;

static partial class Windows
{
    public static void PuzzleModes(WindowTable table)
    {
    }
}
