namespace Peekarium.Tests;

public sealed class TriggerTests : IDisposable
{
    readonly Play game;
    readonly BareScene scene;
    readonly Device device = new();

    public TriggerTests()
    {
        game = new Play(new StageSetup { Sensors = device });
        scene = game.In(() => game.Stage.Spawn(new BareScene()));
    }

    public void Dispose() => game.Dispose();

    sealed class Device : ISensors
    {
        public bool HasGyroscope { get; set; } = true;
        public Vector3 Acceleration { get; set; }
        public Vector3 Gravity { get; set; }
        public Vector3 Turning { get; set; }
        public Battery Battery { get; set; } = Battery.Full;
    }

    // A clip of 200 x 200 in the middle of the screen, unless it is placed elsewhere.
    KWTrigger Clip(int id, IEnumerable<Clause> clauses, bool loop = false, Action<LevelClip>? more = null, DecodeClipData? saved = null) => game.In(() =>
    {
        var clip = new LevelClip { width = 200, height = 200, triggerInfo = new() { id = id, loopLogic = loop, clauses = [.. clauses] } };
        more?.Invoke(clip);
        return scene.Place(clip, saved: saved);
    });

    KWTrigger Clip(int id, params KWEvent[] events) => Clip(id, [On(events)]);

    static Clause On(params KWEvent[] events) => new() { events = [.. events] };

    /// <summary>An event that adds to its trigger's counter, so that a test sees what fired.</summary>
    static KWEvent When(ActionType type, int adds, Action<KWEvent>? more = null)
    {
        var e = new KWEvent { actionType = type, results = [new() { resultType = ResultType.ChangeState, operationType = OperationType.Add, stateValue = adds }] };
        more?.Invoke(e);
        return e;
    }

    static ConditionTrigger Lasts(float seconds) => new() { conditionType = ConditionType.DurationTime, dTime = seconds };

    static ConditionTrigger StateIs(int id, int value, params TriggerResult[] results) => new()
    {
        conditionType = ConditionType.StateCheck,
        groups = [new StateCheckTrigger { stateTriggers = [new() { targetID = id, stateValue = value }], results = [.. results] }],
    };

    [Fact]
    public void A_trigger_goes_from_clause_to_clause()
    {
        var first = Clip(1, [On(When(ActionType.Click, 1), When(ActionType.Click, 10)), On(When(ActionType.Click, 100))]);
        game.Tap(540, 960);
        Assert.Equal((1, 1), (first.stateValue, first.curentLogicID));
        game.Tap(540, 960).Wait(1).Tap(540, 960);
        Assert.Equal((101, 2), (first.stateValue, first.curentLogicID));

        var jump = When(ActionType.Click, 1, static e => e.results.Add(new() { resultType = ResultType.ChangeLogicID, logicid = 2 }));
        var second = Clip(2, [On(jump), On(), On(), On(When(ActionType.Click, 10))], loop: true);
        game.Tap(540, 960);
        Assert.Equal(3, second.curentLogicID);
        game.Wait(1).Tap(540, 960);
        Assert.Equal((11, 0), (second.stateValue, second.curentLogicID));
    }

    [Fact]
    public void Results_that_call_each_other_without_end_are_stopped()
    {
        var log = new List<string>();
        game.Stage.Logged += (kind, text, _) => log.Add($"{kind} {text}");
        // Each hides the other twice, so that every step would call two more.
        static Clause Hides(int id) => On(When(ActionType.Hide, 1, e => e.results.AddRange(
            [new() { resultType = ResultType.ChangeSprite, hideItemsID = [id] }, new() { resultType = ResultType.ChangeSprite, showItemsID = [id], hideItemsID = [id] }])));
        Clip(8, [Hides(7)], loop: true);
        var clip = Clip(7, [Hides(8)], loop: true);
        game.In(clip.HideItem);
        Assert.False(clip.Active);
        Assert.Single(log, static line => line.Contains("Error") && line.Contains("without end"));
    }

