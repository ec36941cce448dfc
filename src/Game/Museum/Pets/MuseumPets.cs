/*
 * Looks up pets in tables and saves, and adds or removes those of the first generation.
 * First-generation pets are separate items in `props.petItems`, told apart by `index`, and several
 * may share a `petID`; second-generation pets are records in `pet2_PetSaveData`, found by id.
 * Where both can answer, `ABTest_022.ContainNewPet` decides. The current capsule pool isn't stored
 * but worked out from the number of draws.
 */
namespace Peekarium;

// The pets of both generations, as far as tables and saves know them.
partial class ConfigurationManager
{
    /// <summary>Above this a pet is happy.</summary>
    const int Happy = 99;

    public MuseumPetDataConfig? GetPetDataConfigByPetID(int id) => MuseumPetDataConfigs.Find(row => row.id == id);
    public Pet2_PetConfig? GetPet2_PetConfigByID(int id) => pet2_PetConfigs.Find(row => row.id == id);
    public List<Pet2_PetLevelInfo>? GetPet2_PetLevelInfosByID(int id) => GetPet2_PetConfigByID(id)?.infos;
    public Pet2_PetLevelInfo? GetPet2_PetLevelInfo(int id, int currentLevel) => GetPet2_PetLevelInfosByID(id)?.Find(info => info.level == currentLevel);
    /// <summary>
    /// Takes the level from the save. It is null without a save record, and also when the table has
    /// no row for that level, so callers need a fallback.
    /// </summary>
    public Pet2_PetLevelInfo? GetPet2_PetLevelInfo(int id) => GetPet2_PetSaveDataByID(id) is { } pet ? GetPet2_PetLevelInfo(id, pet.cLevel) : null;
    public Pet2_PetSaveData? GetPet2_PetSaveDataByID(int id) => pet2_PetSaveData.Find(pet => pet.id == id);
    public Pet2_FoodConfig? GetPet2_FoodConfigByID(int id) => pet2_FoodConfigs.Find(row => row.id == id);
    public Pet2_GashaponConfig? GetPet2_GashaponConfigByID(int id) => pet2_GashaponConfigs.Find(row => row.id == id);
    public int GetPet2_UnlockPetNum() => pet2_PetSaveData.Count(static pet => pet.unlock);

    public int GetCurrentPetCountByID(int petid) => props.petItems.Count(pet => pet.petID == petid);
    public List<int> GetAllPetID() => [.. props.petItems.Select(static pet => pet.petID).Distinct()];

    /// <summary>
    /// Several first-generation pets can share an id, hence `Distinct`. A mood of exactly 99 isn't
    /// enough.
    /// </summary>
    public List<int> GetAllHappyPetID() => ABTest_022.ContainNewPet()
        ? [.. from pet in pet2_PetSaveData where pet.unlock && PetMoodHelper.GetPet2Mood(pet.id) > Happy select pet.id]
        : [.. (from pet in props.petItems where PetMoodHelper.GetPetMood(pet) > Happy select pet.petID).Distinct()];

    public void AcquirePet(int targetID)
    {
        // Counts on from the last item: after indexes 1, 2 and 5 comes 6, and an empty list begins
        // at 1. This relies on the last item having the highest index.
        var pet = new PetItemModel { index = (props.petItems.LastOrDefault()?.index ?? 0) + 1, petID = targetID };
        props.petItems.Add(pet);
        WriteProps();
        if (ABTest_019.ContainPetFunction()) PetMoodHelper.SavePetMood(pet, 0);
    }

    public void ReleasePet(int index)
    {
        // Fetched before the removal, because the key of its saved mood is made from the pet
        // itself.
        var pet = props.petItems.Find(pet => pet.index == index);
        props.petItems.RemoveAll(other => other.index == index);
        WriteProps();
        if (pet is not null && ABTest_019.ContainPetFunction()) Store.Delete(PetMoodHelper.PetMoodSaveKey + PetMoodHelper.GetPetMoodSaveKey(pet));
    }

    /// <summary>The pool that the capsule machine draws from now: each is left after so many draws. A chain that comes back to itself ends there.</summary>
    public MuseumPetPoolDataConfig? GetCurrentMuseumPetPoolDataConfig()
    {
        if (MuseumPetPoolDataConfigs is not [var pool, ..]) return null;
        var seen = new HashSet<int> { pool.ID };
        // `left` is what remains of the draws after the current pool's share. If the first two
        // pools take 10 and 20, then 9 draws stay in the first, 10 reach the second, and 30 give
        // 20, then 0, and reach the third.
        for (var left = MuseumCommon.AcquirePetCount() - pool.SkipCondition; left >= 0; left -= pool.SkipCondition)
        {
            // A later pool with a negative `TarID` has already been returned below, so just the
            // first pool gets here with one. Its next is then itself, and `seen` ends the chain.
            var next = pool.TarID < 0 ? MuseumPetPoolDataConfigs[0] : MuseumPetPoolDataConfigs.Find(row => row.ID == pool.TarID);
            if (next is null || !seen.Add(next.ID)) return pool;
            pool = next;
            // A pool without a positive target is the last one, however many draws are left.
            if (pool.TarID <= 0) return pool;
        }
        return pool;
    }

    public MuseumPetMoodConfig? GetPetMoodConfig()
    {
        var count = ABTest_022.ContainNewPet() ? GetPet2_UnlockPetNum() : props.petItems.Count;
        // Picks the first row whose `number` reaches the count, so rows must ascend. With rows 1,
        // 3 and 5, two pets get row 3 and six pets get the last row.
        return count < 1 ? musuemPetMoodConfigList.FirstOrDefault() : musuemPetMoodConfigList.Find(row => row.number >= count) ?? musuemPetMoodConfigList.LastOrDefault();
    }

    public MuseumPetDialogConfig? GetPetDialogConfigByStateID(int state) =>
        museumPetDialogConfigList.Find(row => row.id == state) ?? museumPetDialogConfigList.FirstOrDefault();
}
