/*
 * Sends the game messages as its host would and checks what they change: props, saved texts,
 * settings and the attribution tokens that go back. Tell empties the host's list, delivers one
 * message, runs a frame and returns the tokens heard since; Watch builds on it for the message
 * that ends a video. Count and Saved read the state before and after. The tests share no state,
 * because each has a game of its own that the constructor brings past its start.
 */
namespace Peekarium.Tests;

public sealed class RouterTests : IDisposable
{
    readonly Play game = Play.Taught();

    public RouterTests()
    {
        // What the start itself raises and reports is dropped here, so that a test meets only the
        // results of its own messages.
        game.Frames(5).TakeErrors();
        game.Host.Heard.Clear();
    }

    public void Dispose() => game.Dispose();

    int Count(int prop) => game.In(() => PropsHelper.GetProp(prop));
    string Saved(string key) => game.In(() => Stage.Now.Store.GetText(key));

    /// <summary>The attribution tokens that followed, without those that every video has.</summary>
    string[] Tell(int key, int state, string? text = null)
    {
        game.Host.Heard.Clear();
        game.Host.Tell(key, state, text);
        game.Frames(1);
        // Keeps the lines of key 1009 with state 0 and cuts off those seven leading characters:
        // "1009 0 adjust_takeoutad" becomes "adjust_takeoutad".
        return [.. game.Host.Heard.Where(static line => line.StartsWith("1009 0 ")).Select(static line => line[7..])];
    }

    /// <summary>
    /// State 1 is a video seen to its end, state 0 one that failed. The doubled braces put the
    /// number into the JSON, as in {"VideoName":2022,"Contexts":["a"]}.
    /// </summary>
    string[] Watch(int video, int state = 1) => Tell(1015, state, $$"""{"VideoName":{{video}},"Contexts":["a"]}""");

    [Theory]
    [InlineData(2001, 43002, 1)]
    [InlineData(2002, 43001, 1)]
    [InlineData(2019, 43002, 1)]
    [InlineData(2062, 43002, 1)]
    [InlineData(2063, 43002, 2)]
    [InlineData(2067, 43002, 5)]
    [InlineData(2069, 43002, 1)]    // its offer is missing
    [InlineData(2072, 43025, 1)]
    [InlineData(2078, 43002, 1)]
    [InlineData(2003, 43002, 0)]    // its window pays
    public void A_watched_video_pays_what_was_offered(int video, int prop, int count)
    {
        // The host's offer has to arrive before the video does. The five that 2067 pays is the
        // itemNum of the second row.
        game.Host.Tell(1057, 0, """{"key":"PriceDiscriminate_Glass","context":"[{\"itemNum\":4},{\"itemNum\":5}]"}""");
        game.Frames(1);
        var before = Count(prop);
        // The failed video comes first and must neither pay nor count, which is why the total
        // below is 1 after two messages.
        Assert.Equal(["Adjust_IncentiveVideo_Failed"], Watch(video, state: 0));
        Assert.Equal(before, Count(prop));
        Assert.Equal(["Adjust_IncentiveVideo_Succeed", "adjust_adtotal"], Watch(video));
        Assert.Equal(before + count, Count(prop));
        Assert.Equal(1, game.In(PlayerDataHelper.GetVideoTotalCount));
    }

    [Fact]
    public void Every_second_video_for_scanners_brings_one()
    {
        var before = Count(PropsHelper.PropID_Scanner);
        // These are gains since the beginning, not per video: the first brings nothing, the second
        // one, the third nothing more, the fourth another.
        foreach (var more in (int[])[0, 1, 1, 2])
        {
            Watch(2022);
            Assert.Equal(before + more, Count(PropsHelper.PropID_Scanner));
        }
    }

    [Fact]
    public void A_window_hears_of_its_own_video_only()
    {
        List<string> ran = [];
        game.In(() =>
        {
            MessageManager.I.RegisterMuseumCall(() => ran.Add("floor"), WindowID.WindowID_UnlockFloor);
            MessageManager.I.RegisterMuseumCall(() => ran.Add("none"), WindowID.WindowID_Menu);
            MessageManager.I.RegistVideoAction(2051, () => ran.Add("first"));
            MessageManager.I.RegisterIncentiveVideoCallBack(() => ran.Add("once"));
        });
        foreach (var video in (int[])[2050, 2051, 2074, 2075]) Watch(video);
        // The list is compared after all four videos, so it also shows that no callback ran twice
        // and that the one for the menu's window didn't run.
        Assert.Equal(["first", "floor", "once"], ran);
    }

    [Fact]
    public void A_product_is_owned_once_however_often_it_comes()
    {
        Assert.Equal(["adjust_takeoutad", "PurchaseCount_1", "PurchaseTotalPrice_2"], Tell(1004, 0, "noads"));
        Assert.Equal("value", Saved("takeout"));
        // The repeated product sends no tokens and isn't counted either: the next product is
        // reported as purchase 2, not 3.
        Assert.Empty(Tell(1004, 0, "noads"));
        Assert.Equal(["inapp_infinite_glass", "PurchaseCount_2", "PurchaseCount_Over2"], Tell(1004, 0, "inapp_infinite_glass").Where(static token => !token.Contains("Price")));
        Assert.Equal("value", Saved("Infinite_Glass"));
    }

    [Fact]
    public void A_code_pays_all_its_gifts_that_can_be_read()
    {
        var (glass, scanner) = (Count(PropsHelper.PropID_Glass), Count(PropsHelper.PropID_Scanner));
        // With state 2 nothing is paid. With state 1 the two rows for 43002 add up to 3 + 2 = 5,
        // the scanner's row gives 1, and the unreadable id and the null are passed over without
        // stopping the rest.
        const string gifts = """[{"id":"43002","num":"3"},{"id":"43002","num":"2"},{"id":"x","num":"9"},{"id":"43025","num":"1"},null]""";
        Tell(1014, 2, gifts);
        Assert.Equal(glass, Count(PropsHelper.PropID_Glass));
        Tell(1014, 1, gifts);
        Assert.Equal((glass + 5, scanner + 1), (Count(PropsHelper.PropID_Glass), Count(PropsHelper.PropID_Scanner)));
    }

    [Fact]
    public void What_cannot_be_read_changes_nothing()
    {
        List<string> errors = [];
        game.Stage.Logged += (kind, text, _) => { if (kind == LogKind.Error) errors.Add(text); };
        // One readable message sets NextLevel to false first. It must outlast the unreadable ones,
        // while Restart, which the message doesn't name, stays true.
        Tell(1018, 0, """{"NextLevel":false}""");
        foreach (var key in (int[])[1014, 1015, 1018, 1037, 1039, 1057, 1200, 1003]) Tell(key, 1, "{ oops");
        Assert.True(errors.Count >= 8);
        game.In(() =>
        {
            Assert.False(MessageManager.I.GetIncentiveVideoButtons().NextLevel);
            Assert.True(MessageManager.I.GetIncentiveVideoButtons().Restart);
            Assert.True(GameCenterController.I.settingState.restore);
        });
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 2)]
    [InlineData(7, 5)]
    public void The_kind_of_player_is_kept(int state, int expected)
    {
        // A kind is stored beforehand so that an unknown state can be seen to leave it alone: 0 is
        // kept as 1, 1 as 2, and 7 leaves the 5.
        game.In(() => Stage.Now.Store.SetInt("Player_Type", 5));
        Tell(1050, state);
        Assert.Equal(expected, game.In(() => Stage.Now.Store.GetInt("Player_Type")));
    }
}
