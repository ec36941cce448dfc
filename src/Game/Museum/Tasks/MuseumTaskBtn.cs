namespace Peekarium;

/// <summary>Leads to the current task, and says when it is done.</summary>
public sealed class MuseumTaskBtn : IconButton
{
    readonly Node m_CompleteImg, m_RedDot;

    public MuseumTaskBtn() : base("m_TaskBtn", "tasks", Palette.Purple)
    {
        Size = new(124);
        Clicked = TaskBtnOnClick;
        Children =
        [
            m_CompleteImg = new DoneMark("m_CompleteImg", 60) { Anchor = new(1, 0), AnchoredPosition = new(-12, 18) },
            // There is always a task on the way: red would call for nothing.
            m_RedDot = new RedDot("m_RedDot") { Surface = new DotSurface(Palette.Blue) },
        ];
    }

    protected override void OnEnable()
    {
        if (ABTest_019.ContainMuseumTask()) CheckTask(false);
        else Active = false;
    }

    public void CheckTask(bool showTip)
    {
        var done = MuseumTaskHelper.GetCurrentTaskState() is { canComplete: true, finished: false };
        (m_CompleteImg.Active, m_RedDot.Active) = (done, !done);
        if (done && showTip) MuseumRect.I.Tell(Tell);
    }

    // He may have seen to it meanwhile.
    void Tell()
    {
        if (m_CompleteImg.Active) GameUtility.ShowTooltip(I18n.GetText(Strings.MuseumTip_2));
    }

    static void TaskBtnOnClick() => UICenterMasterManager.I.ShowWindow(WindowID_MuseumTaskWindow, new MuseumTaskWindowContextData(MuseumTaskHelper.GetCurrentTaskState()));
}
