namespace Peekarium;

/// <summary>What lies beside a picture that doesn't fill its frame: it goes on there, out of focus and in the shade. It can be pulled and brought nearer there, too.</summary>
public sealed class Surroundings(ZoomPicture picture) : Image("around"), IDrag, IWheel
{
    const float Coarse = 8;

    public bool Takes(Pointer p) => picture.Takes(p);
    public void BeginDrag(Pointer p) => picture.BeginDrag(p);
    public void Drag(Pointer p) => picture.Drag(p);
    public void EndDrag(Pointer p) => picture.EndDrag(p);
    public bool Wheel(Vector2 turn) => picture.Wheel(turn);

    /// <summary>For the frame's size, and the picture at rest.</summary>
    public void Paint()
    {
        Stretch();
        var (size, place) = (Size / Coarse, picture.Size * picture.originScale / Coarse);
        using var surface = SKSurface.Create(new SKImageInfo((int)size.X, (int)size.Y));
        var (canvas, texture, corner) = (surface.Canvas, picture.mainImage.Sprite!.Texture, (size - place) / 2);
        using var mirrored = texture.ToShader(SKShaderTileMode.Mirror, SKShaderTileMode.Mirror, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear),
            SKMatrix.CreateScaleTranslation(place.X / texture.Width, place.Y / texture.Height, corner.X, corner.Y));
        using var blur = SKImageFilter.CreateBlur(8, 8);
        using var paint = new SKPaint { Shader = mirrored, ImageFilter = blur };
        canvas.DrawRect(-30, -30, size.X + 60, size.Y + 60, paint);
        canvas.DrawColor(Palette.Ink.WithAlpha(50), SKBlendMode.SrcOver);
        canvas.Shadow(SKRect.Create(corner.X, corner.Y, place.X, place.Y), 0, 8, 0.5f);
        Sprite = new("around", surface.Snapshot());
    }

    // Not behind the picture: that would take as long as the picture itself.
    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var (half, middle) = (picture.Size * picture.Scale.X / 2, new Vector2(Width / 2 + picture.X, Height / 2 - picture.Y));
        canvas.Save();
        canvas.ClipRect(new(middle.X - half.X, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y), SKClipOperation.Difference);
        base.Draw(canvas, alpha);
        canvas.Restore();
    }
}
