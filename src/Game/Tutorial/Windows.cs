/*
 * Offers a step for the tutorial's windows that leaves the table it is given unchanged.
 */
namespace Peekarium;

static partial class Windows
{
    public static void Tutorial(WindowTable table)
    {
    }
}
