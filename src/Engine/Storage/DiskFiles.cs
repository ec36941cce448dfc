using System.Runtime.InteropServices;

namespace Peekarium.Engine;

/// <summary>
/// Files in a folder. What is written is true for every reader at once; one thread brings it to the disk in the order of the calls,
/// each file by way of a temporary one, so that a crash leaves the old file or the new one and never half of it.
/// What the disk refuses is kept and tried again. A file that is there but can't be read is never written over.
/// </summary>
public sealed partial class DiskFiles : IFiles
{
    const string Temporary = "~";
    const int Tries = 7;
    static readonly TimeSpan tryAgain = TimeSpan.FromSeconds(5);

    sealed class Change(string path, byte[]? data)
    {
        public readonly string Path = path;
        public byte[]? Data = data;      // null deletes
        public bool Started, Failed;
    }

    readonly string root;
    readonly Action<string> log;
    readonly object gate = new();
    readonly LinkedList<Change> queue = [];
    readonly Dictionary<string, Change> latest = new(SamePath);   // what the disk doesn't hold yet
    readonly HashSet<string> unread = new(SamePath);
    readonly HashSet<string> refused = new(SamePath);   // known to the writing thread alone, like the next
    bool told;

    static StringComparer SamePath => OperatingSystem.IsLinux() ? StringComparer.Ordinal : StringComparer.OrdinalIgnoreCase;

    /// <summary>Told, on another thread, when the disk takes no more: it is full, or refuses a file for the second time.</summary>
    public event Action? Refused;

    public DiskFiles(string folder, Action<string> log)
    {
        root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;
        this.log = log;
        Directory.CreateDirectory(root);
        new Thread(WriteAll) { IsBackground = true, Name = "Files" }.Start();
    }

    // The last defence against a path from outside; whoever takes one should have refused it already.
    string Full(string path)
    {
        var full = Path.GetFullPath(path, root);
        return full.Length > root.Length && full.StartsWith(root, StringComparison.Ordinal) ? full
            : throw new ArgumentException($"'{path}' lies outside the game's folder.", nameof(path));
    }

