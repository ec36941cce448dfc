namespace Peekarium.Tests;

public sealed class ProgressTests : IDisposable
{
    readonly SavedGame saved = new();

    static ConfigurationManager Tables => ConfigurationManager.I;

    public void Dispose() => saved.Dispose();

    [Fact]
    public void A_first_start_writes_the_progress_of_a_new_player()
    {
        saved.Decode("01_a,02_a", "03_a").FindHide("free:7_a", "ad:8_a", "9_a,10_a").With("WebFindObjConfig_I", SavedGame.Levels("1_a,2_a"))
            .With("Festival_HalloweenConfig", SavedGame.Levels("h1_a")).With("Festival_ChristmasConfig", SavedGame.Levels("c1_a"))
            .With("RandomLibSet", """[{"randomLibID":5,"sublevelGroup":[1,2]}]""").With("RankAIRule1", """[{"id":3,"robotNum":2}]""").With("Names_Inland", "Mo\n")
            .Start().TakeErrors();
        const string level = """ "passLevel":false,"starCount":0,"sendAdjust_enter":false,"packageAcquired":false,"foundClipsCache":[],"foundClips":[],"gameType":""";
        const string scene = """ ,"unlockTips":[],"adjustClip":[],"forbidItem":[]}""";
        Dictionary<string, string> files = new()
        {
            ["WebLevelInfo_Decode"] = $$$"""
                {"version":1,"unlockLevelCount":1,"infos":[{"levelName":"01_a","unlockLevel":true,{{{level}}}1,"unlockTips":["f-1","f-5"],"adjustClip":[],"forbidItem":[]},
                {"levelName":"02_a","unlockLevel":false,{{{level}}}1{{{scene}}},{"levelName":"03_a","unlockLevel":false,{{{level}}}1{{{scene}}}]}
                """,
            ["WebLevelInfo_FindHide"] = $$$"""
                {"version":1,"unlockLevelCount":1,"infos":[{"levelName":"7_a","unlockLevel":false,{{{level}}}0},{"levelName":"8_a","unlockLevel":false,{{{level}}}0},
                {"levelName":"9_a","unlockLevel":true,{{{level}}}0},{"levelName":"10_a","unlockLevel":false,{{{level}}}0}]}
                """,
            ["WebLevelInfo_FindObj"] = $$$"""{"version":1,"unlockLevelCount":1,"infos":[{"levelName":"1_a","unlockLevel":true,{{{level}}}1},{"levelName":"2_a","unlockLevel":false,{{{level}}}1}]}""",
            ["WebLevelInfo_LimitTime"] = $$$"""{"version":1,"unlockLevelCount":1,"infos":[{"levelName":"01","unlockLevel":false,{{{level}}}0,"passLevelTime":-1}]}""",
            ["FestivalInfo"] = $$$"""
                {"version":1,"unlockLevelCount":1,"infos":[{"levelName":"c1_a","unlockLevel":false,{{{level}}}1{{{scene}}},{"levelName":"h1_a","unlockLevel":false,{{{level}}}1{{{scene}}}]}
                """,
            ["ChapterInfo_FindHide"] = """[{"unlock":true},{"unlock":true},{"unlock":false}]""",
            ["PVPLibCache"] = """[{"libID":5,"libGroups":[]}]""",
        };
        foreach (var (file, text) in files) Assert.Equal(text.Replace("\n", "").Replace(" ", ""), saved[file]);
        Assert.Matches("""^{"glassCount":1,"timerCount":1,"historyScore":0,.*"unlcokHeads":\[0,1,2,3,4,5,6,7,8,9\],.*"language":-1,.*"currentName":"guest\d{6}",.*"unlockDecode":true,"unlockMarlo":false,"accountName":""}$""", saved["Props"]);
        Assert.Matches("""^{"different":\[({"groupID":3,"name":"Mo","headIndex":\d+,"score":0},?){2}\],"challenge":\[\],"pvpchallenge":\[\]}$""", saved["RankInfos"]);
        Assert.Null(saved["AudioInfo"]);
    }

