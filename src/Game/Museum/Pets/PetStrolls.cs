/*
 * Tells Strolls which pets may cross, by GetAllHappyPetID, and how each one moves: Make sends an
 * id to Second when the test has the new pets, else to First.
 */
namespace Peekarium;

/// <summary>How pets cross the halls.</summary>
static class PetStrolls
{
    /// <summary>Beside people.</summary>
    const float PET_Scale = 0.6f;

    public static Strolls Make() => new("Pet", 2, static () => ConfigurationManager.I.GetAllHappyPetID(), static id => ABTest_022.ContainNewPet() ? Second(id) : First(id));

    static Stroll First(int id)
    {
        var pet = ConfigurationManager.I.GetPetDataConfigByPetID(id) ?? new();
        var speed = float.Lerp((float)pet.minSpeed, (float)pet.maxSpeed, Stage.Now.Random.NextSingle());
        // The animation keeps pace with the walk: speed over the mean of both limits, times
        // aniSpeed. With limits of 1 and 3, a speed of 3 plays at 1.5 times aniSpeed.
        return new(pet.animatorKey, speed, speed * 2 / (float)(pet.minSpeed + pet.maxSpeed) * (float)pet.aniSpeed)
        {
            Size = PET_Scale,
            Rest = "lick",
            RestSeconds = (float)pet.actionDur,
            Drift = (float)pet.actionMoveSpeed,
        };
    }

    static Stroll Second(int id)
    {
        var level = ConfigurationManager.I.GetPet2_PetLevelInfo(id);
        return Stroll.AtEase(level?.animation ?? "") with { Size = Pet2Helper.SizeAt(level?.level ?? 1, PET_Scale) };
    }
}