    [Theory]
    [InlineData(6, 7, 0.5, 1)]
    [InlineData(8, 7, 0.5, 0)]
    [InlineData(0, 0, 1.2, 0)]
    public void A_tap_is_short_and_stays_in_its_place(float x, float y, double seconds, int taps)
    {
        var clip = Clip(1, When(ActionType.Click, 1));
        game.Drag(540, 960, 540 + x, 960 + y, 0.02, seconds);
        Assert.Equal(taps, clip.stateValue);
    }

    [Theory]
    [InlineData(0.08, 1)]
    [InlineData(0.3, 0)]
    public void Two_taps_count_together_when_the_second_is_soon(double between, int fired)
    {
        var clip = Clip(1, When(ActionType.Click, 1, static e => e.clickCount = 2));
        game.Tap(540, 960).Wait(between).Tap(540, 960);
        Assert.Equal(fired, clip.stateValue);
    }

    [Fact]
    public void A_goal_is_found_by_its_first_tap_and_never_comes_back()
    {
        var goal = Clip(5, [On(When(ActionType.Click, 1), When(ActionType.GoalItemFound, 10)), On(When(ActionType.Hide, 100))], more: static clip => clip.triggerInfo!.goalItem = true);
        game.Tap(540, 960);
        game.In(goal.ShowItem);
        Assert.Equal((110, false), (goal.stateValue, goal.Active));
        Assert.Equal([5], scene.Found);
    }

    [Fact]
    public void A_dragged_thing_hangs_above_the_finger_and_a_drag_ends_before_the_press()
    {
        var tool = Clip(3, [], more: static clip => (clip.dx, clip.width, clip.rayTar) = (300, 50, false));
        Clip(4, []);
        var take = When(ActionType.BeginDrag, 1, static e => e.results.Add(new() { resultType = ResultType.AddToDragList, dragItemID = 3 }));
        var handle = Clip(1, [On(take), On(When(ActionType.EndDrag, 10)), On(When(ActionType.PressUp, 100))]);
        game.Stage.Pointers.Down(new(540, 960));
        game.Frames(2).Stage.Pointers.Move(new(700, 1100));
        game.Frames(8);
        Assert.Equal(new(160, 240), tool.AnchoredPosition);
        Assert.Equal(2, tool.SiblingIndex);
        game.Stage.Pointers.Up(new(700, 1100));
        game.Frames(1);
        Assert.Equal((111, 0), (handle.stateValue, tool.SiblingIndex));
    }

    [Fact]
    public void A_touch_that_ends_too_early_may_leave_its_clause()
    {
        var clip = Clip(1, [new() { failBreak = true, events = [When(ActionType.Touch, 1, static e => e.conditions = [Lasts(1)])] }, On(When(ActionType.Press, 10, static e => e.conditions = [Lasts(1)]))]);
        game.Wait(0.2);
        Assert.Equal(0, clip.curentLogicID);
        game.Hold(540, 960, 0.5);
        Assert.Equal((0, 1), (clip.stateValue, clip.curentLogicID));
        game.Hold(540, 960, 1.1);
        Assert.Equal((10, 2), (clip.stateValue, clip.curentLogicID));
    }

    void Fingers(Vector2[] from, Vector2[] to)
    {
        for (var i = 0; i < from.Length; i++) game.Stage.Pointers.Down(from[i], i);
        game.Frames(2);
        for (var step = 1; step <= 10; step++)
        {
            for (var i = 0; i < from.Length; i++) game.Stage.Pointers.Move(Vector2.Lerp(from[i], to[i], step / 10f), i);
            game.Frames(1);
        }
        for (var i = 0; i < from.Length; i++) game.Stage.Pointers.Up(to[i], i);
        game.Frames(3);
    }

