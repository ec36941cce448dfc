namespace Peekarium;

/// <summary>How a window comes and goes.</summary>
public interface IWindowAnimation
{
    void EnterAnimation(Action? onComplete);
    void QuitAnimation(Action? onComplete);
}
