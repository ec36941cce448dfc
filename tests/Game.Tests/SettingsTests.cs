/*
 * Plays a whole game against a host that the tests control, and checks the settings windows,
 * logging out, reminder notices and the age check. Messages run both ways: a test feeds the game
 * through Host.Tell and reads what came back from Host.Heard or Host.Told. Code that touches the
 * game's own data runs inside In, while Wait, Until and UntilGone let the game go on until a
 * window has come or gone. Steps are chained in the order a player would meet them, so moving one
 * usually breaks those after it.
 */
using static Peekarium.Engine.Services;

namespace Peekarium.Tests;

public sealed class SettingsTests
{
    /// <summary>
    /// xUnit builds a new instance for each test, so no test goes on with this game where another
    /// left it. Two tests build games of their own, because they need shared files or an untaught
    /// player.
    /// </summary>
    readonly Play game = Play.Taught();

    [Fact]
    public void The_settings_show_what_the_host_has()
    {
        // The state is set before the window opens, so the rows are read from a window opened
        // under that state. The window is closed again so that the next call opens it anew.
        string Rows(WindowID window, SettingState state)
        {
            game.In(() => GameCenterController.I.settingState = state);
            game.Open(window).Wait(0.5);
            // Hidden rows are left out and the order of the children is kept, so the expected
            // strings pin both which rows show and where they stand. The row "logout" must exist,
            // as its parent is the list.
            var rows = string.Join(' ', game.Get("logout").Parent!.Children.Where(static row => row.Active).Select(static row => row.Name));
            game.In(() => UICenterMasterManager.I.CloseWindowDirectly(window));
            return rows;
        }
        game.Wait(2).In(static () =>
        {
            Store.Delete("Certification_NoShow");
            Store.SetInt("CheckNeedComment", 1);
        });
        Assert.Equal("language comment feedback share m_CommunityBtn policy service certification logout", Rows(WindowID_Settting, new()));
        game.In(static () => Store.SetInt("CheckNeedComment", 0));
        Assert.Equal("language feedback share policy service resetPurchase logout", Rows(WindowID_Settting, new() { restore = true, community = false, certification = false }));
        // CheckNeedComment is still 0 from above, hence no comment row. Here community and
        // certification are switched off as well, yet this window is expected to keep both rows,
        // unlike the first one.
        Assert.Equal("language feedback m_CommunityBtn m_MoreGameBtn policy service certification oppo conversion logout", Rows(WindowID_Settting2, new() { share = false, oppo = true, conversion = true, community = false, certification = false }));
    }

    [Fact]
    public void Hidden_ways_lead_where_they_say()
    {
        // What the host heard during the start and the opening is dropped, so the list below
        // begins with the first click.
        game.Wait(2).Open(WindowID_Settting).Wait(0.5).Host.Heard.Clear();
        foreach (var way in (string[])["m_FacebookBtn", "m_TakeoutADBtn", "MenuLeftItemList/m_MoreGame"])
        {
            var button = (Button)game.Find(way)!;
            Assert.False(button.Active);
            // The button is inactive, so its click is called directly rather than through a tap on
            // the screen.
            game.In(button.Click);
        }
        // Entries of up to six characters, such as "1035 0", are compared whole; longer ones are
        // cut to their four digits, so their payload doesn't matter. Three clicks must give these
        // four messages in this order.
        Assert.Equal(["1035 0", "1062", "1004", "1063 0"], game.Host.Heard.Where(static heard => heard[..4] is "1035" or "1062" or "1004" or "1063").Select(static heard => heard.Length > 6 ? heard[..4] : heard));
        Assert.Equal(1, game.In(static () => Store.GetInt(SystemDefine.FACEBOOK_CLICKED)));
    }

    [Fact]
    public void After_a_log_out_the_next_start_is_a_first_one()
    {
        // Both games use these files, so the second one sees exactly what the first has left
        // behind.
        var files = new MemoryFiles();
        using (var old = Play.Taught(new() { Files = files }))
        {
            old.In(static () =>
            {
                // A value other than 0 is saved, so that the last assertion can tell a wiped save
                // from one that was loaded again.
                ConfigurationManager.I.props.pvpStarCount = 9;
                ConfigurationManager.I.WriteProps();
                NotifyHelper.SetNotifyData("2_3", true, 7200);
            });
            old.Open(WindowID_Settting).Wait(0.5).Tap("logout").Until("UILogoutWindow").Wait(1).Tap("UILogoutWindow/Container/confirm");
            Assert.Equal((ReturnState.Exit, true), (old.Host.Returned, old.Host.Heard.Contains("1017 0")));
            // Whoever saves on the way out, or because the window has lost the focus, comes too late.
            old.In(static () =>
            {
                Stage.Now.Publish(new FocusChanged(false));
                ConfigurationManager.I.WriteProps();
            });
            old.Frames(3).Stage.End();
        }
        using var fresh = new Play(new() { Files = files });
        // This is checked before Start, because a starting game may write such entries itself.
        Assert.False(fresh.In(static () => Store.Has("NotifyDataSaveKey") || Store.Has("CheckInTime") || Files.Exists("files/KelboSaved/savedProps")));
        fresh.Start();
        Assert.Equal(0, fresh.In(static () => ConfigurationManager.I.props.pvpStarCount));
    }

