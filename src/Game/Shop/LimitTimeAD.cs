namespace Peekarium;

/// <summary>Slides into a level for a moment and offers magnifiers or scanners for a video. The play window says when; the publisher says how many, and to whom.</summary>
public sealed class LimitTimeAD : Node, IStep
{
    const float m_Duration = 7.5f, m_AnimationTime = 0.4f, CheckAgain = 5;
    const int Glass = 1, Scanner = 2, LastGlass = 3, MostChecks = 10;

    /// <summary>Each of the publisher's rows has a video of its own, by which it is paid.</summary>
    internal static readonly int[] GlassVideos = [.. Enumerable.Range(SystemDefine.AD_LimitTimeAD_Glass_1, 4)], ScannerVideos = [.. Enumerable.Range(SystemDefine.AD_LimitTimeAD_Scanner_1, 3)];

    static readonly Vector2 m_StartPos = new(-452, 0), m_EndPos = default;

    readonly KWButton panel;
    readonly ProgressBar m_Fill;
    readonly Label m_Quantity;
    readonly Image m_GlassIcon, m_ScannerIcon;

    bool m_Valid;
    double m_HideTime;
    Action? m_ClickCallback;
    int m_ShowCount, m_RewardType, m_RewardNum;
    BaseGameWindow? gameWindow;
    Routine? co;

    public LimitTimeAD(string name) : base(name)
    {
        (Anchor, AnchoredPosition) = (new(0, 1), new(152, -212));
        Children =
        [
            panel = new KWButton("panel")
            {
                Size = new(268, 124), Surface = new ButtonSurface(Palette.Yellow, Down: false), Active = false, Clicked = OnButtonClick,
                Children =
                [
                    m_GlassIcon = new Image("m_GlassIcon") { Sprite = SpriteManager.I.GetPropDisplay("magnifier"), Size = new(96), AnchoredPosition = new(-80, 14), Hits = false },
                    m_ScannerIcon = new Image("m_ScannerIcon") { Sprite = SpriteManager.I.GetPropDisplay("scanner"), Size = new(96), AnchoredPosition = new(-80, 14), Hits = false },
                    m_Quantity = new Heading("m_Quantity", fontSize: 50) { Size = new(84, 64), AnchoredPosition = new(6, 18) },
                    new Image("video", "video") { Size = new(64), AnchoredPosition = new(84, 18), Hits = false },
                    m_Fill = new ProgressBar("m_Fill", 224, 22) { Y = -36, Hits = false },
                ],
            },
        ];
    }

    /// <summary>The owner may count towards the next offer.</summary>
    public bool canCountDown { get; private set; }

    /// <summary>The last offer of this level was made.</summary>
    public bool showedHuawei { get; private set; }

    public bool IsShowing() => m_Valid;

    List<PriceDiscriminateInfo>? Rows => m_RewardType == Glass ? OnlineParaManager.I.glassInfo : OnlineParaManager.I.scannerInfo;

    string Offer => m_RewardType switch
    {
        Scanner => AdjustHelper.AD_LIMITTIME_SCANNER,
        LastGlass => AdjustHelper.AD_LIMITTIME_MAGNITIER_HUAWEI_GP,
        _ => AdjustHelper.AD_LIMITTIME_MAGNITIER,
    };

    /// <summary>Keeps how far the player was when he last asked for a video.</summary>
    public static void SetPlayerPrefsFlag() => Store.SetInt("PlayerPrefsFlag_ADMaxlevelID", ConfigurationManager.I.GetPassedLevelCount());

    /// <summary>A new level begins: 1 offers magnifiers in it, 2 scanners.</summary>
    public void Init(int type, BaseGameWindow window)
    {
        co?.Stop();
        (gameWindow, m_RewardType, m_RewardNum, m_ShowCount) = (window, type, 1, 0);
        (showedHuawei, m_Valid, canCountDown) = (false, false, true);
        panel.Active = false;
        ShowIcon();
    }

    void ShowIcon() => (m_GlassIcon.Active, m_ScannerIcon.Active) = (m_RewardType != Scanner, m_RewardType == Scanner);

