/*
 * Plays the game's account features against a scripted cloud and host: signing in, listing,
 * uploading, downloading, merging and deleting saves. Game starts a game on the shared cloud, and
 * Known also signs in. Two games with their own files act as two devices of one player, while
 * passing the same files on acts as a restart. List, Upload and Download go through Do, which runs
 * frames until the answer is there. Progress takes a snapshot as text, so that two games, or one
 * game before and after, can be compared.
 */
using System.Text;
using System.Text.Json;
using static Peekarium.AccountManager;

namespace Peekarium.Tests;

public sealed class AccountTests
{
    const string Player = "{id}";   // what the scripted host calls everybody

    /// <summary>
    /// The save types hold their data in fields, which System.Text.Json skips unless told
    /// otherwise.
    /// </summary>
    static readonly JsonSerializerOptions fields = new() { IncludeFields = true };

    readonly CloudService cloud;
    readonly DateTimeOffset start = new(2026, 6, 15, 10, 0, 0, TimeSpan.Zero);

    public AccountTests() => cloud = new(() => start);

    /// <summary>
    /// Files that are handed in carry one game's state into the next; without them the game begins
    /// as a new device. The cloud's address has to be set before the first request, so it is done
    /// here.
    /// </summary>
    Play Game(IFiles? files = null)
    {
        var game = Play.Taught(new StageSetup { Web = cloud, Files = files ?? new MemoryFiles() });
        game.In(() => Deployment.Set("BaseUrl", cloud.BaseUrl));
        return game;
    }

    Play Known(IFiles? files = null)
    {
        var game = Game(files);
        game.In(static () => I.Login(1, null));
        game.Until(static () => I.IsLoggedIn());
        return game;
    }

    /// <summary>
    /// Starts an operation and runs the game until it answers. A second answer would fail the
    /// Assert.Null, and the 5 extra frames give it the time to show up.
    /// </summary>
    static HttpRequestState Do(Play game, Action<Action<HttpRequestState>> operation, double seconds = 40)
    {
        HttpRequestState? state = null;
        game.In(() => operation(answer =>
        {
            Assert.Null(state);
            state = answer;
        }));
        game.Until(() => state is not null, seconds).Frames(5);
        return state!.Value;
    }

    static HttpRequestState List(Play game, bool playsIt = false) => Do(game, done => I.GetAllSaveInfo(done, playsIt));
    static HttpRequestState Upload(Play game) => Do(game, static done => I.UploadSave(done));
    static HttpRequestState Download(Play game) => Do(game, static done => I.DownLoadSave(done, true));

    /// <summary>The progress as the files hold it.</summary>
    static Dictionary<string, string?> Progress(Play game) => game.In(() =>
    {
        string[] files =
        [
            "WebLevelInfo_Decode", "WebLevelInfo_FindObj", "WebLevelInfo_Different", "WebLevelInfo_FindHide", "WebLevelInfo_LimitTime", "FestivalInfo", "ChapterInfo_FindHide",
            "WebMuseumFloorInfos", "WebMuseumThingsInfos", "WebMuseum_Avatar", "SaveDataMuseumAppearance", "MuseumTaskSaveData",
        ];
        // A file that doesn't exist counts as null, so that its absence is compared too.
        var all = files.ToDictionary(static file => file, static file => Services.Files.Read(PathUtilsEx.SavedDir + file) is { } data ? Encoding.UTF8.GetString(data) : null);
        // Props, coins and the profile come from the live objects instead of the files, and are
        // made into text so that they compare by value.
        foreach (var prop in (int[])[43001, 43002, 43008, 43009, 43025]) all[$"{prop}"] = $"{PropsHelper.GetProp(prop)}";
        all["coins"] = PropsHelper.GetProp_MuseumCoin().ToJson();
        var props = ConfigurationManager.I.props;
        all["profile"] = $"{string.Join(',', props.unlcokHeads)} {props.unlockFindHide} {props.unlockPvP} {props.unlockMuseum} {string.Join(',', props.petItems.Select(static pet => $"{pet.index}:{pet.petID}"))}";
        return all;
    });

