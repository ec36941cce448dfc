/*
 * The main screen of the new pets. The pet bag and the food bag below take turns, and a choice of
 * pet arrives through ChangeCurrentPet, which stores config and save data and redraws the scene
 * with RefreshShow. Nearly everything else reads these two fields, so a pet must be chosen before
 * the rest is used. Strokes reach the mood through the callbacks given to the touch area; food
 * reaches the pet through FeedPet, which updates count, stars and figure and opens the level-up
 * window when the pet grows.
 */
namespace Peekarium;

/// <summary>The second generation at home: one pet close by, to be stroked and fed, and below it either all pets or all food.</summary>
public sealed class UIPet2Window : PopupWindow
{
    const float FigureSize = 440, IdleSeconds = 2.58f, StrokeSeconds = 0.6f, EatSeconds = 2;

    /// <summary>Somebody who is still to be met is only a shadow.</summary>
    public static readonly Color Unknown = Color.Of("#3B2C4A");

    /// <summary>
    /// Where the feet stand. The locked picture and the figure share this place, and the picture's
    /// pivot lies at the same 16/256 as the figure's, so both stand on the same ground.
    /// </summary>
    static readonly Vector2 mat = new(0, -270);

    readonly Label petName, unlockText, feedText, m_FeedExp;
    readonly PetFigure figure;
    readonly PetBubble m_Dialog;
    readonly PetTouchArea m_PetTouchArea;
    readonly Image m_LockedImg, m_FoodOnPet;
    readonly MoodHeart m_Mood;
    readonly Node m_Unlock, m_Locked, m_FoodContactArea;
    readonly Row m_Star;
    readonly Pet2PetBag m_PetBag;
    readonly Pet2FoodBag m_FoodBag;
    /// <summary>
    /// Both are set together, only in ChangeCurrentPet, and must belong to the same pet.
    /// </summary>
    Pet2_PetConfig currentConfig = null!;
    Pet2_PetSaveData currentPetData = null!;

    public UIPet2Window()
    {
        sortID += 10;
        // The click handlers in this tree run later than the constructor, so they may name fields
        // such as m_PetBag that are assigned further down.
        Add(Container = new PopupFrame("Container", 1000, 1640)
        {
            Children =
            [
                new Diorama("home", 900, 740)
                {
                    Y = 370,
                    Children =
                    [
                        new Image("room", "bg_bedroom") { Size = new(1080, 1400), Y = 210 },
                        m_FoodContactArea = new Node("m_FoodContactArea") { Size = new(480, 460), Y = -90 },
                        m_LockedImg = new Image("m_LockedImg") { Pivot = new(0.5f, 16 / 256f), AnchoredPosition = mat, Tint = Unknown },
                        figure = new PetFigure("figure", "idle") { AnchoredPosition = mat },
                        m_FoodOnPet = new Image("m_FoodOnPet") { Size = new(130), Active = false },
                        m_PetTouchArea = new PetTouchArea { AnchoredPosition = mat + new Vector2(0, 200), Stroked = () => figure!.Play("beilu", StrokeSeconds) },
                        m_Dialog = new PetBubble(m_PetTouchArea),
                        m_FeedExp = new Heading("m_FeedExp", fontSize: 72) { Size = new(260, 100), Alpha = 0 },
                        new IconButton("m_DetailsBtn", "question", Palette.Purple) { AnchoredPosition = new(376, 298), Clicked = () => UICenterMasterManager.I.ShowWindow(WindowID_Pet2DetailWindow, new Pet2DetailContextData(currentConfig.id)) },
                        new PetTaskButton { AnchoredPosition = new(-376, 298) },
                        new IconButton("m_LeftBtn", "back", Palette.Orange) { AnchoredPosition = new(-376, -20), Clicked = () => m_PetBag!.ChangeSelectedPet(-1) },
                        new IconButton("m_RightBtn", "next", Palette.Orange) { AnchoredPosition = new(376, -20), Clicked = () => m_PetBag!.ChangeSelectedPet(1) },
                    ],
                },
                new Card("plate", Palette.Yellow, 460, 104)
                {
                    Children =
                    [
                        petName = new Heading("name", fontSize: 54) { Size = new(300, 80), X = 34 },
                        m_Unlock = new Node("m_Unlock")
                        {
                            Children =
                            [
                                m_Mood = new MoodHeart(150) { X = -206 },
                                m_Star = new Row("m_Star") { Size = new(600, 90), Spacing = 8, Y = -98 },
                            ],
                        },
                    ],
                },
                m_Locked = new Node("m_Locked") { Y = -100, Children = [unlockText = new Label("unlockText") { FontSize = 40, SmallestSize = 26, Look = TextLook.Bold, Size = new(860, 84) }] },
                m_PetBag = new Pet2PetBag(this) { Y = -340 },
                m_FoodBag = new Pet2FoodBag(this) { Y = -340, Active = false },
                feedText = new Label("feedText") { FontSize = 40, SmallestSize = 26, Look = TextLook.Bold, Size = new(860, 60), Y = -752 },
                new Title("title", Strings.Pet2_UI_Pet),
                new CloseButton { Clicked = Close },
            ],
        });
    }

