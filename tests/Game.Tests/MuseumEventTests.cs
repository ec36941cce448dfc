/*
 * Lets guests come into a small furnished museum, answers them through their windows and checks
 * coins, boosts, seats and who may come next. Enter builds the museum and leads the player into
 * it; given an earlier Play, it starts again on the same files and clock, which is how the tests
 * see what was kept. TapGuest catches those who walk about, while the others wait behind a button.
 * Time is jumped with Skip, and gains are measured in seconds of income, because the sums
 * themselves depend on the halls.
 */
namespace Peekarium.Tests;

/// <summary>Each guest of the museum comes, is answered in every way, and keeps his word when the program ends in the middle of it.</summary>
public sealed class MuseumEventTests
{
    const int Rich = 120001, Star = 120002, Thief = 120003, PoorMan = 120005, Dog = 120006;

    /// <summary>
    /// Shared by the games of one test, so that a second one finds the saves of the first. xUnit
    /// makes a new instance for each case, which starts with none.
    /// </summary>
    readonly MemoryFiles files = new();

    static ConfigurationManager Saves => ConfigurationManager.I;
    static MuseumEventSaveData Save => Saves.museumEventSaveData;
    static MuseumEventManager Events => MuseumEventManager.I;
    static ProfitManager Till => ProfitManager.I;
    static double Coins => Value(Till.GetUserProfit());
    /// <summary>
    /// Each unit stands for a factor of 1000: a TempValue of 2.5 with Unit 2 is 2,500,000. The
    /// result is a double, so sums of coins are compared with some tolerance.
    /// </summary>
    static double Value(BigNum number) => number.TempValue * Math.Pow(1000, number.Unit);

    /// <summary>Comes back to a museum as it was left, or to a new one of two floors that earn; this guest has just come.</summary>
    Play Enter(int guest = 0, Play? before = null, int later = 0)
    {
        // The new clock starts where the old one stood, plus later, which may be negative for a
        // clock that was set back. Without an earlier game there is no start time to pass on.
        var game = new Play(new() { Files = files }, before?.Stage.Clock.GetUtcNow().AddSeconds(later));
        // Written before Start, so that these lessons are already done when the menu and the
        // museum first look for one to begin.
        game.In(static () =>
        {
            foreach (var tutorial in (ReadOnlySpan<int>)[Lesson.Menu, Lesson.FirstRiddleWhole, Lesson.SecondRiddle]) SystemDefine.WriteTutorial(tutorial);
            foreach (var tutorial in (ReadOnlySpan<int>)[MuseumLesson.Table, MuseumLesson.Coins, MuseumLesson.Frame, MuseumLesson.Supervisor, MuseumLesson.Decoration, MuseumLesson.Pets]) SystemDefine.WriteMuseumTutorial(tutorial);
        });
        game.Start();
        // Only a new museum is furnished. One that is entered again has its guest in the files,
        // and the guest given here is not looked at.
        if (before is null) game.In(() => Furnish(guest));
        game.In(static () => Saves.props.unlockMuseum = true);
        game.Until("UIMenuWindow").Wait(2).Tap("BottomContainer/museum").Until("FloorItem_1").Wait(1);
        return game;
    }

    /// <summary>
    /// Gives two floors and a fortune, so that no test runs short of coins. Guest 0 adds nobody;
    /// any other is entered as active, with the pool and the pause that belong to his kind.
    /// </summary>
    static void Furnish(int guest)
    {
        Halls.Furnish(2);
        Till.SetProfit(new("1000000000"));
        if (guest == 0) return;
        // The poor man and the dog have a place of their own beside the walking guests: pool
        // 110002 with a pause of 120 and curEventID_3, against pool 110001 with 300 and
        // curEventID_1.
        var waits = guest is PoorMan or Dog;
        Save.eventDataPairs[$"{guest}"] = new() { eventID = guest, active = true, nextPoolId = waits ? 110002 : 110001, nextTimeCold = waits ? 120 : 300 };
        Save.eventDataPairs[$"{guest}"].SetLastDT();
        if (waits) Save.curEventID_3 = guest;
        else Save.curEventID_1 = guest;
    }

