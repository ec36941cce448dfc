/*
 * Checks that a player's progress survives damaged files and a program that ends between two
 * changes to them. Played makes a rich set of files, Start runs the game once on a set and returns
 * what it leaves, and Damages lists ways to spoil a text. The tests of interrupted work use
 * Mortal, which lets only a given number of changes through, and repeat their scene with 0, 1, 2
 * and more until a run has changes to spare. After each interruption a new game on the same files
 * shows what was kept.
 */
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Peekarium.Tests;

public sealed partial class SaveTests
{
    [Fact]
    public void Damage_to_one_file_loses_nothing_that_its_copy_holds()
    {
        var save = Played();
        // An undamaged start is the measure, not the set it was given, because a start may write
        // files itself.
        var whole = Start(save);
        var damaged = save.Keys.Where(static file => !file.EndsWith("NativeADOnlineParam")).SelectMany(file => Damages(save[file]!).Select(damage => (file, damage)));
        Parallel.ForEach(damaged, trial =>
        {
            // Every trial has its own copy of the set and its own game, so the trials can run in
            // parallel.
            var left = Start(new(save) { [trial.file] = trial.damage });
            // Files with "last" in their names are the copies and aren't compared. The settings
            // are compared by content, the others letter by letter.
            foreach (var (file, text) in whole.Where(static file => !file.Key.Contains("last")))
                Assert.True(file.StartsWith("settings") ? Holds(left[file]!, text!) : left[file] == text, $"{trial.file} as '{trial.damage}' changed {file} to '{left[file]}'");
        });

        // A setting may stand there by its wrong name, too.
        static bool Holds(string settings, string all)
        {
            var held = JsonNode.Parse(settings)!;
            // Looks one way only: each entry of the undamaged settings must be there with an equal
            // value, while further entries in the mended ones do no harm.
            return JsonNode.Parse(all)!.AsObject().All(section => section.Value!.AsObject().All(entry => JsonNode.DeepEquals(entry.Value, held[section.Key]![entry.Key])));
        }
    }

    [Theory]
    [InlineData("settings.json"), InlineData("files/KelboSaved/savedProps"), InlineData("files/KelboSaved/savedWebMuseumFloorInfos")]
    public void A_start_that_is_killed_while_it_mends_can_be_repeated(string file)
    {
        var save = Played();
        var whole = Start(save);
        // Keeps the first 100 characters, which leaves broken JSON in the main file. A shorter
        // text would throw here.
        save[file] = save[file]![..100];
        // Ends only when changes are left over. If mending takes three, a budget of 3 leaves 0 and
        // can't be told from an interruption, so the round with 4 is the last.
        for (var (changes, all) = (0, false); !all; changes++)
        {
            var mortal = new Mortal(changes);
            // The inner start is cut off after the allowed changes; the outer one gets what that
            // left, has no limit and must reach the same result as an undamaged start.
            var left = Start(Start(save, mortal));
            all = mortal.Changes > 0;
            Assert.Equal(whole[file], left[file]);
        }
    }

    [Fact]
    public void A_museum_task_is_never_done_without_its_reward()
    {
        for (var (changes, all) = (0, false); !all; changes++)
        {
            // The preparation must be saved in full, so the budget is unlimited at first and is
            // set just before the tap that is tested.
            var mortal = new Mortal(int.MaxValue);
            var game = Play.Taught(new() { Files = mortal });
            game.Until("UIMenuWindow").In(static () =>
            {
                Halls.Furnish(1);
                ConfigurationManager.I.GetSeat(1, 101)!.level = 3;
            });
            var before = game.Open(WindowID_MuseumTaskWindow).Wait(1.5).In(static () => PropsHelper.GetProp_MuseumCoin());
            mortal.Changes = changes;
            game.Tap("m_CompleteBtn").Until("UIMuseumTaskRewardWindow").Wait(1);
            all = mortal.Changes > 0;
            // The next run works on the bare memory files, past the spent budget, and so sees
            // exactly what was written in time.
            game = Play.Taught(new() { Files = mortal.Files });
            var (tasks, coins) = game.In(static () => (ConfigurationManager.I.museumTaskSaveInfo.currentIndex, PropsHelper.GetProp_MuseumCoin()));
            // The reward may be there without the task being counted as done, but never the other
            // way round.
            Assert.True(tasks == 0 || coins > before, $"After {changes} changes the reward was lost.");
            // Without this the test would also pass if the tap did nothing: a run with changes to
            // spare must have moved on to the next task.
            Assert.True(tasks == 1 || !all);
        }
    }

