namespace Peekarium.Tests;

/// <summary>The museum as a player sees it, from the menu.</summary>
public sealed class MuseumVisitTests
{
    readonly MemoryFiles files = new();

    static ConfigurationManager Saves => ConfigurationManager.I;
    static ProfitManager Till => ProfitManager.I;

    /// <summary>Plays a riddle that is open, and looks at what it gives.</summary>
    static Play Win(Play game, string level)
    {
        foreach (var line in File.ReadLines(Path.Combine(AppContext.BaseDirectory, "levels/decode", level, "solve.txt")))
        {
            game.Solve(line).Wait(3.5);
            TakeGifts(game);
        }
        for (var i = 0; i < 20 && !game.Shown("UIGameSuccessBWindow"); i++) TakeGifts(game.Wait(0.5));
        return game.Wait(4);
    }

    static void TakeGifts(Play game)
    {
        for (var i = 0; game.Shown("AcquireGalleryItem"); i++) _ = (i % 2 == 0 ? game.Wait(1).Press(Key.Back) : game.Wait(1).Tap(20, 600)).Wait(1);
    }

    [Fact]
    public void A_new_player_is_led_from_three_riddles_to_his_first_painting()
    {
        var game = Play.Taught(new() { Files = files });
        game.Host.VideoReady = false;   // and no present after a level
        game.Until("DecodeItem_1/play").Wait(1).Tap("DecodeItem_1/play").Until("UISeventhModeWindow").Wait(4);
        for (var i = 0; i < 3; i++)
        {
            if (i > 0) game.Tap("frame/next").Wait(5);
            Win(game, game.In(() => Saves.decodeConfig.SelectMany(static chapter => chapter.levels).ElementAt(i).assetName.Head()));
        }
        game.Until("UIUnlockModeWindow").Wait(1).Tap("UIUnlockModeWindow/Container/go").Until("startImage", 20);
        game.FollowUntil(() => !game.In(static () => GameCenterController.I.MuseumTutorialRuns), 60);
        game.In(() =>
        {
            Assert.Equal([1, 2, 3], Enumerable.Range(1, 8).Where(SystemDefine.CompletedMuseumTutorial));
            Assert.Equal([101, 201], Saves.webMuseumFloorInfos.infos[0] is var hall ? hall.tableInfos.Concat(hall.frameInfos).Where(static seat => seat.isPlace).Select(static seat => seat.id) : []);
            Assert.True(Saves.GetSeat(1, 101)!.level > 2);
            MuseumRect.I.ClickTargetTableBtn(1102);
        });
        // With the second table the next lesson would begin.
        Assert.True(game.Wait(1).In(() => ((CoinButton)game.Get("UIUnlockTableWindow/Container/confirm")).Off));
    }

    [Fact]
    public void A_painting_that_a_festival_owes_comes_with_the_next_visit()
    {
        using var game = Play.Taught();
        Assert.True(game.In(static () =>
        {
            Saves.GetWebLevelInfo_FestivalForName("66")!.starCount = 3;
            Saves.AcquireFoundThings();
            return Saves.webMuseumThingsInfos.infos.Find(static thing => thing.name_id == "66_painting")!.unlock;
        }));
    }

    [Fact]
    public void Who_goes_elsewhere_at_each_step_of_a_lesson_gets_to_its_end()
    {
        var game = Play.Taught();
        // One of each: so much has who hurries through his first riddles.
        game.In(static () => Array.ForEach([0, 1], static type => Saves.webMuseumThingsInfos.infos.First(thing => thing.type == type).unlock = true));
        game.Visit();
        HashSet<string> steps = [];
        game.FollowUntil(() =>
        {
            if (game.In(() => ((PointingHand?)game.Find("handImg"))?.Subject) is { } shown && game.In(() => shown.IsBelow(MuseumRect.I)) && steps.Add($"{shown.Parent!.Name}/{shown.Name}"))
                game.Tap("BottomContainer/decode").Until("DecodeRect").Wait(1).Tap("BottomContainer/museum").Wait(1);
            return game.In(static () => SystemDefine.CompletedMuseumTutorial(MuseumLesson.Frame));
        }, 60);
        game.In(static () => Assert.True(Saves.GetSeat(1, 101) is { isPlace: true, level: > 2 } && Saves.GetSeat(1, 201) is { isPlace: true }));
        Assert.InRange(steps.Count, 8, 20);
    }

