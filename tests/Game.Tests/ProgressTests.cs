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
}
