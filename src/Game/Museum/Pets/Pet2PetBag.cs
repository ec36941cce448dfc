/*
 * Lays out a card for each saved pet that has a table row and keeps one of them selected. A click
 * on a card or a step from `ChangeSelectedPet` goes through `Select`, which moves the mark, swaps
 * the button below and tells the window which pet to show. The constructor selects nothing, so the
 * owner must call `Select` once. Cards hold the save records themselves, so `Refresh` is enough to
 * show a pet that has moved in or grown.
 */
namespace Peekarium;

/// <summary>All pets on their cards, those too that are still to be met.</summary>
public sealed class Pet2PetBag : Node
{
    readonly UIPet2Window window;
    readonly List<Pet2SeletItem> petItemList;
    readonly PushButton go;
    /// <summary>
    /// A position in `petItemList`, not a pet's id.
    /// </summary>
    int currentIndex;

    public Pet2PetBag(UIPet2Window window) : base("m_PetBag")
    {
        this.window = window;
        Grid root;
        AutoVelocityScrollRect list;
        Children =
        [
            new Well("well", 900, 350)
            {
                Children = [list = new AutoVelocityScrollRect("list") { Content = root = new Grid("root") { Width = 860, Columns = 4, Cell = new(200, 300), Spacing = 16, Fits = true, Padding = new(0, 20), Align = Align.Left, Anchor = new(0.5f, 1), Pivot = new(0.5f, 1) } }],
            },
            FeedBtn = new MainButton("m_FeedBtn", Strings.Pet2_UI_Feed, "Atlas/Pet2_FoodAtlas/food_12") { Size = new(620, 150), Y = -282, Clicked = window.ShowFood },
            go = new MainButton("m_GoBtn", hue: Palette.Blue) { Size = new(620, 150), Y = -282, Clicked = () => window.GoBtnOnClick(Current.config) },
        ];
        list.Stretch(4, 6, 4, 6);
        // Pets without a table row are dropped before counting, so that `index` matches the card's
        // place in `petItemList`. With the second generation switched off, the table is empty and
        // so is this list.
        petItemList = [.. ConfigurationManager.I.pet2_PetSaveData.Select(static pet => (Pet: pet, Config: ConfigurationManager.I.GetPet2_PetConfigByID(pet.id)))
            .Where(static row => row.Config is not null).Select((row, index) => root.Add(new Pet2SeletItem(row.Pet, row.Config!) { Clicked = () => Select(index) }))];
    }

    public PushButton FeedBtn { get; }

    /// <summary>
    /// Fails on an empty list, which is why `Select` checks for that first.
    /// </summary>
    Pet2SeletItem Current => petItemList[currentIndex];

    public void Select(int index)
    {
        if (petItemList is []) return;
        // Must happen before `currentIndex` changes, or the old card would keep its mark.
        Current.Selected = false;
        // Adding the count keeps a step back from going negative: with 5 pets, -1 gives 4 and 5
        // gives 0. It serves indexes down to minus the count.
        currentIndex = (index + petItemList.Count) % petItemList.Count;
        Current.Selected = true;
        (FeedBtn.Active, go.Active) = (Current.data.unlock, !Current.data.unlock);
        // Type 1 is the way that `Pet2Helper.CheckPetUnlock` measures by decoded levels. The
        // button shows just for a pet that hasn't moved in.
        go.Text.Key = Current.config.unlockType == 1 ? Strings.Pet2_UI_Decrypt : Strings.Pet2_UI_Unlock;
        window.ChangeCurrentPet(Current.config, Current.data);
    }

    /// <summary>The pet before or after, round and round.</summary>
    public void ChangeSelectedPet(int moveIndex) => Select(currentIndex + moveIndex);

    /// <summary>Draws the cards as their pets are now.</summary>
    public void Refresh()
    {
        foreach (var item in petItemList) item.Refresh();
    }
}

/// <summary>A pet on its card, with the size that it has by now. One that is still to be met is a shadow.</summary>
public sealed class Pet2SeletItem : KWButton
{
    static readonly Hue[] hues = [Palette.Orange, Palette.Blue, Palette.Green, Palette.Purple];

    readonly Image head;
    readonly MoodHeart mood;
    readonly Node selected, locked;
    readonly Label levelText;

    public Pet2SeletItem(Pet2_PetSaveData data, Pet2_PetConfig config) : base($"Pet2SeletItem_{data.id}")
    {
        (this.data, this.config) = (data, config);
        Tint = Color.Clear;
        Children =
        [
            new Card("m_QualityBG", HueOf(config.petType), 200, 300) { Children = [new Image("page") { Surface = new SheetSurface(), Size = new(166, 190), Y = 36 }] },
            head = new Image("head") { Y = 36 },
            levelText = new Heading("level", fontSize: 44) { Size = new(100, 54), AnchoredPosition = new(-34, -98) },
            mood = new MoodHeart(64) { AnchoredPosition = new(44, -98) },
            locked = new Image("lock", "lock") { Size = new(84), Y = -96 },
            selected = new DoneMark("selected", 62) { AnchoredPosition = new(70, 120), Active = false },
        ];
        Refresh();
    }

    public Pet2_PetSaveData data { get; }
    public Pet2_PetConfig config { get; }
    public bool Selected { set => selected.Active = value; }

    /// <summary>
    /// Types count from 1, and those outside the range take the nearest hue: 0 is orange like 1,
    /// and 9 is purple like 4.
    /// </summary>
    public static Hue HueOf(int petType) => hues[Math.Clamp(petType, 1, hues.Length) - 1];

    public void Refresh()
    {
        // A pet whose level has no row, as may be so before it moves in, is drawn as in the first
        // row. `infos` must therefore not be empty.
        var info = ConfigurationManager.I.GetPet2_PetLevelInfo(data.id) ?? config.infos[0];
        head.Sprite = SpriteManager.I.GetPet2_PetIcon(info.headIcon);
        // A pet at level 1 is 0.61 × 176, about 107, and reaches the full 176 at level 4.
        head.Size = new(Pet2Helper.SizeAt(info.level, 176));
        head.Tint = data.unlock ? Color.White : UIPet2Window.Unknown;
        (locked.Active, mood.Active, levelText.Text) = (!data.unlock, data.unlock, data.unlock ? $"{data.cLevel}" : "");
        mood.Mood = PetMoodHelper.GetPet2Mood(data.id);
    }
}
