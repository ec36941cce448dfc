namespace Peekarium;

/// <summary>Somebody waits at the door for help.</summary>
public sealed class AdHoboEventItem : EventItem
{
    readonly Label tipText;
    MuseumEventConfig eventConfig = new();
    MuseumEventData curData = new();

    public AdHoboEventItem() : base("hoboBtn", 150)
    {
        Clicked = AdwindowButtonOnClick;
        var tip = Add(new Card("tip", Palette.Cream, 270, 88) { Anchor = new(0, 0.5f), Pivot = new(1, 0.5f), X = 4, Hits = false });
        tipText = tip.Add(new Label("tipText") { FontSize = 34, SmallestSize = 22, Look = TextLook.Bold, Size = new(246, 76) });
    }

    public void Show(MuseumEventConfig row, MuseumEventData data)
    {
        if (Active) return;
        (eventConfig, curData) = (row, data);
        Icon.Sprite = Resources.Sprite($"Museum/Hobo_{(int)row.event_type}");
        tipText.Key = row.event_type is MuseumEventManager.Dog ? Strings.WangWang : Strings.PleaseHelpMe;
        Active = true;
        Pulse();
    }

    void AdwindowButtonOnClick()
    {
        StopPulse();
        UICenterMasterManager.I.ShowWindow(WindowID_UIMuseumHoboEventWindow, new MuseumEventConfigContextData(eventConfig, HoboResult, curData));
    }

    // He goes in either way. After a meal he says thank you first.
    void HoboResult(bool isHelp)
    {
        if (isHelp) UICenterMasterManager.I.ShowWindow(WindowID_MuseumRequiteWindow, new MuseumEventConfigContextData(eventConfig, null, curData), unasked: true);
        MuseumEventManager.UpdateDogOrPoorMan(eventConfig, curData);
        Hide();
    }
}
