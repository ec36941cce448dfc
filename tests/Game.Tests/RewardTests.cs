/*
 * Plays rewards and unlocks as a player meets them: windows are opened, tapped through, cut short
 * or interrupted, and then the screen and the kept counts are read. Most tests share one taught
 * Play and use Tap to accept what the reward window shows. The last test builds two games over the
 * same files instead, to prove that a reward is stored by the time it is seen. Helpers that touch
 * game state run inside In.
 */
using System.Text;

namespace Peekarium.Tests;

public sealed class RewardTests
{
    readonly Play game = Play.Taught();

    /// <summary>
    /// The first wait lets the window settle before it is tapped, the second lets the next reward
    /// come up before a test looks at it.
    /// </summary>
    void Tap() => game.Wait(0.8).Tap(540, 1600).Wait(0.5);

    [Fact]
    public void Rewards_show_one_by_one_and_more_can_come_meanwhile()
    {
        // Collects the callbacks in the order they come, so that both their number and their order
        // can be checked.
        var closed = new List<string>();
        game.Wait(2).In(() => PropsHelper.AcquireProp(2, timerQuantity: 1, closeCallback: () => closed.Add("first")));
        Assert.EndsWith("x2", game.Text("UIAcquireItemWindow/Container/Name"));
        // The second reward arrives while the first still shows and lines up behind it: two
        // magnifiers, one timer, then three scanners, one tap each.
        game.In(() => PropsHelper.AcquireProp(0, scannerQuantity: 3, closeCallback: () => closed.Add("second")));
        Tap();
        Assert.StartsWith("Timer", game.Text("UIAcquireItemWindow/Container/Name"));
        Tap();
        Assert.EndsWith("x3", game.Text("UIAcquireItemWindow/Container/Name"));
        // Both parts of the first reward have been seen, yet its callback waits until the window
        // has nothing more to show. Then both callbacks come in turn.
        Assert.Empty(closed);
        // The back key must not close the window, or the third reward would be skipped.
        game.Press(Key.Back).Wait(1);
        Assert.True(game.Shown("UIAcquireItemWindow"));
        Tap();
        Assert.Equal(["first", "second"], closed);
        Assert.False(game.Shown("UIAcquireItemWindow"));
    }

    [Fact]
    public void A_badge_flies_to_the_player_s_level()
    {
        const int badge = 43012;
        var won = new AcquireContextData();
        won.AddItems(badge, 1);
        // The timer follows the badge, so the window is still open while the icon flies, and the
        // second tap comes during the flight.
        won.AddItems(PropsHelper.PropID_Timer, 1);
        game.Wait(2).Open(WindowID_AcquireItem, won);
        Tap();
        Assert.True(game.Shown("ItemCollectManager/icon"));
        Tap();
        Assert.False(game.Wait(0.5).Shown("ItemCollectManager/icon"));
    }

    [Theory]
    [InlineData(AcquireState.InTiming, "05:00:00")]
    [InlineData(AcquireState.Acquired, "x0")]
    public void The_daily_chapter_counts_down_until_all_its_pictures_are_taken(AcquireState last, string says)
    {
        var card = game.In(() =>
        {
            var chapter = ConfigurationManager.I.findHideConfig.Find(static chapter => chapter.free)!;
            // All pictures are taken first and then only the last one is set to the row's state.
            // One picture still in timing is enough for the countdown; with none left the card
            // says x0.
            foreach (var level in chapter.levels) AcquirePicHelper.SetFindHideAcquireState(level.assetName, AcquireState.Acquired);
            AcquirePicHelper.SetFindHideAcquireState(chapter.levels[^1].assetName, last);
            var card = game.Stage.Spawn(new ChapterItem());
            card.SetInfo(new(chapter) { unlock = true });
            return card;
        });
        Assert.Equal(says, game.In(() => card.Find<Label>("descriptionText")!.Text));
    }

