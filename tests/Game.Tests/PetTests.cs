namespace Peekarium.Tests;

/// <summary>The museum's pets, as a player lives with them.</summary>
public sealed class PetTests
{
    readonly MemoryFiles files = new();

    static ConfigurationManager Saves => ConfigurationManager.I;
    static PetItemModel Pet => Saves.props.petItems[0];

    /// <summary>A museum with one furnished hall, whose owner knows his way.</summary>
    Play Enter(bool second = false, DateTimeOffset? at = null)
    {
        var game = new Play(new() { Files = files }, at);
        game.In(() =>
        {
            foreach (var tutorial in (ReadOnlySpan<int>)[Lesson.Menu, Lesson.FirstRiddleWhole, Lesson.SecondRiddle]) SystemDefine.WriteTutorial(tutorial);
            foreach (var tutorial in (ReadOnlySpan<int>)[MuseumLesson.Table, MuseumLesson.Coins, MuseumLesson.Frame, MuseumLesson.Supervisor, MuseumLesson.Decoration, MuseumLesson.Pets, MuseumLesson.FirstPet, MuseumLesson.NewPets, MuseumLesson.PetHome, MuseumLesson.NewStaff]) SystemDefine.WriteMuseumTutorial(tutorial);
            CheckInUtils.SaveCurrentDay();
            if (second) ABTest_022.MoveIn();
        });
        game.Start().Collected().In(static () =>
        {
            Halls.KeepGuestsAway();
            Halls.Furnish(1);
        });
        return game.Visit();
    }

    static void Stroke(Play game, int strokes)
    {
        var at = game.Middle(game.Get("m_PetTouchArea"));
        game.Rub(at.X, at.Y, 150, strokes).Wait(1);
        if (game.Shown("UIPetMoodGetGoldWindow")) game.Tap(540, 200).Wait(1);
    }

    static int Mood(Play game) => game.In(static () => PetMoodHelper.GetPetMood(Pet));
    static BigNum Coins(Play game) => game.In(static () => ProfitManager.I.GetUserProfit());

    [Fact]
    public void A_pet_comes_from_a_capsule_is_stroked_walks_the_halls_misses_the_player_and_moves_on()
    {
        var game = Enter();
        game.Tap("buttons/PetBtn").Wait(1).Tap("GashaponButton").Wait(1).Tap("openButton").Until("UIAcquirePetWindow").Wait(1).Tap(540, 200).Wait(1);
        // The next one costs a video.
        game.Tap("m_AdOpenBtn").Until("UIAcquirePetWindow").Wait(1).Tap(540, 200).Wait(1).Tap("UIPetGashaponWindow/Container/close").Wait(1);
        Assert.Equal(2, game.In(static () => Saves.props.petItems.Count));

        var coins = Coins(game);
        Stroke(game, 30);
        Assert.InRange(Mood(game), 120, 160);
        Assert.True(Coins(game) > coins);

        game.Tap("UIPetWindow/Container/close").Until("FloorItem_1/Guests/Line_4/Pet", 30).Wait(30);

        // A night away costs as much as two hours, and a sad pet can be seen from the menu.
        game.Tap("BottomContainer/decode").Wait(1).In(static () => PetMoodHelper.SavePetMood(Pet, 45));
        game.Skip(TimeSpan.FromHours(9)).Wait(61);
        Assert.Equal(0, Mood(game));
        Assert.True(game.Shown("BottomContainer/museum/RedDot"));

        game.Tap("BottomContainer/museum").Wait(2).Tap("m_OriginGetBtn").Wait(2).Tap("buttons/PetBtn").Wait(1);
        coins = Coins(game);
        game.Tap("ReleaseButton").Wait(1).Tap("UIPetFreeWindow/Container/confirm").Wait(2);
        Assert.Equal(1, game.In(static () => Saves.props.petItems.Count));
        Assert.True(Coins(game) > coins);
    }

    [Fact]
    public void Pets_are_explained_when_the_halls_have_been_decorated()
    {
        var game = Enter();
        game.In(static () =>
        {
            SystemDefine.ResetMuseumTutorial(MuseumLesson.Pets);
            Saves.webMuseumFloorInfos.infos.Add(Saves.CreateFloorData(Saves.GetWebMuseumConfig(2)!, first: false));
            var second = Saves.webMuseumFloorInfos.infos[1];
            second.unlock = second.tableInfos[0].unlock = true;
        });
        game.Tap("buttons/decorationBtn").Wait(1).Tap("decoratBackBtn").Until("UIFloorTutorialFirstWindow", 2).Wait(2).Tap("buttons/PetBtn").Until("UIPetWindow", 2);
    }

    [Theory, InlineData(119, 60), InlineData(120, 0), InlineData(420, 0)]
    public void All_moods_drop_once_after_two_hours(int minutes, int mood)
    {
        var game = Enter();
        game.In(static () =>
        {
            Saves.AcquirePet(3);
            PetMoodHelper.SavePetMood(Pet, 60);
            PetMoodHelper.SaveReduceMoodTime();
        });
        game.Skip(TimeSpan.FromMinutes(minutes) - TimeSpan.FromSeconds(2)).Wait(3);
        Assert.InRange(Mood(game), mood - 5, mood);
    }

