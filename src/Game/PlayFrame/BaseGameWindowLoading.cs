namespace Peekarium;

// A level loads behind the loading window: half the bar for the download, the other half while it is unpacked and built.
partial class BaseGameWindow
{
    Routine? loadTask;

    /// <summary>Starts the bundle and the loading window over it; what follows runs when the window has gone.</summary>
    protected void StartLoading(ABAsset ab, int index, Action onComplete)
    {
        loadTask = Run(ShowLoadWindow(ab, 1.5f, index, onComplete));
        ab.StartDownload();
    }

    protected virtual IEnumerator<Wait> ShowLoadWindow(ABAsset ab, float minTime, int index, Action? onComplete)
    {
        DownloadManager.I.Pause();
        GameCenterController.I.CanPopWindow = false;
        yield return Wait.Frame;
    }

    /// <summary>False while a level that has been loaded is still being unpacked.</summary>
    protected virtual bool LevelArrived => true;

    /// <summary>The player gives up; too late once the bundle is there.</summary>
    protected virtual void LoadCloseBtnCallback(ABAsset asset) { }

    /// <summary>Where the player comes from, and goes when a level can't be loaded.</summary>
    protected virtual void ReturnToLevels() => GameCenterController.I.ReturnToMenuWindow();

    /// <summary>The level can't be played: says so and returns to the levels. Derived windows call it when what was loaded makes no level.</summary>
    protected void FailLoading() { }
}
