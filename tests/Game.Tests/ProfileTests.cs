namespace Peekarium.Tests;

public sealed class ProfileTests
{
    readonly Play game = Play.Taught();

    static Props Props => ConfigurationManager.I.props;

    [Fact]
    public void Stars_bring_a_portrait_that_the_player_can_wear()
    {
        game.In(static () => Props.pvpStarCount = 12);
        game.Until("DecodeItem_1").Wait(1).Tap("m_PersonalBtn").Until("UIPersonalWindow").Wait(1);
        Assert.Equal("10/10 12/20", $"{game.Text("AchievementItem_1/offer/m_UnAcquireStarText/Text")} {game.Text("AchievementItem_2/offer/m_UnAcquireStarText/Text")}");
        var collect = game.Get("AchievementItem_1/offer/m_AcqureButton");
        game.Tap(collect).Tap(collect).Wait(2).Until("UIAcquireHeadWindow", 0.1).Tap(540, 1700).UntilGone("UIAcquireHeadWindow");
        Assert.True(game.Shown("AchievementItem_1/granted"));
        Assert.False(game.Shown("m_PersonalRedDot"));

        game.Tap("m_HeadImage/change").Until("UIHeadSettingWindow").Wait(1);
        game.Tap("HeadSettingItem_11").Tap("m_ConfirmButton");
        Assert.True(game.Shown("UIHeadSettingWindow"));
        game.Tap("HeadSettingItem_10").Tap("m_ConfirmButton").UntilGone("UIHeadSettingWindow");
        Assert.Equal(10, game.In(static () => Props.currentHeadIndex));
        Assert.Same(game.In(static () => SpriteManager.I.GetHead(10)), ((Image)game.Get("m_HeadImg")).Sprite);
        Assert.Equal(1, game.Get("UIPersonalWindow/m_ContainerRect").Alpha);
    }

    // A player may press the button before the input method is done.
    [Theory, InlineData(true), InlineData(false)]
    public void A_name_is_written_by_an_input_method(bool done)
    {
        game.Open(WindowID_Personal).Wait(1).Tap("m_RenameBtn").Until("UIRenameWindow").Wait(1);
        game.Press(Key.SelectAll);
        foreach (var word in (string[])["n", "ni", "nihao", "你好"]) game.Stage.Pointers.Compose(word);
        game.Frames(2);
        Assert.Equal("你好", game.Text("m_InputField/Text Area/Text"));
        if (done)
        {
            game.Stage.Pointers.Compose("");
            game.Stage.Pointers.Type("你好");
        }
        game.Frames(2).Tap("m_ConfirmBtn").UntilGone("UIRenameWindow");
        Assert.Equal("你好 你好 你好", $"{game.In(static () => Props.currentName)} {game.Text("UIPersonalWindow/m_ContainerRect/m_PersonalPanel/card/paper/m_NameText")} {game.Text("MenuTopContent/m_NameText")}");
    }

    [Theory]
    [InlineData("", 1, null)]
    [InlineData("A  ", 1, null)]
    [InlineData("an idiot", 1, null)]
    [InlineData("an id iot", 1, "an id iot")]
    [InlineData(" Bo ", 1, " Bo ")]
    [InlineData("Bo", 0, null)]
    public void A_name_is_taken_when_the_game_and_its_host_agree(string name, int answer, string? taken)
    {
        game.Host.Answers[SystemDefine.CheckDirtyWord] = new() { state = answer };
        game.Open(WindowID_Rename).Wait(1);
        game.In(() => ((TextInput)game.Get("m_InputField")).Text = name);
        var before = game.In(static () => Props.currentName);
        game.Tap("m_ConfirmBtn").Wait(1);
        Assert.Equal(taken ?? before, game.In(static () => Props.currentName));
        Assert.Equal(taken is null, game.Shown("UIRenameWindow"));
        if (taken is null) Assert.Equal("", ((TextInput)game.Get("m_InputField")).Text);
    }

    [Fact]
    public void Banned_words_are_found_and_masked()
    {
        var words = new DirtyWordsImpl1(new HashSet<string> { "ab", "abcd", "x", "" });
        foreach (var (text, min, max) in ((string, string, string)[])[("-abcd-", "-*cd-", "-*-"), ("abc-", "*c-", "*-"), ("x", "x", "x"), ("AB", "AB", "AB"), ("a", "a", "a")])
            Assert.Equal((min, max), (words.Replace(text, DirtyWordsMatchMode.Min), words.Replace(text, DirtyWordsMatchMode.Max)));
        Assert.Equal((true, false, false), (words.Contains("a *-\u3000b", DirtyWordsMatchMode.Min, true), words.Contains("a b", DirtyWordsMatchMode.Min, false), words.Contains(" *-", DirtyWordsMatchMode.Min, true)));
        Assert.Null(words.Replace("", DirtyWordsMatchMode.Min));
    }
}
