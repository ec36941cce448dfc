namespace Peekarium;

/// <summary>The card of a goal in a scene. A tap asks for its tip.</summary>
public sealed class ShowingItem_Decode : GoalCard
{
    readonly Image errorImg;
    readonly Sprite? originSprite;
    readonly int level;
    readonly bool unkownItem;

    /// <param name="display">The goal's picture for the card, where it has one of its own.</param>
    public ShowingItem_Decode(KWTrigger goal, Sprite? display, bool forbid) : base("ShowingItem_Decode")
    {
        (id, level, unkownItem, originSprite) = (goal.id, goal.goalItemLevel, goal.unkownGoalItem, goal.Sprite);
        assetName = goal.Name;
        errorImg = Add(new Image("error", "cross"));
        Zoom(display ?? originSprite);
        var sprites = SpriteManager.I;
        Sprite = level == 0 && unkownItem ? sprites.m_DecodeUnkownBg : sprites.GetDecodeItemUnCompleteBG(level == 0);
        completed = false;
        Forbid(forbid);
    }

    /// <summary>The goal's clip: tips and the order of the cards go by it.</summary>
    public string assetName { get; }

    /// <summary>The scene has locked the goal until it is reset.</summary>
    public bool forbid { get; private set; }

    public void Forbid(bool forbid)
    {
        if (forbid && !this.forbid) Pop(errorImg, 0);
        errorImg.Active = this.forbid = forbid;
    }

    static void Pop(Node node, float from)
    {
        node.Scale = new(from);
        node.ScaleTo(1, 0.5f).Ease(Curves.ElasticityCurve);
    }

    /// <summary>One that was a riddle shows itself.</summary>
    public override void Complete()
    {
        completed = true;
        Pop(this, 1.2f);
        var sprites = SpriteManager.I;
        if (level > 0) Sprite = sprites.GetDecodeItemBG(level);
        else this.ColorTo(completeColor, 0.2f);
        if (!unkownItem) return;
        if (level == 0) Sprite = sprites.GetDecodeItemUnCompleteBG(normal: true);
        if (originSprite is not null) Zoom(originSprite);
    }
}