    public PushButton GetFeedBtn() => m_PetBag.FeedBtn;
    public PushButton GetGashaponBtn() => m_FoodBag.GashaponBtn;
    public Pet2FoodItem? GetFoodItem() => m_FoodBag.GetFoodItem();
    public PetTouchArea GetPetTouchArea() => m_PetTouchArea;

    /// <summary>
    /// The event's index is ignored: the shown pet's mood is read afresh, whichever pet it was
    /// about.
    /// </summary>
    protected override void InitWindowOnAwake() => On<ReducePetMoodEvent>(_ => RefreshMood());

    public override bool FullScreen => true;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        // Chooses the first entry before the window is shown, so that there is a current pet to
        // draw.
        m_PetBag.Select(0);
        base.ShowWindow(contextData);
        if (SystemDefine.CompletedMuseumTutorial(MuseumLesson.PetHome)) return;
        // Marked as done before it is shown, so the lesson comes once even if it is broken off.
        SystemDefine.WriteMuseumTutorial(MuseumLesson.PetHome);
        GameCenterController.I.GetMuseumTutorialWindow().ShowWindow(new TutorialContextData(MuseumLesson.PetHome, null, true));
    }

    public void ShowPets() => (m_PetBag.Active, m_FoodBag.Active) = (true, false);

    public void ShowFood()
    {
        (m_PetBag.Active, m_FoodBag.Active) = (false, true);
        // The order depends on the current pet, so the food is sorted again each time the bag
        // opens.
        m_FoodBag.SortFood(currentConfig);
    }

    /// <summary>Leads to where the pet can be met.</summary>
    public void GoBtnOnClick(Pet2_PetConfig pet) => Close(pet.unlockType == 1 ? static () => UIMenuWindow.I?.GotoTargetPanel(MenuPanel.Decode, true, false) : null);

    public void ChangeCurrentPet(Pet2_PetConfig config, Pet2_PetSaveData data)
    {
        (currentConfig, currentPetData) = (config, data);
        // Draws the pet first; only then is it decided which bag lies below. The food bag stays
        // open only for a pet that has moved in.
        RefreshShow();
        // An arrow may have led here from the food to somebody who doesn't eat here yet.
        if (m_FoodBag.Active && data.unlock) m_FoodBag.SortFood(config);
        else ShowPets();
    }

    /// <summary>
    /// Falls back to the first stage when no level info is found, so infos must hold at least one
    /// entry.
    /// </summary>
    Pet2_PetLevelInfo Level => ConfigurationManager.I.GetPet2_PetLevelInfo(currentConfig.id) ?? currentConfig.infos[0];

    void RefreshShow()
    {
        var (here, level) = (currentPetData.unlock, Level);
        var size = Pet2Helper.SizeAt(level.level, FigureSize);
        m_Dialog.Hush();
        // Beside and above the head, in proportion to the pet: a size of 440 puts the bubble about
        // 53 to the right of the mat and 431 above it.
        m_Dialog.AnchoredPosition = mat + size * new Vector2(0.12f, 0.98f);
        petName.Key = currentConfig.nameKey;
        (m_Unlock.Active, m_Locked.Active, m_LockedImg.Active, m_Dialog.Active, feedText.Active) = (here, !here, !here, here, here);
        (m_LockedImg.Sprite, m_LockedImg.Size) = (SpriteManager.I.GetPet2_PetIcon(level.img), new(size));
        unlockText.Text = Pet2Helper.GetPetUnlockTip(currentConfig) ?? "";
        // Null for a locked pet leaves no figure, only the dark picture. Show also ends a meal
        // still under way, whose callback hides the food and sets touch area and bubble by the pet
        // that is current now.
        figure.Show(here ? level.animation : null, size, IdleSeconds);
        // Pays the coins still lying there for the pet before, then takes the new one; null
        // switches the area off. The callbacks look up currentConfig when they run, so they follow
        // the current pet.
        m_PetTouchArea.SetPetInfo(!here ? null : new(currentConfig.id, () => PetMoodHelper.GetPet2Mood(currentConfig.id), points =>
        {
            PetMoodHelper.AddPet2Mood(currentConfig.id, points);
            RefreshMood();
        }, level.coinMultiple));
        RefreshMood();
        RefreshStar();
        RefreshFeedCount();
    }

    void RefreshMood()
    {
        m_Mood.Mood = PetMoodHelper.GetPet2Mood(currentConfig.id);
        // The bag is refreshed along with the heart, so both change at the same moment.
        m_PetBag.Refresh();
    }

    // A star for each level; the next one fills as the pet eats.
    void RefreshStar()
    {
        foreach (var old in m_Star.Children.ToArray()) old.Destroy();
        // The need of the current level, so it applies to the one star that is filling.
        var need = Level.expNeed;
        for (var i = 0; i < currentConfig.infos.Count; i++)
        {
            // With level 2, stars 0 and 1 are full and those after star 2 are empty. Star 2 shows
            // the progress: 30 of 60 gives 0.5 * 0.9 = 0.45. The 0.9 keeps a star that still lacks
            // something from looking full; enough experience gives 1.
            var fill = i < currentPetData.cLevel ? 1 : i > currentPetData.cLevel ? 0 : currentPetData.cExp < need ? Math.Max(currentPetData.cExp, 0) / (float)need * 0.9f : 1;
            m_Star.Add(new Image($"{i + 1}", "star-off") { Size = new(84), Children = [new Image("star", "star") { Size = new(84), FillWay = FillWay.Right, Fill = fill }] });
        }
    }

    void RefreshFeedCount()
    {
        var (fed, most) = (Pet2Helper.GetPetFeedDailyCount(), Pet2Helper.GetPetFeedMaxCount());
        // At the limit a sentence takes the place of the count, such as 3/10.
        feedText.Text = fed >= most ? I18n.GetText(Strings.Pet2_UI_FullFeed) : $"{I18n.GetText(Strings.Pet2_UI_FeedToday)} {fed}/{most}";
    }

    /// <summary>Whether food is held over the pet.</summary>
    public bool IsContact(Image food) => currentPetData.unlock && m_FoodContactArea.IsContact(food);

    /// <summary>Gives the pet of this food; false when it wants no more.</summary>
    public bool FeedPet(Pet2_FoodConfig food)
    {
        // Feed works on the save data, so all that is drawn below shows the state after the meal.
        // A refusal returns before anything on the screen changes.
        var (ate, grew) = Pet2Helper.Feed(currentConfig, currentPetData, food);
        if (!ate) return false;
        ShowFeedExp(Pet2Helper.Gain(currentConfig, food));
        RefreshFeedCount();
        RefreshStar();
        // Must come before Eat: RefreshShow puts up a new figure and switches the touch area on,
        // which would end the meal at once.
        if (grew) RefreshShow();
        Eat(food);
        // cLevel is already the new level here, as the window expects.
        if (grew) UICenterMasterManager.I.ShowWindow(WindowID_Pet2LevelUpWindow, new Pet2LevelUpContextData(currentConfig.id, currentPetData.cLevel), unasked: true);
        return true;
    }

    void Eat(Pet2_FoodConfig food)
    {
        // Read after feeding, so a pet that has just grown gets its food at the place for its new
        // size.
        var size = Pet2Helper.SizeAt(Level.level, FigureSize);
        (m_FoodOnPet.Sprite, m_FoodOnPet.AnchoredPosition, m_FoodOnPet.Active) = (SpriteManager.I.GetPet2_FoodIcon(food.icon), mat + new Vector2(size * 0.42f, size * 0.16f), true);
        (m_PetTouchArea.Active, m_Dialog.Active) = (false, false);
        // Touch area and bubble are off while it eats. The callback runs once, after 2 seconds or
        // when something else cuts the meal short, and reads the unlock state only then, as
        // another pet may be current by that time.
        figure.Play("chi", EatSeconds, () => (m_FoodOnPet.Active, m_PetTouchArea.Active, m_Dialog.Active) = (false, currentPetData.unlock, currentPetData.unlock));
    }

    void ShowFeedExp(int exp)
    {
        (m_FeedExp.Text, m_FeedExp.Alpha, m_FeedExp.Y) = ($"+{exp}", 1, 20);
        // A second meal soon after the first would otherwise have two sequences moving and fading
        // the same label.
        rise?.Kill();
        rise = new Sequence(m_FeedExp).Append(m_FeedExp.MoveYTo(170, 0.4f).Ease(Ease.Linear)).Pause(0.7f).Append(m_FeedExp.FadeTo(0, 0.4f).Ease(Ease.Linear)).Play();
    }

    /// <summary>
    /// The running flight of the gained points, 0.4 up, 0.7 still and 0.4 fading, kept so that the
    /// next one can stop it; null before the first meal.
    /// </summary>
    Tween? rise;
}
