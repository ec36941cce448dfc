namespace Peekarium.Engine;

/// <summary>Cuts its children to the shape of its picture, which itself is not seen unless it is asked for.</summary>
public class PictureMask(string name, string? picture = null) : Image(name, picture)
{
    static readonly SKPaint cut = new() { BlendMode = SKBlendMode.DstIn };

    public bool Shown { get; set { field = value; Changed(); } }

    protected override bool Draws => Shown;
    protected override bool Masks => true;

    protected override void BeginMask(SKCanvas canvas)
    {
        base.BeginMask(canvas);
        canvas.SaveLayer();
    }

    protected override void EndMask(SKCanvas canvas)
    {
        canvas.SaveLayer(cut);
        Draw(canvas, 1);
        canvas.Restore();
        canvas.Restore();
    }
}
