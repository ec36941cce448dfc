namespace Peekarium;

static partial class Windows
{
    public static void Museum(WindowTable table)
    {
    }
}
