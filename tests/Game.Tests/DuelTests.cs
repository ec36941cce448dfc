using static Peekarium.Engine.Services;

namespace Peekarium.Tests;

/// <summary>Duels with the finger, from the menu's page to their end and what it brings.</summary>
public sealed class DuelTests : IDisposable
{
    readonly Play game = Play.Taught();

    public DuelTests()
    {
        game.Until("DecodeItem_1").Wait(2).In(static () =>
        {
            SystemDefine.WriteTutorial(TutorialFlag.Comparing);
            ConfigurationManager.I.props.unlockPvP = true;
            UIMenuWindow.I!.RefreshMenuBottomBtn();
        });
        game.Tap("BottomContainer/challenge").Wait(1);
    }

    public void Dispose() => game.Dispose();

    UIPVPDifferentModeWindow Window => game.In(static () => (UIPVPDifferentModeWindow)GameCenterController.I.InGameWindow!);
    SpriteClip? Next => (SpriteClip?)game.In(() => Window.FindOneItem());

    // As many opponents as rounds; each round has a picture of each of its libraries.
    void Enter(params List<int>[] rounds)
    {
        game.In(() =>
        {
            ConfigurationManager.I.pvpLevelSet.Clear();
            ConfigurationManager.I.pvpLevelSet.Add(new() { turnNum = rounds.Length, difficultyCoe = 1, randomLibID = [.. rounds] });
        });
        game.Tap("SliderGroup/play").Until("UIPVPLoadWindow").UntilGone("UIPVPLoadWindow").Wait(0.6);
    }

    void FindAll(string until)
    {
        while (!game.Shown(until))
        {
            if (!game.Shown("UIPVPDifferentModeWindow/mask") && Next is { } clip) game.Tap(clip);
            game.Wait(0.1);
        }
    }

    void PlayRound()
    {
        FindAll("UIPromotionWindow");
        game.UntilGone("UIPromotionWindow").UntilGone("UIPVPDifferentModeWindow/mask");
    }

    // The opponents have found everything in this round as soon as they look.
    void LetThemWin(int round) => game.In(() =>
    {
        foreach (var person in PVPAIHelper.activedAIPersons)
            if (person.aiCore?.Clips(round) is { } clips) clips.InsertRange(0, Enumerable.Repeat(new DifferentAIClip(0, clips[^1].count), clips.Count));
    });

    int Stored(string key) => game.In(() => Store.GetInt(key));

    [Theory, InlineData(540, 960), InlineData(1366, 768)]
    public void A_duel_through_all_pictures_is_won(float width, float height)
    {
        game.Stage.Fit(new(width, height));
        Enter([1, 1, 1], [2, 2, 2], [3, 3, 3]);
        Assert.Equal(4, game.In(static () => PVPAIHelper.AIPersonCount));
        PlayRound();
        Assert.Equal(3, game.In(static () => PVPAIHelper.AIPersonCount));
        PlayRound();
        FindAll("UIPVPSuccessWindow");
        // 17, 18 and 19 differences, always the first.
        const int Score = 3 * 500 + 17 * 66 + 18 * 100 + 19 * 135;
        Assert.Equal((Score, 1, 1, 3), (Stored("flag_weekScore_different"), Stored("flag_totalScore_different"), Stored("pvplevelid"), game.In(static () => ConfigurationManager.I.props.pvpStarCount)));
        Assert.Equal(9, game.Host.Heard.Count(static told => told.StartsWith("1029 0 {\"event\":\"PVPUserBack\"")));
        // Beside the winner stand the last two whom he has beaten.
        Assert.Equal(game.In(static () => PVPAIHelper.eliminatedAIPersons.Take(2).Select(static person => person.Name)), [game.Text("second/name"), game.Text("third/name")]);
        game.Until(() => game.Text("ScoreText") == $"{Score}").Wait(5);
        // The others move on when the board is looked at, not with each win.
        Assert.All(game.In(static () => ConfigurationManager.I.rankInfos.different), static robot => Assert.Equal(0, robot.score));
        game.Tap("againBtn").Until("UIPVPLoadWindow").UntilGone("UIPVPLoadWindow").Wait(0.6);
        Assert.False(Next!.completed);
    }

