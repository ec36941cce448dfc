namespace Peekarium;

/// <summary>The tabs over the riddles. With nothing to choose from they stay away.</summary>
public sealed class DecodeTopMenu : Node, IMessageCallback
{
    const float TabHeight = 132;

    readonly TabButton m_FixGameTopBtn, m_MoreGameTopBtn;
    readonly Board bar;
    readonly TabGroup tabs;
    readonly UIMenuWindow menu;

    public DecodeTopMenu(UIMenuWindow menu) : base("DecodeTopMenu")
    {
        this.menu = menu;
        Stretch();
        bar = Add(new Board("bar", Palette.Teal, TabHeight, above: true));
        tabs = bar.Add(new TabGroup("tabs", 1056)
        {
            Y = 6,
            Tabs =
            [
                new TabButton("m_DecodeTopBtn", Strings.Mode3, "tab-tap") { Selected = true, Clicked = DecodeBtnOnClick },
                m_FixGameTopBtn = new TabButton("m_FixGameTopBtn", Strings.FixGame_tips_2, "tab-repair") { Clicked = FixGameBtnOnClick },
                m_MoreGameTopBtn = new TabButton("m_MoreGameTopBtn", Strings.Ads_moregame, "next") { Clicked = static () => KelboAgent.SendMessage(SystemDefine.MoreGame, 0) },
            ],
        });
        foreach (var tab in tabs.Tabs) tab.Text.FontSize = 40;
        HideOrShowMoreGame(false);
        Active = false;
    }

    /// <summary>Whether any tab is shown.</summary>
    public bool HasTabs => bar.Active;

    /// <summary>The page under the tabs.</summary>
    public int Shown { set => tabs.Shown = value == MenuPanel.FixGame ? 1 : 0; }

    protected override void OnCreate() => MessageFlow.Register(SystemDefine.HideMoreGame, this);
    public void OnMessageReceived(Message message) => HideOrShowMoreGame(message.State == 0);

    public void Show(bool active)
    {
        Active = active;
        if (active && Store.GetInt(PlayerPrefsUtils.HIDE_MORE_GAME, 2) is var hidden and (0 or 1)) HideOrShowMoreGame(hidden == 0);
    }

    public void HideOrShowMoreGame(bool show)
    {
        m_FixGameTopBtn.Active = ABTest_021.ContainFixGame();
        m_MoreGameTopBtn.Active = show;
        bar.Active = m_FixGameTopBtn.Active || show;
        tabs.Share();
        menu.PlaceLevelContainer();
    }

    public void DecodeBtnOnClick() => menu.GotoTargetPanel(MenuPanel.Decode, needMove: true, forceShow: false);
    public void FixGameBtnOnClick() => menu.GotoTargetPanel(MenuPanel.FixGame, needMove: true, forceShow: false);
    public Button GetFixGameBtn() => m_FixGameTopBtn;
}
