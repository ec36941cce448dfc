/*
 * Asks for a meal for a poor man or a dog, and hands the answer to the callback in its context:
 * true after the video, false for the refusal. The constructor builds both pictures, and Take
 * shows the one that fits the event and picks matching texts. No coins are paid here; that is left
 * to whoever gets the answer.
 */
namespace Peekarium;

/// <summary>A poor man or a dog could use a meal. Closed, he goes on waiting.</summary>
public sealed class UIMuseumHoboEventWindow : EventWindow<MuseumEventConfigContextData>
{
    readonly Node tipImgMan, tipImgDog;
    readonly VideoOffer adBtn;

    public UIMuseumHoboEventWindow() : base(1200)
    {
        tipImgMan = Photo("tipImgMan",
            Diorama.Hall("floor_closed", 1, 540, 740),
            new Standing("man", "figure_tramp", 420) { AnchoredPosition = new(120, -226) },
            new Standing("guard", "figure_supervisor-3", 330) { AnchoredPosition = new(-230, -220) });
        tipImgDog = Photo("tipImgDog",
            Diorama.Hall("floor_closed", 1, 540, 740),
            new Standing("dog", "figure_dog", 400) { AnchoredPosition = new(110, -220) },
            new Standing("guard", "figure_supervisor-3", 330) { AnchoredPosition = new(-230, -220) });
        // Given is read when the offer is taken up, not here, since the constructor runs before
        // there is a context.
        adBtn = Offer("adBtn", Strings.GiveFood, SystemDefine.AD_MuseumHoboEvent, () => CloseWith(() => Given.callBack?.Invoke(true)), 968);
        Put(new QuietButton("refuseBtn", Strings.CruelDisregard) { Clicked = () => CloseWith(() => Given.callBack?.Invoke(false)) }, 1114);
    }

    protected override void Take(MuseumEventConfigContextData given)
    {
        // Only the type Dog shows the dog; any other type counts as the man.
        var dog = Row.event_type == MuseumEventManager.Dog;
        (tipImgDog.Active, tipImgMan.Active) = (dog, !dog);
        Context.Key = dog ? Strings.DogNeedHelp : Strings.OfferHelpToGetPaid;
        adBtn.Text.Key = dog ? Strings.GiveFood : Strings.GoodHospitality;
        ShowOffer();
    }
}
