namespace Peekarium;

/// <summary>A thing of the player's on its card, and what can be done with it for the seat that is open.</summary>
public sealed class MuseumThingsItem : Card
{
    readonly MuseumThingsInfo thing;
    readonly PaintingListWindow panel;
    readonly Node blackImage, removeBtn, replaceBtn;
    readonly Heading tipText;

    public MuseumThingsItem(MuseumThingsInfo thing, PaintingListWindow panel) : base("MuseumThingsItem", Palette.Cream, 290, 440)
    {
        (this.thing, this.panel) = (thing, panel);
        var curio = thing.IsCurio;
        Children =
        [
            new Image(curio ? "bg_qiwuImage" : "bg_painting") { Sprite = MuseumResources.GetNiche(thing), Size = new(260), Y = 70 },
            new Image("showingImg") { Sprite = MuseumResources.GetThingOrPaint(thing), Size = curio ? new(176) : new(200, 150), Y = curio ? 78 : 52 },
            blackImage = new Pill("blackImage", 240, 56) { Y = -44, Children = [tipText = new Heading("tipText", fontSize: 32) { Size = new(220, 50) }] },
            removeBtn = new RedButton("removeBtn", Strings.Remove) { Size = new(254, 104), Y = -150, Clicked = RemoveButtonOnClick },
            replaceBtn = new BlueButton("replaceBtn", Strings.Replace) { Size = new(254, 104), Y = -150, Clicked = ReplaceButtonOnClick },
            putBtn = new GreenButton("putBtn", Strings.Put) { Size = new(254, 104), Y = -150, Clicked = Put },
        ];
        Refresh();
    }

    public PushButton putBtn { get; }

    public void Refresh()
    {
        var here = panel.StandsHere(thing);
        blackImage.Active = thing.isPlace;
        tipText.Key = here ? Strings.CurrentPlaced : Strings.Placed;
        (removeBtn.Active, replaceBtn.Active, putBtn.Active) = (here, thing.isPlace && !here, !thing.isPlace);
    }

    void Put() => panel.PutMuseumThingsInfo(thing);

    // On an empty seat it leaves another empty: that may not be meant.
    void ReplaceButtonOnClick()
    {
        if (Store.Has(UIPaintingTransferWindow.NeverHint) || panel.Seat.isPlace) Put();
        else UICenterMasterManager.I.ShowWindow(WindowID_PaintingTransferWindow, new PaintingTransferContextData(Put, thing.type));
    }

    void RemoveButtonOnClick()
    {
        if (Store.Has(UIPaintingRemoveWindow.NeverHint)) panel.Remove();
        else UICenterMasterManager.I.ShowWindow(WindowID_PaintingRemoveWindow, new PaintingTransferContextData(panel.Remove, thing.type));
    }
}

/// <summary>Leads to the riddles, where more is to be found.</summary>
public sealed class GetNewCard : KWButton
{
    public GetNewCard() : base("GetNew")
    {
        (Size, Surface) = (new(290, 440), new CardSurface(Palette.Yellow));
        Children =
        [
            new Image("prompt") { Sprite = Resources.Sprite("Museum/img_pop_prompt_2"), Size = new(336, 210), Y = 70 },
            new Image("plus", "plus") { Size = new(110), Y = -150 },
        ];
    }
}
