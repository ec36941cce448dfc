namespace Peekarium.Tests;

/// <summary>Hidden things, wide scenes and pairs of pictures, with the finger from the card to the last star.</summary>
public sealed class SearchTests : IDisposable
{
    readonly Play game = Play.Taught();

    public SearchTests()
    {
        game.Until("DecodeItem_1").Wait(2).In(static () =>
        {
            foreach (var tutorial in (ReadOnlySpan<int>)[1, 3, 4]) SystemDefine.WriteTutorial(tutorial);
        });
    }

    public void Dispose() => game.Dispose();

    LevelGameWindow Window => game.In(static () => (LevelGameWindow)GameCenterController.I.InGameWindow!);

    LevelGameWindow Enter(string card)
    {
        game.Tap(card).Until(() => GameCenterController.I.InGameWindow is { IsInGame: true });
        return Window;
    }

    SpriteClip? Next => (SpriteClip?)game.In(() => Window.FindOneItem());

    // What lies beyond the frame is pulled into it first.
    void Find(SpriteClip clip)
    {
        for (var tries = 0; tries < 6 && game.Middle(clip) is { X: < 20 or > 1060 } at; tries++) game.Drag(540, 1000, at.X < 540 ? 1040 : 40, 1000, rest: 0.3).Wait(0.3);
        game.Tap(clip).Wait(0.2);
        Assert.True(clip.completed, $"{Window.m_LevelData!.assetName}: a tap doesn't find '{clip.targetSpriteName}'.");
    }

    void FindAll()
    {
        while (Next is { } clip) Find(clip);
        game.Until("UIGameSuccessBWindow").UntilGone("maskImg").Wait(0.5);
    }

    void PlayOn(IEnumerable<NormalLevelConfig> levels, Func<ConfigurationManager, string, NormalLevelInfo?> progress)
    {
        foreach (var row in levels)
        {
            game.Until(() => GameCenterController.I.InGameWindow is { IsInGame: true } now && now.m_LevelData!.assetName == row.assetName, otherwise: $"{row.assetName} did not open");
            FindAll();
            var info = game.In(() => progress(ConfigurationManager.I, row.assetName))!;
            Assert.Equal((3, true, Window.maxClipCount), (info.starCount, info.passLevel, info.foundClips.Distinct().Count()));
            game.Tap("frame/next").Wait(1);
        }
    }

    [Fact]
    public void Every_hidden_thing_is_found()
    {
        foreach (var chapter in game.In(static () => ConfigurationManager.I.findHideConfig))
        {
            game.In(() => ConfigurationManager.I.UnlockLevel_FindHide(chapter.levels[0].assetName));
            if (chapter.free || chapter.adUnlock) game.In(() => chapter.levels.ForEach(level => ConfigurationManager.I.UnlockLevel_FindHide(level.assetName)));
            game.Open(WindowID_Chapter, new ChapterContextData(chapter.chapterID)).Wait(1);
            Enter("FindHideItem_1");
            PlayOn(chapter.levels, static (tables, name) => tables.GetWebLevelInfo_FindHideForName(name));
            game.Until("UIChapterWindow").In(static () => GameCenterController.I.ReturnToMenuWindow());
        }
    }

    [Fact]
    public void Every_wide_scene_is_searched_to_its_end()
    {
        game.In(static () => UIMenuWindow.I!.UnlockAllADLevel());
        game.In(static () => ConfigurationManager.I.UnlockLevel_FindObj("4_fair"));
        game.Tap("BottomContainer/findmode").Wait(1).Tap("m_FindObjBtn").Wait(1);
        Enter("FindObjItem_1");
        PlayOn(game.In(static () => ConfigurationManager.I.findObjConfig), static (tables, name) => tables.GetWebLevelInfo_FindObjForName(name));
        game.Until("UIMenuWindow");
    }

    [Fact]
    public void Every_difference_is_found()
    {
        game.Tap("BottomContainer/findmode").Wait(1).Tap("m_DifferentBtn").Wait(1);
        Enter("DifferentItem_1");
        PlayOn(game.In(static () => ConfigurationManager.I.differentConfig), static (tables, name) => tables.GetWebLevelInfo_DifferentForName(name));
        game.Until("UIMenuWindow");
    }
}
