namespace Peekarium.Engine;

public enum ParticleShape { Star, Puff }

/// <summary>What a burst of particles looks like. Ranges are from X to Y; lengths are canvas units, y up, times seconds.</summary>
public sealed record ParticleRecipe
{
    public ParticleShape Shape { get; init; }
    public IReadOnlyList<SKColor> Colors { get; init; } = [SKColors.White];

    public int Count { get; init; } = 16;
    public Vector2 Life { get; init; } = new(0.6f, 1);
    public Vector2 Speed { get; init; } = new(300, 600);

    /// <summary>How soon the air brakes them.</summary>
    public float Drag { get; init; } = 3;
    public float Gravity { get; init; } = 300;
    public Vector2 Size { get; init; } = new(24, 48);

    /// <summary>The share of its size that a particle ends with.</summary>
    public float Growth { get; init; } = 0.4f;

    /// <summary>Degrees in a second, either way.</summary>
    public float Spin { get; init; } = 240;

    /// <summary>Stars fly out from behind a reward.</summary>
    public static readonly ParticleRecipe StarBurst = new()
    {
        Colors = [Palette.Yellow.Base, Palette.Yellow.Light, Palette.Orange.Light],
        Count = 22,
        Life = new(0.7f, 1.2f),
        Speed = new(500, 1100),
        Gravity = 250,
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
