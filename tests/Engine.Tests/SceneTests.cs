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
        protected override void OnCreate() => log.Add($"create {Name}");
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
    }

    [Fact]
    public void A_new_parent_keeps_the_place_in_the_world_when_asked_to()
    {
        using var _ = stage.Enter();
        var turned = stage.Spawn(new Node("turned") { AnchoredPosition = new(100, 50), Rotation = new(0, 0, 90), Scale = new(2, 2, 1) });
        var node = stage.Spawn(new Node("node") { Size = new(10, 20), AnchoredPosition = new(-30, 70), Rotation = new(0, 0, 30) });
        Span<Vector2> before = stackalloc Vector2[4], after = stackalloc Vector2[4];
        node.Corners(before);
        node.SetParent(turned, keepWorld: true);
        node.Corners(after);
        for (var i = 0; i < 4; i++) Assert.True(Vector2.Distance(before[i], after[i]) < 0.01f);
        Assert.Equal(300, node.Rotation.Z, 0.01f);
        node.SetParent(stage.Root, keepWorld: false);
        Assert.Equal(300, node.Rotation.Z, 0.01f);
        Assert.Equal(0.5f, node.Scale.X, 0.001f);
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

    sealed class Taker(string name, List<string> log) : Node(name), IPress, IClick
    {
        public void PointerDown(Pointer p) => log.Add($"{Name} down");
        public void PointerUp(Pointer p) => log.Add($"{Name} up");
        public void PointerClick(Pointer p) => log.Add($"{Name} click on {p.Pressed!.Name}");
    }

    sealed class DragTaker(string name, List<string> log) : Node(name), IDrag
    {
        public void BeginDrag(Pointer p) => log.Add($"{Name} begin");
        public void Drag(Pointer p) => log.Add($"{Name} drag");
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
