namespace Peekarium;

/// <summary>Three ways to search, side by side over their pages.</summary>
public sealed class FindModeTopMenu : Image, IStep
{
    const float ReadingSeconds = 5;

    readonly UIMenuWindow menu;
    readonly TabGroup tabs;
    readonly TooltipBubble tip;

    /// <summary>A tab, its page, whether its mode is open, what opens it, the note of the first visit, and what is done there.</summary>
    readonly record struct Mode(int Panel, Func<Props, bool> Open, Func<int> Condition, string? Visited = null, string Tip = "");
    readonly Mode[] modes;

    public FindModeTopMenu(UIMenuWindow menu) : base("FindModeTopMenu")
    {
        this.menu = menu;
        Stretch();
        (Surface, Active) = (new RoofSurface(Palette.Teal), false);
        string[] keys = [Strings.HiddenItems, Strings.Seek, Strings.Differences];
        tabs = Add(new TabGroup("tabs", 1056, 112)
        {
            Y = 6,
            Tabs = [new TabButton("m_FindHideBtn", keys[0], "tab-hidden"), new TabButton("m_FindObjBtn", keys[1], "tab-objects"), new TabButton("m_DifferentBtn", keys[2], "tab-differences")],
        });
        tip = Add(new TooltipBubble("tip", width: 700) { Active = false });
        modes =
        [
            new(MenuPanel.FindHide, static props => props.unlockFindHide, ABTest_007.GetFindHideUnlockCondition),
            new(MenuPanel.FindObj, static props => props.unlockFindObj, ABTest_007.GetFindObjUnlockCondition, SystemDefine.Tutur_FindObj, Strings.TutoFindObj),
            new(MenuPanel.Different, static props => props.unlockDifferent, ABTest_007.GetDifferentUnlockCondition, SystemDefine.Tutur_Different, Strings.Spotdifferences),
        ];
        foreach (var (i, tab) in tabs.Tabs.Index())
        {
            tab.Text.FontSize = 40;
            tab.Clicked = () => Choose(modes[i]);
            tab.Add(new RedDot("RedPoint") { Active = false });
        }
    }

    /// <summary>Over a page of the menu; 0 puts the tabs away.</summary>
    public void Show(int panel)
    {
        Active = panel != 0;
        if (!Active) return;
        tabs.Shown = Array.FindIndex(modes, mode => mode.Panel == panel);
        Refresh();
    }

    /// <summary>Shut modes are grey. A player who knows the menu is led to those that he hasn't seen.</summary>
    public void Refresh()
    {
        var props = ConfigurationManager.I.props;
        var leads = !SystemDefine.HasTutorial(TutorialFlag.Menu) && ABTest_007.GetOption() != "D";
        var news = -1;
        tip.Active = false;
        for (var i = 0; i < modes.Length; i++)
        {
            var (mode, tab) = (modes[i], tabs.Tabs[i]);
            var unseen = leads && mode.Open(props) && mode.Visited is { } visited && !Store.Has(visited);
            tab.Icon!.Gray = mode.Open(props) ? 0 : 1;
            tab.Find("RedPoint")!.Active = unseen;
            if (unseen && news < 0) news = i;
        }
        // Only the first page has room for it: on the others it would lie over a card.
        if (news < 0 || !UIMenuWindow.Shows(MenuPanel.FindHide)) return;
        tip.Text.Text = $"{tabs.Tabs[news].Text.Text}: {I18n.GetText(modes[news].Tip)}";
        tip.LayoutNow();
        var (at, half) = (tabs.Tabs[news].X, Width / 2 - tip.Width / 2 - 20);
        tip.PointAt(0.5f + (at - Math.Clamp(at, -half, half)) / tip.Width, up: true);
        tip.AnchoredPosition = new(Math.Clamp(at, -half, half), -76 - tip.Height / 2);
        tip.Appear(ReadingSeconds);
    }

    // Whoever goes on has read it.
    public void Step(float seconds)
    {
        if (Stage!.PointerWentDown || Stage.Pointers.Turned) tip.Active = false;
    }

    void Choose(Mode mode)
    {
        var props = ConfigurationManager.I.props;
        if (!mode.Open(props))
        {
            if (mode.Panel != MenuPanel.FindHide || mode.Condition() > 0)
            {
                menu.ShowBtnModeUnlockTip(mode.Condition());
                return;
            }
            props.unlockFindHide = true;
            ConfigurationManager.I.WriteProps();
        }
        menu.GotoTargetPanel(mode.Panel, needMove: true, forceShow: false);
    }
}
