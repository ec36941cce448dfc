namespace Peekarium;

/// <param name="type">1 for a table.</param>
/// <param name="unlockCallback">Told whether a video was watched instead of paying.</param>
public sealed record UnlockTableContextData(int type, Action<bool> unlockCallback, WebMuseumTableUnlockConfig config) : BaseWindowContextData;

/// <summary>A seat: a table or a frame.</summary>
public sealed class UIUnlockTableWindow : UnlockWindow<UnlockTableContextData>
{
    readonly Image hall, frameImage, tableImage;

    public UIUnlockTableWindow() : base(1100, SystemDefine.AD_MuseumUnlockTable, "free_table", (5, 5))
    {
        hall = Scene.Add(Diorama.Hall("floor_closed", 1.1f, 540, 720));
        Scene.Add(new Standing("fan", "figure_elder", 310) { AnchoredPosition = new(-270, -204) });
        Scene.Add(new Standing("fan", "figure_child", 300, flip: true) { AnchoredPosition = new(266, -208) });
        frameImage = Scene.Add(new Image("frameImage", "Museum/framelevel_1") { Size = MuseumResources.SeatSize(false, 440), Y = 40 });
        tableImage = Scene.Add(new Image("tableImage", "Museum/tablelevel_1") { Size = new(400), Y = -70 });
        Scene.Add(new Sparkle(96, -70, 78));
        Scene.Add(new Sparkle(60, 62, 20));
    }

    protected override string ClickToken => Given.type == 1 ? SystemDefine.Adjust_Unlock_Table_Click : SystemDefine.Adjust_Unlock_Frame_Click;

    protected override void Take(UnlockTableContextData given)
    {
        var (config, table) = (given.config, given.type == 1);
        var (floor, _) = ConfigurationManager.OfKey(config.id);
        hall.Sprite = Resources.Sprite($"floor_{floor}");
        Context.Key = table ? Strings.TitleUnlockNewTable : Strings.TitleUnlockNewFrame;
        (tableImage.Active, frameImage.Active) = (table, !table);
        Offer(config.id, floor, config.cost, given.unlockCallback);
    }
}
