namespace Peekarium;

/// <summary>The language of riddles: each row is a phrase, for reading and for writing.</summary>
static class PageWords
{
    const int Swinging = 4;

    static readonly (string, int)[] eases = [("steady", 1), ("speeding", 5), ("braking", 6), ("springing", 24), ("overshooting", 27), ("bouncing", 30)];

    static readonly (string, CompareType)[] compares =
        [("<", CompareType.Less), (">", CompareType.Greater), ("=", CompareType.Equals), ("<=", CompareType.LessEquals), (">=", CompareType.GreaterEquals), ("!=", CompareType.NoEquals)];

    static readonly (string, Direction)[] ways =
    [
        ("left", Direction.Left), ("right", Direction.Right), ("up", Direction.Up), ("down", Direction.Down),
        ("apart", Direction.OppositeHorizontal), ("together", Direction.RelativeHorizontal),
    ];

    /// <summary>What no thing and no motion can be called.</summary>
    public static readonly HashSet<string> Reserved =
        ["it", "only", "and", "or", "then", "to", "by", "in", "at", "of", "from", "with", "back", "along", "round", "meets", "x", "y", "width", "height", "turn", "fingers", "show", "config", "tips", "end", "main", "edges"];

    // What a thing is.

    /// <summary>A word, whether it has to be told of a thing, and what follows it.</summary>
    public static readonly (string Word, Func<RiddleThing, bool> Told, Action<Phrase, RiddleThing> Say)[] Looks =
    [
        ("unseen", static t => t is { Drawing: null, Figure: null }, static (p, t) => { if (p.Reading) t.Unseen(); }),
        ("figure", static t => t.Figure is not null, static (p, t) => { if (p.Text(ref t.Figure!, "a figure").Reading) t.Unseen(); }),
        ("at", static t => t.Seen || t.Middle != RiddleThing.Away, static (p, t) => p.Pair(ref t.Middle.X, ref t.Middle.Y)),
        ("size", static t => t.Seen || (t.Clip.width, t.Clip.height) != (RiddleThing.Small, RiddleThing.Small), static (p, t) => p.Size(ref t.Clip.width, ref t.Clip.height)),
        ("pivot", static t => t.Clip.pivot != new Vector2(0.5f), static (p, t) => p.Pair(ref t.Clip.pivot.X, ref t.Clip.pivot.Y)),
        ("turn", static t => t.Clip.startRotate.Z != 0, static (p, t) => p.Number(ref t.Clip.startRotate.Z)),
        ("scale", static t => t.Clip.startScale != Vector3.One, static (p, t) => p.Scale(ref t.Clip.startScale.X, ref t.Clip.startScale.Y)),
        ("colour", static t => t.Clip.startColor != t.UsualColour, static (p, t) => p.Colour(ref t.Clip.startColor)),
        ("on", static t => t.Clip.parentID != 0, static (p, t) => p.One(ref t.Clip.parentID)),
        ("layer", static t => t.Clip.layer != t.UsualLayer, static (p, t) => p.Number(ref t.Clip.layer)),
        ("shadow", static t => t.Shadow != t.UsualShadow, static (p, t) => p.Choice(ref t.Shadow, [("none", Shade.None), ("floor", Shade.Floor), ("wall", Shade.Wall)])),
        ("ground", static t => t.Ground, static (_, t) => t.Ground = true),
        ("scene", static t => t.Scene != t.UsualScene, static (p, t) => p.Number(ref t.Scene)),
        ("object", static t => t.Clip.objName is { } name && name != t.Name, static (p, t) => p.Text(ref t.Clip.objName!, "an object's name")),
        ("true goal", static t => t.Trigger is { goalItem: true, isTrueGoal: true }, static (_, t) => t.Trigger.isTrueGoal = t.Trigger.goalItem = true),
        ("goal", static t => t.Trigger is { goalItem: true, isTrueGoal: false }, static (p, t) =>
        {
            t.Trigger.goalItem = true;
            if (p.Numbers(t.Goal > 0)) p.Number(ref t.Goal);
        }),
        ("curio", static t => t.Trigger.goalItemLevel > 0, static (p, t) =>
        {
            if (p.Numbers(t.Trigger.goalItemLevel > 1)) p.Number(ref t.Trigger.goalItemLevel);
            else t.Trigger.goalItemLevel = 1;
        }),
        ("locked", static t => t.Touched is false, static (_, t) => t.Touched = false),
        ("unlocked", static t => t.Touched is true, static (_, t) => t.Touched = true),
        ("wiggles", static t => t.Wiggles, static (_, t) => t.Wiggles = true),
        ("hidden", static t => !t.Clip.enable, static (_, t) => t.Clip.enable = false),
    ];

