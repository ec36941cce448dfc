namespace Peekarium;

/// <summary>All festivals, a picture each.</summary>
public sealed class UIFestivalChapterWindow : UIWindowBase
{
    const float Top = 400;
    static readonly Vector2 CellSize = new(864, 564), Spacing = new(0, 140);

    readonly Node m_MainRect;

    public UIFestivalChapterWindow()
    {
        PageType = 1;
        PreWindowID = WindowID_Menu;
        Children =
        [
            new Backdrop(new StageSurface(Palette.Purple, 0.5f)),
            new Image("flags") { Surface = new BuntingSurface(), Size = new(1160, 150), Anchor = new(0.5f, 1), Y = -215, Hits = false },
            new KWScrollRect("m_RectView") { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, SizeDelta = new(0, -70), Y = -35, Content = m_MainRect = new Node("m_MainRect") { Width = 1080, Anchor = new(0.5f, 1), Pivot = new(0.5f, 1) } },
            new Title("m_TitleText", Strings.Christmas_tips_2, 700) { Y = -86 },
            new CloseButton("m_CloseBtn") { AnchoredPosition = new(-80, -80), Clicked = ToMenu },
        ];
    }

    protected override void InitWindowOnAwake()
    {
        var chapters = ConfigurationManager.I.festivalChapterConfigs;
        m_MainRect.Height = Top + chapters.Count * (CellSize.Y + Spacing.Y);
        foreach (var (i, chapter) in chapters.Index()) m_MainRect.Add(new FestivalChapterItem(chapter.modeType)).Y = -Top - CellSize.Y / 2 - i * (CellSize.Y + Spacing.Y);
    }

    protected override bool OnBack()
    {
        ToMenu();
        return true;
    }

    static void ToMenu() => GameCenterController.I.ReturnToMenuWindow();
}

/// <summary>A festival in its hue. Somebody waits on the frame.</summary>
public sealed class FestivalChapterItem : KWButton
{
    public FestivalChapterItem(int modeType) : base($"FestivalChapterItem_{modeType}")
    {
        var winter = modeType == FestivalHelper.Christmas;
        var levels = winter ? ConfigurationManager.I.christmasLevelConfig : modeType == FestivalHelper.Halloween ? ConfigurationManager.I.halloweenLevelConfig : [];
        (AnchorMin, AnchorMax, Size) = (new(0.5f, 1), new(0.5f, 1), new(864, 564));
        if (levels is not [var first, ..]) return;
        var (title, hue) = winter ? (Strings.Christmas_tips_10, Palette.Blue) : (Strings.Halloween_tips_6, Palette.Orange);
        Surface = new CardSurface(hue);
        LevelPreview picture;
        Children =
        [
            winter ? new Friend("friend", "penguin", 170) { AnchoredPosition = new(290, 276), Glad = true } : new Image("pumpkin", "festival-pumpkin") { Size = new(190), AnchoredPosition = new(290, 340), Hits = false },
            picture = new LevelPreview("m_ShowingImg") { Size = new(816, 516), Corner = 24, Hits = false },
            new Title("m_LevelNameText", title, 620) { Anchor = new(0.5f, 0), AnchoredPosition = new(-84, 6), Hue = hue },
            new GreenButton("m_PlayBtn", icon: "play") { Size = new(160, 150), AnchoredPosition = new(352, -196), Clicked = Open },
        ];
        picture.Show(first, first.gameType == 10 ? ResourcesUtils.GroupType_ClassicPuzzle : ResourcesUtils.GroupType_Decode);
        Clicked = Open;

        void Open() => UICenterMasterManager.I.ShowWindow(winter ? WindowID_ChristmasThemeWindow : WindowID_HalloweenThemeWindow);
    }
}
