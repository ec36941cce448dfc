using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Peekarium.Engine;

/// <summary>The desktop window: shows a stage, hands it the player's input and does for it what only the system can.</summary>
public sealed unsafe partial class Window : IPlatform, IDisposable
{
    const float LongestFrame = 0.1f;
    const int TitleBar = 40;

    const ulong Second = 1_000_000_000;

    readonly string title;
    readonly ManualResetEventSlim gone = new();
    Canvas canvas;
    SKPicture? picture;
    Stage? stage;
    bool damaged = true, broken;
    (int Width, int Height) size;
    volatile bool asked, called;
    ulong pace, last, lost;

    /// <param name="last">How the player left the window; else it gets the given size, as large as that is meant to look.</param>
    public Window(string title, int width, int height, WindowPlace? last = null)
    {
        this.title = title;
        SDL_SetHint("SDL_TOUCH_MOUSE_EVENTS"u8, "0"u8);
        SDL_SetHint("SDL_FRAMEBUFFER_ACCELERATION"u8, "0"u8);
        SDL_SetHint("SDL_VIDEO_ALLOW_SCREENSAVER"u8, "0"u8);
        // With GLX a driver that can't be loaded ends the program.
        if (OperatingSystem.IsLinux()) SDL_SetHint("SDL_VIDEO_FORCE_EGL"u8, "1"u8);
        SDL_SetHint("SDL_IME_IMPLEMENTED_UI"u8, "composition"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new InvalidOperationException($"No window can be opened: {SDL_GetError()}");
        (width, height) = last is { } left ? Fit(left.Width, left.Height, grow: false) : Fit(width, height, grow: true);
        canvas = Canvas.Open(title, width, height);
        ShowFrame();
        if (last is { Maximised: true }) SDL_MaximizeWindow(canvas.Window);
        if (last is { Full: true }) ToggleFull();
        Measure();
    }

    /// <summary>A system's own message, for when there is no window to say it in.</summary>
    public static void Tell(string title, string text) => SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    // As large as it is meant to look on this display, but never larger than the display.
    static (int Width, int Height) Fit(int width, int height, bool grow)
    {
        var display = SDL_GetPrimaryDisplay();
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(display, &room)) return (width, height);
        var scale = Math.Min(grow ? Math.Max(SDL_GetDisplayContentScale(display), 1) : 1, Math.Min((float)room.w / width, (float)(room.h - TitleBar) / height));
        return ((int)(width * scale), (int)(height * scale));
    }

