/*
 * Tests the cards that advertise other games, from the rules that choose a list to the card among
 * the levels. AdsJson picks the address of a list by conditions on the player, BlockAds reads the
 * list and deals its cards by weight, and BlockAdManager and NativeAd show them and report what
 * happens. The small tests call these types directly, while Visit runs a whole game against a
 * CloudService with pages in memory. Other cards come straight from the host by message.
 */
using System.Text;
using SkiaSharp;

namespace Peekarium.Tests;

/// <summary>Cards for other games.</summary>
public sealed class CardTests
{
    const string Group = "http://cloud/adgroups/one.json";

    /// <summary>
    /// Gives the rules a fixed player: version 1.10, region DE, 3 days and no test. The conditions
    /// below are judged against these values.
    /// </summary>
    static AdsJson Rules(Play game, string text) => game.In(() => new AdsJson(text,
        new() { ["version"] = "1.10", ["region"] = "DE", ["days"] = 3, ["isTest"] = false }, new Configures("1.10")));

    /// <summary>
    /// Null when the rules name no list at all.
    /// </summary>
    static string? Chosen(Play game, string text) => Rules(game, text).Parameters.TryGetValue(AdsJson.AdsType.ListBlock, out var found) ? found.Url : null;

    /// <summary>
    /// Handing in the same files again gives a game that remembers what earlier ones saved; without
    /// them it starts empty.
    /// </summary>
    static Play Connected(IFiles? files = null)
    {
        var game = new Play(new() { Files = files ?? new MemoryFiles() });
        game.In(() => KelboAgent.Connect(game.Host));
        return game;
    }

    /// <summary>
    /// Several operators in one condition must all hold, and $between includes its lower bound, 3.
    /// Text compares by character, so "1.10" is below "1.9". A variable that is unknown makes its
    /// condition false, which $not turns to true. An empty condition holds, so its $not does not.
    /// </summary>
    [Theory]
    [InlineData("""{ "days": 3, "region": "DE" }""", true)]
    [InlineData("""{ "days": 3, "region": "FR" }""", false)]
    [InlineData("""{ "days": { "$between": [3, 7], "$notIn": [4] } }""", true)]
    [InlineData("""{ "days": { "$gt": 3 } }""", false)]
    [InlineData("""{ "days": { "$gte": 3, "$lt": 4, "$in": ["3", 3] } }""", true)]
    [InlineData("""{ "days": { "$ne": "3" } }""", false)]                       // a text is no other number
    [InlineData("""{ "version": { "$gte": "1.9" } }""", false)]                 // texts go by their signs
    [InlineData("""{ "$not": { "days": { "$gt": 10 } } }""", true)]
    [InlineData("""{ "$not": { "nobody": 1 } }""", true)]
    [InlineData("""{ "days": { "$not": {} } }""", false)]
    [InlineData("""{ "days": { "region": "DE" } }""", false)]
    [InlineData("""{ "region": { "$between": [1, 2] } }""", false)]
    [InlineData("""{ "isTest": false, "$and": { "days": { "$and": { "$eq": 3 } } } }""", true)]
    [InlineData("""{ "days": null }""", false)]
    [InlineData("{}", true)]                                                    // no condition at all
    public void A_condition_chooses(string condition, bool holds)
    {
        using var game = Connected();
        Assert.Equal(holds ? "chosen" : "usual", Chosen(game, $$"""
            { "variables": {}, "filters": { "it": {{condition}} }, "parameters": { "ad_list_block_url": { "defaultValue": "usual", "conditionalValues": [{ "filters": ["it"], "value": "chosen" }] } } }
            """));
    }

    [Fact]
    public void A_variant_stays_with_the_player()
    {
        var files = new MemoryFiles();
        // The argument is the number of days that filter "a" wants, while the player stays at 3:
        // "9" misses and "3" fits. Filter "b" fits in both cases, and "a" is asked first.
        string Try(string days)
        {
            using var game = Connected(files);
            return Chosen(game, $$"""
                { "filters": { "a": { "days": {{days}} }, "b": { "isTest": false } }, "parameters": { "ad_list_block_url": { "defaultValue": "usual", "conditionalValues": [
                  { "filters": ["a"], "value": "A", "abtest": true, "exp": "e", "variant": "a" }, { "filters": ["b"], "value": "B", "abtest": true, "exp": "e", "variant": "b" } ] } } }
                """)!;
        }

        Assert.Equal("B", Try("9"));
        // "a" would fit now, but the player has been given variant b of this experiment and keeps
        // it.
        Assert.Equal("B", Try("3"));
        // Without the saved choice the rules decide afresh and give A, which then stays even when
        // its filter no longer fits.
        files.Delete("files/NativeAd/Configures");
        Assert.Equal("A", Try("3"));
        Assert.Equal("A", Try("9"));
    }

