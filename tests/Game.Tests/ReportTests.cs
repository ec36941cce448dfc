/*
 * Pins down what the game reports to the host, word for word, and how experiment answers change.
 * Sent empties the host's list, runs one report and returns each message as a line, with Event
 * turning binary ones back into text. The constructor connects the agent to the played host first,
 * so that reports arrive there. The last two tests set answers directly or through a group sent by
 * the host.
 */
namespace Peekarium.Tests;

public sealed class ReportTests : IDisposable
{
    readonly Play game = new();

    public ReportTests() => game.In(() => KelboAgent.Connect(game.Host));

    public void Dispose() => game.Dispose();

    /// <summary>What the host heard of this: texts as they are, events as "name field=value".</summary>
    string[] Sent(Action report)
    {
        // Clearing first means the result holds this report's messages alone, so an empty result
        // proves silence.
        game.Host.Told.Clear();
        game.In(report);
        return [.. game.Host.Told.Select(static message => message.DataType == Message.TypeNativeData ? Event(message.RawData) : $"{message.Key} {message.State} {message.Text}")];
    }

    /// <summary>
    /// The first entry is the event's name and is written bare; the others bring their own
    /// field=value form, from which a trailing comma is cut.
    /// </summary>
    static string Event(byte[]? data)
    {
        var record = new ZQReportHelper.DictNativeData();
        record.Reader(new(data));
        return string.Join(' ', record.Datas!.Select(static (value, index) => index == 0 ? value!.StringValue! : $"{value}".TrimEnd(',')));
    }

    [Fact]
    public void An_event_travels_as_these_bytes()
    {
        // Sent reads events back with the reader of the same class, so a change made alike in
        // writer and reader would pass there. The raw bytes show it. They are still in Told
        // because only the next Sent clears it.
        Sent(ZQReportHelper.LevelStartReport);
        Assert.Equal("01000000" + "01" + "0A000000" + "6576656E745F6E616D65" + "00000000" + "0C000000" + "70726F6772655F7374617274" + "00000000" + "00000000",
            Convert.ToHexString(game.Host.Told[0].RawData!));
    }

    /// <summary>
    /// Each expected list is complete, and an empty one means that nothing may be sent. Left-out
    /// flags vanish from the text while a given 0 is written. SendPurchasePrice(5) sends the marks
    /// 4 and 2 in that order, but 6 sends only its own.
    /// </summary>
    [Fact]
    public void Reports_say_these_words()
    {
        (Action Report, string[] Expected)[] cases =
        [
            (() => ZQReportHelper.BtnClickReport("rate"), ["button_click button_id=rate"]),
            (() => ZQReportHelper.BtnClickReport("rate", 0), ["button_click button_id=rate flags=0"]),
            (() => ZQReportHelper.MuseumTimeCostReport(2), []),
            (() => ZQReportHelper.ResGetReport("ad", "43002", 1), ["res_get res_id=43002 res_evt_key=ad amount=1"]),
            (() => ZQReportHelper.ResGetReport("store", "43002", 1, "vip"), ["res_get res_id=礼包 res_evt_key=store amount=1 res_evt_id=vip"]),
            (() => AdjustHelper.SendMuseumDepthReport("unlockTable", "1", "7", "", 0, 0, "", ""), ["unlockTable target_id=7 flags=ad"]),
            (() => AdjustHelper.SendMuseumDepthReport("table", "1", "7", "", 0, 0, "43004", ""), ["upgradeTable target_id=7 flags="]),
            (() => AdjustHelper.SendMuseumDepthReport("manager", "1", "7", "", 0, 0, "", ""), []),
            (() => AdjustHelper.SendPropsDepthReport(1, "2", "3", "5", "payment", "a", 0), ["get flags=timer get_evt_key=payment amount=3 key_sub=a"]),
            (() => AdjustHelper.SendPropsDepthReport(2, "4", "3", "5", "payment", "a", 0), []),
            (() => AdjustHelper.SendADEventNew("checkin", 2, "0"), ["""3004 2 {"id":"checkin","layer":"0"}"""]),
            (() => AdjustHelper.SendADEvent("{}"), ["""1020 0 {"event":"ad","data":{"Defualt":"{}"}}"""]),
            (() => AdjustHelper.SendPurchaseCount(4), ["1009 0 PurchaseCount_Over2"]),
            (() => AdjustHelper.SendPurchasePrice(5), ["1009 0 PurchaseTotalPrice_4", "1009 0 PurchaseTotalPrice_2"]),
            (() => AdjustHelper.SendPurchasePrice(6), ["1009 0 PurchaseTotalPrice_6"]),
            (() => FirebaseTapper.FirebaseReport("e", null, "x"), ["""1062 0 {"event":"e","data":{"":"x"}}"""]),
            (() => FirebaseTapper.FirebaseReport("find_01"), ["""1062 0 {"event":"find_01","data":null}"""]),
            (() => FirebaseTapper.SendTakeoutADBtnTapper(new() { button = 3 }), ["""1062 0 {"event":"app_adfree","data":{"result":"0","button":"3"}}"""]),
        ];
        foreach (var (report, expected) in cases) Assert.Equal(expected, Sent(report));
    }

