/*
 * Runs a capsule machine that gives either pets or food, as ABTest_022 decides. ShowWindow clears
 * what an interrupted draw left behind, and SetOpenButton picks the next pet and the buttons that
 * fit. A draw books its result first; Present then plays the animation and shows the result, or
 * shows it at once if the window is out of the tree. In food mode Step keeps the countdown on the
 * free button up to date.
 */
namespace Peekarium;

/// <summary>The capsule machine: in every capsule waits a pet, or, for the second generation, something to eat.</summary>
public sealed class UIPetGashaponWindow : PopupWindow, IStep
{
    const string flag_firstOpen = "flag_firstOpenGashapon", FreeGetIntervalSaveKey = "FreeGetInterval", animationName = "niudanji";
    const int FreeGetInterval = 300, Drawn = 11;

    /// <summary>
    /// The three stops of the ball in BallAnimation: where it appears, where it lands and where it
    /// opens.
    /// </summary>
    static readonly Vector2 mouth = new(0, -190), ground = new(0, -420), middle = new(0, 130);

    readonly PushButton openButton, m_FreeGetBtn;
    readonly VideoOffer m_AdOpenBtn, m_AdGetBtn;
    readonly Node foodButtons;
    readonly Figure? machine;
    readonly Image shade;
    readonly Capsule ball;
    DateTime nextFree;
    /// <summary>
    /// Chosen before the button is pressed, and chosen anew by SetOpenButton after each animation.
    /// It is -1 in food mode or without a pet pool, and then both pet buttons stay hidden.
    /// </summary>
    int targetPetID;
    /// <summary>
    /// The countdown value the free button shows now. RefreshFreeBtn sets it to -1, so that the
    /// Step it calls writes the text again even if the time left is the same.
    /// </summary>
    long lastSeconds = -1;
    /// <summary>
    /// While first is true the pet capsule is opened by the plain button instead of the video
    /// offer. While drawing is true, HoldsBack is true as well.
    /// </summary>
    bool first, drawing;

    public UIPetGashaponWindow()
    {
        sortID += 20;
        (Enters, Leaves, SecondsIn, SecondsOut) = (Entrance.Fade, Entrance.Fade, 0.3f, 0.3f);
        // Without the skeleton machine stays null: an empty node takes its place, and a draw runs
        // with the same timing but no figure.
        if (Resources.Figure(animationName) is { } skeleton) machine = new Figure("machine", skeleton) { Size = new(760, 1031), Y = 110 };
        Add(Container = new Node("Container")
        {
            Children =
            [
                new Backdrop(new StageSurface(Palette.Teal, 0.47f)),
                new Image("podium", "podium_2") { Size = new(1060, 335), Y = -400 },
                new Standing("pet", "figure_rabbit", 300) { AnchoredPosition = new(-400, -370) },
                new Standing("pet", "figure_dog", 310, flip: true) { AnchoredPosition = new(400, -376) },
                machine ?? new Node("machine"),
                new Standing("pet", "figure_mouse", 220) { AnchoredPosition = new(300, -520) },
                shade = new Image("shade") { Tint = Label.Ink, Alpha = 0, Hits = false },
                ball = new Capsule("ball") { Active = false },
                openButton = new MainButton("openButton") { Size = new(640, 176), Y = -720, Clicked = Once(() => DrawPet()) },
                m_AdOpenBtn = new VideoOffer("m_AdOpenBtn", Strings.Common_Open, SystemDefine.AD_PetGashapon, "pet_draw", DrawPet) { Size = new(640, 176), Y = -720, Report = MuseumVideos.Report(5, 9, 7) },
                foodButtons = new Node("foodButtons")
                {
                    Children =
                    [
                        m_FreeGetBtn = new MainButton("m_FreeGetBtn") { Y = -680, Clicked = Once(DrawFreeFood) },
                        m_AdGetBtn = new VideoOffer("m_AdGetBtn", Strings.Pet2_UI_Draw10, SystemDefine.AD_PetGashapon, "pet_draw", DrawTen) { Size = new(480, 116), Y = -838, Report = MuseumVideos.Report(5, 9, 7) },
                    ],
                },
                new Title("title", Strings.Pet_Gashapon) { Anchor = new(0.5f, 0.5f), Y = 800 },
                new CloseButton { Anchor = new(0.5f, 0.5f), AnchoredPosition = new(452, 800), Clicked = Close },
            ],
        });
        Container.Stretch();
        shade.Stretch();
        openButton.Text.FontSize = m_AdOpenBtn.Text.FontSize = 72;
    }

    /// <summary>Leads there, and reports the press.</summary>
    public static void Enter()
    {
        AdjustHelper.SendMuseumBtnDepthReport(AdjustHelper.MUM_BTN_GASHAPON);
        UICenterMasterManager.I.ShowWindow(WindowID_PetGashaponWindow);
    }

