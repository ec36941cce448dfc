namespace Peekarium;

/// <summary>The week's best: the first three on their steps, the others below one another, the player at the foot.</summary>
public sealed class UIRankWindow : PopupWindow, IStep
{
    const float intervalTime = 5;

    readonly CardList<(int Place, RankInfo Info), RankRow> list;
    readonly TabGroup tabs;
    readonly Podium podium = new("podium");
    readonly Node dot;
    readonly Label m_RefreshTimeText;
    readonly RankRow m_SelfRankItem;
    float timer;

    public UIRankWindow()
    {
        PageType = 3;
        Add(Container = new PopupFrame("m_ContainerRect", 980, 1700)
        {
            Y = -40,
            Children =
            [
                new Title("m_TitleText", Strings.Rank_Title),
                m_RefreshTimeText = new Label("m_RefreshTimeText") { FontSize = 36, SmallestSize = 24, Size = new(640, 50), Y = 742 },
                new IconButton("gift", "gift", Palette.Purple) { Size = new(116), AnchoredPosition = new(-400, 752), Clicked = OnGiftButtonClick, Children = [dot = new RedDot("dot", 40)] },
                // Hidden: there is one board for both.
                tabs = new TabGroup("tabs", 884, 104)
                {
                    Y = 632, Active = false,
                    Tabs =
                    [
                        new TabButton("m_Switch_DifferentBG", Strings.ChallengeMode_Different, "tab-duel") { Clicked = () => OnSwitchButtonClick(1) },
                        new TabButton("m_Switch_InfiniteBG", icon: "tab-endless") { Clicked = () => OnSwitchButtonClick(2) },
                    ],
                },
                list = new CardList<(int Place, RankInfo Info), RankRow>("list")
                {
                    Size = new(920, 1290), Y = 58, Cell = new(884, 180), Gap = new(15), Head = 0, Foot = 0,
                    Make = static () => new("RankItem"), Show = static (row, at) => row.Show(at.Place, at.Info),
                },
                new Well("own", 944, 230) { Y = -713, Surface = new WellSurface(Palette.Brown), Hits = false },
                m_SelfRankItem = new RankRow("m_SelfRankItem") { Y = -713, Hue = Palette.Yellow },
                new CloseButton { Clicked = Close },
            ],
        });
    }

    protected override bool ShownOnce => true;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        RankHelper.Check_OpenRankingList();
        timer = intervalTime;
        Refresh();
        base.ShowWindow(contextData);
    }

    void OnSwitchButtonClick(int index) => tabs.Shown = index - 1;

    void Refresh()
    {
        var board = RankHelper.GetCompletelyRankInfos_Different(true).Take(RankHelper.maxRankCount).ToArray();
        podium.Show(board);
        list.Items = [podium, .. board.Index().Skip(3).Select(static at => (object)(at.Index + 1, at.Item))];
        m_SelfRankItem.Show(RankHelper.currentRankIndex_different, RankHelper.GetCurrentSelfRankInfo_Different());
        dot.Active = UIRankGiftWindow.HasGift;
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
