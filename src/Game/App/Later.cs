namespace Peekarium;

// Types of this room that are still to be built, with the least that keeps their callers whole.

/// <summary>Stands for a window that whoever opens it waits for: it leads on at once.</summary>
public sealed class LaterWindow : UIWindowBase
{
    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        After(0, () =>
        {
            Close();
            GameUtility.ShowTooltip(I18n.GetText(Strings.StayTuned));
        });
    }
}

static partial class Windows
{
    public static void Later(WindowTable table)
    {
        table.Stand(WindowID_FourthMode, () => new LaterWindow());
    }
}
