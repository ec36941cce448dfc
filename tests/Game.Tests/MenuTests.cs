/*
 * Drives the menu as a player would, by taps on named nodes, and checks cards, pages, tips and
 * windows. Most tests begin with Menu, which waits for the first card and then a little longer;
 * those that need another screen size, or pictures still loading, start the game themselves.
 * Progress is often changed directly in the tables through game.In, and then the page has to be
 * refreshed or entered again before its cards show it. Time is moved with Skip, while Wait and
 * Until let the game run on.
 */
using System.Runtime.CompilerServices;

namespace Peekarium.Tests;

public sealed class MenuTests
{
    static Play Menu()
    {
        var game = Play.Taught();
        return game.Until("DecodeItem_1").Wait(2);
    }

    static void Unlock(Play game, string level) => game.In(() => ConfigurationManager.I.UnlockLevel_Decode(level, autoSave: true));

    [Fact]
    public void A_new_player_opens_the_first_riddle()
    {
        using var game = Menu();
        Assert.False(game.Shown("DecodeItem_1/lockImg"));
        Assert.True(game.Shown("DecodeItem_2/lockImg"));
        game.Tap("DecodeItem_1/play").Until("UISeventhModeWindow").UntilGone("UIMenuWindow");
        game.Wait(5).In(static () => GameCenterController.I.ReturnToMenuWindow());
        game.Until("DecodeItem_1");
    }

    [Theory]
    [InlineData(MenuPanel.Decode, true), InlineData(MenuPanel.FindHide, false)]
    public void The_days_gift_comes_to_who_stays_on_the_page(int panel, bool comes)
    {
        using var game = Menu();
        // The new day begins before the level is entered, and the return to the menu is what may
        // bring the gift. No wait stands between the return and the change of page, so the player
        // is already elsewhere when the gift would come.
        game.Skip(TimeSpan.FromDays(1)).Tap("DecodeItem_1/play").Until("UISeventhModeWindow").Wait(5).In(static () => GameCenterController.I.ReturnToMenuWindow());
        game.In(() => UIMenuWindow.I!.GotoTargetPanel(panel, needMove: true, forceShow: false));
        Assert.Equal(comes, game.Wait(3).Shown("UIDailyBonusWindow"));
    }

    [Fact]
    public void A_level_that_was_left_is_let_go_with_its_pictures()
    {
        using var game = Menu();
        // Only weak references come back from Visit, so the test itself holds neither the window
        // nor the picture when the collector runs.
        var (window, picture) = Visit();
        game.Until("DecodeItem_1").Wait(1);
        GC.Collect();
        Assert.False(window.IsAlive || picture.IsAlive);

        // Inlined, its locals could live on in the test's own frame and keep the window from being
        // collected.
        [MethodImpl(MethodImplOptions.NoInlining)]
        (WeakReference Window, WeakReference Picture) Visit()
        {
            var level = game.Tap("DecodeItem_1/play").Until("UISeventhModeWindow").Wait(5).Get("UISeventhModeWindow");
            game.In(static () => GameCenterController.I.ReturnToMenuWindow());
            // First throws when no clip has a picture. A weak reference to null would count as
            // dead and let the test pass without proving anything.
            return (new(level), new(level.All<KWTrigger>(inactive: true).First(static clip => clip.Sprite is not null).Sprite));
        }
    }

    [Fact]
    public void Far_from_sight_cards_keep_few_pictures()
    {
        using var game = Menu();
        var page = game.In(static () => UICenterMasterManager.I.GetGameWindowScript<UIMenuWindow>(WindowID_Menu)!.DecodePage!);
        LevelItemData[] levels = [.. Enumerable.Range(1, 9).Select(id => page.GetLevelItemData(id)!)];
        foreach (var level in levels)
        {
            // The list is moved to one level after the other, and the picture of the level just
            // reached has to be there after the wait.
            game.In(() => page.MoveToTargetSite(level.m_LevelID, null));
            Assert.NotNull(game.Wait(1).In(() => level.texture));
        }
        // Nine levels were visited, so at least three pictures must have been let go; the lower
        // bound leaves room for the one still in sight.
        Assert.InRange(levels.Count(static level => level.texture is not null), 1, 6);
    }

