namespace Peekarium;

/// <summary>The week's best: the first three on their steps, the others below one another, the player at the foot.</summary>
public sealed class UIRankWindow : PopupWindow, IStep
{
    public const float CellHeight = 180, Spacing = 15, Pitch = CellHeight + Spacing;
    const float PanelLength = 1290, intervalTime = 5;

    readonly KWScrollRect list;
    readonly Node m_ScrollRect, dot;
    readonly Label m_RefreshTimeText;
    readonly RankRow m_SelfRankItem;
    readonly List<RankItem> rankItems = [];
    int lasthidecount;
    float timer;

    protected override Node Container { get; }

    public UIRankWindow()
    {
        PageType = 3;
        Children =
        [
            Container = new PopupFrame("m_ContainerRect", 980, 1700)
            {
                Y = -40,
                Children =
                [
                    new Title("m_TitleText", Strings.Rank_Title),
                    m_RefreshTimeText = new Label("m_RefreshTimeText") { FontSize = 36, SmallestSize = 24, Size = new(640, 50), Y = 742 },
                    new IconButton("gift", "gift", Palette.Purple) { Size = new(116), AnchoredPosition = new(-400, 752), Clicked = OnGiftButtonClick, Children = [dot = new RedDot("dot", 40)] },
                    list = new KWScrollRect("list")
                    {
                        Size = new(920, PanelLength), Y = 58, Scrolled = _ => RefreshLevelItems(false),
                        Content = m_ScrollRect = new Node("m_ScrollRect")
                        {
                            Width = 920, Anchor = new(0.5f, 1), Pivot = new(0.5f, 1),
                            Children = [new Image("podium") { Surface = new PodiumSurface(), Size = new(850, RankItem.Steps), Anchor = new(0.5f, 1), Pivot = new(0.5f, 0), Y = RankItem.Foot, Hits = false }],
                        },
                    },
                    new Well("own", 944, 230) { Y = -713, Surface = new WellSurface(Palette.Brown), Hits = false },
                    m_SelfRankItem = new RankRow("m_SelfRankItem") { Y = -713, Hue = Palette.Yellow },
                    new CloseButton { Clicked = Close },
                ],
            },
        ];
    }

    protected override bool ShownOnce => true;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        RankHelper.Check_OpenRankingList();
        timer = intervalTime;
        Refresh();
        base.ShowWindow(contextData);
    }

    void Refresh()
    {
        RefreshLevelItems(true);
        m_SelfRankItem.Show(RankHelper.currentRankIndex_different, RankHelper.GetCurrentSelfRankInfo_Different());
        dot.Active = UIRankGiftWindow.HasGift;
    }

    /// <summary>Lends rows to the places in sight.</summary>
    public void RefreshLevelItems(bool force)
    {
        var above = (int)Math.Max(m_ScrollRect.Y / Pitch, 0);
        if (above == lasthidecount && !force) return;
        lasthidecount = above;
        var board = RankHelper.GetCompletelyRankInfos_Different(true);
        var places = Math.Min(board.Count, RankHelper.maxRankCount);
        m_ScrollRect.Height = places * Pitch;
        rankItems.ForEach(static item => item.Active = false);
        var last = Math.Min(places, above + (int)MathF.Ceiling(PanelLength / CellHeight) + 1);
        // The steps are as high as three rows.
        for (var place = above < 3 ? 1 : above + 1; place <= last; place++)
        {
            if (rankItems.Find(static item => !item.Active) is not { } item) rankItems.Add(item = m_ScrollRect.Add(new RankItem { Anchor = new(0.5f, 1) }));
            item.Active = true;
            item.SetInfo(board[place - 1], place);
        }
    }

    public void Step(float seconds)
    {
        timer += seconds;
        if (timer < intervalTime) return;
        timer = 0;
        RefreshRemainText();
    }

    void RefreshRemainText()
    {
        var left = RankHelper.GetWeekRemainTime();
        if (left <= TimeSpan.Zero)
        {
            RankHelper.Check_OpenGame();
            timer = intervalTime;
        }
        else if (RankHelper.IsSeasonClearing())
        {
            m_RefreshTimeText.Key = Strings.Rank_Clearing;
        }
        else
        {
            m_RefreshTimeText.Text = I18n.GetFormattedText(Strings.Rank_Remain, left.Days, left.Hours, left.Minutes);
        }
    }

    void OnGiftButtonClick()
    {
        TransparencyWindow(true, 0);
        UICenterMasterManager.I.ShowWindow(WindowID_RankGift, new CallbackContextData(closeCallback: () =>
        {
            TransparencyWindow(false, 0);
            dot.Active = UIRankGiftWindow.HasGift;
        }));
    }
}
