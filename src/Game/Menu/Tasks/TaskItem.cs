namespace Peekarium;

/// <summary>A task: what it asks, how far it is, what it brings, and the way there or the reward.</summary>
public sealed class TaskItem : Card
{
    public const float ItemBetweenPadding = 10, FillMaxLength = 728;
    const int Slots = 2;

    readonly Label m_QuestDescripts;
    readonly ProgressBar m_ProcessFill;
    readonly PushButton button;
    readonly RedDot m_ButtonRedDot = new("m_ButtonRedDot");
    readonly RewardItem[] m_RewardItems;
    readonly TaskConfig m_TaskConfig;
    readonly int m_TaskType;

    public TaskItem(TaskConfig task, int taskType) : base($"TaskItem_{task.taskId}", null, 948, 204)
    {
        (m_TaskConfig, m_TaskType) = (task, taskType);
        m_RewardItems = [.. Enumerable.Range(0, Math.Min(task.taskReward.Count, Slots)).Select(static i => new RewardItem($"m_RewardItem{i + 1}") { AnchoredPosition = new(218 - 112 * i, 40), Active = false })];
        var room = 112 * Math.Max(m_RewardItems.Length - 1, 0);
        Children =
        [
            m_QuestDescripts = new Label("m_QuestDescripts") { Look = TextLook.Bold, FontSize = 38, SmallestSize = 26, Align = Align.Left, Size = new(596 - room, 96), AnchoredPosition = new(-154 - room / 2f, 38) },
            .. m_RewardItems,
            m_ProcessFill = new ProgressBar("m_ProcessFill", FillMaxLength, 46) { AnchoredPosition = new(-90, -60) },
            button = new PushButton("button", Palette.Blue, Strings.Goto) { Size = new(166, 118), AnchoredPosition = new(372, 0), Children = [m_ButtonRedDot], Clicked = OnButtonClick },
        ];
        button.Text.FontSize = 42;
        Refresh();
    }

    public bool Finished { get; private set; }

    public void Refresh()
    {
        foreach (var (slot, reward) in m_RewardItems.Zip(m_TaskConfig.taskReward))
        {
            if (Prop(reward) is not (> 0 and var prop)) continue;
            slot.Show(SpriteManager.I.GetPropIcon(prop), $"{new BigNum(reward[1])}", PropsHelper.GetPropConfig(prop));
        }
        Finished = TaskHelper.IsTaskFinished(m_TaskConfig.taskId);
        Surface = new CardSurface(Finished ? Palette.Yellow : Palette.Cream);
        (button.Hue, button.Text.Key, m_ButtonRedDot.Active) = (Finished ? Palette.Green : Palette.Blue, Finished ? Strings.Get : Strings.Goto, Finished);
        button.Active = Finished || m_TaskConfig.skipPanel != 0;
        var (there, of) = (TaskHelper.GetProcessValue(m_TaskConfig.taskId), new BigNum(m_TaskConfig.showValue));
        (m_ProcessFill.Value, m_ProcessFill.Text.Text) = (there / of, $"{there}/{of}");
        m_QuestDescripts.Text = FormatDescribe(m_TaskConfig.taskTargetType, m_TaskConfig.logicValue);
    }

    static int Prop(List<string> reward) => reward is [var id, _, ..] && int.TryParse(id, out var prop) ? prop : 0;

    /// <summary>What a task asks, in the player's language.</summary>
    public static string FormatDescribe(int taskTargetType, string logicValue)
    {
        var format = I18n.GetText($"TaskTargetType_{taskTargetType}");
        if (logicValue.Length == 0 || format.Length == 0) return format;
        var parts = logicValue.Split(',');
        var chapter = parts[0] == "3" ? I18n.GetText(Strings.Dailyupdate) : I18n.GetFormattedText(Strings.Chapter, parts[0]);
        object[] said = taskTargetType switch
        {
            TaskTarget.PassRiddles or TaskTarget.FindInRiddles or TaskTarget.StarsOfRiddles or TaskTarget.OpenRiddles => [chapter, .. parts[1..]],
            TaskTarget.PassRiddle => [parts[0], ConfigurationManager.I.GetWebAssetConfig_Decode(int.TryParse(parts[0], out var id) ? id : 0) is { } level ? I18n.GetText(level.levelName) : ""],
            _ => [.. parts],
        };
        return string.Format(null, format, said);
    }

