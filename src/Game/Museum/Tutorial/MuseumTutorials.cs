namespace Peekarium;

// The first run: a hall, a table, a curio, its first coin; then a gift of coins; then a frame; then a helper.
partial class UIFloorTutorialFirstWindow
{
    const int Hall = 1, Table = 101, Frame = 201;

    static FloorInfo? FirstFloor => Saves.GetWebMuseumFloorInfosForID(Hall);
    static TableItem? SeatItem(int id) => Museum.GetFloorByID(Hall)?.GetTargetTable(id);

    // Without one of them the lesson about it would never end.
    static bool Owns(int type) => Saves.webMuseumThingsInfos.infos.Exists(thing => thing.unlock && thing.type == type);

    IEnumerator<Wait> Tutorial_First()
    {
        if (FirstFloor is not { } floor || Saves.GetSeat(Hall, Table) is not { } table) yield break;
        if (!Saves.IsFloorUnlocked(2))
        {
            Museum.MoveToTargetSite(Hall, null);
            if (floor is { unlock: false, showTime: false }) yield return Wait.For(Run(OpenHall()));
            if (!floor.unlock) yield return Wait.For(Run(Watch(Until(() => floor.unlock))));
            if (!table.unlock) yield return Wait.For(Run(OpenTable()));
            if (!table.isPlace && Owns(1))
            {
                yield return Wait.For(Run(PutThing(Table, Strings.PlacingToAddRevenue, "1-4")));
                yield return Wait.For(Run(FirstCoin()));
            }
            if (table is { isPlace: true, level: <= 2 }) yield return Wait.For(Run(RaiseTable(table)));
        }
        Finish(MuseumLesson.Table);
    }

    IEnumerator<Wait> OpenHall()
    {
        TopUp(20);
        yield return Wait.For(Run(Read(startImage)));
        Report("1-1");
        yield return Wait.For(Run(Ask(Museum.GetFloorByID(Hall)?.LockClick, Strings.DecorateMuseumFirst)));
        Report("1-2");
        // Who has signed out meanwhile has nothing left.
        TopUp(20);
        yield return Wait.For(Run(Press(WindowID_UnlockFloor, "confirm")));
        Report("1-3");
    }

    IEnumerator<Wait> OpenTable()
    {
        // The curtain opens.
        yield return Wait.For(Run(Watch(1.5f)));
        TopUp(20);
        yield return Wait.For(Run(Ask(SeatItem(Table)?.unlockButton, Strings.ClickUnlockTable)));
        yield return Wait.For(Run(Press(WindowID_UnlockTable, "confirm")));
        yield return Wait.For(Run(Watch(1.5f)));
    }

    IEnumerator<Wait> PutThing(int seat, string? words = null, string? put = null)
    {
        yield return Wait.For(Run(Ask(SeatItem(seat)?.LevelAndPutBtn, words)));
        yield return Wait.For(Run(Watch(0.5f)));
        yield return Wait.For(Run(Ask(Museum.paintingListWindow.GetFirstQiwuItemPutBtn())));
        if (put is not null) Report(put);
        yield return Wait.For(Run(Watch(0.5f)));
        yield return Wait.For(Run(Ask(Museum.paintingListWindow.closeBtn)));
    }

    // The first visitor comes, looks, and leaves it.
    IEnumerator<Wait> FirstCoin()
    {
        Till.UserCanSelectCoin(false);
        yield return Wait.For(Run(Watch(Until(static () => Till.TutorialSelectNext))));
        Report("1-5");
        Till.TutorialSelectNext = false;
        if (!Till.TutorialCoinTran.Alive()) yield break;
        yield return Wait.For(Run(Light(Till.TutorialCoinTran, Strings.ClickPickUpGold, free: Meanwhile)));
        Till.UserCanSelectCoin(true);
        yield return Until(static () => Till.TutorialSelectNext);
        Till.TutorialSelectNext = false;
        yield return Wait.For(Run(Watch(0.8f)));
    }

