/*
 * Sets up a saved game with small made-up tables, starts it, changes the progress in memory and
 * looks at what the unlock checks then open or close. Levels are written and read back as strings
 * of signs, chapters as a list of flags, and modes as letters. The tables have to be given to the
 * saved game before Start, while progress is changed afterwards inside play.In. xUnit makes a new
 * instance for each case, so no progress passes from one to the next.
 */
using static Peekarium.Engine.Services;

namespace Peekarium.Tests;

/// <summary>Levels as signs: - closed, w open and waiting to be passed, p passed, x passed but closed.</summary>
public sealed class LevelUnlockTests : IDisposable
{
    readonly SavedGame saved = new();

    public void Dispose() => saved.Dispose();

    [Theory]
    // One level waits: the first that can. What waits behind it is closed again.
    [InlineData("Decode", "01, 02, 03", "p-w", "pw-")]
    [InlineData("Decode", "01, 02, 03", "w-w", "w-w")]
    [InlineData("Decode", "01, 02 free, 03 ad, 04", "p---", "p--w")]
    [InlineData("Decode", "01, 14, 03", "p--", "pww")]
    [InlineData("Decode", "01, 02", "pp", "pp")]
    [InlineData("FixGame", "01, 14, 03", "p--", "pw-")]
    [InlineData("Halloween", "a free, b", "p-", "pw")]
    [InlineData("Christmas", "a, b free, c", "p--", "p-w")]
    // The next closed one opens, and none closes.
    [InlineData("FindObj", "1, 2 ad, 3", "pw-", "pww")]
    [InlineData("FindObj", "1, 2, 3", "w-w", "w-w")]
    [InlineData("Different", "1, 2 ad, 3", "p--", "pw-")]
    [InlineData("Different", "1, 2 ad, 3", "pw-", "pw-")]
    // Open up to the first that is not passed, closed behind it even if passed.
    [InlineData("FindHide", "1, 2, 3", "pwp", "pwx")]
    [InlineData("FindHide", "1, 2, 3", "pxw", "ppw")]
    [InlineData("FindHide", "1, 2, 3", "---", "w--")]
    [InlineData("FindHide", "free: 1, 2", "--", "--")]
    public void The_next_level_opens(string mode, string table, string before, string after)
    {
        // The same rows serve the modes' tables, but a festival gets them only in its own case:
        // both festivals are read through festivalInfos, and the other one must stay empty.
        var rows = SavedGame.Levels(table);
        using var play = saved.Decode(table, "free: 99").FindHide(table).With("WebFixGameConfig_I", rows).With("WebFindObjConfig_I", rows).With("WebDifferentConfig_I", rows)
            .With("Festival_HalloweenConfig", mode is "Halloween" ? rows : "[]").With("Festival_ChristmasConfig", mode is "Christmas" ? rows : "[]").Start();
        play.In(() =>
        {
            Store.SetInt("HalloweenAllReadyFreeKey", 1);
            Store.SetInt("ChristmasAlreadyFreeKey", 1);
            PersistentDate.SaveDatetime("App_UpdateTime_Christmas", new(2022, 1, 1));
            var tables = ConfigurationManager.I;
            (IEnumerable<NormalLevelInfo> all, Action<bool> check) = mode switch
            {
                "Decode" => ((IEnumerable<NormalLevelInfo>)tables.levelInfos_decode.infos, (Action<bool>)tables.CheckUnlockNextLevel_Decode),
                "FixGame" => (tables.levelInfos_fixGame.infos, tables.CheckUnlockNextLevel_FixGame),
                "Halloween" => (tables.festivalInfos.infos, tables.CheckUnlockNextLevel_Halloween),
                "Christmas" => (tables.festivalInfos.infos, tables.CheckUnlockNextLevel_Christmas),
                "FindObj" => (tables.levelInfos_findObj.infos, tables.CheckUnlockNextLevel_FindObj),
                "Different" => (tables.levelInfos_different.infos, tables.CheckUnlockNextLevel_Different),
                _ => (tables.levelInfos_findHide.infos, tables.CheckUnlockNextLevel_FindHide),
            };
            // Only as many levels as there are signs are looked at; a table with fewer levels than
            // signs would throw at the index below.
            NormalLevelInfo[] levels = [.. all.Take(before.Length)];
            // Both flags are written for each sign, so whatever the start of the game has opened
            // is overwritten: - clears both, and x leaves a level passed but closed.
            foreach (var (index, sign) in before.Index()) (levels[index].unlockLevel, levels[index].passLevel) = (sign is 'w' or 'p', sign is 'p' or 'x');
            // The second round starts from the result of the first. A check that opened one more
            // level at each call would turn p-- into pw- and then go on, and fail here.
            for (var time = 0; time < 2; time++)
            {
                check(false);
                Assert.Equal(after, string.Concat(levels.Select(static level => level.unlockLevel ? level.passLevel ? 'p' : 'w' : level.passLevel ? 'x' : '-')));
            }
        });
    }

