/*
 * Hands out the reward for a good deed, as soon as the window takes its context. For the poor man,
 * Take works out some coins, shows them and pays them; for the dog it raises a floor and leaves
 * the dance for when the window closes. The constructor builds the parts for both, and Take shows
 * one set.
 */
namespace Peekarium;

/// <summary>Who was helped says thank you: the poor man with coins, the dog with a dance that raises a whole floor.</summary>
public sealed class UIMuseumRequiteWindow : EventWindow<MuseumEventConfigContextData>
{
    readonly Node tipImgMan, tipImgDog, gold;
    readonly Label goldText;

    public UIMuseumRequiteWindow() : base(1236)
    {
        tipImgMan = Photo("tipImgMan",
            Diorama.Hall("floor_1", 1, 540, 720),
            new Image("glow") { Surface = new GlowSurface(Palette.Yellow), Size = new(800, 520), Y = -30 },
            new Standing("man", "figure_tramp", 420) { AnchoredPosition = new(-110, -226) },
            new Image("coins", "Museum/coin-pile") { Size = new(300), AnchoredPosition = new(210, -150) });
        tipImgDog = Photo("tipImgDog",
            Diorama.Hall("floor_1", 1, 540, 720),
            new Image("glow") { Surface = new GlowSurface(Palette.Yellow), Size = new(800, 520), Y = -30 },
            new Standing("dog", "figure_dog", 420) { Y = -210 },
            new Image("heart", "heart") { Size = new(100), AnchoredPosition = new(-210, 90), Rotation = new(0, 0, 14) },
            new Image("heart", "heart") { Size = new(76), AnchoredPosition = new(230, 130), Rotation = new(0, 0, -12) });
        goldText = Coins();
        // The parent is kept so that, for the dog, what Coins has built around the number is
        // hidden along with it.
        gold = goldText.Parent!;
        Put(new MainButton("confirmBtn", Strings.Confirm) { Clicked = Close }, 1084);
    }

    protected override void Take(MuseumEventConfigContextData given)
    {
        var dog = Row.event_type == MuseumEventManager.Dog;
        (tipImgDog.Active, tipImgMan.Active, gold.Active) = (dog, !dog, !dog);
        Report(coins: !dog);
        if (dog)
        {
            FloorItem.Prepare("floor_unlock");
            // Read once and kept, so that the floor raised now is also the one where the dog
            // dances later.
            var floor = MuseumEventManager.DogFloor;
            Context.Size = new(820, 240);
            Context.At(470, 820).Text = I18n.GetFormattedText(Strings.GetPaidFromDog, Row.event_value[0]);
            MuseumEventManager.DogLevelUp(floor, Row);
            // Put off until closing, when the window no longer covers the hall.
            hideAction = () => MuseumEventManager.DogDance(floor, Row);
            return;
        }
        // Paid here and not by the button, so it makes no difference to the coins how the window
        // is closed.
        var num = ProfitManager.I.AllFloorsProfitWithTime(Row.event_value[0]);
        Context.Key = Strings.GetPaidFromHobo;
        goldText.Text = $"x{num}";
        Pay(num);
    }
}
