namespace Peekarium;

/// <summary>Invites players to a survey, from their second day on: to one on the web that the publisher has announced, or to the game's own.</summary>
public sealed class Questionnaire_Menu : KWButton
{
    const string submit_key = "_Submit", canShow_key = "_CanShow", Menu_show = "Questionnaire_Menu_show";
    const int Everybody = 3;

    public Questionnaire_Menu(string name) : base(name)
    {
        (Size, Tint, Clicked) = (new(150, 160), Color.Clear, QuestionnaireBtnOnClick);
        Children = [new Image("letter", "mail") { Size = new(136), Hits = false }, new RedDot("dot", 40)];
    }

    /// <summary>Off, the survey is the game's own.</summary>
    public bool openURL { get; init; } = true;

    static QuestionnaireInfo? Info => OnlineParaManager.I.questionnaireInfo;

    protected override void OnCreate()
    {
        OnlineParaManager.I.RegisterQuestionnaire(RefreshShow);
        RefreshShow();
    }

    public void RefreshShow()
    {
        if (Destroyed) return;
        Active = openURL
            ? Info is { switch_on: true } info && Page(info) is not null
                && (info.showType == Everybody || info.showType == Store.GetInt(SystemDefine.Player_Type))
                && !Store.Has(info.id + submit_key) && DayPassed(info.id + canShow_key)
            : !Store.Has(SystemDefine.QUESTIONNAIRE_HAS_SUBMIT) && DayPassed(Menu_show);
    }

    // Once it has, nobody looks at the clock again.
    static bool DayPassed(string key)
    {
        if (Store.GetInt(key) > 0) return true;
        if ((TimeUtility.Now - PlayerDataHelper.GetFirstInGameDay()).TotalDays <= 1) return false;
        Store.SetInt(key, 1);
        return true;
    }

    void QuestionnaireBtnOnClick()
    {
        if (!openURL)
        {
            UICenterMasterManager.I.ShowWindow(WindowID_QuestionnaireInland);
            return;
        }
        if (Info is not { } info || Page(info) is not { } page) return;
        KelboAgent.SendMessage(SystemDefine.OpenUrl, 0, page);
        Flag.Set(info.id + submit_key);
        RefreshShow();
    }

    // What comes from outside opens web pages, nothing else.
    static string? Page(QuestionnaireInfo info)
    {
        if (info.url is not { } pages) return null;
        var language = GameUtility.GetAbbreviativeMultiName();
        string[] wanted = language is "zhs" or "zht" ? [language, "zh", "en"] : [language, "en"];
        return wanted.Select(pages.GetValueOrDefault).FirstOrDefault(static page => Uri.TryCreate(page, UriKind.Absolute, out var address) && address.Scheme is "http" or "https");
    }
}