    // How it moves.

    public static readonly (int Type, Action<Phrase, BaseAnimation_Trigger> Say)[] Motions =
    [
        Row<DoMove_Trigger>(static (p, m) =>
        {
            p.Word("move").Whose();
            var start = new Vector3(p.Owner.Middle + p.Owner.Pivot, 0);
            if (p.Has("back", m.End == start)) m.End = start;
            else if (p.Has("by", false))
            {
                p.Pair(ref m.End.X, ref m.End.Y);
                m.End += start;
            }
            else p.Word("to").Place(ref m.End, p.Owner);
            Run(p, m);
        }),
        Row<DoPath_Trigger>(static (p, m) =>
        {
            p.Word("move").Whose();
            m.closePath = p.Has("round", m.closePath);
            if (!m.closePath) p.Word("along");
            for (var i = 0; i == 0 || p.Has(";", i < m.wayPoints.Count); i++)
            {
                var point = new Vector3(i < m.wayPoints.Count ? m.wayPoints[i] : Vector2.Zero, 0);
                p.Place(ref point, p.Owner);
                if (p.Reading) m.wayPoints.Add(new(point.X, point.Y));
            }
            Run(p, m);
        }),
        Row<DoRotate_Trigger>(static (p, m) =>
        {
            p.Word("turn").Whose();
            var start = p.Owner.Clip.startRotate;
            if (p.Has("back", m.End == start)) m.End = start;
            else if (p.Has("by", false))
            {
                p.Number(ref m.End.Z);
                m.End += start;
            }
            else p.Word("to").Number(ref m.End.Z);
            Run(p, m);
        }),
        Row<DoScale_Trigger>(static (p, m) =>
        {
            p.Word("scale").Whose();
            if (p.Has("back", m.End == p.Owner.Clip.startScale)) m.End = p.Owner.Clip.startScale;
            else p.Word("to").Scale(ref m.End.X, ref m.End.Y);
            Run(p, m);
        }),
        Row<DOColor_Trigger>(static (p, m) => Run(p.Word("colour").Whose().Word("to").Colour(ref m.End), m)),
        Row<DoFrameAnim_Trigger>(static (p, m) =>
        {
            p.Word("pictures").Texts(ref m.sprites, "in");
            p.Seconds(ref m.interval);
            Times(p, m, back: false);
            Rests(p, ref m.startDelayTime, ref m.endDelayTime);
        }),
        Row<DoAnim_Trigger>(static (p, m) =>
        {
            p.Word("act").Whose().Text(ref m.animationName, "what the figure does");
            m.animationRes = p.Owner.Figure ?? "";
            Times(p, m, back: false);
            Rests(p, ref m.startDelayTime, ref m.endDelayTime);
            p.Flag(ref m.autoKill, "then reset");
        }),
    ];

    static (int, Action<Phrase, BaseAnimation_Trigger>) Row<T>(Action<Phrase, T> say) where T : BaseAnimation_Trigger, new() =>
        (new T().animType, (p, motion) => say(p.Flag(ref motion.autoPlay, "always"), (T)motion));

    static void Run<T>(Phrase p, TweenAnimation_Trigger<T> m) where T : struct
    {
        p.Word("in").Seconds(ref m.duration);
        var back = p.Has("and back", m.loopType == Loop.BackAndForth);
        m.loopType = back ? Loop.BackAndForth : Loop.Restart;
        Times(p, m, back);
        p.Choice(ref m.animationCurve, eases, Swinging);
        Rests(p, ref m.startDelayTime, ref m.endDelayTime);
        if (!back) p.Flag(ref m.autoKill, "then reset");
    }

    // There and back are two ways.
    static void Times(Phrase p, BaseAnimation_Trigger m, bool back)
    {
        var ways = back ? 2f : 1;
        var times = p.Reading ? 1 : m.loops / ways;
        var endless = m is DoAnim_Trigger ? 0 : -1;
        var ever = p.Has("for ever", m.loops == endless && !m.autoPlay);
        if (!ever && !m.autoPlay && p.Counts(times != 1)) p.Number(ref times).Word("times");
        if (p.Reading) m.loops = ever || m.autoPlay ? endless : (int)MathF.Round(times * ways);
    }

    static void Rests(Phrase p, ref float before, ref float after)
    {
        if (p.Has("after", before != 0)) p.Seconds(ref before);
        if (p.Has("resting", after != 0)) p.Seconds(ref after);
    }

    // What it answers.

