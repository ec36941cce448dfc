namespace Peekarium;

/// <summary>Type 1 is the plain one, without a button. The tooltip follows the target where there is one.</summary>
public sealed record TooltipContextData(string context, Node? targetTf = null, int type = 0, float duration = 2, Action? gotoAction = null) : BaseWindowContextData;

/// <summary>A few words that go away by themselves.</summary>
public sealed class UITooltipWindow : UIWindowBase, ILateStep
{
    const float Grows = 0.3f, Leaves = 0.2f;

    readonly Tip tip = new("Tip_0");
    // Points at a button, which stays in sight.
    readonly SpeechBubble bubble = new("Tip_1", below: true) { Gap = 84 };
    readonly PushButton gotoButton;
    Node? target;
    Action? gotoAction;
    float duration;
    Tween? motion, end;

    public UITooltipWindow()
    {
        windowData.windowSite = UIWindowSite.Top;
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        sortID += 100;
        Children = [tip, bubble];
        gotoButton = tip.Add(new GreenButton("gotoBtn", Strings.Goto) { Size = new(170, 96), Anchor = new(1, 0.5f), X = -112, Clicked = Go });
    }

    Node Shown => tip.Active ? tip : bubble;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        UpdataWindow(contextData);
        base.ShowWindow(contextData);
        LateStep(0);
    }

    public override void UpdataWindow(BaseWindowContextData? contextData)
    {
        gotoAction = null;
        if (contextData is TooltipContextData data) Take(data);
        motion?.Kill();
        end?.Kill();
        (Alpha, Shown.Scale) = (1, Vector3.Zero);
        motion = Shown.ScaleTo(1, Grows).Ease(Curves.WindowEnterCurve);
        end = After(Math.Max(Grows, duration), Close);
        if (duration > Grows + Leaves) motion.Then(() => motion = this.FadeTo(0, Leaves).Delay(duration - Grows - Leaves));
    }

    void Take(TooltipContextData data)
    {
        (target, duration, gotoAction) = (data.targetTf, data.duration, data.gotoAction);
        (tip.Active, bubble.Active) = (data.type == 0, data.type != 0);
        gotoButton.Active = gotoAction is not null;
        if (tip.Active) tip.Say(data.context, besideButton: gotoButton.Active);
        else bubble.Say(target, data.context);
    }

    void Go()
    {
        gotoAction?.Invoke();
        Close();
    }

    /// <summary>Stays at its target, but never leaves the screen. Who has read it touches anything, and it goes.</summary>
    public void LateStep(float seconds)
    {
        if (Stage!.PointerWentDown && !gotoButton.Active && isShown) Close();
        if (!tip.Active || target is { Destroyed: true }) return;
        tip.Position = target?.Position ?? Vector3.Zero;
        var free = Vector2.Max((Stage.Now.Screen - tip.Size) / 2 - new Vector2(20), Vector2.Zero);
        tip.AnchoredPosition = Vector2.Clamp(tip.AnchoredPosition, -free, free);
    }

    sealed class Tip : Card
    {
        protected override bool Solid => true;

        readonly Label text;

        public Tip(string name) : base(name, Palette.Cream, 700, 150)
        {
            text = Add(new Label("Text") { FontSize = 42, SmallestSize = 26 });
        }

        public void Say(string words, bool besideButton)
        {
            text.Width = besideButton ? 445 : 600;
            text.X = besideButton ? -90 : 0;
            text.Text = words;
            text.Height = Math.Min(text.Preferred.Y, 400);
            Height = Math.Max(text.Height + 60, 130);
        }
    }
}
