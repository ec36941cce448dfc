using System.Globalization;
using Peekarium.Engine;

namespace Peekarium.Content;

/// <summary>The things of the endless mode, ready as stickers: cutting them out takes longer than a player likes to wait.</summary>
static class Stickers
{
    const string List = "content/stickers.tsv", Items = "content/tables/SpriteTagsConfig_infinite.csv";

    public static IEnumerable<Job> Jobs(Sources sources)
    {
        var rows = sources[List].Lines.Select(line => line.Split('\t')).ToArray();
        Source[] code = [.. sources.Code("Stickers"), sources["src/Game/Skin/Cutout.cs"], .. sources.DrawingCode];
        yield return new("stickers", [.. code, sources[List], sources[Items], .. rows.Select(Drawing).Where(file => sources.Has(file.Path))], () =>
        {
            var known = rows.Select(row => row[0]).ToHashSet();
            var missing = sources[Items].Lines.ToList().FindIndex(line => !known.Contains(line.Split(',')[0]));
            if (missing >= 0) throw sources[Items].Wrong(missing + 1, $"It has no row in {List}.");
            var parts = rows.AsParallel().AsOrdered().Select((row, i) => ($"sprites/{row[0]}", Cut(row, i + 1))).ToArray();
            return [new("DefaultRes/AssetBundles/Common/publicspriteslice.kelbo3d", Bundle.Write(parts))];
        });

        Source Drawing(string[] row) => sources[$"content/art/{row[1]}.svg"];

        byte[] Cut(string[] row, int line)
        {
            if (!sources.Has(Drawing(row).Path)) throw sources[List].Wrong(line, $"There is no drawing '{row[1]}'.");
            var longest = int.Parse(row[2], CultureInfo.InvariantCulture);
            using var drawn = Drawing(row).Drawing.Image((int)(longest * 1.5f));
            var sticker = Cutout.Of(new Sprite(row[0], drawn), longest);
            return sticker.Texture.Packed();
        }
    }
}
