namespace Peekarium;

/// <summary>The base of the editors whose scene is one page.</summary>
public abstract class OnePageEditor(string name) : OutputEditor(name)
{
    /// <summary>None where no such level ships.</summary>
    protected DecodePage? Only { get; private set; }

    protected override IReadOnlyList<DecodePage> Pages => Only is null ? [] : [Only];
    protected override string? Lacks => Only is null ? "root为空" : null;

    protected override void Begin(LevelFile level)
    {
        var record = level.pages[0];
        Only = Add(new DecodePage(new() { mainWidth = record.mainWidth, mainHeight = record.mainHeight }, LoadSprite(record.mainName ?? "")));
        LoadClips(Only, record.clipInfos);
    }

    public override LevelFile ToLevel() => new() { pages = [new() { mainName = Only!.img_mainImg.Sprite?.Name, mainWidth = Only.Width, mainHeight = Only.Height, clipInfos = SaveClips(Only) }] };
}
