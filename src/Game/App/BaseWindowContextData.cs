namespace Peekarium;

/// <summary>What a window is told when it is shown. Each window has its own record.</summary>
public abstract class BaseWindowContextData;

public sealed class CallbackContextData(Action? callback_1 = null, Action? callback_2 = null, Action? closeCallback = null) : BaseWindowContextData
{
    public Action? callback_1 = callback_1;
    public Action? callback_2 = callback_2;
    public Action? closeCallback = closeCallback;
}

public sealed class GameTypeConfirmWindowContextData(int gameType) : BaseWindowContextData
{
    public int gameType = gameType;
}

public sealed class ADShortTermGoalWindowContextData(int type) : BaseWindowContextData
{
    public int type = type;
}

public sealed class FacebookWindowContextData(int type) : BaseWindowContextData
{
    public int type = type;
}
