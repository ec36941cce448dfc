using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Peekarium;

/// <summary>A number of the museum's economy: a mantissa times 1000 to the power of its unit. Stored as {"TempValue":12.5,"Unit":1}.</summary>
public record struct BigNum
{
    double tempValue;
    int unit;

    /// <summary>Takes both as they are.</summary>
    [JsonConstructor]
    public BigNum(double tempValue, int unit) => (this.tempValue, this.unit) = (tempValue, unit);

    public BigNum(int value) => TempValue = value;

    /// <summary>Reads a whole number as the tables write it: its first digits, up to six, count.</summary>
    public BigNum(string? digits)
    {
        if (string.IsNullOrEmpty(digits)) return;
        if (digits.Length <= 3)
        {
            TempValue = Read(digits);
            unit = 0;
            return;
        }
        var lead = digits.Length % 3 is 0 ? 3 : digits.Length % 3;
        unit = (digits.Length - lead) / 3;
        TempValue = Read($"{digits[..lead]}.{digits[lead..(lead + 3)]}");
    }

    /// <summary>Setting it brings the number into its form, from 1 up to 1000.</summary>
    public double TempValue
    {
        readonly get => tempValue;
        set
        {
            tempValue = value;
            FixValue();
        }
    }

    public int Unit
    {
        readonly get => unit;
        set => unit = Math.Max(value, 0);
    }

    public void Clear() => (tempValue, unit) = (0, 0);

    public static BigNum operator +(BigNum a, BigNum b)
    {
        var (high, low) = a.unit >= b.unit ? (a, b) : (b, a);
        return high.With(high.tempValue + low.AtUnit(high.unit));
    }

    /// <summary>The distance of the two, never below 0. Compare before taking something away.</summary>
    public static BigNum operator -(BigNum a, BigNum b)
    {
        var (high, low) = a >= b ? (a, b) : (b, a);
        return high.With(high.tempValue - low.AtUnit(high.unit));
    }

    /// <summary>These two change the mantissa, so by x of the number's own unit.</summary>
    public static BigNum operator +(BigNum a, float x) => a.With(a.tempValue + x);
    public static BigNum operator -(BigNum a, float x) => a.With(a.tempValue - x);
    public static BigNum operator *(BigNum a, double x) => a.With(a.tempValue * x);
    public static BigNum operator /(BigNum a, double x) => a.With(a.tempValue / x);

    public static float operator /(BigNum a, BigNum b) => (a.unit - b.unit) switch
    {
        0 => (float)(a.tempValue / b.tempValue),
        1 => (float)(a.tempValue / (b.tempValue / 1000)),
        -1 => (float)(a.tempValue / 1000 / b.tempValue),
        > 1 => float.MaxValue,
        _ => 0,
    };

    public static bool operator <(BigNum a, BigNum b) => a.unit != b.unit ? a.unit < b.unit : a.tempValue < b.tempValue;
    public static bool operator >(BigNum a, BigNum b) => b < a;
    public static bool operator <=(BigNum a, BigNum b) => a.unit != b.unit ? a.unit < b.unit : a.tempValue <= b.tempValue;
    public static bool operator >=(BigNum a, BigNum b) => b <= a;

    /// <summary>Short, for the screen: 1.23K.</summary>
    public override readonly string ToString()
    {
        var decimals = tempValue >= 100 ? 0 : tempValue >= 10 ? 1 : 2;
        return Math.Round(tempValue, decimals).ToString(CultureInfo.InvariantCulture) + BigNumUnit.I[unit];
    }

    /// <summary>All its digits.</summary>
    public readonly string ToValueStr()
    {
        Stage.Now.Log(LogKind.Log, $"unit:{unit}");
        var shown = Math.Clamp(unit, 0, 2);
        var lead = (tempValue * Math.Pow(1000, shown)).ToString("0.######", CultureInfo.InvariantCulture);
        return lead + new string('0', 3 * (Math.Max(unit, 0) - shown));
    }

    public readonly string ToJson() => JsonSerializer.Serialize(this, ProgressJson.Of<BigNum>());

    /// <summary>No text is 0.</summary>
    public static BigNum FromJson(string? text)
    {
        if (string.IsNullOrEmpty(text)) return default;
        try { return JsonSerializer.Deserialize(text, ProgressJson.Of<BigNum>()); }
        catch (JsonException e)
        {
            Stage.Now.Log(LogKind.Error, $"This is no BigNum: {e.Message}");
            return default;
        }
    }

    readonly BigNum With(double value) => new() { unit = Math.Max(unit, 0), TempValue = value };

    // What lies two units or more below is lost.
    readonly double AtUnit(int other) => (other - unit) switch { 0 => tempValue, 1 => tempValue / 1000, _ => 0 };

    void FixValue()
    {
        if (!(tempValue > 0) || double.IsInfinity(tempValue))
        {
            Clear();
            return;
        }
        for (; tempValue >= 1000; unit++) tempValue /= 1000;
        for (; tempValue < 1 && unit > 0; unit--) tempValue *= 1000;
        tempValue = Math.Round(tempValue, 6);
    }

    static double Read(string text) => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : 0;
}

/// <summary>The names of the units: "", K, M, B, T, then aa to zz.</summary>
public sealed class BigNumUnit
{
    BigNumUnit() { }

    public static BigNumUnit I { get; } = new();

    public IReadOnlyList<string> units { get; } =
    [
        "", "K", "M", "B", "T",
        .. from first in Enumerable.Range('a', 26) from second in Enumerable.Range('a', 26) select $"{(char)first}{(char)second}",
    ];

    public string this[int unit] => units[Math.Clamp(unit, 0, units.Count - 1)];
}
