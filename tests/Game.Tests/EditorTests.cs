using System.Text;

namespace Peekarium.Tests;

/// <summary>The level editor, used as a developer uses it.</summary>
public sealed class EditorTests
{
    readonly MemoryFiles files = new();

    Play Open(string level) => Play.Tool("editor", level, new StageSetup { Files = files });

    static CenterManager_Trigger_pages Editor(Play game) => game.In(static () => (CenterManager_Trigger_pages)ClipEditor.I!);
    static string Folder(string level) => Path.Combine(AppContext.BaseDirectory, "levels", level.StartsWith("fix/", StringComparison.Ordinal) ? level : $"decode/{level}");
    static string Source(string level, string file) => File.ReadAllText(Path.Combine(Folder(level), file));

    static string Page(string level) => Source(level, "riddle.txt");
    string Mended(Play game, string level) => game.In(() => RiddleWriter.Mend(Page(level), Saved(game)));

    LevelFile Saved(Play game) => LevelFile.Parse(Encoding.UTF8.GetString(files.Read(game.In(() => Editor(game).GetPath(Editor(game).ConfigName)))!));

    /// <summary>Plays the edited scene, and gives the names of the goals that are still to be found.</summary>
    static IEnumerable<string> PlayToTheEnd(Play game, string level)
    {
        game.Tap("play").Wait(0.5).Solve(Source(level, "solve.txt")).Wait(3);
        return game.In(() => Editor(game).All<KWTrigger>(inactive: true).Where(static clip => clip.goalItem).Select(static clip => clip.Name).Except(Editor(game).Found).ToList());
    }

    [Fact]
    public void A_riddle_is_mended_saved_and_played_to_its_end()
    {
        using (var game = Open("01"))
        {
            var umbrella = game.Middle(game.Get("umbrella"));
            game.Drag(umbrella.X, umbrella.Y, umbrella.X + 76, umbrella.Y - 38).Tap("save");
            var clips = Saved(game).pages.Single().clipInfos;
            var moved = clips.Single(static clip => clip.clipName == "umbrella");
            Assert.Equal((-360, -490.4f), (moved.dx, moved.dy), static (a, b) => Vector2.Distance(new(a.Item1, a.Item2), new(b.Item1, b.Item2)) < 2);

            Assert.StartsWith("umbrella ", Assert.Single(Mended(game, "01").Split('\n').Except(Page("01").Split('\n'))));
        }
        using var again = Open("01");
        Assert.InRange(again.In(() => again.Get("umbrella").X), -362, -358);
        Assert.Empty(PlayToTheEnd(again, "01"));
        again.Tap("stop").Wait(0.1);
        Assert.True(again.Shown("umbrella"));
    }

    [Fact]
    public void A_scene_keeps_its_pictures_when_it_is_to_become_another_kind_of_level()
    {
        using var game = Open("01");
        game.Tap("riddle").Tap("umbrella").Frames(1);
        Assert.NotNull(game.In(() => Editor(game).Chosen!.Sprite));
    }

    // Rooms, wide scenes, masks, a script of the level's own, and a picture to mend.
    [Theory, InlineData("24"), InlineData("36"), InlineData("57"), InlineData("60"), InlineData("fix/03")]
    public void The_editor_plays_what_the_game_plays(string level)
    {
        using var game = Open(level);
        Assert.Empty(PlayToTheEnd(game, level));
    }

    [Fact]
    public void A_riddle_works_as_before_under_new_numbers()
    {
        using var game = Open("24");
        game.Tap("RestartAllocateID");
        Assert.Equal(Enumerable.Range(1, 50), Ids(game));
        Assert.Empty(PlayToTheEnd(game, "24"));
    }

    public static TheoryData<string> Levels => new(new[] { "decode", "fix" }.SelectMany(static kind =>
        Directory.GetDirectories(Path.Combine(AppContext.BaseDirectory, "levels", kind)).Select(folder => (kind == "fix" ? "fix/" : "") + Path.GetFileName(folder)).Order()));

