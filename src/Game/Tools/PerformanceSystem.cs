using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Peekarium;

public enum DebugType { Console, Memory, System, Screen, Quality, Environment }

/// <summary>A line of the log as the overlay keeps it.</summary>
public sealed record LogData(string time, string type, string message, string stackTrace);

/// <summary>A small window over the game that counts frames. Opened, it shows the log, the memory and the machine.</summary>
public sealed class PerformanceSystem : Node, IStep
{
    const float Strip = 34, SampleSeconds = 1;

    static readonly Vector2 shrunk = new(210, 126), expanded = new(1000, 1180);
    static readonly string[] types = ["Info", "Warning", "Error", "Fatal"];

    readonly Gui window;
    readonly Label title;
    readonly List<LogData> _logInformations = [];
    readonly int[] counts = new int[types.Length];
    readonly bool[] shown = [true, true, true, true];
    readonly CpuWatch? cpu;
    DebugType _debugType;
    LogData? current;
    bool _expansion;
    int _fps, _frameNumber;
    long lastShowFPS;
    float _lasCpuUsage = -1;
    string currentCPUUse = "";
    string[] memory = [];

    /// <param name="allowDebugging">Off, it captures, samples and draws nothing.</param>
    public PerformanceSystem(bool allowDebugging = true) : base(nameof(PerformanceSystem))
    {
        Stretch();
        window = Add(new Gui("PAS", Write) { Anchor = new(0, 1), Pivot = new(0, 1), Size = shrunk, Corner = 18, Active = allowDebugging });
        var strip = window.Add(new DragStrip(window) { AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1), SizeDelta = new(0, Strip) });
        title = strip.Add(new Label("title") { FontSize = 22, Tint = Gui.Ink, Wraps = false });
        title.Stretch();
        if (!allowDebugging) return;
        lastShowFPS = Engine.Stage.Now.Clock.GetTimestamp();
        Engine.Stage.Now.Logged += Hear;
        cpu = new(SampleSeconds);
    }

    /// <summary>White, yellow after a warning, red after an error.</summary>
    public Color FpsColor => counts[2] > 0 ? Gui.Wrong : counts[1] > 0 ? Gui.Warning : Gui.Ink;

    public IReadOnlyList<LogData> Lines => _logInformations;

    protected override void OnDestroy()
    {
        if (cpu is null) return;
        Engine.Stage.Now.Logged -= Hear;
        cpu.Stop();
    }

    void Hear(LogKind kind, string text, string stack)
    {
        var type = kind switch { LogKind.Log => 0, LogKind.Warning => 1, LogKind.Assert => 3, _ => 2 };
        _logInformations.Add(new($"{Engine.Stage.Now.Clock.GetLocalNow():HH:mm:ss}", types[type], text, stack));
        counts[type]++;
    }

    public void Step(float seconds)
    {
        if (cpu is null) return;
        var clock = Stage!.Clock;
        _frameNumber++;
        var passed = clock.GetElapsedTime(lastShowFPS).TotalSeconds;
        if (passed >= 1)
        {
            (_fps, _frameNumber, lastShowFPS) = ((int)(_frameNumber / passed), 0, clock.GetTimestamp());
            memory = Memory();
        }
        var usage = cpu.CpuUsage;
        if (Math.Abs(usage - _lasCpuUsage) < 1e-4f || usage is not (>= 0 and <= 100)) return;
        (_lasCpuUsage, currentCPUUse) = (usage, FormattableString.Invariant($"{usage:0.0}% CPU"));
    }

    void Write(Gui gui)
    {
        title.Text = _expansion ? "Performance Analysis System" : "PAS";
        gui.Skip(Strip - Gui.Margin);
        if (!_expansion)
        {
            if (gui.Button($"FPS:{_fps}", tint: FpsColor, height: 60)) Expand(true);
            return;
        }
        gui.Row(3, 3, 3, 3, 3, 3, 4);
        if (gui.Button($"FPS:{_fps}", tint: FpsColor, height: 60)) Expand(false);
        foreach (var tab in Enum.GetValues<DebugType>())
            if (gui.Button($"{tab}", tint: tab == _debugType ? Gui.Ink : Gui.Faint, height: 60)) Open(tab);
        switch (_debugType)
        {
            case DebugType.Console: WriteConsole(gui); break;
            case DebugType.Memory: WriteMemory(gui); break;
            case DebugType.System: WriteSystem(gui); break;
            case DebugType.Screen: WriteScreen(gui); break;
            case DebugType.Quality: WriteQuality(gui); break;
            case DebugType.Environment: WriteEnvironment(gui); break;
        }
    }

    void Open(DebugType tab)
    {
        _debugType = tab;
        memory = Memory();
    }

    void Expand(bool on)
    {
        _expansion = on;
        window.Size = on ? Vector2.Min(expanded, Size) : shrunk;
        DragStrip.KeepInside(window);
    }

    void WriteConsole(Gui gui)
    {
        gui.Row(2, 3, 3, 3, 3);
        if (gui.Button("Clear"))
        {
            _logInformations.Clear();
            Array.Clear(counts);
            current = null;
        }
        for (var i = 0; i < types.Length; i++) shown[i] = gui.Toggle($"{types[i]} [{counts[i]}]", shown[i]);
        gui.Scroll(window.Height * 0.5f, () =>
        {
            foreach (var line in _logInformations)
                if (shown[Array.IndexOf(types, line.type)]
                    && gui.Choice($"[{line.type}] [{line.time}] {LogPanel.Plain(line.message).ReplaceLineEndings(" ")}", line == current, Tint(line))) current = line;
        });
        gui.Scroll(gui.Rest, () =>
        {
            if (current is not null) gui.Paragraph($"{current.message}\n\n{current.stackTrace}");
        });

        static Color Tint(LogData line) => line.type switch { "Info" => Gui.Ink, "Warning" => Gui.Warning, _ => Gui.Wrong };
    }

    static string Megabytes(long bytes) => $"{bytes / 1_000_000}MB";

    // Asked once a second: the question takes longer than a frame should.
    string[] Memory()
    {
        if (!_expansion || _debugType != DebugType.Memory) return memory;
        using var own = Process.GetCurrentProcess();
        var (used, reserved) = (own.WorkingSet64, Math.Max(own.PrivateMemorySize64, own.WorkingSet64));
        return
        [
            $"总内存：{Megabytes(reserved)}", $"已占用内存：{Megabytes(used)}", $"空闲中内存：{Megabytes(reserved - used)}",
            $"总托管内存：{Megabytes(GC.GetGCMemoryInfo().TotalCommittedBytes)}", $"已占用托管内存：{Megabytes(GC.GetTotalMemory(false))}",
        ];
    }

    void WriteMemory(Gui gui)
    {
        gui.Text("Memory Information", Gui.Lit);
        foreach (var line in memory) gui.Text(line);
        gui.Text($"CPU占用率：{currentCPUUse}");
        if (gui.Button("卸载未使用的资源"))
        {
            Resources.Free("");
            Stage!.FreePictures();
        }
        if (gui.Button("使用GC垃圾回收")) GC.Collect();
    }

    void WriteSystem(Gui gui)
    {
        gui.Text("System Information", Gui.Lit);
        var display = Stage!.Platform.Display;
        gui.Scroll(gui.Rest, () =>
        {
            foreach (var (name, value) in ((string, string?)[])
            [
                ("操作系统", RuntimeInformation.OSDescription), ("系统内存", Megabytes(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes)),
                ("处理器", $"{RuntimeInformation.ProcessArchitecture}"), ("处理器数量", $"{Environment.ProcessorCount}"),
                ("显卡", display.Card), ("显卡类型", display.Way), ("显存", display.Memory > 0 ? Megabytes(display.Memory) : null), ("显卡标识", display.Id), ("显卡供应商", display.Vendor),
                ("设备模式", RuntimeInformation.RuntimeIdentifier), ("设备名称", Environment.MachineName), ("设备类型", "Desktop"),
            ]) if (value is not null) gui.Text($"{name}：{value}");
        });
    }

    void WriteScreen(Gui gui)
    {
        gui.Text("Screen Information", Gui.Lit);
        var display = Stage!.Platform.Display;
        gui.Text(FormattableString.Invariant($"DPI：{display.Density * 96:0}"));
        gui.Text($"分辨率：{display.Pixels.X:0} x {display.Pixels.Y:0}");
        if (gui.Button("全屏")) Stage.Platform.ToggleFull();
    }

    // Everything is drawn in one quality: there is none below it, and none above.
    static void WriteQuality(Gui gui)
    {
        gui.Text("Quality Information", Gui.Lit);
        gui.Text("图形质量：Standard [最低]");
        gui.Row(1, 1);
        gui.Button("降低一级图形质量", tint: Gui.Faint);
        gui.Button("提升一级图形质量", tint: Gui.Faint);
    }

    void WriteEnvironment(Gui gui)
    {
        gui.Text("Environment Information", Gui.Lit);
        gui.Text("项目名称：Peekarium");
        gui.Text($"项目版本：{GameCenterController.I.GameVersion}");
        gui.Text($"Kelbo版本：{typeof(Stage).Assembly.GetName().Version}");
        gui.Text("公司名称：Peekarium");
        if (gui.Button("退出程序")) Stage!.Platform.Close();
    }
}

