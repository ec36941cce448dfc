/*
 * Drives the widgets of a Stage through simulated pointers, keys and frames, on a platform object
 * that the tests can read and set. Each test enters the stage, spawns its nodes, feeds input
 * through Stroke or stage.Pointers and lets Frames pass time in steps of 1/60 second before it
 * checks positions or callbacks. Whatever the stage logs is collected, and Dispose fails the test
 * if there was anything.
 */
namespace Peekarium.Engine.Tests;

public sealed class WidgetTests : IDisposable
{
    readonly NoPlatform platform = new();
    readonly Stage stage;
    readonly List<string> errors = [];

    public WidgetTests()
    {
        stage = new(new StageSetup { Platform = platform });
        stage.Logged += (kind, text, _) => errors.Add($"{kind}: {text}");
    }

    public void Dispose() => Assert.Empty(errors);

    void Frames(int count)
    {
        for (var i = 0; i < count; i++) stage.Frame(1 / 60f);
    }

    /// <summary>
    /// Presses at the node's position, moves by each offset in turn and lets go, with a frame after
    /// each event so that the stage sees them one by one. Without moves it is a plain click. The
    /// start is read once, so the pointer doesn't follow a node that moves along.
    /// </summary>
    void Stroke(Node on, params ReadOnlySpan<Vector2> moves)
    {
        var at = on.ScreenPosition;
        stage.Pointers.Down(at);
        Frames(1);
        foreach (var move in moves)
        {
            stage.Pointers.Move(at += move);
            Frames(1);
        }
        stage.Pointers.Up(at);
        Frames(1);
    }

    // A view 400 high onto a list 1000 high that begins at its top.
    ScrollView List(out Node content)
    {
        // Anchor and pivot both sit at the top, so content.Y is 0 at the start of the list and
        // 1000 - 400 = 600 at its end.
        content = new Node("Content") { Size = new(300, 1000), Anchor = new(0.5f, 1), Pivot = new(0.5f, 1) };
        return stage.Spawn(new ScrollView("view") { Size = new(300, 400), Content = content });
    }

    [Fact]
    public void What_lies_beside_the_screen_is_out_of_reach_and_nothing_is_dragged_there()
    {
        using var _ = stage.Enter();
        var clicks = 0;
        var beside = stage.Spawn(new Button("beside") { Size = new(100), X = 700, Clicked = () => clicks++ });
        Stroke(beside);
        Assert.Equal(0, clicks);
        stage.Pointers.Down(new(1000, 900));
        // The position is held within the screen: 1300 becomes 1080 and -50 becomes 0.
        stage.Pointers.Move(new(1300, -50));
        Frames(1);
        Assert.Equal(new Vector2(1080, 0), stage.Pointers.Position);
    }

