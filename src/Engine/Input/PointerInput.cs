namespace Peekarium.Engine;

/// <summary>Turns what the window reports into presses, clicks, drags and touches, once a frame.</summary>
public sealed class PointerInput(Stage stage)
{
    const float DragBegins = 10, SamePlace = 40;
    const double SecondHalf = 0.3;
    const int Tapping = 89, FirstPinned = 90;

    enum What { Down, Move, Up, Wheel, Key, Text, Composed }
    readonly record struct Event(What What, int Finger, Vector2? At, string Text = "", Vector2 Turn = default);

    sealed class Held
    {
        public required Pointer Pointer;
        public IPress? Press;
        public IClick? Click;
        public IDrag? Drag;
        public readonly List<Node> Entered = [];
        public Vector2 FrameStart;
        public TouchPhase Phase;
    }

    readonly Queue<Event> queue = [];
    readonly List<Held> held = [];
    readonly List<Touch> touches = [];
    readonly List<Node> hits = [];
    readonly Pinch pinch = new();
    readonly HashSet<Key> keys = [];
    Vector2 hitsPoint, mouse, last;
    (ISheet? Sheet, Vector2 At, double Time) clicked = (null, default, double.NegativeInfinity);
    int hitsVersion = -1;

    /// <summary>The fingers on the screen in the order in which they came, with those that left it in this frame.</summary>
    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>Where the first finger is, or was last.</summary>
    public Vector2 Position => held.Count > 0 ? held[0].Pointer.Position : last;

    /// <summary>True all frame when a first finger went down in it, whoever took the press.</summary>
    public bool WentDown { get; private set; }

    /// <summary>True all frame when the wheel turned in it.</summary>
    public bool Turned { get; private set; }

    /// <summary>A press beside the screen touches nothing; a finger that went down on it stays on it.</summary>
    public void Down(Vector2 at, int finger = 0)
    {
        if (Inside(at) == at) queue.Enqueue(new(What.Down, finger, at));
    }

    public void Move(Vector2 at, int finger = 0) => queue.Enqueue(new(What.Move, finger, Inside(at)));
    public void Up(Vector2 at, int finger = 0) => queue.Enqueue(new(What.Up, finger, Inside(at)));

    /// <summary>A short press that no finger did.</summary>
    public void Tap(Vector2 at)
    {
        Down(at, Tapping);
        Up(at, Tapping);
    }

    Vector2 Inside(Vector2 at) => Vector2.Clamp(at, default, stage.Screen);

    /// <summary>Lifts a finger where it is.</summary>
    public void Lift(int finger = 0) => queue.Enqueue(new(What.Up, finger, null));

    public void Wheel(Vector2 at, Vector2 turn)
    {
        if (Inside(at) == at) queue.Enqueue(new(What.Wheel, 0, at, Turn: turn));
    }

    public void Press(Key key) => queue.Enqueue(new(What.Key, (int)key, null));

    /// <summary>A key that does something for as long as it is held.</summary>
    public void Hold(bool on, Key key)
    {
        if (on) keys.Add(key);
        else keys.Remove(key);
    }

    public bool Holds(Key key) => keys.Contains(key);
    public void Type(string text) => queue.Enqueue(new(What.Text, 0, null, text));
    public void Compose(string text) => queue.Enqueue(new(What.Composed, 0, null, text));

    /// <summary>Pins the mouse's place as one more finger while a key is held; each key has a finger of its own.</summary>
    public void Pin(bool on, int key = 0)
    {
        if (on) queue.Enqueue(new(What.Down, FirstPinned + key, null));
        else Lift(FirstPinned + key);
    }

    /// <summary>Every node under a point that can be hit, front to back.</summary>
    public IReadOnlyList<Node> HitsAt(Vector2 point)
    {
        if (point == hitsPoint && hitsVersion == stage.Version) return hits;
        hits.Clear();
        stage.Played.CollectHits(point, hits, blocks: true);
        (hitsPoint, hitsVersion) = (point, stage.Version);
        return hits;
    }

    internal void Deliver()
    {
        held.RemoveAll(static finger => finger.Phase == TouchPhase.Ended);
        foreach (var finger in held) (finger.FrameStart, finger.Phase) = (finger.Pointer.Position, TouchPhase.Stationary);
        pinch.Step();
        ListTouches();
        WentDown = Turned = false;
        while (queue.Count > 0 && !TooEarly(queue.Peek()))
        {
            try { Handle(queue.Dequeue()); }
            catch (Exception e) { stage.Fail(e); }
        }
    }

    void ListTouches()
    {
        touches.Clear();
        foreach (var finger in held)
        {
            var p = finger.Pointer;
            touches.Add(new(p.Finger, p.Position, p.Position - finger.FrameStart, finger.Phase));
        }
        pinch.AddTo(touches);
    }

    Held? Find(int finger)
    {
        foreach (var one in held)
            if (one.Pointer.Finger == finger && one.Phase != TouchPhase.Ended) return one;
        return null;
    }

