using static Peekarium.LangTextManager;

namespace Peekarium;

/// <summary>A dialog over a case. It swells up and shrinks away, and ends when it is touched outside, by the back key or by a button. It is made anew each time.</summary>
public abstract class BaseDialog : Node, ISheet
{
    protected const float Seconds = 0.3f;

    readonly string page;
    bool isOpen;

    /// <param name="page">What reports call it, behind the name of the cases.</param>
    protected BaseDialog(string name, string page) : base(name)
    {
        this.page = GlobalManager.FLAG + page;
        Stretch();
        Add(new Blocker("bgObj") { Tint = Label.Ink.Fade(0.72f), Clicked = ClickOut });
    }

    /// <summary>The player has pressed for it: it answers at once.</summary>
    public bool Asked { get; init; }

    /// <summary>On its way out. No button does anything any more.</summary>
    protected bool isClose { get; private set; }

    /// <summary>The panel that swells. Each dialog makes its own.</summary>
    protected Node animationObj { get; init; } = null!;

    /// <summary>Heard as it opens; null for none.</summary>
    protected virtual string? show_clip => "dialog";

    /// <summary>Off, only its buttons end it.</summary>
    protected virtual bool cantouchOutCancel => true;

    protected override void OnCreate()
    {
        if (!Asked) StayDeaf(UIWindowBase.SeenAfter);
        if (show_clip is { } sound) AudioManager.I.PlaySound(sound);
        (Alpha, animationObj.Scale) = (0, new(0.5f, 0.5f, 1));
        this.FadeTo(1, Seconds);
        animationObj.ScaleTo(1, Seconds).Ease(Ease.OutBack).Then(ShowEnd);
    }

    protected virtual void ShowEnd()
    {
        if (isClose) return;
        isOpen = true;
        AdjustHelper.SendPageOpenEvent(page, 3);
    }

    protected override void OnDestroy()
    {
        if (isOpen) AdjustHelper.SendPageClosedEvent(page, 3);
    }

    void ClickOut()
    {
        if (cantouchOutCancel) Hide();
    }

    /// <summary>The back key. It does nothing until the dialog stands.</summary>
    public void OnReturnLogic()
    {
        if (isOpen && cantouchOutCancel) Hide();
    }

    public void Hide() => OnDismiss(null);

    /// <summary>Closes it; of several calls the first holds.</summary>
    protected void OnDismiss(Action? callback)
    {
        if (isClose) return;
        isClose = true;
        AudioManager.I.PlaySound("close");
        Leave().Then(() =>
        {
            Destroy();
            callback?.Invoke();
        });
    }

    /// <summary>The way out.</summary>
    protected virtual Tween Leave()
    {
        this.FadeTo(0, Seconds);
        return animationObj.ScaleTo(0, Seconds);
    }

    protected static T Says<T>(T button, string key) where T : PushButton
    {
        button.Text.Text = GetText(key);
        return button;
    }
}