    [Fact]
    public void The_first_guests_are_settled_before_the_museum_is_seen()
    {
        using var game = Play.Taught();
        // These are the star and the poor man, one of each kind. They are there though the museum
        // has not been entered.
        Assert.Equal(["120002", "120005"], game.Wait(1).In(static () => Save.eventDataPairs.Keys.Order()));
    }

    [Fact]
    public void An_end_is_kept_and_put_off()
    {
        using var game = new Play();
        long Left() => game.In(PermanentEventHelper.GetRemainTime);
        Assert.Equal(0, Left());
        game.In(static () => PermanentEventHelper.SetTargetTime(60));
        game.Skip(TimeSpan.FromSeconds(20)).In(static () => PermanentEventHelper.ChangeTargetTime(100));
        // Of 60 seconds 20 are gone, and 100 are added to the 40 that are left. A change that set
        // the time instead of adding to it would give 100.
        Assert.Equal(140, Left());
        game.In(PermanentEventHelper.DeleteTarget);
        Assert.Equal(0, Left());
    }

    /// <summary>Taps whoever walks there, until something has come of it.</summary>
    static Play TapGuest(Play game, Func<bool> until)
    {
        // The guest's floor is brought into view first, or there would be nothing to tap.
        game.In(static () => MuseumRect.I.GoToFloor(Events.CurEvent1FloorID));
        return game.Wait(0.4).Until(() =>
        {
            // The condition is asked before each tap, so no further tap goes out once the window
            // has come; it might otherwise hit one of its buttons.
            if (until()) return true;
            // Guests walk in and out at the sides. A tap goes out only while the middle of the
            // button is well within the screen.
            if (game.Find("avaBtn") is { ActiveInTree: true } guest && game.Middle(guest) is { X: > 40 and < 1040 } at) game.Tap(at.X, at.Y);
            return false;
        }, 40);
    }

    /// <summary>
    /// The extra wait is needed because a window that has just opened does not take answers yet.
    /// </summary>
    static Play TapGuest(Play game, string window) => TapGuest(game, () => game.Shown(window)).Wait(1);

    [Theory]
    // What the player does when the thief was caught, or got away; and the seconds of income that he has more afterwards.
    [InlineData(true, "getBtn", 240)]
    [InlineData(true, "close", 0)]
    [InlineData(false, "noCareBtn", -120)]
    [InlineData(false, "close", -120)]
    [InlineData(false, "policeBtn getBtn", 240)]
    [InlineData(false, "policeBtn close", 0)]
    public void A_thief_is_caught_or_gets_away(bool caught, string answer, int worth)
    {
        var game = Enter(Thief);
        // A thief who is not tapped gets away after 180 seconds, and the window then comes by
        // itself.
        if (caught) TapGuest(game, "UIMuseumThiefEventWindow");
        else game.Skip(TimeSpan.FromSeconds(180)).Until("UIMuseumThiefEventWindow").Wait(1);
        // Counted with the window open but not yet answered, so that only the answer makes the
        // difference.
        var before = game.In(static () => Coins);
        // An answer may be several buttons in a row: calling the police first, then taking or
        // leaving what they bring back.
        foreach (var button in answer.Split(' ')) game.Tap($"UIMuseumThiefEventWindow/Container/{button}");
        game.Wait(2).In(() =>
        {
            // The worth is turned into coins by the income of one second: 240 gives four minutes
            // of it, -120 takes two away. The tolerance is a thousandth of the coins held before.
            Assert.Equal(before + worth * Value(Till.AllFloorsProfitWithTime(1)), Coins, before * 0.001);
            Assert.False(Save.eventDataPairs[$"{Thief}"].active);
        });
        // The next guest takes his time.
        game.Skip(TimeSpan.FromSeconds(290)).Wait(1);
        Assert.False(game.Shown("EventItems/avatarBtn"));
        // The pause for this pool is 300 seconds: after 290 nobody may be there, and ten more
        // bring the next guest.
        game.Skip(TimeSpan.FromSeconds(10)).Until("EventItems/avatarBtn");
    }

