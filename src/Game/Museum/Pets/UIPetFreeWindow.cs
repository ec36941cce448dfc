/*
 * Asks for confirmation before a pet is released, and pays for it. Take fills the window from the
 * context: it swaps the portrait and works out the payout, num, from the overflow value in the
 * pet's config. Confirming adds num to the coins, removes the pet from the saves, has the pet
 * window redraw its cards and closes after the coins have had time to fly; cancelling just closes.
 * BeforeHide then tells the opener through onCloseWindow.
 */
namespace Peekarium;

public sealed record PetFreeContextData(PetItemModel petItemModel, Action? onCloseWindow) : BaseWindowContextData;

/// <summary>Asks whether a pet may move on. It leaves coins behind.</summary>
public sealed class UIPetFreeWindow : PopupWindow<PetFreeContextData>
{
    const int Away = 12;
    const float CoinSeconds = 0.5f;

    readonly Node scene;
    /// <summary>
    /// Kept so that the next Take can destroy it; otherwise portraits would pile up in the same
    /// scene.
    /// </summary>
    Standing? pet;
    readonly Label amount;
    readonly Node purse;
    /// <summary>
    /// Worked out once in Take and paid as it stands, so the sum on the label is the sum added.
    /// </summary>
    BigNum num;

    public UIPetFreeWindow()
    {
        sortID += 1;
        Children =
        [
            Container = new PopupFrame("Container", 940, 1180)
            {
                Children =
                [
                    scene = new Diorama("scene", 844, 560)
                    {
                        Y = 200,
                        Children =
                        [
                            new Image("garden", "bg_garden") { Size = new(1080, 1400), Y = 170 },
                            new Image("suitcase", "Museum/suitcase") { Size = new(190), AnchoredPosition = new(190, -150), Rotation = new(0, 0, -6) },
                        ],
                    },
                    new Well("num", 500, 124)
                    {
                        X = 30, Y = -176,
                        Children =
                        [
                            new Image("coin", "Sprites/Atlas/PropIconAtlas/museum_coin") { Size = new(160), X = -250 },
                            amount = new Heading("amount", fontSize: 88) { Size = new(370, 110), X = 34 },
                        ],
                    },
                    new MainButton("confirm", Strings.Confirm) { Y = -348, Clicked = OnConfirmButtonClick },
                    new QuietButton("cancel", Strings.Cancel) { Y = -494, Clicked = Close },
                    new Title("title", Strings.Pet_ReleaseConfirm, 780),
                ],
            },
            purse = new Node("purse"),
        ];
    }

    protected override void Take(PetFreeContextData given)
    {
        var config = ConfigurationManager.I.GetPetDataConfigByPetID(given.petItemModel.petID);
        pet?.Destroy();
        pet = scene.Add(new Standing("pet", $"Sprites/Atlas/PetAvatarAtlas_2/{config?.portraitName}", 400) { AnchoredPosition = new(-70, -226) });
        Container.Interactable = true;
        num = ProfitManager.I.AllFloorsProfitWithTime(config?.overflow ?? 0);
        amount.Text = $"{num}";
    }

    protected override void BeforeHide() => Given.onCloseWindow?.Invoke();

    // It has gone and paid before the coins fly.
    void OnConfirmButtonClick()
    {
        // The window stays up for another CoinSeconds, and a second press in that time would pay
        // num again. Take makes it interactable again.
        Container.Interactable = false;
        var model = Given.petItemModel;
        ProfitManager.I.AddCoin(num);
        AdjustHelper.SendGalleryControlEvent(new() { control = 2, control_sub = model.petID, control_type = Away });
        // Goes by the index, not petID, which tells only the kind. It has to come before
        // SpawnOrRefreshPetItems, which builds its cards from the saved pets.
        ConfigurationManager.I.ReleasePet(model.index);
        UICenterMasterManager.I.GetGameWindowScript<UIPetWindow>(WindowID_PetWindow)?.SpawnOrRefreshPetItems();
        ProfitManager.I.FlyCoins(amount.Middle, static () => { }, purse);
        After(CoinSeconds, Close);
    }
}
