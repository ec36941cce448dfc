namespace Peekarium;

/// <summary>Coins, or whatever was won, burst out of one place and fly to where they are counted. It is for the eye alone: what they are worth belongs to the player before they fly.</summary>
public static class CoinFlight
{
    const int Most = 12;

    /// <param name="landed">With the first that arrives: the counter may run up now.</param>
    public static void Fly(Node from, Node to, string picture, int count = Most, Action? landed = null)
    {
        var root = UICenterMasterManager.I.GetTargetRoot(UIWindowSite.Top);
        var random = Stage.Now.Random;
        for (var i = 0; i < Math.Clamp(count, 1, Most); i++)
        {
            var coin = root.Add(new Image("flying", picture) { Size = new(90), Hits = false, Position = from.Position, Scale = new(0.4f) });
            var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            var apart = coin.AnchoredPosition + new Vector2(cos, sin) * (60 + 120 * random.NextSingle());
            var first = i == 0;
            coin.ScaleTo(1, 0.2f);
            coin.MoveTo(apart, 0.25f).Then(() => coin.MoveWorldTo(to.Alive() ? to.Position : coin.Position, 0.45f).Delay(0.04f * random.Next(6)).Ease(Ease.InQuad).Then(() =>
            {
                if (first) landed?.Invoke();
                coin.Destroy();
            }));
        }
    }
}