    /// <summary>
    /// The French text has a picture but no caption, for the test of languages. `more` is put in as
    /// it is and has to begin with a comma.
    /// </summary>
    static string Card(string id, int weight, string more = "") =>
        $$"""{ "pkg": "org.{{id}}", "ad_id": "{{id}}", "weight": {{weight}}, "locales": { "fr": { "url": "http://cloud/fr.png" }, "en": { "url": "http://cloud/{{id}}.png", "caption": "{{id}}" } }{{more}} }""";

    [Fact]
    public void Cards_take_turns_by_weight()
    {
        using var game = Connected();
        // The list holds two broken entries, one with nothing but a package and one that is a
        // number; they are left out and the rest is kept.
        var ads = game.In(() => new BlockAds($$"""{ "offset": 0, "interval": 9, "interval2": 4, "configs": [{{Card("one", 1)}}, {{Card("five", 5)}}, { "pkg": "x" }, 7, {{Card("three", 3)}}] }"""));
        // An offset of 0 is raised to 1, and the place after 10 is 14, further by the 4 of
        // interval2.
        Assert.Equal((1, 14), (ads.Offset, game.In(() => ads.NextIndex(10))));
        // Cards come from the heaviest to the lightest and then start over.
        Assert.Equal(["five", "three", "one", "five"], Enumerable.Range(0, 4).Select(_ => ads.Next()!.AdId));
        var card = ads.Next()!;
        // A language without its own entry falls back to English. French has an entry, so its
        // missing caption stays empty and is not borrowed.
        Assert.Equal(("three", "three", ""), (card.In("en", "GB").Caption, card.In("de", "DE").Caption, card.In("fr", "CA").Caption));
        Assert.Null(game.In(() => new BlockAds("{}")).Next());
    }

    [Fact]
    public void Cards_stand_among_the_levels()
    {
        var files = new MemoryFiles();
        var web = new CloudService(static () => default) { Disk = files };
        web.Pages["apps/game/ads.json"] = Encoding.UTF8.GetBytes($$"""{ "parameters": { "ad_list_block_url": { "defaultValue": "{{Group}}", "conditionalValues": [] } } }""");
        web.Pages["adgroups/one.json"] = Encoding.UTF8.GetBytes($$"""{ "offset": 2, "configs": [{{Card("page", 2, ", \"link\": \"https://page\"")}}, {{Card("file", 1, ", \"link\": \"file:///etc\"")}}] }""");
        using var drawing = SKSurface.Create(new SKImageInfo(40, 30));
        web.Pages["page.png"] = drawing.Snapshot().Encode(SKEncodedImageFormat.Png, 90).ToArray();
        web.Pages["file.png"] = web.Pages["page.png"][..60];   // a download that broke off

        Visit(web, files, game =>
        {
            var told = new List<string>();
            game.In(() => NativeAd.I.SetEventTracker((key, data) => told.Add($"{key} {data["ad_id"]}")));
            // With an offset of 2 the first card takes the third place.
            Assert.Equal(3, ((ADItem)game.Get("FindHideADItem")).id);
            // The place changes its card between taps, so four taps reach both.
            for (var i = 0; i < 4; i++) game.Tap("FindHideADItem").Wait(0.5);
            Assert.Equal(["ad_click file", "ad_click page"], told.Distinct().Order());
            // What leads to a file of this machine isn't opened.
            Assert.All(game.Host.Heard.Where(static heard => heard.StartsWith("1035")), static heard => Assert.Equal("1035 0 https://page", heard));
            Assert.Contains("1035 0 https://page", game.Host.Heard);
        });

        // Both cards and all turns share one download of the finished picture.
        Assert.Single(web.Asked, "GET page.png");
        web.Asked.Clear();
        // The second visit has the same files. It asks for the rules again and for the picture
        // that broke off, but the whole picture and the list come from what was saved.
        Visit(web, files, static game =>
        {
            game.Host.Heard.Clear();
            game.In(static () =>
            {
                var card = BlockAdManager.I.Ads!.Next()!;
                // The same card is shown twice in area 3 and once in area 4, and the repeat must
                // not be reported.
                foreach (var area in (int[])[3, 3, 4])
                {
                    NativeAd.I.SetGlobalVariable("area_id", area);
                    NativeAd.I.TrackBlockAdShowEvents(card);
                }
                BlockAdManager.I.ChangeAdShow(false);
                Assert.Empty(BlockAdManager.I.Among(9));
            });
            // Once in each area; numbers stay numbers.
            Assert.Equal(["ad_show {\"area_id\":3,", "ad_show {\"area_id\":4,"], game.Host.Heard.Select(static heard => heard[..21]));
        });
        Assert.Equal(["GET apps/game/ads.json", "GET file.png"], web.Asked.Distinct().Order());
    }