    public static readonly (ActionType Type, Action<Phrase, KWEvent> Say)[] Happenings =
    [
        (ActionType.Click, static (p, e) =>
        {
            if (p.Word("tap").Counts(e.clickCount != 1)) p.Number(ref e.clickCount).Word("times in").Seconds(ref e.clickInterval);
        }),
        .. Words((ActionType.BeginDrag, "drag"), (ActionType.EndDrag, "drop"), (ActionType.PressDown, "press"), (ActionType.Press, "hold"), (ActionType.PressUp, "release"),
            (ActionType.Drag, "dragging"), (ActionType.Touch, "touching"), (ActionType.GoalItemFound, "found"), (ActionType.Hide, "hidden"), (ActionType.Show, "shown"),
            (ActionType.Create, "opened"), (ActionType.BackRoom, "entered"), (ActionType.Shake, "shaken"), (ActionType.GameCallBack, "now and then"),
            (ActionType.DoubleFingerZoom, "pinch"), (ActionType.None, "at once"), (ActionType.None, "when")),
        (ActionType.WaitTime, static (p, e) => p.Word("after").Seconds(ref e.waitTime)),
        (ActionType.Slide, static (p, e) => p.Word("swipe").Choice(ref e.slideDir, ways).Number(ref e.slideDis)),
        (ActionType.MultiSlide, static (p, e) =>
        {
            p.Word("pull").Choice(ref e.sDir, ways);
            if (p.Reading) (e.sDis, e.slideFingers) = (Endless, 1);
            if (p.Numbers(e.sDis != Endless)) p.Number(ref e.sDis);
            if (p.Has("with", e.slideFingers != 1)) p.Number(ref e.slideFingers).Word("fingers");
        }),
        (ActionType.Rotate, static (p, e) => p.Word("twist").Flag(ref e.reversal, "left")),
        (ActionType.ErasureTarget, static (p, e) =>
        {
            p.Word("rub from").Pair(ref e.erasurePos.minX, ref e.erasurePos.minY).Word("to").Pair(ref e.erasurePos.maxX, ref e.erasurePos.maxY);
            e.erasureAction = new() { dir = ErasureDir.LR, disLimit = 6, offTime = 0.06f };
        }),
        (ActionType.Erasure, static (p, e) =>
        {
            if (p.Word("rub").Has("with", e.addDragMoveID != 0)) p.One(ref e.addDragMoveID);
            e.erasure = new() { dir = ErasureDir.LR, disLimit = 8, offTime = 0.08f };
        }),
    ];

    const float Endless = 9999, Unbound = 1e6f;

    static IEnumerable<(ActionType, Action<Phrase, KWEvent>)> Words(params (ActionType Type, string Word)[] words) =>
        words.Select(static row => (row.Type, (Action<Phrase, KWEvent>)((p, _) => p.Word(row.Word))));

    /// <summary>"with it turn valve by -1 from 0 to 90": what follows the finger.</summary>
    public static void Follow(Phrase p, AdditionAction a, bool pinch)
    {
        var kind = pinch ? AdditionActionType.ChangeScale : a.addActionType;
        p.Word("with it").Choice(ref kind, [("move", AdditionActionType.ChangePosition), ("turn", AdditionActionType.ChangeRotate), ("scale", AdditionActionType.ChangeScale)]).Own(ref a.tsfItemID);
        a.addActionType = pinch ? AdditionActionType.DoubleFingerZoom : kind;
        var by = p.Reading ? Vector3.Zero : a.axis * a.speed;
        Value(p.Word("by"), ref by, bound: false);
        if (p.Reading) (a.speed, a.axis) = (1, by);
        if (pinch) p.Word("from").Number(ref a.minScale).Word("to").Number(ref a.maxScale);
        else if (p.Has("from", a.goValue))
        {
            a.goValue = true;
            Value(p, ref a.minValue, bound: true);
            Value(p.Word("to"), ref a.maxValue, bound: true);
        }
        else if (p.Reading) (a.minValue, a.maxValue) = (new(-Unbound), new(Unbound));
        a.canBack = !p.Has("one way", !a.canBack);

        void Value(Phrase p, ref Vector3 value, bool bound)
        {
            if (kind == AdditionActionType.ChangeScale) value.Z = bound ? 1 : 0;
            if (kind == AdditionActionType.ChangeScale) p.Scale(ref value.X, ref value.Y);
            else if (kind == AdditionActionType.ChangeRotate) p.Number(ref value.Z);
            else if (bound) p.Place(ref value, p.Named(a.tsfItemID));
            else p.Pair(ref value.X, ref value.Y);
        }
    }

    // What must hold.

