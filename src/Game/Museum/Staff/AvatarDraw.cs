namespace Peekarium;

/// <summary>How supervisors are won: one a day for nothing, more for videos. What was drawn is the player's at once, whatever becomes of the window that shows it.</summary>
static class AvatarDraw
{
    const int FirstPool = 70001, ADGET_LIMIT = 5, Day = 24 * 3600;

    static ConfigurationManager Saves => ConfigurationManager.I;
    static MuseumAvatarSaveData Staff => Saves.museumAvatarSaveData;

    // A pool is left for the next when the player has drawn so often, or has opened so many floors. A chain that comes back to itself ends there.
    static AvatarPool? Pool
    {
        get
        {
            var floors = Saves.webMuseumFloorInfos.infos.Count(static floor => floor.unlock);
            var (id, seen) = (FirstPool, new HashSet<int> { FirstPool });
            while (Limit(id) is { } limit && (Staff.allGetCount >= limit.operate || floors >= limit.floor) && Limit(limit.tarID) is not null && seen.Add(limit.tarID)) id = limit.tarID;
            return Saves.museumAvatarPoolConfigs.Find(pool => pool.ID == id);

            static AvatarPoolLimit? Limit(int id) => Saves.museumAvatarPoolLimitConfigs.Find(limit => limit.ID == id);
        }
    }

    /// <summary>Nobody is asked to watch a video for nobody.</summary>
    public static bool CanDraw => Pool is { avatar_Ids: [_, ..] };

    /// <summary>Somebody by chance; -1 where nobody can be drawn.</summary>
    public static int Extract()
    {
        var id = MuseumCommon.GetRandomByWeight(Pool?.avatar_Ids, Pool?.weights);
        if (AvatarResources.I.AvatarPairs.ContainsKey(id)) return id;
        Stage.Now.Log(LogKind.Error, "Extract Avatar ERROR");
        return -1;
    }

    /// <summary>The seconds until the next draw that costs nothing.</summary>
    public static long FreeIn => Staff.freeGetDT is "" ? 0 : TimeUtility.Left((Staff.GetLastFreeGetDT() - TimeUtility.Now).TotalSeconds + Day, Day);

    /// <summary>Tells whether somebody can be drawn for nothing now.</summary>
    public static void TellFree() => Avatar2StateChangeEvent.Trigger(Avatar2Helper.HasCanHireNormalAvatar, FreeIn == 0 && CanDraw);

    /// <summary>How many draws for a video are left today.</summary>
    public static int VideosLeft
    {
        get
        {
            var today = TimeUtility.Now.Date;
            if (Staff.adRefreshDT is "" || today != Staff.GetAdRefreshDT())
            {
                if (Staff.adRefreshDT is not "") Staff.AdFreshDays++;
                Staff.adGetCount = 0;
                Staff.SetAdRefreshDT();
            }
            return Math.Max(ADGET_LIMIT - Staff.adGetCount, 0);
        }
    }

    /// <summary>He joins the staff or learns something; who can't learn any more brings coins.</summary>
    public static AvatarEnlistContextData Take(int id, bool free)
    {
        var (level, levels) = (AvatarResources.GetLevel(id) + 1, AvatarResources.GetLevels(id).Count);
        var levelUp = levels == 0 || level < levels;
        BigNum? coins = levelUp ? null : Pay(id);
        Staff.allGetCount++;
        if (free) Staff.SetFreeDT();
        else Staff.adGetCount++;
        if (levelUp) Staff.avatarPairs[$"{id}"] = level;
        Saves.WriteMuseumAvatarData();
        // What he has learned counts in his hall at once.
        if (levelUp && Saves.webMuseumFloorInfos.infos.Find(floor => floor.admin_ID == id) is { } hall)
        {
            MuseumRect.I.GetFloorByID(hall.id)?.SetPeopleLines();
            MuseumRect.I.SetMuseumProductAll();
        }
        Report(id, free, level == 1);
        TellFree();
        return new(AvatarResources.I.AvatarPairs[id], level, coins);
    }

    static BigNum Pay(int id)
    {
        var coins = ProfitManager.I.AllFloorsProfitWithTime(Saves.museumAvatarDataConfigs.Find(row => row.id == id)!.overflow);
        ProfitManager.I.AddCoin(coins, AdjustHelper.Prop_DepthReport_Key_14, id);
        return coins;
    }

    static void Report(int id, bool free, bool firstTime)
    {
        AdjustHelper.SendGalleryControlEvent(new() { control = 1, control_type = 1, control_sub = id, cost_type = free ? 0 : 2 });
        if (firstTime && !free) AdjustHelper.SendMuseumDepthReport(AdjustHelper.MUM_MANAGER, null, $"{id}", null, 0, 0, null, null);
        ZQReportHelper.MuseumReport(ZQReportHelper.MUM_MANAGER, $"{id}", free ? "free" : "ad");
    }
}
