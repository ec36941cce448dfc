/*
 * Draws a supervisor's portrait on a badge card. The shorter constructor looks his level up in the
 * save, while the longer one lets a caller decide that he counts as hired, as AvatarItem does for
 * helpers. BadgeSurface paints the card under the picture.
 */
namespace Peekarium;

/// <summary>A name badge with a portrait; without colours until its owner is hired.</summary>
public sealed class AvatarHead : KWButton
{
    /// <summary>
    /// Level 0 leaves the badge grey and without a number; from 1 on it has colour and "+1".
    /// </summary>
    public AvatarHead(AvatarConfig avatar) : this(avatar, AvatarResources.GetLevel(avatar.ID) > 0, AvatarResources.GetLevel(avatar.ID)) { }

    public AvatarHead(AvatarConfig avatar, bool hired, int level = 0) : base("AvatarHead")
    {
        CountBadge lvText;
        Size = new(272, 218);
        // Quality is the index into Hues, so for somebody hired it must be 0 to 2.
        Surface = new BadgeSurface(hired ? AvatarSection.Hues[avatar.quality] : Palette.Metal);
        Children =
        [
            new Image("headImg", $"MuseumAvatar/AvatarAtlas/{avatar.iconName}") { Size = new(154), Y = -14, Gray = hired ? 0 : 1, Alpha = hired ? 1 : 0.7f },
            lvText = new CountBadge("lvText") { Count = level, AnchoredPosition = new(-42, 40), Active = level > 0 },
        ];
        lvText.Text.Text = $"+{level}";
    }
}

/// <summary>A badge to be pinned on: a card with a slot at its head.</summary>
public sealed record BadgeSurface(Hue Hue) : Surface
{
    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        canvas.Shadow(box, 30, 8, 0.2f);
        canvas.Raised(box, 30, Hue, 6);
        // At 272 by 218 the page runs from 16 to 256 across and 40 to 202 down, and the slot from
        // 96 to 176 stays above it.
        var page = new SKRect(16, 40, size.Width - 16, size.Height - 16);
        canvas.Fill(page, 20, Palette.Cream.Light);
        canvas.Line(page, 20, 4);
        var slot = new SKRect(size.Width / 2 - 40, 13, size.Width / 2 + 40, 29);
        canvas.Fill(slot, 8, Hue.Shade);
        canvas.Line(slot, 8, 4);
    }
}
