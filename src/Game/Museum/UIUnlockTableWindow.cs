namespace Peekarium;

/// <param name="type">1 for a table.</param>
/// <param name="unlockCallback">Told whether a video was watched instead of paying.</param>
public sealed class UnlockTableContextData(int type, Action<bool> unlockCallback, WebMuseumTableUnlockConfig config) : BaseWindowContextData
{
    public int type = type;
    public Action<bool> unlockCallback = unlockCallback;
    public WebMuseumTableUnlockConfig config = config;
}

/// <summary>Opens a seat for coins or for a video.</summary>
public sealed class UIUnlockTableWindow : PopupWindow, IStep
{
    readonly Title context;
    readonly Image hall, frameImage, tableImage;
    readonly VideoOffer getFree;
    UnlockTableContextData currentData = null!;
    bool answered;

    protected override Node Container { get; }

    public UIUnlockTableWindow()
    {
        Children =
        [
            Container = new PopupFrame("Container", 940, 1100)
            {
                Children =
                [
                    new Diorama("scene", 844, 570)
                    {
                        Y = 161,
                        Children =
                        [
                            hall = Diorama.Hall("floor_closed", 1.1f, 540, 720),
                            new Standing("fan", "figure_elder", 310) { AnchoredPosition = new(-270, -204) },
                            new Standing("fan", "figure_child", 300, flip: true) { AnchoredPosition = new(266, -208) },
                            frameImage = new Image("frameImage", "Museum/framelevel_1") { Size = new(380), Y = 40 },
                            tableImage = new Image("tableImage", "Museum/tablelevel_1") { Size = new(400), Y = -70 },
                            new Sparkle(96, -70, 78),
                            new Sparkle(60, 62, 20),
                        ],
                    },
                    confirm = new CoinButton("confirm", Strings.Unlock) { Y = -256, Clicked = () => ConfirmButtonOnClick(false) },
                    getFree = new VideoOffer("getFree", Strings.Free, SystemDefine.AD_MuseumUnlockTable, "free_table", () => ConfirmButtonOnClick(true))
                    {
                        Size = new(480, 112), Y = -428, Active = false, Report = MuseumVideos.Report(5, 9, 5, () => $"{currentData.config.id}"),
                        Asked = () => AdjustHelper.SendToken(currentData.type == 1 ? SystemDefine.Adjust_Unlock_Table_Click : SystemDefine.Adjust_Unlock_Frame_Click),
                    },
                    context = new Title("Context"),
                    new CloseButton { Clicked = Close },
                ],
            },
        ];
    }

    /// <summary>What opens the seat for coins.</summary>
    public CoinButton confirm { get; }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        currentData = (UnlockTableContextData)contextData!;
        answered = false;
        (getFree.Layer, getFree.Active) = ($"{currentData.config.id / 1000}", true);
        hall.Sprite = Resources.Sprite($"floor_{currentData.config.id / 1000}");
        var table = currentData.type == 1;
        context.Key = table ? Strings.TitleUnlockNewTable : Strings.TitleUnlockNewFrame;
        (tableImage.Active, frameImage.Active) = (table, !table);
        confirm.Price = $"{new BigNum(currentData.config.cost)}";
        Step(0);
        base.ShowWindow(contextData);
    }

    // Coins may still be on their way.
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
