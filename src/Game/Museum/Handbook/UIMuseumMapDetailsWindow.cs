namespace Peekarium;

/// <param name="detailCloseCall">Told when the book is to be seen again.</param>
public sealed record MuseumMapDetailsContextData(int index, List<MuseumThingsInfo> list, Action<bool>? detailCloseCall) : BaseWindowContextData;

/// <summary>The things of a set one by one: what they are, and which riddle hides them.</summary>
public sealed class UIMuseumMapDetailsWindow : PopupWindow<MuseumMapDetailsContextData>
{
    readonly Pager pager;

    public UIMuseumMapDetailsWindow()
    {
        sortID += 200;
        Add(Container = new PopupFrame("contentRect", 940, 1120)
        {
            Children =
            [
                pager = new Pager("subWindows", 890, 1000) { Arrow = new(370, 230), Y = -30 },
                new Title("Context", Strings.MapDetails),
                new CloseButton { Clicked = Close },
            ],
        });
    }

    protected override void Take(MuseumMapDetailsContextData given)
    {
        pager.Pages = [.. given.list.Select(thing => new MapDetailsSubWindow(thing, Goto))];
        pager.Show(given.index);
    }

    void Goto(int levelID)
    {
        UIMenuWindow.I?.MuseumGotoDecode(levelID);
        Close();
        UICenterMasterManager.I.CloseWindow(WindowID_MuseumThingGroupWindow);
    }

    protected override void BeforeSlideOut() => After(0.2f, () => Given.detailCloseCall?.Invoke(true));
}

/// <summary>A thing of a set. One that is missing leads to its riddle, where that can be played.</summary>
public sealed class MapDetailsSubWindow : Node
{
    public MapDetailsSubWindow(MuseumThingsInfo thing, Action<int> go) : base("MapDetailsSubWindow")
    {
        var tables = ConfigurationManager.I;
        var (row, gray, curio) = (tables.GetWebMuseumThingsConfig(thing.id), thing.unlock ? 0 : 1, thing.IsCurio);
        var level = I18n.GetText($"Decodelevel{thing.name.Head()}");
        var open = tables.GetWebLevelInfo_DecodeForName(thing.name_id.Head()) is { unlockLevel: true };
        Size = new(890, 1000);
        // Nothing stands below what the player has.
        var low = thing.unlock ? -110 : 0;
        Children =
        [
            new Image("niche")
            {
                Sprite = curio ? MuseumResources.GetNiche(thing) : Resources.Sprite("Museum/photo_frame_1"), Size = MuseumResources.SeatSize(curio, 440), Y = 250 + low, Gray = gray,
                Children = [new Image("showImage") { Sprite = MuseumResources.GetThingOrPaint(thing), Size = curio ? new(296) : new(292, 219), Y = curio ? 12 : 0, Gray = gray, Alpha = thing.unlock ? 1 : 0.6f }],
            },
            new DoneMark("complete", 110) { AnchoredPosition = new(196, 66 + low), Active = thing.unlock },
            new Heading("nameText", row?.itemname_id, 60) { Size = new(820, 84), Y = -20 + low },
            new Label("getText") { Text = I18n.GetFormattedText(row?.itemdes_id ?? "", level), FontSize = 42, SmallestSize = 28, Look = TextLook.Bold, Size = new(800, 120), Y = -126 + low },
            new MainButton("confirm", Strings.GotoGet) { Y = -290, Active = !thing.unlock, Off = !open, Clicked = () => go(tables.GetWebAssetConfig_Decode(thing.name_id.Head())?.levelID ?? 0) },
            new Label("noText") { Text = I18n.GetFormattedText(Strings.MapLevelUnlockTip, level), FontSize = 36, SmallestSize = 24, Size = new(800, 90), Y = -432, Active = !thing.unlock && !open },
        ];
    }
}