    static void OpenModes(Play game) => game.In(static () =>
    {
        var props = ConfigurationManager.I.props;
        (props.unlockFindHide, props.unlockPvP, props.unlockMuseum) = (true, true, true);
    });

    /// <summary>
    /// Makes a progress that touches each part which Progress looks at. The changes go straight
    /// into memory with saving put off, so WriteAll near the end is what brings them into the
    /// files. The unlock checks come after the levels are passed, since they build on them.
    /// </summary>
    internal static void PlayMuch(Play game) => game.In(() =>
    {
        OpenModes(game);
        var saves = ConfigurationManager.I;
        Pass(saves.levelInfos_decode);
        Pass(saves.levelInfos_findObj);
        Pass(saves.levelInfos_different);
        Pass(saves.levelInfos_findHide);
        Pass(saves.levelInfos_limitTime);
        Pass(saves.festivalInfos);
        saves.CheckUnlockNextLevel_Decode(autoSave: false);
        saves.CheckUnlockNextLevel_FindObj(autoSave: false);
        saves.CheckUnlockNextLevel_Different(autoSave: false);
        saves.CheckUnlockNextLevel_FindHide(autoSave: false);
        saves.CheckFindHideChapterUnlock();
        saves.levelInfos_decode.infos[3].unlockTips.Add("7-1");
        saves.levelInfos_limitTime.infos[0].passLevelTime = 31;
        saves.chapterInfos[^1].unlock = true;

        // Adds the second and third museum floor but unlocks only the first two, so that a floor
        // that is there and still locked is saved as well.
        foreach (var row in saves.webMuseumConfig.Skip(1).Take(2)) saves.webMuseumFloorInfos.infos.Add(saves.CreateFloorData(row, first: false));
        foreach (var floor in saves.webMuseumFloorInfos.infos.Take(2)) floor.unlock = true;
        foreach (var seat in saves.webMuseumFloorInfos.infos[1].tableInfos) (seat.unlock, seat.level, seat.stage) = (true, 7, 2);
        foreach (var thing in saves.webMuseumThingsInfos.infos.Take(9)) thing.unlock = true;
        (saves.museumAvatarSaveData.avatarPairs["3"], saves.museumAvatarSaveData.allGetCount, saves.museumAvatarSaveData.freeGetDT) = (2, 5, "2026-6-15-9-0-0");
        saves.WriteMuseumAppearanceByID(saves.museumAppearanceConfig[2].id, autoSave: false);
        MuseumTaskHelper.ChangeCurrentTask(4);

        saves.props.unlcokHeads.Add(12);
        saves.props.petItems.Add(new() { index = 1, petID = 6 });
        foreach (var (prop, count) in ((int, int)[])[(43001, 4), (43002, 11), (43008, 2), (43009, 3), (43025, 6)]) PropsHelper.ChangeProp(prop, count, force: true);
        PropsHelper.AddProp(PropsHelper.PropID_MuseumCoin, new BigNum("123456789"), force: true);
        WriteAll();

        static void Pass<T>(ModeInfos<T> mode) where T : NormalLevelInfo, new()
        {
            // Opens the first nine levels with a mix of results: places 0, 3 and 6 stay unpassed,
            // 1, 4 and 7 get one star, and 2, 5 and 8 get two. The count of open levels is then
            // taken anew to match the flags.
            foreach (var (place, level) in mode.infos.Index().Take(9)) (level.unlockLevel, level.passLevel, level.starCount) = (true, place % 3 > 0, place % 3);
            mode.unlockLevelCount = mode.infos.Count(static level => level.unlockLevel);
        }
    });

    /// <summary>
    /// Writes the parts that PlayMuch changes. The levels of levelInfos_fixGame are not among them,
    /// so a test that changes those has to write them itself.
    /// </summary>
    static void WriteAll()
    {
        var saves = ConfigurationManager.I;
        foreach (var write in (Action[])
        [
            saves.WriteDecodeInfo, saves.WriteFindObjInfo, saves.WriteDifferentInfo, saves.WriteFindHideinfo, saves.WriteLimitTimeInfo, saves.WriteFestivalInfo, saves.WriteChapterinfo,
            saves.WriteMuseumFloorInfos, saves.WriteMuseumThingsInfos, saves.WriteMuseumAvatarData, saves.WriteMuseumAppearanceSaveData, saves.WriteProps,
        ]) write();
    }

