/*
 * Starts the game on tables that a test writes itself and on files that outlive each run. With,
 * Decode and FindHide gather the tables, and Start writes them into a new folder and lets the game
 * read them, so they must be called before it. The indexer reads and changes saved files between
 * runs. The object is also the game's host: it answers nothing and notes in Sent what is posted.
 */
using System.Text;
using System.Text.Json;

namespace Peekarium.Tests;

/// <summary>Tables and a player's files without a scene. Each start is a new run of the game on the same files.</summary>
sealed class SavedGame : IHost, IDisposable
{
    /// <summary>
    /// The serializer leaves public fields out unless it is told to include them.
    /// </summary>
    static readonly JsonSerializerOptions fields = new() { IncludeFields = true };

    readonly Dictionary<string, string> tables = [];
    readonly List<string> folders = [];

    public MemoryFiles Files { get; } = new();

    /// <summary>What the game told the host: "key state text".</summary>
    public List<string> Sent { get; } = [];

    public string FilesDir => "files";
    public string CacheDir => "cache";

    public SavedGame With(string table, object rows)
    {
        // A string is taken as the table's finished text, anything else is serialized. A second
        // call for the same table replaces the first.
        tables[table] = rows as string ?? JsonSerializer.Serialize(rows, fields);
        return this;
    }

    /// <summary>
    /// Each text is a chapter, numbered from 1 in the order given: "free:01_cat, 02_dog ad" is a
    /// free chapter of two levels.
    /// </summary>
    public SavedGame Decode(params string[] chapters) => With("WebDecodeConfig_V_Inland_U18", chapters.Select((chapter, index) =>
        new DecodeChapterConfig { chapterID = index + 1, free = chapter.StartsWith("free:"), levels = Levels(chapter) }));

    /// <summary>
    /// A chapter has one prefix at most, "free:" or "ad:", because both are looked for at the very
    /// start of the text.
    /// </summary>
    public SavedGame FindHide(params string[] chapters) => With("WebFindHideConfig_III", chapters.Select((chapter, index) =>
        new ChapterConfig { chapterID = index + 1, free = chapter.StartsWith("free:"), adUnlock = chapter.StartsWith("ad:"), unlockStar = 3, levels = Levels(chapter) }));

    /// <summary>Rows as "01_cat, 02_dog ad, 03_owl free".</summary>
    public static List<NormalLevelConfig> Levels(string text) => [.. text[(text.IndexOf(':') + 1)..].Split(',').Select(static (row, index) =>
    {
        // The first word is the asset, the rest are marks in any order: the second row "02_dog ad"
        // becomes level 2, unlocked by an ad. Without a colon IndexOf gives -1, so the text is
        // read from its beginning.
        var words = row.Trim().Split(' ');
        return new NormalLevelConfig { levelID = index + 1, assetName = words[0], adUnlock = words.Contains("ad"), free = words.Contains("free"), gameType = 1 };
    })];

    public Play Start(DateTimeOffset? at = null)
    {
        // Every start gets a new folder with the tables as they are now, while Files is shared, so
        // a later run finds what the earlier ones saved.
        var folder = Directory.CreateTempSubdirectory("peekarium").FullName;
        folders.Add(folder);
        Directory.CreateDirectory(Path.Combine(folder, "Configs"));
        foreach (var (name, text) in tables) File.WriteAllText(Path.Combine(folder, "Configs", name + ".txt"), text);
        var play = new Play(new() { Files = Files, Content = folder }, at);
        play.In(() =>
        {
            KelboAgent.Connect(this);
            ConfigurationManager.I.ReadConfig();
        });
        return play;
    }

    public string? this[string file]
    {
        // The name goes without its folder and the leading "saved". A missing file reads as null,
        // but null can't be written.
        get => Files.Read("files/KelboSaved/saved" + file) is { } data ? Encoding.UTF8.GetString(data) : null;
        set => Files.Write("files/KelboSaved/saved" + file, Encoding.UTF8.GetBytes(value!));
    }

    void IHost.Started(Deliver deliver) { }
    byte[]? IHost.Call(int key, byte[]? data) => null;
    void IHost.Return(ReturnState state, long code) { }
    /// <summary>
    /// Trimming leaves a message without data as "key state", with no space at its end.
    /// </summary>
    void IHost.Post(int key, int state, byte[]? data, byte type) => Sent.Add($"{key} {state} {(data is null ? "" : Encoding.UTF8.GetString(data))}".TrimEnd());

    public void Dispose()
    {
        // Removes the tables' folders only; ending the games is left to those who started them.
        foreach (var folder in folders) Directory.Delete(folder, recursive: true);
    }
}
