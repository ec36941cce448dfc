namespace Peekarium;

/// <summary>A balloon with a present, which floats through the museum and waits at its edge.</summary>
public sealed class GiftEventItem : KWButton
{
    const float duration = 30;

    readonly KWButton QBtn;
    Figure? mechaArmatureComp;
    MuseumEventConfig eventConfig = new();
    Tween? seq;

    public GiftEventItem() : base("giftBtn")
    {
        (Size, Tint, Active, Clicked) = (new(200, 260), Color.Clear, false, AdwindowButtonOnClick);
        QBtn = Add(new KWButton("QBtn", "question") { Size = new(80), AnchoredPosition = new(96, 90), Clicked = AdwindowButtonOnClick });
    }

    /// <summary>Where it floats, in shares of the lowest hall's place on the screen. At the end it waits.</summary>
    static readonly Way udAnchors = new([new(-0.15f, 0.25f), new(0.35f, 0.4f), new(0.75f, 0.55f), new(0.6f, 0.8f), new(0.3f, 0.65f), new(0.6f, 0.5f), new(0.87f, 0.4f)], curved: true, closed: false);

    void Float(float way) => AnchorMin = AnchorMax = udAnchors.At(way);

    /// <param name="playFloat">It has not arrived yet.</param>
    /// <param name="call">Told when it has.</param>
    public void SetInfo(MuseumEventConfig eventConfig, bool playFloat, Action call)
    {
        this.eventConfig = eventConfig;
        (Active, QBtn.Active) = (true, playFloat);
        Float(playFloat ? 0 : 1);
        if (mechaArmatureComp is null && Resources.Figure("qiqiu") is { } skeleton)
        {
            mechaArmatureComp = Add(new Figure("qiqiu", skeleton) { Size = new(260) });
            mechaArmatureComp.ToBack();
        }
        mechaArmatureComp?.Play(playFloat ? "float" : "float2");
        seq?.Kill();
        if (!playFloat) return;
        seq = this.Count(0, 1, duration, Float).Ease(Ease.Linear).Then(() =>
        {
            QBtn.Active = false;
            mechaArmatureComp?.Play("float2");
            call();
        });
    }

    public void HideGift()
    {
        Active = false;
        seq?.Kill();
    }

    void AdwindowButtonOnClick() => UICenterMasterManager.I.ShowWindow(WindowID_MuseumGiftWindow, new MuseumEventConfigContextData(eventConfig, null, null));
}
