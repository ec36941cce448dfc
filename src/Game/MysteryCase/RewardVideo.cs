namespace Peekarium;

/// <summary>Gives something in the cases for a video; grey while there is none. What was watched to its end is given, whatever has become of the button.</summary>
public sealed class RewardVideo : PushButton
{
    readonly string place;

    /// <param name="place">What reports call the offer, behind the name of the cases.</param>
    /// <param name="adPosId">What they call its video.</param>
    public RewardVideo(string name, string place, string adPosId, Action reward) : base(name, Palette.Yellow, icon: "video")
    {
        this.place = place;
        Clicked = () => GlobalManager.ShowVideo(adPosId, reward);
    }

    protected override void OnCreate()
    {
        On<VideoStateChange>(change => Show(change.Active));
        GameUtility.OfferVideo(GlobalManager.FLAG + place);
    }

    // A list shows and hides it while it scrolls; that is no new offer.
    protected override void OnEnable() => Show(KelboAgent.HasIncentiveVideo());

    void Show(bool ready) => Hue = ready ? Palette.Yellow : Palette.Metal;
}
