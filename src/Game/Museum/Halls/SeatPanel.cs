namespace Peekarium;

/// <summary>A panel about one seat, which stands in the light above it. It rises from below and covers the museum's lower bar.</summary>
public abstract class SeatPanel : Node
{
    public const float PanelHeight = 730;
    const float Slide = 0.2f;

    TableItem? target;
    Tween? slide;

    protected SeatPanel(string name) : base(name)
    {
        Stretch();
        Active = false;
        Container = Add(new Image("Container")
        {
            Hits = true,
            Surface = new StripSurface(Palette.Cream),
            AnchorMin = Vector2.Zero,
            AnchorMax = new(1, 0),
            Pivot = new(0.5f, 0),
            SizeDelta = new(0, PanelHeight),
            Children = [closeBtn = new IconButton("close", "close", Palette.Red) { Size = new(108), Anchor = new(0.5f, 1), AnchoredPosition = new(466, -78), Clicked = CloseBtnOnClick }],
        });
    }

    protected Image Container { get; }
    protected IReadOnlyList<Node> Parts { init { foreach (var part in value) Container.Add(part); } }
    public Button closeBtn { get; }

    protected static ConfigurationManager Saves => ConfigurationManager.I;

    /// <summary>What the panel is about, and its place in the hall.</summary>
    public TableInfo Seat { get; private set; } = new();
    protected TableItem? Target => target;

    protected bool IsTable => ConfigurationManager.IsTable(Seat.id);
    protected int Key => ConfigurationManager.SeatKey(Seat.floorID, Seat.id);

    /// <summary>As museum reports name it.</summary>
    protected string Place => $"{Seat.floorID}{Seat.id}";

    /// <summary>Another seat is chosen.</summary>
    protected abstract void Fill();

    /// <summary>The player has closed the panel.</summary>
    protected virtual void Closed() { }

    public void ShowWindow(TableInfo seat, TableItem target)
    {
        this.target?.Chosen = false;
        var rises = this.target is null;
        (Seat, this.target) = (seat, target);
        target.Chosen = true;
        Active = true;
        ToFront();
        Fill();
        ShowSeat();
        if (!rises) return;
        slide?.Kill();
        Container.Y = -PanelHeight;
        slide = Container.MoveYTo(0, Slide);
    }

    /// <summary>Brings the seat into sight above the panel.</summary>
    public void ShowSeat()
    {
        if (target is not null) MuseumRect.I.ShowAbove(target, PanelHeight);
    }

    /// <summary>Sinks, and lets the list go back to where it was.</summary>
    public void HideWindow()
    {
        if (target is null) return;
        target.Chosen = false;
        target = null;
        MuseumRect.I.ShowAsBefore();
        slide?.Kill();
        slide = Container.MoveYTo(-PanelHeight, Slide).Then(() => Active = false);
    }

    void CloseBtnOnClick()
    {
        HideWindow();
        Closed();
    }
}
