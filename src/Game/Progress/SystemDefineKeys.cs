namespace Peekarium;

// Keys of the key-value store. Most are flags: present or not, with the text "value".
static partial class SystemDefine
{
    public const string HasTakeoutAD = "takeout";
    public const string HasInfiniteGlass = "Infinite_Glass";
    public const string HasVip = "vip";
    public const string DecodeClearOnce = "DecodeClearOnce";
    public const string FirstComment = "firstcomment";
    public const string SecondComment = "secondcomment";
    public const string Commented = "commented";
    public const string ShowCommentKey = "CheckNeedComment";
    public const string AD_SHORTGOAL_INTERSTITIAL = "AD_ShortGoal_Interstitial";
    public const string AD_SHORTGOAL_INSPIRING = "AD_ShortGoal_Inspiring";
    public const string NEW_GAMER_SCANNER = "New_Gamer_Scanner";
    public const string Questionnaire = "Questionnaire";
    public const string QUESTIONNAIRE_HAS_SUBMIT = "Questionnaire_Has_Submit";
    public const string QUESTIONNAIRE_DAY_1 = "Questionnaire_Day_1";
    public const string QUESTIONNAIRE_CANSHOW_1 = "Questionnaire_Canshow_1";
    public const string Player_Type = "Player_Type";
    public const string PLAYER_HAVE_SAVE_FILE = "Player_HasSaveFile";
    public const string WEEKCARD_FREE_SHOW_KEY = "Weekcard_Free_Show_Key";
    public const string WEEKCARD_FREE_COUNT = "WeekCard_Free_Count";
    public const string FACEBOOK_WINDOW_SHOW = "Facebook_Window_Show";
    public const string FACEBOOK_CLICKED = "facebook_clicked";
    public const string SETTING_COMMUNITY_CLICKED = "setting_community_clicked";
    public const string COMMUNITY_CLICKED = "community_clicked";
    public const string COMMUNITY_QQ_CLICKED = "community_qq_clicked";
    public const string COMMUNITY_WEIXIN_CLICKED = "community_weixin_clicked";
    public const string firstPurchase = "firstPurchase";
    public const string newwelfare = "newwelfare";
    public const string FirstTime_ChangeItem_Key = "FirstTime_ChangeItem";
    public const string DecodeVideoCountSaveKey = "DecodeVideoCountSaveKey";
    public const string AcquirePanelStr = "AcquirePanel";
    public const string infinitePower = "infinitePower";
    public const string Tutur_Different = "Tutur_Different";
    public const string Tutur_FindObj = "Tutur_FindObj";
    public const string Prefs_certification = "certification";
    public const string Prefs_certificationTutorial = "CertificationTutorial";
    public const string Prefs_Certification_NoShow = "Certification_NoShow";
    public const string HideCertificationBtn = "HideCertificationBtn";
    public const string TestDial_state = "dialstate";
    public const string TestDial_origin = "A";
    public const string TestDial_bomb = "B";
    public const string TestDial_bombdial = "C";
}
