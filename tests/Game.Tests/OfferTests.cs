namespace Peekarium.Tests;

public sealed class OfferTests : IDisposable
{
    readonly Play game = Play.Taught();

    public OfferTests() => game.Frames(20);
    public void Dispose() => game.Dispose();

    int Glasses => game.In(PropsHelper.GetProp_Glass);

    // A tap for each thing.
    void TakeReward()
    {
        game.Until("UIAcquireItemWindow");
        while (game.Shown("UIAcquireItemWindow")) game.Wait(1).Tap(540, 1600).Wait(0.5);
    }

    void NoSale() => game.In(static () =>
    {
        SalePackageHelper.CheckSaleCount();
        SalePackageHelper.MinusSaleCount();
    });

    string[] Heard(string start, Action act)
    {
        game.Host.Heard.Clear();
        act();
        return [.. game.Host.Heard.Where(line => line.StartsWith(start))];
    }

    [Theory]
    [InlineData(WindowID_ShopNew)]
    [InlineData(WindowID_Shop2Window)]
    public void A_pack_is_asked_for_and_granted_once_in_a_shop(WindowID shop)
    {
        NoSale();
        var before = Glasses;
        game.Open(shop, new ShopContextData(null, 4, "", null, ZQ_AREA_ID.FindDifferent)).Wait(1);
        var pack = game.In(() => UICenterMasterManager.I.GetGameWindow(shop)!.FindDeep("inapp_find_1")!);
        Assert.True(game.In(() => pack.Find("firstpurchase")!.Active));
        var request = Assert.Single(Heard("1004", () => game.In(() => pack.Find<Button>("purchase")!.Clicked!())));
        Assert.Contains("\"order_id\":\"inapp_find_1\",\"stage_type\":4,\"stage\":0,\"stage_sub\":0,\"channel\":1", request);
        TakeReward();
        Assert.Equal(before + 10, Glasses);
        Assert.False(game.In(() => pack.Find("firstpurchase")!.Active));
        // What was in sight before is not reported as shown again.
        Assert.DoesNotContain(game.Host.Heard, static line => line.StartsWith("3006"));
    }

    [Fact]
    public void What_lasts_is_bought_once()
    {
        NoSale();
        game.Open(WindowID_Shop2Window).Wait(1);
        foreach (var page in (string[])["m_ItemPageBtn", "m_PackagePageBtn"])
        {
            game.In(() => game.Find("takeoutADPackage/m_PurchaseBtn")!.All<Button>(inactive: true).First().Clicked!());
            game.Wait(0.4).Tap(page);
        }
        Assert.Equal("Yours", game.Text("takeoutADPackage/m_PurchaseBtn/Text"));
        Assert.False(game.In(() => game.Get("takeoutADPackage/m_PurchaseBtn").Interactable));
        Assert.Equal("$9.99", game.Text("vipPackage/m_PurchaseBtn/Text"));
    }

    [Fact]
    public void A_price_may_come_when_its_button_is_there_already()
    {
        game.In(static () => ConfigurationManager.I.priceConfigs.Clear());
        game.Open(WindowID_WeekCardWindow).Frames(2);
        Assert.Equal("$2.99", game.Text("m_PurchaseBuyBtn/Text"));
    }

    [Fact]
    public void There_are_two_free_week_cards_also_over_midnight()
    {
        game.Open(WindowID_WeekCardWindow).Wait(1).Tap("m_FreeBuyBtn").Wait(1);
        game.Skip(TimeSpan.FromDays(7)).In(WeekCardHelper.Tell);
        game.Tap("m_FreeBuyBtn").Wait(1);
        game.Skip(TimeSpan.FromDays(7)).In(WeekCardHelper.Tell);
        Assert.False(game.Shown("m_FreeBuyBtn"));
        Assert.Equal(2, game.In(static () => Stage.Now.Store.GetInt(SystemDefine.WEEKCARD_FREE_COUNT)));
    }