    [Fact]
    public void A_reward_that_is_put_away_at_once_gives_the_back_key_back()
    {
        game.Wait(2).In(() => PropsHelper.AcquireProp(2));
        // A showing reward blocks the closing of windows. Hiding it directly skips the taps that
        // normally end it, so the block has to be lifted on that path too.
        Assert.False(game.In(() => GameCenterController.I.CanPopWindow));
        game.In(() => UICenterMasterManager.I.HideWindowDirectly(WindowID_AcquireItem));
        Assert.True(game.In(() => GameCenterController.I.CanPopWindow));
        game.In(() => PropsHelper.AcquireProp(0, timerQuantity: 1));
        // The next reward must begin with its own timer, not with the magnifiers that were never
        // tapped away.
        Assert.StartsWith("Timer", game.Text("UIAcquireItemWindow/Container/Name"));
    }

    [Theory]
    [InlineData(1, true, "unlocked")]
    [InlineData(0, false, "")]
    public void A_magnifier_opens_a_level_once(int owned, bool closes, string told)
    {
        var calls = new List<string>();
        // Changes by the difference, since a taught game may already own some: with 3 owned and 1
        // wanted the change is -2.
        game.Wait(2).In(() => PropsHelper.ChangeProp_Glass(owned - PropsHelper.GetProp_Glass()));
        game.Open(WindowID_UnlockLevelByPropWindow, new UnlockLevelByPropWContextData(() => calls.Add("unlocked"), () => calls.Add("closed"), 0)).Wait(1);
        // Two taps without a pause between them: the second must neither call back again nor spend
        // more. With no magnifier the window stays open and nothing is called.
        game.Tap("m_PropUnlockBtn").Tap("m_PropUnlockBtn").Wait(1);
        Assert.Equal(told, string.Join(' ', calls));
        Assert.Equal(closes, !game.Shown("UIUnlockLevelByPropWindow"));
        Assert.Equal(0, game.In(PropsHelper.GetProp_Glass));
    }

    [Fact]
    public void A_video_opens_a_special_level_and_the_chapters_list_their_levels()
    {
        game.Wait(2).Open(WindowID_Chapter, new ChapterContextData(2)).Wait(1);
        Assert.Equal("Special levels", game.Text("UIChapterWindow/title"));
        game.Tap("FindHideItem_1").Until("UIUnlockLevelWindow_headline").Wait(1).Tap("adUnlock").Until("UIFourthModeWindow");
        Assert.True(game.In(() => ConfigurationManager.I.GetWebLevelInfo_FindHideForName("10_market")!.unlockLevel));
    }

    [Fact]
    public void A_video_opens_a_picture_to_mend()
    {
        // The video only unlocks the picture; a second tap on the item is what opens it.
        game.Wait(2).Tap("m_FixGameTopBtn").Wait(1).Tap("FixGameItem_2/m_ADGetBtn").Wait(1);
        Assert.True(game.In(static () => ConfigurationManager.I.GetWebLevelInfo_FixGameForName("01")!.unlockLevel));
        game.Tap("FixGameItem_2").Until("UIFixGameWindow");
    }

    [Fact]
    public void A_daily_picture_comes_after_five_hours_or_for_a_video()
    {
        // Reads the unlock flags in the chapter's order, so index 0 belongs to FindHideItem_1.
        bool[] Open() => game.In(static () => ConfigurationManager.I.GetChapterConfig_FindHide(1)!.levels.Select(static level => ConfigurationManager.I.GetWebLevelInfo_FindHideForName(level.assetName)!.unlockLevel).ToArray());

        game.Wait(2).In(AcquirePicHelper.CalculateFindHideAcquiredPicture);
        // The first picture opens at once for a video while the second stays locked. The second is
        // then taken after the five hours are skipped.
        game.Open(WindowID_Chapter, new ChapterContextData(1)).Wait(1).Tap("FindHideItem_1/acquire/acquireBtn").Wait(1);
        Assert.Equal([true, false], Open()[..2]);
        game.Skip(TimeSpan.FromHours(5)).Wait(2).Tap("FindHideItem_2/acquire/acquireBtn").Wait(1);
        Assert.Equal([true, true], Open()[..2]);
    }

