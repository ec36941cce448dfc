using System.Text.Json;

namespace Peekarium;

/// <summary>What is told of a case in the player's language: for each question its answer and its hint.</summary>
public sealed record GameBean(string title, string storyDsc, string locationDsc, string timeDsc, string[] doubts, string[] turly, string[] tips)
{
    public int count => doubts.Length;
}

/// <summary>The texts of a case in all languages.</summary>
public static class GameJsonData
{
    /// <summary>The case in this language, or in English where it lacks that.</summary>
    /// <exception cref="Exception">It has no questions, or not for each an answer and a hint.</exception>
    public static GameBean Read(ReadOnlyMemory<byte> json, string lang)
    {
        using var document = JsonDocument.Parse(json);
        var file = document.RootElement;
        var bean = new GameBean(Text("title"), Text("storyDsc"), Text("locationDsc"), Text("timeDsc"), Texts("doubts"), Texts("turly"), Texts("tips"));
        return bean.count > 0 && bean.turly.Length == bean.count && bean.tips.Length == bean.count ? bean : throw new FormatException("Each question needs an answer and a hint.");

        JsonElement Find(string member)
        {
            var all = file.GetProperty(member);
            return all.TryGetProperty(lang, out var text) ? text : all.GetProperty(Lang.English);
        }
        string Text(string member) => Find(member).GetString()!;
        string[] Texts(string member) => [.. Find(member).EnumerateArray().Select(static text => text.GetString()!)];
    }
}
