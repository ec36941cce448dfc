namespace Peekarium.Engine;

public readonly record struct Edges(float Left, float Right, float Top, float Bottom)
{
    public Edges(float all) : this(all, all, all, all) { }
    public Edges(float sides, float ends) : this(sides, sides, ends, ends) { }
}

/// <summary>Places its shown children one after another. Their sizes stay their own.</summary>
public abstract class Layout(string name) : Node(name)
{
    public float Spacing { get; set { field = value; InvalidateLayout(); } }
    public Edges Padding { get; set { field = value; InvalidateLayout(); } }
    public Align Align { get; set { field = value; InvalidateLayout(); } } = Align.Center;
    public VerticalAlign VerticalAlign { get; set { field = value; InvalidateLayout(); } } = VerticalAlign.Middle;

    /// <summary>Whether its own size follows the children: along a row's width, a column's or grid's height.</summary>
    public bool Fits { get; set { field = value; InvalidateLayout(); } }

    protected override bool Arranges => true;
}

/// <summary>From left to right.</summary>
public class Row(string name) : Layout(name)
{
    protected override void Arrange() { }
}

/// <summary>From top to bottom.</summary>
public class Column(string name) : Layout(name)
{
    protected override void Arrange() { }
}

/// <summary>Cells of one size, row by row.</summary>
public class Grid(string name) : Layout(name)
{
    public Vector2 Cell { get; set { field = value; InvalidateLayout(); } } = new(100);

    /// <summary>Cells in a row; 0 for as many as fit.</summary>
    public int Columns { get; set { field = value; InvalidateLayout(); } }

    /// <summary>The gap between rows where it is not <see cref="Layout.Spacing"/>.</summary>
    public float? RowSpacing { get; set { field = value; InvalidateLayout(); } }

    protected override void Arrange() { }
}
