namespace Peekarium;

/// <summary>Where a picture is searched: between a bar that helps and one with what is looked for. In a wide window both stand in a column beside it.</summary>
public sealed class SearchRoom : Node
{
    const float Bare = 162, Above = 290, Head = 416, Column = 580, WideColumn = 640;

    readonly ZoomPicture picture;
    readonly Node top;
    readonly Image board, wall;
    readonly GoalBar goals;
    readonly Surroundings around;
    SideColumn column;
    float away;

    /// <param name="top">What helps, along the upper edge of the screen.</param>
    /// <param name="wall">What lies behind all of it.</param>
    public SearchRoom(ZoomPicture picture, Node top, GoalBar goals, Image wall) : base("mainImageView")
    {
        (this.picture, this.top, this.goals, this.wall, Clips) = (picture, top, goals, wall, true);
        board = top.Add(new Image("board"));
        board.Stretch();
        board.ToBack();
        Children = [around = new(picture), picture];
    }

    /// <summary>What has another place in the column than in the upper bar: both from the middle of the upper edge.</summary>
    public required (Node Part, Vector2 Bar, Vector2 Column)[] Parts { get; init; }

    /// <summary>Gives the picture all that the bars leave, and the bars their places. Answers how high the upper one is.</summary>
    public float Fit(float banner)
    {
        var (screen, shown) = (Stage!.Screen, Active && picture.mainImage.Sprite is not null);
        column = new(shown ? picture.Size : default, banner, (Above, GoalBar.Tall), 0, Column, WideColumn);
        column.Frame(this);
        (top.AnchorMin, top.Size) = column.Stands ? (Vector2.One, new Vector2(column.Width, Head)) : (Vector2.UnitY, new(screen.X, Active ? Above : Bare));
        board.Surface = column.Stands ? new SideSurface(Palette.Teal) : new RoofSurface(Palette.Teal);
        foreach (var (part, bar, beside) in Parts) (part.Anchor, part.AnchoredPosition) = (new(0.5f, 1), column.Stands ? beside : bar);
        goals.Fit(column.Stands ? new(column.Width, screen.Y - Head) : new(screen.X, GoalBar.Tall + banner), banner);
        PlaceBars(away);
        if (shown)
        {
            picture.Fit();
            around.Active = column.Stands || Width > picture.Width * picture.originScale + 1;
            if (around.Active) around.Paint();
        }
        return top.Height;
    }

    /// <summary>The bars above and below slide in. Beside the picture they stand there from the first: on their way they would leave a gap.</summary>
    public Tween Enter(float seconds) => this.Count(1, 0, seconds, PlaceBars);

    void PlaceBars(float away)
    {
        this.away = away;
        // Where nobody sees it, it isn't drawn.
        wall.Tint = column.Stands ? Color.Clear : Color.White;
        var (x, hidden) = (-column.Width / 2, column.Stands ? 0 : away);
        (top.AnchoredPosition, goals.AnchoredPosition) = (new(x, top.Height * hidden), new(x, -goals.Height * hidden));
    }
}
