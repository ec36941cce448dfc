namespace Peekarium;

/// <summary>Leads from a new level to the tasks.</summary>
public sealed class UIFragmentLevelHintWindow : PopupWindow
{
    public UIFragmentLevelHintWindow()
    {
        Add(Container = new PopupFrame("Container", 860, 560)
        {
            Children =
            [
                new Image("picture") { Sprite = SpriteManager.I.GetPropDisplay("map_piece"), Size = new(190), Y = 130 },
                new Label("Text", Strings.UnlockLevel) { FontSize = 50, SmallestSize = 30, Size = new(740, 110), Y = -26 },
                new GreenButton("go", Strings.Goto) { Y = -162, Clicked = OnGotoButtonClick },
                new CloseButton { Clicked = Close },
            ],
        });
    }

    void OnGotoButtonClick()
    {
        Close();
        UICenterMasterManager.I.ShowWindowDelay(0.3f, WindowID_Task);
    }
}
