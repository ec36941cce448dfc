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

    /// <summary>Where it floats, from the middle of the lowest hall: shares of its half size. The last is where it waits.</summary>
    static readonly Vector2[] udAnchors = [new(-1.3f, -0.5f), new(-0.3f, -0.2f), new(0.5f, 0.1f), new(0.2f, 0.6f), new(-0.4f, 0.3f), new(0.2f, 0), new(0.8f, -0.2f)];

    Vector2 Place(Vector2 share) => share * Parent!.Size / 2;

    /// <param name="playFloat">It has not arrived yet.</param>
    /// <param name="call">Told when it has.</param>
    public void SetInfo(MuseumEventConfig eventConfig, bool playFloat, Action call)
    {
        this.eventConfig = eventConfig;
        (Active, QBtn.Active) = (true, playFloat);
        AnchoredPosition = Place(playFloat ? udAnchors[0] : udAnchors[^1]);
        if (mechaArmatureComp is null && Resources.Figure("qiqiu") is { } skeleton)
        {
            mechaArmatureComp = Add(new Figure("qiqiu", skeleton) { Size = new(260) });
            mechaArmatureComp.ToBack();
        }
        mechaArmatureComp?.Play(playFloat ? "float" : "float2");
        seq?.Kill();
        if (!playFloat) return;
        seq = this.Along([.. udAnchors.Skip(1).Select(Place)], duration, curved: true).Ease(Ease.Linear).Then(() =>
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
