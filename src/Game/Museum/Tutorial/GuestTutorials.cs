namespace Peekarium;

// What is told outside the first run: who visits the museum, how halls are decorated, and the museum for a player who begins with it.
partial class UIFloorTutorialFirstWindow
{
    const string TutorialSaveKey = "StartFromMuseumTutorial_";
    const string Welcomed = TutorialSaveKey + "8-1", HallOpened = TutorialSaveKey + "8-2", LevelStarted = TutorialSaveKey + "8-3";

    static bool StarSings => Saves.museumEventSaveData.eventDataPairs.GetValueOrDefault($"{MuseumEventManager.tutEvent1ID}") is { state: > 0 };
    static bool FoundStar => UICenterMasterManager.I.IsShown(WindowID_MuseumFoundStarWindow);

    IEnumerator<Wait> Tutorial_Event()
    {
        Museum.PlayerLeft += MuseumEventManager.ExplainLater;
        // She comes in. Whoever presses her has understood, too.
        yield return Wait.For(Run(Watch(0.1f)));
        yield return Wait.For(Run(Light(Museum.manEventItem.tipImageBtn, null, dark: true, [.. Meanwhile, Museum.manEventItem, MuseumEventManager.I.Guest?.avaBtn])));
        yield return Until(static () => FoundStar || StarSings || !Museum.manEventItem.Active);
        Shut();
        if (!FoundStar && !StarSings)
        {
            MuseumEventManager.ExplainLater();
            yield break;
        }
        Report("5-1");
        if (FoundStar)
        {
            yield return Wait.For(Run(Press(WindowID_MuseumFoundStarWindow, "confirm")));
            Report("5-2");
        }
        next = Museum.CheckShowUIMuseumGroupTipWindow;
        done = true;
    }

    IEnumerator<Wait> Tutorial_Decoration()
    {
        yield return Wait.For(Run(Press(Museum.decorationBtn, Strings.DecorationTutorialTip)));
        Report("6-1");
    }

    // Each of its three stages is behind him for good.
    IEnumerator<Wait> Tutorial_StartFromMuseum()
    {
        if (!Store.Has(Welcomed))
        {
            yield return Wait.For(Run(Read(startImage)));
            Flag.Set(Welcomed);
        }
        if (!Store.Has(HallOpened))
        {
            if (FirstFloor is { unlock: false, showTime: false })
            {
                TopUp(20);
                Museum.GetFloorByID(Hall)?.LockClick.Clicked?.Invoke();
                yield return Wait.For(Run(Press(WindowID_UnlockFloor, "confirm")));
            }
            Flag.Set(HallOpened);
            yield return Wait.For(Run(Watch(Until(static () => FirstFloor is null or { unlock: true }))));
        }
        if (Store.Has(LevelStarted)) yield break;
        if (Saves.GetSeat(Hall, Table) is { unlock: false }) yield return Wait.For(Run(OpenTable()));
        yield return Wait.For(Run(Press(SeatItem(Table)?.LevelAndPutBtn, Strings.PlacingToAddRevenue)));
        yield return Wait.For(Run(Watch(0.5f)));
        // From here on the lesson itself leads elsewhere.
        Museum.PlayerLeft = null;
        yield return Wait.For(Run(Press(Museum.paintingListWindow.getNewBtn)));
        yield return Wait.For(Run(Watch(1)));
        if (UICenterMasterManager.I.IsShown(WindowID_MuseumGotoDecodeWindow)) yield return Wait.For(Run(Press(WindowID_MuseumGotoDecodeWindow, "confirm")));
        yield return Wait.For(Run(Watch(1)));
        if (UIMenuWindow.I?.FindDeep("DecodeItem_1")?.FindDeep("play") is not Button play) yield break;
        yield return Wait.For(Run(Press(play)));
        Flag.Set(LevelStarted);
        Finish(MuseumLesson.StartFromMuseum);
    }
}
