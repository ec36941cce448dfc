namespace Peekarium;

/// <summary>What the pieces of a jigsaw ask of the table that they lie on.</summary>
public interface IPuzzleTable
{
    /// <summary>The piece in the hand, or on its way from there: no other can be taken up meanwhile.</summary>
    ClassicPuzzleDragItem? onDragItem { get; }
    /// <summary>Whether a pull this way takes a piece up from the tray; else it pulls the tray.</summary>
    bool TakesUp(Vector2 way);
    void Lift(ClassicPuzzleDragItem piece);
    /// <summary>Lets go of it. The finger may be beside it.</summary>
    void Drop(ClassicPuzzleDragItem piece, Vector2 finger);
}

/// <summary>A piece of a jigsaw.</summary>
public sealed class ClassicPuzzleDragItem : Image, IPress, IDrag
{
    const float LiftSeconds = 0.12f;

    /// <summary>From the finger to the cell by which it is held: it can be seen beside the hand.</summary>
    static readonly Vector2 above = new(-40, 60);

    static readonly Color wrongCover = Color.Of("#FF9C8C");

    readonly IPuzzleTable table;
    readonly Sprite home;
    readonly SeatPosition corner;
    readonly Vector2 handle;
    Vector2 held;
    Tween? lift;

    /// <param name="loose">As it lies about.</param>
    /// <param name="home">As it lies where it belongs.</param>
    public ClassicPuzzleDragItem(IPuzzleTable table, int targetID, PuzzlePiece piece, Sprite loose, Sprite home) : base($"{targetID}")
    {
        (this.table, this.targetID, this.piece, this.home, Sprite) = (table, targetID, piece, home, loose);
        ToNaturalSize();
        var cells = piece.shape.cells;
        corner = new SeatPosition(cells.Min(static cell => cell.x), cells.Min(static cell => cell.y));
        handle = CellMiddle(cells[0] - corner);
    }

    public int targetID { get; }
    public PuzzlePiece piece { get; }

    /// <summary>The cells that it covers on the board; none in the tray.</summary>
    public SeatPosition[]? lastPositionList { get; set; }

    /// <summary>It lies where it belongs, or is on its last way there.</summary>
    public bool IsHome => lastPositionList is { } cells && cells.SequenceEqual(piece.tarPositionList);

    /// <summary>The cells that it would cover if its handle lay there.</summary>
    public SeatPosition[] CellsAt(SeatPosition seat) => [.. piece.shape.cells.Select(cell => seat + cell - piece.shape.cells[0])];

    // From the middle of the piece, y up.
    Vector2 CellMiddle(SeatPosition cell) => new((cell.x + 0.5f) * Jigsaw.Cell - Width / 2, Height / 2 - (cell.y + 0.5f) * Jigsaw.Cell);

    /// <summary>On the board, but not where it belongs: grey, under a red cover.</summary>
    public bool Wrong { set => (Gray, Tint) = value ? (1, wrongCover) : (0, Color.White); }

    /// <summary>From now on it is part of the board.</summary>
    public void Settle() => (Sprite, Active) = (home, false);

    /// <summary>Where on the screen the cell lies by which it is held.</summary>
    public Vector2 Handle => LocalToScreen(handle);

    // On the board other pieces reach into its corners.
    public override bool HitTest(Vector2 point)
    {
        if (!base.HitTest(point) || lastPositionList is null) return base.HitTest(point);
        var at = ScreenToLocal(point);
        return Array.Exists(piece.shape.cells, cell => Vector2.Abs(at - CellMiddle(cell - corner)) is var away && MathF.Max(away.X, away.Y) <= Jigsaw.Cell / 2);
    }

    public void PointerDown(Pointer p) { }
    public void PointerUp(Pointer p) { }

    public bool Takes(Pointer p) => !IsHome && table.onDragItem is null && (lastPositionList is not null || table.TakesUp(Vector2.Abs(p.Position - p.Start)));

    // A mouse covers nothing: under it the piece stays where it was taken.
    public void BeginDrag(Pointer p)
    {
        held = ScreenPosition - p.Position;
        var (from, to) = (held, p.IsMouse ? -ScreenToLocal(p.Start) : above - handle);
        table.Lift(this);
        lift?.Kill();
        lift = this.Count(0, 1, LiftSeconds, way => held = Vector2.Lerp(from, LocalToScreen(to) - ScreenPosition, way));
        Drag(p);
    }

    public void Drag(Pointer p) => ScreenPosition = p.Position + held;

    public void EndDrag(Pointer p)
    {
        lift?.Complete();
        Drag(p);
        table.Drop(this, p.Position);
    }
}

/// <summary>A piece's place in the tray.</summary>
public sealed class ClassicPuzzleTargetItem : Node
{
    public const float Small = 0.8f;

    public ClassicPuzzleTargetItem(ClassicPuzzleDragItem dragItem) : base($"{dragItem.targetID}_{dragItem.piece.shape.type}")
    {
        Anchor = new(0, 1);
        Size = dragItem.Size * Small;
        this.dragItem = dragItem;
        TakeBack();
    }

    public ClassicPuzzleDragItem dragItem { get; }

    /// <summary>Where it stands in the tray, or is on its way to.</summary>
    public Vector2 Rest { get; set; }

    public void TakeBack()
    {
        Add(dragItem);
        (dragItem.Scale, dragItem.AnchoredPosition, dragItem.Wrong) = (new(Small, Small, 1), default, false);
    }
}
