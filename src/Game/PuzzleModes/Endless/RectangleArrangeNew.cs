namespace Peekarium;

/// <summary>
/// Fills the endless mode's strip from its upper edge downwards. A line of segments says how deep each stretch is filled;
/// the holes that stay behind under wide things are kept as gaps and filled first.
/// </summary>
public sealed class RectangleArrangeNew
{
    const int Tries = 100;

    /// <summary>A stretch that is filled down to where it starts.</summary>
    readonly record struct Line(SKPointI startPos, int length);

    /// <summary>A closed gap.</summary>
    readonly record struct Rectangle(SKPointI startPos, SKSizeI size);

    enum Placing { None, InGap, OnLine, OnRun }

    // From left to right.
    readonly List<Line> lines;
    readonly List<Rectangle> gaps = [];
    readonly List<SpawnItemData> placed = [];
    readonly int interval, padding, depth, mergedThreshold;
    readonly Random random;

    RectangleArrangeNew(Random random, SKSizeI region, int interval, int padding, int mergedThreshold)
    {
        (this.random, this.interval, this.padding, this.mergedThreshold, depth) = (random, interval, padding, mergedThreshold, region.Height - 2 * padding);
        lines = [new(default, region.Width - 2 * padding)];
    }

    /// <param name="refreshCount">How many kinds are drawn from until all had their turn.</param>
    /// <param name="tutorial">The names of the 26th and the 51st thing.</param>
    /// <param name="rejectCount">How many things in a row may find no place before the strip counts as full.</param>
    /// <param name="mergedThreshold">Stretches that are no wider go to a neighbour.</param>
    public static List<SpawnItemData> Arrange(Random random, SKSizeI region, IReadOnlyList<SpawnItemInfo> items, int refreshCount, int intervalPixel, int paddingPixel, string[]? tutorial, int rejectCount, int mergedThreshold)
    {
        var strip = new RectangleArrangeNew(random, region, intervalPixel, paddingPixel, mergedThreshold);
        if (items.Count == 0) return strip.placed;
        Queue<SpawnItemInfo> pool = [];
        for (var misses = 0; misses <= rejectCount;)
        {
            if (pool.Count == 0)
            {
                SpawnItemInfo[] all = [.. items];
                random.Shuffle(all);
                pool = new(all.Take(Math.Max(refreshCount, 1)));
            }
            var item = pool.Dequeue();
            if (tutorial is not null && strip.placed.Count is 25 or 50) item = items.FirstOrDefault(known => known.itemname == tutorial[strip.placed.Count / 50]) ?? item;
            misses = strip.Place(item.sprite) switch
            {
                Placing.None => misses + 1,
                Placing.OnRun => 0,
                _ => misses,
            };
        }
        return strip.placed;
    }

    /// <summary>What takes the place of something that was found: another picture that needs no more room. None may fit.</summary>
    public static SpawnItemData? GenerateNewSpawnItemData(IReadOnlyList<SpawnItemInfo> items, SpawnItem found)
    {
        if (!found.IsValid || items.Count == 0) return null;
        var old = found.spawnItemData!;
        for (var i = 0; i < Tries; i++)
        {
            var item = items[Stage.Now.Random.Next(items.Count)];
            if (item.itemname == old.sprite.Name) continue;
            var (room, size) = (old.sprite.Size, item.sprite.Size);
            if (room.X >= size.X && room.Y >= size.Y) return new(found.AnchorPosition, item.sprite, old.rotation);
            if (room.Y >= size.X && room.X >= size.Y) return new(found.AnchorPosition, item.sprite, !old.rotation);
        }
        return null;
    }

