/*
 * Checks BigNum, a number held as a mantissa and a unit in which each unit is worth a thousand of
 * the one before. The cases cover reading, arithmetic, JSON, the short and the full text, and
 * comparison.
 */
namespace Peekarium.Tests;

public class BigNumTests
{
    static BigNum N(double value, int unit = 0) => new(value, unit);

    /// <summary>
    /// Each row holds a computed number and the form it must have. Sums are carried to one unit: 5
    /// of unit 2 and 3 of unit 1 give 5.003, and 999 and 1 give 1 of unit 1. Division by zero gives
    /// zero.
    /// </summary>
    public static TheoryData<BigNum, BigNum> Results => new()
    {
        { new("999"), N(999) }, { new("1000"), N(1, 1) }, { new("123456"), N(123.456, 1) }, { new("1234567"), N(1.234, 2) }, { new(""), N(0) }, { new(1500), N(1.5, 1) },
        { N(5, 2) + N(3, 1), N(5.003, 2) }, { N(3, 1) + N(5, 3), N(5, 3) }, { N(999) + N(1), N(1, 1) },
        { N(1, 1) - N(1), N(999) }, { N(10) - N(25), N(15) }, { N(7, 3) - N(7, 3), N(0) },
        { N(1) * 0.5, N(0.5) }, { N(1, 1) / 4, N(250) }, { N(2, 1) - 0.5f, N(1.5, 1) }, { N(1) / 0, N(0) },
        { BigNum.FromJson(N(12.5, 1).ToJson()), N(12.5, 1) }, { BigNum.FromJson("""{"TempValue":1}"""), N(1) },
        { BigNum.FromJson((N(999, 1) + N(999.9999996)).ToJson()), N(1000, 1) },
    };

    [Theory, MemberData(nameof(Results))]
    public void Numbers_keep_their_form(BigNum made, BigNum expected) => Assert.Equal(expected, made);

    /// <summary>
    /// The short form has at most three digits before the suffix, and rounding does not move to the
    /// next unit: 999.5 becomes 1000K. Two-letter suffixes begin with aa at unit 5, so zz is unit
    /// 680, and higher units keep it. Null digits mean the long form is not checked.
    /// </summary>
    [Theory]
    [InlineData(1.234, 1, "1.23K", "1234")]
    [InlineData(45.6, 2, "45.6M", "45600000")]
    [InlineData(7, 0, "7", "7")]
    [InlineData(2.5, 4, "2.5T", "2500000000000")]
    [InlineData(999.5, 1, "1000K", "999500")]
    [InlineData(12.25, 0, "12.2", "12.25")]
    [InlineData(812, 5, "812aa", "812000000000000000")]
    [InlineData(1, 680, "1zz", null)]
    [InlineData(1, 681, "1zz", null)]
    public void They_are_shown_short_and_written_out_whole(double value, int unit, string shown, string? digits)
    {
        using var _ = new Stage(new()).Enter();
        Assert.Equal(shown, N(value, unit).ToString());
        if (digits is not null) Assert.Equal(digits, N(value, unit).ToValueStr());
    }

    [Fact]
    public void The_unit_decides_before_the_mantissa()
    {
        Assert.True(N(1, 2) > N(900, 1) && N(900, 1) <= N(900, 1) && !(N(1) >= N(2)));
        // The quotient of two numbers is a plain one: 2000 by 4 is 500, a result too large ends at
        // float.MaxValue and one too small at 0.
        Assert.Equal((500, float.MaxValue, 0), (N(2, 1) / N(4), N(1, 5) / N(1, 2), N(1) / N(1, 2)));
    }
}
