namespace Peekarium;

/// <summary>Somebody of the staff has begun or ended work; or it is known whether a helper waits to be hired.</summary>
public readonly record struct Avatar2StateChangeEvent(string EventType, bool have)
{
    public static void Trigger(string eventType, bool have) => Stage.Now.Publish(new Avatar2StateChangeEvent(eventType, have));
}

/// <summary>Staff that is hired for some hours, then rests. Who was hired often enough stays for good.</summary>
public static class Avatar2Helper
{
    public const string AvatarStateChangedEvent = "AvatarStateChangedEvent", HasCanHireNormalAvatar = "HasCanHireNormalAvatar";
    public const int Idle = 0, Working = 1, Resting = 2, ForGood = 3;

    const string Avatar2StateSaveKey = "Avatar2StateSaveKey_", Avatar2StateTimeSaveKey = "Avatar2StateTimeSaveKey_", AvatarADCountSaveKey = "AvatarADCountSaveKey_";

    static List<Avatar2Config> All => ConfigurationManager.I.avatar2Configs;

    public static int GetAvatarState(int id) => Store.GetInt($"{Avatar2StateSaveKey}{id}");

    static void SetAvatarState(int id, int state)
    {
        Store.SetInt($"{Avatar2StateSaveKey}{id}", state);
        if (state != Idle) PersistentDate.SaveDatetime($"{Avatar2StateTimeSaveKey}{id}");
    }

    static DateTime Since(int id) => PersistentDate.LoadDatetime($"{Avatar2StateTimeSaveKey}{id}");

    /// <summary>The seconds until work or rest is over.</summary>
    public static double GetLastSeconds(Avatar2Config staff)
    {
        var lasts = GetAvatarState(staff.id) switch { Working => staff.workTime, Resting => staff.restTime, _ => 0 };
        return lasts == 0 ? 0 : Math.Max((Since(staff.id).AddSeconds(lasts) - TimeUtility.Now).TotalSeconds, 0);
    }

    /// <summary>How often somebody was hired.</summary>
    public static int GetAvatarADCount(int id) => Store.GetInt($"{AvatarADCountSaveKey}{id}");

    public static IEnumerable<Avatar2Config> GetWorkingAvatarConfigList() => All.Where(static staff => GetAvatarState(staff.id) is Working or ForGood);
    public static int[] GetWorkingAvatarIDList() => [.. GetWorkingAvatarConfigList().Select(static staff => staff.id)];
    public static bool IsAllAvatarUnlocked() => All.TrueForAll(static staff => GetAvatarState(staff.id) == ForGood);
    public static bool CheckAvatar2Unlock() => ConfigurationManager.I.GetMaxUnlockFloorID() > 1;

    /// <summary>Ends work and rest whose time is over.</summary>
    public static void CheckAllAvatarState()
    {
        if (All.Count(CheckAvatarState) == 0) return;
        TellChange();
        CheckHaveCanHireNormalAvatar();
    }

    // Who worked while the game was shut has had his rest since, if there was time for it.
    static bool CheckAvatarState(Avatar2Config staff)
    {
        var state = GetAvatarState(staff.id);
        if (state is not (Working or Resting)) return false;
        var passed = TimeUtility.Now - Since(staff.id);
        if (passed.TotalSeconds < (state == Working ? staff.workTime : staff.restTime)) return false;
        SetAvatarState(staff.id, state == Working && passed.TotalSeconds < staff.workTime + staff.restTime ? Resting : Idle);
        return true;
    }

    static void TellChange()
    {
        AvatarResources.I.UpdateAvatar2SkillValue();
        Avatar2StateChangeEvent.Trigger(AvatarStateChangedEvent, false);
    }

    /// <summary>Tells whether a helper, who costs nothing, can be hired now.</summary>
    public static void CheckHaveCanHireNormalAvatar() => Avatar2StateChangeEvent.Trigger(HasCanHireNormalAvatar,
        All.Exists(static staff => AvatarResources.I.AvatarPairs.GetValueOrDefault(staff.id) is { quality: (int)MuseumCommon.MuseumAvatarQuality.normal } && GetAvatarState(staff.id) == Idle));

    public static void Hire(Avatar2Config staff)
    {
        var count = GetAvatarADCount(staff.id) + 1;
        Store.SetInt($"{AvatarADCountSaveKey}{staff.id}", count);
        SetAvatarState(staff.id, count < staff.adMax ? Working : ForGood);
        TellChange();
        CheckHaveCanHireNormalAvatar();
        if (MuseumTaskHelper.CompleteNewTask(MuseumTaskHelper.TASK_AVATAR_RECRUIT)) MuseumTaskHelper.CheckMuseumTask();
    }

    /// <summary>How somebody at work walks through the halls.</summary>
    internal static Stroll Stroll(int id) => Peekarium.Stroll.AtEase(AvatarResources.I.AvatarPairs[id].animatorKey);
}
