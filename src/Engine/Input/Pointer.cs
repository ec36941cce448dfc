namespace Peekarium.Engine;

/// <summary>One finger, or the mouse, from its press to its release. All places are on the screen, from the bottom left.</summary>
public sealed class Pointer
{
    public int Finger;
    public bool IsMouse => Finger == 0;
    public Vector2 Position, Delta, Start;
    /// <summary>The node that was hit by the press, and the one under the finger now.</summary>
    public Node? Pressed, Hit;
    public bool Dragged;
}

public interface IPress { void PointerDown(Pointer p); void PointerUp(Pointer p); }
public interface IClick { void PointerClick(Pointer p); }

/// <summary>What comes and goes as a whole, like a window. The second half of a double press counts only where the first one did.</summary>
public interface ISheet;

public interface IDrag
{
    /// <summary>Whether this drag is taken; else it is offered to the next above.</summary>
    bool Takes(Pointer p) => true;
    void BeginDrag(Pointer p);
    void Drag(Pointer p);
    void EndDrag(Pointer p);
}

/// <summary>Told when a pressed finger comes onto the node.</summary>
public interface IEnter { void PointerEnter(Pointer p); }

/// <summary>Takes the mouse wheel; false leaves it to the next above, and at last to a pinch of two fingers.</summary>
public interface IWheel { bool Wheel(Vector2 turn); }

public enum TouchPhase { Began, Moved, Stationary, Ended }
public readonly record struct Touch(int Finger, Vector2 Position, Vector2 Delta, TouchPhase Phase);

public enum Battery { Unknown, Charging, Discharging, Full }

public interface ISensors
{
    bool HasGyroscope { get; }
    Vector3 Acceleration { get; }
    Vector3 Gravity { get; }
    Vector3 Turning { get; }
    Battery Battery { get; }
}

public sealed class NoSensors : ISensors
{
    public bool HasGyroscope => false;
    public Vector3 Acceleration => new(0, -1, 0);
    public Vector3 Gravity => new(0, -1, 0);
    public Vector3 Turning => default;
    public Battery Battery => Battery.Unknown;
}

public enum Key { Back, VolumeUp, VolumeDown, Enter, Backspace, Delete, Left, Right, Home, End, SelectAll, Copy, Cut, Paste, L, S }

/// <summary>A key that went down, and text that was typed. Heard by those who listen for it.</summary>
public readonly record struct KeyPressed(Key Key);
public readonly record struct TextTyped(string Text);

/// <summary>What an input method has put together so far; it will be typed when the player is content.</summary>
public readonly record struct TextComposed(string Text);
