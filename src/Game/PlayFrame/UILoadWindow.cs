namespace Peekarium;

/// <summary>Covers the screen while a level loads. Whoever opens it moves its bar and closes it.</summary>
public sealed class UILoadWindow : PopupWindow
{
    protected override Node Container { get; }
    public UILoadWindow() => Children = [Container = new Node("Container")];
    public void SetProcess(float value) { }
}
