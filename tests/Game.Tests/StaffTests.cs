/*
 * Plays the museum through its windows and checks the staff, floors and profit saved behind them.
 * Enter builds a game with the early lessons done and the halls furnished, and goes to the museum;
 * the tests then tap and read the results inside In. Games of one test share the same files, so
 * ending a stage and calling Enter again shows what was saved. Skip moves the clock at one stroke,
 * while Wait lets the game run, and tests about deadlines often need both.
 */
namespace Peekarium.Tests;

/// <summary>Who works in the museum: drawn, given a floor, or hired by the hour.</summary>
public sealed class StaffTests
{
    readonly MemoryFiles files = new();

    /// <summary>
    /// Looked up anew at each use, so after a second Enter neither this nor Staff holds on to the
    /// data of the game before.
    /// </summary>
    static ConfigurationManager Saves => ConfigurationManager.I;
    static MuseumAvatarSaveData Staff => Saves.museumAvatarSaveData;

    /// <summary>A museum whose first floors are open and full.</summary>
    Play Enter(int floors = 1, DateTimeOffset? at = null, bool newStaff = false, int taught = 4)
    {
        var game = new Play(new() { Files = files }, at);
        game.In(() =>
        {
            // Lessons are marked as done before Start, so that they don't begin by themselves and
            // get in the way of the taps.
            foreach (var tutorial in (ReadOnlySpan<int>)[Lesson.Menu, Lesson.FirstRiddleWhole, Lesson.SecondRiddle]) SystemDefine.WriteTutorial(tutorial);
            // The default of 4 marks 1, 2, 3, 4 and 7. With 3 the supervisor's lesson stays open,
            // which the tests about newcomers need.
            foreach (var tutorial in Enumerable.Range(1, taught).Append(7)) SystemDefine.WriteMuseumTutorial(tutorial);
            if (newStaff) ABAnswers.Set(nameof(ABTest_022), nameof(ABTest_022.ContainNewAvatar), true);
        });
        game.Start().Collected().In(() =>
        {
            Halls.KeepGuestsAway();
            Halls.Furnish(floors);
        });
        return game.Visit();
    }

    [Fact]
    public void Somebody_is_drawn_gets_a_floor_and_picks_up_its_coins()
    {
        var game = Enter();
        // The floor has no supervisor and nobody is at hand, so the window offers the way to the
        // draw instead of a list.
        game.Tap("FloorItem_1/header/administratorBtn").Wait(1).Tap("UIFloorSupervisorWindow/Container/listWell/nobodyLeft/gotoBtn").Wait(2);
        game.Tap("freeGetBtn").Wait(2).Tap("okBtn").Wait(1).Tap("UIMuseumAvatarBookWindow/Container/close").Wait(1);
        var income = game.In(static () => Saves.GetFloorProducePeopleByID(1).profitSp);
        game.Tap("FloorItem_1/header/administratorBtn").Wait(1).Tap("assignBtn").Wait(0.5);
        Assert.True(game.Shown("backBtn"));
        game.Tap("UIFloorSupervisorWindow/Container/close").Wait(1);
        // Exactly one person may stand at 1 after a single draw. The key is the id as text, hence
        // the parsing below.
        var id = game.In(static () => Assert.Single(Staff.avatarPairs, static pair => pair.Value == 1).Key);
        Assert.Equal([int.Parse(id)], game.In(static () => Saves.webMuseumFloorInfos.assignedAdmin));
        // A guard against thieves doesn't raise the income.
        Assert.True(game.In(static () => Saves.GetFloorProducePeopleByID(1)) is var now && (now.profitSp > income || now.thiefBuff > 0));

        var balance = game.In(static () => ProfitManager.I.GetUserProfit());
        game.Wait(40);
        Assert.True(game.In(static () => ProfitManager.I.GetUserProfit()) > balance, "he picks up nothing");
        game.Stage.End();
        // A second game on the same files must still know the supervisor; floor 1 is at index 0.
        Assert.Equal(int.Parse(id), Enter().In(static () => Saves.webMuseumFloorInfos.infos[0].admin_ID));
    }

    [Fact]
    public void What_a_supervisor_learns_counts_in_his_hall_at_once()
    {
        var game = Enter();
        game.In(static () =>
        {
            var learner = Saves.museumAvatarDataConfigs[0].id;
            // With one candidate in each pool the draw can't but give the learner, who already has
            // the hall. It therefore raises him instead of bringing somebody new.
            foreach (var pool in Saves.museumAvatarPoolConfigs) (pool.avatar_Ids, pool.weights) = ([learner], [1]);
            Staff.avatarPairs[$"{learner}"] = 1;
            MuseumRect.I.SetMuseumAdmin(1, learner, true);
        });
        (double, double, double, double) Counted() => game.In(static () => Saves.museumProfitSaveData.floorProfitDatas["1"] is var hall ? (hall.popularity, hall.avaProfitBuff, hall.thief, hall.star) : default);
        var before = Counted();
        game.Tap("SupervisorBtn").Wait(1).Tap("freeGetBtn").Wait(1);
        Assert.NotEqual(before, Counted());
    }

