namespace Peekarium;

/// <summary>A ball from the capsule machine. It comes in two halves, and something lives in it.</summary>
public sealed class Capsule : Node
{
    const float Burst = 0.35f;

    readonly Image whole, lid, cup;

    public Capsule(string name) : base(name)
    {
        Size = new(170);
        Children = [lid = Half("lid"), cup = Half("cup"), whole = Half("whole")];
    }

    Image Half(string name) => new(name) { Size = Size, Hits = false };

    /// <summary>Shut again, in the colour of what it holds.</summary>
    public void Shut(int quality)
    {
        whole.Sprite = SpriteManager.I.GetAcquirePetBall(quality);
        (lid.Sprite, cup.Sprite) = (Resources.Sprite("capsule_lid"), Resources.Sprite($"capsule_cup_{quality}"));
        (whole.Active, lid.Active, cup.Active) = (true, false, false);
        foreach (var half in (Image[])[lid, cup]) (half.AnchoredPosition, half.Rotation, half.Alpha) = (default, default, 1);
    }

    /// <summary>The halves fly apart.</summary>
    public void Split()
    {
        (whole.Active, lid.Active, cup.Active) = (false, true, true);
        Add(new Flash(420)).ToBack();
        foreach (var (half, way) in (ReadOnlySpan<(Image, float)>)[(lid, 1), (cup, -1)])
        {
            half.MoveTo(new(-90 * way, 190 * way), Burst);
            half.RotateTo(70 * way, Burst);
            half.FadeTo(0, Burst).Ease(Ease.InQuad);
        }
    }
}