    // A release waits for the frame after its press, so that everybody sees the finger once.
    bool TooEarly(in Event e) => e.What == What.Up && Find(e.Finger) is { Phase: TouchPhase.Began };

    void Handle(in Event e)
    {
        switch (e.What)
        {
            case What.Down: Begin(e.Finger, e.At ?? mouse); break;
            case What.Move: Go(e.Finger, e.At!.Value); break;
            case What.Up: End(e.Finger, e.At); break;
            case What.Wheel: Turn(e.At!.Value, e.Turn); break;
            case What.Key: stage.Events.Publish(new KeyPressed((Key)e.Finger), stage.Played); break;
            case What.Text: stage.Events.Publish(new TextTyped(e.Text), stage.Played); break;
            case What.Composed: stage.Events.Publish(new TextComposed(e.Text), stage.Played); break;
        }
    }

    void Begin(int finger, Vector2 at)
    {
        See(finger, at);
        if (Find(finger) is not null) return;
        pinch.Stop();
        if (held.TrueForAll(static other => other.Phase == TouchPhase.Ended)) WentDown = true;
        var top = Top(at);
        var heard = top is { Deaf: false } && !MeantForAnother(top, at) ? top : null;
        var press = new Held
        {
            Pointer = new Pointer { Finger = finger, Position = at, Start = at, Pressed = heard, Hit = top },
            Press = heard?.Above<IPress>(),
            Click = heard?.Above<IClick>(),
            FrameStart = at,
            Phase = TouchPhase.Began,
        };
        held.Add(press);
        ListTouches();
        Enter(press);
        Tell(press.Press, press, static (taker, p) => taker.PointerDown(p));
    }

    void Go(int finger, Vector2 at)
    {
        See(finger, at);
        if (Find(finger) is not { } press) return;
        var p = press.Pointer;
        (p.Delta, p.Position) = (at - p.Position, at);
        if (press.Phase == TouchPhase.Stationary && p.Delta != default) press.Phase = TouchPhase.Moved;
        ListTouches();
        p.Hit = Top(at);
        Enter(press);
        if (!p.Dragged && Vector2.Distance(p.Start, at) >= DragBegins && Taker(p) is { } taker)
        {
            p.Dragged = true;
            press.Drag = taker;
            Tell(taker, press, static (taker, p) => taker.BeginDrag(p));
        }
        Tell(press.Drag, press, static (taker, p) => taker.Drag(p));
    }

    void End(int finger, Vector2? at)
    {
        if (Find(finger) is not { } press) return;
        var p = press.Pointer;
        if (at is { } place && place != p.Position) Go(finger, place);
        press.Phase = TouchPhase.Ended;
        ListTouches();
        Tell(press.Drag, press, static (taker, p) => taker.EndDrag(p));
        var clicks = !p.Dragged && press.Click is { } click && Top(p.Position)?.Above<IClick>() == click;
        if (clicks) clicked = (p.Pressed!.Above<ISheet>(), p.Position, stage.Time);
        Tell(press.Press, press, static (taker, p) => taker.PointerUp(p));
        if (clicks) Tell(press.Click, press, static (taker, p) => taker.PointerClick(p));
    }

    // The first half of a double press may have brought something else under the finger.
    bool MeantForAnother(Node top, Vector2 at) =>
        stage.Time - clicked.Time < SecondHalf && Vector2.Distance(at, clicked.At) < SamePlace && top.Above<ISheet>() != clicked.Sheet;

    void See(int finger, Vector2 at)
    {
        last = at;
        if (finger == 0) mouse = at;
    }

    Node? Top(Vector2 at) => HitsAt(at).FirstOrDefault();

    static IDrag? Taker(Pointer p)
    {
        for (var node = p.Pressed; node.Alive(); node = node.Parent)
            if (node is IDrag drag && drag.Takes(p)) return drag;
        return null;
    }

    void Enter(Held press)
    {
        var hit = press.Pointer.Hit;
        for (var i = press.Entered.Count - 1; i >= 0; i--)
            if (press.Entered[i] != hit && hit?.IsBelow(press.Entered[i]) != true) press.Entered.RemoveAt(i);
        for (var node = hit; node is not null; node = node.Parent)
        {
            if (node is not IEnter enter || press.Entered.Contains(node)) continue;
            press.Entered.Add(node);
            Tell(enter, press, static (taker, p) => taker.PointerEnter(p));
        }
    }

    // What one of them does wrong keeps nothing from the others.
    void Tell<T>(T? taker, Held press, Action<T, Pointer> what) where T : class
    {
        if (taker is null or Node { Destroyed: true }) return;
        try { what(taker, press.Pointer); }
        catch (Exception e) { stage.Fail(e); }
    }

    void Turn(Vector2 at, Vector2 by)
    {
        Turned = true;
        See(0, at);
        for (var node = Top(at); node is not null; node = node.Parent)
            if (node is IWheel taker && taker.Wheel(by)) return;
        if (held.TrueForAll(static finger => finger.Phase == TouchPhase.Ended)) pinch.Turn(at, by.Y);
    }
}