    [Fact]
    public void Cards_of_the_host_push_the_levels_on()
    {
        var cards = new HostCards("page", 1, static () => Stage.Now.Spawn(new ADItem("ad")));
        game.In(() =>
        {
            // Positions count from 1 in the finished list, cards included: a is third and b sixth,
            // which puts b after 4 and not after 5. The cards arrive out of order, so they can't
            // simply be inserted as they come.
            const string Sent = """{"tag":"page","adList":[{"position":6,"name":"b"},{"position":3,"name":"a"}]}""";
            Assert.True(cards.Take(new(SystemDefine.ADListCode, 0, Message.TypeString, Encoding.UTF8.GetBytes(Sent))));
            Assert.Equal("1 2 a 3 4 b 5", string.Join(' ', cards.Among([1, 2, 3, 4, 5]).Select(static one => one is ADItem ad ? ad.Text.Text : $"{one}")));
        });
    }

    [Fact]
    public void What_a_return_to_the_menu_cut_short_does_not_come_back()
    {
        game.Wait(2).In(static () => PropsHelper.AcquireProp(1, timerQuantity: 1));
        game.Open(WindowID_UnlockModeConditionTipWindow, new UnlockModeConditionTipWindowContextData(1, 3, 2)).Wait(2);
        // Returning to the menu ends both the reward and the tip. The same tip must open again
        // with new data, and the later reward must show its own x3 instead of the timer left from
        // before.
        game.In(static () => GameCenterController.I.ReturnToMenuWindow());
        game.Open(WindowID_UnlockModeConditionTipWindow, new UnlockModeConditionTipWindowContextData(2, 3, 2)).Wait(2);
        Assert.True(game.Shown("UIUnlockModeConditionTipWindow"));
        game.In(static () => PropsHelper.AcquireProp(0, scannerQuantity: 3));
        Assert.EndsWith("x3", game.Text("UIAcquireItemWindow/Container/Name"));
    }

    [Fact]
    public void A_guide_that_was_cut_short_leaves_nothing_of_itself_in_the_next()
    {
        // With this answer the museum guide hides its later button. The window is cut short in
        // that state, and the next guide must show the button again.
        game.Wait(2).In(static () => ABAnswers.Set(nameof(ABTest_019), nameof(ABTest_019.ContainMuseumUnlockGuide), true));
        game.Open(WindowID_UnlockModeTipWindow, new UnlockModeTipContextData(MenuPanel.Museum, "", null, null)).Wait(1);
        Assert.False(game.Shown("UIUnlockModeTipWindow/Container/later"));
        game.In(static () => GameCenterController.I.ReturnToMenuWindow());
        game.Open(WindowID_UnlockModeTipWindow, new UnlockModeTipContextData(MenuPanel.FindHide, "", null, null)).Wait(1);
        Assert.True(game.Shown("UIUnlockModeTipWindow/Container/later"));
    }

    [Fact]
    public void A_piece_still_in_the_air_does_not_land_in_the_next_picture()
    {
        const int map = 43010, island = 43011;
        // Three pieces for the map and one for the island, so the two pictures differ in how many
        // slices they fill.
        game.Wait(2).In(static () => (PropsHelper.ChangeProp(map, 3), PropsHelper.ChangeProp(island, 1)));
        game.Open(WindowID_AcquireLevelPiece, game.In(static () => new AcquireLevelPieceContextData(new([PropsHelper.GetPropConfig(map)!, PropsHelper.GetPropConfig(island)!]), null)));
        Tap();
        game.Wait(1);
        // The tap moves on to the island, where the single piece fills slice0. A visible slice2
        // would be the map's third piece, landed in the wrong picture.
        Assert.Equal((true, false), (game.Shown("SnapItem/slice0"), game.Shown("SnapItem/slice2")));
    }

