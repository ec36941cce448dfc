namespace Peekarium;

/// <summary>The tabs over the riddles. With nothing to choose from they stay away.</summary>
public sealed class DecodeTopMenu : Node, IMessageCallback
{
    const float TabHeight = 132;

    readonly TabButton m_DecodeTopBtn, m_FixGameTopBtn, m_MoreGameTopBtn;
    readonly UIMenuWindow menu;

    public DecodeTopMenu(UIMenuWindow menu) : base("DecodeTopMenu")
    {
        this.menu = menu;
        Size = new(1080, TabHeight);
        Children =
        [
            m_DecodeTopBtn = new TabButton("m_DecodeTopBtn", Strings.Mode3, "tab-tap") { Selected = true, Clicked = DecodeBtnOnClick },
            m_FixGameTopBtn = new TabButton("m_FixGameTopBtn", Strings.FixGame_tips_2, "tab-repair") { Clicked = FixGameBtnOnClick },
            m_MoreGameTopBtn = new TabButton("m_MoreGameTopBtn", Strings.Ads_moregame, "next") { Clicked = static () => KelboAgent.SendMessage(SystemDefine.MoreGame, 0) },
        ];
        HideOrShowMoreGame(false);
        Active = false;
    }

    /// <summary>Whether any tab is shown.</summary>
    public bool HasTabs => m_DecodeTopBtn.Active;

    protected override void OnCreate() => MessageFlow.Register(SystemDefine.HideMoreGame, this);
    protected override void OnDestroy() => MessageFlow.UnRegister(this);
    public void OnMessageReceived(Message message) => HideOrShowMoreGame(message.State == 0);

    public void Show(bool active)
    {
        Active = active;
        if (active && Store.GetInt(PlayerPrefsUtils.HIDE_MORE_GAME, 2) is var hidden and (0 or 1)) HideOrShowMoreGame(hidden == 0);
    }

    public void HideOrShowMoreGame(bool show)
    {
        var fix = ABTest_021.ContainFixGame();
        TabButton[] tabs = (fix, show) switch
        {
            (true, true) => [m_DecodeTopBtn, m_FixGameTopBtn, m_MoreGameTopBtn],
            (true, false) => [m_DecodeTopBtn, m_FixGameTopBtn],
            (false, true) => [m_DecodeTopBtn, m_MoreGameTopBtn],
            _ => [],
        };
        foreach (var tab in (ReadOnlySpan<TabButton>)[m_DecodeTopBtn, m_FixGameTopBtn, m_MoreGameTopBtn]) tab.Active = tabs.Contains(tab);
        for (var i = 0; i < tabs.Length; i++)
        {
            var width = SystemDefine.RealWidth() / tabs.Length;
            tabs[i].Size = new(width + 10, TabHeight);
            tabs[i].X = (i - (tabs.Length - 1) / 2f) * width;
        }
        menu.PlaceLevelContainer();
    }

    public void DecodeBtnOnClick() => Choose(m_DecodeTopBtn, MenuPanel.Decode);
    public void FixGameBtnOnClick() => Choose(m_FixGameTopBtn, MenuPanel.FixGame);
    public Button GetFixGameBtn() => m_FixGameTopBtn;

    void Choose(TabButton tab, int panel)
    {
        foreach (var one in (ReadOnlySpan<TabButton>)[m_DecodeTopBtn, m_FixGameTopBtn]) one.Selected = !(one.Interactable = one != tab);
        menu.GotoTargetPanel(panel, needMove: true, forceShow: false);
    }
}
