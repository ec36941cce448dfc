namespace Peekarium;

/// <summary>Two cards that a finger or the arrows push; below them what the one in front has brought so far, and its way in.</summary>
public sealed class SliderGroup : Node, IDrag, IClick, IStep
{
    const float ItemWidth = 534, MinusScaleFactor = 0.3f, MaxSpeed = 3000, resetTimer = 0.3f, Flick = 0.7f;
    const int Duel = 1, ModeCount = 2;

    readonly ModeCard m_Mode1, m_Mode2;
    readonly Portrait player;
    readonly PushButton m_LeftBtnImage, m_RightBtnImage, play;
    readonly Label m_ModeText, m_HightestScoreText, m_WeekScoreText;
    readonly Node m_CountdownTransform;
    readonly Countdown m_CountdownText;
    int m_CurrentModeID = Duel;
    float m_Xcache, pushed, pace;
    Tween? snap;

    public SliderGroup() : base("SliderGroup")
    {
        Hits = true;
        Stretch();
        Children =
        [
            m_ModeText = new Title("m_ModeText", width: 700) { Anchor = new(0.5f, 0.5f), Y = 560, Hue = Palette.Purple },
            m_Mode1 = new ModeCard("m_Mode1", new DuelSurface())
            {
                Things =
                [
                    player = new Portrait("player", 270, Palette.Yellow) { AnchoredPosition = new(-96, 170), Interactable = false, Hits = false },
                    Fox(),
                    new Image("bolt", "bolt") { Size = new(270), Hits = false },
                ],
            },
            m_Mode2 = new ModeCard("m_Mode2", new MatSurface(Palette.Purple)) { Things = [new Friend("friend", "frog", 400) { Y = -350, Glad = true }] },
            m_LeftBtnImage = new IconButton("m_LeftBtnImage", "back", Palette.Orange) { Size = new(128), AnchoredPosition = new(-452, 90), Clicked = () => OnChangeButtonClick(-1) },
            m_RightBtnImage = new IconButton("m_RightBtnImage", "next", Palette.Orange) { Size = new(128), AnchoredPosition = new(452, 90), Clicked = () => OnChangeButtonClick(1) },
            new Row("scores") { Size = new(960, 96), Y = -384, Spacing = 24, Children = [Score("m_WeekScoreText", "star", out m_WeekScoreText), Score("m_HightestScoreText", "trophy", out m_HightestScoreText)] },
            play = new MainButton("play", Strings.Play, "play") { Size = new(620, 172), Y = -560, Clicked = OnPlayButtonClick },
            m_CountdownTransform = new Pill("m_CountdownTransform", 400, 112)
            {
                Y = 90, Hits = false,
                Children = [new Image("icon", "timer") { Size = new(140), X = -180, Hits = false }, m_CountdownText = new Countdown("m_CountdownText", 70) { Short = true, Size = new(270, 90), X = 40, Over = RefreshView }],
            },
        ];
        play.Text.FontSize = 72;
    }

    static Portrait Fox()
    {
        var fox = new Portrait("other", 270) { AnchoredPosition = new(96, -170), Interactable = false, Hits = false };
        fox.Show(19);
        return fox;
    }

    static Pill Score(string name, string icon, out Label text) =>
        new($"{name}_bg", 468, 88) { Hits = false, Children = [new Image("icon", icon) { Size = new(88), X = -196, Hits = false }, text = new Heading(name, fontSize: 42) { Size = new(350, 74), X = 32 }] };

    /// <summary>From card to card.</summary>
    static float m_PaddingOffset => SystemDefine.RealWidth() * 0.5f + ItemWidth / 2 * MinusScaleFactor;

    protected override void OnCreate() => On<ScreenResized>(_ => Settle());

    // While it was hidden the screen may have got another width.
    protected override void OnEnable()
    {
        Settle();
        Run(CutStickers());
    }

    // One a frame, the first time that they are seen.
    IEnumerator<Wait> CutStickers()
    {
        foreach (var (thing, x, y, size, turn) in ((string, float, float, float, float)[])[("donut", -152, 268, 150, 12), ("fish", 18, 278, 170, -6), ("strawberry", 180, 224, 130, 8), ("ball", -176, 94, 140, 0), ("crab", 152, 60, 156, -10)])
        {
            if (m_Mode2.View.Find(thing) is not null) continue;
            yield return Wait.Frame;
            var picture = Cutout.Of(Resources.Sprite($"thing-{thing}")!, size);
            m_Mode2.View.Add(new Image(thing) { Sprite = picture, Size = picture.Size, AnchoredPosition = new(x, y), Rotation = new(0, 0, turn), Hits = false });
        }
    }

