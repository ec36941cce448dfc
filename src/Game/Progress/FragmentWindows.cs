namespace Peekarium;

/// <summary>The bar on the task list that fills with fragments; a full one becomes a whole item.</summary>
public sealed class FragmentQuantity : Node
{
    readonly ProgressBar Fill;
    readonly PropConfig? _propConfig;
    readonly Action<List<AcquirePropInfo>> acquired;
    Tween? process;
    int _lastQuantity;

    /// <param name="acquired">Shows what was composed.</param>
    public FragmentQuantity(string name, FragmentType type, Action<List<AcquirePropInfo>> acquired) : base(name)
    {
        this.acquired = acquired;
        FragmentType = type;
        Size = new(330, 90);
        Active = GetPropID() >= 1;
        _propConfig = PropsHelper.GetPropConfig(GetPropID());
        Children =
        [
            Fill = new ProgressBar("Fill", 230, 54) { X = 40 },
            new Image("Icon") { Sprite = SpriteManager.I.GetPropIcon(_propConfig?.propIcon ?? ""), Size = new(86), X = -116, Hits = false },
        ];
    }

    public FragmentType FragmentType { get; }
    public int GetPropID() => Fragments.GetPropID(FragmentType);

    int Needed => Math.Max(_propConfig?.composeNum ?? 0, 1);

    protected override void OnEnable() => Refresh(true);

    public void Refresh(bool immediately)
    {
        var count = PropsHelper.GetProp(GetPropID());
        if (immediately)
        {
            SetProcess((float)count / Needed);
            Fill.Text.Text = $"{count}/{Needed}";
        }
        else
        {
            ProcessAnimation(_lastQuantity, count, Needed);
        }
        _lastQuantity = count;
    }

    /// <summary>Beyond one it begins anew.</summary>
    public void SetProcess(float percent) => Fill.Value = percent > 1 ? percent - MathF.Ceiling(percent) : percent;

    public void ProcessAnimation(int lastQuantity, int currentQuantity, int composeQuantity)
    {
        process?.Kill();
        var to = currentQuantity < lastQuantity ? currentQuantity + composeQuantity : currentQuantity;
        process = this.Count(lastQuantity, to, 0.5f, now => SetProcess(now / composeQuantity)).Delay(1).Then(() =>
        {
            CheckHasUnlockItem();
            Refresh(true);
        });
    }

    void CheckHasUnlockItem()
    {
        if (Fragments.CheckHasUnlockItem(_propConfig) is { } item) acquired([new AcquirePropInfo { id = item.PropID, num = item.Count }]);
    }
}

/// <summary>Fragments that were won: how many there were, and are now.</summary>
public sealed class TaskFragment(PropConfig targetProp, int lastCount, int currentCount)
{
    public PropConfig TargetProp { get; } = targetProp;
    public int LastCount { get; } = lastCount;
    public int CurrentCount { get; } = currentCount;
}

public sealed class TaskFragmentItem : Card
{
    readonly Image m_RewardIcon, m_Fragment;
    readonly ProgressBar m_Process;
    Tween? filling;

    public TaskFragmentItem(string name) : base(name, Palette.Cream, 236, 190)
    {
        Hits = false;
        Children =
        [
            m_RewardIcon = new Image("m_RewardIcon") { Size = new(116), Y = 26, Hits = false },
            m_Fragment = new Image("m_Fragment", "fragment") { Size = new(56), AnchoredPosition = new(70, 60), Hits = false },
            m_Process = new ProgressBar("m_Process", 200, 46) { Y = -60 },
        ];
    }

    public void Show(TaskFragment fragment)
    {
        Active = true;
        var prop = fragment.TargetProp;
        m_RewardIcon.Sprite = SpriteManager.I.GetPropIcon(prop.propIcon);
        m_Fragment.Active = prop.isPiece;
        m_Process.Text.Text = $"{fragment.CurrentCount}/{prop.composeNum}";
        var needed = Math.Max(prop.composeNum, 1);
        filling?.Kill();
        RefreshProcess(Math.Min((float)fragment.LastCount / needed, 1));
        filling = this.Count((float)fragment.LastCount / needed, (float)fragment.CurrentCount / needed, 0.5f, RefreshProcess).Delay(0.8f).Ease(Ease.OutSine);
    }

    void RefreshProcess(float percent) => m_Process.Value = percent > 1 ? MathF.Ceiling(percent) - percent : percent;
}

public sealed class AcquireTaskFragmentContextData(List<TaskFragment> taskFragments, Action? onCloseCallback) : BaseWindowContextData
{
    public List<TaskFragment> TaskFragments = taskFragments;
    public Action? OnCloseCallback = onCloseCallback;
}

/// <summary>The fragments that a task gave.</summary>
public sealed class UIAcquireTaskFragmentWindow : RewardWindow
{
    // Where one, two and three rows stand.
    static readonly Vector2[][] places = [[new(0, 0)], [new(-120, 0), new(120, 0)], [new(-140, -38), new(140, -38), new(0, 200)]];

    readonly TaskFragmentItem[] TaskFragmentItems = [.. Enumerable.Range(0, 3).Select(static i => new TaskFragmentItem($"TaskFragmentItem{i}"))];
    readonly Node SnapItem;
    Action? callback;

    public UIAcquireTaskFragmentWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        Item.Active = false;
        Title.Key = Strings.M_40;
        SnapItem = Container.Add(new Node("SnapItem") { Y = 60, Children = TaskFragmentItems });
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        var rows = (contextData as AcquireTaskFragmentContextData)?.TaskFragments ?? [];
        callback = (contextData as AcquireTaskFragmentContextData)?.OnCloseCallback;
        for (var i = 0; i < TaskFragmentItems.Length; i++)
        {
            TaskFragmentItems[i].Active = i < rows.Count;
            if (i >= rows.Count) continue;
            TaskFragmentItems[i].AnchoredPosition = places[Math.Min(rows.Count, places.Length) - 1][i];
            TaskFragmentItems[i].Show(rows[i]);
        }
        SnapItem.Scale = new(0, 0, 1);
        SnapItem.ScaleTo(1, 0.6f).Ease(Curves.ElasticityCurve);
        base.ShowWindow(contextData);
    }

    protected override void Next()
    {
        callback?.Invoke();
        callback = null;
        Close();
    }
}

/// <summary>Leads from a new level to the tasks.</summary>
public sealed class UIFragmentLevelHintWindow : PopupWindow
{
    protected override Node Container { get; }

    public UIFragmentLevelHintWindow()
    {
        Children =
        [
            Container = new PopupFrame("Container", 860, 560)
            {
                Children =
                [
                    new Image("picture") { Sprite = SpriteManager.I.GetPropDisplay("map_piece"), Size = new(190), Y = 130, Hits = false },
                    new Label("Text", Strings.UnlockLevel) { FontSize = 50, SmallestSize = 30, Size = new(740, 110), Y = -26 },
                    new GreenButton("go", Strings.Goto) { Y = -162, Clicked = OnGotoButtonClick },
                    new CloseButton { Clicked = OnCloseButtonClick },
                ],
            },
        ];
    }

    void OnCloseButtonClick() => Close();

    void OnGotoButtonClick()
    {
        OnCloseButtonClick();
        UICenterMasterManager.I.ShowWindowDelay(0.3f, WindowID_Task);
    }
}
