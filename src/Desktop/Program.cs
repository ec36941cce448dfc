using System.Reflection;
using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Serialization;
using Peekarium.Engine;

namespace Peekarium.Desktop;

static class Program
{
    const string PlaceFile = "window.json";

    // What a player's progress stands in: without one of these files the game would begin anew.
    static readonly string[] played = [KeyValueStore.Path, "files/KelboSaved/", "host/" + KeyValueStore.Path];

    static int Main(string[] args)
    {
        if (args is ["--help" or "-h"])
        {
            Console.WriteLine(Options.Help);
            return 0;
        }
        if (Options.Read(args) is not { } options) return 2;
        FindLibraries();
        if (OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libfontconfig.so.1", out _))
            return Refuse(5, "Peekarium needs a library that this system lacks: please install the package libfontconfig1 (elsewhere it is called fontconfig).");
        using var claim = Claim(options.Data);
        if (claim is null) return 3;
        var files = new DiskFiles(options.Data, Console.Error.WriteLine);
        if (played.Select(files.FindUnreadable).FirstOrDefault(static file => file is not null) is { } locked)
            return Refuse(3, $"Another program holds '{locked}' in '{options.Data}'. Nothing is lost: try again in a moment.");
        NativeHeap.KeepSmall();
        using var window = OpenWindow(options, files);
        if (window is null) return 4;
        using var bell = new Doorbell(options.Data, window.Call);
        var stage = new Stage(new StageSetup
        {
            Window = options.Tool?.Screen is null ? window.Pixels : null,
            Screen = options.Tool?.Screen ?? default,
            Sensors = options.Tool is { OverGame: false } ? new HandSensors() : new NoSensors(),
            Clock = options.Date is { } date ? new ShiftedClock(date) : TimeProvider.System,
            Seed = options.Seed ?? Environment.TickCount,
            Files = files,
            Web = new HttpWeb(files),
            SoundDevice = new SoundCard(),
            Threads = true,
            SystemFonts = true,
            Content = options.Content,
            Platform = window,
        });
        stage.Logged += (kind, text, stack) => Console.Error.WriteLine(stack.Length > 0 ? $"{kind}: {text}\n{stack}" : $"{kind}: {text}");
        using var host = new DesktopHost(options.Data, options.Host, stage) { Ended = window.Close };
        files.Refused += host.TellFull;
        using (stage.Enter())
        {
            if (options.NewMuseum || options.Lesson > MuseumLesson.FirstPet) ABTest_022.MoveIn();
            foreach (var (key, value) in options.Set) Deployment.Set(key, value);
        }
        var game = new Game(stage, host);
        if (options.Tool is null or { OverGame: true }) game.StartGame("0#0");
        if (options.Tool is { } tool) game.OpenTool(tool, new(options.Level, options.Levels));
        if (options.Window is { } name && !game.ShowWindow(name)) Console.Error.WriteLine($"There is no window '{name}'.");
        if (options.Lesson is { } lesson) game.ShowLesson(lesson);
        if (options.Paths) LogPaths(stage);
        if (options.Picture is { } file) TakePicture(window, stage, file);
        using var room = new Room();
        stage.Beside = options.Tool?.Screen is null ? room.Draw : static (canvas, _) => canvas.Clear();
        window.Run(stage);
        if (options.Size is null && options.Tool is null) files.Write(PlaceFile, JsonSerializer.SerializeToUtf8Bytes(window.Place, PlaceJson.Default.WindowPlace));
        stage.End();
        return 0;
    }

    // A package keeps them in the folder of all that isn't the program, where they aren't looked for.
    static void FindLibraries()
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "content");
        if (!Directory.Exists(folder)) return;
        foreach (var user in (ReadOnlySpan<Type>)[typeof(SDL.SDL3), typeof(SkiaSharp.SKCanvas), typeof(HarfBuzzSharp.Buffer)])
            NativeLibrary.SetDllImportResolver(user.Assembly, Find);

        nint Find(string name, Assembly user, DllImportSearchPath? path)
        {
            foreach (var file in (ReadOnlySpan<string>)[$"{name}.dll", $"{name}.so", $"lib{name}.so"])
                if (NativeLibrary.TryLoad(Path.Combine(folder, file), out var library)) return library;
            return 0;
        }
    }

    // Two games on one folder would undo each other's progress. The system gives the file free when the program ends in whatever way.
    // One that is just ending, or was killed, holds it a little longer, and its bell as well. One that is just starting has no bell yet.
    static FileStream? Claim(string folder)
    {
        var file = Path.Combine(folder, "open~");
        var heard = false;
        for (var tries = 0; ; tries++)
        {
            try
            {
                Directory.CreateDirectory(folder);
                return new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                var taken = e is IOException && File.Exists(file);
                if (taken && !heard) heard = Doorbell.Ring(folder);
                if (taken && tries < 20)
                {
                    Thread.Sleep(100);
                    continue;
                }
                if (!heard) Refuse(3, $"Peekarium can't keep its files in '{folder}': {e.Message}");
                return null;
            }
        }
    }

    // Most players see no terminal.
    static int Refuse(int code, string why)
    {
        Console.Error.WriteLine(why);
        Window.Tell("Peekarium", why);
        return code;
    }

    static Window? OpenWindow(Options options, DiskFiles files)
    {
        try
        {
            var screen = options.Tool?.Screen;
            var (width, height) = options.Size ?? (screen is { } own ? ((int)own.X / 2, (int)own.Y / 2) : (540, 960));
            var window = new Window("Peekarium", width, height, options.Size is null && options.Tool is null ? LastPlace(files) : null);
            using var icon = new StreamReader(typeof(Program).Assembly.GetManifestResourceStream("app.svg")!);
            window.SetIcon(Drawing.Parse(icon.ReadToEnd()).Picture(new DrawingLook()));
            return window;
        }
        catch (InvalidOperationException e)
        {
            Refuse(4, e.Message);
            return null;
        }
    }

    static void LogPaths(Stage stage) => stage.FrameStart += () =>
    {
        if (!stage.PointerWentDown) return;
        foreach (var node in stage.HitsAt(stage.Touches[0].Position).Take(3))
        {
            var window = node;
            while (window is not (null or UIWindowBase)) window = window.Parent;
            Console.Error.WriteLine(window is null ? node.Path : $"{node.Path}  {window.GetType().Name}.cs");
        }
    };

    static WindowPlace? LastPlace(DiskFiles files)
    {
        try { return files.Read(PlaceFile) is { } kept && JsonSerializer.Deserialize(kept, PlaceJson.Default.WindowPlace) is { Width: > 100, Height: > 100 } place ? place : null; }
        catch (JsonException) { return null; }
    }

    const double PictureAfter = 3;

    static void TakePicture(Window window, Stage stage, string file)
    {
        stage.FrameStart += () =>
        {
            if (stage.Time < PictureAfter || !window.Open) return;
            window.Close();
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, stage.Photograph());
        };
    }

    sealed class ShiftedClock(DateTimeOffset start) : TimeProvider
    {
        readonly TimeSpan shift = start - DateTimeOffset.UtcNow;

        public override DateTimeOffset GetUtcNow() => DateTimeOffset.UtcNow + shift;
    }
}

[JsonSerializable(typeof(WindowPlace))]
sealed partial class PlaceJson : JsonSerializerContext;
