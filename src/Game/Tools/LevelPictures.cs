namespace Peekarium;

/// <summary>What the editors show a level's clips with: the pictures, texts and sounds that ship with it.</summary>
public sealed class LevelPictures
{
    readonly Bundle? bundle;
    readonly Dictionary<string, Sprite?> sprites = [];

    LevelPictures(string configName, Bundle? bundle) => (ConfigName, this.bundle) = (configName, bundle);

    public string ConfigName { get; }

    /// <summary>Those of the level whose name begins so; empty where no such level ships.</summary>
    public static LevelPictures Of(string configName, int gameType)
    {
        var mode = gameType == 11 ? GameMode.FixGame : GameMode.Decode;
        var folder = Path.GetDirectoryName(ResourcesUtils.GetLevelStreamingPathByName("x", mode.Group))!;
        var file = !EditorFiles.IsName(configName) || !Directory.Exists(folder) ? null : Directory.GetFiles(folder, mode.BundleFile($"{configName}_*")).Order(StringComparer.Ordinal).FirstOrDefault();
        return new(configName, file is null ? null : Bundle.Read(File.ReadAllBytes(file)));
    }

    /// <summary>The level file as it ships.</summary>
    public string? Config => bundle?.Text("config");

    public Bundle? Sounds => bundle;
    public string? Text(string name) => bundle?.Text(name);

    public Sprite? Sprite(string name)
    {
        if (sprites.TryGetValue(name, out var known)) return known;
        return sprites[name] = bundle?.Sprite(name) ?? (bundle?.Texts.FirstOrDefault(text => text.Name == name).Data is { } data && IsPicture(data) ? new Sprite(name, Picture.Decode(data)).Beyond(bundle.Edge(name)) : null);
    }

    static bool IsPicture(byte[] data) => data is [(byte)'R', (byte)'I', (byte)'F', (byte)'F', ..] or [0x89, (byte)'P', ..] or [0xFF, 0xD8, ..];
}
