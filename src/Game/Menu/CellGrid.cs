namespace Peekarium;

/// <summary>Two columns of cells. Its places are numbered from 1, row by row; cards of the host's take some of them and push the levels on.</summary>
public readonly record struct CellGrid(Vector2 Cell, float Gap)
{
    const float Side = 20, HiddenFrom = 50;

    public float Row => Cell.Y + Gap;

    /// <summary>The middle of a place, from the middle of the upper edge.</summary>
    public Vector2 Place(int place) => new((place % 2 == 1 ? -1 : 1) * (Side + Cell.X / 2), -(Cell.Y / 2 + Row * RowOf(place)));

    public static int RowOf(int place) => (place - 1) / 2;
    public float Length(int cells) => Row * ((cells + 1) / 2);

    /// <summary>How many places have been scrolled away.</summary>
    public int Above(float scrolled) => Math.Max(2 * (int)MathF.Floor((scrolled - HiddenFrom) / Row), 0);

    /// <summary>How many places the screen shows.</summary>
    public int InView => 2 * (int)MathF.Ceiling(SystemDefine.RealHeight() / Cell.Y);

    /// <summary>The place of a level behind the host's cards.</summary>
    public static int PlaceOf(int level, IEnumerable<ADItem> ads)
    {
        var pushed = 0;
        foreach (var ad in ads)
            if (ad.Active && ad.id <= level + pushed) pushed++;
        return level + pushed;
    }
}
