namespace Peekarium;

/// <summary>All festivals, a picture each.</summary>
public sealed class UIFestivalChapterWindow : PageWindow
{
    public UIFestivalChapterWindow() : base(new(new StageSurface(Palette.Purple, 0.5f)), Strings.Christmas_tips_2)
    {
        PreWindowID = WindowID_Menu;
        Decoration.Add(new Image("flags") { Surface = new BuntingSurface(), Size = new(1160, 150), Anchor = new(0.5f, 1), Y = -215, Hits = false });
        Lay(new KWScrollRect("m_RectView")
        {
            Content = new ScrollColumn("m_MainRect", 1080)
            {
                Spacing = 140,
                Padding = new(0, 0, 230, 140),
                Children = [.. ConfigurationManager.I.festivalChapterConfigs.Select(static chapter => new FestivalChapterItem(chapter.modeType))],
            },
        });
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        UnlockModeUtils.Know(ZQ_AREA_ID.Christmas_2021);
        base.ShowWindow(contextData);
    }

    protected override void Leave() => GameCenterController.I.ReturnToMenuWindow();
}

/// <summary>A festival in its hue. Somebody waits on the frame.</summary>
public sealed class FestivalChapterItem : KWButton
{
    public FestivalChapterItem(int modeType) : base($"FestivalChapterItem_{modeType}")
    {
        var winter = modeType == FestivalHelper.Christmas;
        Size = new(864, 564);
        if (modeType is not (FestivalHelper.Halloween or FestivalHelper.Christmas) || GameMode.Of((ZQ_AREA_ID)modeType).Levels().FirstOrDefault() is not { } first) return;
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
        picture.Show(first, first.ListedGroup);
        Clicked = Open;

        void Open() => UICenterMasterManager.I.ShowWindow(winter ? WindowID_ChristmasThemeWindow : WindowID_HalloweenThemeWindow);
    }
}
