using Peekarium.Engine;
using SkiaSharp;

namespace Peekarium.Content;

/// <summary>Draws the things of a scene with what makes them lie in one room: even outlines, shadows and a common light.</summary>
sealed class ScenePainter(Func<string, Drawing> find)
{
    // The shadow that a thing throws is blurred; beyond so many widths of a blur nobody sees it.
    const float Blur = 3.5f, Faded = 2.25f;

    static readonly SKColor shadowInk = SKColor.Parse("#3A1F33");

    /// <summary>A background with the things painted into it, in its light. The origin is the scene's upper left corner.</summary>
    /// <param name="painted">Where there is light; the scene alone where none is named.</param>
    public void Ground(SKCanvas canvas, int width, int height, string? background, IEnumerable<SceneThing> things, SKRect? painted = null)
    {
        if (background is null) return;
        using (var picture = find(background).Picture()) canvas.DrawPicture(picture);
        foreach (var thing in things)
        {
            canvas.Save();
            canvas.Translate(width / 2f + thing.X, height / 2f - thing.Y);
            canvas.RotateDegrees(-thing.Rotate);
            Thing(canvas, thing);
            canvas.Restore();
        }
        Light(canvas, width, height, painted ?? SKRect.Create(width, height));
    }

    /// <summary>One thing round the canvas's origin. It stays within its size; only its shadow ends softly beyond.</summary>
    public void Thing(SKCanvas canvas, SceneThing thing)
    {
        if (thing.Draw is null) return;
        var drawing = find(thing.Draw);
        var scale = thing.Width / drawing.Box.Width;
        var box = SKRect.Create(-thing.Width / 2, -thing.Height / 2, thing.Width, thing.Height);
        if (thing.Shadow == "floor")
        {
            var (middle, height, soft) = Floor(thing, scale);
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, soft);
            using var dark = new SKPaint { Color = shadowInk.WithAlpha(80), IsAntialias = true, MaskFilter = blur };
            canvas.DrawOval(4 * scale, middle, thing.Width * 0.32f, height, dark);
        }
        var far = Far(thing);
        using var drop = thing.Shadow == "none" ? null : SKImageFilter.CreateDropShadow(far, far, Blur, Blur, shadowInk.WithAlpha(70));
        using var layer = new SKPaint { ImageFilter = drop, ColorF = new(1, 1, 1, thing.Alpha) };
        canvas.SaveLayer(layer);
        canvas.ClipRect(box);
        canvas.Translate(box.Left, box.Top);
        if (thing.Flip)
        {
            canvas.Translate(thing.Width, 0);
            canvas.Scale(-1, 1);
        }
        canvas.Scale(scale, thing.Height / drawing.Box.Height);
        using (var picture = drawing.Picture(new(thing.State, thing.Swap, thing.Flip, Outline(scale)))) canvas.DrawPicture(picture);
        canvas.Restore();
    }

    static float Far(SceneThing thing) => thing.Shadow == "wall" ? 8 : 4;

    // The oval on which it stands, from its own middle.
    static (float Middle, float Height, float Soft) Floor(SceneThing thing, float scale) => (thing.Height * (240 / 256f - 0.5f), 4 + 5 * scale, 2 + 3 * scale);

    /// <summary>How far beyond its size a thing's shadow ends. A picture of the thing alone is so much larger all round.</summary>
    public int Edge(SceneThing thing)
    {
        if (thing.Draw is null || thing.Shadow == "none") return 0;
        var edge = Far(thing) + Faded * Blur;
        if (thing.Shadow == "floor")
        {
            var (middle, height, soft) = Floor(thing, thing.Width / find(thing.Draw).Box.Width);
            edge = MathF.Max(edge, middle + height + Faded * soft - thing.Height / 2);
        }
        return (int)MathF.Ceiling(edge);
    }

    /// <summary>A thing that is not painted into its scene, upright, but in the light of its place there.</summary>
    public SKImage Loose(int width, int height, SceneThing thing)
    {
        var edge = Edge(thing);
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(thing.Width) + 2 * edge, (int)MathF.Ceiling(thing.Height) + 2 * edge));
        var canvas = surface.Canvas;
        canvas.Translate(thing.Width / 2 + edge, thing.Height / 2 + edge);
        for (var i = 0; i < 5; i++) Thing(canvas, thing);   // Its soft edge becomes whole, so that the light meets nothing but its colours.
        canvas.Save();
        canvas.Translate(-width / 2f - thing.X, thing.Y - height / 2f);
        Light(canvas, width, height, SKRect.Create(width, height));
        canvas.Restore();
        using var shape = new SKPaint { BlendMode = SKBlendMode.DstIn };
        canvas.SaveLayer(shape);
        Thing(canvas, thing);
        canvas.Restore();
        return surface.Snapshot();
    }

    /// <summary>Thinner on small things, but never hair-thin, so that all have nearly the same line.</summary>
    internal static float Outline(float scale) => MathF.Round(4.6f / MathF.Sqrt(scale) * 2) / 2;

    /// <summary>Warm from the upper left, cooler and darker to the corners. In a wide scene the light's middle is drawn out.</summary>
    internal static void Light(SKCanvas canvas, int width, int height, SKRect painted)
    {
        float screen = MathF.Min(width, 1080), middle = screen * 0.42f, reach = MathF.Max(height, screen * 1.29f);
        using var warm = SKShader.CreateRadialGradient(new(screen * 0.25f, height * 0.18f), reach * 0.95f,
            [SKColor.Parse("#A8FFEDB8"), SKColor.Parse("#30FFD9A0"), SKColor.Parse("#8A4A3470")], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var edge = SKShader.CreateRadialGradient(new(middle, height * 0.42f), reach * 0.8f,
            [SKColors.White, SKColors.White, SKColor.Parse("#B79AB0")], [0, 0.62f, 1], SKShaderTileMode.Clamp);
        using var soft = new SKPaint { BlendMode = SKBlendMode.SoftLight, Shader = warm };
        using var dark = new SKPaint { BlendMode = SKBlendMode.Multiply, Shader = edge };
        var wider = width - screen;
        Part(painted.Left, middle - painted.Left, painted.Left, 1);
        if (wider > 0) Part(middle, 1, middle, wider);
        Part(middle, screen - middle + painted.Right - width, middle + wider, 1);

        void Part(float from, float length, float at, float stretch)
        {
            canvas.Save();
            canvas.Translate(at, 0);
            canvas.Scale(stretch, 1);
            canvas.Translate(-from, 0);
            canvas.DrawRect(from, painted.Top, length, painted.Height, soft);
            canvas.DrawRect(from, painted.Top, length, painted.Height, dark);
            canvas.Restore();
        }
    }
}