    [Fact]
    public void A_won_riddle_whose_last_picture_is_damaged_shows_its_first()
    {
        using var game = Menu();
        game.In(static () =>
        {
            // A single byte is no picture: the file is there, but reading it must fail, and the
            // card has to fall back.
            Stage.Now.Files.Write($"{PathUtilsEx.MapDir}/end_01", [1]);
            ConfigurationManager.I.GetWebLevelInfo_DecodeForName("01_cat")!.passLevel = true;
        });
        // The page is left and entered again, so that the card chooses its picture with the pass
        // and the damaged file already in place.
        game.Tap("BottomContainer/findmode").Wait(1).Tap("BottomContainer/decode").Wait(2);
        Assert.NotNull(((Image)game.Get("DecodeItem_1/showingImg")).Sprite);
    }

    [Fact]
    public void Special_chapters_come_on_the_second_day_and_stand_before_the_others()
    {
        using var game = Menu();
        game.Tap("BottomContainer/findmode").Until("ChapterItem_3").Wait(1);
        Assert.False(game.Shown("ChapterItem_1"));
        // The chapters are looked at anew when the page is entered, so after the jump in time it
        // is left once and opened again.
        game.Skip(TimeSpan.FromDays(2)).Tap("BottomContainer/decode").Wait(1).Tap("BottomContainer/findmode").Wait(1);
        // Y grows downwards, so the smaller one stands higher in the list.
        Assert.True(game.Middle(game.Get("ChapterItem_1")).Y < game.Middle(game.Get("ChapterItem_3")).Y);
    }

    [Fact]
    public void A_game_left_open_over_night_tells_of_the_new_gift()
    {
        using var game = Menu();
        Assert.False(game.Shown("m_CheckInRedDot"));
        // The focus message stands for the player coming back to the window. No wait follows it,
        // so the dot has to be set by the message itself and not by some later refresh.
        game.Skip(TimeSpan.FromDays(1)).In(static () => Stage.Now.Publish(new FocusChanged(true)));
        Assert.True(game.Shown("m_CheckInRedDot"));
    }

    [Fact]
    public void A_locked_riddle_says_what_opens_it()
    {
        using var game = Menu();
        game.Tap("DecodeItem_2");
        Assert.Equal("Pass the open level first.", game.Until("UITooltipWindow").Text("Tip_0/Text"));
    }

    [Fact]
    public void A_window_made_narrower_during_a_level_keeps_the_modes_on_the_screen()
    {
        using var game = Play.Taught(new() { Screen = new(1440, 1920) });
        // The menu must be gone before the resize. Otherwise it would be laid out anew while still
        // open, and the return to it would prove nothing.
        game.Until("DecodeItem_1").Wait(2).Tap("DecodeItem_1/play").Until("UISeventhModeWindow").UntilGone("UIMenuWindow").Wait(3);
        game.Stage.Resize(new(1080, 1920));
        game.In(() => GameCenterController.I.ReturnToMenuWindow());
        game.Until("DecodeItem_1");
        // The middles are measured against the new width of 1080; a button still placed for 1440
        // could lie beyond it.
        Assert.All(game.Get("BottomContainer").Children.OfType<ModeButton>().Where(static mode => mode.Active), mode => Assert.InRange(game.Middle(mode).X, 0, 1080));
    }

    [Fact]
    public void Every_mode_opens_or_says_why_not()
    {
        using var game = Menu();
        // The buttons are copied into an array first, so that nothing the taps change can disturb
        // the loop.
        foreach (var mode in game.Get("BottomContainer").Children.OfType<ModeButton>().Where(static mode => mode.Active).ToArray())
        {
            // Read before the tap, because the tap is judged by the state the player saw.
            var locked = mode.Locked;
            game.Tap(mode).Wait(0.5);
            Assert.Equal(locked, game.Shown("Tip_0/Text"));
            Assert.Equal(!locked, mode.Selected);
            // The wait lets the tip go before the next round, which looks for the same Tip_0/Text
            // and would otherwise find the old one.
            game.Wait(3).Tap("BottomContainer/decode").Until("DecodeItem_1").Wait(0.5);
        }
    }

