using static Peekarium.AdjustHelper;

namespace Peekarium;

/// <summary>How long it is until the next duel, and two ways to shorten it.</summary>
public abstract class CoolDownWindow : PopupWindow
{
    readonly Countdown countdown;

    /// <param name="action">What both buttons say.</param>
    protected CoolDownWindow(string title, string? tip, string action, int video, string offer)
    {
        PageType = 3;
        var height = tip is null ? 850 : 960;
        Add(Container = new PopupFrame("Container", 900, height)
        {
            Y = -100,
            Children =
            [
                new Friend("friend", "bear", 330) { Anchor = new(0.5f, 1), Y = 52 },
                new Title("title", title, tip is null ? 860 : 620),
                new Label("tipText", tip) { Look = TextLook.Heading, FontSize = 50, SmallestSize = 30, Size = new(780, 130), Anchor = new(0.5f, 1), Y = -140 },
                new Well("time", 620, 200)
                {
                    Anchor = new(0.5f, 0), Y = 590, Hits = false,
                    Children = [new Image("icon", "timer") { Size = new(170), X = -210 }, countdown = new Countdown("countdown", 120) { Short = true, Size = new(380, 160), X = 70, Over = GiveUp }],
                },
                Main(new VideoOffer("topBtn", action, video, offer, Watched) { Report = GetVideoAdjust, Size = new(620, 172), Anchor = new(0.5f, 0), Y = 348 }),
                new PropOffer("bottomBtn", action, PropsHelper.PropID_Timer, UseTimer)
                {
                    Size = new(480, 124), Anchor = new(0.5f, 0), Y = 174, Shop = new(null, SystemDefine.CurrentGameType, "nil", null, ZQ_AREA_ID.PVP),
                },
                new CloseButton("closeBtn") { Clicked = GiveUp },
            ],
        });
    }

    static PushButton Main(PushButton button)
    {
        button.Text.FontSize = 64;
        return button;
    }

    /// <summary>The kind of the video's place in older reports.</summary>
    protected abstract int VideoPlace { get; }

    string GetVideoAdjust(string result) =>
        new ADEvent_Old { stage_type = 6, channel = 4, reward_type = 7, type = 1, type_sub = VideoPlace, result = result }.ToJson();

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        countdown.Until = TimeUtility.GetCurrentTimestamp() + PVPFailHelper.GetRemainTime();
        base.ShowWindow(contextData);
    }

    /// <summary>The window is closed, or the time is up.</summary>
    protected virtual void GiveUp() => Close();

    protected abstract void Watched();

    /// <summary>The wait is over before its time.</summary>
    protected abstract void GoOn();

    void UseTimer()
    {
        PVPFailHelper.ClearFailTime();
        GoOn();
        SendTimerReport();
    }

    internal static void SendTimerReport() => PropsHelper.ReportUse(PropsHelper.PropID_Timer, Prop_DepthReport_Key_18, $"{(int)ZQ_AREA_ID.PVP}");
}
