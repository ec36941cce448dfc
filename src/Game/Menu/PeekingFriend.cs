namespace Peekarium;

/// <summary>Now and then somebody peeks over the edge that this node stands at.</summary>
public sealed class PeekingFriend : Node
{
    const float Hidden = -130, Seen = 62;
    static readonly string[] friends = ["pet_cat", "pet_owl", "pet_hedgehog", "pet_rabbit", "pet_mouse", "pet_frog", "pet_bear", "pet_parrot"];

    readonly Image friend;

    public PeekingFriend(string name) : base(name) => friend = Add(new Image("friend") { Size = new(230), Y = Hidden });

    protected override void OnEnable()
    {
        friend.Y = Hidden;
        Run(Peek());
    }

    IEnumerator<Wait> Peek()
    {
        // Its own chance: what the game draws by lot stays the same with and without it.
        var chance = new Random(7);
        while (true)
        {
            yield return Wait.Seconds(5 + 6 * chance.NextSingle());
            friend.Sprite = SpriteManager.I.GetPropDisplay(friends[chance.Next(friends.Length)]);
            friend.X = (chance.NextSingle() - 0.5f) * (Stage.Now.Screen.X - 260);
            friend.Rotation = new(0, 0, chance.NextSingle() * 16 - 8);
            yield return Wait.For(friend.MoveYTo(Seen, 0.5f).Ease(Ease.OutBack));
            yield return Wait.Seconds(1.6f);
            yield return Wait.For(friend.MoveYTo(Hidden, 0.3f).Ease(Ease.InQuad));
        }
    }
}
