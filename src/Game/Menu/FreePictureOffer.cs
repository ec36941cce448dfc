namespace Peekarium;

/// <summary>On the card of a free picture that is still shut: how long it takes, and a button that ends the wait or collects it.</summary>
public sealed class FreePictureOffer : Node
{
    readonly Label acquireText;
    readonly PushButton acquireBtn;
    readonly Image redImg;

    public FreePictureOffer(Action clicked, float width) : base("acquire") => Children =
    [
        new Pill("strip", width, 84) { Y = 60, Hits = false, Children = [acquireText = new Heading("acquireText", fontSize: 48) { Size = new(width - 40, 70) }] },
        acquireBtn = new GreenButton("acquireBtn", icon: "video") { Width = width - 30, Y = -70, Clicked = clicked, Children = [redImg = new RedDot("redImg")] },
    ];

    public bool Ready
    {
        set
        {
            if (value) acquireText.Key = Strings.DailyFree;
            acquireBtn.Hue = value ? Palette.Yellow : Palette.Green;
            acquireBtn.Text.Key = value ? Strings.Acquirepkg : Strings.GetitNow;
            acquireBtn.Icon!.Active = !value;
            redImg.Active = value;
        }
    }

    public void Count(long seconds) => acquireText.Text = TimeText(seconds);

    public static string TimeText(long seconds) => $"{seconds / 3600:d2}:{seconds / 60 % 60:d2}:{seconds % 60:d2}";
}