    [Fact]
    public void Who_chases_a_thief_hits_him_and_not_the_staff()
    {
        var game = Enter(Thief);
        // No floor is known until the thief has entered one, so the test waits for a number above
        // 0 before it places anybody.
        game.Until(static () => Events.CurEvent1FloorID > 0).In(static () =>
        {
            // A member of the staff is put on the thief's own floor, where taps meant for one
            // could reach the other.
            MuseumRect.I.SetMuseumAdmin(Events.CurEvent1FloorID, 40001, true);
            MuseumRect.I.GoToFloor(Events.CurEvent1FloorID);
        });
        game.Wait(1).Tap("Avatar/avaBtn").Wait(0.5);
        // Only the menu may be open: during the chase a tap on the staff must not bring up a
        // window of theirs.
        Assert.True(game.In(static () => UICenterMasterManager.I.IsAlone(WindowID_Menu)));
        // The thief has to be far enough from both sides that the taps 170 to his left and right
        // still fall on the screen.
        game.Until(() => game.Middle(game.Get("Thief/avaBtn")) is { X: > 300 and < 780 });
        var (hits, at) = (Hits(), game.Middle(game.Get("Thief/avaBtn")));
        game.Tap(at.X - 170, at.Y).Tap(at.X + 170, at.Y);
        // Both taps missed his middle by 170 and still have to count, so the thief can be hit well
        // beside his picture.
        Assert.Equal(hits + 2, Hits());

        int Hits() => game.In(static () => Save.eventDataPairs[$"{Thief}"].state);
    }

    /// <summary>
    /// The coins that lie on the floors, counted one by one and not by their worth.
    /// </summary>
    static int Thrown => Saves.museumProfitSaveData.floorProfitDatas.Values.Sum(static floor => floor.spCoinBigNum.Count);

    [Fact]
    public void A_rich_guest_asks_until_he_may_give_and_then_gives_all()
    {
        var game = Enter(Rich);
        // A refusal does not send him away. He walks on and can be tapped a second time.
        TapGuest(game, "UIMuseumManEventWindow").Tap("UIMuseumManEventWindow/Container/noWant").Wait(1);
        TapGuest(game, "UIMuseumManEventWindow").Tap("UIMuseumManEventWindow/Container/getBtn").Wait(1);
        // Each gift throws five coins, so ten of them mean two gifts out of five.
        TapGuest(game, static () => Thrown >= 10);
        // His time is up after two of five.
        game.Skip(TimeSpan.FromSeconds(180)).Until("UIMuseumManRequiteWindow").In(static () =>
        {
            // The three gifts still owed are thrown when his time ends, which makes five times
            // five coins.
            Assert.Equal(25, Thrown);
            // The worth of the coins must add up to what he promised, give or take 1000 for
            // rounding.
            Assert.Equal(Value(Events.CurEventProfit), Saves.museumProfitSaveData.floorProfitDatas.Values.Sum(static floor => floor.spCoinBigNum.Values.Sum(Value)), 1e3);
        });
    }

    [Fact]
    public void A_rich_guest_comes_back_for_what_he_still_owes()
    {
        var game = Enter(Rich);
        // Only three frames pass between his promise and the end of the program, so he has not
        // been tapped for any of it.
        TapGuest(game, "UIMuseumManEventWindow").Tap("UIMuseumManEventWindow/Container/getBtn").Frames(3).Stage.End();
        // The button belongs to the window for the time away, which has to be answered first. Then
        // the 25 coins must come without a tap on the guest.
        Enter(before: game, later: 4000).Tap("m_OriginGetBtn").Until(static () => Thrown == 25);
    }

