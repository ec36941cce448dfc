namespace Peekarium;

/// <summary>The standing offer to raise all income for a while.</summary>
public sealed class AdPermanentEventItem : EventItem
{
    readonly TimeTag timeGo;

    public AdPermanentEventItem() : base("adwindowBtn", 130)
    {
        (Active, Surface, Clicked) = (true, new CardSurface(Palette.Yellow), AdwindowButtonOnClick);
        (Icon.Sprite, Icon.Size) = (Resources.Sprite("Sprites/Atlas/PropIconAtlas/museum_coin"), new(92));
        Children =
        [
            new Image("more", "arrow-up") { Size = new(64), AnchoredPosition = new(34, 28), Hits = false },
            new Image("adImage", "video") { Size = new(62), AnchoredPosition = new(-52, 50), Hits = false },
            timeGo = new TimeTag(172, hours: true) { Active = false },
        ];
    }

    public void UpdateTimeSpan(TimeSpan left)
    {
        timeGo.Active = true;
        timeGo.Text.Left = left;
    }

    public void HideTime() => timeGo.Active = false;

    static void AdwindowButtonOnClick()
    {
        if (MuseumEventManager.Row(MuseumEventManager.PermanentID) is { } row) UICenterMasterManager.I.ShowWindow(WindowID_MuseumPermanentEventWindow, new MuseumPermanentConfigContextData(row));
    }
}
