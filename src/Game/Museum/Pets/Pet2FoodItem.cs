/*
 * Shows one kind of food with its count and, given a window, lets the player drag it onto the pet.
 * A press puts a copy of the picture on the top layer, which follows that one finger; on release
 * the window is asked whether the copy touches the pet. If the pet eats, `FeedPet` takes one from
 * the stock, tells the bag through an event and runs `feedAction`. `LetGo` ends a drag, whether by
 * release or because the item is disabled.
 */
namespace Peekarium;

/// <summary>A kind of food, and how much of it there is. In the food bag it is dragged onto the pet; elsewhere it lies still.</summary>
public sealed class Pet2FoodItem : Node, IPress, IDrag
{
    /// <summary>So far above the finger it hangs.</summary>
    const float Lift = 100;

    static readonly Hue[] hues = [Palette.Blue, Palette.Orange, Palette.Green, Palette.Purple];

    readonly Label countText;
    readonly Image food;
    readonly UIPet2Window? window;
    Image? m_DragImg;
    /// <summary>
    /// The finger that drags; null when none does. Other fingers are ignored meanwhile.
    /// </summary>
    Pointer? finger;

    /// <param name="window">Whose pet can be fed with it.</param>
    public Pet2FoodItem(Pet2_FoodConfig config, UIPet2Window? window = null) : base($"Pet2FoodItem_{config.id}")
    {
        (this.config, this.window) = (config, window);
        (Size, Hits) = (new(136), window is not null);
        // Its hue goes round by food type, counted from 1: type 1 is blue, 4 purple and 5 blue
        // again.
        Card ground;
        Children =
        [
            ground = new Card("m_QualityImg", hues[(config.type - 1) % hues.Length]),
            food = new Image("food") { Sprite = SpriteManager.I.GetPet2_FoodIcon(config.icon), Size = new(104), Y = 6 },
            countText = new Heading("count", fontSize: 38) { Size = new(110, 46), Anchor = new(1, 0), AnchoredPosition = new(-34, 22) },
        ];
        ground.Stretch();
        // Without a window the item isn't tied to the stock: it shows 1, and its owner may set
        // another count.
        Count = window is null ? 1 : PropsHelper.GetProp_Pet2Food(config.id);
    }

    public Pet2_FoodConfig config { get; }

    /// <summary>Told once, when a pet has eaten of it.</summary>
    public Action? feedAction { get; set; }

    public int Count
    {
        set
        {
            countText.Text = $"x{value}";
            Active = value > 0;
        }
    }

    public void PointerDown(Pointer p)
    {
        if (finger is not null || !InteractableInTree) return;
        finger = p;
        m_DragImg = UICenterMasterManager.I.GetTargetRoot(UIWindowSite.Top).Add(new Image("m_DragImg") { Sprite = food.Sprite, Size = new(150), Hits = false });
        food.Alpha = 0.35f;
        Drag(p);
    }

    public void BeginDrag(Pointer p) { }
    public void EndDrag(Pointer p) { }

    public void Drag(Pointer p)
    {
        if (finger == p && m_DragImg.Alive()) m_DragImg.ScreenPosition = p.Position + new Vector2(0, Lift);
    }

    public void PointerUp(Pointer p)
    {
        if (finger != p) return;
        // Asked before `LetGo`, which destroys the picture that is tested.
        var over = m_DragImg.Alive() && window!.IsContact(m_DragImg);
        LetGo();
        if (over) FeedPet();
    }

    /// <summary>
    /// Also reached when `Count` falls to zero and hides the item, so `LetGo` has to bear being
    /// called twice.
    /// </summary>
    protected override void OnDisable() => LetGo();

    void LetGo()
    {
        finger = null;
        m_DragImg?.Destroy();
        food.Alpha = 1;
    }

    void FeedPet()
    {
        // The stock is checked first, so the window isn't asked to feed what is no longer there.
        // Nothing is taken unless the pet ate.
        if (PropsHelper.GetProp_Pet2Food(config.id) <= 0 || !window!.FeedPet(config)) return;
        Count = PropsHelper.ChangeProp_Pet2Food(config.id, -1);
        PropChangeEvent.Trigger(PropsHelper.EventType_PetFoodChange);
        var fed = feedAction;
        // Cleared before the call, so that the action may set a new one without losing it.
        feedAction = null;
        fed?.Invoke();
    }
}
