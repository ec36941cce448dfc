namespace Peekarium;

/// <summary>Pumpkin night.</summary>
public sealed class UIHalloweenThemeWindow : FestivalWindow, IStep
{
    public UIHalloweenThemeWindow() : base(new(new StageSurface(Palette.Orange, 0.4f)), Strings.Halloween_tips_6) { }

    protected override bool InChapter => ABTest_018.ContainChristmas();
    protected override GameMode Mode => GameMode.Halloween;
    protected override string FreeKey => FestivalHelper.HalloweenAllReadyFreeKey;
    protected override string StepKey => FestivalHelper.HalloweenCoutDownComplete;
    protected override string VideoKey => FestivalHelper.HalloweenWatchedADKey;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        Store.SetInt(FreeKey, 1);
        base.ShowWindow(contextData);
        if (Store.GetInt(StepKey) != 1) CountDownComplete();
    }

    public void Step(float seconds) => Tick(seconds);
}