    static readonly (string, (TransformType, Axis))[] places =
    [
        ("x", (TransformType.Position, Axis.X)), ("y", (TransformType.Position, Axis.Y)), ("turn", (TransformType.RotationIn360, Axis.Z)),
        ("width", (TransformType.Scale, Axis.X)), ("height", (TransformType.Scale, Axis.Y)),
    ];

    public static readonly (ConditionType Type, Action<Phrase, ConditionTrigger> Say)[] Tests =
    [
        (ConditionType.DurationTime, static (p, c) => p.Seconds(ref c.dTime).Word("passed")),
        (ConditionType.MultiTouch, static (p, c) => p.Word("fingers").Choice(ref c.multiTouch.compareType, compares).Number(ref c.multiTouch.touchCount)),
        (ConditionType.ContactCheck, static (p, c) =>
        {
            if (p.Reading) c.groups = [new ContactCheckTrigger { contactItemsID = [p.Me.Number] }];
            var meeting = (ContactCheckTrigger)c.groups[0];
            var (first, others) = (meeting.contactItemsID[0], meeting.contactItemsID[1..]);
            p.Own(ref first).Word("meets").Any(ref others);
            meeting.contactItemsID = [first, .. others];
        }),
        (ConditionType.StateCheck, static (p, c) => Groups(p, c, static (StateCheckTrigger group) => group.stateTriggers,
            static (p, t) => p.One(ref t.targetID).Choice(ref t.compareType, compares).Number(ref t.stateValue))),
        (ConditionType.TransformCheck, static (p, c) => Groups(p, c, static (TransformCheckTrigger group) => group.tsfTriggers, static (p, t) =>
        {
            var where = (t.tsfType, t.axis);
            p.Own(ref t.targetID).Choice(ref where, places);
            (t.tsfType, t.axis) = where;
            var pivot = t.tsfType != TransformType.Position ? 0 : t.axis == Axis.X ? p.Named(t.targetID).Pivot.X : p.Named(t.targetID).Pivot.Y;
            var value = t.tsfValue - pivot;
            p.Choice(ref t.compareType, compares).Number(ref value);
            t.tsfValue = value + pivot;
        })),
    ];

    // "a = 1 and b = 2 or c = 3"
    static void Groups<TGroup, TTest>(Phrase p, ConditionTrigger c, Func<TGroup, List<TTest>> tests, Action<Phrase, TTest> say) where TGroup : CheckTrigger, new() where TTest : new()
    {
        for (var i = 0; i == 0 || p.Has("or", i < c.groups.Count); i++)
        {
            if (p.Reading) c.groups.Add(new TGroup());
            var group = tests((TGroup)c.groups[i]);
            for (var k = 0; k == 0 || p.Has("and", k < group.Count); k++)
            {
                if (p.Reading) group.Add(new());
                say(p, group[k]);
            }
        }
    }

    // What comes of it.

