namespace Peekarium;

/// <summary>A pop-up that is opened with a record; without one it comes back from behind another window, as it was.</summary>
public abstract class PopupWindow<T> : PopupWindow where T : BaseWindowContextData
{
    protected T Given { get; private set; } = null!;

    /// <summary>Shows what the record says, before the window slides in.</summary>
    protected virtual void Take(T given) { }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        if (contextData is T given) Take(Given = given);
        base.ShowWindow(contextData);
    }
}
