/*
 * Supplies the single-column layout and its rules for the entries that SettingWindow leaves open.
 */
namespace Peekarium;

/// <summary>The settings, an entry below the other.</summary>
public sealed class UISettingWindow() : SettingWindow(new Column("otherSetting") { Width = 800, Fits = true, Spacing = 14 }, new(640, 104))
{
    protected override void ShowRows(SettingState state)
    {
        // Either stored key is enough to hide the entry, whatever the host's state says.
        certification.Active = state.certification && !Store.Has(SystemDefine.Prefs_certification) && !Store.Has(SystemDefine.Prefs_Certification_NoShow);
        comment.Active = state.rating && Store.GetInt(SystemDefine.ShowCommentKey) == 1;
        (feedback.Active, m_CommunityBtn.Active, m_MoreGameBtn.Active) = (state.feedback, state.community, false);
    }

    // A host text of "1.2" and a GameVersion of 34 give "1.2(34)", followed by the test option if
    // there is a test.
    protected override string Version(string host) => $"{host}({GameCenterController.I.GameVersion}){(ABTestManager.I.HasTest() ? ABTestManager.I.GetCurrentTestOption() : "")}";
}
