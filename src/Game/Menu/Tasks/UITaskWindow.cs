namespace Peekarium;

/// <summary>A list of tasks under the names of their groups. The owl keeps it.</summary>
public abstract class TaskListWindow : PopupWindow
{
    const float Away = 0.1f;

    readonly KWScrollRect m_ScrollRect;
    readonly Node m_EmptyDisplay, view;
    readonly TooltipBubble m_RewardItemTipRoot;

    /// <param name="top">Room above the list.</param>
    protected TaskListWindow(float top)
    {
        sortID += 10;
        Add(Container = new Node("m_ContainerRect")
        {
            Size = new(1016, 1540),
            Y = -150,
            Children =
            [
                new Friend("friend", "owl", 300) { Anchor = new(0.5f, 1), Y = 52 },
                new PopupFrame("bg", 1016, 1540),
                new Title("m_Title", Strings.Task),
                view = new Node("view")
                {
                    Size = new(980, 1430 - top), Y = -38 - top / 2, Clips = true,
                    Children = [m_ScrollRect = new KWScrollRect("m_ScrollRect") { Width = 980, Anchor = new(0.5f, 1), Pivot = new(0.5f, 1), Horizontal = false }],
                },
                m_EmptyDisplay = new Node("m_EmptyDisplay") { Children = [new Friend("sleeper", "cat", 420), new Label("m_EmptyDescribe", Strings.NoTask) { FontSize = 44, SmallestSize = 28, Size = new(800, 120), Y = -80 }] },
                m_RewardItemTipRoot = new TooltipBubble("m_RewardItemTipRoot", width: 420) { Active = false, Pivot = new(0.5f, 0) },
                new CloseButton { X = -34, Clicked = Close },
            ],
        });
    }

    /// <summary>The lists of this page.</summary>
    protected abstract IEnumerable<TaskList> Lists { get; }
    protected virtual bool Titled => true;
    protected virtual string Tell(PropConfig prop) => prop.propType is PropConfig.LevelPiece && LevelOf(prop) is { } level ? I18n.GetFormattedText(Strings.CollectPieces, I18n.GetText(level.levelName)) : "";

    protected override void InitWindowOnAwake()
    {
        On<RedDotHelper.RedDotEvent>(told =>
        {
            if (told.RedDotType == RedDotHelper.TaskRedDot && isShown) Refresh();
        });
        On<RewardItemEvent>(tapped => ShowRewardItemTip(tapped.RewardItem));
        m_ScrollRect.Scrolled = _ => HideRewardItemTip();
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        TaskHelper.UpdateTaskProcess();
        Refresh();
        base.ShowWindow(contextData);
        MoveToFinishedTaskSite(0.3f);
    }

    public virtual void Refresh()
    {
        foreach (var old in m_ScrollRect.Children.ToArray()) old.Destroy();
        var y = 0f;
        foreach (var list in Lists)
        {
            TaskItem[] rows =
            [
                .. from task in list.TaskConfigs
                   where list.TaskGroupType is not TaskHelper.DailyTaskGroupTypeIndex || TaskHelper.CanShowDaliyTask(task.taskId)
                   where !TaskHelper.IsTaskAcquired(task.taskId)
                   select new TaskItem(task, list.TaskGroupType),
            ];
            if (rows is []) continue;
            if (Titled) Put(new TaskGroupTitle(list.TaskGroupType));
            foreach (var row in rows) Put(row);
        }
        m_ScrollRect.Height = y;
        m_EmptyDisplay.Active = y == 0;

        void Put(Node row)
        {
            (row.AnchorMin, row.AnchorMax, row.Pivot) = (new(0.5f, 1), new(0.5f, 1), new(0.5f, 1));
            m_ScrollRect.Add(row).Y = -y;
            y += row.Height + TaskItem.ItemBetweenPadding;
        }
    }

    protected void ToTop()
    {
        HideRewardItemTip();
        m_ScrollRect.Y = 0;
    }

