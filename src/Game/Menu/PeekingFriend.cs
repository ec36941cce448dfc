namespace Peekarium;

/// <summary>Now and then somebody peeks over the edge that this node stands at, and ducks when he is touched.</summary>
public sealed class PeekingFriend : Node
{
    const float Hidden = -130, Seen = 62, BesideTitles = 445;
    static readonly string[] friends = ["pet_cat", "pet_owl", "pet_hedgehog", "pet_rabbit", "pet_mouse", "pet_frog", "pet_bear", "pet_parrot"];

    readonly KWButton friend;
    bool caught;

    public PeekingFriend(string name) : base(name) => friend = Add(new KWButton("friend") { Size = new(230), Y = Hidden, Clicked = () => caught = true });

    protected override void OnEnable()
    {
        friend.Y = Hidden;
        Run(Peek());
    }

    IEnumerator<Wait> Peek()
    {
        // Its own chance: what the game draws by lot stays the same with and without it.
        var chance = new Random((int)TimeUtility.GetCurrentTimestamp());
        while (true)
        {
            var order = friends.ToArray();
            chance.Shuffle(order);
            foreach (var one in order)
            {
                yield return Wait.Seconds(5 + 6 * chance.NextSingle());
                caught = false;
                friend.Sprite = SpriteManager.I.GetPropDisplay(one);
                // On the right are the buttons to the ends of the list.
                friend.X = -Math.Max(Stage.Now.Screen.X / 2 - 95, BesideTitles);
                friend.Rotation = new(0, 0, chance.NextSingle() * 16 - 8);
                yield return Wait.For(friend.MoveYTo(Seen, 0.5f).Ease(Ease.OutBack));
                var until = Stage.Now.Time + 1.6;
                yield return Wait.Until(() => caught || Stage.Now.Time > until);
                yield return Wait.For(friend.MoveYTo(Hidden, caught ? 0.12f : 0.3f).Ease(Ease.InQuad));
            }
        }
    }
}
