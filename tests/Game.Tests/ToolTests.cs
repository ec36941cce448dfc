using System.Text;

namespace Peekarium.Tests;

/// <summary>The earlier editors, the overlay and the samples.</summary>
public sealed class ToolTests
{
    readonly MemoryFiles files = new();

    Play Open(string tool, string level = "57") => Play.Tool(tool, level, new StageSetup { Files = files });

    string Output(string name) => Encoding.UTF8.GetString(files.Read($"Output/{name}.json")!);

    static OutputEditor Editor(Play game) => (OutputEditor)game.In(static () => ClipEditor.I!);

    [Theory]
    [InlineData("page-editor", "\"mainName\":\"main-1\",\"mainWidth\":1440.0,")]
    [InlineData("room-editor", "\"roomid\":1,\"isLargeRoom\":false,\"mainName\":\"main-1\",\"mainWidth\":1440.0,\"mainHeight\":2520.0,\"enable\":true,\"piovt_x\":0.5,")]
    [InlineData("first-editor", "\"mainName\":\"main-1\",\"bgColor\":\"#FFFFFF\",\"layerWidth\":2048.0,\"layerHeight\":3072.0,\"useBoundary\":true,")]
    public void An_earlier_editor_saves_and_reads_its_file_after_a_question(string tool, string begins)
    {
        using var game = Open(tool);
        var editor = Editor(game);
        EditClip Apple() => game.In(() => editor.EditClips.Single(static clip => clip.Name == "apple"));
        game.Tap("save file");
        Assert.Contains(begins, Output("t-57"));
        Assert.DoesNotContain("objName", Output("t-57"));

        var (place, first) = (game.In(() => Apple().info.dx), Output("t-57"));
        game.In(() => Apple().info.dx += 50);
        game.Tap("取消").Tap("save file").Tap("取消");
        Assert.Equal(first, Output("t-57"));

        game.Tap("readInput").Press(Key.SelectAll).Stage.Pointers.Type("t-57");
        game.Press(Key.Enter).Tap("read file").Tap("确定").Wait(2.5);
        Assert.Equal(place, game.In(() => Apple().info.dx), 0.01f);
        Assert.NotNull(Apple().Sprite);
        game.Tap("save file").Tap("确定");
        Assert.Equal(first, Output("t-57"));

        files.Write("Output/t-57.json", "{\"mainWidth\":"u8.ToArray());
        game.Tap("取消").Tap("read file").Tap("确定").Wait(2.5);
        Assert.Equal("配置信息为空", editor.Tootip);
        Assert.NotNull(Apple());
    }

    [Fact]
    public void Rooms_step_forward_one_at_a_time()
    {
        using var game = Open("room-editor", "06");
        var editor = (CenterManager_Trigger1)Editor(game);
        game.Tap("save");
        Assert.Matches("\"mainHeight\":[0-9.]+,\"piovt_x\"", Output("t-06"));
        int[] Entered() => game.In(() => editor.Children.OfType<LevelPageController>().Where(static room => room.BlocksHits).Select(static room => room.RoomID).ToArray());
        var ids = game.In(() => editor.Children.OfType<LevelPageController>().Select(static room => room.RoomID).ToArray());
        game.In(() => editor.ChangeRoomID(ids[^1]));
        Assert.Equal([ids[^1]], Entered());
        game.In(() => editor.ChangeRoomID(99));
        Assert.Equal([ids[^1]], Entered());
        game.In(() => editor.SetRoomPage(99));
        Assert.Empty(Entered());
    }

    [Fact]
    public void The_overlay_counts_frames_and_keeps_the_log()
    {
        using var game = new Play();
        var overlay = game.In(() => game.Stage.Spawn(new PerformanceSystem()));
        game.Wait(1.2).Tap("FPS:60");
        game.In(() => game.Stage.Log(LogKind.Error, "wrong", "here"));
        game.In(() => game.Stage.Log(LogKind.Warning, "careful"));
        Assert.Equal(Gui.Wrong, overlay.FpsColor);
        game.Frames(1).Tap("Warning [1]").Frames(1);
        Assert.False(game.Shown("[Warning] [10:00:01] careful"));
        game.Tap("[Error] [10:00:01] wrong").Frames(1);
        Assert.True(game.Shown("wrong\n\nhere"));
        foreach (var tab in (string[])["Memory", "System", "Screen", "Quality", "Environment", "Console"]) game.Tap(tab).Frames(1);
        game.Tap("Clear");
        Assert.Equal((Gui.Ink, 0), (overlay.FpsColor, overlay.Lines.Count));

        var silent = game.In(() => game.Stage.Spawn(new PerformanceSystem(allowDebugging: false)));
        game.In(() => game.Stage.Log(LogKind.Error, "unheard"));
        Assert.Empty(silent.Lines);
        game.In(overlay.Destroy);
    }

    [Fact]
    public void Tiles_are_swapped_until_the_picture_is_whole()
    {
        using var game = Play.Tool("tiles");
        var said = new List<string>();
        game.Stage.Logged += (_, text, _) => said.Add(text);
        var tiles = game.In(() => game.Stage.Root.All<ImageCreater>(inactive: false).Single());
        for (var i = 0; i < 9; i++)
        {
            var (cell, piece) = game.In(() => (tiles.Cells.Single(cell => cell.Name == $"{i}"), tiles.All<DragOnPic>(inactive: false).Single(piece => piece.Name == $"{i}")));
            if (piece.Parent == cell) continue;
            Assert.DoesNotContain("Win!!!", said);
            var (from, to) = (game.Middle(piece), game.Middle(cell));
            game.Drag(from.X, from.Y, 540, 60);
            Assert.Equal(from, game.Middle(piece));
            game.Drag(from.X, from.Y, to.X, to.Y);
        }
        Assert.Contains("Win!!!", said);
    }

    [Fact]
    public void A_token_is_kept_only_where_a_developer_has_set_one()
    {
        using var game = new Play();
        game.In(() => Test_Account.Keep(null));
        Assert.False(game.In(() => PlayerPrefsUtils.HasKey("x_token")));
        game.In(() => Test_Account.Keep("a.b.c"));
        game.In(() => Test_Account.Keep("other"));
        Assert.Equal("a.b.c", game.In(() => PlayerPrefsUtils.GetString("x_token")));
    }
}
