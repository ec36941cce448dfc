namespace Peekarium;

/// <param name="unlockCallback">Told whether a video was watched instead of paying.</param>
public sealed class UnlockFloorContextData(Action<bool> unlockCallback, WebMuseumConfig config) : BaseWindowContextData
{
    public Action<bool> unlockCallback = unlockCallback;
    public WebMuseumConfig config = config;
}

/// <summary>Buys the next floor for coins or for a video. One half of the picture is what it is, the other what it will be.</summary>
public sealed class UIUnlockFloorWindow : PopupWindow, IStep
{
    readonly Image after;
    readonly Label timeText;
    readonly VideoOffer getFree;
    UnlockFloorContextData currentData = null!;
    bool answered;

    protected override Node Container { get; }

    public UIUnlockFloorWindow()
    {
        Children =
        [
            Container = new PopupFrame("Container", 940, 1180)
            {
                Children =
                [
                    new Diorama("scene", 844, 570)
                    {
                        Y = 201,
                        Children =
                        [
                            Diorama.Hall("floor_closed", 0.79f, 540, 620),
                            after = new Image("after") { Size = new(853, 885), Y = 47, Fill = 0.6f, FillWay = FillWay.Left },
                            new Image("seam", "Museum/seam") { X = -87 },
                            new Standing("painter", "figure_artist", 310) { AnchoredPosition = new(34, -246) },
                        ],
                    },
                    timeText = new Label("timeText") { FontSize = 42, SmallestSize = 28, Look = TextLook.Bold, Size = new(760, 60), Y = -146 },
                    confirm = new CoinButton("confirm", Strings.Unlock) { Y = -292, Clicked = () => ConfirmButtonOnClick(false) },
                    getFree = new VideoOffer("getFree", Strings.Free, SystemDefine.AD_MuseumUnlockFloor, "free_floor", () => ConfirmButtonOnClick(true))
                    {
                        Size = new(480, 112), Y = -464, Active = false, Report = MuseumVideos.Report(2, 9, 4, () => $"{currentData.config.id}"),
                        Asked = static () => AdjustHelper.SendToken(SystemDefine.Adjust_Unlock_MuseumFloor_Click),
                    },
                    new Title("Context", Strings.TitleUnlockNewFloor),
                    new CloseButton { Clicked = Close },
                ],
            },
        ];
    }

    /// <summary>What buys the floor for coins.</summary>
    public CoinButton confirm { get; }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        currentData = (UnlockFloorContextData)contextData!;
        answered = false;
        var config = currentData.config;
        (getFree.Layer, getFree.Active) = ($"{config.id}", true);
        after.Sprite = Resources.Sprite($"floor_{config.id}");
        timeText.Text = I18n.GetFormattedText(Strings.UnlockFloorTime, MuseumCommon.SetTimeText(config.time));
        confirm.Price = $"{new BigNum(config.cost)}";
        Step(0);
        base.ShowWindow(contextData);
    }

    public void Step(float seconds)
    {
        var off = new BigNum(currentData.config.cost) > ProfitManager.I.GetUserProfit();
        if (confirm.Off != off) confirm.Off = off;
    }

    void ConfirmButtonOnClick(bool value)
    {
        if (answered) return;
        answered = true;
        currentData.unlockCallback(value);
        Close();
    }
}