    [Fact]
    public void Chapters_open_by_the_stars_of_the_one_before_and_by_nothing_else()
    {
        using var play = saved.FindHide("1", "2", "3", "4").Start();
        play.In(() =>
        {
            var tables = ConfigurationManager.I;
            // Only chapter 2 gets stars here. That opens chapter 3, while chapter 4 stays shut
            // because chapter 3 has none; chapter 2 is expected open though nothing was earned in
            // chapter 1.
            tables.GetWebLevelInfo_FindHideForName("2_other")!.starCount = 3;
            tables.CheckFindHideChapterUnlock();
            Assert.Equal([true, true, true, false], tables.chapterInfos.Select(static chapter => chapter.unlock));
            // The saved text is compared too, since the flags in memory alone would not survive
            // the next start.
            Assert.Equal("""[{"unlock":true},{"unlock":true},{"unlock":true},{"unlock":false}]""", saved["ChapterInfo_FindHide"]);
        });
    }

    /// <summary>Modes: m museum, f find-hidden, c mystery cases.</summary>
    [Theory]
    [InlineData(true, 2, 0, "f")]
    [InlineData(true, 3, 0, "mf")]
    [InlineData(true, 5, 0, "mfc")]
    [InlineData(false, 5, 2, "mf")]
    [InlineData(false, 0, 5, "fc")]
    public void Modes_open_by_the_levels_passed_in_the_mode_of_the_start(bool fromDecode, int decode, int findHide, string open)
    {
        const string table = "01,02,03,04,05,06,07,08";
        using var play = saved.Decode(table, "99").FindHide(table, "free:99").Start();
        play.In(() =>
        {
            var tables = ConfigurationManager.I;
            // The museum follows the riddles passed in both kinds of start, the mystery cases
            // follow the mode of the start. With false, 5 and 2 the five riddles open m, but two
            // find-hidden levels are too few for c.
            ABTest_007.FromDecodeStart = fromDecode;
            Pass(tables.levelInfos_decode.infos, decode);
            Pass(tables.levelInfos_findHide.infos, findHide);
            Assert.True(UnlockModeUtils.CheckAllGameModeUnlockState(null, false, null));
            Assert.Equal(open, Open());
            // Nothing has changed since the call above, so the same check must now report that
            // nothing new was opened.
            Assert.False(UnlockModeUtils.CheckAllGameModeUnlockState(null, false, null));

            // A recheck closes what no longer counts.
            foreach (var level in tables.levelInfos_decode.infos) level.passLevel = false;
            // The flag has to be set before the check, for the passes were taken back behind its
            // back. Rows that never had m hold here anyway.
            GameCenterController.I.needRecheck = true;
            UnlockModeUtils.CheckAllGameModeUnlockState(null, false, null);
            Assert.DoesNotContain("m", Open());
        });

        static void Pass(IEnumerable<NormalLevelInfo> levels, int count)
        {
            foreach (var level in levels.Take(count)) level.passLevel = true;
        }

        // The var pattern only gives the value a name. The letters come in the fixed order m, f,
        // c, which the expected strings must keep.
        static string Open() => ConfigurationManager.I.props is var props ? (props.unlockMuseum ? "m" : "") + (props.unlockFindHide ? "f" : "") + (props.unlockMarlo ? "c" : "") : "";
    }
}
