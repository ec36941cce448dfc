/*
 * Blocks the player for a few seconds after a run of misses and then closes by itself. Take writes
 * how many chances are left, and Step counts down and closes the window.
 */
namespace Peekarium;

public sealed record PVPErrorContextData(int remianCount) : BaseWindowContextData;

/// <summary>Too many wrong taps in a row: a short rest, while the others play on.</summary>
public sealed class UIPVPErrorWindow : PopupWindow<PVPErrorContextData>, IStep
{
    readonly Label m_RemainText, m_CountDownText;
    float remainTime = 5;
    /// <summary>
    /// Starts at 0 and thus differs from the first value, 5, so the first step writes the text.
    /// </summary>
    int shown;

    public UIPVPErrorWindow()
    {
        (windowData.navigationMode, windowData.fixedWindow, PageType) = (UIWindowNavigationMode.IgnoreNavigation, true, 3);
        Add(Container = new PopupFrame("Container", 820, 560)
        {
            Y = -60,
            Children =
            [
                new Friend("friend", "bear", 310) { Anchor = new(0.5f, 1), Y = 52 },
                new Title("m_TitleText", Strings.Warning_Tilte),
                m_RemainText = new Label("m_RemainText") { Look = TextLook.Heading, FontSize = 60, SmallestSize = 34, Size = new(720, 110), Y = 80 },
                new Well("time", 420, 170) { Y = -100, Children = [m_CountDownText = new Heading("m_CountDownText", fontSize: 100) { Size = new(390, 140) }] },
            ],
        });
    }

    public override bool HoldsBack => true;

    protected override void Take(PVPErrorContextData given) => m_RemainText.Text = I18n.GetLine(Strings.Warning_Remian, given.remianCount);

    public void Step(float seconds)
    {
        remainTime -= seconds;
        // Rounds up, so 4.2 seconds still show 5, and 0 stays for the last second before closing
        // at -1: about six seconds in all. The text has room for one digit only.
        var left = Math.Max((int)MathF.Ceiling(remainTime), 0);
        if (left != shown) m_CountDownText.Text = $"00:0{shown = left}";
        if (remainTime <= -1 && !Leaving) Close();
    }
}
