namespace Peekarium;

// Where the success window leads.
partial class UIGameSuccessBWindow
{
    void GoOn(Action? then)
    {
        AdjustHelper.SendMuseumBtnDepthReport(AdjustHelper.MUM_BTN_CHECKOUT_NEXTLEVEL);
        Close(then);
    }

    void ToMenu()
    {
        AdjustHelper.SendMuseumBtnDepthReport(AdjustHelper.MUM_BTN_CHECKOUT_MAIN);
        Close(data.callback?.MenuAction);
    }

    void ToMuseum()
    {
        AdjustHelper.SendMuseumBtnDepthReport(AdjustHelper.MUM_BTN_ACCOUNT);
        if (ConfigurationManager.I.props.unlockMuseum) Close(data.callback?.MuseumAction);
        else GameUtility.ShowTooltip(I18n.GetFormattedText(Strings.UnlockMuseumTip, UnlockModeUtils.MuseumCondition));
    }

    void BackToLevel()
    {
        data.callback?.CloseAction?.Invoke();
        Close(static () => KelboAgent.ShowBanner("101"));
    }

    /// <summary>An ad that the host draws below the window.</summary>
    public void ShowNativeAD() => showNativeAD = GameCenterController.I.ShowTypeNativeAd(NativeADType.SucessWindow, MathF.Ceiling(SystemDefine.RealHeight() / 2 + Container.Height / 2 - Container.Y));

    public void HideNativeAD()
    {
        if (showNativeAD) GameCenterController.I.HideNativeAd(GameCenterController.NativeADID_2);
        showNativeAD = false;
    }

    protected override void BeforeSlideOut()
    {
        festivalTip.Hide();
        HideNativeAD();
    }

    public override void HideWindowDirectly()
    {
        HideNativeAD();
        base.HideWindowDirectly();
        DestroyWindow();
    }

    /// <summary>The next level as its list and the player's progress know it.</summary>
    (string Name, bool Locked)? NextLevel
    {
        get
        {
            var tables = ConfigurationManager.I;
            var id = data.callback?.nextLevelID ?? 0;
            if (id <= 0) return null;
            if (!IsFestival)
            {
                if (tables.GetWebAssetConfig_Decode(id) is not { assetName: var name }) return null;
                var locked = data.area_id == ZQ_AREA_ID.Decode && ABTest_012.ContainDecodeThirdChUnlcok_3()
                    && tables.GetWebAssetConfig_DecodeChapter(name) >= 3 && tables.GetWebLevelInfo_DecodeForName(name) is not { unlockLevel: true };
                return (name, locked && SystemDefine.CurrentGameType == 1);
            }
            var festival = GameMode.Of(data.area_id);
            return festival.Row(0, id) is not { } level ? null : (level.assetName, festival.Info(level.assetName) is { unlockLevel: false });
        }
    }

    bool IsFestival => data.area_id is ZQ_AREA_ID.Hallows_2021 or ZQ_AREA_ID.Christmas_2021;

    bool IsLastOfFestival => IsFestival && data.callback is { nextLevelID: var id } && GameMode.Of(data.area_id).Levels().All(level => level.levelID < id);

    void UnlockNextLevel()
    {
        if (NextLevel is not { Name: var name }) return;
        if (IsFestival) ConfigurationManager.I.UnlockLevel_Festival(name, autoSave: true);
        else ConfigurationManager.I.UnlockLevel_Decode(name, autoSave: true);
    }

    // A free picture whose time is up costs nothing here either.
    void TakeReadyPicture()
    {
        if (data.area_id != ZQ_AREA_ID.Decode || NextLevel is not { Name: var name }) return;
        AcquirePicHelper.CalculateDecodeAcquiredPicture();
        if (AcquirePicHelper.GetDecodeAcquireState(name) is not AcquireState.TimeComplete) return;
        UnlockNextLevel();
        AcquirePicHelper.AcquireDecodeLevel(name);
    }

    // The video may have ended when the player is back among the levels.
    void OpenNext()
    {
        UnlockNextLevel();
        if (this.Alive()) GoOn(data.callback?.NextAction);
        else LevelColumn.Refresh();
    }

    /// <summary>How many levels lie before the festival.</summary>
    sealed class FestivalTip : Card
    {
        readonly Label text;
        readonly ProgressBar slider;

        public FestivalTip(string name) : base(name, Palette.Cream, 760, 170)
        {
            (Anchor, Y, Alpha, Active, Hits) = (new(0.5f, 0), -120, 0, false, false);
            text = Add(new Label("Text") { FontSize = 40, SmallestSize = 24, Size = new(680, 64), Y = 34 });
            slider = Add(new ProgressBar("slider", 560, 50) { Y = -36 });
        }

        public void Show()
        {
            var (passed, needed) = (ConfigurationManager.I.GetMaxLevel_Decode(onlyUnlock: false), ABTest_021.GetUnlockFestivalContidion());
            if (passed < 2 || passed >= needed) return;
            text.Text = I18n.GetFormattedText(Strings.Unlock_tips_7, needed - passed);
            slider.Show(passed, needed);
            Active = true;
            this.FadeTo(1, 0.5f);
        }

        public void Hide() => this.FadeTo(0, 0.2f);
    }
}