    // Each gesture: the x of its fingers at the start and at the end. The clip reaches from 440 to 640.
    public static TheoryData<KWEvent, float[], float[], bool> Gestures => new()
    {
        { When(ActionType.MultiPress, 1, static e => e.multiPressFingers = 3), [500, 540, 580], [500, 540, 580], true },
        { When(ActionType.MultiPress, 1, static e => e.multiPressFingers = 3), [500, 540], [500, 540], false },
        { When(ActionType.MultiPress, 1), [500, 700], [500, 700], false },
        { When(ActionType.MultiFinger, 1), [500, 540, 900], [500, 540, 900], true },
        { When(ActionType.MultiSlide, 1, static e => e.sDir = Direction.Right), [500, 540], [620, 540], true },
        { When(ActionType.MultiSlide, 1, static e => e.sDir = Direction.Right), [500, 540], [590, 540], false },
        { When(ActionType.MultiSlide, 1, static e => e.sDir = Direction.OppositeHorizontal), [500, 580], [480, 600], true },
        { When(ActionType.MultiSlide, 1, static e => e.sDir = Direction.OppositeHorizontal), [500, 580], [520, 560], false },
        { When(ActionType.MultiSlide, 1, static e => (e.sDir, e.sDis) = (Direction.RelativeHorizontal, 50)), [620, 460], [560, 520], true },
        { When(ActionType.DoubleFingerZoom, 1), [500, 580], [480, 600], true },
        { When(ActionType.DoubleFingerZoom, 1), [300, 580], [300, 600], false },
        { When(ActionType.DoubleFingerZoomPro, 1), [500, 580], [400, 680], true },
        { When(ActionType.Slide, 1), [600], [450], true },
        { When(ActionType.Slide, 1, static e => e.slideDir = Direction.Right), [600], [450], false },
    };

    [Theory]
    [MemberData(nameof(Gestures), DisableDiscoveryEnumeration = true)]
    public void Fingers_on_the_clip_make_their_gesture(KWEvent e, float[] from, float[] to, bool fires)
    {
        var clip = Clip(1, e);
        Fingers([.. from.Select(static x => new Vector2(x, 960))], [.. to.Select(static x => new Vector2(x, 960))]);
        Assert.Equal(fires ? 1 : 0, clip.stateValue);
    }

    [Fact]
    public void Clips_follow_a_gesture_within_their_bounds()
    {
        var target = Clip(2, [], more: static clip => (clip.dx, clip.rayTar) = (300, false));
        KWEvent Leads(ActionType type, AdditionAction action)
        {
            action.tsfItemID = 2;
            return new() { actionType = type, additionActions = [action], conditions = [StateIs(99, 1)], erasure = new() { dir = ErasureDir.LR } };
        }

        // Rubbing there and back and there counts three strokes; the middle one leads back.
        var rubbed = Clip(1, Leads(ActionType.Erasure, new() { speed = 10, maxValue = new(15, 0, 0), minValue = new(-5, 0, 0), canBack = true }));
        game.Rub(540, 960, 90, 3);
        Assert.Equal(310, target.X);
        game.In(rubbed.Destroy);

        // A knob: a quarter turn, held at its bound.
        Clip(3, Leads(ActionType.Rotate, new() { addActionType = AdditionActionType.ChangeRotate, goValue = true, axis = Vector3.UnitZ, maxValue = new(0, 0, 60) }));
        game.Stage.Pointers.Down(new(600, 960));
        for (var degrees = 0; degrees <= 90; degrees += 5)
        {
            var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
            game.Stage.Pointers.Move(new(540 + 60 * cos, 960 + 60 * sin));
            game.Frames(1);
            if (degrees == 50) Assert.Equal(45, target.Rotation.Z, 0.1f);
        }
        Assert.Equal(60, target.Rotation.Z);
        game.Stage.Pointers.Up(new(540, 1020));
        game.Frames(2);
        game.In(scene[3].Destroy);

        // Spreading two fingers to the double distance.
        Clip(4, Leads(ActionType.DoubleFingerZoom, new() { addActionType = AdditionActionType.DoubleFingerZoom, speed = 0.1f, axis = new(1, 1, 0), maxScale = 1.5f }));
        game.Pinch(540, 960, 80, 160);
        Assert.Equal(new(1.5f, 1.5f, 1), target.Scale);
    }

