namespace Peekarium;

/// <summary>A picture cut into tiles, which are put in order by swapping them.</summary>
public sealed class ImageCreater : Image
{
    const int Side = 3;
    const float Tile = 300, Gap = 8;

    readonly Sprite[] sprites;

    public ImageCreater() : base(nameof(ImageCreater))
    {
        Stretch();
        Tint = Color.Of("#6E4F5C");
        Canvas = Add(new Node("Canvas"));
        Canvas.Stretch();
        var picture = Resources.Sprite("bg_kitchen")!.Cut(1);
        var (width, height) = (picture.Source.Width / Side, picture.Source.Height / Side);
        sprites = [.. Enumerable.Range(0, Side * Side).Select(i =>
            new Sprite($"tile_{i}", picture.Texture, SKRectI.Create(picture.Source.Left + i % Side * width, picture.Source.Top + i / Side * height, width, height)))];
        GameManager.RandomArray(sprites);
        for (var i = 0; i < sprites.Length; i++)
        {
            var name = sprites[i].Name;
            Canvas.Add(new Node($"{i}")
            {
                Size = new(Tile),
                AnchoredPosition = new Vector2(i % Side - (Side - 1) / 2f, (Side - 1) / 2f - i / Side) * (Tile + Gap),
                Children = [new DragOnPic(name[(name.LastIndexOf('_') + 1)..], this) { Sprite = sprites[i], Size = new(Tile) }],
            });
        }
    }

    /// <summary>The cells, and a piece while it is dragged.</summary>
    public Node Canvas { get; }

    public IEnumerable<Node> Cells => Canvas.Children.Where(static child => child is not DragOnPic);
}

/// <summary>A tile. Its name says in which cell it belongs.</summary>
public sealed class DragOnPic : Image, IPress, IDrag
{
    readonly ImageCreater game;
    Node? myParent;

    public DragOnPic(string name, ImageCreater game) : base(name) => (this.game, Tag) = (game, GameManager.Cell);

    public void PointerDown(Pointer p) { }
    public void PointerUp(Pointer p) { }

    public void BeginDrag(Pointer p)
    {
        (myParent, BlocksHits) = (Parent, false);
        SetParent(game.Canvas, keepWorld: true);
    }

    public void Drag(Pointer p) => ScreenPosition = p.Position;

    public void EndDrag(Pointer p)
    {
        GameManager.SetParent(this, Stage!.HitsAt(p.Position).FirstOrDefault(), myParent!);
        BlocksHits = true;
        GameManager.CheckWin(game);
    }
}

public static class GameManager
{
    internal const string Cell = "Cell";

    public static void RandomArray<T>(T[] array)
    {
        for (var i = 0; i < array.Length; i++)
        {
            var other = Stage.Now.Random.Next(i, array.Length);
            (array[i], array[other]) = (array[other], array[i]);
        }
    }

    /// <summary>Two pieces swap their cells; dropped anywhere else, the piece goes back.</summary>
    public static void SetParent(Node piece, Node? target, Node oldParent)
    {
        if (target is { Tag: Cell, Parent: { } cell })
        {
            Put(target, oldParent);
            Put(piece, cell);
        }
        else
        {
            Put(piece, oldParent);
        }

        static void Put(Node piece, Node cell)
        {
            piece.SetParent(cell, keepWorld: false);
            piece.AnchoredPosition = default;
        }
    }

    public static bool CheckWin(ImageCreater game)
    {
        if (!game.Cells.All(static cell => cell.Children is [var piece, ..] && piece.Name == cell.Name)) return false;
        Stage.Now.Log(LogKind.Log, "Win!!!");
        return true;
    }
}