    [Theory]
    [InlineData(WindowID_PetGashaponWindow, "pet_draw", 1)]
    [InlineData(WindowID_MuseumAvatarBook, "manager_draw", 1)]
    [InlineData(WindowID_MuseumThiefEventWindow, "event", 1)]
    [InlineData(WindowID_TurnTableWindow, "turntable", 0)]
    public void The_host_hears_once_of_an_offer_that_comes_and_goes(WindowID window, string offer, int times)
    {
        game.Until(static () => OnlineParaManager.I.turnTableInfo is not null);
        game.Open(window, game.In(() => Stage.Now.One<WindowTable>().Example(window))).Wait(1);
        for (var i = 0; i < 2; i++)
        {
            foreach (var shown in (bool[])[true, false, true])
            {
                game.In(() =>
                {
                    foreach (var button in UICenterMasterManager.I.GetGameWindow(window)!.All<VideoOffer>(inactive: true)) button.Active = shown;
                });
                game.Wait(0.1);
            }
        }
        Assert.Equal(times, game.Host.Heard.Count(line => line.StartsWith("3004 1") && line.Contains($"\"{offer}\"")));
    }

    [Fact]
    public void Who_enters_a_shop_finds_a_sale_of_half_an_hour_once_a_day()
    {
        game.Open(WindowID_Shop2Window).Until("UISalePackageWindow").Wait(1).Tap("giveupBtn").UntilGone("UISalePackageWindow");
        Assert.True(game.Shown("salePackage"));
        game.Tap("m_CloseBtn").UntilGone("UIShop2Window");
        Assert.StartsWith("29:5", game.Text("m_SalePackage/bg/countdown/Text"));
        game.Tap("m_SalePackage/bg").Until("UISalePackageWindow").Skip(TimeSpan.FromMinutes(30)).UntilGone("UISalePackageWindow").UntilGone("m_SalePackage");

        game.Open(WindowID_Shop2Window).Wait(2);
        Assert.False(game.Shown("UISalePackageWindow"));
        game.Tap("m_CloseBtn").UntilGone("UIShop2Window").Skip(TimeSpan.FromDays(1)).Open(WindowID_Shop2Window).Until("UISalePackageWindow").Wait(1);
        var before = Glasses;
        game.Tap("acquireBtn").UntilGone("UISalePackageWindow");
        TakeReward();
        Assert.Equal((before + 10, false), (Glasses, game.Shown("salePackage")));
    }

    // What has passed of the level, what the player has bought and watched, how often he was offered something: how many he is offered, and when next.
    [Theory]
    [InlineData(61, 0, 3, 0, 2, 60)]
    [InlineData(61, 1, 3, 0, 0, 60)]
    [InlineData(200, 1, 3, 1, 1, 180)]
    [InlineData(301, 0, 6, 1, 3, 180)]
    [InlineData(400, 0, 0, 3, 0, 330)]
    public void The_publisher_says_who_is_offered_how_many(float second, int bought, int watched, int offers, int count, float next)
    {
        game.Host.Tell(1057, 0, """{"key":"PriceDiscriminate_Glass","context":"[{\"time\":60,\"purchaseCount\":0,\"ADCount\":5,\"itemNum\":2},{\"time\":180,\"purchaseCount\":1,\"ADCount\":5,\"itemNum\":1},{\"time\":300,\"purchaseCount\":0,\"ADCount\":9,\"itemNum\":3}]"}""");
        game.Frames(2).In(() =>
        {
            for (var i = 0; i < bought; i++) PlayerDataHelper.AddPurchaseCount("");
            for (var i = 0; i < watched; i++) PlayerDataHelper.AddVideoCount();
            var offer = Stage.Now.Root.Add(new LimitTimeAD("offer"));
            offer.Init(1, null!);
            offer.AddShowTime(offers);
            Assert.Equal((count, next), (offer.GetGlassNum(second), offer.ADIntervalTime));
        });
    }

    [Fact]
    public void An_offer_slides_into_a_long_level_and_pays()
    {
        game.Open(WindowID_SeventhMode, new LevelContextData(1, 3, "03_baker", restart: false, nextBtnAction: null, modeType: 0)).Wait(140);
        Assert.False(game.Shown("LimitTimeAD/panel"));
        var before = Glasses;
        game.Until("LimitTimeAD/panel", 20).Wait(0.6).Tap("LimitTimeAD/panel");
        TakeReward();
        Assert.Equal(before + 2, Glasses);
        Assert.False(game.Shown("LimitTimeAD/panel"));
    }