    // What the device senses at first, and then.
    public static TheoryData<KWEvent, Vector3, Vector3, bool> Motions => new()
    {
        { When(ActionType.Shake, 1), new(0, 0, 0.5f), new(0, 0.9f, 0.5f), true },
        { When(ActionType.Shake, 1), new(0, 0, 0.5f), new(0, -0.9f, 0.5f), false },
        { When(ActionType.Gyroscope, 1, static e => e.gyroscopeAxis = Axis.X), default, new(0.5f, 0, 0), true },
        { When(ActionType.Overturn, 1), new(0, -1, 0), new(0, 0.9f, 0), true },
        { When(ActionType.GyroscopePro, 1, static e => e.gyroPro = new() { axis = Axis.Y, valueMin = -1, valueMax = -0.9f }), default, new(0, -0.95f, 0), true },
    };

    [Theory]
    [MemberData(nameof(Motions), DisableDiscoveryEnumeration = true)]
    public void Moving_the_device_is_sensed_and_without_sensors_a_tap_does(KWEvent e, Vector3 first, Vector3 then, bool fires)
    {
        (device.Acceleration, device.Gravity) = (first, first);
        var clip = Clip(1, e);
        game.Frames(2);
        Assert.Equal(0, clip.stateValue);
        (device.Acceleration, device.Gravity) = (then, then);
        game.Frames(2);
        Assert.Equal(fires ? 1 : 0, clip.stateValue);

        device.HasGyroscope = false;
        var tapped = Clip(2, e);
        game.Frames(2).Tap(540, 960);
        Assert.Equal(1, tapped.stateValue);
        Assert.Equal((long)e.actionType, JsonMembers.Write(e)["triggerType"]);
    }

    [Fact]
    public void Only_the_volume_key_that_is_waited_for_first_counts()
    {
        var clip = Clip(1, When(ActionType.NativeKeyDown, 1), When(ActionType.NativeKeyDown, 10, static e => e.nativeKey = NativeKey.soundMinus));
        foreach (var key in new[] { "--", "x", null }) game.In(() => clip.CheckAction_KeyKey(key));
        Assert.Equal(0, clip.stateValue);
        game.In(() => clip.CheckAction_KeyKey("++"));
        Assert.Equal(1, clip.stateValue);
    }

    [Fact]
    public void Time_only_counts_while_the_other_conditions_hold()
    {
        var guard = Clip(9, []);
        var clip = Clip(1, When(ActionType.None, 1, static e => e.conditions = [Lasts(0.5f), StateIs(9, 1)]));
        game.Wait(1);
        Assert.Equal(0, clip.stateValue);
        guard.stateValue = 1;
        game.Wait(0.4);
        Assert.Equal(0, clip.stateValue);
        game.Wait(0.2);
        Assert.Equal(1, clip.stateValue);
    }

    [Fact]
    public void An_event_that_need_not_wait_fires_with_what_its_conditions_add()
    {
        var extra = new TriggerResult { resultType = ResultType.ChangeState, operationType = OperationType.Add, stateValue = 10 };
        var clip = Clip(1, When(ActionType.PressDown, 1, e => e.conditions = [StateIs(1, 0, extra), Lasts(1)]));
        game.Tap(540, 960);
        Assert.Equal(11, clip.stateValue);
    }

    [Theory]
    [InlineData(TransformType.RotationIn360, CompareType.GreaterEquals, -30, true)]
    [InlineData(TransformType.Rotation, CompareType.Less, 100, false)]
    public void A_turned_clip_is_measured(TransformType type, CompareType compare, float value, bool holds)
    {
        Clip(2, [], more: static clip => clip.startRotate = new(0, 0, 340));
        var test = new TransformTrigger { targetID = 2, tsfType = type, axis = Axis.Z, compareType = compare, tsfValue = value };
        var clip = Clip(1, When(ActionType.None, 1, e => e.conditions = [new() { conditionType = ConditionType.TransformCheck, groups = [new TransformCheckTrigger { tsfTriggers = [test] }] }]));
        game.Frames(2);
        Assert.Equal(holds ? 1 : 0, clip.stateValue);
    }

