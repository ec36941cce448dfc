namespace Peekarium;

/// <summary>The card of a level, as wide as the list: its picture, its name on a plate, its stars, and what opens it.</summary>
public abstract class ColumnCard : KWButton
{
    public static readonly Vector2 Cell = new(866, 582);
    protected static readonly Vector2 Picture = Cell - new Vector2(28, 20);

    protected readonly LevelPreview showingImg;
    protected readonly Image lockImg;
    readonly Image newImg;
    readonly Label levelnameText;
    readonly StarRow stars;
    readonly PushButton play;

    protected ColumnCard(string name) : base(name)
    {
        Size = Cell;
        Surface = new CardSurface(Palette.Cream);
        Clicked = OnPlayButtonClick;
        Children =
        [
            showingImg = new LevelPreview("showingImg") { Corner = 24, Size = Picture },
            lockImg = new Image("lockImg", "lock") { Size = new(150) },
            stars = new StarRow("stars", size: 92) { Y = 252 },
            new Card("plate", Palette.Cream, 660, 92)
            {
                Y = -268,
                Children = [levelnameText = new Label("levelnameText") { Look = TextLook.Heading, FontSize = 46, SmallestSize = 26, Wraps = false, Size = new(540, 80) }],
            },
            newImg = new Image("newImg")
            {
                Surface = new DotSurface(Palette.Red), Size = new(76), AnchoredPosition = new(-380, 246),
                Children = [new Heading("Text", fontSize: 44) { Text = "!", Size = new(60) }],
            },
            play = new GreenButton("play", icon: "play") { Size = new(132, 124), AnchoredPosition = new(356, -216), Clicked = OnPlayButtonClick },
        ];
    }

    public Button GetPlayBtn() => this;

    public LevelItemData? m_LevelData { get; private set; }

    /// <summary>Whether a press anywhere on the card does something; else only its own buttons do.</summary>
    protected bool playable { get; set; }

    protected abstract string Title(LevelItemData level);
    protected abstract void OnPlayButtonClick();

    public override void PointerDown(Pointer p)
    {
        if (playable) base.PointerDown(p);
    }

    public void SetInfo(LevelItemData level)
    {
        m_LevelData = level;
        showingImg.Show(level);
        Name = $"{GetType().Name}_{level.m_LevelID}";
        RefreshDisplay(level);
    }

    protected virtual void RefreshDisplay(LevelItemData level)
    {
        var open = level.m_Unlock;
        levelnameText.Text = Title(level);
        showingImg.Gray = open ? 0 : 1;
        newImg.Active = level.m_NewLevel;
        play.Active = open;
        stars.Active = open && level.m_PassLevel;
        stars.Stars = level.m_StarCount;
    }
}
