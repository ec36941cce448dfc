/*
 * Holds the fixed texts that name ad offers, pages, museum events, museum buttons and prop sources
 * in the reports sent by the other half of this class. The texts themselves go out, so changing
 * one changes what the receiver sees, while renaming a constant does not. Some groups share a
 * text, such as "event" or "manager", and only the kind of report tells them apart, so take a
 * constant from the group that fits the call. The museum event names also steer
 * SendMuseumDepthReport, which compares its key with them.
 */
namespace Peekarium;

// The words that reports are made of.
static partial class AdjustHelper
{
    // Ad offers, by their place in the game.
    public const string AD_SHOP_MAGNITIER = "magnitier";
    public const string AD_SHOP_TIMER = "timer";
    /// <summary>
    /// The number stands for a game mode and is not part of the text: 1 is Decode and 2 FindHide,
    /// as in the unlock and star package names further down.
    /// </summary>
    public const string AD_EARLY_ACQUIRE_LEVEL_1 = "early_Decode";
    public const string AD_EARLY_ACQUIRE_LEVEL_2 = "early_FindHide";
    public const string AD_EARLY_ACQUIRE_LEVEL_FIXGAME = "early_FixGame";
    public const string AD_EARLY_ACQUIRE_LEVEL_FESTIVAL = "early_unlock_level_festival";
    public const string AD_CHECKIN = "checkin";
    public const string AD_MINI_GAMES = "skip_games";
    public const string AD_SKIP_DECODE_LEVEL = "skip_level";
    public const string AD_UNLOCK_LEVEL_2 = "unlock_FindHide";
    public const string AD_UNLOCK_LEVEL_3 = "unlock_FindObject";
    public const string AD_RESURGENCE = "resurgence";
    public const string AD_GET_PUZZLE = "get_puzzle";
    public const string AD_PVPDIFFERENT_SKIPWAIT = "pvpdifferent_skipWait";
    public const string AD_PVPDIFFERENT_FAIL = "pvpdifferent_fail";
    /// <summary>
    /// These three share one text, so a report can't tell which of them was offered, and a switch
    /// can't have two of them as separate cases.
    /// </summary>
    public const string AD_ENTER_LIMIT_1 = "unlock_LimitTime";
    public const string AD_ENTER_LIMIT_2 = "unlock_LimitTime";
    public const string AD_ENTER_LIMIT_3 = "unlock_LimitTime";
    public const string AD_OFFLINE_PROFIT = "offline_profit";
    public const string AD_MANAGER_DRAW = "manager_draw";
    public const string AD_PET_DRAW = "pet_draw";
    public const string AD_FREE_FLOOR = "free_floor";
    public const string AD_SPEED_FLOOR = "speed_floor";
    public const string AD_UNLOCK_ITEM = "unlock_item";
    public const string AD_FREE_TABLE = "free_table";
    /// <summary>
    /// The same text as MUM_EVENT and Prop_DepthReport_Key_15, but here it is the id of an ad
    /// offer.
    /// </summary>
    public const string AD_EVENT = "event";
    public const string AD_WEEKCARD = "week_card";
    public const string AD_SCANNER = "scanner";
    public const string AD_LIMITTIME_SCANNER = "limittime_scanner";
    public const string AD_LIMITTIME_MAGNITIER = "limittime_magnitier";
    public const string AD_LIMITTIME_MAGNITIER_HUAWEI_GP = "limittime_magnitier_huaweigp";
    /// <summary>
    /// The numbers follow the modes and have gaps: 5, 8 and 10 are not used here. Only the text
    /// after star_ tells the receiver the mode.
    /// </summary>
    public const string AD_GET_STAR_PACKAGE_1 = "star_Decode";
    public const string AD_GET_STAR_PACKAGE_2 = "star_FindHide";
    public const string AD_GET_STAR_PACKAGE_3 = "star_FindObject";
    public const string AD_GET_STAR_PACKAGE_4 = "star_FindDifferent";
    public const string AD_GET_STAR_PACKAGE_6 = "star_PVP";
    public const string AD_GET_STAR_PACKAGE_7 = "star_LimitTime";
    public const string AD_GET_STAR_PACKAGE_9 = "star_Marlo";
    public const string AD_GET_STAR_PACKAGE_11 = "star_Hallows_2021";
    public const string AD_GET_STAR_PACKAGE_12 = "star_Christmas_2021";
    public const string AD_GET_STAR_PACKAGE_13 = "star_FixGame";
    public const string AD_LIMIT_TIME_FAIL_GLASS = "failed_LimitTime";
    public const string AD_UNLOCK_LEVEL_AD_PROP = "unlock_level_ad_prop";
    public const string AD_MUSEUM_TASK_DOUBLE_REWARD = "museum_task_double_reward";
    /// <summary>
    /// The next three keep the two FindCrazy places apart, and both apart from the plain "timer"
    /// and "magnitier" offers of the shop.
    /// </summary>
    public const string AD_TIMER_FIND_CRAZY_CLEAR = "timer_FindCrazyClear";
    public const string AD_TIMER_FIND_CRAZY_STAGE = "timer_FindCrazyStage";
    public const string AD_MAGNITIER_FIND_CRAZY_STAGE = "magnitier_FindCrazyStage";
    public const string AD_Pet2_LevelUp = "pet2_LevelUp";
    public const string AD_Avatar2_Hire = "avatar2_Hire";
    public const string AD_Turntable = "turntable";

