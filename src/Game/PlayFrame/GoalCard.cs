namespace Peekarium;

/// <summary>A goal in the bar below a level: its picture on a ground that shows whether it is found.</summary>
public abstract class GoalCard : KWButton
{
    protected static readonly Color completeColor = new(1, 213 / 255f, 101 / 255f, 1);
    const float MaxSize = 120, MinSize = 100;

    protected GoalCard(string name) : base(name)
    {
        Size = new(GoalBar.Card);
        Anchor = new(0, 0.5f);
        clip = Add(new Image("SpriteClip"));
    }

    protected readonly Image clip;

    /// <summary>The goal's trigger or clip; -1 for a card that is put away.</summary>
    public int id { get; protected set; } = -1;

    /// <summary>The card's number in the bar, from 1.</summary>
    public int index;
    public bool completed { get; protected set; } = true;

    public Vector2 GetCenterWorldPosition() => clip.Position.AsVector2();
    public Vector2 GetCenterAnchorPosition() => GetCenterWorldPosition() / WorldUnit;

    /// <summary>Shows a picture so large that its longer side suits the card.</summary>
    protected void Zoom(Sprite? sprite)
    {
        clip.Sprite = sprite;
        clip.Active = sprite is not null;
        if (sprite is null) return;
        var side = Math.Max(sprite.Size.X, sprite.Size.Y);
        clip.Size = sprite.Size * Math.Clamp(side, MinSize, MaxSize) / side;
    }

    /// <summary>The goal is found.</summary>
    public abstract void Complete();

    public void Hide()
    {
        (id, completed) = (-1, true);
        Active = false;
    }
}