    [Fact]
    public void A_newcomer_is_led_to_his_first_supervisor()
    {
        var game = Enter(taught: 3);
        game.FollowUntil(() => game.In(static () => SystemDefine.CompletedMuseumTutorial(MuseumLesson.Supervisor)), 12);
        Assert.NotEqual(0, game.In(static () => Saves.webMuseumFloorInfos.infos[0].admin_ID));
    }

    [Fact]
    public void Who_is_to_give_his_first_helper_a_hall_may_go_elsewhere_first()
    {
        var game = Enter(taught: 3);
        // Follows the lesson just until somebody has been drawn, then until the book is closed. At
        // that point the player leaves for another page, which must stop the lesson; coming back
        // must take it up again and finish it.
        game.FollowUntil(() => game.In(static () => Staff.avatarPairs.Values.Any(static count => count > 0)), 4);
        game.FollowUntil(() => !game.Shown("UIMuseumAvatarBookWindow"), 8);
        game.Wait(1).Tap("BottomContainer/decode").Wait(1);
        Assert.False(game.In(static () => GameCenterController.I.MuseumTutorialRuns));
        game.Tap("BottomContainer/museum").Wait(1);
        game.FollowUntil(() => game.In(static () => SystemDefine.CompletedMuseumTutorial(MuseumLesson.Supervisor)), 6);
        Assert.NotEqual(0, game.In(static () => Saves.webMuseumFloorInfos.infos[0].admin_ID));
    }

    [Fact]
    public void One_draw_a_day_is_free_and_five_cost_a_video()
    {
        // The start at 22:00 lets three hours cross midnight while the free draw of a day ago is
        // still far off.
        var game = Enter(at: new(2026, 6, 15, 22, 0, 0, TimeSpan.Zero)).Tap("SupervisorBtn").Wait(1);
        Draw("freeGetBtn", 1);
        // The count stays at 1, so the second free draw in a row is refused.
        Draw("freeGetBtn", 1);
        // Five videos bring the count from 1 to 6; the next try leaves it there.
        for (var draws = 2; draws <= 6; draws++) Draw("adGetBtn", draws);
        Draw("adGetBtn", 6);

        // After midnight there are videos again; the free one comes a day after the last.
        game.Tap("UIMuseumAvatarBookWindow/Container/close").Wait(1).Skip(TimeSpan.FromHours(3)).Tap("SupervisorBtn").Wait(1);
        // It is 01:00, three hours after the free draw, so this one is refused while a video
        // works. After 21 more hours the full day is over and the free draw counts again.
        Draw("freeGetBtn", 6);
        Draw("adGetBtn", 7);
        game.Skip(TimeSpan.FromHours(21));
        Draw("freeGetBtn", 8);

        // The clock was a month ahead.
        game.Tap("UIMuseumAvatarBookWindow/Container/close").Wait(1).Skip(TimeSpan.FromDays(-30)).Tap("SupervisorBtn").Wait(1);
        // The last draws now lie in the future. That must not block either button until the clock
        // has caught up.
        Draw("freeGetBtn", 9);
        Draw("adGetBtn", 10);

        // The second argument is the total expected after the tap, so repeating the former number
        // means that the draw must be refused. In that case okBtn may be missing, and it is tapped
        // only if shown.
        void Draw(string button, int then)
        {
            game.Tap(button).Wait(2);
            if (game.Shown("okBtn")) game.Tap("okBtn").Wait(1);
            Assert.Equal(then, game.In(static () => Staff.allGetCount));
        }
    }

    /// <summary>
    /// Three draws or two floors are each enough to leave the first pool: 2 draws on 1 floor stay
    /// in pool 1, while 3 draws on 1 floor, or none on 2 floors, lead to pool 2.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(2, 1, 1)]
    [InlineData(3, 1, 2)]
    [InlineData(0, 2, 2)]
    // The last pool has no limit that could be left.
    [InlineData(99, 2, 2)]
    public void Other_people_apply_as_the_museum_grows(int draws, int floors, int pool)
    {
        var game = Enter(floors);
        game.In(() =>
        {
            Saves.museumAvatarPoolConfigs.Clear();
            // Each pool holds one person, so whoever is drawn tells the pool: 40002 comes from
            // pool 2. The tables are replaced after Enter, when the game has started with its own.
            Saves.museumAvatarPoolConfigs.AddRange([new() { ID = 70001, avatar_Ids = [40001], weights = [1] }, new() { ID = 70002, avatar_Ids = [40002], weights = [1] }, new() { ID = 70003, avatar_Ids = [40003], weights = [1] }]);
            Saves.museumAvatarPoolLimitConfigs.Clear();
            Saves.museumAvatarPoolLimitConfigs.AddRange([new() { ID = 70001, floor = 2, operate = 3, tarID = 70002 }, new() { ID = 70002, floor = 2, operate = 9, tarID = 70003 }]);
            Staff.allGetCount = draws;
        });
        game.Tap("SupervisorBtn").Wait(1).Tap("freeGetBtn").Wait(1);
        Assert.Equal($"{40000 + pool}", game.In(static () => Staff.avatarPairs.Single(static pair => pair.Value > 0).Key));
    }

