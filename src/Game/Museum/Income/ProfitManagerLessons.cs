namespace Peekarium;

// What the museum's tutorials set, and the coins that rain for them.
partial class ProfitManager
{
    /// <summary>What each coin of a visitor is worth in a tutorial.</summary>
    public const int TUT_FirstCoin = 60;
    const int RainCoins = 20, RainWorth = 25;

    readonly List<Visitor_Coin> tutCoins = [];

    /// <summary>A museum tutorial runs.</summary>
    public bool IsTutorial { get; private set; }
    /// <summary>It lets the player pick up coins through its veil.</summary>
    public bool TutorialCanSelCoin { get; set; }

    public void TutorialBegin() => (IsTutorial, TutorialSelectNext) = (true, false);
    public void TutorialEnd() => IsTutorial = false;

    /// <summary>The player has picked up the coin, or all of them, that the tutorial waits for.</summary>
    public bool TutorialSelectNext { get; set; }
    /// <summary>Coins that have rained lie there still.</summary>
    public bool Rained => tutCoins.Exists(static coin => coin.Alive());
    /// <summary>A lesson about supervisors waits for one to go round: he does so soon.</summary>
    public bool AvatarTutorial { get; set; }
    /// <summary>What the tutorial's hand points at.</summary>
    public Node? TutorialCoinTran { get; set; }

    /// <summary>Lets coins rain onto a hall.</summary>
    public void BrustCoin(HallLayers hall)
    {
        (TutorialCoinTran, TutorialSelectNext) = (hall.Front, false);
        var height = Stage.Now.Screen.Y;
        for (var i = 0; i < RainCoins; i++)
        {
            var (row, place) = Math.DivRem(i, RainCoins / 2);
            var x = 90 + 96 * (place + 0.4f * (Stage.Now.Random.NextSingle() - 0.5f));
            var to = Hall.Place(x, Hall.Lines[1] - 60 * row - 30 * Stage.Now.Random.NextSingle());
            var coin = hall.Front.Add(new Visitor_Coin(new(RainWorth), Select) { Tutorial = true });
            coin.Rain(to + new Vector2(0, height), to);
            tutCoins.Add(coin);
        }

        void Select(Visitor_Coin coin)
        {
            tutCoins.Remove(coin);
            if (tutCoins.Count == 0) TutorialSelectNext = true;
            AudioManager.I.PlaySound("museum_coin_sel");
            PayCoin(coin, static () => { });
        }
    }

    // Under a veil a coin doesn't hear the finger itself.
    void SweepRain()
    {
        if (!CanSelectCoin || Stage.Now.Touches.Count == 0) return;
        foreach (var coin in tutCoins.ToArray())
            if (coin.Alive() && coin.Touched) coin.Select();
    }
}