    [Fact]
    public void A_new_device_gets_the_whole_progress()
    {
        using var old = Known();
        PlayMuch(old);
        Assert.Equal(HttpRequestState.NoSaveFile, List(old));
        Assert.Equal(HttpRequestState.Success, Upload(old));
        Assert.False(old.In(CheckCanUpLoad));
        // An upload bars the next one for a while, but a clock that is set back a day must not
        // keep the player waiting.
        Assert.True(old.Skip(TimeSpan.FromDays(-1)).In(CheckCanUpLoad));

        using var fresh = Known();
        // Makes sure the two differ beforehand, or their equality after the download would prove
        // nothing.
        Assert.NotEqual(Progress(old), Progress(fresh));
        Assert.Equal(HttpRequestState.HasSaveFile, List(fresh));
        Assert.Equal(HttpRequestState.Success, Download(fresh));
        Assert.Equal(Progress(old), Progress(fresh));
        Assert.Equal(HttpRequestState.SameVersion, Download(fresh));
        // The second floor came with the download, so the museum on the screen has to show it.
        fresh.In(static () => UIMenuWindow.I!.GotoTargetPanel(MenuPanel.Museum, true, false));
        fresh.Until("FloorItem_2").Wait(2);
    }

    [Fact]
    public void Who_starts_over_and_signs_in_again_has_everything_back()
    {
        var files = new MemoryFiles();
        Dictionary<string, string?> before;
        using (var old = Known(files))
        {
            PlayMuch(old);
            old.In(static () =>
            {
                var saves = ConfigurationManager.I;
                // These levels are not part of Progress. Their stars have to outlive the logout in
                // the files alone, which is checked before the save is downloaded.
                saves.levelInfos_fixGame.infos[0].starCount = 3;
                saves.WriteFixGameInfo();
            });
            Upload(old);
            before = Progress(old);
            // The snapshot is taken before this, as the logout starts the progress over. Ending
            // the stage closes the first game before the next one opens the same files.
            old.Open(WindowID_Logout).Wait(1).Tap("UILogoutWindow/Container/confirm").Stage.End();
        }
        using var fresh = Known(files);
        Assert.Equal(3, fresh.In(static () => ConfigurationManager.I.levelInfos_fixGame.infos[0].starCount));
        List(fresh);
        Download(fresh);
        Assert.Equal(before, Progress(fresh));
    }

    [Fact]
    public void A_save_that_was_being_taken_over_when_the_program_ended_is_taken_at_the_next_start()
    {
        using var old = Known();
        PlayMuch(old);
        Upload(old);
        var files = new MemoryFiles();
        using var killed = Known(files);
        List(killed);
        var before = Progress(killed);
        // Started without waiting for its end. The next line stops as soon as one of the files has
        // changed, which is in the middle of the takeover.
        killed.In(static () => I.DownLoadSave(static _ => { }, true));
        killed.Until(() => Progress(killed)["WebLevelInfo_Different"] != before["WebLevelInfo_Different"]);
        var left = new MemoryFiles();
        // The copy holds the files as a program killed at this moment would leave them; whatever
        // the running game still writes doesn't reach it.
        foreach (var file in files.List("")) left.Write(file, files.Read(file)!);
        // Proves that the takeover really was unfinished when the files were copied.
        Assert.NotEqual(Progress(old), Progress(killed));

        // Started by Game, without signing in or listing: the start itself has to finish the
        // takeover from what the files hold.
        using var next = Game(left);
        Assert.Equal(Progress(old), Progress(next));
        Assert.Equal(HttpRequestState.SameVersion, Download(next));
    }

