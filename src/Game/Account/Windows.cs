/*
 * Fills a window table with the account, settings, feedback and sharing windows. Each entry pairs
 * a window ID with a lambda that constructs the window, so no window is built while the table is
 * being filled. Some entries add a second factory, which makes a context data object for the
 * window.
 */
namespace Peekarium;

static partial class Windows
{
    public static void Account(WindowTable table)
    {
        table.Add(WindowID_Personal, () => new UIPersonalWindow());
        table.Add(WindowID_Personal2, () => new UIPersonal2Window());
        table.Add(WindowID_HeadSetting, () => new UIHeadSettingWindow());
        table.Add(WindowID_Rename, () => new UIRenameWindow());
        table.Add(WindowID_AccountSelect, () => new UIAccountSelectWindow());
        table.Add(WindowID_Account, () => new UIAccountWindow());
        // The second lambda is static and can capture nothing; a call to it yields a new context
        // object holding 2 and null.
        table.Add(WindowID_AccountConfirmWindow, () => new UIAccountConfirmWindow(), static () => new AccountConfirmWindowContextData(2, null));
        table.Add(WindowID_Settting, () => new UISettingWindow());
        table.Add(WindowID_Settting2, () => new UISetting2Window());
        table.Add(WindowID_Logout, () => new UILogoutWindow());
        table.Add(WindowID_Certification, () => new UICertificationWindow());
        table.Add(WindowID_Timeout, () => new UITimeoutWindow());
        table.Add(WindowID_ForceQuitWindow, () => new UIForceQuitWindow());
        table.Add(WindowID_Comment, () => new UICommentWindow(), static () => new CommentWindowContextData(0, null));
        table.Add(WindowID_Feedback, () => new UIFeedbackWindow());
        // Passed as a method, not called here: the context is made only when the factory is used.
        table.Add(WindowID_TipsFeedBackWindow, () => new UITipsFeedBackWindow(), ExampleTip);
        table.Add(WindowID_TipsFeedBack2Window, () => new UITipsFeedBack2Window(), ExampleTip);
        table.Add(WindowID_Pushmore, () => new UIPushmoreWindow());
        table.Add(WindowID_Questionnaire, () => new UIQuestionnaireWindow());
        // Two IDs lead to the same window class, but each entry constructs its own instance.
        table.Add(WindowID_QuestionnaireInland, () => new UIQuestionnaireWindow());
        table.Add(WindowID_CommunityWindow, () => new UICommunityWindow());
        table.Add(WindowID_Share, () => new UIShareWindow());
        table.Add(WindowID_FacebookWindow, () => new UIFacebookWindow(), static () => new FacebookWindowContextData(1));
        table.Add(WindowID_IOSTestflightWindow, () => new UIIOSTestflightWindow(), static () => new IOSTestflightWindowContextData(null));
    }

    static TipsFeedBackContextData ExampleTip() => new("The moon is shy. Somebody has to look away first.", new(), null);
}
