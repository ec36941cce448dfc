/*
 * Fetches the pictures of a duel and takes the window from the search for opponents into the first
 * round. LoadLevel resets the duel, creates the opponents and starts one loader per picture;
 * ShowLoadWindow then waits until all have answered. It fills the pictures while the load window
 * still covers them, and uncovers them once every opponent has been seen. Round and textureIndex
 * together are the key by which GetLoader finds a picture, also when play moves on.
 */
namespace Peekarium;

// The pictures of all rounds come while opponents are looked for.
partial class UIPVPDifferentModeWindow
{
    const float ShownTogether = 2;

    readonly List<LevelLoader> loaders = [];
    int levelid;

    protected override void LoadLevel()
    {
        var tables = ConfigurationManager.I;
        levelid = PVPAIHelper.GetLevelID();
        (chance, continuesErrorAmount, round, textureIndex, roundOver) = (Chances, 0, 0, 0, false);
        PVPAIHelper.CreateNewAIPersons(tables.GetPVPLevelSet(levelid)?.turnNum ?? 0);
        loaders.Clear();
        // The place i starts at 0 again in each plan, which lets GoOn find the next picture of a
        // round by adding 1 and see the round's end when nothing is there.
        foreach (var plan in tables.GetPVPLevelNames(levelid))
            for (var i = 0; i < plan.ids.Count; i++) loaders.Add(Fetch(new() { sublevelid = plan.ids[i], round = plan.round, textureIndex = i }, plan.names[i]));
        StartLoading(ShowLoadWindow());
        SendAdjust(-3, 0);
    }

    static LevelLoader Fetch(LevelLoader loader, string name)
    {
        // The flag only says that an answer has come; whether it is usable is asked later through
        // Sound.
        loader.asset = TextureManager.I.GetLevelAsset(name, ResourcesUtils.GroupType_PvpDifferent, (sprites, config) => (loader.sprites, loader.config, loader.flag) = (sprites, config, true));
        loader.asset?.StartDownload();
        return loader;
    }

    IEnumerator<Wait> ShowLoadWindow()
    {
        DownloadManager.I.Pause();
        UICenterMasterManager.I.ShowWindow(WindowID_PVPLoad, new LoadContextData(PVPAIHelper.AIPersonCount, GiveUpLoading));
        var window = UICenterMasterManager.I.GetGameWindowScript<UIPVPLoadWindow>(WindowID_PVPLoad)!;
        yield return Wait.Until(() => loaders.TrueForAll(static loader => loader.flag));

        DownloadManager.I.Resume();
        // TrueForAll is true for an empty list, so the wait above ends at once without any
        // pictures and emptiness needs its own test.
        if (loaders is [] || !loaders.TrueForAll(static loader => loader.Sound))
        {
            FailLoading();
            yield break;
        }
        // Clears flag_complete and starts the opponents' appearances, so it has to come before the
        // wait for that flag.
        window.Init();
        m_PersonItems.Init();
        PVPAIHelper.SetClipToAIPersons(loaders, ConfigurationManager.I.GetPVPLevelSet(levelid)!.difficultyCoe);
        LoadImage(GetCurrentLoader());
        yield return Wait.Until(() => window.flag_complete);
        yield return Wait.Seconds(ShownTogether);

        UICenterMasterManager.I.Dissolve();
        UICenterMasterManager.I.CloseWindow(WindowID_PVPLoad);
        ShowBanner();
        ConfigurationManager.I.NeedAdjustPvpLevel(levelid);
        maskObj.Active = true;
        EnterAnimation(() =>
        {
            maskObj.Active = false;
            if (prints) CompleteAll();
            else StartTutorial();
        });
    }

    void StartTutorial()
    {
        if (!SystemDefine.HasTutorial(TutorialFlag.Comparing)) return;
        // Written before the lesson starts, so that it isn't given again in the next duel.
        SystemDefine.WriteTutorial(TutorialFlag.Comparing);
        Teach(Lesson.Duel);
    }

    /// <param name="round">From 0, as is the picture's place in it.</param>
    public LevelLoader? GetLoader(int round, int textureIndex) => loaders.Find(loader => loader.round == round && loader.textureIndex == textureIndex);
    public LevelLoader? GetCurrentLoader() => GetLoader(round, textureIndex);

    /// <summary>What there is to find in all pictures of a round.</summary>
    public int GetRoundItemCount(int round) => loaders.Where(loader => loader.round == round).Sum(static loader => loader.Set!.TargetNum);

    /// <summary>
    /// Plays the last TargetNum differences of the list, from its end. With 10 parts and a target
    /// of 7 the places are 9 down to 3, thus the ids 10 down to 4. A missing loader, set or config
    /// logs an error and leads back to the menu.
    /// </summary>
    void LoadImage(LevelLoader? loader)
    {
        if (loader is not { Set: { } set, config.part: var parts })
        {
            Stage.Now.Log(LogKind.Error, "loaders数量不足");
            GameCenterController.I.ReturnToMenuWindow();
            return;
        }
        IsInGame = true;
        (maxClipCount, CurrentPicNeedFindItemCount) = (parts.Count, set.TargetNum);
        m_FoundItemsBar.SetActiveItemCount(set.TargetNum);
        m_PersonItems.SetNeedFindItemCount(GetRoundItemCount(round));
        // A picture may have more than a duel needs.
        MainContainer.Show(loader.sprites!, loader.config, Enumerable.Range(1, Math.Min(set.TargetNum, parts.Count)).Select(last => parts.Count - last));
    }
}