    void MoveToFinishedTaskSite(float delay)
    {
        if (m_ScrollRect.Children.OfType<TaskItem>().FirstOrDefault(static row => row.Finished) is { } row)
            m_ScrollRect.MoveYTo(Math.Clamp(-row.Y, 0, Math.Max(m_ScrollRect.Height - view.Height, 0)), 0.2f).Delay(delay);
    }

    protected static NormalLevelConfig? LevelOf(PropConfig prop) => ConfigurationManager.I.DecodeLevels.FirstOrDefault(level => level.assetName.Head() == prop.linkLevelId.Head());

    void ShowRewardItemTip(RewardItem item)
    {
        var text = item.PropConfig is { } prop ? Tell(prop) : "";
        if (text.Length == 0)
        {
            HideRewardItemTip();
            return;
        }
        m_RewardItemTipRoot.ToFront();
        m_RewardItemTipRoot.Text.Text = text;
        m_RewardItemTipRoot.Position = item.GetTopPosition();
        m_RewardItemTipRoot.Appear(3, 0.3f, Ease.OutCubic, Away);
    }

    void HideRewardItemTip() => m_RewardItemTipRoot.Leave(Away);

    protected static string NameOf(PropConfig prop) => I18n.GetText(prop.nameTextId) + (prop.propType is PropConfig.Badge ? " " + I18n.GetText(Strings.Badge) : "");
}

/// <summary>What there is to do, and what it brings: tasks, and achievements beside them.</summary>
public sealed class UITaskWindow : TaskListWindow
{
    readonly TabGroup tabs;
    readonly RedDot m_TaskRedDot = new("m_TaskRedDot", 44), m_AchievementRedDot = new("m_AchievementRedDot", 44);
    readonly FragmentQuantity[] fragments;
    bool onShowTaskList = true;

    public UITaskWindow() : base(top: 110)
    {
        PageType = 3;
        Container.Add(tabs = new TabGroup("tabs")
        {
            Y = 634,
            Tabs =
            [
                new TabButton("m_TaskMark", Strings.MainLine, "tasks") { Children = [m_TaskRedDot], Clicked = () => Turn(true) },
                new TabButton("m_AchievementMark", Strings.Personal_Achievement, "medal") { Children = [m_AchievementRedDot], Clicked = () => Turn(false) },
            ],
        });
        fragments = [Counter("m_TimerFragement", FragmentType.Timer, -340), Counter("m_GlassFragement", FragmentType.Glass, 340)];
        Add(new ItemCollectManager());
    }

    FragmentQuantity Counter(string name, FragmentType type, float x) =>
        Container.Add(new FragmentQuantity(name, type, static made => PropsHelper.ShowAcquirePropWindow(made)) { Anchor = new(0.5f, 1), AnchoredPosition = new(x, 110) });

    public FragmentQuantity? CounterOf(int prop) => Array.Find(fragments, fragment => fragment.GetPropID() == prop);

    protected override bool Titled => onShowTaskList;
    protected override IEnumerable<TaskList> Lists =>
        TaskHelper.GetCurrentViewTasks(TaskHelper.TaskType.Main).Where(list => list.TaskGroupType is TaskHelper.AchievementGroupTypeIndex != onShowTaskList);
    protected override string Tell(PropConfig prop) => base.Tell(prop) is { Length: > 0 } piece ? piece : NameOf(prop);

    void Turn(bool tasks)
    {
        if (tasks == onShowTaskList) return;
        onShowTaskList = tasks;
        ToTop();
        Refresh();
    }

    public override void Refresh()
    {
        tabs.Shown = onShowTaskList ? 0 : 1;
        m_TaskRedDot.Active = TaskHelper.HasFinishAndUnacquireTask(TaskHelper.TaskType.Main, 1);
        m_AchievementRedDot.Active = TaskHelper.HasFinishAndUnacquireTask(TaskHelper.TaskType.Main, 2);
        base.Refresh();
    }
}
