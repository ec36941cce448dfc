namespace Peekarium.Tests;

public sealed class PlayerDataTests : IDisposable
{
    readonly SavedGame saved = new();

    public void Dispose() => saved.Dispose();

    [Theory]
    [InlineData("2024-3-7-9-5-0", "2024-3-7-9-5-0")]
    [InlineData("2024-3-7", "2024-3-7-0-0-0")]
    [InlineData("2024-3-7-9", "2024-3-7-0-0-0")]
    [InlineData("2024-3-7-9-5-0-1", "2024-3-7-0-0-0")]
    [InlineData("2024-3", "1-1-1-0-0-0")]
    [InlineData("0-3-7-1-1-1", "1-1-1-0-0-0")]
    [InlineData("2024-13-7", "1-1-1-0-0-0")]
    [InlineData("2023-2-29-1-1-1", "1-1-1-0-0-0")]
    [InlineData("", "1-1-1-0-0-0")]
    public void A_date_text_gives_a_date_or_the_empty_one(string text, string date) =>
        Assert.Equal(date, PersistentDate.DateTimeToString(PersistentDate.StringToDateTime(text)));

    [Fact]
    public void Rewarded_videos_are_counted_and_some_reported()
    {
        using var play = saved.Start();
        play.In(() =>
        {
            saved.Sent.Clear();
            for (var video = 0; video < 16; video++) PlayerDataHelper.AddVideoCount();
            Assert.Equal(["8", "10", "12", "_13", "_15_2", "15"], saved.Sent.Select(static line => line["1009 0 adjust_WatchVideo".Length..]));
            Assert.Equal((16, 16), (PlayerDataHelper.GetVideoTotalCount(), PlayerDataHelper.GetVideoTodayCount()));
        });
        // Also for who plays each day the count begins anew with it.
        foreach (var (hours, count) in ((int, int)[])[(1, 16), (23, 0), (47, 0)])
            Assert.Equal(count, play.Skip(TimeSpan.FromHours(hours)).In(PlayerDataHelper.GetVideoTodayCount));
        Assert.Equal(2, play.In(PlayerDataHelper.GetFirstVideoDayCompareNow));
    }

    [Fact]
    public void A_purchase_counts_with_or_without_a_known_price()
    {
        using var play = saved.With("PriceConfig", """[{"id":"vip","price":"2.5"}]""").Start();
        play.In(() =>
        {
            PlayerDataHelper.AddPurchaseCount("vip");
            PlayerDataHelper.AddPurchaseCount("unknown");
            Assert.Equal((2, 2, 2.5f), (PlayerDataHelper.GetPurchaseTodayCount(), PlayerDataHelper.GetPurchaseTotalCount(), PlayerDataHelper.GetPurchaseTotalPrice()));
        });
    }

    [Fact]
    public void Days_of_play_change_at_midnight()
    {
        using var play = saved.Start(new(2026, 6, 15, 23, 59, 0, TimeSpan.Zero));
        saved.Sent.Clear();
        play.In(PlayerDataHelper.OnlineDayCheckin);
        Assert.Empty(saved.Sent);
        play.Skip(TimeSpan.FromMinutes(2)).In(PlayerDataHelper.OnlineDayCheckin);
        Assert.Equal(["1048 0"], saved.Sent);
        Assert.Equal(2, play.In(PlayerDataHelper.GetOnlineDayCount));
    }

    /// <summary>The free pictures' states after so many hours: 0 untouched, 1 in timing, 2 ready, 3 taken.</summary>
    [Theory]
    [InlineData(0, "100", 18000)]
    [InlineData(5, "210", 18000)]
    [InlineData(7, "210", 10800)]
    [InlineData(12, "220", null)]
    [InlineData(99, "220", null)]
    [InlineData(-99, "100", 18000)]   // the clock was ahead
    public void Free_pictures_ripen_one_after_another(double hours, string states, int? left)
    {
        using var play = saved.FindHide("free:7,8,9").Start();
        play.In(AcquirePicHelper.CalculateFindHideAcquiredPicture);
        play.Skip(TimeSpan.FromHours(hours)).In(AcquirePicHelper.CalculateFindHideAcquiredPicture);
        Assert.Equal(states, States());
        if (left is { } seconds) Assert.Equal(seconds, play.In(AcquirePicHelper.GetRemainTime_FindHide));
        if (states is not "220") return;
        play.In(() =>
        {
            ConfigurationManager.I.UnlockLevel_FindHide("7");
            AcquirePicHelper.AcquireFindHideLevel("7");
        });
        Assert.Equal(("321", 18000), (States(), play.In(AcquirePicHelper.GetRemainTime_FindHide)));

        string States() => play.In(() => string.Concat(new[] { "7", "8", "9" }.Select(static name => (int)AcquirePicHelper.GetFindHideAcquireState(name))));
    }

