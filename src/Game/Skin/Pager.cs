namespace Peekarium;

/// <summary>Pages side by side; a stroke or an arrow brings the next, and it settles on one.</summary>
public sealed class Pager : Node, IDrag
{
    const float Enough = 0.2f;

    readonly Node strip = new("Content");
    readonly IconButton? left, right;
    Pointer? finger;
    Tween? settling;

    public Pager(string name, float width, float height) : base(name)
    {
        (Size, Hits) = (new(width, height), true);
        Add(new Node("view") { Size = Size, Clips = true }).Add(strip).Size = Size;
    }

    /// <summary>Where the arrow to the next page stands; the one to the page before faces it.</summary>
    public Vector2 Arrow
    {
        init
        {
            left = Add(new IconButton("left", "back") { AnchoredPosition = value with { X = -value.X }, Clicked = () => Settle(Current - 1) });
            right = Add(new IconButton("right", "next") { AnchoredPosition = value, Clicked = () => Settle(Current + 1) });
        }
    }

    /// <summary>From middle to middle; less than the width lets the neighbours peek in.</summary>
    public float Step { get => field > 0 ? field : Width; init; }

    public IReadOnlyList<Node> Pages
    {
        get;
        set
        {
            foreach (var page in field.Except(value)) page.Destroy();
            field = value;
            for (var i = 0; i < value.Count; i++)
            {
                if (value[i].Parent != strip) strip.Add(value[i]);
                value[i].X = i * Step;
            }
            Show(Current);
        }
    } = [];

    public int Current
    {
        get;
        private set
        {
            field = value;
            left?.Active = value > 0;
            right?.Active = value < Pages.Count - 1;
        }
    }

    /// <summary>Without a motion.</summary>
    public void Show(int page)
    {
        Current = Within(page);
        settling?.Kill();
        strip.X = -Current * Step;
    }

    int Within(int page) => Math.Clamp(page, 0, Math.Max(Pages.Count - 1, 0));

    void Settle(int page)
    {
        page = Within(page);
        settling?.Kill();
        settling = strip.MoveXTo(-page * Step, 0.3f);
        Current = page;
    }

    public bool Takes(Pointer p) => Pages.Count > 1 && MathF.Abs(p.Position.X - p.Start.X) > MathF.Abs(p.Position.Y - p.Start.Y);

    public void BeginDrag(Pointer p)
    {
        finger ??= p;
        settling?.Kill();
    }

    public void Drag(Pointer p)
    {
        if (finger != p) return;
        var beyond = strip.X > 0 || strip.X < -(Pages.Count - 1) * Step;
        strip.X += p.Delta.X * (beyond ? 0.4f : 1);
    }

    public void EndDrag(Pointer p)
    {
        if (finger != p) return;
        finger = null;
        var pulled = strip.X + Current * Step;
        Settle(Current + (pulled < -Enough * Step ? 1 : pulled > Enough * Step ? -1 : 0));
    }
}