    [Fact]
    public void A_save_that_lacks_a_part_can_be_taken_over_and_replaced()
    {
        // Holds a single level and neither props nor a museum.
        cloud.Add(Player, """{ "levelSaveInfos": { "Decode": [{ "levelName": "01_cat", "unlockLevel": true, "passLevel": true, "starCount": 3 }] } }""");
        using var game = Known();
        game.In(static () => ConfigurationManager.I.museumAvatarSaveData.avatarPairs["3"] = 2);
        List(game);
        Assert.Equal(HttpRequestState.Success, Download(game));
        game.In(static () =>
        {
            var saves = ConfigurationManager.I;
            // The first level gets its 3 stars, and because it is passed the second one opens. The
            // avatar keeps its local 2, since the save says nothing about it.
            Assert.Equal((3, true, 2), (saves.levelInfos_decode.infos[0].starCount, saves.levelInfos_decode.infos[1].unlockLevel, saves.museumAvatarSaveData.avatarPairs["3"]));
        });
        Assert.Equal(HttpRequestState.Success, Upload(game));
        Assert.Contains("museumInfo", cloud.Save(Player));
    }

    [Fact]
    public void What_reads_well_of_a_damaged_save_is_taken_over()
    {
        // Damaged are a number where a bool belongs, text in place of a list, text as a count, and
        // an array for a dictionary. The 3 stars and the count of 8 beside them are readable and
        // have to arrive.
        cloud.Add(Player, """{ "levelSaveInfos": { "Decode": [{ "levelName": "01_cat", "passLevel": 7, "starCount": 3 }], "Findobj": "oops" }, "propsInfo": { "normalProps": { "43001": "x", "43002": 8 } }, "intDic": [] }""");
        using var game = Known();
        List(game);
        Assert.Equal(HttpRequestState.Success, Download(game));
        Assert.Equal((3, 8), game.In(static () => (ConfigurationManager.I.levelInfos_decode.infos[0].starCount, PropsHelper.GetProp_Glass())));
        Assert.Equal(HttpRequestState.Success, Upload(game));
    }

    [Fact]
    public void What_is_no_save_is_replaced_once_the_player_agrees()
    {
        // JSON that breaks off, so nothing can be read from it.
        cloud.Add(Player, """{ "levelSaveInfos": { """);
        using var game = Known();
        game.Open(WindowID_Account).Until(() => game.Get("m_UpLoadBtn").Interactable).Wait(1);
        game.Tap("m_UpLoadBtn").Until("UIAccountConfirmWindow").Wait(1).Tap("m_ConfirmBtn").Until("m_ProcessPanel").UntilGone("m_ProcessPanel");
        // The first try finds out that the cloud holds no readable save and asks again. Up to the
        // second confirmation the cloud's text must stay as it was.
        game.Until("UIAccountConfirmWindow").Wait(1);
        Assert.DoesNotContain("propsInfo", cloud.Save(Player));
        game.Tap("m_ConfirmBtn").Until("m_ProcessPanel").UntilGone("m_ProcessPanel");
        Assert.Contains("propsInfo", cloud.Save(Player));
    }

    [Fact]
    public void A_lost_connection_loses_nothing()
    {
        using var old = Known();
        PlayMuch(old);
        Upload(old);
        var (played, saved) = (Progress(old), cloud.Save(Player));

        using var fresh = Known();
        List(fresh);
        OpenModes(fresh);   // as any upload does
        var before = Progress(fresh);
        // Five kinds of trouble, each on the three kinds of request: a lost connection, an empty
        // answer, a JSON null, broken JSON and an error code. After each of the 15 rounds both the
        // cloud's save and the local progress must be unchanged.
        foreach (var trouble in (string[])[CloudService.Lost, "", "null", "{ oops", """{ "code": 500 }"""])
            foreach (var at in (string[])["GET library", "GET files", "POST"])
            {
                // The trouble is the answer given in place of the real one; null lets a request
                // through.
                cloud.Trouble = request => request.StartsWith(at) ? trouble : null;
                var state = at switch { "GET library" => List(fresh), "GET files" => Download(fresh), _ => Upload(fresh) };
                // Only a download tells the two cases apart: an answer that came but is no save
                // gives NoSave, while a lost or empty one gives Failed. Listing and uploading give
                // Failed for all five.
                Assert.Equal(at == "GET files" && trouble is not (CloudService.Lost or "") ? HttpRequestState.NoSave : HttpRequestState.Failed, state);
                Assert.Equal(saved, cloud.Save(Player));
                Assert.Equal(before, Progress(fresh));
            }
        // Without a token from the host the upload fails as well. The token stays missing, and the
        // download below works all the same.
        fresh.Host.Answers[SystemDefine.Account_GetXToken] = null;
        Assert.Equal(HttpRequestState.Failed, Upload(fresh));

        cloud.Trouble = null;
        Assert.Equal(HttpRequestState.Success, Download(fresh));
        Assert.Equal(played, Progress(fresh));
    }

