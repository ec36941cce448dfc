/*
 * Turns one long press into a run of calls. PointerDown calls Began and the first Goes, Step
 * repeats Goes while the press lasts, and End calls Ended once, on release or when the button is
 * disabled. The held flag ties these together, and Show redraws from it and from Off.
 */
namespace Peekarium;

/// <summary>A round button to be held down: as long as it is, it goes on.</summary>
public sealed class HoldButton : KWButton, IStep
{
    const float Patience = 0.5f, Each = 0.1f;

    readonly Heading price;
    float next;
    bool held;

    public HoldButton(string name) : base(name)
    {
        (Size, Surface) = (new(270, 290), new DomeSurface(Palette.Blue));
        Children =
        [
            new Image("arrow", "arrow-up") { Size = new(130), Y = 44 },
            new Image("ic_gold", "Sprites/Atlas/PropIconAtlas/museum_coin") { Size = new(54), AnchoredPosition = new(-62, -52) },
            price = new Heading("cost", fontSize: 46) { Size = new(124, 64), AnchoredPosition = new(28, -52) },
        ];
    }

    public string Price { set => price.Text = value; }

    /// <summary>Grey: there is nothing to go on with.</summary>
    public bool Off
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public required Action Began { get; init; }
    /// <summary>At once, and again and again for whoever goes on holding.</summary>
    public required Action Goes { get; init; }
    public required Action Ended { get; init; }

    void Show() => Surface = new DomeSurface(Off ? Palette.Metal : Palette.Blue, held);

    public override void PointerDown(Pointer p)
    {
        base.PointerDown(p);
        // A second press during a hold is ignored, so Began and Ended stay paired.
        if (!InteractableInTree || held) return;
        (held, next) = (true, Patience);
        Show();
        Began();
        Goes();
    }

    public void Step(float seconds)
    {
        // A long frame is made up for: with 0.05 left and 0.2 gone, next is -0.15, so Goes runs
        // twice and leaves 0.05. Held is tested each round because Goes may itself end the hold.
        for (next -= seconds; held && next <= 0; next += Each) Goes();
    }

    public override void PointerUp(Pointer p)
    {
        base.PointerUp(p);
        End();
    }

    protected override void OnDisable() => End();

    void End()
    {
        if (!held) return;
        held = false;
        Show();
        Ended();
    }
}