    [Fact]
    public void The_hand_leads_on_in_halls_of_a_wide_screen_too()
    {
        var game = Play.Taught(new() { Screen = new(1440, 1920) }).Collected().Visit();
        game.FollowUntil(() => !game.In(static () => GameCenterController.I.MuseumTutorialRuns), 60);
    }

    /// <summary>The museum of somebody who was taught, with curios and paintings but nothing opened.</summary>
    Play Enter(DateTimeOffset? at = null, bool knowsStaff = true)
    {
        var game = new Play(new() { Files = files }, at);
        game.In(() =>
        {
            foreach (var tutorial in (ReadOnlySpan<int>)[Lesson.Menu, Lesson.FirstRiddleWhole, Lesson.SecondRiddle]) SystemDefine.WriteTutorial(tutorial);
            foreach (var tutorial in (ReadOnlySpan<int>)[MuseumLesson.Table, MuseumLesson.Coins, MuseumLesson.Frame, MuseumLesson.Pets]) SystemDefine.WriteMuseumTutorial(tutorial);
            if (knowsStaff) SystemDefine.WriteMuseumTutorial(MuseumLesson.Supervisor);
        });
        game.Start().Collected().In(static () =>
        {
            Saves.props.unlockMuseum = true;
            Halls.KeepGuestsAway();
        });
        game.Until("UIMenuWindow").Wait(2).Tap("BottomContainer/museum").Until("FloorItem_1").Wait(2);
        // Of all sets that are complete he hears once.
        if (game.Shown("UIMuseumGroupTipWindow")) game.Tap("UIMuseumGroupTipWindow/Container/close").Wait(1);
        return game;
    }

    [Fact]
    public void Sets_that_an_update_brings_are_told_of_together_and_once()
    {
        var game = Enter();
        game.In(static () =>
        {
            Saves.webGroupInfos.infos.RemoveRange(1, Saves.webGroupInfos.infos.Count - 1);
            MuseumRect.I.CheckShowUIMuseumGroupTipWindow();
        });
        game.Until("UIMuseumGroupTipWindow").Wait(1).Tap("UIMuseumGroupTipWindow/Container/close").Wait(2);
        Assert.False(game.Shown("UIMuseumGroupTipWindow"));
        game.In(static () => Assert.Equal(Saves.webMuseumThingsGroupConfig.SelectMany(static tab => tab.infos).Select(static set => set.group_id).Order(), Saves.webGroupInfos.infos.Select(static set => set.group_id).Order()));
    }

    [Fact]
    public void A_seat_s_last_level_is_reported_when_it_is_reached_and_with_its_press()
    {
        var game = Enter();
        game.In(static () =>
        {
            Halls.Furnish(1);
            var seat = Saves.webMuseumFloorInfos.infos[0].tableInfos[0];
            while (Saves.GetWebMuseumBasicOutputConfig(1000 + seat.id, seat.level + 2) is not null) seat.level++;
            MuseumRect.I.RefreshfloorItems();
        });
        Rich(game);
        game.In(static () => MuseumRect.I.ClickTargetTableBtn(1101));
        var at = game.Wait(0.5).Middle(game.Get("upLevelBtn"));
        game.Host.Heard.Clear();
        game.Hold(at.X, at.Y, 1);
        int Reports() => game.Host.Heard.Count(static line => line.Contains("gallery_control") && line.Contains("\\\"control_type\\\":31"));
        Assert.Equal(2, Reports());
        // And with each look at it from then on.
        game.In(static () => MuseumRect.I.ClickTargetTableBtn(1101));
        Assert.Equal(3, Reports());
    }

