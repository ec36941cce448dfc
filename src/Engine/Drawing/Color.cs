using System.Globalization;

namespace Peekarium.Engine;

/// <summary>Red, green, blue and opacity, each 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(1, 1, 1, 0);

    public Color Fade(float alpha) => this with { A = alpha };
    public static Color Mix(Color a, Color b, float way) => new(a.R + (b.R - a.R) * way, a.G + (b.G - a.G) * way, a.B + (b.B - a.B) * way, a.A + (b.A - a.A) * way);

    /// <summary>"#RRGGBB" or "#RRGGBBAA"; anything else is no colour.</summary>
    public static bool TryParse(string? text, out Color color)
    {
        color = White;
        if (text is not { Length: 7 or 9 } || text[0] != '#') return false;
        if (!uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits)) return false;
        if (text.Length == 7) bits = bits << 8 | 255;
        color = new((bits >> 24) / 255f, (bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
        return true;
    }

    public static Color Of(string text) => TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is no colour.");

    public override string ToString()
    {
        return $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{Byte(A):X2}";

        static int Byte(float part) => (int)MathF.Round(Math.Clamp(part, 0, 1) * 255);
    }

    public SKColorF ToSkia(float alpha = 1) => new(R, G, B, A * alpha);
}
