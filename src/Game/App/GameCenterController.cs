namespace Peekarium;

/// <summary>The root of the scene: starts the game, and holds what every screen shares.</summary>
public sealed partial class GameCenterController : AbsGameEntrance, IStep
{
    const int BtnClickInterval = 300;
    const float clickInterval = 0.5f;

    FailTip? failTip, failTip_5s;
    UITutorialWindow? tutorial;
    UIRemainTimeWindow? remainTimeWindow;
    UIFloorTutorialFirstWindow? museumTutorialWindow;
    long lastClick;
    float clickTimer;

    public static GameCenterController I => Stage.Now.One<GameCenterController>();

    /// <summary>The settings show it behind the host's own version.</summary>
    public string GameVersion => "0914";

    public ModeSequence ModeSequence { get; } = new();
    /// <summary>Which entries the settings have; the host says.</summary>
    public SettingState settingState { get; set; } = new();
    /// <summary>The host's answers to the first questions of the start.</summary>
    public int adStep { get; set; }
    public int returnSwitchIndex { get; set; }
    public bool IsNormalReturn => returnSwitchIndex == 0;

    /// <summary>The menu has to look again which modes are open.</summary>
    public bool needRecheck { get; set; }
    public ZQ_AREA_ID currentArea { get; set; }
    /// <summary>Where a level is being played.</summary>
    public BaseGameWindow? InGameWindow { get; set; }
    public int lastChapterID { get; set; } = -1;
    public Dictionary<string, LocalNotificationData> notifyDic { get; private set; } = [];
    public UITutorialWindow? tutorialWindow => tutorial.Alive() ? tutorial : null;
    /// <summary>A tutorial of either kind lies over the windows.</summary>
    public bool HasTutorialWindow => tutorialWindow.Alive() || MuseumTutorialRuns;
    public bool MuseumTutorialRuns => museumTutorialWindow.Alive();

    /// <summary>Ad steps of this run.</summary>
    public int curADStep { get; private set; }
    public void AddADStep() => curADStep++;

    /// <summary>Set by a button that must not be pressed twice; ends by itself.</summary>
    public bool ClickCooldown { get; set; }

    /// <summary>True at most every 300 ms, for all buttons that ask.</summary>
    public bool CanClickBtn
    {
        get
        {
            var now = TimeUtility.GetCurTimeM();
            if (TimeUtility.Left(lastClick + BtnClickInterval - now, BtnClickInterval) > 0) return false;
            lastClick = now;
            return true;
        }
    }

    protected override void OnCreate()
    {
        On<KeyPressed>(pressed =>
        {
            if (pressed.Key == Key.Back) GoBack();
        });
        On<FocusChanged>(focus =>
        {
            DebugSys.Log($"Kelbo:GameCenterController:OnApplicationFocus:{focus.Gained}", 1);
            if (!focus.Gained) NotifyHelper.SendNotifyData();
        });
        On<StageEnds>(static _ => DebugSys.Log("Kelbo:GameCenterController:OnApplicationQuit", 1));
    }

    public void Step(float seconds)
    {
        if (!ClickCooldown) return;
        clickTimer += seconds;
        if (clickTimer <= clickInterval) return;
        ClickCooldown = false;
        clickTimer = 0;
    }

    public void ShowFailTip(Vector2 position, Node? parent) => Once(ref failTip, () => new FailTip("FailTip")).Show(position, parent);
    public void ShowFailTip_5s(Vector2 position, Node? parent) => Once(ref failTip_5s, () => new FailTip("FailTip_5s", "-5")).Show(position, parent);
    public void ShowRemainTimeWindow(int minutes) => Once(ref remainTimeWindow, () => new UIRemainTimeWindow()).ShowWindow(minutes);
    public UIFloorTutorialFirstWindow GetMuseumTutorialWindow() => Once(ref museumTutorialWindow, () => new UIFloorTutorialFirstWindow(), OverWindows);
    public UITutorialWindow GetTutorialWindow() => Once(ref tutorial, () => new UITutorialWindow(), OverWindows);

    static Node OverWindows => UICenterMasterManager.I.GetTargetRoot(UIWindowSite.Top);

    // What the window manager doesn't know of lies over its windows.
    static T Once<T>(ref T? kept, Func<T> make, Node? root = null) where T : Node =>
        kept.Alive() ? kept : kept = (root ?? UICenterMasterManager.I).Add(make());

    /// <summary>After the player has bought the game free of ads.</summary>
    public void UnlockAllADLevel()
    {
        var windows = UICenterMasterManager.I;
        if (windows.GetGameWindowScript<UIChapterWindow>(WindowID_Chapter) is { Active: true } chapter) chapter.UnlockAllADLevel();
        else if (UIMenuWindow.I is { Active: true } menu) menu.UnlockAllADLevel();
        else Debuger.Log("menu页面不存在");
        ConfigurationManager.I.UnlockAllADLevelInfo();
    }

    public int GetStarCount() => ConfigurationManager.I.GetStarCount();
    public bool CanSendAD() => !Store.Has(SystemDefine.HasTakeoutAD);

    public void ShowShopWindow(ShowWindowData? data = null) => UICenterMasterManager.I.ShowWindow(WindowID_Shop_headline, data);

    /// <summary>Leads to the shop for a prop that is missing. Whoever leaves it with one goes on with what he wanted it for.</summary>
    public void Fetch(int prop, ShopContextData from, Action then)
    {
        from.Left = () =>
        {
            if (PropsHelper.GetProp(prop) > 0) then();
        };
        ShowShopWindow(new(from));
    }

    public void SalePackageUmengAdjust() => AdjustHelper.SendToken(SystemDefine.adjust_salepkg);

    public void SalePackageCheck()
    {
        foreach (var package in Stage.Now.Root.All<SalePackage>(inactive: false)) package.Check(false);
        UICenterMasterManager.I.GetGameWindowScript<UIShop2Window>(WindowID_Shop2Window)?.RefreshSalePackage();
    }

    /// <summary>Keeps the choice and shows everything in the new language.</summary>
    public void ChangeLanguaue(SystemLanguageExtend language)
    {
        ConfigurationManager.I.props.language = language.Flag;
        ConfigurationManager.I.WriteProps();
        I18n.Instance.CurrentLanguageExtend = language;
    }
}
