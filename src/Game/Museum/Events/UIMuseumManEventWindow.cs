/*
 * Offers a rich guest's gift for a video, and tells the opener through call whether it was
 * accepted. Take prepares the refusal and shows the sum, which the event manager must know before
 * the window opens. The window itself pays nothing.
 */
namespace Peekarium;

/// <summary>A rich guest would like to give something.</summary>
public sealed class UIMuseumManEventWindow : EventWindow<MuseumEventRichContextData>
{
    readonly Label redText;

    public UIMuseumManEventWindow() : base(1316)
    {
        Photo("photo",
            Diorama.Hall("floor_1", 1, 540, 720),
            new Image("glow") { Surface = new GlowSurface(Palette.Yellow), Size = new(760, 560), X = 60 },
            new Standing("guard", "figure_supervisor-2", 320) { AnchoredPosition = new(-260, -220) },
            new Standing("rich", "figure_rich", 430, flip: true) { AnchoredPosition = new(130, -226) },
            new Sparkle(70, 330, 150),
            new Sparkle(50, -60, 110));
        Context.Key = Strings.RichTip;
        redText = Marked("redText");
        Offer("getBtn", Strings.Accept, SystemDefine.AD_MuseumManEvent, () => CloseWith(() => Given.call(true)));
        Put(new QuietButton("noWant", Strings.DoNotWant) { Clicked = Close }, 1230);
    }

    protected override void Take(MuseumEventRichContextData given)
    {
        // Kept as the action for closing, so that the refusal button, which does no more than
        // Close, still answers false.
        hideAction = () => given.call(false);
        redText.Text = I18n.GetFormattedText(Strings.CanGetSomeGold, MuseumEventManager.I.CurEventProfit);
        ShowOffer();
    }
}
