namespace Peekarium.Engine;

/// <summary>Turns what the window reports into presses, clicks, drags and touches, once a frame.</summary>
public sealed class PointerInput(Stage stage)
{
    const float DragBegins = 10;
    const int PinchFrames = 6, PinnedFinger = 90, PinchFinger = 91;

    enum What { Down, Move, Up, Wheel, Key, Text }
    readonly record struct Event(What What, int Finger, Vector2 At, string Text = "", Vector2 Turn = default);

    sealed class Held
    {
        public required Pointer Pointer;
        public IPress? Press;
        public IDrag? Drag;
        public readonly HashSet<Node> Entered = [];
        public Vector2 FrameStart;
        public TouchPhase Phase;
    }

    readonly Queue<Event> queue = [];
    readonly List<Held> held = [];
    readonly List<Touch> touches = [];
    readonly List<Node> hits = [];
    Vector2 hitsPoint, mouse, pinchAt;
    int hitsVersion = -1, pinchLeft;
    float pinch, pinchStep;

    /// <summary>The fingers on the screen in the order in which they came, with those that left it in this frame.</summary>
    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>Where the first finger is, or was last.</summary>
    public Vector2 Position => held.Count > 0 ? held[0].Pointer.Position : mouse;

    /// <summary>True all frame when a first finger went down in it, whoever took the press.</summary>
    public bool WentDown { get; private set; }

    public void Down(Vector2 at, int finger = 0) => queue.Enqueue(new(What.Down, finger, at));
    public void Move(Vector2 at, int finger = 0) => queue.Enqueue(new(What.Move, finger, at));
    public void Up(Vector2 at, int finger = 0) => queue.Enqueue(new(What.Up, finger, at));

    /// <summary>Lets go of the mouse where it is when the place is not known.</summary>
    public void Up(Vector2? at) => Up(at ?? mouse);

    public void Wheel(Vector2 at, Vector2 turn) => queue.Enqueue(new(What.Wheel, 0, at, Turn: turn));
    public void Press(Key key) => queue.Enqueue(new(What.Key, (int)key, default));
    public void Type(string text) => queue.Enqueue(new(What.Text, 0, default, text));

    /// <summary>Pins the mouse's place as one more finger while a key is held.</summary>
    public void Pin(bool on)
    {
        if (on) Down(mouse, PinnedFinger);
        else Up(mouse, PinnedFinger);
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

    internal void Deliver(float seconds)
    {
        held.RemoveAll(static finger => finger.Phase == TouchPhase.Ended);
        foreach (var finger in held) (finger.FrameStart, finger.Phase) = (finger.Pointer.Position, TouchPhase.Stationary);
        ListTouches();
        WentDown = false;
        StepPinch();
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
    }

    Held? Down(int finger) => held.Find(one => one.Pointer.Finger == finger && one.Phase != TouchPhase.Ended);

    // A release waits for the frame after its press, so that everybody sees the finger once.
    bool TooEarly(in Event e)
    {
        if (e.What != What.Up) return false;
        foreach (var finger in held)
            if (finger.Pointer.Finger == e.Finger && finger.Phase == TouchPhase.Began) return true;
        return false;
    }

    void Handle(Event e)
    {
        switch (e.What)
        {
            case What.Down: Begin(e.Finger, e.At); break;
            case What.Move: Go(e.Finger, e.At); break;
            case What.Up: End(e.Finger, e.At); break;
            case What.Wheel: Turn(e.At, e.Turn); break;
            case What.Key: stage.Events.Publish(new KeyPressed((Key)e.Finger), stage.Played); break;
            case What.Text: stage.Events.Publish(new TextTyped(e.Text), stage.Played); break;
        }
    }

    void Begin(int finger, Vector2 at)
    {
        if (finger < PinnedFinger) mouse = at;
        if (Down(finger) is not null) return;
        if (held.TrueForAll(static other => other.Phase == TouchPhase.Ended)) WentDown = true;
        var top = HitsAt(at).FirstOrDefault();
        var press = new Held
        {
            Pointer = new Pointer { Finger = finger, Position = at, Start = at, Pressed = top, Hit = top },
            Press = top?.Above<IPress>(),
            FrameStart = at,
            Phase = TouchPhase.Began,
        };
        held.Add(press);
        ListTouches();
        Enter(press);
        press.Press?.PointerDown(press.Pointer);
    }

    void Go(int finger, Vector2 at)
    {
        if (finger < PinnedFinger) mouse = at;
        if (Down(finger) is not { } press) return;
        var p = press.Pointer;
        (p.Delta, p.Position) = (at - p.Position, at);
        if (press.Phase == TouchPhase.Stationary && p.Delta != default) press.Phase = TouchPhase.Moved;
        ListTouches();
        p.Hit = HitsAt(at).FirstOrDefault();
        Enter(press);
        if (!p.Dragged && Vector2.Distance(p.Start, at) >= DragBegins && Taker(p) is { } taker)
        {
            p.Dragged = true;
            press.Drag = taker;
            taker.BeginDrag(p);
        }
        Alive(press.Drag)?.Drag(p);
    }

    static IDrag? Taker(Pointer p)
    {
        for (var node = p.Pressed; node.Alive(); node = node.Parent)
            if (node is IDrag drag && drag.Takes(p)) return drag;
        return null;
    }

    void End(int finger, Vector2 at)
    {
        if (Down(finger) is not { } press) return;
        if (press.Pointer.Position != at) Go(finger, at);
        var p = press.Pointer;
        press.Phase = TouchPhase.Ended;
        ListTouches();
        stage.Guard(() => Alive(press.Drag)?.EndDrag(p));
        var clicked = p.Dragged ? null : p.Pressed?.Above<IClick>();
        var same = clicked is not null && HitsAt(at).FirstOrDefault()?.Above<IClick>() == clicked;
        stage.Guard(() => Alive(press.Press)?.PointerUp(p));
        if (same) Alive(clicked)?.PointerClick(p);
    }

    static void Enter(Held press)
    {
        for (var node = press.Pointer.Hit; node is not null; node = node.Parent)
            if (node is IEnter enter && press.Entered.Add(node)) enter.PointerEnter(press.Pointer);
        press.Entered.RemoveWhere(node => node != press.Pointer.Hit && press.Pointer.Hit?.IsBelow(node) != true);
    }

    static T? Alive<T>(T? taker) where T : class => taker is Node { Destroyed: true } ? null : taker;

    void Turn(Vector2 at, Vector2 by)
    {
        for (var node = HitsAt(at).FirstOrDefault(); node is not null; node = node.Parent)
            if (node is IWheel taker && taker.Wheel(by)) return;
        if (!held.TrueForAll(static finger => finger.Phase == TouchPhase.Ended)) return;
        (pinchAt, pinchLeft, pinch, pinchStep) = (at, PinchFrames, by.Y > 0 ? 60 : 180, by.Y > 0 ? 20 : -20);
        Begin(0, at - new Vector2(pinch, 0));
        Begin(PinchFinger, at + new Vector2(pinch, 0));
    }

    void StepPinch()
    {
        if (pinchLeft == 0) return;
        pinch += pinchStep;
        var side = new Vector2(pinch, 0);
        Go(0, pinchAt - side);
        Go(PinchFinger, pinchAt + side);
        if (--pinchLeft > 0) return;
        End(PinchFinger, pinchAt + side);
        End(0, pinchAt - side);
    }
}
