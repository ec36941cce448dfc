namespace Peekarium;

/// <summary>A product of the store: what is in it, by the number of a prop or of something that lasts, and the token that reports its delivery.</summary>
public sealed record Product(string Sku, Func<string> Token, params (int Code, int Count)[] Contents)
{
    const int AllLevels = 100000, NoAds = 100001, EndlessGlass = 100002, WeekCard = 200001;
    const int Timer = PropsHelper.PropID_Timer, Glass = PropsHelper.PropID_Glass, Scanner = PropsHelper.PropID_Scanner;

    static readonly Dictionary<string, Product> all = new Product[]
    {
        new(SystemDefine.sku_glass5, static () => SystemDefine.adjust_glass5, (Glass, 5)),
        new(SystemDefine.sku_glass10, static () => SystemDefine.adjust_glass10, (Glass, 10)),
        new(SystemDefine.sku_glass20_2, static () => SystemDefine.adjust_glass20new, (Glass, 20)),
        new(SystemDefine.sku_glass50, static () => SystemDefine.adjust_glass50, (Glass, 50)),
        new(SystemDefine.sku_timer5, static () => SystemDefine.adjust_timer5, (Timer, 5)),
        new(SystemDefine.sku_timer10, static () => SystemDefine.adjust_timer10, (Timer, 10)),
        new(SystemDefine.sku_timer20_2, static () => SystemDefine.adjust_timer20new, (Timer, 20)),
        new(SystemDefine.sku_timer50, static () => SystemDefine.adjust_timer50, (Timer, 50)),
        new(SystemDefine.sku_scanner10, static () => SystemDefine.sku_scanner10, (Scanner, 10)),
        new(SystemDefine.sku_scanner20, static () => SystemDefine.sku_scanner20, (Scanner, 20)),
        new(SystemDefine.sku_scanner50, static () => SystemDefine.sku_scanner50, (Scanner, 50)),
        new(SystemDefine.sku_package, static () => SystemDefine.adjust_package, (Glass, 30), (Timer, 10), (NoAds, 1)) { Title = Strings.New_gift_ad },
        new(SystemDefine.sku_newwelfare, static () => SystemDefine.adjust_newwelfare, (Glass, 5), (Timer, 5)) { Title = Strings.New_gift },
        new(SystemDefine.sku_salepkg, static () => SystemDefine.adjust_salepkg, (Glass, 10)) { Title = Strings.New_sale_spoff },
        new(SystemDefine.sku_takeoutad, static () => SystemDefine.adjust_takeoutad, (NoAds, 1)) { Title = Strings.New_gift_pakage },
        new(SystemDefine.sku_vip, static () => SystemDefine.adjust_vip, (AllLevels, 1)) { Title = Strings.SpecialPackage },
        new(SystemDefine.sku_infinite_glass, static () => SystemDefine.sku_infinite_glass, (EndlessGlass, 1), (NoAds, 1)) { Title = Strings.New_gift_SupremePack },
        new(SystemDefine.sku_infinite_glass_only, static () => SystemDefine.sku_infinite_glass_only, (EndlessGlass, 1)) { Title = Strings.Activity_6 },
        new(SystemDefine.sku_weekcard, static () => SystemDefine.sku_weekcard, (WeekCard, 1)),
    }.ToDictionary(static product => product.Sku);

    public static Product? Of(string sku) => all.GetValueOrDefault(sku);

    /// <summary>What a pack is called, wherever it is sold.</summary>
    public string Title { get; init; } = "";

    /// <summary>An endless magnifier in words.</summary>
    public static string MagnifierLine => $"{I18n.GetText(Strings.New_gift_UnlimitedMag).Trim()} ({I18n.GetText(Strings.New_gift_UnlimitedMagalert)})";

    /// <summary>What is in it, to be shown: a picture and how many, or in words what it does from then on.</summary>
    public IEnumerable<(string Icon, int Count, string Text)> Things => Contents.Select(static part => part.Code switch
    {
        AllLevels => ("crown", 0, I18n.GetText(Strings.UnlockAllSpecial)),
        NoAds => ("no-ads", 0, I18n.GetText(Strings.New_noads)),
        EndlessGlass => ("endless", 0, MagnifierLine),
        _ => (PropsHelper.GetPropConfig(part.Code)?.propBareIcon ?? "", part.Count, ""),
    });

    /// <summary>What of it is counted.</summary>
    public IEnumerable<(int Prop, int Count)> Props => Contents.Where(static part => part.Code < AllLevels);

    /// <summary>So many of one prop: the first of these that a player ever buys is doubled.</summary>
    public bool IsPropPack => Contents.Length == 1 && Contents[0].Code < AllLevels && Sku != SystemDefine.sku_salepkg;

    public int Count(int code) => Contents.FirstOrDefault(part => part.Code == code).Count;

    /// <summary>What the player has of it: a prop's count, or 1 for what lasts.</summary>
    public static int Held(int code) => code switch
    {
        AllLevels => Has(SystemDefine.HasVip),
        NoAds => Has(SystemDefine.HasTakeoutAD),
        EndlessGlass => Has(SystemDefine.HasInfiniteGlass),
        WeekCard => WeekCardHelper.Bought ? 1 : 0,
        _ => PropsHelper.GetProp(code),
    };

    /// <summary>All that is in it lasts, and the player has it.</summary>
    public bool Owned => Contents.All(static part => part.Code >= AllLevels && Held(part.Code) > 0);

    static int Has(string key) => Store.Has(key) ? 1 : 0;
}
