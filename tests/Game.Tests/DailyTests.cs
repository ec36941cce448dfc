namespace Peekarium.Tests;

/// <summary>What brings a player back: tasks, gifts, the wheel, festivals.</summary>
public sealed class DailyTests : IDisposable
{
    readonly Play game = Play.Taught();

    // The host tells of the wheel in a moment.
    public DailyTests() => game.Until(static () => OnlineParaManager.I.turnTableInfo is not null).Wait(0.1);

    public void Dispose() => game.Dispose();

    int Count(int prop) => game.In(() => PropsHelper.GetProp(prop));

    void TakeRewards() => game.Until("UIAcquireItemWindow").Wait(1).Tap(540, 1500).Wait(0.5).Tap(540, 1500).UntilGone("UIAcquireItemWindow");

    [Fact]
    public void Without_a_time_server_nothing_is_taken()
    {
        List<object> told = [];
        game.Skip(TimeSpan.FromDays(1)).In(() =>
        {
            CheckInUtils.CanCheckInByInternetTime(can => told.Add(can));
            CheckInUtils.CheckInByInternetTime(done => told.Add(done));
            FestivalHelper.GetOnlineTime(time => told.Add(time), 3);
        });
        Assert.Equal([false, false], game.Wait(0.7).In(() => told));   // The last asks three times.
        Assert.Equal([false, false, 0L], game.Wait(0.5).In(() => told));
        Assert.True(game.In(CheckInUtils.CanCheckIn));
    }

    [Fact]
    public void The_shops_magnifier_is_there_once_a_day()
    {
        var glasses = Count(PropsHelper.PropID_Glass);
        var panel = game.In(static () => Stage.Now.Spawn(new DailyBonus("panel")));
        Assert.False(panel.Active);
        panel.Active = true;
        for (var day = 1; day <= 2; day++)
        {
            for (var press = 0; press < 2; press++) game.In(panel.All<PushButton>(inactive: true).Single().Click);
            Assert.Equal(glasses + day, Count(PropsHelper.PropID_Glass));
            game.Skip(TimeSpan.FromDays(1));
        }
    }

    [Fact]
    public void Eight_days_bring_gifts_and_tasks_and_take_the_wheel()
    {
        var (timers, glasses) = (Count(PropsHelper.PropID_Timer), Count(PropsHelper.PropID_Glass));
        var task = game.In(static () => TaskHelper.GetCurrentViewTasks(TaskHelper.TaskType.Main).Find(static list => list.TaskGroupType == TaskHelper.DailyTaskGroupTypeIndex)!.TaskConfigs[0].taskId);
        for (var day = 1; day <= 8; day++)
        {
            game.Skip(TimeSpan.FromDays(1)).In(static () => GameCenterController.I.ReturnToMenuWindow());
            game.Wait(1).In(() =>
            {
                Assert.True(TaskHelper.CanShowDaliyTask(task), $"task on day {day}");
                TaskHelper.SetTaskFinished(task);
                TaskHelper.SaveDaliyTaskData(task);
            });
            Assert.Equal((day, day < 7), (day, game.Shown("m_TurnTable")));
            game.Open(WindowID_DailyBonus).Wait(1);
            // From the second week on a gift is for a video.
            game.Tap(day <= 7 ? "m_OriginCheckInBtn" : "m_OriginDoubleCheckInBtn").Wait(0.3);
            TakeRewards();
            game.UntilGone("UIDailyBonusWindow", 2);
            Assert.False(game.In(CheckInUtils.CanCheckIn));
        }
        Assert.Equal((timers + 5, glasses + 8), (Count(PropsHelper.PropID_Timer), Count(PropsHelper.PropID_Glass)));
        Assert.Equal(1, game.In(CheckInUtils.GetCheckDayCount));
    }

    [Fact]
    public void A_gift_that_a_video_doubles_cannot_be_taken_beside_it()
    {
        game.Skip(TimeSpan.FromDays(1)).Open(WindowID_DailyBonus).Wait(1).Host.Watches = false;
        var plain = (PushButton)game.Get("m_OriginCheckInBtn");
        game.In(() => ((PushButton)game.Get("m_OriginDoubleCheckInBtn")).Clicked!());
        Assert.True(plain.Off);
        game.Wait(0.1);
        Assert.False(plain.Off);
    }

