/*
 * Turns the running amount of a gesture into a change of a clip. Members reads the kind first and
 * then only the fields that kind uses. Check is the entry for each frame: Erasure shows one of two
 * clips, while the other kinds look up a target and hand the amount to Follow, Zoom or Pose.
 * Follow and Zoom build on earlier frames, but Pose sets the value outright. The target and the
 * sum in curValue live on between calls.
 */
namespace Peekarium;

public enum AdditionActionType { ChangePosition, ChangeRotate, ChangeScale, DoubleFingerZoom, GyroAttitude, Erasure }

/// <summary>Follows a gesture while it goes on: moves, turns, sizes or shows another clip.</summary>
public sealed class AdditionAction : IJsonRecord
{
    public AdditionActionType addActionType;
    public int tsfItemID;
    /// <summary>The bounds are for the clip's own value, not for what this action has added.</summary>
    public bool goValue;
    /// <summary>Follows the gesture back as well.</summary>
    public bool canBack;
    public TransformType transType;
    public Vector3 minValue, maxValue;
    public float speed = 1, minScale = 1, maxScale = 2;
    /// <summary>Each axis's share of the movement.</summary>
    public Vector3 axis = Vector3.UnitX;
    /// <summary>Shown by a stroke to the left or up, and by one to the right or down.</summary>
    public int luEraTriID, rdEraTriID;

    /// <summary>
    /// What Follow has added so far, counted from zero and used only when goValue is off. It is not
    /// among the Members, so it is not stored.
    /// </summary>
    Vector3 curValue;
    KWTrigger? target;

    public JsonMembers Members(JsonMembers json)
    {
        json.Number(ref addActionType);
        return addActionType switch
        {
            AdditionActionType.ChangePosition or AdditionActionType.ChangeRotate or AdditionActionType.ChangeScale =>
                json.Bool(ref goValue).Real(ref speed).Bool(ref canBack).Int(ref tsfItemID).Vector(ref minValue).Vector(ref maxValue).Vector(ref axis),
            AdditionActionType.DoubleFingerZoom => json.Real(ref minScale).Real(ref maxScale).Real(ref speed).Bool(ref canBack).Int(ref tsfItemID).Vector(ref axis),
            AdditionActionType.GyroAttitude => json.Number(ref transType).Real(ref speed).Int(ref tsfItemID).Vector(ref minValue).Vector(ref maxValue),
            AdditionActionType.Erasure => json.Int(ref luEraTriID).Int(ref rdEraTriID),
            _ => json,
        };
    }

    /// <summary>One frame of the gesture, and how far it went.</summary>
    public void Check(ITriggerScene scene, float amount)
    {
        // Handled before the target is looked up, because this kind has no tsfItemID. An amount of
        // zero counts as right or down.
        if (addActionType == AdditionActionType.Erasure)
        {
            scene.Find(amount < 0 ? luEraTriID : rdEraTriID)?.ShowItem();
            return;
        }
        // Looked up again once the clip is gone. Find may give none, which is why the steps below
        // test for null.
        if (!target.Alive()) target = scene.Find(tsfItemID);
        switch (addActionType)
        {
            case AdditionActionType.ChangePosition or AdditionActionType.ChangeRotate or AdditionActionType.ChangeScale: Follow(amount); break;
            case AdditionActionType.DoubleFingerZoom: Zoom(amount); break;
            // The amount is a share of the way here: speed 2 and amount 0.25 give 0.5, halfway
            // from minValue to maxValue, and a negative product stays at minValue.
            case AdditionActionType.GyroAttitude: Pose(Math.Clamp(speed * amount, 0, 1)); break;
        }
    }

    void Follow(float amount)
    {
        if (amount <= 0 && !canBack) return;
        var step = axis * (speed * amount);
        if (goValue)
        {
            // Passing the step rather than the axis leaves the clip alone when nothing moves, even
            // if it stands outside the bounds.
            if (target is not null) Value = Bounded(Value + step, step);
            return;
        }
        var before = curValue;
        curValue = Bounded(curValue + step, axis);
        // Only the part that fitted within the bounds is added: with curValue 8, a step of 5 and a
        // maximum of 10, the clip moves by 2. The sum grows even while there is no target.
        if (target is not null) Value += curValue - before;
    }

    /// <summary>Kept within the bounds on each axis that moves.</summary>
    Vector3 Bounded(Vector3 value, Vector3 moves)
    {
        return new(On(value.X, moves.X, minValue.X, maxValue.X), On(value.Y, moves.Y, minValue.Y, maxValue.Y), On(value.Z, moves.Z, minValue.Z, maxValue.Z));

        // An axis that does not move keeps its value, so its bounds may stay unset. Should min
        // exceed max, max wins, where Math.Clamp would throw.
        static float On(float value, float move, float min, float max) => move == 0 ? value : Math.Min(Math.Max(value, min), max);
    }

    /// <summary>
    /// The clip's property that this kind changes. Callers must have checked that target is not
    /// null. A position has no depth, so Z reads as 0 and is dropped when set.
    /// </summary>
    Vector3 Value
    {
        get => addActionType switch
        {
            AdditionActionType.ChangePosition => new(target!.AnchoredPosition, 0),
            AdditionActionType.ChangeRotate => target!.Rotation,
            _ => target!.Scale,
        };
        set
        {
            switch (addActionType)
            {
                case AdditionActionType.ChangePosition: target!.AnchoredPosition = new(value.X, value.Y); break;
                case AdditionActionType.ChangeRotate: target!.Rotation = value; break;
                default: target!.Scale = value; break;
            }
        }
    }

    void Zoom(float amount)
    {
        if (target is null || (!canBack && amount * speed < 0)) return;
        // The sign of speed only decides, in the test above, which way counts as back; the size of
        // the step uses its absolute value.
        var scale = target.Scale + axis * (MathF.Abs(speed) * amount);
        if (scale.X < minScale) scale = new(minScale, minScale, 1);
        // Only X is tested, but X and Y are both set. With maxScale 2, a scale of (2.3, 1.9, 1)
        // becomes (2, 2, 1).
        if (scale.X > maxScale) scale = new(maxScale, maxScale, 1);
        target.Scale = scale;
    }

    void Pose(float way)
    {
        if (target is null) return;
        var value = Vector3.Lerp(minValue, maxValue, way);
        switch (transType)
        {
            case TransformType.Position: target.AnchoredPosition = new(value.X, value.Y); break;
            case TransformType.Rotation: target.Rotation = value; break;
            case TransformType.Scale: target.Scale = value; break;
        }
    }
}
