namespace Peekarium;

/// <summary>The player's hearts; those that are lost are grey.</summary>
public sealed class HeartRow : Row
{
    readonly Image[] hearts;

    public HeartRow(string name, float size) : base(name)
    {
        (Size, Spacing) = (new(BuildConfig.LOVE_COUNT * size * 1.1f, size), size * 0.1f);
        Children = hearts = [.. Enumerable.Range(0, BuildConfig.LOVE_COUNT).Select(_ => new Image("LoveItem", "heart") { Size = new(size) })];
    }

    public int Hearts
    {
        set
        {
            for (var i = 0; i < hearts.Length; i++) hearts[i].Sprite = Resources.Sprite(i < value ? "heart" : "heart-off");
        }
    }
}
