namespace Peekarium;

/// <summary>A thing is to leave its seat for an empty one.</summary>
public sealed class UIPaintingTransferWindow() : PaintingPrompt(NeverHint, Strings.Confirm)
{
    public const string NeverHint = "PaintingReplaceHint";

    protected override void Take(PaintingTransferContextData given)
    {
        var curio = given.type == 1;
        boothImg.Sprite = curio ? Resources.Sprite("Museum/img_pop_prompt_4") : Resources.Sprite("Museum/img_pop_prompt_3");
        (Context.Key, redText.Key) = (curio ? Strings.ReplaceQiwuTip : Strings.ReplacePaintingTip, Strings.AffectIncomeTip);
    }
}
