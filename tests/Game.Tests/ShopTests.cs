/*
 * Fetches things in the shop by watching videos and checks the balance, the labels and what the
 * host hears. The tests tap the free buttons of the shop window and compare the counts from Have
 * before and after. The waits matter, since rewards, labels and the shop's look for a video come
 * with time.
 */
namespace Peekarium.Tests;

public sealed class ShopTests
{
    readonly Play game = Play.Taught();

    int Have(int prop) => game.In(() => PropsHelper.GetProp(prop));

    [Fact]
    public void Whoever_has_fetched_magnifiers_for_a_tip_reads_it_when_he_leaves_the_shop()
    {
        // Taking away the whole balance leaves 0, so the tip can't be paid for yet.
        game.In(() => PropsHelper.ChangeProp_Glass(-PropsHelper.GetProp_Glass()));
        game.Open(WindowID_SeventhMode, new LevelContextData(1, 3, "03_baker", restart: false, nextBtnAction: null, modeType: 0)).Wait(5);
        game.Tap("ShowingItem_Decode").Wait(0.5).Tap("Tips/getBtn").Until("UIShopWindow_headline").Wait(0.7);
        for (var i = 0; i < 2; i++) game.Tap("glass/free").Until("UIAcquireItemWindow").Wait(1).Tap(540, 1600).UntilGone("UIAcquireItemWindow");
        game.Wait(1).Tap("UIShopWindow_headline/Container/close").UntilGone("UIShopWindow_headline").Wait(0.5);
        // From 0, two rounds at the free button and the price of the tip leave 1.
        Assert.Equal(1, Have(PropsHelper.PropID_Glass));
        Assert.StartsWith("The bowl wants three things", game.Text("Tips/Text"));
    }

    [Fact]
    public void A_scanner_takes_two_videos()
    {
        var before = Have(PropsHelper.PropID_Scanner);
        game.Open(WindowID_Shop_headline).Wait(0.7);
        Assert.Equal("0/2", game.Text("m_Scanner/free/Text"));
        game.Tap("m_Scanner/free").Wait(0.6);
        Assert.Equal("1/2", game.Text("m_Scanner/free/Text"));
        Assert.Equal(before, Have(PropsHelper.PropID_Scanner));
        game.Tap("m_Scanner/free").Wait(0.6);
        Assert.Equal(before + 1, Have(PropsHelper.PropID_Scanner));
    }

    [Fact]
    public void The_shop_notices_when_a_video_has_come()
    {
        game.Host.VideoReady = false;
        game.Open(WindowID_Shop_headline).Wait(3.5);
        game.Host.VideoReady = true;
        int Offered() => game.Host.Heard.Count(static line => line.Contains("\"timer\""));
        var before = Offered();
        Assert.Equal(before, game.Wait(2).In(Offered));
        // No offer comes in the first two seconds, and exactly one in the six after them.
        Assert.Equal(before + 1, game.Wait(6).In(Offered));
    }
}
