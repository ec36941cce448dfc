namespace Peekarium;

public enum AssetState { Unknow, NotStarted, Loading, LoadFail, LoadSuccess }

/// <summary>One file of content that is built in, was saved earlier, or is fetched from the web and saved; tried in this order.</summary>
public abstract class AssetBase(string name, string streamingPath, string savedPath, string webPath)
{
    const float WebTimeout = 120;

    readonly List<Action?> loadCompleteCallbacks = [];
    Routine? loading;
    WebLoad? download;

    public string Name => name;
    public AssetState AssetState { get; protected set; } = AssetState.NotStarted;
    public bool LoadCompelte => AssetState is AssetState.LoadFail or AssetState.LoadSuccess;

    /// <summary>How far the running download is, 0 to 1, and how many seconds it has taken.</summary>
    public float DownloadProcess { get; private set; }
    public float DownloadTotalTime { get; private set; }

    /// <summary>The present load had to go to the web.</summary>
    public bool UseDownLoad { get; set; }

    /// <summary>What the file holds, once it is loaded.</summary>
    protected object? Content { get; set; }
    public bool IsValid => Content is not null;

    /// <summary>What the log calls it.</summary>
    protected abstract string Kind { get; }
    protected string SavedPath { get; } = savedPath;
    protected string WebPath { get; } = webPath;
    // What has no place to be kept at isn't fetched.
    protected bool HasWebPath => SavedPath.Length > 0 && WebPath.StartsWith("http", StringComparison.Ordinal);

    /// <summary>Makes the content of the file's bytes, away from the game's thread. Throws where it can't.</summary>
    protected abstract object Open(byte[] file);

    public virtual void AddCompleteAction(Action? action)
    {
        if (!loadCompleteCallbacks.Contains(action)) KeepCompleteAction(action);
    }

    protected void KeepCompleteAction(Action? action) => loadCompleteCallbacks.Add(action);

    /// <summary>Loads it; the actions run when that has ended, well or not: at once where it is loaded already.</summary>
    public void StartDownload()
    {
        if (loading is { Running: true }) return;
        UseDownLoad = false;
        if (IsValid)
        {
            End(AssetState.LoadSuccess);
            return;
        }
        AssetState = AssetState.Loading;
        loading = Stage.Now.Root.Run(Load());
    }

    /// <summary>Fetches the file for a later load, if it is nowhere yet.</summary>
    public void FetchAhead()
    {
        if (AssetState != AssetState.NotStarted || !HasWebPath || File.Exists(streamingPath) || Files.Exists(SavedPath)) return;
        Stage.Now.Root.Run(Fetch());
    }

    /// <summary>Gives up a load under way. Its actions wait for the next one.</summary>
    public void StopDownload()
    {
        if (IsValid) return;
        AssetState = AssetState.NotStarted;
        download?.Abort();
        loading?.Stop();
    }

    public void UnloadAsset()
    {
        if (!IsValid) return;
        Content = null;
        AssetState = AssetState.NotStarted;
    }

    protected void End(AssetState state)
    {
        loading = null;
        AssetState = state;
        var actions = loadCompleteCallbacks.ToArray();
        loadCompleteCallbacks.Clear();
        foreach (var action in actions) Stage.Now.Guard(action);
    }

    protected virtual IEnumerator<Wait> Load()
    {
        var files = Files;
        if (streamingPath.Length > 0)
        {
            var content = Read(() => File.ReadAllBytes(streamingPath));
            yield return Wait.For(content);
            if (Take(content.Result)) yield break;
            Debuger.Log($"未在<color=yellow>StreamingPath</color>路径下找到对应<color=yellow>{Kind}</color>:{streamingPath}");
        }
        for (var fresh = false; ; fresh = true)
        {
            if (SavedPath.Length > 0 && files.Exists(SavedPath))
            {
                var content = Read(() => files.Read(SavedPath));
                yield return Wait.For(content);
                if (Take(content.Result)) yield break;
                Debuger.Log($"未在<color=yellow>SavedPath</color>路径下找到对应<color=yellow>{Kind}</color>:file://{SavedPath}");
                if (fresh) files.Delete(SavedPath);
            }
            if (fresh || !HasWebPath) break;
            yield return Wait.For(Stage.Now.Root.Run(Fetch()));
            if (!download!.Succeeded) break;
        }
        yield return Wait.Frame;   // never inside the call that began it
        End(AssetState.LoadFail);
    }

    Task<object?> Read(Func<byte[]?> read) => Stage.Now.Work(() =>
    {
        try { return read() is { } file ? Open(file) : null; }
        catch (Exception) { return null; }   // whatever is wrong with it, the next place is tried
    });

    bool Take(object? content)
    {
        if (content is null) return false;
        Content = content;
        End(AssetState.LoadSuccess);
        return true;
    }

    // The file grows in the folder for temporary ones and then becomes the saved copy.
    IEnumerator<Wait> Fetch()
    {
        var temporary = $"{ResourcesUtils.GetTempSavePath()}/{name}temp";
        var running = ResourcesUtils.Downloads;
        (DownloadProcess, DownloadTotalTime) = (0, 0);

        // A former asset of this name may still be at it: then there is only one download. One that was given up must let go of the file first.
        running.TryGetValue(name, out var load);
        while (load is { Done: false, Aborted.IsCancellationRequested: true }) yield return Wait.Frame;
        UseDownLoad = true;
        if (load is null or { Done: true })
        {
            running[name] = load = Stage.Now.Web.Send(new(WebPath, Timeout: WebTimeout) { ToFile = temporary });
        }
        download = load;
        do
        {
            yield return Wait.Frame;
            DownloadProcess = load.Progress;
            DownloadTotalTime += Stage.Now.FrameSeconds;
        }
        while (!load.Done);
        if (load.Succeeded && Files.Exists(temporary)) Files.Move(temporary, SavedPath);
    }
}
