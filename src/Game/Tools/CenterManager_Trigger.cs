namespace Peekarium;

/// <summary>The editor of scenes of one page.</summary>
public sealed class CenterManager_Trigger() : OnePageEditor(nameof(CenterManager_Trigger))
{
    protected override Action? Parse(string text)
    {
        if (LevelFile.Parse(text) is not { MultiPage: false, pages: [var record] }) return null;
        return () =>
        {
            Only!.Resize(record.mainWidth, record.mainHeight, LoadSprite(record.mainName ?? ""));
            LoadClips(Only, record.clipInfos);
        };
    }

    protected override string? Record(bool button)
    {
        var wrong = Lacks ?? (Only!.img_mainImg.Sprite is null ? "没有找到maintexture" : null);
        if (wrong is null) return $"{ToLevel()}";
        if (button) ShowTootip(wrong);
        else Debuger.Log(wrong);
        return null;
    }
}