    [Fact]
    public void A_master_brings_coins_also_when_the_game_ends_before_they_fly()
    {
        var game = Enter();
        game.In(static () =>
        {
            // Puts everybody on the last level, so that whoever is drawn has nothing left to learn
            // and coins come instead. The levels must still be 5 at the end.
            foreach (var row in Saves.museumAvatarDataConfigs) Staff.avatarPairs[$"{row.id}"] = row.infos.Count - 1;
            Saves.WriteMuseumAvatarData();
        });
        var balance = game.In(static () => ProfitManager.I.GetUserProfit());
        // The stage ends with the result still open, before okBtn is tapped. The coins must be in
        // the files by then, as the next game reads its balance from there.
        game.Tap("SupervisorBtn").Wait(1).Tap("freeGetBtn").Wait(2).Stage.End();
        game = Enter();
        Assert.True(game.In(static () => ProfitManager.I.GetUserProfit()) > balance);
        Assert.All(game.In(static () => Staff.avatarPairs.Values), static level => Assert.Equal(5, level));
    }

    [Fact]
    public void An_absence_is_paid_also_when_a_lesson_begins()
    {
        var game = Enter(newStaff: true).Wait(2);
        var balance = game.In(static () => ProfitManager.I.GetUserProfit());
        game.Stage.End();
        // Three hours later a second floor is open, and a lesson begins on entering. Lesson and
        // payment are checked in one step, so the money must be there while the lesson still runs.
        game = Enter(2, game.Stage.Clock.GetUtcNow().AddHours(3), newStaff: true);
        Assert.True(game.In(() => GameCenterController.I.MuseumTutorialRuns && ProfitManager.I.GetUserProfit() > balance));
    }

    [Fact]
    public void Staff_hired_by_the_hour_works_rests_and_stays_for_good()
    {
        const int Id = 40001;
        var game = Enter(floors: 2, newStaff: true);
        var (works, rests) = game.In(static () => Saves.GetAvatar2ConfigByID(Id) is var row ? (row!.workTime, row.restTime) : default);
        // The bonus of floor 2 without the helper, against which the later states are measured.
        var alone = Bonus();
        Learn();
        game.Tap("SupervisorBtn").Wait(1);
        Learn();
        Assert.Equal((Avatar2Helper.Working, true), (State(), Bonus() > alone));
        // He rests as soon as his countdown is over.
        game.Skip(TimeSpan.FromSeconds(works - 3)).Wait(4);
        Assert.Equal((Avatar2Helper.Resting, alone), (State(), Bonus()));
        game.Tap("m_CloseBtn").Wait(1);
        Pass(rests);
        Assert.Equal(Avatar2Helper.Idle, State());

        // Who worked while nobody looked has rested since.
        Hire();
        game.Stage.End();
        // The absence covers work and rest together, so he must be idle again and ready to be
        // hired.
        game = Enter(2, game.Stage.Clock.GetUtcNow().AddSeconds(works + rests), newStaff: true).Wait(16);
        Assert.Equal(Avatar2Helper.Idle, State());
        Hire();
        Pass(works);
        // This is the third time he has worked, counting the one in the lesson. Now he stays
        // instead of resting, and his bonus stays with him.
        Assert.Equal((Avatar2Helper.ForGood, true), (State(), Bonus() > alone));

        void Learn() => game.FollowUntil(() => !game.In(static () => GameCenterController.I.MuseumTutorialRuns), 4);
        void Hire() => game.Tap("SupervisorBtn").Wait(1).Tap("m_FreeBtn").Wait(0.5).Tap("m_CloseBtn").Wait(1);
        // The clock jumps first; the 16 seconds then give the running game time to notice that the
        // span is over.
        void Pass(int seconds) => game.Skip(TimeSpan.FromSeconds(seconds)).Wait(16);
        int State() => game.In(static () => Avatar2Helper.GetAvatarState(Id));
        float Bonus() => game.In(static () => Saves.GetFloorProducePeopleByID(2).avaProfitBuff);
    }
}
