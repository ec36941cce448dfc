namespace Peekarium;

static partial class Windows
{
    public static void Tools(WindowTable table)
    {
    }
}