    Placing Place(Sprite picture)
    {
        for (var i = 0; i < gaps.Count; i++)
        {
            if (!Fits(picture, gaps[i].size.Width - interval, gaps[i].size.Height - interval, out var turned)) continue;
            FillGap(gaps[i], Put(picture, gaps[i].startPos, turned));
            return Placing.InGap;
        }
        int[] shallowest = [.. Enumerable.Range(0, lines.Count).OrderBy(i => lines[i].startPos.Y)];
        if (random.NextDouble() > 0.9)
        {
            foreach (var i in shallowest)
            {
                if (!FitsBelow(picture, lines[i].startPos.Y, lines[i].length, out var turned)) continue;
                FillLine(i, Put(picture, lines[i].startPos, turned));
                return Placing.OnLine;
            }
        }
        foreach (var i in shallowest)
        {
            // As far to both sides as nothing reaches deeper.
            var (from, to, y) = (i, i, lines[i].startPos.Y);
            while (from > 0 && lines[from - 1].startPos.Y <= y) from--;
            while (to < lines.Count - 1 && lines[to + 1].startPos.Y <= y) to++;
            var start = new SKPointI(lines[from].startPos.X, y);
            if (FitsBelow(picture, y, lines[from..(to + 1)].Sum(static line => line.length), out var turned))
            {
                FillRun(from, to, start, Put(picture, start, turned));
                return Placing.OnRun;
            }
            gaps.Sort(static (a, b) => (a.size.Width * a.size.Height).CompareTo(b.size.Width * b.size.Height));
        }
        return Placing.None;
    }

    bool FitsBelow(Sprite picture, int y, int length, out bool turned) => Fits(picture, length - 2 * interval, depth - y - 2 * interval, out turned);

    static bool Fits(Sprite picture, int width, int height, out bool turned)
    {
        var size = picture.Size;
        turned = size.X > width || size.Y > height;
        return !turned || (size.Y <= width && size.X <= height);
    }

    /// <summary>Returns the room that it takes.</summary>
    SKSizeI Put(Sprite picture, SKPointI at, bool turned)
    {
        placed.Add(new(new(at.X + padding, at.Y + padding), picture, turned));
        var (width, height) = ((int)picture.Size.X, (int)picture.Size.Y);
        return turned ? new(height, width) : new(width, height);
    }

    // What is left below and beside it.
    void FillGap(Rectangle gap, SKSizeI room)
    {
        gaps.Remove(gap);
        var (x, y) = (gap.startPos.X + interval, gap.startPos.Y + interval);
        if (gap.size.Height > room.Height) gaps.Add(new(new(x, y + room.Height), new(room.Width, gap.size.Height - room.Height)));
        if (gap.size.Width > room.Width) gaps.Add(new(new(x + room.Width, y), new(gap.size.Width - room.Width, gap.size.Height)));
    }

    void FillLine(int index, SKSizeI room)
    {
        var (start, length) = lines[index];
        lines[index] = new(new(start.X, start.Y + room.Height + interval), room.Width + interval);
        if (length > room.Width) lines.Add(new(new(start.X + room.Width + interval, start.Y), length - room.Width - interval));
        RefreshMainLine();
    }

    void FillRun(int from, int to, SKPointI start, SKSizeI room)
    {
        var need = room.Width + 2 * interval;
        Line[] run = [.. lines[from..(to + 1)]];
        lines.RemoveRange(from, run.Length);
        for (var i = 0; i < run.Length; i++)
        {
            var (at, length) = run[i];
            if (length >= need)
            {
                lines.Add(new(new(start.X, start.Y + room.Height + interval), room.Width + interval));
                if (length > need) lines.Add(new(new(at.X + need - interval, at.Y), length - need + interval));
                lines.AddRange(run[(i + 1)..]);
                break;
            }
            if (length != 0 && at.Y != start.Y) gaps.Add(new(at, new(length, start.Y - at.Y)));
            need -= length;
        }
        RefreshMainLine();
    }

    // A stretch too narrow for anything goes to the neighbour that is filled at least as deep: of two, to the less deep one.
    void RefreshMainLine()
    {
        lines.Sort(static (a, b) => a.startPos.X.CompareTo(b.startPos.X));
        var gone = new bool[lines.Count];
        for (var i = 0; i < lines.Count; i++)
        {
            var (start, length) = lines[i];
            if (length > mergedThreshold) continue;
            var left = i > 0 && lines[i - 1].startPos.Y >= start.Y ? i - 1 : -1;
            var right = i < lines.Count - 1 && lines[i + 1].startPos.Y >= start.Y ? i + 1 : -1;
            if (left < 0 && right < 0) continue;
            var to = left < 0 || (right >= 0 && lines[left].startPos.Y > lines[right].startPos.Y) ? right : left;
            var target = lines[to];
            lines[to] = new(new(Math.Min(start.X, target.startPos.X), target.startPos.Y), target.length + length);
            gone[i] = true;
        }
        for (var i = lines.Count - 1; i >= 0; i--)
            if (gone[i]) lines.RemoveAt(i);
    }
}
