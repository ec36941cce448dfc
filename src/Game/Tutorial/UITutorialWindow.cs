namespace Peekarium;

/// <summary>Lies over the play modes and the menu while they are explained. The root makes it when it is asked for; each tutorial ends by destroying it.</summary>
public sealed partial class UITutorialWindow : TutorialOverlay
{
    readonly SpeechBubble leftDialogImg, rightDialogImg, m_RightDialog2, nullDialogImg, topDialogImg, bottomDialogImg;
    readonly GuideBubble m_HeadDialog;
    readonly PinchHint zoomAim;

    public UITutorialWindow() : base("UITutorialWindow") => Children =
    [
        hoImg,
        leftDialogImg = new SpeechBubble("leftDialogImg", Strings.FindItem, tip: 0.15f),
        rightDialogImg = new SpeechBubble("rightDialogImg", Strings.Remaining, tip: 0.85f),
        m_RightDialog2 = new SpeechBubble("RightDialog2", Strings.Unlock_tips_11, tip: 0.85f),
        nullDialogImg = new SpeechBubble("nullDialogImg", Strings.TwoTouch),
        topDialogImg = new SpeechBubble("topDialogImg", Strings.Findall),
        bottomDialogImg = new SpeechBubble("bottomDialogImg", Strings.Findall, below: true),
        zoomAim = new PinchHint("Zoom"),
        m_Mask,
        m_HeadDialog = new GuideBubble("HeadDialog"),
        handImg,
    ];

    protected override void OnCreate() => HideWindow();

    public void ShowWindow(BaseWindowContextData contextData)
    {
        var request = (TutorialContextData)contextData;
        GameCenterController.I.CanPopWindow = false;
        callback = request.onComplete;
        Active = true;
        if (UICenterMasterManager.I.GetGameWindow(WindowID_Timeout) is not null) DestoryWindow();
        else StartTutorial(request.index);
    }

    void StartTutorial(int levelIndex)
    {
        hoImg.Active = false;
        var tutorial = levelIndex switch
        {
            9 => Tutorial_9(),
            13 => Tutorial_13(),
            _ => null,
        };
        if (tutorial is not null) Play(tutorial);
    }

    /// <summary>Breaks the tutorial off. Who asked for it isn't told.</summary>
    public void HideWindow()
    {
        GameCenterController.I.CanPopWindow = true;
        Active = false;
        foreach (var part in Children) part.Active = false;
    }

    public override void DestoryWindow()
    {
        GameCenterController.I.CanPopWindow = true;
        Destroy();
    }

    // The pause window and all others come before it from then on.
    public override void LateStep(float seconds)
    {
        if (UICenterMasterManager.I.GetGameWindow(WindowID_Pause) is not null) ToBack();
        base.LateStep(seconds);
    }
}