    [Fact]
    public void What_a_pet_has_thrown_is_paid_when_the_game_ends_under_the_hand()
    {
        var game = Enter();
        game.In(static () => Saves.AcquirePet(3));
        game.Tap("buttons/PetBtn").Wait(1);
        var (at, coins) = (game.Middle(game.Get("m_PetTouchArea")), Coins(game));
        game.Stage.Pointers.Down(new(at.X, game.Stage.Screen.Y - at.Y));
        for (var i = 0; i < 60; i++)
        {
            game.Stage.Pointers.Move(new(at.X + (i / 6 % 2 == 0 ? 150 : -150), game.Stage.Screen.Y - at.Y));
            game.Frames(1);
        }
        Assert.Equal(coins, Coins(game));
        game.Stage.End();
        Assert.True(Coins(game) > coins);
    }

    [Fact]
    public void A_pet_of_the_second_generation_moves_in_with_the_riddle_that_earns_it()
    {
        const int Riddles = 6;
        var game = Enter(second: true);
        var (riddle, pet) = game.In(static () =>
        {
            NormalLevelConfig[] rows = [.. Saves.decodeConfig.SelectMany(static chapter => chapter.levels).Take(Riddles)];
            foreach (var row in rows) Saves.GetWebLevelInfo_DecodeForName(row.assetName)!.unlockLevel = true;
            foreach (var row in rows[..^1]) Saves.GetWebLevelInfo_DecodeForName(row.assetName)!.passLevel = true;
            return (rows[^1], Saves.pet2_PetSaveData.Single(static pet => Saves.GetPet2_PetConfigByID(pet.id) is { unlockType: 1, unlockValue: Riddles }));
        });
        game.Open(WindowID_SeventhMode, new LevelContextData(0, riddle.levelID, riddle.assetName, false, null, 0)).Wait(4);
        Assert.False(pet.unlock);
        game.Tap("TopContainer/nextButton").Wait(1).Tap("UISkipLevelWindow/Container/glassUnlock").Wait(1);
        Assert.True(pet.unlock);
    }

    [Fact]
    public void A_pet_of_the_second_generation_is_raised_over_days()
    {
        var at = new DateTimeOffset(2026, 6, 15, 8, 0, 0, TimeSpan.Zero);
        List<int> levels = [];
        for (var day = 0; day < 14 && levels.LastOrDefault() < 4; day++, at = at.AddDays(1))
        {
            var game = Enter(second: true, at);
            game.Tap("buttons/PetBtn").Wait(1);
            Stroke(game, 40);
            game.Tap("m_FeedBtn").Wait(0.5).Tap("m_GashaponBtn").Wait(1);
            for (var i = 0; i < 2; i++) game.Tap("m_AdGetBtn").Until("m_ConfirmBtn").Wait(1).Tap("m_ConfirmBtn").Wait(1);
            game.Tap("UIPetGashaponWindow/Container/close").Wait(1);
            while (Feed(game)) { }
            levels.Add(game.In(static () => Saves.pet2_PetSaveData[0].cLevel));
            if (levels[^1] < 4) Assert.Equal(16, game.In(Pet2Helper.GetPetFeedDailyCount));
            game.Stage.End();
        }
        Assert.Equal(levels.Order(), levels);
        Assert.Equal(4, levels[^1]);
        Assert.InRange(levels.Count, 4, 12);
    }

    [Fact]
    public void Only_pets_that_have_moved_in_miss_the_player_and_each_grows_a_level_at_a_time()
    {
        using var game = Enter(second: true);
        game.In(static () =>
        {
            var (home, away) = (Saves.pet2_PetSaveData[0], Saves.pet2_PetSaveData[^1]);
            Assert.Equal((true, false), (home.unlock, away.unlock));
            foreach (var pet in (Pet2_PetSaveData[])[home, away]) PetMoodHelper.SavePet2Mood(pet.id, 1);
            Assert.False(PetMoodHelper.HaveEmptyMoodPet2());
            PetMoodHelper.NaturalReducePet2Mood(2);
            Assert.Equal((0, 1, true), (PetMoodHelper.GetPet2Mood(home.id), PetMoodHelper.GetPet2Mood(away.id), PetMoodHelper.HaveEmptyMoodPet2()));

            (home.cLevel, home.cExp) = (1, 1_000_000);
            Pet2Helper.CheckAllPetLevelUp(false);
            Assert.Equal(2, home.cLevel);
            Pet2Helper.AddPetFeedMaxCount(4);
            Assert.Equal(20, Pet2Helper.GetPetFeedMaxCount());
        });
    }

    /// <summary>Drags the first food onto the pet. False when the pet doesn't take it.</summary>
    static bool Feed(Play game)
    {
        var before = game.In(Pet2Helper.GetPetFeedDailyCount);
        if (game.In(static () => UICenterMasterManager.I.GetGameWindowScript<UIPet2Window>(WindowID_Pet2Window)!.GetFoodItem()) is not { } item) return false;
        var (food, pet) = (game.Middle(item), game.Middle(game.Get("m_FoodContactArea")));
        game.Drag(food.X, food.Y, pet.X, pet.Y).Wait(0.5);
        if (game.Shown("UIPet2LevelUpWindow")) game.Wait(0.5).Tap("getBtn").Wait(4);
        return game.In(Pet2Helper.GetPetFeedDailyCount) > before;
    }
}
