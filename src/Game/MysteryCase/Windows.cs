namespace Peekarium;

static partial class Windows
{
    public static void MysteryCase(WindowTable table)
    {
    }
}
