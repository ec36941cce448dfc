namespace Peekarium.Engine;

public enum ParticleShape { Star, Ribbon, Dot, Puff }

/// <summary>What a burst of particles looks like. Ranges are from X to Y; lengths are canvas units, y up, times seconds.</summary>
public sealed record ParticleRecipe
{
    public ParticleShape Shape { get; init; }
    public IReadOnlyList<SKColor> Colors { get; init; } = [SKColors.White];

    /// <summary>In one burst.</summary>
    public int Count { get; init; } = 16;

    /// <summary>0 for no end.</summary>
    public int Bursts { get; init; } = 1;
    public float Interval { get; init; } = 0.4f;

    /// <summary>The share of the node's rectangle in which bursts begin; 0 is its middle.</summary>
    public Vector2 Area { get; init; }

    /// <summary>Off, each particle begins at a place of its own.</summary>
    public bool Together { get; init; } = true;

    public Vector2 Life { get; init; } = new(0.6f, 1);
    public Vector2 Speed { get; init; } = new(300, 600);

    /// <summary>The middle of their way and how far they spread from it, in degrees; 90 is up.</summary>
    public float Direction { get; init; } = 90;
    public float Spread { get; init; } = 180;

    /// <summary>How soon the air brakes them.</summary>
    public float Drag { get; init; } = 3;
    public float Gravity { get; init; } = 300;
    public Vector2 Size { get; init; } = new(24, 48);

    /// <summary>The share of its size that a particle ends with.</summary>
    public float Growth { get; init; } = 0.4f;

    /// <summary>Degrees in a second, either way.</summary>
    public float Spin { get; init; } = 240;

    static readonly SKColor[] party = [Palette.Red.Base, Palette.Yellow.Base, Palette.Green.Base, Palette.Blue.Base, Palette.Pink.Base, Palette.Purple.Base];

    /// <summary>Stars fly out from behind a reward.</summary>
    public static readonly ParticleRecipe StarBurst = new()
    {
        Colors = [Palette.Yellow.Base, Palette.Yellow.Light, Palette.Orange.Light],
        Count = 22,
        Life = new(0.7f, 1.2f),
        Speed = new(500, 1100),
        Gravity = 250,
    };

    /// <summary>Paper ribbons rain over the whole rectangle.</summary>
    public static readonly ParticleRecipe Ribbons = new()
    {
        Shape = ParticleShape.Ribbon,
        Colors = party,
        Count = 12,
        Bursts = 14,
        Interval = 0.2f,
        Area = new(1, 0),
        Together = false,
        Life = new(2.6f, 3.8f),
        Speed = new(60, 260),
        Direction = 270,
        Spread = 50,
        Drag = 0.6f,
        Gravity = 380,
        Size = new(26, 44),
        Growth = 1,
        Spin = 300,
    };

    /// <summary>A small cloud where something falls into its place.</summary>
    public static readonly ParticleRecipe Puff = new()
    {
        Shape = ParticleShape.Puff,
        Colors = [SKColors.White, Palette.Cream.Light],
        Count = 10,
        Life = new(0.35f, 0.6f),
        Speed = new(120, 320),
        Drag = 5,
        Gravity = -60,
        Size = new(40, 80),
        Growth = 1.5f,
        Spin = 60,
    };
}
