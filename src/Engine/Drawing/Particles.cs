namespace Peekarium.Engine;

/// <summary>Many small pictures that fly out from the middle by one recipe. They are drawn where the node stands among its siblings.</summary>
public class Particles : Node, IStep
{
    const int Cell = 64;

    // One cell for each shape, white, to be tinted.
    static readonly SKImage shapes = DrawShapes();

    readonly ParticleRecipe recipe;
    readonly Particle[] particles;
    readonly SKRect[] cells;
    readonly SKRotationScaleMatrix[] places;
    readonly SKColor[] colors;
    float time;

    record struct Particle(float Life, Vector2 Speed, float Size, float Turn, float Spin, SKColor Color);

    public Particles(string name, ParticleRecipe recipe) : base(name)
    {
        this.recipe = recipe;
        particles = new Particle[recipe.Count];
        cells = new SKRect[particles.Length];
        Array.Fill(cells, SKRect.Create((int)recipe.Shape * Cell, 0, Cell, Cell));
        places = new SKRotationScaleMatrix[particles.Length];
        colors = new SKColor[particles.Length];
    }

    /// <summary>Until the last particle is gone.</summary>
    public bool Playing { get; private set; }

    public void Play()
    {
        var random = Stage!.Random;
        (time, Playing) = (0, true);
        foreach (ref var particle in particles.AsSpan())
        {
            var (sin, cos) = MathF.SinCos(Range(new(0, MathF.Tau)));
            particle = new(Range(recipe.Life), new Vector2(cos, sin) * Range(recipe.Speed), Range(recipe.Size),
                Range(new(0, 360)), Range(new(-recipe.Spin, recipe.Spin)), recipe.Colors[random.Next(recipe.Colors.Count)]);
        }
        Changed();

        float Range(Vector2 range) => range.X + (range.Y - range.X) * random.NextSingle();
    }

    public void Step(float seconds)
    {
        if (!Playing) return;
        time += seconds;
        Playing = time < recipe.Life.Y;
        Changed();
    }

    protected override bool Draws => Playing;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        for (var i = 0; i < particles.Length; i++)
        {
            ref readonly var particle = ref particles[i];
            var way = time / particle.Life;
            if (way >= 1)
            {
                (places[i], colors[i]) = (default, default);
                continue;
            }
            // Braked by the air, so much of the first speed is left to go.
            var gone = (1 - MathF.Exp(-recipe.Drag * time)) / recipe.Drag;
            var at = Size / 2 + particle.Speed * gone + new Vector2(0, recipe.Gravity * time * time / 2);
            var scale = particle.Size * (1 + (recipe.Growth - 1) * way) / Cell;
            places[i] = SKRotationScaleMatrix.CreateDegrees(scale, particle.Turn + particle.Spin * time, at.X, at.Y, Cell / 2f, Cell / 2f);
            colors[i] = particle.Color.WithAlpha((byte)(255 * alpha * MathF.Min(1, (1 - way) * 3)));
        }
        canvas.DrawAtlas(shapes, cells, places, colors, SKBlendMode.Modulate, new SKSamplingOptions(SKFilterMode.Linear), Stage!.Paint(1));
    }

    static SKImage DrawShapes()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Cell * 2, Cell));
        var canvas = surface.Canvas;
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round, StrokeWidth = 8, Style = SKPaintStyle.StrokeAndFill };
        using var star = new SKPathBuilder();
        star.AddPoly([.. Enumerable.Range(0, 10).Select(static i => Star(i))], true);
        using var path = star.Detach();
        canvas.DrawPath(path, paint);
        paint.Style = SKPaintStyle.Fill;
        paint.Shader = SKShader.CreateRadialGradient(new(1.5f * Cell, Cell / 2f), 30, [SKColors.White, SKColors.White.WithAlpha(150), SKColors.White.WithAlpha(0)], [0, 0.6f, 1], SKShaderTileMode.Clamp);
        canvas.DrawCircle(1.5f * Cell, Cell / 2f, 30, paint);
        return surface.Snapshot();

        static SKPoint Star(int i)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 5);
            var radius = i % 2 == 0 ? 26 : 12;
            return new(Cell / 2f + radius * sin, Cell / 2f - radius * cos);
        }
    }
}
