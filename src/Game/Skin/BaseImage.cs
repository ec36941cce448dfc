namespace Peekarium;

/// <summary>A picture that another can stand in for.</summary>
public class BaseImage : Image
{
    Sprite? m_OverrideSprite, m_Sprite;

    public BaseImage(string name, string? picture = null) : base(name, picture) => m_Sprite = Sprite;

    public Sprite? sprite { get => m_Sprite; set => Show(ref m_Sprite, value); }

    /// <summary>The picture that is drawn: the one that stands in, where there is one.</summary>
    public Sprite? overrideSprite { get => m_OverrideSprite ?? sprite; set => Show(ref m_OverrideSprite, value); }

    void Show(ref Sprite? field, Sprite? value)
    {
        if (field == value) return;
        field = value;
        Sprite = overrideSprite;
    }
}
