namespace Peekarium;

/// <summary>On the card of a free picture that is still shut: how long it takes, and a button that ends the wait or collects it.</summary>
public sealed class FreePictureOffer : Node, IStep
{
    readonly Label acquireText;
    readonly PushButton acquireBtn;
    readonly Image redImg;
    readonly Func<long> left;
    readonly Action over;
    bool counting;
    double next;

    /// <param name="left">The seconds that the picture in timing still takes.</param>
    /// <param name="over">The time is up.</param>
    public FreePictureOffer(float width, Action clicked, Func<long> left, Action over) : base("acquire")
    {
        (this.left, this.over) = (left, over);
        Children =
        [
            new Pill("strip", width, 84) { Y = 60, Children = [acquireText = new Heading("acquireText", fontSize: 48) { Size = new(width - 40, 70) }] },
            acquireBtn = new GreenButton("acquireBtn", icon: "video") { Width = width - 30, Y = -70, Clicked = clicked, Children = [redImg = new RedDot("redImg")] },
        ];
    }

    public void Show(LevelItemData level)
    {
        var ready = level.AcquireState == AcquireState.TimeComplete;
        if (ready) acquireText.Key = Strings.DailyFree;
        acquireBtn.Hue = ready ? Palette.Yellow : Palette.Green;
        acquireBtn.Text.Key = ready ? Strings.Acquirepkg : Strings.GetitNow;
        acquireBtn.Icon!.Active = !ready;
        redImg.Active = ready;
        (counting, next) = (level.OnCountdown, 0);
        Step(0);
    }

    /// <summary>Counts, once a second.</summary>
    public void Step(float seconds)
    {
        if (!counting || Stage!.Time < next) return;
        next = Stage.Time + 1;
        if (left() is >= 1 and var time) acquireText.Text = MuseumCommon.SetTimeText(time);
        else over();
    }
}
