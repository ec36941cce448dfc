namespace Peekarium;

/// <summary>Who visits the museum, and for how long; or how long all talk about it.</summary>
public sealed class ManEventItem : EventItem
{
    static readonly Color colorRed = Color.Of("#D0021B"), colorBlue = Color.Of("#125A81");

    readonly TimeTag time;
    readonly Image ic_go;
    MuseumEventConfig? eventData;
    MuseumEventData curData = new();

    public ManEventItem() : base("avatarBtn", 150)
    {
        Clicked = ButtonOnClick;
        Children =
        [
            time = new TimeTag(130, hours: false),
            ic_go = new Image("ic_go", "next") { Size = new(56), AnchoredPosition = new(62, 62), Hits = false },
            tipImageBtn = new Bubble { Clicked = ButtonOnClick },
        ];
    }

    /// <summary>What he would be greeted with.</summary>
    public KWButton tipImageBtn { get; }

    public void Show(MuseumEventConfig row, MuseumEventData data, TimeSpan left)
    {
        if (!Active || eventData != row) Begin(row);
        curData = data;
        time.Text.Left = left;
    }

    void Begin(MuseumEventConfig row)
    {
        eventData = row;
        var found = row.trigger_type is MuseumTriggerType.starBuff;
        Icon.Sprite = found ? Resources.Sprite("Museum/Man_2_0") : Resources.Sprite($"Museum/Man_{(int)row.event_type}");
        time.Text.Tint = found ? colorBlue : colorRed;
        ((Bubble)tipImageBtn).Say(row.event_type switch
        {
            MuseumEventType.rich => Strings.RichCome,
            MuseumEventType.star => Strings.MysteryGuestCome,
            _ => Strings.ThiefCome,
        });
        tipImageBtn.Active = !found;
        // Only these two wait on a floor of theirs.
        ic_go.Active = row.event_type is not MuseumEventType.star;
        Active = true;
        if (found) StopPulse();
        else Pulse();
    }

    void ButtonOnClick()
    {
        StopPulse();
        tipImageBtn.Active = false;
        if (eventData is not { } row) return;
        if (row.event_type is not MuseumEventType.star) MuseumRect.I.GoToFloor(MuseumEventManager.I.CurEvent1FloorID);
        else if (row.trigger_type is MuseumTriggerType.starBuff) UICenterMasterManager.I.ShowWindow(WindowID_MuseumStarRequiteWindow, new MuseumEventConfigContextData(row, null, curData));
        else UICenterMasterManager.I.ShowWindow(WindowID_MuseumFoundStarWindow, new MuseumFoundStarWindowContextData(row, curData));
    }

    sealed class Bubble : KWButton
    {
        readonly Label text;

        public Bubble() : base("tipImageBtn")
        {
            (Size, Pivot, Anchor, AnchoredPosition) = (new(330, 116), new(0, 0.5f), new(1, 0.5f), new(16, 10));
            Surface = new CardSurface(Palette.Cream);
            text = Add(new Label("tipText") { FontSize = 36, SmallestSize = 24, Look = TextLook.Bold, Size = new(300, 96) });
        }

        public void Say(string key) => text.Key = key;
    }
}
