using System.Collections.Concurrent;

namespace Peekarium.Engine;

/// <summary>One running game: its scene, its frame, its clock and its services. Several can run side by side.</summary>
public sealed partial class Stage
{
    [ThreadStatic] static Stage? now;
    static int types;

    readonly List<Node> late = [];
    readonly List<IStep> steps = [];
    readonly List<ILateStep> lateSteps = [];
    readonly SKPaint paint = new();
    object?[] ones = new object?[64];
    readonly ConcurrentQueue<(LogKind Kind, string Text, string Stack)> linesFromOutside = [];
    readonly bool threads;
    bool stepsStale = true;
    Node? page;

    public Stage(StageSetup setup)
    {
        Window = setup.Window;
        Screen = Window is { } window ? ScreenShape.Of(window, Wide).Screen : setup.Screen;
        Clock = setup.Clock;
        Sensors = setup.Sensors;
        Random = new(setup.Seed);
        Files = setup.Files;
        Web = setup.Web;
        Platform = setup.Platform;
        SystemFonts = setup.SystemFonts;
        threads = setup.Threads;
        Store = new(Files);
        Resources = ResourceStore.In(setup.Content);
        Sound = new(this, setup.SoundDevice);
        Events = new(this);
        Routines = new(this);
        Tweens = new(this);
        Pointers = new(this);
        Root = new Node("Root") { Size = Screen };
        Root.MakeRoot(this);
        // The letters of headings take a moment to make: they are ready when the first is needed.
        if (threads) Task.Run(static () => Fonts.Missing);
    }

    /// <summary>The running game: set while one of the stage's entries runs.</summary>
    public static Stage Now => now ?? throw new InvalidOperationException("No stage is running on this thread.");

    public Node Root { get; }
    public Vector2 Screen { get; private set; }
    public TimeProvider Clock { get; }
    public ISensors Sensors { get; }
    public Random Random { get; }
    public IFiles Files { get; private set; }
    public KeyValueStore Store { get; }
    public ResourceStore Resources { get; }
    public SoundPlayer Sound { get; }
    public IWeb Web { get; }
    public IPlatform Platform { get; }

    /// <summary>Seconds since the stage began, and those of this frame.</summary>
    public double Time { get; private set; }
    public float FrameSeconds { get; private set; }
    public long FrameNumber { get; private set; }

    public IReadOnlyList<Touch> Touches => Pointers.Touches;
    public bool PointerWentDown => Pointers.WentDown;
    public PointerInput Pointers { get; }

    internal Routines Routines { get; }
    internal Tweens Tweens { get; }
    internal EventBus Events { get; }

    /// <summary>The one paint of all pictures, made plain for what is drawn right now, so that a frame makes none.</summary>
    public SKPaint Paint(float alpha)
    {
        (paint.ColorF, paint.ColorFilter) = (new(1, 1, 1, alpha), null);
        return paint;
    }

    /// <summary>Whether signs that the shipped fonts lack are looked for in the system's.</summary>
    internal bool SystemFonts { get; }

    /// <summary>Finds the player's text for a key. Setting it writes all labels anew.</summary>
    public Func<string, string> Translate
    {
        get;
        set
        {
            field = value;
            using var _ = Enter();
            foreach (var label in Root.All<Label>(inactive: true)) label.Renew();
        }
    } = static key => key;

    /// <summary>The language of the texts, like "ja": the same sign looks different in some. Set it before <see cref="Translate"/>.</summary>
    public string Language { get; set; } = "en";

    /// <summary>Something seen has changed since whoever shows the stage set it back.</summary>
    public bool Dirty { get; set; } = true;

    /// <summary>Grows with each change of anything that is seen or hit.</summary>
    internal int Version { get; private set; }

    public event Action? FrameStart;

    /// <summary>Hears every error that stopped at the frame, and every line of the log.</summary>
    public event Action<LogKind, string, string>? Logged;

    /// <summary>Makes this stage the running one until the answer is disposed.</summary>
    public Running Enter() => new(this);

    public readonly ref struct Running
    {
        readonly Stage? before;

        internal Running(Stage stage) => (before, now) = (now, stage);

        public void Dispose() => now = before;
    }

