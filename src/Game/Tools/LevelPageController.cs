namespace Peekarium;

/// <summary>A room: a page that steps forward when the player is in it.</summary>
public sealed class LevelPageController : DecodePage
{
    /// <summary>Of the phone's screen, from its lower left corner.</summary>
    public static readonly Vector2 Centre = new(540, 960);

    Vector2 oldPosition;
    Vector3 oldScale;

    public LevelPageController(LevelPage page, Sprite? picture) : base(page, picture)
    {
        RoomID = pageInfo.id;
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.Zero);
        AnchoredPosition = pageInfo.oriPos + Centre;
        Remember();
    }

    public int RoomID { get; set; }
    public bool LargeRoom { get; set; }

    /// <summary>Where it stands now is its place while the player is elsewhere.</summary>
    public void Remember() => (oldPosition, oldScale) = (AnchoredPosition, Scale);

    public void SetCanvasGroupShow()
    {
        TakeInput(true);
        SiblingIndex = 1;
        (Scale, AnchoredPosition) = (Vector3.One, Centre);
        Debuger.Log($"设置画布可以交互{RoomID}");
    }

    public void SetCanvasGroupHide()
    {
        TakeInput(false);
        SiblingIndex = 0;
        (Scale, AnchoredPosition) = (oldScale, oldPosition);
        Debuger.Log($"设置画布不可交互{RoomID}");
    }
}
