namespace Peekarium.Tests;

/// <summary>Three levels against the clock: six things in a minute.</summary>
public sealed class TimedLevelTests
{
    static Play Started(WindowID level, Vector2? window = null)
    {
        var game = Play.Taught(new() { Window = window });
        return game.Open(level).UntilGone("UILoadWindow").Until(() => Level(game).IsInGame);
    }

    static LimitTimeGameWindow Level(Play game) => (LimitTimeGameWindow)game.In(static () => GameCenterController.I.InGameWindow!);

    /// <summary>The things that are still looked for.</summary>
    static SpriteClip[] Goals(Play game)
    {
        int[] open = [.. game.Stage.Root.All<ShowingItem>(inactive: false).Where(static card => !card.completed).Select(static card => card.id)];
        return [.. game.Stage.Root.All<SpriteClip>(inactive: false).Where(clip => !clip.completed && open.Contains(clip.id))];
    }

    [Theory]
    [InlineData(WindowID_LimitTimeMode, "01"), InlineData(WindowID_LimitShellTimeMode, "02", 1366), InlineData(WindowID_LimitTimePipelining, "03"), InlineData(WindowID_LimitTimePipelining, "03", 1366)]
    public void Whoever_finds_all_six_wins_and_keeps_his_time(WindowID level, string name, float width = 432)
    {
        using var game = Started(level, new(width, 768));
        while (Goals(game) is { Length: > 0 } goals)
        {
            var ready = goals.FirstOrDefault(static clip => clip is not SpriteClipAnmaiton { isOpen: false } and not PipeliningClip { running: false });
            if (ready is null) game.Wait(0.2);
            else game.Tap(ready);
        }
        // The last stars were in flight together; the level ends once all the same.
        game.Until("UIGameSuccessBWindow").Wait(4);
        Assert.Single(game.Host.Told, static message => message.Key == SystemDefine.SendPassedLevel);
        var info = game.In(() => ConfigurationManager.I.GetWebLevelInfo_LimitTimeForName(name)!);
        Assert.True(info is { passLevel: true, starCount: 3, passLevelTime: >= 0 and < 40 }, $"{info.starCount} {info.passLevelTime}");
    }

    [Theory, InlineData(WindowID_LimitTimeMode, "60"), InlineData(WindowID_FifthMode, "2:00")]
    public void The_clock_waits_for_who_went_away_before_it_began(WindowID level, string time)
    {
        using var game = Play.Taught(first: static () => SystemDefine.WriteTutorial(TutorialFlag.Endless));
        game.Open(level).Until("UILoadWindow").In(static () => Stage.Now.Publish(new FocusChanged(false)));
        game.Until("UIPauseWindow").Wait(10);
        Assert.Equal(time, game.In(() => game.Stage.Root.All<Clock>(inactive: false).Single().Text.Text));
    }

    [Fact]
    public void A_full_clock_takes_no_timer()
    {
        using var game = Started(WindowID_LimitTimeMode);
        var timers = game.In(PropsHelper.GetProp_Timer);
        game.Tap("timerTool").Wait(10).Tap("timerTool").Tap("timerTool");
        Assert.Equal(("60", timers - 1), (game.Text("RemainTime/Text"), game.In(PropsHelper.GetProp_Timer)));
    }

    [Fact]
    public void A_closed_shell_is_a_wrong_tap_and_a_lost_level_can_be_tried_again()
    {
        using var game = Started(WindowID_LimitShellTimeMode);
        game.Wait(3).Until(() => Goals(game).Any(static clip => clip is SpriteClipAnmaiton { isOpen: false }));
        var before = int.Parse(game.Text("RemainTime/Text"));
        game.Tap(Goals(game).First(static clip => clip is SpriteClipAnmaiton { isOpen: false }));
        Assert.InRange(int.Parse(game.Text("RemainTime/Text")), before - 6, before - 5);
        Assert.Equal(6, Goals(game).Length);

        game.Until("UILimitTimeFailWindow", 61).Wait(1).Tap("m_GetGlassButton").Until("UIAcquireItemWindow");
        game.In(static () => UICenterMasterManager.I.CloseWindowDirectly(WindowID_AcquireItem));
        game.Tap("m_RestartButton").Until("UILoadWindow").UntilGone("UILoadWindow").Wait(1);
        Assert.Equal("60", game.Text("RemainTime/Text"));
        game.Until("UILimitTimeFailWindow", 61).Wait(1).Tap("m_ReturnButton").Until("UIMenuWindow");
    }

    [Fact]
    public void A_magnifier_stops_the_belt_until_something_is_found()
    {
        using var game = Started(WindowID_LimitTimePipelining);
        game.Tap("glassTool").Wait(1);
        var marked = (SpriteClip)Level(game).targetGlassItem!;
        var place = game.Middle(marked);
        Assert.Equal(place, game.Middle(game.Wait(1).In(() => marked)));
        game.Tap(marked).Wait(1);
        var rides = game.Middle(marked);
        Assert.Equal(60, Vector2.Distance(rides, game.Middle(game.Wait(1).In(() => marked))), 5f);
    }

    [Fact]
    public void A_magnifier_finds_what_is_out_of_sight_and_goes_with_the_attempt()
    {
        using var game = Started(WindowID_LimitTimeMode);
        game.Pinch(540, 900, 100, 700).Drag(300, 900, 1000, 900).Wait(1).Tap("glassTool").Wait(1);
        Assert.InRange(game.Middle(Level(game).targetGlassItem!).X, 100, 980);

        game.Press(Key.Back).Wait(1).Tap("UIPauseWindow/Container/restart").Until("UILoadWindow").UntilGone("UILoadWindow").Wait(1);
        game.Tap(Goals(game)[0]).Wait(1);
        Assert.Equal(5, Goals(game).Length);
    }

    [Fact]
    public void The_card_among_the_riddles_opens_for_a_video()
    {
        using var game = Play.Taught();
        game.Wait(1).In(static () => UIMenuWindow.I!.DecodeRectToFirstLimitTimeLevel());
        game.Wait(1).Tap("LimitTimeLevel/m_OpenButton").Wait(0.5).Tap("LimitTimeLevel/m_ShowingImage").Until("UILimitTimeModeWindow");
    }
}
