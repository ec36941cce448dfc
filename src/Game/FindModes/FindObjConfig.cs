namespace Peekarium;

/// <summary>The scene of a find-the-objects level.</summary>
public sealed class FindObjConfig
{
    public string mainName = "", bgColor = "";
    public double layerWidth = 2048, layerHeight = 4096, mainWidth, mainHeight;

    /// <summary>Whether panning slows down at the scene's limits.</summary>
    public bool useBoundary;

    /// <summary>Every object, in drawing order.</summary>
    public List<FindObjClipInfo> clipInfos = [];
}

public sealed class FindObjClipInfo
{
    public string clipName = "";
    public bool canClick;
    public double piovt_x, piovt_y, width, height, dx, dy;
    public int layer;
    public double[]? startRotate, startScale, startColor;

    /// <summary>The decoration that carries this one.</summary>
    public string? parent;
    public List<ClipAnimation>? clipAnimations;

    public bool IsGoal => canClick && clipName.Length > 1;
}
