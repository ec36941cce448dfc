/*
 * Shows the stages of one pet in a row, with a large picture and a text for the chosen one. Take
 * rebuilds the row from the pet's config and its saved level, then chooses the highest stage
 * reached. A click on a stage goes through the same Choose, which alone sets picture, lock and
 * text. Pet2DesItem carries its config and whether it is unlocked, so Choose needn't read the save
 * again.
 */
namespace Peekarium;

public sealed record Pet2DetailContextData(int id) : BaseWindowContextData;

/// <summary>How a pet grows: its stages, and what is said of each. Those to come are shadows.</summary>
public sealed class UIPet2DetailWindow : PopupWindow<Pet2DetailContextData>
{
    const float PetSize = 420;

    readonly Image pet;
    readonly Node lockIcon;
    readonly Label text;
    readonly Row root;

    public UIPet2DetailWindow()
    {
        sortID += 200;
        Add(Container = new PopupFrame("Container", 960, 1240)
        {
            Children =
            [
                new Diorama("scene", 864, 560)
                {
                    Y = 240,
                    Children =
                    [
                        new Image("garden", "bg_garden") { Size = new(1080, 1400), Y = 170 },
                        pet = new Image("pet") { Pivot = new(0.5f, 16 / 256f), Y = -210 },
                        lockIcon = new Image("lock", "lock") { Size = new(130), AnchoredPosition = new(0, -40) },
                    ],
                },
                text = new Label("text") { FontSize = 44, SmallestSize = 28, Look = TextLook.Bold, Size = new(840, 150), Y = -136 },
                root = new Row("root") { Size = new(880, 260), Spacing = 46, Y = -386 },
                new Title("title", Strings.Pet2_UI_Details),
                new CloseButton { Clicked = Close },
            ],
        });
    }

    protected override void Take(Pet2DetailContextData given)
    {
        foreach (var old in root.Children.ToArray()) old.Destroy();
        // Without a config the row stays empty, while picture and text keep what they showed
        // before.
        if (ConfigurationManager.I.GetPet2_PetConfigByID(given.id) is not { } config) return;
        // Levels count from 1, so this is also the number of stages reached; a pet without a save
        // has 0.
        var reached = ConfigurationManager.I.GetPet2_PetSaveDataByID(given.id)?.cLevel ?? 0;
        foreach (var (i, info) in config.infos.Index())
        {
            // The index counts from 0: with level 2 reached, stages 0 and 1 are unlocked and the
            // rest get a lock. The last one has no pointer to a next stage.
            var stage = root.Add(new Pet2DesItem(config, info, i < reached, last: i == config.infos.Count - 1));
            stage.Clicked = () => Choose(config, stage);
        }
        // Level 3 opens on child 2, level 0 on child 0. This needs the old stages gone, the new
        // ones in the order of infos, and at least one of them.
        Choose(config, (Pet2DesItem)root.Children[Math.Max(reached - 1, 0)]);
    }

    void Choose(Pet2_PetConfig config, Pet2DesItem stage)
    {
        foreach (var other in root.Children.OfType<Pet2DesItem>()) other.Selected = other == stage;
        var (info, known) = (stage.config, stage.unlocked);
        (pet.Sprite, pet.Size, pet.Tint) = (SpriteManager.I.GetPet2_PetIcon(info.img), new(Pet2Helper.SizeAt(info.level, PetSize)), known ? Color.White : UIPet2Window.Unknown);
        lockIcon.Active = !known;
        // A known stage has its description. A locked one names the level to grow to, except the
        // first, which is reached by getting the pet and so tells how that is done.
        text.Text = known ? I18n.GetText(info.desKey) : info.level > 1 ? I18n.GetFormattedText(Strings.Pet2_UI_GrowUnlock, info.level) : Pet2Helper.GetPetUnlockTip(config) ?? "";
    }
}

/// <summary>A stage of a pet's growth.</summary>
public sealed class Pet2DesItem : KWButton
{
    readonly Card ground;
    readonly Hue hue;

    public Pet2DesItem(Pet2_PetConfig pet, Pet2_PetLevelInfo config, bool unlocked, bool last) : base($"Pet2DesItem_{config.level}")
    {
        (this.config, this.unlocked, hue) = (config, unlocked, Pet2SeletItem.HueOf(pet.petType));
        (Size, Tint) = (new(180, 230), Color.Clear);
        Children =
        [
            ground = new Card("ground", hue, 180, 230) { Children = [new Image("page") { Surface = new SheetSurface(), Size = new(148), Y = 22 }] },
            unlocked
                ? new Image("head") { Sprite = SpriteManager.I.GetPet2_PetIcon(config.headIcon), Size = new(Pet2Helper.SizeAt(config.level, 130)), Y = 24 }
                : new Image("lock", "lock") { Size = new(96), Y = 24 },
            new Heading("level", fontSize: 46) { Size = new(140, 56), Y = -76, Text = $"{config.level}" },
            new Image("m_LeftPointer", "next") { Size = new(48), X = 113, Active = !last },
        ];
    }

    public Pet2_PetLevelInfo config { get; }
    public bool unlocked { get; }
    /// <summary>
    /// The yellow ground marks the choice; losing it returns the ground to the hue of the pet's
    /// type, kept for this.
    /// </summary>
    public bool Selected { set => ground.Surface = new CardSurface(value ? Palette.Yellow : hue); }
}
