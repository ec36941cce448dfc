namespace Peekarium;

/// <summary>The picture of the mode that is loaded, and how to give up where that is possible.</summary>
public sealed record LoadContextData(int index, Action? closeCallback = null) : BaseWindowContextData;

/// <summary>Covers the screen while a level loads. Whoever opens it moves its bar and closes it.</summary>
public sealed class UILoadWindow : PopupWindow
{
    // Written for Chinese players; all others read theirs in their own language.
    static readonly string[] decodeTips = ["大部分广告是可以跳过的哦", "点击道具可以获取线索", "找不到就用放大镜吧"];
    static readonly string[] decodeTipKeys = [Strings.Loading_tips_1, Strings.Loading_tips_2, Strings.Loading_tips_3];

    readonly PeekPicture picture;
    readonly Label tip;
    readonly ProgressBar process;
    Action? closeCallback;

    public UILoadWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        sortID++;
        PageType = 1;
        (Mask.Tint, Mask.Alpha) = (Color.Of("#BFE4DA"), 1);
        Add(Container = new Node("Container")
        {
            Children =
            [
                picture = new PeekPicture("ShowingImg") { Y = 130 },
                tip = new Label("Text") { FontSize = 46, SmallestSize = 28, Size = new(900, 130), Y = -505 },
                process = new ProgressBar("process", 674, 60) { Y = -640 },
                new CloseButton { AnchoredPosition = new(420, 668), Clicked = () => closeCallback?.Invoke() },
            ],
        });
        process.Text.Key = Strings.Loading;
    }

    public override bool HoldsBack => true;
    public override bool? TakesWidth => null;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        if (contextData is not LoadContextData data) return;
        closeCallback = data.closeCallback;
        ShowMode(data.index);
        SetProcess(0);
        base.ShowWindow(contextData);
    }

    void ShowMode(int index)
    {
        var (mode, key) = index switch
        {
            1 => (Resources.Sprite("bg_library"), Strings.FindHidden),
            2 => (Resources.Sprite("bg_market"), Strings.OrderFindObjects),
            3 => (Resources.Sprite("bg_greenhouse"), Strings.Spotdifferences),
            4 or 10 => (Resources.Sprite("bg_attic"), Strings.PlayTip3),
            _ => (null, null),
        };
        if (mode is null) return;
        picture.Scene = mode;
        tip.Key = key;
        if (index != 4 || !ABTest_016.ContainDecodeTipsOps()) return;
        var chosen = Stage.Now.Random.Next(3);
        if (I18n.Instance.IsChinese) tip.Text = decodeTips[chosen];
        else tip.Key = decodeTipKeys[chosen];
    }

    /// <summary>0 to 1. A fifth of the bar is always full.</summary>
    public void SetProcess(float value) => process.Value = 0.2f + Math.Clamp(value, 0, 1) * 0.8f;

    public override void EnterAnimation(Action? onComplete)
    {
        Container.Alpha = 0;
        Container.FadeTo(1, 0.2f);
        Container.Scale = new(0.8f, 0.8f, 1);
        Container.ScaleTo(1, 0.4f).Ease(Curves.WindowEnterCurve).Then(() => onComplete?.Invoke());
    }

    /// <summary>The level comes into sight beneath.</summary>
    public override void QuitAnimation(Action? onComplete) => this.FadeTo(0, 0.3f).Then(() => onComplete?.Invoke());
}