    // What each does to clip 2, which stands at 300, is turned by 350 degrees and counts 4; the clip that runs it counts 1.
    public static TheoryData<TriggerResult, Func<KWTrigger, object>, object> Results => new()
    {
        { new() { resultType = ResultType.ChangePosition, tsfItemID = 2, endValue = new(10, 5, 0), increment = true }, static clip => clip.AnchoredPosition, new Vector2(310, 5) },
        { new() { resultType = ResultType.ChangePosition, tsfItemID = 2, endValue = new(0.52f, 0, 0), isWorldPosition = true }, static clip => MathF.Round(clip.X), 100f },
        { new() { resultType = ResultType.ChangeRotate, tsfItemID = 2, endValue = new(0, 0, 20), increment = true }, static clip => clip.Rotation.Z, 10f },
        { new() { resultType = ResultType.ChangeState, stateTargetGoID = 2, operationType = OperationType.Random, stateValue = 7, maxRandomValue = 7 }, static clip => clip.stateValue, 7 },
        { new() { resultType = ResultType.ExchangeStateValue, firstItemID = 2, secondItemID = 1 }, static clip => clip.stateValue, 1 },
        { new() { resultType = ResultType.ChangeLogicID, logicItemID = 2, logicid = 5 }, static clip => clip.curentLogicID, 5 },
        { new() { resultType = ResultType.ChangeParent, targetObjectID = 2, targetParentID = 1 }, static clip => (((KWTrigger)clip.Parent!).id, MathF.Round(clip.X)), (1, 300f) },
        { new() { resultType = ResultType.ChangeSprite, hideItemsID = [99, 2] }, static clip => clip.Active, false },
    };

    [Theory]
    [MemberData(nameof(Results), DisableDiscoveryEnumeration = true)]
    public void A_result_changes_the_clip_that_it_names(TriggerResult result, Func<KWTrigger, object> value, object then)
    {
        var runs = Clip(1, [On()]);
        var clip = Clip(2, [On()], more: static clip => (clip.dx, clip.startRotate) = (300, new(0, 0, 350)));
        (runs.stateValue, clip.stateValue) = (1, 4);
        game.In(() => runs.TriggerResultHandle([new() { resultType = (ResultType)40 }, result]));
        Assert.Equal(then, value(clip));
        Assert.Equal(result.resultType == ResultType.ExchangeStateValue ? 4 : 1, runs.stateValue);
    }

    [Theory]
    [InlineData(new[] { 1, 2, 3 }, true)]
    [InlineData(new[] { 1, 2 }, false)]
    [InlineData(new[] { 1 }, false)]
    [InlineData(new[] { 1, 4 }, false)]
    public void Clips_touch_where_they_overlap_and_take_hits(int[] ids, bool holds)
    {
        Clip(2, [], more: static clip => clip.dx = 200);
        Clip(3, [], more: static clip => clip.dx = 199);
        Clip(4, [], more: static clip => clip.rayTar = false);
        var clip = Clip(1, When(ActionType.None, 1, e => e.conditions = [new() { conditionType = ConditionType.ContactCheck, groups = [new ContactCheckTrigger { contactItemsID = ids }] }]));
        game.Frames(2);
        Assert.Equal(holds ? 1 : 0, clip.stateValue);
    }

    static TriggerResult Plays(int id, int calls) => new() { resultType = ResultType.Animation, animItemID = 1, animID = id, callItemID = calls };

    [Fact]
    public void An_animation_plays_to_its_end_and_shows_what_follows()
    {
        Clip(8, [], more: static clip => clip.enable = false);
        var clip = Clip(1, [On(When(ActionType.Click, 1, static e => e.results.Add(Plays(2, 8))))], loop: true, static clip => clip.clipAnimations =
        [
            new DoRotate_Trigger { animID = 1, loops = 1, autoPlay = true, duration = 1, animationCurve = 1, End = new(0, 0, 720) },
            new DoMove_Trigger { animID = 2, loops = 2, duration = 0.5f, startDelayTime = 0.1f, animationCurve = 1, End = new(100, 0, 0) },
        ]);
        game.Wait(0.25);
        Assert.Equal(180, clip.Rotation.Z, 15f);
        game.Tap(540, 960).Wait(0.3);
        game.Tap(540, 960);   // while it plays, another play is lost
        game.Wait(0.2);
        Assert.True(clip.X > 80);
        game.Wait(0.5);
        Assert.False(scene[8].Active);
        game.Wait(0.2);
        Assert.True(scene[8].Active);
        Assert.Equal(0, clip.X, 0.01f);
    }

