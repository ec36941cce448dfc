namespace Peekarium;

/// <summary>Where a shop was opened from, and what happens when it closes.</summary>
public sealed record ShopContextData(Action? CloseCallback, int GameType, string AdjustLevelContext, AdjustHelper.ADEvent_Old? ADEvent, ZQ_AREA_ID area_id) : BaseWindowContextData
{
    public ShopContextData(Action? CloseCallback = null) : this(CloseCallback, 0, "nil", null, ZQ_AREA_ID.Non) { }

    /// <summary>The caller's report; the shop goes on with it.</summary>
    public AdjustHelper.ADEvent_Old? ADEvent = ADEvent;
    /// <summary>What the back key does in the large shop.</summary>
    public Action? returnLogic;

    /// <summary>Runs once the shop is out of sight.</summary>
    public Action? Left;
}
