namespace Peekarium;

/// <param name="closeCall">Told when the book is to be seen again.</param>
public sealed record AvatarInfoContextData(IReadOnlyList<AvatarConfig> avatars, int curAvatarIndex, Action? closeCall) : BaseWindowContextData;

/// <summary>The staff one by one: who they are, and what they can do.</summary>
public sealed class UIMuseumAvatarInfoWindow : PopupWindow<AvatarInfoContextData>
{
    readonly Pager pager;

    public UIMuseumAvatarInfoWindow()
    {
        sortID += 101;
        Add(Container = new PopupFrame("contentRect", 980, 1190)
        {
            Children =
            [
                pager = new Pager("subWindows", 920, 1080) { Arrow = new(482, 176), Y = -26 },
                new Title("title", Strings.Avatar_info_title),
                new CloseButton { Clicked = Close },
            ],
        });
    }

    protected override void Take(AvatarInfoContextData given)
    {
        pager.Pages = [.. given.avatars.Select(static avatar => new AvatarInfoSubWindow(avatar))];
        pager.Show(given.curAvatarIndex);
    }

    protected override void BeforeSlideOut() => After(0.2f, () => Given.closeCall?.Invoke());
}

/// <summary>Somebody's own badge, large enough to read, and what he can do.</summary>
public sealed class AvatarInfoSubWindow : Node
{
    public AvatarInfoSubWindow(AvatarConfig avatar) : base("AvatarInfoSubWindow")
    {
        var (level, rows) = (AvatarResources.GetLevel(avatar.ID), AvatarResources.GetLevels(avatar.ID).Count);
        var (hired, hue) = (level > 0, AvatarSection.Hues[avatar.quality]);
        Size = new(920, 1080);
        ProgressBar slider;
        Row bottomCon;
        Children =
        [
            new Image("badge")
            {
                Surface = new BadgeSurface(hired ? hue : Palette.Metal), Size = new(880, 640), Y = 180,
                Children =
                [
                    new Image("portrait", $"MuseumAvatar/AvatarAtlas/{avatar.portraitName}") { Size = new(380), AnchoredPosition = new(-210, 0), Gray = hired ? 0 : 1, Alpha = hired ? 1 : 0.7f },
                    .. Line(Strings.Avatar_namelabel, 170, new Label("Text") { Text = I18n.GetText(avatar.nameKey), FontSize = 54, SmallestSize = 30, Look = TextLook.Bold }),
                    .. Line(Strings.Avatar_qualabel, 10, new Card("quality", hue) { Children = [new Heading("Text") { Text = AvatarSection.RankOf(avatar), Size = new(360, 60) }] }),
                    .. Line(Strings.Avatar_level, -150, new Label("Text") { Text = $"+{level}", FontSize = 54, Look = TextLook.Bold }),
                    slider = new ProgressBar("slider", 360, 44) { AnchoredPosition = new(212, -236) },
                ],
            },
            new Card("skills", Palette.Cream, 880, 300) { Y = -330, Children = [bottomCon = new Row("bottomCon") { Size = new(840, 260) }] },
        ];
        slider.Value = level / (float)Math.Max(rows, 1);
        foreach (var skill in AvatarBuffer.Of(AvatarResources.GetLevelRow(avatar.ID, level), bottomCon.Width)) bottomCon.Add(skill);
    }

    static Node[] Line(string key, float y, Node value)
    {
        (value.Size, value.AnchoredPosition) = (new(400, 76), new(212, y - 10));
        return [new Label("label", key) { FontSize = 34, SmallestSize = 24, Size = new(400, 44), AnchoredPosition = new(212, y + 52), Alpha = 0.7f }, value];
    }
}
