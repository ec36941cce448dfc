namespace Peekarium;

// Help for the player: the tip of something that isn't mended yet, for a magnifier.
partial class UIFixGameWindow
{
    /// <summary>What the last tip is about: the name that a pair shares.</summary>
    string currentTag = "";

    void GlassBtnOnClick()
    {
        if (!Has(PropsHelper.PropID_Glass, GlassBtnOnClick) || GetRandomTipTag() is not { } tag) return;
        if (tag.New)
        {
            UseGlass(tag.Name, () =>
            {
                info.unlockTips.Add(tag.Name);
                WriteInfo();
            });
        }
        else if (IsInfinite())
        {
            SendAdjust_UseGlass();
        }
        ShowTips(tag.Name);
    }

    /// <summary>First what is new and still to be mended; then what was paid for already.</summary>
    (string Name, bool New)? GetRandomTipTag()
    {
        var known = info.unlockTips;
        string[] open = [.. targetDic.Keys.Where(name => !IsFound(name))];
        if (open.FirstOrDefault(name => !known.Contains(name)) is { } fresh) return (fresh, true);
        if (open is [var again, ..]) return (again, false);
        if (targetDic.Keys.FirstOrDefault(name => !known.Contains(name)) is { } unread) return (unread, true);
        return known.Count > 0 ? (known[Stage.Now.Random.Next(known.Count)], false) : null;
    }

    void ShowTips(string tag)
    {
        currentTag = tag;
        tips.Show(tipClause?.Of(tag) ?? TipClause.Missing);
    }

    void FeedBackBtnOnClick() => AskAboutTip(tips.Text, currentTag, () => tips.Close(useAnimation: true));

    protected override void RefreshPropsCount()
    {
        tips.m_GlassBtn.Count = PropsHelper.GetProp_Glass();
        tips.m_GlassBtn.Endless = IsInfinite();
    }

    public bool GoalItemTipsUnlock(int id) => GetTriggerScriptByID(id) is { } goal && info.unlockTips.Contains(goal.Name);
    public PushButton Tutorial_GetGetTipBtn() => tips.m_GlassBtn;
}
