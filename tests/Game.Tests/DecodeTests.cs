namespace Peekarium.Tests;

/// <summary>Decode levels in their real window, from the context that a level's card gives.</summary>
public sealed class DecodeTests
{
    static LevelContextData Context(Play game, string head) => game.In(() =>
    {
        var row = ConfigurationManager.I.GetWebAssetConfig_Decode(head)!;
        return new LevelContextData(ConfigurationManager.I.GetWebAssetConfig_DecodeChapter(head), row.levelID, row.assetName, false, null, 0);
    });

    static void Open(Play game, string head)
    {
        game.Open(WindowID_SeventhMode, Context(game, head));
        game.Until(() => Window(game) is { IsInGame: true }, 10, "the level did not begin");
    }

    static UISeventhModeWindow? Window(Play game) => game.In(() => UICenterMasterManager.I.GetGameWindowScript<UISeventhModeWindow>(WindowID_SeventhMode));
    static DecodeLevelInfo Progress(Play game, string head) => game.In(() => ConfigurationManager.I.GetWebLevelInfo_DecodeForName(head)!);
    static string Solution(string head) => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "levels/decode", head, "solve.txt"));

    [Theory]
    [InlineData("01"), InlineData("60"), InlineData("03"), InlineData("04"), InlineData("05"), InlineData("06")]
    [InlineData("07"), InlineData("10"), InlineData("13"), InlineData("16"), InlineData("17"), InlineData("19")]
    public void A_level_is_played_to_three_stars(string head)
    {
        using var game = Play.Fresh();
        Open(game, head);
        Shot(game, $"{head}-start");
        game.Solve(Solution(head));
        Shot(game, $"{head}-end");
        game.Until("UIGameSuccessBWindow", 4);
        Assert.Equal((3, true), (Progress(game, head).starCount, Progress(game, head).passLevel));
    }

    static void Shot(Play game, string name)
    {
        if (Environment.GetEnvironmentVariable("SHOTS") is { } folder) game.Shot($"{folder}/{name}.png");
    }
}
