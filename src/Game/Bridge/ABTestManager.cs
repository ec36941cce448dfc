namespace Peekarium;

/// <summary>Knows the player's groups. The host gives them for the cells that are registered; the game registers none.</summary>
public sealed class ABTestManager() : Node("ABTestManager"), IMessageCallback
{
    public const string OptionA = "A";
    public const string ABTest_Key = "ABTEST_";

    const string Saved = "ABTestOptionPlayerPrefsResult_";

    readonly Dictionary<string, IABTestCell> cells = [];
    readonly float waitSecond = 0.5f;

    public static ABTestManager I => Stage.Now.One<ABTestManager>();

    public bool Enable { get; set; } = true;
    /// <summary>The host has answered; the menu waits for it where there are cells.</summary>
    public bool received { get; private set; }

    public void Initialize()
    {
        if (!Enable) return;
        received = false;
        MessageFlow.Register(SystemDefine.ABTest, this);
        foreach (var key in cells.Keys) GetABTestResult(0, key);
    }

    public static void GetABTestResult(int state, string key) => KelboAgent.SendMessage(SystemDefine.ABTest, state, key);
    public static void ConfirmABTestResult(string key) => GetABTestResult(1, key);

    public void OnMessageReceived(Message message)
    {
        if (!Enable || message.Key != SystemDefine.ABTest) return;
        if (BridgeJson.TryRead<ABTestResult>(message.Text, "ABTestJson Error!", out var result)) Apply(result);
    }

    void Apply(ABTestResult? result)
    {
        received = true;
        if (result is not { key: { } key, result.Length: > 0 } || !cells.TryGetValue(key, out var cell) || !cell.CheckNeedSave()) return;
        var before = GetOption(key);
        SaveOption(key, result.result);
        Stage.Now.Log(LogKind.Log, $"Kelbo_本次AB测试Key:{key} 方案为:{result.result}");
        ConfirmABTestResult(key);
        if (before == result.result) return;
        cell.OnConfirmed();
        Stage.Now.Publish(new ABTestConfirmed(cell));
    }

    /// <summary>Applies a group as if the host had given it.</summary>
    public IEnumerator<Wait> Test(ABTestResult? result)
    {
        yield return Wait.Seconds(waitSecond);
        if (result is { result.Length: > 0 }) Apply(result);
    }

    /// <summary>Sends every cell's own test group through the whole chain.</summary>
    public IEnumerator<Wait> SendABTEST()
    {
        yield return Wait.Seconds(waitSecond);
        foreach (var cell in cells.Values.ToArray())
            MessageFlow.SendMessage(SystemDefine.ABTest, 0, Json.Write(new() { key = cell.GetKey(), result = cell.GetTestOption() }, BridgeJson.Plain.ABTestResult));
    }

    public bool HasTest() => cells.Count > 0;
    public bool HasTarABTest(IABTestCell cell) => cells.ContainsKey(cell.GetKey());

    public static void AddABTestCell<T>() where T : IABTestCell, new()
    {
        var cell = new T();
        I.cells.TryAdd(cell.GetKey(), cell);
    }

    public string GetCurrentTestOption() => cells.Count > 0 ? GetOption(cells.Keys.Last()) : OptionA;

    public string GetRandomOption(string[] options) => options[Stage.Now.Random.Next(options.Length)];
    public string GetRandomOption(int optionCount) => Letter(Stage.Now.Random.Next(1, optionCount + 1));

    /// <summary>Hands the options out in turn.</summary>
    public string GetOrderOption(string key, int optionCount)
    {
        var next = Store.GetInt(ABTest_Key + key) + 1;
        if (next > optionCount) next = 0;
        Store.SetInt(ABTest_Key + key, next);
        return Letter(next);
    }

    static string Letter(int number) => number is >= 2 and <= 12 ? $"{(char)('A' + number - 1)}" : OptionA;

    public static string GetPlayerPrefsResultPath(string key) => Saved + key;
    public static void SaveOption(string key, string option) => Store.SetText(Saved + key, option);
    public static string GetOption(string key) => Store.GetText(Saved + key, OptionA);
    public static bool HasOption(string key) => Store.Has(Saved + key);
}

/// <summary>The player has another group now, and what the cell reads has been read anew.</summary>
public readonly record struct ABTestConfirmed(IABTestCell Cell);

/// <summary>The player's group in one test, as the host names it.</summary>
public sealed class ABTestResult
{
    public string? key;
    public string? result;
}
