/*
 * Draws one seat from its saved record and passes presses on. Refresh reads the record afresh and
 * decides which picture, lock and buttons are visible, so it has to run after the record or the
 * decoration mode changes. Table or frame is settled once, from the id, and shapes the layout, the
 * pictures and the way a new thing arrives.
 */
namespace Peekarium;

public enum TableType { Table, Frame }

/// <summary>A seat of a floor: a table for a curio, or a frame for a painting. It shows what its record says.</summary>
public sealed partial class TableItem : Node
{
    const float PutSeconds = 0.4f;

    readonly int floorID, id;
    readonly TableType tableType;
    readonly Image light, levelImg, showingImg, tableImage_default, glass;
    readonly KWButton levelAndPutBtn, DecorationLock;
    Tween? putting;
    /// <summary>
    /// Name of the thing whose sprite is loaded, or null when the seat shows none; it spares a
    /// reload on each Refresh.
    /// </summary>
    string? shown;

    public TableItem(int floorID, int id) : base($"TableItem_{id}")
    {
        (this.floorID, this.id, tableType) = (floorID, id, ConfigurationManager.IsTable(id) ? TableType.Table : TableType.Frame);
        var table = tableType is TableType.Table;
        // Set before the children are made, because the picture, the glass and the button below
        // take their measures from it.
        Size = new(table ? 220 : 270);
        Children =
        [
            light = new Image("light") { Surface = new GlowSurface(Palette.Yellow), Size = new(460), Active = false },
            levelImg = new Image("levelImg") { Size = MuseumResources.SeatSize(table, Width) },
            tableImage_default = new Image("tableImage_default", "plus") { Size = new(74), Y = table ? 34 : 0, Alpha = 0.8f },
            showingImg = new Image("showingImg") { Y = table ? 39 : 0, Active = false },
            glass = new Image("glass") { Size = Size, Active = table },
            levelAndPutBtn = new KWButton("levelAndPutBtn") { Size = Size, Tint = Color.Clear, Clicked = UpLevelAndPutButtonOnClick },
            DecorationLock = new KWButton("DecorationLock", "lock") { Size = new(120), Active = false, Clicked = DecorationLockOnClick },
        ];
        // Kept out of Children, so hiding or scaling the seat does not touch it; Refresh switches
        // it on and off by itself.
        unlockButton = new BlueButton("unlockButton", icon: "Sprites/Atlas/PropIconAtlas/museum_coin") { Size = new(226, 104), Clicked = UnlockButtonOnClick };
    }

    /// <summary>What the seat costs. The floor puts it over everybody who walks there.</summary>
    public PushButton unlockButton { get; }

    public Button LevelAndPutBtn => levelAndPutBtn;

    static ConfigurationManager Saves => ConfigurationManager.I;

    /// <summary>
    /// Looked up at each read and null if there is no such record, so callers test it first.
    /// </summary>
    public TableInfo? Seat => Saves.GetSeat(floorID, id);
    int Key => ConfigurationManager.SeatKey(floorID, id);
    WebMuseumTableUnlockConfig? Config => Saves.GetWebMuseumTableUnlockConfig(Key);

    /// <summary>In the light while the panel below is about it.</summary>
    public bool Chosen { set => light.Active = value; }

    public void Refresh()
    {
        if (Seat is not { } seat) return;
        var (open, table, decorating) = (seat.unlock, tableType is TableType.Table, MuseumRect.I.GetDecoration);
        // A closed seat is drawn at stage 1, whatever its record holds.
        var stage = open ? seat.stage : 1;
        // A closed table still shows its picture, while a closed frame shows none.
        levelImg.Active = open || table;
        levelImg.Sprite = MuseumResources.GetSeat(table, stage);
        if (table) glass.Sprite = Resources.Sprite($"Museum/tableglass_{stage}");
        Show(open ? Saves.ThingOn(seat) : null);
        // Needs Show to have run, since the plus sign appears only on an open seat with nothing on
        // it.
        tableImage_default.Active = open && !showingImg.Active;
        DecorationLock.Active = decorating && seat.level < MuseumCommon.DecorationLevel;
        // Gives way to the lock, so the two are not active together.
        levelAndPutBtn.Active = open && !DecorationLock.Active;
        unlockButton.Active = !open && !decorating;
        if (unlockButton.Active && Config is { } config) unlockButton.Text.Text = $"{new BigNum(config.cost)}";
    }

    void Show(MuseumThingsInfo? thing)
    {
        showingImg.Active = thing is not null;
        // Compared by name after visibility is set, so the same thing can come back into view
        // without loading its sprite again.
        if (shown == thing?.name) return;
        shown = thing?.name;
        if (thing is null) return;
        showingImg.Sprite = MuseumResources.GetThingOrPaint(thing);
        showingImg.ToNaturalSize();
    }

    /// <summary>What has just been put there arrives.</summary>
    public void PutAnmation()
    {
        // Stops an earlier arrival first, or two tweens would pull at the same scale.
        putting?.Kill();
        // On a table only the curio grows, from nothing; a frame grows as a whole, from half its
        // size.
        Node comes = tableType is TableType.Table ? showingImg : this;
        comes.Scale = new(comes == this ? 0.5f : 0);
        putting = comes.ScaleTo(1, PutSeconds).Ease(Ease.OutBack);
    }

    /// <summary>A tutorial keeps the seat from the player.</summary>
    public void ForbidInteract(bool forbid) => Interactable = !forbid;

    void DecorationLockOnClick() => Above<FloorItem>()?.Tell(this, I18n.GetFormattedText(Strings.DecorateUnlockCondition, MuseumCommon.DecorationLevel));
}
