using System.Globalization;
using Peekarium.Engine;

namespace Peekarium.Content;

/// <summary>A background with things of the kit put onto its surfaces by a seed. Only what belongs there is used.</summary>
sealed class FilledScene
{
    const float Width = 1080, Height = 1400, ThingSize = 256, Foot = 240;
    static readonly string[] hues = ["red", "orange", "yellow", "green", "teal", "blue", "purple", "pink"];

    sealed record Thing(string Name, float Size, string How, bool Recolours);
    sealed record Surface(string Kind, float Left, float Right, float Top, float Bottom, float Scale);

    readonly Random random;
    readonly List<Thing> things;
    readonly Dictionary<string, int> used = [];
    readonly List<SceneThing> placed = [];

    FilledScene(Drawing background, Source list, int seed)
    {
        random = new(seed);
        var belongs = background.Description.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).ToHashSet();
        things =
        [
            .. from line in list.Lines
               let cells = line.Split(' ', StringSplitOptions.RemoveEmptyEntries)
               where cells.Length >= 4 && cells[0] != "//" && belongs.Contains(cells[0])
               select new Thing(cells[0], Number(cells[1]), cells[2], cells.Length > 4),
        ];
    }

    public static IReadOnlyList<SceneThing> Fill(Drawing background, Source things, int seed)
    {
        var scene = new FilledScene(background, things, seed);
        // What hangs or flies goes behind.
        foreach (var surface in Surfaces(background).OrderBy(static surface => surface.Kind != "free"))
        {
            if (surface.Kind == "line") scene.Line(surface);
            else if (surface.Kind == "free") scene.Air(surface);
            else scene.Ground(surface);
        }
        return scene.placed;
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    static IEnumerable<Surface> Surfaces(Drawing background) =>
        from line in background.Metadata.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
        let cells = line.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        let n = cells.Skip(2).Select(Number).ToArray()
        select n.Length == 4 ? new Surface(cells[1], n[0], n[1], n[2], n[2], n[3]) : new Surface(cells[1], n[0], n[1], n[2], n[3], n[4]);

    // Things that have been used least come first.
    Thing? Pick(string[] how, float largest)
    {
        var found = things.Where(thing => how.Contains(thing.How) && thing.Size <= largest && used.GetValueOrDefault(thing.Name) < (thing.Recolours ? 2 : 1))
            .OrderBy(thing => used.GetValueOrDefault(thing.Name) * 2 + random.NextDouble()).FirstOrDefault();
        if (found is not null) used[found.Name] = used.GetValueOrDefault(found.Name) + 1;
        return found;
    }

    void Put(Thing thing, float x, float y, float scale)
    {
        var size = ThingSize * thing.Size * scale;
        var lies = thing.How != "stand";
        x = Math.Clamp(x, size * 0.4f, Width - size * 0.4f);
        y = Math.Min(y, lies ? Height - 10 - size * 0.43f : Height - 15);
        var middle = lies ? y : y - size * (Foot / ThingSize - 0.5f);
        placed.Add(new(x - Width / 2, Height / 2 - middle, size, size, thing.How is "stand" or "hang" ? random.Next(-2, 3) : random.Next(-35, 36), lies ? "wall" : "floor")
        {
            Draw = $"props/{thing.Name}",
            Flip = random.Next(2) == 0 && thing.Name is not ("books" or "clock" or "camera" or "picture"),
            Swap = thing.Recolours && (used[thing.Name] > 1 || random.Next(3) == 0) ? $"{hues[random.Next(hues.Length)]}>{hues[random.Next(hues.Length)]}" : null,
        });
    }

    void Line(Surface line)
    {
        for (var x = line.Left; Pick(["stand"], line.Right - line.Left > 400 ? 0.95f : 0.7f) is { } thing;)
        {
            var width = thing.Size * line.Scale * 200;
            if (x + width > line.Right + 20)
            {
                used[thing.Name]--;
                return;
            }
            Put(thing, x + width / 2, line.Top, line.Scale);
            x += width * (0.86f + 0.3f * random.NextSingle());
        }
    }

    void Air(Surface free)
    {
        for (var i = 0; i < 3; i++)
        {
            if (Pick(["fly", "hang"], 1) is not { } thing) return;
            Put(thing, free.Left + (free.Right - free.Left) * (i + random.NextSingle()) / 3, free.Top + (free.Bottom - free.Top) * random.NextSingle(), free.Scale);
        }
    }

    void Ground(Surface area)
    {
        const int Most = 18, Tries = 400;
        var (spots, gap) = (new List<(float X, float Y)>(), 118 * area.Scale);
        for (var i = 0; i < Tries && spots.Count < Most; i++)
        {
            var (x, y) = (area.Left + (area.Right - area.Left) * random.NextSingle(), area.Top + (area.Bottom - area.Top) * random.NextSingle());
            if (spots.TrueForAll(spot => Math.Abs(spot.X - x) + 1.6f * Math.Abs(spot.Y - y) > gap)) spots.Add((x, y));
        }
        foreach (var (x, y) in spots.OrderBy(static spot => spot.Y))
        {
            var depth = (y - area.Top) / (area.Bottom - area.Top + 1);
            if (Pick(["stand", "lie"], depth < 0.5f ? 1.2f : 0.6f) is { } thing) Put(thing, x, y, area.Scale * (0.85f + 0.15f * depth));
        }
    }
}
