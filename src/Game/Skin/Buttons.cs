namespace Peekarium;

/// <summary>A button in one of the kit's hues with a text, an icon or both, side by side in its middle.</summary>
public class PushButton : KWButton
{
    const float Gap = 14;

    Hue hue;
    bool off, down;
    Tween? no, pause;

    public PushButton(string name, Hue hue, string? key = null, string? icon = null) : base(name)
    {
        this.hue = hue;
        Size = new(380, 132);
        if (icon is not null) Icon = Add(new Image("icon", icon));
        Text = Add(new Heading("Text", key));
        Show();
    }

    public Label Text { get; }
    public Image? Icon { get; }

    public Hue Hue { get => hue; set { hue = value; Show(); } }

    /// <summary>Grey; it shakes its head when it is pressed.</summary>
    public bool Off
    {
        get => off;
        set
        {
            off = value;
            Interactable = !value;
            Show();
        }
    }

    /// <summary>Off until nobody has pressed it for a moment: it came where another button was, and a finger may be tapping on.</summary>
    public void AwaitPause()
    {
        Off = true;
        pause?.Kill();
        pause = After(1, () => Off = false);
    }

    public override void PointerDown(Pointer p)
    {
        base.PointerDown(p);
        down = InteractableInTree;
        Show();
        if (!off) return;
        ShakeHead();
        if (pause is { Running: true }) AwaitPause();
    }

    void ShakeHead()
    {
        if (no is { Running: true }) return;
        AudioManager.I.PlaySound("drop");
        no = this.RotateTo(5, 0.05f).Then(() => no = this.RotateTo(-5, 0.08f).Loop(4, Loop.BackAndForth).Then(() => no = this.RotateTo(0, 0.05f)));
    }

    public override void PointerUp(Pointer p)
    {
        base.PointerUp(p);
        down = false;
        Show();
    }

    void Show() => Surface = new ButtonSurface(off ? Palette.Metal : hue, down);

    protected override bool Arranges => true;

    protected override void Arrange()
    {
        var written = Text.Text.Length > 0;
        Icon?.Size = new(Height * (written ? 0.57f : 0.7f));
        var room = Icon is { Active: true } ? Icon.Width + (written ? Gap : 0) : 0;
        var text = written ? MathF.Min(Text.Preferred.X, Width - MathF.Min(60, Width * 0.22f) - room) : 0;
        var left = -(room + text) / 2;
        if (Icon is not null) Icon.AnchoredPosition = new(left + Icon.Width / 2, 5);
        Text.Size = new(text, Height - 24);
        Text.AnchoredPosition = new(left + room + text / 2, 5);
    }
}

public class GreenButton(string name, string? key = null, string? icon = null) : PushButton(name, Palette.Green, key, icon);
public class BlueButton(string name, string? key = null, string? icon = null) : PushButton(name, Palette.Blue, key, icon);
public class YellowButton(string name, string? key = null, string? icon = null) : PushButton(name, Palette.Yellow, key, icon);
public class OrangeButton(string name, string? key = null, string? icon = null) : PushButton(name, Palette.Orange, key, icon);
public class RedButton(string name, string? key = null, string? icon = null) : PushButton(name, Palette.Red, key, icon);

/// <summary>Gives something for watching a video.</summary>
public class VideoButton(string name, string? key = null) : PushButton(name, Palette.Yellow, key, "video");

/// <summary>A small square button with a picture.</summary>
public class IconButton : PushButton
{
    public IconButton(string name, string icon, Hue? hue = null) : base(name, hue ?? Palette.Blue, icon: icon) => Size = new(108);
}

/// <summary>Jumps to an end of a long list, from the lower right corner of its parent.</summary>
public class JumpButton : IconButton
{
    public JumpButton(string name, string icon) : base(name, icon, Palette.Orange)
    {
        Anchor = new(1, 0);
        AnchoredPosition = new(-78, 84);
        Active = false;
    }
}

/// <summary>Closes its window, from the upper right corner of its parent.</summary>
public class CloseButton : IconButton
{
    public CloseButton(string name = "close") : base(name, "close", Palette.Red)
    {
        Anchor = Vector2.One;
        AnchoredPosition = new(-22, -18);
    }
}