    /// <summary>The one object of this type that the stage keeps: one that stands in the scene, or made on first use.</summary>
    public T One<T>() where T : class, new()
    {
        var index = TypeIndex<T>.Value;
        if (index >= ones.Length) Array.Resize(ref ones, Math.Max(index + 1, ones.Length * 2));
        if (ones[index] is T known && known is not Node { Destroyed: true }) return known;
        var one = typeof(Node).IsAssignableFrom(typeof(T)) ? Root.All<T>(inactive: true).FirstOrDefault() : null;
        if (one is null)
        {
            one = new T();
            ones[index] = one;
            if (one is Node node) Spawn(node);
        }
        ones[index] = one;
        return one;
    }

    static class TypeIndex<T>
    {
        public static readonly int Value = Interlocked.Increment(ref types) - 1;
    }

    /// <summary>Puts a node under the root and runs its creation step at once; then it can be moved to its place.</summary>
    public T Spawn<T>(T node) where T : Node
    {
        Root.Add(node);
        if (Covered) page.ToFront();
        node.Create();
        return node;
    }

    /// <summary>Lays a page over the game. Until the page is destroyed the game stands still and hears no player.</summary>
    public void Cover(Node page)
    {
        this.page = Spawn(page);
        stepsStale = true;
    }

    [MemberNotNullWhen(true, nameof(page))]
    public bool Covered => page.Alive();

    /// <summary>What runs and is played now: the page that covers the game, else everything.</summary>
    internal Node Played => Covered ? page : Root;
    internal bool StandsStill(Node node) => Covered && node != page && !node.IsBelow(page);

    public void Publish<T>(T message) => Events.Publish(message);

    public IReadOnlyList<Node> HitsAt(Vector2 point) => Pointers.HitsAt(point);

    public void Resize(Vector2 screen)
    {
        if (screen == Screen) return;
        using var _ = Enter();
        Screen = screen;
        Root.Size = screen;
        Dirty = true;
        Publish(new ScreenResized(screen));
    }

    public void Frame(float seconds)
    {
        using var _ = Enter();
        FrameNumber++;
        FrameSeconds = seconds;
        if (!Covered) Time += seconds;
        while (linesFromOutside.TryDequeue(out var line)) Log(line.Kind, line.Text, line.Stack);
        Guard(FrameStart);
        Pointers.Deliver();
        RefreshSteps();
        var count = steps.Count;
        for (var i = 0; i < count; i++)
        {
            if (!((Node)steps[i]).ActiveInTree) continue;
            try { steps[i].Step(seconds); }
            catch (Exception e) { Fail(e); }
        }
        Routines.Advance(seconds);
        Tweens.Advance(seconds);
        RefreshSteps();
        for (var i = 0; i < lateSteps.Count; i++)
        {
            if (!((Node)lateSteps[i]).ActiveInTree) continue;
            try { lateSteps[i].LateStep(seconds); }
            catch (Exception e) { Fail(e); }
        }
        LayoutStale();
        Sound.Frame();
        Store.Commit();
        Fade(seconds);
    }

    /// <summary>There will be no other frame.</summary>
    public bool Ending { get; private set; }

    /// <summary>The program ends: whoever still holds something for the player gives it now, and all is brought to the disk.</summary>
    public void End()
    {
        using var _ = Enter();
        if (!Ending)
        {
            Ending = true;
            Publish(new StageEnds());
        }
        Store.Commit();
        Files.Flush();
    }

    /// <summary>Brings to the files what has changed so far. From then on nothing is written, whoever tries, until the program has ended.</summary>
    public void Seal()
    {
        Store.Commit();
        Store.Sealed = true;
        Files = new SealedFiles(Files);
    }

    /// <summary>Draws the scene into a canvas whose units are the screen's, y down from its upper left corner.</summary>
    public void Draw(SKCanvas canvas) => Draw(canvas, Root);

    void Draw(SKCanvas canvas, Node part)
    {
        using var _ = Enter();
        var before = canvas.TotalMatrix;
        var view = before.PreConcat(new SKMatrix(1, 0, Screen.X / 2, 0, -1, Screen.Y / 2, 0, 0, 1));
        part.Paint(canvas, view, 1);
        canvas.SetMatrix(before);
    }

    /// <summary>One thing as it stands, with all that is on it. The frame is the screen's, y down from its upper left corner.</summary>
    public SKImage Photograph(Node thing, SKRect frame, int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.Scale(width / frame.Width, height / frame.Height);
        surface.Canvas.Translate(-frame.Left, -frame.Top);
        Draw(surface.Canvas, thing);
        return surface.Snapshot();
    }

