namespace Peekarium;

/// <summary>A new mode is open: says so and leads there. It grows out of the middle.</summary>
public abstract class ModeWindow<T> : PopupWindow<T> where T : BaseWindowContextData
{
    protected ModeWindow()
    {
        sortID += 999;
        PageType = 3;
        (Enters, SecondsIn) = (Entrance.Swell, 1);
        Mask.Tint = Label.Ink.Fade(0.8f);
        Mask.Add(new Rays("rays", Palette.Yellow));
        Add(Container = new PopupFrame("Container", 900, 860)
        {
            Children =
            [
                new Title("title", Strings.Unlock_tips_13, 780),
                Icon = new Image("icon") { Size = new(330), Y = 158 },
                Guide = new Label("Text") { FontSize = 50, SmallestSize = 30, Size = new(770, 190), Y = -112 },
                Later = new BlueButton("later", Strings.Museum_tip_cancel) { AnchoredPosition = new(-204, -298) },
                Go = new GreenButton("go", Strings.Goto) { AnchoredPosition = new(204, -298) },
            ],
        });
    }

    protected Image Icon { get; }
    protected Label Guide { get; }
    protected PushButton Later { get; }
    protected PushButton Go { get; }
}
