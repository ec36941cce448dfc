namespace Peekarium;

/// <summary>Opens something in the museum, for coins or for a video, under a picture of what it will be.</summary>
public abstract class UnlockWindow<T> : PopupWindow<T> where T : BaseWindowContextData
{
    readonly VideoOffer getFree;
    BigNum price;
    Action<bool>? buy;
    int id;

    /// <param name="report">The channel and the number that the video's older report has.</param>
    protected UnlockWindow(float height, int video, string offer, (int Channel, int Number) report)
    {
        Add(Container = new PopupFrame("Container", 940, height)
        {
            Children =
            [
                Scene = new Diorama("scene", 844, 570) { Y = height / 2 - 389 },
                confirm = new CoinButton("confirm", Strings.Unlock) { Y = 298 - height / 2, Clicked = () => Buy(byVideo: false) },
                getFree = new VideoOffer("getFree", Strings.Free, video, offer, () => Buy(byVideo: true))
                {
                    Size = new(480, 112), Y = 126 - height / 2, Active = false, Report = MuseumVideos.Report(report.Channel, 9, report.Number, () => $"{id}"),
                    Asked = () => AdjustHelper.SendToken(ClickToken),
                },
                Context = new Title("Context"),
                new CloseButton { Clicked = Close },
            ],
        });
    }

    /// <summary>What buys it for coins.</summary>
    public CoinButton confirm { get; }
    protected Diorama Scene { get; }
    protected Title Context { get; }
    protected abstract string ClickToken { get; }

    // Coins may still be on their way.
    protected override void InitWindowOnAwake() => On<PropChangeEvent>(_ => Look());
    void Look() => confirm.Off = price > ProfitManager.I.GetUserProfit();

    /// <param name="layer">The floor that it belongs to.</param>
    /// <param name="unlockCallback">Told whether a video was watched instead of paying.</param>
    protected void Offer(int id, int layer, string cost, Action<bool> unlockCallback)
    {
        (this.id, price, buy) = (id, new(cost), unlockCallback);
        (getFree.Layer, getFree.Active, confirm.Price) = ($"{layer}", true, $"{price}");
        Look();
    }

    // Once: a second press may come while the window leaves.
    void Buy(bool byVideo)
    {
        if (buy is not { } bought) return;
        buy = null;
        bought(byVideo);
        Close();
    }
}
