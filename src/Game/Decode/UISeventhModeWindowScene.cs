namespace Peekarium;

// What triggers ask of the scene: to scroll, to change the room, to lift a clip, to shut the eyes.
partial class UISeventhModeWindow
{
    const float Shut = 0.00001f, LookSeconds = 2.2f;
    const string WheelShown = "WheelShown";

    readonly Dictionary<KWTrigger, TutorialInfo> lifted = [];
    TheScrollInfo? scrollInfo;
    Blocker? tutorialMask;
    Tween? focus;
    Routine? blink;

    protected override void ScrollAs(TheScrollInfo? info, DecodeScrollData? saved)
    {
        scrollInfo = info;
        if (info is null) return;
        if (saved is not null) (info.currentPos, info.active) = (saved.curPos ?? info.currentPos, saved.active);
        layers.Size = info.size;
        FitScroll();
        view.Normalized = info.currentPos;
        ActiveScroll(info.active);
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

    // Where everything is in sight there is nothing to pull at.
    void FitScroll() => (view.Horizontal, view.Vertical) = (layers.Width > view.Width + 1, layers.Height > view.Height + 1);

    protected override DecodeScrollData? GetCurrentScrollData() => scrollInfo is null ? null : new() { curPos = view.Normalized, active = view.Enabled };

    public void ActiveScroll(bool active) => view.Enabled = active;

    public void MoveSceneCanvas(KWTrigger trigger)
    {
        if (!view.Enabled || scrollInfo is null) return;
        var (low, high) = trigger.Box();
        var way = low.X < area.Left ? new Vector2(-1, 0)
            : high.X > area.Right ? new(1, 0)
            : high.Y > area.Top ? new(0, 1)
            : low.Y < area.Bottom ? new(0, -1) : default;
        if (way == default) return;
        view.Normalized = Vector2.Clamp(view.Normalized + way * scrollInfo.moveSpeed * Stage.Now.FrameSeconds, Vector2.Zero, Vector2.One);
    }

    public void FocusWithTrigger(KWTrigger trigger, float moveSp, int ease)
    {
        var at = layers.ScreenToLocal(trigger.ScreenPosition);
        var hidden = Vector2.Max(layers.Size - view.Size, Vector2.One);
        var (from, to) = (view.Normalized, Vector2.Clamp(at / hidden + new Vector2(0.5f), Vector2.Zero, Vector2.One));
        focus?.Kill();
        focus = view.Count(0, 1, moveSp, way => view.Normalized = Vector2.Lerp(from, to, way)).Ease(Ease.Number(ease));
    }

    public void ChangeRoom(RoomMessage message)
    {
        if (!multiPage) return;
        foreach (var room in message.roomInfos)
            GetPage(room.id)?.Change(room, room.id == message.actId, (x, y) => GameUtility.ScreenToWorldPoint(view.LocalToScreen(new(x, y))));
    }

    public void Tutorial(KWTrigger trigger)
    {
        if (!tutorialMask.Alive()) tutorialMask = layers.Add(new Blocker("TutorialMask"));
        tutorialMask.Active = true;
        if (!lifted.TryAdd(trigger, new() { parent = trigger.Parent, sibling = trigger.SiblingIndex })) return;
        trigger.SetParent(layers, keepWorld: true);
    }

    public override void RecoverTutorialTrigger()
    {
        tutorialMask?.ToFront();
        tutorialMask?.Active = false;
        // The last first: each finds its neighbours as it left them.
        foreach (var (trigger, place) in lifted.Reverse())
        {
            if (!place.parent.Alive()) continue;
            trigger.SetParent(place.parent, keepWorld: true);
            trigger.SiblingIndex = place.sibling;
        }
        lifted.Clear();
    }

    /// <summary>What stands before the scene, but goes dark when the player's eyes are shut.</summary>
    public void PutBehindBlink(Node node) => node.SiblingIndex = blinkImg.SiblingIndex;

    void EndSceneMotions()
    {
        focus?.Kill();
        blink?.Stop();
        blinkImg.Active = false;
    }

    public void Blink(float[] durations)
    {
        blink?.Stop();
        blink = Run(Lids(durations));
    }

    IEnumerator<Wait> Lids(float[] durations)
    {
        (blinkImg.Active, blinkImg.Opening) = (true, 2);
        yield return Wait.For(blinkImg.Count(2, Shut, durations[0], Open).Ease(Ease.InOutSine));
        yield return Wait.Seconds(durations[1]);
        yield return Wait.For(blinkImg.Count(Shut, 3, durations[2], Open).Ease(Ease.InOutSine));
        blinkImg.Active = false;

        void Open(float opening) => blinkImg.Opening = opening;
    }
}
