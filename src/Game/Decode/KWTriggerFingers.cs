/*
 * Measures gestures of a set number of fingers, and the turning of a knob, for the live clause.
 * Step reaches the CheckAction methods each frame; for most gestures the first fitting frame sets
 * a bit in engaged and stores where it began, and later frames measure from there. Amounts go to
 * CheckAdditionAction for whatever follows the fingers, while Try decides about firing. Methods
 * that may fire keep the clause in a local, since firing can replace live in the middle of a walk.
 */
namespace Peekarium;

// Several fingers on the clip, and one that turns it like a knob.
public sealed partial class KWTrigger
{
    const float PinchShare = 0.2f;

    /// <summary>
    /// Starting points hold only while their gesture is engaged; knobStart is an arm from
    /// ScreenPosition to the pointer, not a point on the screen.
    /// </summary>
    Vector2 slideStart, otherStart, slideLast, knobStart;
    float preDis, doubleTouchLastDis, lastAngle;
    bool isZoom, ownPinch;

    static IReadOnlyList<Touch> Touches => Stage.Now.Touches;

    /// <summary>Whether at least so many fingers are down and the first of them lie on the clip.</summary>
    bool OnClip(int fingers)
    {
        var touches = Touches;
        if (touches.Count < fingers) return false;
        for (var i = 0; i < fingers; i++)
            if (!Stage.Now.HitsAt(touches[i].Position).Contains(this)) return false;
        return true;
    }

    /// <summary>
    /// One bit of a long for each type, so type values must lie within 0 to 63; a larger shift
    /// would wrap onto another type's bit.
    /// </summary>
    bool Engaged(ActionType type) => (engaged & 1L << (int)type) != 0;
    void Engage(ActionType type) => engaged |= 1L << (int)type;
    void LetGo(ActionType type) => engaged &= ~(1L << (int)type);

    void CheckAction_MultiSlide(float seconds)
    {
        var (clause, touches) = (live!, Touches);
        foreach (var e in clause.events)
        {
            if (e.Played != ActionType.MultiSlide) continue;
            if (touches.Count == 0 || touches.Count != e.slideFingers) { LetGo(ActionType.MultiSlide); continue; }
            var (first, other) = (touches[0], touches[Math.Min(1, touches.Count - 1)].Position);
            if (!Engaged(ActionType.MultiSlide))
            {
                if (!OnClip(e.slideFingers)) return;
                Engage(ActionType.MultiSlide);
                (slideStart, slideLast, otherStart) = (first.Position, first.Position, other);
            }
            // Followers get this frame's step scaled by time, while firing looks at the whole way:
            // from x 100 to 160 in one frame of 0.02 s gives a step of 1.2, and a way of 60 that
            // passes an sDis of 50.
            var step = (first.Position - slideLast) * seconds;
            CheckAdditionAction(e, Along(e.sDir, step));
            if (Slid(e, first.Position - slideStart, other.X - otherStart.X)) Try(clause, e);
            slideLast = first.Position;
        }
    }

    /// <summary>
    /// Positive along the direction, negative against it: UpperLeft with a step of (-3, 2) gives 5.
    /// OppositeHorizontal and RelativeHorizontal give 0.
    /// </summary>
    static float Along(Direction direction, Vector2 step) => direction switch
    {
        Direction.Left => -step.X,
        Direction.Right => step.X,
        Direction.Up => step.Y,
        Direction.Down => -step.Y,
        Direction.UpperRight => step.X + step.Y,
        Direction.UpperLeft => step.Y - step.X,
        Direction.LowerRight => step.X - step.Y,
        Direction.LowerLeft => -step.X - step.Y,
        _ => 0,
    };

    /// <param name="way">Of the first finger.</param>
    /// <param name="other">Of the second, across.</param>
    bool Slid(KWEvent e, Vector2 way, float other)
    {
        var (far, ordered) = (e.sDis, slideStart.X < otherStart.X);
        // Diagonals need the distance on both axes. RelativeHorizontal wants both fingers to have
        // come that far towards each other, while OppositeHorizontal ignores sDis and asks only
        // whether they part in this frame.
        return e.sDir switch
        {
            Direction.Left => way.X < -far,
            Direction.Right => way.X > far,
            Direction.Up => way.Y > far,
            Direction.Down => way.Y < -far,
            Direction.UpperRight => way.X > far && way.Y > far,
            Direction.UpperLeft => way.X < -far && way.Y > far,
            Direction.LowerRight => way.X > far && way.Y < -far,
            Direction.LowerLeft => way.X < -far && way.Y < -far,
            Direction.OppositeHorizontal => Touches.Count > 1 && Spreads(ordered ? 1 : -1),
            Direction.RelativeHorizontal => Touches.Count > 1 && (ordered ? way.X > far && other < -far : way.X < -far && other > far),
            _ => false,
        };

        static bool Spreads(float side) => Touches[0].Delta.X * side < 0 && Touches[1].Delta.X * side > 0;
    }