    [Fact]
    public void Nothing_of_one_account_reaches_another()
    {
        using var game = Known();
        // The note is something the game doesn't know. An upload to the same account carries it
        // along, which shows that the game holds it in memory when the account changes.
        cloud.Add(Player, """{ "levelSaveInfos": {}, "propsInfo": {}, "museumInfo": {}, "stringDic": { "note": ["from another device"] } }""");
        List(game);
        Upload(game);
        Assert.Contains("from another device", cloud.Save(Player));

        // The account changes once after an unbind and once by signing in right over the old one.
        foreach (var unbinds in (bool[])[true, false])
        {
            var other = $"other/{unbinds}";
            cloud.Add(other, null);
            game.Host.Answers[SystemDefine.Account_Login] = new() { state = 1, text = JsonSerializer.SerializeToElement(new { UID = other, UserName = "" }) };
            if (unbinds) game.In(static () => I.Unbind());
            game.In(static () => I.Login(2, null));
            // Waits for the id and not for IsLoggedIn, which may still be true for the account
            // before.
            game.Until(() => I.GetSaveUID() == other);
            // The order counts, as a tuple is evaluated from left to right: the upload creates the
            // save that the other two must not find.
            Assert.Equal((HttpRequestState.NoSaveFile, HttpRequestState.Failed, HttpRequestState.Success), (List(game), Download(game), Upload(game)));
            Assert.DoesNotContain("from another device", cloud.Save(other));
        }
    }

    [Fact]
    public void A_login_without_an_answer_can_be_ended_and_a_save_deleted()
    {
        using var game = Game();
        game.Host.Answers[SystemDefine.Account_Login] = new() { state = -1 };
        List<bool> told = [];
        game.In(() => I.Login(3, told.Add));
        game.In(SendBackMessage);
        // If the callback had not been told, the list would be empty and reading its first entry
        // would fail the test.
        Assert.False(told[0]);

        using var known = Known();
        Upload(known);
        // The date shows once the save is known. The button is clicked directly, without a
        // pointer, and once the deletion is done the date has to vanish.
        known.Open(WindowID_Account).Until(() => known.Shown("m_SaveDateText")).Wait(1).In(() => ((Button)known.Find("m_DeleteBtn")!).Click());
        known.Until("m_ProcessPanel").UntilGone("m_ProcessPanel", 40).Until(() => !known.Shown("m_SaveDateText"));
        Assert.Equal(HttpRequestState.NoSaveFile, List(known));
    }

    [Theory]
    [InlineData(5, 7, 7)]
    [InlineData(7, 5, 7)]
    public void A_seat_is_the_better_of_both_afterwards(int here, int there, int both)
    {
        // Seats are matched by id. For 101 both lists end up with the higher level, 7 in either
        // case. 103 exists only in the save and stays there without being added here, and 102
        // exists only here and is appended to the save.
        List<TableInfo> local = [new() { id = 101, level = here }, new() { id = 102, level = 1 }];
        List<TableSaveData> saved = [new() { id = 101, level = there }, new() { id = 103 }];
        MergeTableDataList(local, saved);
        Assert.Equal([both, 1], local.Select(static seat => seat.level));
        Assert.Equal([(101, both), (103, 0), (102, 1)], saved.Select(static seat => (seat.id, seat.level)));
    }

    [Fact]
    public void A_save_that_another_device_deleted_begins_anew()
    {
        using var here = Known();
        using var there = Known();
        Upload(there);
        // From here on this device knows of a save that the other one deletes in the next step.
        Assert.Equal(HttpRequestState.HasSaveFile, List(here));
        Assert.Equal(HttpRequestState.Success, Do(there, static done => I.DeleteSave(done)));
        cloud.Trouble = static request => request.StartsWith("PUT") ? CloudService.Lost : null;
        // Listing comes first and notices that the save is gone. The upload then has to create one
        // with a PUT, and with that request lost it fails.
        Assert.Equal((HttpRequestState.NoSaveFile, HttpRequestState.Failed), (List(here), Upload(here)));
        cloud.Trouble = null;
        Assert.Equal(HttpRequestState.Success, Upload(here));
        // Now that a save exists again the upload gets to its POST, and code 400 there is reported
        // as IllegalVersion and not as a plain failure.
        cloud.Trouble = static request => request.StartsWith("POST") ? """{ "code": 400 }""" : null;
        Assert.Equal(HttpRequestState.IllegalVersion, Upload(here));
    }

