namespace Peekarium;

/// <summary>A clip as the editors show it: it can be chosen and moved, and does nothing else.</summary>
public sealed class EditClip : PictureMask, IPress, IClick, IDrag
{
    internal const float FrameRim = 28;

    readonly ClipEditor editor;
    Vector2 grabbed;
    bool wasChosen;

    public EditClip(LevelClip info, ClipEditor editor) : base(info.clipName)
    {
        (this.info, this.editor) = (info, editor);
        Show();
    }

    /// <summary>What the file will hold; its order and its parent are those in the scene.</summary>
    public LevelClip info { get; }

    /// <summary>What is done to it, or plays, leaves the clip as it is.</summary>
    public LevelClip Copy() => JsonMembers.Read<LevelClip>(JsonMembers.Write(info));

    public int id => info.triggerInfo?.id ?? 0;

    /// <summary>Takes the looks that the record says. A hidden clip is seen faintly while it, or something on it, is chosen.</summary>
    public void Show()
    {
        Name = info.objName is { Length: > 0 } own ? own : info.clipName;
        Sprite = editor.LoadSprite(info.clipName);
        (Size, Pivot, AnchoredPosition) = (new(info.width, info.height), info.pivot, new(info.dx, info.dy));
        (Rotation, Scale, Tint) = (info.startRotate, info.startScale, info.startColor);
        // The halves of a picture to mend cut what lies on them, and their frames lie over all, whatever the file says.
        Cuts = info.Mask || Name is "UpBGMask" or "DownBGMask";
        var frame = Name is "UpMaskBorder" or "DownMaskBorder";
        (Surface, Hits) = (frame ? new PictureFrameSurface(FrameRim) : null, !frame);
        var asked = editor.Chosen is { } chosen && (chosen == this || chosen.IsBelow(this));
        (Active, Alpha) = (info.enable || asked, info.enable ? 1 : 0.6f);
    }

    public void PointerDown(Pointer p)
    {
        wasChosen = editor.Chosen == this;
        editor.Choose(this);
    }

    public void PointerUp(Pointer p) { }

    // A second press looks for what lies beneath.
    public void PointerClick(Pointer p)
    {
        if (!wasChosen) return;
        EditClip[] under = [.. Stage!.HitsAt(p.Position).OfType<EditClip>()];
        editor.Choose(under[(Array.IndexOf(under, this) + 1) % under.Length]);
    }

    public void BeginDrag(Pointer p) => grabbed = Parent!.ScreenToLocal(p.Start) - AnchoredPosition;

    public void Drag(Pointer p)
    {
        AnchoredPosition = Parent!.ScreenToLocal(p.Position) - grabbed;
        (info.dx, info.dy) = (MathF.Round(X), MathF.Round(Y));
    }

    public void EndDrag(Pointer p) { }

    public void Grow(float factor)
    {
        (info.width, info.height) = (info.width * factor, info.height * factor);
        Show();
    }

    public void Turn(float radians)
    {
        info.startRotate.Z += radians * 180 / MathF.PI;
        Show();
        info.startRotate = Rotation;
    }
}
