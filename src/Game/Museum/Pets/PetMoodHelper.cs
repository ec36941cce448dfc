namespace Peekarium;

/// <summary>How pets feel, from 0 to 500. It drops with time; stroking raises it.</summary>
public static class PetMoodHelper
{
    public const int MaxMood = 500;
    public const string PetMoodSaveKey = "PetMoodSaveKey_", PetMoodNaturalReduceTimeKey = "PetMoodNaturalReduceTimeKey";

    /// <summary>How often a happy pet is looked for before there is none for a while.</summary>
    const int Tries = 3;

    static ConfigurationManager Saves => ConfigurationManager.I;

    public static string GetPetMoodSaveKey(PetItemModel pet) => $"{pet.petID}_{pet.index}";
    public static int GetPetMood(PetItemModel pet) => Store.GetInt(PetMoodSaveKey + GetPetMoodSaveKey(pet));
    public static void SavePetMood(PetItemModel pet, int mood) => Store.SetInt(PetMoodSaveKey + GetPetMoodSaveKey(pet), mood);
    public static void AddPetMood(PetItemModel pet, int points) => SavePetMood(pet, Math.Min(GetPetMood(pet) + points, MaxMood));

    public static void MinusPetMood(PetItemModel pet, int points)
    {
        // One that has moved on misses nobody.
        if (!Saves.props.petItems.Contains(pet)) return;
        SavePetMood(pet, Math.Max(GetPetMood(pet) - points, 0));
        if (GetPetMood(pet) < 1) PetMoodEmptyEvent.Trigger(pet.index);
    }

    public static int GetPet2Mood(int petID) => Store.GetInt($"{PetMoodSaveKey}{petID}");
    public static void SavePet2Mood(int petID, int mood) => Store.SetInt($"{PetMoodSaveKey}{petID}", mood);
    public static void AddPet2Mood(int petID, int points) => SavePet2Mood(petID, Math.Min(GetPet2Mood(petID) + points, MaxMood));

    public static void MinusPet2Mood(int petID, int points)
    {
        SavePet2Mood(petID, Math.Max(GetPet2Mood(petID) - points, 0));
        if (GetPet2Mood(petID) < 1) PetMoodEmptyEvent.Trigger(petID);
    }

    /// <summary>Happy, so-so or sad: 1 to 3.</summary>
    public static int State(int mood) => mood >= MaxMood * 3 / 5 ? 1 : mood >= MaxMood / 5 ? 2 : 3;

    /// <summary>When all moods dropped last; now, where they never did.</summary>
    public static DateTime GetLastReduceMoodTime()
    {
        if (!Store.Has(PetMoodNaturalReduceTimeKey)) SaveReduceMoodTime();
        return PersistentDate.LoadDatetime(PetMoodNaturalReduceTimeKey);
    }

    public static void SaveReduceMoodTime() => PersistentDate.SaveDatetime(PetMoodNaturalReduceTimeKey);

    /// <summary>All pets miss the player: equally much after two hours and after a night.</summary>
    public static void NaturalReduceMood(int hours) => Reduce(hours, static points =>
    {
        if (ABTest_022.ContainNewPet()) Saves.pet2_PetSaveData.ForEach(pet => MinusPet2Mood(pet.id, points));
        else Saves.props.petItems.ForEach(pet => MinusPetMood(pet, points));
    });

    /// <summary>The same for those of the second generation that have moved in.</summary>
    public static void NaturalReducePet2Mood(int hour) =>
        Reduce(hour, static points => Saves.pet2_PetSaveData.FindAll(static pet => pet.unlock).ForEach(pet => MinusPet2Mood(pet.id, points)));

    static void Reduce(int hours, Action<int> all)
    {
        Debuger.Log($"Kelbo:宠物心情自然减少:{hours}");
        SaveReduceMoodTime();
        all(Saves.GetPetMoodConfig()?.naturalReduce ?? 0);
        ReducePetMoodEvent.Trigger(-1);
    }

    /// <summary>Tells of the first pet that has no joy left.</summary>
    public static bool HaveEmptyMoodPet() => Tell(ABTest_022.ContainNewPet()
        ? Saves.pet2_PetSaveData.Find(static pet => GetPet2Mood(pet.id) <= 0)?.id
        : Saves.props.petItems.Find(static pet => GetPetMood(pet) <= 0)?.index);

    /// <summary>The same for those of the second generation that have moved in.</summary>
    public static bool HaveEmptyMoodPet2() => Tell(Saves.pet2_PetSaveData.Find(static pet => pet.unlock && GetPet2Mood(pet.id) <= 0)?.id);

    static bool Tell(int? sad)
    {
        if (sad is { } pet) PetMoodEmptyEvent.Trigger(pet);
        return sad is not null;
    }

    /// <summary>The pet whose mood drops faster while the game runs. Among many sad ones there may be none.</summary>
    public static PetItemModel? PickOnePetToFastReduce(PetItemModel? before)
    {
        List<PetItemModel> left = [.. Saves.props.petItems];
        for (var i = 0; i < Tries && left.Count > 0; i++)
        {
            var pet = left[Stage.Now.Random.Next(left.Count)];
            if (GetPetMood(pet) > 0) return pet;
            left.Remove(pet);
        }
        return null;
    }

    /// <summary>The same for the second generation: 0 for none, and never the same twice in a row.</summary>
    public static int PickOnePet2ToFastReduce(int before) =>
        Saves.pet2_PetSaveData.Find(pet => pet.unlock && pet.id != before && GetPet2Mood(pet.id) > 0)?.id ?? 0;
}

/// <summary>A pet has no joy left. The index is that of the owned pet; the second generation has the pet's id.</summary>
public readonly record struct PetMoodEmptyEvent(int Index)
{
    public static void Trigger(int index) => Stage.Now.Publish(new PetMoodEmptyEvent(index));
}

/// <summary>A pet's mood has dropped; -1 stands for all pets.</summary>
public readonly record struct ReducePetMoodEvent(int Index)
{
    public static void Trigger(int index) => Stage.Now.Publish(new ReducePetMoodEvent(index));
}