    [Fact]
    public void Who_loses_the_last_round_waits_or_watches_a_video()
    {
        Enter([1], [2, 2], [3]);
        PlayRound();
        PlayRound();
        LetThemWin(2);
        game.Until("UIPVPFailWindow").Wait(1);
        Assert.Equal((1, 0, "09:5"), (Stored("ContinuousFailuresAmount"), Stored("pvplevelid"), game.Text("UIPVPFailWindow/Container/time/countdown")[..4]));
        game.Tap("UIPVPFailWindow/Container/topBtn").Until("SliderGroup").Wait(1);
        Assert.False(game.Shown("m_CountdownTransform"));
        game.Tap("SliderGroup/play").Until("UIPVPLoadWindow");
    }

    [Fact]
    public void Who_leaves_a_duel_waits_for_the_next()
    {
        Enter([1]);
        game.Host.Tell(SystemDefine.ReceivePause, 0);
        game.Until("UIPauseWindow").Wait(1).Tap("UIPauseWindow/Container/back").Until("m_CountdownTransform").Wait(1);
        game.In(static () => PropsHelper.ChangeProp_Timer(1));
        var skip = game.Tap("SliderGroup/play").Wait(1).Middle(game.Get("UIPVPWaitWindow/Container/bottomBtn"));
        // A hasty finger pays once.
        game.Hold(skip.X, skip.Y, 0).Hold(skip.X, skip.Y, 0).Until("UIPVPLoadWindow");
        Assert.Equal((1, false), (game.In(PropsHelper.GetProp_Timer), game.In(static () => Store.Has("pvpfail_different_date"))));
        game.Tap("UIPVPLoadWindow/close").Until("SliderGroup").Skip(TimeSpan.FromMinutes(11)).Wait(1);
        Assert.False(game.Shown("m_CountdownTransform"));
    }

    [Fact]
    public void Without_its_pictures_a_duel_leads_back()
    {
        game.In(static () => ConfigurationManager.I.pvpSublevelSet.ForEach(static picture => picture.SublevelName = "p0_nowhere"));
        game.Tap("SliderGroup/play").Until("UITooltipWindow");
        Assert.True(game.Shown("SliderGroup") && !game.Shown("UIPVPLoadWindow"));
        game.TakeErrors();
    }

    [Fact]
    public void A_round_ends_once_whoever_ends_it()
    {
        Enter([1, 1], [2], [3]);
        // The others are there while the player's picture changes.
        for (var left = 5; left > 0; left--) game.Tap(Next!).Wait(0.1);
        game.Wait(1.2);
        LetThemWin(0);
        game.Until("UIPromotionWindow").UntilGone("UIPromotionWindow").UntilGone("UIPVPDifferentModeWindow/mask");
        Assert.Equal((3, 1, 0), (game.In(static () => PVPAIHelper.AIPersonCount), Window.GetCurrentLoader()!.round, game.In(static () => PVPAIHelper.GetFoundItemCount(0))));
        // And while he is in the shop.
        game.In(static () => PropsHelper.ChangeProp_Glass(-PropsHelper.GetProp_Glass()));
        game.Tap(Next!).Tap("BottomContainer/glassTool").Until("UIShopWindow_headline");
        LetThemWin(1);
        game.Until("UIPromotionWindow");
        Assert.False(game.Shown("UIShopWindow_headline"));
    }

    [Fact]
    public void Who_has_found_everything_is_not_overtaken_while_his_star_flies()
    {
        Enter([1]);
        while (Next is { } clip)
        {
            game.Tap(clip);
            if (Next is null) LetThemWin(0);
        }
        // Another program is in front for a moment.
        game.Host.Tell(SystemDefine.ReceivePause, 0);
        // Nor does he have to see the whole show.
        game.Until("againBtn");
        Assert.False(game.Shown("UIPauseWindow"));
        game.Wait(0.7).Press(Key.Enter).Until("UIPVPLoadWindow", 2);
    }

