using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Peekarium.Content;

/// <summary>Does the jobs whose sources have changed, all at once, and removes what no job makes any more.</summary>
sealed class Workshop(string folder)
{
    sealed record Done(string Key, string[] Files);

    readonly string noteFile = folder + ".made";

    /// <summary>What went wrong, one line each.</summary>
    public IReadOnlyCollection<string> Run(IReadOnlyList<Job> jobs)
    {
        Directory.CreateDirectory(folder);
        using var alone = WaitUntilAlone();
        var before = ReadNotes();
        var after = new ConcurrentDictionary<string, Done>();
        var errors = new ConcurrentBag<string>();
        Parallel.ForEach(jobs, job =>
        {
            try
            {
                var key = Key(job);
                after[job.Name] = before.TryGetValue(job.Name, out var old) && old.Key == key && old.Files.All(file => File.Exists(Path.Combine(folder, file)))
                    ? old
                    : new(key, [.. job.Make().Select(Write)]);
            }
            catch (Exception e)
            {
                errors.Add(e is SourceException ? e.Message : $"{job.Name}: error CONTENT: {e}");
            }
        });
        foreach (var file in before.Values.SelectMany(done => done.Files).Except(after.Values.SelectMany(done => done.Files))) File.Delete(Path.Combine(folder, file));
        File.WriteAllLines(noteFile, after.OrderBy(done => done.Key, StringComparer.Ordinal).Select(done => string.Join('\t', [done.Key, done.Value.Key, .. done.Value.Files])));
        return errors;
    }

    static string Key(Job job)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(System.Text.Encoding.UTF8.GetBytes(job.Recipe));
        foreach (var source in job.Sources)
        {
            hash.AppendData(System.Text.Encoding.UTF8.GetBytes(source.Path));
            hash.AppendData(source.Hash);
        }
        return Convert.ToHexString(hash.GetHashAndReset(), 0, 12);
    }

    string Write(Made made)
    {
        var file = Path.Combine(folder, made.Path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file + ".new", made.Bytes);
        File.Move(file + ".new", file, overwrite: true);
        return made.Path;
    }

    Dictionary<string, Done> ReadNotes() => !File.Exists(noteFile) ? [] :
        File.ReadLines(noteFile).Select(line => line.Split('\t')).ToDictionary(cells => cells[0], cells => new Done(cells[1], cells[2..]));

    // Two builds at the same time: the second waits, then finds everything made.
    FileStream WaitUntilAlone()
    {
        while (true)
        {
            try { return new FileStream(folder + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException) { Thread.Sleep(50); }
        }
    }
}
