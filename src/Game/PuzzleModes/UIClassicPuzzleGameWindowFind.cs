namespace Peekarium;

// The search in the poster.
partial class UIClassicPuzzleGameWindow
{
    protected override void RefreshPropsCount() { }
    void LoadFindHide(bool showTipWindow) { }
}
