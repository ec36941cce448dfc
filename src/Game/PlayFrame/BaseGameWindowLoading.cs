using System.Text.Json;

namespace Peekarium;

// A level loads behind the loading window: half the bar for the download, the other half while it is unpacked and built.
partial class BaseGameWindow
{
    const float LeastSeconds = 1.5f;

    Routine? loadTask;
    bool noLevel;

    /// <summary>What the bundle holds is there.</summary>
    protected bool loadComplete { get; private set; }

    void ForgetLoading()
    {
        loadTask?.Stop();
        loadTask = null;
        loadComplete = noLevel = false;
    }

    /// <summary>Starts the bundle behind the loading window of this number, whose closing the last action follows. The contents are to come to <see cref="BuildLevel"/>.</summary>
    protected void StartLoading(ABAsset ab, int index, Action onComplete)
    {
        StartLoading(ShowLoadWindow(ab, LeastSeconds, index, onComplete));
        ab.StartDownload();
    }

    protected void StartLoading(IEnumerator<Wait> steps) => loadTask = Run(steps);

    protected virtual IEnumerator<Wait> ShowLoadWindow(ABAsset ab, float minTime, int index, Action? onComplete)
    {
        DownloadManager.I.Pause();
        UICenterMasterManager.I.ShowWindow(WindowID_Load, new LoadContextData(index, () => LoadCloseBtnCallback(ab)));
        var window = UICenterMasterManager.I.GetGameWindowScript<UILoadWindow>(WindowID_Load)!;
        yield return Wait.Frame;
        while (!ab.LoadCompelte)
        {
            window.SetProcess(ab.DownloadProcess / 2);
            yield return Wait.Frame;
        }
        DownloadManager.I.Resume();
        if (!ab.IsValid || ab.UseDownLoad) ZQReportHelper.LevelDownloadReport(ab.IsValid, area_id, m_LevelData?.assetName ?? "");
        if (ab.IsValid) yield return Wait.Until(() => loadComplete || noLevel);
        if (!ab.IsValid || noLevel)
        {
            yield return Wait.Seconds(0.5f);
            FailLoading();
            yield break;
        }
        yield return Wait.For(window.Count(0.5f, 1, minTime, window.SetProcess).Ease(Ease.InOutQuint));
        loadTask = null;
        UICenterMasterManager.I.CloseWindow(WindowID_Load);
        onComplete?.Invoke();
    }

    /// <summary>The bundle's contents have arrived. Builds the level while the bar fills, or gives it up where they make none.</summary>
    protected void BuildLevel(bool sound, Action build, float delay = 0)
    {
        if (loadComplete) return;
        (loadComplete, noLevel) = (sound, !sound);
        if (sound) After(delay, Build);

        void Build()
        {
            try { build(); }
            catch (Exception e) when (e is JsonException or FormatException)
            {
                Stage.Now.Log(LogKind.Error, $"{m_LevelData?.assetName}: {e.Message}", $"{e}");
                FailLoading();
            }
        }
    }

    /// <summary>The level stands. As soon as it has come to rest it can be touched.</summary>
    protected void Enter()
    {
        ShowBanner();
        if (!IsFestival) info.sendAdjust_enter = true;
        TextureManager.I.PerLoadNextLevelAsset(m_LevelData!.levelID, Mode.Group, m_LevelData.chapterID);
        maskObj.Active = true;
        EnterAnimation(() =>
        {
            (IsInGame, maskObj.Active) = (true, false);
            Entered();
            if (AllFound) OfferRestart(PauseButton!);
        });
    }

    /// <summary>The bars slide in and the picture comes to rest.</summary>
    protected virtual void EnterAnimation(Action then) => then();
    protected virtual void Entered() { }

    /// <summary>A lesson is to begin with the level.</summary>
    protected bool hastutorial { get; set; }

    protected static void Teach(int lesson, Action? then = null) => GameCenterController.I.GetTutorialWindow().ShowWindow(new TutorialContextData(lesson, then, true));

    /// <summary>The player gives up; too late once the level is there.</summary>
    protected virtual void LoadCloseBtnCallback(ABAsset asset)
    {
        if (asset.IsValid || loadComplete) return;
        GiveUpLoading();
        asset.StopDownload();
    }

    protected void FailLoading()
    {
        if (loadTask is not { Running: true }) return;
        GiveUpLoading();
        GameUtility.ShowTooltip(I18n.GetText(Strings.LoadFail));
    }

    protected void GiveUpLoading()
    {
        loadTask?.Stop();
        loadTask = null;
        DownloadManager.I.Resume();
        ReturnToLevels();
        UICenterMasterManager.I.DestroyWindow(ID);
    }

    /// <summary>Where a level leads back to, also one that can't be loaded.</summary>
    protected virtual void ReturnToLevels() => GameCenterController.I.ReturnToMenuWindow();
}
