namespace Peekarium;

/// <summary>Pets grow sad with time, and one of them faster while the game runs.</summary>
/// <param name="pick">Takes the pet before, gives the next one or none.</param>
sealed class PetMoodWatch<T>(Func<T?, T?> pick, Action<T, int> lower, Func<T, int> number)
{
    const float CheckInterval = 60;

    T? pet;
    int[] onlineReduce = [0, 0];
    float check = 58, sinceDrop, sincePick, pickInterval;

    public void Step(float seconds)
    {
        CheckNaturalDrop(seconds);
        if (pickInterval <= 0) Begin();
        if (!EqualityComparer<T>.Default.Equals(pet, default)) DropOnline(pet!, seconds);

        sincePick += seconds;
        if (sincePick <= pickInterval) return;
        Debuger.Log("Kelbo:随机获取一只在线减少心情的宠物");
        sincePick = 0;
        pet = pick(pet);
    }

    void CheckNaturalDrop(float seconds)
    {
        check += seconds;
        if (check <= CheckInterval) return;
        check = 0;
        Debuger.Log("Kelbo:GameCenterController:Update:检查宠物心情是否自然减少");
        var hours = (int)(TimeUtility.Now - PetMoodHelper.GetLastReduceMoodTime()).TotalHours;
        if (hours >= 2) PetMoodHelper.NaturalReduceMood(hours);
        PetMoodHelper.HaveEmptyMoodPet();
    }

    // Both clocks begin at their end: the first drop and the second pick come at once.
    void Begin()
    {
        Debuger.Log("Kelbo:获取初始宠物心情数据及配置文件");
        pet = pick(default);
        if (ConfigurationManager.I.GetPetMoodConfig() is not { } config) return;
        pickInterval = config.onlineCD;
        onlineReduce = config.onlineReduce;
        sincePick += pickInterval;
        sinceDrop += onlineReduce[0];
    }

    void DropOnline(T pet, float seconds)
    {
        sinceDrop += seconds;
        if (sinceDrop <= onlineReduce[0]) return;
        sinceDrop = 0;
        Debuger.Log("Kelbo:减少目标宠物心情");
        lower(pet, onlineReduce[1]);
        ReducePetMoodEvent.Trigger(number(pet));
    }
}
