namespace Peekarium;

static partial class Messages
{
    public static void Menu(MessageManager router)
    {
        router.Keep(SystemDefine.HideMoreGame, PlayerPrefsUtils.HIDE_MORE_GAME);
        router.On<ABTestConfirmed>(static told => Regroup(told.Cell));
    }

    // The player's group has changed while the menu may stand there.
    static void Regroup(IABTestCell cell)
    {
        switch (cell)
        {
            case ABTestCell_NewTask or ABTestCell_NewTask1: TaskTipManager.CanPushMainTask = false; break;
            case ABTestCell_Task: TaskTipManager.CanPushMainTask = ABTestCell_Task.HasTask(); break;
            case ABTest_009 when ABTest_009.ContainTakeoutAD(): RedDotHelper.RedDotEvent.Trigger(RedDotHelper.MenuSetting); break;
            case ABTest_007: RegroupStart(); return;
        }
        if (cell is ABTestCell_NewTask1) TaskHelper.ReadMainTaskConfig();
        if (cell is ABTestCell_02 or ABTestCell_DecodeLeave1 or ABTestCell_NewTask or ABTestCell_NewTask1 or ABTestCell_Task or ABTest_010 or ABTest_012) UIMenuWindow.I?.ForceFreshCurrentRect();
    }

    static void RegroupStart()
    {
        switch (ABTestManager.GetOption(new ABTest_007().GetKey()))
        {
            case "A":
                UIMenuWindow.I?.RefreshMenuBottomBtn();
                UIMenuWindow.I?.ForceFreshCurrentRect();
                break;
            case "B" or "D":
                UIMenuWindow.I?.RestartMenu();
                break;
            case "C":
                UIMenuWindow.I?.RefreshMenuBottomBtn();
                UIMenuWindow.I?.GotoTargetPanel(MenuPanel.Museum, true, false);
                break;
        }
    }
}
