namespace Peekarium;

/// <summary>What the museum has opened: 1 levels against time, 2 riddles by a floor, 3 one riddle by a task; and the first of them.</summary>
public sealed record UnlockLevelByMuseumContextData(int type, int index) : BaseWindowContextData;

public sealed class UIUnlockLevelByMuseumWindow : PopupWindow<UnlockLevelByMuseumContextData>
{
    readonly Title m_TitleText;
    readonly FramedPreview preview;
    readonly Label m_DecodeLevelNameText;

    protected override Button? WayOut { get; }

    public UIUnlockLevelByMuseumWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        sortID++;
        PageType = 3;
        Add(Container = new PopupFrame("Container", 940, 1000)
        {
            Children =
            [
                m_TitleText = new Title("m_TitleText", width: 820),
                preview = new FramedPreview("m_DecodeItem"),
                m_DecodeLevelNameText = new Label("m_DecodeLevelNameText") { Look = TextLook.Heading, FontSize = 46, SmallestSize = 28, Size = new(800, 70), Y = -222 },
                new GreenButton("m_GoBtn", Strings.GoNow) { AnchoredPosition = new(204, -350), Clicked = Go },
                WayOut = new BlueButton("m_CloseBtn", Strings.GoLater) { AnchoredPosition = new(-204, -350), Clicked = Close },
            ],
        });
    }

    protected override void Take(UnlockLevelByMuseumContextData given)
    {
        m_TitleText.Key = given.type switch
        {
            1 => Strings.UnlockSpecialLevel,
            2 => Strings.UnlockLevels,
            3 => Strings.UnlockNewLevel,
            _ => m_TitleText.Key,
        };
        // Several levels have no name below them.
        (m_DecodeLevelNameText.Text, preview.Y) = ("", given.type == 3 ? 110 : 56);
        preview.Picture.Show(null);
        preview.Picture.Put(Resources.Sprite(given.type == 1 ? "bg_harbour" : "bg_hall"));
        if (given.type != 3 || ConfigurationManager.I.GetWebAssetConfig_Decode(given.index) is not { } level) return;
        m_DecodeLevelNameText.Key = level.levelName;
        preview.Picture.Put(null);
        preview.Picture.Show(level, level.ListedGroup);
    }

    void Go()
    {
        Active = false;
        UIMenuWindow.I?.GotoTargetPanel(MenuPanel.Decode, false, false);
        if (UIMenuWindow.I?.DecodePage is { } page)
        {
            if (Given.type == 1) page.MoveToTargetAdditionLevel(Given.index, null);
            else page.MoveToTargetSite(Given.index, null);
        }
        UICenterMasterManager.I.CloseWindowDirectly(ID);
    }
}
