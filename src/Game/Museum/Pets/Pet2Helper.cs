namespace Peekarium;

/// <summary>The second generation of pets: how they move in, eat and grow, and where their food comes from.</summary>
public static class Pet2Helper
{
    const string PetFoodGetCountKey = "PetFoodGetCountKey", PetFoodGetRefreshDayKey = "PetFoodGetRefreshDayKey",
        Pet2_GashaponGetCount = "Pet2_GashaponGetCount", Pet2_CurrentGashaponID = "Pet2_CurrentGashaponID",
        Pet2DailyFeedMaxCountKey = "Pet2DailyFeedMaxCountKey", Pet2DailyFeedTimeKey = "Pet2DailyFeedTimeKey", Pet2DailyFeedCountKey = "Pet2DailyFeedCountKey";

    const int FreeADay = 5, FeedsADay = 16, Floor = 0, Riddles = 1;

    static ConfigurationManager Saves => ConfigurationManager.I;

    /// <summary>Pets grow: how large one is at a level, where a grown one has this size.</summary>
    public static float SizeAt(int level, float grown) => grown * Math.Min(0.61f + 0.13f * (level - 1), 1);

    /// <summary>The museum has room for pets.</summary>
    public static bool CheckPet2Unlock() => Saves.GetFloorUnlockTableNum(1) > 2;

    /// <summary>Lets those pets move in for which the player has come far enough. The first generation has none that would.</summary>
    public static void CheckPetUnlock()
    {
        var moved = false;
        foreach (var config in Saves.pet2_PetConfigs)
        {
            if (Saves.GetPet2_PetSaveDataByID(config.id) is not { unlock: false } pet) continue;
            var progress = config.unlockType switch { Floor => Saves.GetMaxUnlockFloorID(), Riddles => Saves.GetMaxLevel_Decode(false), _ => -1 };
            if (progress < config.unlockValue) continue;
            (pet.unlock, pet.cLevel, moved) = (true, 1, true);
        }
        if (moved) Saves.WriteMuseumPet2_PetData();
    }

    public static string? GetPetUnlockTip(Pet2_PetConfig config) => config.unlockType switch
    {
        Floor => I18n.GetFormattedText(Strings.Pet2_UI_DesUnlock, config.unlockValue),
        Riddles => I18n.GetFormattedText(Strings.Pet2_UI_DesDecrypt, config.unlockValue),
        _ => null,
    };

    /// <summary>The capsules that are free today.</summary>
    public static int GetGashaponFreeCount() => Today(PetFoodGetCountKey, PetFoodGetRefreshDayKey, FreeADay);

    // Begins anew each day.
    static int Today(string count, string day, int fresh)
    {
        if (CheckInUtils.HasDailyBonus(day))
        {
            Store.SetInt(count, fresh);
            CheckInUtils.SaveGetDailyBonusDay(day);
        }
        return Store.GetInt(count);
    }

    public static void MinusGashaponFreeCount(int num) => Store.SetInt(PetFoodGetCountKey, Math.Max(GetGashaponFreeCount() - num, 0));

    public static int GetPetFeedMaxCount()
    {
        if (Store.GetInt(Pet2DailyFeedMaxCountKey) == 0) Store.SetInt(Pet2DailyFeedMaxCountKey, FeedsADay);
        return Store.GetInt(Pet2DailyFeedMaxCountKey);
    }

    public static void AddPetFeedMaxCount(int add) => Store.SetInt(Pet2DailyFeedMaxCountKey, GetPetFeedMaxCount() + add);

    public static int GetPetFeedDailyCount() => Today(Pet2DailyFeedCountKey, Pet2DailyFeedTimeKey, 0);

    public static int ChangePetFeedDailyCount(int num)
    {
        Store.SetInt(Pet2DailyFeedCountKey, Math.Min(GetPetFeedMaxCount(), GetPetFeedDailyCount() + num));
        return GetPetFeedDailyCount();
    }

    /// <summary>How much a pet gains by this food.</summary>
    public static int Gain(Pet2_PetConfig pet, Pet2_FoodConfig food) => pet.foodType == food.type ? food.expFavor : food.exp;

    /// <summary>Feeds a pet that can still grow and isn't full for today. What is too much for one level counts towards the next.</summary>
    /// <returns>Whether it ate, and whether it has grown.</returns>
    public static (bool Ate, bool Grew) Feed(Pet2_PetConfig config, Pet2_PetSaveData pet, Pet2_FoodConfig food)
    {
        if (GetPetFeedDailyCount() >= GetPetFeedMaxCount() || pet.cLevel >= config.infos[^1].level) return default;
        ChangePetFeedDailyCount(1);
        pet.cExp += Gain(config, food);
        return (true, CheckPetLevelUp(pet.id));
    }

    /// <summary>At most one level at a time.</summary>
    static bool CheckPetLevelUp(int petID)
    {
        var (pet, infos) = (Saves.GetPet2_PetSaveDataByID(petID)!, Saves.GetPet2_PetLevelInfosByID(petID)!);
        var grew = Grow(pet);
        if (pet.cLevel >= infos[^1].level) (pet.cLevel, pet.cExp) = (infos[^1].level, 0);
        Saves.WriteMuseumPet2_PetData();
        return grew;
    }

    static bool Grow(Pet2_PetSaveData pet)
    {
        var need = Saves.GetPet2_PetLevelInfo(pet.id, pet.cLevel)?.expNeed ?? 0;
        if (need < 1 || pet.cExp < need) return false;
        (pet.cExp, pet.cLevel) = (pet.cExp - need, pet.cLevel + 1);
        return true;
    }

    /// <summary>Lets each pet grow by a level for which it has eaten enough.</summary>
    public static void CheckAllPetLevelUp(bool autoSave)
    {
        Saves.pet2_PetSaveData.ForEach(static pet => Grow(pet));
        if (autoSave) Saves.WriteMuseumPet2_PetData();
    }

    /// <summary>The food of so many capsules. The capsule that empties a pool still comes from it.</summary>
    public static List<int> GetPetFoodList(int times)
    {
        List<int> foods = [];
        for (var i = 0; i < times && Saves.GetPet2_GashaponConfigByID(GetCurrentGashaponID()) is { } pool; i++)
        {
            var key = $"{Pet2_GashaponGetCount}{pool.id}";
            Store.SetInt(key, Store.GetInt(key) + 1);
            if (Store.GetInt(key) >= pool.operate)
            {
                Store.SetInt(key, 0);
                Store.SetInt(Pet2_CurrentGashaponID, pool.tarId);
            }
            if (MuseumCommon.GetRandomByWeight(pool.foodId, pool.foodWeight) is > 0 and var food) foods.Add(food);
        }
        return foods;
    }

    static int GetCurrentGashaponID()
    {
        if (Store.GetInt(Pet2_CurrentGashaponID) < 1 && Saves.pet2_GashaponConfigs is [var first, ..]) Store.SetInt(Pet2_CurrentGashaponID, first.id);
        return Store.GetInt(Pet2_CurrentGashaponID);
    }

    public static void AddFoodProp(List<int> foods)
    {
        foreach (var food in foods) PropsHelper.ChangeProp_Pet2Food(food, 1);
        PropChangeEvent.Trigger(PropsHelper.EventType_PetFoodChange);
    }
}
