namespace Peekarium;

/// <summary>What it took to end the round, and what follows when the window closes.</summary>
public sealed record PromotionContextData(int maxCount, Action? OnCloseCallback) : BaseWindowContextData;

/// <summary>Between two rounds: who leads, who follows, and who packs a suitcase.</summary>
public sealed class UIPromotionWindow : PopupWindow<PromotionContextData>, IStep
{
    const float RowHeight = 214, Blink = 0.4f, Vanish = 0.3f;
    const int Blinks = 7;

    readonly PopupFrame frame;
    readonly Node m_PersonRect;
    readonly Label m_TipText;
    readonly Particles m_RibbonPS;
    int countdownTime = 5;
    float timer;

    public UIPromotionWindow()
    {
        (windowData.navigationMode, windowData.fixedWindow, PageType, Greeting) = (UIWindowNavigationMode.IgnoreNavigation, true, 3, "win");
        Mask.Add(new Rays("m_LightholeImg", Palette.Yellow) { Y = 300 });
        Mask.Add(m_RibbonPS = new Ribbons("m_RibbonPS"));
        Add(Container = new Node("m_ContainerRect")
        {
            Size = new(980, 1214),
            Y = -90,
            Children =
            [
                new Friend("friend", "bear", 330) { Anchor = new(0.5f, 1), Y = 52, Glad = true },
                frame = new PopupFrame("bg", 980, 1214),
                new Title("m_TitleText", Strings.Promotion_Tip, 860),
                m_PersonRect = new Node("m_PersonRect") { Anchor = new(0.5f, 1), Y = -118 },
                m_TipText = new Label("m_TipText") { Look = TextLook.Heading, FontSize = 56, SmallestSize = 36, Size = new(800, 90), Anchor = new(0.5f, 0), Y = 100 },
            ],
        });
    }

    public override bool HoldsBack => true;

    protected override void Take(PromotionContextData given)
    {
        PVPAIHelper.GetFirstAndLastAIPerson(out _, out _);
        var persons = PVPAIHelper.activedAIPersons;
        for (var i = 0; i < persons.Count; i++) AddRow(persons[i], i).Hue = i == 0 ? Palette.Yellow : Palette.Cream;
        if (PVPAIHelper.eliminatedAIPerson is { } gone) Run(Leave(AddRow(gone, persons.Count)));
        Container.Height = frame.Height = 1214 - (4 - m_PersonRect.Children.Count) * 160;
        ShowTime();
        m_RibbonPS.Play();
    }

    RankRow AddRow(AIPerson person, int place)
    {
        var row = m_PersonRect.Add(new RankRow("PromotiionItem", 192) { Y = -100 - place * RowHeight });
        row.Show(place + 1, person.Face, person.Name, $"{person.foundItemCount}/{Given.maxCount}", $"{I18n.GetText(Strings.Score)}: {person.score}");
        return row;
    }

    // The others take the room.
    IEnumerator<Wait> Leave(RankRow row)
    {
        row.Y -= 16;
        row.Leave();
        for (var i = 1; i <= Blinks; i++)
        {
            yield return Wait.Seconds(Blink);
            row.Alarmed = i % 2 == 0;
        }
        AudioManager.I.PlaySound("pop");
        row.FadeTo(0, Vanish);
        row.ScaleTo(0.2f, Vanish);
        m_PersonRect.MoveYTo(m_PersonRect.Y - 96, Vanish);
    }

    void ShowTime() => m_TipText.Text = I18n.GetFormattedText(Strings.Promotion_Countdown, countdownTime);

    public void Step(float seconds)
    {
        timer += seconds;
        if (timer < 1 || countdownTime < 0) return;
        timer = 0;
        if (--countdownTime >= 0)
        {
            ShowTime();
            AudioManager.I.PlaySound(countdownTime > 0 ? "tick" : AudioName.CountdownLast);
        }
        else Close();
    }

    protected override void AfterSlideOut() => Given.OnCloseCallback?.Invoke();
}
