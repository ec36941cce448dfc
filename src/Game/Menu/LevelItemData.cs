namespace Peekarium;

/// <summary>What the card of a level shows and does, in every list of levels.</summary>
public sealed class LevelItemData
{
    public int m_ChapterID;
    public int m_LevelID;
    public int m_FreeStartindex;
    public string m_AssetName = "";
    public bool m_AdUnlock;
    public string m_TitleName = "";
    public bool m_Free;
    /// <summary>"Decode", "FindHide", "FindObj", "Different", "ClassicPuzzle" or "FixGame".</summary>
    public string m_GroupType = "";
    public string m_SpriteName = "";
    public bool m_Unlock;
    public bool m_PassLevel;
    public int m_StarCount;
    public bool m_NewLevel;
    public bool m_PackageAcquired;
    public int modeType;
    /// <summary>The preview, once it is loaded.</summary>
    public Sprite? texture;
    public Action? spriteCompleteCallBack;

    /// <summary>The card shows how long the free picture still takes.</summary>
    public bool OnCountdown { get; set; }

    GameMode Mode => GameMode.Of(m_GroupType);
    public AcquireState AcquireState => Mode.FreePicture(m_AssetName);

    public void ResetConfig(int chapterID, string groupType, NormalLevelConfig normalLevelConfig) =>
        ResetConfig(chapterID, normalLevelConfig.free, normalLevelConfig.adUnlock, groupType, normalLevelConfig);

    /// <summary>Takes the chapter's flags instead of the level's own.</summary>
    public void ResetConfig(int chapterID, bool free, bool adUnlock, string groupType, NormalLevelConfig normalLevelConfig)
    {
        (m_ChapterID, m_GroupType, m_Free, m_AdUnlock, m_FreeStartindex) = (chapterID, groupType, free, adUnlock, 0);
        (m_LevelID, m_AssetName, m_SpriteName) = (normalLevelConfig.levelID, normalLevelConfig.assetName, normalLevelConfig.showingImgName);
        RefreshAcquireState();
    }

    public void RefreshAcquireState() => OnCountdown = m_Free && AcquireState is AcquireState.InTiming;

    public void ChangeInfo(bool unlock, bool passLevel, int starCount, string titleName, bool packageAcquired, bool newLevel) =>
        (m_Unlock, m_PassLevel, m_StarCount, m_TitleName, m_PackageAcquired, m_NewLevel) = (unlock, passLevel, starCount, titleName, packageAcquired, newLevel);

    /// <summary>Takes over how far the player is in a level of the mode. False where nothing is known of that.</summary>
    public bool Follow(GameMode mode, NormalLevelConfig row)
    {
        if (mode.Info(row.assetName) is not { } info) return false;
        ChangeInfo(info.unlockLevel, info.passLevel, info.starCount, I18n.GetTextOrNull(row.levelName) ?? "", info.packageAcquired, ConfigurationManager.I.NewLevelsInfo.Contains(info));
        return true;
    }

    /// <summary>Fetches the preview unless it is there; then the registered action runs once.</summary>
    public void LoadSprite()
    {
        if (IsCorrectTexture()) return;
        TextureManager.I.GetLevelShowingSprite(m_SpriteName, m_GroupType, picture =>
        {
            // The card may have got another level meanwhile.
            if (picture.Name.Contains(m_SpriteName)) texture = picture;
            var done = spriteCompleteCallBack;
            spriteCompleteCallBack = null;
            done?.Invoke();
        });
    }

    public bool IsCorrectTexture() => texture is not null && texture.Name.Contains(m_SpriteName);

    public void RegisterSpriteAction(Action action) => spriteCompleteCallBack = action;

    /// <summary>Gives the preview back; the card had asked to keep it when it got this level. From then on only the pool holds it.</summary>
    public void UnRegisterSpriteAction()
    {
        texture = null;
        TexturePool.MinusReference(m_SpriteName, m_GroupType);
    }

    /// <summary>Opens the level. The caller saves the progress.</summary>
    public void Unlock()
    {
        m_Unlock = true;
        Mode.Unlock(m_AssetName);
    }

    /// <summary>Opens the window of its mode on the level.</summary>
    public void EnterGame() =>
        UICenterMasterManager.I.ShowWindow(Mode.Window, new LevelContextData(m_ChapterID, m_LevelID, m_AssetName, restart: false, nextBtnAction: null, modeType: 0));

    /// <summary>Plays an open level; a shut one says what opens it.</summary>
    /// <param name="video">What opens a level of its kind.</param>
    /// <param name="watched">What that video brings.</param>
    public void Choose(int video = 0, Action? watched = null)
    {
        if (m_Unlock)
            EnterGame();
        else if (m_AdUnlock && video > 0)
            UICenterMasterManager.I.ShowWindow(WindowID_UnlockLevel_headline, new UnlockLevelContextData(video, m_LevelID, m_AssetName, texture, Unlock, watched));
        else
            UICenterMasterManager.I.ShowWindow(WindowID_Tooltip, new TooltipContextData(I18n.GetText(Strings.Unlockother), gotoAction: UICenterMasterManager.I.MoveToFirstItemPos_Menu));
    }
}