    [Fact]
    public void The_wheel_turns_for_stars_for_a_magnifier_or_for_a_video()
    {
        game.In(static () =>
        {
            TurnTableHelper.ChangeStarCount(7, true);
            PropsHelper.ChangeProp(PropsHelper.PropID_Glass, 1, force: true);
        });
        game.Open(WindowID_TurnTableWindow).Wait(0.5);
        Spin("m_FreeBtn");
        Assert.Equal(1, game.In(TurnTableHelper.GetStarCount));
        game.In(static () => PropsHelper.ChangeProp(PropsHelper.PropID_Glass, 1, force: true));
        // Whoever taps on where the free turns were doesn't pay for one.
        for (var taps = 0; taps < 5; taps++) game.Tap("m_GlassBtn").Wait(0.4);
        Assert.Equal((1, 1), (Count(PropsHelper.PropID_Glass), game.In(TurnTableHelper.GetTurnCount)));
        game.Wait(1);
        Spin("m_GlassBtn");
        game.In(static () => PropsHelper.ChangeProp(PropsHelper.PropID_Glass, 0, force: true));
        Spin("m_ADBtn");
        Assert.Equal(3, game.In(TurnTableHelper.GetTurnCount));

        void Spin(string button)
        {
            var pieces = game.Text("m_GlassFragmentNumText/Text");
            game.Tap(button).Wait(1);
            // The prize is the player's, but nobody tells him before the wheel stands.
            Assert.Equal(pieces, game.Text("m_GlassFragmentNumText/Text"));
            game.Wait(7.2).Until("UIAcquireItemWindow");
            for (var taps = 0; taps < 3 && game.Shown("UIAcquireItemWindow"); taps++) game.Wait(1).Tap(540, 1500).Wait(0.6);
        }
    }

    [Fact]
    public void A_tap_ends_the_turning_early_at_what_was_won()
    {
        game.In(static () => TurnTableHelper.ChangeStarCount(60, true));
        game.Open(WindowID_TurnTableWindow).Wait(0.5);
        for (var spin = 0; spin < 4; spin++)
        {
            game.Tap("m_FreeBtn").Wait(1).Tap(540, 960).Wait(0.4).Tap(540, 960).Wait(0.4).Tap(540, 960).Until("UIAcquireItemWindow", 1);
            // The slice that is nearest to the pointer.
            var top = game.Stage.Root.All<TurnTableItem>(inactive: false).MaxBy(static slice => slice.Find<Image>("icon")!.Position.Y)!;
            Assert.Equal(top.Find<Image>("icon")!.Sprite, ((Image)game.Get("UIAcquireItemWindow/Container/Item")).Sprite);
            for (var taps = 0; taps < 3 && game.Shown("UIAcquireItemWindow"); taps++) game.Wait(1).Tap(540, 1500).Wait(0.6);
        }
    }

    [Fact]
    public void The_wheel_goes_after_a_week_and_comes_back_with_another_month()
    {
        Assert.True(game.Shown("m_TurnTable"));
        game.Skip(TimeSpan.FromDays(8)).In(static () => GameCenterController.I.ReturnToMenuWindow());
        game.Wait(2);
        Assert.False(game.Shown("m_TurnTable"));
        NextMonth();
        Assert.True(game.Shown("m_TurnTable"));
        game.Open(WindowID_TurnTableWindow).Wait(0.5);
        NextMonth();
        Assert.False(game.Shown("UITurnTableWindow"));

        void NextMonth()
        {
            game.Skip(TimeSpan.FromDays(31)).In(static () => PlatformUtils.GetOnlineParamter(ABTest_009.GetTurnTableParamKey()));
            game.Wait(1);
        }
    }

    [Fact]
    public void A_task_is_done_paid_once_and_followed_by_the_next()
    {
        var list = game.In(static () => TaskHelper.GetCurrentViewTasks(TaskHelper.TaskType.Main)[0]);
        var before = list.TaskConfigs.Select(static task => task.taskId).ToArray();
        game.In(() =>
        {
            foreach (var task in list.TaskConfigs) TaskHelper.RefreshProcess(task, new BigNum(task.showValue), new BigNum(0));
            TaskHelper.UpdateTaskProcess();
        });
        game.Open(WindowID_Task).Wait(1);
        var glasses = Count(PropsHelper.PropID_Glass) + Count(PropsHelper.PropID_Timer) + Count(PropsHelper.PropID_Scanner);
        foreach (var task in before)
        {
            game.Tap($"TaskItem_{task}/button").Wait(0.3);
            TakeRewards();
        }
        Assert.True(Count(PropsHelper.PropID_Glass) + Count(PropsHelper.PropID_Timer) + Count(PropsHelper.PropID_Scanner) >= glasses + before.Length);
        Assert.NotEqual(before, game.In(static () => TaskHelper.GetCurrentViewTasks(TaskHelper.TaskType.Main)[0].TaskConfigs.Select(static task => task.taskId)));
        Assert.DoesNotContain(before, task => game.Shown($"TaskItem_{task}"));
    }

