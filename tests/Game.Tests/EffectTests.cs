namespace Peekarium.Tests;

public sealed class EffectTests
{
    readonly Play game = Play.Taught();

    int Shown<T>() where T : Node => game.In(() => game.Stage.Root.All<T>(inactive: true).Count());

    [Fact]
    public void Stars_fly_side_by_side_and_are_used_again()
    {
        var landed = 0;
        void Fly() => game.In(() => EffectManager.I.PlayStarMoveParticle(Vector2.Zero, static () => new(2, 3), () => landed++));
        Fly();
        Fly();
        game.In(() => EffectManager.I.PlayStarMoveParticle(Vector2.Zero, static () => Vector2.One, null));
        game.Wait(0.75);
        Assert.Equal((3, 0), (Shown<MoveAnim>(), landed));
        game.Wait(0.1);
        Assert.Equal(2, landed);
        game.Wait(1.5);
        Fly();
        Assert.Equal(3, Shown<MoveAnim>());
        Assert.All(game.In(() => game.Stage.Root.All<MoveAnim>(inactive: true).Where(anim => anim.CanShow)), anim => Assert.Equal(21, anim.Children.Count));
    }

    [Fact]
    public void What_is_cleared_says_nothing_more()
    {
        var landed = 0;
        game.Wait(2).In(() =>
        {
            EffectManager.I.PlayStarMoveParticle(Vector2.Zero, static () => Vector2.One, () => landed++);
            EffectManager.I.PlayStarBoomParticle(Vector2.One);
        });
        var nodes = game.Wait(0.3).In(() => game.Stage.Root.All<Node>(inactive: true).Count());
        game.In(() => EffectManager.I.Clear());
        game.Wait(1.5);
        Assert.Equal(0, landed + Shown<MoveAnim>() + Shown<BoomAnim>());
        Assert.Equal(nodes - 30, Shown<Node>());
    }

    [Fact]
    public void Snow_falls_until_it_is_hidden()
    {
        var snow = game.In(() => game.Stage.Spawn(new SnowAnim()));
        game.In(snow.Show);
        game.In(snow.Show);
        game.Wait(3);
        Assert.Equal(20, snow.Children.Count);
        Assert.Contains(snow.Children, flake => flake.Active);
        game.In(snow.Hide);
        game.Wait(2);
        Assert.DoesNotContain(snow.Children, flake => flake.Active);
    }

    [Fact]
    public void Stars_twinkle_and_coins_rise_until_they_are_hidden()
    {
        var (stars, coins) = game.In(() => (game.Stage.Spawn(new TwinkleAnim()), game.Stage.Spawn(new FountainAnim())));
        game.In(() => stars.Init(1, 2, 100));
        game.In(() => coins.Init(1, 2, 50));
        game.In(() => stars.Show(Vector2.Zero));
        game.In(() => coins.Show(Vector2.Zero));
        game.Wait(5);
        // As many as are on their way at once, and no more.
        Assert.InRange(stars.Children.Count, 8, 10);
        Assert.InRange(coins.Children.Count, 10, 13);
        game.In(() => stars.Hide(null));
        game.In(() => coins.Hide(null));
        game.Wait(1);
        Assert.DoesNotContain(stars.Children.Concat(coins.Children), item => item.Active);
    }
}
