/*
 * Lets the player choose how a table or frame looks. Fill builds a TableFrameItem for each look
 * that suits the seat, and each card works out its own state from the seat and the save. A click
 * comes back to the panel: PutTableFrameInfo puts on a look that is available, and ShowTipAnimtion
 * explains the others or offers a video. After each change, RefreshAllItems brings the cards up to
 * date.
 */
namespace Peekarium;

/// <summary>The looks that a seat can wear: those for everybody, and those that come with its levels.</summary>
public sealed class DecorationWindow : SeatPanel
{
    readonly Title title;
    readonly AutoVelocityScrollRect scroll;
    readonly Grid generalItems, levelItems;

    public DecorationWindow() : base("DecorationWindow")
    {
        Parts =
        [
            title = new Title("title") { Hue = Palette.Purple },
            scroll = new AutoVelocityScrollRect("scroll")
            {
                Content = new Column("Content")
                {
                    Width = 1000, Anchor = new(0.5f, 1), Pivot = new(0.5f, 1), Spacing = 20, Padding = new(0, 16), Fits = true,
                    Children = [Name(Strings.GeneralAppearance), generalItems = Cards("generalItems"), Name(Strings.LevelAppearance), levelItems = Cards("levelItems")],
                },
            },
        ];
        scroll.Stretch(0, 0, 0, 140);

        static Node Name(string key) => new Label("name", key) { FontSize = 42, SmallestSize = 28, Look = TextLook.Bold, Size = new(960, 60) };
        static Grid Cards(string name) => new(name) { Width = 1000, Columns = 4, Cell = new(234, 290), Spacing = 20, Fits = true };
    }

    protected override void Fill()
    {
        title.Key = IsTable ? Strings.Table : Strings.Frame;
        // Copied to an array first, because destroying a card changes the very lists being walked
        // through.
        foreach (var card in generalItems.Children.Concat(levelItems.Children).ToArray()) card.Destroy();
        foreach (var look in Saves.museumAppearanceConfig.Where(look => look.ForTables == IsTable))
        {
            // Use type 1 goes under the level heading, and any other type under the general one.
            var card = (look.use_type == 1 ? levelItems : generalItems).Add(new TableFrameItem(look, this));
            if (look.use_type != 1 && TableFrameItem.ByVideo(look)) card.ToBack();
        }
        // Stopped before the list returns to its top; a scroll still running would carry it away
        // again.
        scroll.Stop();
        scroll.Content.Y = 0;
    }

    void RefreshAllItems()
    {
        // Cards are refreshed in place and not built anew, so the list stays where the player has
        // scrolled it.
        foreach (var card in generalItems.Children.Concat(levelItems.Children).OfType<TableFrameItem>()) card.Refresh();
    }

    /// <summary>The seat wears this look from now on.</summary>
    internal void PutTableFrameInfo(MuseumAppearanceConfig look)
    {
        // Has to go out before the seat changes, since change_before is read from the seat itself.
        AdjustHelper.SendGalleryControlEvent(new() { control = 3, layer = Seat.floorID, control_sub = Seat.id, control_type = 21, change_before = Seat.stage, change_after = look.original_stage });
        // The first change ever is reported in addition to the usual report below, not in its
        // place.
        if (Flag.First(SystemDefine.FirstTime_ChangeItem_Key))
        {
            Report(AdjustHelper.MUM_USE_ITEM_FIRST, look);
            AdjustHelper.SendToken(SystemDefine.Adjust_FirstTime_ChangeItem);
        }
        Report(AdjustHelper.MUM_USE_ITEM, look);
        // Without a Target nothing is put on, but the cards are still refreshed.
        Target?.SetFloorTablesDecoration(look);
        RefreshAllItems();
    }

    void Report(string key, MuseumAppearanceConfig look) => AdjustHelper.SendMuseumDepthReport(key, $"{Seat.floorID}", Place, $"{look.id}", 0, 0, null, null);

    /// <summary>Says how a look is won, or offers the video that gives it.</summary>
    internal void ShowTipAnimtion(MuseumAppearanceConfig look, Node card)
    {
        // Looks won by video leave here, so the switch below only has to explain the other
        // conditions.
        if (TableFrameItem.ByVideo(look))
        {
            AdToGetNewFrameTabel(look);
            return;
        }
        // The first number picks the text and the second is filled in: for a table, [1, 20] gives
        // DecorationTableTip with 20. A condition therefore needs two entries to get here.
        var key = look.condition[0] switch
        {
            1 => look.ForTables ? Strings.DecorationTableTip : Strings.DecorationFrameTip,
            2 => Strings.DecorationPKTip,
            _ => Strings.DecorationDecodeTip,
        };
        GameUtility.ShowTooltip(I18n.GetFormattedText(key, look.condition[1]));
    }