    [Fact]
    public void An_upload_counts_also_when_nobody_waits_for_it()
    {
        using var game = Known();
        // After the stop below, the callback must not be called even though the upload has gone
        // through.
        game.In(static () => I.UploadSave(static _ => Assert.Fail("Nobody asked.")));
        // Waits until the cloud has been asked, so that the stop comes after the request was sent.
        game.Until(() => cloud.Asked.Exists(static asked => asked.StartsWith("POST")));
        game.In(static () => I.StopCurrentHttpRequest());
        game.Wait(1);
        Assert.False(game.In(CheckCanUpLoad));
        // The second waited above and these 598 make 599, which is still too early; 2 more make
        // 601, and uploading is allowed again. The wait is thus about ten minutes.
        Assert.False(game.Skip(TimeSpan.FromSeconds(598)).In(CheckCanUpLoad));
        Assert.True(game.Skip(TimeSpan.FromSeconds(2)).In(CheckCanUpLoad));
    }

    [Fact]
    public void A_player_signs_in_and_saves()
    {
        using var game = Game();
        game.Open(WindowID_AccountSelect).Wait(1);
        // With no answer the login keeps waiting. Back is pressed meanwhile, and the host's late
        // word then closes the waiting panel.
        game.Host.Answers[SystemDefine.Account_Login] = null;
        game.Tap("m_FaceBookBtn").Wait(5).Press(Key.Back).Wait(1);
        game.Host.Tell(SystemDefine.Account_Login, 0);
        game.UntilGone("m_WaitingPanel");
        // A fresh host supplies the usual answer again, so the second try succeeds.
        game.Host.Answers[SystemDefine.Account_Login] = new PlayHost().Answers[SystemDefine.Account_Login];
        game.Tap("m_FaceBookBtn").Until("UIAccountWindow").Wait(1);
        // There is no save in the cloud yet, so there is nothing to download.
        Assert.False(game.Get("m_DownLoadBtn").Interactable);

        // Back is pressed while the upload runs, and the save has to reach the cloud nevertheless.
        game.Tap("m_UpLoadBtn").Until("UIAccountConfirmWindow").Wait(1).Tap("m_ConfirmBtn").Until("m_ProcessPanel").Press(Key.Back);
        game.UntilGone("m_ProcessPanel").Wait(1);
        Assert.True(game.Get("m_DownLoadBtn").Interactable);
        Assert.NotNull(cloud.Save(Player));
        // So soon after an upload the button must not lead to another one, so no confirmation
        // opens.
        game.Tap("m_UpLoadBtn").Wait(1);
        Assert.False(game.Shown("UIAccountConfirmWindow"));
        game.Tap("m_DownLoadBtn").Until("UIAccountConfirmWindow").Wait(1).Tap("m_ConfirmBtn").Until("m_ProcessPanel").UntilGone("m_ProcessPanel");
        game.Press(Key.Back).UntilGone("UIAccountWindow");
    }

