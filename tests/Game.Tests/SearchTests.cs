/*
 * Plays the searching modes by tapping, dragging and pinching as a player would, and checks finds,
 * stars, zoom, tools, lessons and restarts. Enter comes in through a card and Open goes straight
 * to a level; both wait until the level can be played. Next names a thing still to be found, Find
 * brings it into view and taps it, FindAll repeats this to the success window, and PlayOn goes
 * through whole lists of levels. Window and Picture are read from the running game at each use, so
 * they follow it from level to level.
 */
namespace Peekarium.Tests;

/// <summary>Hidden things, wide scenes and pairs of pictures, with the finger from the card to the last star.</summary>
public sealed class SearchTests : IDisposable
{
    readonly Play game = Play.Taught();

    public SearchTests()
    {
        game.Host.VideoReady = false;   // no offer stands in the way
        game.Until("DecodeItem_1").Wait(2).In(static () =>
        {
            // Marks these lessons as already given. A level whose lesson is still due opens with
            // the tutorial window, which would stand before the things to tap.
            foreach (var tutorial in (ReadOnlySpan<int>)[TutorialFlag.Searching, TutorialFlag.Comparing, TutorialFlag.StarGoals]) SystemDefine.WriteTutorial(tutorial);
        });
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The cast throws if the open level is of another kind, such as those that FindOne handles
    /// without a finger.
    /// </summary>
    LevelGameWindow Window => game.In(static () => (LevelGameWindow)GameCenterController.I.InGameWindow!);

    LevelGameWindow Enter(string card)
    {
        game.Tap(card).Until(() => GameCenterController.I.InGameWindow is { IsInGame: true });
        return Window;
    }

    /// <summary>
    /// Null when nothing is left to find, which is what ends FindAll.
    /// </summary>
    SpriteClip? Next => (SpriteClip?)game.In(() => Window.FindOneItem());

    // What lies beyond the frame is pulled into it first.
    void Find(SpriteClip clip)
    {
        // Within 20 of an edge counts as beyond it. On a screen 1080 wide, a thing at 1300 makes
        // the finger go from 540 to 40 and pull the picture left; one at -200 makes it go to 1040.
        // After six pulls the tap is tried anyway, and the assertion names the level and the
        // thing.
        for (var tries = 0; tries < 6 && game.Middle(clip) is var at && (at.X < 20 || at.X > game.Stage.Screen.X - 20); tries++) game.Drag(540, 1000, at.X < 540 ? 1040 : 40, 1000, rest: 0.3).Wait(0.3);
        game.Tap(clip).Wait(0.2);
        Assert.True(clip.completed, $"{Window.m_LevelData!.assetName}: a tap doesn't find '{clip.targetSpriteName}'.");
    }

    void FindAll()
    {
        while (Next is { } clip) Find(clip);
        game.Until("UIGameSuccessBWindow").Wait(0.7);
    }

    /// <summary>
    /// The levels must stand in the order in which the game offers them, because the success
    /// window's own button leads from one to the next. The second argument looks up the saved
    /// progress in the table of the mode.
    /// </summary>
    void PlayOn(IEnumerable<NormalLevelConfig> levels, Func<ConfigurationManager, string, NormalLevelInfo?> progress)
    {
        foreach (var row in levels)
        {
            // The name is compared too, or the finished level's window could be taken for that of
            // the next.
            game.Until(() => GameCenterController.I.InGameWindow is { IsInGame: true } now && now.m_LevelData!.assetName == row.assetName, otherwise: $"{row.assetName} did not open");
            FindAll();
            var info = game.In(() => progress(ConfigurationManager.I, row.assetName))!;
            // Repeated numbers among the finds would hide a gap, so they are counted once each.
            Assert.Equal((3, true, Window.maxClipCount), (info.starCount, info.passLevel, info.foundClips.Distinct().Count()));
            // After the last level the same button leads out of the game window, and the callers
            // wait for the chapter or the menu.
            game.Tap("frame/next").Wait(1);
        }
    }

    [Theory, InlineData(540, 960), InlineData(1366, 768)]
    public void Every_hidden_thing_is_found(float width, float height)
    {
        game.Stage.Fit(new(width, height));
        foreach (var chapter in game.In(static () => ConfigurationManager.I.findHideConfig))
        {
            // Only the first level is opened by hand in an ordinary chapter, so passing each level
            // has to open the next. Free chapters and those for ads get all their levels at once.
            game.In(() => ConfigurationManager.I.UnlockLevel_FindHide(chapter.levels[0].assetName));
            if (chapter.free || chapter.adUnlock) game.In(() => chapter.levels.ForEach(level => ConfigurationManager.I.UnlockLevel_FindHide(level.assetName)));
            game.Open(WindowID_Chapter, new ChapterContextData(chapter.chapterID)).Wait(1);
            Enter("FindHideItem_1");
            PlayOn(chapter.levels, static (tables, name) => tables.GetWebLevelInfo_FindHideForName(name));
            game.Until("UIChapterWindow").In(static () => GameCenterController.I.ReturnToMenuWindow());
        }
    }

    [Theory, InlineData(540, 960), InlineData(1366, 768)]
    public void Every_wide_scene_is_searched_to_its_end(float width, float height)
    {
        game.Stage.Fit(new(width, height));
        game.In(static () => UIMenuWindow.I!.UnlockAllADLevel());
        // This level is opened by its name, beside those that the call above opens.
        game.In(static () => ConfigurationManager.I.UnlockLevel_FindObj("4_fair"));
        game.Tap("BottomContainer/findmode").Wait(1).Tap("m_FindObjBtn").Wait(1);
        Enter("FindObjItem_1");
        PlayOn(game.In(static () => ConfigurationManager.I.findObjConfig), static (tables, name) => tables.GetWebLevelInfo_FindObjForName(name));
        game.Until("UIMenuWindow");
    }

    // The level takes the window's width; the menu has a phone's before and after it.
    [Theory, InlineData(540, 960), InlineData(1366, 768)]
    public void Every_difference_is_found(float width, float height)
    {
        game.Stage.Fit(new(width, height));
        // Measured after the window has its size, so that the menu can be compared with itself
        // when the level is over.
        var phone = game.Stage.Screen;
        game.Tap("BottomContainer/findmode").Wait(1).Tap("m_DifferentBtn").Wait(1);
        Enter("DifferentItem_1");
        // In the level the screen has the window's own shape: 1366 by 768 gives about 1.78, 540 by
        // 960 gives 0.56.
        Assert.Equal(width / height, game.Stage.Screen.X / game.Stage.Screen.Y, 0.01f);
        PlayOn(game.In(static () => ConfigurationManager.I.differentConfig), static (tables, name) => tables.GetWebLevelInfo_DifferentForName(name));
        game.Until("UIMenuWindow").Wait(1);
        Assert.Equal((true, phone), (phone.X <= 1440, game.Stage.Screen));
    }

    // A level of the mode without its page.
    T Open<T>(WindowID id, string level) where T : LevelGameWindow
    {
        // A window that is still loading exists but takes no finds, hence the wait for IsInGame.
        game.Open(id, new LevelContextData(id == WindowID_FourthMode ? 3 : 0, 1, level, false, null, 0)).Until(() => GameCenterController.I.InGameWindow is { IsInGame: true });
        return (T)Window;
    }

    /// <summary>
    /// Looks at active pictures only and throws if there is none. In a mode with two pictures it
    /// gives the first.
    /// </summary>
    ZoomPicture Picture => game.In(() => Window.All<ZoomPicture>(inactive: false).First());

    [Fact]
    public void The_wheel_and_two_fingers_bring_a_picture_nearer_where_they_are()
    {
        Open<FindHideGameWindow>(WindowID_FourthMode, "3_kitchen");
        var (picture, at) = (Picture, new Vector2(300, 1100));
        // The spot of the picture under the pointer is noted before the wheel turns; it must lie
        // within 1 of the same place afterwards, though the picture has grown.
        var under = game.In(() => picture.ScreenToLocal(at));
        game.Stage.Pointers.Wheel(at, new(0, 1));
        game.Wait(1);
        Assert.InRange(picture.Zoom, 1.2f, 1.4f);
        Assert.True(Vector2.Distance(under, game.In(() => picture.ScreenToLocal(at))) < 1);
        // The fingers go from 200 apart to 900, 4.5 times as far, which would take the zoom well
        // past 2 if it didn't end there. Closing them to 100 likewise ends at 1.
        game.Pinch(540, 900, 200, 900).Wait(0.5);
        Assert.Equal(2, picture.Zoom, 0.01f);
        game.Pinch(540, 900, 900, 100).Wait(0.5);
        // As at the beginning, and the fingers were no taps.
        Assert.True(picture.Zoom == 1 && picture.AnchoredPosition.Length() < 0.1f && !game.Shown("ErrorItem"));

        // A quarter of a second with the key held changes the zoom by a half: L takes it from 1 to
        // 1.5 and S back to 1. The order matters, as each key starts from what the last one left.
        foreach (var (key, zoom) in (ReadOnlySpan<(Key, float)>)[(Key.L, 1.5f), (Key.S, 1)])
        {
            game.Stage.Pointers.Hold(true, key);
            game.Wait(0.25).Stage.Pointers.Hold(false, key);
            Assert.Equal(zoom, game.Wait(0.2).In(() => picture.Zoom), 0.05f);
        }
    }

    [Fact]
    public void Between_two_pictures_the_wheel_brings_both_nearer()
    {
        game.Stage.Fit(new(1366, 768));
        Open<DifferentGameWindow>(WindowID_EighthMode, "2_bakery");
        // The pointer is at the middle of the screen, so the test doesn't choose one of the
        // pictures.
        game.Stage.Pointers.Wheel(game.Stage.Screen / 2, new(0, 1));
        game.Wait(1);
        Assert.All(game.In(() => Window.All<ZoomPicture>(inactive: false).ToArray()), static picture => Assert.InRange(picture.Zoom, 1.2f, 1.4f));
    }

    [Fact]
    public void Just_after_a_miss_a_clock_stands_where_a_tap_comes_too_early()
    {
        Open<FindHideGameWindow>(WindowID_FourthMode, "3_kitchen");
        var clip = Next!;
        // Shows the mark of a miss directly, without a tap that might find something.
        game.In(() => Window.ErrorItem.Show(default, nofill: false));
        game.Tap(clip).Wait(0.2);
        Assert.Equal((false, true), (clip.completed, game.Shown("ErrorItem/wait")));
        // The lambda only hands the clip back; the call is there to let a second pass before the
        // same thing is tapped again.
        Find(game.Wait(1).In(() => clip));
    }

    [Fact]
    public void The_tip_over_the_cards_leaves_when_they_are_scrolled()
    {
        game.Tap("BottomContainer/findmode").Until("FindModeTopMenu/tip").Wait(0.5);
        game.Stage.Pointers.Wheel(new(540, 900), new(0, -1));
        Assert.False(game.Wait(0.1).Shown("FindModeTopMenu/tip"));
    }

    [Theory, InlineData(WindowID_FourthMode, "3_kitchen"), InlineData(WindowID_SixthMode, "1_town")]
    public void A_window_of_another_shape_shows_what_the_player_looks_at(WindowID mode, string level)
    {
        Open<SearchWindow>(mode, level);
        var picture = Picture;
        // The zoom at opening is kept, because a trip to the wide window and back must end with
        // it.
        var (narrow, wide, opening) = (new Vector2(540, 960), new Vector2(1366, 768), picture.Zoom);
        // The spot of the picture that lies in the middle of its frame, in the picture's own
        // measure, so it can be compared across shapes of the window.
        Vector2 Looked() => game.In(() => picture.ScreenToLocal(picture.Parent!.Middle));
        game.Stage.Fit(wide);
        // A wide window must not show a strip above or below the picture; 1 is left for rounding.
        Assert.True(picture.Height * picture.Scale.Y >= game.Stage.Screen.Y - 1);
        game.Stage.Fit(narrow);
        Assert.Equal(opening, picture.Zoom, 0.01f);

        // The kitchen doesn't reach that far: it comes nearer all the same.
        game.Stage.Fit(wide);
        game.Stage.Pointers.Wheel(new(60, 900), new(0, 1));
        // The last card is beyond a narrow window's bar.
        var card = game.In(() => Window.All<ShowingItem>(inactive: false).Last());
        game.In(() => ((SearchWindow)Window).MoveShowingItemToCenter(card, null));
        // The finger goes down and moves by 60, and isn't lifted, so the window changes its shape
        // in the middle of a drag.
        game.Wait(1).Stage.Pointers.Down(new(1500, 900));
        game.Wait(0.1).Stage.Pointers.Move(new(1500, 960));
        var (place, zoom) = (game.Wait(0.1).In(Looked), picture.Zoom);
        Assert.InRange(zoom, 1.2f, 1.4f);
        foreach (var (window, finger) in (ReadOnlySpan<(Vector2, Vector2)>)[(narrow, new(600, 1000)), (wide, new(1700, 700))])
        {
            game.Stage.Fit(window);
            // In the new shape the finger is suddenly somewhere else. That jump must not be taken
            // for a pull, so the place looked at has to stay within 1.
            game.Stage.Pointers.Move(finger);
            Assert.True(Vector2.Distance(place, game.Wait(0.1).In(Looked)) < 1);
            Assert.InRange(game.Middle(card).X, 0, game.Stage.Screen.X);
        }
        Assert.Equal(zoom, picture.Zoom, 0.01f);
    }

    [Theory, InlineData(540, 960), InlineData(1366, 768)]
    public void Two_pictures_move_as_one_whichever_is_pulled(float width, float height)
    {
        game.Stage.Fit(new(width, height));
        Open<DifferentGameWindow>(WindowID_EighthMode, "1_picnic");
        ZoomPicture[] both = [.. game.In(() => Window.All<ZoomPicture>(inactive: false))];
        var at = game.Middle(both[1].Parent!);
        game.Pinch(at.X, at.Y, 200, 500).Wait(0.2);
        foreach (var picture in both)
        {
            // The position before the drag shows that something moved at all; two pictures that
            // both stood still would be equal as well.
            var before = both[0].AnchoredPosition;
            at = game.Middle(picture.Parent!);
            // The loop pulls first one picture and then the other, and each time both must have
            // the same position and scale.
            game.Drag(at.X, at.Y, at.X + 100, at.Y + 60).Wait(1);
            Assert.NotEqual(before, both[0].AnchoredPosition);
            Assert.Equal((both[0].AnchoredPosition, both[0].Scale), (both[1].AnchoredPosition, both[1].Scale));
        }
    }

    [Fact]
    public void After_a_wrong_tap_every_tap_is_wrong_for_a_second()
    {
        var window = Open<FindHideGameWindow>(WindowID_FourthMode, "3_kitchen");
        var clip = Next!;
        // The first tap meets nothing and starts the wait; the second, on a real thing, follows at
        // once and must be lost. After 1.2 seconds the same tap counts.
        game.Tap(1000, 400).Tap(clip);
        Assert.False(clip.completed);
        game.Wait(1.2).Tap(clip).Wait(0.1);
        Assert.True(clip.completed && window.Tutor_ClickTargetItem(clip.id));
    }

    [Fact]
    public void A_tap_finds_what_it_meets_not_the_small_neighbour_in_front()
    {
        Open<FindHideGameWindow>(WindowID_FourthMode, "3_kitchen");
        var (clip, neighbour) = (Next!, game.In(() => (SpriteClip)Window.FindTargetItem(Next!.id + 1)!));
        game.In(() =>
        {
            // Both are 40 wide and 45 apart, which leaves a gap of 5. A tap in the middle of the
            // first meets it alone, but is near enough for a neighbour in front to take it if near
            // misses counted before hits.
            clip.Size = neighbour.Size = new(40);
            neighbour.AnchoredPosition = clip.AnchoredPosition + new Vector2(45, 0);
            neighbour.ToFront();
        });
        game.Tap(clip).Wait(0.1);
        Assert.Equal((true, false), (clip.completed, neighbour.completed));
    }

    [Fact]
    public void The_magnifier_leaves_one_thing_to_tap()
    {
        game.In(static () => PropsHelper.ChangeProp_Glass(2, force: true));
        game.In(static () => ABAnswers.Set(nameof(ABTest_005), nameof(ABTest_005.GetGlassFunctionType), 1));
        // Counted after the gift, so the single magnifier that is used shows as one less.
        var glasses = game.In(PropsHelper.GetProp_Glass);
        Open<FindObjGameWindow>(WindowID_SixthMode, "1_town");
        var (marked, other) = (Next!, game.In(() => Window.FindTargetItem(Next!.id + 1)));
        // A tap elsewhere and one on the scanner, while the magnifier points at its thing, must
        // neither remove the mark nor cost another magnifier.
        game.Tap("m_GlassToolPanel").Wait(1).Tap(540, 1200).Tap("m_ScanPanel").Wait(0.2);
        Assert.True(game.Shown("GlassToolShowingItem"));
        game.Tap(marked).Wait(0.5);
        Assert.Equal((true, false, glasses - 1), (marked.completed, game.Shown("GlassToolShowingItem"), game.In(PropsHelper.GetProp_Glass)));
    }

    [Fact]
    public void A_magnifier_can_come_out_of_the_card_of_what_it_finds()
    {
        Open<FindHideGameWindow>(WindowID_FourthMode, "3_kitchen");
        // Half of this card is seen.
        var card = game.In(() => Window.All<ShowingItem>(inactive: false).ElementAt(5));
        game.Tap(card).Wait(0.5);
        // The button has to come out over its card, give or take 30, even though the card was only
        // half in sight when it was tapped.
        Assert.Equal(game.Middle(card).X, game.Middle(game.Get("m_TipWindowBtn")).X, 30f);
        game.Tap("m_TipWindowBtn").Wait(1);
        // The magnifier must look for the thing on that card, not for whichever thing would be
        // next.
        Assert.Equal(card.id, ((SpriteClip)Window.targetGlassItem!).id);
    }

    [Fact]
    public void A_level_that_begins_anew_during_a_scan_has_no_rings()
    {
        Open<FindHideGameWindow>(WindowID_FourthMode, "3_kitchen");
        // After 0.8 seconds the scan is still under way, so the pause and the restart fall into
        // the middle of it.
        game.Tap("m_ScanPanel").Wait(0.8);
        // The host may pause at any moment.
        game.Host.Tell(SystemDefine.ReceivePause, 0);
        var restart = game.Until("UIPauseWindow").Wait(0.4).Get("UIPauseWindow/Container/restart");
        // A finger that was on its way has not asked for anything.
        Assert.True(game.Tap(restart).Wait(1).Shown("UIPauseWindow"));
        // The second tap restarts. The wait is longer than the 5 seconds that scans are given
        // elsewhere, so rings left over from the old scan would have shown themselves.
        game.Tap(restart).Wait(6);
        Assert.Empty(game.In(() => Window.All<FindScanItem>(inactive: false)));
        // The level must be in play again, or the key for going back would not open the pause
        // window.
        game.Press(Key.Back).Until("UIPauseWindow");
    }

    // The last open card in sight is found: the bar moves on to the next, and goes with it when the level begins anew.
    [Fact]
    public void A_level_can_begin_anew_while_its_cards_move()
    {
        Open<FindObjGameWindow>(WindowID_SixthMode, "1_town");
        var (bar, clip) = game.In(() => (Window.All<GoalBar>(inactive: false).First(), Next!));
        var content = game.Get("itemShowing");
        game.In(() =>
        {
            // Completes the cards in sight except the one for the next thing. Finding that one
            // then leaves no open card on the screen, and the bar has to move.
            foreach (var card in bar.Cards.Where(card => card.id != clip.id && card.Middle.X < Window.Stage!.Screen.X)) card.Complete();
        });
        Find(clip);
        // A negative X means that the bar is on its way; the restart comes at that moment.
        game.Until(() => content.X < 0).In(() => Window.RestartLevel());
        game.Wait(3);
        // After three seconds an old movement would have carried the bar off again, so 0 shows
        // that it ended with the restart.
        Assert.Equal((0f, true), (content.X, bar.Cards.All(static card => !card.completed)));
    }

    [Fact]
    public void Scans_ring_four_things_then_three_others()
    {
        game.In(static () => PropsHelper.ChangeProp_Scanner(2, force: true));
        Open<FindHideGameWindow>(WindowID_FourthMode, "3_kitchen");
        // The numbers are totals, since rings stay until their things are found: 4 after the first
        // scan, 4 + 3 = 7 after the second.
        foreach (var rings in (int[])[4, 7])
        {
            game.Tap("m_ScanPanel").Wait(5);
            Assert.Equal(rings, game.In(() => Window.All<FindScanItem>(inactive: false).Count()));
        }
        // The rings must not keep a finger from the things beneath them.
        FindAll();
    }

    [Fact]
    public void A_level_remembers_what_was_found()
    {
        Open<FindHideGameWindow>(WindowID_FourthMode, "3_kitchen");
        for (var i = 0; i < 6; i++) Find(Next!);
        // The level is left before it is won, so the six finds must come from what was saved when
        // it opens again.
        game.In(static () => GameCenterController.I.ReturnToChapterWindow());
        game.Wait(1);
        Open<FindHideGameWindow>(WindowID_FourthMode, "3_kitchen");
        Assert.Equal(6, game.In(() => Window.All<ShowingItem>(inactive: false).Count(static card => card.completed)));
    }

    [Theory]
    [InlineData(WindowID_FourthMode, "3_kitchen", 1, 12)]
    [InlineData(WindowID_SixthMode, "1_town", 1, 9)]
    public void The_first_search_is_taught_until_something_is_found(WindowID mode, string level, int flag, double taught)
    {
        // The constructor or the game's start has marked the lesson as given; this makes it due
        // again.
        game.In(() => SystemDefine.ResetTutorial(flag));
        var window = Open<SearchWindow>(mode, level);
        Assert.True(game.Shown("UITutorialWindow"));
        var clip = game.In(window.FindEasyItem)!;
        // The lesson must outlast both the waiting time and a tap that finds nothing. It ends with
        // the first find, after which it is no longer due.
        game.Wait(taught).Tap(540, 700).Wait(2);
        Assert.Equal((false, true), (clip.completed, game.Shown("UITutorialWindow")));
        game.Tap(clip).Wait(0.2);
        Assert.Equal((true, false, false), (clip.completed, game.Shown("UITutorialWindow"), game.In(() => SystemDefine.HasTutorial(flag))));
    }

    [Theory, InlineData(null), InlineData("{}")]
    public void A_level_that_cannot_be_built_leads_back_to_its_chapter(string? config)
    {
        // With null there is no file for the level at all; with "{}" there is one whose config
        // says nothing. Both must end at the chapter with the same tip.
        if (config is not null) Save(GameMode.FindHide.BundleFile("99_broken"), ("config", config));
        game.Open(WindowID_FourthMode, new LevelContextData(3, 1, "99_broken", false, null, 0)).Until("UIChapterWindow");
        Assert.StartsWith("Loading failed.", game.Text("Tip_0/Text"));
    }

    /// <summary>
    /// Serves as the picture of every part in the bundles below, where only numbers and cards are
    /// checked.
    /// </summary>
    static readonly byte[] dot = Convert.FromBase64String("UklGRhoAAABXRUJQVlA4TA0AAAAvAAAAEAcQERGIiP4HAA==");

    // Saves name finds by these numbers.
    [Theory]
    [InlineData("FindHide", """{"width":100,"height":100,"part":[{"name":"puzzle"},{"name":"aa"},{"name":"2-b"},{"name":"cc"}]}""", "1:1 3:2")]
    [InlineData("FindObj", """
        {"mainName":"maintexture","mainWidth":100,"mainHeight":100,"clipInfos":[{"clipName":"2-b"},{"clipName":"aa","canClick":true},{"clipName":"c","canClick":true},{"clipName":"cc","canClick":true}]}
        """, "2:1 4:2")]
    public void Everything_in_a_picture_has_a_number_but_only_goals_have_cards(string group, string config, string goals)
    {
        // Expected is "number:card". A thing's number is its place in the list, counted from 1
        // without the main picture, while cards count the goals alone. In the second row "2-b" has
        // number 1 and "c" number 3, but neither has a card, which leaves 2:1 for "aa" and 4:2 for
        // "cc".
        var mode = GameMode.Of(group);
        Save(mode.BundleFile("98_parts"), ("config", config), ("maintexture", dot), ("aa", dot), ("2-b", dot), ("c", dot), ("cc", dot));
        Open<SearchWindow>(mode.Window, "98_parts");
        Assert.Equal(goals, game.In(() => string.Join(' ', Window.All<SpriteClip>(inactive: false).Select(static clip => $"{clip.id}:{clip.index}"))));
    }

    [Fact]
    public void A_scan_that_reveals_nothing_is_followed_by_one_that_does() => game.In(static () =>
    {
        ABTestManager.SaveOption("5_Rew_Scan_20210526", "H");
        // The results vary after the first three, so 200 are drawn to make sure that a 0 turns up.
        var scans = Enumerable.Range(0, 200).Select(static _ => ScanHelper.GetScanGoalNum(3)).ToList();
        Assert.Equal([3, 2, 3], scans[..3]);
        Assert.Contains(0, scans);
        // Only the 0s and 1s are lined up, so 0, 3, 0 would read "00" and fail: between two scans
        // that reveal nothing there must be one that reveals a single thing.
        Assert.DoesNotContain("00", string.Concat(scans.Where(static scan => scan < 2)));
    });

    /// <summary>
    /// Writes a bundle to the place where the game looks for a saved one. Data must be bytes, which
    /// go in as they are, or a string, which is stored as UTF-8; anything else fails at the cast.
    /// </summary>
    void Save(string file, params (string Name, object Data)[] parts) => game.Stage.Files.Write(
        game.In(() => ResourcesUtils.GetSavedPathByName(file)),
        Bundle.Write([.. parts.Select(static part => (part.Name, part.Data as byte[] ?? System.Text.Encoding.UTF8.GetBytes((string)part.Data)))]));

    // After the first find, after that which passes the level and after the last, the player pauses while the star flies, and begins anew.
    [Theory]
    [InlineData(WindowID_SeventhMode, "60_snowman"), InlineData(WindowID_FixGameMode, "03_party")]
    [InlineData(WindowID_FourthMode, "3_kitchen"), InlineData(WindowID_SixthMode, "1_town"), InlineData(WindowID_ClassicPuzzleGameMode, "CP2")]
    public void What_is_found_counts_at_once_and_a_restart_wins_nothing(WindowID mode, string level)
    {
        game.In(static () => SystemDefine.WriteTutorial(18));
        // Fetched once and read after every restart, so the test relies on the tables changing
        // this same object.
        var info = game.In(() => Progress(ConfigurationManager.I, mode, level))!;
        game.Open(mode, new LevelContextData(3, 2, level, false, null, 0));
        // Goal 0 is a single find, 1 as many as the first star takes, 3 as many as the last takes.
        // Each round begins with an empty level, because the restart before it took the finds
        // back.
        foreach (var goal in (int[])[0, 1, 3])
        {
            var window = game.Until(static () => GameCenterController.I.InGameWindow is { IsInGame: true }).In(static () => GameCenterController.I.InGameWindow!);
            var finds = goal == 0 ? 1 : window.GetClipCountByStar(goal);
            for (var left = finds; left > 0; left--) FindOne(window, info.foundClips);
            var stars = window.ComputeStarCount(finds);
            // Pauses directly after the last find, without a wait, so the stars must have been
            // counted by then and not when their flight ends.
            game.In(static () => UICenterMasterManager.I.PauseGame());
            // The loading window has to be seen first: the old round is still in play, and
            // IsInGame alone would be true at once.
            game.Until("UIPauseWindow").Wait(1).Tap("UIPauseWindow/Container/restart").Until("UILoadWindow").Until(() => window.IsInGame).Wait(2);
            // The restart empties the finds but keeps the stars and the pass.
            Assert.Equal((stars > 0, stars, 0), (info.passLevel, info.starCount, info.foundClips.Count));
            Assert.False(game.Shown("UIGameSuccessBWindow") || game.Shown("UITooltipWindow"));
        }
        // Two of the three rounds pass the level, yet the host is to hear of it once.
        Assert.Single(game.Host.Told, static message => message.Key == SystemDefine.SendPassedLevel);
    }

    /// <summary>
    /// The modes that aren't named here keep their progress in the decode table, among them the
    /// classic puzzle.
    /// </summary>
    static NormalLevelInfo? Progress(ConfigurationManager tables, WindowID mode, string level) => mode switch
    {
        WindowID_FixGameMode => tables.GetWebLevelInfo_FixGameForName(level),
        WindowID_FourthMode => tables.GetWebLevelInfo_FindHideForName(level),
        WindowID_SixthMode => tables.GetWebLevelInfo_FindObjForName(level),
        _ => tables.GetWebLevelInfo_DecodeForName(level),
    };

    void FindOne(BaseGameWindow window, List<int> found)
    {
        // Scenes are told of the find directly, without a finger. The goal must be open both in
        // the window and in the saved list, since a find may be saved before its trigger is
        // marked.
        if (window is SceneGameWindow scene) game.In(() => scene.ClickGoalItemHandle(scene.All<KWTrigger>(inactive: true).First(goal => goal is { goalItem: true, found: false } && !found.Contains(goal.id))));
        else Find(Next!);
    }
}
