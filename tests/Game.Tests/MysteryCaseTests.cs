using System.Text;

namespace Peekarium.Tests;

public class MysteryCaseTests
{
    /// <summary>The board with all cases.</summary>
    static Play Board()
    {
        var game = new Play();
        game.In(static () =>
        {
            foreach (var tutorial in (ReadOnlySpan<int>)[Lesson.Menu, Lesson.FirstRiddleWhole, Lesson.SecondRiddle]) SystemDefine.WriteTutorial(tutorial);
            CheckInUtils.SaveCurrentDay();
            Stage.Now.Store.SetText("BannedListSaveKey", """{"decode":[],"marlo":[]}""");
        });
        game.Start().Until("UIMenuWindow").Wait(2);
        game.In(static () =>
        {
            ConfigurationManager.I.props.unlockMarlo = true;
            UIMenuWindow.I!.GotoTargetPanel(MenuPanel.Marlo, true, false);
        });
        return game.Until("HomeItem_1").Wait(0.5);
    }

    /// <summary>The first question of the first case, for somebody who needs no guide.</summary>
    static Play Question()
    {
        var game = Board();
        game.In(static () => PrefsData.UpShowClickGuideState(false));
        return Read(game.Tap("HomeItem_1"));
    }

    static Play Read(Play game) => Press(game, "story_dialog", "ok").Wait(2.5);
    static Play Press(Play game, string dialog, string button) => game.Until($"{dialog}/animationObj").Wait(0.5).Tap($"{dialog}/animationObj/{button}").UntilGone(dialog);
    static Play Miss(Play game) => Press(game.Tap("MarloGame/content"), "fail_dialog", "btn_continue");

    /// <summary>All questions.</summary>
    static Play Solve(Play game, int id)
    {
        var answers = game.In(() => new GameConfig(Stage.Now.Resources.Bytes($"{PathConstant.GetGameLvPath(id)}/config"))).decrypt;
        foreach (var (question, nodes) in answers)
        {
            Assert.Equal(question, game.Text("textObj/dot/number"));
            Press(game.Tap(game.Get(nodes[^1])), "turly_dialog", "btn").Wait(4);
        }
        return game.Until("over_dialog");
    }

    static int Hearts(Play game) => game.In(PrefsData.GetGlobalHeart);

    [Fact]
    public void Every_case_is_solved_with_the_finger()
    {
        using var game = Board();
        game.Tap("HomeItem_1");
        foreach (var (place, id) in BuildConfig.ResList.Index())
        {
            Solve(Read(game), id);
            Assert.True(game.In(() => PrefsData.IsLevelPass(place)));
            Press(game, "over_dialog", "btn_next");
        }
        game.UntilGone("GameMain").Until($"HomeItem_{BuildConfig.ResList.Count}");
        Assert.Equal(BuildConfig.ResList.Count, game.In(PrefsData.GetCurLevel));
    }

    [Fact]
    public void Who_presses_twice_for_a_tip_can_read_it()
    {
        using var game = Question();
        game.In(static () => PropsHelper.ChangeProp_Glass(1, force: true));
        game.Tap("light").Wait(0.1).Tap("light").Wait(1);
        Assert.True(game.Shown("tip_dialog"));
    }

    [Fact]
    public void Lost_hearts_come_back_with_time_or_for_a_video()
    {
        using var game = Question();
        Miss(game);
        Assert.Equal("01:59", game.Wait(0.5).Text("timeText"));
        Miss(Miss(game)).Until("get_love_dialog").Wait(0.5).Press(Key.Back).UntilGone("get_love_dialog");
        Assert.Equal(0, Hearts(game));

        // Without hearts nothing is judged.
        game.Tap("n_feather").Until("get_love_dialog").Wait(0.5).Press(Key.Back).UntilGone("get_love_dialog").Wait(120);
        Assert.Equal(1, Hearts(game));
        game.Skip(TimeSpan.FromMinutes(3)).In(static () => Stage.Now.Publish(new FocusChanged(true)));
        Assert.Equal(2, Hearts(game));
        game.Skip(TimeSpan.FromMinutes(-30)).In(static () => Stage.Now.Publish(new FocusChanged(true)));
        Assert.Equal(0, Hearts(game));

        // What was watched for counts, also when its dialog is gone by then.
        game.Tap("MarloGame/content").Until("get_love_dialog").Wait(0.5);
        game.In(() =>
        {
            ((Button)game.Get("get_love_dialog/animationObj/btn")).Click();
            game.Get("get_love_dialog").Destroy();
        });
        game.Wait(0.5);
        Assert.Equal(3, Hearts(game));
        Assert.False(game.Shown("timeText"));

        // The computer slept in the middle of a case.
        Miss(Miss(game)).Skip(TimeSpan.FromMinutes(10)).Wait(1);
        Assert.Equal(3, Hearts(game));
    }

