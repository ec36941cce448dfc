namespace Peekarium;

// The magnifier, the timer and what is noted of their use.
partial class BaseGameWindow
{
    List<PropClip> startProps = [], usedProps = [];
    List<Step> stepsTime = [];
    double lastFoundItemTime;
    bool needCheck = true;

    /// <summary>The goal that the magnifier looks for, as reports call it.</summary>
    protected string currentTagetID = "";
    /// <summary>A prop was used in this attempt.</summary>
    public bool usedToolsInLevel { get; protected set; }
    public bool GlassToolUsed { get; protected set; }
    /// <summary>What the magnifier points at.</summary>
    public ItemBase? targetGlassItem { get; set; }

    /// <summary>Shows how many props are left.</summary>
    protected abstract void RefreshPropsCount();
    /// <summary>The first goal that isn't found, or a certain one.</summary>
    public virtual ItemBase? FindOneItem() => null;
    public virtual ItemBase? FindTargetItem(int id) => null;
    /// <summary>Points the magnifier at the item.</summary>
    protected virtual void MarkItem(ItemBase itemBase) { }

    public virtual void GlassToolOnClick(int id, bool canUseInfiniteGlass) { }
    public virtual void CloseGlassToolView() { }
    public virtual void CheckCloseGlassToolView(ItemBase targetItem) { }
    public virtual void TimerToolOnClick() { }
    protected void SendAdjust_FoundItem(int index) { }
    protected void SetTimerBarColor(float time) { }
    protected void CheckTutorial5(Node? glassTf) { }
}
