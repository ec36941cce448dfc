/*
 * Shows the food in stock as a grid of `Pet2FoodItem`, with buttons to the capsule machine and
 * back to the pets. `SortFood` sets the pet whose taste orders the grid; a food change event
 * redraws it too, including the one an item sends after feeding. Both ways end in `Refresh`, which
 * reuses the items that exist, and `GetFoodItem` relies on the order it leaves.
 */
namespace Peekarium;

/// <summary>All the food that the player has; what the shown pet likes best comes first.</summary>
public sealed class Pet2FoodBag : Node
{
    readonly UIPet2Window window;
    readonly Grid root;
    readonly Label empty;
    /// <summary>
    /// Null until `SortFood` is called; until then no food counts as liked and the table's order
    /// holds.
    /// </summary>
    Pet2_PetConfig? pet;

    public Pet2FoodBag(UIPet2Window window) : base("m_FoodBag")
    {
        this.window = window;
        Children =
        [
            new Well("well", 900, 350)
            {
                Children =
                [
                    root = new Grid("root") { Size = new(880, 310), Columns = 6, Cell = new(136), Spacing = 12, Align = Align.Left, VerticalAlign = VerticalAlign.Top },
                    empty = new Label("empty", Strings.Pet2_UI_NoFood) { FontSize = 42, SmallestSize = 28, Look = TextLook.Bold, Size = new(760, 160) },
                ],
            },
            GashaponBtn = new MainButton("m_GashaponBtn", Strings.Pet_Gashapon, "capsule", Palette.Blue) { Size = new(560, 150), AnchoredPosition = new(70, -282), Clicked = UIPetGashaponWindow.Enter },
            new IconButton("m_BackBtn", "back", Palette.Orange) { Size = new(150), AnchoredPosition = new(-310, -282), Clicked = window.ShowPets },
        ];
        On<PropChangeEvent>(changed =>
        {
            if (changed.EventType == PropsHelper.EventType_PetFoodChange) Refresh();
        });
    }

    public PushButton GashaponBtn { get; }

    /// <summary>The first food in the bag.</summary>
    public Pet2FoodItem? GetFoodItem() => root.Children.OfType<Pet2FoodItem>().FirstOrDefault(static food => food.Active);

    public void SortFood(Pet2_PetConfig pet)
    {
        this.pet = pet;
        Refresh();
    }

    // Of what it likes, the best is first.
    IEnumerable<Pet2_FoodConfig> Sorted
    {
        get
        {
            var all = ConfigurationManager.I.pet2_FoodConfigs;
            // Liked food is reversed because the table lists the best last. If foods 1, 2 and 3
            // are liked and 4 and 5 aren't, the order is 3, 2, 1, 4, 5.
            return all.Where(food => food.type == pet?.foodType).Reverse().Concat(all.Where(food => food.type != pet?.foodType));
        }
    }

    void Refresh()
    {
        var known = root.Children.OfType<Pet2FoodItem>().ToDictionary(static food => food.config.id);
        foreach (var food in Sorted)
        {
            var count = PropsHelper.GetProp_Pet2Food(food.id);
            var item = known.GetValueOrDefault(food.id);
            // Food that was never in stock gets no item. One that has run out keeps its item,
            // which `Count` hides.
            if (item is null && count <= 0) continue;
            item ??= root.Add(new Pet2FoodItem(food, window));
            item.Count = count;
            // Moving each item to the end in turn leaves the children in sorted order, wherever
            // new ones were added.
            item.ToFront();
        }
        // Must come after the loop, since it looks for an item that is still active.
        empty.Active = GetFoodItem() is null;
    }
}
