/*
 * Checks rules that hold for the whole game: the pause between clicks, what is reported to the
 * host, the distance between ads, what happens without a video, and weighted chance. Game code
 * runs inside game.In, Skip moves the clock, and Frames lets the game run on. The host's Heard
 * list shows what it was told, so tests that compare it by place empty it first.
 */
namespace Peekarium.Tests;

public sealed class RootTests
{
    readonly Play game = Play.Taught();

    static GameCenterController Root => GameCenterController.I;

    [Fact]
    public void A_click_counts_every_300_milliseconds()
    {
        // Asking also takes the click: a yes starts the 300 milliseconds, a no at 299 doesn't
        // start them anew, and a clock set back by an hour doesn't lock the button.
        bool Click() => game.In(() => Root.CanClickBtn);
        Assert.True(Click());
        game.Skip(TimeSpan.FromMilliseconds(299));
        Assert.False(Click());
        game.Skip(TimeSpan.FromMilliseconds(1));
        Assert.True(Click());
        game.Skip(TimeSpan.FromHours(-1));
        Assert.True(Click());
    }

    [Fact]
    public void The_host_hears_of_errors_only()
    {
        game.Host.Heard.Clear();
        game.In(() =>
        {
            Stage.Now.Log(LogKind.Warning, "a warning", "1");
            Stage.Now.Log(LogKind.Error, "GLSL link error: x", "2");
            Stage.Now.Log(LogKind.Exception, "a fault", "3");
            Stage.Now.Log(LogKind.Error, "an error without a stack");
        });
        game.TakeErrors();
        // The exception is the first to arrive, so neither the warning nor the GLSL error went
        // out. The error logged without a stack gets the caller's, which holds this method's name.
        Assert.Equal("1021 0 3", game.Host.Heard[0]);
        Assert.Contains(nameof(The_host_hears_of_errors_only), game.Host.Heard[1]);
    }

    [Fact]
    public void Ads_in_windows_keep_their_distance()
    {
        bool Show() => game.In(() => Root.ShowTypeNativeAd(NativeADType.GoalWindow, 100));
        game.In(() => Stage.Now.Store.SetText("GoalWindow", "no number"));
        game.Host.Tell(1057, 0, """{"key":"NativeADOnlineParams","context":"{\"goalWindow\":null}"}""");
        game.Frames(1);
        Assert.False(Show());   // The host has no place for one.
        game.In(static () => Deployment.Set("NativeADID_2", "place"));
        Assert.True(Show());
        // A refusal doesn't count as a showing: the no at 29 seconds leaves the next ad due at 30.
        game.Skip(TimeSpan.FromSeconds(29));
        Assert.False(Show());
        game.Skip(TimeSpan.FromSeconds(1));
        Assert.True(Show());
    }

    [Fact]
    public void Without_a_video_the_player_is_told()
    {
        game.Host.VideoReady = false;
        game.Host.Heard.Clear();
        Assert.False(game.In(() => GameUtility.SendADMessageButtonClick(SystemDefine.AD_ShopGlass, "a")));
        Assert.True(game.Frames(1).Shown("UITooltipWindow"));
        Assert.Equal(["1009 0 Adjust_IncentiveVideo_Click", "1009 0 Adjust_IncentiveVideo_Failed", "1065 0"], game.Host.Heard);
    }

    [Fact]
    public void Chance_follows_the_weights() => game.In(() =>
    {
        for (var i = 0; i < 50; i++)
        {
            Assert.Equal(1, GameUtility.GetIndexByWeight([0, 5, 0]));
            // The second list leaves only index 2, though index 1 has the greatest weight.
            Assert.Equal(2, GameUtility.GetIndexByWeight([3, 5, 1], [0, 0, 1]));
            // Three out of three must give each index once, in whatever order, hence the sorting.
            Assert.Equal([0, 1, 2], GameUtility.GetRandomRangeIndex(0, 3, 3)!.Order());
        }
        Assert.Equal(-1, GameUtility.GetIndexByWeight([]));
        Assert.Null(GameUtility.GetRandomRangeIndex(0, 2, 3));
    });
}
