/*
 * Lets the player give a floor a supervisor, exchange him or call him back. SetInfo builds a card
 * for the present one and a list of the hired ones who have no floor. A card's button leads to
 * Assign, which tells MuseumRect, notes the change in Given and has SetInfo build both parts anew.
 * Given.admin_ID is therefore the window's running state, while shown serves the reports alone.
 * When nobody is left to choose, a button leads to the window for recruiting.
 */
namespace Peekarium;

/// <param name="admin_ID">Who supervises the floor; 0 for nobody.</param>
public sealed record MuseumFloorSupervisorContextData(int floorID, int admin_ID) : BaseWindowContextData
{
    /// <summary>
    /// These fields take the place of the properties that the record would otherwise make. Those
    /// could only be set at creation, but Assign must write admin_ID while the window is open.
    /// </summary>
    public int floorID = floorID, admin_ID = admin_ID;
}

/// <summary>Who looks after a floor, and who else could.</summary>
public sealed class UIFloorSupervisorWindow : PopupWindow<MuseumFloorSupervisorContextData>
{
    readonly Node assigned, nobody, nobodyLeft;
    readonly Column content;
    /// <summary>Who was on this floor last, as reports name him.</summary>
    int shown;

    public UIFloorSupervisorWindow()
    {
        AutoVelocityScrollRect list;
        Add(Container = new PopupFrame("Container", 960, 1400)
        {
            Children =
            [
                Line("assignedText", Strings.DesignatedAdministrator, 570),
                new Well("assignedWell", 900, 232) { Y = 416, Children = [nobody = new Image("nobody", "badge") { Size = new(150), Gray = 1, Alpha = 0.4f }, assigned = new Node("assigned")] },
                Line("unassignedText", Strings.UnallocatedAdministrator, 250),
                new Well("listWell", 900, 860)
                {
                    Y = -218,
                    Children =
                    [
                        list = new AutoVelocityScrollRect("list")
                        {
                            Content = content = new ScrollColumn("Content", 884) { Spacing = 14, Padding = new(0, 14) },
                        },
                        nobodyLeft = new Node("nobodyLeft")
                        {
                            Children =
                            [
                                .. Enumerable.Range(1, 3).Select(static who => new Image("figure", $"figure_supervisor-{who}") { Size = new(250), AnchoredPosition = new((who - 2) * 240, 130), Gray = 1, Alpha = 0.45f }),
                                new BlueButton("gotoBtn", Strings.GoToRecruit, "badge") { Size = new(620, 160), Y = -130, Clicked = GoToRecruit },
                            ],
                        },
                    ],
                },
                new Title("title", Strings.Administrator),
                new CloseButton { Clicked = Close },
            ],
        });
        list.Stretch(8, 8, 8, 8);
    }

    static Label Line(string name, string key, float y) => new(name, key) { FontSize = 46, SmallestSize = 30, Look = TextLook.Heading, Size = new(820, 64), Y = y };

    static List<FloorInfo> Floors => ConfigurationManager.I.webMuseumFloorInfos.infos;

    protected override void Take(MuseumFloorSupervisorContextData given)
    {
        // Starts as 0 when the floor had nobody.
        shown = given.admin_ID;
        SetInfo();
    }

    void SetInfo()
    {
        // Copied into an array first, so that destroying cards can't disturb the walk through the
        // children.
        foreach (var old in assigned.Children.Concat(content.Children).ToArray()) old.Destroy();
        // The best come first, and only those hired. If 7 is on this floor, 8 on another and 9 on
        // none, then 7 stands above, 9 is in the list and 8 appears nowhere; he must be recalled
        // from his own floor first.
        foreach (var avatar in AvatarSection.Everybody.Where(static avatar => AvatarResources.GetLevel(avatar.ID) > 0))
        {
            if (avatar.ID == Given.admin_ID) assigned.Add(new FloorSupervisorItem(avatar, true) { Chosen = () => Assign(avatar.ID, false) });
            else if (!Floors.Exists(floor => floor.admin_ID == avatar.ID)) content.Add(new FloorSupervisorItem(avatar, false) { Chosen = () => Assign(avatar.ID, true) });
        }
        nobody.Active = Given.admin_ID == 0;
        // Looks at the list only: the hint also shows when the sole supervisor hired is the one on
        // this floor.
        nobodyLeft.Active = content.Children is [];
    }

    /// <summary>
    /// Serves both buttons: true puts the supervisor on the floor, also in place of another, and
    /// false calls him back and leaves the floor with nobody.
    /// </summary>
    void Assign(int id, bool assign)
    {
        var floor = Given.floorID;
        // MuseumRect and Given must both be up to date before SetInfo runs, because it sorts the
        // supervisors by the floors' admin_ID and by Given.admin_ID.
        MuseumRect.I.SetMuseumAdmin(floor, id, assign);
        Given.admin_ID = assign ? id : 0;
        SetInfo();
        // Sent before shown moves on, so that change_before is still the former supervisor.
        // Recalling 7 reports 7 to 0 and leaves shown at 7; giving the floor to 9 afterwards
        // reports 7 to 9, not 0 to 9.
        AdjustHelper.SendGalleryControlEvent(new() { control = 1, layer = floor, control_sub = id, control_type = assign ? 2 : 3, change_before = shown, change_after = Given.admin_ID });
        if (assign) shown = id;
        // Only an assignment goes into this second report, a recall doesn't.
        if (assign) AdjustHelper.SendMuseumDepthReport(AdjustHelper.MUM_MANAGER_ASSIGN, $"{floor}", $"{id}", null, 0, 0, null, null);
    }

    /// <summary>
    /// The other window is opened from the callback given to Close, not beside this one.
    /// </summary>
    void GoToRecruit() => Close(static () => UICenterMasterManager.I.ShowWindow(WindowID_MuseumAvatarBook));
}

/// <summary>A supervisor with his skills, to be given a floor or called back from it.</summary>
public sealed class FloorSupervisorItem : Card
{
    readonly PushButton button;

    /// <summary>
    /// The flag picks only the colour and the button's look and word. What a tap does comes from
    /// Chosen, so the caller must keep the two in agreement, as SetInfo does.
    /// </summary>
    public FloorSupervisorItem(AvatarConfig avatar, bool isAssigned) : base("FloorSupervisorItem", isAssigned ? Palette.Yellow : Palette.Cream, 876, 212)
    {
        // A level beyond the table gives the skills of the last row, and somebody without rows
        // gets an empty line of skills. No listener is passed on, so the chips here don't react to
        // taps.
        var level = AvatarResources.GetLevel(avatar.ID);
        Children =
        [
            new AvatarHead(avatar) { Size = new(232, 186), X = -306, Interactable = false },
            new Label("nameText") { Text = I18n.GetText(avatar.nameKey), FontSize = 40, SmallestSize = 26, Look = TextLook.Bold, Size = new(390, 84), AnchoredPosition = new(18, 44), Align = Align.Left },
            AvatarSkillItem.Of(AvatarResources.GetLevelRow(avatar.ID, level)?.skills ?? [], 420, new(33, -46)),
            button = isAssigned ? new RedButton("backBtn", Strings.Recall) : new GreenButton("assignBtn", Strings.Assign),
        ];
        (button.Size, button.X) = (new(196, 116), 328);
    }

    /// <summary>
    /// An initialiser runs after the constructor, so the button already exists when the handler is
    /// set.
    /// </summary>
    public Action Chosen { init => button.Clicked = value; }
}
