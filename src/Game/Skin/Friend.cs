namespace Peekarium;

/// <summary>One of the animals of the game, who sits on a window's edge and is glad with the player.</summary>
public sealed class Friend : Image
{
    readonly Sprite? calm, joy;
    Tween? jump;

    /// <param name="who">The drawing's name: cat, owl, hedgehog, octopus.</param>
    public Friend(string name, string who, float size = 300) : base(name)
    {
        (calm, joy) = (Resources.Sprite($"friend-{who}"), Resources.Sprite($"friend-{who}-joy"));
        (Sprite, Size, Pivot, Hits) = (calm, new(size), new(0.5f, 0.06f), false);
    }

    public bool Glad { set => Sprite = value ? joy : calm; }

    /// <summary>Jumps for joy and stays glad for a moment.</summary>
    public void Cheer()
    {
        if (jump is { Running: true }) return;
        Glad = true;
        jump = this.MoveYTo(Y + 60, 0.18f).Loop(4, Loop.BackAndForth);
        After(1.6f, () => Glad = false);
    }
}
