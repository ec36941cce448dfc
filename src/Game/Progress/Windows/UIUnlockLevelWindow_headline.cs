namespace Peekarium;

/// <summary>A level that can be opened by the rewarded video of this number.</summary>
/// <param name="watched">What the video brings, if it is more than to open the level.</param>
public sealed record UnlockLevelContextData(int id, int levelid, string levelName, Sprite? showingTextrue, Action? unlockAction, Action? watched = null) : BaseWindowContextData
{
    public Action? unlockAction = unlockAction, watched = watched ?? unlockAction;
}

/// <summary>Shows the picture of a locked level and offers to open it for a video.</summary>
public class UIUnlockLevelWindow_headline : PopupWindow<UnlockLevelContextData>
{
    readonly FramedPreview preview;

    public UIUnlockLevelWindow_headline()
    {
        PageType = 3;
        Add(Container = new PopupFrame("Container", 960, 1000)
        {
            Children =
            [
                new Title("title", Strings.Unlock),
                preview = new FramedPreview("bg") { Y = 120 },
                new Image("lock", "lock") { Size = new(170), Y = 120 },
                adUnlock = new VideoOffer("adUnlock", Strings.LookADUnlock, 0, "", Watched)
                {
                    Size = new(560, 150), Y = -310, Report = GetVideoAdjust, Instead = WatchElsewhere,
                    Asked = static () => AdjustHelper.SendToken(SystemDefine.Adjust_FindHideUnlock_Click),
                    Answered = asked =>
                    {
                        if (asked) Requested();
                    },
                },
                new CloseButton { Clicked = Close },
            ],
        });
    }

    protected VideoOffer adUnlock { get; }

    protected override void Take(UnlockLevelContextData given)
    {
        preview.Picture.Put(given.showingTextrue);
        (adUnlock.Video, adUnlock.Contexts) = (given.id, [given.levelName]);
        adUnlock.Offer = given.id switch
        {
            SystemDefine.AD_UnlockHideLevel => AdjustHelper.AD_UNLOCK_LEVEL_2,
            SystemDefine.AD_UnlockObjLevel => AdjustHelper.AD_UNLOCK_LEVEL_3,
            _ => "",
        };
    }

    protected string GetVideoAdjust(string result) => new AdjustHelper.ADEvent_Old
    {
        stage_type = Given.id == SystemDefine.AD_UnlockHideLevel ? 2 : 1,
        stage = Given.levelid,
        channel = 2,
        type = 1,
        type_sub = 1,
        reward_type = 8,
        result = result,
    }.ToJson();

    void Watched()
    {
        AdjustHelper.SendToken(SystemDefine.adjust_adunlocklevel);
        Given.watched?.Invoke();
    }

    /// <summary>Another window takes over where there is no video.</summary>
    protected virtual bool WatchElsewhere() => false;
    protected virtual void Requested() => Close();
}
