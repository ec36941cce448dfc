using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Peekarium.Content;

/// <summary>The game's tables. Each is read into its record here, so that a misspelled field or a row that breaks a rule fails the build.</summary>
static class Tables
{
    const string Folder = "content/tables", Riddles = "WebDecodeConfig_V_Inland_U18";

    static readonly JsonSerializerOptions strict = new()
    {
        IncludeFields = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    static readonly Dictionary<string, Type> records = new()
    {
        [Riddles] = typeof(List<DecodeChapterConfig>),
        ["WebFindHideConfig_III"] = typeof(List<ChapterConfig>),
        ["WebFindObjConfig_I"] = typeof(List<NormalLevelConfig>),
        ["WebDifferentConfig_I"] = typeof(List<NormalLevelConfig>),
        ["WebFixGameConfig_I"] = typeof(List<NormalLevelConfig>),
        ["Festival_HalloweenConfig"] = typeof(List<NormalLevelConfig>),
        ["Festival_ChristmasConfig"] = typeof(List<NormalLevelConfig>),
        ["FestivalChapterConfig_021"] = typeof(List<FestivalChapterConfig>),
        ["PassLevelConfig"] = typeof(PassLevelConfig),
        ["LevelBonusConfig"] = typeof(List<LevelBonusCfg>),
        ["SpriteRefreshConfig_infinite"] = typeof(List<SpriteRefreshConfig_infinite>),
        ["DialConfig"] = typeof(List<DialClipConfig>),
        ["RandomLibSet"] = typeof(List<RandomLibSet>),
        ["LevelSet"] = typeof(List<LevelSet>),
        ["SubLevelSet"] = typeof(List<SublevelSet>),
        ["RankAIRule1"] = typeof(List<RankAIRuleGroup>),
        ["RankAIRule2"] = typeof(List<RankAIRuleGroup>),
        ["PVPRewards"] = typeof(List<RankGiftCfg>),
        ["PriceConfig"] = typeof(List<LocalPriceConfig>),
        ["PropDataConfig"] = typeof(List<PropConfig>),
        ["BadgeDataConfig_B"] = typeof(List<MedalConfig>),
        ["BadgeDataConfig_C"] = typeof(List<MedalConfig>),
        ["BadgeDataConfig_D"] = typeof(List<MedalConfig>),

        ["WebMuseumConfig"] = typeof(List<WebMuseumConfig>),
        ["WebMuseumThingsConfig"] = typeof(List<WebMuseumThingsConfig>),
        ["WebMuseumTableUnlockConfig"] = typeof(List<WebMuseumTableUnlockConfig>),
        ["WebMuseumBasicOutputConfig"] = typeof(List<WebMuseumBasicOutputConfig>),
        ["WebMuseumThingsGroupConfig"] = typeof(List<WebMuseumThingsGroupConfig>),
        ["MuseumAvatarConfig"] = typeof(List<AvatarConfig>),
        ["MuseumAvatarSkillTypeConfig"] = typeof(List<AvatarSkillTypeConfig>),
        ["MuseumAvatarDataConfig"] = typeof(List<AvatarDataConfigs>),
        ["MuseumAvatarDataConfig_2"] = typeof(List<Avatar2Config>),
        ["MuseumAvatarSkillDataConfig"] = typeof(List<AvatarSkillDataConfig>),
        ["MuseumAvatarSkillDataConfig_2"] = typeof(List<AvatarSkillDataConfig>),
        ["MuseumAvatarPoolDataConfig"] = typeof(List<AvatarPool>),
        ["MuseumAvatarPoolLimitDataConfig"] = typeof(List<AvatarPoolLimit>),
        ["MuseumVisitorDataConfig"] = typeof(List<VisitorConfig>),
        ["MuseumPetDataConfig"] = typeof(List<MuseumPetDataConfig>),
        ["MuseumPetPoolDataConfig"] = typeof(List<MuseumPetPoolDataConfig>),
        ["MuseumEventConfig"] = typeof(List<MuseumEventConfig>),
        ["MuseumEventPoolConfig"] = typeof(List<MuseumEventPoolConfig>),
        ["MuseumAppearanceConfig"] = typeof(List<MuseumAppearanceConfig>),
        ["MuseumTaskDataConfig"] = typeof(List<MuseumTaskConfig>),
        ["MuseumTaskDataConfig_02"] = typeof(List<MuseumTaskConfig>),
        ["MuseumPetMoodConfig"] = typeof(List<MuseumPetMoodConfig>),
        ["MuseumPetDialogConfig"] = typeof(List<MuseumPetDialogConfig>),
        ["Pet2_PetConfig"] = typeof(List<Pet2_PetConfig>),
        ["Pet2_FoodConfig"] = typeof(List<Pet2_FoodConfig>),
        ["Pet2_GashaponConfig"] = typeof(List<Pet2_GashaponConfig>),
        ["HallDetails"] = typeof(List<HallDetail>),
    };

    public static IEnumerable<Job> Jobs(Sources sources)
    {
        Source[] code = [.. sources.Code("Tables"), .. sources.In("src/Game/Progress", "*Config*.cs"), .. sources.In("src/Game/Museum", "*Config*.cs"), sources["src/Game/Museum/Halls/HallLife.cs"]];
        Source[] tables = [.. sources.In(Folder)];
        foreach (var table in tables)
        {
            yield return new($"table {table.Name}", [.. code, table], () =>
            {
                if (table.Path.EndsWith(".json", StringComparison.Ordinal)) Read(table, records.GetValueOrDefault(table.Name, typeof(JsonNode)));
                return [new($"{Place(table)}/{Path.GetFileName(table.Path)}", table.Name == Riddles ? Numbered(table) : table.Bytes)];
            });
        }
        Source[] named = [sources["content/texts/English.tsv"], sources["src/Game/Bridge/ABTestCells.cs"], sources["content/names.tsv"], .. sources.In("content/levels", "s*.json"), .. sources.In("content/levels", "riddle.txt")];
        yield return new("rules of the tables", [.. code, .. tables, .. named], () =>
        {
            new Rules(sources).Check();
            return [];
        });
    }

    static string Place(Source table) => table.Path.Split('/')[^2] switch { "museum" => "Json", "tables" => "Configs", var own => own };

    // A riddle's number is its place in the list, so that rows can be put in anywhere.
    static byte[] Numbered(Source table)
    {
        var chapters = table.Json.AsArray();
        foreach (var (i, level) in chapters.SelectMany(static chapter => chapter!["levels"]!.AsArray()).Index()) level!["levelID"] = i + 1;
        return Encoding.UTF8.GetBytes(chapters.ToJsonString());
    }

    static object Read(Source table, Type record) => table.Read(() => JsonSerializer.Deserialize(table.Text, record, strict) ?? throw table.Wrong(0, "It is empty."));

    sealed class Rules(Sources sources)
    {
        readonly HashSet<string> jigsaws = [.. sources.In("content/levels/puzzle", "scene.json").Select(static file => ((string)file.Json["name"]!).Split('_')[0])];
        readonly HashSet<string> texts = [.. sources["content/texts/English.tsv"].Lines.Select(static line => line.Split('\t')[0])];

        public void Check()
        {
            var decode = Levels<DecodeChapterConfig>(Riddles, chapter => chapter.levels);
            if (decode.Count < 2) throw File(Riddles).Wrong(0, "The riddles need two chapters.");
            var hidden = Levels<ChapterConfig>("WebFindHideConfig_III", chapter => chapter.levels, numbered: true);
            for (var i = 0; i < hidden.Count; i++)
                if (hidden[i].chapterID != i + 1) throw Wrong("WebFindHideConfig_III", $"\"chapterID\": {hidden[i].chapterID}", "Chapters are numbered from 1 without gaps.");
            var objects = Levels("WebFindObjConfig_I", numbered: true);
            var differences = Levels("WebDifferentConfig_I", numbered: true);
            var repairs = Levels("WebFixGameConfig_I");
            var festivals = Levels("Festival_HalloweenConfig").Concat(Levels("Festival_ChristmasConfig"));

            var stars = (PassLevelConfig)Read(File("PassLevelConfig"), typeof(PassLevelConfig));
            Designed("decode", Riddles, decode.SelectMany(chapter => chapter.levels), stars.decode);
            Designed("decode", "PassLevelConfig", festivals, stars.decode);
            Designed("fix", "WebFixGameConfig_I", repairs, null);
            Designed("hidden", "WebFindHideConfig_III", hidden.SelectMany(chapter => chapter.levels), stars.findHide);
            Designed("objects", "WebFindObjConfig_I", objects, stars.findObj);
            Designed("different", "WebDifferentConfig_I", differences, stars.different);
            Props();
            Duels();
            Answers();
            if (File("Names_Inland", ".txt").Text.Split('\n').Any(string.IsNullOrWhiteSpace)) throw File("Names_Inland", ".txt").Wrong(0, "An empty line would become a name.");
        }

        List<NormalLevelConfig> Levels(string table, bool numbered = false) => Levels<NormalLevelConfig>(table, level => [level], numbered);

        // A level is known by the head of its name.
        List<T> Levels<T>(string table, Func<T, List<NormalLevelConfig>> levels, bool numbered = false)
        {
            var rows = (List<T>)Read(File(table), typeof(List<T>));
            var heads = new HashSet<string>();
            foreach (var level in rows.SelectMany(levels))
            {
                var head = level.assetName.Split('_')[0];
                if (!heads.Add(head)) throw Wrong(table, level.assetName, $"A second level is called '{head}'.");
                if (numbered && !int.TryParse(head, CultureInfo.InvariantCulture, out _)) throw Wrong(table, level.assetName, "Its name must begin with a number.");
                if (head == level.assetName && head == $"{level.levelID}") throw Wrong(table, level.assetName, "A bare number is taken for the number of another level.");
                Text(table, level.levelName);
            }
            return rows;
        }

        // Every level has its scene, and the goals for one, two and three stars differ.
        void Designed(string folder, string table, IEnumerable<NormalLevelConfig> levels, List<ModePassLevels>? rules)
        {
            var goals = Goals(folder);
            foreach (var level in levels)
            {
                if (folder == "decode" && level.IsJigsaw)
                {
                    if (!jigsaws.Contains(level.assetName.ToLowerInvariant())) throw Wrong(table, level.assetName, $"There is no jigsaw '{level.assetName}' in content/levels/puzzle.");
                    continue;
                }
                if (!goals.TryGetValue(level.assetName, out var all)) throw Wrong(table, level.assetName, $"There is no level '{level.assetName}' in content/levels/{folder}.");
                if (rules is null) continue;
                var head = level.assetName.Split('_')[0];
                if (rules.SelectMany(chapter => chapter.levels).FirstOrDefault(row => row.levelID == head) is not { } stars) throw File("PassLevelConfig").Wrong(0, $"Level '{head}' of {table} has no row.");
                if (stars.threeValue != 0 || stars.twoValue <= 0 || stars.oneValue <= stars.twoValue || stars.oneValue >= all)
                    throw Wrong("PassLevelConfig", $"\"levelID\": \"{head}\"", $"Of {all} goals, 0 may be left for three stars, more for two, and more again for one.");
            }
        }

        // How many each level has.
        Dictionary<string, int> Goals(string folder)
        {
            var goals = new Dictionary<string, int>();
            foreach (var file in sources.In($"content/levels/{folder}", folder is "decode" or "fix" ? "riddle.txt" : "scene.json"))
            {
                var riddle = file.Name == "riddle" ? file.Riddle : null;
                var name = riddle?.Name ?? (string)file.Json["name"]!;
                var count = riddle?.Things.Count(static thing => thing.Trigger.goalItem)
                    ?? file.Json["changes"]?.AsArray().Count ?? file.Json["things"]!.AsArray().Count(thing => (bool?)thing!["goal"] == true);
                if (!goals.TryAdd(name, count)) throw file.Wrong(file.LineOf(name), $"Another level is called '{name}', too.");
            }
            return goals;
        }

        void Props()
        {
            var pictures = PictureName.Read(sources["content/names.tsv"], sources).Select(row => row.Name).ToHashSet();
            foreach (var prop in (List<PropConfig>)Read(File("PropDataConfig"), typeof(List<PropConfig>)))
            {
                Text("PropDataConfig", prop.nameTextId);
                Picture("PropDataConfig", $"Sprites/Atlas/PropIconAtlas/{prop.propIcon}");
                Picture("PropDataConfig", $"Sprites/Atlas/PropDisplayAtlas/{prop.propBareIcon}");
            }
            foreach (var gift in ((List<RankGiftCfg>)Read(File("PVPRewards"), typeof(List<RankGiftCfg>))).SelectMany(tier => tier.gifts))
            {
                Text("PVPRewards", gift.nameKey);
                Picture("PVPRewards", $"Sprites/Atlas/RankGiftAtlas/{gift.iconName}");
            }

            void Picture(string table, string name)
            {
                if (!pictures.Contains(name)) throw Wrong(table, name[(name.LastIndexOf('/') + 1)..], $"'{name}' has no row in content/names.tsv.");
            }
        }

        void Duels()
        {
            var pictures = ((List<SublevelSet>)Read(File("SubLevelSet"), typeof(List<SublevelSet>))).ToDictionary(picture => picture.SublevelId);
            var differences = Goals("duel");
            foreach (var picture in pictures.Values)
            {
                if (differences.GetValueOrDefault(picture.SublevelName) < picture.TargetNum) throw Wrong("SubLevelSet", picture.SublevelName, "There is no such picture with so many differences in content/levels/duel.");
                if (picture.Group.Sum(step => step.Group) != picture.TargetNum) throw Wrong("SubLevelSet", picture.SublevelName, "The groups don't add up to its differences.");
            }
            var libraries = ((List<RandomLibSet>)Read(File("RandomLibSet"), typeof(List<RandomLibSet>))).ToDictionary(library => library.randomLibID);
            foreach (var library in libraries.Values)
                if (!library.sublevelGroup.TrueForAll(pictures.ContainsKey)) throw Wrong("RandomLibSet", $"\"randomLibID\": {library.randomLibID}", "It names an unknown picture.");
            foreach (var level in (List<LevelSet>)Read(File("LevelSet"), typeof(List<LevelSet>)))
                if (level.turnNum is < 1 or > 3 || level.randomLibID.Count != level.turnNum || !level.randomLibID.TrueForAll(round => round.TrueForAll(libraries.ContainsKey)))
                    throw Wrong("LevelSet", $"\"levelID\": {level.levelID}", "It needs 1 to 3 rounds, each with its known libraries.");
        }

        void Answers()
        {
            foreach (var (cell, answers) in (Dictionary<string, Dictionary<string, JsonElement>>)Read(File("ABAnswers"), typeof(Dictionary<string, Dictionary<string, JsonElement>>)))
                foreach (var question in answers.Keys)
                    if (typeof(ABTestManager).Assembly.GetType($"Peekarium.{cell}")?.GetMethods().Any(method => method.Name == question) is not true) throw Wrong("ABAnswers", question, $"Nobody asks '{cell}' for '{question}'.");
        }

        void Text(string table, string key)
        {
            if (!texts.Contains(key)) throw Wrong(table, key, $"content/texts/English.tsv has no text '{key}'.");
        }

        Source File(string table, string kind = ".json") => sources[$"{Folder}/{table}{kind}"];

        // The line that holds the words.
        SourceException Wrong(string table, string words, string message) => File(table).Wrong(File(table).LineOf(words), message);
    }
}
