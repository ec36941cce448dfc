namespace Peekarium;

/// <summary>What the buttons of a window do in the eyes of whoever opens it; each window says which is which.</summary>
public sealed class CallbackContextData(Action? callback_1 = null, Action? callback_2 = null, Action? closeCallback = null) : BaseWindowContextData
{
    public Action? callback_1 = callback_1;
    public Action? callback_2 = callback_2;
    public Action? closeCallback = closeCallback;
}