    // What became of an ad offer, for the older records.
    public const string Property_buttonShow = "buttonShow";
    /// <summary>
    /// The older records name the outcome in words, where SendADEventNew takes it as a number.
    /// </summary>
    public const string Property_onButtonClick = "onButtonClick";
    public const string Property_noads = "noads";

    // Pages.
    public const string PAGENAME_FINDOBJECT = "Menu_FindObject";
    /// <summary>
    /// Opening and closing reports carry only this name and a state, so both have to use the same
    /// constant if they are to be matched.
    /// </summary>
    public const string PAGENAME_FINDHIDE = "Menu_FindHide";
    public const string PAGENAME_FINDDIFFERENT = "Menu_FindDifferent";
    public const string PAGENAME_DECODE = "Menu_Decode";
    public const string PAGENAME_MUSEUM = "Menu_Museum";
    public const string PAGENAME_PVP = "Menu_PVP";
    public const string PAGENAME_MARLO = "Menu_Marlo";
    public const string PAGENAME_FIXGAME = "Menu_FixGame";
    /// <summary>
    /// From here on the names lack the Menu_ prefix that the game mode pages above have.
    /// </summary>
    public const string PAGENAME_COMMENTVICE = "CommentVice";
    public const string PAGENAME_DAILYBONUS = "DailyBonus";
    public const string PAGENAME_TASK = "Task";
    public const string PAGENAME_SHOP = "Shop";
    public const string PAGENAME_SETTING = "Setting";
    /// <summary>
    /// A different page from CommentVice above; the two texts are not interchangeable.
    /// </summary>
    public const string PAGENAME_COMMENT = "Comment";
    public const string PAGENAME_FEEDBACK = "Feedback";
    public const string PAGENAME_SHARE = "Share";
    public const string PAGENAME_LANGUAGE = "Language";
    public const string PAGENAME_PERSONAL = "Personal";
    public const string PAGENAME_PAUSE = "Pause";
    public const string PAGENAME_RENAME = "Rename";
    public const string PAGENAME_GAMESUCCESS = "GameSuccess";
    public const string PAGENAME_CHAPTER = "Chapter";
    public const string PAGENAME_ACQUIRE_HEAD = "AcquireHead";
    public const string PAGENAME_ACQUIRE_ITEM = "AcquireItem";
    public const string PAGENAME_RANK = "Rank";
    public const string PAGENAME_CERTIFICATION = "Certification";
    public const string PAGENAME_CONFIRM = "Confirm";
    public const string PAGENAME_CONVERSION = "Conversion";
    public const string PAGENAME_FIFTHGAMEOVER = "FifthGameOver";