    void OnButtonClick()
    {
        if (!Finished)
        {
            GotoTargetPanel(m_TaskConfig.skipPanel);
            return;
        }
        if (TaskHelper.IsTaskAcquired(m_TaskConfig.taskId)) return;
        // Taken before it is given: what follows may fail, and must not give twice.
        TaskHelper.SetTaskAcquired(m_TaskConfig.taskId);
        if (m_TaskType is TaskHelper.DailyTaskGroupTypeIndex) TaskHelper.SaveDaliyTaskData(m_TaskConfig.taskId);
        Grant();
        TaskHelper.UpdateTaskProcess();
        TaskHelper.RefreshRedDot();
    }

    void Grant()
    {
        var rewards = new AcquireContextData();
        foreach (var (i, reward) in m_TaskConfig.taskReward.Index())
        {
            if (Prop(reward) is not (> 0 and var prop) || PropsHelper.GetPropConfig(prop) is not { } config) continue;
            if (config.isHugeNumber)
            {
                var amount = new BigNum(reward[1]);
                PropsHelper.AddProp(prop, amount);
                if (config.isPiece) Fly(i, prop, (int)amount.TempValue);
                else rewards.AddItems(prop, amount);
            }
            else if (int.TryParse(reward[1], out var count))
            {
                PropsHelper.ChangeProp(prop, count);
                if (config.isPiece) Fly(i, prop, count);
                else rewards.AddItems(prop, count);
            }
        }
        if (rewards.Items.Count + rewards.BigNumItems.Count > 0) UICenterMasterManager.I.ShowWindow(WindowID_AcquireItem, rewards);
    }

    // Pieces join those on the task window.
    void Fly(int slot, int prop, int count)
    {
        if (slot >= m_RewardItems.Length || UICenterMasterManager.I.GetGameWindowScript<UITaskWindow>(WindowID_Task)?.CounterOf(prop) is not { } counter) return;
        ItemCollectEvent.Trigger(SpriteManager.I.GetPropIcon(prop), m_RewardItems[slot].Position, counter, count);
        counter.Refresh(false);
    }

    static void GotoTargetPanel(int type)
    {
        foreach (var window in (ReadOnlySpan<WindowID>)[WindowID_Task, WindowID_PetTask, WindowID_PetWindow, WindowID_Pet2Window])
            if (UICenterMasterManager.I.IsShown(window)) UICenterMasterManager.I.CloseWindow(window);
        switch (type)
        {
            case 1: Menu()?.DecodeRectToFirstLevel(); break;
            case 2 when ConfigurationManager.I.props.unlockMuseum: Go(MenuPanel.Museum); break;
            case 2:
                var third = ConfigurationManager.I.decodeConfig.FirstOrDefault()?.levels.ElementAtOrDefault(2);
                GameUtility.ShowTooltip(I18n.GetFormattedText(Strings.Museum_tip_lockGuide, third is null ? "" : I18n.GetText(third.levelName)));
                break;
            case 4: Go(MenuPanel.FindHide); break;
            case 5: Go(MenuPanel.Different); break;
            case 6: Go(MenuPanel.FindObj); break;
            case 7 or 8: Go(MenuPanel.PvP); break;
            case 9: GameCenterController.I.ShowShopWindow(); break;
            case 10: UICenterMasterManager.I.ShowWindow(WindowID_DailyBonus); break;
            case 11: Menu()?.DecodeRectToFirstLimitTimeLevel(); break;
        }

        static void Go(int panel) => Menu()?.GotoTargetPanel(panel, needMove: true, forceShow: false);

        // The tasks may have been opened at the end of a level.
        static UIMenuWindow? Menu()
        {
            if (!UICenterMasterManager.I.IsShown(WindowID_Menu)) GameCenterController.I.ReturnToMenuWindow();
            return UIMenuWindow.I;
        }
    }
}

/// <summary>The name of a group of tasks, between two lines.</summary>
public sealed class TaskGroupTitle : Node
{
    public TaskGroupTitle(int type) : base("TaskGroupTitle")
    {
        Size = new(948, 74);
        var text = Add(new Label("text", type switch { 2 => Strings.Itemname_51022, 3 => Strings.TaskType3, 5 => Strings.PetHome, _ => Strings.Mode3 }) { Look = TextLook.Heading, FontSize = 46, SmallestSize = 30, Size = new(600, 70) });
        foreach (var side in (int[])[-1, 1])
            Add(new Image("line") { Size = new(190, 6), X = side * (text.Preferred.X / 2 + 125), Corner = 3, Tint = Label.Ink.Fade(0.25f), Hits = false });
    }
}
