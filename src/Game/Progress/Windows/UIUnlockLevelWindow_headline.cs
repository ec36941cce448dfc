namespace Peekarium;

/// <summary>A level that can be opened by the rewarded video of this number.</summary>
public sealed class UnlockLevelContextData(int id, int levelid, string levelName, Sprite? showingTextrue, Action? unlockAction) : BaseWindowContextData
{
    public int id = id, levelid = levelid;
    public string levelName = levelName;
    public Sprite? showingTextrue = showingTextrue;
    public Action? unlockAction = unlockAction;
}

/// <summary>Shows the picture of a locked level and offers to open it for a video. Whoever lists the level hears of the video and opens it.</summary>
public class UIUnlockLevelWindow_headline : PopupWindow
{
    readonly FramedPreview preview;
    string ADID = "";

    protected override Node Container { get; }

    public UIUnlockLevelWindow_headline()
    {
        PageType = 3;
        Children =
        [
            Container = new PopupFrame("Container", 960, 1000)
            {
                Children =
                [
                    new Title("title", Strings.Unlock),
                    preview = new FramedPreview("bg") { Y = 120 },
                    new Image("lock", "lock") { Size = new(170), Y = 120 },
                    adUnlock = new VideoButton("adUnlock", Strings.LookADUnlock) { Size = new(560, 150), Y = -310, Clicked = AdBtnOnClick },
                    new CloseButton { Clicked = Close },
                ],
            },
        ];
    }

    protected PushButton adUnlock { get; }
    protected UnlockLevelContextData Level { get; private set; } = new(0, 0, "", null, null);

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        if (contextData is UnlockLevelContextData data) Level = data;
        preview.Picture.Put(Level.showingTextrue);
        ADID = Level.id switch
        {
            SystemDefine.AD_UnlockHideLevel => AdjustHelper.AD_UNLOCK_LEVEL_2,
            SystemDefine.AD_UnlockObjLevel => AdjustHelper.AD_UNLOCK_LEVEL_3,
            _ => "",
        };
        SetAdBtnDisplay();
        base.ShowWindow(contextData);
        AdjustHelper.SendADEvent(GetVideoAdjust(AdjustHelper.Property_buttonShow));
    }

    protected virtual void SetAdBtnDisplay() => adUnlock.Hue = GameUtility.OfferVideo(ADID) ? Palette.Yellow : Palette.Metal;

    string GetVideoAdjust(string result) => new AdjustHelper.ADEvent_Old
    {
        stage_type = Level.id == SystemDefine.AD_UnlockHideLevel ? 2 : 1,
        stage = Level.levelid,
        channel = 2,
        type = 1,
        type_sub = 1,
        reward_type = 8,
        result = result,
    }.ToJson();

    void AdBtnOnClick()
    {
        if (WatchElsewhere()) return;
        AdjustHelper.SendToken(SystemDefine.Adjust_FindHideUnlock_Click);
        WatchAD = true;
        if (GameUtility.WatchVideo(Level.id, ADID, GetVideoAdjust, contexts: Level.levelName)) Requested();
    }

    /// <summary>Another window takes over where there is no video.</summary>
    protected virtual bool WatchElsewhere() => false;
    protected virtual void Requested() => Close();
}