    [Fact]
    public void A_level_is_reported_once()
    {
        Assert.Single(Sent(static () => ZQReportHelper.LevelPassedReport(1, "x")));
        Assert.Empty(Sent(static () => ZQReportHelper.LevelPassedReport(1, "x")));
        // The key is stored under Hide12, without the part after the underscore. Hide12_a and
        // Hide12_b therefore count as one level, and the failed download already uses up its
        // single report.
        Assert.Equal(["progre_load flags=failed"], Sent(static () => ZQReportHelper.LevelDownloadReport(false, ZQ_AREA_ID.FindHide, "Hide12_a")));
        Assert.Empty(Sent(static () => ZQReportHelper.LevelDownloadReport(true, ZQ_AREA_ID.FindHide, "Hide12_b")));
        Assert.True(game.In(static () => Stage.Now.Store.Has("level_download_save_key_FindHide_Hide12")));
    }

    [Fact]
    public void A_deployment_changes_what_the_cells_answer()
    {
        game.In(() =>
        {
            Assert.True(ABTest_021.ContainFixGame());
            // An answer is set under the names of its class and method, so classes with a method
            // of the same name are told apart.
            ABAnswers.Set(nameof(ABTest_021), nameof(ABTest_021.ContainFixGame), false);
            Assert.False(ABTest_021.ContainFixGame());
            Assert.False(ABTest_020.ContainFixGame());

            Assert.Equal("Configs/TaskDataConfig_B", ABTestCell_NewTask1.MainTaskGroupConfigPath());
            // The saved option takes effect on the next call, without a new start: the path's
            // ending goes from _B to _D.
            ABTestManager.SaveOption("NewTask1", "D");
            Assert.Equal("Configs/TaskDataConfig_D", ABTestCell_NewTask1.MainTaskGroupConfigPath());

            // -1 means there is none, as just outside the floors' range of 16 to 65. The other two
            // lookups are not mirror images: index 12 gives level 16, but level 16 gives index 13.
            Assert.Equal([-1, 3, 10, -1], new[] { 15, 16, 65, 66 }.Select(ABTest_019.GetUnlockFloorID));
            Assert.Equal([-1, 16, -1, 17], new[] { 0, 12, 13, 15 }.Select(ABTest_019.GetLevelIDByMissionIndex));
            Assert.Equal([13, 85, -1], new[] { 16, 40, 41 }.Select(ABTest_019.GetMissionIndexByLevelID));
        });
    }

    [Fact]
    public void A_group_from_the_host_is_kept_and_confirmed_once_its_cell_is_known()
    {
        game.In(static () => ABTestManager.I.Initialize());
        game.Host.Tell(1023, 0, """{"key":"rate_20221118","result":"B"}""");
        // No cell knows this key yet, so nothing is confirmed and the answer stays as it was.
        Assert.Empty(Sent(() => game.Frames(1)));
        Assert.True(game.In(ABTest_023.ContainCommentBtn));

        game.In(static () => ABTestManager.AddABTestCell<ABTest_023>());
        // The group was kept meanwhile: once the cell is added, Initialize confirms it with state
        // 0. The same group told again is confirmed with state 1.
        Assert.Equal(["1023 0 rate_20221118"], Sent(static () => ABTestManager.I.Initialize()));
        game.Host.Tell(1023, 0, """{"key":"rate_20221118","result":"B"}""");
        Assert.Equal(["1023 1 rate_20221118"], Sent(() => game.Frames(1)));
        Assert.False(game.In(ABTest_023.ContainCommentBtn));
    }
}