    [Fact]
    public void Interstitials_that_were_shown_are_counted_by_the_day_until_ads_are_bought_off()
    {
        int After(int state)
        {
            game.Host.Tell(1013, state);
            return game.Frames(2).In(CheckInUtils.GetInterstitialShowTime);
        }
        Assert.Equal((1, 1, 2), (After(1), After(0), After(1)));
        game.Skip(TimeSpan.FromDays(1));
        Assert.Equal(1, After(1));
        game.In(static () => Stage.Now.Store.SetText("takeout", "value"));
        Assert.Equal(1, After(1));
    }

    [Theory]
    [InlineData(4, 0, 4)]
    [InlineData(5, 1, 0)]
    [InlineData(7, 1, 2)]
    public void Each_fifth_ad_brings_a_magnifier(int ads, int gain, int left)
    {
        var before = Glasses;
        game.In(() => Stage.Now.Store.SetInt("AD_ShortGoal_Interstitial", ads));
        game.Open(WindowID_ADShortTermGoalWindow, new ADShortTermGoalWindowContextData(1)).Wait(1);
        if (gain > 0) TakeReward();
        game.UntilGone("UIADShortTermGoalWindow", 4);
        Assert.Equal((before + gain, left), (Glasses, game.In(() => Stage.Now.Store.GetInt("AD_ShortGoal_Interstitial"))));
    }

    [Fact]
    public void A_code_is_sent_without_its_spaces_unless_it_is_too_long()
    {
        game.Open(WindowID_Conversion).Wait(1);
        string[] Redeem(string code) => Heard("1014", () =>
        {
            game.In(() => Stage.Now.Root.All<InputFieldCustom>(inactive: false).First().Text = code);
            game.Tap("confirm").Frames(3);
        });
        Assert.Empty(Redeem("123456789"));
        Assert.Equal(["1014 0 12345678"], Redeem("1234 5678"));
        var before = Glasses;
        Assert.Equal(["1014 0 PEEK"], Redeem("PE EK"));
        TakeReward();
        Assert.Equal(before + 3, Glasses);
    }

    [Fact]
    public void After_three_stars_there_is_a_present_before_the_way_on()
    {
        game.In(static () =>
        {
            ABAnswers.Set(nameof(ABTestCell_DecodeLeave3), nameof(ABTestCell_DecodeLeave3.NeedUsePersistentThreePackage), false);
            ConfigurationManager.I.levelInfos_decode.infos.Take(2).ToList().ForEach(static level => level.unlockLevel = level.passLevel = true);
            UnlockModeUtils.CheckAllGameModeUnlockState(null, false, null);
        });
        game.Open(WindowID_GameSuccessB, new GameSuccessContextData(3, 0, new(), "", "1-1", "1", 0, 0, ZQ_AREA_ID.Decode));
        game.Until("UIPackageWindow").Wait(0.6).Tap("giveupBtn").UntilGone("UIPackageWindow").Tap("frame/next").UntilGone("UIGameSuccessBWindow");
    }

    [Fact]
    public void Whoever_offers_a_present_hears_whether_the_video_was_watched()
    {
        List<bool> told = [];
        PackageContextData Present() => new(null, null, told.Add, "For you", 0, ZQ_AREA_ID.Marlo);
        var before = Glasses;
        // There may be no way past it for two seconds.
        game.In(static () => ABAnswers.Set(nameof(ABTest_013), nameof(ABTest_013.ContainPassLevelPackage), true));
        game.Open(WindowID_Package, Present()).Wait(1);
        Assert.Equal("For you", game.Text("TitleText"));
        game.Tap("giveupBtn").Wait(1.5).Tap("giveupBtn").UntilGone("UIPackageWindow");
        Assert.Equal([false], told);
        game.Open(WindowID_Package, Present()).Wait(1).Tap("watchBtn").UntilGone("UIPackageWindow");
        TakeReward();
        Assert.Equal((before + 1, 2, true), (Glasses, told.Count, told[^1]));
    }
}
