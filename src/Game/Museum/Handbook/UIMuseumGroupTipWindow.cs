namespace Peekarium;

/// <param name="newInfos">The sets that are new, each with the number of its tab.</param>
public sealed record MuseumTipGroupContextData(List<TipGroupInfo> newInfos) : BaseWindowContextData;

public sealed record TipGroupInfo(int tag_id, GroupInfo info);

/// <summary>A set is complete: its things come onto their shelf, and the bookworm is beside itself with joy.</summary>
public sealed class UIMuseumGroupTipWindow : PopupWindow<MuseumTipGroupContextData>
{
    const float Around = 480;

    readonly Column content;
    readonly AutoVelocityScrollRect list;
    readonly Friend friend;
    readonly Particles ribbons;

    public UIMuseumGroupTipWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        Mask.Add(new Rays("rays", Palette.Yellow) { Y = 300 });
        Mask.Add(ribbons = new Ribbons());
        Add(Container = new PopupFrame("Container", 960, 900)
        {
            Y = -80,
            Children =
            [
                friend = new Friend("friend", "bookworm") { Anchor = new(0.5f, 1), Y = 44 },
                new Label("assignedText", Strings.NewGuideActivated) { FontSize = 48, SmallestSize = 28, Look = TextLook.Bold, Size = new(840, 110), Anchor = new(0.5f, 1), AnchoredPosition = new(0, -140) },
                list = new AutoVelocityScrollRect("List")
                {
                    Content = content = new ScrollColumn("Content", 862) { Spacing = 40, Padding = new(0, 12) },
                },
                new MainButton("check", Strings.GotoAndCheck, hue: Palette.Blue) { Anchor = new(0.5f, 0), AnchoredPosition = new(0, 130), Clicked = Check },
                new Title("title", Strings.M_28),
                new CloseButton { Clicked = () => Close(static () => MuseumRect.I.CheckShowUIMuseumGroupTipWindow()) },
            ],
        });
        list.Stretch(40, 230, 40, 210);
    }

    void Check() => Close(() => UICenterMasterManager.I.ShowWindow(WindowID_MuseumThingGroupWindow, new ThingGroupContextData(Given.newInfos[0])));

    protected override void Take(MuseumTipGroupContextData given)
    {
        var infos = given.newInfos;
        foreach (var old in content.Children.ToArray()) old.Destroy();
        foreach (var (tag_id, info) in infos) content.Add(new ThingsGroupItem(tag_id, info, shown => Container.Active = shown));
        // Of more than two the third is cut: the list goes on.
        Container.Height = Around + infos.Count switch { 1 => 410, 2 => 800, _ => 900 };
        list.Vertical = infos.Count > 2;
        foreach (var set in Seen) set.Empty();
        ribbons.Play();
    }

    IEnumerable<ThingsGroupItem> Seen => content.Children.OfType<ThingsGroupItem>().Take(3);

    public override void EnterAnimation(Action? onComplete) => base.EnterAnimation(() =>
    {
        onComplete?.Invoke();
        Run(Celebrate());
    });

    IEnumerator<Wait> Celebrate()
    {
        foreach (var set in Seen.ToArray()) yield return Wait.For(set.Run(set.Fill()));
        AudioManager.I.PlaySound("win");
        friend.Cheer();
    }
}
