namespace Peekarium;

/// <summary>Who and what comes to the museum, for how long, and what it brings. The save holds all that goes on; one of a kind at a time.</summary>
public sealed partial class MuseumEventManager
{
    public const int tutEvent1ID = 120002, tutEvent3ID = 120005, PermanentID = 120004, StarBuffID = 120008, GiftID = 120007;

    readonly List<(MuseumEventConfig Row, MuseumEventData Data)> curEvents = [];
    bool firstIn = true;

    public static MuseumEventManager I => Stage.Now.One<MuseumEventManager>();

    static ConfigurationManager Saves => ConfigurationManager.I;
    static MuseumEventSaveData Save => Saves.museumEventSaveData;
    static ProfitManager Till => ProfitManager.I;
    static MuseumRect Museum => MuseumRect.I;
    static Random Random => Stage.Now.Random;

    /// <summary>From the first look at the museum on.</summary>
    public bool CanUpdate { get; private set; }

    internal static MuseumEventConfig? Row(int id) => Saves.museumEventConfig.Find(row => row.id == id);
    static MuseumEventData? Record(int id) => Save.eventDataPairs.GetValueOrDefault($"{id}");
    static void Write() => Saves.WriteMuseumEventSaveData();

    /// <summary>Who will come first is settled before the museum is seen.</summary>
    public void Init()
    {
        if (Save.eventDataPairs.Count > 0) return;
        Begin();
        Write();
    }

    /// <summary>The museum is shown: what the save says goes on.</summary>
    public void CheckAndUpdateEvent()
    {
        Init();
        curEvents.Clear();
        Museum.manEventItem.Hide();
        Museum.adHoboEventItem.Hide();
        Museum.adPermanentEventItem.HideTime();
        Museum.giftEventItem.HideGift();
        // Nothing has begun yet in time to come.
        foreach (var data in Save.eventDataPairs.Values) TimeUtility.Left((data.GetLastDT() - TimeUtility.Now).TotalSeconds, 0, _ => data.SetLastDT());
        foreach (var row in Saves.museumEventConfig)
        {
            if (Record(row.id) is not { } data) continue;
            if (row.trigger_type is MuseumTriggerType.avatar && !GoesOn(row, data)) continue;
            curEvents.Add((row, data));
        }
        if (Record(GiftID) is { active: true } gift && Row(GiftID) is { } balloon) ShowGift(balloon, gift);
        Write();
        (firstIn, CanUpdate) = (false, true);
    }

    // The first guest is famous, and waits until he is explained. A hobo may come as soon as a seat rises.
    static void Begin()
    {
        (Save.eventTutorial, Save.thiefTut, Save.richTut) = (true, true, true);
        if (Row(tutEvent1ID) is { } star)
        {
            Visit(star).isTutorial = true;
            Save.curEventID_1 = star.id;
        }
        Save.curEventID_3 = tutEvent3ID;
        if (Row(tutEvent3ID) is not { } hobo) return;
        Begin(hobo, new() { nextPoolId = hobo.trigger_value[3] });
    }

    // From now on the save knows of it.
    static MuseumEventData Begin(MuseumEventConfig row, MuseumEventData data)
    {
        data.eventID = row.id;
        data.SetLastDT();
        return Save.eventDataPairs[$"{row.id}"] = data;
    }

    /// <summary>A frame of all that goes on.</summary>
    public void RefreshEventData()
    {
        if (!CanUpdate) return;
        if (Save.eventTutorial && HasTwoTables && !StaffFirst) MuseumEventStartTutorial();
        // What comes meanwhile is added behind, and has its first frame in the next.
        for (var i = curEvents.Count - 1; i >= 0; i--)
        {
            var (row, data) = curEvents[i];
            var stays = row.trigger_type switch
            {
                MuseumTriggerType.avatar => StepVisit(row, data),
                MuseumTriggerType.live => StepPermanent(row, data),
                MuseumTriggerType.lvup => StepHobo(row, data),
                MuseumTriggerType.unlock => StepGift(data),
                _ => StepStarBuff(row, data),
            };
            if (!stays) curEvents.RemoveAt(i);
        }
    }

    /// <summary>How long it is until so many seconds after the record was last changed.</summary>
    internal static TimeSpan Left(MuseumEventData data, int seconds) => data.GetLastDT().AddSeconds(seconds) - TimeUtility.Now;

    /// <summary>By how much events raise all income. They add up.</summary>
    public double GetEventRate() => (Save.EventRate2 + Save.EventRate5) / 100 + 1;

    static void ChangeEventRate()
    {
        Museum.ChangeAllFloorSpeed();
        Till.ChangeAllFloorEventRate();
    }

    // The next guest takes his time from now.
    static void ReSetLastEvent1DT()
    {
        Record(Save.curEventID_1)?.SetLastDT();
        Write();
    }
}
