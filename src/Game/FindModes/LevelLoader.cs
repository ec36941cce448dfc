namespace Peekarium;

/// <summary>A picture of a duel on its way.</summary>
public sealed class LevelLoader
{
    public int sublevelid;
    /// <summary>From 0, as is its place in the round.</summary>
    public int round, textureIndex;
    public ABAsset? asset;
    public Sprite?[]? sprites;
    public LevelTextureConfig? config;
    /// <summary>Its contents have arrived, sound or not.</summary>
    public bool flag;

    public SublevelSet? Set => ConfigurationManager.I.GetPvPSublevelSetForSublevelId(sublevelid);
    public bool Sound => Set is not null && sprites.Show(config);
}
