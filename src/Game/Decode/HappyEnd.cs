namespace Peekarium;

/// <summary>How a riddle ended, or a picture to mend. Its card shows that from then on.</summary>
static class HappyEnd
{
    const int Quality = 88;

    static string FileOf(string group, string assetName) => $"{PathUtilsEx.MapDir}/end_{(group is ResourcesUtils.GroupType_FixGame ? "fix" : "")}{assetName.Head()}";

    /// <summary>The scene's part round a place on the screen, as wide as this, in the shape of a card. It never reaches beyond the ground.</summary>
    public static SKImage Photograph(Node scene, Node ground, Vector2 middle, float width)
    {
        var stage = Stage.Now;
        var card = ColumnCard.Cell;
        var (corner, size) = ground.Rectangle;
        var (low, high) = (ground.LocalToScreen(corner), ground.LocalToScreen(corner + size));
        width = Math.Min(width, Math.Min(high.X - low.X, (high.Y - low.Y) * card.X / card.Y));
        var height = width * card.Y / card.X;
        var half = new Vector2(width, height) / 2;
        middle = Vector2.Clamp(middle, low + half, high - half);
        return stage.Photograph(scene, SKRect.Create(middle.X - width / 2, stage.Screen.Y - middle.Y - height / 2, width, height), (int)card.X, (int)card.Y);
    }

    public static void Keep(string group, string assetName, SKImage picture)
    {
        var (stage, file) = (Stage.Now, FileOf(group, assetName));
        stage.Work(() =>
        {
            using (var data = picture.Encode(SKEncodedImageFormat.Webp, Quality)) stage.Files.Write(file, data.ToArray());
            return true;
        });
    }

    public static bool IsKept(string group, string assetName) => Files.Exists(FileOf(group, assetName));

    /// <summary>None for a level that isn't won, or whose file is damaged.</summary>
    public static Sprite? Of(LevelItemData level)
    {
        if (level is not { m_GroupType: ResourcesUtils.GroupType_Decode or ResourcesUtils.GroupType_FixGame, m_PassLevel: true }) return null;
        if (Files.Read(FileOf(level.m_GroupType, level.m_AssetName)) is not { } file) return null;
        try { return new(level.m_SpriteName, Picture.Decode(file)); }
        catch (InvalidDataException) { return null; }
    }
}
