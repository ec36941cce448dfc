using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Peekarium.Content;

/// <summary>The kit's drawings as pixels, many on a sheet.</summary>
static class Pictures
{
    const int Gap = 4;

    // Small things are drawn a little larger, so that they stay sharp in a large window.
    const float Sharp = 1.5f, Large = 300, LargeInAtlas = 400, MostPixels = 2.5e6f;

    static readonly SKColorFilter gray = SKColorFilter.CreateColorMatrix(
        [0.3f, 0.59f, 0.11f, 0, 0, 0.3f, 0.59f, 0.11f, 0, 0, 0.3f, 0.59f, 0.11f, 0, 0, 0, 0, 0, 1, 0]);

    public static IEnumerable<Job> Jobs(Sources sources)
    {
        Source[] code = [.. sources.Code("Pictures", "PictureName"), .. sources.DrawingCode];
        foreach (var sheet in PictureName.Read(sources["content/names.tsv"], sources).GroupBy(Sheet))
        {
            // Two names of one look share it.
            foreach (var (part, looks) in Split([.. sheet.GroupBy(row => (row.Drawing, row.Width, row.Look, row.Gray)).Select(look => look.ToArray())]).Index())
            {
                var name = part == 0 ? sheet.Key : $"{sheet.Key}-{part + 1}";
                yield return new($"pictures {name}", [.. code, .. looks.Select(look => File(look[0], sources)).Distinct()], () => Draw(name, looks, sources))
                {
                    Recipe = string.Join('\n', looks.SelectMany(look => look).Select(row => $"{row.Name} {row.Text}")),
                };
            }
        }
    }

    // A sheet is read whole: a large one becomes several.
    static IEnumerable<PictureName[][]> Split(PictureName[][] looks)
    {
        var (from, pixels) = (0, 0f);
        for (var i = 0; i < looks.Length; i++)
        {
            pixels += MathF.Pow(looks[i][0].Width * Sharp, 2);
            if (pixels < MostPixels && i < looks.Length - 1) continue;
            yield return looks[from..(i + 1)];
            (from, pixels) = (i + 1, 0);
        }
    }

    // An atlas is a sheet; other pictures lie with their like. Large ones lie alone, so that they are read when they are seen.
    static string Sheet(PictureName row)
    {
        var slash = row.Name.LastIndexOf('/');
        var folder = slash >= 0 ? row.Name[..slash] : row.Drawing[..row.Drawing.IndexOf('/')];
        return row.Width > (slash >= 0 ? LargeInAtlas : Large) ? $"{folder}-{row.Name[(slash + 1)..]}" : folder;
    }

    static Source File(PictureName row, Sources sources) => sources[$"content/art/{row.Drawing}.svg"];

    static IEnumerable<Made> Draw(string sheet, PictureName[][] looks, Sources sources)
    {
        var name = sheet.Replace('/', '-');
        var images = looks.AsParallel().AsOrdered().Select(look => (Rows: look, Image: Draw(look[0], File(look[0], sources)))).ToArray();
        var places = Pack([.. images.Select(image => image.Image.Info.Size)], out var size);
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        var list = new StringBuilder();
        for (var i = 0; i < images.Length; i++)
        {
            var (named, image) = images[i];
            var place = places[i];
            surface.Canvas.DrawImage(image, place.X, place.Y, SKSamplingOptions.Default);
            foreach (var row in named) list.Append(CultureInfo.InvariantCulture, $"{row.Name}\t{place.X}\t{place.Y}\t{image.Width}\t{image.Height}\t{row.Width:0.##}\t{row.Width * image.Height / image.Width:0.##}\n");
            image.Dispose();
        }
        using var whole = surface.Snapshot();
        return [new($"Pictures/{name}.webp", whole.Exact()), new($"Pictures/{name}.tsv", Encoding.UTF8.GetBytes(list.ToString()))];
    }

    static SKImage Draw(PictureName row, Source file) => file.Read(() =>
    {
        var image = file.Drawing.Image((int)MathF.Round(row.Width > Large ? row.Width : row.Width * Sharp), row.Look);
        return row.Gray ? image.ApplyImageFilter(SKImageFilter.CreateColorFilter(gray), image.Info.Rect, image.Info.Rect, out _, out SKPointI _) : image;
    });

    // In rows, the tallest first.
    internal static SKPointI[] Pack(SKSizeI[] sizes, out SKSizeI all)
    {
        var places = new SKPointI[sizes.Length];
        var widest = Math.Max(sizes.Max(size => size.Width), (int)(1.1 * Math.Sqrt(sizes.Sum(size => (double)size.Width * size.Height))));
        int x = 0, y = 0, row = 0, width = 0;
        foreach (var i in Enumerable.Range(0, sizes.Length).OrderByDescending(i => sizes[i].Height))
        {
            if (x > 0 && x + sizes[i].Width > widest) (x, y, row) = (0, After(y + row), 0);
            places[i] = new(x, y);
            width = Math.Max(width, x + sizes[i].Width);
            x = After(x + sizes[i].Width);
            row = Math.Max(row, sizes[i].Height);
        }
        all = new(width, y + row);
        return places;

        // Drawn at a quarter of its size, a picture still has a pixel between itself and the next.
        static int After(int end) => (end + Gap + Gap - 1) / Gap * Gap;
    }
}
