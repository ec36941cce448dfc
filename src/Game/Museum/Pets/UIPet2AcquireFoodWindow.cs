/*
 * Shows a list of food ids as tiles in a grid. The constructor builds the frame once; Take empties
 * and refills the grid for each list and then sets off the stars. Nothing is credited here.
 */
namespace Peekarium;

public sealed record Pet2AcquireFoodContextData(List<int> foodList) : BaseWindowContextData;

/// <summary>What was in the capsules. It lies in the food bag already.</summary>
public sealed class UIPet2AcquireFoodWindow : PopupWindow<Pet2AcquireFoodContextData>
{
    readonly Grid m_FoodItemList;
    readonly Particles stars;

    public UIPet2AcquireFoodWindow()
    {
        sortID += 200;
        (Enters, SecondsIn) = (Entrance.Swell, 0.5f);
        Add(Container = new Node("Container")
        {
            Children =
            [
                new Rays("rays", Palette.Yellow) { Y = 80 },
                stars = new Particles("stars", ParticleRecipe.StarBurst) { Y = 80 },
                m_FoodItemList = new Grid("m_FoodItemList") { Size = new(1000, 420), Columns = 5, Cell = new(170), Spacing = 22, Y = 80 },
                new MainButton("m_ConfirmBtn", Strings.Confirm) { Y = -420, Clicked = Close },
                new Title("title", Strings.Pet2_UI_Result, 860) { Anchor = new(0.5f, 0.5f), Y = 480 },
            ],
        });
    }

    protected override void Take(Pet2AcquireFoodContextData given)
    {
        // Walks a copy, since destroying a tile changes the list of children.
        foreach (var old in m_FoodItemList.Children.ToArray()) old.Destroy();
        // Each entry gets its own tile, so food drawn twice shows twice; an id without a config is
        // passed over.
        foreach (var food in given.foodList)
            if (ConfigurationManager.I.GetPet2_FoodConfigByID(food) is { } config) m_FoodItemList.Add(new Pet2FoodItem(config));
        stars.Play();
    }
}
