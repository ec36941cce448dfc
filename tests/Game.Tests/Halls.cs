namespace Peekarium.Tests;

/// <summary>The museum of somebody who has been there for a while.</summary>
static class Halls
{
    static ConfigurationManager Saves => ConfigurationManager.I;

    /// <summary>So many floors are open and full, and all sets have been told of.</summary>
    public static void Furnish(int floors)
    {
        Saves.webGroupInfos.infos.AddRange(Saves.webMuseumThingsGroupConfig.SelectMany(static tab => tab.infos));
        for (var id = 1; id <= floors; id++)
        {
            if (Saves.GetWebMuseumFloorInfosForID(id) is not { } floor) Saves.webMuseumFloorInfos.infos.Add(floor = Saves.CreateFloorData(Saves.GetWebMuseumConfig(id)!, first: false));
            floor.unlock = true;
            foreach (var seat in floor.tableInfos.Concat(floor.frameInfos).Where(static seat => !seat.isPlace))
            {
                var thing = Saves.webMuseumThingsInfos.infos.Find(thing => !thing.isPlace && thing.type == (seat.id < 200 ? 1 : 0))!;
                seat.unlock = thing.unlock = true;
                Saves.PutThing(thing, seat);
            }
        }
    }

    /// <summary>Guests have been explained, and none is about to come.</summary>
    public static void KeepGuestsAway()
    {
        Saves.museumEventSaveData.curEventID_1 = 120002;
        Saves.museumEventSaveData.eventDataPairs["120002"] = new() { eventID = 120002, nextTimeCold = 1 };
    }

    /// <summary>Goes there from the menu.</summary>
    public static Play Visit(this Play game)
    {
        game.In(static () => Saves.props.unlockMuseum = true);
        game.Until("UIMenuWindow").Wait(2).Tap("BottomContainer/museum").Until("FloorItem_1").Wait(2);
        return game.Shown("m_OriginGetBtn") ? game.Tap("m_OriginGetBtn").Wait(2) : game;
    }
}
