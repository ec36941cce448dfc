namespace Peekarium;

/// <summary>The card of a picture to mend. One that is shut opens for a video.</summary>
public sealed class FixGameItem : ColumnCard
{
    readonly FixGameRect fixGameRect;
    readonly PushButton m_ADGetBtn;

    public FixGameItem(FixGameRect fixGameRect) : base("FixGameItem")
    {
        this.fixGameRect = fixGameRect;
        lockImg.Y = 90;
        m_ADGetBtn = Add(new YellowButton("m_ADGetBtn", Strings.GetitNow, "video") { Width = 440, Y = -80, Clicked = ADGetBtnOnClick });
    }

    protected override string Title(LevelItemData level) => $"{level.m_LevelID}. {level.m_TitleName}";

    protected override void RefreshDisplay(LevelItemData level)
    {
        base.RefreshDisplay(level);
        playable = level.m_Unlock;
        lockImg.Active = m_ADGetBtn.Active = !level.m_Unlock;
    }

    protected override void OnPlayButtonClick()
    {
        if (m_LevelData is { m_Unlock: true } level) level.EnterGame();
    }

    void ADGetBtnOnClick()
    {
        if (m_LevelData is not { m_AssetName: var name }) return;
        GameUtility.WatchVideo(SystemDefine.AD_AcquireFreeLevel_FixGame, AdjustHelper.AD_EARLY_ACQUIRE_LEVEL_FIXGAME, () => fixGameRect.Open(name));
    }
}
