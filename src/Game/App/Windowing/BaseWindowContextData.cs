namespace Peekarium;

/// <summary>What a window is told when it is shown. Each window has its own record.</summary>
public abstract record BaseWindowContextData;
