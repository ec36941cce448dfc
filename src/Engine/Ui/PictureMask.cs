namespace Peekarium.Engine;

/// <summary>Cuts its children to the shape of its picture, which itself is not seen unless it is asked for.</summary>
public class PictureMask(string name, string? picture = null) : Image(name, picture)
{
    static readonly SKPaint cut = new() { BlendMode = SKBlendMode.DstIn };

    public bool Shown { get; set { field = value; Changed(); } }

    /// <summary>Off, it is a picture like any other.</summary>
    public bool Cuts { get; set { field = value; Changed(); } } = true;

    protected override bool Draws => Shown || !Cuts;
    protected override bool Masks => Cuts || base.Masks;

    protected override void BeginMask(SKCanvas canvas)
    {
        base.BeginMask(canvas);
        if (Cuts) canvas.SaveLayer();
    }

    protected override void EndMask(SKCanvas canvas)
    {
        if (!Cuts) return;
        canvas.SaveLayer(cut);
        Draw(canvas, 1);
        canvas.Restore();
        canvas.Restore();
    }
}
