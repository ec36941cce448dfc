using static Peekarium.LangTextKey;
using static Peekarium.LangTextManager;

namespace Peekarium;

/// <summary>The hint for a question. The player may say that it doesn't help.</summary>
public sealed class TipDialog : BaseDialog
{
    public TipDialog(string content, int resIndex, int curDoubts) : base("tip_dialog", "_tip_dialog")
    {
        QuietButton unknow;
        Add(animationObj = new FriendFrame("animationObj", "dog", 940, 900)
        {
            Children =
            [
                new Image("glass", "Sprites/Atlas/PropIconAtlas/magnifier") { Size = new(220), Y = 240 },
                new Label("content") { Text = content, FontSize = 52, SmallestSize = 34, Look = TextLook.Bold, Size = new(800, 250), Y = 0 },
                Says(new MainButton("btn") { Y = -224, Clicked = Hide }, ui_continue_mrl),
                unknow = new QuietButton("btn_unknow", width: 700) { Y = -372 },
            ],
            Title = { Text = GetText(ui_look_tip) },
            Close = { Clicked = Hide },
        });
        unknow.Text.Text = GetText(ui_UI_tip_no);
        unknow.Clicked = () =>
        {
            unknow.Active = false;
            MarloGameModeMiddleWare.ShowTipsFeedBackWindow($"{GlobalManager.FLAG}_unknow_lv{resIndex}_{curDoubts + 1}", content);
        };
    }
}
