/*
 * Follows purchases between the game and a played host: what a delivery grants, what a request
 * contains, and how a week card runs from buying to its end. The constructor lets the start
 * settle, Deliver sends a sku as the host would, and Have reads the three counts that are compared
 * before and after. The week card is played through its window with taps and skipped days.
 */
namespace Peekarium.Tests;

public sealed class PurchaseTests : IDisposable
{
    readonly Play game = Play.Taught();

    // The answers to the start's questions come first.
    public PurchaseTests() => game.Frames(20);
    public void Dispose() => game.Dispose();

    (int Glass, int Timer, int Scanner) Have => game.In(() => (PropsHelper.GetProp_Glass(), PropsHelper.GetProp_Timer(), PropsHelper.GetProp_Scanner()));

    /// <summary>
    /// The delivery uses code 1004, the same one that carries the request of Buy. The frames after
    /// it let the message be handled before the counts are read.
    /// </summary>
    void Deliver(string sku)
    {
        game.Host.Tell(1004, 0, sku);
        game.Frames(2);
    }

    // No window of the shop is open. The first pack of one prop is doubled; everything else leaves the bonus for later.
    [Theory]
    [InlineData("inapp_find_1", 5, 0, 0)]
    [InlineData("inapp_find_3", 10, 0, 0)]
    [InlineData("inapp_find_2_2", 20, 0, 0)]
    [InlineData("inapp_find_4", 50, 0, 0)]
    [InlineData("inapp_time_1", 0, 5, 0)]
    [InlineData("inapp_time_3", 0, 10, 0)]
    [InlineData("inapp_time_2_2", 0, 20, 0)]
    [InlineData("inapp_time_4", 0, 50, 0)]
    [InlineData("inapp_scanner_10", 0, 0, 10)]
    [InlineData("inapp_scanner_20", 0, 0, 20)]
    [InlineData("inapp_scanner_50", 0, 0, 50)]
    [InlineData("inapp_sale", 30, 10, 0, "takeout")]
    [InlineData("inapp_gift_once", 5, 5, 0, "newwelfare")]
    [InlineData("inapp_gift_time", 10, 0, 0, "")]
    [InlineData("noads", 0, 0, 0, "takeout")]
    [InlineData("vip", 0, 0, 0, "vip")]
    [InlineData("inapp_infinite_glass", 0, 0, 0, "Infinite_Glass", "takeout", "inapp_infinite_glass")]
    [InlineData("inapp_infinite_glass_only", 0, 0, 0, "Infinite_Glass", "inapp_infinite_glass_only")]
    [InlineData("inapp_weekly_1", 0, 0, 0, "WeekCard_Key")]
    public void Each_delivery_is_granted_once(string sku, int glass, int timer, int scanner, params string[] lasts)
    {
        // A row without keys is a pack of one prop. The row with one empty key is not, though it
        // has no key to look up.
        var pack = lasts.Length == 0;
        // Each sku is delivered twice. inapp_find_1 brings 5 * 2 = 10 and then 5; a row with keys
        // brings its plain amounts both times.
        foreach (var times in (int[])[pack ? 2 : 1, 1])
        {
            var before = Have;
            Deliver(sku);
            Assert.Equal((before.Glass + glass * times, before.Timer + timer * times, before.Scanner + scanner * times), Have);
            // Only packs use up the first purchase: the key is there after their first delivery,
            // and is still missing after two deliveries of anything else.
            Assert.Equal(pack, game.In(() => Stage.Now.Store.Has("firstPurchase")));
        }
        Assert.All(lasts, key => Assert.True(key.Length == 0 || game.In(() => Stage.Now.Store.Has(key)), key));
    }

    [Fact]
    public void A_request_says_what_is_bought_and_what_is_there()
    {
        game.Host.Buys = false;
        game.In(() =>
        {
            PropsHelper.SetProp(PropsHelper.PropID_Glass, 3);
            PropsHelper.SetProp(PropsHelper.PropID_Timer, 0);
            PurchaseManager.Buy("inapp_sale", new() { channel = 1, stage_type = 2 });
        });
        // The three product lists run in the same order: 43002 is bought 30 times with 3 owned
        // before. The text is compared whole, so field order, spelling and written nulls all
        // count.
        Assert.Equal("""1004 0 {"order_id":"inapp_sale","stage_type":2,"stage":0,"stage_sub":0,"channel":1,"currency_ype":null,"pay_amount":null,"price":null,"product_id":"43002,43001,100001","product_num":"30,10,1","num_before":"3,0,0"}""",
            game.Host.Heard[^1]);
    }

    [Fact]
    public void A_week_card_brings_magnifiers_on_seven_days()
    {
        game.Open(WindowID_WeekCardWindow).Wait(0.7).Tap("m_PurchaseBuyBtn").Wait(0.3);
        // Days 0 to 6 bring 5 magnifiers each, 35 in all; the eighth brings none.
        for (var day = 0; day < 8; day++)
        {
            var before = Have.Glass;
            game.Tap("m_PurchaseGetBtn").Wait(0.5);
            Assert.Equal(before + (day < 7 ? 5 : 0), Have.Glass);
            // The reward is tapped away and the button pressed again on the same day, which must
            // not open a second reward.
            if (day < 7) game.Tap(540, 1600).UntilGone("UIAcquireItemWindow").Tap("m_PurchaseGetBtn").Frames(5);
            Assert.False(game.Shown("UIAcquireItemWindow"));
            game.Tap("m_CloseBtn").UntilGone("UIWeekCardWindow").Skip(TimeSpan.FromDays(1));
            game.Open(WindowID_WeekCardWindow).Wait(0.7);
        }
        // The host agrees that it is over; then it is bought again elsewhere.
        game.Host.Tell(1052, 1);
        // The open window follows the host: 1052 with state 1 brings the buy button back, and 1053
        // with state 0 makes the card claimable again.
        Assert.True(game.Frames(3).Shown("m_PurchaseBuyBtn"));
        game.Host.Tell(1053, 0);
        game.Frames(3).Tap("m_PurchaseGetBtn").Until("UIAcquireItemWindow");
    }
}
