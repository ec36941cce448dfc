namespace Peekarium;

/// <param name="petIndex">The pet's number in its table.</param>
public sealed record PetContextData(int petIndex) : BaseWindowContextData;

/// <summary>A pet has come out of its capsule.</summary>
public sealed class UIAcquirePetWindow : RewardWindow<PetContextData>
{
    protected override void Take(PetContextData given)
    {
        var config = ConfigurationManager.I.GetPetDataConfigByPetID(given.petIndex);
        (Title.Key, Title.Hue) = (config?.nameKey, PetItem.HueOf(config?.quality ?? 1));
        NameText.Key = config?.quality switch { 3 => Strings.PetQuality_3, 2 => Strings.PetQuality_2, _ => Strings.PetQuality_1 };
        Present(SpriteManager.I.GetPetAvatar(config?.portraitName ?? ""));
        // Out of its capsule with a leap.
        Item.MoveYTo(Item.Y + 260, PicShowTime / 2).Loop(2, Loop.BackAndForth);
    }

    protected override void Next() => Close();
}
