namespace Peekarium;

/// <summary>Loads the preview pictures that cards ask for: a few at a time, and none while a level loads.</summary>
public sealed class DownloadManager() : Node("DownloadManager"), IStep
{
    readonly Queue<ImageAsset> waiting = [];
    readonly ImageAsset?[] loading = new ImageAsset?[8];
    bool pause;

    public static DownloadManager I => Stage.Now.One<DownloadManager>();

    public void Push(ImageAsset asset) => waiting.Enqueue(asset);
    public void Pause() => pause = true;
    public void Resume() => pause = false;

    public void ClearStack()
    {
        foreach (var asset in loading) asset?.StopDownload();
        Array.Clear(loading);
        waiting.Clear();
    }

    // One start a frame at the most.
    public void Step(float seconds)
    {
        if (pause || waiting.Count == 0) return;
        var free = Array.FindIndex(loading, static asset => asset is not { AssetState: AssetState.Loading });
        if (free < 0) return;
        loading[free] = waiting.Dequeue();
        loading[free]!.StartDownload();
    }
}
