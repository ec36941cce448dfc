namespace Peekarium;

/// <summary>A ring behind an item of the picture. It can follow something that moves, and lift the item out of the picture meanwhile.</summary>
public abstract class ItemRing : Image, IStep
{
    const float least = 100, diagonal = 1.4142135f, margin = 10;

    Node? targetClip, oldParent;
    Action? onComplete;

    protected ItemRing(string name) : base(name)
    {
        Surface = new RingSurface();
    }

    /// <summary>Unless it is, a window may show it elsewhere.</summary>
    public bool onUsed { get; private set; }
    protected Node? m_FollowTf { get; set; }

    protected void Surround(ItemBase targetClip, Action? onComplete, Node? parent)
    {
        (this.targetClip, this.onComplete) = (targetClip, onComplete);
        (Active, onUsed, Alpha) = (true, true, 1);
        Size = new(Math.Max(Math.Max(targetClip.Width, targetClip.Height), least) * diagonal + margin);
        oldParent = targetClip.Parent!;
        SetParent(oldParent, keepWorld: false);
        SiblingIndex = targetClip.SiblingIndex;
        if (parent is not null)
        {
            SetParent(parent, keepWorld: true);
            targetClip.SetParent(parent, keepWorld: true);
        }
        Position = new(targetClip.GetCenterWorldPosition(), 0);
        Scale = Vector3.Zero;
    }

    public void Step(float seconds)
    {
        if (m_FollowTf.Alive()) Position = m_FollowTf.Position;
    }

    public void Hide()
    {
        this.FadeTo(0, 0.3f);
        if (targetClip.Alive() && oldParent.Alive() && targetClip.Parent != oldParent) targetClip.SetParent(oldParent, keepWorld: true);
        this.ScaleTo(1.5f, 0.3f).Then(() =>
        {
            onUsed = false;
            onComplete?.Invoke();
            Active = false;
        });
    }
}

/// <summary>Marks a goal that was just found, for two seconds.</summary>
public sealed class FindItem() : ItemRing("FindItem")
{
    public static readonly Color originalColor_find = new(1, 0.8352941f, 0.39607844f), originalColor_bomb = Color.White;

    public void Show(ItemBase targetClip, bool findColor, float delay, Action? onComplete, Node? parent)
    {
        Surround(targetClip, onComplete, parent);
        Tint = findColor ? originalColor_find : originalColor_bomb;
        this.ScaleTo(1, 0.3f).Delay(delay).Then(() => After(2, Hide));
    }

    public void Show(ItemBase targetClip, Node? parent, Node? followTf)
    {
        m_FollowTf = followTf;
        Show(targetClip, true, 0, null, parent);
    }
}

/// <summary>Marks a goal that the scanner has revealed, until it is hidden.</summary>
public sealed class FindScanItem() : ItemRing("FindScanItem")
{
    public void Show(ItemBase targetClip, float delay, Action? onComplete, Node? parent, float scale)
    {
        AudioManager.I.PlaySound(AudioName.ScanResult);
        Surround(targetClip, onComplete, parent);
        this.ScaleTo(scale, 1).Ease(Curves.ElasticityCurve).Delay(delay);
    }

    public void Show(ItemBase targetClip, Node? parent, Node? followTf, float scale)
    {
        m_FollowTf = followTf;
        Show(targetClip, 0, null, parent, scale);
    }

    public void Show(ItemBase targetClip, float scale) => Show(targetClip, null, null, scale);
}
