namespace Peekarium.Tests;

/// <summary>The windows that end a level: won, or skipped.</summary>
public sealed class LevelEndTests : IDisposable
{
    readonly Play game = Play.Taught();
    string did = "";

    public LevelEndTests() => game.In(() =>
    {
        SystemDefine.CurrentGameType = 1;
        UnlockModeUtils.CheckAllGameModeUnlockState(null, false, null);
    });

    public void Dispose() => game.Dispose();

    Play Win(int stars, int before, int nextLevel = 2) => game.Open(WindowID_GameSuccessB, new GameSuccessContextData(stars, before, new()
    {
        NextAction = () => did += "next ",
        MenuAction = () => did += "menu ",
        MuseumAction = () => did += "museum ",
        CloseAction = () => did += "close ",
        nextLevelID = nextLevel,
    }, "", null, null, 0, 0, ZQ_AREA_ID.Decode));

    // So many stars in all, three a level.
    void Own(int stars) => game.In(() =>
    {
        foreach (var level in ConfigurationManager.I.levelInfos_decode.infos)
        {
            level.starCount = Math.Min(stars, 3);
            stars -= level.starCount;
        }
    });

    [Fact]
    public void New_stars_fill_the_player_s_level_and_open_the_next_one()
    {
        Own(11);
        Win(3, before: 0).Wait(0.7);
        Assert.Equal(("Lv.1", "8/10"), (game.Text("level/title"), game.Text("level/process/Text")));
        Assert.Contains("call 251658248", game.Host.Heard);
        game.Until("level/up");
        Assert.Equal("Level up!", game.Text("level/up"));
        game.Wait(2);
        Assert.Equal(("Lv.2", "11/20"), (game.Text("level/title"), game.Text("level/process/Text")));
    }

    [Theory]
    [InlineData("next", "next ", true), InlineData("Enter", "next ", true), InlineData("museum", "museum ", false)]
    public void Whoever_goes_on_while_the_stars_land_is_told_of_the_museum_where_he_arrives(string button, string action, bool told)
    {
        Own(9);
        game.Wait(2).In(static () => ConfigurationManager.I.levelInfos_decode.infos.Take(3).ToList().ForEach(static level => level.passLevel = true));
        Win(3, before: 0).Wait(2.5);
        for (var press = 0; press < 2; press++) _ = button == "Enter" ? game.Press(Key.Enter) : game.Tap("frame/" + button);
        game.UntilGone("UIGameSuccessBWindow", 1).Wait(1);
        Assert.Equal((action, false), (did, game.Shown("UIUnlockModeWindow")));
        game.In(() =>
        {
            Assert.True(GameCenterController.I.CanPopWindow);
            GameCenterController.I.ReturnToMenuWindow();
            if (!told) UIMenuWindow.I!.GotoTargetPanel(MenuPanel.Museum, true, false);
        });
        Assert.Equal(told, game.Wait(2).Shown("UIUnlockModeWindow"));
    }

