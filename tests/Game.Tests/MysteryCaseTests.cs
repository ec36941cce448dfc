namespace Peekarium.Tests;

public class MysteryCaseTests
{
    static Play Board(string banned = "[]")
    {
        var game = new Play();
        game.In(() =>
        {
            foreach (var tutorial in (ReadOnlySpan<int>)[11, 12, 13]) SystemDefine.WriteTutorial(tutorial);
            CheckInUtils.SaveCurrentDay();
            Stage.Now.Store.SetText("BannedListSaveKey", $"{{\"decode\":[],\"marlo\":{banned}}}");
        });
        game.Start().Until("UIMenuWindow").Wait(2);
        game.In(static () =>
        {
            ConfigurationManager.I.props.unlockMarlo = true;
            UIMenuWindow.I!.GotoTargetPanel(MenuPanel.Marlo, true, false);
        });
        return game.Until("HomeItem_1").Wait(0.5);
    }

    static Play Read(Play game) => game.Until("story_dialog/animationObj").Wait(0.5).Tap("story_dialog/animationObj/ok").UntilGone("story_dialog").Wait(2.5);

    static GameConfig Answers(Play game, int id) => game.In(() => new GameConfig(Stage.Now.Resources.Bytes($"{PathConstant.GetGameLvPath(id)}/config")));

    [Fact]
    public void Every_case_is_solved_with_the_finger()
    {
        using var game = Board();
        game.Tap("HomeItem_1");
        foreach (var (place, id) in BuildConfig.ResList.Index())
        {
            Read(game);
            var answers = Answers(game, id).decrypt;
            foreach (var (question, nodes) in answers)
            {
                Assert.Equal(question, game.Text("textObj/dot/number"));
                game.Tap(game.Find(nodes[^1])!).Until("turly_dialog/animationObj").Wait(0.5).Tap("turly_dialog/animationObj/btn").UntilGone("turly_dialog").Wait(4);
            }
            game.Until("over_dialog/animationObj").Wait(0.5);
            Assert.True(game.In(() => PrefsData.IsLevelPass(place)));
            game.Tap("over_dialog/animationObj/btn_next").UntilGone("over_dialog");
        }
        game.UntilGone("GameMain");
        Assert.Equal(BuildConfig.ResList.Count, game.In(PrefsData.GetCurLevel));
    }
}
