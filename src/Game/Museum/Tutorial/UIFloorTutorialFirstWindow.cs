namespace Peekarium;

/// <summary>Lies over the museum while it is explained. Each tutorial looks first what the player has done already, so whoever left one goes on there.</summary>
public sealed partial class UIFloorTutorialFirstWindow : TutorialOverlay
{
    readonly Letter startImage, fundsImage;
    readonly SpeechBubble bubble;
    Action? next;
    bool done;

    public UIFloorTutorialFirstWindow() : base("UIFloorTutorialFirstWindow")
    {
        Children =
        [
            hoImg,
            startImage = new Letter("startImage", Strings.WelcomeToMuseum, Strings.Play, "floor_1", "figure_owl"),
            fundsImage = new Letter("fundsImage", Strings.DonationStartUpFunds, Strings.Confirm, "floor_1", "figure_elder"),
            bubble = new SpeechBubble("bubble") { Active = false },
            m_Mask,
            handImg,
        ];
        hoImg.Missed = () =>
        {
            handImg.Insist();
            hoImg.Insist();
        };
    }

    static ConfigurationManager Saves => ConfigurationManager.I;
    static ProfitManager Till => ProfitManager.I;
    static MuseumRect Museum => MuseumRect.I;

    public void ShowWindow(BaseWindowContextData contextData)
    {
        var request = (TutorialContextData)contextData;
        ToFront();
        (next, Museum.PlayerLeft) = (request.onComplete, DestoryWindow);
        // Meanwhile life in the halls waits for the player; these are only a word about something.
        if (request.index is not (MuseumLesson.Guests or MuseumLesson.Decoration or MuseumLesson.Pets)) Till.TutorialBegin();
        Museum.CloseScrollRect(true);
        Play(request.index switch
        {
            MuseumLesson.Table => Tutorial_First(),
            MuseumLesson.Coins => Tutorial_Second(),
            MuseumLesson.Frame => Tutorial_Second2(),
            MuseumLesson.Supervisor => Tutorial_Third(),
            MuseumLesson.Guests => Tutorial_Event(),
            MuseumLesson.Decoration => Tutorial_Decoration(),
            MuseumLesson.Pets => Tutorial_Pet(),
            MuseumLesson.StartFromMuseum => Tutorial_StartFromMuseum(),
            MuseumLesson.FirstPet => Tutorial_Pet2(),
            MuseumLesson.NewPets => Tutorial_10(),
            MuseumLesson.PetHome => Tutorial_11(),
            MuseumLesson.NewStaff => Tutorial_12(),
            MuseumLesson.StaffHome => Tutorial_13(),
            _ => Nothing(),
        });
    }

    /// <summary>The tutorial is over. What follows it begins with an overlay of its own; after one that was given up nothing does.</summary>
    public override void DestoryWindow()
    {
        if (Destroyed) return;
        Till.TutorialEnd();
        (Till.TutorialCanSelCoin, Museum.PlayerLeft) = (false, null);
        Museum.OpenScrollRect(false);
        Destroy();
        if (done) next?.Invoke();
    }

    void Finish(int tutorial)
    {
        SystemDefine.WriteMuseumTutorial(tutorial);
        done = true;
    }

    static void Report(string step) => AdjustHelper.SendMuseumDepthReport(AdjustHelper.MUM_NOOB_GUIDE, null, step, null, 0, 0, null, null);

    /// <summary>Nobody is asked to pay what he doesn't have.</summary>
    static void TopUp(int coins)
    {
        if (Till.GetUserProfit() < new BigNum(coins)) Till.SetProfit(new(coins));
    }

    /// <summary>The player looks on.</summary>
    IEnumerator<Wait> Watch(float seconds) => Watch(Wait.Seconds(seconds));

    IEnumerator<Wait> Watch(Wait until)
    {
        Shut();
        yield return until;
    }

    // Until the next step opens something. In one free frame a drag could begin that pulls the only button out of sight.
    void Shut()
    {
        KeepFree();
        (hoImg.Active, handImg.Active, bubble.Active) = (false, false, false);
        m_Mask.Block();
    }

    /// <summary>The player presses this, or what is left free.</summary>
    IEnumerator<Wait> Press(Button? button, string? words = null, params Node?[] free)
    {
        if (!button.Alive()) yield break;
        var pressed = Click(button);
        // Where much else looks as if it could be pressed, that lies in the dark.
        yield return Wait.For(Run(Light(button, words, button.Above<SeatPanel>() is not null, free)));
        yield return pressed;
        Shut();
    }

    /// <summary>The same in the halls, where the lesson has time: it goes on when he comes back.</summary>
    IEnumerator<Wait> Ask(Button? button, string? words = null) => Press(button, words, Meanwhile);

    /// <summary>The ways out, and the coins.</summary>
    static Node?[] Meanwhile => [.. UIMenuWindow.I?.OtherModes ?? [], .. Till.Coins];

    // Only what is explained stands out from the dark: all else is there to be enjoyed.
    IEnumerator<Wait> Light(Node on, string? words, bool dark = false, params Node?[] free)
    {
        dark |= words is not null;
        hoImg.Block(dark);
        m_Mask.Active = false;
        KeepFree(free);
        if (words is not null) Say(bubble, words, on);
        // Who places a thing sees it.
        if (dark) yield return Wait.For(Run(hoImg.Circle(on.Above<MuseumThingsItem>() ?? on, 450, Math.Clamp(on.Width * 0.7f, 120, 200), 0.4f)));
        hoImg.Open(on);
        handImg.PointAt(on, default);
    }

    /// <summary>The player presses a part of a window, as soon as it stands.</summary>
    IEnumerator<Wait> Press(WindowID window, string part, string? words = null)
    {
        yield return Wait.For(Run(Watch(Until(() => UICenterMasterManager.I.IsShown(window)))));
        yield return Wait.For(Run(Watch(0.7f)));
        yield return Wait.For(Run(Press(UICenterMasterManager.I.GetGameWindow(window)?.FindDeep(part) as Button, words)));
    }

    /// <summary>The player reads, and goes on.</summary>
    IEnumerator<Wait> Read(Letter letter)
    {
        hoImg.Block(dark: true);
        m_Mask.Active = false;
        Pop(letter);
        var read = Click(letter.Button);
        yield return Wait.Seconds(0.4f);
        hoImg.Open(letter.Button);
        handImg.PointAt(letter.Button, default);
        yield return read;
        (hoImg.Active, handImg.Active, letter.Active) = (false, false, false);
    }
}

/// <summary>Somebody of the museum has something to say.</summary>
public sealed class Letter : PopupFrame
{
    public Letter(string name, string words, string button, string hall, string friend) : base(name, 900, 940)
    {
        Active = false;
        Children =
        [
            new Diorama("scene", 804, 420)
            {
                Y = 220,
                Children = [Diorama.Hall(hall, 0.9f, 540, 700), new Standing("friend", friend, 300) { AnchoredPosition = new(0, -176) }, new Sparkle(80, -200, 70), new Sparkle(56, 220, 20)],
            },
            new Label("Text", words) { FontSize = 46, SmallestSize = 30, Look = TextLook.Bold, Size = new(780, 190), Y = -100 },
            Button = new MainButton("startBtn", button) { Y = -320 },
        ];
    }

    public Button Button { get; }
}
