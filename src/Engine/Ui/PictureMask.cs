namespace Peekarium.Engine;

/// <summary>Cuts its children to the shape of its picture, which itself is not seen unless it is asked for.</summary>
public class PictureMask(string name, string? picture = null) : Image(name, picture)
{
    public bool Shown { get; set { field = value; Changed(); } }

    protected override bool Draws => Shown;
    protected override bool Masks => true;
}