    [Fact]
    public void An_upload_lays_the_progress_over_what_is_there()
    {
        // The names from new1 to new5 and 666 are unknown to the game and spread over different
        // depths of the save, to see that each of them is still there after the upload. Beside
        // them are a missing list and a text that is no JSON.
        cloud.Add(Player, """
            { "new1": 1, "levelSaveInfos": { "Decode": [{ "levelName": "01_older", "starCount": 3, "new2": 2 }, { "levelName": "999_newer", "starCount": 2 }], "LimitTime": null }, "propsInfo": { "new3": [3], "intDic": { "UnlockMode": [8] } },
              "museumInfo": { "keyToJsonDic": { "MuseumFloorInfos": "[{ \"id\": 1, \"tableInfos\": [{ \"id\": 101, \"stage\": 3, \"level\": 1, \"new4\": 4 }] }]", "MuseumThingsInfos": "oops",
                "MuseumAvatar": "{ \"new5\": 5 }", "MuseumUnlockTableSkinList": "{ \"666\": null }" } } }
            """);
        using var game = Known();
        game.In(static () =>
        {
            // The star count is lower than the 3 in the cloud, while of the seat the stage is
            // lower and the level higher.
            var (riddle, seat) = (ConfigurationManager.I.levelInfos_decode.infos[0], ConfigurationManager.I.webMuseumFloorInfos.infos[0].tableInfos[0]);
            (riddle.starCount, seat.stage, seat.level, seat.unlock) = (1, 2, 4, true);
        });
        List(game);
        Assert.Equal(HttpRequestState.Success, Upload(game));

        var saved = JsonSerializer.Deserialize<SaveFile>(cloud.Save(Player)!, fields)!;
        var riddles = saved.levelSaveInfos[Level_Decode_Key]!;
        // Levels are matched by the number before the underscore: 01_older becomes 01_cat and
        // takes the local single star, not the higher 3. 999_newer has no match here and is kept,
        // which makes the list one longer than the local one.
        Assert.Equal([("01_cat", 1), ("999_newer", 2)], riddles.Take(2).Select(static level => (level.levelName, level.starCount)));
        Assert.Equal(game.In(static () => ConfigurationManager.I.levelInfos_decode.infos.Count) + 1, riddles.Count);
        Assert.NotEmpty(saved.levelSaveInfos[Level_LimitTime_Key]!);
        // The museum parts are JSON texts within the JSON, so they need a second pass.
        var seat = JsonSerializer.Deserialize<List<FloorSaveData>>(saved.museumInfo.keyToJsonDic[Mum_MuseumFloorInfos_Key]!, fields)![0].tableInfos[0];
        // A seat keeps the better of each value: stage 3 from the cloud, and level 4 from here.
        Assert.Equal((101, 3, 4, true), (seat.id, seat.stage, seat.level, seat.unlock));
        Assert.All((string[])["new1", "new2", "new3", "new4", "new5", "666"], name => Assert.Contains(name, cloud.Save(Player)));
        Assert.True(game.In(static () => ConfigurationManager.I.props.unlockMuseum));
    }

    [Fact]
    public void A_smaller_museum_sets_free_what_the_larger_one_held()
    {
        using var small = Known();
        // Uploaded before the other game plays, so the save holds one floor only.
        Upload(small);
        using var game = Known();
        PlayMuch(game);
        game.In(static () =>
        {
            var saves = ConfigurationManager.I;
            // Puts a thing and an admin on the second floor, which the download is about to take
            // away; both have to be free afterwards.
            saves.PutThing(saves.webMuseumThingsInfos.infos[0], saves.GetSeat(2, 101)!);
            saves.webMuseumFloorInfos.infos[1].admin_ID = 3;
            UIMenuWindow.I!.GotoTargetPanel(MenuPanel.Museum, true, false);
        });
        // The museum is shown once with two floors, so that there is an item on the screen which
        // has to go, and is left again before the download.
        game.Until("FloorItem_2").Wait(2);
        game.In(static () => UIMenuWindow.I!.GotoTargetPanel(MenuPanel.Decode, true, false));
        List(game);
        Assert.Equal(HttpRequestState.Success, Download(game));
        game.In(static () =>
        {
            var saves = ConfigurationManager.I;
            Assert.Single(saves.webMuseumFloorInfos.infos);
            Assert.Empty(saves.webMuseumFloorInfos.assignedAdmin);
            Assert.DoesNotContain(saves.webMuseumThingsInfos.infos, static thing => thing.isPlace);
            // With the second floor and its thing gone, nothing may earn a profit any more.
            Assert.Equal(default, ProfitManager.I.AllFloorsProfitWithTime(60));
            UIMenuWindow.I!.GotoTargetPanel(MenuPanel.Museum, true, false);
        });
        game.Until("FloorItem_1").Wait(2);
        // The item of the lost floor must not linger from the first visit.
        Assert.Null(game.Find("FloorItem_2"));
    }
}
