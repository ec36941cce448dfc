namespace Peekarium;

/// <summary>Takes what the player thinks of a tip. It hops to be seen.</summary>
public sealed class FeedBackButton : IconButton
{
    Tween? hops;
    float rest;

    public FeedBackButton(string name) : base(name, "mail") { }

    public bool Hops => hops is { Running: true };

    public void Hop()
    {
        if (Hops) return;
        rest = Y;
        hops = new Sequence(this)
            .Append(this.ScaleTo(new Vector3(1, 0.6f, 1), 0.2f)).Join(To(-20, 0.2f, Ease.OutQuad))
            .Append(To(35, 0.3f, Ease.OutCubic)).Join(this.ScaleTo(1, 0.2f))
            .Append(To(0, 0.3f, Ease.InCubic)).Append(To(20, 0.3f, Ease.OutCubic)).Append(To(0, 0.3f, Ease.InCubic)).Play();
    }

    Tween To(float height, float seconds, Func<float, float> ease) => this.MoveYTo(rest + height, seconds).Ease(ease);

    public void Rest() => hops?.Complete();
}
