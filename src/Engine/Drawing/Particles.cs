namespace Peekarium.Engine;

/// <summary>Many small pictures that fly by one recipe. They are drawn where the node stands among its siblings.</summary>
public class Particles : Node, IStep
{
    const int Cell = 64;

    // One cell for each shape, white, to be tinted.
    static readonly SKImage shapes = DrawShapes();

    // A place without any size would keep the processor from drawing those after it.
    static readonly SKRotationScaleMatrix vanished = new(1e-4f, 0, 0, 0);

    readonly ParticleRecipe recipe;
    readonly Particle[] particles;
    readonly SKRect[] cells;
    readonly SKRotationScaleMatrix[] places;
    readonly SKColor[] colors;
    double time, nextBurst;
    int next, burstsLeft;
    double over;

    record struct Particle(double Birth, float Life, Vector2 From, Vector2 Speed, float Size, float Turn, float Spin, SKColor Color);

    public Particles(string name, ParticleRecipe recipe) : base(name)
    {
        this.recipe = recipe;
        var alive = Math.Max(1, (int)MathF.Ceiling(recipe.Life.Y / recipe.Interval));
        particles = new Particle[recipe.Count * (recipe.Bursts > 0 ? Math.Min(recipe.Bursts, alive + 1) : alive + 1)];
        cells = new SKRect[particles.Length];
        Array.Fill(cells, SKRect.Create((int)recipe.Shape * Cell, 0, Cell, Cell));
        places = new SKRotationScaleMatrix[particles.Length];
        colors = new SKColor[particles.Length];
    }

    /// <summary>Until the last particle is gone.</summary>
    public bool Playing { get; private set; }

    public void Play()
    {
        Array.Clear(particles);
        (time, nextBurst, over, next) = (0, 0, 0, 0);
        burstsLeft = recipe.Bursts > 0 ? recipe.Bursts : int.MaxValue;
        Playing = true;
        Step(0);
    }

    public void Step(float seconds)
    {
        if (!Playing) return;
        time += seconds;
        while (burstsLeft > 0 && time >= nextBurst)
        {
            burstsLeft--;
            Burst();
            nextBurst += recipe.Interval;
        }
        Playing = burstsLeft > 0 || time < over;
        Changed();
    }

    void Burst()
    {
        var random = Stage!.Random;
        var at = Place();
        for (var i = 0; i < recipe.Count; i++)
        {
            if (!recipe.Together) at = Place();
            var angle = (recipe.Direction + Range(new(-recipe.Spread, recipe.Spread))) * MathF.PI / 180;
            var speed = Range(recipe.Speed);
            var life = Range(recipe.Life);
            particles[next] = new(nextBurst, life, at, new(MathF.Cos(angle) * speed, -MathF.Sin(angle) * speed), Range(recipe.Size),
                Range(new(0, 360)), Range(new(-recipe.Spin, recipe.Spin)), recipe.Colors[random.Next(recipe.Colors.Count)]);
            next = (next + 1) % particles.Length;
            over = Math.Max(over, nextBurst + life);
        }

        float Range(Vector2 range) => range.X + (range.Y - range.X) * random.NextSingle();
        Vector2 Place() => Size * (new Vector2(0.5f) + recipe.Area * new Vector2(Range(new(-0.5f, 0.5f)), Range(new(-0.5f, 0.5f))));
    }

    protected override bool Draws => Playing;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        for (var i = 0; i < particles.Length; i++)
        {
            ref readonly var particle = ref particles[i];
            var age = (float)(time - particle.Birth);
            var way = particle.Life > 0 ? age / particle.Life : 1;
            if (way >= 1)
            {
                (places[i], colors[i]) = (vanished, default);
                continue;
            }
            // Braked by the air, so much of the first speed is left to go.
            var gone = (1 - MathF.Exp(-recipe.Drag * age)) / recipe.Drag;
            var at = particle.From + particle.Speed * gone + new Vector2(0, recipe.Gravity * age * age / 2);
            var scale = particle.Size * (1 + (recipe.Growth - 1) * way) / Cell;
            places[i] = SKRotationScaleMatrix.CreateDegrees(scale, particle.Turn + particle.Spin * age, at.X, at.Y, Cell / 2f, Cell / 2f);
            colors[i] = particle.Color.WithAlpha((byte)(255 * alpha * MathF.Min(1, (1 - way) * 3)));
        }
        canvas.DrawAtlas(shapes, cells, places, colors, SKBlendMode.Modulate, new SKSamplingOptions(SKFilterMode.Linear), Stage!.Paint(1));
    }

    static SKImage DrawShapes()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Cell * 4, Cell));
        var canvas = surface.Canvas;
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round, StrokeWidth = 8, Style = SKPaintStyle.StrokeAndFill };
        using var star = new SKPathBuilder();
        star.AddPoly([.. Enumerable.Range(0, 10).Select(static i => Star(i))], true);
        using var path = star.Detach();
        canvas.DrawPath(path, paint);
        paint.Style = SKPaintStyle.Fill;
        canvas.DrawRoundRect(Cell + 20, 4, 24, 56, 6, 6, paint);
        canvas.DrawCircle(2.5f * Cell, Cell / 2f, 26, paint);
        paint.Shader = SKShader.CreateRadialGradient(new(3.5f * Cell, Cell / 2f), 30, [SKColors.White, SKColors.White.WithAlpha(150), SKColors.White.WithAlpha(0)], [0, 0.6f, 1], SKShaderTileMode.Clamp);
        canvas.DrawCircle(3.5f * Cell, Cell / 2f, 30, paint);
        return surface.Snapshot();

        static SKPoint Star(int i)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 5);
            var radius = i % 2 == 0 ? 26 : 12;
            return new(Cell / 2f + radius * sin, Cell / 2f - radius * cos);
        }
    }
}
