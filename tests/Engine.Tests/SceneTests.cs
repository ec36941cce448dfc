namespace Peekarium.Engine.Tests;

public sealed class SceneTests : IDisposable
{
    readonly Stage stage = new(new StageSetup());
    readonly List<string> errors = [];

    public SceneTests() => stage.Logged += (kind, text, _) => errors.Add($"{kind}: {text}");

    public void Dispose() => Assert.Empty(errors);

    void Frames(int count)
    {
        for (var i = 0; i < count; i++) stage.Frame(1 / 60f);
    }

    sealed class Told(string name, List<string> log) : Node(name), IStep
    {
        public Action? Created;
        protected override void OnCreate()
        {
            log.Add($"create {Name}");
            Created?.Invoke();
        }
        protected override void OnEnable() => log.Add($"enable {Name}");
        protected override void OnDisable() => log.Add($"disable {Name}");
        protected override void OnDestroy() => log.Add($"destroy {Name}");
        public void Step(float seconds) => log.Add($"step {Name}");
    }

    [Fact]
    public void What_is_composed_hidden_is_created_at_its_first_showing()
    {
        using var _ = stage.Enter();
        var log = new List<string>();
        var inner = new Told("inner", log) { Active = false };
        var outer = stage.Spawn(new Told("outer", log) { Children = [inner] });
        Frames(1);
        inner.Active = true;
        Frames(1);
        outer.Destroy();
        Frames(1);
        Assert.Equal(["create outer", "enable outer", "step outer", "create inner", "enable inner", "step outer", "step inner",
            "disable inner", "destroy inner", "disable outer", "destroy outer"], log);
        Assert.False(inner.Alive());

        log.Clear();
        var shy = new Told("shy", log);
        shy.Created = () => shy.Active = false;
        stage.Spawn(shy);
        Assert.Equal(["create shy"], log);
    }

    [Theory]
    [InlineData(90, 2, 2, 30, 1, 1)]
    [InlineData(0, -1, 1, 30, 1, 1)]
    [InlineData(90, 3, 1, 0, 1, 2)]
    [InlineData(30, 2, 2, 45, -1, 1)]
    [InlineData(30, -2, 2, 45, 1, -1)]
    public void A_new_parent_keeps_the_place_in_the_world_when_asked_to(float parentTurn, float parentX, float parentY, float turn, float x, float y)
    {
        using var _ = stage.Enter();
        var parent = stage.Spawn(new Node("parent") { AnchoredPosition = new(100, 50), Rotation = new(0, 0, parentTurn), Scale = new(parentX, parentY, 1) });
        var node = stage.Spawn(new Node("node") { Size = new(10, 20), AnchoredPosition = new(-30, 70), Rotation = new(0, 0, turn), Scale = new(x, y, 1) });
        Span<Vector2> before = stackalloc Vector2[4], after = stackalloc Vector2[4];
        node.Corners(before);
        node.SetParent(parent, keepWorld: true);
        node.Corners(after);
        for (var i = 0; i < 4; i++) Assert.True(Vector2.Distance(before[i], after[i]) < 0.01f);
        node.SetParent(stage.Root, keepWorld: true);
        Assert.Equal((turn, x, y), (MathF.Round(node.Rotation.Z, 2), MathF.Round(node.Scale.X, 3), MathF.Round(node.Scale.Y, 3)));
    }

    [Fact]
    public void A_stretched_rectangle_follows_its_parent()
    {
        using var _ = stage.Enter();
        var inner = new Node("inner");
        var outer = stage.Spawn(new Node("outer") { Size = new(200, 100), Children = [inner] });
        inner.Stretch(left: 10, bottom: 20);
        outer.Size = new(300, 200);
        Assert.Equal(new Vector2(290, 180), inner.Size);
        Span<Vector2> corners = stackalloc Vector2[4];
        inner.Corners(corners);
        Assert.Equal(new Vector2(540 - 150 + 10, 960 - 100 + 20), corners[0]);

        var row = inner.Add(new Row("row") { Align = Align.Left, Children = [new Node("first") { Size = new(10) }] });
        row.Stretch();
        Frames(1);
        stage.Spawn(new Node("wider") { Size = new(500) }).Add(row);
        Frames(1);
        Assert.Equal(-245, row.Children[0].X);
    }

