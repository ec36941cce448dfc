/*
 * Builds an animation object from plain numbers and starts it on a clip. Play calls Motion, which
 * picks the kind by animtionType, puts start values on the clip where the kind has them, and fills
 * in the timing through Timed. Only then does Play join the animation to the clip and set it
 * going. The order matters, because an animation takes the clip as it stands at that moment for
 * its start.
 */
namespace Peekarium;

/// <summary>A motion without end in a scene whose clips have no triggers.</summary>
public sealed class ClipAnimation
{
    public int animtionType, curve, loopType, pathType;
    public bool closePath;
    public double duration, startDelayTime, endDelayTime;
    public double[]? startValue, endValue;
    public string[]? framClipsName;
    public double[]? wayPoints;

    /// <summary>Starts the motion on a clip; none for an unknown kind.</summary>
    public BaseAnimation_Trigger? Play(Image clip, IReadOnlyList<Sprite> sprites)
    {
        var motion = Motion(clip, sprites);
        if (motion is null) Stage.Now.Log(LogKind.Warning, $"There is no clip animation of type {animtionType}.");
        motion?.SetClipAnimation(clip);
        motion?.PlayAnimation(null);
        return motion;
    }

    BaseAnimation_Trigger? Motion(Image clip, IReadOnlyList<Sprite> sprites)
    {
        switch (animtionType)
        {
            // A move starts from where the clip stands; startValue is not read. A missing end
            // counts as the zero vector.
            case 0: return Timed(new DoMove_Trigger(), Vector(endValue) ?? default);
            case 1:
                clip.Rotation = Vector(startValue) ?? clip.Rotation;
                var turn = Vector(endValue) ?? default;
                // The remainder keeps its sign: 450 becomes 90, -450 becomes -90 and 360 becomes
                // 0, so less than a full turn is left.
                return Timed(new DoRotate_Trigger(), new Vector3(turn.X % 360, turn.Y % 360, turn.Z % 360));
            case 2:
                clip.Scale = Vector(startValue) ?? clip.Scale;
                return Timed(new DoScale_Trigger(), Vector(endValue) ?? Vector3.One);
            case 3:
                clip.Tint = Tint(startValue) ?? clip.Tint;
                return Timed(new DOColor_Trigger(), Tint(endValue) ?? Color.White);
            case 4:
                // duration is the time per frame here, at least 0.1. A name without a matching
                // sprite leaves a null in its place, so the later frames keep their positions.
                return new DoFrameAnim_Trigger
                {
                    interval = Math.Max((float)duration, 0.1f),
                    startDelayTime = (float)startDelayTime,
                    endDelayTime = (float)endDelayTime,
                    NaturalSizes = true,
                    Frames = [.. (framClipsName ?? []).Select(name => sprites.FirstOrDefault(sprite => sprite.Name == name))],
                };
            case 5:
                // Points lie flat in threes and the third number is dropped: 0, 0, 0, 5, 2, 0
                // gives (0, 0) and (5, 2). A length that is not a multiple of three gives no
                // points at all.
                var points = wayPoints is { Length: > 0 } flat && flat.Length % 3 == 0 ? flat.Chunk(3) : [];
                return Timed(new DoPath_Trigger
                {
                    closePath = closePath,
                    Straight = pathType == 0,
                    wayPoints = [.. points.Select(static point => new Vector2((float)point[0], (float)point[1]))],
                }, default);
            default: return null;
        }
    }

    TweenAnimation_Trigger<T> Timed<T>(TweenAnimation_Trigger<T> motion, T end) where T : struct
    {
        (motion.duration, motion.startDelayTime, motion.endDelayTime) = ((float)duration, (float)startDelayTime, (float)endDelayTime);
        (motion.animationCurve, motion.loopType, motion.End) = (curve, (Loop)loopType, end);
        return motion;
    }

    /// <summary>
    /// Null or fewer than three numbers gives null, so the caller can fall back on its own default;
    /// further numbers are ignored. Tint does the same with four.
    /// </summary>
    static Vector3? Vector(double[]? values) => values is [var x, var y, var z, ..] ? new((float)x, (float)y, (float)z) : null;
    static Color? Tint(double[]? values) => values is [var r, var g, var b, var a, ..] ? new((float)r, (float)g, (float)b, (float)a) : null;
}
