using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Peekarium.Content;

/// <summary>The mystery cases: a picture, where the answers lie on it, and what is told; and the texts round them.</summary>
static class Cases
{
    const string Folder = "content/cases", English = "English";

    // A thing that hides more than this can't be an answer.
    const float LeastSeen = 0.3f;

    static readonly JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static IEnumerable<Job> Jobs(Sources sources)
    {
        Source[] code = [.. sources.Code("Cases", "CaseScene", "CasePainter", "ScenePainter"), .. sources.DrawingCode, sources["src/Game/MysteryCase/BuildConfig.cs"], sources["src/Game/MysteryCase/Lang.cs"]];
        foreach (var file in sources.In(Folder, "scene.json"))
            if (!BuildConfig.ResList.Any(id => file.Path == $"{Folder}/level_{id}/scene.json"))
                throw file.Wrong(1, "The game doesn't know this case: its number needs a row in src/Game/MysteryCase/BuildConfig.cs, where it shall stand among the others.");
        foreach (var id in BuildConfig.ResList)
        {
            var folder = $"{Folder}/level_{id}";
            var file = sources[$"{folder}/scene.json"];
            var scene = CaseScene.Read(file);
            string[] drawings = [$"bg/{scene.Background}", .. scene.Things.Select(static thing => thing.P).OfType<string>().Select(CasePainter.Drawing).Distinct()];
            yield return new($"case {id}", [.. code, .. drawings.Select(Find), .. sources.In(folder)], () =>
            {
                var painter = new CasePainter(scene, Find);
                using var picture = painter.Paint();
                return
                [
                    new(PathConstant.Picture(id), picture.Packed()),
                    new($"{PathConstant.GetGameLvPath(id)}/config.json", file.Read(() => Config(scene, painter))),
                    new($"{PathConstant.GetGameLvPath(id)}/dsc.json", Texts(folder, scene.Answers.Length, sources)),
                ];
            });
        }
        foreach (var (lang, language) in Lang.Codes)
        {
            var table = sources[$"{Folder}/texts/{language.Name}.tsv"];
            yield return new($"case texts {lang}", [.. code, sources["src/Game/MysteryCase/LangTextKey.cs"], table], () =>
            {
                var rows = Rows(table);
                var keys = typeof(LangTextKey).GetFields().Select(static field => field.Name).ToList();
                if (keys.Find(key => !rows.ContainsKey(key)) is { } missing) throw table.Wrong(rows.Count, $"The text of '{missing}' is missing.");
                if (rows.Keys.FirstOrDefault(key => !keys.Contains(key)) is { } unknown) throw table.Wrong(0, $"'{unknown}' is no text of the cases.");
                return [new(PathConstant.Texts(lang), JsonSerializer.SerializeToUtf8Bytes(rows, plain))];
            });
        }

        // The cases' own drawings go before the kit's.
        Source Find(string drawing)
        {
            var own = $"{Folder}/art/{(drawing.StartsWith("props/", StringComparison.Ordinal) ? drawing["props/".Length..] : drawing)}.svg";
            return sources[sources.Has(own) ? own : $"content/art/{drawing}.svg"];
        }
    }

    static byte[] Config(CaseScene scene, CasePainter painter)
    {
        static string Node(string answer) => $"n_{answer.Replace('.', '_')}";
        var parts = new JsonArray();
        foreach (var answer in scene.Answers.SelectMany(static question => question).Distinct())
        {
            var box = painter.Spot(answer, out var share);
            if (share < LeastSeen) throw new InvalidDataException($"Only {share:P0} of '{answer}' can be seen.");
            parts.Add(new JsonObject { ["name"] = answer, ["width"] = box.Width, ["height"] = box.Height, ["dx"] = box.Left, ["dy"] = box.Top, ["nodeName"] = Node(answer), ["target"] = true });
        }
        var answers = new JsonObject();
        foreach (var (i, question) in scene.Answers.Index()) answers[$"{i + 1}"] = new JsonArray([.. question.Select(answer => JsonValue.Create(Node(answer)))]);
        return Encoding.UTF8.GetBytes(new JsonObject
        {
            ["version"] = 2,
            ["width"] = CasePainter.Width,
            ["height"] = CasePainter.Height,
            ["scale"] = 1,
            ["part"] = parts,
            ["hideList"] = new JsonObject(),
            ["decrypt"] = answers,
        }.ToJsonString(plain));
    }

    static byte[] Texts(string folder, int questions, Sources sources)
    {
        (string Member, Func<Dictionary<string, string>, JsonNode> Of)[] members =
        [
            ("title", static rows => rows["title"]), ("storyDsc", static rows => rows["story"]), ("locationDsc", static rows => rows["place"]), ("timeDsc", static rows => rows["time"]),
            ("doubts", rows => List(rows, "question")), ("turly", rows => List(rows, "answer", $"\n{rows["truth"]}")), ("tips", rows => List(rows, "hint")),
        ];
        var english = Rows(sources[$"{folder}/{English}.tsv"]);
        var texts = new JsonObject();
        foreach (var (member, _) in members) texts[member] = new JsonObject();
        foreach (var (lang, language) in Lang.Codes)
        {
            // A language that has no table yet is told in English.
            var path = $"{folder}/{language.Name}.tsv";
            var rows = sources.Has(path) ? Rows(sources[path]) : english;
            if (english.Keys.FirstOrDefault(key => !rows.ContainsKey(key)) is { } missing) throw sources[path].Wrong(rows.Count, $"The text of '{missing}' is missing.");
            foreach (var (member, of) in members) texts[member]![lang] = of(rows);
        }
        return Encoding.UTF8.GetBytes(texts.ToJsonString(plain));

        // The whole truth follows the last answer.
        JsonArray List(Dictionary<string, string> rows, string name, string end = "") =>
            [.. Enumerable.Range(1, questions).Select(i => JsonValue.Create(rows[$"{name}{i}"] + (i == questions ? end : "")))];
    }

    static Dictionary<string, string> Rows(Source table)
    {
        var rows = new Dictionary<string, string>();
        foreach (var (i, line) in table.Lines.Index())
            if (line.Split('\t') is not [var key, { Length: > 0 } text] || !rows.TryAdd(key, text)) throw table.Wrong(i + 1, "A line is a key of its own, a tab and a text.");
        return rows;
    }
}
