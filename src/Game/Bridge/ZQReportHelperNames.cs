/*
 * Fixes the texts that name props, museum events and flags, pop-ups, buttons and sources of gain.
 * All of them are compile-time constants of a partial class, so they hold no state and need no
 * order of calls: other code picks a constant by its name and passes on its value. Name and value
 * often differ, so search for both when you trace an event. The prefix shows which group a
 * constant belongs to.
 */
namespace Peekarium;

// The words that events are made of.
static partial class ZQReportHelper
{
    // Props.
    public const string PROP_MAGNITIER = "magnitier";
    public const string PROP_TIMER = "timer";
    public const string PROP_SCANNER = "scanner";
    /// <summary>
    /// A chip's value is the prop's own value with _chip added, as timer gives timer_chip; a change
    /// to one of a pair has to be made to the other.
    /// </summary>
    public const string PROP_MAGNITIER_CHIP = "magnitier_chip";
    public const string PROP_TIMER_CHIP = "timer_chip";
    public const string PROP_SCANNER_CHIP = "scanner_chip";

    // Events and flags of the museum.
    public const string MUM_UNLOCK_FLOOR = "unlockFloor";
    public const string MUM_UNLOCK_TABLE = "unlockTable";
    /// <summary>
    /// The value is not a copy of the name: MUM_TABLE gives upgradeTable, MUM_USE_ITEM gives
    /// changeItem and MUM_PET_DRAW gives unlockPet.
    /// </summary>
    public const string MUM_TABLE = "upgradeTable";
    public const string MUM_UNLOCK_ITEM = "unlockItem";
    public const string MUM_USE_ITEM = "changeItem";
    public const string MUM_USE_ITEM_FIRST = "useItemFirst";
    public const string MUM_EVENT = "event";
    public const string MUM_PET_DRAW = "unlockPet";
    public const string MUM_MANAGER = "manager";
    public const string MUM_MANAGER_ASSIGN = "managerAssign";
    public const string MUM_NOOB_GUIDE = "noobguide";
    public const string MUM_UNLOCK_ALBUM = "unlockAlbum";
    public const string MUM_PERFORM = "perform";
    public const string MUM_BTN = "art_btnclick";
    public const string MUM_FLAGS_AD = "ad";
    public const string MUM_FLAGS_COIN = "coin";
    /// <summary>
    /// Equal to MUM_NOOB_GUIDE, so the text alone does not tell the flag from the event.
    /// </summary>
    public const string MUM_FLAGS_NOOBGUIDE = "noobguide";
    public const string MUM_FLAGS_FREE = "free";

    // Pop-ups.
    public const string WID_CertificationWindow = "before_privacy";
    public const string WID_TestflightWindow = "testflight";
    public const string WID_ArtguideWindow = "artguide_popup";
    public const string WID_MarloguideWindow = "marloguide_popup";
    public const string WID_FestivalguideWindow = "festivalguide_popup";
    public const string WID_CommentViceWindow = "rate";

    // Buttons.
    public const string BID_CertificationCloseBtn = "skip_before_privacy";
    public const string BID_Testflight_Menu = "before_testflight";
    public const string BID_Testflight = "goto_testflight";
    public const string BID_Turn_Guide = "turn_guide_button";
    public const string BID_Turn_One = "turn_one_button";
    public const string BID_Turn_One_AD = "turn_one_ad_button";
    public const string BID_Turn_One_Free = "turn_one_free_button";
    public const string BID_Artguide_Later = "artguide_later_button";
    public const string BID_Artguide_Go = "artguide_go_button";
    public const string BID_Marloguide_Later = "marloguide_later_button";
    public const string BID_Marloguide_Go = "marloguide_go_button";
    public const string BID_Festivalguide_Later = "festivalguide_later_button";
    public const string BID_Festivalguide_Go = "festivalguide_go_button";
    public const string BID_Login = "login_button";
    /// <summary>
    /// Equal to WID_CommentViceWindow: a window and a button share the text rate, and only the
    /// place it is used in tells them apart.
    /// </summary>
    public const string BID_CommentBtn = "rate";

    // Where something was gained.
    public const string RGID_TurnTable = "turntable";
    public const string RGID_Signin = "signin";
    public const string RGID_Weekly_card = "weekly_card";
    public const string RGID_Store = "store";
    public const string RGID_AD = "ad";
    public const string RGID_PurchaseWindow = "purchaseWindow";
}