    [Fact]
    public void Free_Decode_pictures_begin_after_the_normal_levels()
    {
        using var play = saved.Decode("01,02", "free:50,51").Start();
        play.In(() =>
        {
            AcquirePicHelper.CalculateDecodeAcquiredPicture();
            Assert.False(AcquirePicHelper.HasTargetAcquireStateDecodeLevel(AcquireState.InTiming));
            // The last normal level does not have to be passed.
            ConfigurationManager.I.GetWebLevelInfo_DecodeForName("01")!.passLevel = true;
            AcquirePicHelper.CalculateDecodeAcquiredPicture();
            Assert.Equal(AcquireState.InTiming, AcquirePicHelper.GetDecodeAcquireState("50"));
            AcquirePicHelper.EarlyAcquireDecodeLevel();
            Assert.Equal((AcquireState.TimeComplete, AcquireState.InTiming), (AcquirePicHelper.GetDecodeAcquireState("50"), AcquirePicHelper.GetDecodeAcquireState("51")));
        });
    }

    [Fact]
    public void A_duel_shows_every_picture_of_a_library_before_any_comes_again()
    {
        // Library 3 is younger than the player's file, 9 does not exist, and picture 8 has no row.
        saved["PVPLibCache"] = """[{"libID":1,"libGroups":[]}]""";
        using var play = saved.With("RandomLibSet", """[{"randomLibID":1,"sublevelGroup":[5,6,7,8]},{"randomLibID":3,"sublevelGroup":[6]}]""")
            .With("SubLevelSet", """[{"SublevelId":5,"SublevelName":"e"},{"SublevelId":6,"SublevelName":"f"},{"SublevelId":7,"SublevelName":"g"}]""")
            .With("LevelSet", """[{"levelID":1},{"levelID":2,"randomLibID":[[1,1],[9,1],[1,3]]}]""").Start();
        play.In(() =>
        {
            var rounds = ConfigurationManager.I.GetPVPLevelNames(-1);
            Assert.Equal([2, 1, 2], rounds.Select(static round => round.ids.Count));
            int[] drawn = [.. rounds[0].ids, .. rounds[1].ids];
            Assert.Equal([5, 6, 7], drawn.Order());
            Assert.Equal([drawn[0], 6], rounds[2].ids);
            Assert.Equal("f", rounds[2].names[1]);
            Assert.Equal($$"""[{"libID":1,"libGroups":[{{drawn[1]}},{{drawn[2]}},{{drawn[0]}}]},{"libID":3,"libGroups":[6]}]""", saved["PVPLibCache"]);
        });
    }

    [Theory]
    [InlineData("FindHide", true, true)]
    [InlineData("FixGame", false, false)]
    public void A_card_opens_its_level_and_shows_its_countdown(string group, bool counts, bool opens)
    {
        using var play = saved.FindHide("free:7_cat").With("WebFixGameConfig_I", SavedGame.Levels("1,7_cat")).Start();
        play.In(() =>
        {
            AcquirePicHelper.SetFindHideAcquireState("7", AcquireState.InTiming);
            var card = new LevelItemData();
            card.ResetConfig(1, free: true, adUnlock: true, group, new() { levelID = 1, assetName = "7_cat", showingImgName = "cat" });
            Assert.Equal((true, counts), (card.m_AdUnlock, card.OnCountdown));
            card.Unlock();
            Assert.Equal((true, opens), (card.m_Unlock, ConfigurationManager.I.GetWebLevelInfo_FindHideForName("7")!.unlockLevel));
            Assert.False(ConfigurationManager.I.GetWebLevelInfo_FixGameForName("7")!.unlockLevel);
        });
    }
}
