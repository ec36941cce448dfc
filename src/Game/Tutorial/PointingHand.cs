namespace Peekarium;

/// <summary>Shows where to press, or leads from one thing to another. It follows what it points at.</summary>
public sealed class PointingHand : Image, ILateStep
{
    const float Rest = 0.5f, Fading = 0.2f, Large = 1.1f, Beat = 0.4f, Reach = 230;

    /// <summary>From the place that a step names to the tip of the finger.</summary>
    static readonly Vector2 finger = new(0, -46);

    /// <summary>Where in the picture the finger ends.</summary>
    public static readonly Vector2 Fingertip = new(0.36f, 0.94f);

    /// <summary>What it drags, see-through, and the light where that belongs: nobody takes hold of what only lies on the way.</summary>
    readonly Image load = new("load") { Active = false }, goal = new("goal") { Surface = new GlowSurface(Palette.Yellow), Size = new(300), Active = false };

    Node? from, to;
    Vector2 fromAway, toAway;
    Tween? handtwe, hop;
    float way, height, size;

    public PointingHand(string name) : base(name, "pointing_hand")
    {
        Pivot = Fingertip;
    }

    /// <summary>Degrees by which it leans, so that it doesn't cover what it shows.</summary>
    public float Lean { get; set; }

    /// <summary>What it shows now.</summary>
    public Node? Subject => ActiveInTree ? from : null;

    /// <summary>What it is to show isn't there.</summary>
    public bool Lost => ActiveInTree && from is not { ActiveInTree: true };

    /// <summary>Taps in the air over something.</summary>
    /// <param name="away">From the middle of it, in canvas units.</param>
    public void PointAt(Node? on, Vector2 away)
    {
        Aim(on, away, on, away);
        handtwe = this.Count(1, Large, Beat, to => size = to).Ease(Ease.InOutSine).Loop(-1, Loop.BackAndForth);
    }

    /// <summary>Drags in the air from one thing to another, again and again.</summary>
    public void Lead(Node from, Vector2 fromAway, Node to, Vector2 toAway, float seconds)
    {
        Aim(from, fromAway, to, toAway);
        if (from != to && from is Image { Sprite: not null } thing) Take(thing);
        var length = Rest + seconds + Rest;
        handtwe = this.Count(0, length, length, Show).Ease(Ease.Linear).Loop(-1);

        // Out of the player's way while he drags himself.
        void Show(float time)
        {
            way = Ease.OutQuad(Math.Clamp((time - Rest) / seconds, 0, 1));
            Alpha = Stage!.Touches.Count > 0 ? 0 : Math.Min(1, Math.Min(time, length - time) / Fading);
            (load.Alpha, goal.Alpha) = (0.8f * Alpha, Stage.Touches.Count > 0 ? 0.5f : 1);
        }
    }

    void Take(Image thing)
    {
        (load.Sprite, load.Size) = (thing.Sprite, thing.Size);
        // As large on the screen, and as crooked.
        (load.AnchoredPosition, load.Rotation, load.Scale) = (default, default, Vector3.One);
        load.SetParent(thing, keepWorld: false);
        load.SetParent(Parent!, keepWorld: true);
        Parent!.Add(goal).ToBack();
        ToFront();
        load.Active = goal.Active = true;
        LateStep(0);
    }

    /// <summary>Hops where it stands: here, not there.</summary>
    public void Insist()
    {
        if (!ActiveInTree || hop is { Running: true }) return;
        AudioManager.I.PlaySound("drop");
        hop = this.Count(0, 60, 0.12f, up => height = up).Loop(4, Loop.BackAndForth);
    }

    void Aim(Node? from, Vector2 fromAway, Node? to, Vector2 toAway)
    {
        OnDisable();
        (this.from, this.fromAway, this.to, this.toAway, way, size) = (from, fromAway, to, toAway, 0, 1);
        (Active, Alpha) = (true, 1);
        LateStep(0);
    }

    // At the lower edge the hand reaches in from the side, at the right one it is a left hand: or much of it would be off the screen.
    public void LateStep(float seconds)
    {
        if (!from.Alive() || !to.Alive()) return;
        var at = Vector2.Lerp(from.Middle + fromAway, to.Middle + toAway, way) + finger + new Vector2(0, height);
        ScreenPosition = at;
        if (load.Active) (load.ScreenPosition, goal.ScreenPosition) = (Vector2.Lerp(from.Middle, to.Middle, way), to.Middle);
        var (low, wide, rests) = (at.Y <= Reach, Stage!.Screen.X, (from, fromAway) == (to, toAway));
        Rotation = new(0, 0, !low ? Lean : at.X < wide / 2 + 1 ? 85 : -85);
        Scale = new(rests && !low && at.X > wide - Width ? -size : size, size, 1);
    }

    protected override void OnDisable()
    {
        handtwe?.Kill();
        load.Active = goal.Active = false;
    }
}