    [Theory, MemberData(nameof(Levels))]
    public void A_level_that_is_only_saved_leaves_its_sources_as_they_are(string level)
    {
        using var game = Open(level);
        game.In(() => Editor(game).LocalSave());
        Assert.Equal(Page(level), Mended(game, level));

        // Whatever is changed, the page finds words for it that say the same in the same order. A goal's copy is none.
        game.In(() =>
        {
            var clip = Editor(game).EditClips.Where(static clip => clip.info.enable).MaxBy(static clip => clip.info.triggerInfo!.goalItem)!;
            Editor(game).Duplicate(clip);
            Editor(game).Order(clip, int.MaxValue);
            Editor(game).LocalSave();
        });
        var other = Saved(game);
        foreach (var clip in other.pages.SelectMany(static page => page.clipInfos))
        {
            clip.width++;
            clip.triggerInfo!.clauses.FirstOrDefault()?.events.FirstOrDefault()?.results.Add(new() { resultType = ResultType.MobileVibration, vibCount = 3 });
        }
        var page = game.In(() => RiddleWriter.Mend(Page(level), other));
        Assert.Equal(page, game.In(() => RiddleWriter.Mend(page, other, other)));
        Assert.Equal(Beside(other), Beside(Riddle.Read(page).Level()));

        static IEnumerable<(int, bool)> Beside(LevelFile level) => level.pages.SelectMany(static page => page.clipInfos.OrderBy(static clip => (clip.layer, clip.parentID))).Select(static clip => (clip.triggerInfo!.id, clip.triggerInfo.goalItem));
    }

    [Fact]
    public void What_a_clip_does_is_typed_and_grows()
    {
        using var game = Open("01");
        game.Tap("pot").Frames(1);
        foreach (var part in (string[])["triggerInfo", "clauses", "0  ", "events", "0  "])
            game.Tap(game.In(() => game.Get("fields").All<Node>(inactive: false).Last(node => node.Name.TrimStart().StartsWith($"+ {part}", StringComparison.Ordinal)))).Frames(1);
        Type("clickSound", "meow");
        Type("triggerType", "1");
        Type("waitTime", "0.25");
        var happening = game.In(() => Editor(game).FindItemByID(32)!.info.triggerInfo!.clauses[0].events[0]);
        Assert.Equal((ActionType.WaitTime, 0.25f, 1), (happening.actionType, happening.waitTime, happening.results.Count));

        // From above: clauses, events, conditions, additionActions, results, and the lists of the new result.
        Press("new", 4);
        Type("resultType", "1");
        Press("new", 5);
        Type("showItems[0", "13");
        Press("remove", 2);
        game.Tap("save");
        Assert.Equal([13], Assert.Single(Saved(game).pages[0].clipInfos.Single(static clip => clip.clipName == "pot").triggerInfo!.clauses[0].events[0].results).showItemsID);

        void Press(string button, int row) => game.Tap(game.In(() => game.Get("fields").All<Node>(inactive: false).Where(node => node.Name == button).ToArray()[row])).Frames(1);

        void Type(string key, string value)
        {
            game.Tap(game.In(() => game.Get("fields").All<TextField>(inactive: false).Single(field => field.Name.EndsWith($".{key}", StringComparison.Ordinal)))).Press(Key.SelectAll);
            game.Stage.Pointers.Type(value);
            game.Frames(2).Press(Key.Enter).Frames(1);
        }
    }

    static string Clip(int id, int parent, string result = "") =>
        $$"""{"enable":true,"rayTar":true,"piovt_x":0.5,"piovt_y":0.5,"layer":1,"width":90,"height":90,"dx":0,"dy":0,"startColor":"#FFFFFFFF","parentID":{{parent}},"clipAnimations":[],"triggerInfo":{"id":{{id}},"goalItem":false,"loop":false,"clauses":[{"failBreak":false,"triggerType":0,"results":[{{result}}]}] } }""";

