namespace Peekarium;

/// <summary>One page of the menu, between its top bar and its modes.</summary>
public abstract class BaseMenuRect : Node
{
    /// <summary>Room over the first card for the entrances to what is on right now.</summary>
    protected const float Entrances = 232;

    protected readonly List<LevelItemData> levelItemDatas = [];

    protected BaseMenuRect(string name) : base(name)
    {
        Stretch();
        Active = false;
        m_TopBtn = Add(new JumpButton("topBtn", "arrow-up"));
        m_BottomBtn = Add(new JumpButton("bottomBtn", "arrow-down"));
    }

    /// <summary>Shortcuts in a long list: back to its top, and on to the level that is open.</summary>
    protected IconButton m_TopBtn { get; }
    protected IconButton m_BottomBtn { get; }

    public LevelItemData? GetLevelItemData(int id) => levelItemDatas.Find(level => level.m_LevelID == id);

    /// <summary>Lists a level of the mode, or looks again how far the player is in it. False where nothing is known of that.</summary>
    protected bool Load(GameMode mode, int chapterID, string group, NormalLevelConfig row)
    {
        if (GetLevelItemData(row.levelID) is not { } level) levelItemDatas.Add(level = new());
        level.ResetConfig(chapterID, group, row);
        return level.Follow(mode, row);
    }

    public virtual void Initialize() { }

    public virtual void Show(Action? onComplete)
    {
        foreach (var button in (ReadOnlySpan<IconButton>)[m_TopBtn, m_BottomBtn])
        {
            button.Clicked = null;
            button.Active = false;
        }
    }

    public void ClearLevelData()
    {
        foreach (var level in levelItemDatas) level.texture = null;
        levelItemDatas.Clear();
    }

    public virtual void Hide()
    {
        if (!Active) return;
        ClearLevelData();
        TexturePool.ClearPool();
        Active = false;
    }

    public virtual void MoveToFirstUnlockItem() { }
    public virtual void RefreshText() { }
}
