namespace Peekarium;

/// <summary>One of several places of a shop to go to; it stays lit until another is chosen.</summary>
public sealed class ShopGuideBtn : TabButton
{
    Action? clickAction;

    public ShopGuideBtn(string name, string? key = null, string? icon = null) : base(name, key, icon) => Clicked = BtnOnClick;

    public void BtnOnClick()
    {
        if (!GameCenterController.I.CanClickBtn || Selected) return;
        Selected = true;
        clickAction?.Invoke();
    }

    public void UnSelect() => Selected = false;
    public void RegistClickAction(Action action) => clickAction = action;
}
