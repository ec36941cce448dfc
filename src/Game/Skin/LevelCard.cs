namespace Peekarium;

/// <summary>A level in a list: its picture in a frame, its name, its stars, and a lock while it is shut.</summary>
public class LevelCard : KWButton
{
    public LevelCard(string name, float width = 462, float height = 582) : base(name)
    {
        Size = new(width, height);
        Surface = new CardSurface(Palette.Cream);
        Picture = Add(new LevelPreview("showingImg"));
        Picture.Stretch(22, 112, 22, 22);
        Picture.Corner = 22;
        Text = Add(new Label("Text") { FontSize = 40, SmallestSize = 26, Look = TextLook.Heading, Anchor = new(0.5f, 0), Size = new(width - 48, 60) });
        Text.Y = 58;
        Stars = Add(new StarRow("stars", size: 84) { Anchor = new(0.5f, 1) });
        Stars.Y = -34;
        Lock = Add(new Image("lockImg", "lock") { Size = new(130), Active = false });
    }

    public LevelPreview Picture { get; }
    public Label Text { get; }
    public StarRow Stars { get; }
    public Image Lock { get; }

    public bool Locked
    {
        get => Lock.Active;
        set
        {
            Lock.Active = value;
            Stars.Active = !value;
            Picture.Gray = value ? 1 : 0;
        }
    }
}
