using System.Numerics;
using System.Runtime.InteropServices;
using Peekarium.Engine;
using SkiaSharp;

namespace Peekarium.Bench;

/// <summary>What a frame costs, beside the same picture drawn by bare calls in the same run.</summary>
static class Frames
{
    const int Width = 1080, Height = 1920, Runs = 200;

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear), small = new(SKFilterMode.Linear, SKMipmapMode.Nearest);
    static readonly SKTypeface type = new Fonts().For('a', default, TextLook.Body, null).Type;
    static readonly SKColorFilter[] tints = [.. Enumerable.Range(0, 10).Select(static i => SKColorFilter.CreateBlendMode((SKColor)Tint(i).ToSkia(), SKBlendMode.Modulate))];
    static readonly Sprite[] pictures = [.. Enumerable.Range(0, 20).Select(MakePicture)];
    static readonly IntPtr pixels = Marshal.AllocHGlobal(Width * Height * 4);

    static Sprite MakePicture(int number)
    {
        using var surface = SKSurface.Create(new SKImageInfo(200, 200));
        using var paint = new SKPaint { Color = SKColor.FromHsl(number * 18, 70, 60), IsAntialias = true };
        surface.Canvas.DrawRoundRect(4, 4, 192, 192, 40, 40, paint);
        paint.Color = SKColors.White;
        surface.Canvas.DrawCircle(100, 100, 30 + number * 2, paint);
        return new($"picture {number}", surface.Snapshot());
    }

    public static void Run()
    {
        Compare("menu", MakeMenu, DrawMenu);
        Compare("level", MakeLevel, DrawLevel);
        Quiet();
    }

    static void Compare(string name, Func<Stage, Action> make, Action<SKCanvas, SKTextBlob> bare)
    {
        var stage = new Stage(new StageSetup());
        stage.Logged += static (kind, text, stack) => Console.WriteLine($"{kind}: {text} {stack}");
        Action move;
        using (stage.Enter()) move = make(stage);
        using var font = new SKFont(type, 36);
        using var blob = SKTextBlob.Create("Some words here", font)!;
        var (ours, theirs) = Table.Rows($"{name}, engine", $"{name}, bare calls", Runs, () =>
        {
            using (stage.Enter()) move();
            stage.Frame(1 / 60f);
            Draw(stage.Draw);
        }, () => Draw(canvas => bare(canvas, blob)));
        Console.WriteLine($"{$"{name}, times the bare calls",-34}{ours / theirs,9:0.00}");
    }

    public static void Draw(Action<SKCanvas> draw)
    {
        using var recorder = new SKPictureRecorder();
        draw(recorder.BeginRecording(new SKRect(0, 0, Width, Height)));
        using var picture = recorder.EndRecording();
        Bands.Draw(picture, pixels, Width, Height, Width * 4);
    }

    // 60 pictures, 30 labels, one moving list.
    static Action MakeMenu(Stage stage)
    {
        stage.Spawn(new Image("ground") { Size = new(Width, Height), Tint = Color.Of("#F7E3BF") });
        var list = stage.Spawn(new Node("list"));
        for (var i = 0; i < 60; i++) list.Add(new Image($"picture {i}") { Sprite = pictures[i % 20], Size = new(160, 160), AnchoredPosition = MenuPlace(i, 0) });
        for (var i = 0; i < 30; i++) list.Add(new Label($"label {i}") { Text = "Some words here", FontSize = 36, Size = new(300, 50), AnchoredPosition = MenuPlace(i * 2, 0) - new Vector2(0, 60) });
        var at = 0f;
        return () => list.Y = at = (at + 3) % 100;
    }

    static Vector2 MenuPlace(int i, float y) => new(i % 6 * 175 - 437, 850 - i / 6 * 185 + y);

    static void DrawMenu(SKCanvas canvas, SKTextBlob blob)
    {
        using var paint = new SKPaint { Color = new(0xFFF7E3BF) };
        canvas.DrawRect(0, 0, Width, Height, paint);
        paint.Color = SKColors.White;
        for (var i = 0; i < 60; i++)
        {
            var at = MenuPlace(i, 3);
            canvas.DrawImage(pictures[i % 20].Texture, SKRect.Create(at.X + 460, 880 - at.Y, 160, 160), smooth, paint);
        }
        paint.Color = SKColors.Black;
        for (var i = 0; i < 30; i++)
        {
            var at = MenuPlace(i * 2, 3);
            canvas.DrawText(blob, at.X + 400, 1030 - at.Y, paint);
        }
    }

    // 400 turned, tinted pictures, 40 changing labels, a mask, a hollow-out.
    static Action MakeLevel(Stage stage)
    {
        var mask = stage.Spawn(new Node("mask") { Size = new(Width, 1600), Clips = true });
        var turned = Enumerable.Range(0, 400).Select(i => mask.Add(new Image($"picture {i}")
        {
            Sprite = pictures[i % 20],
            Size = new(90, 90),
            AnchoredPosition = LevelPlace(i),
            Tint = Tint(i),
            Rotation = new(0, 0, i * 7),
        })).ToArray();
        var labels = Enumerable.Range(0, 40).Select(i => stage.Spawn(new Label($"label {i}") { FontSize = 36, Size = new(200, 50), AnchoredPosition = LevelPlace(i * 10) })).ToArray();
        stage.Spawn(new HollowOutImage("hole") { Size = new(Width, Height), Tint = Color.Black.Fade(0.5f) }).SetTarget(default, 300, 25);
        var frame = 0;
        return () =>
        {
            frame++;
            foreach (var image in turned) image.Rotation = new(0, 0, image.Rotation.Z + 1);
            for (var i = 0; i < labels.Length; i++) labels[i].Text = $"{frame + i}";
        };
    }

    static Color Tint(int i) => new(1, 0.5f + i % 10 / 20f, 0.8f);
    static Vector2 LevelPlace(int i) => new(i % 20 * 54 - 513, i / 20 * 80 - 760);

    static void DrawLevel(SKCanvas canvas, SKTextBlob blob)
    {
        using var paint = new SKPaint();
        canvas.Save();
        canvas.ClipRect(new SKRect(0, 160, Width, 1760));
        for (var i = 0; i < 400; i++)
        {
            var at = LevelPlace(i);
            canvas.Save();
            canvas.Translate(at.X + 540, 960 - at.Y);
            canvas.RotateDegrees(i * 7);
            paint.ColorFilter = tints[i % 10];
            canvas.DrawImage(pictures[i % 20].Texture, SKRect.Create(-45, -45, 90, 90), small, paint);
            canvas.Restore();
        }
        canvas.Restore();
        paint.ColorFilter = null;
        using var font = new SKFont(type, 36);
        for (var i = 0; i < 40; i++)
        {
            var at = LevelPlace(i * 10);
            using var changing = SKTextBlob.Create($"{i * 17}", font)!;
            canvas.DrawText(changing, at.X + 440, 970 - at.Y, paint);
        }
        using var hole = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        hole.AddRect(new(0, 0, Width, Height));
        hole.AddCircle(540, 960, 300);
        using var path = hole.Detach();
        (paint.Color, paint.IsAntialias) = (new(0, 0, 0, 128), true);
        canvas.DrawPath(path, paint);
    }

    static void Quiet()
    {
        var stage = new Stage(new StageSetup());
        Action move;
        using (stage.Enter()) move = MakeMenu(stage);
        for (var i = 0; i < 100; i++) stage.Frame(1 / 60f);
        stage.Dirty = false;
        Bytes("quiet frame, bytes", () => stage.Frame(1 / 60f));
        Console.WriteLine($"{"quiet frame, drawn again",-34}{stage.Dirty,9}");
        Table.Row("quiet frame", 1000, () => stage.Frame(1 / 60f));

        using var nowhere = new SKNoDrawCanvas(Width, Height);
        Bytes("moving frame with drawing, bytes", () =>
        {
            move();
            stage.Frame(1 / 60f);
            stage.Draw(nowhere);
        });
    }

    static void Bytes(string name, Action run)
    {
        const int runs = 1000;
        run();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < runs; i++) run();
        Console.WriteLine($"{name,-34}{(GC.GetAllocatedBytesForCurrentThread() - before) / (double)runs,9:0.00}");
    }
}
