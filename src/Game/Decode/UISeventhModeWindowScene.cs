namespace Peekarium;

// What triggers ask of the scene: to scroll, to change the room, to lift a clip, to shut the eyes.
partial class UISeventhModeWindow
{
    const float LookSeconds = 2.2f;
    const string WheelShown = "WheelShown";

    readonly SceneServices services;

    protected override void ScrollAs(TheScrollInfo? info, DecodeScrollData? saved)
    {
        if (info is not null && saved is not null) (info.currentPos, info.active) = (saved.curPos ?? info.currentPos, saved.active);
        services.ScrollAs(info);
    }

    // The picture goes on at the side: once there and back, for who sees it for the first time.
    protected override void LookRound(Action then)
    {
        if (!view.Horizontal || !view.Enabled || FoundCount > 0 || info.passLevel)
        {
            then();
            return;
        }
        var (rest, far) = (view.Normalized, view.Normalized with { X = view.Normalized.X < 0.5f ? 1 : 0 });
        view.Count(0, 1, LookSeconds, way => view.Normalized = Vector2.Lerp(rest, far, (1 - MathF.Cos(way * MathF.Tau)) / 2)).Ease(Ease.Linear).Then(() =>
        {
            view.Normalized = rest;
            then();
        });
    }

    // The first level that wants two fingers says what a mouse does instead.
    void ShowWheel()
    {
        if (Store.Has(WheelShown) || !layers.All<KWTrigger>(inactive: true).Any(static trigger => trigger.Zooms)) return;
        Flag.Set(WheelShown);
        UICenterMasterManager.I.ShowWindow(WindowID_Tooltip, new TooltipContextData(I18n.GetText(Strings.TwoTouch)));
    }

    protected override DecodeScrollData? GetCurrentScrollData() => services.scrollInfo is null ? null : new() { curPos = services.Rest, active = view.Enabled };

    public void ActiveScroll(bool active) => services.ActiveScroll(active);
    public void MoveSceneCanvas(KWTrigger trigger) => services.MoveSceneCanvas(trigger);
    public void FocusWithTrigger(KWTrigger trigger, float moveSp, int ease) => services.FocusWithTrigger(trigger, moveSp, ease);
    public void ChangeRoom(RoomMessage message) => services.ChangeRoom(message);
    public void Tutorial(KWTrigger trigger) => services.Tutorial(trigger);
    public override void RecoverTutorialTrigger() => services.RecoverTutorialTrigger();
    public void Blink(float[] durations) => services.Blink(durations);

    /// <summary>What stands before the scene, but goes dark when the player's eyes are shut.</summary>
    public void PutBehindBlink(Node node) => node.SiblingIndex = blinkImg.SiblingIndex;
}