    [Fact]
    public void A_star_who_was_turned_away_can_be_asked_again_and_raises_income_for_a_while()
    {
        var game = Enter(Star);
        TapGuest(game, "UIMuseumStarEventWindow").Tap("UIMuseumStarEventWindow/Container/close").Wait(1);
        TapGuest(game, "UIMuseumStarEventWindow").Tap("UIMuseumStarEventWindow/Container/getBtn").Wait(1);
        Assert.Equal(2, game.In(static () => Events.GetEventRate()));
        game.Until("UIMuseumStarRequiteWindow").Wait(1).Tap("UIMuseumStarRequiteWindow/Container/confirmBtn").Wait(1);
        // Nobody else comes meanwhile. The videos' boost is added.
        game.Tap("TopContainer/adwindowBtn").Wait(1).Tap("UIMuseumPermanentEventWindow/Container/freeBtn").Wait(1);
        game.Skip(TimeSpan.FromSeconds(1700)).Wait(1);
        // Star and video add one each to the plain rate of 1, which makes 3; multiplied they would
        // give 4. She still holds her place, so nobody else can take it.
        Assert.Equal((3, Star), game.In(static () => (Events.GetEventRate(), Save.curEventID_1)));
        // A second video, taken while the first still counts, puts the end of that boost off.
        game.Tap("TopContainer/adwindowBtn").Wait(1).Tap("UIMuseumPermanentEventWindow/Container/freeBtn").Wait(1);
        game.Skip(TimeSpan.FromSeconds(200)).Wait(1);
        // After 1900 seconds her share is over and the prolonged one goes on; 1700 seconds later
        // that has ended too, and the rate is 1 again.
        Assert.Equal(2, game.In(static () => Events.GetEventRate()));
        game.Skip(TimeSpan.FromSeconds(1700)).Wait(1);
        Assert.Equal(1, game.In(static () => Events.GetEventRate()));
    }

    [Theory]
    // He has opened a window meanwhile, or gone to the riddles.
    [InlineData("SupervisorBtn", "UIMuseumAvatarBookWindow/Container/close")]
    [InlineData("BottomContainer/decode", "BottomContainer/museum")]
    public void A_star_s_thanks_wait_until_the_player_looks_at_the_museum(string away, string back)
    {
        var game = Enter(Star);
        // The wait is long enough for her thanks to fall due while the player is away.
        TapGuest(game, "UIMuseumStarEventWindow").Tap("UIMuseumStarEventWindow/Container/getBtn").Wait(1).Tap(away).Wait(12);
        Assert.False(game.Shown("UIMuseumStarRequiteWindow"));
        game.Tap(back).Until("UIMuseumStarRequiteWindow");
    }

    [Fact]
    public void A_clock_that_was_ahead_keeps_no_guest_away()
    {
        var game = Enter(Star);
        game.In(static () =>
        {
            // She is marked as gone and saved by hand, so that the file holds a last visit at the
            // old clock's time.
            Save.eventDataPairs[$"{Star}"].active = false;
            Saves.WriteMuseumEventSaveData();
        });
        game.Stage.End();
        // The clock goes back by almost a year, so the saved time lies far ahead. Counted strictly
        // from there, the pause would not end for as long; the next guest must come after the
        // usual 300 seconds.
        Enter(before: game, later: -30_000_000).Skip(TimeSpan.FromSeconds(300)).Until("EventItems/avatarBtn");
    }

    [Theory]
    [InlineData(PoorMan, "adBtn", 120, 1)]
    [InlineData(PoorMan, "refuseBtn", 0, 1)]
    [InlineData(Dog, "adBtn", 0, 4)]
    [InlineData(Dog, "refuseBtn", 0, 1)]
    public void Who_was_helped_says_thank_you(int who, string answer, int worth, int level)
    {
        var game = Enter(who);
        // Closing the window is no answer, so the button must still be there for the second visit.
        game.Tap("EventItems/hoboBtn").Wait(1).Tap("UIMuseumHoboEventWindow/Container/close").Wait(1);
        game.Tap("EventItems/hoboBtn").Wait(1);
        // The income is taken before the answer, for the dog's help raises seats and could change
        // it.
        var (before, second) = game.In(static () => (Coins, Value(Till.AllFloorsProfitWithTime(1))));
        game.Tap($"UIMuseumHoboEventWindow/Container/{answer}").Wait(1);
        // Only help is thanked for; after a refusal this window does not come.
        if (answer is "adBtn") game.Tap("UIMuseumRequiteWindow/Container/confirmBtn");
        game.Wait(2).In(() =>
        {
            Assert.Equal(before + worth * second, Coins, before * 0.001);
            // The dog pays in seats instead of coins: those of the first floor go from level 1 to
            // 4. In the other cases they must stay at 1.
            Assert.All(Saves.webMuseumFloorInfos.infos[0].tableInfos, seat => Assert.Equal(level, seat.level));
        });
        Assert.False(game.Shown("EventItems/hoboBtn"));
    }