    Play Open(params string[] clips)
    {
        files.Write("Modules/Hidden/DecodeLvRes/Res/decodelevel_mine/config.json", Encoding.UTF8.GetBytes($$"""{"mainName":"bg","mainWidth":1080,"mainHeight":1400,"clipInfos":[{{string.Join(',', clips)}}]}"""));
        return Open("mine");
    }

    static int[] Ids(Play game) => game.In(() => Editor(game).EditClips.Select(static clip => clip.id).ToArray());

    [Fact]
    public void Numbers_are_given_and_whoever_names_a_trigger_follows()
    {
        using var game = Open(Clip(0, 0), Clip(5, 0), Clip(0, 5), Clip(3, 0, """{"resultType":8,"raycastItem":5,"enable":true}"""));
        var editor = Editor(game);
        int Named() => Saved(game).pages[0].clipInfos[3].triggerInfo!.clauses[0].events[0].results[0].raycastItemID;

        game.In(editor.AllocateID);
        Assert.Equal([6, 5, 7, 3], Ids(game));
        game.In(editor.ClearID);
        Assert.Equal([0, 0, 0, 0], Ids(game));
        game.In(editor.AllocateID);
        game.In(editor.RestarAllocateID);
        Assert.Equal([1, 2, 3, 4], Ids(game));
        game.In(editor.LocalSave);
        Assert.Equal("bg", Saved(game).pages[0].mainName);
        Assert.Equal((2, 2), (Named(), Saved(game).pages[0].clipInfos[2].parentID));

        var said = new List<string>();
        game.In(() => editor.FindItemByID(4)!.info.triggerInfo!.id = 1);
        game.Stage.Logged += (_, text, _) => said.Add(text);
        game.In(editor.CheckTriggerID);
        Assert.Equal(["Triggers.Count:4", "Name:,id:1", "检测结束"], said);
    }

    [Fact]
    public void A_scene_scrolls_as_typed_and_its_page_hears_of_it()
    {
        using var game = Open("13");
        var editor = Editor(game);
        game.In(() => editor.scrollInfo!.moveSpeed = 0.5f);
        game.In(() => editor.PutOn(editor.FindItemByID(81)!, 82));
        game.Tap("save");
        var changed = Mended(game, "13").Split('\n').Except(Page("13").Split('\n')).ToArray();
        Assert.Contains(changed, static line => line.StartsWith("scroll: ", StringComparison.Ordinal) && line.EndsWith(", speed 0.5", StringComparison.Ordinal));
        Assert.Contains(changed, line => line.Contains($" 81: ") && line.Contains($", on {Riddle.Read(Page("13")).Numbered(82).Name}"));

        // What does not scroll is a mere list of pages: nothing else could be read again.
        game.Tap("the scene scrolls").Tap("save");
        Assert.Null(Saved(game).scrollInfo);
        Assert.Equal(Riddle.Read(Page("13")).Things.Count, Saved(game).pages.Single().clipInfos.Count);
    }

    [Fact]
    public void A_copied_clip_and_a_removed_one_reach_the_sources()
    {
        using var game = Open("01");
        game.Tap("umbrella").Frames(1).Tap("copy").Tap("suitcase").Frames(1).Tap("remove clip").Tap("save");
        var mended = Mended(game, "01");
        Assert.Equal(mended, game.In(() => RiddleWriter.Mend(mended, Saved(game))));
        static HashSet<string> Names(string page) => [.. Riddle.Read(page).Things.Select(static thing => thing.Name)];
        Assert.Equal(["umbrella-2"], Names(mended).Except(Names(Page("01"))));
        Assert.Equal(["suitcase"], Names(Page("01")).Except(Names(mended)));
        Assert.Equal(Ids(game).Order(), Riddle.Read(mended).Things.Select(static thing => thing.Number).Order());

        game.Tap("wool").Frames(1).Tap("remove clip").Tap("save");
        Assert.Contains("cat 13 (wool 7)", Assert.Throws<FormatException>(() => Mended(game, "01")).Message);
    }