    /// <summary>Told once, when a capsule with food has been opened.</summary>
    public Action? animOverAction { get; set; }

    /// <summary>The next ten capsules are opened without a video.</summary>
    public bool isTutorial
    {
        set
        {
            // Only true does anything: a click then goes straight to DrawTen. Setting false leaves
            // the handler as it is.
            if (value) m_AdGetBtn.Clicked = DrawTen;
        }
    }

    public override bool FullScreen => true;
    public override bool HoldsBack => drawing;

    // Whoever looks in and leaves has had his free capsule.
    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        first = Flag.First(flag_firstOpen);
        // It may have been left in the middle of a capsule.
        (drawing, Container.Interactable, ball.Active, shade.Alpha) = (false, true, false, 0);
        // Reads first, so it has to follow the flag above; it also sets foodButtons.Active, by
        // which the offer to report below is chosen.
        SetOpenButton();
        base.ShowWindow(contextData);
        // Also where the first capsule is free.
        (foodButtons.Active ? m_AdGetBtn : m_AdOpenBtn).TellShown();
    }

    protected override void BeforeDestroyWindow() => UICenterMasterManager.I.GetGameWindowScript<UIPetWindow>(WindowID_PetWindow)?.SpawnOrRefreshPetItems();

    void SetOpenButton()
    {
        var food = ABTest_022.ContainNewPet();
        // LotteryPet hands over a factor of 0.3 to the power of the number owned, next to the
        // pool's weights: 1 for a pet not owned yet, 0.3 for one owned, 0.09 for two.
        targetPetID = food ? -1 : LotteryPet();
        foodButtons.Active = food;
        (openButton.Active, m_AdOpenBtn.Active) = (targetPetID > 0 && first, targetPetID > 0 && !first);
        openButton.Text.Key = Strings.Common_OpenFree;
        if (food) RefreshFreeBtn();
    }

    /// <summary>Each one that lives here already makes its like rarer.</summary>
    static int LotteryPet() => ConfigurationManager.I.GetCurrentMuseumPetPoolDataConfig() is { } pool
        ? MuseumCommon.GetRandomByWeight(pool.PetIds, pool.weights, [.. pool.PetIds.Select(static id => MathF.Pow(0.3f, ConfigurationManager.I.GetCurrentPetCountByID(id)))])
        : -1;

    // It lives in the museum from here on, whether its capsule is seen or not.
    void DrawPet()
    {
        // A copy is needed: StartGashapon calls SetOpenButton before show, and that overwrites
        // targetPetID with the next draw. Without the copy the window could present another pet
        // than the one acquired.
        var pet = targetPetID;
        ConfigurationManager.I.AcquirePet(pet);
        AdjustHelper.SendMuseumDepthReport(AdjustHelper.MUM_PET_DRAW, null, $"{pet}", null, 0, 0, null, null);
        ZQReportHelper.MuseumReport(ZQReportHelper.MUM_PET_DRAW, $"{pet}", first ? ZQReportHelper.MUM_FLAGS_NOOBGUIDE : ZQReportHelper.MUM_FLAGS_AD);
        MuseumCommon.AddAcquirePetCount();
        AdjustHelper.SendGalleryControlEvent(new() { control = 2, control_sub = pet, control_type = Drawn });
        // Cleared only after the report above has read it, and before Present, whose SetOpenButton
        // then offers the video button for the next pet.
        first = false;
        Present(ConfigurationManager.I.GetPetDataConfigByPetID(pet)?.quality ?? 1, () =>
        {
            UICenterMasterManager.I.ShowWindow(WindowID_AcquirePetWindow, new PetContextData(pet), unasked: true);
            if (!ABTest_019.ContainPetFunction() || SystemDefine.CompletedMuseumTutorial(MuseumLesson.FirstPet)) return;
            GameCenterController.I.GetMuseumTutorialWindow().ShowWindow(new TutorialContextData(MuseumLesson.FirstPet, null, true));
            // Written as soon as the lesson is on the screen, so the check above skips it at the
            // next pet.
            SystemDefine.WriteMuseumTutorial(MuseumLesson.FirstPet);
        });
    }

    void DrawFreeFood()
    {
        // The new wait and the lower count must both be stored before RefreshFreeBtn, which reads
        // them back; the button then starts counting down from 300 seconds.
        WaitForFree(FreeGetInterval);
        Pet2Helper.MinusGashaponFreeCount(1);
        RefreshFreeBtn();
        DrawFood(1);
    }

    void DrawTen() => DrawFood(10);

    void DrawFood(int times)
    {
        // The same list is added to the saves and shown afterwards, so the player sees exactly
        // what was given.
        var foodList = Pet2Helper.GetPetFoodList(times);
        Pet2Helper.AddFoodProp(foodList);
        if (MuseumTaskHelper.CompleteNewTask(MuseumTaskHelper.TASK_GASHAPON)) MuseumTaskHelper.CheckMuseumTask();
        Present(1, () =>
        {
            UICenterMasterManager.I.ShowWindow(WindowID_Pet2AcquireFoodWindow, new Pet2AcquireFoodContextData(foodList), unasked: true);
            var over = animOverAction;
            // Cleared before the call, so that it runs once and a callback that sets a new
            // animOverAction does not lose it.
            animOverAction = null;
            over?.Invoke();
        });
    }

    // A video may end when nobody stands before the machine any more.
    void Present(int quality, Action show)
    {
        if (ActiveInTree) Run(StartGashapon(quality, show));
        else show();
    }

    IEnumerator<Wait> StartGashapon(int quality, Action show)
    {
        (drawing, Container.Interactable) = (true, false);
        // Hides both kinds of buttons whatever the mode; SetOpenButton brings back the right ones
        // once the ball is open.
        openButton.Active = m_AdOpenBtn.Active = foodButtons.Active = false;
        machine?.Play(animationName, 1);
        AudioManager.I.PlaySound("capsule");
        // A fixed wait, not tied to the figure's end, so it also passes when machine is null. If
        // the animation gets another length, this has to change with it.
        yield return Wait.Seconds(3.05f);
        ball.Shut(quality);
        yield return Wait.For(BallAnimation());
        (drawing, Container.Interactable) = (false, true);
        SetOpenButton();
        show();
        shade.FadeTo(0, 0.3f).Then(() => ball.Active = false);
    }

    // Out of the mouth and down to the ground; then it hops up to the player, a moment of suspense, and open.
    Tween BallAnimation()
    {
        (ball.Active, ball.AnchoredPosition, ball.Rotation, ball.Scale) = (true, mouth, default, new(0.4f, 0.4f, 1));
        // Joined tweens run beside the one appended before them, so the steps last 0.6 + 0.35 +
        // 0.3 + 0.5 + 0.5 + 0.2 = 2.45 seconds. The wobble is 8 turns of 0.0625, which is 0.5 and
        // matches the shake; an even number of turns brings the ball back upright.
        return new Sequence(ball)
            .Append(ball.MoveTo(ground, 0.6f).Ease(Ease.OutBounce)).Join(ball.ScaleTo(1, 0.3f))
            .Pause(0.35f)
            .Call(() =>
            {
                AudioManager.I.PlaySound("capsule_open");
                shade.FadeTo(0.7f, 0.3f);
            })
            .Append(ball.MoveTo(middle, 0.3f).Ease(Ease.OutBack)).Join(ball.ScaleTo(2.1f, 0.3f)).Join(ball.RotateTo(-360, 0.3f, allTurns: true))
            .Pause(0.5f)
            .Append(ball.RotateTo(16, 0.0625f).Loop(8, Loop.BackAndForth)).Join(ball.Shake(0.5f, 12, 20))
            .Call(ball.Split).Pause(0.2f)
            .Play();
    }

    /// <summary>
    /// Sets the field and the save in one go, so that Step and the next RefreshFreeBtn count
    /// towards the same moment.
    /// </summary>
    void WaitForFree(long seconds) => PersistentDate.SaveDatetime(FreeGetIntervalSaveKey, nextFree = TimeUtility.Now.AddSeconds(seconds));

    void RefreshFreeBtn()
    {
        nextFree = PersistentDate.LoadDatetime(FreeGetIntervalSaveKey);
        TimeUtility.Left((nextFree - TimeUtility.Now).TotalSeconds, FreeGetInterval, WaitForFree);
        lastSeconds = -1;
        Step(0);
    }

    public void Step(float seconds)
    {
        if (!foodButtons.Active) return;
        var left = TimeUtility.Left((nextFree - TimeUtility.Now).TotalSeconds, FreeGetInterval);
        // Text and state are written only when the time left has changed. A change of the free
        // count alone does not show here; it takes RefreshFreeBtn.
        if (left == lastSeconds) return;
        lastSeconds = left;
        var free = Pet2Helper.GetGashaponFreeCount();
        // Both the wait and the count can lock the button. With time left it shows the countdown;
        // with none left and a count of 0 it shows the free text with (0) and stays off.
        m_FreeGetBtn.Off = left > 0 || free == 0;
        m_FreeGetBtn.Text.Text = left > 0 ? MuseumCommon.SetTimeTextNoHour(left) : $"{I18n.GetText(Strings.Free)} ({free})";
    }
}
