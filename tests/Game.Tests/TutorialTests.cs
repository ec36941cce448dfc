/*
 * Plays the tutorial from the outside and checks that the hand leads a new player through the
 * first levels, gives way when it is broken off, and copes with a player who acts before it.
 * Gestures and waits go through the Play in `game`, while lambdas given to game.In read or change
 * the game's own state. Several tests begin with OpenFirstLevel, which leaves the hand showing
 * inside the level window, and then use FollowUntil with a limit to reach the state they are
 * about.
 */
namespace Peekarium.Tests;

public sealed class TutorialTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no case sees the progress of
    /// another. Tests that need another screen or a taught player overwrite the field before their
    /// first step.
    /// </summary>
    Play game = Play.Fresh();

    /// <summary>
    /// Looked up anew on each use, so it follows the window of the moment. The `!` only quiets the
    /// compiler: before an instance exists, the member access after it throws.
    /// </summary>
    static UISeventhModeWindow Level => UISeventhModeWindow.I!;

    void FollowUntil(Func<bool> done, int most) => game.FollowUntil(done, most);

    /// <summary>
    /// Waits for the hand twice, because the level window is shown before the hand need be back in
    /// it. A test that went on after the second step could act before the lesson in the level has
    /// begun.
    /// </summary>
    void OpenFirstLevel()
    {
        game.Until("handImg", 5);
        FollowUntil(() => game.Shown("UISeventhModeWindow"), 2);
        game.Until("handImg", 10);
    }

    [Theory]
    [InlineData(1080, 1920), InlineData(1080, 2520), InlineData(1440, 1920)]
    public void A_new_player_gets_through_the_first_riddles_by_the_hand_alone(int width, int height)
    {
        game = Play.Fresh(new() { Screen = new(width, height) });
        // The tap goes to a control that the hand does not ask for. DecodeRect still being shown
        // proves that it did not lead to another page.
        game.Until("handImg", 5).Wait(1).Tap("BottomContainer/findmode").Wait(0.5);
        Assert.True(game.Shown("DecodeRect"), "Only the first card can be touched.");

        FollowUntil(() => game.Shown("UISeventhModeWindow"), 2);
        FollowUntil(() => game.Shown("UIGameSuccessBWindow"), 24);
        Assert.False(game.Shown("UITutorialWindow"));

        // The dialog must stay away for the first 15 seconds of the tutorial window and then come
        // within a further limit of 10, so both a hint that comes too early and one that never
        // comes fail.
        game.Wait(4).Tap("frame/next").Until("UITutorialWindow").Wait(15);
        Assert.False(game.Shown("HeadDialog"), "First the player tries alone.");
        game.Until("HeadDialog", 10);
        FollowUntil(() => !game.Shown("UITutorialWindow"), 12);
        // HasTutorial has to be false once the lesson is through, so it reads as "still to be
        // taught" and not as "has been taught".
        Assert.False(game.In(static () => SystemDefine.HasTutorial(Lesson.SecondRiddle)));
        Assert.Equal(["bird"], game.In(static () => ConfigurationManager.I.GetWebLevelInfo_DecodeForName("60_snowman")!.unlockTips));
    }

    [Fact]
    public void The_hand_mends_the_party()
    {
        game = Play.Taught();
        game.Open(WindowID_FixGameMode, new LevelContextData(0, 1, "03_party", false, null, 0)).Until("UITutorialWindow");
        Assert.False(game.Shown("DownMaskBorder/whole"));
        // Pausing and going back in the middle of the lesson must not end it, since everything
        // below still needs the tutorial window.
        game.Wait(0.5).Tap("TopContainer/pauseButton").Until("UIPauseWindow").Wait(1).Press(Key.Back).UntilGone("UIPauseWindow");
        // Whoever sees the bear on his head first needn't wait for the hand, and a hat may be carried as well.
        game.Wait(1).Tap(20, 640).Wait(1).Tap(860, 1345).Wait(1);
        // Two taps, one clip. The level is opened as "03_party", but its record is looked up as
        // "03".
        Assert.Equal(1, game.In(static () => ConfigurationManager.I.GetWebLevelInfo_FixGameForName("03")!.foundClips.Count));
        game.Drag(420, 1525, 200, 1300).Wait(1);
        FollowUntil(() => !game.Shown("UITutorialWindow"), 13);
        game.Wait(2);
        // Four in all: the one counted above and three more from the drag and the steps that were
        // followed.
        Assert.Equal((4, false), game.In(static () => (ConfigurationManager.I.GetWebLevelInfo_FixGameForName("03")!.foundClips.Count, SystemDefine.HasTutorial(Lesson.Mending))));
    }

    [Fact]
    public void A_player_may_open_a_tip_before_the_tutorial_asks_for_it()
    {
        game.Until("handImg", 5);
        FollowUntil(() => game.Shown("UISeventhModeWindow"), 2);
        game.Until(static () => Level.GetFirstShowingItem() is { ActiveInTree: true });
        while (game.In(static () => !Level.HasTipShowing)) game.Tap("ShowingItem_Decode");
        FollowUntil(() => game.In(static () => Level.GoalItemHasFound(1)), 5);
    }

    [Fact]
    public void Nothing_is_offered_to_who_is_being_taught()
    {
        OpenFirstLevel();
        // No step is followed here, so the lesson stays open the whole time and the offer has
        // every chance to come up.
        game.Wait(35);
        Assert.False(game.Shown("LimitTimeAD/panel"));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_tutorial_that_breaks_off_gives_everything_back(bool targetGone)
    {
        OpenFirstLevel();
        Assert.False(game.In(static () => GameCenterController.I.CanPopWindow));
        if (targetGone) game.In(static () => Level.GetFirstShowingItem()!.Active = false);
        else
        {
            game.Host.Tell(1033, 31);   // the time to play is over, and goes on
            game.Until("UITimeoutWindow").In(static () => UICenterMasterManager.I.CloseWindow(WindowID.WindowID_Timeout));
        }
        game.Wait(2);
        Assert.Equal((false, true), (game.Shown("UITutorialWindow"), game.In(static () => GameCenterController.I.CanPopWindow)));

        game.In(static () => Level.GetShowingItemByIndex(1)!.Click());
        Assert.True(game.In(static () => Level.HasTipShowing));
        game.Wait(1).Tap(20, 640);
        Assert.False(game.In(static () => Level.HasTipShowing));
    }

    [Fact]
    public void A_lesson_goes_with_the_level_that_it_is_about()
    {
        game = Play.Taught();
        // Leaves as soon as the dialog is up, so the lesson is surely unfinished when its level
        // goes away.
        game.Open(WindowID_FixGameMode, new LevelContextData(0, 1, "03_party", false, null, 0)).Until("HeadDialog").In(static () => GameCenterController.I.ReturnToMenuWindow());
        Assert.False(game.Wait(2).Shown("UITutorialWindow"));
    }

    [Theory]
    [InlineData("UIPauseWindow")]
    [InlineData("UISelectLangWindow")]
    public void A_tutorial_waits_until_another_window_is_closed(string window)
    {
        OpenFirstLevel();
        // Both windows are opened with the same empty pause context, and the name serves twice: to
        // find the window's id and to build the path of its close button.
        game.In(() => UICenterMasterManager.I.ShowWindow(UIResourceDefine.Named(window)!.Value, new ShowWindowData(new PauseContextData(null, null, null))));
        game.Until(window).Wait(3).Tap($"{window}/Container/close").UntilGone(window);
        FollowUntil(() => game.In(static () => Level.GoalItemHasFound(1)), 5);
    }

    [Fact]
    public void The_back_key_leaves_the_success_alone_though_a_tutorial_ends_behind_it()
    {
        game.Collected();
        OpenFirstLevel();
        FollowUntil(() => game.In(static () => Level.GoalItemHasFound(20)), 10);
        Assert.Equal(game.In(static () => I18n.GetText(Strings.M_31)), game.Until("UITooltipWindow", 3).Text("Tip_0/Text"));
        // The hand has found goal item 20 by now; the last five lines of the solution finish the
        // level. Changing that file or the length of the lesson means checking this number.
        var rest = File.ReadLines(Path.Combine(AppContext.BaseDirectory, "levels/decode/01/solve.txt")).TakeLast(5);
        // Back is pressed only after the tutorial window has gone, for the case in question is a
        // lesson that ends while the success window is already up.
        game.Solve(string.Join('\n', rest)).Until("UIGameSuccessBWindow").UntilGone("UITutorialWindow").Press(Key.Back).Wait(1);
        Assert.True(game.Shown("UIGameSuccessBWindow"));
    }

    [Fact]
    public void Who_scrolled_before_the_hand_came_is_led_back_to_the_first_card()
    {
        game.Until("DecodeItem_1").Wait(0.5);
        // Three strokes of 1100 units each carry the first card away before the hand appears.
        // There is no assert, as OpenFirstLevel gets to the level only if the hand finds its card
        // again.
        for (var i = 0; i < 3; i++) game.Swipe(540, 1500, 540, 400);
        OpenFirstLevel();
    }

    [Fact]
    public void Who_went_to_another_page_before_the_hand_came_is_led_back()
    {
        game.In(static () => UIMenuWindow.I!.GotoTargetPanel(MenuPanel.FindHide, needMove: false, forceShow: false));
        game.Wait(1).In(static () => GameCenterController.I.GetTutorialWindow().ShowWindow(new TutorialContextData(Lesson.Menu, null, true)));
        FollowUntil(() => game.Shown("UISeventhModeWindow"), 3);
    }

    [Theory]
    [InlineData(WindowID_FifthMode, TutorialFlag.Endless), InlineData(WindowID_SixthMode, TutorialFlag.Searching)]
    public void What_the_magnifier_points_at_stays_in_sight_when_the_window_changes(WindowID mode, int lesson)
    {
        game = Play.Taught(new() { Screen = new(1440, 1920) }, () => SystemDefine.WriteTutorial(lesson));
        BaseGameWindow Window() => UICenterMasterManager.I.GetGameWindowScript<BaseGameWindow>(mode)!;
        game.Open(mode, new LevelContextData(1, 1, "1_town", false, null, 0)).Until(() => Window().IsInGame, 20);
        game.In(() => Window().GlassToolOnClick(-1, false));
        // The screen shrinks from 1440 to 1080 in width. A target kept at x 1300 would fit the
        // first and lie outside the second, so it has to be placed anew.
        game.Wait(1.5).Stage.Resize(new(1080, 2520));
        var at = game.Wait(1).In(() => Window().targetGlassItem!.Middle);
        Assert.InRange(at.X, 0, 1080);
    }

    [Fact]
    public void Who_leaves_the_first_lesson_goes_on_there()
    {
        game.Collected();
        OpenFirstLevel();
        FollowUntil(() => game.In(static () => Level.GoalItemHasFound(1)), 8);
        game.Wait(1).Tap("TopContainer/pauseButton").Wait(1).Tap("UIPauseWindow/Container/back").Until("UIDailyBonusWindow").Wait(1).Tap("UIDailyBonusWindow/Container/close").Wait(2);
        game.Tap("DecodeItem_1/play").Until("UISeventhModeWindow").Until("handImg", 10);
        // From the start, the same goal is given a limit of 10 in another test; 4 is meant to do
        // here because item 1 is already found.
        FollowUntil(() => game.In(static () => Level.GoalItemHasFound(20)), 4);
    }
}
