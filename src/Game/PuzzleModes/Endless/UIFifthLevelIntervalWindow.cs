namespace Peekarium;

public sealed record LevelIntervalContextData(Action? closeCallback, int nextCount, int bonusTime, int score) : BaseWindowContextData;

/// <summary>Between two stages of the endless mode: the score so far, the time that is won, and what comes.</summary>
public sealed class UIFifthLevelIntervalWindow : PopupWindow<LevelIntervalContextData>
{
    /// <summary>What a video offers here: nothing, a known number of magnifiers, or one to three by chance.</summary>
    const int Known = 2, Chance = 3;

    readonly Label findItemText, bonusTimeText, scoreText;
    readonly Node newImg;
    readonly PushButton continueBtn, m_GetItemBtn;
    int GetItemNum;

    public UIFifthLevelIntervalWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        PageType = 3;
        Add(Container = new Node("Container")
        {
            Size = new(900, 1000),
            Y = -100,
            Children =
            [
                new Friend("friend", "frog", 330) { Anchor = new(0.5f, 1), Y = 52, Glad = true },
                new PopupFrame("frame", 900, 1000),
                findItemText = new Title("findItemText", width: 820),
                new Card("bonus", Palette.Yellow, 700, 240) { Y = 250, Children = [new Image("timer", "timer") { Size = new(210), X = -226 }] },
                bonusTimeText = new Heading("bonusTimeText", fontSize: 56) { Size = new(430, 190), AnchoredPosition = new(100, 250) },
                new Well("scoreContainer", 700, 230)
                {
                    Y = -24,
                    Children =
                    [
                        new Label("Text", Strings.LiveScore) { Look = TextLook.Heading, FontSize = 44, SmallestSize = 28, Size = new(640, 60), Y = 62 },
                        scoreText = new Heading("scoreText", fontSize: 100) { Size = new(640, 120), Y = -34 },
                        newImg = new Image("newImg", "crown") { Size = new(130), AnchoredPosition = new(-330, 106), Rotation = new(0, 0, 18) },
                    ],
                },
                m_GetItemBtn = new VideoOffer("m_GetItemBtn", null, SystemDefine.AD_ShopGlass, AdjustHelper.AD_SHOP_MAGNITIER, GetItem) { Size = new(480, 130), Y = -222, Quiet = true },
                continueBtn = new MainButton("continueBtn", Strings.M_45, "play") { TakesEnter = true, Clicked = () => Close(Given.closeCallback) },
            ],
        });
    }

    public override bool HoldsBack => true;

    protected override void Take(LevelIntervalContextData given)
    {
        findItemText.Text = I18n.GetFormattedText(Strings.Findobjnext, $"<size=60>{given.nextCount}</size>");
        bonusTimeText.Text = $"{I18n.GetText(Strings.TimeBonus)}\n<size=96>+{given.bonusTime}s</size>";
        scoreText.Text = $"{given.score}";
        newImg.Active = PVPDataHelper.GetChallengeScore(week: true) < given.score;
        GetItemNum = ABTest_006.GetItemNum();
        ABTestRefreshShow();
    }

    void ABTestRefreshShow()
    {
        var style = ABTest_006.GetItemBtnShowType();
        m_GetItemBtn.Active = style is Known or Chance;
        m_GetItemBtn.Text.Text = style is Chance ? "+1/2/3" : $"+{GetItemNum}";
        continueBtn.Y = m_GetItemBtn.Active ? -386 : -310;
    }

    void GetItem()
    {
        PropsHelper.AcquireProp(ABTest_006.GetItemBtnShowType() is Chance ? ABTest_006.GetRandomItemNum() : GetItemNum);
        ABTest_006.ItemBtnClicked();
        GetItemNum = 1;
        ABTestRefreshShow();
    }
}
