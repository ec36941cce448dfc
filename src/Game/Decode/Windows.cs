namespace Peekarium;

static partial class Windows
{
    public static void Decode(WindowTable table)
    {
        table.Add(WindowID_SeventhMode, () => new UISeventhModeWindow());
    }
}