    [Fact]
    public void What_was_interrupted_leaves_no_trace_in_what_follows()
    {
        using var game = Question();
        Press(game.Tap("n_feather"), "turly_dialog", "btn").Wait(4);
        Assert.Equal("2", game.Text("textObj/dot/number"));
        // A wrong answer is being judged when the case begins anew.
        game.Tap("MarloGame/content").Wait(0.1).Tap("topToolObj/back").Until("UIPauseWindow").Wait(1).Tap("UIPauseWindow/Container/restart").UntilGone("UIPauseWindow");
        Read(game);
        Assert.Equal((3, "1"), (Hearts(game), game.Text("textObj/dot/number")));
        Assert.False(game.Shown("fail_dialog"));

        // The player has left before the menu was cleared away: it stays.
        game.Press(Key.Back).Until("UIPauseWindow").Wait(1).Tap("UIPauseWindow/Container/back").UntilGone("GameMain").Until("BottomContainer").Wait(1);
        game.Tap("HomeItem_1").Until("openAnimation").Press(Key.Back).Until("UIPauseWindow").Wait(0.7).Tap("UIPauseWindow/Container/back").UntilGone("GameMain").Wait(3);
        Assert.True(game.Shown("HomeItem_1") && game.Shown("BottomContainer"));
        game.Press(Key.Back).Until("UIConfirmWindow");
    }

    [Fact]
    public void The_back_key_never_leaves_the_game_from_a_case()
    {
        using var game = Question();
        game.Press(Key.Back).Wait(1).Press(Key.Back).Wait(0.1).Press(Key.Back).Wait(1);
        Assert.True(game.Shown("GameMain") && !game.Shown("UIConfirmWindow"));
        game.Press(Key.Back).Until("UIPauseWindow").Wait(1).Tap("UIPauseWindow/Container/back").UntilGone("GameMain").Wait(1);
        game.Tap("HomeItem_1").Press(Key.Back).Wait(1);
        Assert.True(game.Shown("UIPauseWindow") && !game.Shown("UIConfirmWindow"));
    }

    [Fact]
    public void The_gift_for_a_case_waits_to_be_asked_for_and_goes_with_its_window()
    {
        using var game = Question();
        Solve(game, BuildConfig.ResList[0]).Wait(0.5).Tap("over_dialog/animationObj/gift").Until("UIPackageWindow").Wait(2.5).Tap("giveupBtn").UntilGone("UIPackageWindow");
        Assert.False(game.Shown("over_dialog/animationObj/gift"));

        Read(Press(game, "over_dialog", "btn_next"));
        Solve(game, BuildConfig.ResList[1]).Wait(0.5).Tap("over_dialog/animationObj/btn_next").Tap("over_dialog/animationObj/gift").Until("story_dialog");
        Assert.False(game.Shown("UIPackageWindow"));
    }

    [Fact]
    public void A_case_that_begins_anew_before_the_ad_is_over_stays()
    {
        using var game = Question();
        Solve(game, BuildConfig.ResList[0]);
        game.Host.Tell(SystemDefine.IncentiveVideoButtons, 0, "{}");
        game.Host.AnswersAds = false;
        Press(game, "over_dialog", "btn_next").Press(Key.Back).Until("UIPauseWindow").Wait(0.7).Tap("UIPauseWindow/Container/restart").Wait(5);
        Assert.Equal(0, game.In(static () => SystemDefine.CurrentLevelID));
    }

    [Fact]
    public void The_back_key_skips_nothing_that_was_won_in_a_case()
    {
        using var game = Question();
        game.In(static () => PropsHelper.SetProp(PropsHelper.PropID_Scanner, 0));
        game.Tap("btmBgObj/search").Wait(1);
        game.In(static () => PropsHelper.ShowAcquirePropWindow([new AcquirePropInfo { id = PropsHelper.PropID_Glass, num = 1 }]));
        game.Wait(1).Press(Key.Back).Wait(1);
        Assert.True(game.Shown("UIAcquireItemWindow"));
    }

