/*
 * Shows how long the famous guest can still be found, above a picture of her between two puzzled
 * onlookers. The constructor lays out what stays the same, and Take sets the clock once the window
 * has its context. Nothing about the search is decided here: the button only closes the window.
 */
namespace Peekarium;

/// <summary>Somebody famous is in the museum, and has to be found before she leaves.</summary>
public sealed class UIMuseumFoundStarWindow : EventWindow<MuseumFoundStarWindowContextData>
{
    readonly Countdown time;

    public UIMuseumFoundStarWindow() : base(1236)
    {
        Photo("photo",
            Diorama.Hall("floor_1", 1, 540, 700),
            new Standing("star", "figure_star", 350) { AnchoredPosition = new(20, -130) },
            new Standing("fan", "figure_tourist", 320) { AnchoredPosition = new(-270, -240) },
            new Standing("fan", "figure_student", 320, flip: true) { AnchoredPosition = new(280, -240) },
            new Image("question", "question") { Size = new(90), AnchoredPosition = new(-150, 110), Rotation = new(0, 0, 12) },
            new Image("question", "question") { Size = new(70), AnchoredPosition = new(190, 130), Rotation = new(0, 0, -14) });
        Context.Key = Strings.FoundStarTip;
        Put(new Image("marker") { Surface = new MarkerSurface(), Size = new(720, 84) }, 910);
        // Marker, text and clock share the height 910; the shifts by -170 and 180 set text and
        // clock side by side on the marker.
        Put(new Label("leaveText", Strings.LeaveCountdown) { Look = TextLook.Heading, FontSize = 50, SmallestSize = 28, Size = new(350, 84) }, 910).X -= 170;
        time = Put(new Countdown("time", 64) { Size = new(340, 84) }, 910);
        time.X += 180;
        Put(new MainButton("confirm", Strings.Confirm) { Clicked = Close }, 1084);
    }

    /// <summary>
    /// Worked out from the event's own data, so a window opened later in the search shows less
    /// time.
    /// </summary>
    protected override void Take(MuseumFoundStarWindowContextData given) => time.Left = MuseumEventManager.Left(given.data, Row.time);
}
