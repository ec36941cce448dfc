namespace Peekarium.Tests;

/// <summary>The designed levels, played by their solving scripts.</summary>
public sealed class LevelTests
{
    [Theory]
    [InlineData("01"), InlineData("60"), InlineData("03"), InlineData("04"), InlineData("05"), InlineData("07")]
    [InlineData("10"), InlineData("16"), InlineData("17"), InlineData("19")]
    public void Every_goal_of_a_level_is_found_by_its_script(string name)
    {
        using var game = new Play();
        var bundle = Bundle.Read(File.ReadAllBytes(Directory.GetFiles(Path.Combine(game.Stage.Resources.Folder, "DefaultRes/AssetBundles/Decode"), $"decodelevel_{name}_*").Single()));
        var level = LevelFile.Parse(bundle.Text("config")!);
        var scene = game.In(() => game.Stage.Spawn(new BareScene(bundle)));
        game.In(() => scene.Build(level));
        game.Solve(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "levels/decode", name, "solve.txt")));
        Assert.Equal(level.pages.SelectMany(page => page.clipInfos).Where(clip => clip.triggerInfo is { goalItem: true }).Select(clip => clip.triggerInfo!.id).Order(), scene.Found.Order());
    }
}
