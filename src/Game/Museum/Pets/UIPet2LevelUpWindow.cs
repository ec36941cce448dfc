/*
 * Pays and shows the reward for a pet's new level. Take works out the amounts, credits them at
 * once and then shows them with two offers. The video leads to Double, which credits the same
 * amounts again; the plain button leads straight to Thank. Thank swaps the offers for a countdown
 * that closes the window. Whether the offers are active is the state that the mask, HoldsBack and
 * Double go by.
 */
namespace Peekarium;

/// <param name="clevel">The level that it has now.</param>
public sealed record Pet2LevelUpContextData(int id, int clevel) : BaseWindowContextData;

/// <summary>A pet has grown: a minute of the museum's income and a magnifier, twice as much for a video. They are the player's before he sees them.</summary>
public sealed class UIPet2LevelUpWindow : PopupWindow<Pet2LevelUpContextData>
{
    const int autoCloseTime = 3, IncomeSeconds = 60;
    const float PetSize = 520;

    readonly Image pet;
    readonly Particles stars;
    readonly Label oldLevel, newLevel, description, coinText, glassText, closeText;
    readonly Node offers;
    /// <summary>
    /// The amounts of one payment, as Credit reads them. Double raises them only after its own
    /// payment, for the labels.
    /// </summary>
    int glassNum;
    BigNum coinNum;

    public UIPet2LevelUpWindow()
    {
        sortID += 200;
        (Enters, Leaves, SecondsIn, SecondsOut) = (Entrance.Fade, Entrance.Fade, 0.3f, 0.2f);
        Mask.Tint = Label.Ink.Fade(0.84f);
        // A tap beside the content closes only once the offers are gone, so it can't skip the
        // choice but can cut the countdown short. The field is still unset when this is written,
        // but not when it runs.
        Mask.Clicked = () =>
        {
            if (!offers!.Active) Close();
        };
        Add(Container = new Node("Container")
        {
            Children =
            [
                new Rays("rays", Palette.Yellow) { Y = 270 },
                stars = new Particles("stars", ParticleRecipe.StarBurst) { Y = 270 },
                pet = new Image("pet") { Y = 270 },
                new Row("levels")
                {
                    Size = new(600, 120), Spacing = 30, Y = -60,
                    Children = [oldLevel = Level("oldLevel"), new Image("arrow", "next") { Size = new(80) }, newLevel = Level("newLevel")],
                },
                description = new Heading("description", fontSize: 52) { Size = new(960, 130), Y = -186 },
                new Row("rewards")
                {
                    Size = new(900, 170), Spacing = 30, Y = -350,
                    Children = [Reward("museum_coin", coinText = new Heading("coins", fontSize: 56) { Size = new(250, 80) }), Reward("magnifier", glassText = new Heading("glasses", fontSize: 56) { Size = new(130, 80) })],
                },
                offers = new Node("offers")
                {
                    Children =
                    [
                        new VideoOffer("adBtn", Strings.DoubleGet, SystemDefine.AD_Pet2_LevelUp, AdjustHelper.AD_Pet2_LevelUp, Double) { Quiet = true, Size = new(620, 164), Y = -560 },
                        new GreenButton("getBtn", Strings.GetNow) { Size = new(480, 116), Y = -730, Clicked = Thank },
                    ],
                },
                closeText = new Heading("closeText", fontSize: 48) { Size = new(940, 90), Y = -640, Active = false },
                new Title("title", Strings.Pet2_UI_Grow, 780) { Anchor = new(0.5f, 0.5f), Y = 760 },
            ],
        });

        static Label Level(string name) => new Heading(name, fontSize: 96) { Size = new(110, 120) };

        static Row Reward(string prop, Label amount) => new(prop)
        {
            Size = new(0, 170),
            Fits = true,
            Spacing = 8,
            Children = [new Image("icon") { Sprite = SpriteManager.I.GetPropDisplay(prop), Size = new(150) }, amount],
        };
    }

    public override bool HoldsBack => offers.Active;

    protected override void Take(Pet2LevelUpContextData given)
    {
        var saves = ConfigurationManager.I;
        var (config, info) = (saves.GetPet2_PetConfigByID(given.id), saves.GetPet2_PetLevelInfo(given.id, given.clevel));
        (coinNum, glassNum) = (ProfitManager.I.AllFloorsProfitWithTime(IncomeSeconds), 1);
        // Must follow the line that sets the amounts, or it would pay those of the showing before.
        Credit();
        (pet.Sprite, pet.Size) = (SpriteManager.I.GetPet2_PetIcon(info?.img ?? ""), new(Pet2Helper.SizeAt(given.clevel, PetSize)));
        (oldLevel.Text, newLevel.Text) = ($"{given.clevel - 1}", $"{given.clevel}");
        description.Text = I18n.GetFormattedText(Strings.Pet2_UI_DesGrow, $" <color=#FFBD43>{I18n.GetText(config?.nameKey ?? "")}</color> ");
        (offers.Active, closeText.Active) = (true, false);
        ShowAmounts();
        // Starts from nothing, so that the pet springs up to full size at each showing.
        pet.Scale = default;
        pet.ScaleTo(1, 0.6f).Ease(Ease.OutElastic);
        stars.Play();
    }

    void ShowAmounts() => (coinText.Text, glassText.Text) = ($"x{coinNum}", $"x{glassNum}");

    // Also when the window has gone meanwhile.
    void Double()
    {
        // Pays the single amounts a second time, before they are doubled below. With 300 coins and
        // 1 magnifier, Take paid 300 and 1, this pays 300 and 1 more, and the labels then read
        // x600 and x2.
        Credit();
        // Once the offers are gone, the labels stay and no second countdown starts; the payment
        // above counts all the same.
        if (!offers.Active) return;
        (glassNum, coinNum) = (glassNum * 2, coinNum * 2);
        ShowAmounts();
        Thank();
    }

    void Thank()
    {
        (offers.Active, closeText.Active) = (false, true);
        // Counts from 3 down to 0 and rounds up, so 2.4 seconds left reads as 3, and the text goes
        // 3, 2, 1 before the window closes.
        this.Count(autoCloseTime, 0, autoCloseTime, left => closeText.Text = I18n.GetFormattedText(Strings.ABTestTarget_4, (int)Math.Ceiling(left))).Ease(Ease.Linear).Then(Close);
    }

    void Credit()
    {
        PropsHelper.ChangeProp_Glass(glassNum);
        PropsHelper.AddProp_MuseumCoin(coinNum);
    }
}
