namespace Peekarium;

/// <summary>New things are in the riddles.</summary>
public sealed class UIMuseumGotoDecodeWindow() : PaintingPrompt(NeverHint, Strings.GotoGet)
{
    public const string NeverHint = "MuseumGotoDecode";

    protected override void Take(PaintingTransferContextData given)
    {
        var curio = given.type == 1;
        boothImg.Sprite = curio ? Resources.Sprite("Museum/img_pop_prompt_2") : Resources.Sprite("Museum/img_pop_prompt_1");
        Context.Key = curio ? Strings.TitleGetQiwu : Strings.TitleGetPainting;
    }

    protected override void Do() => UIMenuWindow.I?.MuseumGotoDecode();
}
