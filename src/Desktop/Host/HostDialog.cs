using Peekarium.Engine;

namespace Peekarium.Desktop;

/// <summary>A word of the host to the player: to be confirmed or left, or only to be read.</summary>
sealed class HostDialog : Image
{
    protected override bool Solid => true;

    public HostDialog(string title, string text, string? yes = null, Action? then = null) : base("HostDialog")
    {
        Tint = Color.Of("#4A2B3AAA");
        Stretch();
        var frame = new PopupFrame("Container", 880, 620)
        {
            Children =
            [
                new Title("title", title),
                new Label("text") { Text = text, FontSize = 46, SmallestSize = 28, Size = new(740, 260), Y = 56 },
            ],
        };
        if (yes is null)
        {
            frame.Add(new GreenButton("confirm", Strings.Confirm) { Y = -188, Clicked = Destroy });
        }
        else
        {
            frame.Add(new RedButton("cancel", Strings.Cancel) { Width = 350, AnchoredPosition = new(-190, -188), Clicked = Destroy });
            frame.Add(new GreenButton("confirm", yes) { Width = 350, AnchoredPosition = new(190, -188), Clicked = () => { Destroy(); then?.Invoke(); } });
        }
        frame.Add(new CloseButton { Clicked = Destroy });
        Add(frame);
    }

    protected override void OnCreate() => On<KeyPressed>(pressed =>
    {
        if (pressed.Key == Key.Back) Destroy();
    });
}
