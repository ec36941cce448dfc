namespace Peekarium;

// Types of this room that are still to be built, with the least that keeps their callers whole.

public static class PetMoodHelper
{
    public const string PetMoodSaveKey = "PetMoodSaveKey_";
    public static string GetPetMoodSaveKey(PetItemModel pet) => $"{pet.petID}_{pet.index}";
    public static int GetPetMood(PetItemModel pet) => Store.GetInt(PetMoodSaveKey + GetPetMoodSaveKey(pet));
    public static void SavePetMood(PetItemModel pet, int mood) => Store.SetInt(PetMoodSaveKey + GetPetMoodSaveKey(pet), mood);
    public static int GetPet2Mood(int petID) => Store.GetInt($"{PetMoodSaveKey}{petID}");
    public static DateTime GetLastReduceMoodTime() => TimeUtility.Now;
    public static void NaturalReduceMood(int hours) { }
    public static bool HaveEmptyMoodPet() => false;
    public static int PickOnePet2ToFastReduce(int before) => 0;
    public static PetItemModel? PickOnePetToFastReduce(PetItemModel? before) => null;
    public static void MinusPet2Mood(int petID, int points) { }
    public static void MinusPetMood(PetItemModel pet, int points) { }
}

/// <summary>A pet's mood has dropped; -1 stands for all pets.</summary>
public readonly record struct ReducePetMoodEvent(int Pet)
{
    public static void Trigger(int pet) => Stage.Now.Publish(new ReducePetMoodEvent(pet));
}
