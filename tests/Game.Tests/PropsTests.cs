/*
 * Checks how props are counted, stored, announced and carried over from old saves. Each test
 * prepares a SavedGame, starts a Play from it and calls the static helpers inside play.In, then
 * compares what they return with what Store holds. SavedGame also keeps a list of what was sent,
 * into which a test can write its own events to fix their order.
 */
using static Peekarium.Engine.Services;

namespace Peekarium.Tests;

public sealed class PropsTests : IDisposable
{
    /// <summary>
    /// xUnit builds the class anew for each test and each row of a theory, so no row sees the
    /// counts another one left.
    /// </summary>
    readonly SavedGame saved = new();

    public void Dispose() => saved.Dispose();

    /// <summary>
    /// The shown count stops at zero while the stored one keeps its sign: -3 is read back as 0 but
    /// stored as -3. The host's message lists the counts of three props and comes between the
    /// prop's own event and the general Change; 43003 is not in that list and raises only Change.
    /// </summary>
    [Theory]
    [InlineData(43002, 3, "ChangeGlass 1047 0 43002:3,43001:0,43025:0 Change")]
    [InlineData(43001, 3, "ChangeTimer 1047 0 43002:0,43001:3,43025:0 Change")]
    [InlineData(43025, -3, "ChangeScanner 1047 0 43002:0,43001:0,43025:0 Change")]
    [InlineData(43003, 3, "Change")]
    public void A_change_is_heard_by_the_screens_and_the_host(int prop, int count, string heard)
    {
        using var play = saved.Start();
        play.In(() =>
        {
            saved.Sent.Clear();
            // The listener writes into the list that also holds what the host is sent, so the
            // joined text proves the order of both.
            play.Stage.Spawn(new Node()).On<PropChangeEvent>(change => saved.Sent.Add(change.EventType));
            PropsHelper.SetProp(prop, count);
            Assert.Equal(heard, string.Join(' ', saved.Sent));
            Assert.Equal((Math.Max(count, 0), count), (PropsHelper.GetProp(prop), Store.GetInt($"PropFlagHead{prop}")));
        });
    }

    /// <summary>
    /// With force a change stops at zero: 2 - 5 gives 0. Without it the debt is returned, -3, but
    /// the next change starts from zero again: -3 and then +2 gives 2, not -1. At int.MaxValue the
    /// sum stays there and does not wrap.
    /// </summary>
    [Theory]
    [InlineData(2, 5, true, 5)]
    [InlineData(2, -5, true, 0)]
    [InlineData(2, -5, false, -3)]
    [InlineData(-3, 2, false, 2)]
    [InlineData(int.MaxValue, 1, false, int.MaxValue)]
    public void Counts_change_or_are_set(int before, int by, bool force, int after)
    {
        using var play = saved.Start();
        play.In(() =>
        {
            PropsHelper.SetProp(43003, before);
            Assert.Equal(after, PropsHelper.ChangeProp(43003, by, force));
        });
    }

    [Fact]
    public void Museum_coins_never_grow_by_being_spent()
    {
        using var play = saved.Start();
        play.In(() =>
        {
            // Each step builds on the balance before it: 10, then 10 - 3 = 7, then 7 - 25, which
            // ends at 0.
            PropsHelper.AddProp_MuseumCoin(new BigNum(10));
            Assert.Equal("""{"TempValue":10,"Unit":0}""", Store.GetText("PropFlagHead43004"));
            Assert.Equal(new BigNum(7), PropsHelper.RemoveProp(43004, new(3)));
            Assert.Equal(new BigNum(0), PropsHelper.RemoveProp(43004, new(25)));
        });
    }

    [Fact]
    public void Only_a_used_magnifier_counts_as_used()
    {
        using var play = saved.Start();
        play.In(() =>
        {
            // 5 - 2 - 1 leaves 2. The gain of 5 adds nothing to the used count.
            PropsHelper.ChangeProp_Glass(5);
            PropsHelper.ChangeProp_Glass(-2);
            PropsHelper.ConsumePropByID(PropsHelper.PropID_Glass, 1, "level", "", 0);
            Assert.Equal((2, 2), (PropsHelper.GetProp_Glass(), PlayerDataHelper.GetUsedGlassCount()));
        });
    }

    [Fact]
    public void Old_saves_are_carried_over_once()
    {
        saved["Props"] = """
            {"glassCount":4,"timerCount":2,"acquiredFreeLevel":["12"],"preAcquire_findhide":["12","13"],"preAcquire_decode":["50"],"unlockMuseum":true,
            "petItems":[{"index":0,"petID":7},{"index":1,"petID":7}]}
            """;
        saved.FindHide("free:12_bonus,13_bonus,14_bonus").Decode("01", "47 free", "free:50,51").With("PropDataConfig", """[{"id":44000,"propType":2,"petId":7}]""");
        // The second round starts from what the first one stored. Equal counts in both prove that
        // the old save is not added again, which would give 8, 4 and 4.
        for (var start = 0; start < 2; start++)
        {
            using var play = saved.Start();
            play.In(() =>
            {
                TransitionHelper.Transition();
                // The two petItems with petID 7 become a count of 2 for prop 44000, which the
                // configuration ties to that pet.
                Assert.Equal((4, 2, 2), (PropsHelper.GetProp_Glass(), PropsHelper.GetProp_Timer(), PropsHelper.GetProp(44000)));
                Assert.Equal([AcquireState.TimeComplete, AcquireState.TimeComplete, AcquireState.NotStart], new[] { "12", "13", "14" }.Select(AcquirePicHelper.GetFindHideAcquireState));
                Assert.Equal(AcquireState.NotStart, AcquirePicHelper.GetDecodeAcquireState("50"));
                Assert.Equal([true, false, false], ConfigurationManager.I.levelInfos_findHide.infos.Select(static level => level.unlockLevel));
                Assert.Equal([7], PropsHelper.GetAllUnlockedPetIDs());
                Assert.True(Store.Has("FirstEnterMuseumFlag"));
            });
            play.Frames(1);
        }
    }

    /// <summary>
    /// Ten fragments make one item and the rest stays: 12 leaves 2. Nine make nothing and are kept,
    /// and so are ten of 44010, which yields no item.
    /// </summary>
    [Theory]
    [InlineData(43008, 10, 0, 43002, 1)]
    [InlineData(43024, 12, 2, 43001, 1)]
    [InlineData(43008, 9, 9, 43002, 0)]
    [InlineData(44010, 10, 10, 43002, 0)]
    public void Fragments_make_whole_items(int fragment, int count, int left, int item, int made)
    {
        using var play = saved.Start();
        play.In(() =>
        {
            PropsHelper.SetProp(fragment, count);
            Assert.Equal(made > 0 ? (item, made) : null, Fragments.CheckHasUnlockItem(new() { id = fragment, isPiece = true, composeNum = 10 }));
            Assert.Equal((left, made), (PropsHelper.GetProp(fragment), PropsHelper.GetProp(item)));
        });
    }

    [Fact]
    public void The_bar_of_fragments_fills_and_begins_anew()
    {
        using var play = saved.Start();
        var row = play.In(() => Stage.Now.Spawn(new TaskFragmentItem("row")));
        play.In(() => row.Show(new(new() { isPiece = true, composeNum = 10 }, LastCount: 8, CurrentCount: 13)));
        // From 8 to 13 the bar passes its full 10 and starts again, so it must come to rest at 3 /
        // 10 = 0.3.
        play.Wait(2);
        Assert.Equal(0.3f, row.All<ProgressBar>(inactive: false).First().Value, 0.001f);
    }
}
