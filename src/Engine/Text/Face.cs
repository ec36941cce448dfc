using HarfBuzzSharp;

namespace Peekarium.Engine;

/// <summary>A typeface and what shapes text in it. Shared by all stages and threads.</summary>
sealed class Face
{
    readonly Font shaper;

    public Face(SKTypeface type)
    {
        Type = type;
        // Only the tables that shaping needs are read: a font of all Han signs is 20 MB.
        var face = new HarfBuzzSharp.Face((_, tag) => type.TryGetTableData(tag, out var data) ? Copy(data) : Blob.Empty) { UnitsPerEm = type.UnitsPerEm };
        shaper = new Font(face);
        shaper.SetScale(Units, Units);
        shaper.SetFunctionsOpenType();
    }

    /// <summary>An em in the shaper's numbers.</summary>
    public const int Units = 1 << 16;

    public SKTypeface Type { get; }

    /// <summary>A round pen that goes along the outlines of a light face and makes it strong and soft, as a share of the font size; 0 for none.</summary>
    public float Pen { get; init; }

    /// <summary>What the pen adds to the height is taken from the letters.</summary>
    public float Share => 1 - Pen;

    /// <summary>Room that the pen takes from each letter.</summary>
    public float Spacing => Pen * 0.36f;

    public bool Has(int sign) => shaper.TryGetNominalGlyph(sign, out _);

    public void Shape(HarfBuzzSharp.Buffer text) => shaper.Shape(text);

    static unsafe Blob Copy(byte[] data)
    {
        fixed (byte* bytes = data) return new Blob((IntPtr)bytes, data.Length, MemoryMode.Duplicate);
    }
}
