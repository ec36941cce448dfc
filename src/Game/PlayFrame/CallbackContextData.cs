namespace Peekarium;

/// <summary>What the buttons of a window do in the eyes of whoever opens it; each window says which is which.</summary>
public sealed record CallbackContextData(Action? callback_1 = null, Action? callback_2 = null, Action? closeCallback = null) : BaseWindowContextData;
