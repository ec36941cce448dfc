using SkiaSharp;

namespace Peekarium.Tests;

/// <summary>The endless mode: a strip of stickers against the clock.</summary>
public sealed class EndlessTests
{
    static Play Started(int seed = 1, Vector2? window = null)
    {
        var game = Play.Taught(new StageSetup { Seed = seed, Window = window });
        game.In(static () => SystemDefine.WriteTutorial(TutorialFlag.Endless));
        return game.Open(WindowID_FifthMode).Until("StartTips").UntilGone("StartTips");
    }

    static IEnumerable<SpawnItem> Items(Play game) => game.Stage.Root.All<SpawnItem>(inactive: false).Where(static item => item.IsValid);

    /// <summary>The kinds that the cards below the strip ask for.</summary>
    static int[] Wanted(Play game) => game.In(() =>
    {
        string[] asked = [.. game.Stage.Root.All<TaskCard>(inactive: false).Where(static card => card.Parent!.Name == "itemShowing").Select(static card => card.All<Label>(false).First().Text)];
        return Enumerable.Range(1, 60).Where(tag => ConfigurationManager.I.GetSpriteName(tag) is { Length: > 0 } name && asked.Any(text => text.StartsWith(name, StringComparison.Ordinal))).ToArray();
    });

    static void TapOne(Play game, Func<SpawnItem, bool> which)
    {
        var item = Items(game).First(which);
        while (game.Middle(item).X is var x && (x < 20 || x > game.Stage.Screen.X - 20))
        {
            var right = x > 20;
            game.Drag(right ? 900 : 200, 1000, right ? 300 : 800, 1000, 0.2, 0.2);
        }
        game.Wait(0.1).Tap(item);
    }

    static Play FindNext(Play game)
    {
        var wanted = Wanted(game);
        TapOne(game, item => item.spawnItemConfig!.tag.Intersect(wanted).Any());
        return game.Wait(0.4);
    }

    [Theory, InlineData(1080, 1920), InlineData(1366, 768)]
    public void Three_stages_are_played_and_the_clock_ends_the_run(int width, int height)
    {
        using var game = Started(window: new(width, height));
        for (var stage = 1; stage <= 3; stage++)
        {
            Assert.Equal($"{stage}", game.Text("processLevel/Text"));
            while (!game.Shown("UIFifthLevelIntervalWindow"))
            {
                if (game.Shown("StartTips")) game.UntilGone("StartTips");
                FindNext(game).Wait(0.4);
            }
            game.Wait(0.8).Tap("continueBtn").Until("StartTips").UntilGone("StartTips");
        }
        game.Until("UIFifthGameOverWindow", 130).Wait(1);
        var score = int.Parse(game.Text("currentScoreText"));
        Assert.True(score >= 4 * 100 + 6 * 120 + 6 * 140 - 16, $"{score} points");
        Assert.Equal(score, game.In(() => PVPDataHelper.GetChallengeScore(week: false)));

        // Another minute for a video; then the run ends for good.
        game.Tap("adBtn").UntilGone("UIFifthGameOverWindow").Wait(2);
        Assert.StartsWith("0:5", game.Text("information/time"));
        game.Until("UIFifthGameOverWindow", 70).Wait(1).Tap("returnBtn").Until("UIMenuWindow");
        Assert.False(game.Shown("UIFifthModeWindow"));
    }

    [Fact]
    public void A_wrong_tap_costs_ten_seconds_and_can_end_the_run()
    {
        using var game = Started();
        game.Wait(111);
        var wanted = Wanted(game);
        TapOne(game, item => !item.spawnItemConfig!.tag.Intersect(wanted).Any());
        var timers = game.In(PropsHelper.GetProp_Timer);
        game.Tap("timerTool").Until("UIFifthGameOverWindow", 2);
        Assert.Equal(timers, game.In(PropsHelper.GetProp_Timer));
    }

