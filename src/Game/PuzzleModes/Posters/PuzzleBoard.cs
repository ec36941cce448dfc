namespace Peekarium;

/// <summary>A cell of a jigsaw's board: column and row from the upper left.</summary>
public readonly record struct SeatPosition(int x, int y)
{
    public static SeatPosition operator +(SeatPosition a, SeatPosition b) => new(a.x + b.x, a.y + b.y);
    public static SeatPosition operator -(SeatPosition a, SeatPosition b) => new(a.x - b.x, a.y - b.y);
}

/// <summary>Some cells in one piece. The player holds it by the first.</summary>
public sealed record PuzzleShape(string type, SeatPosition[] cells);

/// <summary>A piece and the cells that it belongs to.</summary>
public sealed record PuzzlePiece(PuzzleShape shape, SeatPosition[] tarPositionList);

/// <summary>The board of a jigsaw: sawn into pieces by chance, and then filled with them again.</summary>
public sealed class PuzzleBoard
{
    public const int Row_X = 8, Row_Y = 10;
    const int minCount = 3, maxCount = 5;

    // From the leftmost cell of the upper row.
    static readonly PuzzleShape[] shapes =
    [
        Shape("1", (0, 0)),
        Shape("2_1", (0, 1), (0, 0)),
        Shape("2_2", (1, 0), (0, 0)),
        Shape("3_1", (0, 1), (1, 0), (0, 0)),
        Shape("3_2", (1, 1), (1, 0), (0, 0)),
        Shape("3_3", (1, 1), (0, 1), (0, 0)),
        Shape("3_4", (0, 1), (-1, 1), (0, 0)),
        Shape("3_5", (2, 0), (1, 0), (0, 0)),
        Shape("3_6", (0, 2), (0, 1), (0, 0)),
        Shape("4_1", (1, 1), (0, 1), (1, 0), (0, 0)),
        Shape("4_2", (0, 2), (0, 1), (1, 0), (0, 0)),
        Shape("4_3", (0, 2), (1, 1), (0, 1), (0, 0)),
        Shape("4_4", (0, 2), (-1, 2), (0, 1), (0, 0)),
        Shape("5_1", (1, 2), (1, 1), (2, 0), (1, 0), (0, 0)),
        Shape("5_2", (2, 2), (1, 2), (1, 1), (1, 0), (0, 0)),
        Shape("5_3", (0, 2), (1, 1), (0, 1), (-1, 1), (0, 0)),
    ];

    readonly bool[,] taken = new bool[Row_X, Row_Y];

    static PuzzleShape Shape(string type, params (int x, int y)[] cells) => new(type, [.. cells.Select(static cell => new SeatPosition(cell.x, cell.y))]);

    /// <summary>In the order in which they were sawn.</summary>
    public List<PuzzlePiece> Pieces { get; } = [];

    /// <summary>The piece that each cell belongs to.</summary>
    public int[,] Owner { get; } = new int[Row_X, Row_Y];

    public PuzzleBoard(Random random)
    {
        for (var seat = 0; seat < Row_X * Row_Y; seat++)
        {
            var at = new SeatPosition(seat % Row_X, seat / Row_X);
            if (!IsFree(at)) continue;
            var shape = Draw(at, random);
            SeatPosition[] cells = [.. shape.cells.Select(cell => at + cell)];
            foreach (var (x, y) in cells) Owner[x, y] = Pieces.Count;
            SitDown(cells);
            Pieces.Add(new(shape, cells));
        }
        Array.Clear(taken);
    }

    // A size that has no place is drawn smaller; a single cell always has one.
    PuzzleShape Draw(SeatPosition at, Random random)
    {
        for (var size = random.Next(minCount, maxCount + 1); ; size--)
        {
            PuzzleShape[] fitting = [.. shapes.Where(shape => shape.cells.Length == size && CanSitDown(shape.cells.Select(cell => at + cell)))];
            if (fitting.Length > 0) return fitting[random.Next(fitting.Length)];
        }
    }

    bool IsFree(SeatPosition at) => at is { x: >= 0 and < Row_X, y: >= 0 and < Row_Y } && !taken[at.x, at.y];

    public bool CanSitDown(IEnumerable<SeatPosition> cells) => cells.All(IsFree);
    public void SitDown(IEnumerable<SeatPosition> cells) => Take(cells, true);
    public void GetUp(IEnumerable<SeatPosition> cells) => Take(cells, false);

    void Take(IEnumerable<SeatPosition> cells, bool take)
    {
        foreach (var (x, y) in cells) taken[x, y] = take;
    }
}
