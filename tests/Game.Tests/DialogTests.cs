namespace Peekarium.Tests;

public sealed class DialogTests
{
    readonly Play game = Play.Taught();

    static UICenterMasterManager Windows => UICenterMasterManager.I;

    [Theory]
    [InlineData("confirm", "yes")]
    [InlineData("cancel", "no")]
    [InlineData("close", "no")]
    public void A_question_hears_its_answer_and_goes(string button, string expected)
    {
        var answer = "";
        game.Open(WindowID_Confirm, new ConfirmContextData(() => answer += "no", () => answer += "yes", "Leave?")).Wait(0.7);
        game.Tap("UIConfirmWindow/Container/" + button).UntilGone("UIConfirmWindow", 1);
        Assert.Equal(expected, answer);
    }

    [Fact]
    public void A_tooltip_begins_anew_with_new_words_and_goes_by_itself()
    {
        game.Open(WindowID_Tooltip, new TooltipContextData("one", duration: 1)).Wait(0.9);
        game.Open(WindowID_Tooltip, new TooltipContextData("two", type: 1, duration: 1)).Wait(0.9);
        Assert.Equal("two", game.Text("Tip_1/Text"));
        Assert.False(game.Shown("Tip_0"));
        game.UntilGone("UITooltipWindow", 0.2);
        game.Open(WindowID_Tooltip, new TooltipContextData("short", duration: 0.1f)).UntilGone("UITooltipWindow", 0.35);
    }

    [Fact]
    public void A_message_that_is_being_read_stays_and_may_lead_to_the_next()
    {
        game.In(() => Windows.ShowMessageBox("first", "Go on", () =>
        {
            Windows.CloseMessageBox();
            Windows.ShowMessageBox("third");
        }));
        game.In(() => Windows.ShowMessageBox("second"));
        game.Wait(0.5);
        Assert.Equal("first", game.Text("UIMessageBoxWindow/Container/message"));
        game.Tap("middleButton").Wait(0.5);
        Assert.Equal("third", game.Text("UIMessageBoxWindow/Container/message"));
        game.Tap("closeButton").UntilGone("UIMessageBoxWindow", 1);
    }

    [Fact]
    public void Gifts_are_handed_over_once_however_many_come()
    {
        int Have(int prop) => game.In(() => PropsHelper.GetProp(prop));
        var before = Have(PropsHelper.PropID_Glass);
        GiftWindowContextData Gifts(int count)
        {
            var gifts = new GiftWindowContextData();
            for (var i = 0; i < count; i++) gifts.AddItems(PropsHelper.PropID_Glass, 2);
            return gifts;
        }

        game.Open(WindowID_GiftWindow, Gifts(3)).Wait(1);
        Assert.True(game.Shown("Line0/Item2"));
        Assert.False(game.Shown("Line0/Item3"));
        var more = Gifts(9);
        more.AddItems(PropsHelper.PropID_MuseumCoin, 5);
        var coins = game.In(() => PropsHelper.GetProp_MuseumCoin());
        game.Open(WindowID_GiftWindow, more);
        Assert.Equal(coins + new BigNum(5), game.In(() => PropsHelper.GetProp_MuseumCoin()));
        Assert.Equal(before + 24, Have(PropsHelper.PropID_Glass));
        Assert.True(game.Shown("Line1/Item9"));
        game.Tap("ConfirmBtn").UntilGone("UIGiftWindow", 1);
        Assert.Equal(before + 24, Have(PropsHelper.PropID_Glass));
    }

    [Fact]
    public void The_chosen_language_is_there_at_once_and_after_a_restart()
    {
        var files = new MemoryFiles();
        var first = Play.Taught(new() { Files = files }).Open(WindowID_SelectLang).Wait(0.7).Tap("scroll/German").Frames(2);
        Assert.Equal("Sprache", first.Text("Container/titleImg/Text"));
        var second = Play.Taught(new() { Files = files });
        Assert.Equal(SystemLanguageExtend.German, second.In(() => I18n.Instance.CurrentLanguageExtend));
    }
}
