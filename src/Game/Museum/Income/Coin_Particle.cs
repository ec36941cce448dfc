namespace Peekarium;

/// <summary>A coin on its way to the balance. What it brings is the player's exactly once: when it lands, or at once when the balance leaves the screen or the program ends before.</summary>
sealed class Coin_Particle : Image
{
    const float Seconds = 0.5f;

    Action? call;

    public Coin_Particle(Action call) : base("CoinParticle", "Sprites/Atlas/PropIconAtlas/museum_coin") => (this.call, Size) = (call, new(60));

    protected override void OnCreate() => On<StageEnds>(_ => Land());

    /// <param name="from">A point of the screen.</param>
    public void Play(Vector2 from)
    {
        ScreenPosition = from;
        this.MoveTo(default, Seconds).Ease(Ease.Linear).Then(Land);
    }

    void Land()
    {
        var paid = call;
        call = null;
        paid?.Invoke();
        Destroy();
    }

    protected override void OnDisable() => Land();
}
