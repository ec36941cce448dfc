using System.Text;

namespace Peekarium.Tests;

/// <summary>The shipped riddles and pictures to mend in their windows, opened as a level's card opens them.</summary>
public sealed class DecodeTests
{
    readonly MemoryFiles files = new();

    /// <summary>A start of the program on the files of the one before.</summary>
    Play Start(Action? first = null)
    {
        var play = new Play(new StageSetup { Files = files });
        play.In(() =>
        {
            first?.Invoke();
            foreach (var tutorial in (ReadOnlySpan<int>)[Lesson.Menu, Lesson.FirstRiddleWhole, Lesson.SecondRiddle, Lesson.Mending]) SystemDefine.WriteTutorial(tutorial);
            CheckInUtils.SaveCurrentDay();
        });
        return play.Start().Collected();
    }

    static UISeventhModeWindow? Window => UISeventhModeWindow.I;
    static bool IsMend(string level) => level.StartsWith("fix/", StringComparison.Ordinal);
    static string Head(string level) => level[(level.IndexOf('/') + 1)..];

    static SceneLevelInfo Progress(Play game, string level) => game.In(() =>
        (SceneLevelInfo)(IsMend(level) ? ConfigurationManager.I.GetWebLevelInfo_FixGameForName(Head(level)) : (SceneLevelInfo?)ConfigurationManager.I.GetWebLevelInfo_DecodeForName(level) ?? ConfigurationManager.I.GetWebLevelInfo_FestivalForName(level))!);

