namespace Peekarium;

/// <summary>A wrong tap. While it drains away, the windows take every tap for another.</summary>
public sealed class ErrorItem : Image
{
    readonly Image wait;
    Tween? t;

    public ErrorItem() : base("ErrorItem", "miss")
    {
        (Size, Hits, Active) = (new(150), false, false);
        FillWay = FillWay.Clockwise;
        Add(wait = new Image("wait") { Size = new(130), Surface = new CoinSurface(Palette.White), Children = [new Image("clock", "timer") { Size = new(96) }] });
    }

    public bool Activate { get; set; }
    public float coldTime { get; set; } = 1;

    /// <summary>At a point of the screen. It stays full with <paramref name="nofill"/>.</summary>
    public void Show(Vector2 pos, bool nofill)
    {
        ScreenPosition = pos;
        Drain(nofill);
    }

    /// <summary>In the middle of something.</summary>
    public void Show(Node tar, Node parent, bool nofill)
    {
        SetParent(tar, keepWorld: false);
        AnchoredPosition = Vector2.Zero;
        SetParent(parent, keepWorld: true);
        Drain(nofill);
    }

    void Drain(bool nofill)
    {
        t?.Kill();
        (Activate, Active, wait.Active, Fill) = (true, true, false, 1);
        t = this.FillTo(nofill ? 1 : 0, coldTime).Ease(Ease.Linear).Then(Hide);
    }

    public void Hide() => Activate = Active = false;

    /// <summary>A tap that comes too early: a clock stands there until the next one counts.</summary>
    public void Shake(Vector2 pos)
    {
        (wait.Active, wait.ScreenPosition) = (true, pos);
        this.Shake(0.3f, 2, vibrato: 50, fades: false);
    }
}

/// <summary>A miss that only shows for a moment.</summary>
public sealed class FailTip : Node
{
    Tween? fade;

    /// <param name="cost">What the miss has cost.</param>
    public FailTip(string name, string cost = "") : base(name)
    {
        Active = false;
        Children =
        [
            new Image("miss", "miss") { Size = new(130) },
            new Heading("cost", fontSize: 64) { Size = new(240, 80), Y = 100, Text = cost },
        ];
    }

    /// <summary>At a point of the screen.</summary>
    public void Show(Vector2 position, Node? targetParent)
    {
        SetParent(targetParent ?? UICenterMasterManager.I, keepWorld: false);
        ScreenPosition = position;
        (Active, Alpha, Scale) = (true, 1, new(0.4f, 0.4f, 1));
        fade?.Kill();
        this.ScaleTo(1, 0.4f).Ease(Curves.ElasticityCurve);
        fade = this.FadeTo(0, 0.3f).Delay(0.6f).Then(() => Active = false);
    }
}
