namespace Peekarium;

// What stands at the edges while guests are there, and the way to them.
partial class MuseumRect
{
    public ManEventItem manEventItem { get; } = new() { Anchor = new(0, 0.61f), X = 100 };
    public AdPermanentEventItem adPermanentEventItem { get; } = new() { Anchor = new(1, 0.5f), AnchoredPosition = new(-240, -16) };
    public AdHoboEventItem adHoboEventItem { get; } = new() { Anchor = new(1, 0.6f), X = -104 };
    public GiftEventItem giftEventItem { get; } = new();

    /// <summary>Scrolls to a floor, and gives it.</summary>
    public FloorItem? GoToFloor(int id)
    {
        MoveToTargetSite(id, null);
        return GetFloorByID(id);
    }
}
