namespace Peekarium;

/// <summary>The museum's staff: who works here, who might, and two ways to hire.</summary>
public sealed class UIMuseumAvatarBookWindow : PopupWindow, IStep
{
    readonly Column viewContentLayout;
    readonly Halo light;
    readonly PushButton freeGetBtn;
    readonly VideoOffer adGetBtn;
    int targetID;
    long waits = -1;

    public UIMuseumAvatarBookWindow()
    {
        AutoVelocityScrollRect scrollRect;
        Add(Container = new PopupFrame("Container", 1000, 1600)
        {
            Children =
            [
                new Well("well", 916, 1240)
                {
                    Y = 60,
                    Children =
                    [
                        scrollRect = new AutoVelocityScrollRect("scrollRect")
                        {
                            Content = viewContentLayout = new ScrollColumn("Content", 880) { Spacing = 18, Padding = new(0, 18) },
                        },
                    ],
                },
                light = new Halo("light") { Size = new(430, 164), AnchoredPosition = new(-228, -676) },
                freeGetBtn = new MainButton("freeGetBtn") { Size = new(430, 170), AnchoredPosition = new(-228, -672), Clicked = FreeBtnClick },
                adGetBtn = new VideoOffer("adGetBtn", Strings.Avatar_adget, MuseumCalls.MuseumAvatarIncentiveVideo, AdjustHelper.AD_MANAGER_DRAW, IncentiveVideoCall)
                {
                    Size = new(430, 170), AnchoredPosition = new(228, -672), Report = MuseumVideos.Report(5, 9, 6, () => $"{targetID}"), Asked = AdGetBtnClick,
                },
                new Title("title", Strings.Avatar_list_title),
                new CloseButton { Clicked = Close },
            ],
        });
        scrollRect.Stretch(6, 8, 6, 8);
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        ShowStaff();
        base.ShowWindow(contextData);
    }

    void ShowStaff()
    {
        foreach (var old in viewContentLayout.Children.ToArray()) old.Destroy();
        AvatarConfig[] avatars = [.. AvatarSection.Everybody];
        foreach (var section in avatars.GroupBy(static avatar => avatar.quality))
        {
            var column = viewContentLayout.Add(new AvatarSection(section.Key));
            column.Count(section.Count(static avatar => AvatarResources.GetLevel(avatar.ID) > 0), section.Count());
            column.Add(new Grid("gridLayout")
            {
                Width = 852,
                Columns = 3,
                Cell = new(272, 218),
                Spacing = 18,
                Fits = true,
                Align = Align.Left,
                Children = [.. section.Select(avatar => new AvatarHead(avatar) { Clicked = () => ShowAvatarInfo(avatars, avatar) })],
            });
        }
        var left = AvatarDraw.VideosLeft;
        adGetBtn.Text.Text = $"{I18n.GetText(Strings.Avatar_adget)}\n({left})";
        adGetBtn.Off = left == 0 || !AvatarDraw.CanDraw;
        waits = -1;
        Step(0);
    }

    /// <summary>The free draw is ready when nothing is left to wait.</summary>
    public void Step(float seconds)
    {
        var left = AvatarDraw.FreeIn;
        if (left == waits) return;
        waits = left;
        freeGetBtn.Off = !(light.Active = left == 0);
        freeGetBtn.Text.Text = left > 0 ? $"{I18n.GetText(Strings.Avatar_freeget)}\n({MuseumCommon.SetTimeText(left)})" : I18n.GetText(Strings.Avatar_freeget);
    }

    void ShowAvatarInfo(AvatarConfig[] avatars, AvatarConfig avatar)
    {
        Container.Active = false;
        UICenterMasterManager.I.ShowWindow(WindowID_MuseumAvatarInfo, new AvatarInfoContextData(avatars, avatars.IndexOf(avatar), () => Container.Active = true));
    }

    void FreeBtnClick()
    {
        var id = AvatarDraw.FreeIn > 0 ? -1 : AvatarDraw.Extract();
        if (id < 0) return;
        AdjustHelper.SendMuseumBtnDepthReport(AdjustHelper.MUM_BTN_MANAGERFREE);
        Enlist(id, free: true);
    }

    // The video is for somebody who is known already.
    void AdGetBtnClick()
    {
        targetID = AvatarDraw.Extract();
        AdjustHelper.SendToken(SystemDefine.Adjust_HireManager_Click);
        AdjustHelper.SendMuseumBtnDepthReport(AdjustHelper.MUM_BTN_MANAGERAD);
    }

    void IncentiveVideoCall()
    {
        if (targetID > 0) Enlist(targetID, free: false);
    }

    // Also when the book was closed meanwhile: then nobody looks on.
    void Enlist(int id, bool free)
    {
        var enlisted = AvatarDraw.Take(id, free);
        if (!this.Alive()) return;
        UICenterMasterManager.I.ShowWindow(WindowID_MuseumAvatarEnlist, enlisted, unasked: true);
        ShowStaff();
    }
}
