namespace Peekarium;

/// <summary>Who lives in the museum lives on while the player is elsewhere: pets miss him, staff works and rests.</summary>
sealed class Household() : Node("Household"), IStep
{
    const float avatarCheckInterval = 15;

    readonly PetMoodWatch<PetItemModel> pets = new(PetMoodHelper.PickOnePetToFastReduce, PetMoodHelper.MinusPetMood, static pet => pet.index);
    readonly PetMoodWatch<int> pets2 = new(PetMoodHelper.PickOnePet2ToFastReduce, PetMoodHelper.MinusPet2Mood, static id => id);
    float avtarCheckTimer = 12;

    public void Step(float seconds)
    {
        if (GameCenterController.I.startGameOver) StepPets(seconds);
        if (!ABTest_022.ContainNewAvatar() || (avtarCheckTimer += seconds) < avatarCheckInterval) return;
        avtarCheckTimer = 0;
        Avatar2Helper.CheckAllAvatarState();
    }

    void StepPets(float seconds)
    {
        if (ABTest_022.ContainNewPet() && ConfigurationManager.I.GetPet2_UnlockPetNum() >= 1) pets2.Step(seconds);
        else if (ABTest_019.ContainPetFunction() && ConfigurationManager.I.props.petItems.Count > 0) pets.Step(seconds);
    }
}
