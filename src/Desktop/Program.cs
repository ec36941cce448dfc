using Peekarium.Engine;
using SkiaSharp;

namespace Peekarium.Desktop;

static class Program
{
    static int Main(string[] args)
    {
        if (args is ["--help" or "-h"])
        {
            Console.WriteLine(Options.Help);
            return 0;
        }
        if (Options.Read(args) is not { } options) return 2;
        using var claim = Claim(options.Data);
        if (claim is null) return 3;
        NativeHeap.KeepSmall();
        using var window = OpenWindow(options.Size);
        if (window is null) return 4;
        var files = new DiskFiles(options.Data, Console.Error.WriteLine);
        var stage = new Stage(new StageSetup
        {
            Screen = window.Screen,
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
        var game = new Game(stage, host);
        game.StartGame("0#0");
        if (options.Window is { } name && !game.ShowWindow(name)) Console.Error.WriteLine($"There is no window '{name}'.");
        if (options.Paths) LogPaths(stage);
        if (options.Picture is { } file) TakePicture(window, stage, file);
        using var room = new Room();
        window.Run(stage, room.Draw);
        stage.End();
        return 0;
    }

    // Two games on one folder would undo each other's progress. The system gives the file free when the program ends in whatever way.
    static FileStream? Claim(string folder)
    {
        var file = Path.Combine(folder, "open~");
        try
        {
            Directory.CreateDirectory(folder);
            return new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(e is IOException && File.Exists(file) ? $"Peekarium is open already and plays from '{folder}'." : $"Peekarium can't keep its files in '{folder}': {e.Message}");
            return null;
        }
    }

    static Window? OpenWindow((int Width, int Height) size)
    {
        try { return new("Peekarium", size.Width, size.Height); }
        catch (InvalidOperationException e)
        {
            Console.Error.WriteLine(e.Message);
            return null;
        }
    }

    static void LogPaths(Stage stage) => stage.FrameStart += () =>
    {
        if (!stage.PointerWentDown) return;
        foreach (var node in stage.HitsAt(stage.Touches[0].Position).Take(3)) Console.Error.WriteLine(node.Path);
    };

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
