namespace Peekarium.Bench;

/// <summary>A full house of ten halls: opened, scrolled, looked at, saved.</summary>
static class Museum
{
    static ConfigurationManager Saves => ConfigurationManager.I;

    public static void Run()
    {
        using var play = Play.Taught().Collected();
        play.Until("UIMenuWindow").Wait(3).In(Furnish);
        Table.Row("museum, opened", 1, () =>
        {
            play.In(static () => ProfitManager.I.Unload());
            play.In(static () => UIMenuWindow.I!.GotoTargetPanel(MenuPanel.Museum, true, true));
            for (var i = 0; i < 40; i++) Frame(play);
        });
        play.Wait(60);
        Table.Row("museum, with pets", 300, () => Frame(play));
        play.In(static () => Saves.props.petItems.Clear());
        play.Wait(30);
        Table.Row("museum, at rest", 300, () => Frame(play));
        play.In(static () => Saves.webMuseumFloorInfos.infos.ForEach(static floor => MuseumRect.I.SetMuseumAdmin(floor.id, 40000 + floor.id, true)));
        play.Wait(17);
        Table.Row("museum, with supervisors", 300, () => Frame(play));
        play.In(Invite);
        play.Wait(5);
        Table.Row("museum, with guests", 300, () => Frame(play));
        var place = 0f;
        Table.Row("museum, scrolled", 300, () =>
        {
            play.In(() => MuseumRect.I.FindDeep("FreeLayout")!.Y = -(place = (place + 30) % 9000));
            Frame(play);
        });
        Table.Row("museum, saved", 60, () => play.In(static () => ProfitManager.I.RefreshProfitSaveData(true)));
        var before = GC.GetTotalMemory(forceFullCollection: true);
        play.Wait(3600);
        Console.WriteLine($"{"museum, an hour, MB more",-34}{(GC.GetTotalMemory(forceFullCollection: true) - before) / 1e6,9:0.00}");
    }

    static void Frame(Play play)
    {
        play.Frames(1);
        Frames.Draw(play.Stage.Draw);
    }

    /// <summary>A rich guest stands in the coins that she has thrown, a dog waits, a balloon floats.</summary>
    static void Invite()
    {
        Add(120001).state = 1;
        Add(120006);
        Add(MuseumEventManager.GiftID);
        (Saves.museumEventSaveData.curEventID_1, Saves.museumEventSaveData.curEventID_3) = (120001, 120006);
        var guests = MuseumEventManager.I;
        guests.CheckAndUpdateEvent();
        guests.RefreshEventData();
        MuseumRect.I.GoToFloor(guests.CurEvent1FloorID);
        ProfitManager.I.Floor(guests.CurEvent1FloorID)!.EventBrustCoin(default, new(100), times: 3);
    }

    static MuseumEventData Add(int guest) => Saves.museumEventSaveData.eventDataPairs[$"{guest}"] = new() { eventID = guest, active = true, nextTimeCold = 1 };

    static void Furnish()
    {
        // Guests have been explained, and none is about to come.
        Add(120002).active = false;
        Saves.museumEventSaveData.curEventID_1 = 120002;
        foreach (var tutorial in (ReadOnlySpan<int>)[1, 2, 3, 4, 6]) SystemDefine.WriteMuseumTutorial(tutorial);
        Saves.props.unlockMuseum = true;
        foreach (var pet in Saves.MuseumPetDataConfigs)
        {
            Saves.AcquirePet(pet.id);
            PetMoodHelper.SavePetMood(Saves.props.petItems[^1], PetMoodHelper.MaxMood);
        }
        Saves.webGroupInfos.infos.AddRange(Saves.webMuseumThingsGroupConfig.SelectMany(static tab => tab.infos));
        Saves.webMuseumFloorInfos.infos.Clear();
        foreach (var row in Saves.webMuseumConfig)
        {
            var floor = Saves.CreateFloorData(row, first: true);
            Saves.webMuseumFloorInfos.infos.Add(floor);
            foreach (var seat in floor.tableInfos.Concat(floor.frameInfos))
            {
                (seat.unlock, seat.level, seat.stage) = (true, 50, 4);
                if (Saves.webMuseumThingsInfos.infos.Find(thing => !thing.isPlace && thing.type == (seat.id < 200 ? 1 : 0)) is { } thing) Saves.PutThing(thing, seat);
            }
        }
    }
}
