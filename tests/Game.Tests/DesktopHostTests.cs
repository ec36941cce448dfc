using Peekarium.Desktop;

namespace Peekarium.Tests;

public sealed class DesktopHostTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    sealed class Listener(List<string> heard) : IMessageCallback
    {
        public void OnMessageReceived(Message message) => heard.Add($"{message.Key} {message.State} {message.Text}".TrimEnd());
    }

    /// <summary>One run of a game: what the host answered to it, once each and in order.</summary>
    List<string> Run(Action<Play> steps, string? answers = null)
    {
        using var game = new Play();
        List<string> heard = [];
        using (var host = new DesktopHost(folder, answers, game.Stage))
        {
            game.In(() =>
            {
                KelboAgent.Connect(host);
                var listener = new Listener(heard);
                foreach (var key in (int[])[1004, 1013, 1014, 1015, 1034, 1050, 1052, 1053, 1061, 5002]) MessageFlow.Register(key, listener);
            });
            steps(game);
        }
        game.Frames(10);
        return heard;
    }

    static void Post(Play game, params (int Key, string? Text)[] messages) => game.In(() =>
    {
        foreach (var (key, text) in messages) KelboAgent.SendMessage(key, 0, text);
    });

    [Fact]
    public void Every_question_is_answered_once_in_order_and_both_directions_are_logged()
    {
        Assert.Equal(["1034 1", "1050 0", "1013 0", "1061 0 1.0", "5002 1 desktop"], Run(game =>
        {
            Post(game, (1034, null), (1033, null), (1050, null));
            game.In(() => KelboAgent.ShowInterstitial("a"));
            Post(game, (1061, null), (5002, null));
            game.In(static () => KelboAgent.Host.TrackEvents("ad_show", "{}"));
        }));
        var log = File.ReadAllLines(Path.Combine(folder, "host", "protocol.log")).Select(static line => line[13..]).ToArray();
        Assert.Equal(["""game { "Key": 1034, "State": 0, "Type": 1, "RawData": null}""", """host { "Key": 1034, "State": 1, "Type": 3, "RawData": null}"""], log[..2]);
        Assert.Equal(12, log.Length);
        Assert.Contains("game ad_show {}", log);
        Assert.DoesNotContain(log, static line => line.Contains("\"desktop\""));
        Assert.Equal(["1050 0", "1050 1"], Run(static game =>
        {
            Post(game.Skip(TimeSpan.FromDays(6)), (1050, null));
            Post(game.Frames(2).Skip(TimeSpan.FromDays(1)), (1050, null));
        }));
    }

    [Fact]
    public void A_game_that_stays_open_gets_the_wheel_of_the_new_month()
    {
        using var game = new Play();
        using var host = new DesktopHost(folder, null, game.Stage);
        game.In(() => KelboAgent.Connect(host));
        int Asked() => File.ReadAllLines(Path.Combine(folder, "host", "protocol.log")).Count(static line => line.Contains("host") && line.Contains("TurnTable"));
        void Return() => game.In(static () => Stage.Now.Publish(new FocusChanged(true)));
        Return();
        Assert.Equal(0, Asked());
        game.Skip(TimeSpan.FromDays(31));
        Return();
        Return();
        Assert.True(SpinWait.SpinUntil(() => Asked() > 0, 5000));
        Assert.Equal(1, Asked());
    }

    // A disk that is full, and one that takes no log at all.
    [Theory]
    [InlineData("/dev/full"), InlineData(null)]
    public void No_log_keeps_an_answer_back(string? log)
    {
        if (log is not null && !File.Exists(log)) return;
        var file = Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "host")).FullName, "protocol.log");
        if (log is null) Directory.CreateDirectory(file);
        else File.CreateSymbolicLink(file, log);
        Assert.Equal(["1034 1", "1050 0"], Run(static game => Post(game, (1034, null), (1050, null))));
    }

    [Fact]
    public void What_lasts_is_restored_after_the_game_has_forgotten_it()
    {
        Assert.Equal(["1004 0 inapp_sale", "1004 0 inapp_find_1", "1004 0 vip", "1014 1 [{\"id\":\"43002\",\"num\":\"3\"},{\"id\":\"43001\",\"num\":\"3\"}]", "1014 -1", "1014 2"], Run(static game =>
        {
            foreach (var product in (string[])["{\"order_id\":\"inapp_sale\"}", "inapp_find_1", "vip"])
            {
                Post(game, (1004, product));
                game.Frames(2).Tap("HostDialog/Container/confirm");
            }
            Post(game, (1004, "noads"));
            game.Frames(2).Press(Key.Back);
            Post(game, (1014, "PEEK"), (1014, "PEEK"), (1014, "BOO"));
        }));
        Assert.Equal(["1004 0 noads", "1004 0 vip"], Run(static game => Post(game, (1100, null))));
    }

    [Fact]
    public void A_week_card_is_known_until_its_last_day_is_over()
    {
        Assert.Equal(["1052 1", "1004 0 inapp_weekly_1", "1052 0", "1053 0", "1052 1"], Run(static game =>
        {
            Post(game, (1052, null), (1004, "inapp_weekly_1"));
            game.Frames(2).Tap("HostDialog/Container/confirm").Skip(TimeSpan.FromDays(6));
            Post(game, (1052, null), (1100, null));
            game.Frames(2).Press(Key.Back).Skip(TimeSpan.FromDays(1));
            Post(game, (1052, null), (1100, null));
        }));
    }

    [Fact]
    public void A_video_pays_when_it_is_seen_to_its_end()
    {
        Assert.Equal(["1015 0 {\"VideoName\":1}", "1015 1 {\"VideoName\":2}"], Run(static game =>
        {
            Ask(game, 1);
            game.Frames(2).Tap("VideoPage/close");
            Ask(game, 2);
            Assert.False(game.In(KelboAgent.HasIncentiveVideo));
            game.Wait(8);
            Assert.True(game.In(KelboAgent.HasIncentiveVideo));
        }));

        static void Ask(Play game, int video) => game.In(() => KelboAgent.CallNative(SystemDefine.IncentiveVideo, new StringNativeData($"{{\"VideoName\":{video}}}")));
    }

    [Fact]
    public void A_file_changes_the_answers_that_it_names()
    {
        var file = Path.Combine(folder, "answers.json");
        File.WriteAllText(file, """{ "answers": { "1034": null, "1061": { "text": "7" } } }""");
        Assert.Equal(["1061 0 7"], Run(static game => Post(game, (1034, null), (1061, null)), file));
        File.WriteAllText(file, "{ oops");
        Assert.Equal(["1034 1"], Run(static game => Post(game, (1034, null)), file));
    }
}
