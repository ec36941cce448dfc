namespace Peekarium;

/// <summary>What tutorials are made of: a cover with one gap, a hand, bubbles, and waits for what the player does.</summary>
public abstract class TutorialOverlay : Node, ILateStep
{
    const float Patience = 1, PopSeconds = 0.4f;

    /// <summary>The spotlight.</summary>
    protected readonly Cover hoImg = new("hollowImg") { Active = false };
    /// <summary>Over the spotlight: keeps every touch away while something is read or moves.</summary>
    protected readonly Cover m_Mask = new("Mask") { Active = false };
    protected readonly PointingHand handImg = new("handImg") { Active = false };

    readonly TouchRing ring = new();
    Action? allow;
    float stuck;

    protected TutorialOverlay(string name) : base(name)
    {
        Stretch();
        hoImg.Missed = handImg.Insist;
    }

    /// <summary>What can be pressed in the middle of a lesson, like a level's pause.</summary>
    protected void KeepFree(params Node?[] free) => hoImg.Free = m_Mask.Free = free;

    /// <summary>For whoever asked for the tutorial, and plays on when it is over.</summary>
    protected Action? callback { get; set; }

    public abstract void DestoryWindow();

    /// <summary>Plays a tutorial. At its end the overlay goes, also when an error ends it.</summary>
    protected void Play(IEnumerator<Wait> tutorial) => Run(ToTheEnd(tutorial));

    IEnumerator<Wait> ToTheEnd(IEnumerator<Wait> tutorial)
    {
        while (Next()) yield return tutorial.Current;
        End();

        bool Next()
        {
            var more = false;
            Stage.Now.Guard(() => more = tutorial.MoveNext());
            return more;
        }
    }

    /// <summary>Of a tutorial that isn't there: what waits for it goes on at once.</summary>
    protected static IEnumerator<Wait> Nothing()
    {
        yield break;
    }

    /// <summary>Ends the tutorial, also in its middle: who asked for it goes on.</summary>
    public void End()
    {
        callback?.Invoke();
        DestoryWindow();
    }

    protected override void OnDisable() => Allow();

    /// <summary>Takes something from the player until <see cref="Allow"/>, or until the tutorial ends in whatever way.</summary>
    protected void Forbid(Action<bool> forbid)
    {
        forbid(true);
        allow = () => forbid(false);
    }

    protected void Allow()
    {
        allow?.Invoke();
        allow = null;
    }

    // Nobody may stand before a cover whose only gap has gone, be it off the screen, or lies under another window.
    public virtual void LateStep(float seconds)
    {
        if (Stage!.PointerWentDown && Stage.Touches is [var touch, ..])
        {
            if (ring.Parent is null) Add(ring);
            ring.Active = true;
            ring.Show(touch.Position);
        }
        if (m_Mask.Active) return;
        var taught = hoImg.Active ? hoImg.targetRect : handImg.Subject;
        stuck = taught is { ActiveInTree: false } || handImg.Lost || (hoImg.Active && taught.Alive() && !Contains(taught.Middle)) ? stuck + seconds : 0;
        if (stuck >= Patience)
        {
            End();
            return;
        }
        var free = taught is not { ActiveInTree: true } || taught.IsBelow(this) || !Covered(taught);
        if (free != BlocksHits) (BlocksHits, Alpha) = (free, free ? 1 : 0);
    }

    bool Covered(Node taught)
    {
        var hits = Stage!.HitsAt(taught.Middle);
        for (var i = 0; i < hits.Count; i++)
        {
            // What a riddle gives is shown in its own window.
            if (hits[i].Above<AcquireGalleryItem>() is not null) return true;
            if (!hits[i].IsBelow(this) && hits[i].Above<UIWindowBase>() is { } window) return !taught.IsBelow(window);
        }
        return false;
    }

    protected static void Say(SpeechBubble bubble, string key, Node? about = null, Vector2 away = default)
    {
        bubble.Explain(about, key, away);
        Pop(bubble);
    }

    protected static void Pop(Node bubble)
    {
        (bubble.Active, bubble.Scale) = (true, default);
        bubble.ScaleTo(1, PopSeconds).Ease(Ease.OutBack);
    }

    /// <summary>The player touches the screen anywhere.</summary>
    protected static Wait Tap() => Wait.Until(static () => Stage.Now.PointerWentDown);

    /// <summary>The same, once what is said could be read.</summary>
    protected static Wait WhenRead()
    {
        var from = Stage.Now.Time + 1;
        return Wait.Until(() => Stage.Now.Time >= from && Stage.Now.PointerWentDown);
    }

    protected static Wait Click(Button button)
    {
        var clicked = false;
        button.Clicked += Hear;
        return Wait.Until(() => clicked);

        void Hear()
        {
            clicked = true;
            button.Clicked -= Hear;
        }
    }

    /// <summary>The player taps a clip of the scene.</summary>
    protected static Wait Tap(KWTrigger trigger)
    {
        var tapped = false;
        trigger.tempClickAction = () => tapped = true;
        return Wait.Until(() => tapped);
    }

    protected static Wait Until(Func<bool> test) => Wait.Until(test);
    protected static Wait Until(Node? shown) => Wait.Until(() => Stands(shown));
    protected static Wait While(Node? shown) => Wait.Until(() => !Stands(shown));

    /// <summary>Whether something is there and not hidden itself.</summary>
    protected static bool Stands(Node? node) => node is { Destroyed: false, Active: true };
}
