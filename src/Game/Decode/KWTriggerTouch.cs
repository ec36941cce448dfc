namespace Peekarium;

// One finger on the clip: taps, drags, slides, and the clip that hangs on the finger.
public sealed partial class KWTrigger
{
    const float TapTravel = 100, ClickTravel = 250, TapSeconds = 1, HangsAbove = 100, ReachSeconds = 0.12f;

    Pointer? finger;
    // -1 not pressed, 0 pressed, 1 dragged.
    int operationState = -1;
    Vector2 beginPos, travel;
    double pressDownTime;

    int currentClickCount;
    bool firstClick = true;
    float duralbeClickTimer;

    KWTrigger? dragItem;
    /// <summary>What is left of the way from the drag item's place to the finger.</summary>
    Vector2 reach;
    bool canMoveScene;
    int lastSibingIndex;

    // One finger presses the clip at a time; more of them are for the gestures of several.
    public void PointerDown(Pointer p)
    {
        if (operationState >= 0) return;
        (finger, operationState) = (p, 0);
        (beginPos, pressDownTime) = (p.Position, Stage.Now.Time);
        (checkDrag, eratimmer) = (p.Position, 0);
        CheckFirst(ActionType.PressDown);
    }

    public void BeginDrag(Pointer p)
    {
        if (p != finger) return;
        operationState = 1;
        if (ActiveInTree) CheckFirst(ActionType.BeginDrag);
    }

    public void Drag(Pointer p)
    {
        if (p == finger && live is not null && !canMoveScene) FollowDragHandle();
    }

    public void EndDrag(Pointer p)
    {
        if (p != finger) return;
        if (reach != default) Follow(default);
        if (ActiveInTree) CheckFirst(ActionType.EndDrag);
    }

    // A clip that was hidden meanwhile lets go, but looks at nothing.
    public void PointerUp(Pointer p)
    {
        if (p != finger) return;
        var shown = ActiveInTree;
        (finger, operationState) = (null, -1);
        travel = p.Position - beginPos;
        if (shown)
        {
            CheckAction_Click(false);
            CheckAll(ActionType.Slide);
        }
        if (dragItem.Alive()) Scene.BringIntoReach(dragItem);
        if (dragItem is not null) RemoveDragList(dragItem);
        if (shown) CheckFirst(ActionType.PressUp);
        Scene.CloseTips();
        stroke = default;
    }

    /// <summary>A tap; a forced one counts wherever the finger was.</summary>
    public void CheckAction_Click(bool forced)
    {
        var way = travel.LengthSquared();
        if (!forced && (way > TapTravel || Stage.Now.Time - pressDownTime > TapSeconds)) return;
        var once = tempClickAction;
        tempClickAction = null;
        once?.Invoke();
        if (goalItem && !found)
        {
            Scene.ClickGoalItemHandle(this);
            found = true;
            CheckFirst(ActionType.GoalItemFound);
            HideItem();
            return;
        }
        if (way > ClickTravel || First(ActionType.Click) is not { } e) return;
        if (e.clickSound.Length > 0) AudioManager.I.PlaySound(e.clickSound, false);
        Count(e);
    }

    void Count(KWEvent e)
    {
        if (firstClick || duralbeClickTimer <= e.clickInterval)
        {
            currentClickCount++;
            duralbeClickTimer = 0;
        }
        firstClick = false;
        if (currentClickCount < e.clickCount) return;
        ForgetClicks();
        Try(live!, e);
    }

    void CheckClickHandle(float seconds)
    {
        if (First(ActionType.Click) is not { } e) return;
        duralbeClickTimer += seconds;
        if (duralbeClickTimer > e.clickInterval) ForgetClicks();
    }

    void ForgetClicks() => (currentClickCount, firstClick) = (0, true);

    // Judged at the release, wherever that is.
    bool Slides(KWEvent e) => e.slideDir switch
    {
        Direction.Left => travel.X < -e.slideDis,
        Direction.Right => travel.X > e.slideDis,
        Direction.Up => travel.Y > e.slideDis,
        Direction.Down => travel.Y < -e.slideDis,
        _ => false,
    };

    /// <summary>It can be taken, and stands where a finger can have left it: neither in its own place nor further off, where what goes away by itself is.</summary>
    public bool CouldHang => Waits(ActionType.BeginDrag) && AnchoredPosition != new Vector2(clip.dx, clip.dy) && Stage.Now.Screen is var screen && ScreenPosition - new Vector2(0, HangsAbove) is var at && Vector2.Clamp(at, default, screen) == at;

    Vector2 PointerPosition => finger?.Position ?? Stage.Now.Pointers.Position;

    /// <summary>The drag item comes to the finger and hangs above it.</summary>
    void FollowDragHandle()
    {
        if (!dragItem.Alive()) return;
        dragItem.ShowItem();
        dragItem.ScreenPosition = PointerPosition;
        dragItem.Y += HangsAbove;
        if (reach != default) dragItem.ScreenPosition += reach;
    }

    void Follow(Vector2 rest)
    {
        reach = rest;
        FollowDragHandle();
    }

    void MoveSceneCanvas()
    {
        FollowDragHandle();
        if (dragItem.Alive()) Scene.MoveSceneCanvas(dragItem);
    }

    /// <summary>Hangs a clip on the finger that holds this one.</summary>
    void AddToDragList(KWTrigger item, bool moveScene)
    {
        var (taken, from) = (dragItem != item, item.ScreenPosition);
        if (taken) lastSibingIndex = item.SiblingIndex;
        (dragItem, canMoveScene) = (item, moveScene);
        item.ToFront();
        var lay = item.Active;
        Follow(default);
        if (!taken || !lay) return;
        var way = from - item.ScreenPosition;
        Follow(way);
        this.Count(1, 0, ReachSeconds, left =>
        {
            if (dragItem == item) Follow(way * left);
        });
    }

    void RemoveDragList(KWTrigger item)
    {
        if (dragItem != item) return;
        (dragItem, canMoveScene) = (null, false);
        item.SiblingIndex = lastSibingIndex;
    }
}