    [Theory]
    // Found again by their heads, in the table's order; find-hidden and Decode keep what left the table.
    [InlineData("Decode", "01_new:3 05_new:0* 02_new:1 09_old:2")]
    [InlineData("FixGame", "01_new:3 05_new:0* 02_new:1 09_old:2")]
    [InlineData("FindHide", "01_new:3 05_new:0* 02_new:1 09_old:2")]
    [InlineData("FindObj", "01_new:3 05_new:0* 02_new:1")]
    [InlineData("Different", "01_new:3 05_new:0* 02_new:1")]
    public void Stars_stay_with_their_level_when_the_table_changes(string mode, string levels)
    {
        saved["WebLevelInfo_" + mode] = """
            {"version":1,"unlockLevelCount":1,"unknown":7,"infos":[
            {"levelName":"09_old","starCount":2,"foundClips":null},{"levelName":"02_old","starCount":1},{"levelName":"01_old","starCount":3,"passLevel":true,"unlockLevel":true}]}
            """;
        const string table = "01_new, 05_new, 02_new";
        var rows = SavedGame.Levels(table);
        using var play = saved.Decode(table, "50").FindHide(table).With("WebFixGameConfig_I", rows).With("WebFindObjConfig_I", rows).With("WebDifferentConfig_I", rows).Start();
        Assert.Equal(levels, play.In(() => string.Join(' ', Infos(mode).Where(static level => level.levelName != "50")
            .Select(static level => $"{level.levelName}:{level.starCount}{(Tables.NewLevelsInfo.Contains(level) ? "*" : "")}"))));
    }

    [Fact]
    public void A_picture_that_becomes_the_first_is_open_and_closes_no_other()
    {
        saved["WebLevelInfo_FixGame"] = """{"version":1,"unlockLevelCount":2,"infos":[{"levelName":"01","unlockLevel":true,"passLevel":true},{"levelName":"02","unlockLevel":true},{"levelName":"03"},{"levelName":"04"}]}""";
        using var play = saved.Decode("1").With("WebFixGameConfig_I", SavedGame.Levels("03, 01, 02, 04")).Start();
        Assert.Equal(["03", "01", "02"], play.In(static () => Tables.levelInfos_fixGame.infos.Where(static level => level.unlockLevel).Select(static level => level.levelName)));
    }

    static IEnumerable<NormalLevelInfo> Infos(string mode) => mode switch
    {
        "Decode" => Tables.levelInfos_decode.infos,
        "FixGame" => Tables.levelInfos_fixGame.infos,
        "FindHide" => Tables.levelInfos_findHide.infos,
        "FindObj" => Tables.levelInfos_findObj.infos,
        _ => Tables.levelInfos_different.infos,
    };

    [Theory]
    [InlineData("""{"levelName":"12_a","passLevel":true,"starCount":3,"foundClips":[1,2]},{"levelName":"12_b","foundClips":[3]}""", 3, new[] { 1, 2 })]
    [InlineData("""{"levelName":"12_a","passLevel":true,"starCount":1,"foundClips":[1,2]},{"levelName":"12_b","passLevel":true,"starCount":3,"foundClips":[3]}""", 1, new[] { 3 })]
    [InlineData("""{"levelName":"12_a","starCount":0},{"levelName":"12_b","passLevel":true,"starCount":2}""", 2, new int[0])]
    public void Two_records_of_one_level_become_one(string records, int stars, int[] found)
    {
        saved["WebLevelInfo_FindHide"] = $$"""{"version":1,"infos":[{{records}}]}""";
        using var play = saved.FindHide("12_now").Start();
        var level = play.In(() => Assert.Single(Tables.levelInfos_findHide.infos));
        Assert.Equal(("12_now", stars), (level.levelName, level.starCount));
        Assert.Equal(found, level.foundClips);
    }

    [Fact]
    public void A_broken_save_is_set_aside_and_the_game_goes_on()
    {
        saved["Props"] = """{"currentName":"Ada","pvp""";
        saved["WebLevelInfo_Decode"] = "null";
        using var play = saved.Decode("01", "02").Start();
        Assert.Equal("""{"currentName":"Ada","pvp""", saved["Props.bad"]);
        Assert.Equal("null", saved["WebLevelInfo_Decode.bad"]);
        play.In(() => Tables.ChangeHead(4));
        using var again = saved.Start();
        Assert.Equal(4, again.In(() => Tables.props.currentHeadIndex));
    }

    [Fact]
    public void An_empty_row_of_a_save_costs_no_other()
    {
        saved["ChapterInfo_FindHide"] = "[null]";
        saved["WebLevelInfo_Decode"] = """{"infos":[null,{"levelName":"01","starCount":1,"starCount":3}]}""";
        using var play = saved.Decode("01").FindHide("1").Start();
        Assert.Equal(3, play.In(() => Tables.GetStarCount()));
    }

