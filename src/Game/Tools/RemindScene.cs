/*
 * Adds a trophy picture and a RemindItem as its children and, on creation, hands the picture to
 * StartRemind as the target.
 */
namespace Peekarium;

/// <summary>Something that is pointed at.</summary>
public sealed class RemindScene : Node
{
    readonly ItemBase item;
    readonly RemindItem remind;

    public RemindScene() : base(nameof(RemindScene)) => Children =
    [
        item = new ItemBase("item") { Sprite = Resources.Sprite("trophy"), Size = new(300) },
        remind = new RemindItem(),
    ];

    protected override void OnCreate() => remind.StartRemind(item);
}
