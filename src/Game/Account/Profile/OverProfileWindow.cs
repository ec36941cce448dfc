namespace Peekarium;

/// <summary>A window that is opened from the profile and stands in its place until it closes.</summary>
public abstract class OverProfileWindow : PopupWindow
{
    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        foreach (var profile in ProfileWindow.All)
        {
            profile.TransparencyWindow(true, 0);
            // The profile has darkened the screen already.
            if (profile.isShown) Mask.Tint = Color.Clear;
        }
    }

    protected override void BeforeSlideOut() => BringBack(0.3f);
    protected override void AfterSlideOut() => BringBack(0);

    static void BringBack(float delay)
    {
        foreach (var profile in ProfileWindow.All) profile.TransparencyWindow(false, delay);
    }

    /// <summary>The player has another name, portrait or progress.</summary>
    protected static void RefreshPlayer()
    {
        foreach (var profile in ProfileWindow.All)
        {
            profile.RefreshHeadImage();
            profile.RefreshNameText();
        }
        UIMenuWindow.I?.RefreshHeadImage();
        UIMenuWindow.I?.RefreshNameText();
    }
}
