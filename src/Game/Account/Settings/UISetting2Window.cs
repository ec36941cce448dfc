namespace Peekarium;

/// <summary>The settings in two columns, with the way to other games.</summary>
public sealed class UISetting2Window() : SettingWindow(new Grid("m_OtherSetting") { Width = 840, Columns = 2, Cell = new(410, 112), Spacing = 18, Fits = true }, new(410, 112))
{
    protected override void ShowRows(SettingState state)
    {
        certification.Active = !Store.Has(SystemDefine.Prefs_certification);
        (comment.Active, m_CommunityBtn.Active, m_MoreGameBtn.Active) = (state.comment, true, true);
    }

    protected override string Version(string host) => "游戏版本:" + host;
}
