/*
 * Puts up a page whose large button stores a token under TokenKey, while the small ones call time
 * and check-in helpers and log what their callbacks bring. On creation Test2 runs by itself and
 * sends a long number through BigNum and back to text. Student stands apart from the page and only
 * wraps a name and a Base64 conversion.
 */
using System.Text;

namespace Peekarium;

/// <summary>Tries the key-value store and large numbers.</summary>
public sealed class Test_Account : Image
{
    const string TokenKey = "x_token", TokenSetting = "PEEKARIUM_TEST_TOKEN";

    public Test_Account() : base(nameof(Test_Account))
    {
        Stretch();
        Tint = Gui.Ground;
        var log = LogPanel.Of(this);
        Children =
        [
            new GreenButton("btn") { Size = new(420, 132), AnchoredPosition = new(0, 700), Clicked = BtnOnClick, Children = [new Heading("text") { Text = TokenKey, Size = new(360, 90) }] },
            new Gui("log", gui =>
            {
                gui.Row(1, 1);
                if (gui.Button("Test")) Test();
                if (gui.Button("Test1")) Test1();
                if (gui.Button("CanCheckInByInternetTime")) CheckInUtils.CanCheckInByInternetTime(static can => Log(can));
                if (gui.Button("CheckInByInternetTime")) CheckInUtils.CheckInByInternetTime(static done => Log(done));
                if (gui.Button("GetOnlineTime")) FestivalHelper.GetOnlineTime(static time => Log(FestivalHelper.MilisecondsToDateTime(time)), 2);
                log.Write(gui);
            }) { AnchorMin = Vector2.Zero, AnchorMax = new(1, 0), Pivot = new(0.5f, 0), SizeDelta = new(0, 1300) },
        ];
    }

    static void Log(object? message) => Engine.Stage.Now.Log(LogKind.Log, $"{message}");

    protected override void OnCreate() => Test2();

    static void Test2()
    {
        // These 22 digits exceed what a long or ulong can hold, so the number has to go through
        // BigNum.
        const string digits = "1234567891234567890123";
        Log($"originStr:{digits}  length:{digits.Length}");
        var number = new BigNum(digits);
        Log(number);
        Log($"targetStr:{number.ToValueStr()}   Length:{number.ToValueStr().Length}");
    }

    /// <summary>Keeps the token of the developer's setting, if it isn't kept yet.</summary>
    public static void BtnOnClick() => Keep(Environment.GetEnvironmentVariable(TokenSetting));

    /// <summary>
    /// A token already stored wins, and the argument is then ignored, even if null. Only the length
    /// is logged, so the token itself stays out of the log.
    /// </summary>
    public static void Keep(string? token)
    {
        if (!PlayerPrefsUtils.HasKey(TokenKey))
        {
            if (string.IsNullOrEmpty(token))
            {
                Log($"{TokenSetting} is not set.");
                return;
            }
            PlayerPrefsUtils.SetString(TokenKey, token);
        }
        Log(PlayerPrefsUtils.GetString(TokenKey).Length);
    }

    static void Test()
    {
        var now = Engine.Stage.Now.Clock.GetLocalNow();
        Log($"now{now}");
        Log(now);
        Log($"last:{now.AddHours(10)}");
    }

    static void Test1()
    {
        foreach (var list in (List<int>[])[[1], [2]]) Log(list[0]);
    }
}

/// <summary>Somebody with a name, and an indexer that answers in Base64.</summary>
public sealed class Student(string? name)
{
    /// <summary>
    /// The initializer writes the backing field directly and bypasses the setter, so the fallback
    /// for null has to stand in both places.
    /// </summary>
    public string Name { get; set => field = value ?? "defaultValue"; } = name ?? "defaultValue";
    public string Name2 => Name;

    /// <summary>
    /// Works on the text given, not on Name: "aa" becomes "YWE=".
    /// </summary>
    public string this[string text] => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));
}