    [Fact]
    public void The_back_key_asks_before_the_game_is_left()
    {
        using var game = Menu();
        game.Press(Key.Back).Until("UIConfirmWindow").Wait(1);
        // The key alone may only ask. A value in Returned would mean that the game had already
        // been left.
        Assert.Null(game.Host.Returned);
        game.Tap("UIConfirmWindow/Container/confirm").Wait(1);
        Assert.Equal(ReturnState.Normal, game.Host.Returned);
    }

    [Fact]
    public void The_list_borrows_few_cards_and_goes_to_the_open_level()
    {
        using var game = Menu();
        foreach (var level in (string[])["60_snowman", "03_baker", "04_genie"]) Unlock(game, level);
        // Of the levels named here, 04_genie is now the only one that is open and not passed, so
        // the list should go to its card.
        game.In(() => { foreach (var level in (string[])["01_cat", "60_snowman", "03_baker"]) ConfigurationManager.I.GetWebLevelInfo_DecodeForName(level)!.passLevel = true; });
        game.In(() => UICenterMasterManager.I.GetGameWindowScript<UIMenuWindow>(WindowID_Menu)!.ForceFreshCurrentRect());
        game.Wait(2);
        var (card, screen) = (game.Middle(game.Get("DecodeItem_4")), game.Stage.Screen);
        // The card has to stand in the middle part of the screen: at a height of 1920, between 576
        // and 1344.
        Assert.InRange(card.Y, screen.Y * 0.3f, screen.Y * 0.7f);
        // The layout holds cards only for what is near the view, not one for each level of the
        // table.
        Assert.InRange(game.Get("DecodeRect/ScrollView/Layout").Children.OfType<ColumnCard>().Count(), 3, 7);
    }

    [Fact]
    public void Whoever_looks_for_a_riddle_gets_its_card()
    {
        using var game = Menu();
        game.In(static () =>
        {
            // Level 16 is left as it was; the others up to 32 are opened and passed, so that the
            // cards looked for below are within reach.
            foreach (var level in ConfigurationManager.I.decodeConfig.SelectMany(static chapter => chapter.levels).Where(static level => level.levelID is <= 32 and not 16))
            {
                var info = ConfigurationManager.I.GetWebLevelInfo_DecodeForName(level.assetName)!;
                info.unlockLevel = info.passLevel = true;
            }
            // Lessons that are marked as done do not step in between the taps.
            foreach (var lesson in (int[])[Lesson.MendingPage, Lesson.FestivalChapter]) SystemDefine.WriteTutorial(lesson);
        });
        // What the book still misses.
        var thing = game.In(static () => ConfigurationManager.I.webMuseumThingsInfos.infos.Find(static thing => thing.name_id.Head() == "05")!);
        game.Tap("BottomContainer/findmode").Wait(1).Open(WindowID_MuseumMapDetailsWindow, new MuseumMapDetailsContextData(0, [thing], null)).Wait(1);
        game.Tap("MapDetailsSubWindow/confirm").Wait(2);
        InTheMiddle("DecodeItem_6");

        // The next one is shut, and says what opens it.
        game.In(static () => UIMenuWindow.I!.MoveToTargetItemPos(31));
        game.Wait(1).Tap("DecodeItem_31/play").Until("UISeventhModeWindow").UntilGone("UIMenuWindow").Wait(3);
        // The loop above has opened this level, so it is shut again only now, while level 31 is
        // being played. EnterNextLevel then meets a closed one and has to lead back to its card.
        game.In(static () => ConfigurationManager.I.GetWebLevelInfo_DecodeForName("CP5")!.unlockLevel = false);
        game.In(static () => UICenterMasterManager.I.GetGameWindowScript<UISeventhModeWindow>(WindowID_SeventhMode)!.EnterNextLevel());
        // Of the museum he hears first.
        game.Until("UIUnlockModeWindow").Wait(1).Tap("Container/later").Wait(1);
        InTheMiddle("DecodeItem_32");
        game.Tap("DecodeItem_32");
        Assert.Contains("floor 5", game.Until("UITooltipWindow").Text("Tip_0/Text"));

        // A narrower band than in the list test: at a height of 1920, from 768 to 1152.
        void InTheMiddle(string card) => Assert.InRange(game.Middle(game.Get(card)).Y, game.Stage.Screen.Y * 0.4f, game.Stage.Screen.Y * 0.6f);
    }

