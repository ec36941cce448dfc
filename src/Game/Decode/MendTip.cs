namespace Peekarium;

/// <summary>Helps with a picture to mend: a button, and in its place the tip that it gave.</summary>
public sealed class MendTip : Node
{
    const float Pops = 0.5f, Beside = 62;

    readonly Node paper;
    readonly Label m_TipsText;
    readonly FeedBackButton feedBack;
    Tween? seq;

    public MendTip() : base("tip")
    {
        Children =
        [
            m_GlassBtn = new PropButton("m_GlassBtn", "Sprites/Atlas/PropIconAtlas/magnifier", 360, 140),
            paper = new Card("paper", Palette.Cream, 900, 164)
            {
                Children =
                [
                    new Image("bulb", "bulb") { Size = new(120), X = -374 },
                    m_TipsText = new Label("m_TipsText") { Look = TextLook.Bold, FontSize = 42, SmallestSize = 26, Size = new(690, 140), X = 60 },
                ],
            },
            feedBack = new FeedBackButton("m_FeedBackBtn") { X = 458 },
        ];
        Close(useAnimation: false);
    }

    public readonly PropButton m_GlassBtn;
    public PushButton m_FeedBackBtn => feedBack;

    /// <summary>A tip is read.</summary>
    public bool Shown => paper.Active;

    public string Text => m_TipsText.Text;

    public void Show(string text)
    {
        m_TipsText.Text = text;
        feedBack.Rest();
        Turn(tip: true);
        feedBack.Hop();
        Pop(paper);
    }

    public void Close(bool useAnimation)
    {
        var shown = Shown;
        Turn(tip: false);
        if (useAnimation && shown) Pop(m_GlassBtn);
    }

    void Turn(bool tip)
    {
        seq?.Complete();
        (m_GlassBtn.Active, paper.Active, feedBack.Active) = (!tip, tip, tip);
        paper.X = feedBack.Active ? -Beside : 0;
    }

    void Pop(Node node)
    {
        node.Scale = default;
        seq = node.ScaleTo(1, Pops).Ease(Curves.ElasticityCurve);
    }
}
