/*
 * Plays a clip's position, rotation, scale or tint from its present value to an end, and passes
 * the settings through JSON. The generic base builds the sequence of pause, motion and pause; each
 * subclass supplies how its value is read and written, the tween, the JSON key of the end and the
 * field of the saved data. Begin records Start, which StopAnimation and SaveStart use, while
 * PlayAnimation records From for each play. SaveStart and SaveEnd work out where the clip stands
 * before and after without running the tween.
 */
namespace Peekarium;

/// <summary>Leads one value of the clip from where it stands to an end.</summary>
public abstract class TweenAnimation_Trigger<T> : BaseAnimation_Trigger where T : struct
{
    const float Shortest = 0.1f;

    /// <summary>
    /// Negative delays count as zero when a play is built; the fields themselves keep what was
    /// read.
    /// </summary>
    public float duration = 1, startDelayTime, endDelayTime;
    public int animationCurve = 32;
    public Loop loopType = Loop.BackAndForth;
    public T Start, End;

    /// <summary>Where this play began: the clip may have got about since it was made.</summary>
    protected T From { get; private set; }

    /// <summary>The clip's value.</summary>
    protected abstract T Value { get; set; }
    protected abstract Tween Motion();
    protected abstract JsonMembers EndMember(JsonMembers json);

    /// <summary>Whether there is anywhere to go.</summary>
    protected virtual bool Leads => true;
    /// <summary>
    /// A negative loop count is endless, so it isn't finite even while the sequence moves.
    /// </summary>
    protected override bool Finite => loops >= 0 && seq is { Moving: true };

    /// <summary>
    /// Fields go in by ref, so the chain can replace them. WayMember gives a subclass a place right
    /// after the duration, and the end value comes last.
    /// </summary>
    public override JsonMembers Members(JsonMembers json) => EndMember(WayMember(base.Members(json).Real(ref duration))
        .Real(ref startDelayTime).Real(ref endDelayTime).Int(ref animationCurve, "curve").Number(ref loopType).Int(ref loops));

    protected virtual JsonMembers WayMember(JsonMembers json) => json;

    protected override void Begin() => Start = Value;

    public override void PlayAnimation(Action? action)
    {
        // A call during a play, or with nowhere to lead, ends here: the running play goes on and
        // the new action isn't called.
        if (onPlayMode || !Leads) return;
        (onPlayMode, From) = (true, Value);
        // The raised duration stays in the field: 0 becomes 0.1, and Members then passes on 0.1.
        duration = Math.Max(duration, Shortest);
        // A loop count of 0 plays once; negative counts go to Loop unchanged.
        seq = new Sequence(Clip)
            .Pause(Math.Max(startDelayTime, 0))
            .Append(Motion().Ease(Ease.Number(animationCurve)))
            .Pause(Math.Max(endDelayTime, 0))
            .Play().Loop(loops == 0 ? 1 : loops, loopType)
            .Then(() =>
            {
                // With autoKill the value jumps back to Start. Otherwise it stays where the motion
                // left it, and only the play flag is cleared so that it can play again.
                if (autoKill) StopAnimation();
                else onPlayMode = false;
                // Called last, when the clip's value is settled, so the action sees the final
                // state.
                action?.Invoke();
            });
    }

    public override void StopAnimation()
    {
        // The tween is killed before the value is put back, or it could still write over Start.
        KillAnimation();
        Value = Start;
    }

    /// <summary>
    /// Takes the clip's present value as the new end; the path has no single end and clears its
    /// points instead.
    /// </summary>
    public override void RestartValue() => End = Value;

    protected virtual T Last => End;
    protected abstract void Save(DecodeClipData data, T value);
    public override void SaveStart(DecodeClipData data) => Save(data, Start);
    /// <summary>
    /// Going back and forth an even number of times ends where the play began: 2 loops save From, 3
    /// save Last. A count of 0 plays once and so saves Last, and autoKill overrides both because
    /// StopAnimation restores Start.
    /// </summary>
    public override void SaveEnd(DecodeClipData data) => Save(data, autoKill ? Start : loopType == Loop.BackAndForth && loops > 0 && loops % 2 == 0 ? From : Last);
}

