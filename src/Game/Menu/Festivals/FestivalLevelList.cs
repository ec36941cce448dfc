namespace Peekarium;

/// <summary>The ways to the festivals, beside the riddles. Each is there when its time has come.</summary>
public sealed class FestivalLevelList : Column
{
    readonly FestivalEntrance m_HalloweenLevelEntrance, m_ChristmasEntrance, m_FestivalChapterEntrance;

    public FestivalLevelList() : base("FestivalLevelList")
    {
        (Size, Spacing, VerticalAlign) = (new(150, 480), 20, VerticalAlign.Top);
        Children =
        [
            m_HalloweenLevelEntrance = new("m_HalloweenLevelEntrance", "festival-pumpkin", WindowID_HalloweenThemeWindow),
            m_ChristmasEntrance = new("m_ChristmasEntrance", "snow", WindowID_ChristmasThemeWindow),
            m_FestivalChapterEntrance = new("m_FestivalChapterEntrance", TimeUtility.Now.Month is >= 11 or <= 2 ? "snow" : "festival-pumpkin", WindowID_FestivalChapter),
        ];
    }

    public Button HalloweenBtn => m_HalloweenLevelEntrance;
    public Button ChristmasBtn => m_ChristmasEntrance;
    public Button FestivalChapterBtn => m_FestivalChapterEntrance;

    public void Show()
    {
        Active = true;
        var (winter, together) = (ABTest_018.ContainChristmas(), ABTest_021.ContainNewFestivalUnlock());
        m_HalloweenLevelEntrance.Active = !winter && FestivalHelper.CanEnterHalloween();
        if (m_HalloweenLevelEntrance.Active) Store.SetInt(FestivalHelper.HalloweenAllReadyFreeKey, 1);
        m_ChristmasEntrance.Active = !together && winter && FestivalHelper.CanEnterChristmas();
        m_FestivalChapterEntrance.Active = (together || winter) && FestivalHelper.CanEnterFestivalChapter();
        if (together && m_FestivalChapterEntrance.Active) Store.SetInt(UnlockModeUtils.ShowedFestivalChapterKey, 1);
    }

    sealed class FestivalEntrance : KWButton
    {
        public FestivalEntrance(string name, string icon, WindowID window) : base(name)
        {
            (Size, Tint) = (new(150, 170), Color.Clear);
            Children =
            [
                new Image("glow") { Surface = new HaloSurface(Palette.Yellow), Size = new(80), Y = 10, Hits = false },
                new Image("icon", icon) { Size = new(136), Y = 14, Hits = false },
                new Heading("Text", Strings.Christmas_tips_2, 32) { Size = new(150, 44), Y = -66 },
            ];
            Clicked = () =>
            {
                UICenterMasterManager.I.HideAllShownWindow(false);
                UICenterMasterManager.I.ShowWindow(window);
            };
        }
    }
}
