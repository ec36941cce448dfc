namespace Peekarium;

/// <summary>How a riddle ended. Its card shows that from then on.</summary>
static class HappyEnd
{
    const int Quality = 88;

    static string FileOf(string assetName) => $"{PathUtilsEx.MapDir}/end_{assetName.Head()}";

    /// <summary>Keeps the scene's part round a place on the screen, as wide as this, in the shape of a card.</summary>
    public static void Keep(string assetName, Node scene, Vector2 middle, float width)
    {
        var (stage, file) = (Stage.Now, FileOf(assetName));
        var card = ColumnCard.Cell;
        var height = width * card.Y / card.X;
        var picture = stage.Photograph(scene, SKRect.Create(middle.X - width / 2, stage.Screen.Y - middle.Y - height / 2, width, height), (int)card.X, (int)card.Y);
        stage.Work(() =>
        {
            using (picture)
            using (var data = picture.Encode(SKEncodedImageFormat.Webp, Quality)) stage.Files.Write(file, data.ToArray());
            return true;
        });
    }

    /// <summary>None for a riddle that isn't won, or whose file is damaged.</summary>
    public static Sprite? Of(LevelItemData level)
    {
        if (level is not { m_GroupType: ResourcesUtils.GroupType_Decode, m_PassLevel: true } || Files.Read(FileOf(level.m_AssetName)) is not { } file) return null;
        try { return new(level.m_SpriteName, Picture.Decode(file)); }
        catch (InvalidDataException) { return null; }
    }
}
