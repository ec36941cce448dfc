using static Peekarium.LangTextKey;
using static Peekarium.LangTextManager;

namespace Peekarium;

/// <summary>No hearts are left: a video fills them up, and so does time.</summary>
public sealed class GetLoveDialog : BaseDialog
{
    public GetLoveDialog(Action callback) : base("get_love_dialog", "_get_heart_dialog")
    {
        Add(animationObj = new FriendFrame("animationObj", "dog", 940, 880)
        {
            Children =
            [
                new HeartRow("heartObj", 170) { Hearts = PrefsData.GetGlobalHeart(), Y = 200 },
                new Label("content") { Text = GetText(ui_heart_low), FontSize = 50, SmallestSize = 32, Look = TextLook.Bold, Size = new(800, 170), Y = -10 },
                Says(new RewardVideo("btn", "_get_heart", "heart", () =>
                {
                    callback();
                    Hide();
                }) { Size = new(720, 168), Y = -260 }, ui_fill_heart),
            ],
            Title = { Text = GetText(ui_hear_empty) },
            Close = { Clicked = Hide },
        });
    }
}
