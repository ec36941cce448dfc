namespace Peekarium;

/// <summary>The page of pictures to mend.</summary>
public sealed class FixGameRect : LevelColumn
{
    readonly UrgeupdateItem m_UrgeupdateItem = new("UrgeupdateItem");

    public FixGameRect() : base("FixGameRect", Entrances) { }

    protected override ColumnCard MakeCard() => new FixGameItem(this);

    public override void LoadInfo()
    {
        DownloadManager.I.ClearStack();
        var tables = ConfigurationManager.I;
        foreach (var row in tables.fixGameConfig)
        {
            if (GetLevelItemData(row.levelID) is not { } level) levelItemDatas.Add(level = new());
            level.ResetConfig(0, ResourcesUtils.GroupType_FixGame, row);
            if (tables.GetWebLevelInfo_FixGameForName(row.assetName) is { } info)
                level.ChangeInfo(info.unlockLevel, info.passLevel, info.starCount, I18n.GetText(row.levelName), info.packageAcquired, tables.NewLevelsInfo.Contains(info));
        }
        RefreshAcquireState();
        RefreshLevelItems();
    }

    protected override IReadOnlyList<object> Elements() => [.. levelItemDatas, m_UrgeupdateItem];

    /// <summary>Opens a picture that a video was watched for.</summary>
    public void Open(string assetName)
    {
        Unlock(assetName);
        ListAnew();
    }

    protected override void KeepOpen(string assetName) => ConfigurationManager.I.UnlockLevel_FixGame(assetName, autoSave: true);
}
