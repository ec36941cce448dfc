using System.Globalization;

namespace Peekarium;

// The finger of the play driver.
public sealed partial class Play
{
    float rise, aside;

    Vector2 At(float x, float y) => new(x + aside, Stage.Screen.Y - y + rise);

    /// <summary>The middle of a node in picture coordinates.</summary>
    public Vector2 Middle(Node node)
    {
        var at = In(() => node.Middle);
        return new(at.X, Stage.Screen.Y - at.Y);
    }

    public Play Tap(string path) => Tap(Get(path));

    public Play Tap(Node node)
    {
        var at = Middle(node);
        return Tap(at.X, at.Y);
    }

    public Play Tap(float x, float y) => Hold(x, y, 0.05);

    public Play Hold(float x, float y, double seconds)
    {
        Stage.Pointers.Down(At(x, y));
        Wait(seconds);
        Stage.Pointers.Up(At(x, y));
        return Frames(2);
    }

    /// <summary>Presses, moves in a straight line and lets go after a short rest there.</summary>
    public Play Drag(float x, float y, float toX, float toY, double seconds = 0.4, double rest = 0.1)
    {
        Stage.Pointers.Down(At(x, y));
        Frames(2);
        Glide(x, y, toX, toY, Math.Max(1, (int)(seconds * 60)));
        Wait(rest);
        Stage.Pointers.Up(At(toX, toY));
        return Frames(2);
    }

    public Play Drag(string path, string onto)
    {
        var (from, to) = (Middle(Get(path)), Middle(Get(onto)));
        return Drag(from.X, from.Y, to.X, to.Y);
    }

    public Play Swipe(float x, float y, float toX, float toY) => Drag(x, y, toX, toY, 0.15, 0);

    /// <summary>Goes back and forth over a place.</summary>
    public Play Rub(float x, float y, float halfWidth, int strokes)
    {
        Stage.Pointers.Down(At(x, y));
        Frames(2);
        for (var stroke = 0; stroke < strokes; stroke++)
        {
            var (from, to) = stroke % 2 == 0 ? (-halfWidth, halfWidth) : (halfWidth, -halfWidth);
            for (var i = 1; i <= 6; i++)
            {
                Stage.Pointers.Move(At(x + from + (to - from) * i / 6, y));
                Frames(1);
            }
        }
        Stage.Pointers.Up(At(x, y));
        return Frames(2);
    }

    /// <summary>Two fingers on one line: so far apart, then so far.</summary>
    public Play Pinch(float x, float y, float apart, float then)
    {
        void Both(Action<Vector2, int> act, float distance)
        {
            act(At(x - distance / 2, y), 0);
            act(At(x + distance / 2, y), 1);
            Frames(1);
        }

        Both(Stage.Pointers.Down, apart);
        for (var i = 1; i <= 30; i++) Both(Stage.Pointers.Move, apart + (then - apart) * i / 30);
        Both(Stage.Pointers.Up, then);
        return Frames(2);
    }

    /// <summary>Drags to an edge, rests there while the scene scrolls, and drops elsewhere on the screen.</summary>
    public Play Carry(float x, float y, float edgeX, float edgeY, double rest, float toX, float toY)
    {
        Stage.Pointers.Down(At(x, y));
        Frames(2);
        Glide(x, y, edgeX, edgeY);
        Wait(rest);
        Glide(edgeX, edgeY, toX, toY);
        Stage.Pointers.Up(At(toX, toY));
        return Frames(2);
    }

    void Glide(float x, float y, float toX, float toY, int steps = 24)
    {
        for (var i = 1; i <= steps; i++)
        {
            var way = i / (float)steps;
            Stage.Pointers.Move(At(x + (toX - x) * way, y + (toY - y) * way));
            Frames(1);
        }
    }

    public Play Press(Key key)
    {
        Stage.Pointers.Press(key);
        return Frames(2);
    }

    static readonly (string Word, int Numbers)[] gestures = [("tap", 2), ("hold", 3), ("drag", 4), ("swipe", 4), ("rub", 4), ("pinch", 4), ("carry", 7), ("wait", 1)];

    /// <summary>Plays a level's solving script, one gesture a line.</summary>
    /// <param name="rise">How far the level's middle stands above the screen's.</param>
    public Play Solve(string script, float rise = 0)
    {
        // A screen that is wider than a phone's has the level in its middle.
        (this.rise, aside) = (rise, Stage.Screen.X > 1440 ? (Stage.Screen.X - 1080) / 2 : 0);
        foreach (var line in script.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (line[0] == '#') continue;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var n = words.Skip(1).TakeWhile(word => float.TryParse(word, CultureInfo.InvariantCulture, out _)).Select(word => float.Parse(word, CultureInfo.InvariantCulture)).ToArray();
            if (n.Length < Array.Find(gestures, gesture => gesture.Word == words[0]).Numbers) throw new FormatException($"'{line}' lacks a number.");
            _ = words[0] switch
            {
                "tap" => Tap(n[0], n[1]),
                "hold" => Hold(n[0], n[1], n[2]),
                "drag" => Drag(n[0], n[1], n[2], n[3]),
                "swipe" => Swipe(n[0], n[1], n[2], n[3]),
                "rub" => Rub(n[0], n[1], n[2], (int)n[3]),
                "pinch" => Pinch(n[0], n[1], n[2], n[3]),
                "carry" => Carry(n[0], n[1], n[2], n[3], n[4], n[5], n[6]),
                "wait" => Wait(n[0]),
                _ => throw new FormatException($"'{line}' is no gesture."),
            };
            Wait(0.1);
        }
        (this.rise, aside) = (0, 0);
        return this;
    }
}
