namespace Peekarium;

/// <summary>The standing offer to raise all income for a while, beside the income itself.</summary>
public sealed class AdPermanentEventItem : EventItem
{
    readonly TimeTag timeGo;

    public AdPermanentEventItem() : base("adwindowBtn", 108)
    {
        (Active, Clicked) = (true, AdwindowButtonOnClick);
        (Icon.Sprite, Icon.Size) = (Resources.Sprite("Sprites/Atlas/PropIconAtlas/museum_coin"), new(76));
        Children =
        [
            new Image("more", "arrow-up") { Size = new(54), AnchoredPosition = new(28, 24), Hits = false },
            new Image("adImage", "video") { Size = new(54), AnchoredPosition = new(-44, 42), Hits = false },
            timeGo = new TimeTag(172, hours: true) { Active = false, AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f), X = -92 },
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
