namespace Peekarium;

// Types of this room that are still to be built, with the least that keeps their callers whole.

// Types of rooms that are not built yet, with the least that keeps their callers whole.

/// <summary>The coins that a museum begins with, and that older versions kept here.</summary>
public sealed class MuseumProfitSaveData
{
    public BigNum UserProfit = new(20);
}

public sealed class ProfitManager
{
    public static ProfitManager I => Stage.Now.One<ProfitManager>();
    public bool IsTutorial { get; set; }
    /// <summary>Gives back what the museum's scene has loaded.</summary>
    public void Unload() { }
    /// <summary>What all floors of the museum earn in that time.</summary>
    public BigNum AllFloorsProfitWithTime(int seconds) => default;
}

partial class ConfigurationManager
{
    public void ReadMuseumConfig() { }
    public void ReadMuseumTaskConfig() { }
    public void ReadAndWriteMuseumTaskSaveInfo() { }
    public void ReadOrCreateMuseumInfo() { }
    public void CheckMuseumUnlockDecode() { }
    public bool HasMuseumAppearanceID(int id) => false;
    public MuseumProfitSaveData museumProfitSaveData { get; } = new();
    public PetMoodConfig GetPetMoodConfig() => new();
    public int GetPet2_UnlockPetNum() => 0;
}

/// <summary>What teaches the museum.</summary>
public sealed class UIFloorTutorialFirstWindow() : Node("UIFloorTutorialFirstWindow");

public sealed class PetMoodConfig
{
    public int naturalReduce;
    public float onlineCD = 600;
    /// <summary>The seconds between two drops, and how much each takes.</summary>
    public int[] onlineReduce = [60, 1];
}

public static class PetMoodHelper
{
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

public static class Avatar2Helper
{
    public static void CheckAllAvatarState() { }
}

/// <summary>Shows what the museum gains by a level. Until there is one, it has nothing to show.</summary>
public sealed class AcquireGalleryItem(string name) : Node(name)
{
    /// <summary>Queues a curio; false where there is none to gain.</summary>
    public bool ReadyShow(string head, int triggerId, int type, ShowingItem_Decode card, Action<bool> callback) => false;
    /// <summary>Shows the next curio of the queue.</summary>
    public bool Show() => false;
    /// <summary>Shows a painting, and calls back when it was seen.</summary>
    public void Show(string head, int id, int type, Action<bool>? callback) => callback?.Invoke(true);
    public void Clear() { }
}
