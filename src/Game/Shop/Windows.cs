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
        table.Add(WindowID_Shop2Window, () => new UIShop2Window());
        table.Add(WindowID_ShopNew, () => new UIShopNewWindow());
        table.Add(WindowID_SalePackage, () => new UISalePackageWindow(), static () =>
        {
            SalePackageHelper.OpenSalePackage();
            return new SalePackageContextData(null, 3);
        });
        table.Add(WindowID_PurchaseWindow, () => new UIPurchaseWindow(), static () => new PurchaseWindowContextData(3, null));
        table.Add(WindowID_TakeoutADWindow, () => new UITakeoutADWindow(), static () => new TakeoutADWContextData(null, null, 0));
        table.Add(WindowID_ADShortTermGoalWindow, () => new UIADShortTermGoalWindow(), static () => new ADShortTermGoalWindowContextData(2));
    }
}
