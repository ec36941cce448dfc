namespace Peekarium;

// The coins of a floor: five places beside each seat.
partial class FloorVisitorDisplay
{
    const int CoinMax = 5;
    const float Jitter = 0.04f, CoinRandomY = 30;

    readonly Dictionary<int, SeatCoins> artCoins = [];
    readonly List<Visitor_Coin> lying = [];
    bool once, isSelectingCoin, isPicking;

    /// <summary>Where the coins of a seat can lie, and what lies there.</summary>
    sealed class SeatCoins(Vector2[] places)
    {
        public readonly Vector2[] Places = places;
        public readonly Visitor_Coin?[] Coins = new Visitor_Coin?[CoinMax];
        public readonly Queue<int> Free = new(Enumerable.Range(0, CoinMax));
    }

    SeatCoins CoinsOf(Visitor_ArtPlatInfo seat)
    {
        if (artCoins.TryGetValue(seat.id, out var coins)) return coins;
        int[] order = [.. Enumerable.Range(0, CoinMax)];
        Random.Shuffle(order);
        var (left, right) = Hall.Stands(seat.id);
        var floor = Hall.Lines[seat.Line];
        return artCoins[seat.id] = new([.. order.Select(index =>
            Hall.Place(float.Lerp(left, right, index / (float)CoinMax + Jitter * (2 * Random.NextSingle() - 1)), floor - CoinRandomY * Random.NextSingle()))]);
    }

    SeatProfitData? Saved(int seat) => curFloorProfit.seatProfitDatas.GetValueOrDefault($"{seat}");

    /// <summary>A visitor leaves what the seat has earned since the last.</summary>
    void SpawnCoin(Visitor_ArtPlatInfo seat, int side)
    {
        // Nothing stands there any more: its earnings wait until something does.
        if (Saved(seat.id) is not { } saved || saved.speed.TempValue == 0) return;
        var coins = CoinsOf(seat);
        if (!coins.Free.TryDequeue(out var slot))
        {
            coins.Coins[0]!.Profit += Take(saved);
            saved.coinProfitPair["0"] = coins.Coins[0]!.Profit;
            return;
        }
        var tutorial = Till.IsTutorial;
        var profit = tutorial ? new(ProfitManager.TUT_FirstCoin) : Take(saved);
        saved.coinProfitPair[$"{slot}"] = profit;
        var coin = coins.Coins[slot] = coinLayer.Add(new Visitor_Coin(profit, _ => SelectCoin(seat.id, slot)));
        coin.Fly(Hall.Stop(seat.id, side, Hall.Lines[seat.Line] - 90), coins.Places[slot], () =>
        {
            if (tutorial) coin.Tutorial = Till.TutorialSelectNext = true;
        });
        if (tutorial) Till.TutorialCoinTran = coin;
    }

    BigNum Take(SeatProfitData seat) =>
        seat.GetCurProfitPool(clear: true, curFloorProfit.thingBuff, curFloorProfit.popularity, curFloorProfit.avaProfitBuff, MuseumEventManager.I.GetEventRate());

    void SelectCoin(int seat, int slot)
    {
        var coins = artCoins[seat];
        if (coins.Coins[slot] is not { } coin || Saved(seat) is not { } saved) return;
        coins.Coins[slot] = null;
        coins.Free.Enqueue(slot);
        if (Till.IsTutorial) Till.TutorialSelectNext = true;
        HearFinger();
        // Until it has landed the save keeps it, beside those that lie there.
        saved.coinProfitPair.Remove($"{slot}");
        var flying = CoinMax;
        while (!saved.coinProfitPair.TryAdd($"{flying}", coin.Profit)) flying++;
        Till.PayCoin(coin, () => saved.coinProfitPair.Remove($"{flying}"));
    }

    // A finger that picks up coins doesn't move the list.
    void HearFinger()
    {
        if (isPicking) return;
        AudioManager.I.PlaySound("museum_coin_sel");
        if (Till.IsTutorial || Till.TutorialCanSelCoin) return;
        MuseumRect.I.CloseScrollRect(true);
        isSelectingCoin = true;
    }

    /// <summary>A quick finger passes over coins between two frames; and those of a lesson lie under its veil.</summary>
    void Sweep()
    {
        var touches = Stage.Now.Touches;
        if (isSelectingCoin && touches.Count == 0)
        {
            MuseumRect.I.OpenScrollRect(false);
            isSelectingCoin = false;
        }
        if (!Showing || !Till.CanSelectCoin || touches.Count == 0) return;
        foreach (var coin in Lying)
            if ((isSelectingCoin || coin.Tutorial || Till.TutorialCanSelCoin) && coin.Touched) coin.Select();
    }

    internal Node Coins => coinLayer;

    // Asked in each frame while a finger or the supervisor is on his way; who picks one up changes what it is made from.
    List<Visitor_Coin> Lying
    {
        get
        {
            lying.Clear();
            foreach (var seat in artCoins.Values)
                foreach (var coin in seat.Coins)
                    if (coin is not null) lying.Add(coin);
            lying.AddRange(eventCoinPlays);
            return lying;
        }
    }

    /// <summary>The supervisor comes by, and takes what lies at his feet.</summary>
    void PickUp(Vector2 feet)
    {
        const float Reach = 70;
        isPicking = true;
        foreach (var coin in Lying)
            if (Vector2.Distance(coin.AnchoredPosition, feet) < Reach) coin.Select();
        isPicking = false;
    }

    /// <summary>The coins that lay there when the museum was left; what lay beyond five is in the first.</summary>
    void SpawnOfflineCoin()
    {
        if (once) return;
        once = true;
        SpawnEventCoinDisplay();
        foreach (var (id, saved) in curFloorProfit.seatProfitDatas)
        {
            if (saved.coinProfitPair.Count == 0) continue;
            var seat = new Visitor_ArtPlatInfo(int.Parse(id), default);
            BigNum[] profits = [.. saved.coinProfitPair.Values];
            for (var i = CoinMax; i < profits.Length; i++) profits[0] += profits[i];
            saved.coinProfitPair.Clear();
            var coins = CoinsOf(seat);
            foreach (var profit in profits.Take(CoinMax))
            {
                var slot = coins.Free.Dequeue();
                saved.coinProfitPair[$"{slot}"] = profit;
                coins.Coins[slot] = coinLayer.Add(new Visitor_Coin(profit, _ => SelectCoin(seat.id, slot)));
                coins.Coins[slot]!.Lie(coins.Places[slot]);
            }
        }
    }
}
