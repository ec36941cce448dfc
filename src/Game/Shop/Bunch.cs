/*
 * Lays out one to five copies of a prop's picture, as a loose heap or, for several magnifiers, as
 * a fan. The constructor does all the work.
 */
namespace Peekarium;

/// <summary>Several of one thing, held together: the more there are, the richer it looks.</summary>
public sealed class Bunch : Node
{
    /// <summary>
    /// Row n - 1 places n icons, in shares of the icon's size: two icons of size 100 stand at (-32,
    /// 6) and (30, -4).
    /// </summary>
    static readonly Vector2[][] heaps =
    [
        [new(0, 0)],
        [new(-0.32f, 0.06f), new(0.3f, -0.04f)],
        [new(0, 0.34f), new(-0.36f, -0.1f), new(0.36f, -0.1f)],
        [new(-0.3f, 0.34f), new(0.32f, 0.34f), new(-0.38f, -0.14f), new(0.38f, -0.14f)],
        [new(-0.3f, 0.36f), new(0.32f, 0.36f), new(-0.56f, -0.12f), new(0.56f, -0.12f), new(0, -0.16f)],
    ];

    /// <param name="size">Of a single one.</param>
    public Bunch(string name, string prop, int count, float size) : base(name)
    {
        var picture = SpriteManager.I.GetPropDisplay(prop);
        // Keeps the index into heaps in range: 0 gives one icon, 9 gives five.
        count = Math.Clamp(count, 1, heaps.Length);
        for (var i = 0; i < count; i++)
        {
            var icon = Add(new Image("icon") { Sprite = picture, Size = new(size), Hits = false });
            if (prop == "magnifier" && count > 1)
            {
                // A bouquet: all handles meet.
                (icon.Pivot, icon.Y) = (new(0.86f, 0.13f), -0.5f * size);
                // Spreads the fan evenly about -45 degrees: three icons get -7, -45 and -83, five
                // get 15 to -105 in steps of 30.
                icon.Rotation = new(0, 0, -45 - (i - (count - 1) / 2f) * (count > 3 ? 30 : 38));
            }
            else
            {
                icon.AnchoredPosition = heaps[count - 1][i] * size;
                icon.Rotation = new(0, 0, count > 1 ? (i % 2 == 0 ? 7 : -7) : 0);
            }
        }
    }
}