    // What is opened, what is pressed until the reward shows, and how it is seen that there is no second one.
    [Theory]
    [InlineData(WindowID_Menu, "DifferentItem_1/package watchBtn", "DifferentItem_1/package")]
    [InlineData(WindowID_DailyBonus, "m_OriginCheckInBtn", "m_OriginCheckInBtn")]
    [InlineData(WindowID_WeekCardWindow, "m_FreeBuyBtn m_FreeGetBtn", "m_FreeGetBtn")]
    [InlineData(WindowID_TurnTableWindow, "m_FreeBtn", "m_FreeBtn")]
    [InlineData(WindowID_Task, "m_ScrollRect/TaskItem_{0}/button", "m_ScrollRect/TaskItem_{0}/button")]
    [InlineData(WindowID_Pet2LevelUpWindow, "", null)]
    public void A_program_that_is_killed_while_a_reward_shows_has_given_it_once(WindowID window, string presses, string? offer)
    {
        // The files are all that the two games share. The first game is disposed only when the
        // method ends, so the second starts from what was written while the reward showed, as
        // after a kill.
        var files = new MemoryFiles();
        using var first = Begin(Play.Taught(new() { Files = files }, ABTest_022.MoveIn));
        var task = first.In(() =>
        {
            // One setup serves all rows: a task is brought to its goal, stars are added for the
            // turntable, and a level is passed with three stars so that its package can be
            // claimed.
            var tasks = TaskHelper.GetCurrentViewTasks(TaskHelper.TaskType.Main)[0].TaskConfigs;
            TaskHelper.RefreshProcess(tasks[0], new BigNum(tasks[0].showValue), new BigNum(0));
            TaskHelper.UpdateTaskProcess();
            TurnTableHelper.ChangeStarCount(6, true);
            var level = ConfigurationManager.I.levelInfos_different.infos[0];
            (level.unlockLevel, level.passLevel, level.starCount) = (true, true, 3);
            // The level was changed only in memory; it has to be written for the setup to reach
            // the files.
            ConfigurationManager.I.WriteDifferentInfo();
            return tasks[0].taskId;
        });
        // Taken after the setup, so that only the reward itself can make a difference.
        var before = Have(first);
        Open(first);
        // {0} in a row stands for the task's id. A row without presses gets its reward from
        // opening the window alone.
        foreach (var button in presses.Split(' ', StringSplitOptions.RemoveEmptyEntries)) first.Tap(string.Format(null, button, task)).Wait(0.7);
        var given = Have(first);
        // Without this check a row that gave nothing would pass, since the counts would then agree
        // in both games.
        Assert.NotEqual(before, given);

        using var second = Begin(Play.Fresh(new() { Files = files }));
        Assert.Equal(given, Have(second));
        if (offer is null) return;
        Open(second);
        // A button that is missing, hidden or not pressable passes alike; only one that could be
        // pressed again fails.
        Assert.False(second.Find(string.Format(null, offer, task)) is { ActiveInTree: true, Interactable: true });

        static Play Begin(Play game) => game.Until(static () => OnlineParaManager.I.turnTableInfo is not null).Until("DecodeItem_1").Wait(1).Skip(TimeSpan.FromDays(1));

        void Open(Play game)
        {
            // The menu is already there and is moved to its panel; other windows are opened with
            // example data made for them.
            if (window is WindowID_Menu) game.In(static () => UIMenuWindow.I!.GotoTargetPanel(MenuPanel.Different, true, false));
            else game.Open(window, game.In(() => Stage.Now.One<WindowTable>().Example(window)));
            game.Wait(1);
        }

        // Joins the stored text and the read count of every prop, so a difference in either one
        // shows.
        static string Have(Play game) => game.In(static () => string.Join(' ', PropsHelper.PropConfigs.Select(static prop => Stage.Now.Store.GetText(PropsHelper.PropFlagHead + prop.id) + PropsHelper.GetProp(prop.id))));
    }
}
