namespace Peekarium;

static partial class Windows
{
    public static void FindModes(WindowTable table)
    {
    }
}
