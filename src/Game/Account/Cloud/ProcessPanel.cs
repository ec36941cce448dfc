namespace Peekarium;

/// <summary>While the progress is on its way, an acorn flies between the squirrel and the cloud. Nobody knows how long it takes: it waits shortly before its end.</summary>
public sealed class ProcessPanel : Node, IStep
{
    const float Begins = 0.05f, Waits = 0.9f, EachSecond = 0.3f;

    readonly Image acorn;
    readonly Label m_ProcessDesText;
    readonly ProgressBar m_ProcessSlider;
    Action? then;
    int type;
    bool over, fills;

    public ProcessPanel() : base("m_ProcessPanel")
    {
        Active = false;
        Stretch();
        Children =
        [
            new Blocker("shade") { Tint = Label.Ink.Fade(0.5f) },
            new PopupFrame("frame", 860, 860)
            {
                Children =
                [
                    new Diorama("sky", 760, 470)
                    {
                        Y = 140,
                        Children =
                        [
                            new Image("air") { Surface = new MatSurface(Palette.Blue), Size = new(760, 470) },
                            new Friend("friend", "squirrel", 230) { AnchoredPosition = new(-246, -222), Glad = true },
                            new Image("cloud", "cloud") { Size = new(360), AnchoredPosition = new(206, 96) },
                            acorn = new Image("acorn", "acorn") { Size = new(140), Rotation = new(0, 0, -18) },
                        ],
                    },
                    m_ProcessDesText = new Label("m_ProcessDesText") { Look = TextLook.Heading, FontSize = 48, SmallestSize = 30, Size = new(760, 80), Y = -170 },
                    m_ProcessSlider = new ProgressBar("m_ProcessSlider", 740, 84) { Y = -290 },
                ],
            },
        ];
    }

    /// <param name="type">1 from here to the cloud, 2 back again, 3 when what is there is deleted.</param>
    public void Begin(int type)
    {
        (Active, over, then, this.type) = (true, false, null, type);
        m_ProcessDesText.Text = type is 3 ? "正在删除线上存档" : I18n.GetText(type is 1 ? Strings.Account_16 : Strings.Account_20);
        Show(Begins);
        m_ProcessSlider.Text.Text = "0%";
    }

    /// <param name="fills">The bar runs to its end first.</param>
    public void End(bool fills, Action then) => (over, this.fills, this.then) = (true, fills, then);

    public void Step(float seconds)
    {
        var value = m_ProcessSlider.Value;
        if (over && (!fills || value >= 1))
        {
            Active = false;
            if (type is not 3) then?.Invoke();
            return;
        }
        // The last stretch is run in half a second.
        if (over) Show(value + EachSecond * 2 * seconds);
        else if (value < Waits) Show(value + EachSecond * seconds);
    }

    void Show(float value)
    {
        m_ProcessSlider.Value = value;
        m_ProcessSlider.Text.Text = $"{(int)(m_ProcessSlider.Value * 100)}%";
        var way = type is 1 ? value : 1 - value;
        acorn.AnchoredPosition = new(-170 + 376 * way, -60 + 560 * way * (1.3f - way));
    }
}
