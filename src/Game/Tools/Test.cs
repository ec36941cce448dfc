/*
 * Puts up a board of buttons that run small experiments, many of which report to the stage's log.
 * The constructor pairs names with actions and builds the nodes they act on; Write lays out the
 * buttons, runs the one pressed and draws the log beneath. Some experiments stand alone, while
 * others share state that outlasts a press, such as the image, the label, the health counter and
 * the change flag. The lifecycle overrides and the first Step log their own names, which shows the
 * order the engine calls them in.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Peekarium;

/// <summary>A bench for small experiments with the engine and the language. Each has a button; what comes of it stands in the log.</summary>
public sealed class Test : Image, IStep
{
    public enum StudentEnmu { boy = 1, girl }

    /// <summary>
    /// Hides the namespace's own Student inside this class, which is why the button of that name
    /// has to write Peekarium.Student.
    /// </summary>
    public sealed record Student(string Name, int Age);
    public sealed record DeviceInfo(string? gps_adid, string? idfv, string? idfa, string? android_uuid);
    public sealed record TestAdjust(string? AppToken, string? OsName, string? EventToken, string? Environment, string? CreatedAtTime, string? Tracker, string? AppVersion, string? message, DeviceInfo? device_info);

    /// <summary>
    /// A null type stands for a format without a Skia colour type here; Test_3 reports it as False
    /// without trying.
    /// </summary>
    static readonly (string Name, SKColorType? Type)[] formats =
    [
        ("Alpha8", SKColorType.Alpha8), ("ARGB32", SKColorType.Bgra8888), ("ARGB4444", SKColorType.Argb4444), ("ASTC_10x10", null), ("ASTC_4x4", null), ("ASTC_HDR_10x10", null),
        ("ASTC_RGBA_10x10", null), ("ASTC_RGB_4x4", null), ("ETC_RGB4Crunched", null), ("R8", SKColorType.R8Unorm),
    ];

    readonly List<(string Name, Action Run)> experiments;
    readonly LogPanel log;
    readonly Button thisBtn;
    readonly Image image;
    readonly Label text;
    readonly Node _collider, _rigidbody;
    readonly AIControllerComponent _ai;
    readonly HealthComponent _healthComponent = new();
    readonly List<int> stupid = [];
    /// <summary>
    /// change tells whether the next press of thisBtn clears the image; started lets Step log just
    /// once.
    /// </summary>
    bool change = true, started;

    public Test() : base(nameof(Test))
    {
        Stretch();
        Tint = Gui.Ground;
        log = LogPanel.Of(this);
        // Filled before the children exist. The lambdas capture this, not the nodes, and read
        // fields such as text only when pressed, by which time they are set.
        experiments =
        [
            ("Test_20", Test_20), ("Test_19", static () => ConfigText()), ("Test_18", () => text!.Text = "ssdsf&&ssss".Replace("&&", "\n")),
            ("Test_17", static () => Smile(15)), ("Test_15", static () => Smile(12)), ("Test_8", static () => Smile(2)), ("Test_for", static () => { for (var i = 0; i < 10; i++) Smile(i); }),
            ("Test_16", static () => { Action both = static () => Log(1); both += static () => Log(2); both(); }),
            ("Test_14", static () => Test_14(StudentEnmu.girl)), ("Test_13", Test_13), ("Test_12", static () => { foreach (var student in (Student[])[new("tt", 21), new("t2", 22)]) Log($"Name={student.Name},Age={student.Age}"); }),
            ("Test_11", Test_11), ("Test_10", Test_10), ("Test_9", Test_9), ("tweens", Tweens), ("tween calls", TweenCalls), ("Test_3", Test_3),
            ("Test_6", static () => Log(GetRandomByWeight([120001, 120002], []))), ("Func", () => Run(Func(static value => Log(value)))), ("testGetComponent", testGetComponent),
            ("TakeDamage", () => TakeDamage(removesBody: false)), ("TakeDamage_BK", () => TakeDamage(removesBody: true)),
            ("Test_1", static () => Log(Engine.Stage.Now.Random.Next(5))), ("Test_2", () => Check(Close)), ("Test_5", DoSomethingCompletelyStupid),
            ("IEStreamingLoad", static () => StreamingLoad(gameType: 1)), ("IEStreamingLoad2", static () => StreamingLoad(gameType: 11)),
            ("NativeADTest", static () => GameCenterController.I.HideNativeAd(GameCenterController.NativeADID_1)),
            ("Student", static () => Log(new Peekarium.Student("aa")["aa"])),
        ];
        Children =
        [
            image = new Image("image") { Tint = Color.Of("#E6533F"), Size = new(240), AnchoredPosition = new(-250, 720) },
            thisBtn = new GreenButton("thisBtn") { Size = new(300, 120), AnchoredPosition = new(200, 720), Clicked = BtnOnClick },
            text = new Label("text") { AnchoredPosition = new(200, 600), Size = new(500, 100), Tint = Gui.Ink },
            _rigidbody = new Node("rigidbody") { Size = new(160), AnchoredPosition = new(-250, 520), Children = [_collider = new Image("collider", "trophy") { Size = new(160), Hits = true }] },
            _ai = new AIControllerComponent(),
            new TestComponent(),
            new Gui("experiments", Write) { AnchorMin = Vector2.Zero, AnchorMax = new(1, 0), Pivot = new(0.5f, 0), SizeDelta = new(0, 1380) },
        ];
        thisBtn.Add(new Heading("btnText") { Text = "image", Size = new(260, 80) });
    }

    static void Log(object? message) => Engine.Stage.Now.Log(LogKind.Log, $"{message}");
    static void LogError(object? message) => Engine.Stage.Now.Log(LogKind.Error, $"{message}");
    static void Smile(int number) => Log($"sss:{number} dsfdsf:\U0001F606");
    static string? ConfigText() => Resources.Text("Configs/PriceConfig");

    protected override void OnCreate() => Log("Awake");
    protected override void OnEnable() => Log("OnEnable");
    protected override void OnDisable() => Log("OnDisable");
    protected override void OnDestroy() => Log("OnDestroy");

    public void Step(float seconds)
    {
        if (started) return;
        started = true;
        Log("Start");
    }

    void Write(Gui gui)
    {
        for (var i = 0; i < experiments.Count; i++)
        {
            if (i % 4 == 0) gui.Row(1, 1, 1, 1);
            // Runs in the middle of drawing, so a slow experiment holds up the frame.
            if (gui.Button(experiments[i].Name)) experiments[i].Run();
        }
        log.Write(gui);
    }

    /// <summary>The first press clears the picture, the next brings it back.</summary>
    public void BtnOnClick()
    {
        // The colour that comes back is pure red, not the tint the image was built with.
        image.Tint = change ? Color.Clear : Color.Of("#FF0000");
        change = !change;
    }

    /// <summary>Counts devices that reported more than once.</summary>
    static void Test_20()
    {
        var reports = Resources.Text("adjustReport") is { } json ? JsonSerializer.Deserialize(json, TestJson.Default.ListTestAdjust)! : [];
        LogError(reports.Count);
        var (seen, count) = (new HashSet<string>(), 0);
        foreach (var device in reports.Select(static report => report.device_info).OfType<DeviceInfo>())
        {
            // The first id that is filled in wins, in the order gps_adid, android_uuid, idfv.
            var (name, key) = !string.IsNullOrEmpty(device.gps_adid) ? ("gps_adid", device.gps_adid) : !string.IsNullOrEmpty(device.android_uuid) ? ("android_uuid", device.android_uuid) : ("idfv", device.idfv ?? "");
            // Add returns false for a key already seen. Ids a, b, a, a log two repeats, so count
            // ends at 2 and dic at 2.
            if (!seen.Add(key)) LogError($"{name}:{++count}  id:{key}");
        }
        LogError($"count:{count}");
        LogError($"dic:{seen.Count}");
    }

    /// <summary>Logs 1 when a level's pack can be loaded, else 2.</summary>
    static void StreamingLoad(int gameType) => Log(LevelPictures.Of("01", gameType).Config is null ? 2 : 1);

    /// <summary>
    /// For girl this logs the name and then 2, as boy starts the numbering at 1.
    /// </summary>
    static void Test_14(StudentEnmu student)
    {
        Log(student);
        Log((int)student);
    }

    static void Test_13()
    {
        List<int> list = [1];
        // Remove takes a value, not an index. It empties the list, so the loop below asks for a
        // number from 0 to 0, a range with equal bounds.
        list.Remove(1);
        var last = 0;
        for (var i = 0; i < 100; i++) last = Engine.Stage.Now.Random.Next(0, list.Count);
        Log(last);
    }

    static void Test_11()
    {
        int[,] grid = { { 10, 15 }, { 20, 25 } };
        // Assigning to the returned reference writes into the array itself, so the loop logs 10,
        // 600, 500, 25.
        GetLocalRef(grid, static cell => cell == 15) = 600;
        GetLocalRef(grid, static cell => cell == 20) = 500;
        foreach (var cell in grid) Log(cell);
        Log("Test_11");
    }

    /// <summary>The first cell that passes, row by row, to be changed in place.</summary>
    public static ref int GetLocalRef(int[,] grid, Func<int, bool> test)
    {
        for (var row = 0; row < grid.GetLength(0); row++)
            for (var column = 0; column < grid.GetLength(1); column++)
                if (test(grid[row, column])) return ref grid[row, column];
        // A reference has to point at a real cell, so there is no null to return when nothing
        // passes.
        throw new InvalidOperationException("Not found");
    }

    static void Test_10()
    {
        var names = new Dictionary<int, string> { [1] = "one" };
        names[1] = "uno";
        // Add throws if the key exists, where the indexer above overwrites. One entry is left
        // after Remove, so 1 is logged.
        names.Add(2, "two");
        names.Remove(1);
        Log(names.Count);
    }

    static void Test_9()
    {
        List<int> list = [.. Enumerable.Range(1, 8)];
        Log(string.Concat(list.Select(static number => $"{number} ")));
        // Drops indexes 5 to 7, the numbers 6, 7 and 8. Start and count together may not exceed
        // the list's 8 entries.
        list.RemoveRange(5, 3);
        Log(string.Concat(list.Select(static number => $"{number} ")));
    }

    void Tweens()
    {
        const string hello = "Hellow,你好！";
        var home = image.AnchoredPosition;
        // Counts up to the text's length and cuts the fraction off, so 3.7 shows three letters and
        // the whole text appears only at the end.
        text.Count(0, hello.Length, 2, shown => text.Text = hello[..(int)shown]);
        // The path winds outwards from home, one radian a point, with the radius growing from 8 to
        // 80. The last move returns to home, so that a finished run leaves the image where it
        // began.
        new Sequence(image).Append(image.MoveTo(home + new Vector2(80, 0), 0.4f)).Append(image.RotateTo(360, 0.5f, allTurns: true)).Append(image.ScaleTo(1.3f, 0.3f)).Append(image.ScaleTo(1, 0.3f))
            .Append(image.ColorTo(Color.Of("#4B8FD4"), 0.4f)).Append(image.FadeTo(0.3f, 0.3f)).Append(image.FadeTo(1, 0.3f)).Append(image.Shake(0.5f, 30))
            .Append(image.Along([.. Enumerable.Range(1, 10).Select(i => home + new Vector2(MathF.Cos(i), MathF.Sin(i)) * i * 8)], 1.5f, curved: true)).Append(image.MoveTo(home, 0.3f)).Play();
    }

    void TweenCalls()
    {
        var updates = 0;
        // Starts from the plain size, wherever an earlier run's endless scaling left it.
        image.Scale = Vector3.One;
        Log("StartTween");
        var once = image.Count(0, 1, 0.3f, _ => Log(++updates)).Delay(0.2f).Ease(Ease.OutQuad).Then(static () => Log("OnComplete"));
        var endless = image.ScaleTo(1.2f, 0.2f).Loop(-1, Loop.BackAndForth);
        // once waits 0.2 seconds and runs for 0.3, so the pause at 0.3 catches it midway. It goes
        // on at 0.8, and the endless scaling is killed at 1.3.
        new Sequence(this)
            .Pause(0.3f).Call(() => Now("OnPause", once.Pause))
            .Pause(0.5f).Call(() => Now("OnPlay", once.Resume))
            .Pause(0.5f).Call(() => Now("OnKill", endless.Kill)).Play();

        static void Now(string name, Action act)
        {
            act();
            Log(name);
        }
    }

    static void Test_3()
    {
        foreach (var (name, type) in formats)
        {
            // Create gives null for a colour type it can't draw on, and using accepts null, so
            // both cases end in the log as False.
            using var surface = type is { } known ? SKSurface.Create(new SKImageInfo(1, 1, known)) : null;
            Log($"{name}:{surface is not null}");
        }
    }

    /// <summary>One of the ids by chance, the likelier the greater its weight; one without a weight counts as 0.</summary>
    public static int GetRandomByWeight(IReadOnlyList<int> ids, IReadOnlyList<int> weights)
    {
        // Each id scores its weight plus a random number from 0 to total, and the highest score
        // wins. With weights 3 and 0 total is 5, so the scores range from 3 to 8 and from 0 to 5:
        // the second id can still win. The added 1 per id keeps total above 0 when no weights are
        // given.
        var total = ids.Select((_, i) => Weight(i) + 1).Sum();
        // MaxBy asks for each score once and keeps the earlier id on a tie. An empty list of ids
        // makes it throw.
        return ids.Index().MaxBy(id => Weight(id.Index) + Engine.Stage.Now.Random.Next(total + 1)).Item;

        int Weight(int i) => i < weights.Count ? weights[i] : 0;
    }

    static IEnumerator<Wait> Func(Action<int> then)
    {
        // Nothing runs until the stage steps through the iterator; then is called with 100 after
        // the wait.
        yield return Wait.Seconds(3);
        then(100);
    }

    void testGetComponent()
    {
        const int Times = 1_000_000;
        // Disposed when the method ends, so the timer spans the whole loop of a million lookups by
        // name.
        using var _ = new CustomTimer("GetComponent<ComponentName>", Times);
        for (var i = 0; i < Times; i++) Find<TestComponent>(nameof(TestComponent));
    }

    void TakeDamage(bool removesBody)
    {
        // health begins at 0 and 0 still counts as alive, so the very first press brings it to -1
        // and goes on to the fall. removesBody only adds that the body stops blocking hits.
        _healthComponent.health -= 1;
        if (_healthComponent.health >= 0) return;
        if (removesBody) _rigidbody.BlocksHits = false;
        _collider.Hits = _ai.Active = false;
        _collider.RotateTo(90, 0.4f).Ease(Ease.OutBounce);
    }

    void Close() => image.Active = false;

    static void Check(Action? action) => action?.Invoke();

    void DoSomethingCompletelyStupid()
    {
        stupid.AddRange(Enumerable.Range(0, 100_000));
        Log(stupid.Count);
        // Clear keeps the list's capacity, so later presses fill the same array without growing it
        // again.
        stupid.Clear();
    }
}

/// <summary>Something to look for.</summary>
public sealed class TestComponent() : Node(nameof(TestComponent));

/// <summary>Somebody to switch off.</summary>
public sealed class AIControllerComponent() : Node(nameof(AIControllerComponent));

public sealed class HealthComponent { public int health; }

[JsonSerializable(typeof(List<Test.TestAdjust>))]
sealed partial class TestJson : JsonSerializerContext;
