namespace Peekarium.Engine;

/// <summary>A button that stays on or off. In a group one at most is on.</summary>
public class Toggle(string name, string? picture = null) : Button(name, picture)
{
    bool on;

    /// <summary>Shown while it is on, and while it is off.</summary>
    public Node? Mark { get; init { field = Own(value); Show(); } }
    public Node? OffMark { get; init { field = Own(value); Show(); } }
    public ToggleGroup? Group { get; init { field = value; value?.Toggles.Add(this); } }

    public bool On { get => on; set => Set(value, tell: true); }

    public Action<bool>? Switched { get; set; }

    /// <summary>Shows a state without telling anybody.</summary>
    public void Set(bool on, bool tell = false)
    {
        if (this.on == on) return;
        this.on = on;
        Show();
        if (on && Group is not null)
            foreach (var other in Group.Toggles.ToArray())
                if (other != this) other.Set(false, tell);
        if (tell) Switched?.Invoke(on);
    }

    public override void PointerClick(Pointer p)
    {
        if (InteractableInTree && !(on && Group is { MayBeEmpty: false })) On = !on;
        base.PointerClick(p);
    }

    void Show()
    {
        if (Mark is not null) Mark.Active = on;
        if (OffMark is not null) OffMark.Active = !on;
    }
}

public sealed class ToggleGroup
{
    internal List<Toggle> Toggles { get; } = [];

    /// <summary>Whether a click on the toggle that is on switches it off.</summary>
    public bool MayBeEmpty { get; init; }

    public Toggle? Selected => Toggles.Find(toggle => toggle.On);
}
