namespace Peekarium;

// Rubbing, and a picture that runs past.
public sealed partial class KWTrigger
{
    Vector2 checkDrag;
    float eratimmer;
    // The last counted stroke: across -1 or 1, up -1 or down 1, 0 for none.
    (int Across, int Down) stroke;

    void CheckAction_Erasure(float seconds)
    {
        if (operationState < 0 || First(ActionType.Erasure) is not { } e) return;
        if (e.addDragMoveID != 0 && operationState == 1 && Find(e.addDragMoveID) is { } tool) AddToDragList(tool, false);
        Rub(e, e.erasure, PointerPosition, seconds);
    }

    // Here the clip itself rubs, while it lies in its box.
    void CheckAction_ErasureTarget(float seconds)
    {
        if (First(ActionType.ErasureTarget) is not { } e || (operationState < 0 && !e.erasureWithOutPointer)) return;
        var (at, box) = (AnchoredPosition, e.erasurePos);
        if (at.X >= box.minX && at.X <= box.maxX && at.Y >= box.minY && at.Y <= box.maxY) Rub(e, e.erasureAction, at, seconds);
    }

    /// <summary>Looks at the way now and then. Only a stroke in another direction counts.</summary>
    void Rub(KWEvent e, Erasure limits, Vector2 at, float seconds)
    {
        eratimmer += seconds;
        if (eratimmer <= limits.offTime) return;
        eratimmer = 0;
        var way = at - checkDrag;
        checkDrag = at;
        var next = stroke;
        if (limits.dir == ErasureDir.UD) next.Down = MathF.Abs(way.Y) > limits.disLimit ? -MathF.Sign(way.Y) : stroke.Down;
        else if (limits.dir == ErasureDir.LR) next.Across = MathF.Abs(way.X) > limits.disLimit ? MathF.Sign(way.X) : stroke.Across;
        else if (way.Length() >= limits.disLimit && way.X != 0) next.Across = MathF.Sign(way.X);
        if (next == stroke) return;
        stroke = next;
        Try(live!, e);
        CheckAdditionAction(e, limits.dir == ErasureDir.UD ? next.Down : next.Across);
    }

    void CheckAction_UVScroll(float seconds)
    {
        if (First(ActionType.UVScroll) is { } e) TextureOffset += new Vector2(e.USpeed, e.VSpeed) * seconds;
    }
}