    [Fact]
    public void A_level_has_at_most_three_stars_whatever_its_save_says()
    {
        saved["WebLevelInfo_Decode"] = """{"infos":[{"levelName":"01","starCount":2147483647},{"levelName":"02","starCount":2147483647},{"levelName":"03","starCount":-9}]}""";
        using var play = saved.Decode("01, 02, 03").Start();
        Assert.Equal(6, play.In(() => Tables.GetStarCount()));
    }

    [Fact]
    public void Without_any_table_the_game_starts_and_keeps_what_was_reached()
    {
        saved["WebLevelInfo_FindObj"] = """{"version":1,"unlockLevelCount":1,"infos":[{"levelName":"1_a","starCount":3},{"levelName":"2_a"}]}""";
        using var play = saved.Start();
        play.In(() =>
        {
            Assert.Equal((3, "", null), (Tables.GetStarCount(), Tables.GetRandomName(), Tables.GetPasscfgForID(3, "01", 0)));
            Assert.Empty(Tables.GetPVPLevelNames(1));
            Assert.False(Tables.levelInfos_findObj.infos[1].unlockLevel);
        });
    }

    [Theory]
    [InlineData("""{"glassCount":"many","currentName":"Ada","unlcokHeads":[1,null,"x",3]}""", "Ada", 4)]
    [InlineData("""{"currentName":"Bo""", "Ada", 4)]   // cut off: as the last start found it
    [InlineData("", "Ada", 4)]
    [InlineData("""{"currentName":"Bo","currentName":"Cy","glassCount":"many"}""", "Ada", 4)]
    public void What_reads_well_of_a_damaged_save_is_kept(string text, string name, int heads)
    {
        saved["Props"] = """{"currentName":"Ada","unlcokHeads":[1,2,3,4]}""";
        using (saved.Start()) { }
        saved["Props"] = text;
        using var play = saved.Start();
        Assert.Equal((name, heads), (play.In(() => Tables.props.currentName), play.In(() => Tables.props.unlcokHeads.Count)));
        Assert.Contains("Ada", saved["Props"]);
        play.TakeErrors();
    }

    [Fact]
    public void A_record_that_was_never_read_is_not_written_over_the_file()
    {
        saved["Props"] = """{"currentName":"Ada"}""";
        using var play = new Play(new() { Files = saved.Files });
        play.In(() =>
        {
            List<string> log = [];
            play.Stage.Logged += (_, text, _) => log.Add(text);
            KelboAgent.Connect(saved);
            Tables.WriteProps();
            Assert.Equal(["props was null"], log);
        });
        Assert.Equal("""{"currentName":"Ada"}""", saved["Props"]);
    }

    [Fact]
    public void The_host_s_prices_hold_until_it_sends_better_ones()
    {
        using var play = saved.Start();
        Assert.Contains("1003 0", saved.Sent);
        play.In(() =>
        {
            foreach (var answer in (string[])["""[{"sku":"vip","price":"2 €"}]""", "", "[{"]) MessageFlow.SendMessage(SystemDefine.GetPriceCode, 0, answer);
            Assert.Equal("2 €", Assert.Single(Tables.priceConfigs).price);
        });
    }

    [Fact]
    public void A_logout_deletes_the_player_s_files_and_the_scenes_but_not_the_downloads()
    {
        using var play = saved.Start();
        foreach (var file in (string[])["/map/1", "/map/deep/1", "/saved/level"]) saved.Files.Write("files/KelboSaved" + file, [1]);
        play.In(() => Tables.DeleteAllSavedInfo(signedIn: false));
        Assert.Equal(["files/KelboSaved/map/deep/1", "files/KelboSaved/saved/level"], saved.Files.List("files"));
    }

    [Fact]
    public void A_write_of_300_levels_costs_the_game_next_to_nothing()
    {
        using var play = saved.Decode(string.Join(',', Enumerable.Range(1, 300).Select(static n => $"{n}_level")), "x").Start();
        play.In(() =>
        {
            foreach (var level in Tables.levelInfos_decode.infos) level.foundClipsCache.AddRange(Enumerable.Range(1, 20));
            Tables.WriteDecodeInfo();
            var best = Enumerable.Range(0, 10).Min(_ =>
            {
                var watch = System.Diagnostics.Stopwatch.StartNew();
                Tables.WriteDecodeInfo();
                return watch.Elapsed.TotalMilliseconds;
            });
            Assert.InRange(best, 0, 5);
        });
    }
}
