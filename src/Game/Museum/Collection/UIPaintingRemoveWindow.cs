namespace Peekarium;

/// <summary>A thing is to be taken away.</summary>
public sealed class UIPaintingRemoveWindow() : PaintingPrompt(NeverHint, Strings.GotIt)
{
    public const string NeverHint = "PaintingRemoveHint";

    protected override void Take(PaintingTransferContextData given)
    {
        boothImg.Sprite = given.type == 1 ? Resources.Sprite("Museum/img_pop_prompt_6") : Resources.Sprite("Museum/img_pop_prompt_5");
        Context.Key = Strings.RemovedThingTip;
    }
}
