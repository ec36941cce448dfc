namespace Peekarium;

/// <summary>The wheel of fortune, which is there for some days: its stars, its spins and its prizes.</summary>
public static class TurnTableHelper
{
    public const string STAR_CHANGE_EVENT_NAME = "Star_Change_Event_Name";

    const string Config = PlayerPrefsUtils.TURN_TABLE_CONFIG, StartDay = PlayerPrefsUtils.TURN_TABLE_START_DAY, EndDay = PlayerPrefsUtils.TURN_TABLE_END_DAY,
        StarCount = PlayerPrefsUtils.TURN_TABLE_STAR_COUNT, TurnCount = PlayerPrefsUtils.TURN_TABLE_TURN_COUNT;

    public static void SaveConfig(TurnTableInfo info) => Store.SetText(Config, Json.Write(info, BridgeJson.Plain.TurnTableInfo));
    public static TurnTableInfo? GetConfig() => Json.Read(Store.GetText(Config), BridgeJson.Of<TurnTableInfo>());

    public static void DeleteLastVersionConfig()
    {
        foreach (var key in (ReadOnlySpan<string>)[Config, StartDay, EndDay, StarCount, TurnCount]) Store.Delete(key);
    }

    public static void ChangeStarCount(int starCount, bool force)
    {
        Store.SetInt(StarCount, force ? starCount : GetStarCount() + starCount);
        Stage.Now.Publish(new TurnTableEvent(STAR_CHANGE_EVENT_NAME));
    }

    public static int GetStarCount() => Store.GetInt(StarCount);
    public static bool TurnTableEventVaild() => Store.Has(EndDay) && !CheckInUtils.IsOverDue(EndDay);

    public static void ActiveTurnTableEvent(int days)
    {
        CheckInUtils.SaveGetDailyBonusDay(StartDay);
        CheckInUtils.SetOverDue(EndDay, days);
    }

    public static int GetRemainTime() => (PersistentDate.LoadDatetime(EndDay) - TimeUtility.Now).Days + 1;
    public static int GetTurnCount() => Store.GetInt(TurnCount);
    public static void AddTurnCount(int count) => Store.SetInt(TurnCount, GetTurnCount() + count);

    /// <summary>Whether the wheel is there today. A version that has ended comes again only under another number.</summary>
    public static bool Check()
    {
        if (!ABTest_009.ContainTurnTable()) return false;
        var online = OnlineParaManager.I.turnTableInfo;
        if (GetConfig() is { } kept)
        {
            if (kept.vaild)
            {
                kept.vaild = !CheckInUtils.IsOverDue(EndDay);
                SaveConfig(kept);
            }
            // No spin is paid with stars that are gone.
            if (!kept.vaild) UICenterMasterManager.I.CloseWindow(WindowID_TurnTableWindow);
            if (online is null || kept.vaild || online.version == kept.version) return kept.vaild;
            DeleteLastVersionConfig();
        }
        if (online is not { vaild: true }) return false;
        if (PlayerDataHelper.GetOnlineDayCount() < online.inGameDay
            || PlayerDataHelper.GetVideoTotalCount() > online.ADCount || PlayerDataHelper.GetFirstVideoDayCompareNow() < online.firstADTime)
            return false;
        ActiveTurnTableEvent(online.eventTime);
        SaveConfig(online);
        return true;
    }
}

public readonly record struct TurnTableEvent(string eventName);

/// <summary>The way to the wheel, with the stars for the next free spin.</summary>
public sealed class TurnTable_Menu : KWButton
{
    readonly ProgressBar m_ProccessSlider;
    readonly RedDot m_RedDot;

    public TurnTable_Menu(string name) : base(name)
    {
        (Size, Tint) = (new(150, 190), Color.Clear);
        Children =
        [
            new Image("wheel") { Size = new(136), Y = 20, Surface = new WheelSurface(6), Hits = false },
            new Image("rim") { Size = new(144), Y = 20, Surface = new WheelRimSurface(12), Hits = false },
            new Image("star", "star") { Size = new(52), Y = 20, Hits = false },
            m_ProccessSlider = new ProgressBar("m_ProccessSlider", 144, 44) { Y = -70, Hue = Palette.Yellow },
            m_RedDot = new RedDot("m_RedDot", 40),
        ];
        Clicked = static () =>
        {
            ZQReportHelper.BtnClickReport(ZQReportHelper.BID_Turn_Guide);
            UICenterMasterManager.I.ShowWindow(WindowID_TurnTableWindow);
        };
    }

    protected override void OnCreate()
    {
        OnlineParaManager.I.RegisterTurnTable(RefreshShow);
        On<TurnTableEvent>(_ => RefreshText());
        RefreshShow();
    }

    public void RefreshShow()
    {
        if (Destroyed) return;
        Active = TurnTableHelper.Check();
        RefreshText();
    }

    void RefreshText()
    {
        var stars = TurnTableHelper.GetStarCount();
        m_ProccessSlider.Show(stars, UITurnTableWindow.starTurnCost);
        m_RedDot.Active = stars >= UITurnTableWindow.starTurnCost;
    }
}