    static string[] Solution(string level) => File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "levels", IsMend(level) ? level : $"decode/{level}", "solve.txt"));
    static Play Solve(Play game, IEnumerable<string> lines) => game.Solve(string.Join('\n', lines), game.Get("Scroll View").Y);
    static Play Win(Play game, string level) => Solve(Open(game, level), Solution(level)).Until("UIGameSuccessBWindow", 4);

    /// <summary>For whoever draws a level: how it looks, in the folder that "dotnet test -e PICTURES=..." names.</summary>
    static Play Show(Play game, string picture, float after = 0) => Environment.GetEnvironmentVariable("PICTURES") is { } folder ? game.Wait(after).Shot($"{folder}/{picture}.png") : game;

    static Play Open(Play game, string level)
    {
        var (window, context) = game.In(() =>
        {
            var tables = ConfigurationManager.I;
            NormalLevelConfig? In(List<NormalLevelConfig> rows) => rows.Find(row => row.assetName.Head() == Head(level));
            if (IsMend(level)) return (WindowID_FixGameMode, Context(0, In(tables.fixGameConfig)!, 0));
            if (In(tables.halloweenLevelConfig) is { } autumn) return (WindowID_SeventhMode, Context(0, autumn, FestivalHelper.Halloween));
            if (In(tables.christmasLevelConfig) is { } winter) return (WindowID_SeventhMode, Context(0, winter, FestivalHelper.Christmas));
            return (WindowID_SeventhMode, Context(tables.GetWebAssetConfig_DecodeChapter(level), tables.GetWebAssetConfig_Decode(level)!, 0));

            static LevelContextData Context(int chapter, NormalLevelConfig row, int mode) => new(chapter, row.levelID, row.assetName, false, null, mode);
        });
        return game.Open(window, context).Until(() => UICenterMasterManager.I.GetGameWindowScript<SceneGameWindow>(window) is { IsInGame: true }, 5, "the level did not begin");
    }

    static Play Leave(Play game)
    {
        game.In(() => GameCenterController.I.ReturnToMenuWindow());
        return game.Frames(1);
    }

    static IEnumerable<string> Shipped(string kind) => Directory.GetDirectories(Path.Combine(AppContext.BaseDirectory, "levels", kind)).Select(static folder => Path.GetFileName(folder)).Order();
    public static TheoryData<string> Levels => new(Shipped("decode").Concat(Shipped("fix").Select(static name => "fix/" + name)));

    [Fact]
    public void The_sixth_riddle_ends_with_a_question_for_stars_and_leads_to_the_seventh()
    {
        using var game = Start();
        game.Wait(2).In(static () => Services.Store.SetInt("CheckNeedComment", 1));
        var heads = game.In(static () => OnlineParaManager.I.decodeIndexList.ToArray());
        game.In(() => ConfigurationManager.I.UnlockLevel_Decode(heads[6], autoSave: true));
        Win(game, heads[5]).Wait(3).Tap("next").Until("UICommentViceWindow2").Wait(1.3);
        game.Tap("m_SelectedBar/5").Tap("m_CommentBtn").UntilGone("UICommentViceWindow2", 3);
        game.Until(() => Window is { IsInGame: true, m_LevelData.assetName: var level } && level.Head() == heads[6]);
    }

    [Fact]
    public void Who_is_told_of_the_festivals_is_led_to_them()
    {
        using var game = Start();
        var seventh = game.Wait(2).In(static () =>
        {
            var tables = ConfigurationManager.I;
            tables.props.unlockMuseum = tables.props.unlockMarlo = true;
            NormalLevelConfig[] rows = [.. tables.decodeConfig.SelectMany(static chapter => chapter.levels).Take(7)];
            foreach (var row in rows[..6]) tables.GetWebLevelInfo_DecodeForName(row.assetName)!.passLevel = true;
            return rows[6].assetName.Head();
        });
        Win(game, seventh).Until("UIUnlockModeWindow").Wait(1).Tap("UIUnlockModeWindow/Container/go").Until("UIFestivalChapterWindow");
    }

    [Theory]
    [InlineData(nameof(ABTest_007.GetPvPUnlockCondition), "ChallengeRect")]
    [InlineData(nameof(ABTest_007.GetFindObjUnlockCondition), "FindObjRect")]
    public void A_mode_that_a_win_has_opened_is_told_of_and_shown(string condition, string page)
    {
        using var game = Start(() => ABAnswers.Set(nameof(ABTest_007), condition, 2));
        game.In(static () => ConfigurationManager.I.GetWebLevelInfo_DecodeForName("01")!.passLevel = true);
        Win(game, "02").Until("UIUnlockModeTipWindow").Wait(1).Tap("UIUnlockModeTipWindow/Container/go").Until(page);
        Assert.False(game.Wait(2).Shown("UIUnlockModeTipWindow"));
    }

    [Fact]
    public void The_lamp_answers_a_soft_hand()
    {
        using var game = Start();
        Solve(Open(game, "04"), ["rub 540 694 12 8"]).Until("genie", 1);
    }

    // Two directions pass at once, and the dome's trigger goes two steps on.
    [Fact]
    public void A_dome_that_is_flung_aslant_costs_no_finds()
    {
        using var game = Start();
        Solve(Open(game, "68"), ["tap 990 1526", "wait .6", "tap 985 1522", "wait 1", "swipe 730 1528 640 1440", "wait 1"]);
        Open(Leave(game), "68");
        Assert.Single(Progress(game, "68").foundClips);
    }

    [Fact]
    public void A_wave_that_a_dance_has_cut_short_holds_up_no_result()
    {
        using var game = Start();
        var solution = Solution("17");
        Solve(Open(game, "17"), [.. solution[..11], "tap 800 1491", .. solution[11..]]).Until("UIGameSuccessBWindow", 2);
    }

    [Fact]
    public void A_curio_is_seen_before_the_way_on_is_told()
    {
        using var game = Start();
        game.In(static () => ConfigurationManager.I.webMuseumThingsInfos.infos.ForEach(static thing => thing.unlock = false));
        Solve(Open(game, "60"), Solution("60")[..3]).Until("AcquireGalleryItem", 3).Wait(1.5);
        Assert.False(game.Shown("UITooltipWindow"));
        game.Tap(20, 600).Until("UITooltipWindow", 2);
    }

    [Theory]
    [MemberData(nameof(Levels))]
    public void A_level_is_played_to_three_stars(string level)
    {
        using var game = Start();
        Solve(Show(Open(game, level), $"{level}-begins"), Solution(level)).Until("UIGameSuccessBWindow", 4);
        Show(game, $"{level}-won", after: 3);
        Assert.Equal((3, true), (Progress(game, level).starCount, Progress(game, level).passLevel));
    }

    // In the first room, in another, and scrolled to the far end; with a script of its own; in two halves.
    [Theory]
    [InlineData("01", 7), InlineData("06", 9), InlineData("13", 10)]
    [InlineData("32", 10), InlineData("36", 12), InlineData("45", 8), InlineData("fix/03", 8), InlineData("fix/05", 12)]
    public void A_level_left_half_way_stands_as_it_was(string head, int lines)
    {
        string Kept() => Encoding.UTF8.GetString(files.Read(files.List("files/KelboSaved/map/").Single())!);

        var solution = Solution(head);
        using (var game = Start())
        {
            Solve(Open(game, head), solution[..lines]).Wait(1);
            game.In(() => game.Stage.Publish(new FocusChanged(false)));   // the program is closed in the middle of the level
        }
        var left = Kept();
        using var again = Start();
        Leave(Open(again, head));
        Assert.Equal(left, Kept());
        Solve(Open(again, head), solution[lines..]).Until("UIGameSuccessBWindow", 4);
    }

    [Fact]
    public void A_curio_that_was_left_before_it_was_seen_is_shown_with_the_next_riddle_and_stays_behind_the_pause()
    {
        using var game = Start();
        game.In(static () =>
        {
            MuseumThingsInfo[] curios = [.. ConfigurationManager.I.webMuseumThingsInfos.infos.Where(static thing => thing.type == 1).Take(2)];
            foreach (var curio in curios)
            {
                curio.unlock = false;
                var parts = curio.name_id.Split('_');
                Assert.True(new AcquireGalleryItem("left").ReadyShow(parts[0], int.Parse(parts[1]), 1, null));
            }
            // He has gone back to an older save, which doesn't have the second.
            curios[1].unlock = false;
        });
        Open(game, "06").Until("AcquireGalleryItem", 2).Wait(1).Open(WindowID_Pause).Wait(1).Press(Key.Back).UntilGone("UIPauseWindow").Wait(1);
        Assert.True(game.Shown("AcquireGalleryItem"));
        game.Press(Key.Back).UntilGone("AcquireGalleryItem", 2);
    }

    [Theory]
    [InlineData("decode"), InlineData("fix"), InlineData("different")]
    public void The_way_on_begins_a_level_anew_that_was_solved_before(string mode)
    {
        using var game = Start();
        game.In(() =>
        {
            var tables = ConfigurationManager.I;
            (NormalLevelInfo next, WindowID window, LevelContextData level) = mode switch
            {
                "fix" => ((NormalLevelInfo)tables.levelInfos_fixGame.infos[1], WindowID_FixGameMode, new LevelContextData(0, 1, tables.fixGameConfig[0].assetName, false, null, 0)),
                "different" => (tables.levelInfos_different.infos[1], WindowID_EighthMode, new(0, 1, tables.differentConfig[0].assetName, false, null, 0)),
                _ => (tables.levelInfos_decode.infos[1], WindowID_SeventhMode, new(1, 1, tables.decodeConfig[0].levels[0].assetName, false, null, 0)),
            };
            (next.unlockLevel, next.passLevel, next.starCount) = (true, true, 3);
            next.foundClips.AddRange([1, 2, 3]);
            next.foundClipsCache.AddRange([1, 2, 3]);
            UICenterMasterManager.I.ShowWindow(window, level);
        });
        BaseGameWindow? Level() => GameCenterController.I.InGameWindow;
        game.Until(() => Level() is { IsInGame: true }, 8).In(() => Level()!.EnterNextLevel());
        game.Until(() => Level() is { IsInGame: true, m_LevelData.levelID: 2 }, 8);
        Assert.Equal(0, game.In(() => (mode switch
        {
            "fix" => ConfigurationManager.I.levelInfos_fixGame.infos[1],
            "different" => ConfigurationManager.I.levelInfos_different.infos[1],
            _ => (NormalLevelInfo)ConfigurationManager.I.levelInfos_decode.infos[1],
        }).foundClips.Count));
    }

    [Fact]
    public void A_mended_picture_is_looked_at_until_a_press_and_stays_on_its_card()
    {
        using var game = Start();
        Solve(Open(game, "fix/01"), Solution("fix/01")).Wait(0.5);
        Assert.False(game.Shown("UIGameSuccessBWindow"));
        // Who taps twice has not pressed "Next".
        game.Tap(540, 1300).Until("UIGameSuccessBWindow", 0.1).Wait(0.3).Tap("frame/next").Wait(1);
        Assert.True(game.Shown("UIGameSuccessBWindow"));
        Assert.Contains(files.List("files/KelboSaved/map/"), static file => file.EndsWith("end_fix01", StringComparison.Ordinal));
    }

    [Fact]
    public void A_level_whose_result_was_never_seen_still_gets_its_last_picture()
    {
        using var game = Start();
        Solve(Open(game, "01"), Solution("01")).Wait(0.5);
        Assert.False(game.Shown("UIGameSuccessBWindow"));
        using var again = Start();
        Open(again, "01").Tap("TopContainer/nextButton").Until("UIGameSuccessBWindow", 1).Wait(1);
        Assert.Contains(files.List("files/KelboSaved/map/"), static file => file.EndsWith("end_01", StringComparison.Ordinal));
    }

    // The program is killed as soon as a goal is found, or while something flies whose end the next goal waits for; the player leaves while the last goal is still growing.
    [Theory]
    [InlineData("06", 3, false), InlineData("13", 3, false), InlineData("47", 9, false), InlineData("68", 7, false), InlineData("01", 9, true)]
    public void A_level_broken_off_can_still_be_solved(string head, int lines, bool leaves)
    {
        var solution = Solution(head);
        using var game = Start();
        Solve(Open(game, head), solution[..lines]);
        if (leaves) Leave(game);
        using var again = Start();
        Solve(Open(again, head), solution[lines..]).Until("UIGameSuccessBWindow", 4);
    }

    [Fact]
    public void What_hung_over_a_bar_when_the_program_was_killed_can_be_taken_again()
    {
        using (var game = Start())
        {
            var pointers = Open(game, "60").Stage.Pointers;
            pointers.Down(new(715, 1920 - 1195));
            game.Frames(2);
            pointers.Move(new(540, 60));
            game.Wait(0.5).In(() => game.Stage.Publish(new FocusChanged(false)));
        }
        using var again = Start();
        Open(again, "60").Drag(540, 1660, 400, 1130);
        Solve(again, Solution("60")[1..]).Until("UIGameSuccessBWindow", 4);
    }

    // The find is written, but what it did in the scene is not; or the scene can't be read.
    [Theory]
    [InlineData("06", false), InlineData("13", false), InlineData("13", true)]
    public void A_find_without_its_scene_leaves_the_level_solvable(string head, bool broken)
    {
        string Scene() => files.List("files/KelboSaved/map/deceodedata_").Single();

        var solution = Solution(head);
        var line = 0;
        byte[] before = [];
        using (var game = Start())
        {
            Open(game, head);
            while (Progress(game, head).foundClips.Count == 0)
            {
                game.Wait(1);
                if (line > 0) before = files.Read(Scene())!;
                game.Solve(solution[line++]);
            }
            game.Frames(5);
        }
        files.Write(Scene(), broken ? [1] : before);
        using var again = Start();
        Open(again, head);
        again.TakeErrors();
        again.Solve(string.Join('\n', broken ? solution : solution[(line - 1)..])).Until("UIGameSuccessBWindow", 4);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void For_a_goal_that_only_waits_for_its_tap_no_tip_is_sold_but_a_bought_one_can_be_read(bool bought)
    {
        using var game = Start();
        var at = game.Middle(Open(game, "66").Tap("ShowingItem_Decode").Wait(0.5).Get("Tips/getBtn"));
        var tip = game.In(static () => I18n.GetText(Strings.HintInSight));
        // Who presses twice has not read it yet.
        if (bought) tip = game.Tap(at.X, at.Y).Tap(at.X, at.Y).Wait(0.5).Text("Tips/Text");
        Solve(game, Solution("66")[..1]).Wait(1).Tap("ShowingItem_Decode").Wait(0.5);
        Assert.Equal((false, tip), (game.Shown("Tips/getBtn"), game.Text("Tips/Text")));
    }

    [Fact]
    public void While_the_player_taps_without_a_rest_the_scene_is_kept()
    {
        using var game = Start();
        Open(game, "01");
        for (var tap = 0; tap < 8; tap++) game.Tap(540, 400).Wait(0.2);
        Assert.NotEmpty(files.List("files/KelboSaved/map/deceodedata_"));
    }

    [Theory]
    [InlineData("60"), InlineData("36"), InlineData("fix/01")]
    public void A_restart_begins_anew_and_takes_no_star(string level)
    {
        using (var game = Start())
        {
            Win(game, level).Wait(4);
            game.Tap("frame/close").Wait(1).Tap("TopContainer/pauseButton").Wait(1).Tap("UIPauseWindow/Container/restart").Wait(1);
        }
        // The program ends while the level loads: what was found must not lie over a scene that begins anew.
        using var again = Start();
        Assert.Equal((3, 0), (Progress(again, level).starCount, Progress(again, level).foundClips.Count));
        Assert.DoesNotContain(files.List("files/KelboSaved/map/"), static file => !file.Contains("/end_"));
        Win(again, level);
        Assert.Equal(3, Progress(again, level).starCount);
    }

    [Fact]
    public void The_next_level_opens_in_the_same_window()
    {
        using var game = Start();
        Win(game, "01").Wait(4);
        var window = game.In(() => Window);
        game.Tap("frame/next").Wait(4);
        Assert.Equal(("60_snowman", true), (game.In(() => Window!.m_LevelData!.assetName), game.In(() => Window) == window));
    }

    [Fact]
    public void A_level_can_be_skipped_for_a_magnifier()
    {
        using var game = Start();
        Open(game, "60").Tap("TopContainer/nextButton").Wait(1).Tap("UISkipLevelWindow/Container/glassUnlock").Until("UIGameSuccessBWindow", 3);
        Assert.Equal((true, 0), (Progress(game, "60").passLevel, Progress(game, "60").starCount));
    }

    [Theory]
    [InlineData(true, "03_baker")]
    [InlineData(false, null)]
    public void Levels_that_minors_do_not_get_are_passed_over_and_locked_ones_end_the_way(bool open, string? next)
    {
        using var game = Start();
        Open(game, "01");
        Progress(game, "03").unlockLevel = open;
        game.In(() =>
        {
            Stage.Now.Store.SetText("BannedListSaveKey", "{\"decode\":[60],\"marlo\":[]}");
            OnlineParaManager.I.Initialize();
            Window!.EnterNextLevel();
        });
        game.Wait(3);
        Assert.Equal((next, next is null), (game.In(() => Window?.m_LevelData!.assetName), game.Shown("UIMenuWindow")));
    }
}