    // Systems place the picture and forget the frame round it: on a small screen the title bar would stand above the upper edge.
    void ShowFrame()
    {
        SDL_Rect room;
        int top, bottom, left, x, y, width, height;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(canvas.Window), &room) || !SDL_GetWindowBordersSize(canvas.Window, &top, &left, &bottom, null)) return;
        SDL_GetWindowSize(canvas.Window, &width, &height);
        SDL_GetWindowPosition(canvas.Window, &x, &y);
        var most = room.h - top - bottom;
        if (height > most) SDL_SetWindowSize(canvas.Window, width * most / height, height = most);
        if (y < room.y + top || y + height + bottom > room.y + room.h) SDL_SetWindowPosition(canvas.Window, x, room.y + top + (most - height) / 2);
        SDL_SyncWindow(canvas.Window);
    }

    /// <summary>In pixels, of which there can be several to a unit of the system's.</summary>
    public Vector2 Pixels
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(canvas.Window, &width, &height);
            return new(width, height);
        }
    }

    // In the system's units, as the mouse tells them.
    ScreenShape Shape
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(canvas.Window, &width, &height);
            return stage!.ShapeIn(new(width, height));
        }
    }

    public bool Open { get; private set; } = true;

    /// <summary>Its size, which is the one that it has by itself, and whether it fills the screen.</summary>
    public WindowPlace Place => new(size.Width, size.Height, Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN), Is(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED));

    // The player changes these by the system's own buttons, too.
    bool Is(SDL_WindowFlags state) => (SDL_GetWindowFlags(canvas.Window) & state) != 0;

    /// <summary>The window comes to the front. Safe from any thread.</summary>
    public void Call() => called = true;

    /// <summary>The small picture that the system shows for the program.</summary>
    public void SetIcon(SKPicture picture)
    {
        this.picture = picture;
        SDL_Surface* icon = null;
        foreach (var pixels in (ReadOnlySpan<int>)[32, 16, 48, 64, 128, 256])
        {
            var surface = SDL_CreateSurface(pixels, pixels, SDL_PIXELFORMAT_BGRA32);
            var form = new SKImageInfo(pixels, pixels, SKColorType.Bgra8888, SKAlphaType.Premul);
            using (var drawn = SKSurface.Create(form))
            {
                drawn.Canvas.Scale(pixels / picture.CullRect.Width, pixels / picture.CullRect.Height);
                drawn.Canvas.DrawPicture(picture);
                drawn.ReadPixels(form.WithAlphaType(SKAlphaType.Unpremul), (IntPtr)surface->pixels, surface->pitch, 0, 0);
            }
            if (icon == null)
            {
                icon = surface;
                continue;
            }
            SDL_AddSurfaceAlternateImage(icon, surface);
            SDL_DestroySurface(surface);
        }
        SDL_SetWindowIcon(canvas.Window, icon);
        SDL_DestroySurface(icon);
    }

    public Display Display
    {
        get
        {
            var display = SDL_GetDisplayForWindow(canvas.Window);
            var mode = SDL_GetCurrentDisplayMode(display);
            return canvas.Display with { Pixels = mode == null ? default : new(mode->w, mode->h), Density = SDL_GetWindowDisplayScale(canvas.Window) };
        }
    }

    public void ToggleFull() => SDL_SetWindowFullscreen(canvas.Window, !Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN));

    /// <summary>Whoever listens hears of the lost focus once more: the time to keep what is to be kept.</summary>
    public void Close()
    {
        if (!Open) return;
        Open = false;
        if (stage is not null) Focus(gained: false);
    }

    /// <summary>Runs the stage until the window closes.</summary>
    public void Run(Stage stage)
    {
        this.stage = stage;
        Measure();
        // The system ends a program less gently than its player does; all is kept all the same.
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, AskToClose);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, AskToClose);
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, AskToClose);
        var self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&WhileHeld, GCHandle.ToIntPtr(self));
        if (OperatingSystem.IsWindows()) SessionEnd.Hear(canvas.Window, EndAtOnce);
        last = SDL_GetTicksNS();
        var next = last;
        while (Open)
        {
            Listen();
            if (asked) Close();
            if (called) ComeToFront();
            Frame();
            if (broken) Renew();
            var now = SDL_GetTicksNS();
            next = Math.Max(next + pace, now);
            if (next > now) SDL_DelayNS(next - now);
        }
        SDL_RemoveEventWatch(&WhileHeld, GCHandle.ToIntPtr(self));
        self.Free();
    }

    // Comes on a thread of its own. Windows ends the program as soon as it returns.
    void AskToClose(PosixSignalContext signal)
    {
        signal.Cancel = asked = true;
        if (OperatingSystem.IsWindows()) gone.Wait(4000);
    }

    void EndAtOnce()
    {
        if (!Open) return;
        Close();
        stage!.End();
    }

    void ComeToFront()
    {
        called = false;
        if (Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) SDL_RestoreWindow(canvas.Window);
        SDL_RaiseWindow(canvas.Window);
    }

    void Frame()
    {
        var now = SDL_GetTicksNS();
        stage!.Frame(Math.Min((now - last) / 1e9f, LongestFrame));
        last = now;
        if ((stage.Dirty || damaged) && !broken && !Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED)) Draw();
    }

    // Windows and macOS hold the program inside SDL_PollEvent for as long as the player holds the frame.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool WhileHeld(nint self, SDL_Event* e)
    {
        if (e->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && e->window.data1 != 0 && GCHandle.FromIntPtr(self).Target is Window { Open: true } window)
        {
            window.Measure();
            window.Frame();
        }
        return true;
    }

    void Draw()
    {
        damaged = stage!.Dirty = false;
        var size = Pixels;
        stage.Show(canvas.Begin((int)size.X, (int)size.Y), size);
        broken = !canvas.End();
    }

    // A lost card is asked once more; the second time within a minute the processor draws. The window that knew the card goes with it,
    // so this has to wait until the player lets go of its frame.
    void Renew()
    {
        broken = false;
        var (place, now) = (Place, SDL_GetTicksNS());
        int x, y;
        SDL_GetWindowPosition(canvas.Window, &x, &y);
        canvas.Dispose();
        canvas = Canvas.Open(title, place.Width, place.Height, card: lost == 0 || now - lost > 60 * Second);
        lost = now;
        SDL_SetWindowPosition(canvas.Window, x, y);
        if (picture is not null) SetIcon(picture);
        if (place.Maximised) SDL_MaximizeWindow(canvas.Window);
        if (place.Full) ToggleFull();
        if (typing) SDL_StartTextInput(canvas.Window);
        if (OperatingSystem.IsWindows()) SessionEnd.Hear(canvas.Window, EndAtOnce);
        Measure();
    }

    void Measure()
    {
        int width, height;
        SDL_GetWindowSize(canvas.Window, &width, &height);
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(canvas.Window));
        pace = canvas.Pace(mode == null ? 0 : mode->refresh_rate);
        if (!Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED)) size = (width, height);
        damaged = true;
        if (stage is { Window: not null }) stage.Fit(Pixels);
    }

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public IReadOnlyList<string> Locales
    {
        get
        {
            int count;
            var found = SDL_GetPreferredLocales(&count);
            var names = new List<string>();
            for (var i = 0; found != null && i < count; i++)
            {
                var country = Marshal.PtrToStringUTF8((IntPtr)found[i]->country);
                var language = Marshal.PtrToStringUTF8((IntPtr)found[i]->language);
                names.Add(country is null ? language! : $"{language}-{country}");
            }
            SDL_free(found);
            return names;
        }
    }

    /// <summary>Opens the typing of text; candidates of an input method show beside the field.</summary>
    public void BeginTyping(Node field)
    {
        typing = true;
        stage ??= field.Stage;   // it may begin before the first frame
        var shape = Shape;
        Span<Vector2> corners = stackalloc Vector2[4];
        field.Corners(corners);
        var area = new SDL_Rect
        {
            x = (int)(shape.Corner.X + corners[0].X * shape.Scale),
            y = (int)(shape.Corner.Y + (shape.Screen.Y - corners[1].Y) * shape.Scale),
            w = (int)((corners[2].X - corners[0].X) * shape.Scale),
            h = (int)((corners[1].Y - corners[0].Y) * shape.Scale),
        };
        SDL_SetTextInputArea(canvas.Window, &area, 0);
        SDL_StartTextInput(canvas.Window);
    }

    public void EndTyping()
    {
        typing = composing = false;
        SDL_StopTextInput(canvas.Window);
    }

    public void Dispose()
    {
        canvas.Dispose();
        SDL_Quit();
        gone.Set();
    }
}

public readonly record struct WindowPlace(int Width, int Height, bool Full, bool Maximised = false);

/// <summary>The player came to the window or left it.</summary>
public readonly record struct FocusChanged(bool Gained);
