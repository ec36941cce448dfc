/*
 * Builds a row of stars, all off, and lights them from the first on as differences are found.
 * SetActiveItemCount has to come first: Show and GetItemPos work on the slots it made.
 */
namespace Peekarium;

/// <summary>A star for each difference of the picture.</summary>
public sealed class PVPDifferentFoundItemsBar : Row
{
    const float Slot = 84;

    readonly List<Image> activedFoundItems = [];

    public PVPDifferentFoundItemsBar(string name) : base(name) => Spacing = 20;

    public void SetActiveItemCount(int count)
    {
        foreach (var slot in activedFoundItems) slot.Destroy();
        activedFoundItems.Clear();
        for (var i = 1; i <= count; i++) activedFoundItems.Add(Add(new Image($"{i}", "star-off") { Size = new(Slot), Hits = false }));
        // Five slots make 5 * 84 + 4 * 20 = 500, as gaps stand only between slots.
        Size = new(count * Slot + (count - 1) * Spacing, Slot);
    }

    public void Show(int count)
    {
        for (var i = 0; i < activedFoundItems.Count; i++) activedFoundItems[i].Sprite = SpriteManager.I.GetStar_1(i < count);
    }

    /// <summary>Where the star of a find flies.</summary>
    public Vector2 GetItemPos(int find) => activedFoundItems[find].Position.AsVector2();
}
