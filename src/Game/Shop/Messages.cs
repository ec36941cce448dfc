/*
 * Binds the host's shop messages to their handlers, each of which gets a state number and a text
 * and uses what it needs. Rewards for single videos are left to FreeProps, while codes and gifts
 * go to HostGifts.
 */
namespace Peekarium;

/// <summary>Which of the host's messages each room takes.</summary>
static partial class Messages
{
    public static void Shop(MessageManager router)
    {
        router.Take(SystemDefine.TableADCallback, static (state, _) => TableADHelper.ExecuteCallback(state));
        // Text that reads as null keeps the interval already in force.
        router.Take(SystemDefine.GetADInterval, static (_, text) => TableADHelper.ADInterval = Json.Read(text, BridgeJson.Of<ADInterval>()) ?? TableADHelper.ADInterval);
        router.Take(SystemDefine.Weekcard_ReBuy, static (_, _) => WeekCardHelper.Restore());
        router.KeepSwitch(SystemDefine.Weekcard_Free_Show, SystemDefine.WEEKCARD_FREE_SHOW_KEY);
        router.Take(SystemDefine.GetAppChannel, static (_, text) =>
        {
            if (text.Length > 0) BlockAdManager.I.SetChannel(text);
        });
        router.Take(SystemDefine.ConversionCode, static (state, text) =>
        {
            // Any state but 1 grants nothing and drops the text.
            if (state is 1) HostGifts.Grant(text);
        });
        router.Take(SystemDefine.SpecialGift, static (_, text) => HostGifts.Present(text));
        FreeProps.Register(router);
        router.Take(SystemDefine.IncentiveVideo, static (state, _) =>
        {
            if (state is 1) OffersAfterAds.AfterVideo();
        });
    }
}
