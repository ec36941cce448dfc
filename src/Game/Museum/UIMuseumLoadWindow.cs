namespace Peekarium;

/// <summary>The bar behind which the museum loads.</summary>
public sealed class UIMuseumLoadWindow : UIWindowBase
{
    readonly ProgressBar process;

    public UIMuseumLoadWindow()
    {
        windowData.windowSite = UIWindowSite.Top;
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        sortID++;
        Image sky;
        Children =
        [
            sky = new Image("sky") { Hits = true, Surface = new SkySurface() },
            new Node("Container")
            {
                Children =
                [
                    new Image("museum", "MuseumArts/qiwu/47_museum") { Size = new(460), Y = 120 },
                    process = new ProgressBar("process", 664, 60) { Y = -220 },
                ],
            },
        ];
        sky.Stretch();
        process.Text.Key = Strings.Loading;
    }

    protected override bool ShownOnce => true;
    public override bool HoldsBack => true;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        SetProcess(0);
        base.ShowWindow(contextData);
    }

    /// <summary>0 to 1. A fifth of the bar is always full.</summary>
    public void SetProcess(float value) => process.Value = 0.2f + Math.Clamp(value, 0, 1) * 0.8f;
}