    [Fact]
    public void A_balloon_waits_until_its_gift_is_taken()
    {
        var game = Enter(Star);
        // The guest's place is taken by the star, and the window is made wide before the balloon
        // starts, so that its path is first laid out for this shape.
        game.Stage.Fit(new(1366, 768));
        game.Frames(2).In(static () =>
        {
            // The value is raised to 100 before the draw, because the test relies on a balloon
            // coming at the first call.
            Saves.museumEventConfig.Find(static row => row.id == MuseumEventManager.GiftID)!.trigger_value[1] = 100;
            Events.GetGiftTypeEvent();
        });
        // The window is closed without taking the gift, and after the long wait the balloon must
        // still be there to tap.
        game.Wait(10).Tap("EventItems/giftBtn").Wait(1).Tap("UIMuseumGiftWindow/Container/close").Wait(25);
        // In a narrower window it floats in sight, too.
        game.Stage.Fit(new(500, 900));
        game.Frames(2);
        // The gift is worth 300 seconds of income, worked out before it is taken.
        var (before, gift) = game.In(static () => (Coins, Value(Till.AllFloorsProfitWithTime(300))));
        game.Tap("EventItems/giftBtn").Wait(1).Tap("UIMuseumGiftWindow/Container/adBtn").Wait(2);
        Assert.Equal(before + gift, game.In(static () => Coins), before * 0.001);
        Assert.False(game.Shown("EventItems/giftBtn"));
    }

    [Theory]
    // The program ends so many frames after the last button: while the window leaves, while coins fly, or before anybody could say thank you.
    [InlineData(Thief, "getBtn", 5), InlineData(Thief, "getBtn", 35), InlineData(Star, "getBtn", 5)]
    [InlineData(PoorMan, "adBtn", 5), InlineData(PoorMan, "adBtn confirmBtn", 5), InlineData(PoorMan, "adBtn confirmBtn", 35)]
    [InlineData(Dog, "adBtn", 5), InlineData(Dog, "adBtn confirmBtn", 5)]
    public void What_was_earned_is_kept_when_the_program_ends(int guest, string answers, int frames)
    {
        var game = Enter(guest);
        if (guest is Thief) TapGuest(game, "UIMuseumThiefEventWindow");
        else if (guest is Star) TapGuest(game, "UIMuseumStarEventWindow");
        else game.Tap("EventItems/hoboBtn");
        var (before, second) = game.In(static () => (Coins, Value(Till.AllFloorsProfitWithTime(1))));
        // The wait stands before each button and not after it, so nothing but the given frames
        // lies between the last tap and the end.
        foreach (var button in answers.Split(' ')) game.Wait(1).Tap($"Container/{button}");
        game.Frames(frames).Stage.End();
        // No time passes between the two games, so what the player has more can't come from a time
        // away.
        Enter(before: game).In(() =>
        {
            // The gain is divided by the income of one second: 240 are owed by the thief, 120 by
            // the poor man, none by the others. One less is allowed for rounding, and ten more
            // above.
            Assert.InRange((Coins - before) / second, guest switch { Thief => 239, PoorMan => 119, _ => -1 }, guest switch { Thief => 250, PoorMan => 130, _ => 10 });
            // The star's gift is no sum but a doubled rate, and it must count again in the new
            // game.
            Assert.Equal(guest is Star ? 2 : 1, Events.GetEventRate());
            Assert.Equal(guest is Dog ? 4 : 1, Saves.GetSeat(1, 201)!.level);
        });
    }

    [Fact]
    public void A_thief_whose_window_was_never_answered_keeps_nobody_away()
    {
        var game = Enter(Thief);
        // The thief is caught, but the test stops before his window is answered, so the file may
        // still hold him as a guest who is about to go.
        TapGuest(game, static () => Save.eventDataPairs[$"{Thief}"].readyHide);
        // Killed: nothing has a chance to end.
        var next = Enter(before: game, later: 10);
        // The pause of 300 seconds has passed by then, so only the old thief could still keep the
        // next guest out.
        next.Skip(TimeSpan.FromSeconds(310)).Until("EventItems/avatarBtn");
    }

