using static Peekarium.LangTextKey;
using static Peekarium.LangTextManager;

namespace Peekarium;

/// <summary>What happened, where and when. It goes back into the button that brings it again.</summary>
public sealed class StoryDialog : BaseDialog
{
    readonly Node target;

    public StoryDialog(Node target, Sprite? picture, GameBean bean) : base("story_dialog", "_story_dialog")
    {
        this.target = target;
        Photo img;
        Add(animationObj = new PopupFrame("animationObj", 940, 1620)
        {
            Surface = new PageSurface(),
            Children =
            [
                (img = new Photo("img", 600, 1 / BuildConfig.GAME_VIEW_ROTA, 24) { Rotation = new(0, 0, 2) }).At(470, 466),
                new Image("clip", "clip") { Size = new(84, 180) }.At(290, 150),
                new Label("story_title") { Text = bean.title, FontSize = 62, SmallestSize = 40, Look = TextLook.Heading, Size = new(820, 80) }.At(470, 890),
                Fact("time_node", ui_game_time, bean.timeDsc, 70).At(470, 986),
                Fact("pos_node", ui_game_location, bean.locationDsc, 70).At(470, 1066),
                Fact("dsc_node", ui_game_event, bean.storyDsc, 260).At(470, 1240),
                new MainButton("ok", icon: "Sprites/Atlas/PropIconAtlas/magnifier") { Clicked = Hide }.At(470, 1480),
                new Title("title") { Text = GetText(ui_game_case) },
                new CloseButton { Clicked = Hide },
            ],
        });
        img.Show(picture);
    }

    // Its name stands where the language begins to read.
    static Node Fact(string name, string key, string text, float height)
    {
        var (side, align) = I18n.Instance.CurrentLanguageExtend == SystemLanguageExtend.Arabic ? (-1, Align.Right) : (1, Align.Left);
        return new(name)
        {
            Size = new(820, height),
            Children =
            [
                new Label("title") { Text = $"{GetText(key)}:", FontSize = 40, SmallestSize = 26, Look = TextLook.Bold, Tint = Stamp.Red, Size = new(190, height), X = -315 * side, Align = align, VerticalAlign = VerticalAlign.Top },
                new Label("content") { Text = text, FontSize = 40, SmallestSize = 28, Size = new(620, height), X = 100 * side, Align = align, VerticalAlign = VerticalAlign.Top },
            ],
        };
    }

    protected override Tween Leave()
    {
        const float Back = 0.38f;
        animationObj.MoveWorldTo(target.Position, Back);
        return animationObj.ScaleTo(0, Back);
    }
}

/// <summary>A sheet of the case's file.</summary>
public sealed record PageSurface : Surface
{
    public override int Margin => 50;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Save();
        canvas.RotateDegrees(1.4f, size.Width / 2, size.Height / 2);
        new FolderSurface(0).Draw(canvas, size);
        canvas.Restore();
        new SheetSurface().Draw(canvas, size);
    }
}
