namespace Peekarium;

/// <summary>A coin that lies on the floor and bobs. It is picked up when a finger comes onto it.</summary>
sealed class Visitor_Coin : Image, IPress, IEnter, IStep
{
    const float FlightSeconds = 0.5f, BobHeight = 20, BobSeconds = 0.8f, Reach = 50;

    readonly Image moveCoin;
    readonly Action<Visitor_Coin> selectAction;
    float bob;

    public Visitor_Coin(BigNum profit, Action<Visitor_Coin> selectAction) : base("Coin")
    {
        (Profit, this.selectAction) = (profit, selectAction);
        (Size, Tint, Hits) = (new(2 * Reach), Color.Clear, false);
        Children =
        [
            new Image("shadow", "Museum/shadow") { Y = -28, Scale = new(0.55f) },
            moveCoin = new Image("coin", "Sprites/Atlas/PropIconAtlas/museum_coin") { Size = new(60) },
        ];
    }

    public BigNum Profit { get; set; }

    /// <summary>It belongs to a tutorial, whose veil keeps no finger from it.</summary>
    public bool Tutorial { get; set; }

    /// <summary>Flies from a visitor to its place.</summary>
    public void Fly(Vector2 from, Vector2 to, Action? landed = null)
    {
        AnchoredPosition = from;
        this.MoveTo(to, FlightSeconds).Then(() =>
        {
            Hits = true;
            landed?.Invoke();
        });
    }

    /// <summary>Flies in an arc: up to a height over its place, and down.</summary>
    public void Throw(Vector2 from, float height, Vector2 to)
    {
        var top = to + new Vector2(0, height);
        this.Count(0, 1, FlightSeconds, way => AnchoredPosition = Vector2.Lerp(Vector2.Lerp(from, top, way), Vector2.Lerp(top, to, way), way)).Ease(Ease.Linear).Then(() => Hits = true);
    }

    /// <summary>Lies there as it did when the museum was left.</summary>
    public void Lie(Vector2 at)
    {
        (AnchoredPosition, Hits) = (at, true);
        bob = -Stage!.Random.NextSingle() * BobSeconds;
    }

    public void Rain(Vector2 from, Vector2 to)
    {
        AnchoredPosition = from;
        this.MoveTo(to, 1).Ease(Ease.InBounce).Delay(Stage!.Random.NextSingle() * BobSeconds).Then(() => Hits = true);
    }

    public void Step(float seconds)
    {
        if (!Hits) return;
        bob += seconds;
        if (bob > 0) moveCoin.Y = BobHeight * (1 - MathF.Cos(MathF.PI * bob / BobSeconds)) / 2;
    }

    /// <summary>A finger came over it since the last frame.</summary>
    public bool Touched
    {
        get
        {
            var place = ScreenPosition;
            var reach = LocalToScreen(new(Reach, 0)).X - place.X;
            foreach (var touch in Stage!.Touches)
            {
                var way = touch.Delta.LengthSquared() is > 0 and var length ? Math.Clamp(Vector2.Dot(touch.Position - place, touch.Delta) / length, 0, 1) : 0;
                if (Vector2.Distance(touch.Position - touch.Delta * way, place) < reach) return true;
            }
            return false;
        }
    }

    public void PointerEnter(Pointer p)
    {
        if (ProfitManager.I.CanSelectCoin) Select();
    }

    /// <summary>Picks it up, unless it still flies.</summary>
    public void Select()
    {
        if (Hits) selectAction(this);
    }

    // A press on a coin is nobody else's.
    public void PointerDown(Pointer p) { }
    public void PointerUp(Pointer p) { }
}
