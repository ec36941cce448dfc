namespace Peekarium;

/// <summary>Paper ribbons that rain from the upper edge of their parent, over its whole width.</summary>
public sealed class Ribbons : Particles
{
    public Ribbons(string name = "ribbons") : base(name, ParticleRecipe.Ribbons) => (AnchorMin, AnchorMax, SizeDelta) = (new(0, 1), Vector2.One, new(0, 10));
}
