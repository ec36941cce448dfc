namespace Peekarium;

/// <summary>The picture on the card of a level. Cards are lent to one level after another: it gives the last one's picture back and fetches the next one's.</summary>
public sealed class LevelPreview(string name) : Image(name)
{
    LevelItemData? level;
    Sprite? whole;

    public void Show(LevelItemData? next)
    {
        // A list that is made anew may have broken off the loading of its pictures.
        if (next == level && Sprite is not null) return;
        // A level that is listed anew keeps its picture.
        var same = next?.m_AssetName == level?.m_AssetName;
        if (!same)
        {
            level?.UnRegisterSpriteAction();
            if (next is not null) TexturePool.AddReference(next.m_SpriteName, next.m_GroupType);
        }
        level = next;
        if (next is null || (same && Sprite is not null)) return;
        if (HappyEnd.Of(next) is { } end)
        {
            Put(end);
            return;
        }
        next.LoadSprite();
        Put(next.IsCorrectTexture() ? next.texture : null);
        if (Sprite is null) next.RegisterSpriteAction(() => Arrive(next));
    }

    public void Show(NormalLevelConfig row, string group)
    {
        var next = new LevelItemData();
        next.ResetConfig(0, group, row);
        Show(next);
    }

    /// <summary>Shows a picture that is there already. Without one the card is a calm page, not a hole.</summary>
    public void Put(Sprite? picture)
    {
        whole = picture;
        Tint = picture is null ? Color.Of("#E9D9BC") : Color.White;
        Fit();
    }

    // Cut, never stretched.
    void Fit() => Sprite = whole?.Cut(Width / Height);

    protected override void OnResize()
    {
        base.OnResize();
        if (whole is not null) Fit();
    }

    void Arrive(LevelItemData from)
    {
        if (Destroyed || from != level || !from.IsCorrectTexture()) return;
        Put(from.texture);
        Alpha = 0;
        this.FadeTo(1, 0.2f);
    }

    protected override void OnDestroy() => Show(null);
}

/// <summary>A level's picture on a window, framed.</summary>
public sealed class FramedPreview : Card
{
    public FramedPreview(string name) : base(name, Palette.Brown, 820, 566)
    {
        Picture = Add(new LevelPreview("showingImg") { Size = new(788, 530), Corner = 22 });
    }

    public LevelPreview Picture { get; }
}
