namespace Peekarium;

/// <summary>Tells of an open mode by its menu panel.</summary>
public sealed class UnlockModeTipContextData(int mode, string guideStr, Action? onCloseCallback, GameSuccessCallback? callback) : BaseWindowContextData
{
    public readonly int mode = mode;
    public readonly string guideStr = guideStr;
    public readonly Action? onCloseCallback = onCloseCallback;
    public readonly GameSuccessCallback? callback = callback;
}

/// <summary>Leads to an open mode.</summary>
public sealed class UnlockModeContextData(ZQ_AREA_ID area_id, Action? gotoCallBack) : BaseWindowContextData
{
    public readonly ZQ_AREA_ID area_id = area_id;
    public readonly Action? gotoCallBack = gotoCallBack;
}

/// <summary>How far a closed mode is: of 1 Decode, 2 the museum, 3 the find modes, 4 duels.</summary>
public sealed class UnlockModeConditionTipWindowContextData(int currentConditoin, int needCondition, int mode) : BaseWindowContextData
{
    public readonly int currentConditoin = currentConditoin;
    public readonly int needCondition = needCondition;
    public readonly int mode = mode;
}
