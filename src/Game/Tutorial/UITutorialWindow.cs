namespace Peekarium;

/// <summary>Lies over the play modes and the menu while they are explained. The root makes it when it is asked for; each tutorial ends by destroying it.</summary>
public sealed partial class UITutorialWindow : TutorialOverlay
{
    readonly SpeechBubble leftDialogImg, rightDialogImg, m_RightDialog2, nullDialogImg, topDialogImg, bottomDialogImg, m_HeadDialogText;
    readonly Image m_HeadDialog, m_ChristmasHeadDialog;
    readonly PinchHint zoomAim;

    public UITutorialWindow() : base("UITutorialWindow") => Children =
    [
        hoImg,
        leftDialogImg = new SpeechBubble("leftDialogImg", Strings.FindItem, tip: 0.15f),
        rightDialogImg = new SpeechBubble("rightDialogImg", Strings.Remaining, tip: 0.85f),
        m_RightDialog2 = new SpeechBubble("RightDialog2", Strings.Unlock_tips_11, tip: 0.85f),
        nullDialogImg = new SpeechBubble("nullDialogImg", Strings.TwoTouch, below: true) { Y = 400, Gap = 0 },
        topDialogImg = new SpeechBubble("topDialogImg", Strings.Findall),
        bottomDialogImg = new SpeechBubble("bottomDialogImg", Strings.Findall, below: true),
        zoomAim = new PinchHint("Zoom"),
        m_Mask,
        m_HeadDialog = new Image("HeadDialog", "guide"),
        m_ChristmasHeadDialog = new Image("ChristmasHeadDialog", "guide_christmas"),
        m_HeadDialogText = new SpeechBubble("HeadDialogText", Strings.GuideFind_13, tip: 0.15f),
        handImg,
    ];

    /// <summary>Until the player goes on alone. The pause window lies before it, and takes the key.</summary>
    public bool HoldsBack { get => field && !UICenterMasterManager.I.IsShown(WindowID_Pause); private set; }

    protected override void OnCreate() => HideWindow();

    public void ShowWindow(BaseWindowContextData contextData)
    {
        var request = (TutorialContextData)contextData;
        callback = request.onComplete;
        KeepFree(GameCenterController.I.InGameWindow?.PauseButton);
        Active = HoldsBack = true;
        if (UICenterMasterManager.I.GetGameWindow(WindowID_Timeout) is not null) End();
        else StartTutorial(request.index);
    }

    void StartTutorial(int levelIndex)
    {
        hoImg.Active = false;
        Play(levelIndex switch
        {
            Lesson.Hidden => Tutorial_4(),
            Lesson.Endless => Tutorial_5(),
            Lesson.Objects => Tutorial_6(),
            Lesson.Modes => Tutorial_7(),
            Lesson.Pinch => Tutorial_8(),
            Lesson.FirstRiddle => Tutorial_9(),
            Lesson.Duel => Tutorial_10(),
            Lesson.Menu => Tutorial_11(),
            Lesson.FirstRiddleWhole => Tutorial_12(),
            Lesson.SecondRiddle => Tutorial_13(),
            Lesson.Moving => Tutorial_14(),
            Lesson.Halloween => Tutorial_15(),
            Lesson.Christmas => Tutorial_16(),
            Lesson.FestivalChapter => Tutorial_17(),
            Lesson.Mending => Tutorial_18(),
            Lesson.MendingPage => Tutorial_19(),
            Lesson.FindModes => Tutorial_20(),
            _ => Nothing(),
        });
    }

    /// <summary>Breaks the tutorial off. Who asked for it isn't told.</summary>
    public void HideWindow()
    {
        Active = HoldsBack = false;
        foreach (var part in Children) part.Active = false;
    }

    public override void DestoryWindow() => Destroy();

    /// <summary>The guide says something.</summary>
    /// <param name="y">Where its head stands, from the middle of the screen.</param>
    /// <param name="christmas">Whether it is dressed for the snow.</param>
    void Speak(string words, float y, bool christmas = false)
    {
        var head = christmas ? m_ChristmasHeadDialog : m_HeadDialog;
        head.AnchoredPosition = new(-275, y);
        Pop(head);
        m_HeadDialogText.Say(head, words);
        Pop(m_HeadDialogText);
    }

    /// <summary>The same, and nothing can be touched until it is read.</summary>
    IEnumerator<Wait> Listen(string words, float y, bool dark = false, bool christmas = false)
    {
        m_Mask.Block(dark);
        Speak(words, y, christmas);
        yield return WhenRead();
        Hush();
    }

    /// <summary>The guide goes, and touches reach the spotlight again.</summary>
    void Hush() => m_Mask.Active = m_HeadDialog.Active = m_ChristmasHeadDialog.Active = m_HeadDialogText.Active = false;

    // The pause window and all others come before it from then on.
    public override void LateStep(float seconds)
    {
        if (UICenterMasterManager.I.GetGameWindow(WindowID_Pause) is not null) ToBack();
        base.LateStep(seconds);
    }
}
