namespace Peekarium;

/// <summary>The bubble over the goal bar: a goal's tip, or the way to get it.</summary>
public sealed class TipPanel : Image, IStep
{
    protected override bool Solid => true;

    const float tipsAniTime = 0.2f, NudgeAfter = 3, Rim = 46, ButtonHeight = 118, BadgeLeast = 65, BadgeRim = 30;

    readonly Label text, resetText, remainText;
    readonly Image remain;
    readonly Heading infinity;
    Tween? motion;
    float shownTime;

    public TipPanel() : base("Tips")
    {
        Width = 960;
        Pivot = Anchor = new(0.5f, 0);
        Active = false;
        Children =
        [
            text = new Label("Text") { FontSize = 42, Anchor = new(0.5f, 1), Pivot = new(0.5f, 1), Y = -Rim, Width = 820, Grows = Grow.Height },
            resetText = new Label("resetText") { FontSize = 42, Anchor = new(0.5f, 1), Pivot = new(0.5f, 1), Y = -Rim, Width = 820, Grows = Grow.Height },
            getBtn = new GreenButton("getBtn", icon: "Sprites/Atlas/PropIconAtlas/magnifier") { Size = new(230, ButtonHeight), Anchor = new(0.5f, 0), Y = Rim + ButtonHeight / 2 },
            resetBtn = new OrangeButton("resetBtn", icon: "restart") { Size = new(230, ButtonHeight), Anchor = new(0.5f, 0), Y = Rim + ButtonHeight / 2 },
            feedBackBtn = new FeedBackButton("feedBackBtn") { Size = new(84), Anchor = new(1, 0.5f), AnchoredPosition = new(-66, 0) },
        ];
        remain = getBtn.Add(new Image("remain") { Surface = new DotSurface(Palette.Red), Height = 54, Anchor = Vector2.One, AnchoredPosition = new(-12, -10) });
        remainText = remain.Add(new Heading("Text", fontSize: 34) { Height = 44 });
        infinity = getBtn.Add(new Heading("infinity", fontSize: 60) { Text = "∞", Anchor = Vector2.One, AnchoredPosition = new(-12, -10) });
    }

    public readonly PushButton getBtn, resetBtn;
    public readonly FeedBackButton feedBackBtn;

    /// <summary>Open, or about to be.</summary>
    public bool Shown { get; private set; }

    /// <summary>The tip that is read now.</summary>
    public string Tip => text.Text;

    /// <summary>Shows a tip, or with a key what to do for it.</summary>
    /// <param name="pointAt">Where on the screen the goal's card stands, from its middle.</param>
    /// <param name="about">What it speaks of in the scene: it stands clear of that.</param>
    public void Open(string? tip, string key, bool forbidden, float pointAt, Node? about = null)
    {
        motion?.Kill();
        feedBackBtn.Rest();
        (text.Active, resetText.Active) = (tip is not null, tip is null);
        feedBackBtn.Active = tip is not null;
        (text.Width, text.X) = feedBackBtn.Active ? (740, -40) : (820, 0);
        if (tip is not null) text.Text = tip;
        else resetText.Key = key;
        Height = tip is null ? resetText.Height + 2.5f * Rim + ButtonHeight : text.Height + 2 * Rim;
        Y = Low;
        var above = about is { ActiveInTree: true } && LiesOver(about);
        if (above) Y = High - Height;
        Surface = above ? new CardSurface(Palette.Cream) : new BubbleSurface(Palette.Cream, Math.Clamp(pointAt / Width + 0.5f, 0.06f, 0.94f));
        (getBtn.Active, resetBtn.Active) = (tip is null && !forbidden, forbidden);
        Shown = Active = Interactable = true;
        (Alpha, shownTime) = (0, 0);
        motion = Swell(1);
    }

    /// <summary>The room for it, from the lower edge of the screen.</summary>
    public float Low { get; set; }
    public float High { get; set; }

    bool LiesOver(Node thing)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        thing.Corners(corners);
        var (low, high) = (corners[0], corners[0]);
        foreach (var corner in corners) (low, high) = (Vector2.Min(low, corner), Vector2.Max(high, corner));
        return low.Y < Y + Height && high.Y > Y && Math.Abs((low.X + high.X) / 2 - Stage!.Screen.X / 2) < (Width + high.X - low.X) / 2;
    }

    public void Close()
    {
        if (!Shown) return;
        // A second tap on its way out would be paid for, too.
        Shown = Interactable = false;
        motion?.Kill();
        motion = Swell(0).Then(() => Active = false);
    }

    Tween Swell(float to) => this.Count(Alpha, to, tipsAniTime, way => (Alpha, Scale) = (way, new(way)));

    /// <summary>Now and then the button for complaints hops, as long as a tip is read.</summary>
    public void Step(float seconds)
    {
        if (!Shown || !feedBackBtn.Active || feedBackBtn.Hops || (shownTime += seconds) <= NudgeAfter) return;
        shownTime = 0;
        feedBackBtn.Hop();
    }

    /// <summary>How many magnifiers there are for more tips.</summary>
    public void ShowGlasses(int count, bool infinite)
    {
        (remain.Active, infinity.Active) = (!infinite, infinite);
        remainText.Text = count < 1 ? "+" : $"x{count}";
        remainText.Width = count < 1 ? BadgeLeast - BadgeRim : Math.Max(remainText.Preferred.X, BadgeLeast);
        remain.Width = remainText.Width + BadgeRim;
    }
}
