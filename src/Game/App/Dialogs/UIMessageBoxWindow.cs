namespace Peekarium;

/// <summary>Says something and offers up to three answers. Opened by <see cref="UICenterMasterManager.ShowMessageBox(string)"/>.</summary>
public sealed class UIMessageBoxWindow : PopupWindow
{
    readonly Label message;
    readonly PushButton left, middle, right;

    protected override bool Keep => true;

    public UIMessageBoxWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        (Enters, Leaves, SecondsIn, SecondsOut) = (Entrance.Swell, Entrance.Swell, 0.3f, 0.3f);
        Add(Container = new PopupFrame("Container", 880, 560)
        {
            Children =
            [
                message = new Label("message") { FontSize = 46, SmallestSize = 28, Size = new(740, 280), Y = 76 },
                left = new RedButton("leftButton") { Width = 350, AnchoredPosition = new(-190, -166) },
                middle = new GreenButton("middleButton") { Y = -166 },
                right = new GreenButton("rightButton") { Width = 350, AnchoredPosition = new(190, -166) },
                new CloseButton("closeButton") { Clicked = () => UICenterMasterManager.I.CloseMessageBox() },
            ],
        });
    }

    public override void ResetWindow()
    {
        foreach (var button in (PushButton[])[left, middle, right]) button.Active = false;
    }

    public void SetMsg(string text) => message.Text = text;
    public void RegisterLeftButtonCallback(string label, Action action) => Offer(left, label, action);
    public void RegisterMiddleButtonCallback(string label, Action action) => Offer(middle, label, action);
    public void RegisterRightButtonCallback(string label, Action action) => Offer(right, label, action);

    // Closing is up to the action.
    static void Offer(PushButton button, string label, Action action)
    {
        button.Text.Text = label;
        button.Clicked = action;
        button.Active = true;
    }
}