    IEnumerator<Wait> RaiseTable(TableInfo table)
    {
        TopUp(120);
        yield return Wait.For(Run(Ask(SeatItem(Table)?.LevelAndPutBtn, Strings.IncreaseMuseumRevenueTip)));
        yield return Wait.For(Run(Watch(0.5f)));
        yield return Wait.For(Run(Light(Museum.paintingListWindow.upLevelBtn, Strings.HoldUpgrade, free: Meanwhile)));
        yield return Until(() => table.level > 2);
        Report("1-6");
        SystemDefine.WriteMuseumTutorial(MuseumLesson.Table);
        yield return Wait.For(Run(Watch(0.5f)));
        yield return Wait.For(Run(Ask(Museum.paintingListWindow.closeBtn)));
        Report("1-7");
    }

    IEnumerator<Wait> Tutorial_Second()
    {
        if (FirstFloor is null || Saves.GetSeat(Hall, Frame) is not { } frame) yield break;
        if (!Saves.IsFloorUnlocked(2) && !frame.unlock && Till.GetUserProfit() < new BigNum(500) && Museum.GetFloorByID(Hall) is { } floor)
        {
            Museum.MoveToTargetSite(Hall, null);
            // Who had them all while he reads would have none to show that he has understood.
            Till.UserCanSelectCoin(false);
            Till.BrustCoin(floor.Layers);
            yield return Wait.For(Run(Read(fundsImage)));
            Report("2-1");
            SystemDefine.WriteMuseumTutorial(MuseumLesson.Coins);

            hoImg.Block();
            KeepFree(Meanwhile);
            Till.TutorialCanSelCoin = true;
            Till.UserCanSelectCoin(true);
            while (Till.Rained)
            {
                // One stroke between the two rows takes all; the fingertip stands a little below what the hand shows. In a window of another shape the rows lie elsewhere.
                var scale = floor.Scale.X;
                var row = Peekarium.Hall.Place(0, Peekarium.Hall.Lines[1] - 45).Y * scale + 46;
                handImg.Lead(floor.Layers.Front, new(-480 * scale, row), floor.Layers.Front, new(410 * scale, row), 1.4f);
                yield return Until(() => !Till.Rained || floor.Scale.X != scale);
            }
            Till.TutorialCanSelCoin = false;
            Report("2-2");
            // The last coins land.
            yield return Wait.For(Run(Watch(0.8f)));
        }
        Finish(MuseumLesson.Coins);
    }

    IEnumerator<Wait> Tutorial_Second2()
    {
        if (Saves.GetSeat(Hall, Frame) is not { } frame) yield break;
        if (!Saves.IsFloorUnlocked(2))
        {
            Museum.MoveToTargetSite(Hall, null);
            if (!frame.unlock)
            {
                TopUp(500);
                yield return Wait.For(Run(Ask(SeatItem(Frame)?.unlockButton)));
                Report("3-1");
                yield return Wait.For(Run(Press(WindowID_UnlockTable, "confirm")));
                Report("3-2");
                yield return Wait.For(Run(Watch(1.5f)));
            }
            if (!frame.isPlace)
            {
                if (Owns(0))
                {
                    yield return Wait.For(Run(PutThing(Frame)));
                    Report("3-3");
                }
                if (ABTest_019.ContainMuseumTask())
                {
                    yield return Wait.For(Run(Ask(Museum.museumTask)));
                    Report("3-4");
                }
            }
        }
        Finish(MuseumLesson.Frame);
    }

    IEnumerator<Wait> Tutorial_Third()
    {
        if (!Saves.IsFloorUnlocked(2))
        {
            if (Saves.museumAvatarSaveData.avatarPairs.Values.All(static count => count == 0))
            {
                yield return Wait.For(Run(Ask(Museum.SupervisorBtn, Strings.RecruitAdministratorHelp)));
                yield return Wait.For(Run(Press(WindowID_MuseumAvatarBook, "freeGetBtn")));
                Report("4-1");
                yield return Wait.For(Run(Press(WindowID_MuseumAvatarEnlist, "okBtn")));
                Report("4-2");
                yield return Wait.For(Run(Press(WindowID_MuseumAvatarBook, "close")));
            }
            if (FirstFloor is { admin_ID: 0 })
            {
                Museum.MoveToTargetSite(Hall, null);
                yield return Wait.For(Run(Ask(Museum.GetFloorByID(Hall)?.AdministratorBtn, Strings.AssignAdministratorHelp)));
                Till.AvatarTutorial = true;
                yield return Wait.For(Run(Press(WindowID_MuseumFloorSupervisorWindow, "assignBtn")));
                Report("4-3");
            }
        }
        Finish(MuseumLesson.Supervisor);
    }
}
