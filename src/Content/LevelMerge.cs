using System.Text.Json.Nodes;

namespace Peekarium.Content;

/// <summary>Puts a scene and its triggers together as the level file that the game reads.</summary>
static class LevelMerge
{
    /// <summary>Checked, and in the very form that the game writes.</summary>
    public static string Config(LevelScene scene, Source script, IReadOnlySet<string> sounds) => script.Read(() =>
    {
        var level = LevelFile.Parse(Merge(scene, script));
        foreach (var (id, message) in new LevelRules(level, sounds).Broken())
            throw script.Wrong(Array.FindIndex(script.Lines, line => line.Contains($"{{\"id\": {id},")) + 1, message);
        var goals = level.pages.SelectMany(page => page.clipInfos).Where(clip => clip is { objName: null, triggerInfo.goalItem: true }).Select(clip => clip.clipName).ToHashSet();
        if (!goals.SetEquals(scene.TipsSort)) throw script.Wrong(0, "The order of the cards does not name each goal once.");
        return level.ToString();
    });

    static string Merge(LevelScene scene, Source script)
    {
        var triggers = script.Json.AsArray().ToLookup(trigger => (int)trigger!["id"]!, trigger => trigger!);
        if (scene.Clips.Find(clip => !triggers.Contains(clip.Id)) is { } idle)
            throw script.Wrong(0, $"'{idle.Clip}' has no trigger. One that does nothing is {{\"id\": {idle.Id}, \"goalItem\": false, \"loop\": false, \"clauses\": []}}.");
        // Layer by layer, each clip where its author put it.
        var clips = scene.Clips.OrderBy(clip => clip.Layer).ToLookup(clip => clip.Page, clip => (JsonNode)Clip(scene, clip, triggers[clip.Id].First().DeepClone()));
        JsonNode[] pages = [.. scene.Grounds().Select(page => new JsonObject
        {
            ["mainWidth"] = (double)page.Painted.Width,
            ["mainHeight"] = (double)page.Painted.Height,
            ["mainName"] = page.Background is null ? null : page.Name,
            ["clipInfos"] = new JsonArray([.. clips[page.Id]]),
        })];
        if (scene.Pages.Count == 0) return pages[0].ToJsonString();
        for (var i = 0; i < pages.Length; i++) pages[i]["pageInfo"] = Info(scene.Pages[i]);
        if (scene.Scroll is not { } scroll) return new JsonArray(pages).ToJsonString();
        return new JsonObject
        {
            ["scrollInfo"] = new JsonObject
            {
                ["active"] = scroll["active"]!.DeepClone(),
                ["moveSpeed"] = scroll["speed"]!.DeepClone(),
                ["size"] = scroll["size"]!.DeepClone(),
                ["currentPos"] = scroll["pos"]!.DeepClone(),
            },
            ["pages"] = new JsonArray(pages),
        }.ToJsonString();
    }

    static JsonObject Info(ScenePage page) => new()
    {
        ["id"] = page.Id,
        ["oriPos"] = Reals(page.Pos),
        ["oriScale"] = (double)page.Scale,
        ["oriAlpha"] = (double)page.Alpha,
        ["isActive"] = page.Active,
    };

    static JsonObject Clip(LevelScene scene, SceneClip clip, JsonNode trigger)
    {
        var json = new JsonObject { ["clipName"] = clip.Clip };
        if (scene.Mode is not null) json["objName"] = clip.Object ?? clip.Clip;
        foreach (var (key, value) in new JsonObject
        {
            ["enable"] = clip.Active,
            ["rayTar"] = clip.Tap,
            ["piovt_x"] = (double)clip.Pivot[0],
            ["piovt_y"] = (double)clip.Pivot[1],
            ["layer"] = clip.Layer,
            ["width"] = (double)clip.Width,
            ["height"] = (double)clip.Height,
            ["dx"] = (double)(clip.X + (clip.Pivot[0] - 0.5f) * clip.Width),
            ["dy"] = (double)(clip.Y + (clip.Pivot[1] - 0.5f) * clip.Height),
            ["startRotate"] = Reals([0, 0, clip.Rotate]),
            ["startScale"] = Reals([clip.Scale[0], clip.Scale[1], 1]),
            ["startColor"] = clip.Color,
            ["parentID"] = clip.Parent,
            ["clipAnimations"] = clip.ClipAnimations.DeepClone(),
            ["triggerInfo"] = trigger,
        }) json[key] = value?.DeepClone();
        return json;
    }

    static JsonArray Reals(IEnumerable<float> values) => [.. values.Select(value => (JsonNode)(double)value)];
}
