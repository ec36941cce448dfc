namespace Peekarium;

public sealed record MuseumTaskWindowContextData(MuseumTaskContext? data) : BaseWindowContextData;

/// <summary>What to do next in the museum, and how far it is done.</summary>
public sealed class UIMuseumTaskWindow : PopupWindow
{
    const float LeastShown = 0.06f;

    readonly Image picture;
    readonly Label m_TileText, m_MissionText, m_ProgressText, allDone, reward;
    readonly ProgressBar m_ProgressSlider;
    readonly PushButton m_CompleteBtn, m_GoBtn;
    MuseumTaskContext taskData = null!;

    public UIMuseumTaskWindow()
    {
        windowData.windowSite = UIWindowSite.Normal;
        sortID += 1;
        PageType = 3;
        (Enters, SecondsIn) = (Entrance.Swell, 1);
        Add(Container = new Image("m_ContainerRect")
        {
            Size = new(940, 1080),
            Surface = new ClipboardSurface(),
            Hits = true,
            Children =
            [
                picture = new Image("picture", "MuseumArts/qiwu/47_museum") { Size = new(250), Y = 300 },
                reward = new Heading("reward", fontSize: 64) { Size = new(600, 90), Y = 140 },
                allDone = new Label("allDone", Strings.NoTask) { FontSize = 50, SmallestSize = 30, Look = TextLook.Bold, Size = new(760, 70), Y = 130, Active = false },
                m_MissionText = new Label("m_MissionText") { FontSize = 58, SmallestSize = 34, Look = TextLook.Heading, Size = new(720, 150), Y = 10 },
                m_ProgressSlider = new ProgressBar("m_ProgressSlider", 660, 74) { Y = -124 },
                m_ProgressText = new Label("m_ProgressText") { FontSize = 38, SmallestSize = 24, Size = new(640, 54), Y = -200 },
                m_CompleteBtn = new MainButton("m_CompleteBtn", Strings.Complete) { Y = -352, Clicked = CompleteBtnOnClick },
                m_GoBtn = new MainButton("m_GoBtn", Strings.Goto, hue: Palette.Blue) { Y = -352, Clicked = GoBtnOnClick },
                m_TileText = new Title("m_TileText"),
                new CloseButton("m_CloseBtn") { Clicked = Close },
            ],
        });
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        taskData = (contextData as MuseumTaskWindowContextData)?.data ?? MuseumTaskHelper.GetCurrentTaskState();
        var (value, target, done) = (taskData.currentValue, taskData.taskValue, taskData.canComplete);
        m_TileText.Text = I18n.GetFormattedText(Strings.TaskNum, taskData.missionIndex + 1);
        m_MissionText.Text = MuseumTaskHelper.GetMisstionText(taskData.config) ?? "";
        m_ProgressText.Text = $"({I18n.GetText(Strings.Progress)} {(done ? target : value)}/{target})";
        m_ProgressSlider.Value = done ? 1 : Math.Max(target > 0 ? value / (float)target : 0, LeastShown);
        (m_CompleteBtn.Active, m_CompleteBtn.Off, m_GoBtn.Active) = (done, taskData.finished, !done);
        allDone.Active = taskData.finished;
        if (taskData is { finished: false, config.reward: var gift }) ShowReward(gift);
        base.ShowWindow(contextData);
    }

    void ShowReward(MuseumTaskReward gift)
    {
        picture.Sprite = SpriteManager.I.GetPropDisplay(gift.propID);
        // A museum that earns nothing yet doesn't promise nothing.
        reward.Text = MuseumTaskHelper.RewardNum(gift) is { TempValue: > 0 } count ? $"x{count}" : "";
    }

    void CompleteBtnOnClick() => Close(() =>
    {
        // The window pays. Only when that is kept the task is done, or an end of the program between the two would cost the reward.
        var reward = new MuseumTaskRewardWindowContextData(taskData.config!, -1);
        UICenterMasterManager.I.ShowWindow(WindowID_MuseumTaskRewardWindow, reward, unasked: true);
        Store.Commit();
        reward.level_ID = MuseumTaskHelper.CompleteCurrentTask();
        MuseumRect.I.museumTask.CheckTask(false);
    });

    void GoBtnOnClick() => Close(() => MuseumTaskHelper.MoveToTaskTarget(taskData.config));
}
