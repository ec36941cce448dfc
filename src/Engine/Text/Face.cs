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

    public bool Has(int sign) => shaper.TryGetNominalGlyph(sign, out _);

    public void Shape(HarfBuzzSharp.Buffer text) => shaper.Shape(text);

    static unsafe Blob Copy(byte[] data)
    {
        fixed (byte* bytes = data) return new Blob((IntPtr)bytes, data.Length, MemoryMode.Duplicate);
    }
}
