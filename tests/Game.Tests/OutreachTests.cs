using System.Text;
using static Peekarium.Engine.Services;

namespace Peekarium.Tests;

public sealed class OutreachTests
{
    readonly Play game = Play.Taught();

    string[] Told(params int[] keys) => [.. game.Host.Told.Where(told => keys.Contains(told.Key)).Select(static told => $"{told.Key} {told.State} {told.Text}".TrimEnd())];

    // A tap, and then each way to close it at once: the way on is gone once.
    [Theory]
    [InlineData(3, "1006 0"), InlineData(4, "1005 1,1009 0 adjust_adfifstar"), InlineData(0, "")]
    public void Few_stars_lead_to_the_makers_and_many_to_the_store(int stars, string told)
    {
        var went = 0;
        game.Wait(1).In(() => UICenterMasterManager.I.GetTargetRoot(UIWindowSite.Top).Add(new UICommentViceWindow2()).ShowWindow(new(() => went++, null, null)));
        game.Until("UICommentViceWindow2").Wait(1).Host.Told.Clear();
        game.Tap("m_CommentBtn");
        if (stars > 0) game.Tap($"m_SelectedBar/{stars}").Tap("m_CommentBtn").Tap("m_CommentBtn");
        Assert.Equal(told, string.Join(',', Told(1005, 1006, 1009)));
        Assert.Equal(stars > 0, game.In(static () => Store.Has("commented")));
        game.Tap("m_ConfirmBtn").Host.Tell(SystemDefine.CloseCommentVice, 0);
        game.In(static () => Stage.Now.Publish(new FocusChanged(true)));
        game.Wait(3);
        Assert.Equal((1, false, true), (went, game.Shown("UICommentViceWindow2"), game.In(static () => GameCenterController.I.CanPopWindow)));
    }

    [Fact]
    public void A_hint_gets_a_reason_and_the_player_thanks()
    {
        game.Open(WindowID_SeventhMode, new LevelContextData(1, 3, "03_baker", restart: false, nextBtnAction: null, modeType: 0)).Wait(5);
        game.Tap("ShowingItem_Decode").Wait(0.5).Tap("Tips/getBtn").Wait(1).Tap("feedBackBtn").Until("UITipsFeedBack2Window").Wait(1);
        game.Tap("m_SubmitBtn").Wait(0.5).Tap("m_Container/2").Tap("m_Container/6").Tap("m_SubmitBtn").UntilGone("UITipsFeedBack2Window").Until("UITooltipWindow");
        var reports = game.Host.Told.Where(static told => told.Key == SystemDefine.ZQ_COMMON_KEY).Select(static told => Encoding.UTF8.GetString(told.RawData!));
        Assert.Contains("feedback_06", Assert.Single(reports, static report => report.Contains("tip_feedback")));
    }

    [Fact]
    public void A_vote_tells_each_mode_in_its_order()
    {
        game.Open(WindowID_Pushmore).Wait(1).Host.Told.Clear();
        game.Tap("Container/decode").Tap("Container/findObj").Tap("Container/different").Tap("Container/different").Tap("submitButton").Until("UITooltipWindow");
        Assert.Equal(["1009 0 adjust_feeddiscovery", "1009 0 Adjust_PlayerPush_FindObj", "1009 0 adjust_feeddecode", "1009 0 Adjust_PlayerPush_Decode"], Told(1009));
    }

    [Theory]
    [InlineData("""{"zh":"https://a.example/zh","en":"https://a.example/en"}""", "zh-TW", "https://a.example/zh")]
    [InlineData("""{"zh":"https://a.example/zh","en":"https://a.example/en"}""", "ko-KR", "https://a.example/en")]
    [InlineData("""{"de":"https://a.example/de"}""", "ko-KR", null)]
    [InlineData("""{"en":"file:///etc/passwd"}""", "en-US", null)]
    public void A_survey_waits_for_the_second_day_and_opens_in_the_player_s_language(string pages, string language, string? page)
    {
        using var game = Play.Taught(new() { Platform = new NoPlatform { Locales = [language] } });
        void Announce()
        {
            game.Host.Tell(SystemDefine.GetOnlineParameter, 0, $$"""{"key":"Questionnaire_OnlinePara","context":{{System.Text.Json.JsonSerializer.Serialize($$"""{"id":"s1","showType":3,"switch_on":true,"url":{{pages}}}""")}}}""");
            game.Wait(1);
        }
        Announce();
        Assert.False(game.Shown("m_Questionnaire"));
        game.Skip(TimeSpan.FromHours(25));
        Announce();
        // Without a page to open nobody is invited.
        Assert.Equal(page is not null, game.Shown("m_Questionnaire"));
        if (page is null) return;
        game.Tap("m_Questionnaire").Wait(0.5);
        Assert.False(game.Shown("m_Questionnaire"));
        Assert.Equal([$"1035 0 {page}"], game.Host.Heard.Where(static line => line.StartsWith("1035")));
    }

    [Fact]
    public void The_game_s_own_survey_is_sent_when_all_is_answered_and_only_once()
    {
        game.Open(WindowID_QuestionnaireInland).Wait(1).Tap("attendBtn").Wait(0.5);
        void Choose(int option) => game.In(() => ((Toggle)game.Find($"option_{option}")!).PointerClick(null!));
        foreach (var option in (int[])[2, 1, 8, 12, 14, 19, 15]) Choose(option);
        Assert.EndsWith("(4/5)", game.Text("submitBtn/Text"));
        Choose(21);
        game.Tap("submitBtn").UntilGone("UIQuestoinnaireInlandWindow");
        Assert.Equal(["""1029 0 {"event":"Questionnaire","data":{"data":"[1,8,12,14,19,21]"}}"""], Told(1029).Where(static line => line.Contains("Questionnaire")));
    }
}
