namespace Peekarium.Engine;

// How a node is drawn, hit and laid out.
public partial class Node
{
    float alpha = 1;
    double deafUntil;
    bool layoutStale, clips, hits, spoilt, blocksHits = true;

    /// <summary>Reaches down the tree, like the two that follow.</summary>
    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value) return;
            alpha = value;
            Changed();
        }
    }

    public bool Interactable { get; set; } = true;
    public bool BlocksHits { get => blocksHits; set { blocksHits = value; Changed(); } }

    /// <summary>Whether a pointer can hit this node's own rectangle.</summary>
    public bool Hits { get => hits; set { hits = value; Changed(); } }

    public bool InteractableInTree
    {
        get
        {
            for (var node = this; node is not null; node = node.parent)
                if (!node.Interactable) return false;
            return true;
        }
    }

    /// <summary>For so long no press is heard on this node and all below it.</summary>
    public void StayDeaf(float seconds) => deafUntil = Home.Time + seconds;

    public bool Deaf
    {
        get
        {
            for (var node = this; node is not null; node = node.parent)
                if (node.deafUntil > Home.Time) return true;
            return false;
        }
    }

    /// <summary>Whether the point, in screen coordinates, lies on the node. Masks and filters override it.</summary>
    public virtual bool HitTest(Vector2 point) => Contains(point);

    /// <summary>Something that is seen has changed: the next frame is drawn.</summary>
    public void Changed()
    {
        if (enabled) Stage?.Changed();
    }

    /// <summary>Whether <see cref="Draw"/> has anything to do.</summary>
    protected virtual bool Draws => false;

    /// <summary>Draws the node's own picture. The origin is the rectangle's upper left corner, y goes down.</summary>
    protected virtual void Draw(SKCanvas canvas, float alpha) { }

    /// <summary>Cuts the children to the node's rectangle.</summary>
    public bool Clips { get => clips; set { clips = value; Changed(); } }

    /// <summary>A mask clips its children and what is hit of them; <see cref="BeginMask"/> is called between a save and a restore.</summary>
    protected virtual bool Masks => clips;
    protected virtual void BeginMask(SKCanvas canvas) => canvas.ClipRect(new SKRect(0, 0, Size.X, Size.Y), antialias: true);
    protected virtual void EndMask(SKCanvas canvas) { }

    internal void Paint(SKCanvas canvas, in SKMatrix view, float above)
    {
        if (!active) return;
        var seen = above * alpha;
        if (seen < 0.002f) return;
        var saves = canvas.SaveCount;
        try { PaintAll(canvas, view, seen); }
        catch (Exception e)
        {
            // The rest of the picture is drawn all the same, and the log hears of it once.
            canvas.RestoreToCount(saves);
            if (!spoilt) Stage!.Fail(e);
            spoilt = true;
        }
    }

    void PaintAll(SKCanvas canvas, in SKMatrix view, float seen)
    {
        if (Draws)
        {
            canvas.SetMatrix(DrawMatrix(view));
            Draw(canvas, seen);
        }
        if (children.Count == 0) return;
        var masks = Masks;
        if (masks)
        {
            canvas.Save();
            canvas.SetMatrix(DrawMatrix(view));
            BeginMask(canvas);
        }
        for (var i = 0; i < children.Count; i++) children[i].Paint(canvas, view, seen);
        if (!masks) return;
        canvas.SetMatrix(DrawMatrix(view));
        EndMask(canvas);
        canvas.Restore();
    }

    SKMatrix DrawMatrix(in SKMatrix view)
    {
        var m = Matrix;
        var (corner, size) = Rectangle;
        var top = Vector2.Transform(corner + new Vector2(0, size.Y), m);
        return view.PreConcat(new SKMatrix(m.M11, -m.M21, top.X, m.M12, -m.M22, top.Y, 0, 0, 1));
    }

    // Front to back: the last child first, a node after what stands on it.
    internal void CollectHits(Vector2 point, List<Node> hits, bool blocks)
    {
        if (!active) return;
        blocks &= BlocksHits;
        if (!blocks || (Masks && !HitTest(point))) return;
        for (var i = children.Count - 1; i >= 0; i--) children[i].CollectHits(point, hits, blocks);
        if (Hits && HitTest(point)) hits.Add(this);
    }

    /// <summary>Whether <see cref="Arrange"/> places the children.</summary>
    protected virtual bool Arranges => false;

    /// <summary>Places the children; runs before drawing when something in it changed, or at once by <see cref="LayoutNow"/>.</summary>
    protected virtual void Arrange() { }

    public void InvalidateLayout()
    {
        if (!Arranges || layoutStale) return;
        layoutStale = true;
        Stage?.LaterLayout(this);
    }

    /// <summary>Lays out this node and all below it, innermost first.</summary>
    public void LayoutNow()
    {
        foreach (var child in children.ToArray()) child.LayoutNow();
        layoutStale = true;
        if (Arranges) Arrange();
        layoutStale = false;
    }

    internal void LayoutIfStale()
    {
        if (!layoutStale || Destroyed) return;
        try { Arrange(); }
        finally { layoutStale = false; }
    }
}