    [Theory]
    [InlineData("60", 3, false)]
    [InlineData("", 2, true)]
    public void Levels_that_minors_do_not_get_leave_no_gap(string banned, int second, bool all)
    {
        using var game = Menu();
        game.In(() =>
        {
            // An empty string gives an empty list, the case without any ban; 60 gives a list with
            // one number.
            Stage.Now.Store.SetText("BannedListSaveKey", $"{{\"decode\":[{banned}],\"marlo\":[]}}");
            OnlineParaManager.I.Initialize();
            var menu = UICenterMasterManager.I.GetGameWindowScript<UIMenuWindow>(WindowID_Menu)!;
            // The order matters: the ban is read by Initialize, then the page's old level data is
            // dropped, and only then is the list built from what is left.
            menu.DecodePage!.ClearLevelData();
            menu.ForceFreshCurrentRect();
        });
        game.Wait(1);
        // The number on the plate counts the levels shown, not the ids. With 60 banned, card 2 is
        // missing and card 3 bears the 2.
        Assert.StartsWith("2.", game.Text($"DecodeItem_{second}/plate/levelnameText"));
        Assert.Equal(all, game.Shown("DecodeItem_2"));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_video_or_a_magnifier_opens_a_free_picture_and_the_next_begins(bool video)
    {
        using var game = Menu();
        var card = game.In(static () =>
        {
            var tables = ConfigurationManager.I;
            // The ordinary chapters are passed first, except for the levels that a video opens, so
            // that the free chapter's first picture is the next to wait for.
            foreach (var level in tables.decodeConfig.Where(static chapter => !chapter.free).SelectMany(static chapter => chapter.levels))
            {
                if (level.adUnlock) continue;
                var info = tables.GetWebLevelInfo_DecodeForName(level.assetName)!;
                info.unlockLevel = info.passLevel = true;
            }
            var first = tables.decodeConfig.First(static chapter => chapter.free).levels[0].levelID;
            var menu = UICenterMasterManager.I.GetGameWindowScript<UIMenuWindow>(WindowID_Menu)!;
            menu.ForceFreshCurrentRect();
            // The move is put off, so that it comes after what the refresh sets going and is not
            // undone by it.
            menu.After(1, () => menu.MoveToTargetItemPos(first));
            return $"DecodeItem_{first}";
        });
        game.Wait(2);
        // The wait is five hours and has been running for a few moments, so the text reads 04:59
        // and some seconds.
        Assert.StartsWith("04:59:", game.Text(card + "/acquire/strip/acquireText"));
        // This decides what the button does: with a video ready it is shown, without one a
        // magnifier is offered and has to be tapped as well.
        game.Host.VideoReady = video;
        game.Tap(card + "/acquire/acquireBtn").Wait(1);
        // The slice drops the eleven characters of DecodeItem_ and leaves the level's number,
        // which must be the last value told to the host with the video.
        if (video) Assert.EndsWith($",\"{card[11..]}\"]}}", game.Host.LastVideo);
        else game.Tap("m_PropUnlockBtn").Wait(1);
        var next = game.In(static () => ConfigurationManager.I.decodeConfig.First(static chapter => chapter.free).levels[1].assetName);
        // Opening the first picture must also start the clock of the second one in the same
        // chapter.
        Assert.Equal((true, AcquireState.InTiming), (game.Shown(card + "/play"), game.In(() => AcquirePicHelper.GetDecodeAcquireState(next))));
    }

    [Fact]
    public void Cards_get_their_pictures_though_the_list_is_made_anew_while_they_load()
    {
        using var game = Play.Taught();
        // Menu would wait until the pictures are there. Here the list is made anew as soon as the
        // first card shows, so loads begun for the old cards end after these are gone.
        game.Until("DecodeItem_1").In(static () => LevelColumn.Refresh());
        game.Wait(2);
        Assert.NotNull(((Image)game.Get("DecodeItem_1/showingImg")).Sprite);
    }
}