    [Fact]
    public void A_node_that_leaves_the_scene_sleeps_until_it_comes_back()
    {
        using var _ = stage.Enter();
        var log = new List<string>();
        var node = stage.Spawn(new Told("node", log));
        var away = new Node("away") { Children = [node] };
        Frames(1);
        stage.Spawn(away);
        Frames(1);
        Assert.Equal(["create node", "enable node", "disable node", "enable node", "step node"], log);
    }

    /// <summary>Fails in one of its turns.</summary>
    sealed class Faulty(string turn) : Layout("faulty")
    {
        void Reach(string now)
        {
            if (now == turn) throw new InvalidOperationException(turn);
        }

        protected override void OnCreate() => On<string>(Reach);
        protected override void OnEnable() => Reach("enable");
        protected override void OnDisable() => Reach("disable");
        protected override void Arrange() => Reach("arrange");
        protected override bool Draws => true;
        protected override void Draw(SkiaSharp.SKCanvas canvas, float alpha)
        {
            canvas.Save();
            Reach("draw");
        }
    }

    // A size at which rounding leaves less than nothing beside it.
    [Fact]
    public void A_screen_that_fills_its_window_begins_in_its_corner() => Assert.Equal(default, ScreenShape.Of(new(1000, 604), wide: true).Corner);

    [Theory]
    [InlineData("enable"), InlineData("disable"), InlineData("arrange"), InlineData("draw"), InlineData("message")]
    public void An_error_stops_where_it_happens(string turn)
    {
        using var _ = stage.Enter();
        var log = new List<string>();
        var outer = stage.Spawn(new Node("outer") { Children = [new Faulty(turn) { Children = [new Told("inner", log)] }, new Told("next", log)] });
        stage.Root.On<string>(log.Add);
        stage.Publish("message");
        Frames(2);
        for (var i = 0; i < 2; i++) stage.Photograph(0.01f);
        outer.Destroy();
        Assert.Equal(["create inner", "enable inner", "create next", "enable next", "message", "step inner", "step next", "step inner", "step next",
            "disable inner", "destroy inner", "disable next", "destroy next"], log);
        Assert.Contains(turn, Assert.Single(errors));
        errors.Clear();
    }

    [Fact]
    public void A_task_waits_for_the_next_frame_and_does_not_outlive_a_hiding()
    {
        using var _ = stage.Enter();
        var frames = new List<long>();
        var node = stage.Spawn(new Node("node"));
        stage.FrameStart += () =>
        {
            if (stage.FrameNumber == 1) node.Run(Steps());
            if (stage.FrameNumber == 4) node.Active = !(node.Active = false);
        };
        Frames(6);
        Assert.Equal([1, 2, 3], frames);

        IEnumerator<Wait> Steps()
        {
            while (true)
            {
                frames.Add(stage.FrameNumber);
                yield return Wait.Frame;
            }
        }
    }

    [Fact]
    public void A_task_ends_when_its_node_hides_and_a_tween_goes_on()
    {
        using var _ = stage.Enter();
        var log = new List<string>();
        var node = stage.Spawn(new Node("node"));
        node.Run(Steps());
        node.MoveTo(new(60, 0), 1).Ease(Ease.Linear).Then(() => log.Add("there"));
        Frames(30);
        Assert.Equal(30, node.X, 0.01f);
        node.Active = false;
        Frames(31);
        Assert.Equal(["begun", "waited", "there"], log);

        IEnumerator<Wait> Steps()
        {
            log.Add("begun");
            yield return Wait.Seconds(0.2f);
            log.Add("waited");
            yield return Wait.Seconds(1);
            log.Add("never");
        }
    }

    public static TheoryData<Loop, int, float, float> Loops => new()
    {
        // kind, times, seconds, where it stands: 10 units right after a pause of 1 s, back is not named
        { Loop.Restart, 2, 0.5f, 0 }, { Loop.Restart, 2, 1.5f, 5 }, { Loop.Restart, 2, 2.5f, 0 }, { Loop.Restart, 2, 3.5f, 5 }, { Loop.Restart, 2, 5, 10 },
        { Loop.BackAndForth, 2, 2.5f, 5 }, { Loop.BackAndForth, 2, 3.5f, 0 }, { Loop.BackAndForth, 3, 7, 10 },
        { Loop.Incremental, 2, 2.5f, 10 }, { Loop.Incremental, 2, 3.5f, 15 }, { Loop.Incremental, 2, 5, 20 },
        { Loop.BackAndForth, -1, 4.5f, 0 }, { Loop.BackAndForth, -1, 5.5f, 5 },
    };