    [Fact]
    public void News_that_waited_until_a_festival_lead_to_what_is_new()
    {
        game.Collected().Wait(2).In(static () =>
        {
            foreach (var level in ConfigurationManager.I.levelInfos_decode.infos.Take(7)) level.passLevel = level.unlockLevel = true;
            UnlockModeUtils.CheckAllGameModeUnlockState(null, false, null);
            UnlockModeUtils.Know(ZQ_AREA_ID.Art);
        });
        game.Open(WindowID_FestivalChapter).Open(WindowID_SeventhMode, new LevelContextData(0, 1, "73_reindeer", true, null, FestivalHelper.Christmas)).Until("UISeventhModeWindow").Wait(5);
        game.Solve(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "levels/decode/73/solve.txt"))).Until("UIUnlockModeWindow").Wait(1).Tap("Container/go").Until("MarloRect");
        Assert.False(game.In(static () => UnlockModeUtils.HasNews), "He has found the festivals himself.");
    }

    [Fact]
    public void The_back_key_leaves_a_won_level_alone_also_after_a_reward_over_it()
    {
        Win(1, before: 1).Wait(0.7).In(() => PropsHelper.AcquireProp(2));
        game.Wait(1).Tap(540, 1500).UntilGone("UIAcquireItemWindow").Press(Key.Back).Wait(1);
        Assert.True(game.Shown("UIGameSuccessBWindow"));
    }

    [Theory]
    [InlineData("menu", "menu ", true)]
    [InlineData("close", "close ", true)]
    [InlineData("museum", "", false)]
    public void Other_buttons_lead_elsewhere(string button, string action, bool leaves)
    {
        Win(1, before: 1).Wait(0.7).Tap("frame/" + button).Wait(0.6);
        Assert.Equal((action, !leaves), (did, game.Shown("UIGameSuccessBWindow")));
    }

    [Theory]
    [InlineData("unlockByVideo", 1, 1)]
    [InlineData("unlockByProp", 1, 0)]
    [InlineData("unlockByProp", 0, 0)]
    public void A_level_of_the_third_chapter_can_be_opened_early(string button, int glasses, int left)
    {
        game.In(() => PropsHelper.ChangeProp_Glass(glasses, force: true));
        var level = game.In(static () => ConfigurationManager.I.decodeConfig[2].levels[0]);
        Win(1, before: 1, level.levelID).Wait(0.7);
        Assert.False(game.Shown("frame/next"));
        game.Tap("frame/" + button).Wait(1);
        var opened = button == "unlockByVideo" || glasses > 0;
        Assert.Equal((opened, opened ? "next " : "", left), game.In(() =>
            (ConfigurationManager.I.GetWebLevelInfo_DecodeForName(level.assetName)!.unlockLevel, did, PropsHelper.GetProp_Glass())));
    }

    [Fact]
    public void A_video_opens_the_next_level_also_when_the_player_has_gone()
    {
        var level = game.In(static () => ConfigurationManager.I.decodeConfig[2].levels[0]);
        game.Host.EndsVideos = false;
        Win(1, before: 1, level.levelID).Wait(0.7).Tap("frame/unlockByVideo").Wait(0.5).Tap("frame/menu").UntilGone("UIGameSuccessBWindow").In(game.Host.EndVideo);
        Assert.Equal((true, "menu "), game.Wait(0.1).In(() => (ConfigurationManager.I.GetWebLevelInfo_DecodeForName(level.assetName)!.unlockLevel, did)));
    }

    [Fact]
    public void A_free_picture_that_is_ready_needs_no_video()
    {
        var level = game.In(static () => ConfigurationManager.I.decodeConfig[2].levels[0]);
        game.In(() => AcquirePicHelper.SetDecodeAcquireState(level.assetName, AcquireState.TimeComplete));
        Win(1, before: 1, level.levelID).Wait(0.7).Tap("frame/next").Wait(1);
        Assert.Equal(("next ", AcquireState.Acquired), (did, game.In(() => AcquirePicHelper.GetDecodeAcquireState(level.assetName))));
    }

    [Theory, InlineData("frame/unlockByProp"), InlineData("glass/getProp")]
    public void Whoever_needs_magnifiers_finds_the_shop_in_front(string button)
    {
        game.In(() => PropsHelper.ChangeProp_Glass(0, force: true));
        var level = game.In(static () => ConfigurationManager.I.decodeConfig[2].levels[0]);
        Win(1, before: 1, level.levelID).Wait(0.7).Tap(button).Until("UIShopWindow_headline").Wait(1);
        game.Tap("UIShopWindow_headline/Container/close").UntilGone("UIShopWindow_headline");
        Assert.True(game.Shown("UIGameSuccessBWindow"));
    }

    [Theory]
    [InlineData("adUnlock", 1, "skipped 1", 1)]
    [InlineData("glassUnlock", 1, "skipped 2", 0)]
    [InlineData("glassUnlock", 0, "", 0)]
    [InlineData("close", 1, "closed", 1)]
    [InlineData("back", 1, "closed", 1)]
    public void A_level_is_skipped_by_a_video_or_a_magnifier(string button, int glasses, string expected, int left)
    {
        game.In(() => PropsHelper.ChangeProp_Glass(glasses, force: true));
        game.Open(WindowID_SkipLevel, new SkipLevelContextData(4, new(), how => did += $"skipped {how}", () => did += "closed", ZQ_AREA_ID.Decode)).Wait(0.7);
        if (button == "back") game.Press(Key.Back);
        else game.Tap("UISkipLevelWindow/Container/" + button);
        game.Wait(1);
        Assert.Equal((expected, expected == "", left), (did, game.Shown("UISkipLevelWindow"), game.In(PropsHelper.GetProp_Glass)));
    }

    [Theory]
    [InlineData("glassUnlock", "skipped 2")]
    [InlineData("close", "closed skipped 1")]
    public void A_video_that_ends_late_skips_a_level_that_was_not_skipped_yet(string button, string expected)
    {
        game.Host.EndsVideos = false;
        game.Open(WindowID_SkipLevel, new SkipLevelContextData(4, new(), how => did += $"skipped {how}", () => did += "closed ", ZQ_AREA_ID.Decode)).Wait(0.7);
        game.Tap("UISkipLevelWindow/Container/adUnlock").Tap("UISkipLevelWindow/Container/" + button).UntilGone("UISkipLevelWindow").In(game.Host.EndVideo);
        game.Wait(0.1);
        Assert.Equal(expected, did);
    }

    [Fact]
    public void A_video_for_something_else_skips_nothing()
    {
        game.Open(WindowID_SkipLevel, new SkipLevelContextData(4, new(), how => did += how, null, ZQ_AREA_ID.Decode)).Wait(0.7);
        game.Host.Tell(SystemDefine.IncentiveVideo, 1, """{"VideoName":2015}""");
        game.Host.Tell(SystemDefine.IncentiveVideo, 0, """{"VideoName":2016}""");
        game.Wait(1);
        Assert.Equal(("", true), (did, game.Shown("UISkipLevelWindow")));
    }
}