    [Fact]
    public void The_sources_build_whatever_becomes_of_goals_and_of_what_lies_on_another()
    {
        using var game = Open("01");
        var editor = Editor(game);
        // A cloth from below on a pot from above, a second sunflower, and no cushion any more.
        var (low, high) = game.In(() => (editor.EditClips.First(static clip => clip.info.layer == 0), editor.EditClips.Last(static clip => clip.info.layer > 0 && clip.Parent is not EditClip)));
        game.In(() =>
        {
            editor.PutOn(low, high.id);
            low.info.width += 0.001f;
            editor.Duplicate(editor.EditClips.First(static clip => clip.info.clipName == "f-5"));
            editor.Remove(editor.EditClips.First(static clip => clip.info.clipName == "f-1"));
            editor.LocalSave();
        });
        var mended = Mended(game, "01");
        Assert.Equal(mended, game.In(() => RiddleWriter.Mend(mended, Saved(game))));
        var (riddle, moved) = (Riddle.Read(mended), Riddle.Read(mended).Numbered(low.id));
        Assert.Equal(["f-2", "f-5"], riddle.Goals);
        Assert.Equal((high.info.layer, high.id), (moved.Clip.layer, moved.Clip.parentID));
        Assert.Equal(low.info.width, moved.Clip.width, 0.0005f);
        Assert.Equal(2, Saved(game).pages[0].clipInfos.Count(static clip => clip.triggerInfo!.goalItem));
    }

    [Fact]
    public void What_cannot_be_read_or_named_changes_nothing()
    {
        using var game = Open(Clip(1, 0), Clip(2, 0));
        var editor = Editor(game);
        files.Write(editor.GetPath("mine"), "{\"mainWidth\":1080,"u8.ToArray());
        game.In(editor.LocalLoad);
        Assert.Equal([1, 2], Ids(game));
        foreach (var name in (string[])["", "nobody", "../mine", "a/b"])
        {
            editor.ConfigName = name;
            game.In(editor.LocalLoad);
            Assert.Equal([1, 2], Ids(game));
            if (name != "nobody") game.In(editor.LocalSave);
        }
        Assert.Equal([editor.GetPath("mine")], files.List("Modules"));
    }

    static string Copy(string level, DirectoryInfo content)
    {
        var folder = content.CreateSubdirectory($"levels/decode/{level}").FullName;
        File.WriteAllText(Path.Combine(folder, "riddle.txt"), Page(level));
        return folder;
    }

    [Fact]
    public void What_was_written_into_the_sources_meanwhile_stays()
    {
        var content = Directory.CreateTempSubdirectory();
        try
        {
            var page = Path.Combine(Copy("01", content), "riddle.txt");
            using var game = Play.Tool("editor", "01", new StageSetup { Files = files }, Path.Combine(content.FullName, "levels"));
            Assert.True(MoveAndSave());
            Assert.True(MoveAndSave());
            File.WriteAllText(page, File.ReadAllText(page).Replace("sound purr", "sound star"));
            Assert.False(MoveAndSave());

            Move();
            game.Tap("clear").Frames(1);
            Assert.NotEmpty(Ids(game));
            game.Tap("lose it").Frames(1);
            Assert.Empty(Ids(game));

            bool MoveAndSave()
            {
                var before = File.ReadAllText(page);
                Move();
                game.Tap("save");
                return File.ReadAllText(page).Split('\n').Except(before.Split('\n')).Count() == 1;
            }

            void Move()
            {
                var at = game.Middle(game.Get("wool"));
                game.Drag(at.X, at.Y, at.X - 40, at.Y - 20);
            }
        }
        finally { content.Delete(recursive: true); }
    }

