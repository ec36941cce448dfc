namespace Peekarium;

/// <summary>Opens a duel that plays all pictures by itself and keeps a photograph of each.</summary>
public sealed class DuelPrints() : Node("DuelPrints"), IStep
{
    public void Step(float seconds)
    {
        if (UIMenuWindow.I is not { ActiveInTree: true }) return;
        UICenterMasterManager.I.ShowWindow(WindowID_PVPDifferentMode);
        UICenterMasterManager.I.GetGameWindowScript<UIPVPDifferentModeWindow>(WindowID_PVPDifferentMode)!.ResetLevelSet();
        Destroy();
    }
}

/// <summary>Something that is pointed at.</summary>
public sealed class RemindScene : Node
{
    readonly ItemBase item;
    readonly RemindItem remind;

    public RemindScene() : base(nameof(RemindScene)) => Children =
    [
        item = new ItemBase("item") { Sprite = Resources.Sprite("trophy"), Size = new(300) },
        remind = new RemindItem(),
    ];

    protected override void OnCreate() => remind.StartRemind(item);
}