    /// <summary>The second of the level at which the next offer is due.</summary>
    public float ADIntervalTime => Rows switch
    {
        { Count: > 0 } rows => m_ShowCount < rows.Count ? rows[m_ShowCount].time : rows[^1].time + 30,
        _ => m_RewardType == Glass ? 900 * m_ShowCount + 900 : 30 * m_ShowCount + 60,
    };

    /// <summary>How many to offer now; 0 for none.</summary>
    public int GetGlassNum(float second) => Amount(OnlineParaManager.I.glassInfo, second);

    /// <summary>As above; who has taken scanners today is offered none.</summary>
    public int GetScannerNum(float second) => CheckInUtils.HasDailyBonus(CheckInUtils.limitTimeADDaily_Scanner) ? Amount(OnlineParaManager.I.scannerInfo, second) : 0;

    int Amount(List<PriceDiscriminateInfo>? rows, float second)
    {
        if (rows is null || m_ShowCount >= rows.Count) return 0;
        var (bought, watched) = (PlayerDataHelper.GetPurchaseTotalCount(), PlayerDataHelper.GetVideoTotalCount());
        return rows.FindLast(row => row.time <= second && row.purchaseCount >= bought && row.ADCount >= watched)?.itemNum ?? 0;
    }

    public void AddShowTime(int count) => m_ShowCount += count;

    public bool CanShow() => m_RewardType is Glass or Scanner && OnlineParaManager.I is { glassInfo: not null, scannerInfo: not null } && m_ShowCount < Rows!.Count;

    /// <summary>One more magnifier, whatever the publisher says.</summary>
    public void ForceShowReward(int type)
    {
        m_RewardType = type;
        if (type == LastGlass) showedHuawei = true;
        ShowIcon();
        Show(null, 1);
    }

    /// <summary>Comes as soon as there is a video to watch. Without one for long, the level has no more offers.</summary>
    public void Show(Action? clickCallback, int rewardNum)
    {
        if (m_Valid) return;
        canCountDown = false;
        co?.Stop();
        co = Run(WaitForVideo());

        IEnumerator<Wait> WaitForVideo()
        {
            for (var checks = 0; checks < MostChecks; checks++)
            {
                if (KelboAgent.HasIncentiveVideo())
                {
                    (m_ClickCallback, m_RewardNum) = (clickCallback, rewardNum);
                    AddShowTime(1);
                    SlideIn();
                    AdjustHelper.SendADEventNew(Offer, 1, "0");
                    yield break;
                }
                yield return Wait.Seconds(CheckAgain);
            }
            gameWindow?.CanShowLimitAD(false);
        }
    }

    void SlideIn()
    {
        m_Valid = true;
        m_HideTime = Stage.Now.Time + m_Duration;
        m_Quantity.Text = $"x{m_RewardNum}";
        (panel.Active, panel.AnchoredPosition, panel.Scale) = (true, m_StartPos, Vector3.One);
        panel.MoveTo(m_EndPos, m_AnimationTime).Ease(Ease.OutBack);
    }

    public void Step(float seconds)
    {
        if (!m_Valid) return;
        var left = (float)(m_HideTime - Stage.Now.Time);
        if (left <= 0) Hide();
        else m_Fill.Value = Math.Clamp(left / m_Duration, 0, 1);
    }

    public void Hide()
    {
        if (!m_Valid) return;
        (m_Valid, canCountDown) = (false, true);
        panel.ScaleTo(0, m_AnimationTime);
        panel.MoveTo(m_StartPos, m_AnimationTime).Then(() => panel.Active = m_Valid);
    }

    public void OnButtonClick()
    {
        if (!m_Valid) return;
        m_ClickCallback?.Invoke();
        if (Video is { } video)
        {
            if (GameUtility.WatchVideo(video, Offer, null)) Hide();
            return;
        }
        foreach (var state in (ReadOnlySpan<int>)[2, 3]) AdjustHelper.SendADEventNew(Offer, state, "0");
    }

    int? Video
    {
        get
        {
            if (m_RewardType == LastGlass) return SystemDefine.AD_LimitTimeAD_Glass_Huawei_Gp;
            var videos = m_RewardType == Scanner ? ScannerVideos : GlassVideos;
            var row = Rows?.FindIndex(row => row.itemNum == m_RewardNum) ?? -1;
            return row >= 0 && row < videos.Length ? videos[row] : null;
        }
    }
}
