namespace Peekarium;

/// <summary>A thing in a picture that can be found. It stays when it is: only its taps go.</summary>
public class SpriteClip : ItemBase
{
    /// <summary>What windows look for under a finger; the clip is its parent.</summary>
    public const string TapTag = "SpriteClip";

    /// <summary>The smallest side of the part that takes taps.</summary>
    const float minLength = 100;

    readonly Image clickImg;

    public SpriteClip() : base("SpriteClip")
    {
        (Hits, Active) = (false, false);
        raycastRect = clickImg = Add(new Image("raycast") { Tag = TapTag, Tint = Color.Clear });
    }

    /// <summary>Its number in the level, from 1.</summary>
    public int id { get; set; }

    /// <summary>Its number among the goals, from 1.</summary>
    public int index { get; set; }

    /// <summary>Found, or out of play.</summary>
    public bool completed { get; private set; } = true;
    public string targetSpriteName { get; set; } = "";

    /// <summary>Places it by the upper left corner that it has in the unscaled picture, y up, and shows it.</summary>
    /// <param name="srcRectSize">The size at which the picture is shown.</param>
    /// <param name="alphaMode">It takes taps unseen.</param>
    public void SetData(int id, int index, Sprite? sprite, Vector2 site, Vector2 srcRectSize, Vector2 scaling, bool alphaMode)
    {
        (this.id, this.index, targetSpriteName) = (id, index, sprite?.Name ?? "");
        PutOnPicture(this, sprite, site, srcRectSize, scaling);
        FitTaps();
        Tint = alphaMode ? Color.Clear : Color.White;
        UnComplete();
        Active = true;
    }

    /// <summary>After a change of its size.</summary>
    public void FitTaps() => clickImg.Size = Vector2.Max(Size, new(minLength));

    internal static void PutOnPicture(Image clip, Sprite? sprite, Vector2 site, Vector2 srcRectSize, Vector2 scaling)
    {
        clip.Sprite = sprite;
        clip.Size = (sprite?.Size ?? default) * scaling;
        clip.AnchoredPosition = site * scaling + new Vector2(clip.Width - srcRectSize.X, srcRectSize.Y - clip.Height) / 2;
    }

    public void Show() => Active = true;
    public void Initialize() => (completed, Active) = (true, false);
    public void Complete() => completed = !(clickImg.Hits = false);
    public void UnComplete() => completed = !(clickImg.Hits = true);
}

/// <summary>A part of a picture that only adorns it.</summary>
public sealed class OrnamentClip : ItemBase
{
    public OrnamentClip() : base("OrnamentClip") => Hits = false;

    public int id { get; private set; }

    public void SetData(int id, Sprite? sprite, Vector2 site, Vector2 srcRectSize, Vector2 scaling)
    {
        this.id = id;
        SpriteClip.PutOnPicture(this, sprite, site, srcRectSize, scaling);
    }
}
