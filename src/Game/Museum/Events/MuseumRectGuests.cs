namespace Peekarium;

// What stands at the edges while guests are there, and the way to them.
partial class MuseumRect
{
    public ManEventItem manEventItem { get; } = new() { Anchor = new(0, 1), AnchoredPosition = new(100, -360) };
    public AdPermanentEventItem adPermanentEventItem { get; } = new() { Anchor = Vector2.One, AnchoredPosition = new(-104, -346) };
    public AdHoboEventItem adHoboEventItem { get; } = new() { Anchor = Vector2.One, AnchoredPosition = new(-104, -560) };
    public GiftEventItem giftEventItem { get; } = new();

    /// <summary>Scrolls to a floor, and gives it.</summary>
    public FloorItem? GoToFloor(int id)
    {
        MoveToTargetSite(id, null);
        return GetFloorByID(id);
    }
}