    // What happens in the museum.
    public const string MUM_UNLOCK_FLOOR = "unlockFloor";
    /// <summary>
    /// Reported with target_id and the way it was paid, as the floor unlock is with its layer.
    /// These names have to be const, and their texts distinct, to serve as case labels in
    /// SendMuseumDepthReport.
    /// </summary>
    public const string MUM_UNLOCK_TABLE = "unlockTable";
    public const string MUM_TABLE = "table";
    /// <summary>
    /// The one museum event for which target_sub_id is reported; target_id then appears only in the
    /// log.
    /// </summary>
    public const string MUM_UNLOCK_ITEM = "unlockItem";
    public const string MUM_USE_ITEM = "useItem";
    /// <summary>
    /// Has no case in SendMuseumDepthReport, so with this key the record is logged and nothing is
    /// sent. The same holds for MUM_PET_DRAW and MUM_MANAGER.
    /// </summary>
    public const string MUM_USE_ITEM_FIRST = "useItemFirst";
    public const string MUM_EVENT = "event";
    public const string MUM_PET_DRAW = "PetDraw";
    public const string MUM_MANAGER = "manager";
    /// <summary>
    /// Unlike plain "manager", this key is sent on, with target_id.
    /// </summary>
    public const string MUM_MANAGER_ASSIGN = "managerAssign";
    public const string MUM_NOOB_GUIDE = "noobguide";
    public const string MUM_UNLOCK_ALBUM = "unlockAlbum";
    public const string MUM_PERFORM = "perform";

    // Buttons of the museum.
    public const string MUM_BTN_ACCOUNT = "account";
    /// <summary>
    /// Button texts are meant for SendMuseumBtnDepthReport, which sends them as the id under
    /// ZQReportHelper.MUM_BTN. As a key for SendMuseumDepthReport they would match no case.
    /// </summary>
    public const string MUM_BTN_ART = "art";
    public const string MUM_BTN_PET = "pet";
    public const string MUM_BTN_GASHAPON = "gashapon";
    /// <summary>
    /// The same text as MUM_MANAGER, told apart only by being sent as a button. The free and ad
    /// variants below have texts of their own, so the three are counted separately.
    /// </summary>
    public const string MUM_BTN_MANAGER = "manager";
    public const string MUM_BTN_MANAGERFREE = "managerfree";
    public const string MUM_BTN_MANAGERAD = "managerad";
    public const string MUM_BTN_DECORATION = "decoration";
    public const string MUM_BTN_CHECKOUT_MAIN = "checkout_main";
    public const string MUM_BTN_CHECKOUT_NEXTLEVEL = "checkout_nextlevel";
    /// <summary>
    /// The two answers to one guide, to put it off or to go; each is reported as a button of its
    /// own.
    /// </summary>
    public const string MUM_BTN_ART_GUIDE_LATER = "art_guide_later";
    public const string MUM_BTN_ART_GUIDE_GO = "art_guide_go";

    // Where props come from and go to.
    public const string Prop_DepthReport_Key_1 = "payment";
    /// <summary>
    /// These texts fit the key of SendPropsDepthReport, for a gain as well as a use, since the type
    /// is a separate argument. The number in the name is never sent.
    /// </summary>
    public const string Prop_DepthReport_Key_2 = "exchange";
    public const string Prop_DepthReport_Key_3 = "signin";
    /// <summary>
    /// The same text as AD_Turntable, and the next one the same as AD_WEEKCARD; there they name an
    /// ad offer, here where a prop came from.
    /// </summary>
    public const string Prop_DepthReport_Key_4 = "turntable";
    public const string Prop_DepthReport_Key_5 = "week_card";
    public const string Prop_DepthReport_Key_6 = "in_level_ad";
    public const string Prop_DepthReport_Key_7 = "gameover_reward";
    /// <summary>
    /// The numbering jumps from 7 to 10; 8 and 9 have no constant here.
    /// </summary>
    public const string Prop_DepthReport_Key_10 = "obtain_gold";
    public const string Prop_DepthReport_Key_11 = "floor_unlock";
    public const string Prop_DepthReport_Key_12 = "booth_unlocked";
    public const string Prop_DepthReport_Key_13 = "handbook";
    public const string Prop_DepthReport_Key_14 = "manager";
    public const string Prop_DepthReport_Key_15 = "event";
    /// <summary>
    /// Ads are split by place: this one is for the shop, in_level_ad for inside a level.
    /// </summary>
    public const string Prop_DepthReport_Key_16 = "mall_ad";
    public const string Prop_DepthReport_Key_17 = "outside_reward";
    public const string Prop_DepthReport_Key_18 = "in_level_prop";
    public const string Prop_DepthReport_Key_19 = "museum_task";
    public const string Prop_DepthReport_Key_20 = "museum_pet_mood";
}
