namespace Peekarium;

/// <summary>Something that can lie on the endless mode's strip.</summary>
public sealed record SpawnItemInfo(string itemname, int[] tags, bool needRefresh, Sprite sprite);

/// <summary>Something on the strip, upright or turned by a quarter.</summary>
/// <param name="position">The upper left corner of the room that it takes, y down from the strip's. Of what replaces another it is the middle, y up.</param>
public sealed record SpawnItemData(Vector2 position, Sprite sprite, bool rotation);
