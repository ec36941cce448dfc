using System.Diagnostics;
using System.Text;

namespace Peekarium.Engine.Tests;

public sealed class StorageTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("peekarium").FullName;
    readonly List<string> log = [];

    public void Dispose() => Directory.Delete(folder, recursive: true);

    DiskFiles Open() => new(folder, log.Add);
    static byte[] Bytes(string text) => Encoding.UTF8.GetBytes(text);
    static string? Text(byte[]? data) => data is null ? null : Encoding.UTF8.GetString(data);

    /// <summary>A file of its number again and again, long enough to be caught half written.</summary>
    internal static byte[] Marked(int n)
    {
        var data = new byte[400_000];
        for (var i = 0; i < data.Length; i += 4) BitConverter.TryWriteBytes(data.AsSpan(i), n);
        return data;
    }

    [Fact]
    public void A_write_is_true_at_once_and_survives_a_restart()
    {
        var files = Open();
        files.Write("saved/a", Bytes("one"));
        files.Write("saved/a", Bytes("two"));
        files.Write("savedProps", Bytes("x"));
        files.Write("gone", Bytes("x"));
        files.Delete("gone");
        files.Move("savedProps", "savedItems");
        Check(files);
        files.Flush();
        Check(Open());
        Assert.Empty(log);

        void Check(DiskFiles files)
        {
            Assert.Equal("two", Text(files.Read("saved/a")));
            Assert.Equal("two", Text(files.Read($"{folder}/saved/a")));
            Assert.Null(files.Read("gone"));
            Assert.False(files.Exists("gone"));
            Assert.Equal(["saved/a", "savedItems"], files.List("saved"));
            Assert.Equal(["saved/a"], files.List("saved/"));
        }
    }

    [Theory]
    [InlineData("../out"), InlineData("a/../../out"), InlineData("/etc/passwd"), InlineData(""), InlineData(".")]
    public void No_path_leaves_the_folder(string path)
    {
        var files = Open();
        Assert.Throws<ArgumentException>(() => files.Write(path, []));
        Assert.Throws<ArgumentException>(() => files.Read(path));
    }

    [Fact]
    public void Killed_while_writing_it_leaves_whole_files_in_the_order_of_the_calls()
    {
        for (var round = 0; round < 5; round++)
        {
            using var writer = Process.Start(new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location, folder]) { RedirectStandardOutput = true })!;
            writer.StandardOutput.ReadLine();
            Thread.Sleep(7 * round);
            writer.Kill();
            writer.WaitForExit();

            var files = Open();
            var (first, second) = (files.Read("first")!, files.Read("second")!);
            var (a, b) = (BitConverter.ToInt32(first), BitConverter.ToInt32(second));
            Assert.Equal(Marked(a), first);
            Assert.Equal(Marked(b), second);
            Assert.True(a == b || a == b + 1, $"first {a}, second {b}");
        }
    }

    [Fact]
    public void What_the_disk_refuses_stays_readable_and_is_written_when_it_can_be()
    {
        var files = Open();
        var refused = 0;
        files.Refused += () => refused++;
        Directory.CreateDirectory($"{folder}/a");   // a folder stands where the file should
        files.Write("a", Bytes("old"));
        SpinWait.SpinUntil(() => log.Count > 0);
        files.Write("b", Bytes("next"));
        Assert.Equal(0, refused);   // it may be another program's doing, and over in a moment
        files.Write("temporary", Bytes("kept"));
        files.Move("temporary", "a");
        files.Flush();
        Assert.Equal(("kept", false), (Text(files.Read("a")), files.Exists("temporary")));
        Assert.Equal("next", Text(Open().Read("b")));
        files.Flush();
        Assert.Contains("'a' can't be written", Assert.Single(log));
        Assert.Equal(1, refused);
        Directory.Delete($"{folder}/a");
        files.Flush();
        Assert.Equal("kept", Text(Open().Read("a")));
    }

    [Fact]
    public void Settings_keep_their_type_and_their_values()
    {
        var files = new MemoryFiles();
        var store = new KeyValueStore(files);
        store.SetInt("glass", -3);
        store.SetFloat("way", 2);
        store.SetText("name", "\"Zoë\" 找");
        store.SetText("gone", "value");
        store.Delete("gone");
        store.Commit();
        var again = new KeyValueStore(files);
        Assert.Equal((-3, 2f, "\"Zoë\" 找"), (again.GetInt("glass"), again.GetFloat("way"), again.GetText("name")));
        Assert.Equal((7, "none"), (again.GetInt("name", 7), again.GetText("glass", "none")));
        Assert.False(again.Has("gone"));
        Assert.Contains("\\\"Zoë\\\" 找", Text(files.Read(KeyValueStore.Path)));
    }

    [Theory]
    [InlineData("""{"int":{"a":1},"te"""), InlineData(""), InlineData("[1]")]
    [InlineData("""{"int":{"a":"x","kept":5},"float":{"b":1e999},"text":7}""")]
    [InlineData("""{"int":{"kept":5},"text":{"a":"\ud83d","b":null}}""")]
    [InlineData("""{"inx":{"kept":5}}"""), InlineData("""{"text":{}}"""), InlineData("""{"int":{"kepx":5}}""")]
    public void Of_damaged_settings_all_is_kept_that_reads_well(string text)
    {
        var files = new MemoryFiles();
        var last = new KeyValueStore(files);
        last.SetInt("kept", 5);
        last.Commit();
        _ = new KeyValueStore(files);   // a start that finds all in order
        files.Write(KeyValueStore.Path, Bytes(text));
        files.Write(KeyValueStore.Path + ".bad", Bytes("older"));
        var stage = new Stage(new StageSetup { Files = files });
        stage.Logged += (kind, line, _) =>
        {
            log.Add(line);
            stage.Store.Commit();   // a listener with settings of its own
        };
        stage.Store.SetInt("b", 2);
        stage.Frame(0);
        Assert.Equal((5, 2, 0), (stage.Store.GetInt("kept"), new KeyValueStore(files).GetInt("b"), stage.Store.GetInt("a")));
        Assert.Equal(text, Text(files.Read("settings.json.bad2")));
        Assert.NotEmpty(log);
    }

    [Fact]
    public void A_file_that_is_there_but_cannot_be_read_is_never_written_over()
    {
        File.WriteAllText($"{folder}/a", "progress");
        var files = Open();
        using (new FileStream($"{folder}/a", FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Assert.Equal("a", files.FindUnreadable("a"));
            files.Write("a", Bytes("a new player's"));
            files.Flush();
        }
        Assert.Equal(("progress", "a new player's"), (File.ReadAllText($"{folder}/a.bad"), File.ReadAllText($"{folder}/a")));
    }
}
