/*
 * Runs a level in which hidden things are sought in one picture, on top of what SearchWindow
 * provides. Load fetches the sprites and their table, BuildLevel receives the verdict of
 * LevelSprites.Show, and LoadImage then lays goals and ornaments over the picture. The window also
 * unlocks a next picture that is ready, names the milestones and decides how many items a present
 * holds. The lookups in LevelSprites serve the other find modes as well.
 */
namespace Peekarium;

/// <summary>Hidden things: one picture, as wide as the screen.</summary>
public sealed class FindHideGameWindow() : SearchWindow("root")
{
    const float LongPlay = 60;

    int itemNum = 1;
    /// <summary>
    /// True once this level has fetched its number from ABTest_006, so that it is fetched only
    /// once; Initialize resets it.
    /// </summary>
    bool isGetItemNumABTest6;

    protected override GameMode Mode => GameMode.FindHide;
    public override string AdjustLevelContext => $"findhide-{m_LevelData?.chapterID ?? 0}-{m_LevelData?.levelID ?? 0}";
    protected override (int, int) Tutorial => (TutorialFlag.Searching, Lesson.Hidden);
    protected override int HoldbackAfter => 1;
    protected override int PassTask => TaskTarget.PassHidden;
    protected override int ThreeStarTask => TaskTarget.MasterHidden;
    protected override int OfferType => 2;
    protected override void ReturnToLevels() => GameCenterController.I.ReturnToChapterWindow();

    // A free picture that is ready needs no detour to its card.
    protected override void RealEnterNextLevel()
    {
        // No next row, or a picture in another state, goes straight to the base class. Otherwise
        // the picture has to be unlocked and acquired before the base class moves on to it.
        if (NextRow(m_LevelData!) is { assetName: var next } && AcquirePicHelper.GetFindHideAcquireState(next) is AcquireState.TimeComplete)
        {
            FindHideItem.Unlock(new() { m_AssetName = next, m_GroupType = ResourcesUtils.GroupType_FindHide });
            AcquirePicHelper.AcquireFindHideLevel(next);
        }
        base.RealEnterNextLevel();
    }

    /// <summary>
    /// Level 5 of chapter 3 reads "14-5-60" if the maximum is 60; in chapter 1 it would begin with
    /// 11.
    /// </summary>
    protected override string LevelText => $"{(m_LevelData!.chapterID == 1 ? 11 : 14)}-{m_LevelData.levelID}-{ConfigurationManager.I.GetMaxLevel_FindHide(onlyUnlock: false)}";

    protected override (string?, string?) Milestones
    {
        get
        {
            var (chapter, level) = (m_LevelData!.chapterID, m_LevelData.levelID);
            // True only for the last level of the last chapter; an empty table gives false. Below,
            // the numbered levels of chapter 3 go first, so a final level 3-10 is still reported
            // as Adjust_FindHide_10.
            var last = ConfigurationManager.I.findHideConfig.LastOrDefault() is { } final && final.chapterID == chapter && final.levels.LastOrDefault()?.levelID == level;
            return (
                (chapter, level) switch
                {
                    (3, 1) => SystemDefine.Adjust_FindHide_1,
                    (3, 5) => SystemDefine.Adjust_FindHide_5,
                    (3, 10) => SystemDefine.Adjust_FindHide_10,
                    _ => last ? SystemDefine.Adjust_FindHide_Final : null,
                },
                level switch
                {
                    1 => SystemDefine.adjust_findHide1,
                    5 => SystemDefine.adjust_findHide5,
                    10 => SystemDefine.adjust_findHide10,
                    11 => SystemDefine.adjust_findHidelast,
                    _ => null,
                });
        }
    }

    protected override string? MilestoneEvent => (m_LevelData!.chapterID, m_LevelData.levelID) switch
    {
        (3, 1) => FirebaseTapper.FindHide_1,
        (3, 5) => FirebaseTapper.FindHide_5,
        (3, 10) => FirebaseTapper.FindHide_10,
        _ => null,
    };

    // One more item in the present of a player who stays.
    protected override int ItemNum
    {
        get
        {
            if (ABTest_006.GetItemBtnShowType() != 2) return itemNum;
            // Reading the property changes state: at a duration of 59 the old number stays, and
            // the first read from 60 on fetches the new one and keeps it.
            if (!isGetItemNumABTest6 && duration >= LongPlay) (itemNum, isGetItemNumABTest6) = (ABTest_006.GetItemNum(), true);
            // With no unclicked items left the number falls back to 1, and as the flag stays set,
            // it is not fetched again in this level.
            if (isGetItemNumABTest6 && ABTest_006.GetUnClickedCount() == 0) itemNum = 1;
            return itemNum;
        }
    }

    protected override void Initialize()
    {
        base.Initialize();
        isGetItemNumABTest6 = false;
    }

    protected override void Load(LevelContextData level)
    {
        var tables = ConfigurationManager.I;
        GameCenterController.I.lastChapterID = level.chapterID;
        // Compares the heads of the asset names with the first level of the third chapter in the
        // table. With fewer than three chapters there is nothing to match, and the result is
        // false.
        isFirstLevel = !ABTest_007.FromDecodeStart && tables.findHideConfig.ElementAtOrDefault(2)?.levels.FirstOrDefault()?.assetName.Head() == level.assetName.Head();
        StartLoading(TextureManager.I.GetLevelAsset(level.assetName, Mode.Group, (sprites, config) =>
            BuildLevel(sprites.Show(config), () => LoadImage(sprites!, config!)))!, 1, Enter);
    }

    void LoadImage(Sprite?[] sprites, LevelTextureConfig config)
    {
        var picture = new Vector2(config.width, config.height);
        ShowPicture(sprites.MainTexture(), picture);
        // Ornaments have a number, too; the whole puzzle has none.
        config.part.Remove(config.part.Find(static part => part.name == "puzzle")!);
        // Goals are counted apart from ids. Of three parts whose second is an ornament, the ids
        // are 1, 2 and 3, but the goals are 1 and 2.
        var goals = 0;
        foreach (var (i, part) in config.part.Index())
        {
            // The table measures dy downwards while the scene's y points up, so a part at 100, 40
            // is placed at 100, -40.
            var (sprite, site) = (sprites.Named(part.name), new Vector2(part.dx, -part.dy));
            if (part.name.Contains("2-"))
            {
                root.mainImage.Add(new OrnamentClip()).SetData(i + 1, sprite, site, picture, Vector2.One);
                continue;
            }
            var clip = root.mainImage.Add(new SpriteClip());
            clip.SetData(i + 1, ++goals, sprite, site, picture, Vector2.One, alphaMode: false);
            // A bundle without the "-d" sprite yields null here, and the goal is added all the
            // same.
            AddGoal(clip, sprites.Named($"{part.name}-d"));
        }
        ShowGoals();
    }
}

/// <summary>What a level's bundle has unpacked.</summary>
public static class LevelSprites
{
    /// <summary>
    /// The first match wins; empty places in the array are passed over, and no match gives null.
    /// </summary>
    public static Sprite? Named(this IEnumerable<Sprite?> sprites, string name) => sprites.FirstOrDefault(sprite => sprite?.Name == name);
    /// <summary>There is a picture, and how large it is.</summary>
    public static bool Show(this Sprite?[]? sprites, LevelTextureConfig? config) => sprites?.MainTexture() is not null && config is { width: > 0, height: > 0 };
    public static Sprite? MainTexture(this IEnumerable<Sprite?> sprites) => sprites.FirstOrDefault(static sprite => sprite?.Name.Contains("maintexture") == true);
}
