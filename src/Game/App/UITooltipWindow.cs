namespace Peekarium;

/// <summary>Type 1 is the plain one, without a button. The tooltip follows the target where there is one.</summary>
public sealed class TooltipContextData(string context, Node? targetTf = null, int type = 0, float duration = 2, Action? gotoAction = null) : BaseWindowContextData
{
    public string context = context;
    public float duration = duration;
    public int type = type;
    public Node? targetTf = targetTf;
    public Action? gotoAction = gotoAction;
}

/// <summary>A few words that go away by themselves.</summary>
public sealed class UITooltipWindow : UIWindowBase, ILateStep
{
    readonly Tip[] tips = [new Tip("Tip_0"), new Tip("Tip_1")];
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
        Children = tips;
        gotoButton = tips[0].Add(new GreenButton("gotoBtn", Strings.Goto) { Size = new(170, 96), Anchor = new(1, 0.5f), X = -112, Clicked = Go });
    }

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
        Scale = Vector3.Zero;
        motion = this.ScaleTo(1, 0.3f).Ease(Curves.WindowEnterCurve);
        end = After(Math.Max(0.3f, duration), Close);
    }

    void Take(TooltipContextData data)
    {
        (target, duration, gotoAction) = (data.targetTf, data.duration, data.gotoAction);
        gotoButton.Active = gotoAction is not null;
        for (var i = 0; i < tips.Length; i++)
        {
            tips[i].Active = i == (data.type == 0 ? 0 : 1);
            tips[i].Say(data.context, besideButton: i == 0 && gotoButton.Active);
        }
    }

    void Go()
    {
        gotoAction?.Invoke();
        Close();
    }

    /// <summary>Stays at its target, but never leaves the screen.</summary>
    public void LateStep(float seconds)
    {
        if (target is { Destroyed: true }) return;
        Position = target?.Position ?? Vector3.Zero;
        var free = Vector2.Max((Stage.Now.Screen - tips[tips[0].Active ? 0 : 1].Size) / 2 - new Vector2(20), Vector2.Zero);
        AnchoredPosition = Vector2.Clamp(AnchoredPosition, -free, free);
    }

    sealed class Tip : Card
    {
        readonly Label text;

        public Tip(string name) : base(name, Palette.Cream, 700, 150)
        {
            Hits = false;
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