    [Theory, MemberData(nameof(Loops))]
    public void A_sequence_loops_as_a_whole(Loop kind, int times, float seconds, float place)
    {
        using var _ = stage.Enter();
        var ended = 0;
        var node = stage.Spawn(new Node("node"));
        new Sequence(node).Pause(1).Append(node.MoveXTo(10, 1).Ease(Ease.Linear)).Play().Loop(times, kind).Then(() => ended++);
        Frames((int)MathF.Round(seconds * 60));
        Assert.Equal(place, node.X, 0.01f);
        Assert.Equal(times > 0 && seconds >= times * 2 ? 1 : 0, ended);
    }

    [Fact]
    public void A_sequence_does_all_up_to_its_end_once_and_nothing_for_what_is_gone()
    {
        using var _ = stage.Enter();
        var log = new List<string>();
        var (node, gone) = (stage.Spawn(new Node("node")), stage.Spawn(new Node("gone")));
        new Sequence(node).Append(node.MoveXTo(10, 1).Then(() => log.Add("there"))).Join(gone.After(0.5f, () => log.Add("gone"))).Call(() => log.Add("called")).Play();
        new Sequence(node).Call(() => log.Add("at once")).Play().Loop(-1);
        Tween? whole = null;
        whole = new Sequence(node).Pause(9).Call(() => whole!.Complete()).Play().Then(() => log.Add("completed"));
        whole.Complete();
        gone.Destroy();
        Frames(60);   // a second, but for rounding
        Assert.Equal(["completed", "at once", "there", "called"], log);
    }

    sealed class Taker(string name, List<string> log) : Node(name), IPress, IClick
    {
        public Action? Pressed;
        public void PointerDown(Pointer p)
        {
            log.Add($"{Name} down");
            Pressed?.Invoke();
        }
        public void PointerUp(Pointer p) => log.Add($"{Name} up");
        public void PointerClick(Pointer p) => log.Add($"{Name} click on {p.Pressed!.Name}");
    }

    sealed class DragTaker(string name, List<string> log) : Node(name), IDrag
    {
        public void BeginDrag(Pointer p) => log.Add($"{Name} begin");
        public Action? Dragged;
        public void Drag(Pointer p)
        {
            log.Add($"{Name} drag");
            Dragged?.Invoke();
        }
        public void EndDrag(Pointer p) => log.Add($"{Name} end");
    }

    [Theory]
    [InlineData(5, "card down,card up,card click on face")]
    [InlineData(30, "card down,list begin,list drag,list end,card up")]
    public void A_press_goes_up_the_tree_and_a_drag_cancels_the_click(float way, string told)
    {
        using var _ = stage.Enter();
        var log = new List<string>();
        stage.Spawn(new DragTaker("list", log)
        {
            Children = [new Taker("card", log) { Children = [new Node("face") { Size = new(200, 200), Hits = true }] }],
        });
        var at = stage.Screen / 2;
        stage.Pointers.Down(at);
        Frames(1);
        Assert.True(stage.PointerWentDown);
        stage.Pointers.Move(at + new Vector2(way, 0));
        Frames(1);
        stage.Pointers.Up(at + new Vector2(way, 0));
        Frames(1);
        Assert.Equal(told, string.Join(',', log));
        Frames(1);
        Assert.Empty(stage.Touches);
    }

