namespace Peekarium;

/// <param name="unlockCallback">Told whether a video was watched instead of paying.</param>
public sealed record UnlockFloorContextData(Action<bool> unlockCallback, WebMuseumConfig config) : BaseWindowContextData;

/// <summary>The next floor. One half of the picture is what it is, the other what it will be.</summary>
public sealed class UIUnlockFloorWindow : UnlockWindow<UnlockFloorContextData>
{
    readonly Image after;
    readonly Label timeText;

    public UIUnlockFloorWindow() : base(1180, SystemDefine.AD_MuseumUnlockFloor, "free_floor", (2, 4))
    {
        Context.Key = Strings.TitleUnlockNewFloor;
        Scene.Add(Diorama.Hall("floor_closed", 0.79f, 540, 620));
        after = Scene.Add(new Image("after") { Size = new(853, 885), Y = 47, Fill = 0.6f, FillWay = FillWay.Left });
        Scene.Add(new Image("seam", "Museum/seam") { X = -87 });
        Scene.Add(new Standing("painter", "figure_artist", 310) { AnchoredPosition = new(34, -246) });
        timeText = Container.Add(new Label("timeText") { FontSize = 42, SmallestSize = 28, Look = TextLook.Bold, Size = new(760, 60), Y = -146 });
    }

    protected override string ClickToken => SystemDefine.Adjust_Unlock_MuseumFloor_Click;

    protected override void Take(UnlockFloorContextData given)
    {
        var config = given.config;
        after.Sprite = Resources.Sprite($"floor_{config.id}");
        timeText.Text = I18n.GetFormattedText(Strings.UnlockFloorTime, MuseumCommon.SetTimeText(config.time));
        Offer(config.id, config.id, config.cost, given.unlockCallback);
    }
}