    [Fact]
    public void A_click_raises_a_seat_once_and_who_holds_on_goes_on()
    {
        var game = Enter();
        Rich(game);
        game.In(static () =>
        {
            Halls.Furnish(1);
            MuseumRect.I.RefreshfloorItems();
            MuseumRect.I.ClickTargetTableBtn(1101);
        });
        var at = game.Wait(0.5).Middle(game.Get("upLevelBtn"));
        foreach (var (seconds, level) in ((double, int)[])[(0.15, 2), (0.45, 3), (0.85, 8)])
            Assert.Equal(level, game.Hold(at.X, at.Y, seconds).In(static () => Saves.GetSeat(1, 101)!.level));
    }

    [Fact]
    public void The_back_key_leaves_what_lies_over_the_halls_before_the_game()
    {
        var game = Enter();
        game.In(static () =>
        {
            Halls.Furnish(2);
            Saves.GetSeat(1, 101)!.level = 50;
            MuseumRect.I.RefreshfloorItems();
            MuseumRect.I.CheckDecoration();
        });
        foreach (var over in (string[])["PaintingListWindow", "DecorationWindow"])
        {
            game.Tap("TableItem_101/levelAndPutBtn").Wait(1);
            Assert.True(game.Shown(over));
            game.Press(Key.Back).Wait(1);
            Assert.False(game.Shown(over));
            if (over is "PaintingListWindow") game.Tap("decorationBtn").Wait(1);
        }
        game.Press(Key.Back).Wait(1);
        Assert.False(game.Shown("decoratBackBtn") || game.Shown("UIConfirmWindow"));
        game.Press(Key.Back).Until("UIConfirmWindow");
    }

    static void Rich(Play game) => game.In(static () => Till.SetProfit(new("9000000000000")));

    /// <summary>Brings a place of the museum into sight, and presses it.</summary>
    static Play Press(Play game, int floor, string part)
    {
        game.In(() => MuseumRect.I.MoveToTargetSite(floor, null));
        return game.Wait(0.5).Tap($"FloorItem_{floor}/{part}").Wait(1);
    }

    static void Buy(Play game, int floor)
    {
        Press(game, floor, "lockGo/lockClick").Tap("UIUnlockFloorWindow/Container/confirm").Wait(2);
    }

    static void OpenSeats(Play game, int floor)
    {
        for (var i = 0; i < 5; i++) Press(game, floor, "prices/unlockButton").Tap("UIUnlockTableWindow/Container/confirm").Wait(2);
    }

    [Fact]
    public void Halls_are_bought_built_and_opened_one_after_another()
    {
        var game = Enter();
        Rich(game);
        Buy(game, 1);
        Assert.True(game.Shown("FloorItem_1/lockMubu/timerGo"));
        // A clock that was ahead makes it take no longer.
        game.Skip(TimeSpan.FromDays(-30));
        game.Until("FloorItem_1/header").Wait(3);
        Assert.Equal(["1 True", "2 False"], Floors(game));

        // The next one asks for all seats of this one.
        Press(game, 2, "lockGo/lockClick");
        Assert.Equal("Open everything in Leaf Hall first.", game.Text("FloorItem_2/lockTipImage/Text"));
        OpenSeats(game, 1);
        Assert.Equal(Palette.Blue, game.In(static () => MuseumRect.I.GetFloorByID(2)!.LockClick.Hue));
        Buy(game, 2);
        // The program is shut while it is built, and the museum left in the moment in which it opens.
        game.Stage.End();
        game = Enter(game.Stage.Clock.GetUtcNow().AddSeconds(45));
        game.Until(() => FloorUnlockHelper.GetFloorRemainTime() <= 0).Wait(0.5).Tap("BottomContainer/decode").Wait(5);
        Assert.Equal(["1 True", "2 False"], Floors(game));
        game.Tap("BottomContainer/museum").Wait(6);
        Assert.Equal(["1 True", "2 True", "3 False"], Floors(game));

        OpenSeats(game, 2);
        Buy(game, 3);
        // The clock was ahead when it was bought.
        game.Skip(TimeSpan.FromDays(-30)).Wait(1).In(static () => Assert.InRange(FloorUnlockHelper.GetFloorRemainTime(), 1, Saves.GetWebMuseumConfig(3)!.time));
        Press(game, 3, "lockMubu/timerGo/AddSpeedBtn").Tap("UIMuseumReduceTimeWindow/Container/adBtn").Wait(5);
        Assert.Equal(["1 True", "2 True", "3 True", "4 False"], Floors(game));
        Assert.False(game.Shown("UIMuseumReduceTimeWindow"));
    }

