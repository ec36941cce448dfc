namespace Peekarium;

/// <summary>Seven days, seven gifts. Today's can be taken, or twice for a video.</summary>
public sealed class UIDailyBonusWindow : PopupWindow
{
    const float Between = 288, Alone = -500, SeeTaken = 1;
    const string VideoPressed = "dailybonus_video", NoVideo = "dailybonus_novideo", Doubled = "dailybonus_double";

    readonly Label labelText;
    readonly Friend friend;
    readonly Halo halo;
    readonly Node days;
    readonly PushButton m_OriginCheckInBtn;
    readonly VideoOffer m_OriginDoubleCheckInBtn;
    bool canCheckIn;

    public UIDailyBonusWindow()
    {
        PageType = 3;
        Add(Container = new Node("Container")
        {
            Size = new(980, 1380),
            Y = -110,
            Children =
            [
                friend = new Friend("friend", "cat", 330) { Anchor = new(0.5f, 1), Y = 50 },
                new PopupFrame("bg", 980, 1380),
                new Node("titleImg") { Anchor = new(0.5f, 1), Children = [new Title("Text", Strings.CheckIn)] },
                labelText = new Label("Label") { FontSize = 38, SmallestSize = 24, Size = new(860, 50), Y = 582 },
                halo = new Halo("halo"),
                days = new Node("Days") { Y = 114, Children = [.. gifts.Index().Select(static gift => Tile(gift.Index, gift.Item))] },
                new Node("m_OriginBtnList")
                {
                    Children =
                    [
                        m_OriginCheckInBtn = new MainButton("m_OriginCheckInBtn") { Clicked = () => Claim(1) },
                        m_OriginDoubleCheckInBtn = new VideoOffer("m_OriginDoubleCheckInBtn", Strings.ABTestTarget_9, SystemDefine.AD_DailyBonus, "checkin", Watched)
                        {
                            Active = false,
                            Contexts = [new AdjustHelper.ADEvent_Old { channel = 2, type = 1, type_sub = 2, reward_type = 10 }.ToJson()],
                            Asked = Asked,
                            Awaited = waits => m_OriginCheckInBtn!.Off = m_OriginDoubleCheckInBtn!.Off = waits,
                        },
                    ],
                },
                new CloseButton { Clicked = Close },
            ],
        });
    }

    readonly record struct DayGift(int Prop, int Count, string? Token = null);

    static readonly DayGift[] gifts =
    [
        new(PropsHelper.PropID_Timer, 1, "1"), new(PropsHelper.PropID_Glass, 1), new(PropsHelper.PropID_Timer, 1, "3"), new(PropsHelper.PropID_Glass, 2),
        new(PropsHelper.PropID_Timer, 2, "5"), new(PropsHelper.PropID_Glass, 2), new(PropsHelper.PropID_Glass, 3, "7"),
    ];

    static DayTile Tile(int day, DayGift gift) => new($"{day + 1}", gift.Prop, gift.Count, grand: day == 6)
    {
        AnchoredPosition = day == 6 ? new(0, -Between) : new((day % 3 - 1) * Between, (1 - day / 3) * Between),
    };

    // Who knows the game gets one gift for a video, and has no other way unless the second style is on.
    static bool Veteran => Store.GetInt(CheckInUtils.checkin_week_count) > 0 || Store.GetInt(SystemDefine.Player_Type, 1) == 2;
    static bool SecondStyle => ABTest_006.GetCheckInBtnShowType() == 2;
    static bool VideoOnly => Veteran && !SecondStyle;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        canCheckIn = CheckInUtils.CanCheckIn();
        Draw();
        base.ShowWindow(contextData);
    }

    void Draw()
    {
        var count = CheckInUtils.GetCheckDayCount();
        labelText.Text = I18n.GetFormattedText(Strings.SignedUp, count);
        // After the seventh gift the next row begins with the next day.
        var taken = canCheckIn && count >= CheckInUtils.checkin_maxdays ? 0 : count;
        foreach (var (i, tile) in days.Children.Cast<DayTile>().Index())
            tile.Show(i + 1, i < taken ? DayTile.State.Taken : i == taken && canCheckIn ? DayTile.State.Today : DayTile.State.Later);
        halo.Active = canCheckIn;
        if (canCheckIn) halo.Behind(days.Children[taken]);
        (m_OriginCheckInBtn.Active, m_OriginDoubleCheckInBtn.Active) = (!canCheckIn || !VideoOnly, canCheckIn);
        (m_OriginCheckInBtn.Off, m_OriginCheckInBtn.Text.Key) = (!canCheckIn, canCheckIn ? Strings.ABTestTarget_8 : Strings.Received);
        m_OriginDoubleCheckInBtn.Text.Key = Veteran ? Strings.ABTestTarget_8 : Strings.ABTestTarget_9;
        // One alone is the main one.
        m_OriginCheckInBtn.Y = canCheckIn ? -430 : Alone;
        (m_OriginDoubleCheckInBtn.Size, m_OriginDoubleCheckInBtn.Y, m_OriginDoubleCheckInBtn.Text.FontSize) = VideoOnly ? (m_OriginCheckInBtn.Size, Alone, 64) : (new(480, 112), -588, 48);
    }

    static void Asked()
    {
        AdjustHelper.SendToken(Deployment.Token(VideoPressed));
        if (!KelboAgent.HasIncentiveVideo()) AdjustHelper.SendToken(Deployment.Token(NoVideo));
    }

    void Watched()
    {
        WatchAD = true;
        Claim(Veteran ? 1 : 2);
        AdjustHelper.SendToken(SystemDefine.adjust_adcheckin);
    }

    void Claim(int times)
    {
        // The day may have been taken while a video was shown.
        if (!CheckInUtils.CanCheckIn()) return;
        CheckInUtils.CheckIn();
        canCheckIn = false;
        if (times > 1) AdjustHelper.SendToken(Deployment.Token(Doubled));
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.CheckinRedDot);
        if (!Destroyed)
        {
            Draw();
            friend.Cheer();
        }
        Give(CheckInUtils.GetCheckDayCount(), times);
    }

    void Give(int day, int times)
    {
        var gift = gifts[day - 1];
        var count = gift.Count * times;
        // That was all there is today.
        PropsHelper.AcquireProp([(gift.Prop, count)], closeCallback: () => After(SeeTaken, Close));
        if (gift.Token is { } token)
        {
            AdjustHelper.SendToken(Deployment.Token($"adjust_adbonus{token}"));
            AdjustHelper.SendToken(Deployment.Token($"dailybonus_day{token}"));
        }
        if (day <= 2) KelboAgent.SendMessage(SystemDefine.Firebase_Checkin, 0, $"{day}");
        if (day == CheckInUtils.checkin_maxdays) Store.SetInt(CheckInUtils.checkin_week_count, Store.GetInt(CheckInUtils.checkin_week_count) + 1);
        PropsHelper.ReportGain(gift.Prop, count, "signin", SecondStyle && times == 1 ? null : "checkin");
        ZQReportHelper.ResGetReport(WatchAD ? ZQReportHelper.RGID_AD : "signin", $"{gift.Prop}", count);
    }
}
