using System.Text;
using System.Text.Json;
using Peekarium.Engine;

namespace Peekarium.Content;

/// <summary>The jointed figures that live in the game by their names, each with all that it can do. One that walks also comes with its light for the way to the left, as "name-left", to be drawn mirrored.</summary>
static class Figures
{
    /// <summary>A figure with a drawing of another name, or motions for a figure or for all of a kind.</summary>
    sealed record Entry(string? Drawing, Dictionary<string, SkeletonMotion> Motions);

    static readonly JsonSerializerOptions form = new(JsonSerializerDefaults.Web);

    public static IEnumerable<Job> Jobs(Sources sources)
    {
        var list = sources["content/art/figures/motions.json"];
        var entries = list.Read(() => JsonSerializer.Deserialize<Dictionary<string, Entry>>(list.Text, form)!);
        Source[] code = [.. sources.Code("Figures", "FigureMaker", "Pictures"), .. sources.DrawingCode, list];
        var named = entries.Where(entry => entry.Value.Drawing is not null).Select(entry => (Name: entry.Key, File: sources[$"content/art/{entry.Value.Drawing}.svg"])).ToList();
        var others = sources.In("content/art/figures", "*.svg").Where(file => !named.Exists(figure => figure.File == file)).Select(file => (file.Name, File: file));
        foreach (var (name, file) in named.Concat(others))
        {
            yield return new($"figure {name}", [.. code, file], () =>
            {
                var drawing = file.Drawing;
                var motions = Motions(name, drawing, entries);
                var right = Make(name, drawing, motions, default);
                return motions.ContainsKey("walk") ? [.. right, .. Make($"{name}-left", drawing, motions, new(Flip: true))] : right;
            });
        }
    }

    static Dictionary<string, SkeletonMotion> Motions(string name, Drawing drawing, Dictionary<string, Entry> entries)
    {
        var walks = drawing.Parts.Any(part => part.Name == "leg-front");
        var motions = walks ? FigureMaker.Usual(drawing) : [];
        var kinds = !walks ? [] : name.EndsWith("-back", StringComparison.Ordinal) ? (string[])["backs"] : ["visitors", "supervisors", "pets"];
        foreach (var kind in kinds.Append(name))
            if (entries.TryGetValue(kind, out var entry))
                foreach (var (motion, data) in entry.Motions) motions[motion] = data;
        return motions;
    }

    static Made[] Make(string name, Drawing drawing, Dictionary<string, SkeletonMotion> motions, DrawingLook look)
    {
        var made = FigureMaker.Make(drawing, motions, 1, look);
        using var picture = made.Picture;
        var list = $"Figures/{name}_tex\t0\t0\t{picture.Width}\t{picture.Height}\t{picture.Width}\t{picture.Height}\n";
        return
        [
            new($"Figures/{name}_ske.json", Encoding.UTF8.GetBytes(made.Skeleton)), new($"Figures/{name}_tex.json", Encoding.UTF8.GetBytes(made.Sheet)),
            new($"Pictures/figure-{name}.webp", picture.Exact()), new($"Pictures/figure-{name}.tsv", Encoding.UTF8.GetBytes(list)),
        ];
    }
}
