namespace Peekarium;

/// <param name="newInfos">The sets that are new, each with the number of its tab.</param>
public sealed class MuseumTipGroupContextData(List<TipGroupInfo> newInfos) : BaseWindowContextData
{
    public List<TipGroupInfo> newInfos = newInfos;
}

public sealed record TipGroupInfo(int tag_id, GroupInfo info);

/// <summary>Tells which sets have just become complete.</summary>
public sealed class UIMuseumGroupTipWindow : PopupWindow<MuseumTipGroupContextData>
{
    readonly Column content;
    readonly AutoVelocityScrollRect list;

    protected override Node Container { get; }

    public UIMuseumGroupTipWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        Children =
        [
            Container = new PopupFrame("Container", 960, 1070)
            {
                Children =
                [
                    new Friend("friend", "bookworm") { Anchor = new(0.5f, 1), Y = 44 },
                    new Label("assignedText", Strings.NewGuideActivated) { FontSize = 44, SmallestSize = 28, Look = TextLook.Bold, Size = new(840, 110), Anchor = new(0.5f, 1), AnchoredPosition = new(0, -140) },
                    list = new AutoVelocityScrollRect("List")
                    {
                        Content = content = new ScrollColumn("Content", 862) { Spacing = 24, Padding = new(0, 12) },
                    },
                    new MainButton("check", Strings.GotoAndCheck, hue: Palette.Blue) { Anchor = new(0.5f, 0), AnchoredPosition = new(0, 130), Clicked = Check },
                    new Title("title", Strings.Hint),
                    new CloseButton { Clicked = () => Close(static () => MuseumRect.I.CheckShowUIMuseumGroupTipWindow()) },
                ],
            },
        ];
        list.Stretch(40, 240, 40, 210);
    }

    void Check() => Close(static () => UICenterMasterManager.I.ShowWindow(WindowID_MuseumThingGroupWindow));

    protected override void Take(MuseumTipGroupContextData given)
    {
        var infos = given.newInfos;
        foreach (var old in content.Children.ToArray()) old.Destroy();
        foreach (var (tag_id, info) in infos) content.Add(new GroupBook(tag_id, info, info.item.Length));
        Container.Height = infos.Count < 3 ? 900 : 1070;
        list.Vertical = infos.Count > 2;
    }
}
