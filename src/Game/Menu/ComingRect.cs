namespace Peekarium;

/// <summary>The page of a mode that is still being painted.</summary>
public sealed class ComingRect : BaseMenuRect
{
    readonly Card card;
    readonly Image picture, guest;
    readonly string background, friend;

    public ComingRect(string name, string? mode, string background, string friend) : base(name)
    {
        (this.background, this.friend) = (background, friend);
        card = Add(new Card("card", Palette.Cream, 880, 1000)
        {
            Children =
            [
                picture = new Image("picture") { Size = new(836, 790), Corner = 26, Y = 78 },
                guest = new Image("friend") { Size = new(330), Y = -150 },
                new Title("title", mode, 700),
                new Label("Text", Strings.StayTuned) { FontSize = 50, SmallestSize = 28, Look = TextLook.Heading, Size = new(800, 110), Y = -404 },
            ],
        });
    }

    public override void Show(Action? onComplete)
    {
        base.Show(onComplete);
        Active = true;
        // These are large: they wait until they are seen.
        picture.Sprite ??= Resources.Sprite(background);
        guest.Sprite ??= SpriteManager.I.GetPropDisplay(friend);
        card.Scale = new(0.9f, 0.9f, 1);
        card.ScaleTo(1, 0.4f).Ease(Ease.OutBack).Then(() => onComplete?.Invoke());
    }
}
