namespace Peekarium;

/// <summary>Says once that the festival has begun.</summary>
public sealed class UIFestivalGuidWindow : PopupWindow
{
    public UIFestivalGuidWindow()
    {
        (PageType, sortID) = (3, sortID + 100);
        Add(Container = new FriendFrame("m_ContainerRect", "penguin", 940, 900, Strings.Christmas_tips_3, 760)
        {
            CloseName = "m_CloseBtn",
            Children =
            [
                new Image("sky") { Surface = new DotSurface(Palette.Blue), Size = new(300), Y = 190, Hits = false, Children = [new Image("snow", "snow") { Size = new(220), Hits = false }] },
                new Label("m_DesText", Strings.Christmas_tips_4) { FontSize = 46, SmallestSize = 28, Size = new(780, 200), Y = -60 },
                new MainButton("m_ConfirmBtn", Strings.Christmas_tips_5) { Y = -300, Clicked = () => Close(GameCenterController.I.ReturnToMenuWindow) },
            ],
        });
        ((FriendFrame)Container).Close.Clicked = Close;
    }
}
