namespace Peekarium;

/// <param name="level_ID">The riddle that the task has opened, or -1.</param>
public sealed record MuseumTaskRewardWindowContextData(MuseumTaskConfig config, int level_ID) : BaseWindowContextData
{
    public int level_ID = level_ID;
}

/// <summary>Pays a task's reward, and once more for a video.</summary>
public sealed class UIMuseumTaskRewardWindow : RewardWindow<MuseumTaskRewardWindowContextData>
{
    readonly VideoOffer m_DoubleGetBtn;
    MuseumTaskConfig task = new();
    BigNum coins;

    public UIMuseumTaskRewardWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        sortID -= 199;
        Title.Key = Strings.TaskComplete;
        m_DoubleGetBtn = Container.Add(new VideoOffer("m_DoubleGetBtn", Strings.DoubleGet, SystemDefine.AD_Museum_TaskReward, AdjustHelper.AD_MUSEUM_TASK_DOUBLE_REWARD, RealGetDoubleReward) { Size = new(560, 150), Y = -420 });
    }

    public override bool HoldsBack => false;

    protected override void Take(MuseumTaskRewardWindowContextData given)
    {
        task = given.config;
        coins = MuseumTaskHelper.RewardNum(task.reward);
    }

    protected override bool OnBack()
    {
        Next();
        return true;
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        Present(SpriteManager.I.GetPropDisplay(task.reward.propID));
        Pay("", 1);
    }

    void RealGetDoubleReward()
    {
        m_DoubleGetBtn.Active = false;
        Pay("ad", 2);
    }

    void Pay(string sub, int times)
    {
        var (prop, num) = (task.reward.propID, task.reward.num);
        const string Key = AdjustHelper.Prop_DepthReport_Key_19;
        NameText.Active = true;
        if (prop is PropsHelper.PropID_MuseumCoin or PropsHelper.PropID_MuseumTimeCoin)
        {
            PropsHelper.AcquirePropByID(PropsHelper.PropID_MuseumCoin, coins, Key, sub, task.id);
            NameText.Text = $"{PropName(PropsHelper.PropID_MuseumCoin)}x{coins * times}";
        }
        else if (prop is PropsHelper.PropID_GlassFragment)
        {
            PropsHelper.AcquirePropByID(prop, num, Key, sub, task.id);
            NameText.Text = $"{PropName(prop)}x{num * times}";
            if (Fragments.CheckHasUnlockItem(PropsHelper.GetPropConfig(prop)) is { } whole) PropsHelper.ShowAcquirePropWindow([new AcquirePropInfo { id = whole.PropID, num = whole.Count }]);
        }
        else
        {
            NameText.Active = false;
        }
    }

    static string PropName(int prop) => I18n.GetText(PropsHelper.GetPropConfig(prop)?.nameTextId ?? "");

    protected override void Next() => Close(() =>
    {
        if (ABTest_019.ContainDecodeLevelUnlockByMuseumTask() && Given.level_ID > 0)
            UICenterMasterManager.I.ShowWindow(WindowID_UnlockLevelByMuseumWindow, new UnlockLevelByMuseumContextData(3, Given.level_ID), unasked: true);
    });
}
