/*
 * Registers the video action that clears the duel's fail time and returns to the menu.
 */
namespace Peekarium;

static partial class Messages
{
    public static void FindModes(MessageManager router) => router.RegistVideoAction(SystemDefine.AD_PVPFail_Different, static () =>
    {
        PVPFailHelper.ClearFailTime();
        GameCenterController.I.ReturnToMenuWindow_Delay(0.1f);
    });
}
