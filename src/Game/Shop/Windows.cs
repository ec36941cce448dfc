namespace Peekarium;

static partial class Windows
{
    public static void Shop(WindowTable table)
    {
        table.Add(WindowID_Shop_headline, () => new UIShopWindow_headline());
        table.Add(WindowID_Package, () => new UIPackageWindow());
        table.Add(WindowID_PackageB, () => new UIPackageBWindow());
        table.Add(WindowID_WeekCardWindow, () => new UIWeekCardWindow());
        table.Add(WindowID_Conversion, () => new UIConversionWindow());
    }
}