    [Fact]
    public void A_guest_whose_hall_was_replaced_comes_into_the_new_one()
    {
        var game = Enter(Star);
        // The star has to be walking already, so that she belongs to a floor that is then thrown
        // away.
        TapGuest(game, static () => Save.eventDataPairs[$"{Star}"].isShow);
        game.In(static () => MuseumRect.I.ForgetFloors());
        // The museum is left and entered again, which builds the floors anew. She must appear
        // there and answer to a tap.
        game.Tap("BottomContainer/decode").Wait(1).Tap("BottomContainer/museum").Until("FloorItem_1").Wait(1);
        TapGuest(game, "UIMuseumStarEventWindow");
    }

    [Theory]
    [InlineData(true)]
    // He presses her at once.
    [InlineData(false)]
    public void The_first_guest_is_explained_and_performs_without_a_video(bool follows)
    {
        // No guest is set up here, so the first one comes by way of the lesson.
        var game = Enter();
        game.Until("UIFloorTutorialFirstWindow");
        // FollowUntil goes where the hand points until the lesson has ended. In the other case the
        // guest is tapped while the lesson still runs.
        if (follows) game.FollowUntil(() => !game.In(static () => GameCenterController.I.MuseumTutorialRuns), 10);
        // Her first performance must not depend on a video, so there is none to show.
        game.Host.VideoReady = false;
        // Her offer comes when she has sung: a finger that was on its way to a coin doesn't answer it.
        var no = TapGuest(game, static () => Save.eventDataPairs[$"{Star}"].state > 0).Until("UIMuseumStarEventWindow").Wait(0.4).Get("UIMuseumStarEventWindow/Container/close");
        // The button was reached only 0.4 after the window came, so this tap has to be ignored and
        // the window stays.
        Assert.True(game.Tap(no).Wait(1).Shown("UIMuseumStarEventWindow"));
        game.Tap("UIMuseumStarEventWindow/Container/tutBtn").Wait(1);
        // Both values are compared as one pair: the doubled rate, and the entry that keeps the
        // boost in the saves.
        Assert.Equal((2, 1), game.In(static () => (Events.GetEventRate(), Save.eventDataPairs[$"{MuseumEventManager.StarBuffID}"].active ? 1 : 0)));
    }

    [Theory]
    // He goes to the riddles, ends the program there, or ends it at once.
    [InlineData(true, false), InlineData(true, true), InlineData(false, true)]
    public void Who_would_rather_pick_up_coins_and_go_meets_the_first_guest_when_he_comes_back(bool leaves, bool ends)
    {
        var game = Enter();
        // The lesson's hand and a coin must both be there, since the point is a tap on something
        // the hand does not show.
        game.Until("UIFloorTutorialFirstWindow/handImg").Until("Coins/Coin").Wait(1);
        var coin = game.Get("Coins/Coin");
        game.Tap(coin).Wait(1);
        Assert.True(coin.Destroyed);
        if (leaves)
        {
            game.Tap("BottomContainer/decode").Wait(0.5);
            // Going to the riddles must stop the lesson, or it would go on over a page where its
            // guest is not to be seen.
            Assert.False(game.In(static () => GameCenterController.I.MuseumTutorialRuns));
        }
        // A new game enters the museum by itself; in the same one the player has to go back there.
        game = ends ? Enter(before: game) : game.Tap("BottomContainer/museum");
        // The lesson was not finished, so it must begin again, and this time it can be followed to
        // its end.
        game.Until("UIFloorTutorialFirstWindow/handImg").FollowUntil(() => !game.In(static () => GameCenterController.I.MuseumTutorialRuns), 10);
    }

