/*
 * Offers a magnifier and a timer in return for a video, and leaves the video itself to subclasses.
 * ShowWindow takes the caller's data and clears the watched flag; the watch button then leads to
 * Watch, and a subclass calls Grant once the present is earned. Grant hands out the props and
 * hides the window, while the other button goes through Refuse. Either way the caller's
 * closeCallback carries the answer.
 */
namespace Peekarium;

/// <summary>A little present: a magnifier and a timer for a video. Whoever opened it is told whether the video was watched.</summary>
public abstract class PackageWindow : UIWindowBase
{
    readonly Blocker BG;
    readonly Node Container, package;
    readonly Label titleText, containerText;

    /// <summary>
    /// Null until the first showing, and also when the window is opened with another kind of data;
    /// then nobody is told and the default title is used.
    /// </summary>
    PackageContextData? data;
    /// <summary>
    /// Belongs to one showing: ShowWindow clears it, Grant sets it, and it keeps the present from
    /// being given twice.
    /// </summary>
    bool watched;

    protected PackageWindow()
    {
        (windowData.windowSite, windowData.navigationMode) = (UIWindowSite.Top, UIWindowNavigationMode.IgnoreNavigation);
        sortID += 50;
        Children =
        [
            BG = new Blocker("BG") { Tint = Label.Ink.Fade(0.92f), Children = [new Rays("rays", Palette.Yellow) { Y = 150 }] },
            Container = new Node("Container")
            {
                Children =
                [
                    titleText = new Title("TitleText", width: 900) { Anchor = new(0.5f, 0.5f), Y = 690 },
                    package = new Node("package")
                    {
                        Y = -110,
                        Children =
                        [
                            new Image("shadow") { Surface = new ShadowSurface(), Size = new(620, 80), Y = 8, Hits = false },
                            new Image("magnifier") { Sprite = SpriteManager.I.GetPropDisplay("magnifier"), Size = new(300), AnchoredPosition = new(-250, 430), Rotation = new(0, 0, 16), Hits = false },
                            new Image("timer") { Sprite = SpriteManager.I.GetPropDisplay("timer"), Size = new(280), AnchoredPosition = new(250, 440), Rotation = new(0, 0, -14), Hits = false },
                            new Friend("friend", "mouse", 400) { Y = 250, Glad = true },
                            new Image("lid", "box-lid") { AnchoredPosition = new(26, 700), Rotation = new(0, 0, -10), Hits = false },
                            new Image("box", "box-front") { Pivot = new(0.5f, 0.06f), Hits = false },
                        ],
                    },
                    containerText = new Heading("Text", fontSize: 56) { Size = new(940, 150), Y = -250, LineSpacing = 1.15f },
                    new VideoButton("watchBtn", Strings.M_38) { Size = new(620, 176), Y = -460, Text = { FontSize = 72 }, Clicked = WatchBtnOnClick },
                    GiveUp = new QuietButton("giveupBtn", Strings.M_39) { Y = -660, Text = { Tint = Color.White }, Clicked = Refuse },
                ],
            },
        ];
    }

    protected QuietButton GiveUp { get; }
    protected ZQ_AREA_ID Area => data?.area_id ?? ZQ_AREA_ID.Non;
    protected virtual string? TitleStr(PackageContextData? data) => null;
    protected override bool ShownOnce => true;

    /// <summary>Whoever opened it waits for an answer.</summary>
    public override bool HoldsBack => true;

    /// <summary>An ad of the host's at the foot of the screen lifts the window above it.</summary>
    protected void AdaptSelfAD()
    {
        // Moves the whole container so that the lower edge of GiveUp follows the ad's height. With
        // an ad of 200, a button 120 high at Y -660 and a real height of 1600, the shift is 200 +
        // 60 + 660 - 800 - 10 = 110. It is added to the present Y, so each further call moves the
        // container again.
        if (MessageManager.I.GetSelfADHeight() is > 0 and var ad) Container.Y += ad + GiveUp.Height / 2 - GiveUp.Y - SystemDefine.RealHeight() / 2 - 10;
    }

    /// <summary>The screen darkens, and the present jumps up.</summary>
    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        (data, watched) = (contextData as PackageContextData, false);
        // Has to follow the assignment of data, since a subclass may make the title from it.
        RefreshText();
        AudioManager.I.PlaySound("open");
        (BG.Alpha, package.Scale) = (0, new(0, 0, 1));
        BG.FadeTo(1, 0.3f);
        package.ScaleTo(1, 0.6f).Ease(Curves.ElasticityCurve);
        AdjustHelper.SendADEvent(GetVideoAdjust(AdjustHelper.Property_buttonShow));
    }

    public override void RefreshText()
    {
        // A null or empty title from the subclass falls back to the common one.
        titleText.Text = TitleStr(data) is { Length: > 0 } title ? title : I18n.GetText(Strings.M_37);
        containerText.Text = $"{I18n.GetText(Strings.M_41)}x1\n{I18n.GetText(Strings.M_42)}x1";
    }

    /// <summary>Empty outside of levels, where nothing is sent.</summary>
    protected static string GetVideoAdjust(string result) => GameCenterController.I.InGameWindow is not { } play ? "" : new AdjustHelper.ADEvent_Old
    {
        stage_type = play.GameType,
        stage = play.m_LevelData?.levelID ?? 0,
        stage_sub = play.m_LevelData?.chapterID ?? 0,
        type = 1,
        type_sub = 3,
        channel = 4,
        reward_type = 11,
        reward_num = 1,
        result = result,
    }.ToJson();

    /// <summary>
    /// Gives nothing by itself: the present comes only when the subclass calls Grant.
    /// </summary>
    void WatchBtnOnClick()
    {
        WatchAD = true;
        Watch();
    }

    protected abstract void Watch();

    void Refuse()
    {
        // Passes false unless Grant has already run in this showing. The caller hears of it before
        // the window closes.
        data?.closeCallback?.Invoke(watched);
        Close();
    }

    protected void Grant()
    {
        if (watched) return;
        watched = true;
        data?.Taken?.Invoke();
        // Taken out of data now, because the callback runs later, when this window may have been
        // shown again with another caller's data.
        var told = data?.closeCallback;
        // The caller gets its answer through the closeCallback of the props, not at the moment of
        // granting.
        PropsHelper.AcquireProp(1, 1, closeCallback: () => told?.Invoke(true));
        AdjustHelper.SendToken(SystemDefine.adjust_adpackage);
        MessageFlowEvent.Trigger(MessageManager.RefreshPackageAcquired);
        Granted();
        // By now another one may be open.
        if (this.Alive()) UICenterMasterManager.I.HideWindow(ID);
    }

    /// <summary>
    /// Lets a subclass add its own step after the props are given and before the window is hidden.
    /// </summary>
    protected virtual void Granted() { }
}
