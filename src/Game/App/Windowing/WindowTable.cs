namespace Peekarium;

/// <summary>How each window is made: a row a window, from the list of its folder.</summary>
public sealed class WindowTable
{
    public static readonly int Count = Enum.GetValues<WindowID>().Length;

    readonly Func<UIWindowBase>?[] makers = new Func<UIWindowBase>?[Count];

    readonly Dictionary<WindowID, Func<BaseWindowContextData>> examples = [];

    /// <param name="example">What a window that needs a record can be tried with.</param>
    public void Add(WindowID id, Func<UIWindowBase> make, Func<BaseWindowContextData>? example = null)
    {
        makers[(int)id] = make;
        if (example is not null) examples[id] = example;
    }

    public BaseWindowContextData? Example(WindowID id) => examples.GetValueOrDefault(id)?.Invoke();

    public bool Has(WindowID id) => makers[(int)id] is not null;

    public UIWindowBase? Make(WindowID id)
    {
        if (makers[(int)id]?.Invoke() is not { } window) return null;
        window.ID = id;
        window.Name = UIResourceDefine.WindowName(id);
        return window;
    }
}
