/*
 * Offers two ways to bring a floor's target time nearer, and both end in Shorten, which moves the
 * time held by FloorUnlockHelper and then sets the countdown from it again. Take must supply the
 * floor before the video offer is shown, so that button starts inactive. The window does not close
 * itself when the time is up.
 */
namespace Peekarium;

/// <summary>
/// The floor ID serves the reports and the video offer's layer; the target time is read without it.
/// </summary>
public sealed record MuseumReduceTimeContextData(int floorID) : BaseWindowContextData;

/// <summary>Shortens a floor's construction: half an hour for a timer, all of it for a video.</summary>
public sealed class UIMuseumReduceTimeWindow : PopupWindow<MuseumReduceTimeContextData>
{
    /// <summary>What a timer takes off, in seconds.</summary>
    const int propTime = 1800;

    /// <summary>
    /// When it runs out it disables propBtn, so no more timers are spent on a finished wait.
    /// </summary>
    readonly Countdown time;
    readonly PropOffer propBtn;
    readonly VideoOffer adBtn;

    public UIMuseumReduceTimeWindow()
    {
        Add(Container = new PopupFrame("Container", 940, 1060)
        {
            Children =
            [
                new Diorama("scene", 844, 400)
                {
                    Y = 236,
                    Children =
                    [
                        Diorama.Hall("floor_closed", 0.79f, 540, 820),
                        new Standing("builder", "figure_mouse", 300) { AnchoredPosition = new(-190, -166) },
                        new Image("hammer", "Museum/hammer") { Size = new(150), Rotation = new(0, 0, -24), AnchoredPosition = new(-60, 10) },
                        new Image("timer", "Sprites/Atlas/PropDisplayAtlas/timer") { Size = new(230), AnchoredPosition = new(190, -10) },
                    ],
                },
                time = new Countdown("time", 100) { Size = new(620, 130), Y = -50, Over = () => propBtn!.Interactable = false },
                propBtn = new PropOffer("propBtn", null, PropsHelper.PropID_Timer, PropButtonOnClick)
                {
                    Size = new(620, 150), Y = -204, Shop = new(null, 1, "nil", new() { stage_type = MuseumVideos.Museum, type = 1, type_sub = 2, channel = 2 }, ZQ_AREA_ID.Art),
                },
                adBtn = new VideoOffer("adBtn", Strings.FastCompletion, SystemDefine.AD_MuseumReduceTime, "speed_floor", Finish)
                {
                    Size = new(620, 150), Y = -384, Active = false, Report = MuseumVideos.Report(5, 7, 0, () => $"{Given.floorID}"),
                },
                new Title("Context", Strings.TitleShortenTimeByADProps, 780),
                new CloseButton { Clicked = Close },
            ],
        });
        // Built from propTime, so the label follows the amount really taken off.
        propBtn.Text.Text = $"-{MuseumCommon.SetTimeText(propTime)}";
    }

    protected override void Take(MuseumReduceTimeContextData given)
    {
        (adBtn.Layer, adBtn.Active) = ($"{given.floorID}", true);
        // Read on each opening, because the target may have changed since the window was made.
        time.Until = FloorUnlockHelper.GetFloorTargetTime();
    }

    void PropButtonOnClick()
    {
        PropsHelper.ReportUse(PropsHelper.PropID_Timer, AdjustHelper.Prop_DepthReport_Key_11, $"{Given.floorID}");
        AudioManager.I.PlaySound(AudioName.TimerTool);
        Shorten(propTime);
    }

    /// <summary>
    /// Taking the whole current timestamp off puts the target far in the past, however long the
    /// wait: at 1,000,000 with a target of 1,003,600, it becomes 3,600.
    /// </summary>
    void Finish() => Shorten(TimeUtility.GetCurrentTimestamp());

    // The floor closes the window when it opens.
    void Shorten(long seconds)
    {
        // Negative, because the helper is given the change to the target; the countdown is set
        // only afterwards, or it would show the old time.
        FloorUnlockHelper.ChangeTargetTime(-seconds);
        time.Until = FloorUnlockHelper.GetFloorTargetTime();
    }
}