/// <summary>Moves its window under the finger, but never out of sight.</summary>
sealed class DragStrip(Node window) : Image("strip"), IPress, IDrag
{
    protected override bool Draws => false;

    public void PointerDown(Pointer p) { }
    public void PointerUp(Pointer p) { }
    public void BeginDrag(Pointer p) { }
    public void EndDrag(Pointer p) { }

    public void Drag(Pointer p)
    {
        window.AnchoredPosition += p.Delta;
        KeepInside(window);
    }

    public static void KeepInside(Node window)
    {
        var room = window.Parent!.Size - window.Size;
        window.AnchoredPosition = new(Math.Clamp(window.X, 0, Math.Max(room.X, 0)), Math.Clamp(window.Y, -Math.Max(room.Y, 0), 0));
    }
}

/// <summary>Measures on a thread of its own how busy the machine is, in percent.</summary>
sealed class CpuWatch
{
    readonly float updateInterval;
    volatile bool over;
    volatile float usage = -1;

    public CpuWatch(float updateInterval)
    {
        this.updateInterval = updateInterval;
        new Thread(Sample) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = nameof(CpuWatch) }.Start();
    }

    /// <summary>Outside of 0 to 100 until there are two samples.</summary>
    public float CpuUsage => usage;

    public void Stop() => over = true;

    void Sample()
    {
        var processorCount = Math.Max(Environment.ProcessorCount, 1);
        var before = Spent();
        while (!over)
        {
            Thread.Sleep((int)(updateInterval * 1000));
            var now = Spent();
            usage = (float)((now - before).TotalSeconds * 100 / updateInterval / processorCount);
            before = now;
        }
    }

    // Some processes may not be asked, and some end meanwhile.
    static TimeSpan Spent()
    {
        var sum = TimeSpan.Zero;
        foreach (var process in Process.GetProcesses())
        {
            using (process)
            {
                try { sum += process.TotalProcessorTime; }
                catch (Exception e) when (e is InvalidOperationException or System.ComponentModel.Win32Exception or NotSupportedException) { }
            }
        }
        return sum;
    }
}
