namespace Peekarium;

/// <summary>The picture on the card of a level. Cards are lent to one level after another: it gives the last one's picture back and fetches the next one's.</summary>
public sealed class LevelPreview(string name) : Image(name)
{
    LevelItemData? level;

    public void Show(LevelItemData? next)
    {
        if (next == level) return;
        // A level that is listed anew keeps its picture.
        var same = next?.m_AssetName == level?.m_AssetName;
        if (!same)
        {
            level?.UnRegisterSpriteAction();
            if (next is not null) TexturePool.AddReference(next.m_SpriteName, next.m_GroupType);
        }
        level = next;
        if (next is null || (same && Sprite is not null)) return;
        next.LoadSprite();
        // Until the picture is there the card is a calm page, not a hole.
        var there = next.IsCorrectTexture();
        (Sprite, Tint) = there ? (next.texture, Color.White) : (null, Color.Of("#E9D9BC"));
        if (!there) next.RegisterSpriteAction(() => Arrive(next));
    }

    void Arrive(LevelItemData from)
    {
        if (Destroyed || from != level || !from.IsCorrectTexture()) return;
        (Sprite, Tint, Alpha) = (from.texture, Color.White, 0);
        this.FadeTo(1, 0.2f);
    }

    protected override void OnDestroy() => Show(null);
}
