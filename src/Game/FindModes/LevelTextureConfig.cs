namespace Peekarium;

/// <summary>A level picture and the parts that were cut out of it.</summary>
public sealed class LevelTextureConfig
{
    public int width, height;
    public List<ClipSiteInfo> part = [];

    /// <summary>The way points of a conveyor: x and y of each, from the middle of the picture, y up.</summary>
    public float[]? path;
}

/// <summary>A part by its sprite's name. <see cref="dx"/> and <see cref="dy"/> are its upper left corner, y down.</summary>
public sealed class ClipSiteInfo
{
    public string name = "";
    public int width, height, dx, dy;

    /// <summary>Shells: which of them open together.</summary>
    public int group;

    /// <summary>A conveyor: the way point that the part heads for when a run starts.</summary>
    public int way;
}
