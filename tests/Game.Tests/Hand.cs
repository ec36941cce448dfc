namespace Peekarium.Tests;

/// <summary>A player who does what a tutorial's hand shows and nothing else.</summary>
static class Hand
{
    /// <summary>Where there is no hand, he taps beside everything.</summary>
    public static void Follow(this Play game)
    {
        const int watched = 130;
        List<Vector2> way = [];
        for (var frame = 0; frame < watched; frame++)
        {
            game.Frames(1);
            if (game.Find("handImg") is { ActiveInTree: true } hand) way.Add(game.In(() => hand.ScreenPosition));
        }
        if (way.Count < watched)
        {
            game.Tap(20, game.Stage.Screen.Y / 3);
            return;
        }
        // Where the hand leads, it jumps back to begin anew.
        var jump = Enumerable.Range(1, watched - 1).MaxBy(i => Vector2.Distance(way[i - 1], way[i]));
        var (from, to, high) = (way[jump], way[jump - 1], game.Stage.Screen.Y);
        if (Vector2.Distance(from, to) < 30) game.Tap(from.X, high - from.Y);
        else game.Drag(from.X, high - from.Y, to.X, high - to.Y);
    }

    public static void FollowUntil(this Play game, Func<bool> done, int most)
    {
        for (var i = 0; !done(); i++)
        {
            Assert.True(i < most, $"The hand leads nowhere.\n{game.Dump()}");
            game.Follow();
        }
    }
}
