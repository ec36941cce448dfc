/*
 * Decides what a player sees after an ad, and when. AfterVideo starts both paths: the goal window
 * is only scheduled, while the purchase offer is decided at once. The two delayed windows run as
 * routines on the MessageManager, poll until the loading windows are gone, and give up without a
 * word if that takes too long. The daily limit on offers is kept in Store, so it outlives the
 * windows.
 */
namespace Peekarium;

/// <summary>What the player is shown after an ad: the next goal, or a purchase.</summary>
static class OffersAfterAds
{
    /// <summary>
    /// Holds 1 once the offer was shown. It goes back to 0 while the day's video count is 2 or
    /// less, so the first videos of a new day allow the next offer.
    /// </summary>
    const string TODAY_PURCHASE_PACKAGE_SHOWED = "todayPurchasePackageShowed";

    sealed class Memory { public Routine? Goal; }

    public static void AfterVideo()
    {
        if (ABTest_004.CanPopInspiringGoalWindow()) MessageManager.I.ShowADShortTermGoalWindow(2);
        MessageManager.I.AfterVideoPurchasePackage();
    }

    /// <summary>Shows the next goal after an interstitial (1) or a rewarded video (2), once the way is free.</summary>
    public static void ShowADShortTermGoalWindow(this MessageManager router, int type)
    {
        var memory = Stage.Now.One<Memory>();
        // Only one goal may be waiting: without this, two ads in quick succession would open the
        // window twice.
        memory.Goal?.Stop();
        // Another type counts nothing, yet its window is still scheduled.
        if ((type switch { 1 => SystemDefine.AD_SHORTGOAL_INTERSTITIAL, 2 => SystemDefine.AD_SHORTGOAL_INSPIRING, _ => null }) is { } counter) Store.SetInt(counter, Store.GetInt(counter) + 1);
        memory.Goal = router.Run(ShowGoal());

        IEnumerator<Wait> ShowGoal()
        {
            yield return Wait.Seconds(1);
            if (ProfitManager.I.IsTutorial) yield break;
            for (var checks = 0; IsLoading; checks++)
            {
                // Reached after ten waits of half a second, so about five seconds of loading end
                // the attempt.
                if (checks == 10) yield break;
                yield return Wait.Seconds(0.5f);
            }
            for (var checks = 0; IsOpen(WindowID_AcquireItem); checks++)
            {
                if (checks == 20) yield break;
                yield return Wait.Seconds(0.5f);
            }
            UICenterMasterManager.I.ShowWindow(WindowID_ADShortTermGoalWindow, new ADShortTermGoalWindowContextData(type), unasked: true);
        }
    }

    static bool IsOpen(WindowID id) => UICenterMasterManager.I.IsShown(id);
    static bool IsLoading => IsOpen(WindowID_Load) || IsOpen(WindowID_PVPLoad) || IsOpen(WindowID_MuseumLoadWindow);

    static bool InTutorial => ProfitManager.I.IsTutorial || GameCenterController.I.tutorialWindow.Alive();

    /// <summary>Offers a purchase in a moment, unless the player is being taught.</summary>
    public static void ShowPurchaseWindow(this MessageManager router, int type, Action? onCloseActoin)
    {
        router.Run(Show());

        IEnumerator<Wait> Show()
        {
            yield return Wait.Seconds(1);
            if (InTutorial) yield break;
            for (var checks = 0; IsLoading; checks++)
            {
                if (checks == 10) yield break;
                yield return Wait.Seconds(0.5f);
            }
            yield return Wait.Seconds(0.5f);
            // Asked again, because a tutorial may have begun during the waits above, which can
            // last over five seconds.
            if (InTutorial) yield break;
            Store.SetInt(CheckInUtils.TakeoutADWindowShown, 1);
            UICenterMasterManager.I.ShowWindow(WindowID_PurchaseWindow, new PurchaseWindowContextData(type, onCloseActoin), unasked: true);
        }
    }

    /// <summary>From the third video of a day on, one offer a day of what the player doesn't own.</summary>
    public static void AfterVideoPurchasePackage(this MessageManager _)
    {
        if (PlayerDataHelper.GetVideoTodayCount() <= 2)
        {
            Store.SetInt(TODAY_PURCHASE_PACKAGE_SHOWED, 0);
            return;
        }
        if (!ABTest_009.ContainGlassPackage() || Store.GetInt(TODAY_PURCHASE_PACKAGE_SHOWED) is 1) return;
        if (GameCenterController.I.HasTutorialWindow) return;
        var adsGone = Store.Has(SystemDefine.HasTakeoutAD) || Store.Has(SystemDefine.sku_infinite_glass);
        // Owning one of the two still leaves something to sell: without ads the window gets type
        // 2, otherwise 3.
        if (adsGone && Store.Has(SystemDefine.HasInfiniteGlass)) return;
        // Written before the window opens, so that the next video of the day already stops at the
        // check above.
        Store.SetInt(TODAY_PURCHASE_PACKAGE_SHOWED, 1);
        UICenterMasterManager.I.ShowWindow(WindowID_PurchaseWindow, new PurchaseWindowContextData(adsGone ? 2 : 3, null), unasked: true);
    }
}