    [Theory]
    [InlineData("tip"), InlineData("tip of a picture to mend"), InlineData("rest of a level"), InlineData("next level")]
    public void No_magnifier_is_ever_paid_for_nothing(string thing)
    {
        for (var (changes, all) = (0, false); !all; changes++)
        {
            var mortal = new Mortal(int.MaxValue);
            var game = Play.Taught(new() { Files = mortal }, static () => SystemDefine.WriteTutorial(Lesson.Mending)).Until("UIMenuWindow").Collected();
            // Each case leads to the button that costs one magnifier and stops short of tapping
            // it, so that opening the level uses none of the budget.
            var button = thing switch
            {
                "tip" => Level(WindowID_SeventhMode, "60_snowman").Tap("ShowingItem_Decode").Wait(0.5).Get("Tips/getBtn"),
                "rest of a level" => Level(WindowID_SeventhMode, "60_snowman").Tap("TopContainer/nextButton").Wait(1).Get("UISkipLevelWindow/Container/glassUnlock"),
                "next level" => Won().Get("frame/unlockByProp"),
                _ => Level(WindowID_FixGameMode, game.In(static () => ConfigurationManager.I.fixGameConfig[0].assetName)).Get("tip/m_GlassBtn"),
            };
            var glasses = game.In(PropsHelper.GetProp_Glass);
            mortal.Changes = changes;
            game.Tap(button).Wait(1);
            // Mortal drops changes without an error, so the running game shows the thing and the
            // lower count even when nothing was saved. Only the new start below tells what was
            // kept.
            Assert.Equal((true, glasses - 1), game.In(() => (Has(), PropsHelper.GetProp_Glass())));
            all = mortal.Changes > 0;
            game = Play.Taught(new() { Files = mortal.Files });
            // Either the thing was saved or the magnifier is still there. Having both passes, for
            // the loss would not be the player's.
            Assert.True(game.In(() => Has() || PropsHelper.GetProp_Glass() == glasses), $"After {changes} changes the magnifier was lost.");

            Play Level(WindowID window, string name) => game.Open(window, new LevelContextData(0, 2, name, false, null, 0))
                .Until(() => UICenterMasterManager.I.GetGameWindowScript<SceneGameWindow>(window) is { IsInGame: true }).Wait(1);

            Play Won()
            {
                game.In(static () => SystemDefine.CurrentGameType = 1);
                // The success window is told that the next level is Third, so its button unlocks
                // the level that Has looks at.
                return game.Open(WindowID_GameSuccessB, new GameSuccessContextData(1, 1, new() { nextLevelID = game.In(static () => Third.levelID) }, "", null, null, 0, 0, ZQ_AREA_ID.Decode)).Wait(1);
            }
        }

        // Asks whichever game is running, because the tables are fetched anew at each call; that
        // is why callers wrap it in In. The pattern with var always matches and only gives the
        // tables a name.
        bool Has() => ConfigurationManager.I is var saves && thing switch
        {
            "tip" => saves.GetWebLevelInfo_DecodeForName("60_snowman")!.unlockTips.Count > 0,
            "rest of a level" => saves.GetWebLevelInfo_DecodeForName("60_snowman")!.passLevel,
            "next level" => saves.GetWebLevelInfo_DecodeForName(Third.assetName)!.unlockLevel,
            _ => saves.levelInfos_fixGame.infos.Exists(static level => level.unlockTips.Count > 0),
        };
    }

    static NormalLevelConfig Third => ConfigurationManager.I.decodeConfig[2].levels[0];

    /// <summary>Files of a program that ends after so many changes.</summary>
    sealed class Mortal(int changes) : IFiles
    {
        /// <summary>
        /// Start puts its own files here, so what gets through can be read from there after the
        /// run.
        /// </summary>
        public MemoryFiles Files = new();

        public int Changes { get; set; } = changes;

        /// <summary>
        /// With a budget of 1 the first change brings the counter to 0 and is made; the second
        /// brings it to -1 and is dropped, as are all after it. Write, Delete and Move share the
        /// counter, while Create isn't counted.
        /// </summary>
        public void Write(string path, byte[] data) { if (--Changes >= 0) Files.Write(path, data); }
        public void Delete(string path) { if (--Changes >= 0) Files.Delete(path); }
        public void Move(string from, string to) { if (--Changes >= 0) Files.Move(from, to); }
        public Stream Create(string path) => Files.Create(path);
        public byte[]? Read(string path) => Files.Read(path);
        public bool Exists(string path) => Files.Exists(path);
        public IReadOnlyList<string> List(string start) => Files.List(start);
        public void Flush() { }
    }

