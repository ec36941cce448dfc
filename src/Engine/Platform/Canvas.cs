using SDL;
using static SDL.SDL3;

namespace Peekarium.Engine;

/// <summary>What a window is drawn on: the graphics card where there is one, else every core draws a band of the picture.</summary>
abstract unsafe class Canvas : IDisposable
{
    public abstract SDL_Window* Window { get; }
    public virtual Display Display => new("processor", "none", "software", default, 1);
    public abstract SKCanvas Begin(int width, int height);
    /// <summary>Shows what was drawn. False when the card is lost: its driver was renewed, or forgot all while the computer slept.</summary>
    public abstract bool End();
    /// <summary>The shortest time between two pictures on a screen that shows so many a second.</summary>
    public virtual ulong Pace(float refresh) => 16_666_667;
    public abstract void Dispose();

    /// <param name="card">Off, the processor draws.</param>
    public static Canvas Open(string title, int width, int height, bool card = true)
    {
        const SDL_WindowFlags Flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        return (card && MayHaveCard() ? CardCanvas.TryOpen(title, width, height, Flags) : null) ?? (Canvas)new BandCanvas(title, width, height, Flags);
    }

    // Asking the driver takes a moment and much memory, so a machine without a card isn't asked.
    static bool MayHaveCard() => !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri") || File.Exists("/dev/dxg") || File.Exists("/dev/nvidiactl");
}

sealed unsafe class CardCanvas : Canvas
{
    const uint Vendor = 0x1F00, Renderer = 0x1F01, OwnMemory = 0x9047, DeviceId = 0x9597;

    static readonly string[] software = ["llvmpipe", "softpipe", "SwiftShader", "Software", "Basic Render", "GDI Generic"];

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GRContext card;
    readonly delegate* unmanaged<uint> resets;
    SKSurface? surface;
    int width, height, frames;

    CardCanvas(SDL_Window* window, SDL_GLContextState* context, GRContext card)
    {
        this.window = window;
        this.context = context;
        this.card = card;
        resets = (delegate* unmanaged<uint>)(SDL_GL_ExtensionSupported("GL_KHR_robustness"u8) ? SDL_GL_GetProcAddress("glGetGraphicsResetStatus")
            : SDL_GL_ExtensionSupported("GL_ARB_robustness"u8) ? SDL_GL_GetProcAddress("glGetGraphicsResetStatusARB") : 0);
    }

    public override SDL_Window* Window => window;

    /// <param name="any">Also a card that is only played by the processor.</param>
    public static CardCanvas? TryOpen(string title, int width, int height, SDL_WindowFlags flags, bool any = false)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, 1);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 2);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        // Asked for, a lost card is told; else some drivers end the program with it.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, 1);
        // Hidden until the driver has told whether it is a card: a window that turns out to be software never flashes up.
        var window = SDL_CreateWindow(title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        if (window == null) return null;
        var context = SDL_GL_CreateContext(window);
        if (context == null)
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, 0);
            context = SDL_GL_CreateContext(window);
        }
        var card = context == null || (IsSoftware() && !any) ? null : OpenCard();
        if (card is not null)
        {
            SDL_ShowWindow(window);
            return new(window, context, card);
        }
        if (context != null) SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        return null;
    }

    public override Display Display => new(Ask(Renderer), Ask(Vendor), "OpenGL", default, 1) { Memory = AskMemory(), Id = AskId() };

    static bool IsSoftware() => Ask(Renderer) is var renderer && (renderer.Length == 0 || software.Any(name => renderer.Contains(name, StringComparison.OrdinalIgnoreCase)));

    static string Ask(uint what)
    {
        var getString = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString");
        return getString == null ? "" : System.Runtime.InteropServices.Marshal.PtrToStringUTF8((IntPtr)getString(what)) ?? "";
    }

    static long AskMemory()
    {
        var kilobytes = 0;
        if (SDL_GL_ExtensionSupported("GL_NVX_gpu_memory_info"u8)) ((delegate* unmanaged<uint, int*, void>)SDL_GL_GetProcAddress("glGetIntegerv"))(OwnMemory, &kilobytes);
        return kilobytes * 1024L;
    }

    static string? AskId()
    {
        if (!SDL_GL_ExtensionSupported("GL_EXT_memory_object"u8)) return null;
        var id = stackalloc byte[16];
        ((delegate* unmanaged<uint, uint, byte*, void>)SDL_GL_GetProcAddress("glGetUnsignedBytei_vEXT"))(DeviceId, 0, id);
        return Convert.ToHexString(new ReadOnlySpan<byte>(id, 16));
    }

    static GRContext? OpenCard()
    {
        // Some drivers answer for egl names too; calling those crashes.
        using var gl = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? IntPtr.Zero : SDL_GL_GetProcAddress(name));
        return gl is null ? null : GRContext.CreateGl(gl);
    }

    public override SKCanvas Begin(int width, int height)
    {
        if (surface is not null && (width, height) == (this.width, this.height)) return surface.Canvas;
        (this.width, this.height) = (width, height);
        surface?.Dispose();
        using var target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, 0x8058));
        surface = SKSurface.Create(card, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        return surface.Canvas;
    }

    public override bool End()
    {
        card.Flush();
        // What was not drawn for a while, like the level before, leaves the card.
        if (++frames % 60 == 0) card.PurgeUnusedResources(10_000);
        if (SDL_GL_SwapWindow(window) && (resets == null || resets() == 0)) return true;
        // What lay on it went with it: nothing is asked of its driver any more.
        card.AbandonContext();
        return false;
    }

    // The screen keeps the time; the clock only holds back a driver that doesn't wait for it.
    public override ulong Pace(float refresh)
    {
        if (refresh <= 0) refresh = 60;
        var every = Math.Max(1, (int)(refresh / 59));
        SDL_GL_SetSwapInterval(every);
        return (ulong)(0.95e9 * every / refresh);
    }

    public override void Dispose()
    {
        surface?.Dispose();
        card.Dispose();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
    }
}

sealed unsafe class BandCanvas : Canvas
{
    // Pictures that are drawn small are drawn from small copies. Where these don't fit in, all of them are made anew in every frame.
    const long SmallCopies = 256 << 20;

    readonly SDL_Window* window;
    readonly SKPictureRecorder recorder = new();
    int width, height;

    public BandCanvas(string title, int width, int height, SDL_WindowFlags flags)
    {
        window = SDL_CreateWindow(title, width, height, flags);
        if (window == null) throw new InvalidOperationException(SDL_GetError());
        SKGraphics.SetResourceCacheTotalByteLimit(SmallCopies);
    }

    public override SDL_Window* Window => window;

    public override SKCanvas Begin(int width, int height)
    {
        (this.width, this.height) = (width, height);
        return recorder.BeginRecording(new SKRect(0, 0, width, height));
    }

    public override bool End()
    {
        using var frame = recorder.EndRecording();
        var surface = SDL_GetWindowSurface(window);
        // Resized meanwhile: the next frame fits.
        if (surface == null || surface->w != width || surface->h != height) return true;
        Bands.Draw(frame, surface->pixels, width, height, surface->pitch);
        SDL_UpdateWindowSurface(window);
        return true;
    }

    public override void Dispose()
    {
        recorder.Dispose();
        SDL_DestroyWindow(window);
    }
}
