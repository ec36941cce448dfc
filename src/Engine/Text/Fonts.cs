using System.Buffers.Binary;
using System.Collections.Concurrent;
using HarfBuzzSharp;

namespace Peekarium.Engine;

/// <summary>Finds the face for a sign: the game's own letters for headings, the font that ships with the program, then the system's.</summary>
sealed class Fonts
{
    static readonly Lazy<Face> heading = new(Drawn);
    static readonly Lazy<Face[]> body = new(Shipped);
    static readonly ConcurrentDictionary<(Script Script, bool Bold, string Language, int Sign), Face?> system = new();

    readonly HashSet<Script> missing = [];

    /// <summary>Draws a box for every sign.</summary>
    public static Face Missing => heading.Value;

    /// <param name="near">The face of the sign before, which is kept where it will do.</param>
    public Face For(int sign, Script script, TextLook look, Face? near)
    {
        if (look == TextLook.Heading && heading.Value.Has(sign)) return heading.Value;
        var own = body.Value[(int)look];
        if (own.Has(sign)) return own;
        if (near is not null && near != Missing && near.Has(sign)) return near;
        return FromSystem(sign, script, look != TextLook.Body) ?? Missing;
    }

    Face? FromSystem(int sign, Script script, bool bold)
    {
        var stage = Stage.Now;
        if (!stage.SystemFonts) return null;
        var language = stage.Language;
        // One face a script, so that a text is of one piece; a sign that it lacks is looked for by itself.
        var face = system.GetOrAdd((script, bold, language, 0), _ => Match(sign, bold, language));
        if (face?.Has(sign) != true) face = system.GetOrAdd((script, bold, language, sign), _ => Match(sign, bold, language));
        if (face is null && missing.Add(script))
            stage.Log(LogKind.Warning, $"No font has '{char.ConvertFromUtf32(sign)}'; such signs show as boxes.");
        return face;
    }

    static Face? Match(int sign, bool bold, string language)
    {
        var weight = bold ? SKFontStyleWeight.ExtraBold : SKFontStyleWeight.SemiBold;
        var type = SKFontManager.Default.MatchCharacter(null, weight, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright, [language], sign);
        return type is null ? null : new Face(type);
    }

    static Face Drawn()
    {
        using var stream = typeof(Fonts).Assembly.GetManifestResourceStream("font.txt")!;
        using var reader = new StreamReader(stream);
        var drawn = SKTypeface.FromData(SKData.CreateCopy(DrawnFont.Build(reader.ReadToEnd().Split('\n'))));
        // A system that is stricter with fonts than ours still shows every text.
        return drawn is null ? body.Value[(int)TextLook.Bold] : new(drawn);
    }

    // The file holds several fonts one after another, each beginning with its version and its list of tables.
    static Face[] Shipped()
    {
        using var stream = typeof(Fonts).Assembly.GetManifestResourceStream("inter.bin")!;
        using var file = SKData.Create(stream);
        var bytes = file.AsSpan();
        var weights = new Dictionary<int, SKTypeface>();
        for (var at = 0; ;)
        {
            var next = bytes[at..].IndexOf("\0\x01\0\0\0"u8);
            if (next < 0) break;
            at += next;
            var length = Length(bytes[at..]);
            if (length > 0 && SKTypeface.FromData(file.Subset((ulong)at, (ulong)length)) is { } type) weights[Weight(type)] = type;
            at += Math.Max(1, length);
        }
        // Light letters drawn with a round pen: as strong as before, but soft like the headings.
        var bold = new Face(weights[500]) { Pen = 0.06f };
        return [new(weights[300]) { Pen = 0.06f }, bold, bold];
    }

    // As the font itself says; some systems make up a number of their own.
    static int Weight(SKTypeface type) => BinaryPrimitives.ReadUInt16BigEndian(type.GetTableData(0x4F532F32).AsSpan(4));

    static int Length(ReadOnlySpan<byte> font)
    {
        var (tables, end) = (BinaryPrimitives.ReadUInt16BigEndian(font[4..]), 0u);
        if (tables is < 9 or > 40 || font.Length < 12 + 16 * tables) return 0;
        for (var i = 0; i < tables; i++)
        {
            var entry = font[(12 + 16 * i)..];
            end = Math.Max(end, BinaryPrimitives.ReadUInt32BigEndian(entry[8..]) + BinaryPrimitives.ReadUInt32BigEndian(entry[12..]));
        }
        return end <= font.Length ? (int)end : 0;
    }
}
