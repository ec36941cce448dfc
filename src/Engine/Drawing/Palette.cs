namespace Peekarium.Engine;

/// <summary>One hue of the kit in its three values.</summary>
public sealed record Hue(string Name, SKColor Light, SKColor Base, SKColor Shade)
{
    /// <summary>What a gradient from the upper left ends in.</summary>
    public SKColor Dusk => Palette.Mix(Base, Shade, 0.55f);
}

/// <summary>The colours that all drawings and surfaces share.</summary>
public static class Palette
{
    /// <summary>A warm plum, never black.</summary>
    public static readonly SKColor Ink = SKColor.Parse("#4A2B3A");

    public static readonly Hue
        Cream = Make("cream", "#FFF6E0", "#F7E3BF", "#D9B385"),
        Red = Make("red", "#FF8B73", "#E6533F", "#AE2F3C"),
        Orange = Make("orange", "#FFBD66", "#F58E32", "#C4601F"),
        Yellow = Make("yellow", "#FFEB9C", "#FFCB45", "#DE9622"),
        Green = Make("green", "#B4DB78", "#67B05A", "#357A4F"),
        Teal = Make("teal", "#86DFCB", "#35AA9D", "#1E7278"),
        Blue = Make("blue", "#9AD0F5", "#4B8FD4", "#2E5A9C"),
        Purple = Make("purple", "#CDAFEC", "#9269C4", "#5D4090"),
        Pink = Make("pink", "#FFC6CF", "#F5859E", "#C14F73"),
        Brown = Make("brown", "#D6A06A", "#A0653A", "#683B26"),
        Metal = Make("metal", "#EEF4F7", "#AABBC7", "#67798B"),
        White = Make("white", "#FFFFFF", "#F3F1EC", "#C9C3CF"),
        Dark = Make("dark", "#75688A", "#4D4263", "#322A45"),
        Skin = Make("skin", "#FFE6CF", "#FBCBA5", "#DB9472"),
        Tan = Make("tan", "#D8A27C", "#B97A53", "#87512F");

    public static readonly IReadOnlyList<Hue> Hues =
        [Cream, Red, Orange, Yellow, Green, Teal, Blue, Purple, Pink, Brown, Metal, White, Dark, Skin, Tan];

    public static Hue? Find(string name) => Hues.FirstOrDefault(hue => hue.Name == name);

    public static SKColor Mix(SKColor a, SKColor b, float way)
    {
        return new(Part(a.Red, b.Red), Part(a.Green, b.Green), Part(a.Blue, b.Blue), Part(a.Alpha, b.Alpha));

        byte Part(byte from, byte to) => (byte)MathF.Round(from + (to - from) * way);
    }

    static Hue Make(string name, string light, string middle, string shade) =>
        new(name, SKColor.Parse(light), SKColor.Parse(middle), SKColor.Parse(shade));
}
