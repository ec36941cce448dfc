namespace Peekarium;

// Which tutorial comes next, and which sets have become complete.
partial class MuseumRect
{
    static bool Taught(int tutorial) => SystemDefine.CompletedMuseumTutorial(tutorial);

    /// <summary>Begins the next tutorial. True when one runs.</summary>
    /// <param name="forceCheck">The one that runs has just ended.</param>
    public bool CheckTutorials(bool forceCheck)
    {
        CheckDecoration();
        if (Saves.webMuseumFloorInfos.infos is not [var floor, ..]) return false;
        if (!forceCheck && GameCenterController.I.MuseumTutorialRuns) return true;
        var next = new[] { MuseumLesson.Table, MuseumLesson.Coins, MuseumLesson.Frame }.FirstOrDefault(static tutorial => !Taught(tutorial));
        if (next == 0 && ABTest_022.ContainNewPet() && !Taught(MuseumLesson.NewPets))
        {
            if (!Pet2Helper.CheckPet2Unlock()) return false;
            next = MuseumLesson.NewPets;
        }
        if (next == 0 && !ABTest_022.ContainNewAvatar() && !Taught(MuseumLesson.Supervisor) && floor.tableInfos is [_, { unlock: true }, ..]) next = MuseumLesson.Supervisor;
        if (next == 0 && ABTest_022.ContainNewAvatar() && !Taught(MuseumLesson.NewStaff) && Avatar2Helper.CheckAvatar2Unlock()) next = MuseumLesson.NewStaff;
        if (next == 0 || !ActiveInTree) return false;
        if (next == MuseumLesson.Supervisor)
        {
            SetBtns(forceShow: true);
            foreach (var item in floorItems) item.SetAdminBtn(force: true);
        }
        if (next is MuseumLesson.NewPets or MuseumLesson.NewStaff)
        {
            SystemDefine.WriteMuseumTutorial(next);
            SetBtns(false);
        }
        Teach(next, next == MuseumLesson.Supervisor ? null : GoOn);
        return true;
    }

    // What it shows may lie under a panel.
    void Teach(int tutorial, Action? then)
    {
        ClosePanels();
        GameCenterController.I.GetMuseumTutorialWindow().ShowWindow(new TutorialContextData(tutorial, then, true));
    }

    void GoOn()
    {
        // The lesson may have led into a window.
        if (!CheckTutorials(true)) TellOfSets();
    }

    public void TellOfSets() => Tell(CheckShowUIMuseumGroupTipWindow);

    /// <summary>The first pet can be had as soon as a table of the second floor is open.</summary>
    public bool CheckPet()
    {
        if (ABTest_022.ContainNewPet() || Taught(MuseumLesson.Pets) || GameCenterController.I.MuseumTutorialRuns || !ActiveInTree) return false;
        if (Saves.webMuseumFloorInfos.infos is not [_, { unlock: true } second, ..] || !second.tableInfos.Exists(static table => table.unlock)) return false;
        SystemDefine.WriteMuseumTutorial(MuseumLesson.Pets);
        SetBtns(false);
        Teach(MuseumLesson.Pets, null);
        return true;
    }

    /// <summary>Halls can be decorated as soon as the second is bought.</summary>
    public void CheckDecoration()
    {
        if (Taught(MuseumLesson.Decoration) || Saves.webMuseumFloorInfos.infos is not [_, var second, ..] || second is { showTime: false, unlock: false }) return;
        SystemDefine.WriteMuseumTutorial(MuseumLesson.Decoration);
        SetBtns(false);
    }

    /// <summary>Other windows are gone: there is time to tell of complete sets.</summary>
    public void CheckShowUIMuseumGroupTipWindow()
    {
        // Who has left meanwhile, or has a lesson, is told of them later.
        if (!ActiveInTree || !Taught(MuseumLesson.Table) || GameCenterController.I.MuseumTutorialRuns || MuseumEventManager.I.CheckEventTutorail()) return;
        CheckDecoration();
        if (!CheckPet()) ShowUIMuseumGroupTipWindow();
    }

    // They count for the income from here on.
    void ShowUIMuseumGroupTipWindow()
    {
        if (ABTest_022.ContainNewAvatar()) return;
        var sets = Saves.webMuseumThingsGroupConfig.SelectMany(static tab => tab.infos.Select(info => new TipGroupInfo(tab.id, info)));
        List<TipGroupInfo> fresh = [.. sets.Where(static set => !Saves.HasMuseumGroupInfo(set.info.group_id) && IsComplete(set.info))];
        if (fresh is []) return;
        Saves.webGroupInfos.infos.AddRange(fresh.Select(static group => group.info));
        Saves.WriteMuseumGroupInfos();
        ChangeAllFloorSpeed();
        UICenterMasterManager.I.ShowWindow(WindowID_MuseumGroupTipWindow, new MuseumTipGroupContextData(fresh), unasked: true);

        static bool IsComplete(GroupInfo group) => group.item.All(static id => Saves.GetMuseumThingsInfo(id) is { unlock: true });
    }
}