    static string[] Floors(Play game) => game.In(static () => Saves.webMuseumFloorInfos.infos.Select(static floor => $"{floor.id} {floor.unlock}").ToArray());

    [Theory]
    // He has opened a window meanwhile, or gone to the riddles.
    [InlineData("SupervisorBtn", "UIMuseumAvatarBookWindow/Container/close")]
    [InlineData("BottomContainer/decode", "BottomContainer/museum")]
    public void Levels_that_a_hall_opens_are_told_of_when_the_player_looks_at_the_museum(string away, string back)
    {
        var game = Enter();
        game.In(static () =>
        {
            Halls.Furnish(2);
            foreach (var level in Saves.levelInfos_decode.infos.Take(13)) (level.unlockLevel, level.passLevel) = (true, true);
            var next = Saves.CreateFloorData(Saves.GetWebMuseumConfig(3)!, first: false);
            next.showTime = true;
            Saves.webMuseumFloorInfos.infos.Add(next);
            MuseumRect.I.RefreshfloorItems();
        });
        game.Until(() => game.In(static () => Saves.IsFloorUnlocked(3))).Wait(0.5).Tap(away).Wait(6);
        Assert.False(game.Shown("UIUnlockLevelByMuseumWindow"));
        game.Tap(back).Until("UIUnlockLevelByMuseumWindow");
    }

    [Fact]
    public void Whoever_opens_a_table_beside_a_panel_can_follow_the_lesson_about_staff()
    {
        var game = Enter(knowsStaff: false);
        Rich(game);
        Buy(game, 1);
        game.Until("FloorItem_1/header").Wait(3);
        foreach (var seat in (int[])[1101, 1102])
        {
            game.In(() => MuseumRect.I.ClickTargetTableBtn(seat));
            game.Wait(1).Tap("UIUnlockTableWindow/Container/confirm").Wait(2);
            if (seat == 1101) game.Tap("TableItem_101/levelAndPutBtn").Until("PaintingListWindow");
        }
        game.FollowUntil(() => game.In(static () => SystemDefine.CompletedMuseumTutorial(MuseumLesson.Supervisor)), 12);
    }

    [Fact]
    public void A_lesson_s_seat_cannot_be_pulled_out_of_sight_and_locks_nobody_in_when_it_has_gone()
    {
        var game = Play.Taught();
        game.In(static () => Halls.Furnish(2));
        game.In(static () => Saves.webMuseumFloorInfos.infos[1].unlock = false);
        game.Visit().Until("UIFloorTutorialFirstWindow/handImg", 5);
        var at = game.Middle(game.Get("TableItem_101/levelAndPutBtn"));
        game.Drag(at.X, at.Y, at.X, at.Y + 400).Wait(0.5);
        Assert.Equal(at, game.Middle(game.Get("TableItem_101/levelAndPutBtn")));

        game.In(static () => MuseumRect.I.Present(2));
        Assert.False(game.Wait(2).In(static () => GameCenterController.I.MuseumTutorialRuns));
    }

