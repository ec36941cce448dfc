using SDL;
using static SDL.SDL3;

namespace Peekarium.Engine;

// What the player and the system tell the window.
unsafe partial class Window
{
    readonly SDL_FingerID[] fingers = new SDL_FingerID[10];
    bool typing, composing, mouseHeld;

    // X11 tells twice of a very short press, as a tap on a touchpad can be: at once, and in the same place.
    const ulong Echo = 5_000_000;
    ulong echoesUntil;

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
            foreach (var key in (ReadOnlySpan<Key>)[Key.L, Key.S]) stage!.Pointers.Hold(false, key);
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
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT && (e.button.clicks == 1 || e.button.timestamp >= echoesUntil):
                mouseHeld = true;
                SDL_CaptureMouse(true);
                pointers.Down(Shape.ToScreen(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                pointers.Move(Shape.ToScreen(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT && mouseHeld:
                echoesUntil = e.button.timestamp + Echo;
                pointers.Move(Shape.ToScreen(e.button.x, e.button.y));
                LetGoOfMouse();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                pointers.Wheel(Shape.ToScreen(e.wheel.mouse_x, e.wheel.mouse_y), new(e.wheel.x, e.wheel.y));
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
            case SDL_EventType.SDL_EVENT_KEY_UP when Held(e.key.key) is { } key:
                pointers.Hold(false, key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                var composed = e.edit.GetText() ?? "";
                composing = composed.Length > 0;
                pointers.Compose(composed);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                // A word that is done. Should another have begun, it is told of next.
                composing = false;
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

    static Key? Held(SDL_Keycode key) => key switch { SDL_Keycode.SDLK_L => Key.L, SDL_Keycode.SDLK_S => Key.S, _ => null };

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
        else if (typing || key.repeat) return;
        else if (Pins(key.key) is { } pin) stage!.Pointers.Pin(true, pin);
        else if (Held(key.key) is { } held) stage!.Pointers.Hold(true, held);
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
        var at = Shape.ToScreen(finger.x * width, finger.y * height);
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
}
