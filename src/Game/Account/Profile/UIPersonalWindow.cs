/*
 * Adds a badge page and two tabs to the profile. The tabs call Turn, which shows one page, hides
 * the other and makes the badge rows the first time they are wanted.
 */
namespace Peekarium;

/// <summary>The player's profile. Where the game has badges, they are its second page.</summary>
public sealed class UIPersonalWindow : ProfileWindow
{
    readonly KWScrollRect m_MedalPanel;
    readonly Node m_MedalScrollRect;
    readonly TabGroup tabs;

    public UIPersonalWindow()
    {
        tabs = Container.Add(new TabGroup("tabs", 884)
        {
            Y = -738,
            Active = ABTestCell_NewTask1.HasTask(),
            Tabs =
            [
                new TabButton("m_PersonalMarkOverlay", Strings.Information) { Clicked = () => Turn(false) },
                new TabButton("m_MedalMarkOverlay", Strings.Badge) { Clicked = () => Turn(true) },
            ],
        });
        // The goal list gives up a strip only when the tabs are there to use it.
        if (tabs.Active) Foot = 130;
        m_MedalPanel = Container.Add(new KWScrollRect("m_MedalPanel")
        {
            Size = new(920, 1400),
            Y = 36,
            Content = m_MedalScrollRect = Rows("m_MedalScrollRect"),
        });
        // Comes last because Turn needs both the tabs and the badge panel.
        Turn(false);
    }

    void Turn(bool medals)
    {
        (Panel.Active, m_MedalPanel.Active, tabs.Shown) = (!medals, medals, medals ? 1 : 0);
        if (medals) GenerateMedalItems();
    }

    void GenerateMedalItems()
    {
        if (m_MedalScrollRect.Children.Count > 0) return;
        // A null result counts as an empty list, so the page then has no rows.
        var medals = Json.Read(Resources.Text(ABTestCell_NewTask1.BadgeDataConfigPath()), ProgressJson.Of<List<MedalConfig>>()) ?? [];
        foreach (var medal in medals) m_MedalScrollRect.Add(new MedalItem(medal, PropsHelper.GetProp(medal.linkPropId) > 0));
    }
}