    [Theory, InlineData(1400, 24), InlineData(1100, 40), InlineData(2000, 200)]
    public void Stickers_fill_the_strip_and_never_touch(int height, int kinds)
    {
        SpawnItemInfo[] items = [.. Enumerable.Range(0, 116).Select(i => new SpawnItemInfo($"{i}", [], false, new($"{i}", (SKImage)null!, SKRectI.Create(90 + i * 37 % 140, 100 + i * 53 % 130))))];
        var strip = RectangleArrangeNew.Arrange(new(height), new(4320, height), items, kinds, 25, 10, ["70", "3"], 100, 30);
        SKRect[] rooms = [.. strip.Select(static item => item.rotation
            ? SKRect.Create(item.position.X, item.position.Y, item.sprite.Size.Y, item.sprite.Size.X)
            : SKRect.Create(item.position.X, item.position.Y, item.sprite.Size.X, item.sprite.Size.Y))];
        Assert.All(rooms, room => Assert.True(room is { Left: >= 10, Top: >= 10, Right: <= 4310 } && room.Bottom <= height - 10, $"{room}"));
        for (var i = 0; i < rooms.Length; i++)
            for (var j = 0; j < i; j++) Assert.False(rooms[i].IntersectsWith(rooms[j]), $"{rooms[i]} {rooms[j]}");
        Assert.True(rooms.Sum(static room => room.Width * room.Height) > 0.45 * 4320 * height);
        Assert.Equal(("70", "3"), (strip[25].sprite.Name, strip[50].sprite.Name));
    }

    [Fact]
    public void A_thing_without_a_picture_is_left_out_and_without_any_the_mode_does_not_open()
    {
        using var game = Play.Taught();
        game.In(static () => SystemDefine.WriteTutorial(TutorialFlag.Endless));
        var rows = game.In(() => ConfigurationManager.I.spawnItemCfg_infinite);
        rows.Insert(0, new("unknown", 1, [1]));
        game.Open(WindowID_FifthMode).Until("StartTips");
        Assert.DoesNotContain(Items(game), static item => item.spawnItemConfig!.itemname == "unknown");

        game.In(static () => GameCenterController.I.ReturnToMenuWindow());
        rows.RemoveRange(1, rows.Count - 1);
        game.Open(WindowID_FifthMode).Until("UITooltipWindow");
        Assert.True(game.Shown("UIMenuWindow") && !game.Shown("UIFifthModeWindow"));
    }

    [Fact]
    public void A_new_player_is_taught_and_then_the_clock_runs()
    {
        using var game = Play.Taught();
        game.Open(WindowID_FifthMode).Until("leftDialogImg").Wait(1.2).Tap(500, 1000)
            .Until("rightDialogImg").Wait(1.2).Tap(500, 1000).Until("topDialogImg").Wait(1.2).Tap(500, 1000);
        foreach (var name in (string[])["yumao", "ya"])
        {
            game.Until("GlassToolShowingItem").Wait(1);
            Assert.Equal("2:00", game.Text("information/time"));
            var marked = (SpawnItem)((BaseGameWindow)game.Get("UIFifthModeWindow")).targetGlassItem!;
            Assert.Equal(name, marked.spawnItemConfig!.itemname);
            // The strip runs on to the next one: what is tapped there meanwhile costs nothing.
            game.Tap(marked).Frames(2).Tap(Items(game).First(item => game.Middle(item).X > 500));
        }
        game.UntilGone("StartTips").Wait(2);
        Assert.NotEqual("2:00", game.Text("information/time"));
    }

    [Theory, InlineData("leftDialogImg"), InlineData("UILoadWindow")]
    public void A_time_out_ends_the_lesson_and_the_clock_runs_when_it_is_lifted(string moment)
    {
        using var game = Play.Taught();
        game.Open(WindowID_FifthMode).Until(moment).Wait(0.5).Host.Tell(SystemDefine.GetRemainGameTime, 31);
        game.Until("UITimeoutWindow").Wait(130);
        Assert.Equal("2:00", game.Text("information/time"));
        game.In(static () => UICenterMasterManager.I.CloseWindow(WindowID_Timeout));
        game.Wait(3);
        Assert.NotEqual("2:00", game.Text("information/time"));
    }
}
