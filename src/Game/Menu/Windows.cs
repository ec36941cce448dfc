namespace Peekarium;

static partial class Windows
{
    public static void Menu(WindowTable table)
    {
        table.Add(WindowID_Menu, () => new UIMenuWindow());
        table.Add(WindowID_GameTypeSelectWindow, () => new UIGameTypeSelectWindow());
        table.Add(WindowID_GameTypeConfirmWindow, () => new UIGameTypeConfirmWindow(), static () => new GameTypeConfirmWindowContextData(1));
        table.Add(WindowID_Chapter, () => new UIChapterWindow(), static () => new ChapterContextData(3));
        table.Add(WindowID_Task, () => new UITaskWindow());
        table.Add(WindowID_PetTask, () => new UIPetTaskWindow());
        table.Add(WindowID_DailyBonus, () => new UIDailyBonusWindow());
        table.Add(WindowID_TurnTableWindow, () => new UITurnTableWindow());
        table.Add(WindowID_FestivalChapter, () => new UIFestivalChapterWindow());
        table.Add(WindowID_HalloweenThemeWindow, () => new UIHalloweenThemeWindow());
        table.Add(WindowID_ChristmasThemeWindow, () => new UIChristmasThemeWindow());
        table.Add(WindowID_FestivalGuidWindow, () => new UIFestivalGuidWindow());
        table.Add(WindowID_TaskTip, () => new UITaskTipWindow(), static () => new TaskTipContextData(new("PushEvent", TaskHelper.TaskType.Main, new() { taskTargetType = TaskTarget.PassHidden, showValue = "3" }, "2", "3", 0.3f, 0.66f), null));
    }
}