    [Fact]
    public void Of_a_balance_that_is_set_only_the_rise_was_earned()
    {
        var task = game.In(static () => TaskHelper.GetCurrentViewTasks(TaskHelper.TaskType.Main)[0].TaskConfigs[0]);
        (task.taskTargetType, task.showValue) = (TaskTarget.EarnCoins, "100000");
        game.In(static () =>
        {
            foreach (var balance in (int[])[0, 3000, 3500, 100]) ProfitManager.I.SetProfit(new(balance));
            ProfitManager.I.AddCoin(new(10));
        });
        Assert.Equal("3.51K", game.In(() => $"{TaskHelper.GetProcessValue(task.taskId)}"));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Tasks_lead_to_where_they_are_done_from_a_level_and_from_the_pets(bool pets)
    {
        game.In(static () => ABAnswers.Set(nameof(ABTestCell_Pet), nameof(ABTestCell_Pet.HasPet), true));
        if (pets) game.Open(WindowID_PetWindow).Wait(1).Tap("PetTaskBtn").Until("UIPetTaskWindow").Wait(1);
        else game.Tap("DecodeItem_1/play").Until("UISeventhModeWindow").Wait(3).Open(WindowID_Task).Wait(1);
        game.Tap(game.Get("m_ScrollRect").Children.OfType<TaskItem>().First().Find("button")!).Until("UIMenuWindow").Wait(1);
        foreach (var window in (string[])["UIPetWindow", "UIPetTaskWindow", "UITaskWindow", "UISeventhModeWindow"]) Assert.False(game.Shown(window), window);
    }

    [Fact]
    public void A_day_s_task_begins_anew_a_day_after_it_last_did()
    {
        var task = game.In(static () => TaskHelper.GetCurrentViewTasks(TaskHelper.TaskType.Main).Find(static list => list.TaskGroupType == TaskHelper.DailyTaskGroupTypeIndex)!.TaskConfigs[0].taskId);
        Assert.True(game.In(() => TaskHelper.CanShowDaliyTask(task)));
        game.In(() =>
        {
            TaskHelper.SetTaskFinished(task);
            TaskHelper.SaveDaliyTaskData(task);
        });
        Assert.False(game.Skip(TimeSpan.FromHours(23.9)).In(() => TaskHelper.CanShowDaliyTask(task)));
        Assert.True(game.Skip(TimeSpan.FromHours(0.2)).In(() => TaskHelper.CanShowDaliyTask(task)));
        Assert.False(game.In(() => TaskHelper.IsTaskFinished(task)));
    }

    [Fact]
    public void Winter_levels_open_by_passing_by_time_and_for_a_video()
    {
        bool Open(int id) => game.In(() => ConfigurationManager.I.GetWebLevelInfo_FestivalForName(ConfigurationManager.I.christmasLevelConfig[id - 1].assetName) is { unlockLevel: true });

        game.Open(WindowID_FestivalChapter).Wait(1).Tap("FestivalChapterItem_12").Until("UIChristmasThemeWindow").Wait(1);
        Assert.Equal([true, false, false, false], new[] { 1, 2, 4, 5 }.Select(Open));
        game.Skip(TimeSpan.FromHours(6.1)).Wait(2);
        Assert.Equal([true, false], new[] { 4, 5 }.Select(Open));
        game.In(() => ((FestivalLevelItem)game.Find("FestivalLevelItem_5")!).m_ADGetBtn.Clicked!());
        game.Wait(1);
        Assert.Equal([true, false], new[] { 5, 6 }.Select(Open));
        Assert.EndsWith(""","5"]}""", game.Host.LastVideo);
        game.Tap("UIChristmasThemeWindow/close").UntilGone("UIChristmasThemeWindow").Wait(1).Tap("FestivalChapterItem_12").Until("UIChristmasThemeWindow").Wait(1);
        game.Tap("FestivalLevelItem_1").Until("UISeventhModeWindow").Wait(4).In(static () => GameCenterController.I.ReturnToFestivalWindow(FestivalHelper.Christmas));
        game.Until("UIChristmasThemeWindow").Wait(1).Press(Key.Back).UntilGone("UIChristmasThemeWindow").Until("UIFestivalChapterWindow").Wait(1).Press(Key.Back).Until("UIMenuWindow");
    }

    [Theory]
    [InlineData(7, null), InlineData(15, "m_HalloweenLevelEntrance"), InlineData(16, "m_ChristmasEntrance"), InlineData(17, "m_FestivalChapterEntrance"), InlineData(20, null)]
    public void What_is_new_in_the_menu_is_pointed_at(int tutorial, string? entrance)
    {
        game.In(() =>
        {
            foreach (var level in ConfigurationManager.I.levelInfos_decode.infos.Take(8)) level.passLevel = level.unlockLevel = true;
            SystemDefine.WriteTutorial(Lesson.MendingPage);
            UnlockModeUtils.CheckAllGameModeUnlockState(null, false, null);
            foreach (var area in (ZQ_AREA_ID[])[ZQ_AREA_ID.Art, ZQ_AREA_ID.Marlo, ZQ_AREA_ID.Christmas_2021]) UnlockModeUtils.Know(area);
            ABAnswers.Set(nameof(ABTest_021), nameof(ABTest_021.ContainNewFestivalUnlock), tutorial == 17);
            ABAnswers.Set(nameof(ABTest_018), nameof(ABTest_018.ContainChristmas), tutorial != 15);
            GameCenterController.I.ReturnToMenuWindow();
        });
        game.Wait(2).In(() => GameCenterController.I.GetTutorialWindow().ShowWindow(new TutorialContextData(tutorial, null, true)));
        game.Wait(1.2);
        if (tutorial is 15 or 16) game.Tap(entrance!);
        for (var taps = 0; taps < 6 && game.Shown("UITutorialWindow"); taps++) game.Tap(540, 500).Wait(1.8);
        Assert.False(game.Shown("UITutorialWindow"));
        if (entrance is not null) Assert.Equal(tutorial == 17, game.Shown(entrance));
    }
}