    // Without any finger the press is as it was.
    void CheckAction_MultiPress()
    {
        if (Touches.Count == 0) return;
        var clause = live!;
        foreach (var e in clause.events)
        {
            if (e.Played != ActionType.MultiPress) continue;
            var counted = Touches.Count == e.multiPressFingers;
            if (Debuger.EnableLog) TellPress(counted);
            // A wrong number of fingers only lets go. With the right number but a finger off the
            // clip, a press that had begun may also break the clause.
            Hold(clause, e, counted && OnClip(e.multiPressFingers), breaks: counted);
        }
    }

    // For those who make levels: where each finger is, and what it meets.
    void TellPress(bool counted)
    {
        if (!counted) { Debuger.Log("手指数目不对"); return; }
        foreach (var touch in Touches)
        {
            Debuger.Log($"触摸位置{touch.Position}");
            var hits = Stage.Now.HitsAt(touch.Position).TakeWhile(hit => hit != this).Count();
            for (var i = 0; i < hits; i++) Debuger.Log("触摸非目标");
            if (hits == Stage.Now.HitsAt(touch.Position).Count) { Debuger.Log("没遇触摸到"); return; }
            Debuger.Log($"触摸目标物体{Name}");
        }
        Debuger.Log("都触摸到");
    }

    void CheckAction_DoubleFingerZoom()
    {
        if (First(ActionType.DoubleFingerZoom) is not { } e) return;
        var clause = live!;
        if (Touches.Count != 2) { LetGo(ActionType.DoubleFingerZoom); return; }
        var apart = Apart;
        if (!Engaged(ActionType.DoubleFingerZoom))
        {
            if (!OnClip(2)) return;
            Engage(ActionType.DoubleFingerZoom);
            preDis = apart;
            if (Debuger.EnableLog) TellPinch("初始1***", "初始2***");
        }
        // From 100 apart, 150 gives 1.5 and 50 gives 0.5, handed on as -0.5: the sign tells wider
        // from narrower than at the start, not since the last frame.
        var ratio = apart / preDis;
        if (Debuger.EnableLog)
        {
            TellPinch("移动***", "移动***");
            Debuger.Log(apart >= preDis ? $"增量{ratio}" : $"增量-{ratio}");
        }
        CheckAdditionAction(e, apart >= preDis ? ratio : -ratio);
        Try(clause, e);
    }

    static void TellPinch(string first, string second)
    {
        Debuger.Log($"{first}{Touches[0].Position}");
        Debuger.Log($"{second}{Touches[1].Position}");
    }

    /// <summary>
    /// At least 1, so that the division by preDis cannot meet zero. Two touches must be there.
    /// </summary>
    static float Apart => Math.Max(1, Vector2.Distance(Touches[0].Position, Touches[1].Position));

    void CheckAction_DoubleFingerZoomPro(float seconds)
    {
        if (First(ActionType.DoubleFingerZoomPro) is not { } e) return;
        var clause = live!;
        if (Touches.Count != 2)
        {
            isZoom = false;
            Break(clause);
            return;
        }
        if (CheckCondition(e, out _) == ConditionState.Fail) return;
        var (first, second) = (Touches[0], Touches[1]);
        if (second.Phase == TouchPhase.Began)
        {
            // Settled only as the second finger lands, and kept for the pinch. The first finger's
            // hit counts before the second's, which is asked only when the first gives null.
            ownPinch = (GameUtility.UiHitted(first.Position) ?? GameUtility.UiHitted(second.Position)) == this;
            if (!ownPinch) Break(clause);
        }
        if (!ownPinch) return;
        if (first.Phase == TouchPhase.Moved || second.Phase == TouchPhase.Moved)
        {
            // The first moving frame measures against itself and so gives 0; after that, 50 wider
            // in 0.02 s gives 50 * 0.2 * 0.02 = 0.2.
            if (!isZoom) doubleTouchLastDis = Apart;
            isZoom = true;
            CheckAdditionAction(e, (Apart - doubleTouchLastDis) * PinchShare * seconds);
            doubleTouchLastDis = Apart;
        }
        if (second.Phase != TouchPhase.Ended) return;
        isZoom = false;
        Try(clause, e);
    }

    // Never fires: it only leads what turns with the finger round the clip's pivot.
    void CheckAction_Rotate()
    {
        if (First(ActionType.Rotate) is not { } e) return;
        if (operationState < 0) { LetGo(ActionType.Rotate); return; }
        var arm = PointerPosition - ScreenPosition;
        if (!Engaged(ActionType.Rotate))
        {
            Engage(ActionType.Rotate);
            (knobStart, lastAngle) = (arm, 0);
        }
        // Signed angle from the starting arm to the present one, between -180 and 180: from (1, 0)
        // to (0, 1) it is 90.
        var angle = MathF.Atan2(knobStart.X * arm.Y - knobStart.Y * arm.X, Vector2.Dot(knobStart, arm)) * 180 / MathF.PI;
        if (lastAngle == 0) lastAngle = angle;
        var turn = MathF.Abs(angle - lastAngle) < 180 ? angle - lastAngle : -MathF.Abs(MathF.Abs(angle) - MathF.Abs(lastAngle));
        CheckAdditionAction(e, e.reversal ? -turn : turn);
        lastAngle = angle;
    }
}
