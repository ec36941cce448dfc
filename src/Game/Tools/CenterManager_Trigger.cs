namespace Peekarium;

/// <summary>The editor of scenes of one page.</summary>
public sealed class CenterManager_Trigger() : OutputEditor(nameof(CenterManager_Trigger))
{
    DecodePage? page;

    protected override IReadOnlyList<DecodePage> Pages => page is null ? [] : [page];
    protected override string? Lacks => page is null ? "root为空" : null;

    protected override void Begin(LevelFile level)
    {
        page = Add(new DecodePage(new() { mainWidth = level.pages[0].mainWidth, mainHeight = level.pages[0].mainHeight }, LoadSprite(level.pages[0].mainName ?? "")));
        LoadClips(page, level.pages[0].clipInfos);
    }

    protected override Action? Parse(string text)
    {
        if (LevelFile.Parse(text) is not { MultiPage: false, pages: [var record] }) return null;
        return () =>
        {
            page!.Resize(record.mainWidth, record.mainHeight, LoadSprite(record.mainName ?? ""));
            LoadClips(page, record.clipInfos);
        };
    }

    public override LevelFile ToLevel() => new() { pages = [new() { mainName = page!.img_mainImg.Sprite?.Name, mainWidth = page.Width, mainHeight = page.Height, clipInfos = SaveClips(page) }] };

    protected override string? Record(bool button)
    {
        var wrong = Lacks ?? (page!.img_mainImg.Sprite is null ? "没有找到maintexture" : null);
        if (wrong is null) return $"{ToLevel()}";
        if (button) ShowTootip(wrong);
        else Debuger.Log(wrong);
        return null;
    }
}