    [Fact]
    public void Helpers_cost_once_and_a_scanned_answer_counts_once()
    {
        using var game = Question();
        game.In(static () => { PropsHelper.SetProp(PropsHelper.PropID_Glass, 2); PropsHelper.SetProp(PropsHelper.PropID_Scanner, 2); });
        Press(Press(game.Tap("btmBgObj/light"), "tip_dialog", "btn").Tap("btmBgObj/light"), "tip_dialog", "btn");
        game.Tap("btmBgObj/search").Wait(5);
        Assert.Equal((1, 1), game.In(static () => (PropsHelper.GetProp_Glass(), PropsHelper.GetProp_Scanner())));

        // A miss is free now, and so is a second tap.
        game.Tap("MarloGame/content").Wait(3).Tap("n_feather").Tap("n_feather");
        Press(game, "turly_dialog", "btn").Wait(4);
        Assert.Equal((3, "2"), (Hearts(game), game.Text("textObj/dot/number")));
        Assert.False(game.Shown("turly_dialog"));
    }

    [Fact]
    public void The_host_hears_of_a_case_and_once_of_the_first_that_is_solved()
    {
        using var game = Board();
        game.In(static () => { PrefsData.UpCurLevel(2); PrefsData.UpLevelPass(0, true); });
        var token = game.In(static () => SystemDefine.adjust_marlo_1);
        game.Host.Heard.Clear();
        for (var times = 0; times < 2; times++)
        {
            game.In(static () => MarloGameModeMiddleWare.SendStageAdjust(1));
            game.Wait(5.9);
            game.In(static () => MarloGameModeMiddleWare.SendStageAdjust(2, 1));
        }
        Assert.Equal(2, game.Host.Heard.Count(static line => line == "1008 0"));
        Assert.Single(game.Host.Heard, $"1009 0 {token}");

        game.Tap("HomeItem_1").Until("story_dialog");
        Assert.Contains("1066 1 9", game.Host.Heard);
        game.In(() => ((GameMain)game.Get("GameMain")).BackGame());
        Assert.Contains("1066 0 9", game.Host.Heard);

        // The menu takes an open case along.
        game.Wait(1).Tap("HomeItem_1").Until("story_dialog");
        game.Host.Heard.Clear();
        game.In(static () => UICenterMasterManager.I.HideAllShownWindow(true));
        foreach (var told in (string[])["1066 0 9", "1012 101", "3002 1 vix_game_main"]) Assert.Contains(told, game.Host.Heard);
    }

    [Fact]
    public void The_board_shows_what_is_open_and_follows_the_hosts_list()
    {
        using var game = Board();
        game.Drag(540, 1600, 540, 200).Drag(540, 1600, 540, 200).Wait(1);
        Assert.False(game.Shown("HomeItem_3"));
        game.Drag(540, 300, 540, 1700).Drag(540, 300, 540, 1700).Wait(1);
        Assert.Single(game.Host.Heard, static line => line.Contains("vix_home_unlock_1"));

        game.Tap("HomeItem_3").Wait(0.5);
        Assert.False(game.Shown("GameMain"));
        game.Tap("HomeItem_2/marks/unlock_btn").Wait(0.5);
        Assert.Equal(1, game.In(PrefsData.GetCurLevel));
        Assert.True(game.Shown("HomeItem_3/marks/unlock_btn"));
        game.Host.Tell(SystemDefine.GetOnlineParameter, 0, """{"key":"Under18BannedList","context":"{\"decode\":[],\"marlo\":[18,19]}"}""");
        game.Wait(0.5);
        Assert.Equal((41, 10), game.In(() => (BuildConfig.Dst_Res_list.Count, ((HomeItem)game.Get("HomeItem_1")).resIndex)));
    }

    [Theory]
    [InlineData("""{"decrypt":{"1":"a","2":"b"}}""", "1:a 2:b")]
    [InlineData("""{"decrypt":{"1":["a",7]},"version":2}""", "1:a,7")]
    [InlineData("""{"decrypt":{"1":"a"},"version":2}""", "1:")]
    [InlineData("""{"decrypt":{"1":"a"},"version":3}""", "")]
    public void Answers_are_read_in_either_shape(string file, string answers) =>
        Assert.Equal(answers, string.Join(' ', new GameConfig(Encoding.UTF8.GetBytes(file)).decrypt.Select(static question => $"{question.Key}:{string.Join(',', question.Value)}")));

    [Fact]
    public void What_is_missing_or_spoilt_keeps_nobody_waiting()
    {
        using var game = Board();
        var told = new List<GameBean?>();
        game.In(() => game.Get("LevelContainer").Add(new MarloGame()).InitResView(13, told.Add));
        game.Frames(3);
        Assert.Equal([null], told);
        game.In(static () => Stage.Now.Store.SetText("bk_vix_global_heart_last_time", "soon"));
        Assert.Equal(0, game.In(PrefsData.GetGlobalHeartLastTime));
    }
}