    [Fact]
    public void The_page_takes_all_that_it_has_words_for_and_the_rest_is_said()
    {
        var content = Directory.CreateTempSubdirectory();
        try
        {
            var page = Path.Combine(Copy("01", content), "riddle.txt");
            using var game = Play.Tool("editor", "01", new StageSetup { Files = files }, Path.Combine(content.FullName, "levels"));
            var said = "";
            game.Stage.Logged += (_, text, _) => said = text;
            void Change(string name, Action<LevelClip> change) => game.In(() =>
            {
                var clip = Editor(game).FindItemByID(Riddle.Read(Page("01")).Find(name)!.Number)!;
                change(clip.info);
                clip.Show();
            });

            Riddle Saved()
            {
                game.Tap("save");
                return Riddle.Read(File.ReadAllText(page));
            }

            // A picture goes by the name that it has in the editor, whatever the page calls it since.
            Change("umbrella", static clip => clip.clipName = "hat");
            Assert.Equal("props/hat", Saved().Find("umbrella")!.Drawing);
            Change("hat", static clip => clip.clipName = "clock");
            var riddle = Saved();
            Assert.Equal(("props/hat", "props/clock"), (riddle.Find("umbrella")!.Drawing, riddle.Find("hat")!.Drawing));

            game.Tap("the scene scrolls");
            Assert.Equal(new(1080, 1920), LevelFile.Parse($"{Saved().Level()}").scrollInfo?.size);
            Assert.StartsWith("The next build takes it", said);
            Assert.DoesNotContain("no words", said);

            Change("suitcase", static clip => clip.Mask = true);
            Change("globe", static clip => clip.objName = "earth");
            Change("lamp", static clip => clip.clipAnimations.Add(new DoRotate_Trigger { duration = 7 }));
            Change("lamp", static clip => clip.width = 222);
            Change("cat", static clip => clip.clipAnimations[0].autoKill ^= true);
            riddle = Saved();
            Assert.Equal((222, "earth"), (riddle.Find("lamp")!.Clip.width, riddle.Find("globe")!.Clip.objName));
            Assert.EndsWith("no words for: lamp (clipAnimations), suitcase (Mask), cat (autoKill).", said);
            // The author may not have come to what plays it.
            Change("lamp", static clip => Assert.Contains(clip.clipAnimations, static motion => motion is DoRotate_Trigger { duration: 7 }));

            // What can't be told at all leaves the page as it is.
            foreach (var (change, answer) in ((Action<LevelClip>, string)[])
            [
                (static clip => clip.triggerInfo!.clauses[0].events[0].conditions.Add(new() { conditionType = ConditionType.StateCheck }), "a condition of hat asks for nothing yet."),
                (static clip => clip.clipName = "nobody", "The page has no 'nobody'"),
            ])
            {
                Change("hat", change);
                game.Tap("save");
                Assert.Contains(answer, said);
            }
        }
        finally { content.Delete(recursive: true); }
    }

    [Fact]
    public void With_fewer_goals_fewer_may_stay_open_for_a_star()
    {
        var content = Directory.CreateTempSubdirectory();
        try
        {
            var folder = Copy("04", content);
            var rules = Path.Combine(content.CreateSubdirectory("tables").FullName, "PassLevelConfig.json");
            File.WriteAllText(rules, """{"levelID": "04", "oneValue": 3, "twoValue": 1, "threeValue": 0}, {"levelID": "05", "oneValue": 3, "twoValue": 1, "threeValue": 0}""");
            using var game = Open("04");
            game.Tap("save");
            var (level, shipped) = (Saved(game), Saved(game));
            var goals = level.pages.SelectMany(static page => page.clipInfos).Where(static clip => clip.triggerInfo!.goalItem).ToList();
            foreach (var goal in goals[3..]) goal.triggerInfo!.goalItem = false;
            game.In(() => LevelSources.Write(folder, level, shipped, out _));
            Assert.Equal("""{"levelID": "04", "oneValue": 2, "twoValue": 1, "threeValue": 0}, {"levelID": "05", "oneValue": 3, "twoValue": 1, "threeValue": 0}""", File.ReadAllText(rules));

            goals[0].triggerInfo!.goalItem = false;
            var page = File.ReadAllText(Path.Combine(folder, "riddle.txt"));
            Assert.Throws<FormatException>(() => game.In(() => LevelSources.Write(folder, level, shipped, out _)));
            Assert.Equal(page, File.ReadAllText(Path.Combine(folder, "riddle.txt")));
        }
        finally { content.Delete(recursive: true); }
    }
}