    [Fact]
    public void A_museum_opens_whatever_its_files_hold()
    {
        var save = Played();
        // The rows with empty texts come first and stay undamaged: they set the most that an
        // honest start may earn, with and without the copies. Every damaged row is measured
        // against it, so the order of the list matters.
        var earned = 0d;
        foreach (var (file, right, wrong) in ((string, string, string)[])
        [
            ("WebMuseum_Profit", "", ""),
            ("WebMuseum_Profit", "\"101\":", "\"1q1\":"), ("WebMuseum_Profit", "\"offlineDT\":\"2", "\"offlineDT\":\"z"), ("WebMuseum_Profit", "\"dt\":\"2", "\"dt\":\"z"),
            ("WebMuseumFloorInfos", "\"infos\"", "\"infxx\""), ("WebMuseumFloorInfos", "\"id\":1,", "\"id\":91,"), ("WebMuseumFloorInfos", "\"id\":102,", "\"id\":101,"),
        ])
            foreach (var copy in (bool[])[true, false])
            {
                var files = new MemoryFiles();
                foreach (var (name, text) in save)
                    if (copy || !name.Contains("last")) files.Write(name, Encoding.UTF8.GetBytes(name.EndsWith("saved" + file) && right is not "" ? text!.Replace(right, wrong) : text!));
                using var game = Play.Taught(new() { Files = files });
                var before = game.Until("UIMenuWindow").In(static () => PropsHelper.GetProp_MuseumCoin());
                game.In(static () => UIMenuWindow.I!.GotoTargetPanel(MenuPanel.Museum, true, false));
                game.Until("FloorItem_1").Wait(3);
                var gain = game.In(static () => PropsHelper.GetProp_MuseumCoin()) - before;
                if (right is "") earned = Math.Max(earned, gain.TempValue);
                // An amount has a value and a unit, so the values can be compared only because the
                // unit is 0.
                Assert.True(gain.Unit == 0 && gain.TempValue <= earned, $"{wrong} earned {gain}");
            }
    }

    /// <summary>The files of a player who has done a bit of everything, as the third start finds them.</summary>
    static Dictionary<string, string?> Played()
    {
        var files = new MemoryFiles();
        var game = Play.Taught(new() { Files = files });
        AccountTests.PlayMuch(game);
        game.In(static () =>
        {
            var saves = ConfigurationManager.I;
            saves.PutThing(saves.webMuseumThingsInfos.infos[0], saves.GetSeat(1, 101)!);
            saves.ChangeAudioInfo(true, false, true);
            UIMenuWindow.I!.GotoTargetPanel(MenuPanel.Museum, true, false);
        });
        game.Wait(30).Stage.End();
        return Start(Start(Texts(files)));
    }

    static Dictionary<string, string?> Start(Dictionary<string, string?> save, Mortal? mortal = null)
    {
        // A null text stands for a missing file. The given set isn't changed, for the game works
        // on files made from it.
        var files = new MemoryFiles();
        foreach (var (file, text) in save)
            if (text is not null) files.Write(file, Encoding.UTF8.GetBytes(text));
        // The mortal writes into the same memory files that are read at the end, so the result
        // holds just the changes it let through.
        mortal?.Files = files;
        using var game = new Play(new() { Files = mortal ?? (IFiles)files });
        game.In(() =>
        {
            KelboAgent.Connect(game.Host);
            ConfigurationManager.I.ReadConfig();
        });
        game.Frames(1);
        // The texts are taken before the game is disposed of, so what disposing may write isn't
        // among them.
        return Texts(files);
    }

    /// <summary>
    /// Files with ".bad" in their names are left out, so a mended set can equal one that was never
    /// damaged.
    /// </summary>
    static Dictionary<string, string?> Texts(MemoryFiles files) => files.List("").Where(static file => !file.Contains(".bad")).ToDictionary(static file => file, file => (string?)Encoding.UTF8.GetString(files.Read(file)!));

    /// <summary>
    /// The text must be JSON. For {"ab":1} it gives a missing file, an empty one, the first half
    /// {"ab and the misspelt {"#b":1}; then, for each list that isn't empty, the whole text with
    /// the first row of that list as null.
    /// </summary>
    static IEnumerable<string?> Damages(string text)
    {
        yield return null;
        yield return "";
        yield return text[..(text.Length / 2)];
        foreach (var name in Name().Matches(text).DistinctBy(static name => name.Value)) yield return $"{text[..name.Index]}#{text[(name.Index + 1)..]}";
        // The text is parsed anew for each list, so every result has one null row and the earlier
        // ones don't add up.
        for (var list = 0; Lists(JsonNode.Parse(text)!).Skip(list).FirstOrDefault() is { } rows; list++)
        {
            rows[0] = null;
            yield return rows.Root.ToJsonString();
        }
    }

    /// <summary>
    /// Goes into the first row of a list only and names inner lists before the outer one:
    /// [{"a":[1]}] gives [1], then the whole. Empty lists are left out, since they have no row to
    /// spoil.
    /// </summary>
    static IEnumerable<JsonArray> Lists(JsonNode? node) => node switch
    {
        JsonArray rows => [.. rows.Take(1).SelectMany(Lists), .. rows.Count > 0 ? [rows] : (JsonArray[])[]],
        JsonObject members => members.SelectMany(static member => Lists(member.Value)),
        _ => [],
    };

    /// <summary>
    /// Finds property names, but not those inside a JSON text that is itself a string, where a
    /// backslash stands before the quote.
    /// </summary>
    [GeneratedRegex("""(?<=[^\\]")\w+(?=":)""")]
    private static partial Regex Name();
}
