namespace Peekarium.Tests;

/// <summary>The designed levels, played by their solving scripts.</summary>
public sealed class LevelTests
{
    static IEnumerable<LevelClip> Goals(LevelFile level) =>
        level.pages.SelectMany(static page => page.clipInfos).Where(static clip => clip.triggerInfo is { goalItem: true });

    static (LevelFile Level, BareScene Scene) Solve(Play game, string group, string file, string solve)
    {
        var folder = Path.Combine(game.Stage.Resources.Folder, "DefaultRes/AssetBundles", group);
        var bundle = Bundle.Read(File.ReadAllBytes(Directory.GetFiles(folder, file + "_*").Single()));
        var level = LevelFile.Parse(bundle.Text("config")!);
        var scene = game.In(() => game.Stage.Spawn(new BareScene(bundle)));
        game.In(() => scene.Build(level));
        game.Solve(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "levels", solve, "solve.txt")));
        return (level, scene);
    }

    /// <summary>All but the two whose pages need the window.</summary>
    public static TheoryData<string> Riddles => new(Folders("decode").Except(["06", "13"]));
    public static TheoryData<string> Repairs => new(Folders("fix"));

    static IEnumerable<string> Folders(string group) => Directory.GetDirectories(Path.Combine(AppContext.BaseDirectory, "levels", group)).Select(static folder => Path.GetFileName(folder)).Order();

    [Theory]
    [MemberData(nameof(Riddles))]
    public void Every_goal_of_a_level_is_found(string name)
    {
        using var game = new Play();
        var (level, scene) = Solve(game, "Decode", $"decodelevel_{name}", $"decode/{name}");
        Assert.Equal(Goals(level).Select(static clip => clip.triggerInfo!.id).Order(), scene.Found.Order());
    }

    [Theory]
    [MemberData(nameof(Repairs))]
    public void Every_pair_of_a_picture_is_mended(string name)
    {
        using var game = new Play();
        var (level, scene) = Solve(game, "FixGame", $"fixgame_{name}", $"fix/{name}");
        Assert.Equal(Goals(level).Select(static clip => clip.objName).Distinct().Order(), scene.Found.Select(id => scene[id].Name).Order());
    }
}
