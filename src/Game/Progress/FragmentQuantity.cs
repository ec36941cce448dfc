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
            new Image("Icon") { Sprite = SpriteManager.I.GetPropIcon(GetPropID()), Size = new(86), X = -116 },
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

    public void SetProcess(float percent) => Fill.Value = Fragments.Filled(percent);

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