    /// <summary>
    /// Win is handed over as the reward, so the look is only written to the save when the video has
    /// earned it.
    /// </summary>
    void AdToGetNewFrameTabel(MuseumAppearanceConfig look) =>
        GameUtility.WatchVideo(SystemDefine.AD_MuseumUnlockNewTableFrame, "unlock_item", () => Win(look), TableFrameItem.Report(look));

    void Win(MuseumAppearanceConfig look)
    {
        AdjustHelper.SendADEventNew("unlock_item", 1, "0");
        Report(AdjustHelper.MUM_UNLOCK_ITEM, look);
        AdjustHelper.SendToken(SystemDefine.Adjust_Unlock_Item);
        // Saved before the refresh, because the cards ask the save what is owned. The seat doesn't
        // change yet: the look becomes available, and another click puts it on.
        Saves.WriteMuseumAppearanceByID(look.id, autoSave: true);
        RefreshAllItems();
    }
}

/// <summary>A look on its card: worn, to be had, for a video, or still to be won.</summary>
public sealed class TableFrameItem : KWButton
{
    /// <summary>
    /// Values of a condition's first entry that the card treats in its own way: a level the seat
    /// must reach, and a look given for a video.
    /// </summary>
    const int AtLevel = 1, Video = 4;

    readonly MuseumAppearanceConfig look;
    readonly DecorationWindow panel;
    readonly Image showingImg, lockImg, freeTip;
    readonly Node selectedImage;
    readonly Label stageText;
    /// <summary>
    /// Worked out by Refresh and relied on by the click, so whatever changes the seat or the save
    /// must refresh the cards.
    /// </summary>
    bool isCanUse;

    public TableFrameItem(MuseumAppearanceConfig look, DecorationWindow panel) : base("TableFrameItem")
    {
        (this.look, this.panel, Clicked) = (look, panel, PutButtonOnClick);
        Children =
        [
            showingImg = new Image("showingImg") { Sprite = MuseumResources.GetSeatInPanel(look.ForTables, look.original_stage), Size = MuseumResources.SeatSize(look.ForTables, 180), Y = 26 },
            stageText = new Label("stageText") { FontSize = 32, SmallestSize = 20, Look = TextLook.Bold, Size = new(210, 48), Y = -108 },
            selectedImage = new DoneMark("selectedImage", 60) { AnchoredPosition = new(84, 110) },
            lockImg = new Image("lock", "lock") { Size = new(76), AnchoredPosition = new(78, 104) },
            freeTip = new Image("freeTip", "video") { Size = new(70), AnchoredPosition = new(78, 104) },
        ];
        // Comes last, as it sets the children made above; the panel must already have its Seat.
        Refresh();
    }

    /// <summary>
    /// Matches a condition of any length that starts with 4; null or an empty one gives false.
    /// </summary>
    public static bool ByVideo(MuseumAppearanceConfig look) => look.condition is [Video, ..];
    public static Func<string, string> Report(MuseumAppearanceConfig look) => MuseumVideos.Report(5, 9, 8, () => $"{look.id}");

    public void Refresh()
    {
        var worn = panel.Seat.stage == look.original_stage;
        // A level look isn't looked up in the save but compared with the seat: [1, 20] is locked
        // at level 19 and available at 20. The pattern wants exactly two entries; anything else
        // goes by the saved ids.
        isCanUse = look.condition is [AtLevel, var level] ? panel.Seat.level >= level : ConfigurationManager.I.HasMuseumAppearanceID(look.id);
        var free = !worn && !isCanUse && ByVideo(look);
        selectedImage.Active = worn;
        freeTip.Active = free;
        // Sent with each refresh that finds the card on offer, not just the first, so extra
        // refreshes raise the count.
        if (free) AdjustHelper.SendADEvent(Report(look)(AdjustHelper.Property_buttonShow));
        // What is left when the look is neither worn, available nor on offer, so a card shows at
        // most one of mark, lock and video sign.
        lockImg.Active = !worn && !isCanUse && !free;
        showingImg.Gray = lockImg.Active ? 1 : 0;
        stageText.Key = worn ? Strings.InUse : isCanUse ? Strings.Available : free ? Strings.Free : Strings.NotObtained;
        Surface = new CardSurface(worn || free ? Palette.Yellow : lockImg.Active ? Palette.Metal : Palette.Cream);
    }

    void PutButtonOnClick()
    {
        // A worn look ignores the click, so no change is reported or saved for it.
        if (panel.Seat.stage == look.original_stage) return;
        if (isCanUse) panel.PutTableFrameInfo(look);
        else panel.ShowTipAnimtion(look, this);
    }
}
