namespace Peekarium;

/// <summary>Leads to the game without ads, while that is on sale and not yet bought.</summary>
public sealed class NoAdsButton : IconButton
{
    readonly int place;

    /// <param name="place">Where the button stands, as reports number it.</param>
    public NoAdsButton(string name, int place) : base(name, "no-ads", Palette.Pink) => (this.place, Active, Clicked) = (place, false, TakeoutADBtnOnClick);

    /// <summary>Asks whether it is to be seen; each time that it is counts as a showing.</summary>
    public void Refresh()
    {
        Active = ABTest_009.ContainTakeoutAD() && !Store.Has(SystemDefine.HasTakeoutAD);
        if (Active) FirebaseTapper.SendTakeoutADBtnTapper(new() { result = 1, button = place });
    }

    void TakeoutADBtnOnClick()
    {
        FirebaseTapper.SendTakeoutADBtnTapper(new() { result = 2, button = place });
        UICenterMasterManager.I.ShowWindow(WindowID_TakeoutADWindow, new TakeoutADWContextData(null, Refresh, PlatformUtils.GetBannerHeight()));
    }
}