    /// <summary>What the card in front has to tell.</summary>
    public void RefreshView()
    {
        var duel = m_CurrentModeID == Duel;
        player.Show(ConfigurationManager.I.props.currentHeadIndex);
        m_ModeText.Key = duel ? Strings.ChallengeMode_Different : Strings.JustFindit;
        (m_LeftBtnImage.Hue, m_RightBtnImage.Hue) = duel ? (Palette.Metal, Palette.Orange) : (Palette.Orange, Palette.Metal);
        m_WeekScoreText.Text = I18n.GetLine(Strings.ChallengeMode_WeekHightest, duel ? PVPDataHelper.GetDifferentScore(week: true) : PVPDataHelper.GetChallengeScore(week: true));
        m_HightestScoreText.Text = duel ? I18n.GetLine(Strings.ChallengeMode_WeekWins, PVPDataHelper.GetDifferentScore(week: false))
            : I18n.GetLine(Strings.HighestScore, PVPDataHelper.GetChallengeScore(week: false));
        var wait = duel ? PVPFailHelper.GetRemainTime() : 0;
        m_CountdownText.Until = TimeUtility.GetCurrentTimestamp() + wait;
        (m_CountdownTransform.Active, play.Icon!.Active) = (wait > 0, wait <= 0);
        play.InvalidateLayout();
        Place();
    }

    // A finger that lets go may have rested for a frame.
    public void Step(float seconds)
    {
        var most = MaxSpeed * seconds;
        m_Xcache += Math.Clamp(pushed, -most, most);
        pace = pushed != 0 ? pushed / most : pace / 2;
        pushed = 0;
        Place();
    }

    void Place()
    {
        (m_Mode1.X, m_Mode2.X) = (m_Xcache, m_Xcache + m_PaddingOffset);
        foreach (var card in (ReadOnlySpan<ModeCard>)[m_Mode1, m_Mode2])
        {
            var scale = 1 - MinusScaleFactor * Math.Clamp(MathF.Abs(card.X) / m_PaddingOffset, 0, 1);
            card.Scale = new(scale, scale, 1);
        }
    }

    public void BeginDrag(Pointer p) => snap?.Kill();

    public void Drag(Pointer p) => pushed += p.Delta.X;

    // A flick brings the other card, however short it was; else the nearer one comes.
    public void EndDrag(Pointer p)
    {
        var nearest = m_PaddingOffset / 2 > -m_Xcache ? Duel : ModeCount;
        var flicked = MathF.Abs(pace) >= Flick && nearest == m_CurrentModeID;
        ResetToTargetItem(flicked ? nearest - MathF.Sign(pace) : nearest);
    }

    // The picture in front is a way in, too; the other comes to the front.
    public void PointerClick(Pointer p)
    {
        var card = m_Mode1.Contains(p.Position) ? Duel : m_Mode2.Contains(p.Position) ? ModeCount : 0;
        if (card == m_CurrentModeID) play.Click();
        else if (card > 0) ResetToTargetItem(card);
    }

    void ResetToTargetItem(int card)
    {
        m_CurrentModeID = Math.Clamp(card, Duel, ModeCount);
        RefreshView();
        snap?.Kill();
        snap = this.Count(m_Xcache, (Duel - m_CurrentModeID) * m_PaddingOffset, resetTimer, x => m_Xcache = x);
    }

    void Settle()
    {
        snap?.Kill();
        m_Xcache = (Duel - m_CurrentModeID) * m_PaddingOffset;
        Place();
    }

    void OnChangeButtonClick(int step) => ResetToTargetItem(m_CurrentModeID + step);

    void OnPlayButtonClick() => UICenterMasterManager.I.ShowWindow(m_CurrentModeID != Duel ? WindowID_FifthMode : PVPFailHelper.GetRemainTime() < 1 ? WindowID_PVPDifferentMode : WindowID_PVPWait);

    /// <summary>A way to play, as a picture.</summary>
    sealed class ModeCard : Card
    {
        public ModeCard(string name, Surface ground) : base(name, Palette.White, ItemWidth, 780)
        {
            (Y, Hits) = (90, false);
            View = Add(new Diorama("view", ItemWidth - 32, 748) { Corner = 24 });
            View.Add(new Image("ground") { Surface = ground, Size = View.Size, Hits = false });
        }

        public Diorama View { get; }
        public IReadOnlyList<Node> Things
        {
            init
            {
                foreach (var thing in value) View.Add(thing);
            }
        }
    }
}
