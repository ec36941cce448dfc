namespace Peekarium;

// The guest of an event who is on the floor.
partial class FloorVisitorDisplay
{
    const int GuestLine = 4, ThiefLine = 5;

    EventAvatarDisplay? eventAvatarDisplay;

    /// <summary>Tables that thieves, staff and pets can stop at.</summary>
    internal IEnumerable<int> OpenTables =>
        from seat in thisFloorInfo.artPlatsUnlock where seat.seat == 1 && ConfigurationManager.I.GetSeat(Id, seat.id) is { unlock: true } select seat.id;

    internal void EventShow(EventAvatarDisplay guest, Action endCall)
    {
        eventAvatarDisplay = guest;
        guest.SetTarget(this, lines[guest is ThiefDisplay ? ThiefLine : GuestLine], Hall.Width / 2 + Beyond, () =>
        {
            eventAvatarDisplay = null;
            endCall();
        });
    }
}

// Which floor he comes to.
partial class ProfitManager
{
    int lastFloor;

    /// <summary>Sends him onto any floor but the last one, and says which. Null where there is nothing for him.</summary>
    internal int? EventAvatarShow(EventAvatarDisplay guest, Action endCall)
    {
        FloorVisitorDisplay[] floors = [.. allFloorProfits.Values.Where(guest.Likes)];
        if (floors.Length > 1) floors = [.. floors.Where(floor => floor.Id != lastFloor)];
        if (floors is []) return null;
        var floor = floors[Stage.Now.Random.Next(floors.Length)];
        lastFloor = floor.Id;
        floor.EventShow(guest, endCall);
        return floor.Id;
    }
}
