/*
 * Builds the card of one owned pet and keeps its mood in view. The constructor lays out the parts
 * and calls RefreshPetMood, which copies the stored mood to the heart and decides on the red dot.
 * The same call follows when a PetMoodEmptyEvent carries the index of this card's pet.
 */
namespace Peekarium;

/// <summary>A pet on its card: how rare it is, and how it feels.</summary>
public sealed class PetItem : KWButton
{
    /// <summary>
    /// In order of quality. HueOf clamps to 1 to 3 and takes one off: 0 and 1 give green, 2 purple,
    /// 5 orange.
    /// </summary>
    static readonly Hue[] hues = [Palette.Green, Palette.Purple, Palette.Orange];

    readonly MoodHeart m_Mood;
    readonly Node selected, m_RedDot;

    public PetItem(PetItemModel model) : base($"PetItem_{model.index}")
    {
        this.model = model;
        var config = ConfigurationManager.I.GetPetDataConfigByPetID(model.petID);
        Tint = Color.Clear;
        Children =
        [
            new Card("m_OverLay", HueOf(config?.quality ?? 1), 190, 190) { Children = [new Image("page") { Surface = new SheetSurface(), Size = new(156) }] },
            new Image("m_Image") { Sprite = SpriteManager.I.GetPetHead(config?.iconName ?? ""), Size = new(140), Y = 4 },
            m_Mood = new MoodHeart(56) { AnchoredPosition = new(-68, -66), Active = ABTest_019.ContainPetFunction() },
            selected = new DoneMark("selected", 62) { AnchoredPosition = new(70, -68), Active = false },
            m_RedDot = new RedDot("m_RedDot"),
        ];
        RefreshPetMood();
        On<PetMoodEmptyEvent>(empty =>
        {
            if (empty.Index == model.index) RefreshPetMood();
        });
    }

    public PetItemModel model { get; }

    /// <summary>1 for a usual pet, 3 for a legend.</summary>
    public static Hue HueOf(int quality) => hues[Math.Clamp(quality, 1, hues.Length) - 1];

    /// <summary>One that is looked at needs no dot.</summary>
    public bool Selected
    {
        get => selected.Active;
        set
        {
            selected.Active = value;
            if (value) m_RedDot.Active = false;
        }
    }

    public void RefreshPetMood()
    {
        var mood = PetMoodHelper.GetPetMood(model);
        m_Mood.Mood = mood;
        // Only a mood of 0 brings the dot. Deselecting the card doesn't bring it back; that waits
        // for the next call here.
        m_RedDot.Active = mood < 1 && !Selected && ABTest_019.ContainPetFunction();
    }
}
