namespace Peekarium;

/// <summary>
/// Where a picture is searched: between a bar that helps and one with what is looked for. On a wide screen the bars stand beside it, if that makes it larger.
/// </summary>
public sealed class SearchRoom : Node
{
    const float Bare = 162, Above = 290, Column = 580, WideColumn = 640, Head = 416;

    readonly ZoomPicture picture;
    readonly Node top;
    readonly Board board;
    readonly GoalBar goals;
    readonly Image wall;
    readonly Surroundings around;
    float column, away;

    /// <param name="top">What helps, along the upper edge of the screen.</param>
    /// <param name="wall">What lies behind all of it.</param>
    public SearchRoom(ZoomPicture picture, Node top, GoalBar goals, Image wall) : base("mainImageView")
    {
        (this.picture, this.top, this.goals, this.wall, Clips) = (picture, top, goals, wall, true);
        board = top.Add(new Board("board", Palette.Teal, Above, above: true));
        board.ToBack();
        Children = [around = new(picture), picture];
    }

    /// <summary>The bars stand beside the picture.</summary>
    public bool Beside { get; private set; }

    /// <summary>How far to the right an offer comes to lie, so that it covers nothing of the picture.</summary>
    public float OfferX => Beside ? Width + column / 2 - LimitTimeAD.Rest : 0;

    /// <summary>Gives the picture all that the bars leave, and the bars their places. Answers how high the upper one is.</summary>
    public float Fit(float banner)
    {
        var screen = Stage!.Screen;
        var (between, side) = (new Vector2(screen.X, screen.Y - Above - GoalBar.Tall - banner), new Vector2(screen.X - Column, screen.Y - banner));
        var shown = Active && picture.mainImage.Sprite is not null;
        Beside = shown && Scale(side) > Scale(between);
        // The column takes what the picture would leave as a mere strip.
        column = Beside ? Math.Clamp(screen.X - picture.Width * Scale(side), Column, WideColumn) : 0;
        if (Beside) Stretch(0, banner, column, 0);
        else Stretch(0, GoalBar.Tall + banner, 0, Above);
        (top.AnchorMin, top.Width) = Beside ? (Vector2.One, column) : (new(0, 1), screen.X);
        (board.Height, board.Surface) = (Beside ? Head : Active ? Above : Bare, Beside ? new SideSurface(Palette.Teal) : new RoofSurface(Palette.Teal));
        goals.BannerHeight = banner;
        if (Beside) goals.Stand(new(column, screen.Y - Head));
        goals.Refresh();
        PlaceBars(away);
        if (shown)
        {
            picture.Fit();
            around.Active = Beside || Width > picture.Width * picture.originScale + 1;
            if (around.Active) around.Paint();
        }
        return board.Height;

        float Scale(Vector2 room) => Math.Min(room.X / picture.Width, room.Y / picture.Height);
    }

    /// <summary>The bars above and below slide in. Beside the picture they stand there from the first: on their way they would leave a gap.</summary>
    public Tween Enter(float seconds) => this.Count(1, 0, seconds, PlaceBars);

    void PlaceBars(float away)
    {
        this.away = away;
        top.AnchoredPosition = Beside ? new(-column / 2, 0) : new(0, board.Height * away);
        // Where nobody sees it, it isn't drawn.
        wall.Tint = Beside ? Color.Clear : Color.White;
        goals.AnchoredPosition = Beside ? top.AnchoredPosition : new(0, -goals.Height * away);
    }
}
