using System.Runtime.InteropServices;

namespace Peekarium.Engine;

/// <summary>Pictures live in the C library's heap. On Linux that keeps freed memory in many small holes unless it is told to give large pieces back.</summary>
public static partial class NativeHeap
{
    const int TrimThreshold = -1, MapThreshold = -3, MostArenas = -8;

    public static void KeepSmall()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(MostArenas, 2);
            SetOption(MapThreshold, 256 * 1024);
            SetOption(TrimThreshold, 1024 * 1024);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library, with rules of its own.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