    [Theory]
    [InlineData(1.6, 3, "UIPVPErrorWindow")]
    [InlineData(2.1, 9, null)]
    [InlineData(1.1, 9, "UIPVPErrorFailWindow")]
    public void Only_hasty_misses_cost_a_chance(double pause, int misses, string? opens)
    {
        Enter([1]);
        for (var i = 0; i < misses; i++)
        {
            if (game.Shown("UIPVPErrorWindow")) game.UntilGone("UIPVPErrorWindow");
            game.Tap(1020, 330).Wait(pause - 0.1);
        }
        Assert.Equal((opens is "UIPVPErrorWindow", opens is "UIPVPErrorFailWindow"), (game.Shown("UIPVPErrorWindow"), game.Shown("UIPVPErrorFailWindow")));
        if (opens is not "UIPVPErrorFailWindow") return;
        Assert.True(game.In(PVPFailHelper.GetRemainTime) > 0);
        game.Wait(1).Tap("timerSkipBtn").UntilGone("UIPVPErrorFailWindow").Tap(Next!).Wait(0.5);
        Assert.Equal((1, false), (game.In(static () => PVPAIHelper.GetFoundItemCount(0)), game.In(static () => Store.Has("pvpfail_different_date"))));
    }

    [Theory]
    [InlineData(0, 0, "15 10 100 | 10 10 100")]
    [InlineData(3, 0, "15 10 10 | 10 10 10")]
    [InlineData(3, 2, "25 20 20 | 20 20 20")]
    public void Opponents_are_slower_for_beginners_and_losers(int won, int lost, string expected)
    {
        game.In(() =>
        {
            Store.SetInt("pvplevelid", won);
            Store.SetInt("ContinuousFailuresAmount", lost);
            ConfigurationManager.I.pvpSublevelSet.Clear();
            ConfigurationManager.I.pvpSublevelSet.Add(new() { SublevelId = 1, TargetNum = 2, Group = [new() { Group = 2, minTime = 10, maxTime = 10 }] });
            ConfigurationManager.I.pvpSublevelSet.Add(new() { SublevelId = 2, TargetNum = 1, Group = [new() { Group = 1, minTime = 10, maxTime = 10 }] });
            PVPAIHelper.CreateNewAIPersons(1);
            PVPAIHelper.SetClipToAIPersons([new() { sublevelid = 1 }, new() { sublevelid = 2, textureIndex = 1 }, new() { sublevelid = 2, round = 1 }, new() { sublevelid = 1, round = 1, textureIndex = 1 }], 1);
            var core = PVPAIHelper.GetAIPerson(1)!.aiCore!;
            Assert.Equal(expected, $"{string.Join(' ', core.clips_1.Select(static clip => clip.time))} | {string.Join(' ', core.clips_2.Select(static clip => clip.time))}");
            Assert.Equal([1, 2, 3, 1, 2, 3], core.clips_1.Concat(core.clips_2).Select(static clip => clip.count));
        });
    }

    [Fact]
    public void The_ways_to_play_are_pushed_aside_by_a_flick_a_long_pull_or_an_arrow()
    {
        string Front() => game.Wait(0.5).Text("m_ModeText");
        Assert.Equal("Difference duel", Front());
        game.Drag(700, 900, 620, 900, 0.6, 0.2);
        Assert.Equal("Difference duel", Front());
        game.Drag(900, 900, 400, 900, 0.6, 0.2);
        Assert.Equal("Quick eyes", Front());
        game.Swipe(300, 900, 800, 900);
        Assert.Equal("Difference duel", Front());
        game.Tap("m_RightBtnImage").Wait(0.5).Tap("m_Mode2").Until(static () => GameCenterController.I.InGameWindow is InfiniteGameWindow);
    }
}
