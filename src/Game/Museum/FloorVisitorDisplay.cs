namespace Peekarium;

/// <summary>The life of one floor.</summary>
public sealed class FloorVisitorDisplay
{
    Visitor_FloorInfo thisFloorInfo = null!;

    /// <summary>Takes over how the floor is now.</summary>
    public void UpdateVisitorDisplay(Visitor_FloorInfo floorInfo, bool changeEventRate) => thisFloorInfo = floorInfo;

    public void ChangeEventRate() => UpdateVisitorDisplay(thisFloorInfo, changeEventRate: true);
}
