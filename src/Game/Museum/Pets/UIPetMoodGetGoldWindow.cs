/*
 * Shows the thanks of a stroked pet, with its name, and the coins it gave. Take only fills in
 * texts and picture and pays nothing, and Next closes the window, as there is just one reward.
 */
namespace Peekarium;

public sealed record MuseumPetMoodGetGoldWindowContextData(int petid, BigNum gold) : BaseWindowContextData;

/// <summary>A pet thanks for being stroked. The coins are the player's already.</summary>
public sealed class UIPetMoodGetGoldWindow : RewardWindow<MuseumPetMoodGetGoldWindowContextData>
{
    readonly Label thanks;

    public UIPetMoodGetGoldWindow()
    {
        Title.Active = false;
        Container.Add(thanks = new Heading("thanks", fontSize: 60) { Size = new(940, 180), Y = 560 });
    }

    protected override void Take(MuseumPetMoodGetGoldWindowContextData given)
    {
        var saves = ConfigurationManager.I;
        // ABTest_022 decides which of two config tables the id belongs to. An id without an entry
        // gives null, which becomes an empty key below.
        var pet = ABTest_022.ContainNewPet() ? saves.GetPet2_PetConfigByID(given.petid)?.nameKey : saves.GetPetDataConfigByPetID(given.petid)?.nameKey;
        thanks.Text = I18n.GetFormattedText(Strings.PetTouchTip, I18n.GetText(pet ?? ""), "\n");
        NameText.Text = $"{I18n.GetText(Strings.Propname_43004)}x{given.gold}";
        Present(SpriteManager.I.GetPropDisplay("museum_coin"));
    }

    protected override void Next() => Close();
}
