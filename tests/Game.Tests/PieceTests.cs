namespace Peekarium.Tests;

/// <summary>The pieces that windows are made of.</summary>
public sealed class PieceTests : IDisposable
{
    readonly Play game = Play.Taught();

    public void Dispose() => game.Dispose();

    T Put<T>(Func<T> make) where T : Node
    {
        var piece = game.In(() => UICenterMasterManager.I.GetTargetRoot(UIWindowSite.Top).Add(make()));
        game.Wait(0.5);
        return piece;
    }

    [Fact]
    public void A_video_pays_once_for_each_time_it_was_watched_also_when_its_window_is_gone()
    {
        var paid = 0;
        var offer = Put(() => new VideoOffer("offer", Strings.Free, SystemDefine.AD_MuseumReduceTime, "", () => paid++));
        game.Host.Watches = false;
        game.Tap("offer").Wait(0.6);
        Assert.Equal(0, paid);
        game.Host.Watches = true;
        game.Tap("offer").Wait(0.6);
        Assert.Equal(1, paid);
        game.In(() =>
        {
            offer.Clicked!();
            offer.Destroy();
        });
        game.Wait(0.5);
        Assert.Equal(2, paid);
        game.In(() => MessageFlow.SendMessage(SystemDefine.IncentiveVideo, 1, $$"""{"VideoName":{{SystemDefine.AD_MuseumReduceTime}}}"""));
        Assert.Equal(2, paid);
    }

    [Fact]
    public void A_prop_is_taken_or_the_shop_opens()
    {
        var done = 0;
        game.In(() => PropsHelper.ChangeProp(PropsHelper.PropID_Timer, 1, force: true));
        Put(() => new PropOffer("offer", null, PropsHelper.PropID_Timer, () => done++));
        game.Tap("offer").Wait(0.6);
        Assert.Equal((1, 0), (done, game.In(PropsHelper.GetProp_Timer)));
        game.Tap("offer").Wait(0.6);
        Assert.Equal(1, done);
        Assert.True(game.Shown("UIShopWindow_headline"));
    }

    [Fact]
    public void A_stroke_turns_one_page_and_a_short_one_none()
    {
        var pager = Put(() => new Pager("pager", 1000, 600) { Pages = [new Node("a"), new Node("b"), new Node("c")] });
        foreach (var (by, page) in new[] { (-500, 1), (-100, 1), (-700, 2), (-700, 2), (400, 1) })
        {
            game.Drag(540, 960, 540 + by, 960).Wait(0.5);
            Assert.Equal(page, pager.Current);
        }
    }
}
