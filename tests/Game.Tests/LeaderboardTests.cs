using static Peekarium.Engine.Services;

namespace Peekarium.Tests;

/// <summary>The weekly leaderboard moves by itself, and pays.</summary>
public sealed class LeaderboardTests : IDisposable
{
    // A Monday, 10:00.
    readonly Play game = Play.Taught();

    public LeaderboardTests() => game.Until("DecodeItem_1").Wait(2);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("2026-6-11-10-0-0", "2026-6-13 15:00", 3)]
    [InlineData("2026-6-8-14-0-0", "2026-6-9 13:00", 0)]
    [InlineData("2026-6-8-14-0-0", "2026-6-9 14:00", 1)]
    [InlineData("2026-6-8-10-0-0", "2026-6-9 09:00", 0)]
    public void Robots_grow_about_once_for_each_noon(string last, string now, int steps)
    {
        using var other = new Play(start: DateTimeOffset.Parse(now + "Z")).Start();
        other.In(() =>
        {
            RankHelper.SetSeasonClearing(false);
            Store.SetText("Flag_LastFreshDate", last);
            Assert.Equal(steps, RankHelper.NeedRefreshRankingList());
        });
    }

    (int Place, int Best) Look(Action? then = null)
    {
        game.Open(WindowID_Rank).Wait(1);
        var seen = game.In(static () => (RankHelper.currentRankIndex_different, RankHelper.completelyRankInfos_Different[0].score));
        then?.Invoke();
        game.Tap("UIRankWindow/m_ContainerRect/close").UntilGone("UIRankWindow");
        return seen;
    }

    [Fact]
    public void A_week_ends_on_Wednesday_and_pays_once()
    {
        var monday = Look();
        Assert.True(monday.Place > 30 && monday.Best > 0);
        game.In(static () =>
        {
            PVPDataHelper.AddDifferentScore(30000, won: true);
            PVPDataHelper.AddDifferentWeekRankScore(30000);
        });
        Assert.Equal((1, 30000), Look());

        game.Skip(TimeSpan.FromDays(1));
        var tuesday = Look();
        Assert.True(tuesday.Place > 3 && tuesday.Best > 30000, $"{tuesday}");

        // The points are counted on Wednesday morning, and the old places still pay.
        game.Skip(TimeSpan.FromHours(20));
        var glasses = game.In(PropsHelper.GetProp_Glass);
        Look(() =>
        {
            game.Wait(5);
            Assert.True(game.In(RankHelper.IsSeasonClearing) && game.Shown("gift/dot"));
            game.Tap("gift").Wait(1).Tap("m_AcqureButton").Until("UIAcquireItemWindow").Wait(1).Tap(540, 1500).UntilGone("UIAcquireItemWindow");
            Assert.False(game.Shown("m_AcqureButton"));
            game.Tap("UIRankGiftWindow/m_ContainerRect/close").UntilGone("UIRankGiftWindow").Wait(0.5);
            Assert.False(game.Shown("gift/dot"));
        });
        Assert.Equal(glasses + 1, game.In(PropsHelper.GetProp_Glass));

        // From its noon on everybody begins anew.
        game.Skip(TimeSpan.FromHours(6));
        var anew = Look();
        Assert.True(anew.Place > 20 && anew.Best < 5000, $"{anew}");
        Assert.Equal((0, 0), game.In(static () => (PVPDataHelper.GetDifferentScore(week: true), PVPDataHelper.GetDifferentWeekRankScore())));
    }
    [Fact]
    public void A_look_for_the_museum_and_the_props_with_it_are_the_players_before_he_sees_them()
    {
        game.In(static () =>
        {
            PVPDataHelper.AddDifferentScore(30000, won: true);
            PVPDataHelper.AddDifferentWeekRankScore(30000);
        });
        Look(() =>
        {
            game.Tap("gift").Wait(1).Tap(game.Get("UIRankGiftWindow").All<RankGiftItem>(inactive: false).ElementAt(2).FindDeep("m_AcqureButton")!).Until("UIAcquireTableWindow").Wait(1);
            Assert.Equal((true, 5), game.In(static () => (ConfigurationManager.I.HasMuseumAppearanceID(130012), PropsHelper.GetProp_Glass())));
            for (var left = 2; left > 0; left--) game.Tap(540, 1500).Wait(1).Get("UIAcquireItemWindow");
            game.Tap(540, 1500).UntilGone("UIAcquireItemWindow").Tap("UIRankGiftWindow/m_ContainerRect/close").UntilGone("UIRankGiftWindow").Wait(0.5);
        });
    }
}