    // The list is walked by index: a change of the tree during the frame shows in the next one.
    void RefreshSteps()
    {
        if (!stepsStale) return;
        stepsStale = false;
        steps.Clear();
        lateSteps.Clear();
        Gather(Played);
    }

    void Gather(Node node)
    {
        if (!node.ActiveInTree) return;
        if (node is IStep step) steps.Add(step);
        if (node is ILateStep lateStep) lateSteps.Add(lateStep);
        var children = node.Children;
        for (var i = 0; i < children.Count; i++) Gather(children[i]);
    }

    internal void TreeChanged()
    {
        stepsStale = true;
        Changed();
    }

    internal void Changed()
    {
        Version++;
        Dirty = true;
    }

    internal void LaterLayout(Node node) => late.Add(node);

    void LayoutStale()
    {
        // A layout may make its parent's stale; a few rounds settle any tree.
        for (var round = 0; round < 8 && late.Count > 0; round++)
        {
            var now = late.ToArray();
            late.Clear();
            for (var i = now.Length - 1; i >= 0; i--)
            {
                try { now[i].LayoutIfStale(); }
                catch (Exception e) { Fail(e); }
            }
        }
    }

    /// <summary>Pure work away from the frame, like reading, unpacking or decoding. A stage without threads does it at once, so that its frames are the same each time.</summary>
    public Task<T> Work<T>(Func<T> work)
    {
        if (threads) return Task.Run(work);
        try { return Task.FromResult(work()); }
        catch (Exception e) { return Task.FromException<T>(e); }
    }

    /// <summary>Many pictures have been let go. The garbage collector frees them, but doesn't see how large they are: it is told, once nothing holds them any more.</summary>
    public void FreePictures()
    {
        if (threads) _ = Task.Delay(2000).ContinueWith(static _ => GC.Collect(2, GCCollectionMode.Forced, blocking: false), TaskScheduler.Default);
    }

    /// <summary>Calls something of another's; an error in it is logged and stops there.</summary>
    public void Guard(Action? action)
    {
        try { action?.Invoke(); }
        catch (Exception e) { Fail(e); }
    }

    internal void Fail(Exception e) => Log(LogKind.Exception, $"{e.GetType().Name}: {e.Message}", e.ToString());

    /// <summary>Writes a line. One that comes from another thread is heard in the next frame.</summary>
    public void Log(LogKind kind, string text, string stack = "")
    {
        if (now == this) Logged?.Invoke(kind, text, stack);
        else linesFromOutside.Enqueue((kind, text, stack));
    }
}

public enum LogKind { Error, Assert, Warning, Log, Exception }

public readonly record struct ScreenResized(Vector2 Screen);
public readonly record struct StageEnds;

/// <summary>What a stage is made of; the defaults are a quiet stage for tests.</summary>
public sealed record StageSetup
{
    /// <summary>The screen's size, where there is no window that gives it one.</summary>
    public Vector2 Screen { get; init; } = new(1080, 1920);
    /// <summary>The size of the window that the game is shown in.</summary>
    public Vector2? Window { get; init; }
    public TimeProvider Clock { get; init; } = TimeProvider.System;
    public ISensors Sensors { get; init; } = new NoSensors();
    public int Seed { get; init; } = 1;
    public IFiles Files { get; init; } = new MemoryFiles();
    public bool Threads { get; init; }
    public string Content { get; init; } = System.IO.Path.Combine(AppContext.BaseDirectory, "content");
    public IWeb Web { get; init; } = new NoWeb();
    public IPlatform Platform { get; init; } = new NoPlatform();
    /// <summary>Off, texts are as wide on every machine: a sign that the shipped fonts lack is a box one em wide.</summary>
    public bool SystemFonts { get; init; }
    public ISoundDevice SoundDevice { get; init; } = new SilentDevice();
}

/// <summary>The running stage's services by their short names; meant for a static using.</summary>
public static class Services
{
    public static IFiles Files => Stage.Now.Files;
    public static KeyValueStore Store => Stage.Now.Store;
    public static ResourceStore Resources => Stage.Now.Resources;
    public static SoundPlayer Sound => Stage.Now.Sound;
}