/// <summary>
/// Moves in the plane: Z is read as 0 and dropped on writing, so the Z of endPos has no effect.
/// </summary>
public sealed class DoMove_Trigger : TweenAnimation_Trigger<Vector3>
{
    public override int animType => 0;
    protected override Vector3 Value { get => new(Clip.AnchoredPosition, 0); set => Clip.AnchoredPosition = new(value.X, value.Y); }
    protected override Tween Motion() => Clip.MoveTo(new(End.X, End.Y), duration);
    protected override JsonMembers EndMember(JsonMembers json) => json.Vector(ref End, "endPos");
    protected override void Save(DecodeClipData data, Vector3 value) => data.pos = new(value.X, value.Y);
}

public sealed class DoRotate_Trigger : TweenAnimation_Trigger<Vector3>
{
    public override int animType => 1;
    protected override Vector3 Value { get => Clip.Rotation; set => Clip.Rotation = value; }
    /// <summary>
    /// An end beyond one full turn asks for all its turns: 720 or -720 does, exactly 360 doesn't.
    /// </summary>
    protected override Tween Motion() => Clip.RotateTo(End, duration, allTurns: MathF.Abs(End.Z) > 360);
    protected override JsonMembers EndMember(JsonMembers json) => json.Vector(ref End, "endRotate");
    protected override void Save(DecodeClipData data, Vector3 value) => data.rot = value;
}

public sealed class DoScale_Trigger : TweenAnimation_Trigger<Vector3>
{
    /// <summary>
    /// The default of a vector is zero, which would shrink the clip to nothing where no end is
    /// given.
    /// </summary>
    public DoScale_Trigger() => End = Vector3.One;

    public override int animType => 2;
    protected override Vector3 Value { get => Clip.Scale; set => Clip.Scale = value; }
    protected override Tween Motion() => Clip.ScaleTo(End, duration);
    protected override JsonMembers EndMember(JsonMembers json) => json.Vector(ref End, "endScale");
    protected override void Save(DecodeClipData data, Vector3 value) => data.scale = value;
}

public sealed class DOColor_Trigger : TweenAnimation_Trigger<Color>
{
    public DOColor_Trigger() => End = Color.White;

    public override int animType => 3;
    protected override Color Value { get => Clip.Tint; set => Clip.Tint = value; }
    protected override Tween Motion() => Clip.ColorTo(End, duration);
    protected override JsonMembers EndMember(JsonMembers json) => json.Tint(ref End, "endColor");
    protected override void Save(DecodeClipData data, Color value) => data.color = value;
}

/// <summary>Follows a curve through points.</summary>
public sealed class DoPath_Trigger : TweenAnimation_Trigger<Vector3>
{
    public bool closePath;
    /// <summary>Straight from point to point, which level files don't know.</summary>
    public bool Straight;
    public List<Vector2> wayPoints = [];

    /// <summary>
    /// Replaces the base's default curve of 32; a curve in the JSON can still replace this one.
    /// </summary>
    public DoPath_Trigger() => animationCurve = 1;

    public override int animType => 5;
    /// <summary>
    /// Without points PlayAnimation returns before Motion is asked for.
    /// </summary>
    protected override bool Leads => wayPoints.Count > 0;
    /// <summary>
    /// A closed path comes back to its beginning. The check for an empty list also keeps the last
    /// point from being read where there is none.
    /// </summary>
    protected override Vector3 Last => closePath || wayPoints.Count == 0 ? From : new(wayPoints[^1], 0);
    protected override Vector3 Value { get => new(Clip.AnchoredPosition, 0); set => Clip.AnchoredPosition = new(value.X, value.Y); }
    protected override Tween Motion() => Clip.Along(wayPoints, duration, curved: !Straight, closePath);
    protected override JsonMembers WayMember(JsonMembers json) => json.Bool(ref closePath);

    protected override JsonMembers EndMember(JsonMembers json)
    {
        // The points travel as one flat list: (1, 2) and (3, 4) become 1, 2, 3, 4.
        float[] flat = [.. wayPoints.SelectMany(static point => new[] { point.X, point.Y })];
        json.Reals(ref flat, "wayPoints");
        // Pairs the numbers up again. An odd count can't be paired, so the whole path is dropped
        // and leads nowhere.
        wayPoints = flat.Length % 2 == 0 ? [.. flat.Chunk(2).Select(static point => new Vector2(point[0], point[1]))] : [];
        return json;
    }

    public override void RestartValue() => wayPoints.Clear();
    protected override void Save(DecodeClipData data, Vector3 value) => data.pos = new(value.X, value.Y);
}
