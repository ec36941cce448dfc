namespace Peekarium.Engine;

public readonly record struct Edges(float Left, float Right, float Top, float Bottom)
{
    public Edges(float sides, float ends) : this(sides, sides, ends, ends) { }

    internal Vector2 Sum => new(Left + Right, Top + Bottom);
}

/// <summary>Places its shown children one after another. Their sizes stay their own; one that stretches both ways is a background and left alone.</summary>
public abstract class Layout(string name) : Node(name)
{
    public float Spacing { get; set { field = value; InvalidateLayout(); } }
    public Edges Padding { get; set { field = value; InvalidateLayout(); } }
    public Align Align { get; set { field = value; InvalidateLayout(); } } = Align.Center;
    public VerticalAlign VerticalAlign { get; set { field = value; InvalidateLayout(); } } = VerticalAlign.Middle;

    /// <summary>Whether its own size follows the children: a row's width, a column's height, a grid's height and, with a number of columns, its width.</summary>
    public bool Fits { get; set { field = value; InvalidateLayout(); } }

    protected override bool Arranges => true;

    private protected static bool Placed(Node child) => child.Active && !(child.AnchorMin.X != child.AnchorMax.X && child.AnchorMin.Y != child.AnchorMax.Y);

    /// <summary>Where a stretch of this size begins, from the upper left corner.</summary>
    private protected Vector2 Start(Vector2 content)
    {
        var spare = Size - Padding.Sum - content;
        return new(Padding.Left + spare.X * (int)Align / 2f, Padding.Top + spare.Y * (int)VerticalAlign / 2f);
    }

    /// <summary>Puts a child's upper left corner to a place from its own, y down.</summary>
    private protected void Put(Node child, Vector2 at)
    {
        var (corner, size) = Rectangle;
        var (own, height) = (child.Rectangle.Corner, child.Height);
        child.LocalPosition = new(corner.X + at.X - own.X, corner.Y + size.Y - at.Y - height - own.Y, child.LocalPosition.Z);
    }
}

/// <summary>From left to right.</summary>
public class Row(string name) : LineLayout(name, 0);

/// <summary>From top to bottom.</summary>
public class Column(string name) : LineLayout(name, 1);

public abstract class LineLayout(string name, int axis) : Layout(name)
{
    protected override void Arrange()
    {
        var length = -Spacing;
        foreach (var child in Children)
            if (Placed(child)) length += child.Size[axis] + Spacing;
        length = Math.Max(length, 0);
        var size = Size;
        size[axis] = length + Padding.Sum[axis];
        if (Fits) Size = size;
        var at = Start(new(length))[axis];
        foreach (var child in Children)
        {
            if (!Placed(child)) continue;
            var place = Start(child.Size);
            place[axis] = at;
            Put(child, place);
            at += child.Size[axis] + Spacing;
        }
    }
}

/// <summary>Cells of one size, row by row; its children take the cells' size.</summary>
public class Grid(string name) : Layout(name)
{
    public Vector2 Cell { get; set { field = value; InvalidateLayout(); } } = new(100);

    /// <summary>Cells in a row; 0 for as many as fit.</summary>
    public int Columns { get; set { field = value; InvalidateLayout(); } }

    /// <summary>The gap between rows where it is not <see cref="Layout.Spacing"/>.</summary>
    public float? RowSpacing { get; set { field = value; InvalidateLayout(); } }

    protected override void Arrange()
    {
        var count = Children.Count(Placed);
        var step = Cell + new Vector2(Spacing, RowSpacing ?? Spacing);
        var columns = Columns > 0 ? Columns : Math.Max(1, (int)((Width - Padding.Sum.X + Spacing + 0.01f) / step.X));
        var rows = (count + columns - 1) / columns;
        var whole = new Vector2(Math.Min(columns, Math.Max(count, 1)), rows) * step - (step - Cell);
        if (rows == 0) whole.Y = 0;
        if (Fits) Size = new(Columns > 0 ? whole.X + Padding.Sum.X : Width, whole.Y + Padding.Sum.Y);
        var (start, i) = (Start(whole), 0);
        foreach (var child in Children)
        {
            if (!Placed(child)) continue;
            child.Size = Cell;
            Put(child, start + new Vector2(i % columns, i / columns) * step);
            i++;
        }
    }
}
