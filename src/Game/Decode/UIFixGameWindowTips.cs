namespace Peekarium;

// Help for the player: the tip of something that isn't mended yet, for a magnifier.
partial class UIFixGameWindow
{
    /// <summary>What the last tip is about: the name that a pair shares.</summary>
    string currentTag = "";

    void GlassBtnOnClick()
    {
        var infinite = Store.Has(SystemDefine.HasInfiniteGlass);
        if (!infinite && PropsHelper.GetProp_Glass() < 1)
        {
            Fetch(PropsHelper.PropID_Glass, GlassBtnOnClick);
            return;
        }
        if (GetRandomTipTag() is not { } tag) return;
        if (infinite || tag.New) SendAdjust_UseGlass();
        if (tag.New)
        {
            usedToolsInLevel = true;
            if (!infinite) PropsHelper.ChangeProp_Glass(-1);
            info.unlockTips.Add(tag.Name);
            WriteInfo();
            AdjustHelper.SendPropsDepthReport(2, "1", "-1", infinite ? "∞" : $"{PropsHelper.GetProp_Glass()}", AdjustHelper.Prop_DepthReport_Key_18, tag.Name, 0);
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
        tips.Show(tipClause?.Of(tag) ?? "No Language Configuration");
    }

    void FeedBackBtnOnClick() => AskAboutTip(tips.Text, currentTag, () => tips.Close(useAnimation: true));

    protected override void RefreshPropsCount()
    {
        tips.m_GlassBtn.Count = PropsHelper.GetProp_Glass();
        tips.m_GlassBtn.Endless = Store.Has(SystemDefine.HasInfiniteGlass);
    }

    public bool GoalItemTipsUnlock(int id) => GetTriggerScriptByID(id) is { } goal && info.unlockTips.Contains(goal.Name);
    public PushButton Tutorial_GetGetTipBtn() => tips.m_GlassBtn;
}
