namespace Peekarium;

/// <summary>Winter wonders, under falling snow.</summary>
public sealed class UIChristmasThemeWindow : FestivalWindow, IStep
{
    readonly SnowAnim snowAnim = new();

    public UIChristmasThemeWindow() : base(new("bg_winter"), Strings.Christmas_tips_10)
    {
        Decoration.Add(snowAnim);
    }

    protected override bool InChapter => ABTest_021.ContainNewFestivalUnlock();
    protected override GameMode Mode => GameMode.Christmas;
    protected override string FreeKey => FestivalHelper.ChristmasAlreadyFreeKey;
    protected override string StepKey => FestivalHelper.ChristmasCoutDownComplete;
    protected override string VideoKey => FestivalHelper.ChristmasWatchedADKey;

    protected override DateTime? OpensAt(NormalLevelConfig level) =>
        Store.GetInt(FreeKey) != 1 || !level.free || FestivalHelper.IsUpdatedBeforeChristmas() ? null
            : FestivalHelper.GetFirstEnterChristmasWindowTime().AddHours(FestivalHelper.GetChristmasHourByLevelID(level.levelID));

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        FestivalHelper.SetFirstEnterChristmasWindowTime();
        AudioManager.I.PlayMusic(AudioName.BGM_Christmas, loop: true);
        lastSeconds = Math.Max(FestivalHelper.CheckChristmasUnlock(), 0);
        base.ShowWindow(contextData);
        snowAnim.Show();
    }

    protected override void BeforeHide()
    {
        AudioManager.I.PlayMusic(AudioName.BGM, loop: true);
        snowAnim.Hide();
    }

    public void Step(float seconds) => Tick(seconds);
}
