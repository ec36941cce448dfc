namespace Peekarium;

/// <summary>One of several pages of a shop to go to; it stays lit until another is chosen.</summary>
public sealed class ShopGuideBtn : TabButton
{
    readonly Action clickAction;

    public ShopGuideBtn(string name, string key, string icon, Action clickAction) : base(name, key, icon)
    {
        this.clickAction = clickAction;
        Clicked = BtnOnClick;
    }

    public void BtnOnClick()
    {
        if (!GameCenterController.I.CanClickBtn || Selected) return;
        Selected = true;
        clickAction();
    }
}
