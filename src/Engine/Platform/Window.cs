using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Peekarium.Engine;

/// <summary>The desktop window: shows a stage, hands it the player's input and does for it what only the system can.</summary>
public sealed unsafe partial class Window : IPlatform, IDisposable
{
    const float LongestFrame = 0.1f;
    const int TitleBar = 40;

    readonly Canvas canvas;
    readonly Vector2? own;
    readonly SDL_FingerID[] fingers = new SDL_FingerID[10];
    Stage? stage;
    ScreenShape shape;
    bool damaged = true, typing, composing, mouseHeld, full;
    (int Width, int Height) size;
    volatile bool asked, called;
    ulong pace;

    /// <param name="last">How the player left the window; else it gets the given size, as large as that is meant to look.</param>
    /// <param name="screen">The size of a screen that is no phone's.</param>
    public Window(string title, int width, int height, WindowPlace? last = null, Vector2? screen = null)
    {
        own = screen;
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

    /// <summary>The screen that a stage for this window begins with.</summary>
    public Vector2 Screen => shape.Screen;

    public bool Open { get; private set; } = true;

    /// <summary>Its size, which is the one outside of the full screen, and whether it fills the screen.</summary>
    public WindowPlace Place => new(size.Width, size.Height, full);

    /// <summary>The window comes to the front. Safe from any thread.</summary>
    public void Call() => called = true;

    /// <summary>The small picture that the system shows for the program.</summary>
    public void SetIcon(SKPicture picture)
    {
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

    public void ToggleFull() => SDL_SetWindowFullscreen(canvas.Window, full = !full);

    /// <summary>Whoever listens hears of the lost focus once more: the time to keep what is to be kept.</summary>
    public void Close()
    {
        if (!Open) return;
        Open = false;
        if (stage is not null) Focus(gained: false);
    }

    /// <summary>Runs the stage until the window closes. <paramref name="backdrop"/> draws what lies beside the phone screen.</summary>
    public void Run(Stage stage, Action<SKCanvas, SKRect> backdrop)
    {
        this.stage = stage;
        stage.Resize(shape.Screen);
        // The system ends a program less gently than its player does; all is kept all the same.
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, AskToClose);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, AskToClose);
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, AskToClose);
        if (OperatingSystem.IsWindows()) HearOfSessionEnd();
        this.backdrop = backdrop;
        var self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&WhileHeld, GCHandle.ToIntPtr(self));
        last = SDL_GetTicksNS();
        var next = last;
        while (Open)
        {
            Listen();
            if (asked) Close();
            if (called)
            {
                called = false;
                if ((SDL_GetWindowFlags(canvas.Window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0) SDL_RestoreWindow(canvas.Window);
                SDL_RaiseWindow(canvas.Window);
            }
            Frame();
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

    readonly ManualResetEventSlim gone = new();

    // Who logs off from Windows ends the program with a message that SDL passes over; after the answer there is no more time.
    void HearOfSessionEnd()
    {
        var handle = SDL_GetPointerProperty(SDL_GetWindowProperties(canvas.Window), "SDL.window.win32.hwnd"u8, 0);
        SetWindowSubclass(handle, &OnMessage, 1, GCHandle.ToIntPtr(GCHandle.Alloc(this)));
    }

    [UnmanagedCallersOnly]
    static nint OnMessage(nint handle, uint message, nint wide, nint more, nint id, nint self)
    {
        if (message == 0x16 && wide != 0 && GCHandle.FromIntPtr(self).Target is Window { Open: true, stage: { } stage } window)
        {
            window.Close();
            stage.End();
        }
        return DefSubclassProc(handle, message, wide, more);
    }

    [LibraryImport("comctl32")] private static partial int SetWindowSubclass(nint window, delegate* unmanaged<nint, uint, nint, nint, nint, nint, nint> hear, nint id, nint data);
    [LibraryImport("comctl32")] private static partial nint DefSubclassProc(nint window, uint message, nint wide, nint more);

    Action<SKCanvas, SKRect> backdrop = null!;
    ulong last;

    void Frame()
    {
        var now = SDL_GetTicksNS();
        stage!.Frame(Math.Min((now - last) / 1e9f, LongestFrame));
        last = now;
        if ((stage.Dirty || damaged) && Seen) Draw(backdrop);
    }

    // Windows and macOS hold the program inside SDL_PollEvent for as long as the player holds the frame.
    [UnmanagedCallersOnly(CallConvs = [typeof(System.Runtime.CompilerServices.CallConvCdecl)])]
    static SDLBool WhileHeld(nint self, SDL_Event* e)
    {
        if (e->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && e->window.data1 != 0 && GCHandle.FromIntPtr(self).Target is Window { Open: true } window)
        {
            window.Measure();
            window.Frame();
        }
        return true;
    }

    bool Seen => (SDL_GetWindowFlags(canvas.Window) & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED)) == 0;

    void Draw(Action<SKCanvas, SKRect> backdrop)
    {
        damaged = stage!.Dirty = false;
        int width, height;
        SDL_GetWindowSizeInPixels(canvas.Window, &width, &height);
        var pixels = Shape(width, height);
        var on = canvas.Begin(width, height);
        on.Save();
        if (pixels.Corner != default) backdrop(on, new SKRect(0, 0, width, height));
        on.Translate(pixels.Corner.X, pixels.Corner.Y);
        on.Scale(pixels.Scale);
        on.ClipRect(new SKRect(0, 0, pixels.Screen.X, pixels.Screen.Y));
        stage!.Draw(on);
        on.Restore();
        canvas.End();
    }

    ScreenShape Shape(int width, int height) => own is { } screen ? ScreenShape.Fit(screen, width, height) : ScreenShape.Of(width, height);

    void Measure()
    {
        int width, height;
        SDL_GetWindowSize(canvas.Window, &width, &height);
        shape = Shape(width, height);
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(canvas.Window));
        pace = canvas.Pace(mode == null ? 0 : mode->refresh_rate);
        if (!full) size = (width, height);
        damaged = true;
        stage?.Resize(shape.Screen);
    }

    void Listen()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            switch (e.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT:
                case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                    Close();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                    damaged = true;
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
                case SDL_EventType.SDL_EVENT_WINDOW_RESIZED:
                case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                    Measure();
                    break;
                case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED when !e.adevice.recording:
                    stage!.Sound.TryAgain();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                    Focus(e.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
                    break;
                default:
                    Hear(e);
                    break;
            }
        }
    }

    void Focus(bool gained)
    {
        if (!gained)
        {
            if (mouseHeld) LetGoOfMouse();
            for (var slot = 0; slot < fingers.Length; slot++)
                if (fingers[slot] != default) stage!.Pointers.Lift(slot + 1);
            Array.Clear(fingers);
        }
        using var _ = stage!.Enter();
        stage.Publish(new FocusChanged(gained));
    }

    void Hear(in SDL_Event e)
    {
        var pointers = stage!.Pointers;
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                mouseHeld = true;
                SDL_CaptureMouse(true);
                pointers.Down(shape.ToScreen(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                pointers.Move(shape.ToScreen(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                pointers.Move(shape.ToScreen(e.button.x, e.button.y));
                LetGoOfMouse();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                pointers.Wheel(shape.ToScreen(e.wheel.mouse_x, e.wheel.mouse_y), new(e.wheel.x, e.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
            case SDL_EventType.SDL_EVENT_FINGER_UP:
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Touch(e.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                KeyDown(e.key);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP when Pins(e.key.key) is { } pin:
                pointers.Pin(false, pin);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                var composed = e.edit.GetText() ?? "";
                composing = composed.Length > 0;
                pointers.Compose(composed);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                if (e.text.GetText() is { } text) pointers.Type(text);
                break;
        }
    }

    void LetGoOfMouse()
    {
        mouseHeld = false;
        SDL_CaptureMouse(false);
        stage!.Pointers.Lift();
    }

    static int? Pins(SDL_Keycode key) => key switch { SDL_Keycode.SDLK_LSHIFT => 0, SDL_Keycode.SDLK_RSHIFT => 1, _ => null };

    void KeyDown(in SDL_KeyboardEvent key)
    {
        // They belong to the input method until its word is done.
        if (composing) return;
        if (key.key is SDL_Keycode.SDLK_F11 || (key.key is SDL_Keycode.SDLK_RETURN && (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0))
        {
            if (!key.repeat) ToggleFull();
            return;
        }
        var command = (key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;
        Key? pressed = key.key switch
        {
            SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => key.repeat ? null : Key.Back,
            SDL_Keycode.SDLK_VOLUMEUP => Key.VolumeUp,
            SDL_Keycode.SDLK_VOLUMEDOWN => Key.VolumeDown,
            SDL_Keycode.SDLK_PLUS or SDL_Keycode.SDLK_EQUALS or SDL_Keycode.SDLK_KP_PLUS when !typing => Key.VolumeUp,
            SDL_Keycode.SDLK_MINUS or SDL_Keycode.SDLK_KP_MINUS when !typing => Key.VolumeDown,
            SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
            SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
            SDL_Keycode.SDLK_DELETE => Key.Delete,
            SDL_Keycode.SDLK_LEFT => Key.Left,
            SDL_Keycode.SDLK_RIGHT => Key.Right,
            SDL_Keycode.SDLK_HOME => Key.Home,
            SDL_Keycode.SDLK_END => Key.End,
            SDL_Keycode.SDLK_A when command => Key.SelectAll,
            SDL_Keycode.SDLK_C when command => Key.Copy,
            SDL_Keycode.SDLK_X when command => Key.Cut,
            SDL_Keycode.SDLK_V when command => Key.Paste,
            _ => null,
        };
        if (pressed is { } known) stage!.Pointers.Press(known);
        else if (Pins(key.key) is { } pin && !typing && !key.repeat) stage!.Pointers.Pin(true, pin);
    }

    // Fingers on a touch pad move the mouse and scroll; only those on the picture itself touch it. The mouse is finger 0.
    void Touch(in SDL_TouchFingerEvent finger)
    {
        if (SDL_GetTouchDeviceType(finger.touchID) != SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT) return;
        var slot = Array.IndexOf(fingers, finger.fingerID);
        if (slot < 0) slot = Array.IndexOf(fingers, default);
        if (slot < 0) return;
        fingers[slot] = finger.fingerID;
        int width, height;
        SDL_GetWindowSize(canvas.Window, &width, &height);
        var at = shape.ToScreen(finger.x * width, finger.y * height);
        switch (finger.type)
        {
            case SDL_EventType.SDL_EVENT_FINGER_DOWN: stage!.Pointers.Down(at, slot + 1); break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: stage!.Pointers.Move(at, slot + 1); break;
            default:
                stage!.Pointers.Up(at, slot + 1);
                fingers[slot] = default;
                break;
        }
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

public readonly record struct WindowPlace(int Width, int Height, bool Full);

/// <summary>The player came to the window or left it.</summary>
public readonly record struct FocusChanged(bool Gained);