    /// <summary>
    /// Gives back the notices the host was told while the action ran. Told is cleared first, and
    /// other keys are passed over; each notice is rebuilt from its raw bytes, so the packing is
    /// tested along with the sending.
    /// </summary>
    List<NotificationData> Notices(Action then)
    {
        game.Host.Told.Clear();
        game.In(then);
        return [.. game.Host.Told.Where(static told => told.Key == SystemDefine.SendNotifyData).Select(static told =>
        {
            var notice = new NotificationData();
            notice.Reader(new(told.RawData));
            return notice;
        })];
    }

    [Fact]
    public void The_host_hears_of_each_notice_once()
    {
        game.Wait(4);
        // Losing the focus makes the game send its notices. The first two are skipped, as a plain
        // send already yields 1_1 and 3_1; an empty result therefore means that nothing else was
        // sent.
        string Pass(Action? before = null) => string.Join(" ", Notices(() =>
        {
            before?.Invoke();
            Stage.Now.Publish(new FocusChanged(false));
        }).Skip(2).Select(static notice => $"{notice.eventID} {notice.vaild} {notice.endSeconds > 0} {notice.des}"));

        Assert.Equal(["1_1", "3_1"], Notices(NotifyHelper.SendNotifyData).Select(static notice => notice.eventID));
        Assert.Equal("2_5 True True Floor 3 is finished. Time to open it!", Pass(static () => NotifyHelper.SetNotifyData("2_5", true, 600, [3])));
        Assert.Equal("", Pass());
        Assert.Equal("2_5 True True Floor 3 is finished. Time to open it!", Pass(NotifyHelper.SetAllNotifyChanged));
        // Eleven minutes are 660 seconds, past the 600 given above, so the notice has run out. The
        // host hears once that it no longer holds, with an empty text, and then nothing more.
        game.Skip(TimeSpan.FromMinutes(11));
        Assert.Equal("2_5 False False ", Pass());
        Assert.Equal("", Pass());

        // The host's parameter turns 2_4 off. Two frames let it arrive before the notice is set
        // with true, which must then go out as False although its time still runs.
        game.Host.Tell(SystemDefine.GetOnlineParameter, 0, """{"key":"NotifyDataParam","context":"[{\"eventID\":\"2_4\",\"vaild\":false}]"}""");
        game.Frames(2);
        Assert.Equal("2_4 False True ", Pass(static () => NotifyHelper.SetNotifyData("2_4", true, 600)));
        // Compares the packed form byte by byte, here with an empty text and a null list, so a
        // changed order or width of the fields shows at once.
        Assert.Equal("03000000325F3501201C0000000000000000000" + "0FFFFFFFF", Convert.ToHexString(NativeDataWriter.Pack(new NotificationData("2_5", true, 7200, "", null))));
    }

    [Fact]
    public void Minors_say_who_they_are_and_stop_in_time()
    {
        int Glasses() => game.In(PropsHelper.GetProp_Glass);
        game.Wait(2).In(static () => Store.Delete("certification"));
        foreach (var key in (int[])[SystemDefine.HideTimeOutCertificationBtn, SystemDefine.Certification]) game.Host.Tell(key, 0);
        game.Host.Tell(SystemDefine.GetCertification, 0);
        // The back key must not close this window, or the question could be dodged.
        game.Until("UICertificationWindow").Wait(1).Press(Key.Back).Wait(1);
        Assert.True(game.Shown("UICertificationWindow"));

        // Told 30, the game shows a reminder that goes away by itself; told 31, it opens the
        // window that stays until the certification is done.
        game.Host.Tell(SystemDefine.GetRemainGameTime, 30);
        game.Until("UIRemainTimeWindow");
        Assert.Contains("剩余30分钟", game.Text("timetip/Text"));
        game.UntilGone("UIRemainTimeWindow", 8);
        game.Host.Tell(SystemDefine.GetRemainGameTime, 31);
        game.Until("UITimeoutWindow").Wait(1);

        var before = Glasses();
        game.Tap("GotoRenzheng").Until("UIAcquireItemWindow").Wait(2).Tap(540, 1700).UntilGone("UIAcquireItemWindow").UntilGone("UICertificationWindow").UntilGone("UITimeoutWindow");
        Assert.True(game.In(static () => GameCenterController.I.CanPopWindow));
        // The host reports the certification once more after the reward has been shown. The count
        // must stay one above the earlier one, so the magnifier isn't given twice.
        game.Host.Tell(SystemDefine.Certification, 1);
        Assert.Equal(before + 1, game.Wait(1).In(Glasses));
    }

    [Fact]
    public void A_new_player_is_taught_when_his_age_is_known()
    {
        var fresh = new Play();
        // The answers are replaced before Start, so that the certification comes when the test
        // tells it and not while the game starts.
        foreach (var key in (int[])[SystemDefine.GetCertification, SystemDefine.HideTimeOutCertificationBtn]) fresh.Host.Answers[key] = new();
        fresh.Start().Until("UICertificationWindow").Host.Tell(SystemDefine.GetRemainGameTime, 0);
        fresh.Until("UITimeoutWindow").Wait(1).Host.Tell(SystemDefine.Certification, 1);
        fresh.Until("UIAcquireItemWindow").Wait(2).Tap(540, 1700).UntilGone("UITimeoutWindow").Until("UITutorialWindow", 2);
    }
}
