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
        var mode = GameMode.FixGame;
        foreach (var row in mode.Levels()) Load(mode, 0, mode.Group, row);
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
