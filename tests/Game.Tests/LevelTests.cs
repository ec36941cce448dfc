/*
 * Plays each picture under levels/fix by its solve.txt in a bare scene and compares the things
 * found with the goals that the level's own config names.
 */
namespace Peekarium.Tests;

/// <summary>The pictures to mend without their window, played by their solving scripts.</summary>
public sealed class LevelTests
{
    public static TheoryData<string> Repairs =>
        new(Directory.GetDirectories(Path.Combine(AppContext.BaseDirectory, "levels/fix")).Select(static folder => Path.GetFileName(folder)).Order());

    [Theory]
    [MemberData(nameof(Repairs))]
    public void Every_pair_of_a_picture_is_mended(string name)
    {
        using var game = new Play();
        var folder = Path.Combine(game.Stage.Resources.Folder, "DefaultRes/AssetBundles/FixGame");
        // Single makes the test fail when no bundle, or more than one, fits the name.
        var bundle = Bundle.Read(File.ReadAllBytes(Directory.GetFiles(folder, GameMode.FixGame.BundleFile($"{name}_*")).Single()));
        var level = LevelFile.Parse(bundle.Text("config")!);
        var scene = game.In(() => game.Stage.Spawn(new BareScene(bundle)));
        game.In(() => scene.Build(level));
        game.Solve(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "levels/fix", name, "solve.txt")));

        var goals = level.pages.SelectMany(static page => page.clipInfos).Where(static clip => clip.triggerInfo is { goalItem: true });
        // Goals that share a name count once, but Found is not thinned out, so the same name found
        // twice fails here.
        Assert.Equal(goals.Select(static clip => clip.objName).Distinct().Order(), scene.Found.Select(id => scene[id].Name).Order());
    }
}
