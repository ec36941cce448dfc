namespace Peekarium;

// Types of this room that are still to be built, with the least that keeps their callers whole.

public sealed class CallbackContextData(Action? callback_1 = null, Action? callback_2 = null, Action? closeCallback = null) : BaseWindowContextData
{
    public Action? callback_1 = callback_1;
    public Action? callback_2 = callback_2;
    public Action? closeCallback = closeCallback;
}