    [Fact]
    public void Who_reaches_for_the_rain_of_coins_while_he_reads_can_go_on()
    {
        var game = Play.Taught(first: static () => SystemDefine.WriteMuseumTutorial(MuseumLesson.Table)).Collected();
        game.In(static () => Saves.webMuseumFloorInfos.infos[0].unlock = true);
        game.Visit().Until("fundsImage");
        for (var y = 1000; y < 1700; y += 40) game.Swipe(40, y, 1040, y);
        game.FollowUntil(() => game.In(static () => Saves.GetSeat(1, 201) is { unlock: true }), 12);
    }

    [Fact]
    public void The_hand_finds_the_rain_of_coins_in_a_window_that_has_got_another_shape()
    {
        var game = Play.Taught(first: static () => SystemDefine.WriteMuseumTutorial(MuseumLesson.Table)).Collected();
        game.In(static () => Saves.webMuseumFloorInfos.infos[0].unlock = true);
        game.Visit().Tap("fundsImage/startBtn").Until("UIFloorTutorialFirstWindow/handImg").Stage.Fit(new(1366, 768));
        game.In(static () => Till.TutorialSelectNext = true);   // a visitor leaves a coin, too
        Assert.True(game.Wait(0.5).In(static () => Till.TutorialCanSelCoin));
        game.FollowUntil(() => game.In(static () => SystemDefine.CompletedMuseumTutorial(MuseumLesson.Coins) && !Till.TutorialCanSelCoin), 3);
    }

    [Fact]
    public void The_same_hall_stays_in_sight_when_the_window_changes_its_shape()
    {
        var game = Enter();
        game.In(static () =>
        {
            Halls.Furnish(4);
            MuseumRect.I.RefreshfloorItems();
            MuseumRect.I.MoveToTargetSite(3, null);
        });
        game.Wait(0.5).Stage.Resize(new(1440, 1920));
        game.Frames(2);
        Assert.InRange(game.Middle(game.Get("FloorItem_3")).Y, 400, 1400);
    }

    [Fact]
    public void That_a_task_is_done_is_told_once_when_its_player_is_back_in_the_halls()
    {
        var game = Enter();
        game.In(static () =>
        {
            Halls.Furnish(1);
            Saves.GetSeat(1, 101)!.level = 3;
        });
        game.Tap("SupervisorBtn").Wait(1).In(static () =>
        {
            for (var i = 0; i < 3; i++) MuseumTaskHelper.CheckMuseumTask();
        });
        game.Wait(1).Press(Key.Back).Until("Tip_0").UntilGone("Tip_0").Wait(1);
        Assert.False(game.Shown("Tip_0"));
    }

    [Fact]
    public void A_price_is_paid_once_however_fast_the_player_taps()
    {
        var game = Enter();
        Rich(game);
        Buy(game, 1);
        game.Until("FloorItem_1/header").Wait(3).In(static () => Till.SetProfit(new(1000)));
        Press(game, 1, "prices/unlockButton");
        var at = game.Middle(game.Get("UIUnlockTableWindow/Container/confirm"));
        game.Tap(at.X, at.Y).Tap(at.X, at.Y).Tap(at.X, at.Y).Wait(2);
        Assert.Equal(new BigNum(700), game.In(static () => Till.GetUserProfit()));
    }

    [Fact]
    public void The_thirtieth_riddle_gives_a_look_for_the_tables_once()
    {
        const string Given = "UIAcquireTableWindow";
        var game = Play.Taught(new() { Files = files });
        game.In(static () =>
        {
            Saves.GetWebLevelInfo_DecodeForName("30_hat")!.starCount = 1;
            Saves.WriteDecodeInfo();
        });
        game.Until(Given).Wait(1).Tap(540, 1500).UntilGone(Given).Stage.End();
        game = Play.Taught(new() { Files = files });
        Assert.False(game.Until("UIMenuWindow").Wait(3).Shown(Given));
        Assert.True(game.In(static () => Saves.HasMuseumAppearanceID(130011)));
    }