    [Fact]
    public void Frames_hold_at_the_start_and_the_end()
    {
        var frames = new DoFrameAnim_Trigger { interval = 0.5f, startDelayTime = 1, loops = 2, Frames = [Frame("a"), Frame("b"), Frame("c")] };
        var image = game.In(() => game.Stage.Spawn(new Image("clip")));
        var ended = 0.0;
        game.In(() =>
        {
            frames.SetClipAnimation(image);
            frames.PlayAnimation(() => ended = game.Stage.Time);
        });
        var seen = new List<string>();
        for (var i = 0; i < 60; i++)
        {
            game.Wait(0.1);
            if (image.Sprite?.Name is { } name && (seen.Count == 0 || !seen[^1].StartsWith(name))) seen.Add($"{name} {(i + 1) / 10.0:0.0}");
        }
        Assert.Equal(["b 1.0", "c 1.5", "a 3.0", "b 3.5", "c 4.0"], seen);
        Assert.Equal(5.5, ended, 0.1);
        game.In(frames.ResumeAnimation);
        Assert.Equal("b", game.Wait(0.6).In(() => image.Sprite!.Name));

        static Sprite Frame(string name) => new(name, SkiaSharp.SKImage.Create(new(1, 1)));
    }

    [Fact]
    public void A_clip_comes_back_as_it_was_left()
    {
        static void Moves(LevelClip clip) => clip.clipAnimations = [new DoMove_Trigger { animID = 1, autoPlay = true, End = new(100, 0, 0) }];

        var left = Clip(1, [On(When(ActionType.Click, 5)), On(When(ActionType.Create, 100))], more: Moves);
        game.Tap(540, 960);
        game.In(() => left.Tint = Color.Of("#FF000080"));
        var text = new DecodePagesData { clipDatas = [left.GetClipData()] }.ClipsOnly();
        Assert.StartsWith("""[{"kwID":1,"logicID":1,"stateValue":5,"active":true,"imgRaycast":1,"color":"#FF000080","pos":[0.0,0.0],""", text);

        var saved = game.In(() => DecodePagesData.Read(text))!.clipDatas[0];
        var back = Clip(1, [On(When(ActionType.Click, 5)), On(When(ActionType.Create, 100))], more: Moves, saved: saved);
        Assert.Equal((105, 2), (back.stateValue, back.curentLogicID));
        var plain = game.In(() => scene.Place(new LevelClip { dx = 300 }, saved: saved));
        Assert.Equal(300, plain.X);
    }

    // It has moved by itself and come to rest, was put on another clip, and turned with that one.
    [Fact]
    public void A_clip_on_another_comes_back_where_it_stood()
    {
        static void Moves(LevelClip clip) => clip.clipAnimations = [new DoMove_Trigger { animID = 1, autoPlay = true, loops = 1, duration = 0.2f, End = new(-150, 40, 0) }];
        static (float, float, float, float) Look(KWTrigger clip) =>
            (MathF.Round(clip.ScreenPosition.X), MathF.Round(clip.ScreenPosition.Y), MathF.Round(clip.Rotation.Z), MathF.Round(clip.Scale.X, 2));

        var holder = Clip(1, [], more: static clip => (clip.dx, clip.startScale) = (200, new(2, 2, 1)));
        var thing = Clip(2, [], more: Moves);
        game.Wait(0.5).In(() =>
        {
            thing.SetParent(holder, keepWorld: true);
            holder.Rotation = new(0, 0, 90);
        });
        var back = Clip(3, [], more: Moves, saved: game.In(thing.GetClipData));
        game.Wait(0.5);
        Assert.Equal((700f, 610f, 90f, 1f), game.In(() => Look(back)));
    }
}
