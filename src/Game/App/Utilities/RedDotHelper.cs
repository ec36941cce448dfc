namespace Peekarium;

/// <summary>Names the red dots. Whoever changes what one of them tells of raises its event, and those who show it look again.</summary>
public static class RedDotHelper
{
    public const string MenuRedDot = "Menu";
    public const string DecodeRectRedDot = "DecodeRect";
    public const string MuseumRectRedDot = "MuseumRect";
    public const string FindItemRectRedDot = "FindItemRect";
    public const string CheckinRedDot = "CheckinRedDot";
    public const string PersonalRedDot = "Personal";
    public const string TaskRedDot = "Task";
    public const string ShopRedDot = "Shop";
    public const string ChallengeRect = "challengeRect";
    public const string WeekCard = "WeekCard";
    public const string Questionnaire = "Questionnaire_RedDot";
    public const string MenuSetting = "MenuSetting";

    public readonly record struct RedDotEvent(string RedDotType)
    {
        public static void Trigger(string type) => Stage.Now.Publish(new RedDotEvent(type));
    }
}