    [Theory]
    // A lesson begins.
    [InlineData(null, null)]
    // There is none, but he opens a window, or goes to the riddles.
    [InlineData("SupervisorBtn", "UIMuseumAvatarBookWindow/Container/close")]
    [InlineData("BottomContainer/decode", "BottomContainer/museum")]
    public void Complete_sets_are_told_of_when_nothing_else_is_going_on(string? away, string? back)
    {
        // The museum is left as soon as the first guest's lesson shows its hand, so that what is
        // told on the next visit can be prepared from outside.
        var game = Enter().Collected().Until("UIFloorTutorialFirstWindow/handImg").Tap("BottomContainer/decode").Wait(1);
        game.In(() =>
        {
            // With the list of groups emptied, the complete sets count as not yet told. The lesson
            // is marked as done only in the cases where the player goes away himself.
            Saves.webGroupInfos.infos.Clear();
            Save.eventTutorial = away is null;
        });
        // An hour away brings up the window for the income of that time, which has to be closed
        // before anything else may come.
        game.Skip(TimeSpan.FromHours(1)).Tap("BottomContainer/museum").Until("UIMuseumOfflineProfitWindow").Wait(1);
        game.Press(Key.Back).UntilGone("UIMuseumOfflineProfitWindow");
        if (away is not null) game.Tap(away);
        // The tip has to hold back here for different reasons: a lesson is running, a window is
        // open, or the player is with the riddles.
        Assert.False(game.Wait(2).Shown("UIMuseumGroupTipWindow"));
        if (back is not null) game.Tap(back).Wait(1);
        // Following the hand ends the lesson in the first case; in the others the way back is
        // enough.
        game.FollowUntil(() => game.Shown("UIMuseumGroupTipWindow"), 10);
    }

    [Fact]
    public void Who_begins_in_the_museum_is_led_to_his_first_riddle()
    {
        var game = Play.Taught();
        game.In(static () =>
        {
            // The start is written out here instead of using Enter, because that would furnish the
            // halls, and the first seat must still be locked for this lesson.
            foreach (var tutorial in (ReadOnlySpan<int>)[MuseumLesson.Table, MuseumLesson.Coins, MuseumLesson.Frame, MuseumLesson.Supervisor, MuseumLesson.Pets]) SystemDefine.WriteMuseumTutorial(tutorial);
            Saves.props.unlockMuseum = true;
        });
        game.Until("UIMenuWindow").Wait(2).Tap("BottomContainer/museum").Until("FloorItem_1").Wait(1);
        // The lesson is opened directly, with no need for the conditions that would bring it on in
        // play.
        game.In(static () => GameCenterController.I.GetMuseumTutorialWindow().ShowWindow(new TutorialContextData(MuseumLesson.StartFromMuseum, null, true)));
        game.FollowUntil(() => game.Shown("UISeventhModeWindow"), 25);
        // Reaching a riddle is not enough: the lesson must be saved as done, and the seat unlocked
        // on the way.
        Assert.True(game.In(static () => SystemDefine.CompletedMuseumTutorial(MuseumLesson.StartFromMuseum) && Saves.GetSeat(1, 101)!.unlock));
    }

    [Theory]
    // Guards against thieves, and what draws stars, count by their sum; the table stays as it is.
    [InlineData(0, 0, 0.3)]
    [InlineData(0, 1, 0)]
    [InlineData(1, 1, 0)]
    public void Safe_floors_keep_thieves_away(double star, double thief, double share)
    {
        var game = Enter();
        game.In(() =>
        {
            // Each of the two floors gets half, so the wanted value is reached only if the floors
            // are added up.
            foreach (var floor in Saves.museumProfitSaveData.floorProfitDatas.Values) (floor.star, floor.thief) = (star / 2, thief / 2);
            // 2000 draws keep chance small: a share near one half strays by about 0.011, well
            // within the 0.04 allowed.
            var drawn = Enumerable.Range(0, 2000).Select(static _ => MuseumEventManager.GetType1Event(110001)!.id).ToList();
            Assert.Equal(share, drawn.Count(static id => id == Thief) / 2000.0, 0.04);
            // What the thieves leave is shared among the others. Without a draw for stars she has
            // 0.3 of the remaining 0.7: 0.3 while thieves come, about 0.43 when they are kept
            // away. With it her part is 0.6.
            Assert.Equal((1 - share) * (star > 0 ? 0.6 : 0.3 / 0.7), drawn.Count(static id => id == Star) / 2000.0, 0.04);
        });
    }
}