    /// <summary>
    /// The escape is half of a surrogate pair, which cannot be turned into text. In a member that
    /// is read it spoils the list and no card appears; in an unread one it does no harm. Either way
    /// the game has to run on.
    /// </summary>
    [Theory]
    [InlineData("ad_id", false)]
    [InlineData("note", true)]   // nobody reads it
    public void Half_a_letter_makes_a_broken_list_and_no_error(string member, bool shown)
    {
        var web = new CloudService(static () => default);
        web.Pages["apps/game/ads.json"] = Encoding.UTF8.GetBytes($$"""{ "parameters": { "ad_list_block_url": { "defaultValue": "{{Group}}", "conditionalValues": [] } } }""");
        web.Pages["adgroups/one.json"] = Encoding.UTF8.GetBytes($$"""{ "offset": 2, "configs": [{ "{{member}}": "\ud83d", "pkg": "org.one", "weight": 1, "locales": { "en": { "url": "http://cloud/one.png" } } }] }""");
        Visit(web, new MemoryFiles(), game => Assert.Equal(shown, game.Shown("FindHideADItem")));
    }

    [Fact]
    public void A_card_of_the_host_fetches_its_picture_when_its_page_opens()
    {
        var web = new CloudService(static () => default);
        using var game = Play.Taught(new() { Web = web });
        // The card is created inactive, as on a page that is not open. Setting its address must
        // not cause a request until it becomes active.
        var card = game.In(static () => Stage.Now.Spawn(new ADItem("card") { Active = false }));
        game.In(() => card.SetInfo(2, "page", "http://cloud/page.png"));
        Assert.DoesNotContain("GET page.png", game.Wait(1).In(() => web.Asked));
        game.In(() => card.Active = true);
        Assert.Contains("GET page.png", game.Wait(1).In(() => web.Asked));
    }

    [Fact]
    public void The_host_puts_cards_among_the_levels_and_below_them()
    {
        using var game = Play.Taught();
        game.Until("DecodeItem_1").Wait(2).In(static () => UIMenuWindow.I!.GotoTargetPanel(MenuPanel.Different, true, false));
        game.Wait(1);
        // The places are taken before a card arrives, as the measure for what moves.
        var (second, third) = (game.Middle(game.Get("DifferentItem_2")), game.Middle(game.Get("DifferentItem_3")));
        int Cards() => game.In(() => game.Stage.Root.All<ADItem>(inactive: false).Count());

        foreach (var tag in (string[])["different_free", "different_ad"])
            game.Host.Tell(SystemDefine.ADListCode, 0, $$"""{"tag":"{{tag}}","adList":[{"position":2,"name":"a"}]}""");
        // The card at position 2 pushes the second level to where the third stood. The other tag
        // puts its card below the levels, so two cards are shown and nothing else moves.
        game.Wait(0.2);
        Assert.Equal((third, 2), (game.Middle(game.Get("DifferentItem_2")), Cards()));

        // One card can only be taken back from among the levels.
        foreach (var tag in (string[])["different_free", "different_ad"]) game.Host.Tell(SystemDefine.RefreshADCode, 2, $$"""{"tag":"{{tag}}"}""");
        game.Wait(0.2);
        Assert.Equal((second, 1), (game.Middle(game.Get("DifferentItem_2")), Cards()));
    }

    /// <summary>
    /// Plays a visit by someone who has finished the lessons and opens the Different panel, then
    /// hands the game to `look`. Each call is a new game, and passing the same files makes it a
    /// return.
    /// </summary>
    static void Visit(CloudService web, IFiles files, Action<Play> look)
    {
        using var game = new Play(new() { Web = web, Files = files });
        game.In(static () =>
        {
            // Lessons, today's check-in and the address of the ads are set before Start, so that
            // the starting game already finds them and no lesson covers the menu.
            foreach (var tutorial in (ReadOnlySpan<int>)[Lesson.Menu, Lesson.FirstRiddleWhole, Lesson.SecondRiddle]) SystemDefine.WriteTutorial(tutorial);
            CheckInUtils.SaveCurrentDay();
            Deployment.Set("AdsUrl", "http://cloud");
            Deployment.Set("AdsAppId", "game");
        });
        game.Start().Wait(2);
        game.In(static () =>
        {
            // The panel is unlocked before going there, and the two seconds after it leave time
            // for the list and pictures to arrive.
            ConfigurationManager.I.props.unlockDifferent = true;
            UIMenuWindow.I!.GotoTargetPanel(MenuPanel.Different, true, false);
        });
        game.Wait(2);
        look(game);
    }
}
