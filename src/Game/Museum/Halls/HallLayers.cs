namespace Peekarium;

/// <summary>The layers of a hall in which its life goes on. The card puts them between its own parts, and may hide them.</summary>
public sealed class HallLayers
{
    /// <summary>Right over the hall's picture.</summary>
    public Node Life { get; } = Layer("Life");
    /// <summary>Over the frames and below the tables: who looks at paintings.</summary>
    public Node Back { get; } = Layer("Back");
    /// <summary>Over the tables: who looks at curios.</summary>
    public Node Front { get; } = Layer("Front");
    /// <summary>Over the prices: coins, and guests who can be tapped.</summary>
    public Node Guests { get; } = Layer("Guests");

    static Node Layer(string name)
    {
        var layer = new Node(name);
        layer.Stretch();
        return layer;
    }
}

/// <summary>A hall is 1080 x 1120; places are from its upper left corner.</summary>
static class Hall
{
    public const float Width = 1080, Height = 1120;

    /// <summary>Where feet go: two lines before the tables, two along the wall, and before them all one for those of the house and for guests of renown, one for thieves.</summary>
    public static readonly float[] Lines = [1030, 1046, 762, 770, 1054, 1058];

    static readonly Dictionary<int, (float Left, float Right)> stands = new()
    {
        [101] = (70, 330),
        [102] = (410, 670),
        [103] = (750, 1010),
        [201] = (330, 430),
        [202] = (650, 750),
    };

    /// <summary>Where people stop for a seat, to its left and to its right.</summary>
    public static (float Left, float Right) Stands(int seat) => stands.GetValueOrDefault(seat, (Width / 2 - 130, Width / 2 + 130));

    /// <summary>The same for whoever comes from that side, as a place.</summary>
    public static Vector2 Stop(int seat, int side, float y = 0) => Place(side < 0 ? Stands(seat).Left : Stands(seat).Right, y);

    /// <summary>From the middle of the hall, y up.</summary>
    public static Vector2 Place(float x, float y) => new(x - Width / 2, Height / 2 - y);
}
