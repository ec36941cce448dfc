namespace Peekarium;

/// <summary>How each window is made: a row a window, from the list of its folder.</summary>
public sealed class WindowTable
{
    readonly Func<UIWindowBase>?[] makers = new Func<UIWindowBase>?[Enum.GetValues<WindowID>().Length];

    public void Add(WindowID id, Func<UIWindowBase> make) => makers[(int)id] = make;

    public UIWindowBase? Make(WindowID id)
    {
        if (makers[(int)id]?.Invoke() is not { } window) return null;
        window.ID = id;
        window.Name = UIResourceDefine.WindowName(id);
        return window;
    }
}
