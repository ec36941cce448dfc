namespace Peekarium;

public static class MuseumResources
{
    /// <summary>The picture of a curio or a painting.</summary>
    public static Sprite? GetThingOrPaint(MuseumThingsInfo thing) =>
        thing.IsCurio ? Resources.Sprite($"MuseumArts/qiwu/{thing.name}") : Resources.Sprite($"MuseumArts/paintings/{thing.name}");

    /// <summary>What it stands in or hangs on, on a card.</summary>
    public static Sprite? GetNiche(MuseumThingsInfo thing) => Resources.Sprite($"Museum/art_article_bg_{(thing.IsCurio ? thing.page : 0)}");
    /// <summary>How a seat looks at a stage; frames have other pictures in the panels.</summary>
    public static Sprite? GetSeat(bool table, int stage) => table ? Resources.Sprite($"Museum/tablelevel_{stage}") : Resources.Sprite($"Museum/framelevel_{stage}");
    /// <summary>A frame is as much wider than high as paintings are.</summary>
    public static Vector2 SeatSize(bool table, float width) => new(width, table ? width : width / 1.2f);
    public static Sprite? GetSeatInPanel(bool table, int stage) => table ? Resources.Sprite($"Museum/tablelevel_{stage}") : Resources.Sprite($"Museum/photo_frame_{stage}");
}
