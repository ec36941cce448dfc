using System.IO.Pipes;
using System.Runtime.InteropServices;

namespace Peekarium.Desktop;

/// <summary>Hears when the game is started a second time on the same folder: its window then comes to the front.</summary>
sealed partial class Doorbell : IDisposable
{
    const int Patience = 100;

    readonly CancellationTokenSource gone = new();

    public Doorbell(string folder, Action rung) => _ = Listen(Name(folder), rung, gone.Token);

    static async Task Listen(string name, Action rung, CancellationToken gone)
    {
        try
        {
            while (true)
            {
                using var door = new NamedPipeServerStream(name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await door.WaitForConnectionAsync(gone);
                rung();
            }
        }
        catch (Exception e) when (e is OperationCanceledException or IOException or UnauthorizedAccessException) { }
    }

    /// <summary>False when nobody hears it.</summary>
    public static bool Ring(string folder)
    {
        try
        {
            using var bell = new NamedPipeClientStream(".", Name(folder), PipeDirection.Out, PipeOptions.CurrentUserOnly);
            // Windows lets only the program that the player has just started hand the front on.
            if (OperatingSystem.IsWindows()) _ = AllowSetForegroundWindow(-1);
            bell.Connect(Patience);
            return true;
        }
        catch (Exception e) when (e is TimeoutException or IOException or UnauthorizedAccessException) { return false; }
    }

    [LibraryImport("user32")] private static partial int AllowSetForegroundWindow(int process);

    // Short: some systems allow a hundred signs for its whole path. A bare Linux lacks the library behind .NET's own lasting hashes.
    static string Name(string folder) =>
        $"peekarium-{Path.TrimEndingDirectorySeparator(folder).Aggregate(14695981039346656037, static (hash, sign) => (hash ^ sign) * 1099511628211):x}";

    public void Dispose()
    {
        gone.Cancel();
        gone.Dispose();
    }
}
