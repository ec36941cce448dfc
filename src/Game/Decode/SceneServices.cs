namespace Peekarium;

/// <summary>What triggers do to a scene as a whole: scroll it, change its rooms, lift clips over a mask, shut the player's eyes. The level's window and the level editor play scenes with it.</summary>
/// <param name="area">The part of the screen in which the scene can be touched.</param>
/// <param name="page">The page with an id, where the scene has rooms.</param>
public sealed class SceneServices(ScrollView view, Node layers, EyeBlink blinkImg, Func<Edges> area, Func<int, DecodePage?> page)
{
    const float Shut = 0.00001f;

    readonly Dictionary<KWTrigger, TutorialInfo> lifted = [];
    Blocker? tutorialMask;
    Tween? focus;
    Vector2 rest;
    Routine? blink;

    /// <summary>None where the scene stands still.</summary>
    public TheScrollInfo? scrollInfo { get; private set; }

    /// <summary>Sets the scene's size, and whether and where it scrolls.</summary>
    public void ScrollAs(TheScrollInfo? info)
    {
        scrollInfo = info;
        if (info is null) return;
        layers.Size = info.size;
        FitScroll();
        view.Normalized = info.currentPos;
        ActiveScroll(info.active);
    }

    /// <summary>Where everything is in sight there is nothing to pull at.</summary>
    public void FitScroll() => (view.Horizontal, view.Vertical) = (layers.Width > view.Width + 1, layers.Height > view.Height + 1);

    /// <summary>Where the view stands, or will when it has come to rest.</summary>
    public Vector2 Rest => focus is { Moving: true } ? rest : view.Normalized;

    public void ActiveScroll(bool active) => view.Enabled = active;

    public void MoveSceneCanvas(KWTrigger trigger)
    {
        if (!view.Enabled || scrollInfo is null) return;
        var (low, high) = trigger.Box();
        var (left, right, top, bottom) = area();
        var way = low.X < left ? new Vector2(-1, 0)
            : high.X > right ? new(1, 0)
            : high.Y > top ? new(0, 1)
            : low.Y < bottom ? new(0, -1) : default;
        if (way == default) return;
        view.Normalized = Vector2.Clamp(view.Normalized + way * scrollInfo.moveSpeed * Stage.Now.FrameSeconds, Vector2.Zero, Vector2.One);
    }

    /// <summary>Under a bar or beyond the screen nobody could take it up again, and the level could not be solved.</summary>
    public static void BringIntoReach(KWTrigger trigger, Edges area)
    {
        var at = trigger.ScreenPosition;
        var reach = Vector2.Clamp(at, new(area.Left, area.Bottom), new(area.Right, area.Top));
        if (reach != at) trigger.ScreenPosition = reach;
    }

    public void FocusWithTrigger(KWTrigger trigger, float moveSp, int ease)
    {
        var at = layers.ScreenToLocal(trigger.ScreenPosition);
        var hidden = Vector2.Max(layers.Size - view.Size, Vector2.One);
        (var from, rest) = (view.Normalized, Vector2.Clamp(at / hidden + new Vector2(0.5f), Vector2.Zero, Vector2.One));
        focus?.Kill();
        focus = view.Count(0, 1, moveSp, way => view.Normalized = Vector2.Lerp(from, rest, way)).Ease(Ease.Number(ease));
    }

    public void ChangeRoom(RoomMessage message)
    {
        foreach (var room in message.roomInfos)
            page(room.id)?.Change(room, room.id == message.actId, (x, y) => GameUtility.ScreenToWorldPoint(view.LocalToScreen(new(x, y))));
    }

    public void Tutorial(KWTrigger trigger)
    {
        if (!tutorialMask.Alive()) tutorialMask = layers.Add(new Blocker("TutorialMask"));
        tutorialMask.Active = true;
        if (!lifted.TryAdd(trigger, new() { parent = trigger.Parent, sibling = trigger.SiblingIndex })) return;
        trigger.SetParent(layers, keepWorld: true);
    }

    public void RecoverTutorialTrigger()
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

    /// <summary>Seconds of closing, of being shut, of opening.</summary>
    public void Blink(float[] durations)
    {
        blink?.Stop();
        blink = view.Run(Lids(durations));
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

    /// <summary>The scene goes: what still moves it ends.</summary>
    public void End()
    {
        focus?.Kill();
        blink?.Stop();
        blinkImg.Active = false;
    }
}
