using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Peekarium.Engine;

/// <summary>Who logs off from Windows ends the program by a message that SDL passes over. After the answer there is no more time.</summary>
static unsafe partial class SessionEnd
{
    const uint EndSession = 0x16;

    /// <param name="ends">Keeps what is to be kept.</param>
    public static void Hear(SDL_Window* window, Action ends)
    {
        var handle = SDL_GetPointerProperty(SDL_GetWindowProperties(window), "SDL.window.win32.hwnd"u8, 0);
        try { SetWindowSubclass(handle, &OnMessage, 1, GCHandle.ToIntPtr(GCHandle.Alloc(ends))); }
        catch (EntryPointNotFoundException)
        {
            // An old library of controls knows it by number only. The game runs without it.
        }
    }

    [UnmanagedCallersOnly]
    static nint OnMessage(nint handle, uint message, nint wide, nint more, nint id, nint ends)
    {
        if (message == EndSession && wide != 0) ((Action)GCHandle.FromIntPtr(ends).Target!)();
        return DefSubclassProc(handle, message, wide, more);
    }

    [LibraryImport("comctl32")] private static partial int SetWindowSubclass(nint window, delegate* unmanaged<nint, uint, nint, nint, nint, nint, nint> hear, nint id, nint data);
    [LibraryImport("comctl32")] private static partial nint DefSubclassProc(nint window, uint message, nint wide, nint more);
}