    [Fact]
    public void A_press_ends_well_whatever_becomes_of_what_it_met()
    {
        using var _ = stage.Enter();
        var log = new List<string>();
        static Node Face() => new("face") { Size = new(200), Hits = true };
        var card = new Taker("card", log) { Children = [Face()] };
        card.Pressed = () =>
        {
            card.Children[0].Destroy();
            card.Add(Face());
        };
        var list = stage.Spawn(new DragTaker("list", log) { Children = [card] });
        var at = stage.Screen / 2;
        stage.Pointers.Down(at);
        stage.Pointers.Up(at);
        Frames(2);
        Assert.Equal(["card down", "card up", "card click on face"], log);

        log.Clear();
        (card.Pressed, list.Dragged) = (null, () => throw new InvalidOperationException("fault"));
        stage.Pointers.Down(at);
        stage.Pointers.Move(at + new Vector2(30));
        stage.Pointers.Down(default, finger: 1);
        Frames(1);
        stage.Pointers.Lift();
        Frames(1);
        Assert.Equal(["card down", "list begin", "list drag", "list end", "card up"], log);
        Assert.Equal(at + new Vector2(30), stage.Touches[0].Position);
        Assert.Single(errors);
        errors.Clear();
    }

    sealed class Sheet(string name, List<string> log) : Node(name), ISheet, IClick
    {
        public void PointerClick(Pointer p)
        {
            log.Add(Name);
            Destroy();
        }
    }

    [Fact]
    public void The_second_half_of_a_double_press_is_not_for_what_the_first_brought_to_light()
    {
        using var _ = stage.Enter();
        var log = new List<string>();
        foreach (var name in (string[])["menu", "shop"]) stage.Spawn(new Sheet(name, log) { Size = new(200), Hits = true });
        void Press()
        {
            stage.Pointers.Tap(stage.Screen / 2);
            Frames(4);
        }

        Press();
        Press();
        Assert.Equal(["shop"], log);
        Frames(20);
        Press();
        Assert.Equal(["shop", "menu"], log);
    }

    [Fact]
    public void The_wheel_is_two_fingers_that_press_nothing()
    {
        using var _ = stage.Enter();
        var log = new List<string>();
        stage.Spawn(new Taker("card", log) { Size = stage.Screen, Hits = true });
        var (at, apart) = (stage.Screen / 2, new List<float>());
        stage.Pointers.Wheel(at, new(0, 0.5f));
        stage.Pointers.Wheel(at, new(0, 0.5f));
        for (var i = 0; i < 10; i++)
        {
            stage.Pointers.Move(at);
            Frames(1);
            if (stage.Touches is [var left, var right]) apart.Add(right.Position.X - left.Position.X);
        }
        Assert.Equal([60, 100, 140, 180, 220, 260, 300, 300], apart);
        Assert.Empty(log);
    }

    [Fact]
    public void Hits_follow_drawing_order_masks_and_groups()
    {
        using var _ = stage.Enter();
        var group = new Node("group") { Children = [new Node("front") { Size = new(50, 50), Hits = true }] };
        stage.Spawn(new Node("back") { Size = new(100, 100), Hits = true });
        stage.Spawn(group);
        var middle = stage.Screen / 2;
        Assert.Equal(["front", "back"], stage.HitsAt(middle).Select(node => node.Name));
        Assert.Equal(["back"], stage.HitsAt(middle + new Vector2(40, 0)).Select(node => node.Name));
        group.BlocksHits = false;
        Assert.Equal(["back"], stage.HitsAt(middle).Select(node => node.Name));
    }

    [Fact]
    public void Under_a_page_the_game_stands_still_and_hears_no_player()
    {
        using var _ = stage.Enter();
        var log = new List<string>();
        var game = stage.Spawn(new Told("game", log));
        game.On<KeyPressed>(key => log.Add($"{key.Key}"));
        game.After(0.1f, () => log.Add("tween"));
        game.Run(Task());
        IEnumerator<Wait> Task()
        {
            yield return Wait.Seconds(0.1f);
            log.Add("task");
        }

        var page = new Button("page") { Size = stage.Screen };
        stage.Cover(page);
        stage.Spawn(new Button("late") { Size = stage.Screen });
        log.Clear();
        stage.Pointers.Press(Key.Back);
        Frames(20);
        Assert.Empty(log);
        Assert.Equal([page], stage.HitsAt(stage.Screen / 2));

        page.Destroy();
        stage.Pointers.Press(Key.Back);
        Frames(10);
        foreach (var line in (string[])["Back", "step game", "tween", "task"]) Assert.Contains(line, log);
    }
}
