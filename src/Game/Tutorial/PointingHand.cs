namespace Peekarium;

/// <summary>Shows where to press, or leads from one thing to another. It follows what it points at.</summary>
public sealed class PointingHand : Image, ILateStep
{
    const float Rest = 0.5f, Fading = 0.2f, Large = 1.1f, Beat = 0.4f, Reach = 230;

    /// <summary>From the place that a step names to the tip of the finger.</summary>
    static readonly Vector2 finger = new(0, -46);

    /// <summary>Where in the picture the finger ends.</summary>
    public static readonly Vector2 Fingertip = new(0.36f, 0.94f);

    Node? from, to;
    Vector2 fromAway, toAway;
    Tween? handtwe, hop;
    float way, height;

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
    public void PointAt(Node? on, Vector2 away, bool mirrored = false)
    {
        Aim(on, away, on, away);
        var side = mirrored ? -1 : 1;
        Scale = new(side, 1, 1);
        handtwe = this.ScaleTo(new Vector3(side * Large, Large, 1), Beat).Ease(Ease.InOutSine).Loop(-1, Loop.BackAndForth);
    }

    /// <summary>Drags in the air from one thing to another, again and again.</summary>
    public void Lead(Node from, Vector2 fromAway, Node to, Vector2 toAway, float seconds)
    {
        Aim(from, fromAway, to, toAway);
        var length = Rest + seconds + Rest;
        handtwe = this.Count(0, length, length, Show).Ease(Ease.Linear).Loop(-1);

        // Out of the player's way while he drags himself.
        void Show(float time)
        {
            way = Ease.OutQuad(Math.Clamp((time - Rest) / seconds, 0, 1));
            Alpha = Stage!.Touches.Count > 0 ? 0 : Math.Min(1, Math.Min(time, length - time) / Fading);
        }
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
        handtwe?.Kill();
        (this.from, this.fromAway, this.to, this.toAway, way) = (from, fromAway, to, toAway, 0);
        (Active, Alpha, Scale) = (true, 1, Vector3.One);
        LateStep(0);
    }

    // At the lower edge the hand reaches in from the side, or most of it would be off the screen.
    public void LateStep(float seconds)
    {
        if (!from.Alive() || !to.Alive()) return;
        var at = Vector2.Lerp(from.Middle + fromAway, to.Middle + toAway, way) + finger + new Vector2(0, height);
        ScreenPosition = at;
        Rotation = new(0, 0, at.Y > Reach ? Lean : at.X < Stage!.Screen.X / 2 + 1 ? 85 : -85);
    }

    protected override void OnDisable() => handtwe?.Kill();
}
