/*
 * Shows the player's pets as cards, with the selected one large above them. SpawnOrRefreshPetItems
 * rebuilds the cards from the saves and selects the first; the release and capsule windows call it
 * too when pets have changed. PetItemSelect sets everything that depends on the selection,
 * including the empty state. Moods change by stroking or by ReducePetMoodEvent, and both end in
 * RefreshPetMood.
 */
namespace Peekarium;

/// <summary>The pets at home: one of them close by, to be stroked, and all of them on their cards.</summary>
public sealed class UIPetWindow : PopupWindow
{
    const float FigureSize = 440;

    static readonly Vector2 mat = new(20, -290);
    /// <summary>
    /// Stand in grey where the cards would be while there are no pets. Their offset, (place - 1) *
    /// 260, gives -260, 0 and 260, so it is centred for three names only.
    /// </summary>
    static readonly string[] friends = ["figure_rabbit", "figure_cat", "figure_dog"];

    readonly Label petName;
    readonly PetFigure figure;
    readonly MoodHeart m_Mood;
    readonly Node plate, nobody;
    readonly PushButton release;
    readonly PetBubble m_Dialog;
    readonly PetTouchArea m_PetTouchArea;
    readonly Grid cards;
    /// <summary>
    /// Null while there are no pets. The release button and the mood heart both go by it.
    /// </summary>
    PetItem? lastSelectItem;

    public UIPetWindow()
    {
        AutoVelocityScrollRect list;
        Add(Container = new PopupFrame("Container", 1000, 1680)
        {
            Children =
            [
                new Diorama("home", 900, 740)
                {
                    Y = 390,
                    Children =
                    [
                        new Image("room", "bg_bedroom") { Size = new(1080, 1400), Y = 210 },
                        figure = new PetFigure("figure", "lick") { AnchoredPosition = mat },
                        m_PetTouchArea = new PetTouchArea { AnchoredPosition = mat + new Vector2(0, 200) },
                        m_Dialog = new PetBubble(m_PetTouchArea) { AnchoredPosition = new(-30, 186) },
                        release = new IconButton("ReleaseButton", "Museum/suitcase", Palette.Blue) { Size = new(104), AnchoredPosition = new(376, -298), Clicked = OnReleaseButtonClick },
                        new PetTaskButton { AnchoredPosition = new(-376, 298) },
                    ],
                },
                plate = new Card("plate", Palette.Yellow, 460, 104)
                {
                    Y = 20,
                    Children =
                    [
                        petName = new Heading("name", fontSize: 54) { Size = new(300, 80), X = 34 },
                        m_Mood = new MoodHeart(150) { X = -206 },
                    ],
                },
                new Well("well", 900, 510)
                {
                    Y = -312,
                    Children =
                    [
                        nobody = new Node("nobody") { Children = [.. friends.Select(static (friend, place) => new Image("friend", friend) { Size = new(230), X = (place - 1) * 260, Gray = 1, Alpha = 0.45f })] },
                        list = new AutoVelocityScrollRect("list") { Content = cards = new Grid("cards") { Width = 860, Columns = 4, Cell = new(190), Spacing = 20, Fits = true, Padding = new(36, 20), Anchor = new(0, 1), Pivot = new(0, 1) } },
                    ],
                },
                new MainButton("GashaponButton", Strings.Pet_Gashapon, "capsule", Palette.Blue) { Y = -692, Clicked = UIPetGashaponWindow.Enter },
                new Title("title", Strings.Pet_Title),
                new CloseButton { Clicked = Close },
            ],
        });
        list.Stretch(4, 6, 4, 6);
    }

    /// <summary>
    /// Switches the heart, the bubble and the stroking together.
    /// </summary>
    static bool HasMoods => ABTest_019.ContainPetFunction();

    public PetTouchArea GetPetTouchArea() => m_PetTouchArea;

    protected override void InitWindowOnAwake() => On<ReducePetMoodEvent>(dropped =>
    {
        // An index below 1 means every pet: 0 refreshes all cards, 3 only the card whose model has
        // index 3.
        foreach (var card in cards.Children.OfType<PetItem>())
            if (dropped.Index < 1 || card.model.index == dropped.Index) RefreshPetMood(card);
    });

    public override bool FullScreen => true;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        SpawnOrRefreshPetItems();
        base.ShowWindow(contextData);
    }

    /// <summary>Pets have come or gone: draws all cards, and shows the first pet.</summary>
    public void SpawnOrRefreshPetItems()
    {
        // Goes through a copy, so that cards leaving the list as they are destroyed cannot upset
        // the loop.
        foreach (var old in cards.Children.ToArray()) old.Destroy();
        foreach (var pet in ConfigurationManager.I.props.petItems)
        {
            var card = cards.Add(new PetItem(pet));
            card.Clicked = () => PetItemSelect(card);
        }
        // The card it pointed to has just been destroyed. Without pets the next line passes null,
        // which brings up the empty state.
        lastSelectItem = null;
        PetItemSelect(cards.Children.OfType<PetItem>().FirstOrDefault());
    }

    void PetItemSelect(PetItem? item)
    {
        // The last card may be null or already destroyed, and only a living one can be deselected.
        if (lastSelectItem.Alive()) lastSelectItem.Selected = false;
        lastSelectItem = item;
        m_Dialog.Hush();
        var config = item is null ? null : ConfigurationManager.I.GetPetDataConfigByPetID(item.model.petID);
        // Without a pet or its config there is no animator key, and the duration is 0.
        figure.Show(config?.animatorKey, FigureSize, (float)(config?.actionDur ?? 0));
        petName.Key = config?.nameKey;
        plate.Active = release.Active = item is not null;
        nobody.Active = item is null;
        m_Mood.Active = m_Dialog.Active = item is not null && HasMoods;
        // The touch area gets two functions instead of the pet: one reads the mood afresh at each
        // call, the other adds points and redraws. Both hold on to this item, so they must be
        // replaced at each selection; null is passed when there is nothing to stroke.
        m_PetTouchArea.SetPetInfo(item is null || !HasMoods ? null : new(item.model.petID, () => PetMoodHelper.GetPetMood(item.model), points =>
        {
            PetMoodHelper.AddPetMood(item.model, points);
            RefreshPetMood(item);
        }));
        // Returns only here, because the lines above also have to clear the view when the last pet
        // has gone.
        if (item is null) return;
        item.Selected = true;
        // Fills the heart too, since lastSelectItem is already this item.
        RefreshPetMood(item);
    }

    void RefreshPetMood(PetItem item)
    {
        item.RefreshPetMood();
        // Any card may be refreshed, but the heart belongs to the selected pet and must not take
        // over another's mood.
        if (item == lastSelectItem) m_Mood.Mood = PetMoodHelper.GetPetMood(item.model);
    }

    void OnReleaseButtonClick()
    {
        if (lastSelectItem is null) return;
        // Undone by the callback given to the release window, which calls it as it hides, whether
        // the pet was released or not.
        TransparencyWindow(true, 0);
        UICenterMasterManager.I.ShowWindow(WindowID_PetFreeWindow, new PetFreeContextData(lastSelectItem.model, () => TransparencyWindow(false, 0)));
    }
}