    /// <summary>Two visits a day: he takes what was earned, sweeps up coins, does his tasks and spends what he has.</summary>
    [Fact]
    public void A_week_in_the_museum_leads_on()
    {
        var at = new DateTimeOffset(2026, 6, 15, 8, 0, 0, TimeSpan.Zero);
        BigNum before = default;
        for (var visit = 0; visit < 14; visit++, at = at.AddHours(12))
        {
            var game = Enter(at);
            if (visit == 0) game.In(static () => Till.SetProfit(new(5000)));
            else
            {
                Assert.Contains("11 h", game.Text("UIMuseumOfflineProfitWindow/contentRect/Content/guide_1"));
                Assert.True(game.In(static () => Till.GetUserProfit()) > before);
                game.Tap("m_OriginGetBtn").Wait(2);
            }
            for (var round = 0; round < 3; round++) Look(game);
            before = game.In(static () => Till.GetUserProfit());
            game.Stage.End();
        }
        var last = Enter(at);
        last.In(static () =>
        {
            Assert.InRange(Saves.GetMaxUnlockFloorID(), 2, 4);
            Assert.InRange(Saves.museumTaskSaveInfo.currentIndex, 5, 20);
            Assert.All(Saves.museumProfitSaveData.floorProfitDatas.Values.SelectMany(static floor => floor.seatProfitDatas.Values), static seat => Assert.InRange(seat.coinProfitPair.Count, 0, 5));
        });
    }

    static void Look(Play game)
    {
        game.Wait(6);
        foreach (var floor in game.In(static () => Saves.webMuseumFloorInfos.infos.Where(static floor => floor.unlock).Select(static floor => floor.id).ToArray()))
        {
            game.In(() => MuseumRect.I.MoveToTargetSite(floor, null));
            game.Wait(15);
            foreach (var y in (float[])[1450, 1180]) game.Swipe(20, y, 1060, y);
            Spend(game, floor);
        }
        if (game.In(static () => Saves.webMuseumFloorInfos.infos[^1] is { unlock: false, showTime: false } next && Saves.CheckMuseumFloorTableState(next.id - 1) && new BigNum(Saves.GetWebMuseumConfig(next.id)!.cost) <= Till.GetUserProfit()))
            Buy(game, game.In(static () => Saves.webMuseumFloorInfos.infos[^1].id));
        while (game.In(static () => MuseumTaskHelper.GetCurrentTaskState() is { canComplete: true, finished: false }))
            game.Tap("m_TaskBtn").Wait(1.5).Tap("m_CompleteBtn").Until("UIMuseumTaskRewardWindow").Wait(1).Tap(540, 300).Wait(1);
    }

    static void Spend(Play game, int floor)
    {
        foreach (var (id, cost) in game.In(() => Seats(floor).Where(static seat => !seat.unlock).Select(static seat => (seat.id, new BigNum(Saves.GetWebMuseumTableUnlockConfig(seat.floorID * 1000 + seat.id)!.cost))).ToArray()))
        {
            if (cost > game.In(static () => Till.GetUserProfit())) continue;
            game.In(() => MuseumRect.I.ClickTargetTableBtn(floor * 1000 + id));
            game.Wait(1).Tap("UIUnlockTableWindow/Container/confirm").Wait(2);
        }
        foreach (var id in game.In(() => Seats(floor).Where(static seat => seat.unlock).Select(static seat => seat.id).ToArray()))
        {
            game.In(() => MuseumRect.I.ClickTargetTableBtn(floor * 1000 + id));
            game.Wait(0.5);
            if (game.Shown("MuseumThingsItem/putBtn")) game.Tap("MuseumThingsItem/putBtn").Wait(0.5).Tap("levelTab").Wait(0.2);
            // Gone at the last level.
            if (game.Shown("upLevelBtn"))
            {
                var at = game.Middle(game.Get("upLevelBtn"));
                game.Hold(at.X, at.Y, 1);
            }
            game.Tap("PaintingListWindow/Container/close").Wait(0.5);
        }
    }

    static IEnumerable<TableInfo> Seats(int floor) => Saves.GetWebMuseumFloorInfosForID(floor) is { } hall ? hall.tableInfos.Concat(hall.frameInfos) : [];
}
