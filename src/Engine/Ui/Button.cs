namespace Peekarium.Engine;

/// <summary>A picture that answers a click.</summary>
public class Button(string name, string? picture = null) : Image(name, picture), IPress, IClick
{
    public event Action? Clicked;

    public void ClearClicked() => Clicked = null;

    /// <summary>Does what a click does, from code.</summary>
    public void Click() => Clicked?.Invoke();

    public virtual void PointerDown(Pointer p) { }
    public virtual void PointerUp(Pointer p) { }

    public virtual void PointerClick(Pointer p)
    {
        if (InteractableInTree) Click();
    }
}
