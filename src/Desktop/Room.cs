using Peekarium.Engine;
using SkiaSharp;

namespace Peekarium.Desktop;

/// <summary>What lies beside the phone screen in a wide window: a room in the evening, lit by the game. Painted once for each size.</summary>
sealed class Room : IDisposable
{
    const float Floor = 250, Panel = 385;
    static readonly SKColor night = SKColor.Parse("#1B1226"), glow = SKColor.Parse("#FFD9A0");

    /// <summary>From the game's edge outwards to a thing's middle, from the window's lower edge up to its foot, and its width. The later thing lies in front.</summary>
    sealed record Thing(string Name, float Out, float Up, float Width);

    static readonly Thing[] left =
    [
        new("frame-moon", 250, 1130, 290), new("frame-sea", 650, 1270, 360), new("frame-mouse", 580, 990, 210),
        new("window", 1220, 740, 580), new("chair", 1200, 110, 540), new("plant", 1760, 130, 360), new("cat", 290, 70, 400),
    ];

    static readonly Thing[] right =
    [
        new("frame-cat", 250, 1130, 270), new("frame-leaf", 540, 1260, 180), new("frame-fish", 660, 980, 310),
        new("clock", 1100, 180, 280), new("window", 1640, 740, 580), new("plant", 700, 130, 360), new("mouse", 250, 90, 150),
    ];

    readonly Dictionary<string, SKPicture> pictures = [];
    SKImage? leftSide, rightSide;
    SKRect painted;

    public void Draw(SKCanvas canvas, SKRect window)
    {
        var shape = ScreenShape.Of(new(window.Width, window.Height), wide: false);
        if (shape.Corner.Y > 0) canvas.Clear(night);
        if (shape.Screen.X * shape.Scale >= window.Width) return;
        if (window != painted)
        {
            Dispose();
            (leftSide, rightSide, painted) = (Paint(shape, window.Height, left, false), Paint(shape, window.Height, right, true), window);
        }
        canvas.DrawImage(leftSide, 0, 0, SKSamplingOptions.Default);
        canvas.DrawImage(rightSide, window.Width - rightSide!.Width, 0, SKSamplingOptions.Default);
    }

    // The right side is the left one mirrored: there too the light comes from the game.
    SKImage Paint(ScreenShape shape, float height, Thing[] things, bool mirrored)
    {
        // One pixel goes under the game's edge.
        var width = shape.Corner.X + 2;
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(width, height));
        if (mirrored) canvas.Scale(-1, 1, width / 2, 0);
        canvas.Translate(width, height);
        canvas.Scale(shape.Scale);
        var all = new SKRect(-width / shape.Scale, -height / shape.Scale, 0, 0);
        for (var up = Floor + Panel - 10; up < -all.Top; up += 360) Row("wall", 360, up);
        Row("panel", 330, Floor);
        Row("floor", 560, 0);
        foreach (var thing in things)
            if (thing.Out + thing.Width / 2 + 20 < -all.Left) Put(thing);
        Light(SKShader.CreateLinearGradient(new(0, 0), new(-1100, 0), [night.WithAlpha(215), night.WithAlpha(162), night.WithAlpha(194), night.WithAlpha(218)], [0, 0.025f, 0.45f, 1], SKShaderTileMode.Clamp));
        Light(SKShader.CreateRadialGradient(new(300, all.MidY), 900, [glow.WithAlpha(33), glow.WithAlpha(0)], SKShaderTileMode.Clamp));
        using var scene = recorder.EndRecording();
        using var pixels = new SKBitmap(new SKImageInfo((int)width, (int)height, SKColorType.Bgra8888, SKAlphaType.Premul));
        Bands.Draw(scene, pixels.GetPixels(), pixels.Width, pixels.Height, pixels.RowBytes);
        pixels.SetImmutable();
        return SKImage.FromBitmap(pixels);

        // Begins at the game's edge and goes on outwards.
        void Row(string name, float step, float up)
        {
            for (var x = step / 2; x - step / 2 < -all.Left; x += step) Put(new(name, x, up, step));
        }

        void Put(Thing thing)
        {
            var picture = Picture(thing.Name);
            var scale = thing.Width / picture.CullRect.Width;
            canvas.Save();
            canvas.Translate(-thing.Out - thing.Width / 2, -thing.Up - picture.CullRect.Height * scale);
            canvas.Scale(scale);
            canvas.DrawPicture(picture);
            canvas.Restore();
        }

        void Light(SKShader shader)
        {
            using var paint = new SKPaint { Shader = shader, IsDither = true };
            canvas.DrawRect(all, paint);
            shader.Dispose();
        }
    }

    SKPicture Picture(string name)
    {
        if (pictures.TryGetValue(name, out var known)) return known;
        using var stream = typeof(Room).Assembly.GetManifestResourceStream($"beside/{name}.svg")!;
        using var reader = new StreamReader(stream);
        return pictures[name] = Drawing.Parse(reader.ReadToEnd()).Picture(new DrawingLook(Flip: true));
    }

    public void Dispose()
    {
        leftSide?.Dispose();
        rightSide?.Dispose();
    }
}
