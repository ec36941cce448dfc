namespace Peekarium.Engine;

/// <summary>A picture that answers a click. It gives way under the finger and springs back.</summary>
public class Button(string name, string? picture = null) : Image(name, picture), IPress, IClick
{
    /// <summary>What a click does. Add to it, or set it to replace all that was there.</summary>
    public Action? Clicked { get; set; }

    /// <summary>Does what a click does, from code.</summary>
    public void Click() => Clicked?.Invoke();

    /// <summary>How it springs back.</summary>
    protected virtual Func<float, float> Spring => Ease.OutElastic;

    /// <summary>Heard at each click of the player: the place for its sound.</summary>
    protected virtual void OnClick() { }

    const float Pressed = 0.9f;

    Tween? motion;
    bool held;

    public virtual void PointerDown(Pointer p)
    {
        if (!InteractableInTree) return;
        held = true;
        ScaleTo(Pressed, 0.1f, Ease.OutQuad);
    }

    public virtual void PointerUp(Pointer p)
    {
        held = false;
        ScaleTo(1, 0.5f, Spring);
    }

    // What gives way under a finger at its edge stays under it.
    public override bool HitTest(Vector2 point) => base.HitTest(point) || (held && base.HitTest(Vector2.Lerp(ScreenPosition, point, Pressed)));

    public virtual void PointerClick(Pointer p)
    {
        if (!InteractableInTree) return;
        OnClick();
        Click();
    }

    void ScaleTo(float scale, float seconds, Func<float, float> ease)
    {
        motion?.Kill();
        motion = this.ScaleTo(new Vector3(scale, scale, 1), seconds).Ease(ease);
    }
}
