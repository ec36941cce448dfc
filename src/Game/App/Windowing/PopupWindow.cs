namespace Peekarium;

/// <summary>How a panel comes and goes.</summary>
public enum Entrance { Slide, Swell, Fade }

/// <summary>A window whose panel slides in from above over a darkened screen and leaves downwards, deaf on its way out.</summary>
public abstract class PopupWindow : UIWindowBase, IWindowAnimation
{
    Tween? slide, shade;
    Action? whenHidden;
    float? restingY;

    protected PopupWindow()
    {
        windowData.windowSite = UIWindowSite.Top;
        Mask = Add(new Blocker("MaskBG") { Tint = Label.Ink.Fade(0.72f), Alpha = 0 });
    }

    /// <summary>What lies behind the panel: darkens the screen and keeps touches from it.</summary>
    protected Blocker Mask { get; }

    /// <summary>The panel that slides. Each window makes its own.</summary>
    protected Node Container { get; init; } = null!;

    protected Entrance Enters { get; init; }
    protected Entrance Leaves { get; init; }
    protected float SecondsIn { get; init; } = 0.6f;
    protected float SecondsOut { get; init; } = 0.4f;

    /// <summary>Heard as it comes; null where something else is.</summary>
    protected string? Greeting { get; set; } = "open";

    /// <summary>Not destroyed after hiding.</summary>
    protected virtual bool Keep => false;

    // Hidden at once it waits for the way back. One that isn't on it would wait in vain, and come with its old state to the next who asks.
    protected override bool ShownOnce => !Keep && !TakesPartInNavigation;
    internal override bool AwaitsWayBack => !isShown && !Keep && TakesPartInNavigation;

    /// <summary>What the back key presses in a window that isn't on the back stack: the cross, if it has one.</summary>
    protected virtual Button? WayOut => All<CloseButton>(inactive: false).FirstOrDefault();

    protected override bool OnBack()
    {
        if (TakesPartInNavigation || WayOut is not { ActiveInTree: true } button) return false;
        if (!Deaf) button.Click();
        return true;
    }

    protected virtual void BeforeSlideOut() { }

    /// <summary>The panel is out of sight, be it at once.</summary>
    protected virtual void AfterSlideOut() { }

    /// <summary>After the window is hidden and whoever asked for it has been told.</summary>
    protected virtual void AfterHide() { }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        Interactable = true;
        EnterAnimation(null);
    }

    public override void HideWindow(Action? action = null)
    {
        whenHidden += action;
        if (Leaving) return;
        Leaving = true;
        Interactable = false;
        BeforeSlideOut();
        QuitAnimation(EndHide);
    }

    public override void HideWindowDirectly()
    {
        if (Leaving)
        {
            FinishLeaving();
            return;
        }
        AfterSlideOut();
        base.HideWindowDirectly();
    }

    internal override void FinishLeaving()
    {
        slide?.Kill();
        EndHide();
    }

    public virtual void EnterAnimation(Action? onComplete)
    {
        if (Greeting is { } sound) AudioManager.I.PlaySound(sound);
        restingY ??= Container.Y;
        slide?.Kill();
        Container.Y = Enters is Entrance.Slide ? Stage.Now.Screen.Y : restingY.Value;
        Container.Scale = Enters is Entrance.Swell ? new(0, 0, 1) : Vector3.One;
        Container.Alpha = Enters is Entrance.Fade ? 0 : 1;
        Shade(1, SecondsIn / 2);
        slide = (Enters switch
        {
            Entrance.Swell => Container.ScaleTo(1, SecondsIn).Ease(Curves.WindowEnterCurve),
            Entrance.Fade => Container.FadeTo(1, SecondsIn),
            _ => Container.MoveYTo(restingY.Value, SecondsIn).Ease(Curves.WindowEnterCurve),
        }).Then(() => onComplete?.Invoke());
    }

    public virtual void QuitAnimation(Action? onComplete)
    {
        AudioManager.I.PlaySound("close");
        slide?.Kill();
        Shade(0, SecondsOut);
        slide = (Leaves switch
        {
            Entrance.Swell => Container.ScaleTo(0, SecondsOut),
            Entrance.Fade => Container.FadeTo(0, SecondsOut),
            _ => Container.MoveYTo(-Stage.Now.Screen.Y, SecondsOut).Ease(Curves.WindowExitCurve),
        }).Then(() => onComplete?.Invoke());
    }

    /// <summary>Fades the mask; the last call holds.</summary>
    protected void Shade(float to, float seconds)
    {
        shade?.Kill();
        shade = Mask.FadeTo(to, seconds);
    }

    void EndHide()
    {
        if (!Leaving) return;
        Leaving = false;
        AfterSlideOut();
        var told = whenHidden;
        whenHidden = null;
        base.HideWindow(told);
        AfterHide();
        if (!Keep && !isShown) DestroyWindow();
    }
}
