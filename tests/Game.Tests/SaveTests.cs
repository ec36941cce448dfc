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
        var whole = Start(save);
        var damaged = save.Keys.Where(static file => !file.EndsWith("NativeADOnlineParam")).SelectMany(file => Damages(save[file]!).Select(damage => (file, damage)));
        Parallel.ForEach(damaged, trial =>
        {
            var left = Start(new(save) { [trial.file] = trial.damage });
            foreach (var (file, text) in whole.Where(static file => !file.Key.Contains("last")))
                Assert.True(file.StartsWith("settings") ? Holds(left[file]!, text!) : left[file] == text, $"{trial.file} as '{trial.damage}' changed {file} to '{left[file]}'");
        });

        // A setting may stand there by its wrong name, too.
        static bool Holds(string settings, string all)
        {
            var held = JsonNode.Parse(settings)!;
            return JsonNode.Parse(all)!.AsObject().All(section => section.Value!.AsObject().All(entry => JsonNode.DeepEquals(entry.Value, held[section.Key]![entry.Key])));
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

    static Dictionary<string, string?> Start(Dictionary<string, string?> save)
    {
        var files = new MemoryFiles();
        foreach (var (file, text) in save)
            if (text is not null) files.Write(file, Encoding.UTF8.GetBytes(text));
        using var game = new Play(new() { Files = files });
        game.In(() =>
        {
            KelboAgent.Connect(game.Host);
            ConfigurationManager.I.ReadConfig();
        });
        game.Frames(1);
        return Texts(files);
    }

    static Dictionary<string, string?> Texts(MemoryFiles files) => files.List("").Where(static file => !file.Contains(".bad")).ToDictionary(static file => file, file => (string?)Encoding.UTF8.GetString(files.Read(file)!));

    static IEnumerable<string?> Damages(string text)
    {
        yield return null;
        yield return "";
        yield return text[..(text.Length / 2)];
        foreach (var name in Name().Matches(text).DistinctBy(static name => name.Value)) yield return $"{text[..name.Index]}#{text[(name.Index + 1)..]}";
        for (var list = 0; Lists(JsonNode.Parse(text)!).Skip(list).FirstOrDefault() is { } rows; list++)
        {
            rows[0] = null;
            yield return rows.Root.ToJsonString();
        }
    }

    static IEnumerable<JsonArray> Lists(JsonNode? node) => node switch
    {
        JsonArray rows => [.. rows.Take(1).SelectMany(Lists), .. rows.Count > 0 ? [rows] : (JsonArray[])[]],
        JsonObject members => members.SelectMany(static member => Lists(member.Value)),
        _ => [],
    };

    [GeneratedRegex("""(?<=[^\\]")\w+(?=":)""")]
    private static partial Regex Name();
}