    [Fact]
    public void A_button_can_be_clicked_at_its_very_edge()
    {
        using var _ = stage.Enter();
        var clicks = 0;
        var button = stage.Spawn(new Button("button") { Size = new(100), Clicked = () => clicks++ });
        // A button 100 wide reaches 50 to each side, so 49 is just inside.
        var edge = button.ScreenPosition + new Vector2(49, 0);
        stage.Pointers.Down(edge);
        Frames(10);
        stage.Pointers.Up(edge);
        Frames(1);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_list_flies_on_comes_to_rest_and_returns_from_beyond_its_ends()
    {
        using var _ = stage.Enter();
        var view = List(out var content);
        Stroke(view, new(0, 40), new(0, 40), new(0, 40));
        // Three moves of 40 make 120; what is above that is the first frame of flight after
        // letting go.
        Assert.InRange(content.Y, 120, 140);
        Frames(20);
        Assert.InRange(content.Y, 200, 590);
        // From at least 200, a drag of 950 would lead past 1000. The list stays below that because
        // a pull beyond its end at 600 counts only in part.
        Stroke(view, new(0, 900), new(0, 50));
        Assert.InRange(content.Y, 610, 1000);
        Frames(60);
        Assert.Equal((600, 0, 0), (MathF.Round(content.Y, 1), view.Normalized.Y, view.Velocity.Y));
        // Normalized.Y runs from 1 at the top to 0 at the end, so 0.5 stands for 300 of 600.
        view.Normalized = new(0, 0.5f);
        Frames(60);
        Assert.Equal(300, content.Y, 0.1f);
    }

    [Fact]
    public void A_list_never_fights_a_tween_and_tells_each_move()
    {
        using var _ = stage.Enter();
        var view = List(out var content);
        Frames(1);
        var told = 0;
        view.Scrolled = _ => told++;
        // The tween lasts 30 frames, so after 15 it stands at -100, outside the list's range, and
        // the view must not pull it back yet. Each of those frames is told once. When the tween is
        // over, the list returns to 0.
        content.MoveYTo(-200, 0.5f).Ease(Ease.Linear);
        Frames(15);
        Assert.Equal(-100, content.Y, 0.1f);
        Assert.Equal(15, told);
        Frames(90);
        Assert.Equal(0, content.Y, 0.1f);
    }

    [Fact]
    public void A_list_that_is_off_leaves_the_drag_to_the_one_around_it()
    {
        using var _ = stage.Enter();
        var outer = List(out var content);
        var page = new Node("page") { Size = new(300, 900) };
        // The inner list covers the place where the stroke begins, but being off it lets the drag
        // of 20 + 50 through to the outer one.
        content.Add(new ScrollView("inner") { Size = new(300, 1000), Enabled = false, Content = page });
        Stroke(outer, new(0, 20), new(0, 50));
        Assert.InRange(content.Y, 70, 90);
        Assert.Equal(0, page.Y);
    }

    [Fact]
    public void The_wheel_scrolls_up_to_the_end_and_no_further()
    {
        using var _ = stage.Enter();
        var view = List(out var content);
        for (var i = 0; i < 9; i++) stage.Pointers.Wheel(view.ScreenPosition, new(0, -1));
        Frames(90);
        Assert.Equal(600, content.Y, 0.1f);
    }

    /// <summary>
    /// The first case, traced: the shown children are 30 wide with a gap of 10, 70 in all, so the
    /// row begins at (200 - 70) / 2 = 65 and the next child at 65 + 30 + 10 = 105. Their heights of
    /// 20 and 40 are centred at 40 and 30. With Fits the row shrinks to its 70, and the first child
    /// stands at 0.
    /// </summary>
    public static TheoryData<Layout, string> Layouts => new()
    {
        // Where the children's left and upper edges stand in a room of 200 x 100; the second is hidden.
        { new Row("") { Spacing = 10 }, "65,40 105,30" },
        { new Row("") { Spacing = 10, Align = Align.Left, VerticalAlign = VerticalAlign.Top, Padding = new(5, 0, 7, 0) }, "5,7 45,7" },
        { new Row("") { Spacing = 10, Fits = true }, "0,40 40,30" },
        { new Column("") { Spacing = 10, VerticalAlign = VerticalAlign.Bottom }, "85,30 85,60" },
        { new Grid("") { Cell = new(80, 30), Spacing = 10 }, "15,35 105,35" },
        { new Grid("") { Cell = new(80, 30), Spacing = 10, RowSpacing = 0, Columns = 1, Fits = true }, "0,0 0,30" },
    };

    [Theory, MemberData(nameof(Layouts))]
    public void Layouts_place_what_is_shown(Layout layout, string places)
    {
        using var _ = stage.Enter();
        layout.Size = new(200, 100);
        // Anchors and pivots differ on purpose: the layout has to place edges, whatever the
        // children bring along.
        layout.Add(new Node("a") { Size = new(30, 20), Anchor = new(0, 1) });
        layout.Add(new Node("b") { Size = new(30, 20), Active = false });
        layout.Add(new Node("c") { Size = new(30, 40), Pivot = new(1, 0) });
        stage.Spawn(new Node("parent")).Add(layout);
        Frames(1);
        Span<Vector2> frame = stackalloc Vector2[4], corners = stackalloc Vector2[4];
        layout.Corners(frame);
        var found = new List<string>();
        foreach (var child in layout.Children)
        {
            child.Corners(corners);
            // Corner 1 is the upper left one. Y grows upwards, so the frame's edge minus the
            // child's gives the distance down.
            if (child.Active) found.Add($"{MathF.Round(corners[1].X - frame[1].X)},{MathF.Round(frame[1].Y - corners[1].Y)}");
        }
        Assert.Equal(places, string.Join(' ', found));
    }

    [Fact]
    public void A_field_takes_what_is_typed_where_its_caret_stands()
    {
        using var _ = stage.Enter();
        var field = stage.Spawn(new TextInput("field") { Size = new(300, 80), Limit = 8 });
        var sent = "";
        field.Submitted = text => sent = text;
        // Typed before the field has the focus, so none of it may arrive.
        stage.Pointers.Type("nobody writes");
        Stroke(field);
        // Left puts the caret before the c, and Backspace takes the emoji whole, though it is two
        // chars: "ac". Then "a<b>c", and Home, Delete and "x" turn it into "x<b>c".
        Play("a😀c", Key.Left, Key.Backspace, "<b>", Key.Home, Key.Delete, "x");
        Assert.Equal("x<b>c", field.Text);
        platform.Clipboard = "1\n2345😀";
        Play(Key.End, Key.Paste);
        // The line break is pasted as a space, and the limit of 8 leaves room for 3 chars after
        // the 5 there are.
        Assert.Equal("x<b>c1 2", field.Text);
        // Text still being composed shows in the label only, even past the limit, and isn't part
        // of Text.
        stage.Pointers.Compose("にほ");
        Frames(1);
        Assert.Equal(("x<b>c1 2", "x<b>c1 2にほ"), (field.Text, field.Label.Text));
        stage.Pointers.Compose("");
        // Enter submits and takes the focus away, so "late" is lost.
        Play(Key.SelectAll, Key.Cut, "new", Key.Enter, "late");
        Assert.Equal(("new", "new", "x<b>c1 2"), (field.Text, sent, platform.Clipboard));
        Assert.False(field.Focused);
        field.Focus();
        // Typing after Focus() replaces the old "new" instead of adding to it.
        Play("newer");
        Assert.Equal("newer", field.Text);

        void Play(params object[] events)
        {
            foreach (var e in events)
            {
                if (e is Key key) stage.Pointers.Press(key);
                else stage.Pointers.Type((string)e);
            }
            Frames(1);
        }
    }

    [Fact]
    public void Of_a_group_one_toggle_is_on()
    {
        using var _ = stage.Enter();
        var (group, told) = (new ToggleGroup(), new List<string>());
        Toggle Make(string name, float x) => stage.Spawn(new Toggle(name)
        {
            Size = new(50),
            AnchoredPosition = new(x, 0),
            Group = group,
            Mark = new Node("mark"),
            Switched = on => told.Add($"{name} {on}"),
        });
        var (a, b) = (Make("a", 0), Make("b", 200));
        Stroke(a);
        Stroke(b);
        Stroke(b);
        // The old toggle goes off before the new one is told on, and the second stroke on b
        // neither switches it off nor tells anything.
        Assert.Equal(["a True", "a False", "b True"], told);
        Assert.Equal((b, false, true), (group.Selected, a.Mark!.Active, b.Mark!.Active));
    }
}
