using static Peekarium.LangTextKey;
using static Peekarium.LangTextManager;

namespace Peekarium;

/// <summary>Offers a magnifier for a video, or the shop.</summary>
public sealed class GetTipDialog : BaseDialog
{
    public GetTipDialog(Action videoCall, Action buyCall) : base("get_tip_dialog", "_get_tip")
    {
        RewardVideo video;
        Add(animationObj = new FriendFrame("animationObj", "dog", 940, 900)
        {
            Children =
            [
                new Image("glass", "Sprites/Atlas/PropIconAtlas/magnifier") { Size = new(260), Y = 160 },
                video = new RewardVideo("btn_video", "_get_tip", $"{GlobalManager.FLAG}_get_tip", () =>
                {
                    videoCall();
                    Hide();
                }) { Size = new(620, 164), Y = -100 },
                Says(new BlueButton("btn_buy", icon: "shop") { Size = new(620, 148), Y = -290, Clicked = () => OnDismiss(buyCall) }, ui_store),
            ],
            Title = { Text = GetText(ui_tip) },
            Close = { Clicked = Hide },
        });
        video.Text.Text = $"+{BuildConfig.VIDEO_TIP}";
    }
}
