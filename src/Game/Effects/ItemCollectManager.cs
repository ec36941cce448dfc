namespace Peekarium;

/// <summary>Something was won, and flies to where it belongs.</summary>
/// <param name="SpawnPosition">Where it was shown, in world units.</param>
public readonly record struct ItemCollectEvent(Sprite? ItemIcon, Vector3 SpawnPosition, Node TargetTransform, int Quantity)
{
    public static void Trigger(Sprite? itemIcon, Vector3 spawnPosition, Node targetTransform, int quantity) =>
        Stage.Now.Publish(new ItemCollectEvent(itemIcon, spawnPosition, targetTransform, quantity));
}

/// <summary>Lets icons fly over its window, while the window is shown; who receives them gives a short pulse.</summary>
public sealed class ItemCollectManager() : Node("ItemCollectManager")
{
    const float FlyTime = 1, RandomRange = 0.2f, PulseTime = 0.08f;

    protected override void OnCreate() => On<ItemCollectEvent>(won =>
    {
        for (var i = 0; i < won.Quantity; i++) Fly(won);
    });

    void Fly(ItemCollectEvent won)
    {
        var (random, receiver) = (Stage!.Random, won.TargetTransform);
        var icon = Add(new Image("icon") { Sprite = won.ItemIcon, Hits = false });
        icon.ToNaturalSize();
        icon.Position = won.SpawnPosition + new Vector3(Apart(), Apart(), 0);
        icon.MoveWorldTo(receiver.Position, FlyTime).Ease(Ease.InCubic);
        icon.ScaleTo(0, FlyTime).Ease(Ease.InQuint).Then(() =>
        {
            icon.Destroy();
            receiver.ScaleTo(0.95f, PulseTime).Then(() => receiver.ScaleTo(1, PulseTime));
        });

        float Apart() => (random.NextSingle() * 2 - 1) * RandomRange;
    }
}
