namespace Peekarium;

/// <summary>The board of a jigsaw as one picture: the poster, faint, and the pieces that lie where they belong. Painted when one more does, not in each frame.</summary>
public sealed class PuzzleGround(string name) : Image(name)
{
    SKSurface? surface;

    /// <summary>The poster without colours, behind a white veil. Takes its time: not for the game's thread.</summary>
    public static SKSurface Paint(Sprite poster, Vector2 size, float veil)
    {
        var surface = SKSurface.Create(new SKImageInfo((int)size.X, (int)size.Y));
        poster.Gray.Draw(surface.Canvas, size);
        surface.Canvas.DrawColor(SKColors.White.WithAlpha((byte)(255 * veil)), SKBlendMode.SrcOver);
        return surface;
    }

    public void Show(SKSurface? painted)
    {
        surface?.Dispose();
        surface = painted;
        Take();
    }

    /// <summary>Takes in a piece.</summary>
    /// <param name="corner">Its upper left corner, y down.</param>
    public void Add(Sprite piece, Vector2 corner)
    {
        surface!.Canvas.Save();
        surface.Canvas.Translate(corner.X, corner.Y);
        piece.Draw(surface.Canvas, piece.Size);
        surface.Canvas.Restore();
        Take();
    }

    void Take()
    {
        var before = Sprite;
        Sprite = surface is null ? null : new Sprite(Name, surface.Snapshot());
        before?.Texture.Dispose();
    }

    protected override void OnDestroy() => Show(null);
}
