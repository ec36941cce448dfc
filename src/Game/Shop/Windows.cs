namespace Peekarium;

static partial class Windows
{
    public static void Shop(WindowTable table) => table.Add(WindowID_Shop_headline, () => new UIShopWindow_headline());
}
