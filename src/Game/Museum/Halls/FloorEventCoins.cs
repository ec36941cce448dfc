namespace Peekarium;

// The coins that a rich guest throws onto a floor.
partial class FloorVisitorDisplay
{
    internal const int CoinsAtOnce = 5;
    const float ThrowWidth = 500, ThrowHeight = 700, ThrowFrom = 150;

    readonly List<Visitor_Coin> eventCoinPlays = [];
    int event_coin_index, event_side_index;

    /// <summary>Throws five coins at a time from somebody's place on the floor to both sides.</summary>
    /// <param name="from">From the middle of the hall.</param>
    public void EventBrustCoin(Vector2 from, BigNum each, int times)
    {
        for (; times > 0; times--)
        {
            AudioManager.I.PlaySound("museum_event_rich");
            var toTheLeft = CoinsAtOnce / 2 + event_side_index++ % 2;
            for (var i = 0; i < CoinsAtOnce; i++)
            {
                double[] place = [ThrowWidth * Random.NextSingle() * (i < toTheLeft ? -1 : 1), CoinRandomY * Random.NextSingle()];
                var id = $"{event_coin_index++}";
                (curFloorProfit.spCoinBigNum[id], curFloorProfit.spCoinPos[id]) = (each, place);
                AddEventCoin(id).Throw(from + new Vector2(0, ThrowFrom), ThrowHeight, OnFloor(place));
            }
        }
        ConfigurationManager.I.WriteMuseumProfitSaveData();
    }

    Visitor_Coin AddEventCoin(string id)
    {
        var coin = coinLayer.Add(new Visitor_Coin(curFloorProfit.spCoinBigNum[id], coin =>
        {
            eventCoinPlays.Remove(coin);
            HearFinger();
            Till.PayCoin(coin, () =>
            {
                curFloorProfit.spCoinBigNum.Remove(id);
                curFloorProfit.spCoinPos.Remove(id);
            });
        }));
        eventCoinPlays.Add(coin);
        return coin;
    }

    static Vector2 OnFloor(double[] place) => Hall.Place(Hall.Width / 2, Hall.Lines[0]) + new Vector2((float)place[0], (float)place[1]);

    // They are numbered anew.
    void SpawnEventCoinDisplay()
    {
        var saved = curFloorProfit.spCoinBigNum.Select(coin => (coin.Value, curFloorProfit.spCoinPos.GetValueOrDefault(coin.Key) is [_, _] place ? place : [0, 0])).ToList();
        curFloorProfit.spCoinBigNum.Clear();
        curFloorProfit.spCoinPos.Clear();
        foreach (var (profit, place) in saved)
        {
            var id = $"{event_coin_index++}";
            (curFloorProfit.spCoinBigNum[id], curFloorProfit.spCoinPos[id]) = (profit, place);
            AddEventCoin(id).Lie(OnFloor(place));
        }
    }
}