    public byte[]? Read(string path)
    {
        var full = Full(path);
        lock (gate)
            if (latest.TryGetValue(full, out var change)) return change.Data;
        for (var tried = 1; ; tried++)
        {
            try { return File.ReadAllBytes(full); }
            catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException) { return null; }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                if (!File.Exists(full)) return null;
                if (tried < Tries) { WaitForOthers(tried); continue; }
                log($"'{path}' can't be read: {e.Message}");
                lock (gate) unread.Add(full);
                return null;
            }
        }
    }

    // Another program, like one that looks for viruses, may hold a file for a moment.
    static void WaitForOthers(int tried) => Thread.Sleep(5 << tried);

    /// <summary>The first file below this text that can't be read, although it is there: nothing should begin without it.</summary>
    public string? FindUnreadable(string start) => List(start).FirstOrDefault(path => Read(path) is null);

    public void Write(string path, byte[] data) => Add(Full(path), data);

    public void Delete(string path) => Add(Full(path), null);

    void Add(string full, byte[]? data)
    {
        lock (gate)
        {
            if (queue.Last?.Value is { Started: false } last && last.Path == full)
            {
                last.Data = data;
                return;
            }
            queue.AddLast(latest[full] = new Change(full, data));
            Monitor.PulseAll(gate);
        }
    }

    public bool Exists(string path)
    {
        var full = Full(path);
        lock (gate)
            if (latest.TryGetValue(full, out var change)) return change.Data is not null;
        return File.Exists(full);
    }

    public IReadOnlyList<string> List(string start)
    {
        var full = start.Length == 0 ? root : Path.GetFullPath(start + "_", root)[..^1];
        if (!full.StartsWith(root, StringComparison.Ordinal)) return [];
        lock (gate)
        {
            var found = new HashSet<string>(StringComparer.Ordinal);
            var folder = Path.GetDirectoryName(full + "_")!;
            if (Directory.Exists(folder))
                found.UnionWith(Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Where(file => !file.EndsWith(Temporary, StringComparison.Ordinal)));
            foreach (var (path, change) in latest)
                if (change.Data is null) found.Remove(path);
                else found.Add(path);
            // As the caller writes his paths: below the folder, or whole.
            var skip = Path.IsPathRooted(start) ? 0 : root.Length;
            return [.. found.Where(path => path.StartsWith(full, StringComparison.Ordinal)).Select(path => path[skip..].Replace('\\', '/')).Order(StringComparer.Ordinal)];
        }
    }

    public void MakeFolder(string path)
    {
        try { Directory.CreateDirectory(Full(path)); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { log(e.Message); }
    }

    public Stream Create(string path)
    {
        var full = Full(path);
        Settle(full);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        return new FileStream(full, FileMode.Create, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);
    }

    public void Move(string from, string to)
    {
        var (old, now) = (Full(from), Full(to));
        Settle(old, now);
        if (!File.Exists(old)) return;
        Directory.CreateDirectory(Path.GetDirectoryName(now)!);
        try { File.Move(old, now, overwrite: true); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Another program holds one of the two. A copy is there at once for every reader, and the disk gets it as soon as it can.
            if (Read(from) is not { } data) return;
            Write(to, data);
            Delete(from);
        }
    }

    // Waits until the disk holds what was written to these files. What it refused is forgotten: they get another content now.
    void Settle(params ReadOnlySpan<string> paths)
    {
        lock (gate)
        {
            foreach (var path in paths)
            {
                while (latest.TryGetValue(path, out var change) && !change.Failed) Monitor.Wait(gate);
                latest.Remove(path);
            }
        }
    }

    public void Flush()
    {
        lock (gate)
        {
            // What a full disk refused gets another chance.
            QueueRefused();
            Monitor.PulseAll(gate);
            while (queue.Count > 0) Monitor.Wait(gate);
        }
    }

    void WriteAll()
    {
        while (true)
        {
            Change change;
            lock (gate)
            {
                while (queue.Count == 0)
                    if (!Monitor.Wait(gate, refused.Count > 0 ? tryAgain : Timeout.InfiniteTimeSpan)) QueueRefused();
                change = queue.First!.Value;
                change.Started = true;
            }
            var trouble = Try(change);
            lock (gate)
            {
                queue.RemoveFirst();
                if (latest[change.Path] == change)
                {
                    if (trouble is null) latest.Remove(change.Path);
                    else change.Failed = true;
                }
                Monitor.PulseAll(gate);
            }
            Report(change.Path, trouble);
        }
    }

    // Once, however many files are refused and however often they are tried. What another program holds for a moment is no full disk.
    void Report(string path, Exception? trouble)
    {
        if (trouble is null)
        {
            refused.Remove(path);
            told &= refused.Count > 0;
            return;
        }
        var first = refused.Add(path);
        if (first && refused.Count == 1) log($"'{path[root.Length..]}' can't be written: {trouble.Message}");
        if (told || (first && !IsFull(trouble))) return;
        told = true;
        Refused?.Invoke();
    }

    void QueueRefused()
    {
        foreach (var change in latest.Values.Where(static change => change.Failed).ToArray())
            queue.AddLast(latest[change.Path] = new Change(change.Path, change.Data));
    }

    // What went wrong, or null.
    Exception? Try(Change change)
    {
        for (var tried = 1; ; tried++)
        {
            try
            {
                KeepUnread(change.Path);
                if (change.Data is { } data) Put(change.Path, data);
                else File.Delete(change.Path);
                return null;
            }
            catch (DirectoryNotFoundException) when (change.Data is null) { return null; }
            catch (Exception e)
            {
                if (tried < Tries && refused.Count == 0 && OperatingSystem.IsWindows() && !IsFull(e)) { WaitForOthers(tried); continue; }
                return e;
            }
        }
    }

    // By the system's own numbers; a quota counts too.
    static bool IsFull(Exception e) => OperatingSystem.IsWindows() ? (e.HResult & 0xFFFF) is 39 or 112 or 1295 : e.HResult is 28 or 69 or 122;

    void KeepUnread(string path)
    {
        lock (gate)
            if (!unread.Contains(path)) return;
        if (File.Exists(path)) File.Move(path, FilesExtensions.Aside(path, File.Exists));
        lock (gate) unread.Remove(path);
    }

    static void Put(string path, byte[] data)
    {
        var folder = Path.GetDirectoryName(path)!;
        Directory.CreateDirectory(folder);
        using (var file = new FileStream(path + Temporary, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
        {
            file.Write(data);
            file.Flush(flushToDisk: true);
        }
        File.Move(path + Temporary, path, overwrite: true);
        if (!OperatingSystem.IsWindows()) FlushFolder(folder);
    }

    // The new name is safe only when the folder is on the disk too; elsewhere than on Windows that needs a call of its own.
    static void FlushFolder(string folder)
    {
        var handle = open(folder, 0);
        if (handle < 0) return;
        _ = fsync(handle);
        _ = close(handle);
    }

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)] private static partial int open(string path, int flags);
    [LibraryImport("libc")] private static partial int fsync(int handle);
    [LibraryImport("libc")] private static partial int close(int handle);
}