    public static readonly (ResultType Type, Action<Phrase, TriggerResult> Say)[] Answers =
    [
        (ResultType.Animation, static (p, r) => p.Choice(ref r.animOpeType,
            [
                ("play", AnimationOperationType.Play), ("stop", AnimationOperationType.Kill), ("reset", AnimationOperationType.Stop),
            ]).Move(ref r.animItemID, ref r.animID).Then(ref r.callItemID)),
        (ResultType.ChangeSprite, static (p, r) =>
        {
            if (p.Has("show only", false)) p.Only(ref r.showItemsID, ref r.hideItemsID);
            else if (p.Has("show", r.showItemsID.Length > 0)) p.All(ref r.showItemsID);
            else p.Word("hide").All(ref r.hideItemsID, orMe: true);
        }),
        (ResultType.AddToDragList, static (p, r) => p.Word("carry").Own(ref r.dragItemID).Flag(ref r.moveCanvas, "and scroll")),
        (ResultType.PlaySound, static (p, r) =>
        {
            if (!p.Has("no sound", r.soundName.Length == 0)) p.Word("sound").Text(ref r.soundName, "a sound");
        }),
        (ResultType.ChangeRayCast, static (p, r) => p.Choice(ref r.enable, [("unlock", true), ("lock", false)]).Own(ref r.raycastItemID)),
        (ResultType.ChangeSibling, static (p, r) => p.Word("raise").Own(ref r.sibingItemID)),
        (ResultType.MobileVibration, static (p, r) => p.Word("buzz").Number(ref r.vibCount)),
        (ResultType.TargetComplete, static (p, r) => p.Word("mend").Own(ref r.completeTargetID)),
        (ResultType.ChangeColor, static (p, r) => p.Word("colour").Own(ref r.colorTargetGoID).Word("to").Colour(ref r.targetColor)),
        (ResultType.ChangePosition, static (p, r) =>
        {
            if (p.Reading) r.endValue = Vector3.Zero;
            By(p.Word("move").Own(ref r.tsfItemID), r);
            var (end, thing) = (r.endValue, p.Named(r.tsfItemID));
            if (r.increment) p.Pair(ref r.endValue.X, ref r.endValue.Y);
            else p.Place(ref r.endValue, thing);
            if (!p.Has("of the screen", r.isWorldPosition)) return;
            (r.isWorldPosition, r.endValue) = (true, p.Reading ? r.endValue - new Vector3(thing.Pivot, 0) : end);
        }),
        (ResultType.ChangeRotate, static (p, r) =>
        {
            if (p.Reading) r.endValue = Vector3.Zero;
            By(p.Word("turn").Own(ref r.tsfItemID), r).Number(ref r.endValue.Z);
        }),
        (ResultType.ChangeScale, static (p, r) =>
        {
            By(p.Word("scale").Own(ref r.tsfItemID), r).Scale(ref r.endValue.X, ref r.endValue.Y);
            if (r.increment) r.endValue.Z = 0;
        }),
        (ResultType.ChangeState, static (p, r) =>
        {
            p.One(ref r.stateTargetGoID);
            if (!p.Reading && r.operationType == OperationType.Random) p.Word("=");
            else p.Choice(ref r.operationType, [("=", OperationType.Set), ("+", OperationType.Add), ("-", OperationType.Minus)]);
            p.Number(ref r.stateValue);
            if (!p.Has("to", r.operationType == OperationType.Random)) return;
            r.operationType = OperationType.Random;
            p.Number(ref r.maxRandomValue);
        }),
        (ResultType.FocusWithScroll, static (p, r) =>
        {
            if (p.Reading) r.scrollFocus.ease = OutCubic;
            p.Word("look at").One(ref r.scrollFocus.focusTriId).Word("in").Seconds(ref r.scrollFocus.moveSp).Choice(ref r.scrollFocus.ease, eases, OutCubic);
        }),
        (ResultType.Blink, static (p, r) => p.Word("blink").Number(ref r.blinkDurtime[0]).Number(ref r.blinkDurtime[1]).Number(ref r.blinkDurtime[2])),
        (ResultType.RectMask2D, static (p, r) => p.Word("mask").Own(ref r.maskId)),
        (ResultType.ChangeRoom, static (p, r) =>
        {
            var (to, rooms) = (r.roomMessage.actId, r.roomMessage.roomInfos);
            if (p.Has("jolt", rooms.Count == 1))
            {
                var (by, seconds) = rooms is [{ aniInfos: [{ values: [_, var up, ..], duration: var time }, ..] }] ? (up, time) : (0, 0);
                p.Number(ref to).Word("by").Number(ref by).Word("in").Seconds(ref seconds);
                r.roomMessage = new() { actId = to, roomInfos = [new() { id = to, aniInfos = [Change(RoomAniType.move, seconds, 30, 0, by, 0, 0), Change(RoomAniType.scale, seconds, 6, 1.04f, 1)] }] };
                return;
            }
            var from = rooms.FirstOrDefault()?.id ?? 0;
            p.Word("enter").Number(ref to).Word("from").Number(ref from);
            r.roomMessage = new() { actId = to, roomInfos = [Zoom(from, 1, 1.25f, 1, 0, 0.45f), Zoom(to, 0.85f, 1, 0, 1, 0.5f)] };
        }),
        (ResultType.InvokeAction, static (p, r) => p.Word("call").Number(ref r.actionTriggerId).Values(r)),
        // To write them, RiddleWriter has to look at the steps.
        (ResultType.ChangeLogicID, static (p, r) =>
        {
            (r.logicItemID, r.logicid) = (p.Me.Number, Riddle.Here);
            if (p.Has("stay")) return;
            p.Word("go to step").Number(ref r.logicid);
            r.logicid--;
            if (p.Has("of")) p.One(ref r.logicItemID);
        }),
    ];

    const int OutCubic = 10;

    static Phrase By(Phrase p, TriggerResult r) => p.Choice(ref r.increment, [("to", false), ("by", true)]);

    static RoomInfo Zoom(int room, float size, float toSize, float alpha, float toAlpha, float seconds) =>
        new() { id = room, aniInfos = [Change(RoomAniType.scale, seconds, Swinging, size, toSize), Change(RoomAniType.alpha, seconds, Swinging, alpha, toAlpha)] };

    static RoomAniInfo Change(RoomAniType type, float seconds, int ease, params float[] values) => new() { aniType = type, values = values, duration = seconds, aniEase = ease };
}
