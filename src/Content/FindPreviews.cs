using System.Text.Json;
using Peekarium.Engine;
using SkiaSharp;

namespace Peekarium.Content;

/// <summary>The card pictures of the levels in which hidden things are looked for. Such a level is called by its number and its background: "3_kitchen".</summary>
static class FindPreviews
{
    const string Table = "content/tables/WebFindHideConfig_III.json";
    static readonly SKSizeI size = new(418, 448);
    const float Shown = 900;

    public static IEnumerable<Job> Jobs(Sources sources)
    {
        Source[] shared = [.. sources.Code("FindPreviews", "FilledScene", "ScenePainter"), .. sources.DrawingCode, sources["content/art/props.txt"], .. sources.In("content/art/props")];
        foreach (var name in Names(sources[Table]))
        {
            var path = $"content/art/bg/{name[(name.IndexOf('_') + 1)..]}.svg";
            if (!sources.Has(path)) continue;
            yield return new($"preview {name}", [.. shared, sources[path]], () => [new($"DefaultRes/Images/FindHide/findhideshowing_{name}.png", Draw(sources, path, name))]);
        }
    }

    static IEnumerable<string> Names(Source table)
    {
        var options = new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };
        using var document = JsonDocument.Parse(table.Text, options);
        return
        [
            .. from chapter in document.RootElement.EnumerateArray()
               from level in chapter.GetProperty("levels").EnumerateArray()
               select level.GetProperty("showingImgName").GetString()!,
        ];
    }

    static byte[] Draw(Sources sources, string path, string name)
    {
        Drawing Find(string drawing) => sources[$"content/art/{drawing}.svg"].Drawing;

        var background = path["content/art/".Length..^".svg".Length];
        var things = FilledScene.Fill(Find(background), sources["content/art/props.txt"], name.Sum(static letter => letter));
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        surface.Canvas.Scale(size.Width / Shown);
        surface.Canvas.Translate((Shown - 1080) / 2, -330);
        new ScenePainter(Find).Ground(surface.Canvas, 1080, 1400, background, things);
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        return data.ToArray();
    }
}
